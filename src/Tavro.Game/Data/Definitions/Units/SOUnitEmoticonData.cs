using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The chance is in percent.</summary>
public sealed record TavroEmoticonData(TGC.Emoticon emoticon, float chance);

/// <summary>What a unit lets on about its feelings.</summary>
public sealed class SOUnitEmoticonData : IDefinition
{
    public string id = "";
    public TavroEmoticonData[] idleEmoticons = [];
    public TavroEmoticonData[] agroEmoticons = [];
    public TavroEmoticonData[] usingSkillEmoticons = [];

    string IDefinition.Id => id;

    public TGC.Emoticon GetIdleEmoticon() => Draw(idleEmoticons);
    public TGC.Emoticon GetAgroEmoticon() => Draw(agroEmoticons);
    public TGC.Emoticon GetUsingSkillEmoticon() => Draw(usingSkillEmoticons);

    private static TGC.Emoticon Draw(TavroEmoticonData[] list)
    {
        // What is certain takes no chance from the fight.
        if (list is [] or [{ chance: >= 100 }])
            return list.Length == 0 ? TGC.Emoticon.None : list[0].emoticon;
        var random = GameLoop.Current.Random;
        var drawn = random.Pick(list);
        return drawn.chance >= random.Between(0, 100) ? drawn.emoticon : TGC.Emoticon.None;
    }
}
