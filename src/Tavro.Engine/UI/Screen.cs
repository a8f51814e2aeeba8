using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>A layer of interface with its own reference size. It is shown from its creation until it is closed or its scene object is gone.</summary>
public sealed class Screen : Widget
{
    /// <summary>In a tall window, as on a phone held upright, everything grows smaller until this much fits beside each other.</summary>
    public const float Narrowest = 1240;

    public Screen() => GameLoop.Current.Interface.Add(this);

    /// <summary>The size that its measures are meant for.</summary>
    public Vector2 Reference { get; set; } = new(1920, 1080);

    /// <summary>0 follows the width of the window, 1 its height.</summary>
    public float Match { get; set; } = 1;

    /// <summary>Higher ones lie above lower ones.</summary>
    public int Order { get; set; }

    public void Close() => Interface.Remove(this);

    internal float FactorFor(float width, float height, float userScale) =>
        MathF.Min(width / Narrowest, MathF.Pow(width / Reference.X, 1 - Match) * MathF.Pow(height / Reference.Y, Match) * userScale);
}
