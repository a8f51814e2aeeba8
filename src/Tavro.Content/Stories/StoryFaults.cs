/*
 * Gathers the charts, events and talks out of all story objects, and has StoryCheck hold what they
 * refer to against the game's data. Find then adds checks of its own: texts without a term, torn
 * scenes, event names used twice, and talks without their block. Each fault becomes one line of
 * text in a single list, which StoryBook.Check joins with its own findings.
 */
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
    private static readonly HashSet<string> _messages = [TavroCharacterWalk.CompleteMessage, TavroUIDayAndNightTime.ChangeMessage, TavroBroadcast.FirstFire];

    /// <summary>A way of an island's legend that a story opens.</summary>
    private sealed class Way(string opener) : IStoryPart
    {
        public IEnumerable<Reference> References => [];
        /// <summary>
        /// Stated as a need and not as a reference: the switch over kinds in Find has no case for
        /// "switch", so a reference of that kind would count as missing.
        /// </summary>
        public IEnumerable<Reference> Needs => [new("switch", opener)];
        public IEnumerable<Reference> Makes => [];
    }

    /// <summary>All that is said, asked and read in scenes, with the block where it stands.</summary>
    public static IEnumerable<(string Place, string Text)> TextsOf(IEnumerable<Flowchart> stories) =>
        from story in stories
        from block in story
        from command in block.Commands
        from reference in command.References
        where reference.Kind == "text"
        select ($"{story.Name}/{block.Name}", reference.Name);

    /// <summary>
    /// The same text in two places gives two lines, as nothing is made distinct here.
    /// </summary>
    public static IEnumerable<string> FindUnwritten(GameLoop game, IEnumerable<(string Place, string Text)> texts) =>
        texts.Where(line => game.Terms.TermOf(line.Text) == null).Select(static line => $"{line.Place}: no file of texts has '{line.Text}' yet. Start the game with --texts, and all languages have it.");

    /// <param name="questions">What conditions ask about.</param>
    public static List<string> Find(GameLoop game, IReadOnlyList<SceneObject> stories, IEnumerable<(string Place, IStoryPart Part)> questions)
    {
        var (charts, events, talks) = (new List<Flowchart>(), new List<TavroGameEvent>(), new List<TavroGameNPCEventActivity>());
        foreach (var story in stories)
        {
            // The three lists are shared by all stories, so a chart may name an event that stands
            // in another story.
            story.FindAllBelow(charts, withInactive: true);
            story.FindAllBelow(events, withInactive: true);
            story.FindAllBelow(talks, withInactive: true);
        }
        var data = SOGameDatabase.core;
        var cues = CueList.All.Select(cue => cue.Name).ToHashSet();
        // A set swallows double names, which is why they are counted from the list of events
        // further down.
        var scenes = events.Select(item => item.eventID).ToHashSet();
        var ways = PlanFile.Islands.SelectMany(static island => PlanFile.Of(island).Legend)
            .Where(static line => line.Has("switch"))
            .Select(static line => (line.ToString(), (IStoryPart)new Way(line["switch"])));
        // Answers whether the named thing exists. An unknown kind falls through to false, so a new
        // kind of reference needs its own case here.
        var faults = StoryCheck.Find(charts, reference => reference.Kind switch
        {
            "text" => true,      // see below
            "term" => game.Terms.Find(reference.Name) != null,
            "unit" => data.GetUnitData(reference.Name) != null,
            "objective" => data.GetObjectiveData(reference.Name) != null,
            "item" => data.GetItemData(reference.Name) != null,
            "skill" => data.GetSkillData(reference.Name) != null,
            "island" => data.GetIslandData(reference.Name) != null,
            "shop" => data.GetShopData(reference.Name) != null,
            "cue" => cues.Contains(reference.Name),
            "effect" => TavroVFXResources.Find(reference.Name) != null,
            "status effect" => data.GetStatusEffectData(reference.Name) != null,
            "icon" => game.Interface.Icons.Has(reference.Name),
            "event" => scenes.Contains(reference.Name),
            "message" => _messages.Contains(reference.Name),
            _ => false,
        }, events.Select(item => ($"event {item.eventID}", (IStoryPart)item)).Concat(ways).Concat(questions));
        // Makes up for "text" being waved through above; here the report can name story and block.
        faults.AddRange(FindUnwritten(game, TextsOf(charts)));
        faults.AddRange(new TornScenes(events).Find(charts));
        // Counts objects, not components: an event twice on object A and once on B leaves two
        // pairs and is reported as 2, while twice on A alone passes.
        faults.AddRange(events.DistinctBy(static item => (item.eventID, item.Object)).CountBy(static item => item.eventID).Where(static item => item.Value > 1)
            .Select(static item => $"{item.Value} stories have an event '{item.Key}': whoever looks for one finds the other."));
        // The block must bear the name of the unit, as Talks.Make names it. A talk with no chart
        // at all is reported the same way.
        foreach (var talk in talks)
            if (talk.talkFlowchart?.Find(talk.npcUnitData) == null)
                faults.Add($"{talk.npcUnitData} has a talk without a block of that name.");
        return faults;
    }
}
