using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The clock, the calendar and the weather of the world. A day begins at seven. What one sees and hears of them is <see cref="IslandMood"/>.</summary>
public sealed class TavroUIDayAndNightTime : TavroCore<TavroUIDayAndNightTime>
{
    public const float fullDayElapsed = 86_400;

    /// <summary>The message that another part of the day has begun, or another weather: it brings both.</summary>
    public const string ChangeMessage = "GM_DayAndNightChange";

    public const float TickSeconds = 1.5f;

    /// <summary>When each part of the day begins. Before the first one it is still night.</summary>
    private static readonly (TGC.TimeEvent Event, float From)[] _events =
        [(TGC.TimeEvent.Dawn, 18_000), (TGC.TimeEvent.Day, 25_200), (TGC.TimeEvent.Noon, 39_600), (TGC.TimeEvent.Dusk, 59_400), (TGC.TimeEvent.Night, 68_400)];

    /// <summary>The variable of the save that knows what the dice have said for today, whatever a story has made of it.</summary>
    private const string RainsToday = "RAINS_TODAY";

    private readonly Routine _ticking = new();

    // What is so here and now. Null before the players are anywhere.
    public SOIslandData? Island { get; private set; }
    public SOSeasonData? Season { get; private set; }
    public SOTimeEventData? Hour { get; private set; }
    public SOWeatherData? Weather { get; private set; }

    /// <summary>The players come to an island, before its first hour begins.</summary>
    public Signal IslandEntered { get; } = new();

    /// <summary>The hour, the season or the weather is another one; true when players see it change.</summary>
    public Signal<bool> Changed { get; } = new();

    /// <summary>Time has gone on by <see cref="TickSeconds"/>.</summary>
    public Signal Ticked { get; } = new();

    public int curDay => Save.currentDay;

    /// <summary>Seconds since midnight, by the world's clock.</summary>
    public float curTimeElapsed { get; private set; }
    public bool IsPaused { get; private set; }
    public bool IsInitialized { get; private set; }

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;
    private static SOGameConfig Config => SOGameConfig.core;

    public TGC.TimeEvent GetTimeEvent() => Hour?.timeEvent ?? TGC.TimeEvent.Dawn;
    public TGC.Season GetSeason() => Season?.seasonType ?? Save.currentSeason;
    public TGC.Weather GetWeather() => Weather?.weatherType ?? TGC.Weather.Normal;
    public string HourIcon => Hour?.timeEventIcon ?? "";
    public string WeatherIcon => Weather?.weatherIcon ?? "";

    public static TGC.TimeEvent EventAt(float time)
    {
        var now = TGC.TimeEvent.Night;
        foreach (var (next, from) in _events)
            if (time >= from)
                now = next;
        return now;
    }

    /// <summary>The part of the day that comes next, before midnight.</summary>
    public (TGC.TimeEvent Event, float From)? Next
    {
        get
        {
            foreach (var part in _events)
                if (part.From > curTimeElapsed)
                    return part;
            return null;
        }
    }

    /// <summary>What a part of the day is like here and in this season.</summary>
    public SOTimeEventData? FindHour(TGC.TimeEvent part) => Island?.GetTimeEventData(part) ?? Season?.GetTimeEventData(part);

    protected override void OnStart() => _ticking.Start(IETick(), this);

    /// <summary>Goes on from the save on a new island; a new game begins at its first hour.</summary>
    public void Initialize(SOIslandData island)
    {
        Island = island;
        curTimeElapsed = Save.currentTimeElapsed;
        IslandEntered.Raise();
        if (curTimeElapsed < 0)
        {
            curTimeElapsed = _events[(int)Config.startingDayTime].From;
            Save.currentSeason = Config.startingSeason;
        }
        Season = island.GetSeasonData(Save.currentSeason);
        if (IsWithoutReason)
            Save.currentWeather = DaysWeather;
        Weather = FindWeather(Save.currentWeather);
        IsInitialized = true;
        Enter(EventAt(curTimeElapsed), animate: false);
    }

    /// <summary>A story may take the clock out of the picture; time stands still until it is back.</summary>
    public void SetVisibility(bool isVisible) => Save.Controls.controlUITimeVisibility = isVisible;

    public void Pause() => IsPaused = true;

    /// <summary>Goes on, unless the island or somebody's open menu still holds it up.</summary>
    public void Resume() =>
        IsPaused = TavroGameData.StopTime || Island is { pauseDayAndNightTime: true } || TavroPlayerController.core is { PlayerHasActiveMenu: true };

    /// <summary>When players who lie down now get up: in the morning after a night, by day at the next part of it.</summary>
    public float WakesAt => GetTimeEvent() switch
    {
        TGC.TimeEvent.Noon => _events[(int)TGC.TimeEvent.Night].From,
        TGC.TimeEvent.Day or TGC.TimeEvent.Dawn => _events[(int)TGC.TimeEvent.Dusk].From,
        TGC.TimeEvent.Dusk or TGC.TimeEvent.Night => _events[(int)TGC.TimeEvent.Day].From,
    };

    /// <summary>Begins the next day: the players have slept.</summary>
    public void JumpToNextDay()
    {
        float morning = WakesAt;
        if (GetTimeEvent() is TGC.TimeEvent.Dusk or TGC.TimeEvent.Night or TGC.TimeEvent.Dawn)
            Save.dayJustChanged = false;
        if (GetTimeEvent() == TGC.TimeEvent.Dawn)
            NextDay();      // whoever goes to bed when others get up has slept through the day
        JumpTime(morning);
    }

