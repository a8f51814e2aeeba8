using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A widget that can have a player's focus. It knows its neighbours; what happens on it is up to the hooks of its menu.
/// A click does what the confirm key does, and the pointer takes the focus along within a list.</summary>
public sealed class TavroGamePadUISelectionItem
{
    private readonly TavroGamePadUISelectionItem?[] _neighbours = new TavroGamePadUISelectionItem?[4];

    /// <param name="isClickable">A list is not: its rows are.</param>
    public TavroGamePadUISelectionItem(Widget widget, bool isClickable = true)
    {
        Widget = widget;
        if (!isClickable)
            return;
        widget.CatchesPointer = true;
        widget.Click = () => Manager?.Click(this);
        widget.PointerEntered = () => Manager?.PointAt(this);
    }

    public Widget Widget { get; }

    /// <summary>What the frame of the focus is drawn around, when it is a part of the widget.</summary>
    public Func<Widget?>? Framed { get; init; }

    /// <summary>While this is so a first click only chooses it, and one on what is chosen acts.</summary>
    public Func<bool>? IsLookedAtFirst { get; init; }

    /// <summary>Whose keys move it; with none, those of the first player there is.</summary>
    public TavroPlayer? player;

    /// <summary>For the menu's own use.</summary>
    public int idx = -1;

    /// <summary>It has the focus; it was chosen, and its child has it.</summary>
    public bool IsActive, IsSelected;

    /// <summary>The cancel key leaves it: to its parent, or to nothing.</summary>
    public bool deactivateOnCancelTriggered;

    /// <summary>Sticks do not move on from here.</summary>
    public bool disableAnalogKey;

    /// <summary>An answer: the key that began the talk chooses it as well.</summary>
    public bool confirmsWithInteract;

    public TavroGamePadUISelectionItem? childItem, parentItem;

    /// <summary>The focus went from this one to the given neighbour.</summary>
    public Action<TavroGamePadUISelectionItem>? OnChangeItemTriggered;
    public Action<TavroGamePadUISelectionItem>? OnActiveItemTriggered;

    /// <summary>False keeps the focus where it is: a list moves its own rows.</summary>
    public Func<UIDirection, bool>? OnMoveTriggered;

    /// <summary>
    /// The hooks of the keys are called like the buttons of a pad. Down: confirm was pressed or let go; true lets the focus enter the child.
    /// </summary>
    public Func<TavroGamePadUISelectionItem, bool>? OnActionDownTriggered, OnActionDownReleasedTriggered;

    /// <summary>Right: cancel was pressed; false says that it has been dealt with.</summary>
    public Func<TavroGamePadUISelectionItem, bool>? OnActionRightTriggered;

    /// <summary>Left: the key that uses a thing. Up: the one that puts it at hand or pins it, pressed or let go.</summary>
    public Action<TavroGamePadUISelectionItem>? OnActionLeftTriggered, OnActionUpTriggered, OnActionUpReleasedTriggered;

    public TavroGamePadUISelectionItem? this[UIDirection direction]
    {
        get => _neighbours[(int)direction];
        set => _neighbours[(int)direction] = value;
    }

    /// <summary>What it belongs to: within that, the pointer takes the focus along.</summary>
    internal object? Mapping { get; set; }

    private TavroGamePadUISelectionMgr? Manager => player.Live()?.gamepadUISelectionMgr ?? TavroGamePadUISelectionMgr.core;

    /// <summary>Gives it the focus.</summary>
    public void Activate(TavroGamePadUISelectionItem? parent = null)
    {
        if (!Widget.IsActive)
            return;
        parentItem = parent;
        IsActive = true;
        IsSelected = false;
        Manager?.SetActiveItem(this);
        OnActiveItemTriggered?.Invoke(this);
    }

    public void Deselect()
    {
        if (IsActive)
        {
            parentItem = null;
            IsActive = false;
        }
    }

    /// <summary>It is chosen: the focus goes on to its child.</summary>
    public void Selected()
    {
        IsActive = false;
        IsSelected = true;
        childItem?.Activate(this);
    }

    public void MoveTriggered(UIDirection direction)
    {
        if (OnMoveTriggered?.Invoke(direction) == false)
            return;
        // What is hidden is passed over.
        var neighbour = this[direction];
        while (neighbour is { Widget.IsActive: false } && neighbour != this)
            neighbour = neighbour[direction];
        if (neighbour != null)
            MoveTo(neighbour);
    }

    internal void MoveTo(TavroGamePadUISelectionItem neighbour)
    {
        if (!neighbour.Widget.IsActive)
            return;
        neighbour.player ??= player;
        neighbour.Activate(parentItem);
        OnChangeItemTriggered?.Invoke(neighbour);
    }

    public void OKTriggered() => Choose(OnActionDownTriggered);
    public void OKReleasedTriggered() => Choose(OnActionDownReleasedTriggered);

    private void Choose(Func<TavroGamePadUISelectionItem, bool>? hook)
    {
        if (hook?.Invoke(this) != false && childItem != null)
            Selected();
    }

    /// <summary>True when the press has done something here.</summary>
    public bool CancelTriggered()
    {
        if (OnActionRightTriggered?.Invoke(this) == false)
            return true;
        if (!deactivateOnCancelTriggered)
            return false;
        if (parentItem is { } parent)
            parent.Activate(parent.parentItem);
        else
            Manager?.SetActiveItem(null);
        return true;
    }
}
