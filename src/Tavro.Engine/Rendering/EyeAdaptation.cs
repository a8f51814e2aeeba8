using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>
/// Whoever steps out of the dark is dazzled for a moment, and whoever steps into it sees little at first. How light it is it takes from the
/// sky and the lamps instead of measuring the picture: that costs nothing and cannot flicker.
/// </summary>
public sealed class EyeAdaptation
{
    private const float ToLight = 0.8f, ToDark = 1.8f;      // seconds until most of the way is done
    private const float Blink = 0.25f;      // no lightning gets past it
    private const float Dazzle = 0.3f, Widened = 0.09f, Daylight = 0.25f;      // in stops
    private static readonly Vector3 _seen = new(0.3f, 0.59f, 0.11f);

    /// <summary>The light that is there, and that which the eyes are used to; not a number until they have seen any.</summary>
    private float _light, _usedTo = float.NaN;

    /// <summary>What the picture is multiplied by.</summary>
    public float Exposure => float.IsNaN(_usedTo) ? 1 : MathF.Pow(2, Dazzle * (_light - _usedTo) + Widened * (Daylight - _usedTo));

    /// <param name="lamps">How much of lamp light there is where somebody looks.</param>
    public void Look(in Sky sky, float lamps, float seconds)
    {
        float light = MathF.Log2(MathF.Max(0.1f, Vector3.Dot(sky.Sun + sky.Zenith + sky.Bounce, _seen) + lamps));
        if (float.IsNaN(_usedTo))
        {
            _light = light;
            _usedTo = light;
        }
        _light = Follow(_light, light, seconds / Blink);
        _usedTo = Follow(_usedTo, _light, seconds / (_light > _usedTo ? ToLight : ToDark));
    }

    /// <summary>Forgets what the eyes were used to: they begin with the next light.</summary>
    public void Close() => _usedTo = float.NaN;

    private static float Follow(float from, float to, float times) => from + (to - from) * (1 - MathF.Exp(-times));
}
