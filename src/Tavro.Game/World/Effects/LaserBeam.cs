using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A beam of light from its object to wherever it ends. Whoever shines it lays it anew in each step; else it goes out.</summary>
public sealed class LaserBeam : Effect
{
    private const float GoesOut = 0.15f, WaveSpeed = 14;

    private Vector3 _end;
    private float _laidAt;

    public required Inks Inks { get; init; }
    public required float width { get; init; }

    /// <summary>What is seen where it ends on something.</summary>
    public required SceneObject HitEffect { get; init; }

    /// <param name="hit">Where it burns, and which way that flies; null where nothing ends it.</param>
    public void Lay(Vector3 end, (Vector3 Place, Vector3 Way)? hit)
    {
        _end = end;
        _laidAt = (float)Clock.Time;
        HitEffect.Active = hit != null;
        if (hit is var (place, way))
            (HitEffect.Position, HitEffect.Yaw) = (place, SceneObject.YawOf(way));
    }

    protected override void OnUpdate()
    {
        if (Clock.Time > _laidAt + GoesOut)
            HitEffect.Active = false;
    }

    public override void Draw(Brush brush)
    {
        var from = Object.Drawn(GameLoop.Current).Translation;
        float alpha = MathF.Min(1, 1 - (brush.Time - _laidAt) / GoesOut), length = Vector3.Distance(from, _end);
        if (alpha <= 0 || length == 0)
            return;
        brush.Shine = false;
        brush.Beam(from, _end, width, Inks.Main, alpha);
        // Waves run along it, one to a metre, however long it is.
        for (float way = brush.Time * WaveSpeed % 1; way < length; way++)
            brush.Glow(Vector3.Lerp(from, _end, way / length), width * 0.7f, Inks.Light, alpha * 0.7f);
    }
}
