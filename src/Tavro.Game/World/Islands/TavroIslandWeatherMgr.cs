/*
 * Holds the weather that is on now and plays its occasional effects: a sound and, for some kinds,
 * a flash. Show ends the old weather before it sets the new one, and a single routine then waits,
 * rolls and plays in a loop until DeactivateWeather stops it. TavroWeatherEffect reads
 * curWeatherData on its updates to gather or thin out.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What a weather does now and then: it thunders. How it looks all the time is up to the island, which asks here what is going on.</summary>
public sealed class TavroIslandWeatherMgr : TavroCore<TavroIslandWeatherMgr>
{
    private readonly Routine _effects = new();

    public SOWeatherData? curWeatherData { get; private set; }
    public bool IsActive => curWeatherData != null;

    /// <summary>Brings a weather; null for a day like any other. What was before is over first.</summary>
    public void Show(SOWeatherData? weather)
    {
        // Showing the same weather again leaves the running routine and its delays untouched.
        if (weather == curWeatherData)
            return;
        DeactivateWeather();
        if (weather != null)
            ActivateWeather(weather);
    }

    public void DeactivateWeather()
    {
        curWeatherData = null;
        _effects.Stop();
    }

    private void ActivateWeather(SOWeatherData weather)
    {
        curWeatherData = weather;
        // With a probability of 0 the weather still counts as active, but no routine runs.
        if (weather.ambience_effectProbability > 0)
            _effects.Start(IEEffects(weather), this);
    }

    private static IEnumerator<Wait> IEEffects(SOWeatherData weather)
    {
        yield return Wait.Seconds(weather.ambience_effectStartDelay);
        while (true)
        {
            yield return Wait.Seconds(Random.Range(weather.ambience_effectMinDelayThreshold, weather.ambience_effectMaxDelayThreshold));
            // A roll above the probability skips this turn and goes back to the long wait; at 100
            // no turn is skipped.
            if (Random.Between(0, 100) > weather.ambience_effectProbability)
                continue;
            // The number is rolled once for each turn: 2 children make 3 strikes.
            for (int left = 1 + (weather.ambience_hasChild ? Random.Between(weather.ambience_childMinCount, weather.ambience_childMaxCount) : 0);
                left > 0; left--)
            {
                TavroAudioResources.Play(weather.cue_ambienceEffect);
                if (weather.ambience_manipulateLight)
                {
                    IslandMood.core?.Flash(weather);
                    yield return Wait.Seconds(weather.ambience_lightFadeInDuration + weather.ambience_lightShowDuration);
                }
                // Between strikes the wait is random; after the last, with left at 1, it is the
                // time the light takes to fade out.
                yield return Wait.Seconds(left > 1
                    ? Random.Range(weather.ambience_childSpawnMinDelay, weather.ambience_childSpawnMaxDelay)
                    : weather.ambience_lightFadeOutDuration);
            }
            if (weather.ambientAfterEffectDelay <= 0)
                continue;
            yield return Wait.Seconds(weather.ambientAfterEffectDelay);
            TavroAudioResources.Play(weather.cue_ambienceAfterEffect);
        }
    }
}
