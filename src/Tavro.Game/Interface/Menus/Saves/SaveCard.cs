/*
 * Fills the card beside the list of saves with what one slot holds. Fill looks for a readable
 * save: with one, the card shows faces, names, a map and a row of facts; without one, a picture
 * and a line of text. The keys handed in by the caller come last in both cases. Nothing is
 * remembered between calls, so the card has to be filled again for each slot.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What the card beside the list tells about the chosen save.</summary>
public static class SaveCard
{
    /// <param name="type">An unused place offers something else to whoever saves.</param>
    /// <param name="keys">What can be done with it.</param>
    public static void Fill(Widget card, TavroSaveAndLoadData slot, TGC.MenuSaveAndLoadType type, Widget keys)
    {
        if (slot.Save is { } save)
            ShowGame(card, slot, save, keys);
        else
            ShowEmpty(card, slot, type, keys);
    }

    private static void ShowEmpty(Widget card, TavroSaveAndLoadData slot, TGC.MenuSaveAndLoadType type, Widget keys)
    {
        // Two kinds of slot come here: an unused one gets the umbrella, and one whose file gave no
        // save gets the question mark.
        var picture = new IconView(slot.IsEmpty ? "umbrella" : "question", 130) { At = At.Center };
        Sheet.Fill(
            card, new Space(), new Widget { Size = new(190), Self = Place.Center, Skin = Theme.Disc, Children = { picture } },
            new Label(TavroSaveAndLoadItem.EmptyTerm(slot, type), 26)
            {
                Wrap = true, Align = Align.Center, Weight = Weight.Bold, Color = Theme.InkSoft,
            },
            new Space(), keys);
    }

    private static void ShowGame(Widget card, TavroSaveAndLoadData slot, TavroSavePlayer save, Widget keys)
    {
        // The island can be unknown, and then the card has no map but still shows its facts. A
        // dungeon with a parent shows "map_" and the id of that parent; a place that is not on the
        // world map and has no parent gets an empty space.
        var island = SOGameDatabase.core.GetIslandData(save.currentIslandID);
        // Houses have no map, and neither have dungeons, which are made anew for each visit: the island around them has one.
        var outside = island is { parentIslandData: { } around } && (!island.isInWorldMap || island.islandType == TGC.IslandType.Dungeon) ? around : island;
        var names = new Column
        {
            Grow = 1, Children = { Sheet.Text(TavroSaveAndLoadItem.Names(save), 30, Weight.Title), Sheet.Soft($"{slot.Updated:yyyy-MM-dd HH:mm}") },
        };
        Sheet.Fill(
            card, new Row { Gap = 18, Children = { TavroSaveAndLoadItem.Faces(save, 104, -30), names } },
            outside is { isInWorldMap: true } ? new MapView { Grow = 1, H = 260, Map = "map_" + outside.id } : new Space(),
            new WrapRow { Gap = 10, LineGap = 10, Lines = Place.Center, Children = { MakeFacts(slot, save, island) } }, keys);
    }

    private static IEnumerable<Widget> MakeFacts(TavroSaveAndLoadData slot, TavroSavePlayer save, SOIslandData? island)
    {
        yield return Fact(island?.icon, TavroSaveAndLoadItem.Island(slot));
        var season = island?.GetSeasonData(save.currentSeason);
        yield return Fact(season?.seasonIcon, TavroSaveAndLoadItem.Day(slot));
        // The island's own entry for the hour goes before that of the season. With neither, the
        // time is still told, just without an icon.
        var hour = island?.GetTimeEventData(save.currentTimeEvent) ?? season?.GetTimeEventData(save.currentTimeEvent);
        if (save.currentTimeElapsed >= 0)      // none is kept before the clock first runs
            yield return Fact(hour?.timeEventIcon, CalendarText.Clock(save.currentTimeElapsed));
        // Unlike the other facts, the weather is left out altogether when it has no icon or is not
        // known to island or season.
        if ((island?.GetWeatherData(save.currentWeather) ?? season?.GetWeatherData(save.currentWeather)) is { weatherIcon.Length: > 0 } weather)
            yield return Fact(weather.weatherIcon, weather.nameTerm);
        yield return Fact(TavroGameplayResources.coinSprite, TavroMath.PrettifyNumbers($"{save.totalGold}"));
        yield return Fact("clock", TavroMath.GetSmartElapsedWithTimeFormat(save.totalPlayTime, true));

        static Row Fact(string? icon, string text) => Sheet.Fact(TavroSaveAndLoadItem.HasIcon(icon) ? icon! : "", text);
    }
}
