/*
 * Moves the clock with JumpTime and checks what follows from the hour: day, season, light, sound,
 * sleep and sales. Time of day is counted in seconds from midnight, so 36,000 is ten in the
 * morning. A jump changes the hour at once, but light and sound follow gradually, so tests run the
 * game for some seconds before they read a settled value and read without running when they want
 * to see the change itself.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>The hours, the seasons and the weather, and what happens while everybody sleeps.</summary>
public class ClockTests
{
    /// <summary>
    /// Twelve counts as zero in its half of the day: 12:30 AM is 30 * 60 = 1,800 and 12:00 PM is
    /// 43,200. 4:45 PM is (16 * 60 + 45) * 60 = 60,300, just after dusk, which begins at 59,400 or
    /// 4:30 PM.
    /// </summary>
    [Theory]
    [InlineData(12, 30, TGC.Timestamp.AM, 1_800, TGC.TimeEvent.Night)]
    [InlineData(12, 0, TGC.Timestamp.PM, 43_200, TGC.TimeEvent.Noon)]
    [InlineData(4, 45, TGC.Timestamp.PM, 60_300, TGC.TimeEvent.Dusk)]
    public void An_hour_can_be_set_as_a_clock_says_it(int hours, int minutes, TGC.Timestamp half, float time, TGC.TimeEvent part)
    {
        using var me = new Player().Begin();
        Player.Clock.JumpTime(hours, minutes, half);
        Assert.Equal((time, part), (Player.Clock.curTimeElapsed, Player.Clock.GetTimeEvent()));
        Player.Clock.JumpTime(TGC.TimeEvent.Dusk);
        Assert.Equal(59_400, Player.Clock.curTimeElapsed);
    }

    [Fact]
    public void A_new_game_begins_in_autumn_and_time_waits_for_a_clock_that_is_put_away_for_an_answer_and_for_what_a_scene_has_opened()
    {
        using var me = new Player().Begin();
        Assert.Equal((TGC.Season.Autumn, TGC.Season.Autumn), (Player.Save.currentSeason, Player.Clock.GetSeason()));
        var dialogs = TavroDialogController.core!;
        // Each pair holds one way to stop the clock and the step that undoes it. Time must stand
        // still after the first and move after the second, so no pair leaves anything behind for
        // the next.
        foreach (var (stop, goOn) in ((Action, Action)[])[
            (static () => Player.Clock.SetVisibility(false), static () => Player.Clock.SetVisibility(true)),
            (() => dialogs.AddDialog(TavroDialog.DialogType.Ok, "Misc/SaveCheckPoint"), dialogs.RemoveAllDialog),
            (static () =>
            {
                // The shop is opened during an event that ends at once, so afterwards only the
                // open menu can be what holds the time.
                Events.ActivateEvent();
                OpenShop("shop_deals");
                Events.DeactivateEvent();
            }, First.CloseMenu),
        ])
        {
            stop();
            float before = Player.Clock.curTimeElapsed;
            me.Game.Run(4);
            Assert.Equal(before, Player.Clock.curTimeElapsed);
            goOn();
            me.Game.Run(4);
            Assert.True(Player.Clock.curTimeElapsed > before);
        }
    }

    /// <summary>
    /// With two days to a season the change falls on days 3, 5 and 7. On day 3 there is no winter
    /// yet and autumn stays; on day 5 winter has been added; on day 7 autumn returns. The list
    /// starts with day 2, so it has six entries.
    /// </summary>
    [Fact]
    public void After_so_many_days_the_next_season_comes_where_there_is_one()
    {
        using var me = new Player().Begin();
        SOGameConfig.core.dayForSeasonChange = 2;
        var island = TavroIslandManager.core!.currentIslandSOData!;
        var autumn = island.fallSeasonData!;
        List<TGC.Season> seasons = [];
        while (Player.Clock.curDay < 7)
        {
            if (Player.Clock.curDay == 4)      // until then it has only one
                island.winterSeasonData = new()
                {
                    seasonType = TGC.Season.Winter, dayTimeEventData = autumn.dayTimeEventData, nightTimeEventData = autumn.nightTimeEventData,
                };
            // Night and then morning together move the calendar on by one day, which is what ends
            // the loop.
            Player.Clock.JumpTime(TGC.TimeEvent.Night);
            Player.Clock.JumpTime(TGC.TimeEvent.Day);
            seasons.Add(Player.Save.currentSeason);
        }
        Assert.Equal([TGC.Season.Autumn, TGC.Season.Autumn, TGC.Season.Autumn, TGC.Season.Winter, TGC.Season.Winter, TGC.Season.Autumn], seasons);
    }

    /// <summary>A pocket has none.</summary>
    [Theory]
    [InlineData("umbrellaCottage", "amb_rain_roof")]
    [InlineData("insidePocket", "amb_pocket")]
    public void Rain_is_heard_on_the_roof(string island, string heard)
    {
        // The rain starts before the journey, so it has to be taken along. Indoors nothing gets
        // wet, and only the sound differs between a house with a roof and the pocket.
        using var me = new Player().Begin();
        Player.Clock.ChangeWeather(TGC.Weather.Rainy);
        me.TravelTo(island);
        Assert.Equal((0f, heard), (GameLoop.Current.Scenery.Sky.Wet, Player.Mood.AmbienceCue));
    }

    [Fact]
    public void The_crickets_of_the_evening_begin_softly()
    {
        using var me = new Player().Begin();
        var ear = new Ear();
        GameLoop.Current.Sound.Bank.Get("amb_crickets");
        GameLoop.Current.Sound.Device = ear;
        Player.Clock.JumpTime(TGC.TimeEvent.Dusk);
        me.Game.Run(0.2);
        // After 0.2 seconds the sound is there but still faint; two seconds later it has reached
        // full volume.
        Assert.InRange(ear.Volume, 0.01f, 0.3f);
        me.Game.Run(2);
        Assert.Equal(1, ear.Volume);
    }

    /// <summary>Hears only what goes on and on.</summary>
    private sealed class Ear : ISoundDevice, IVoice
    {
        public float Volume { get; private set; }
        public float MasterVolume { get; set; }
        public int Moment => 0;

        /// <summary>
        /// A sound that plays once gets no voice. Those that loop all share this object, so Volume
        /// is whatever was placed last.
        /// </summary>
        public IVoice? Play(Pcm pcm, bool loops, float pitch, int from) => loops ? this : null;
        public void Place(float volume, float pan) => Volume = volume;
        public void Update() { }
        public void Stop() { }
    }

    [Fact]
    public void An_island_with_its_own_sun_keeps_it_at_every_hour()
    {
        using var me = new Player().Begin();
        var island = TavroIslandManager.core!.currentIslandSOData!;
        island.manipulateSunlight = false;
        island.defaultSunlight = new(255, 255, 255);
        island.defaultSunlightIntensity = 0.5f;
        Player.Clock.JumpTime(36_000);
        me.Game.Run(4);
        var noon = GameLoop.Current.Scenery.Sky;
        Player.Clock.JumpTime(75_000);
        me.Game.Run(8);
        var night = GameLoop.Current.Scenery.Sky;
        // One comparison makes two checks: the sun is white at half strength, and it is the same
        // at 10:00 and at 20:50. The colour of the sky above must still change with the hour.
        Assert.Equal((new Vector3(0.5f), noon.Sun), (noon.Sun, night.Sun));
        Assert.NotEqual(noon.Zenith, night.Zenith);
    }

    [Theory]
    [InlineData(false, 1, TGC.TimeEvent.Dusk)]
    [InlineData(true, 2, TGC.TimeEvent.Day)]
    public void By_day_one_sleeps_until_the_evening_or_until_morning_and_gets_up_beside_the_bed(bool untilMorning, int day, TGC.TimeEvent part)
    {
        using var me = new Player().Begin();
        me.Use("bed_porch").Game.Draw();
        // The first choice is to sleep until evening, which stays on day 1. One step right chooses
        // the morning, which is day 2.
        if (untilMorning)
            me.Press("SelectRight");
        me.Press("Select").Until(static () => TavroMainController.core!.IsPlayerSleeping).Arrive();
        Assert.Equal((day, part), (Player.Clock.curDay, Player.Clock.GetTimeEvent()));
        Assert.InRange(Vector3.Distance(Player.Avatar.Object.Position, GameLoop.Current.Scenes.Find("bed_porch")!.Position), 0, 1.6f);
    }

    [Fact]
    public void Nobody_is_sent_to_bed_while_he_still_looks_into_his_bag()
    {
        using var me = new Player(players: 2).Begin();
        var partner = TavroPlayerController.core!.players[1];
        // The first round must leave no question open, or the second could not show that closing
        // the menu is what lets it appear.
        foreach (bool isReading in (bool[])[true, false])
        {
            if (isReading)
                partner.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_core);
            else
                partner.CloseMenu();
            me.Game.Run(0.5);
            me.Use("bed_porch").Game.Run(0.3);
            Assert.Equal((isReading, !isReading), (partner.HasActiveMenu, TavroDialogController.core!.IsActive));
        }
    }

    [Fact]
    public void A_scene_at_night_is_dark_even_when_the_morning_was_near()
    {
        using var me = new Player().Begin();
        float Light(Action<TavroUIDayAndNightTime> set)
        {
            set(Player.Clock);
            // Eight seconds let the light settle, so the values can be compared.
            me.Game.Run(8);
            return GameLoop.Current.Scenery.Sky.Sun.X;
        }
        float night = Light(static clock => clock.JumpTime(TGC.TimeEvent.Night));
        // 17,400 is 4:50 in the morning, when it is already more than twice as bright as at night.
        // The jump back to night must then give exactly the first value, with nothing left of the
        // dawn.
        Assert.True(Light(static clock => clock.JumpTime(17_400)) > 2 * night);
        Assert.Equal(night, Light(static clock => clock.JumpTime(TGC.TimeEvent.Night)));
    }

    [Fact]
    public void A_night_that_falls_while_the_picture_is_covered_is_there_at_once()
    {
        using var me = new Player().Begin();
        // The open picture comes first because the overlay is not taken away again.
        foreach (bool isCovered in (bool[])[false, true])
        {
            Player.Clock.JumpTime(TGC.TimeEvent.Noon);
            me.Game.Run(10);
            float noon = GameLoop.Current.Scenery.Sky.Sun.X;
            if (isCovered)
                TavroLoadingScreenController.core!.screenOverlay.ShowOverlay();
            Player.Clock.JumpTime(TGC.TimeEvent.Night);
            // No time has run since the jump. In the open the sun is therefore still near its noon
            // value, while behind the overlay it has already dropped below half.
            Assert.Equal(isCovered, GameLoop.Current.Scenery.Sky.Sun.X < noon / 2);
        }
    }

    [Fact]
    public void Who_gets_up_sees_what_the_box_has_sold()
    {
        using var me = new Player().Begin();
        me.Game.Run(4);
        var teaspoon = Item("teaspoon");
        string box = SOGameConfig.core.SELLING_BOX_MAIN_ID;
        if (Player.Save.Items.GetInventoryData(box) == null)
            Player.Save.Items.AddInventoryData(box, 15, 15);
        Player.Save.Items.GetNewItemData(box, teaspoon, 10);
        me.Sleep();
        // The sale is not yet paid on waking; the gold comes when the message is shown. From 50 it
        // rises by ten times the price, and neither waiting nor coming back to the game may pay it
        // a second time.
        Assert.Equal(50, Player.Save.totalGold);
        me.Until(() => me.Reads("Sold"));
        Assert.Equal((50 + 10 * teaspoon.SellValue, 0), (Player.Save.totalGold, Player.Save.Items.GetSavedItemQuantity(box, teaspoon)));
        me.Game.Run(8);
        Assert.Equal(50 + 10 * teaspoon.SellValue, Player.Save.totalGold);
        me.ComeBack().Game.Run(5);
        Assert.Equal(50 + 10 * teaspoon.SellValue, Player.Save.totalGold);
    }
}
