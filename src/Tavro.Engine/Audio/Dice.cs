namespace Tavro.Engine.Audio;

/// <summary>Chance that falls the same way for the same seed on every machine, so a recipe always gives the same sound.</summary>
public sealed class Dice(uint seed)
{
    private uint _state = seed * 2654435769u | 1;

    /// <summary>A seed from a name. The runtime's own string hash differs from run to run.</summary>
    public Dice(string name, int variant = 0) : this(name.Aggregate(2166136261u + (uint)variant * 97, (hash, c) => (hash ^ c) * 16777619)) { }

    /// <summary>From -1 to 1.</summary>
    public float Swing()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state * (1f / int.MaxValue);
    }

    public double Between(double low, double high) => low + (high - low) * (Swing() * .5 + .5);

    public Sound Noise(double seconds)
    {
        var sound = new Sound(seconds);
        foreach (ref var sample in sound.Samples.AsSpan())
            sample = Swing();
        return sound;
    }
}
