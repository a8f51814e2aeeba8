using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Game.TavroRandomTalkMgr;

namespace Tavro.Content.Stories;

/// <summary>What villagers say about whoever comes by. What they say when they are spoken to is in <see cref="SmallTalk"/>.</summary>
internal static class RandomTalks
{
    private static readonly (TGC.RandomTalkMode Mode, string About)[] _occasions = [(TGC.RandomTalkMode.LowHP, "hurt"), (TGC.RandomTalkMode.Hungry, "breath")];

    public static IEnumerable<TavroRandomTalkData> ByTemper =>
        from temper in Enum.GetValues<TGC.Personality>()
        where temper != TGC.Personality.Random
        from occasion in _occasions
        select new TavroRandomTalkData(temper, occasion.Mode, [$"RandomTalk/{occasion.About}_{temper.ToString().ToLowerInvariant()}"]);

    /// <summary>Each of these shares a temper with somebody who speaks otherwise: Moss says one word, and Magda whispers.</summary>
    public static Dictionary<(string VillagerId, TGC.RandomTalkMode Mode), string> InOwnWords =>
        (from villager in (string[])[Quill, Plaster, Magda, Tilly, Moss, Attendant]
         from occasion in _occasions
         select (Who: (villager, occasion.Mode), Text: $"RandomTalk/{occasion.About}_{villager}")).ToDictionary(talk => talk.Who, talk => talk.Text);
}
