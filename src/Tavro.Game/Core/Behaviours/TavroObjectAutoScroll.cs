using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// Drifts on for ever. What it moves repeats itself after a length: when one is through it is back where it began, and nobody sees that.
/// </summary>
public abstract class TavroObjectAutoScroll : TavroBehaviour
{
    private Vector2 _elapsed;

    /// <summary>How many of its lengths it goes in a second, to the right and down.</summary>
    public Vector2 speed { get; private set; } = new(0.2f);

    /// <summary>After this it looks the same again.</summary>
    public required Vector2 Length { get; init; }

    /// <summary>Told when it has faded out.</summary>
    public Signal<TavroObjectAutoScroll> OnFadeComplete { get; } = new();

    public void Activate() => Object.Active = true;
    public void Deactivate() => Object.Active = false;
    public void SetSpeed(Vector2 speed) => this.speed = speed;

    public abstract void SetColor(Color color);
    public void FadeIn(float time) => Fade(1, time);
    public void FadeOut(float time) => Fade(0, time).Then(() => OnFadeComplete.Raise(this));

    protected abstract Tween Fade(float alpha, float time);

    /// <param name="way">From where it began.</param>
    protected abstract void Move(Vector2 way);

    protected override void OnLateUpdate()
    {
        _elapsed += speed * Clock.Delta;
        _elapsed = new(TavroMath.Wrap01(_elapsed.X), TavroMath.Wrap01(_elapsed.Y));
        Move(_elapsed * Length);
    }

    protected override void OnDisable()
    {
        _elapsed = default;
        Move(default);
    }
}

/// <summary>The same for a model of the world, over the ground.</summary>
public sealed class TavroObjectQuadAutoScroll : TavroObjectAutoScroll
{
    private static readonly TweenProperty<Model, float> _alpha = new(
        static model => model.Tint.Alpha, static (model, value) => model.Tint.Alpha = value, float.Lerp);

    private Vector3 _start;

    protected override void OnWake() => _start = Object.LocalPosition;
    protected override void Move(Vector2 way) => Object.LocalPosition = _start + new Vector3(way.X, 0, way.Y);
    protected override Tween Fade(float alpha, float time) => _alpha.To(Get<Model>(), alpha, time);

    public void SetBackground(Mesh mesh) => Get<Model>().Mesh = mesh;
    public override void SetColor(Color color) => Get<Model>().Tint.Colour = color.Rgb;
}

/// <summary>The same for a part of the interface.</summary>
public sealed class TavroObjectQuadUIAutoScroll(Widget widget) : TavroObjectAutoScroll
{
    private readonly Vector2 _start = widget.Pos;

    protected override void Move(Vector2 way) => widget.Pos = _start + way;
    protected override Tween Fade(float alpha, float time) => widget.FadeTo(alpha, time);

    public void SetBackground(Skin skin) => widget.Skin = skin;

    public override void SetColor(Color color)
    {
        if (widget is Picture picture)
            picture.Tint = color;
    }
}
