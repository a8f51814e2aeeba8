namespace Tavro.Game;

/// <summary>A value that was drawn over time, from 0 to 1. Between two keys it runs as steeply as they say.</summary>
public sealed record Curve(params Curve.Key[] Keys)
{
    public readonly record struct Key(float Time, float Value, float In = 0, float Out = 0);

    /// <summary>From 0 to 1, slow at both ends.</summary>
    public static readonly Curve Soft = new(new Key(0, 0), new Key(1, 1));

    public float At(float time)
    {
        int next = Array.FindIndex(Keys, key => key.Time > time);
        if (next <= 0)
            return next == 0 ? Keys[0].Value : Keys[^1].Value;
        var (a, b) = (Keys[next - 1], Keys[next]);
        float span = b.Time - a.Time, t = (time - a.Time) / span, left = 1 - t;
        return (1 + 2 * t) * left * left * a.Value + t * left * left * span * a.Out + t * t * (3 - 2 * t) * b.Value - t * t * left * span * b.In;
    }

    /// <summary>The same from its end to its beginning.</summary>
    public Curve Flipped => new([.. Keys.Reverse().Select(static key => new Key(1 - key.Time, key.Value, -key.Out, -key.In))]);
}
