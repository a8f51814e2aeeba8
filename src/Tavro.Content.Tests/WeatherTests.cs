/*
 * Checks the weather, its light and its sign beside the clock. All tests but the one on
 * Skies.FourOClock begin a game of their own, set hour or weather through Player.Clock or the
 * story's switches, and read back what the clock or the Sky shows. Where light is compared, the
 * clock is paused and the game run on first, so that the passing hour does not change it.
 */
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Every weather is seen, and a storm leaves the light of the hour behind.</summary>
public class WeatherTests
{
    private static Sky Sky => GameLoop.Current.Scenery.Sky;

    [Fact]
    public void No_two_weathers_look_alike_by_night()
    {
        using var me = new Player().Begin();
        Player.Clock.JumpTime(75_000);
        Player.Clock.Pause();
        Dictionary<TGC.Weather, Sky> lights = [];
        foreach (var weather in Enum.GetValues<TGC.Weather>())
        {
            Player.Clock.ChangeWeather(weather);
            me.Game.Run(6);
            Assert.Equal(weather == TGC.Weather.Snowy ? TGC.Weather.Rainy : weather, Player.Clock.GetWeather());      // here it falls as snow
            lights[weather] = Sky;
        }
        // Two weathers with an equal sky would make Distinct shorter than the dictionary.
        Assert.Equal(lights.Count, lights.Values.Distinct().Count());
    }

    [Theory]
    [InlineData("thunderbunnFarm", "weather_rain")]
    [InlineData("hatstandPeak", "weather_snow")]
    public void The_sign_beside_the_clock_is_that_of_what_falls(string island, string sign)
    {
        using var me = new Player().Begin();
        me.TravelTo(island);
        Player.Clock.ChangeWeather(TGC.Weather.Rainy);
        Assert.Equal(sign, Player.Clock.WeatherIcon);
    }

    [Fact]
    public void Lightning_leaves_the_night_as_dark_as_it_was()
    {
        using var me = new Player().Begin();
        Player.Clock.JumpTime(75_000);
        Player.Clock.ChangeWeather(TGC.Weather.Rainy);
        Player.Clock.Pause();
        me.Game.Run(5.5);
        var dark = Sky.Sun;
        // A flash is a sun at least 0.4 brighter in X than the dark measured before. Short steps
        // of 0.05 keep it from passing between two looks, and after 180 the test gives up.
        for (double waited = 0; Sky.Sun.X < dark.X + 0.4f; waited += 0.05)
        {
            Assert.True(waited < 180, "It does not thunder.");
            me.Game.Run(0.05);
        }
        me.Game.Run(2.5);
        Assert.Equal(dark.X, Sky.Sun.X, 0.001f);
    }

    [Fact]
    public void Where_it_is_always_four_o_clock_it_still_rains_and_grows_dark()
    {
        // Four o'clock may be at most 0.25 brighter than the hour it is made from.
        foreach (var hour in new[] { Skies.Rain, Skies.Dusk, Skies.Night })
            Assert.InRange(Skies.FourOClock(hour).Sun.Length(), 0, hour.Sun.Length() + 0.25f);
        Assert.True(Skies.FourOClock(Skies.Day).Sun.Z < Skies.Day.Sun.Z - 0.05f, "It is not four o'clock.");
    }

    [Fact]
    public void A_red_moon_covers_the_weather_of_the_day_and_leaves_it_behind()
    {
        using var me = new Player().Begin();
        // The rain must come from the day itself, not from ChangeWeather, so days are skipped
        // until one brings it.
        for (int day = 0; Player.Clock.GetWeather() != TGC.Weather.Rainy; day++)
        {
            Assert.True(day < 100, "It never rains.");
            Player.Clock.JumpTime(TGC.TimeEvent.Night);
            Player.Clock.JumpTime(TGC.TimeEvent.Day);
        }
        Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, isON: true);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_K1);
        me.TravelTo("pawVillage").Game.Run(1);
        Assert.Equal(TGC.Weather.BloodMoon, Player.Clock.GetWeather());
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_O1);
        me.Game.Run(2);
        // Both must agree: what the clock shows, and what the save keeps.
        Assert.Equal((TGC.Weather.Rainy, TGC.Weather.Rainy), (Player.Clock.GetWeather(), Player.Save.currentWeather));
    }
}
