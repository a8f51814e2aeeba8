using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>Light around its object. Lamps are strong at night and off by day; fires and spells shine always.</summary>
public sealed class Lamp(Vector3 colour, float reach) : Component
{
    public Vector3 Colour { get; set; } = colour;

    /// <summary>In metres.</summary>
    public float Reach { get; set; } = reach;
    public float Power { get; set; } = 1;
    public bool IsOnByDay { get; init; }

    /// <summary>One sees where the light comes from, not only what it falls on.</summary>
    public bool HasHalo { get; init; } = true;

    protected override void OnEnable() => GameLoop.Current.Scenery.Lamps.Add(this);
    protected override void OnDisable() => GameLoop.Current.Scenery.Lamps.Remove(this);
}

public static class LampTweens
{
    private static readonly TweenProperty<Lamp, float> _power = new(lamp => lamp.Power, (lamp, value) => lamp.Power = value, float.Lerp);
    private static readonly TweenProperty<Lamp, Vector3> _colour = new(lamp => lamp.Colour, (lamp, value) => lamp.Colour = value, Vector3.Lerp);

    public static Tween PowerTo(this Lamp lamp, float power, float duration) => _power.To(lamp, power, duration);
    public static Tween ColourTo(this Lamp lamp, Vector3 colour, float duration) => _colour.To(lamp, colour, duration);
}
