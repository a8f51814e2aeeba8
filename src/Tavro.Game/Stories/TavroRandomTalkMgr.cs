using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Small talk by temper and by what is going on. Some villagers have words of their own.</summary>
public static class TavroRandomTalkMgr
{
    public readonly record struct TavroRandomTalkData(TGC.Personality personalityID, TGC.RandomTalkMode mode, string[] textIDs);

    private static Func<string, TGC.RandomTalkMode, string?> _ownWords = static (_, _) => null;

    public static IReadOnlyList<TavroRandomTalkData> allTalkData { get; private set; } = [];

    /// <param name="ownWords">What a villager says who has other words than his temper.</param>
    public static void InitData(IEnumerable<TavroRandomTalkData> talks, Func<string, TGC.RandomTalkMode, string?> ownWords) =>
        (allTalkData, _ownWords) = ([.. talks], ownWords);

    /// <summary>What this villager says about it. Empty for one without a temper, like the goose.</summary>
    public static string GetRemark(SOUnitData villager, TGC.RandomTalkMode mode) =>
        _ownWords(villager.id, mode)
        ?? (villager.personality == TGC.Personality.Random ? "" : GetRandomTalkDataText(villager.personality, mode));

    /// <summary>The first that fits; without texts when there is none.</summary>
    public static TavroRandomTalkData GetRandomTalkData(TGC.Personality personalityID, TGC.RandomTalkMode mode) =>
        allTalkData.FirstOrDefault(talk => talk.personalityID == personalityID && talk.mode == mode, new(default, default, []));

    /// <summary>One of its texts; a random temper is any of the seven. Empty when there is nothing to say.</summary>
    public static string GetRandomTalkDataText(TGC.Personality personalityID, TGC.RandomTalkMode mode)
    {
        var random = GameLoop.Current.Random;
        if (personalityID == TGC.Personality.Random)
            personalityID = (TGC.Personality)random.Between(0, (int)TGC.Personality.Grumpy);
        return GetRandomTalkData(personalityID, mode).textIDs is { Length: > 0 } texts ? random.Pick(texts) : "";
    }
}
