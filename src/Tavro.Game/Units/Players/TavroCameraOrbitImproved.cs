using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Whom the camera follows.</summary>
public enum CameraPlayer { Base, FirstPlayer, SecondPlayer }

/// <summary>The eye of the game. There is a camera for each way of looking; of those that are on, the one with the highest priority is shown.</summary>
public sealed class TavroCameraOrbitImproved : TavroCore<TavroCameraOrbitImproved>
{
    /// <summary>Above all others: what a place or a story wants to show.</summary>
    private const int SpecialPriority = 4;
    private const int PlayerPriority = 2;
    private const float FullShake = 0.2f, TalkTurn = 0.8f;

    /// <summary>A talk is seen from as low as what stands before it allows.</summary>
    private static readonly float[] _talkPitches = [31, 40, 49, 58];

    private static readonly Vector3[] _partsInTalk = [new(0, 1.25f, 0), new(0, 0.3f, 0), new(0.6f, 0.7f, 0), new(-0.6f, 0.7f, 0)];

    private static readonly (float Forth, float Aside)[] _roomInTalk = [(1.2f, -2.6f), (1.6f, 0), (1.2f, 2.6f)];

    private static readonly Vector3 _damping = new(0.22f, 0.35f, 0.22f);

    /// <summary>Bars and hour above, the tools below, and the small map at the left; a talk takes more.</summary>
    public static readonly (float Above, float Below, float Left) UsuallyCovered = (0.17f, 0.15f, 0.16f);

    /// <summary>The bars of the second player, the errands, and the second player's keys.</summary>
    private static readonly CoveredCorner[] _corners = [new(false, 0.11f, 0, 0.43f), new(true, 0.19f, 0, 0.43f), new(true, 0.11f, 0.6f, 1.2f)];

    private static readonly (float Above, float Below, float Left) _coveredInTalk = (0.08f, 0.27f, 0);

    private readonly Dictionary<CameraMode, VirtualCamera> _modes = new()
    {
        [CameraMode.Default] = Usual(0),
        [CameraMode.Farm] = new() { Priority = 1, Distance = 23, Pitch = 52, Damping = _damping, Covered = UsuallyCovered, Corners = _corners },
        [CameraMode.Dungeon] = new() { Priority = 1, Distance = 19, Pitch = 56, Damping = _damping, Covered = UsuallyCovered, Corners = _corners },
        [CameraMode.Vanity] = new() { Priority = 3, Distance = 7, Pitch = 14, Offset = new(0, 0.8f, 0) },
    };

    private readonly Dictionary<CameraPlayer, VirtualCamera> _players = new()
    {
        [CameraPlayer.FirstPlayer] = Usual(PlayerPriority), [CameraPlayer.SecondPlayer] = Usual(PlayerPriority),
    };

    private readonly VirtualCamera _center = new() { Priority = SpecialPriority, Distance = 17, Pitch = 46, WidenBy = 0.9f, Covered = _coveredInTalk };
    private readonly VirtualCamera _talk = new() { Distance = 12.5f, Pitch = 31, Covered = _coveredInTalk };
    private VirtualCamera? _special;

    public CameraMode currentCameraMode { get; private set; }
    public CameraPlayer currentCameraPlayer { get; private set; }

    /// <summary>A place or a story shows something in its own way.</summary>
    public bool IsShowingPlace => _special.IsLive();

    private IEnumerable<VirtualCamera> All => [.. _modes.Values, .. _players.Values, _center, _talk];

    protected override void OnWake()
    {
        base.OnWake();
        foreach (var camera in All)
        {
            camera.Enabled = camera == _modes[CameraMode.Default];
            Object.Add(camera);
        }
    }

    protected override void OnUpdate()
    {
        LeaveRoomForMenu();
        ShowGreatFoe();
    }

