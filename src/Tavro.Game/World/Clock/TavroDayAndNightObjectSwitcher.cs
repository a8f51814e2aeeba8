using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Switches what is there only by day, or only by night, with the hour: one after the other, when somebody is looking.</summary>
public sealed class TavroDayAndNightObjectSwitcher : TavroCore<TavroDayAndNightObjectSwitcher>
{
    private const float Delay = 2.5f, LeastPause = 0.2f, MostPause = 0.5f;

    private readonly Routine _switching = new();
    private bool _isNight;

    public void UpdateInRunTime(bool isNight, bool progressive)
    {
        _isNight = isNight;
        _switching.Start(IESwitch(progressive), this);
    }

    private IEnumerator<Wait> IESwitch(bool progressive)
    {
        if (progressive)
            yield return Wait.Seconds(Delay);
        foreach (var group in Scenes.All<TavroDayAndNightObject>())
        {
            if (group.IsLive())
                group.Activate(_isNight);
            if (progressive)
                yield return Wait.Seconds(Random.Range(LeastPause, MostPause));
        }
    }
}
