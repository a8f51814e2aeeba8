using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>What it wears and holds. The records are in the equipment inventory of its player; here they are shown and felt.</summary>
public partial class TavroCharacter
{
    private const float PoseTime = 0.225f;

    private int _wornVersion = -1;
    private Trail? _trail;
    private Tween? _posing;

    /// <summary>How the animator holds its arms.</summary>
    private enum PoseState { HandsFree, WeaponOut, Holding, Pushing }

    /// <summary>What is in the weapon slot: a weapon, a tool, or seeds.</summary>
    public SOItemData? currentUsedWeaponItemData { get; private set; }
    public TavroSavePlayer.InventorySaveData? currentUsedWeaponSaveData { get; private set; }

    /// <summary>How an item is held or worn: its place on the body, and whether it is put away.</summary>
    public static Func<SOItemData, bool, HeldThing?> GripOf { get; set; } = static (_, _) => null;

    /// <summary>The body of a unit in this skin, in these clothes, with this face.</summary>
    public static Func<SOUnitData, string, SOItemData?, TGC.UnitExpression, Rig?> BodyOf { get; set; } = static (_, _, _, _) => null;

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
        combatData.SetEquipment(slots.Select(GetEquipped).OfType<TavroSavePlayer.InventorySaveData>().Where(record => record.itemSOData != null));
        VitalsChanged.Raise();
        if (currentUsedWeaponSaveData?.itemSOData is var weapon && weapon != currentUsedWeaponItemData)
            TakeInHand(weapon);
        ShowOutfit();
    }

    /// <summary>A new weapon is out when the old one was, and when it is one that is never put away.</summary>
    private void TakeInHand(SOItemData? weapon)
    {
        currentUsedWeaponItemData = weapon;
        var kind = weapon?.weaponBaseData;
        var own = animationSOData?.clips ?? [];
        animator.Clips = kind is { clips.Count: > 0 } ? kind.clips.Over(own) : own;
        if (kind == null)
            combatData.ResetAttackVariables(unitSOData!);
        else
            combatData.SetWeapon(kind, weapon!);
        IsWeaponSheathed &= kind is { autoSheath: true };
        if (weapon is { showQuantityDisplay: true } or { subCategory: TGC.ItemSubCategory.Seed })
            player?.TriggerUIQuantityDisplay();
    }

    // ---- out, and put away

    /// <summary>It hangs on the back. Some things never do: they are always in the hand.</summary>
    public bool IsWeaponSheathed { get; private set; }

    public bool IsWeaponShowing => currentUsedWeaponItemData != null && !IsWeaponSheathed;

    private bool CanBeSheathed => currentUsedWeaponItemData?.weaponBaseData is { autoSheath: true };

    /// <summary>Puts it away at once.</summary>
    public void SheathWeapon()
    {
        if (IsWeaponShowing && CanBeSheathed)
            SheathWeaponCompleted();
    }

    /// <summary>The clip has brought it to the back.</summary>
    internal void SheathWeaponCompleted()
    {
        if (!IsWeaponShowing || !CanBeSheathed)
            return;
        IsWeaponSheathed = true;
        PlayWeaponCue(currentUsedWeaponItemData!.weaponBaseData!.unsheathCue);
        ShowOutfit();
    }

    /// <summary>It is in the hand now.</summary>
    internal void UnSheathWeaponCompleted()
    {
        if (!IsWeaponSheathed)
            return;
        IsWeaponSheathed = false;
        ShowOutfit();
    }

    internal void PlaySwingSound() => PlayWeaponCue(currentUsedWeaponItemData is { weaponSwingCue.Length: > 0 } item ? item.weaponSwingCue : currentUsedWeaponItemData?.weaponBaseData?.swingCue ?? "");

    private void PlayWeaponCue(string cue)
    {
        if (cue.Length > 0)
            GameLoop.Current.Sound.Play(cue, Object, volume: 0.7f);
    }

    // ---- what one sees

    /// <summary>A costume covers what is worn below it.</summary>
    private void ShowOutfit()
    {
        ShowFace();
        Figure.Held.Clear();
        if (player == null)
            return;
        _trail?.Blade = null;
        // Nobody takes a hoe to bed, and some work needs both hands.
        if (curState != TGC.UnitState.Sleep && (CanBeSheathed || !NeedsBothHands(curState)))
            Wear(currentUsedWeaponItemData, IsWeaponSheathed);
        Wear(Seen(SOGameConfig.core.HEADGEAR_INVENTORY_SLOTINDEX));
        Wear(Seen(SOGameConfig.core.ACC_INVENTORY_SLOTINDEX));
        TakePose(isCarryingItem ? PoseState.Holding : curState == TGC.UnitState.Pushing ? PoseState.Pushing : IsWeaponShowing ? PoseState.WeaponOut : PoseState.HandsFree);

        void Wear(SOItemData? item, bool isPutAway = false)
        {
            if (item == null || GripOf(item, isPutAway) is not { } thing)
                return;
            Figure.Held.Add(thing);
            if (item.subCategory == TGC.ItemSubCategory.Weapon)
                (_trail ??= Object.Add(new Trail())).Blade = thing;
        }
    }

    private SOItemData? Seen(int slot)
    {
        int costume = SOGameConfig.core.C_ARMOR_INVENTORY_SLOTINDEX - SOGameConfig.core.ARMOR_INVENTORY_SLOTINDEX;
        return (GetEquipped(slot + costume) ?? GetEquipped(slot))?.itemSOData;
    }

    /// <summary>Its arms find their new place softly.</summary>
    private void TakePose(PoseState pose)
    {
        float from = animator.Get("PoseState"), to = (float)pose;
        if (from == to && _posing is not { IsRunning: true })
            return;
        _posing?.Stop();
        _posing = Tweens.Value(this, from, to, PoseTime, value => animator.Set("PoseState", value)).With(Ease.Linear);
    }

    // ---- what a swing shows

    internal void ShowWeaponTrail() => _trail?.IsEmitting = true;
    internal void HideWeaponTrail() => _trail?.IsEmitting = false;
}
