/*
 * Renders the recipes in CueList.All and measures their samples: peak, mean offset, length and,
 * for music, loudness. The cues are made in parallel, so faults go into a concurrent bag and are
 * asserted once at the end, and one run names all the cues that are out of range.
 */
using Tavro.Content.Sounds;
using Tavro.Engine.Audio;

namespace Tavro.Content.Tests.Sounds;

public class CueTests
{
    [Fact]
    public void Every_recipe_gives_a_clean_sound()
    {
        var faults = new System.Collections.Concurrent.ConcurrentBag<string>();
        Parallel.ForEach(CueList.All, cue =>
        {
            var pcm = cue.Make(0);
            pcm.Complete();
            long sum = 0;
            int peak = 0;
            // The cast to int is needed: Math.Abs of a short throws on -32768, which has no
            // positive counterpart.
            foreach (short sample in pcm.Samples)
                (sum, peak) = (sum + sample, Math.Max(peak, Math.Abs((int)sample)));
            double loudest = peak / 32768.0, mean = sum / 32768.0 / pcm.Samples.Length;
            if (loudest is < 0.004 or > 0.9)
                faults.Add($"{cue.Name}: its loudest sample is {loudest:F3}");
            if (Math.Abs(mean) > 0.01)
                faults.Add($"{cue.Name}: it leans by {mean:F3}");
            if (pcm.Seconds is < 0.02 or > 240)
                faults.Add($"{cue.Name}: it lasts {pcm.Seconds:F2} s");
            // Each piece has a number that brings it to its loudness, and whoever changes the piece forgets the number.
            if (cue.Bus == Bus.Music && Mix.Loudness(0.4, Channel(pcm, 0), Channel(pcm, 1)) is var loudness and (< -24 or > -16))
                faults.Add($"{cue.Name}: {loudness:F1} LUFS");
        });
        Assert.Empty(faults);
    }

    /// <summary>
    /// Left and right samples alternate, so frame i of a channel sits at 2 * i + channel: frame 3
    /// of channel 1 is sample 7.
    /// </summary>
    private static float[] Channel(Pcm pcm, int channel)
    {
        var side = new float[pcm.Samples.Length / 2];
        for (int i = 0; i < side.Length; i++)
            side[i] = pcm.Samples[2 * i + channel] / 32768f;
        return side;
    }
}
