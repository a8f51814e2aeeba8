using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Languages as others write them.</summary>
public static class TavroGameDataLanguages
{
    extension(TavroGameData)
    {
        /// <summary>The code by which the rest of the world knows a language: "ja", where "JP" is a country.</summary>
        public static string GetLocaleLanguageID(string fromId)
        {
            string id = fromId.ToLowerInvariant();
            return id == "jp" ? "ja" : id;
        }
    }
}
