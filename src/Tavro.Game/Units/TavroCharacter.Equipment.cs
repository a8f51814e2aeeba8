using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>What it wears and holds. The records are in the equipment inventory of its player; here they are shown and felt.</summary>
public partial class TavroCharacter
{
    private int _wornVersion = -1;

    /// <summary>What is in the weapon slot: a weapon, a tool, or seeds.</summary>
    public SOItemData? currentUsedWeaponItemData { get; private set; }
    public TavroSavePlayer.InventorySaveData? currentUsedWeaponSaveData { get; private set; }

    /// <summary>How an item is held or worn: its place on the body, and whether it is put away.</summary>
    public static Func<SOItemData, bool, HeldThing?> GripOf { get; set; } = static (_, _) => null;

    /// <summary>The body of a unit in these clothes.</summary>
    public static Func<SOUnitData, SOItemData?, Rig?> BodyOf { get; set; } = static (_, _) => null;

    /// <summary>The weapon is in the hand; otherwise it hangs on the back.</summary>
    public bool IsWeaponShown { get; private set; } = true;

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
        if (weapon != currentUsedWeaponItemData)
        {
            currentUsedWeaponItemData = weapon;
            animator.Clips = weapon?.weaponBaseData?.clips ?? [];
            // A new weapon is out when the old one was; what is not put away is always in the hand.
            IsWeaponShown |= weapon?.weaponBaseData?.autoSheath != true;
        }
        ShowOutfit();
    }

    /// <summary>The weapon comes out before a blow, and stays out for a while.</summary>
    private void ShowWeapon()
    {
        if (IsWeaponShown)
            return;
        IsWeaponShown = true;
        ShowOutfit();
    }

    /// <summary>After some time without a blow it is put away.</summary>
    private void AutoSheath()
    {
        if (!IsWeaponShown || currentUsedWeaponItemData?.weaponBaseData?.autoSheath != true || curState is not (TGC.UnitState.Idle or TGC.UnitState.Run)
            || _stateTime < SOGameConfig.core.AUTO_SHEATH_WEAPON_DELAY || animator.Is("IsWeaponSheathing"))
            return;
        if (curState == TGC.UnitState.Idle)
            animator.Set("IsWeaponSheathing");
        else
            SheathCompleted();
    }

    /// <summary>Unless it is one of those that are always in the hand.</summary>
    private void PutWeaponAway()
    {
        if (IsWeaponShown && currentUsedWeaponItemData?.weaponBaseData?.autoSheath == true)
            SheathCompleted();
    }

    private void SheathCompleted()
    {
        IsWeaponShown = false;
        ShowOutfit();
    }

    /// <summary>What everybody sees: a costume covers what is worn below it.</summary>
    private void ShowOutfit()
    {
        var config = SOGameConfig.core;
        int covers = config.C_ARMOR_INVENTORY_SLOTINDEX - config.ARMOR_INVENTORY_SLOTINDEX;
        SOItemData? Seen(int slot) => (GetEquipped(slot + covers) ?? GetEquipped(slot))?.itemSOData;

        if (BodyOf(unitSOData!, Seen(config.ARMOR_INVENTORY_SLOTINDEX)) is { } body)
            Figure.Rig = body;
        Figure.Held.Clear();
        if (curState == TGC.UnitState.Sleep)
            return;      // nobody takes a hoe to bed
        Wear(currentUsedWeaponItemData, isPutAway: !IsWeaponShown);
        Wear(Seen(config.HEADGEAR_INVENTORY_SLOTINDEX));
        Wear(Seen(config.ACC_INVENTORY_SLOTINDEX));
        if (!IsCarrying)
            animator.Set("PoseState", currentUsedWeaponItemData != null && IsWeaponShown ? 1 : 0);

        void Wear(SOItemData? item, bool isPutAway = false)
        {
            if (item != null && GripOf(item, isPutAway) is { } thing)
                Figure.Held.Add(thing);
        }
    }
}
