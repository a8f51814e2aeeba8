using Tavro.Engine.Flow;

namespace Tavro.Game;

public sealed class TavroFlow_CharacterSheathWeapon : UnitCommand
{
    protected override void Do(TavroCharacter unit) => unit.equipment.HideWeapon();
}

public sealed class TavroFlow_CharacterUnsheathWeapon : UnitCommand
{
    protected override void Do(TavroCharacter unit) => unit.equipment.UnSheathWeaponCompleted();
}

/// <summary>Puts something on, or takes it in its hand: players what they have in their bags.</summary>
public sealed class TavroFlow_CharacterUseEquipment : UnitCommand
{
    public string equipmentItemData = "";

    /// <summary>The weapon that it was born with, so to speak.</summary>
    public bool useEmbededWeaponData;

    public override IEnumerable<Reference> References => Names(("item", equipmentItemData));

    protected override void Do(TavroCharacter unit)
    {
        if ((useEmbededWeaponData ? unit.unitSOData?.weaponItemData : SOGameDatabase.core.GetItemData(equipmentItemData)) is not { } item)
            Miss("equipment");
        else if (unit.player is not { } player)
            unit.equipment.PutOn(item);
        else if (Save?.Items.GetInventorySaveData(player.SaveID, item) is { } record)
            TavroItemUse.Use(player, record);
    }
}

/// <summary>Dresses a villager, or gives him something to hold. What cannot be worn is left alone.</summary>
public sealed class TavroFlow_CharacterNPCUseEquipment : VillagerCommand
{
    public string equipmentSOData = "";
    public bool unsheathWeapon;

    public override IEnumerable<Reference> References => Names(("item", equipmentSOData));

    protected override void Do(TavroCharacter unit)
    {
        if (SOGameDatabase.core.GetItemData(equipmentSOData) is not { category: TGC.ItemCategory.Equipment } item)
            return;
        unit.equipment.PutOn(item);
        if (unsheathWeapon)
            unit.equipment.UnSheathWeaponCompleted();
    }
}

public sealed class TavroFlow_CharacterNPCRemoveEquipment : VillagerCommand
{
    public bool removeWeapon;
    public bool removeArmor;
    public bool removeAccessory;
    public bool removeHeadgear;
    public bool removeRune;

    /// <summary>A weapon that is out is put away first, as one sees and hears.</summary>
    public bool sheathWeapon = true;

    /// <summary>Only the costume over it, or with <see cref="both"/> that, too. A weapon has none.</summary>
    public bool isCostume;
    public bool both;

    protected override void Do(TavroCharacter unit)
    {
        if (removeWeapon && sheathWeapon)
            unit.equipment.SheathWeapon();
        if (removeWeapon && (both || !isCostume))
            unit.equipment.OnEquipWeapon(null);
        if (removeRune)
            unit.equipment.TakeOff(TGC.EquipmentCategory.Rune, isCostume: false);
        foreach (var (isMeant, kind) in (ReadOnlySpan<(bool, TGC.EquipmentCategory)>)[
            (removeHeadgear, TGC.EquipmentCategory.Headgear), (removeArmor, TGC.EquipmentCategory.Armor), (removeAccessory, TGC.EquipmentCategory.Accessory),
        ])
            foreach (bool over in (ReadOnlySpan<bool>)[false, true])
                if (isMeant && (both || over == isCostume))
                    unit.equipment.TakeOff(kind, over);
    }
}

/// <summary>
/// So many places have their bags, until they are counted anew, which is whenever somebody buys something. What shall stay is given as a bag.
/// </summary>
public sealed class TavroFlow_CharacterUpgradeInventorySlot : StoryCommand
{
    public int totalSlot;

    protected override void Do()
    {
        foreach (var player in Players)
            Save?.Items.UpdateInventoryTotalAvailableSlot(player.SaveID, totalSlot);
    }
}

/// <summary>So many places has the selling box from now on, once somebody has looked into it.</summary>
public sealed class TavroFlow_CharacterUpgradeMainSellingBoxSlot : StoryCommand
{
    public int totalSlot;
    protected override void Do() => Save?.Items.UpgradeSellingBoxAvailableSlot(totalSlot);
}
