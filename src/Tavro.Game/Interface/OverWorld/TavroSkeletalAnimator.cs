using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A part of a moving picture: an icon, and where it is at which moment. Before its first key it is not there.</summary>
public sealed record MovingPart([property: Names<Sprite>] string Icon, float Side, params MovingPart.Key[] Keys)
{
    /// <summary>From the middle of the picture to the right and down, against its usual size, and turned in degrees.</summary>
    public readonly record struct Key(float At, float X = 0, float Y = 0, float Size = 1, float Turn = 0, float Alpha = 1);

    /// <summary>Where it is at this moment.</summary>
    public Key Sample(float time)
    {
        int next = 0;
        while (next < Keys.Length && Keys[next].At <= time)
            next++;
        if (next == 0)
            return Keys[0] with { Alpha = 0 };
        if (next == Keys.Length)
            return Keys[^1];
        var (a, b) = (Keys[next - 1], Keys[next]);
        float t = Ease.QuadInOut.At((time - a.At) / (b.At - a.At));
        return new(
            time, float.Lerp(a.X, b.X, t), float.Lerp(a.Y, b.Y, t), float.Lerp(a.Size, b.Size, t),
            float.Lerp(a.Turn, b.Turn, t), float.Lerp(a.Alpha, b.Alpha, t));
    }
}

/// <summary>Plays pictures whose parts move, each once.</summary>
public sealed class TavroSkeletalAnimator : Widget
{
    private MovingPart[] _animation = [];
    private float _time, _length;

    /// <summary>The last part has come to its last key.</summary>
    public Signal OnAnimationFinished { get; } = new();

    public void SetAnimation(MovingPart[] animation)
    {
        _animation = animation;
        _time = 0;
        _length = 0;
        while (Children.Count < animation.Length)
            Children.Add(new IconView { At = At.Center });
        for (int i = 0; i < Children.Count; i++)
        {
            var icon = (IconView)Children[i];
            icon.Active = i < animation.Length;
            if (!icon.Active)
                continue;
            icon.Icon = animation[i].Icon;
            icon.Size = new(animation[i].Side);
            _length = MathF.Max(_length, animation[i].Keys[^1].At);
        }
        Show();
    }

    protected override void OnUpdate(float seconds)
    {
        if (_time >= _length)
            return;
        _time += seconds;
        Show();
        if (_time >= _length)
            OnAnimationFinished.Raise();
    }

    private void Show()
    {
        for (int i = 0; i < _animation.Length; i++)
        {
            var now = _animation[i].Sample(_time);
            Children[i].Pos = new(now.X, now.Y);
            Children[i].Scale = new Vector2(now.Size);
            Children[i].Rotation = now.Turn;
            Children[i].Alpha = now.Alpha;
        }
    }
}
