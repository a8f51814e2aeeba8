using System.Xml;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Small talk by temper and by what is going on, from a document. What it names wrongly is said in the log and left out.</summary>
public static class TavroRandomTalkMgr
{
    public readonly record struct TavroRandomTalkData(TGC.Personality personalityID, TGC.RandomTalkMode mode, string[] textIDs);

    /// <summary>In the order of the document; of several tables in it the last one counts.</summary>
    public static IReadOnlyList<TavroRandomTalkData> allTalkData { get; private set; } = [];

    public static void InitData(string data)
    {
        if (new TavroXML(data).GetElementsByTagName("GameRandomTalks") is not { Count: > 0 } tables)
            return;
        var talks = new List<TavroRandomTalkData>();
        foreach (XmlElement talk in ((XmlElement)tables[tables.Count - 1]!).GetElementsByTagName("RandomTalk"))
        {
            string[] texts = [.. talk.GetElementsByTagName("Text").Cast<XmlElement>().Select(text => text.GetAttribute("id"))];
            if (texts.Length > 0 && Enum.TryParse(talk.GetAttribute("personalityID"), out TGC.Personality temper) && Enum.TryParse(talk.GetAttribute("mode"), out TGC.RandomTalkMode mode))
                talks.Add(new(temper, mode, texts));
            else
                Log.Error($"Small talk that nobody can use: {talk.OuterXml}");
        }
        allTalkData = talks;
    }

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
