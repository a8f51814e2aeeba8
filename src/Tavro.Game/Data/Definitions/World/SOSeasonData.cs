using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Hours and weathers. An island may have some of its own; the rest is its season's.</summary>
public abstract class TavroClimate
{
    public SOTimeEventData? dawnTimeEventData, dayTimeEventData, noonTimeEventData, duskTimeEventData, nightTimeEventData;
    public SOWeatherData? normalWeatherData, rainyWeatherData, snowyWeatherData, bloodMoonWeatherData, fullMoonWeatherData, foggyWeatherData;

    public SOTimeEventData? GetTimeEventData(TGC.TimeEvent timeEvent) => timeEvent switch
    {
        TGC.TimeEvent.Dawn => dawnTimeEventData,
        TGC.TimeEvent.Day => dayTimeEventData,
        TGC.TimeEvent.Noon => noonTimeEventData,
        TGC.TimeEvent.Dusk => duskTimeEventData,
        _ => nightTimeEventData,
    };

    public SOWeatherData? GetWeatherData(TGC.Weather weather) => weather switch
    {
        TGC.Weather.Normal => normalWeatherData,
        TGC.Weather.Rainy => rainyWeatherData,
        TGC.Weather.Snowy => snowyWeatherData,
        TGC.Weather.BloodMoon => bloodMoonWeatherData,
        TGC.Weather.Foggy => foggyWeatherData ?? fullMoonWeatherData,
        _ => fullMoonWeatherData,
    };
}

/// <summary>A season of an island.</summary>
public sealed class SOSeasonData : TavroClimate, IDefinition
{
    public string id = "";

    /// <summary>Spring 0, Summer 1, Autumn 2, Winter 3; the clock reports and saves this value.</summary>
    public TGC.Season seasonType;

    /// <summary>Shown in the save-slot list.</summary>
    [Names<Sprite>] public string seasonIcon = "";

    /// <summary>Chance from 0 to 1 that a Normal day turns Rainy (Snowy in Winter) at the next day.</summary>
    public float rainProbability;

    string IDefinition.Id => id;
}
