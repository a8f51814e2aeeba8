namespace Tavro.Game;

/// <summary>What players do with one item, and with no other of its kind.</summary>
/// <param name="Do">Gets the player and the record that he uses. False: it cannot be done now, and the player knows why.</param>
public sealed record ItemDeed(Func<TavroPlayer, TavroSavePlayer.InventorySaveData, bool> Do) : IItemDeed;
