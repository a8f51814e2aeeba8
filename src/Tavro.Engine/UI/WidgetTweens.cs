/*
 * Pairs a getter, a setter and a way to blend for each value of a widget that can be tweened, and
 * starts tweens from these pairs. The pairs are shared by all widgets and hold none of them: each
 * call hands over the widget, the target value and the duration. Setting the field is all that a
 * tween has to do, because layout and drawing read it again for the next picture.
 */
using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>What of a widget can be tweened; such a tween ends with the scene object that holds the widget.</summary>
public static class WidgetTweens
{
    private static readonly TweenProperty<Widget, float> _alpha = new(w => w.Alpha, (w, value) => w.Alpha = value, float.Lerp);
    private static readonly TweenProperty<Widget, Vector2> _scale = new(w => w.Scale, (w, value) => w.Scale = value, Vector2.Lerp);
    private static readonly TweenProperty<Widget, Vector2> _position = new(w => w.Pos, (w, value) => w.Pos = value, Vector2.Lerp);
    /// <summary>
    /// Writes X alone, so Y stays free to be set by others meanwhile. Assigning to Pos.X compiles
    /// because Pos is a field; an ordinary property would hand out a copy.
    /// </summary>
    private static readonly TweenProperty<Widget, float> _x = new(w => w.Pos.X, (w, value) => w.Pos.X = value, float.Lerp);
    /// <summary>
    /// Degrees are blended as plain numbers: from 350 to 10 it turns back through 180 instead of
    /// going on past 360.
    /// </summary>
    private static readonly TweenProperty<Widget, float> _rotation = new(w => w.Rotation, (w, value) => w.Rotation = value, float.Lerp);
    private static readonly TweenProperty<Bar, float> _value = new(w => w.Value, (w, value) => w.Value = value, float.Lerp);

    public static Tween FadeTo(this Widget widget, float alpha, float duration) => _alpha.To(widget, alpha, duration);
    public static Tween ScaleTo(this Widget widget, float scale, float duration) => _scale.To(widget, new(scale), duration);
    public static Tween ScaleTo(this Widget widget, Vector2 scale, float duration) => _scale.To(widget, scale, duration);
    public static Tween MoveTo(this Widget widget, Vector2 position, float duration) => _position.To(widget, position, duration);
    public static Tween MoveToX(this Widget widget, float x, float duration) => _x.To(widget, x, duration);
    public static Tween TurnTo(this Widget widget, float degrees, float duration) => _rotation.To(widget, degrees, duration);
    public static Tween ValueTo(this Bar bar, float value, float duration) => _value.To(bar, value, duration);

    /// <summary>Swells and comes back; 0.2 is a fifth larger.</summary>
    public static Tween Punch(this Widget widget, float amount, float duration) =>
        _scale.Along(widget, new(amount), static (from, amount, way) => from * (Vector2.One + amount * way), duration).With(Ease.Punch);
}
