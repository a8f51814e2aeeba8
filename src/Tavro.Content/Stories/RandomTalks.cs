using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>What villagers say about whoever comes by, by their temper. What they say when they are spoken to is in <see cref="SmallTalk"/>.</summary>
internal static class RandomTalks
{
    public static string Document { get; } = $"""
        <GameRandomTalks>
        {string.Join('\n', Enum.GetValues<TGC.Personality>().Where(static temper => temper != TGC.Personality.Random).SelectMany(static temper => (string[])[Talk(temper, TGC.RandomTalkMode.LowHP, "hurt"), Talk(temper, TGC.RandomTalkMode.Hungry, "breath")]))}
        </GameRandomTalks>
        """;

    private static string Talk(TGC.Personality temper, TGC.RandomTalkMode mode, string about) =>
        $"""<RandomTalk personalityID="{temper}" mode="{mode}"><Text id="RandomTalk/{about}_{temper.ToString().ToLowerInvariant()}"/></RandomTalk>""";
}
