using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>What one sees and hears of the hour and the weather: light, music, and the sounds all around.</summary>
public sealed class IslandMood : TavroCore<IslandMood>
{
    private const float FadeTime = 1.5f, TransitionDelay = 2.5f, NightTransitionDelay = 5;

    /// <summary>How long before an hour its light begins to come, by the world's clock, and how much of it is there when the hour is.</summary>
    private const float HeraldTime = 3600, MostHeralded = 0.85f;

    private static readonly TweenProperty<IslandMood, Sky> _light = new(
        static _ => GameLoop.Current.Scenery.Sky, static (_, sky) => GameLoop.Current.Scenery.Sky = sky, static (from, goal, way) => Sky.Mix(from, goal, way));

    private readonly Routine _musicHold = new();
    private TavroUIDayAndNightTime _clock = null!;
    private Playing? _ambience;
    private Tween _lighting;
    private Sky? _borrowedSky;
    private string? _borrowedMusic;

    /// <summary>What is heard all around now.</summary>
    public string AmbienceCue { get; private set; } = "";

    /// <summary>Off while a story has music of its own: the hours leave it alone.</summary>
    public bool playIslandMusic { get; set; } = true;

    /// <summary>What was last asked for. It is not played again until something else was.</summary>
    public string lastMusicCue { get; set; } = "";

    private SOIslandData? Island => _clock.Island;
    private SOTimeEventData? Hour => _clock.Hour;
    private SOWeatherData? Weather => _clock.Weather;

    protected override void OnWake()
    {
        base.OnWake();
        _clock = Get<TavroUIDayAndNightTime>();
        _clock.IslandEntered.Add(this, () => (_borrowedSky, _borrowedMusic) = (null, null));
        _clock.Changed.Add(this, InitializeAllTargetParameters);
        _clock.Ticked.Add(this, FollowLight);
    }

    /// <summary>Light, music and sounds as the hour and the weather want them.</summary>
    public void InitializeAllTargetParameters(bool useTransition)
    {
        if (Hour == null || Island == null)
            return;
        ShowLight(useTransition);
        TavroIslandWeatherMgr.core?.Show(Island.manipulateWeather && Weather != null && IsFelt(Weather) ? Weather : null);
        bool isDark = _clock.GetTimeEvent() is TGC.TimeEvent.Night or TGC.TimeEvent.Dawn;
        string music = Region is { Music.Length: > 0 } region ? region.Music
            : isDark && Island.islandMusicCueNight.Length > 0 ? Island.islandMusicCueNight
            : Island.islandMusicCue;
        string ambience = Hour.cue_ambience;
        if (Weather != null && IsHeard(Weather))
            AddWeather(Weather, ref music, ref ambience);
        if (TavroGameGlobalEventMgr.core?.GetActiveDayAndNightEvent() is { musicCue.Length: > 0 } global)
            music = global.musicCue;
        if (playIslandMusic)
            PlayMusic(_borrowedMusic ?? music);
        else
            Log.Info("Island Music is paused!!");
        PlayAmbienceMusic(Island.playAmbience ? ambience : "");
    }

    /// <summary>Where the players are within the island: it may want to be seen and heard otherwise.</summary>
    private static TavroIslandRegion? Region => TavroIslandManager.core?.CurrentRegion;

    /// <summary>It rains only where it can.</summary>
    private bool IsFelt(SOWeatherData weather) => weather.weatherType != TGC.Weather.Rainy || Island!.enableRain;

    /// <summary>Rain is heard on the roof, too.</summary>
    private bool IsHeard(SOWeatherData weather) => IsFelt(weather) || Island!.islandType == TGC.IslandType.Room;

    private void AddWeather(SOWeatherData weather, ref string music, ref string ambience)
    {
        string cue = Island!.isIndoor ? weather.cue_WeathermusicIndoor : weather.cue_Weathermusic;
        if (cue.Length > 0 && weather.isAmbience)
            ambience = cue;
        else if (cue.Length > 0)
            music = cue;
        if (weather.nullingAmbienceMusic)
            ambience = "";
        if (weather.nullingIslandMusic)
            music = "";
    }

    private void ShowLight(bool animate)
    {
        _lighting.Stop();
        var goal = FindLight();
        // What changes while the picture is dark has changed when it opens.
        if (animate && TavroLoadingScreenController.core is not { screenOverlay.IsCovered: true })
            _lighting = _light.To(this, goal, _clock.GetTimeEvent() == TGC.TimeEvent.Night ? NightTransitionDelay : TransitionDelay).With(Ease.QuadInOut);
        else
            GameLoop.Current.Scenery.Sky = goal;
    }

    /// <summary>Lightning. What comes after it is the light that the hour wants by then.</summary>
    public void Flash(SOWeatherData weather)
    {
        if (Hour == null || Island == null)
            return;
        _lighting.Stop();
        float rise = weather.ambience_lightFadeInDuration;
        float hold = rise + weather.ambience_lightShowDuration;
        float length = hold + weather.ambience_lightFadeOutDuration;
        var (scenery, dark) = (GameLoop.Current.Scenery, FindLight());
        var light = weather.ambience_targetLightColor.Rgb * weather.ambience_targetLightIntensity;
        var bright = dark with
        {
            Sun = dark.Sun + light * 0.4f, Zenith = dark.Zenith + light * 0.25f,
            Fog = Vector3.Lerp(dark.Fog, light / MathF.Max(1, weather.ambience_targetLightIntensity), 0.5f),
        };
        _lighting =
            Tweens.Value(
                this, 0, length, length,
                time => scenery.Sky = Sky.Mix(dark, bright, time < rise ? time / rise : time < hold ? 1 : (length - time) / (length - hold)))
            .With(Ease.Linear).Then(() => scenery.Sky = FindLight());
    }

