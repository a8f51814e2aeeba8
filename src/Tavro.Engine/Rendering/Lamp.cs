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
