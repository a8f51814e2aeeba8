using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A strip of pictures. One stands in the middle, and the farther away the others are, the smaller they get.</summary>
public sealed class TavroScrollRectHorizontalSnap : Widget
{
    private const float lerpingSpeed = 12, SmallerBy = 0.35f;

    private readonly IconView _leftArrow = new("next", 40) { At = At.Left, Rotation = 180, CatchesPointer = true };
    private readonly IconView _rightArrow = new("next", 40) { At = At.Right, CatchesPointer = true };
    private readonly float _contentDistance;
    private IReadOnlyList<Widget> _contents = [];
    private float _place;

    /// <param name="contentDistance">From the middle of one to that of the next.</param>
    /// <param name="step">What the arrows do: one back or one on.</param>
    public TavroScrollRectHorizontalSnap(float contentDistance, Action<int> step) =>
        (_contentDistance, ClipsChildren, _leftArrow.Click, _rightArrow.Click) = (contentDistance, true, () => step(-1), () => step(1));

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
    public void ScrollContent(int index) => minButtonNum = Math.Clamp(index, 0, Math.Max(0, _contents.Count - 1));

    protected override void OnUpdate(float seconds)
    {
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
        (_leftArrow.Alpha, _rightArrow.Alpha) = (minButtonNum > 0 ? 1 : 0.3f, minButtonNum < _contents.Count - 1 ? 1 : 0.3f);
    }
}
