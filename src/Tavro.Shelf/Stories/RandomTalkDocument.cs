using System.Xml;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TavroRandomTalkMgr;

namespace Tavro.Shelf;

/// <summary>Small talk that somebody has written as a document. What it names wrongly is said in the log and left out.</summary>
public static class RandomTalkDocument
{
    /// <summary>Of several tables the last one counts.</summary>
    public static IReadOnlyList<TavroRandomTalkData> Read(string text)
    {
        if (new TavroXML(text).GetElementsByTagName("GameRandomTalks") is not { Count: > 0 } tables)
            return [];
        var talks = new List<TavroRandomTalkData>();
        foreach (XmlElement talk in ((XmlElement)tables[tables.Count - 1]!).GetElementsByTagName("RandomTalk"))
        {
            string[] texts = [.. talk.GetElementsByTagName("Text").Cast<XmlElement>().Select(entry => entry.GetAttribute("id"))];
            if (texts.Length > 0 && Enum.TryParse(talk.GetAttribute("personalityID"), out TGC.Personality temper)
                && Enum.TryParse(talk.GetAttribute("mode"), out TGC.RandomTalkMode mode))
                talks.Add(new(temper, mode, texts));
            else
                Log.Error($"Small talk that nobody can use: {talk.OuterXml}");
        }
        return talks;
    }
}
