/*
 * Looks up translated texts in a table that holds one language at a time. The order is to fill
 * languageXML, call LoadXML to parse it, then SetLanguage, which rebuilds _texts from the chosen
 * document; GetTranslateFromID reads only that table.
 */
using System.Xml;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Texts of XML documents, one for each language, by category and id. It answers with an error text until a language is set.</summary>
public sealed class TavrolanguageMgr : TavroCore<TavrolanguageMgr>
{
    /// <summary>
    /// The number of a language is its index in languageXML and _documents, so reordering the names
    /// picks other documents.
    /// </summary>
    public enum Languages { ENGLISH, INDONESIAN, JAPAN, CHINA, KOREAN, RUSSIAN, SPANISH }

    private const string Global = "GLOBAL";
    private readonly Dictionary<string, Dictionary<string, string>> _texts = [];
    private TavroXML[] _documents = [];

    /// <summary>In the order of the languages.</summary>
    public string[] languageXML = [];

    public Languages curLanguageID { get; private set; }
    public int totalData => _documents.Length;

    public void LoadXML() => _documents = Array.ConvertAll(languageXML, text => new TavroXML(text));

    public void SetLanguage(Languages languageID)
    {
        curLanguageID = languageID;
        InitLanguageData(languageID);
    }

    /// <summary>A category that comes twice is one.</summary>
    public void InitLanguageData(Languages langID)
    {
        // Cleared before the document is looked for: if there is none, lookups answer with
        // "_ERROR_0" and not with the former language.
        _texts.Clear();
        if (_documents.ElementAtOrDefault((int)langID) is not { } document)
        {
            Log.Warn($"There is no document for {langID}.");
            return;
        }
        foreach (XmlNode section in document.GetElementsByTagName("Texts"))
        {
            string category = section.Attributes?["id"]?.Value ?? "";
            if (!_texts.TryGetValue(category, out var texts))
                _texts[category] = texts = [];
            // The first text with an id wins, as TryAdd ignores later ones. "%br%" in a value
            // becomes a line break.
            foreach (XmlNode text in section.SelectNodes("Text")!)
                texts.TryAdd(text.Attributes?["id"]?.Value ?? "", (text.Attributes?["value"]?.Value ?? "").Replace("%br%", "\n", StringComparison.Ordinal));
        }
        Log.Info("Language Data Initialized !!");
    }

    public string GetTranslateFromID(string id, bool toLower) => GetTranslateFromID(id, Global, toLower);

    public string GetTranslateFromID(string id, string category, bool toLower)
    {
        if (_texts.Count == 0)
            return id + "_ERROR_0";
        // A missing category and a missing id give the same answer: "shop" becomes "shop_ERROR_1",
        // or "shop_error_1" with toLower.
        string text = _texts.GetValueOrDefault(category)?.GetValueOrDefault(id) ?? id + "_ERROR_1";
        return toLower ? text.ToLowerInvariant() : text;
    }
}
