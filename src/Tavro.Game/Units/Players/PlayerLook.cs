namespace Tavro.Game;

/// <summary>What is seen of a player over what he wears: his skin, and a costume for each place. Null shows what he wears there.</summary>
public readonly record struct PlayerLook(string SkinID, SOItemData? Headgear, SOItemData? Armor, SOItemData? Accessory);
