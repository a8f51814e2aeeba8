namespace Tavro.Game;

/// <summary>
/// What is seen of a player over what he wears: his skin, a costume for each place, and his hair. Null shows what he wears there; without a name his hair is
/// his own.
/// </summary>
/// <param name="Hair">The id of its <see cref="SOHairData"/>.</param>
/// <param name="HairColor">The name of its colour in the palette.</param>
public readonly record struct PlayerLook(string SkinID, SOItemData? Headgear, SOItemData? Armor, SOItemData? Accessory, string Hair, string HairColor)
{
    public const string HairPalette = "hairPalette";

    /// <summary>The icon of a head like this.</summary>
    public string Portrait => string.IsNullOrEmpty(Hair) && string.IsNullOrEmpty(HairColor) ? SkinID ?? "" : $"{SkinID} {Hair} {HairColor}";
}
