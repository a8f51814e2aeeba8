/*
 * Holds a list of named colours, from which callers take one by name or at random through the
 * random source of the current game loop.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

public sealed class SOColorPaletteData : IDefinition
{
    public string id = "";
    [NamesNothing] public string paletteName = "";
    [Names<Sprite>] public string icon = "";
    public ColorData[] colorPalettes = [];

    string IDefinition.Id => id;

    /// <summary>
    /// Upper and lower case differ; the first match wins, and null means none.
    /// </summary>
    public ColorData? Find(string colorName) => Array.Find(colorPalettes, data => data.colorName == colorName);

    /// <summary>None when it has no colours.</summary>
    public ColorData? GetRandomColor() => colorPalettes.Length == 0 ? null : GameLoop.Current.Random.Pick(colorPalettes);

    public sealed record ColorData([property: NamesNothing] string colorName, Color color);
}
