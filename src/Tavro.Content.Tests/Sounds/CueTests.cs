using Tavro.Content.Sounds;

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
            double loudest = pcm.Samples.Max(sample => Math.Abs((int)sample)) / 32768.0, mean = pcm.Samples.Average(sample => sample / 32768.0);
            if (loudest is < 0.004 or > 0.9)
                faults.Add($"{cue.Name}: its loudest sample is {loudest:F3}");
            if (Math.Abs(mean) > 0.01)
                faults.Add($"{cue.Name}: it leans by {mean:F3}");
            if (pcm.Seconds is < 0.02 or > 200)
                faults.Add($"{cue.Name}: it lasts {pcm.Seconds:F2} s");
        });
        Assert.Empty(faults);
    }
}
