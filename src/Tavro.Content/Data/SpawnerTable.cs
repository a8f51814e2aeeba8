using System.Globalization;
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TGC.ObjectiveState;
using static Tavro.Game.TGC.TimeEvent;

namespace Tavro.Content;

/// <summary>Who lives where on the wild islands, and when. The places are those of the islands' drawings.</summary>
internal static class SpawnerTable
{
    /// <summary>From so far they go home. Farther, three kinds meet on one path, and whoever strikes one has all of them against him.</summary>
    private const float Leash = 8;

    private static readonly TGC.TimeEvent[] _byDay = [Day, Noon, Dusk], _atNight = [Night], _inTheDark = [Dusk, Night, Dawn];

    /// <param name="Who">Kinds and how many of each.</param>
    /// <param name="Days">So many days after one was beaten they are back.</param>
    /// <param name="Quest">They come only while it is like that.</param>
    /// <param name="IsNarrow">There is no way round them: they stand near each other and wait there, or they would meet those from farther on.</param>
    private sealed record Home(string Id, string Island, float X, float Z, string Who, int Days = 1, TGC.TimeEvent[]? Hours = null,
        (string Id, TGC.ObjectiveState State)? Quest = null, TGC.Weather[]? Weathers = null, bool IsNarrow = false);

    private static readonly Home[] _homes =
    [
        new("sp_thumb_lyme1", "westPawField", 62, 38, "monster_lyme 3"),
        new("sp_thumb_lyme2", "westPawField", 52, 20, "monster_lyme 3"),
        // She was at no robbery, and would not count.
        new("sp_thumb_nurse", "westPawField", 53, 21, "monster_lymePink 1", Quest: ("macaron_kill_lyme", Done)),
        new("sp_thumb_bee", "westPawField", 47, 42, "monster_bee 3", Hours: _byDay),
        // They would be after whoever fetches his first honey, with the first sword; and nearer to the picnic after whoever has just won there.
        new("sp_thumb_shroom", "westPawField", 41, 36, "monster_wickedShroom 2", Quest: ("whatSpellbook_1", Done)),
        new("sp_thumb_night", "westPawField", 35, 24, "monster_freddyLantern 2", Hours: _atNight, Quest: ("findRelic_1", Done)),

        new("sp_reach_shroom", "upriverField", 40, 30, "monster_wickedShroom 3", Quest: ("macaron_kill_lyme", Done)),
        new("sp_reach_bee", "upriverField", 67, 34, "monster_bee 3", Hours: _byDay),
        new("sp_reach_gnome", "upriverField", 50, 16, "monster_orcWarrior 3", Quest: ("findRelic_1", Done)),
        new("sp_reach_turtle", "upriverField", 24, 34, "monster_giantTurtleSoldier 2", Days: 2, Quest: ("findRelic_1", Done)),
        new("sp_reach_turtle_rain", "upriverField", 24, 34, "monster_giantTurtleSoldier 2",
            Days: 2, Quest: ("findRelic_1", Done), Weathers: [TGC.Weather.Rainy]),
        new("sp_reach_cuffy", "upriverField", 76, 16, "monster_dracuffy 3", Hours: [Dusk, Night]),
        new("sp_reach_north", "upriverField", 71, 54, "monster_orcWarrior 3"),

        new("sp_cove_turtle", "oddSockCove", 34, 28, "monster_giantTurtleSoldier 3"),
        new("sp_cove_lyme", "oddSockCove", 48, 36, "monster_lymePink 3"),
        // He would come to help the captain.
        new("sp_cove_hose", "oddSockCove", 62, 44, "monster_kingCobra 1", Days: 3, Hours: _byDay, Quest: ("findRelic_2", NotInProgress)),
        new("sp_cove_night", "oddSockCove", 42, 18, "monster_freddyLantern 3", Hours: _atNight),

        // Two ways lead up, over a ledge in the west and past a chest in the east. On both there is one fight at a time, away from the ring and the lever.
        new("sp_peak_snow", "hatstandPeak", 50.5f, 42.8f, "monster_snowmonster 1", IsNarrow: true),
        new("sp_peak_gnome", "hatstandPeak", 74, 26, "monster_orcWarrior 2", IsNarrow: true),
        new("sp_peak_top", "hatstandPeak", 66, 50, "monster_orcWarrior 1", Quest: ("defeatBoss_2", NotDone), IsNarrow: true),
        new("sp_peak_cuffy", "hatstandPeak", 66, 18, "monster_dracuffy 3", Hours: _inTheDark),
        // For hunters. Nearer to the path they would come after everybody on his way to the boat lift.
        new("sp_peak_snow2", "hatstandPeak", 26, 17, "monster_snowmonster 3", Quest: ("defeatBoss_2", Done), IsNarrow: true),

        new("sp_light_night", "homingLight", 52, 36, "monster_freddyLantern 4", Hours: _atNight, Quest: ("lightTheLamp", NotDone)),
        new("sp_light_stray", "homingLight", 28, 22, "monster_lyme 1, monster_dracuffy 1, monster_snowmonster 1", Quest: ("theOtherMitten", NotDone)),
    ];

