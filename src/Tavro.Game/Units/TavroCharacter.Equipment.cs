using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>What it wears and holds. The records are in the equipment inventory of its player; here they are shown and felt.</summary>
public partial class TavroCharacter
{
    private int _wornVersion = -1;

    /// <summary>What is in the weapon slot: a weapon, a tool, or seeds.</summary>
    public SOItemData? currentUsedWeaponItemData { get; private set; }
    public TavroSavePlayer.InventorySaveData? currentUsedWeaponSaveData { get; private set; }

    /// <summary>What holds something in the right hand, by item.</summary>
    public static Func<SOItemData, HeldThing?> GripOf { get; set; } = static _ => null;

    private string EquipmentId => player!.SaveID + SOGameConfig.core.INV_EQ_PREFIX;

    /// <summary>The record in a slot of the equipment.</summary>
    public TavroSavePlayer.InventorySaveData? GetEquipped(int slot)
    {
        if (player == null || TavroUserData.GetSelectedPlayerData()?.GetInventoryData(EquipmentId) is not { } worn)
            return null;
        return worn.GetSaveData(worn.inventoryDisplayId.ElementAtOrDefault(slot));
    }

    /// <summary>Builds the outfit from the records, when any of them has changed.</summary>
    public void RefreshEquipedEquipment()
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save || player == null || _wornVersion == save.ItemsVersion)
            return;
        _wornVersion = save.ItemsVersion;
        var config = SOGameConfig.core;
        currentUsedWeaponSaveData = GetEquipped(config.WEAPON_INVENTORY_SLOTINDEX);
        int[] slots = [config.WEAPON_INVENTORY_SLOTINDEX, config.ARMOR_INVENTORY_SLOTINDEX, config.HEADGEAR_INVENTORY_SLOTINDEX, config.ACC_INVENTORY_SLOTINDEX];
        combatData.SetEquipment(slots.Select(slot => GetEquipped(slot)?.itemSOData).OfType<SOItemData>());
        UpdateHealth(combatData.currentHealth);
        UpdateMana(combatData.currentMana);
        UpdateStamina(combatData.currentStamina);

        var weapon = currentUsedWeaponSaveData?.itemSOData;
        if (weapon == currentUsedWeaponItemData)
            return;
        currentUsedWeaponItemData = weapon;
        animator.Clips = weapon?.weaponBaseData?.clips ?? [];
        Figure.Held.Clear();
        if (weapon != null && GripOf(weapon) is { } held)
            Figure.Held.Add(held);
        animator.Set("PoseState", weapon == null ? 0 : 1);
    }
}
