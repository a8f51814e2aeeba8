using Tavro.Content.Islands;
using Tavro.Content.Sounds;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>Looks through the stories for everything that would leave players stuck, or without words.</summary>
internal static class StoryFaults
{
    /// <summary>These are sent by the game itself.</summary>
    private static readonly HashSet<string> _messages = ["GM_MovementComplete", "GM_DayAndNightChange", "MainEventH"];

    /// <summary>A way of an island's legend that a story opens.</summary>
    private sealed class Way(string opener) : IStoryPart
    {
        public IEnumerable<Reference> References => [];
        public IEnumerable<Reference> Needs => [new("switch", opener)];
        public IEnumerable<Reference> Makes => [];
    }

    /// <summary>In all languages.</summary>
    public static bool HasText(GameLoop game, string text) => game.Terms.TermOf(text) is { } term && TextFiles.Languages.All(language => game.Terms.Has(language, term));

    public static List<string> Find(GameLoop game, IReadOnlyList<SceneObject> stories)
    {
        var (charts, events, talks) = (new List<Flowchart>(), new List<TavroGameEvent>(), new List<TavroGameNPCEventActivity>());
        foreach (var story in stories)
        {
            story.FindAllBelow(charts, inactive: true);
            story.FindAllBelow(events, inactive: true);
            story.FindAllBelow(talks, inactive: true);
        }
        var data = SOGameDatabase.core;
        var cues = CueList.All.Select(cue => cue.Name).ToHashSet();
        var scenes = events.Select(item => item.eventID).ToHashSet();
        var ways = PlanFile.Islands.SelectMany(static island => PlanFile.Of(island).Legend).Where(static line => line.Has("switch")).Select(static line => (line.ToString(), (IStoryPart)new Way(line["switch"])));
        var faults = StoryCheck.Find(charts, reference => reference.Kind switch
        {
            "text" => HasText(game, reference.Name),
            "term" => TextFiles.Languages.All(language => game.Terms.Has(language, reference.Name)),
            "unit" => data.GetUnitData(reference.Name) != null,
            "objective" => data.GetObjectiveData(reference.Name) != null,
            "item" => data.GetItemData(reference.Name) != null,
            "skill" => data.GetSkillData(reference.Name) != null,
            "island" => data.GetIslandData(reference.Name) != null,
            "shop" => data.GetShopData(reference.Name) != null,
            "cue" => cues.Contains(reference.Name),
            "icon" => game.Interface.Icons.Has(reference.Name),
            "event" => scenes.Contains(reference.Name),
            "message" => _messages.Contains(reference.Name),
            _ => false,
        }, events.Select(item => ($"event {item.eventID}", (IStoryPart)item)).Concat(ways));
        faults.AddRange(new TornScenes(events).Find(charts));
        faults.AddRange(events.DistinctBy(static item => (item.eventID, item.Object)).CountBy(static item => item.eventID).Where(static item => item.Value > 1)
            .Select(static item => $"{item.Value} stories have an event '{item.Key}': whoever looks for one finds the other."));
        foreach (var talk in talks)
            if (talk.talkFlowchart?.Find(talk.npcUnitData) == null)
                faults.Add($"{talk.npcUnitData} has a talk without a block of that name.");
        return faults;
    }
}
