/*
 * Offers settings for a world to try things out in and puts them into force on "Begin". The
 * options hold positions in the tables below or in an enum, and OnStartGame turns them back into
 * days, speeds and seasons. It notes most of them in TavroWorldDefaultConfig, sets speed and
 * season length in the game's config, and leaves the rest to TavroDebugGameEvent, which works
 * through it over time, the story first.
 */
namespace Tavro.Game;

/// <summary>The world as somebody wants to try something out in it: the season, the weather, the hour, and how quickly the days go by.</summary>
public static class TavroWorldSettingsController
{
    /// <summary>
    /// These tables must stand above the options: static fields are set in the order of the text,
    /// and the options search the tables for their first positions.
    /// </summary>
    private static readonly float[] _speeds = [0, 0.25f, 0.5f, 1, 5, 20];
    private static readonly int[] _days =
        [1, 2, 3, TavroWorldDefaultConfig.dayForBloodMoon, 10, TavroWorldDefaultConfig.dayForFullMoon, TavroWorldDefaultConfig.dayForSeasonChange, 30, 50, 100];
    private static readonly int[] _seasonLengths = [1, 5, TavroWorldDefaultConfig.dayForSeasonChange, 50];
    /// <summary>
    /// From a fresh config, since OnStartGame overwrites the speed of the one in use: half speed
    /// chosen twice would otherwise end at a quarter.
    /// </summary>
    private static readonly float _usualSpeed = new SOGameConfig().worldSpeed;

    private static readonly Option<int> _season = new("World.Season", (int)TavroWorldDefaultConfig.startingSeason);
    private static readonly Option<int> _weather = new("World.Weather", (int)TavroWorldDefaultConfig.startingWeather);
    private static readonly Option<int> _hour = new("World.DayTime", (int)TavroWorldDefaultConfig.startingDayTime);
    /// <summary>
    /// Day 1 is position 0. A starting value has to be in its table, or IndexOf gives -1.
    /// </summary>
    private static readonly Option<int> _day = new("World.Day", Array.IndexOf(_days, TavroWorldDefaultConfig.startingDay));
    private static readonly Option<int> _speed = new("World.Speed", Array.IndexOf(_speeds, TavroWorldDefaultConfig.worldSpeed));
    private static readonly Option<int> _story = new("World.Story", 0);
    private static readonly Option<int> _seasonDays = new("World.SeasonDays", Array.IndexOf(_seasonLengths, TavroWorldDefaultConfig.dayForSeasonChange));

    public static TavroMenuPanel MakePage() => new TavroPanelGameOption(
        OneOf<TGC.Season>("Season", _season), OneOf<TGC.Weather>("Weather", _weather), OneOf<TGC.TimeEvent>("TimeEvent", _hour, "Time of day"),
        new TavroGameOptionItemPagination("General/Day", _day, _days.Length, static index => $"{_days[index]}"),
        new TavroGameOptionItemPagination("World speed", _speed, _speeds.Length, static index => $"{_speeds[index] * 100:F0} %"),
        new TavroGameOptionItemPagination("Days in a season", _seasonDays, _seasonLengths.Length, static index => $"{_seasonLengths[index]}"),
        new TavroGameOptionItemPagination(
            "Story", _story, Enum.GetValues<TavroDebugGameEvent.GameCheat>().Length, static index => $"{(TavroDebugGameEvent.GameCheat)index}"),
        new TavroGameOptionItemButton("Begin", OnStartGame));

    private static TavroGameOptionItemPagination OneOf<T>(string family, Option<int> option, string? label = null) where T : struct, Enum
    {
        // The position picks the name here and is cast to the enum in OnStartGame; both agree only
        // while T counts from 0 without gaps.
        string[] names = Enum.GetNames<T>();
        return new(label ?? family, option, names.Length, index => $"{family}/{names[index]}");
    }

    private static void OnStartGame()
    {
        TavroWorldDefaultConfig.startingSeason = (TGC.Season)_season.Value;
        TavroWorldDefaultConfig.startingWeather = (TGC.Weather)_weather.Value;
        TavroWorldDefaultConfig.startingDayTime = (TGC.TimeEvent)_hour.Value;
        // From position to value: 3 gives the fourth entry, the day of the blood moon.
        TavroWorldDefaultConfig.startingDay = _days[_day];
        TavroWorldDefaultConfig.worldSpeed = _speeds[_speed];
        TavroWorldDefaultConfig.dayForSeasonChange = _seasonLengths[_seasonDays];
        var console = TavroDebugCheatConsole.core!;
        // Comes before the first change to the game's own config.
        console.KeepCopy();
        SOGameConfig.core.worldSpeed = _usualSpeed * TavroWorldDefaultConfig.worldSpeed;
        SOGameConfig.core.dayForSeasonChange = TavroWorldDefaultConfig.dayForSeasonChange;
        var world = console.Object.GetOrAdd<TavroDebugGameEvent>();
        world.eventCheat = (TavroDebugGameEvent.GameCheat)_story.Value;
        world.startDay = TavroWorldDefaultConfig.startingDay;
        world.startTimeEvent = TavroWorldDefaultConfig.startingDayTime;
        (world.startSeason, world.startWeather) = (TavroWorldDefaultConfig.startingSeason, TavroWorldDefaultConfig.startingWeather);
        // Last, because its routines read the properties set above while they run.
        world.Execute();
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        foreach (var player in TavroPlayerController.core!.players)
            player.activePlayerMenu?.Deactivate();
    }
}
