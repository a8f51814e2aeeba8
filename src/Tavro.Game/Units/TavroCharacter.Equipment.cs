using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>What it wears and holds. The records are in the equipment inventory of its player; here they are shown and felt.</summary>
public partial class TavroCharacter
{
    private const float PoseTime = 0.225f;

    private readonly List<HeldThing> _shown = [];

    /// <summary>By what it holds and the skill that it uses. Those who fight change them all the time.</summary>
    private readonly Dictionary<(SOWeaponBaseData?, SOSkillLevelData?), ClipSet> _clips = [];

    /// <summary>What somebody without a player has on, by its kind.</summary>
    private readonly Dictionary<(TGC.EquipmentCategory Kind, bool IsCostume), SOItemData> _givenClothes = [];

    private static readonly TGC.EquipmentCategory[] _clothing = [TGC.EquipmentCategory.Armor, TGC.EquipmentCategory.Headgear, TGC.EquipmentCategory.Accessory];

    /// <summary>One for each piece, and the last for the skin.</summary>
    private readonly (Template? Look, SceneObject? Shown)[] _auras = new (Template?, SceneObject?)[_clothing.Length + 1];
    private int _wornVersion = -1;
    private Tween? _posing;

    /// <summary>How the animator holds its arms.</summary>
    private enum PoseState { HandsFree, WeaponOut, Holding, Pushing }

    /// <summary>What is in the weapon slot: a weapon, a tool, or seeds.</summary>
    public SOItemData? currentUsedWeaponItemData { get; private set; }
    public TavroSavePlayer.InventorySaveData? currentUsedWeaponSaveData { get; private set; }

    /// <summary>The thing itself, for a weapon or a tool.</summary>
    public TavroWeaponObject? currentWeaponObject_Right { get; private set; }

    /// <summary>The kind of its weapon; null for empty hands and for those who fight without.</summary>
    public SOWeaponBaseData? GetCurrentUsedWeaponBaseSOData() => unitSOData is { needWeaponToAttack: false } ? null : currentWeaponObject_Right?.baseData;

    /// <summary>How an item is held or worn: its place on the body, and whether it is put away.</summary>
    public static Func<SOItemData, bool, HeldThing?> GripOf { get; set; } = static (_, _) => null;