    /// <summary>Where the sea leaves a crate or two, for whoever walks along the beach.</summary>
    private static readonly (string Id, string Island, float X, float Z)[] _beaches =
    [
        ("sp_thumb_crate", "westPawField", 31, 16), ("sp_thumb_crate2", "westPawField", 73, 18), ("sp_reach_crate", "upriverField", 47, 12.5f),
        ("sp_reach_crate2", "upriverField", 65, 11),
        ("sp_cove_crate", "oddSockCove", 68, 36), ("sp_cove_crate2", "oddSockCove", 22, 24),
    ];

    private static readonly List<(string Island, Vector2 Place, SOIslandSpawnerData Data)> _spawners = [];

    /// <summary>The islands on which a kind is met for good, whatever the story does.</summary>
    public static IEnumerable<string> IslandsOf(string stray) => HomesOf(stray).Select(static home => home.Island).Distinct();

    /// <summary>A term for the hours at which it is out; empty when it can be met at any of them.</summary>
    public static string HoursOf(string stray) =>
        HomesOf(stray).All(static home => home.Hours?.Contains(Noon) == false) ? "Menu/OutAfterDark"
        : HomesOf(stray).All(static home => home.Hours?.Contains(Night) == false)
            ? HomesOf(stray).All(static home => home.Days == 3) ? "Menu/OutByDayAndRested" : "Menu/OutByDay"
        : "";

    private static IEnumerable<Home> HomesOf(string stray) =>
        _homes.Where(home => home.Quest is not (_, NotDone) && home.Who.Split(", ").Any(who => who.Split(' ')[0] == stray));

    public static void Add(DataBook book)
    {
        _spawners.Clear();      // each game makes its data anew
        BossFights.Add(book);
        foreach (var home in book.Each(_homes, home => home.Id))
            foreach (string who in home.Who.Split(", "))
            {
                var data = Make(home.Id, home.Days, home.IsNarrow);
                book.Link(() => Link(book, home, who, data));
                book.Spawners[home.Id] = data;
                _spawners.Add((home.Island, new(home.X, home.Z), data));
            }
        foreach (var (id, island, x, z) in book.Each(_beaches, beach => beach.Id))
        {
            var data = book.Spawners[id] = Make(id, days: 2, isNarrow: true, TGC.IslandObjectType.Breakable);
            data.totalSpawnedObject = 2;
            book.Link(() => data.spawnedObjects = [new() { item = book.Database.GetInteractableObjectData("crate"), quantity = 1, percentage = 100 }]);
            _spawners.Add((island, new(x, z), data));
        }
    }

    /// <summary>Those who are beaten are gone for today, and come from wherever there is room.</summary>
    private static SOIslandSpawnerData Make(string id, int days, bool isNarrow, TGC.IslandObjectType what = TGC.IslandObjectType.Unit) => new()
    {
        id = id, initializeDatabase = true, spawnAfterDayOffset = days, spawnIslandObjectType = what, spawnSightTriggerRadius = isNarrow ? 0 : Leash,
        useCircularWayPoints = true, totalWayPoint = 4, wayPointIncPerDistance = 3, nearDistanceFromTarget = 1.6f, medDistanceFromTarget = 3.2f,
        farDistanceFromTarget = isNarrow ? 3.2f : 5, navMeshSampleRadius = 2,
    };

    private static void Link(DataBook book, Home home, string who, SOIslandSpawnerData data)
    {
        string[] parts = who.Split(' ');
        data.totalSpawnedObject = int.Parse(parts[1], CultureInfo.InvariantCulture);
        book.Island(home.Island);
        data.spawnedObjects = [new() { item = book.Unit(parts[0], nameof(Home.Who)), quantity = 1, percentage = 100 }];
        (data.spawnObjectBasedOnTimeEvent, data.timeEvents) = (home.Hours != null, home.Hours ?? []);
        data.spawnObjectBasedOnWeather = home.Weathers != null;
        data.weathers = home.Weathers ?? [];
        if (home.Quest is var (quest, state))
        {
            data.spawnObjectBasedOnObjectiveState = true;
            data.objectiveData = book.Objective(quest);
            data.objectiveState = state;
        }
    }

    /// <summary>All spawners of an island, under the one who wakes them.</summary>
    public static SceneObject MakeSpawners(string island, DrawnPlan plan)
    {
        var all = new SceneObject("spawners") { Components = { new TavroIslandSpawnerMgr() } };
        foreach (var (home, drawn, data) in _spawners)
            if (home == island && plan.World(drawn.X, drawn.Y) is var place)
                all.Children.Add(new(data.id) { LocalPosition = new(place.X, 0, place.Y), Components = { new TavroIslandSpawner(data) } });
        foreach (var fight in BossFights.Make(island, plan))
            all.Children.Add(fight);
        return all;
    }
}