    /// <summary>Whoever plays on while the other one has a menu open stands in his own half of the picture.</summary>
    private static void LeaveRoomForMenu()
    {
        const float half = 0.5f, around = 0.12f;
        GameLoop.Current.Cameras.Curtain = !TavroGameData.IsEventPlaying()
            && TavroPlayerController.core?.players is [var first, var second] && first.HasActiveMenu != second.HasActiveMenu
            && (first.HasActiveMenu ? second : first).character is { } playing
                ? (GameLoop.Current.Interface.IsUpright, first.HasActiveMenu) switch
                {
                    (false, true) => new(playing.Object, Left: half + around, Right: around),
                    (false, false) => new(playing.Object, Left: around, Right: half + around),
                    (true, true) => new(playing.Object, Above: half),
                    (true, false) => new(playing.Object, Below: half),
                }
                : default;
    }

    /// <summary>What a great one is about to do is to be seen, as long as the players are not too small then.</summary>
    private static void ShowGreatFoe()
    {
        const float farthest = 31;
        GameLoop.Current.Cameras.Guest = !TavroGameData.IsEventPlaying() && TavroPlayerController.core?.GreatFoe is { } foe
            ? new(foe.Object, foe.Head.Y - foe.Object.Position.Y, foe.Walker.Girth, farthest)
            : default;
    }

    /// <summary>Follows these avatars: all are in the picture, and each also has a camera of his own.</summary>
    public void Follow(IReadOnlyList<SceneObject> avatars)
    {
        foreach (var camera in _modes.Values)
            camera.Follow([.. avatars]);
        foreach (var (who, camera) in _players)
            camera.Follow(avatars[Math.Min((int)who - 1, avatars.Count - 1)]);
    }

    /// <param name="time">Seconds of the change; 0 cuts.</param>
    public void SetCameraMode(CameraMode cameraMode, float time)
    {
        currentCameraMode = cameraMode;
        foreach (var (mode, camera) in _modes)
            Switch(camera, mode == cameraMode || mode == CameraMode.Default, time);
    }

    public void SetCameraPlayer(CameraPlayer cameraPlayer, float time)
    {
        if (cameraPlayer == currentCameraPlayer)
            return;
        currentCameraPlayer = cameraPlayer;
        foreach (var (who, camera) in _players)
            Switch(camera, who == cameraPlayer, time);
        _modes[currentCameraMode].BlendTime = time;
    }

    /// <summary>Looks through a camera of a place or a story, until the default one is asked for.</summary>
    public void SwitchCamRigVirtualCamera(VirtualCamera newVirtualCamera, float time)
    {
        SwitchCamRigDefaultCamera(time);
        _special = newVirtualCamera;
        newVirtualCamera.Priority = SpecialPriority;
        newVirtualCamera.Snap();
        Switch(newVirtualCamera, true, time);
    }

    /// <summary>Keeps all of these in the picture.</summary>
    public void SwitchToCamRigTransformsCenterPoint(float time, params ReadOnlySpan<SceneObject> targets)
    {
        _center.Follow(targets);
        SwitchCamRigVirtualCamera(_center, time);
    }

    /// <summary>Shows whoever talks from near, and from aside: else the one in front would hide the other. Over a roof it looks more steeply.</summary>
    public void SwitchToTalk(SceneObject speaker, IReadOnlyList<SceneObject> listeners)
    {
        const float mostTurn = 42, step = 21;
        var way = listeners[0].Position - speaker.Position;
        // Across the line between them, as far as the fronts of the houses allow it.
        float across = MathF.Atan2(-way.Z, MathF.Abs(way.X)) * 180 / MathF.PI * (way.X < 0 ? -1 : 1);
        float yaw = Math.Clamp(across, -mostTurn, mostTurn);
        SceneObject[] all = [speaker, .. listeners];
        _talk.Follow(all);
        // Past a roof or a tree that stands there, if need be from their other side; only then from where one hides the other.
        float[] sides = [yaw, Beside(-step), Beside(step), Beside(-2 * step), Beside(2 * step), -yaw / 2, -yaw];
        if (!LookAtTalk(all, withRoom: true, [.. sides.Where(AreApart)]) && !LookAtTalk(all, withRoom: true, sides))
            LookAtTalk(all, withRoom: false, yaw);
        SwitchCamRigVirtualCamera(_talk, TalkTurn);

        float Beside(float turn) => Math.Clamp(yaw + turn, -mostTurn, mostTurn);
        bool AreApart(float side) => MathF.Abs(MathF.Cos((side - across) * MathF.PI / 180)) > 0.3f;
    }

