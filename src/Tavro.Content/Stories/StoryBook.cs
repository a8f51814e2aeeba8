using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>All scenes of the story, by the island on which they are played. They are made anew whenever the players come there.</summary>
public static class StoryBook
{
    /// <summary>Without an island a story goes wherever the players go: talks.</summary>
    private static readonly (string Island, Func<SceneObject> Make)[] _stories =
    [
        ("upriverField", Prologue1.Make), ("westPawField", Prologue2.Make), ("pawVillage", Prologue3.Make), ("thunderbunnFarm", Prologue4.Make),
        ("thunderbunnFarm", Breakfast.Make), ("pawVillage", Chapter1.Make), ("westPawField", Wedding.Make), ("", Chapter1.MakeFire),
        ("pawVillage", Chapter2.Make), ("thunderbunnFarm", Chapter2.MakeNight),
        ("upriverField", Chapter2North.MakeReach), ("hatstandPeak", Chapter2North.MakePeak),
        ("pawVillage", Chapter3.Make), ("lostPropertyCellar", Chapter3Cellar.Make), ("hatstandPeak", Chapter3Peak.Make), ("oddSockCove", Chapter3Cove.Make),
        ("homingLight", Chapter4Light.Make), ("pawVillage", Chapter4Town.Make), ("thunderbunnFarm", Chapter4Farm.Make), ("insidePocket", Chapter4Pocket.Make),
        ("upriverField", Chapter4Town.MakeFort), ("", Epilogue.MakeWay), ("", HeartScenes.MakeFriends), ("", Letters.Make),
        ("", DailyClaims.MakePost), ("", Hints.Make), ("", OnlyOnes.Make), ("", Hunts.MakeCount),
        ("thunderbunnFarm", Print.MakePorch), ("upriverField", Print.MakeReeds), ("hatstandPeak", Print.MakeCounter),
        ("upriverField", TownErrands.MakeTrain), ("upriverField", CommitteeErrands.MakeGate), ("umbrellaCottage", CommitteeErrands.MakeScratching),
        ("pawVillage", Afterwards.MakeTown), ("pawVillage", UnclaimedShelf.Make), ("thunderbunnFarm", Afterwards.MakeFarm),
        ("pawVillage", HeartScenes.MakeGoose), ("", Talks.Make),
    ];

    public static IEnumerable<SceneObject> Make(string island) =>
        _stories.Where(story => story.Island.Length == 0 || story.Island == island).Select(story => story.Make());

    /// <summary>With the credits, which have a scene of their own.</summary>
    internal static SceneObject[] MakeAll() => [.. _stories.Select(static story => story.Make()), Epilogue.Make()];

    /// <summary>The island of a scene, by the name of its event; empty when it can be played on any. Null when there is no such scene.</summary>
    public static string? FindIsland(string scene) =>
        _stories.FirstOrDefault(story => story.Make().Components.OfType<TavroGameEvent>().Any(item => item.eventID == scene)).Island;

    /// <summary>All scenes that take the players' control, by the names of their events.</summary>
    public static string[] AllScenes =>
    [
        .. _stories.SelectMany(static story => story.Make().Components.OfType<TavroGameEvent>())
            .Where(static item => !item.isGameStateEvent).Select(static item => item.eventID).Distinct(),
    ];

    /// <summary>Something that somebody speaks about when its moment has come, as a scene by itself, and the island on which he lives.</summary>
    public static (string Who, string Island, SceneObject Scene)? FindTalk(string topic)
    {
        if (Talks.Find(topic) is not { } found)
            return null;
        string island = Array.Find(PlanFile.Islands, island => PlanFile.Of(island).Legend.Exists(line => line.Id == found.Who))
            ?? Array.Find(PlanFile.Islands, island => Make(island).Any(story => HasPlaceFor(found.Who, story))) ?? "thunderbunnFarm";
        var story = new Flowchart(topic) { [topic] = [new TavroFlow_ActivateEvent(), .. found.Lines, new TavroFlow_DeactivateEvent()] };
        var begin = new TavroGameEvent { eventID = topic, triggerType = TavroGameEvent.TriggerType.Selector };
        return (found.Who, island, new(topic) { Components = { story, begin } });
    }

    private static bool HasPlaceFor(string who, SceneObject part) =>
        part.Components.OfType<TavroCharacterEvent>().Any(place => place.unitSOData == who) || part.Children.Any(child => HasPlaceFor(who, child));

    /// <summary>Everything that is wrong in the stories, all of it in one run.</summary>
    public static List<string> Check(GameLoop game) =>
        [
            .. StoryFaults.Find(game, MakeAll(), Questions.In(typeof(StoryBook).Assembly)),
            .. Journal.Missing.Select(static quest => $"Journal: there is no page about '{quest}'."),
            .. StoryFaults.FindUnwritten(game, TextsBeside), .. PlanFile.Islands.SelectMany(FindNamesakes),
        ];

    /// <summary>Scenes of one island may not give two marks the same name: whoever goes to one would stand on the other.</summary>
    private static IEnumerable<string> FindNamesakes(string island) =>
        Make(island).SelectMany(MarksIn).CountBy(static mark => mark.Name).Where(static mark => mark.Value > 1).Select(mark => $"{island}: {mark.Value} marks are called '{mark.Key}'.");

    /// <summary>The places at which somebody stands in a scene.</summary>
    internal static IEnumerable<SceneObject> MarksIn(SceneObject part) => part.Name == Stage.MarksName ? part.Children : part.Children.SelectMany(MarksIn);

    /// <summary>What the stories say and no file of texts has yet.</summary>
    public static IEnumerable<(string Place, string Text)> FindNewTexts(GameLoop game)
    {
        var scenes = new List<Flowchart>();
        foreach (var story in MakeAll())
            story.FindAllBelow(scenes, withInactive: true);
        return StoryFaults.TextsOf(scenes).Concat(TextsBeside).Where(line => game.Terms.TermOf(line.Text) == null);
    }

    /// <summary>What is read and said beside the scenes.</summary>
    private static IEnumerable<(string Place, string Text)> TextsBeside =>
        new[] { ("Small talk", SmallTalk.Texts), ("Journal", Journal.Texts), ("Signs", Writing.Texts), ("Hints", Hints.Texts) }.SelectMany(static table =>
            table.Item2.Select(text => (table.Item1, text)));
}
