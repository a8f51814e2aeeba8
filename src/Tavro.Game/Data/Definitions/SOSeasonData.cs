using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A season of an island.</summary>
public sealed class SOSeasonData : IDefinition
{
    public string id = "";

    /// <summary>Spring 0, Summer 1, Autumn 2, Winter 3; the clock reports and saves this value.</summary>
    public TGC.Season seasonType;

    /// <summary>Shown in the save-slot list.</summary>
    public string seasonIcon = "";

    /// <summary>The five time-event records.</summary>
    public SOTimeEventData? dawnTimeEventData;

    public SOTimeEventData? dayTimeEventData;
    public SOTimeEventData? noonTimeEventData;
    public SOTimeEventData? duskTimeEventData;
    public SOTimeEventData? nightTimeEventData;

    /// <summary>The five weather records.</summary>
    public SOWeatherData? normalWeatherData;

    public SOWeatherData? rainyWeatherData;
    public SOWeatherData? snowyWeatherData;
    public SOWeatherData? bloodMoonWeatherData;
    public SOWeatherData? fullMoonWeatherData;

    /// <summary>Chance from 0 to 1 that a Normal day turns Rainy (Snowy in Winter) at the next day.</summary>
    public float rainProbability;

    string IDefinition.Id => id;
}

/// <summary>The look and sound of a time of day.</summary>
public sealed class SOTimeEventData : IDefinition
{
    public string id = "";

    /// <summary>Dawn 0, Day 1, Noon 2, Dusk 3, Night 4; the clock saves this value.</summary>
    public TGC.TimeEvent timeEvent;

    /// <summary>The clock widget's time icon; the save-slot list.</summary>
    public string timeEventIcon = "";

    /// <summary>Target colour of the sun light.</summary>
    public Color sunColor = Color.White;

    /// <summary>Target intensity of the sun light.</summary>
    public float sunIntensity = 1;

    /// <summary>Target ambient sky colour.</summary>
    public Color skyAmbientColor = Color.White;

    /// <summary>Target "_Tint" of the skybox material.</summary>
    public Color skyboxTintColor = Color.White;

    /// <summary>Target alpha of the screen fog.</summary>
    public float fogAlpha = 0.2f;

    /// <summary>Ambience loop of this time of day.</summary>
    public string cue_ambience = "";

    string IDefinition.Id => id;
}

/// <summary>The look and sound of a weather.</summary>
public sealed class SOWeatherData : IDefinition
{
    public string id = "";

    /// <summary>Normal 0, Rainy 1, Snowy 2, BloodMoon 3, FullMoon 4, Foggy 5; the clock reports and saves this value, which may differ from the value that was requested.</summary>
    public TGC.Weather weatherType;

    /// <summary>The clock widget's weather icon; the save-slot list.</summary>
    public string weatherIcon = "";

    /// <summary>The weather changes the sun, ambient and skybox targets.</summary>
    public bool overrideLightAndAmbient;

    /// <summary>Multiply the time event's targets by this record's values instead of replacing them.</summary>
    public bool multiplyLightAndAmbient;

    /// <summary>Sun colour and intensity override or factor.</summary>
    public Color sunColor = Color.White;

    public float sunIntensity = 1;

    /// <summary>Ambient and skybox override or factor.</summary>
    public Color skyAmbientColor = Color.White;

    public Color skyboxTintColor = Color.White;

    /// <summary>The weather replaces the fog target.</summary>
    public bool overrideFogAlpha;

    /// <summary>That fog target.</summary>
    public float fogAlpha = 0.2f;

    /// <summary>Weather cue for outdoor and indoor islands.</summary>
    public string cue_Weathermusic = "";

    public string cue_WeathermusicIndoor = "";

    /// <summary>The weather cue replaces the ambience loop instead of the island music.</summary>
    public bool isAmbience;

    /// <summary>The weather silences the island music, the ambience loop.</summary>
    public bool nullingIslandMusic;

    public bool nullingAmbienceMusic;

    /// <summary>Sound of one repeating ambience effect (for example thunder).</summary>
    public string cue_ambienceEffect = "";

    /// <summary>Sound played once after a burst of effects.</summary>
    public string cue_ambienceAfterEffect = "";

    /// <summary>Seconds from the last effect of a burst to that sound.</summary>
    public float ambientAfterEffectDelay;

    /// <summary>Each effect flashes the sun light.</summary>
    public bool ambience_manipulateLight;

    /// <summary>The flash's colour and intensity.</summary>
    public Color ambience_targetLightColor = Color.White;

    public float ambience_targetLightIntensity = 1;

    /// <summary>Seconds into, holding and out of the flash.</summary>
    public float ambience_lightFadeInDuration = 0.1f;

    public float ambience_lightShowDuration = 0.1f;
    public float ambience_lightFadeOutDuration = 0.5f;

    /// <summary>Chance in percent (0 to 100) that a burst happens each time it is due; 0 turns the effect off.</summary>
    public float ambience_effectProbability;

    /// <summary>Seconds before the first attempt.</summary>
    public float ambience_effectStartDelay = 5;

    /// <summary>Random wait in seconds between attempts.</summary>
    public float ambience_effectMinDelayThreshold = 2;

    public float ambience_effectMaxDelayThreshold = 6;

    /// <summary>A burst adds a random number of further effects in this inclusive range.</summary>
    public bool ambience_hasChild;

    public int ambience_childMinCount;
    public int ambience_childMaxCount = 1;

    /// <summary>Random seconds between the effects of one burst.</summary>
    public float ambience_childSpawnMinDelay = 0.1f;

    public float ambience_childSpawnMaxDelay = 0.3f;

    string IDefinition.Id => id;
}
