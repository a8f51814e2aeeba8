using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>Everything that people in Tavro have lost and would like to have back.</summary>
internal static class Errands
{
    /// <summary>Made anew for every telling: their lines belong to the story in which they stand.</summary>
    public static IEnumerable<Errand> All() => [.. CommitteeErrands.All(), .. TownErrands.All(), .. Deals.All()];

    private static readonly (string Quest, TGC.EventSelfSwitch From)[] _moments = [.. All().Select(errand => (errand.Quest, errand.From))];

    private static readonly Topic[] _stations = [.. All().SelectMany(static errand => errand.Way).Where(static station => station.Order != Topic.Last)];

    /// <summary>One that players have taken goes on with him. A sign over his head tells of it.</summary>
    public static bool LeadPast(string villager) => Array.Exists(_stations, station => station.Who == villager && station.IsNow());

    /// <summary>What small talk there is about them: complaints before somebody asks, gossip as long as it lasts, and a good word afterwards.</summary>
    public static IEnumerable<string> Moments() =>
        _moments.Select(errand => Now.IsQuest(errand.Quest, TGC.ObjectiveState.Done) ? $"after:{errand.Quest}"
            : Now.Since(errand.From) ? $"during:{errand.Quest}"
            : $"before:{errand.Quest}");

    /// <summary>Tells everybody what he has to ask, and when.</summary>
    public static void Add(DataBook book) => book.Link(() =>
    {
        (string Giver, TavroNPCQuestAvailabilityData Offer)[] offers =
        [
            .. All().Select(errand => (errand.Giver, errand.Availability(book))), .. DailyClaims.Offers(book).Select(static claim => (Cast.Wren, claim)),
        ];
        foreach (var giver in offers.GroupBy(static row => row.Giver, static row => row.Offer))
            if (book.Unit(giver.Key) is { } unit)
                unit.questAvailabilityData = new() { npcData = unit, availabilityData = [.. giver] };
    });
}
