using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What a unit wears and holds. A player's things are records in his equipment inventory; whoever has no player is given his.</summary>
public sealed class TavroCharacterEquipment : TavroBehaviour
{
    /// <summary>The kinds of things that are seen on it.</summary>
    internal static readonly TGC.EquipmentCategory[] Clothing = [TGC.EquipmentCategory.Armor, TGC.EquipmentCategory.Headgear, TGC.EquipmentCategory.Accessory];

    /// <summary>What somebody without a player has on, by its kind.</summary>
    private readonly Dictionary<(TGC.EquipmentCategory Kind, bool IsCostume), SOItemData> _givenClothes = [];
    private TavroCharacter _character = null!;
    private int _wornVersion = -1;
    private float _untilSheathed;

    /// <summary>What is in the weapon slot: a weapon, a tool, or seeds.</summary>
    public SOItemData? currentUsedWeaponItemData { get; private set; }
    public TavroSavePlayer.InventorySaveData? currentUsedWeaponSaveData { get; private set; }

    /// <summary>The thing itself, for a weapon or a tool.</summary>
    public TavroWeaponObject? currentWeaponObject_Right { get; private set; }

    protected override void OnWake() => _character = Get<TavroCharacter>();

    // ---- the records

    /// <summary>The inventory of what its player wears.</summary>
    internal string EquipmentId => _character.player!.SaveID + SOGameConfig.core.INV_EQ_PREFIX;

    /// <summary>The record in a slot of the equipment.</summary>
    public TavroSavePlayer.InventorySaveData? GetEquipped(int slot)
    {
        if (_character.player == null || TavroUserData.GetSelectedPlayerData()?.Items.GetInventoryData(EquipmentId) is not { } worn)
            return null;
        return worn.GetSaveData(worn.inventoryDisplayId.ElementAtOrDefault(slot));
    }

    private static int SlotOf(TGC.EquipmentCategory kind) => kind switch
    {
        TGC.EquipmentCategory.Armor => SOGameConfig.core.ARMOR_INVENTORY_SLOTINDEX,
        TGC.EquipmentCategory.Headgear => SOGameConfig.core.HEADGEAR_INVENTORY_SLOTINDEX,
        _ => SOGameConfig.core.ACC_INVENTORY_SLOTINDEX,
    };

    /// <summary>What it has on of that kind.</summary>
    public SOItemData? GetWorn(TGC.EquipmentCategory kind) =>
        GetEquipped(SlotOf(kind))?.itemSOData ?? _givenClothes.GetValueOrDefault((kind, true)) ?? _givenClothes.GetValueOrDefault((kind, false));

