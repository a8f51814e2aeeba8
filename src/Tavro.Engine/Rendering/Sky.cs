using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>All the light of one moment. The clock of the world mixes neighbouring skies.</summary>
public readonly record struct Sky(Vector3 SunFrom, Vector3 Sun, Vector3 Zenith, Vector3 Bounce, Vector3 Fog, Vector3 Shallow, Vector3 Deep,
    float Lamps, float Wet, Vector3 Lift, Vector3 Gain, float Saturation, float Bloom)
{
    /// <summary>How thick the air is: 0 on a clear day, 1 when one sees as far as the next house.</summary>
    public float Haze { get; init; }

    public static Sky Mix(in Sky a, in Sky b, float t) => t <= 0 ? a : t >= 1 ? b : new(
        Vector3.Lerp(a.SunFrom, b.SunFrom, t), Vector3.Lerp(a.Sun, b.Sun, t), Vector3.Lerp(a.Zenith, b.Zenith, t), Vector3.Lerp(a.Bounce, b.Bounce, t),
        Vector3.Lerp(a.Fog, b.Fog, t), Vector3.Lerp(a.Shallow, b.Shallow, t), Vector3.Lerp(a.Deep, b.Deep, t),
        float.Lerp(a.Lamps, b.Lamps, t), float.Lerp(a.Wet, b.Wet, t), Vector3.Lerp(a.Lift, b.Lift, t), Vector3.Lerp(a.Gain, b.Gain, t),
        float.Lerp(a.Saturation, b.Saturation, t), float.Lerp(a.Bloom, b.Bloom, t))
    {
        Haze = float.Lerp(a.Haze, b.Haze, t),
    };
}
