using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A place to sit for a while. Whoever wants to go on gets up by walking.</summary>
public sealed class TavroInteractableObjectSeat : TavroInteractableObject
{
    /// <summary>The part of the way that each step takes.</summary>
    private const float Settling = 0.2f;

    /// <summary>How one hops onto the seat and off it.</summary>
    private const float HopTime = 0.3f, HopHeight = 0.3f, TurnInHop = 14;

    /// <summary>Whoever is farther than that from where it held him has left it.</summary>
    private const float Leeway = 0.1f;

    private readonly Routine _sitting = new();

    /// <summary>Where one sits, seen from the seat; the height is that of its cushion.</summary>
    public Vector3 Place { get; init; }

    /// <summary>The sound that it makes when somebody sits down.</summary>
    [Names<Cue>] public string Cue { get; init; } = "step_wood";

    /// <summary>Where one stands afterwards, in units of its size. Null is where one sits.</summary>
    public Vector3? GetsUpAt { get; init; }

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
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
        // The seat would push him off.
        character.Walker.CanMove = false;
        _sitting.Start(IESit(character), this);
    }

    private IEnumerator<Wait> IESit(TavroCharacter character)
    {
        var (body, figure) = (character.Object, character.Object.Find<Figure>());
        character.OnSitting();
        Routine.After(HopTime, () => GameLoop.Current.Sound.Play(Cue, Object.Position), this);
        var held = body.Position;
        try
        {
            yield return Wait.Frame;
            var (from, to, hop, isRising) = (body.Position, OnGround(Place with { Y = 0 }), 0f, false);
            while (character.IsLive() && character.curState == TGC.UnitState.Sit)
            {
                if (!isRising && character.animator.State == "StandUp")
                {
                    from = to;
                    to = GetsUpAt is { } place ? OnGround(place) : to;
                    hop = 0;
                    isRising = true;
                }
                hop = MathF.Min(hop + Clock.Delta / HopTime, 1);
                held = Vector3.Lerp(from, to, hop) + new Vector3(0, from == to ? 0 : HopHeight * MathF.Sin(hop * MathF.PI), 0);
                body.Position = held;
                if (!isRising)
                    body.TurnTowards(Object.Forward, TurnInHop);
                // Up onto the cushion as he sits down, and off it as he rises.
                if (figure != null)
                    figure.Lift += ((isRising ? 0 : Place.Y) - figure.Lift) * Settling;
                yield return Wait.Frame;
            }
        }
        finally      // the seat may go before he does
        {
            if (figure.IsLive())
                figure!.Lift = 0;
            if (character.IsLive())
                character.Walker.CanMove = !character.IsHidden;
        }
        // Whom a scene or his partner has called away is there already.
        if (GetsUpAt is { } feet && character.IsLive() && Vector3.Distance(body.Position, held) < Leeway)
            character.Teleport(Object.ToWorld(feet));
        interactedPlayer = null;
    }

    private Vector3 OnGround(Vector3 place) => GameLoop.Current.Physics.SnapToGround(Object.ToWorld(place) + Vector3.UnitY);
}