    /// <summary>Puts on what the records say, when any of them has changed.</summary>
    public void RefreshEquipedEquipment()
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save || _character.player is not { } player || _wornVersion == save.Items.ItemsVersion)
            return;
        _wornVersion = save.Items.ItemsVersion;
        var config = SOGameConfig.core;
        if (player.playerSaveData is { } record && !save.HasCharacterSkin(record.skinID)
            && config.defaultPlayerSkinData.ElementAtOrDefault(record.playerIndex) is { } usual)
            save.ChangePlayerSkin(record, usual.id);
        currentUsedWeaponSaveData = GetEquipped(config.WEAPON_INVENTORY_SLOTINDEX);
        int[] slots = [config.WEAPON_INVENTORY_SLOTINDEX, .. Clothing.Select(SlotOf)];
        // Each piece by its kind, and by how well it was made.
        _character.combatData.SetEquipment(slots.Select(GetEquipped).SelectMany(record => record?.itemSOData?.attributes.Concat(record.bonusData) ?? []));
        _character.VitalsChanged.Raise();
        if (currentUsedWeaponSaveData?.itemSOData is var weapon && weapon != currentUsedWeaponItemData)
            OnEquipWeapon(weapon);
        else
            _character.characterSkin.ShowOutfit();
    }

    /// <summary>It sits on the head of whoever was given one. Players have no place for it.</summary>
    internal SOItemData? Rune => _givenClothes.GetValueOrDefault((TGC.EquipmentCategory.Rune, false));

    // ---- in its hand

    /// <summary>Takes something in its hand in place of what was there; null empties it. A new weapon is out when the old one was, and when
    /// it is one that is never put away.</summary>
    public void OnEquipWeapon(SOItemData? weapon)
    {
        bool wasOut = IsWeaponShowing;
        HideWeaponTrail();
        IsOutOfSight = false;
        currentUsedWeaponItemData = weapon;
        currentWeaponObject_Right = weapon?.weaponBaseData == null ? null : new(_character, weapon);
        IsWeaponSheathed = CanBeSheathed && !wasOut;
        _character.limbs.UseClips();
        if (currentWeaponObject_Right is { } held)
            _character.combatData.SetWeapon(held.baseData, held.itemData);
        else
            _character.combatData.ResetAttackVariables(_character.unitSOData!);
        _character.combatData.autoTarget &= _character.player?.playerSaveData is not { autoTarget: false };
        if (_character.player == null)
            CountWhatWasGiven();
        if (weapon is { showQuantityDisplay: true } or { subCategory: TGC.ItemSubCategory.Seed })
            _character.player?.TriggerUIQuantityDisplay();
        _character.characterSkin.ShowOutfit();
        KeepInHand();
    }

    private bool NeedsNoWeapon => _character.unitSOData is { needWeaponToAttack: false };

    /// <summary>What it strikes with: the kind of weapon in its hand, All for those who need none, None for empty hands.</summary>
    public TGC.WeaponBase GetCurrentUsedWeaponBase() => currentUsedWeaponItemData switch
    {
        _ when NeedsNoWeapon => TGC.WeaponBase.All,
        null => TGC.WeaponBase.None,
        var item when item.IsSeed() => TGC.WeaponBase.Seed,
        var item => item.weaponBaseData?.id ?? TGC.WeaponBase.None,
    };

    public TGC.ItemSubCategory GetCurrentUsedWeaponItemSubCategory() =>
        NeedsNoWeapon ? TGC.ItemSubCategory.All : currentUsedWeaponItemData?.subCategory ?? TGC.ItemSubCategory.None;

    /// <summary>The kind of its weapon; null for empty hands and for those who fight without.</summary>
    public SOWeaponBaseData? GetCurrentUsedWeaponBaseSOData() => NeedsNoWeapon ? null : currentWeaponObject_Right?.baseData;

    /// <summary>The blows of a row come in their order; otherwise any of them comes.</summary>
    public bool HasComboAttack() => GetCurrentUsedWeaponBaseSOData() is { isComboAttack: true };

    /// <summary>During a blow the next one can be asked for.</summary>
    public bool HasChainAttack() => GetCurrentUsedWeaponBaseSOData() is { isChainAttack: true };

    /// <summary>How fast it strikes: its own speed, or that of the kind of weapon, or that of this very one.</summary>
    public float GetCurrentAnimatorAttackSpeed() => currentUsedWeaponItemData switch
    {
        { overrideAttackSpeedMultiplier: true } item => item.attackSpeedMultiplier,
        { weaponBaseData: { overrideAttackSpeedMultiplier: true } kind } => kind.attackSpeedMultiplier,
        _ => _character.unitSOData!.attackSpeedMultiplier,
    };

    /// <summary>Plays the sound of a swing: that of the weapon, or of its kind.</summary>
    internal void PlaySwingSound() => PlayWeaponCue(currentUsedWeaponItemData switch
    {
        { weaponSwingCue: { Length: > 0 } own } => own,
        var item => item?.weaponBaseData?.swingCue ?? "",
    });

    private void PlayWeaponCue(string cue)
    {
        if (cue.Length > 0)
            GameLoop.Current.Sound.Play(cue, Object, volume: 0.7f);
    }

    internal void ShowWeaponTrail() => currentWeaponObject_Right?.weaponTrail?.ShowTrail();
    internal void HideWeaponTrail() => currentWeaponObject_Right?.weaponTrail?.HideTrail();

    // ---- out, and put away

    /// <summary>It hangs on the back. Some things never do: they are always in the hand.</summary>
    public bool IsWeaponSheathed
    {
        get => currentWeaponObject_Right is { IsSheathed: true };
        private set => currentWeaponObject_Right?.IsSheathed = value;
    }

    /// <summary>A scene has taken it out of his hand, and it is nothing that hangs on a back.</summary>
    internal bool IsOutOfSight { get; private set; }

    public bool IsWeaponShowing => currentUsedWeaponItemData != null && !IsWeaponSheathed && !IsOutOfSight;

    internal bool CanBeSheathed => currentWeaponObject_Right is { baseData.autoSheath: true };

    /// <summary>It wears a coat over everything else: what hangs on its back is not seen.</summary>
    public bool IsInCoat
    {
        get;
        set
        {
            field = value;
            _character.characterSkin.ShowOutfit();
        }
    }

    /// <summary>A scene has something else for its hands to do: what it holds hangs on the back, or is out of sight.</summary>
    public bool HasHandsFree
    {
        get;
        set
        {
            field = value;
            _character.characterSkin.ShowOutfit();
        }
    }

    /// <summary>Puts it away at once.</summary>
    public void SheathWeapon() => SheathWeaponCompleted();

    /// <summary>Called when the clip has brought the weapon to the back.</summary>
    internal void SheathWeaponCompleted()
    {
        if (!IsWeaponShowing || !CanBeSheathed)
            return;
        IsWeaponSheathed = true;
        TavroVFXResources.Play("sheath", _character.modelRefs.backAccessoryTransform.Translation);
        PlayWeaponCue(currentUsedWeaponItemData!.weaponBaseData!.unsheathCue);
        _character.characterSkin.ShowOutfit();
    }

    /// <summary>Puts away whatever it holds. A tool, which otherwise stays in the hand, is out of sight until it is used or taken out again.</summary>
    public void HideWeapon()
    {
        SheathWeapon();
        if (!IsWeaponShowing)
            return;
        IsOutOfSight = true;
        _character.characterSkin.ShowOutfit();
    }

    /// <summary>Called when the clip has brought the weapon into the hand.</summary>
    internal void UnSheathWeaponCompleted()
    {
        if (!IsWeaponSheathed && !IsOutOfSight)
            return;
        IsWeaponSheathed = false;
        IsOutOfSight = false;
        _character.characterSkin.ShowOutfit();
    }

    /// <summary>Takes the weapon off its back, to look at it or to be ready.</summary>
    public void DrawWeapon()
    {
        UnSheathWeaponCompleted();
        KeepInHand();
    }

    /// <summary>Keeps the weapon out, which has just been used: players put it away only after a while.</summary>
    internal void KeepInHand() => _untilSheathed = SOGameConfig.core.AUTO_SHEATH_WEAPON_DELAY;

    /// <summary>Puts a weapon away that was not used for a while; called in each step of a player. Whoever walks does not stop for it.</summary>
    internal void PutAwayWhatIsNotUsed()
    {
        if (_untilSheathed <= 0 || !_character.IsOnNeutralState() || (_untilSheathed -= Clock.Delta) > 0 || !IsWeaponShowing)
            return;
        if (_character.curState == TGC.UnitState.Idle && CanBeSheathed)
            _character.animator.Set(UnitFlag.IsWeaponSheathing);
        else
            SheathWeapon();
    }

    // ---- those without a player

    /// <summary>Dresses somebody who has no player, and so no record, or gives him something to hold.</summary>
    public void PutOn(SOItemData item)
    {
        if (item.IsWeapon())
        {
            OnEquipWeapon(item);
            return;
        }
        _givenClothes[(item.equipmentCategory, item.isCostume)] = item;
        ShowWhatWasGiven();
    }

    /// <summary>Takes back what he was dressed in.</summary>
    public void TakeOff(TGC.EquipmentCategory kind, bool isCostume)
    {
        _givenClothes.Remove((kind, isCostume));
        ShowWhatWasGiven();
    }

    private void ShowWhatWasGiven()
    {
        CountWhatWasGiven();
        _character.characterSkin.ShowOutfit();
    }

    /// <summary>It helps him as it would a player. A costume only looks like something.</summary>
    private void CountWhatWasGiven() => _character.combatData.SetEquipment(
        from item in _givenClothes.Values.Append(currentUsedWeaponItemData)
        where item is { isCostume: false }
        from bonus in item.attributes
        select bonus);
}
