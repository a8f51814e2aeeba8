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

    /// <summary>Each of these shares a temper with somebody who speaks otherwise: Moss says one word, and Magda whispers until she has her voice.</summary>
    private static readonly string[] _ownVoices = [Quill, Plaster, Magda, Tilly, Moss, Attendant];

    /// <summary>Null for whoever speaks as all of his temper do.</summary>
    public static string? InOwnWords(string villager, TGC.RandomTalkMode mode)
    {
        string about = Array.Find(_occasions, occasion => occasion.Mode == mode).About;
        return SmallTalk.GetMood(villager) switch
        {
            "sweet" => $"RandomTalk/{about}_kind",
            "loud" => $"RandomTalk/{about}_{villager}_loud",
            _ => _ownVoices.Contains(villager) ? $"RandomTalk/{about}_{villager}" : null,
        };
    }
}
