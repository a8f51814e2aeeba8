/*
 * Lets one player at a time push the object along its own right-hand axis. GetActions offers the
 * push to a player who stands in the right spot, Push claims the object and starts IEPush, and
 * that routine reads the keys each frame, moves the object through Advance and drags the pusher
 * along behind. It ends when the player turns away, leaves the pushing state or dies, or when the
 * plate becomes active, and then frees the object again.
 */
using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// Too heavy to lift. Whoever stands at its left side can lean against it and walk; it stays where it was pushed, and where it belongs it settles for good.
/// </summary>
public sealed class TavroInteractableObjectPushable : TavroInteractableObject
{
    private const float Speed = 1.3f, WantsToWalk = 0.3f, AtItsPlace = 0.08f, StepSound = 0.55f;

    private readonly Routine _pushing = new();

    /// <summary>How far from its middle somebody can lean against it.</summary>
    public float raycastLength { get; init; } = 1.2f;

    /// <summary>The plate on which it belongs.</summary>
    public TavroInteractableObjectSwitch? Plate { get; set; }

    private Vector3 Way => Object.Right;
    private bool IsSettled => Plate is { IsActive: true };

    protected override void Restore(string[] parameters)
    {
        // A zero position means that none was saved, so the object keeps its place in the scene.
        if (interactableObjectSaveData is { interactablePosition: var place } && place != default)
            Object.Position = place;
    }

    /// <summary>
    /// Measured in the object's own axes. With the default length of 1.2, somebody 0.8 behind and
    /// 0.5 to the side counts, but 0.7 to the side does not, as the limit there is half the length.
    /// </summary>
    public bool IsCharacterPlayerRegistered(TavroCharacter avatar)
    {
        var from = avatar.Object.Position - Object.Position;
        float ahead = Vector3.Dot(from, Way), aside = Vector3.Dot(from, Object.Forward);
        return ahead < 0 && ahead > -raycastLength && MathF.Abs(aside) < raycastLength / 2;
    }

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (interactedPlayer != null)
            return interactedPlayer == player ? [new("Release", static pusher => pusher.character?.OnReleasing())] : [];
        if (!IsSettled && player.character is { } avatar)
            return IsCharacterPlayerRegistered(avatar) ? [new("Push", pusher => Push(pusher))] : ReadNote();
        return [];
    }

    /// <summary>Lets a player lean against it, until he steps back or lets go.</summary>
    public bool Push(TavroPlayer player)
    {
        if (IsSettled || !Occupy(player))
            return false;
        if (player.character?.OnPushing(this) != true)
        {
            // Undoes the claim made by Occupy; otherwise nobody could push it afterwards.
            Release();
            return false;
        }
        _pushing.Start(IEPush(player), this);
        return true;
    }

    public void Release() => interactedPlayer = null;

    private IEnumerator<Wait> IEPush(TavroPlayer player)
    {
        var avatar = player.character!;
        // The distance at the start is kept for the whole push, so the pusher neither drifts away
        // nor sinks into the object.
        float untilSound = 0, behind = -Vector3.Dot(avatar.Object.Position - Object.Position, Way);
        yield return Wait.Frame;
        while (avatar.IsLive() && avatar.curState == TGC.UnitState.Pushing && !IsSettled)
        {
            var keys = GameLoop.Current.Cameras.AlongPicture(new(player.baseInput.Axis("MoveX"), 0, -player.baseInput.Axis("MoveY")));
            float push = Vector3.Dot(keys, Way);
            // Pulling back or steering mostly sideways lets go; no keys at all just keeps leaning.
            // At full tilt, 60 degrees off the way gives 0.5 and pushes, while 80 degrees gives
            // 0.17 and ends it.
            if (push < -WantsToWalk || keys.Length() > WantsToWalk && MathF.Abs(push) < WantsToWalk)
                break;
            bool moves = push > WantsToWalk && Advance(Speed * Clock.Delta);
            avatar.animator.Set(UnitFlag.IsRunning, moves);
            if (moves)
            {
                avatar.Object.Position = GameLoop.Current.Physics.SnapToGround(Object.Position - Way * behind + Vector3.UnitY);
                avatar.Object.TurnTowards(Way, 18);
                // Starts at zero, so the first moving frame sounds at once; the time runs only
                // while it moves.
                if ((untilSound -= Clock.Delta) <= 0)
                {
                    untilSound = StepSound;
                    GameLoop.Current.Sound.Play(TavroAudioResources.interactableObject_groundFrictionCue, Object.Position);
                }
            }
            yield return Wait.Frame;
        }
        if (avatar.IsLive())
        {
            avatar.animator.Set(UnitFlag.IsRunning, false);
            avatar.OnReleasing();
        }
        Release();
    }

    /// <summary>False where it can go no farther.</summary>
    private bool Advance(float step)
    {
        if (!Slide(Way * step))
            return false;
        // Only the distance along the way counts, not any offset to the side. Once the plate is
        // active, IsSettled ends the loop in IEPush and no new push can begin.
        if (Plate is { } plate && MathF.Abs(Vector3.Dot(plate.Object.Position - Object.Position, Way)) < AtItsPlace)
            plate.Activate();
        interactableObjectSaveData?.interactablePosition = Object.Position;
        return true;
    }
}