    /// <summary>The body of a unit that looks like this, with this face.</summary>
    public static Func<SOUnitData, PlayerLook, TGC.UnitExpression, Rig?> BodyOf { get; set; } = static (_, _, _) => null;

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
        if (player.playerSaveData is { } record && !save.HasCharacterSkin(record.skinID) && config.defaultPlayerSkinData.ElementAtOrDefault(record.playerIndex) is { } usual)
            save.ChangePlayerSkin(record, usual.id);
        currentUsedWeaponSaveData = GetEquipped(config.WEAPON_INVENTORY_SLOTINDEX);
        int[] slots = [config.WEAPON_INVENTORY_SLOTINDEX, config.ARMOR_INVENTORY_SLOTINDEX, config.HEADGEAR_INVENTORY_SLOTINDEX, config.ACC_INVENTORY_SLOTINDEX];
        combatData.SetEquipment(slots.Select(GetEquipped).OfType<TavroSavePlayer.InventorySaveData>().Where(record => record.itemSOData != null));
        VitalsChanged.Raise();
        if (currentUsedWeaponSaveData?.itemSOData is var weapon && weapon != currentUsedWeaponItemData)
            OnEquipWeapon(weapon);
        else
            ShowOutfit();
    }

    /// <summary>Takes something in its hand in place of what was there; null empties it. A new weapon is out when the old one was, and when it is one that is never put away.</summary>
    public virtual void OnEquipWeapon(SOItemData? weapon)
    {
        bool wasOut = IsWeaponShowing;
        HideWeaponTrail();
        currentUsedWeaponItemData = weapon;
        currentWeaponObject_Right = weapon?.weaponBaseData == null ? null : new(this, weapon);
        IsWeaponSheathed = CanBeSheathed && !wasOut;
        UseClips();
        if (currentWeaponObject_Right is { } held)
            combatData.SetWeapon(held.baseData, held.itemData);
        else
            combatData.ResetAttackVariables(unitSOData!);
        if (weapon is { showQuantityDisplay: true } or { subCategory: TGC.ItemSubCategory.Seed })
            player?.TriggerUIQuantityDisplay();
        ShowOutfit();
    }

    /// <summary>Its own clips, over them those of its weapon, and the blows that it can give now.</summary>
    private void UseClips()
    {
        var hands = (currentWeaponObject_Right?.baseData, currentUsedSkillLevelSOData);
        if (!_clips.TryGetValue(hands, out var clips))
            _clips[hands] = clips = MakeClips();
        animator.Clips = clips;
    }

    private ClipSet MakeClips()
    {
        var clips = new ClipSet(animationSOData?.clips ?? []);
        if (currentWeaponObject_Right is { } held)
            clips = held.baseData.clips.Over(clips);
        for (int i = 0; i < Attacks.Length; i++)
            if (Attacks[i].attackAnimation is { } blow)
                clips[$"Attack{i + 1}"] = blow;
        AddSkillClips(clips);
        return clips;
    }

    // ---- out, and put away

    /// <summary>It hangs on the back. Some things never do: they are always in the hand.</summary>
    public bool IsWeaponSheathed
    {
        get => currentWeaponObject_Right is { IsSheathed: true };
        private set => currentWeaponObject_Right?.IsSheathed = value;
    }

    public bool IsWeaponShowing => currentUsedWeaponItemData != null && !IsWeaponSheathed;

    private bool CanBeSheathed => currentWeaponObject_Right is { baseData.autoSheath: true };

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
        TavroVFXResources.Play("sheath", modelRefs.backAccessoryTransform.Translation);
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

    /// <summary>A scene has something else for its hands to do: what it holds hangs on the back, or is out of sight.</summary>
    public bool HasHandsFree
    {
        get;
        set
        {
            field = value;
            ShowOutfit();
        }
    }

    private void ShowOutfit()
    {
        ShowFace();
        // What others have put into its hands stays there.
        foreach (var thing in _shown)
            Figure.Held.Remove(thing);
        _shown.Clear();
        // Nobody takes a hoe to bed, and some work needs both hands.
        var held = curState != TGC.UnitState.Sleep && (CanBeSheathed || !HasHandsFree && !NeedsFreeHands(curState)) ? Wear(currentUsedWeaponItemData, IsWeaponSheathed || HasHandsFree) : null;
        currentWeaponObject_Right?.Shown = held;
        Wear(Seen(TGC.EquipmentCategory.Headgear));
        Wear(Seen(TGC.EquipmentCategory.Accessory));
        if (curState is TGC.UnitState.Eat or TGC.UnitState.Drink)
            Wear(currentUsedItemData);
        ShowAuras();
        TakePose(isCarryingItem || !HasHandsFree && currentUsedWeaponItemData?.IsSeed() == true ? PoseState.Holding
            : curState == TGC.UnitState.Pushing ? PoseState.Pushing
            : IsWeaponShowing && !HasHandsFree ? PoseState.WeaponOut : PoseState.HandsFree);

        HeldThing? Wear(SOItemData? item, bool isPutAway = false)
        {
            if (item == null || GripOf(item, isPutAway) is not { } thing)
                return null;
            _shown.Add(thing);
            Figure.Held.Add(thing);
            return thing;
        }
    }

    /// <summary>What is seen of its clothes: a costume covers what is worn below it, which goes on helping.</summary>
    private SOItemData? Seen(TGC.EquipmentCategory kind)
    {
        var (config, look) = (SOGameConfig.core, Look);
        return kind switch
        {
            TGC.EquipmentCategory.Armor => look.Armor ?? GetEquipped(config.ARMOR_INVENTORY_SLOTINDEX)?.itemSOData,
            TGC.EquipmentCategory.Headgear => look.Headgear ?? GetEquipped(config.HEADGEAR_INVENTORY_SLOTINDEX)?.itemSOData,
            _ => look.Accessory ?? GetEquipped(config.ACC_INVENTORY_SLOTINDEX)?.itemSOData,
        } ?? _givenClothes.GetValueOrDefault((kind, true)) ?? _givenClothes.GetValueOrDefault((kind, false));
    }

    /// <summary>Dresses somebody who has no player, and so no record, or gives him something to hold.</summary>
    public void PutOn(SOItemData item)
    {
        if (item.IsWeapon())
        {
            OnEquipWeapon(item);
            return;
        }
        _givenClothes[(item.equipmentCategory, item.isCostume)] = item;
        ShowOutfit();
    }

    /// <summary>Takes back what he was dressed in.</summary>
    public void TakeOff(TGC.EquipmentCategory kind, bool isCostume)
    {
        _givenClothes.Remove((kind, isCostume));
        ShowOutfit();
    }

    /// <summary>What shines or falls off what it wears: each piece has its own.</summary>
    private void ShowAuras()
    {
        for (int i = 0; i < _clothing.Length; i++)
        {
            var worn = Seen(_clothing[i]);
            ShowAura(ref _auras[i], worn?.equipmentAuraVFX, worn?.equipmentAuraOffset ?? default);
        }
        ShowAura(ref _auras[^1], SOGameDatabase.core.GetPlayerSkinData(Look.SkinID ?? "")?.auraVFX, default);
    }

    private void ShowAura(ref (Template? Look, SceneObject? Shown) aura, Template? look, Vector3 offset)
    {
        if (IsHidden)
            look = null;
        if (aura.Look == look)
            return;
        TavroVFXResources.End(aura.Shown);
        aura = (look, TavroVFXResources.Begin(look, Object));
        aura.Shown?.LocalPosition = offset;
    }

    private PlayerLook Look => TriedOn ?? player?.playerSaveData?.Look ?? default;

    /// <summary>What he has on before a mirror while he makes up his mind. His record knows nothing of it; null takes it off again.</summary>
    public PlayerLook? TriedOn
    {
        get;
        set
        {
            field = value;
            ShowOutfit();
        }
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

    internal void ShowWeaponTrail() => currentWeaponObject_Right?.weaponTrail?.ShowTrail();
    internal void HideWeaponTrail() => currentWeaponObject_Right?.weaponTrail?.HideTrail();
}
