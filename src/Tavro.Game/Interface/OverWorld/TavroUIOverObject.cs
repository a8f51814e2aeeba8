using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A plate that stands over the thing that it belongs to, and goes with it.</summary>
public abstract class TavroUIOverObject : TavroUIBehaviour
{
    private const float OverPrompt = 1.3f, PromptLine = 0.55f;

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
            return thing.PromptHeight + OverPrompt + (lines - 1) * PromptLine;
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
