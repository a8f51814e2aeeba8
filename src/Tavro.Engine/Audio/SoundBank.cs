using System.Collections.Concurrent;

namespace Tavro.Engine.Audio;

public enum Bus { Music, Sfx, Ambience, Voice }

/// <summary>A sound that the game can ask for by name. Variants keep steps and voices from sounding like a machine.</summary>
public sealed record Cue(string Name, Bus Bus, Func<int, Pcm> Make, int Variants = 1, bool Loops = false);

/// <summary>Makes sounds from their recipes when they are first asked for, or ahead on one quiet thread, and keeps them.</summary>
public sealed class SoundBank
{
    private static readonly Pcm _silence = new(new short[Sound.Rate / 10], 1);

    private readonly ConcurrentDictionary<(string Name, int Variant), Lazy<Pcm>> _made = new();
    private readonly ConcurrentQueue<string> _orders = new();
    private readonly Queue<string> _unordered;      // only the quiet thread takes from it
    private int _isWorking;

    public SoundBank(IEnumerable<Cue> cues)
    {
        Cues = cues.ToDictionary(cue => cue.Name);
        _unordered = new(Cues.Values.Where(cue => !cue.Loops).Select(cue => cue.Name));
    }

    public IReadOnlyDictionary<string, Cue> Cues { get; }

    /// <summary>The whole sound; waits when it is just being made. A recipe with a mistake is said in the log and gives silence.</summary>
    public Pcm Get(string name, int variant = 0)
    {
        var cue = Cues[name];
        variant %= cue.Variants;
        var pcm = _made.GetOrAdd((name, variant), static (_, cue) => new(() => Make(cue.Cue, cue.Variant)), (Cue: cue, Variant: variant)).Value;
        try
        {
            pcm.Complete();
        }
        catch (Exception error)
        {
            Log.Error($"The sound '{cue.Name}' breaks off: {error.Message}");
        }
        return pcm;
    }

    /// <summary>Null while nothing of it is made. A long piece may still be growing.</summary>
    public Pcm? TryGet(string name) => _made.TryGetValue((name, 0), out var pcm) && pcm.IsValueCreated ? pcm.Value : null;

    /// <summary>
    /// Orders a sound with all its variants; orders are worked off one after the other. After the first ones all short sounds are made too: later each would
    /// hold up a step.
    /// </summary>
    public void Prepare(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            _orders.Enqueue(name);
        if (!_orders.IsEmpty && Interlocked.Exchange(ref _isWorking, 1) == 0)
            new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Sound recipes" }.Start();
    }

    /// <summary>Lets go of a long piece that no longer plays: a minute of music keeps 8 MB.</summary>
    public void Forget(string name) => _made.TryRemove((name, 0), out _);

    private void Work()
    {
        while (_orders.TryDequeue(out string? name) || _unordered.TryDequeue(out name))
            for (int variant = 0; variant < Cues[name].Variants; variant++)
                Get(name, variant);
        Volatile.Write(ref _isWorking, 0);
        // Something may have been ordered between the last look and the last line.
        Prepare();
    }

    private static Pcm Make(Cue cue, int variant)
    {
        try
        {
            return cue.Make(variant);
        }
        catch (Exception error)
        {
            Log.Error($"The recipe of the sound '{cue.Name}' has a mistake: {error.Message}");
            return _silence;
        }
    }
}
