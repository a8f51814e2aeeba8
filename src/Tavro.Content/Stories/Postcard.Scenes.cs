using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>Where somebody stands in a picture, and which way he looks: 0 is out of it.</summary>
internal readonly record struct Mark(float X, float Z, float Yaw, float Y = 0);

/// <summary>What a scene tells of may be nowhere on an island: then whoever is in it plays it in a picture.</summary>
internal sealed partial record Postcard
{
    private const float Blink = 0.3f;

    /// <summary>Whoever speaks.</summary>
    public Mark Host { get; init; } = new(-0.9f, 0.7f, 55);

    /// <summary>The players.</summary>
    public Mark[] Guests { get; init; } = [new(1.1f, 0.2f, -62), new(2, -0.4f, -62)];

    /// <summary>Plays these lines in the picture: he and the players are taken there, and stand where they were when it is over.</summary>
    public Command[] Play(string who, params ReadOnlySpan<Command> lines) =>
    [
        new TavroFlow_CameraFadeIn { fadeTime = Blink, waitUntilFinished = true },
        new Act(() => Invite(who)), Stage.Watch(CameraName),
        new TavroFlow_CameraFadeOut { fadeTime = Blink },
        .. lines,
        new TavroFlow_CameraFadeIn { fadeTime = Blink, waitUntilFinished = true },
        new Act(static () => _shown.Live()?.Destroy()), new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
        new TavroFlow_CameraFadeOut { fadeTime = Blink },
    ];

    /// <summary>Looks at it again, after one of the other cameras in it.</summary>
    public Command LookBack() => Stage.Watch(CameraName);

    /// <summary>Something in it, or somebody, glides to another place there.</summary>
    public static Command Shift(string name, float x, float y, float z, float seconds) => new Act(() =>
    {
        if (Find(name) is { } thing)
            thing.MoveTo(_shown!.ToWorld(new(x, y, z)), seconds);
    });

    /// <summary>It is there from now on, or no longer.</summary>
    public static Command Set(string name, bool isThere) => new Act(() => Find(name)?.Active = isThere);

    public static SceneObject Hidden(string name, SceneObject thing)
    {
        thing.Name = name;
        thing.Active = false;
        return thing;
    }

    public static SceneObject Named(string name, SceneObject thing)
    {
        thing.Name = name;
        return thing;
    }

    internal static SceneObject? Find(string name) => _shown.Live()?.FindChild(name) ?? GameLoop.Current.Scenes.Find(name);

    private void Invite(string who)
    {
        Build();
        var visitors = new Visitors();
        _shown!.Add(visitors);
        if (GameLoop.Current.Scenes.Find(who)?.Find<TavroCharacter>() is { } host)
            visitors.Take(host, Host);
        foreach (var (i, player) in (TavroPlayerController.core?.Characters ?? []).Index())
            visitors.Take(player, Guests[Math.Min(i, Guests.Length - 1)]);
    }

    /// <summary>People in a picture. When it is put away, or whatever else has ended their scene, they are back where they came from.</summary>
    private sealed class Visitors : Component
    {
        private readonly List<(TavroCharacter Who, Vector3 Place, float Yaw)> _taken = [];

        public void Take(TavroCharacter who, Mark mark)
        {
            _taken.Add((who, who.Object.Position, who.Object.Yaw));
            Put(who, Object.ToWorld(new(mark.X, mark.Y, mark.Z)), mark.Yaw);
            who.Walker.CanMove = false;      // there is no ground under them, only a picture of it
        }

        protected override void OnUpdate()
        {
            if (!TavroGameData.IsEventPlaying())
                Object.Destroy();
        }

        protected override void OnDestroy()
        {
            foreach (var (who, place, yaw) in _taken)
                if (who.IsLive())
                {
                    if (who.curState == TGC.UnitState.Sit)
                        who.ChangeState(TGC.UnitState.Idle);
                    who.Walker.CanMove = true;
                    Put(who, place, yaw);
                }
            TavroCameraOrbitImproved.core?.SnapToTarget();
        }

        private static void Put(TavroCharacter who, Vector3 place, float yaw)
        {
            who.Teleport(place);
            (who.Object.Position, who.Object.Yaw) = (place, yaw);
        }
    }
}