    /// <summary>Between the hours the light glides on with each tick. The sun goes in steps, or all shadows would be drawn anew for every picture.</summary>
    private void FollowLight()
    {
        if (_lighting.IsRunning || Hour == null || FindHerald() is null)
            return;
        _lighting = _light.Along(this, FindLight(), static (from, goal, way) => Sky.Mix(from, goal, way) with { SunFrom = goal.SunFrom },
            TavroUIDayAndNightTime.TickSeconds * 0.96f);
    }

    /// <summary>A scene brings its own light; null gives it back to the hour.</summary>
    public void UseSky(Sky? sky)
    {
        _borrowedSky = sky;
        ShowLight(animate: true);
    }

    /// <summary>A fight brings its own music, which neither nightfall nor rain ends; null gives it back to the hour.</summary>
    public void UseMusic(string? cue)
    {
        if (cue == _borrowedMusic)
            return;
        _borrowedMusic = cue;
        if (cue != null)
            PlayMusic(cue);
        else
            InitializeAllTargetParameters(useTransition: true);
    }

    /// <summary>A scene gives the music back. What plays now is its own, whatever the hours have asked for last.</summary>
    public void ResumeIslandMusic()
    {
        (playIslandMusic, lastMusicCue) = (true, GameLoop.Current.Sound.Music ?? "");
        InitializeAllTargetParameters(useTransition: true);
    }

    /// <summary>The hour's light under today's weather. Most of the next hour's colours are there before it comes: dusk takes a minute, not a moment.</summary>
    private Sky FindLight() => _borrowedSky ?? KeepOwn(Region?.Mood is { } mood ? mood(FindHourLight()) : FindHourLight());

    /// <summary>An island may have a sun, an ambient light and a mist of its own, which no hour and no weather changes.</summary>
    private Sky KeepOwn(in Sky light) => light with
    {
        Sun = Island!.manipulateSunlight ? light.Sun : Island.defaultSunlight.Rgb * Island.defaultSunlightIntensity,
        Zenith = Island.manipulateAmbientLight ? light.Zenith : Island.defaultAmbientLight.Rgb,
        Fog = Island.manipulateFog || _clock.FindHour(TGC.TimeEvent.Day)?.sky is not { } day
            ? light.Fog
            : day.Fog,
    };

    private Sky FindHourLight()
    {
        var light = FindHerald() is var (next, way) ? Sky.Mix(Hour!.sky, next, way) : Hour!.sky;
        if (Island!.manipulateWeather && Weather?.mood is { } mood)
            return mood(light);
        return Island.manipulateWeather && Weather?.sky is { } cover ? Shade(light, IsFelt(Weather) ? cover : cover with { Wet = 0 }) : light;
    }

    /// <summary>The light of the next hour and how much of it is there already. Null while it is far away.</summary>
    private (Sky Next, float Way)? FindHerald()
    {
        if (_clock.Next is not var (next, from))
            return null;
        float near = 1 - (from - _clock.curTimeElapsed) / HeraldTime;
        if (near <= 0 || _clock.FindHour(next)?.sky is not { } sky)
            return null;
        return (sky, near * near * (3 - 2 * near) * MostHeralded);
    }

    /// <summary>Clouds take most of the sun, and of the colours; a night stays dark under them.</summary>
    private static Sky Shade(Sky hour, Sky cover)
    {
        var mixed = Sky.Mix(hour, cover, 0.65f);
        return hour.Lamps > cover.Lamps
            ? mixed with { Sun = hour.Sun * 0.7f, Zenith = hour.Zenith, Fog = hour.Fog, Lamps = hour.Lamps, Wet = cover.Wet }
            : mixed with { Wet = cover.Wet };
    }

    /// <summary>Fades over to this; an empty cue is silence.</summary>
    public void PlayMusic(string cue)
    {
        if (cue == lastMusicCue)
            return;
        lastMusicCue = cue;
        GameLoop.Current.Sound.PlayMusic(cue.Length == 0 ? null : cue);
    }

    public void PlayAmbienceMusic(string cue, bool useTransition = true)
    {
        if (cue == AmbienceCue)
            return;
        _ambience?.FadeOut(useTransition ? FadeTime : 0);
        AmbienceCue = cue;
        _ambience = cue.Length == 0 ? null : GameLoop.Current.Sound.Play(cue, loops: true);
        if (useTransition)
            _ambience?.FadeIn(FadeTime);
    }

    /// <summary>No music and no sounds: the players leave, or fall asleep.</summary>
    public void Silence()
    {
        PlayMusic("");
        PlayAmbienceMusic("");
    }

    /// <summary>For so long the hours do not touch the music.</summary>
    public void PauseIslandMusicForSeconds(float seconds) => _musicHold.Start(IEHoldMusic(seconds), this);

    private IEnumerator<Wait> IEHoldMusic(float seconds)
    {
        playIslandMusic = false;
        yield return Wait.Seconds(seconds);
        playIslandMusic = true;
    }
}