    /// <summary>To the beginning of a part of the day.</summary>
    public void JumpTime(TGC.TimeEvent timeEvent) => JumpTime(_events[(int)timeEvent].From);

    /// <summary>To an hour as a clock with twelve of them says it: 12 AM is midnight, 12 PM noon.</summary>
    public void JumpTime(int hours, int minutes, TGC.Timestamp timestamp) =>
        JumpTime((hours % 12 + (timestamp == TGC.Timestamp.PM ? 12 : 0)) * 3600 + minutes * 60);

    /// <summary>Sets the clock; midnight is the beginning of the next day's small hours.</summary>
    public void JumpTime(float time)
    {
        if (!GoTo(time))
            Changed.Raise(true);      // the light of the next part may have come already
    }

    /// <summary>True when another part of the day begins with it.</summary>
    private bool GoTo(float time)
    {
        curTimeElapsed = time % fullDayElapsed;
        if (curTimeElapsed < 0)
            curTimeElapsed += fullDayElapsed;
        var now = EventAt(curTimeElapsed);
        bool isNew = now != GetTimeEvent() || now == TGC.TimeEvent.Day && !Save.dayJustChanged;
        if (isNew)
            Enter(now, animate: true);
        Save.currentTimeElapsed = curTimeElapsed;
        return isNew;
    }

    public void ChangeWeather(TGC.Weather weather)
    {
        if (FindWeather(weather) is not { } data || data == Weather)
            return;
        Weather = data;
        Save.currentWeather = weather;
        Changed.Raise(true);
        Announce();
    }

    public void ChangeDay(int day) => Save.currentDay = day;

    /// <summary>False on an island that doesn't know this season.</summary>
    public bool ChangeSeason(TGC.Season season)
    {
        if (Island?.GetSeasonData(season) is not { } data)
            return false;
        Season = data;
        Hour = FindHour(GetTimeEvent());
        Save.currentSeason = season;
        Changed.Raise(true);
        return true;
    }

    private void Announce() => Messages.Send(ChangeMessage, (GetTimeEvent(), GetWeather()));

    private IEnumerator<Wait> IETick()
    {
        while (true)
        {
            yield return Wait.Seconds(TickSeconds);
            // A question stops it as a menu does.
            if (!IsPaused && !TavroGameState.IsAsking && IsInitialized
                && Save.Controls.controlUITimeVisibility && !TavroGameData.IsIslandGeneratingAndTransitioning())
            {
                GoTo(curTimeElapsed + Config.worldSpeed * TickSeconds);
                if (IsWithoutReason)
                    ChangeWeather(DaysWeather);
                Ticked.Raise();
            }
        }
    }

    private void Enter(TGC.TimeEvent now, bool animate)
    {
        Hour = FindHour(now);
        if (now != TGC.TimeEvent.Day)
            Save.dayJustChanged = false;
        else if (!Save.dayJustChanged)
            NextDay();
        Save.currentTimeEvent = now;
        if (now == TGC.TimeEvent.Day)
            TavroSellingBoxMgr.core?.SellAllStoredItems();
        else
            TavroSellingBoxMgr.ResetSellingBoxSaveData();
        TavroDayAndNightObjectSwitcher.core?.UpdateInRunTime(now == TGC.TimeEvent.Night, progressive: animate);
        Changed.Raise(animate);
        Announce();
    }

    /// <summary>Once for each morning. Rain and snow last a day, and the first days are dry.</summary>
    private void NextDay()
    {
        if (Config.dayForSeasonChange > 0 && curDay % Config.dayForSeasonChange == 0)
            BeginNextSeason();
        bool rains = DaysWeather == TGC.Weather.Normal && curDay > Config.notRainingUntilDays && Random.Range(0f, 1) < (Season?.rainProbability ?? 0);
        Save.Story.SetGlobalVariable(RainsToday, rains);
        var weather = ForcedWeather ?? (rains ? Rain : TGC.Weather.Normal);
        Weather = FindWeather(weather);
        Save.currentDay++;
        Save.currentWeather = weather;
        Save.dayJustChanged = true;
        TavroWorldMgr.core?.NewDay();
    }

    /// <summary>The year goes on where it is not always the same season.</summary>
    private void BeginNextSeason()
    {
        if (Island?.GetNextSeasonData(GetSeason()) is { } next && next != Season)
            ChangeSeason(next.seasonType);
    }

    /// <summary>Wanted by something that holds on all islands.</summary>
    private static TGC.Weather? ForcedWeather => TavroGameGlobalEventMgr.core?.GetActiveDayAndNightEvent()?.weather;

    /// <summary>What it is like today without that.</summary>
    private TGC.Weather DaysWeather => TavroGameGlobalEventMgr.core?.Brings(Save.currentWeather) != true ? Save.currentWeather
        : Save.Story.GetGlobalVariableBoolValue(RainsToday) ? Rain
        : TGC.Weather.Normal;

    private TGC.Weather Rain => Season is { seasonType: TGC.Season.Winter } ? TGC.Weather.Snowy : TGC.Weather.Rainy;

    /// <summary>What has forced this weather is over.</summary>
    private static bool IsWithoutReason => TavroGameGlobalEventMgr.core?.Brings(Save.currentWeather) == true && ForcedWeather != Save.currentWeather;

    private SOWeatherData? FindWeather(TGC.Weather weather) => Island?.GetWeatherData(weather) ?? Season?.GetWeatherData(weather);
}
