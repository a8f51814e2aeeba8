using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Lets the keys go from one choice to the next by where they stand. A screen names no neighbours, and lists scroll along.</summary>
public sealed class ChoiceArea : Column
{
    /// <summary>In the order of <see cref="UIDirection"/>.</summary>
    private static readonly Vector2[] _ways = [-Vector2.UnitY, Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX];

    public ChoiceArea() => Item = new(this, isClickable: false)
    {
        Framed = () => Current,
        OnMoveTriggered = Move,
        OnActionDownTriggered = _ =>
        {
            if (!BringBack())
                Current?.Confirmed?.Invoke();
            return false;
        },
    };

    /// <summary>Its place in the focus.</summary>
    public TavroGamePadUISelectionItem Item { get; }

    public Choice? Current { get; private set; }

    /// <summary>
    /// What is pointed at is chosen. Elsewhere only a click chooses: on the way to a button that acts on the chosen row the pointer comes past others.
    /// </summary>
    public bool FollowsPointer { get; set; }

    /// <summary>Takes the keys to the left and right: quantities, colours.</summary>
    public Func<int, bool>? Sideways { get; set; }

    public void Open(TavroPlayer player, Choice? first = null)
    {
        Item.player = player;
        var choice = first ?? (Current is { IsActive: true } && Choice.Above<ChoiceArea>(Current) == this ? Current : First(this));
        if (choice == null)
            Current = null;      // whatever it was, it is gone
        if (choice != null && choice == Current)
            Choice.Above<ScrollBox>(choice)?.ScrollTo(choice);      // the wheel may have left it behind
        Go(choice);
        Item.Activate();
    }

    public void Go(Choice? choice)
    {
        if (choice == null || choice == Current)
            return;
        Current = choice;
        Choice.Above<ScrollBox>(choice)?.ScrollTo(choice);
        choice.Reached?.Invoke();
    }

    /// <summary>The wheel may have taken the current choice out of sight. Nobody means what he does not see: true when it first had to come back.</summary>
    public bool BringBack()
    {
        if (Current == null || Choice.Above<ScrollBox>(Current) is not { } box || box.Shows(Current))
            return false;
        box.ScrollTo(Current);
        return true;
    }

    private bool Move(UIDirection direction)
    {
        if (direction is UIDirection.Left or UIDirection.Right && Sideways?.Invoke(direction == UIDirection.Right ? 1 : -1) == true)
            return false;
        var focus = Interface.Focus[Item.player.Live()?.PlayerIndex ?? 0];
        if (focus.Next(this, _ways[(int)direction]) is not Choice next || next == Current)
            return true;
        TavroAudioResources.Play(TavroAudioResources.ui_hoverItemCue);
        Go(next);
        return false;
    }

    private static Choice? First(Widget widget)
    {
        foreach (var child in widget.Children)
            if (child.Active && (child as Choice ?? First(child)) is { } found)
                return found;
        return null;
    }
}
