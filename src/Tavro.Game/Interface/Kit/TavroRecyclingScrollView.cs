using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A long list of which one row is chosen. It has a single place in the focus: up and down move the row, and the list scrolls along.</summary>
public sealed class TavroRecyclingScrollView<TRow> where TRow : Widget, new()
{
    private readonly Action<TRow, int> _show;
    private readonly Action<int> _choose;

    /// <param name="show">A row widget comes to show this row.</param>
    /// <param name="choose">Confirm was pressed on a row, or the chosen one was clicked.</param>
    public TavroRecyclingScrollView(float cellSize, Action<TRow, int> show, Action<int> choose)
    {
        _show = show;
        _choose = choose;
        List = new ScrollList { Grow = 1, RowHeight = cellSize, Make = static () => new TRow(), Bind = Bind };
        Item = new(List, isClickable: false)
        {
            Framed = () => List.IsSeen(curIndex) ? List.ViewOf(curIndex) : null,
            OnMoveTriggered = Move,
            OnActionDownTriggered = _ =>
            {
                // Nobody chooses what the wheel has taken out of his sight.
                if (!List.IsSeen(curIndex))
                    List.ScrollTo(curIndex);
                else if (curIndex < List.Count)
                    _choose(curIndex);
                return false;
            },
        };
    }

    public ScrollList List { get; }

    /// <summary>Its place in the focus.</summary>
    public TavroGamePadUISelectionItem Item { get; }

    /// <summary>The chosen row.</summary>
    public int curIndex { get; private set; }

    /// <summary>Takes the keys to the left and right; without it they leave the list.</summary>
    public Action<UIDirection>? Sideways { get; init; }

    /// <summary>Another row was chosen.</summary>
    public Action? Moved { get; set; }

    /// <summary>New rows: all in view are shown again.</summary>
    public void ReloadData(int count, bool resetIndexSelection = true)
    {
        List.Count = count;
        curIndex = resetIndexSelection ? 0 : Math.Clamp(curIndex, 0, Math.Max(0, count - 1));
        List.Reload(toStart: resetIndexSelection);
    }

    public void SetCurIndex(int index)
    {
        if (index == curIndex || index < 0 || index >= List.Count)
            return;
        curIndex = index;
        List.ScrollTo(index);
        TavroAudioResources.Play(TavroAudioResources.ui_hoverItemCue);
        Moved?.Invoke();
    }

    /// <summary>Sideways, and beyond the ends, the focus leaves the list.</summary>
    private bool Move(UIDirection direction)
    {
        if (Sideways != null && direction is UIDirection.Left or UIDirection.Right)
        {
            Sideways(direction);
            return false;
        }
        int target = curIndex + (direction == UIDirection.Down ? 1 : -1);
        if (direction is UIDirection.Left or UIDirection.Right || target < 0 || target >= List.Count)
            return true;
        SetCurIndex(target);
        return false;
    }

    private void Bind(Widget widget, int row)
    {
        var view = (TRow)widget;
        view.Click = () =>
        {
            if (row == curIndex)
                _choose(row);
            else
                SetCurIndex(row);
        };
        _show(view, row);
    }
}
