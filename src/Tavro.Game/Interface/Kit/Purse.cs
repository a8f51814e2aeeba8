using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What there is to pay with: coins, and before them whatever else is taken somewhere, as soon as the players have some of it.</summary>
public sealed class Purse : Row
{
    private (int Items, int Coins)? _shown;

    public Purse() => Gap = 10;

    public void Refresh()
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        if (_shown == (save.Items.ItemsVersion, save.totalGold))
            return;
        _shown = (save.Items.ItemsVersion, save.totalGold);
        Children.Clear();
        foreach (var (item, quantity) in Others(save))
            Add(item.icon, quantity);
        Add(TavroGameplayResources.coinSprite, save.totalGold);
    }

    /// <summary>All that is money somewhere, without the coins.</summary>
    public static IEnumerable<(SOItemData Item, int Quantity)> Others(TavroSavePlayer save)
    {
        foreach (var record in save.Items.GetInventoryData(SOGameConfig.core.INVENTORY_VC_ID)?.inventorySaveData ?? [])
            if (record is { itemSOData: { } item, quantity: > 0 } && item != SOGameConfig.core.pawCoin)
                yield return (item, record.quantity);
    }

    private void Add(string icon, int quantity) => Children.Add([new IconView(icon, 38), UIKit.Bold(TavroMath.PrettifyNumbers($"{quantity}"), 26)]);
}
