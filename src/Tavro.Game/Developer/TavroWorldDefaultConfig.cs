namespace Tavro.Game;

/// <summary>The world as a developer wants to begin in it: the page of its settings starts with this, and writes down here what was chosen.</summary>
public static class TavroWorldDefaultConfig
{
    public static TGC.Season startingSeason { get; set; } = TGC.Season.Autumn;
    public static TGC.Weather startingWeather { get; set; } = TGC.Weather.Normal;
    public static TGC.TimeEvent startingDayTime { get; set; } = TGC.TimeEvent.Day;
    public static int startingDay { get; set; } = 1;

    /// <summary>As a part of the usual speed.</summary>
    public static float worldSpeed { get; set; } = 0.5f;

    /// <summary>Days on which something else is in the sky, or in the air: worth trying.</summary>
    public static int dayForBloodMoon { get; set; } = 5;
    public static int dayForFullMoon { get; set; } = 15;
    public static int dayForSeasonChange { get; set; } = 20;
}
