using Tavro.Game;
using static Tavro.Game.TavroRandomTalkMgr;

namespace Tavro.Content.Stories;

/// <summary>What villagers say about whoever comes by, by their temper. What they say when they are spoken to is in <see cref="SmallTalk"/>.</summary>
internal static class RandomTalks
{
    public static IEnumerable<TavroRandomTalkData> All =>
        from temper in Enum.GetValues<TGC.Personality>()
        where temper != TGC.Personality.Random
        from talk in (TavroRandomTalkData[])[Talk(temper, TGC.RandomTalkMode.LowHP, "hurt"), Talk(temper, TGC.RandomTalkMode.Hungry, "breath")]
        select talk;

    private static TavroRandomTalkData Talk(TGC.Personality temper, TGC.RandomTalkMode mode, string about)
    {
        string text = $"RandomTalk/{about}_{temper.ToString().ToLowerInvariant()}";
        // In Pawport these have a neighbour of the same temper.
        bool isShared = mode == TGC.RandomTalkMode.LowHP && temper is (TGC.Personality.Logical or TGC.Personality.Timid or TGC.Personality.Grumpy);
        return new(temper, mode, isShared ? [text, text + "_too"] : [text]);
    }
}
