using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A strip of pictures that is drawn along by hand. One stands in the middle, and the farther away the others are, the smaller they get.</summary>
public sealed class TavroScrollRectHorizontalSnap : Widget
{
    private const float lerpingSpeed = 12, SmallerBy = 0.35f;

    /// <summary>Who moves no further than this has clicked.</summary>
    private const float Slip = 10;

    private readonly IconView _leftArrow = new("next", 40) { At = At.Left, Rotation = 180, CatchesPointer = true };
    private readonly IconView _rightArrow = new("next", 40) { At = At.Right, CatchesPointer = true };
    private readonly float _contentDistance;
    private readonly Action<int> _step;
    private IReadOnlyList<Widget> _contents = [];
    private float _place, _pointerWas, _pulled;
    private bool _isHeld;

    /// <param name="contentDistance">From the middle of one to that of the next.</param>
    /// <param name="step">So many on, or back: by an arrow or by hand.</param>
    public TavroScrollRectHorizontalSnap(float contentDistance, Action<int> step)
    {
        (_contentDistance, _step, ClipsChildren, CatchesPointer) = (contentDistance, step, true, true);
        (_leftArrow.Click, _rightArrow.Click) = (() => Step(-1), () => Step(1));

        void Step(int by)
        {
            if (!dragging)
                step(by);
        }
    }

    /// <summary>It goes with the pointer: what that came down on is not meant.</summary>
    public bool dragging { get; private set; }

    /// <summary>The one in the middle.</summary>
    public int minButtonNum { get; private set; }

    /// <summary>Shows others, the first one in the middle.</summary>
    public void Fill(IReadOnlyList<Widget> contents)
    {
        _contents = contents;
        _place = 0;
        minButtonNum = 0;
        Children.Clear();
        foreach (var content in contents)
        {
            content.At = At.Center;
            Children.Add(content);
        }
        if (contents.Count > 1)
            Children.Add([_leftArrow, _rightArrow]);
        Arrange();
    }

    /// <summary>Brings one to the middle.</summary>
    public void ScrollContent(int index) => minButtonNum = Math.Clamp(index, 0, Last);

    private int Last => Math.Max(0, _contents.Count - 1);

    /// <summary>Let go, the nearest comes to the middle.</summary>
    protected override void OnPointer(in PointerState pointer)
    {
        float way = pointer.IsPressed ? 0 : pointer.At.X - _pointerWas;
        _pointerWas = pointer.At.X;
        _isHeld = pointer is { IsHeld: true, Held: not null };
        if (!_isHeld)
            return;
        _pulled += MathF.Abs(way);
        dragging |= _pulled > Slip;
        if (!dragging)
            return;
        _place = Math.Clamp(_place - way / _contentDistance, 0, Last);
        int nearest = (int)MathF.Round(_place);
        if (nearest != minButtonNum)
            _step(nearest - minButtonNum);
    }

    protected override void OnUpdate(float seconds)
    {
        if (!_isHeld)
            (dragging, _pulled) = (false, 0);
        if (!dragging)
            _place += (minButtonNum - _place) * MathF.Min(1, seconds * lerpingSpeed);
        Arrange();
    }

    private void Arrange()
    {
        for (int i = 0; i < _contents.Count; i++)
        {
            float way = i - _place, size = 1 - SmallerBy * MathF.Abs(way);
            _contents[i].Active = size > 0;
            _contents[i].Pos = new(way * _contentDistance, 0);
            _contents[i].Scale = new(MathF.Max(0, size));
        }
        (_leftArrow.Alpha, _rightArrow.Alpha) = (minButtonNum > 0 ? 1 : 0.3f, minButtonNum < Last ? 1 : 0.3f);
    }
}
