namespace Tavro.Game;

/// <summary>The world as somebody wants to try something out in it: the season, the weather, the hour, and how quickly the days go by.</summary>
public static class TavroWorldSettingsController
{
    private static readonly float[] _speeds = [0, 0.25f, 1, 5, 20];
    private static readonly int[] _days = [1, 2, 3, 5, 10, 15, 20, 30, 50, 100], _seasonLengths = [1, 5, 20, 50];
    private static readonly float _usualSpeed = new SOGameConfig().worldSpeed;

    private static readonly Option<int> _season = new("World.Season", 0), _weather = new("World.Weather", 0), _hour = new("World.DayTime", (int)TGC.TimeEvent.Day), _day = new("World.Day", 0), _speed = new("World.Speed", 2), _story = new("World.Story", 0), _seasonDays = new("World.SeasonDays", 2);

    public static MenuPage MakePage() => new TavroPanelGameOption(
        OneOf<TGC.Season>("Season", _season), OneOf<TGC.Weather>("Weather", _weather), OneOf<TGC.TimeEvent>("TimeEvent", _hour, "Time of day"),
        new TavroGameOptionItemPagination("General/Day", _day, _days.Length, static index => $"{_days[index]}"),
        new TavroGameOptionItemPagination("World speed", _speed, _speeds.Length, static index => $"{_speeds[index] * 100:F0} %"),
        new TavroGameOptionItemPagination("Days in a season", _seasonDays, _seasonLengths.Length, static index => $"{_seasonLengths[index]}"),
        new TavroGameOptionItemPagination("Story", _story, Enum.GetValues<TavroDebugGameEvent.GameCheat>().Length, static index => $"{(TavroDebugGameEvent.GameCheat)index}"),
        new TavroGameOptionItemButton("Begin", OnStartGame));

    private static TavroGameOptionItemPagination OneOf<T>(string family, Option<int> option, string? label = null) where T : struct, Enum
    {
        string[] names = Enum.GetNames<T>();
        return new(label ?? family, option, names.Length, index => $"{family}/{names[index]}");
    }

    private static void OnStartGame()
    {
        var console = TavroDebugCheatConsole.core!;
        console.KeepCopy();
        (SOGameConfig.core.worldSpeed, SOGameConfig.core.dayForSeasonChange) = (_usualSpeed * _speeds[_speed], _seasonLengths[_seasonDays]);
        var world = console.Object.GetOrAdd<TavroDebugGameEvent>();
        (world.eventCheat, world.startDay, world.startTimeEvent) = ((TavroDebugGameEvent.GameCheat)_story.Value, _days[_day], (TGC.TimeEvent)_hour.Value);
        (world.startSeason, world.startWeather) = ((TGC.Season)_season.Value, (TGC.Weather)_weather.Value);
        world.Execute();
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        foreach (var player in TavroPlayerController.core!.players)
            player.activePlayerMenu?.Deactivate();
    }
}
