namespace Tavro.Game;

/// <summary>What a player wears. Each place takes one kind of thing, and an empty one says which.</summary>
public sealed class TavroInventoryEquipment(TavroPlayer player, TavroHeldItem held, int columns, int count, float side, int first)
    : TavroInventory(player, held, columns, count, side, first)
{
    private static readonly (string Icon, string Term)[] _places =
    [
        (TavroGameplayResources.attackSprite, "Menu/Hand"), (TavroGameplayResources.clothesSprite, "Menu/Clothes"),
        (TavroGameplayResources.headgearSprite, "Menu/Hat"), (TavroGameplayResources.wingsSprite, "Menu/Back"),
    ];

    /// <summary>The one that has the focus.</summary>
    public (string Icon, string Term) Place => _places[First + curIndex];

    protected override bool KeepsParts => false;
    protected override string PlacedCue => TavroAudioResources.ui_useEquipmentCue;

    protected override void ShowEmpty(TavroInventorySlot slot, int place) => slot.ShowFree(_places[place].Icon);
}