    /// <summary>From as low as possible: from above one sees hats, and not what somebody holds.</summary>
    /// <returns>Whether everybody is seen from one of these sides.</returns>
    private bool LookAtTalk(SceneObject[] all, bool withRoom, params ReadOnlySpan<float> turns)
    {
        foreach (float pitch in _talkPitches)
            foreach (float yaw in turns)
            {
                (_talk.Pitch, _talk.Yaw) = (pitch, yaw);
                _talk.Snap();
                if (!Array.Exists(all, IsHidden) && (!withRoom || HasRoom(all)))
                    return true;
            }
        return false;
    }

    /// <summary>Whether the ground before them is seen: else a roof fills the lower half of the picture.</summary>
    private bool HasRoom(SceneObject[] all)
    {
        var eye = _talk.View.Position;
        var middle = all.Aggregate(Vector3.Zero, static (sum, person) => sum + person.Position) / all.Length;
        var forth = Vector3.Normalize((eye - middle) with { Y = 0 });
        var aside = new Vector3(forth.Z, 0, -forth.X);
        return !Array.Exists(_roomInTalk, step => GameLoop.Current.Scenery.IsHidden(middle + forth * step.Forth + aside * step.Aside, eye));
    }

    /// <summary>Whether the talk would hide his head or his feet, or what is beside him.</summary>
    private bool IsHidden(SceneObject person) =>
        Array.Exists(_partsInTalk, part => GameLoop.Current.Scenery.IsHidden(person, part, _talk.View.Position));

    /// <summary>Moves the picture until the speaker is in it, unless a scene has chosen the picture or he is far away.</summary>
    public void KeepInPicture(SceneObject speaker)
    {
        const float edge = 0.04f, farAway = 14;
        SceneObject[] players = [.. (TavroPlayerController.core?.Characters ?? []).Select(static character => character.Object)];
        if (IsShowingPlace || players.Length == 0 || Vector3.Distance(players[0].Position, speaker.Position) > farAway)
            return;
        var cameras = GameLoop.Current.Cameras;
        var head = speaker.Position + new Vector3(0, 1.2f, 0);
        bool isSeen = cameras.Main.Project(head, cameras.Aspect, out var place) && place.X is > edge and < 1 - edge
            && place.Y > edge && place.Y < 1 - _coveredInTalk.Below;
        if (!isSeen)
            SwitchToTalk(speaker, players);
    }

    public void TalkIsOver()
    {
        if (_special == _talk)
            SwitchCamRigDefaultCamera(TalkTurn);
    }

    public void SwitchCamRigDefaultCamera(float time)
    {
        if (_special.Live() is not { } special)
            return;
        _special = null;
        special.Enabled = false;
        _modes[currentCameraMode].BlendTime = time;
        // In a scene it is his own that is seen next.
        if (_players.TryGetValue(currentCameraPlayer, out var own))
            own.BlendTime = time;
    }

    /// <summary>The picture stays within this part of the island.</summary>
    public void SetBound((Vector2 Min, Vector2 Max)? bounds)
    {
        foreach (var camera in All)
            camera.Bounds = bounds;
    }

    /// <summary>Stands over its targets at once.</summary>
    public void SnapToTarget()
    {
        foreach (var camera in All)
            camera.Snap();
        GameLoop.Current.Cameras.Cut();
    }

    /// <summary>Shakes the camera that is shown, as much as the players like.</summary>
    public static void Shake(float shakeDuration) => GameLoop.Current.Cameras.Shake(FullShake, shakeDuration);

    /// <summary>
    /// He stands a little below the middle: what he walks up to, and the roofs of it, are worth more of the picture than what lies behind him.
    /// </summary>
    private static VirtualCamera Usual(int priority) => new()
    {
        Priority = priority, Distance = 24.5f, Pitch = 50, Offset = new(0, 0.6f, -1.5f), Damping = _damping, Covered = UsuallyCovered, Corners = _corners,
    };

    private static void Switch(VirtualCamera camera, bool on, float time)
    {
        camera.BlendTime = time;
        camera.Enabled = on;
    }
}
