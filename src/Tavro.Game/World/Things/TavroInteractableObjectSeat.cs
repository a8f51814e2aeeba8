using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A place to sit for a while. Whoever wants to go on gets up by walking.</summary>
public sealed class TavroInteractableObjectSeat : TavroInteractableObject
{
    private const float WantsToWalk = 0.3f;

    private readonly Routine _sitting = new();

    /// <summary>Where one sits, seen from the seat; the height is that of its cushion.</summary>
    public Vector3 Place { get; init; }

    /// <summary>Where one stands afterwards, in units of its size. Null is where one sits.</summary>
    public Vector3? GetsUpAt { get; init; }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (interactedPlayer != null)
            yield break;
        yield return new("Sit", Sit);
        if (CanBeTakenDown)
            yield return TakeDownAction;
    }

    private void Sit(TavroPlayer player)
    {
        if (player.character is not { } character || !character.IsCanDoAction() || !Occupy(player))
            return;
        character.Teleport(Object.ToWorld(Place with { Y = 0 }));
        character.Object.Yaw = Object.Yaw;
        _sitting.Start(IESit(player, character), this);
    }

    private IEnumerator<Wait> IESit(TavroPlayer player, TavroCharacter character)
    {
        var figure = character.Object.Find<Figure>();
        character.OnSitting();
        yield return Wait.Frame;
        while (character.IsLive() && character.curState == TGC.UnitState.Sit)
        {
            if (figure != null)
                figure.Lift = Place.Y;
            if (MathF.Abs(player.baseInput.Axis("MoveX")) + MathF.Abs(player.baseInput.Axis("MoveY")) > WantsToWalk)
                character.OnStandUp();
            yield return Wait.Frame;
        }
        if (figure.IsLive())
            figure!.Lift = 0;
        if (GetsUpAt is { } feet && character.IsLive())
            character.Teleport(Object.ToWorld(feet));
        interactedPlayer = null;
    }
}
