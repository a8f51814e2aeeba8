namespace Tavro.Engine.Rendering;

public enum ShadowQuality { Off, Low, High, VeryHigh }

/// <summary>What the players may trade for speed.</summary>
public sealed record Quality
{
    /// <summary>Samples along each side of a pixel: 2 smooths all edges, 0.75 is for machines without a graphics card.</summary>
    public float Scale { get; init; } = 2;

    /// <summary>The world is drawn with no more lines than these, however many the window has. Menus always have all of them.</summary>
    public int MostLines { get; init; } = int.MaxValue;
    public ShadowQuality Shadows { get; init; } = ShadowQuality.High;

    /// <summary>The part of all grass and flowers that is drawn, 0 to 1.</summary>
    public float Grass { get; init; } = 1;

    /// <summary>Pixels along each side of the painted ground.</summary>
    public int GroundDetail { get; init; } = 2048;

    /// <summary>How often the ground is looked up where it is seen from the side, 1 to 16.</summary>
    public int GroundSharpness { get; init; } = 1;
    public bool Bloom { get; init; } = true;

    /// <summary>Haze over what is far away.</summary>
    public bool Fog { get; init; } = true;

    /// <summary>The colours of the hour; without them all is as painted.</summary>
    public bool RichColours { get; init; } = true;

    /// <summary>Between dark and light places the eyes need a moment.</summary>
    public bool EyeAdaptation { get; init; }

    /// <summary>The soft dark where things stand on the ground.</summary>
    public bool AmbientShade { get; init; } = true;

    /// <summary>Light is worked out for each corner instead of each pixel.</summary>
    public bool IsSimple { get; init; }

    public static readonly Quality High = new();
    public static readonly Quality Medium = new() { Scale = 1.5f, Shadows = ShadowQuality.High, Grass = 0.8f };
    public static readonly Quality Low = new() { Scale = 1, Shadows = ShadowQuality.Low, Grass = 0.5f, GroundDetail = 1024 };

    /// <summary>For machines without a graphics card.</summary>
    public static readonly Quality Software = new() { Scale = 0.75f, Shadows = ShadowQuality.Low, Grass = 0.35f, GroundDetail = 1024, IsSimple = true };
}
