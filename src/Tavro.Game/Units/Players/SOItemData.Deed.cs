namespace Tavro.Game;

/// <summary>What players do with an item.</summary>
public sealed partial class SOItemData
{
    /// <summary>What using it does, in place of what its kind does. False: it cannot be done now, and the player knows why.</summary>
    public Func<TavroPlayer, TavroSavePlayer.InventorySaveData, bool>? deed;
}
