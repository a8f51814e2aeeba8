using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>
/// What everybody has to say. Of all that somebody could speak about, the first whose moment has come is played; when there is nothing, he has a word of
/// everyday.
/// </summary>
internal static class Talks
{
    /// <summary>
    /// The main story asks first, then whoever needs a favour. Of what can wait, that comes first which is told only once: errands are recalled each time.
    /// </summary>
    private static IEnumerable<Topic> All() =>
    [
        .. HeartScenes.All(), .. Prologue.Topics(), .. Chapter1.Topics(), .. Chapter2.Topics(), .. Chapter3.Topics(), .. Chapter4.Topics(),
        .. UnclaimedShelf.Topics(), .. DailyClaims.Topics(), .. Hunts.Topics(), .. Errands.All().SelectMany(errand => errand.Topics()),
    ];

    public static Topic? Find(string name) => All().FirstOrDefault(topic => topic.Name == name);

    public static SceneObject Make()
    {
        var talks = new SceneObject("talks");
        foreach (var person in All().GroupBy(topic => topic.Who))
        {
            List<Topic> topics = [.. person.OrderBy(topic => topic.Order)];
            var story = new Flowchart($"talk_{person.Key}")
            {
                [person.Key] = [new TavroFlow_ActivateEvent(), .. topics.Select((topic, i) => Begin(topic, isFirst: i == 0)), new TavroFlow_DeactivateEvent()],
            };
            foreach (var topic in topics)
            {
                story[topic.Name] = topic.Lines;
                foreach (var (name, lines) in topic.Blocks)
                    story[name] = lines;
            }
            talks.Children.Add(new($"talk_{person.Key}")
            {
                Components = { story, new TavroGameNPCEventActivity { npcUnitData = person.Key, IsMoment = () => topics.Exists(topic => topic.IsNow()) } },
            });
        }
        return talks;
    }

    private static Branch Begin(Topic topic, bool isFirst)
    {
        Branch branch = isFirst ? new If(topic.IsNow) : new ElseIf(topic.IsNow);
        branch.Add(new Call(topic.Name));
        return branch;
    }
}
