using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The look and sound of a weather.</summary>
public sealed class SOWeatherData : IDefinition
{
    public string id = "";

    /// <summary>
    /// Normal 0, Rainy 1, Snowy 2, BloodMoon 3, FullMoon 4, Foggy 5; the clock reports this value. The save keeps the one that was asked for: it holds on all
    /// islands, and each may have something else for it.
    /// </summary>
    public TGC.Weather weatherType;

    /// <summary>Its sign beside the clock and in the list of saves; ordinary weather has none.</summary>
    [Names<Sprite>] public string weatherIcon = "";

    /// <summary>What it is called there: on a peak rain is snow.</summary>
    [Names<Terms>] public string nameTerm = "";

    /// <summary>Its light, of which most is mixed into that of the hour; none leaves the hour as it is.</summary>
    public Sky? sky;

    /// <summary>Its light, from that of the hour: a moon that is not as on other nights.</summary>
    public Func<Sky, Sky>? mood;

    /// <summary>Weather cue for outdoor and indoor islands.</summary>
    [Names<Cue>] public string cue_Weathermusic = "";

    [Names<Cue>] public string cue_WeathermusicIndoor = "";

    /// <summary>The weather cue replaces the ambience loop instead of the island music.</summary>
    public bool isAmbience;

    /// <summary>The weather silences the island music, the ambience loop.</summary>
    public bool nullingIslandMusic;

    public bool nullingAmbienceMusic;

    /// <summary>Sound of one repeating ambience effect (for example thunder).</summary>
    [Names<Cue>] public string cue_ambienceEffect = "";

    /// <summary>Sound played once after a burst of effects.</summary>
    [Names<Cue>] public string cue_ambienceAfterEffect = "";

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
