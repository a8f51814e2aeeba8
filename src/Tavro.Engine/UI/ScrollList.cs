namespace Tavro.Engine.UI;

/// <summary>A long list that only has widgets for the rows in view; each keeps its row while it scrolls by.</summary>
public sealed class ScrollList : Widget
{
    private const float PixelsPerNotch = 55, Glide = 18;

    private readonly List<(Widget Widget, int Row)> _views = [];
    private float _offset, _target;

    public ScrollList() => (ClipsChildren, CatchesPointer) = (true, true);

    public float RowHeight { get; init; } = 72;

    /// <summary>How many rows there are; the views follow by themselves.</summary>
    public int Count { get; set; }

    public required Func<Widget> Make { get; init; }

    /// <summary>A widget comes to show a row.</summary>
    public required Action<Widget, int> Bind { get; init; }

    /// <summary>The widget shows that row no longer: another one needs it, or none.</summary>
    public Action<Widget, int>? Release { get; init; }

    /// <summary>0 at the top, 1 at the end.</summary>
    public float Position
    {
        get => Longest > 0 ? _target / Longest : 0;
        set => _target = Math.Clamp(value, 0, 1) * Longest;
    }

    private float Longest => MathF.Max(0, Count * RowHeight - Rect.H);

    /// <summary>The widget that shows a row now, if it is in view.</summary>
    public Widget? ViewOf(int row) => _views.Find(view => view.Row == row).Widget;

    /// <summary>At least half of the row is in view.</summary>
    public bool IsSeen(int row) => Rect.H <= 0 || row * RowHeight - _offset is var top && top > -RowHeight / 2 && top < Rect.H - RowHeight / 2;

    /// <summary>Binds every visible row again.</summary>
    public void Reload(bool toStart = false)
    {
        for (int i = 0; i < _views.Count; i++)
            Show(i, -1);
        if (toStart)
        {
            _offset = 0;
            _target = 0;
        }
    }

    /// <summary>Scrolls just far enough to show a row.</summary>
    public void ScrollTo(int row) => _target = Math.Clamp(_target, MathF.Min((row + 1) * RowHeight - Rect.H, row * RowHeight), row * RowHeight);

    protected override void OnPointer(in PointerState pointer) => _target -= pointer.Wheel * PixelsPerNotch;

    protected override void OnUpdate(float seconds)
    {
        _target = Math.Clamp(_target, 0, Longest);
        _offset += (_target - _offset) * (1 - MathF.Exp(-seconds * Glide));
        if (MathF.Abs(_target - _offset) < 0.3f)
            _offset = _target;

        MakeViews(Rect.H > 0 ? (int)(Rect.H / RowHeight) + 2 : 0);
        int first = (int)(_offset / RowHeight), count = _views.Count;
        for (int i = 0; i < count; i++)
        {
            int row = first + ((i - first) % count + count) % count;
            if (_views[i].Row != row || row >= Count)
                Show(i, row < Count ? row : -1);
            _views[i].Widget.Pos = new(0, row * RowHeight - _offset);
        }
    }

    private void MakeViews(int needed)
    {
        while (_views.Count < needed)
        {
            var widget = Make();
            widget.At = At.FillTop;
            widget.H = RowHeight - widget.Margin.Height;
            widget.Active = false;
            _views.Add((widget, -1));
            Children.Add(widget);
        }
    }

    private void Show(int index, int row)
    {
        var (widget, before) = _views[index];
        if (before == row)
            return;
        _views[index] = (widget, row);
        if (before >= 0)
            Release?.Invoke(widget, before);
        widget.Active = row >= 0;
        if (row >= 0)
            Bind(widget, row);
    }
}
