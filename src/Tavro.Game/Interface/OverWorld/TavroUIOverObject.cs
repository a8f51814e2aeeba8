using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A plate that stands over the thing that it belongs to, and goes with it.</summary>
public abstract class TavroUIOverObject : TavroUIBehaviour
{
    /// <summary>In units of a screen: a prompt of one line with some room above it, and each line more. Seen from far away it is no smaller.</summary>
    private const float OverPrompt = 66, PromptLine = 36, SmallestMetre = 10;

    protected Widget Plate { get; private set; } = null!;
    protected TavroObjectFollowTarget Follower { get; private set; } = null!;

    /// <summary>Of its lower edge, in metres.</summary>
    protected abstract float Height { get; }
    protected virtual int ScreenOrder => UIKit.WorldOrder;

    /// <summary>How the plate goes with the thing.</summary>
    protected virtual TavroObjectFollowTarget MakeFollower() => new(Plate);

    /// <summary>From here on it leaves readable what can be done there, of which a shopkeeper has two lines. 0 while there is nothing.</summary>
    protected float HeightOverPrompts
    {
        get
        {
            if (Find<TavroInteractableObject>() is not { IsHighlighted: true } thing)
                return 0;
            int lines = 1;
            foreach (var player in TavroPlayerController.core?.players ?? [])
                if (player.islandObjectActionSelector is { } selector && selector.Target == thing)
                    lines = Math.Max(lines, selector.Actions.Count);
            var place = thing.Object.Position + new Vector3(0, thing.PromptHeight, 0);
            float metre = TavroObjectFollowTarget.OnScreen(place).Y - TavroObjectFollowTarget.OnScreen(place + Vector3.UnitY).Y;
            return thing.PromptHeight + (OverPrompt + (lines - 1) * PromptLine) / MathF.Max(SmallestMetre, metre);
        }
    }

    protected abstract Widget MakePlate();

    protected sealed override Widget Layout()
    {
        Plate = MakePlate();
        Plate.Pivot = new(0.5f, 1);
        return new Screen { Order = ScreenOrder, Interactable = false, Children = { Plate } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        Follower = Object.Add(MakeFollower());
        Follower.target = Object;
        Follower.offset = new(0, Height, 0);
    }
}
