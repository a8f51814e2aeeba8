using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Something to read: the text stands over it until the reader walks off. It can also be a thing with nothing written on it.</summary>
public sealed partial class TavroInteractableObjectRoadSign : TavroInteractableObject
{
    private const float WalksOffAt = 1;

    private readonly Routine _reading = new();

    /// <summary>The term of what it says.</summary>
    public string popupString { get; init; } = "";

    /// <summary>Seconds after which it can be read no more; 0 leaves that to the reader.</summary>
    public float autoDisableTime { get; init; }

    /// <summary>Ids of what the text names by number: "%_ISLAND_0" is the name of the first island here.</summary>
    public string[] islandData { get; init; } = [];
    public string[] itemData { get; init; } = [];
    public string[] unitData { get; init; } = [];
    public string[] stringData { get; init; } = [];

    [GeneratedRegex("%_(ISLAND|ITEM|UNIT|STR)_([0-9]+)")]
    private static partial Regex Placeholder { get; }

    /// <summary>What stands there, with all names filled in. A number that stands for nothing is left.</summary>
    public string DecryptText(string text) => Placeholder.Replace(text, match =>
    {
        var (ids, family) = match.Groups[1].Value switch { "ISLAND" => (islandData, "Island/"), "ITEM" => (itemData, "Items/"), "UNIT" => (unitData, "Units/"), _ => (stringData, "") };
        if (!int.TryParse(match.Groups[2].Value, NumberStyles.None, CultureInfo.InvariantCulture, out int index) || index >= ids.Length)
            return match.Value;
        return family.Length > 0 ? GameLoop.Current.Terms.Translate(family + ids[index]) : ids[index];
    });

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (popupString.Length > 0 && interactedPlayer == null)
            yield return new("Read", Read);
    }

    private void Read(TavroPlayer reader)
    {
        if (reader.character is not { } character || !Occupy(reader))
            return;
        character.LookToTarget(Object.Position);
        _reading.Start(IERead(character), this);
    }

    private IEnumerator<Wait> IERead(TavroCharacter reader)
    {
        var popup = Object.GetOrAdd<TavroPopupText>();
        popup.Show(DecryptText(GameLoop.Current.Terms.Translate(popupString)));
        for (float time = 0; autoDisableTime == 0 || time < autoDisableTime; time += Clock.Delta)
        {
            yield return Wait.Frame;
            if (!reader.IsLive() || !reader.IsActive() || Vector3.Distance(reader.Object.Position, Object.Position) > Reach + WalksOffAt)
                break;
        }
        popup.Hide();
        interactedPlayer = null;
    }
}

/// <summary>What is written on a thing, over it.</summary>
public sealed class TavroPopupText : TavroUIOverObject
{
    private const float FadeIn = 0.25f, FadeOut = 0.2f;

    private readonly Label _text = new("", 23) { Wrap = true, W = 400, Align = Align.Center };

    protected override float Height => Get<TavroInteractableObject>().PromptHeight;
    protected override int ScreenOrder => UIKit.WorldOrder + 1;
    protected override bool StaysInPicture => true;
    protected override Widget MakePlate() => new Column { Skin = Theme.Note, Pad = new(26, 16, 26, 20), Active = false, Children = { _text } };

    public void Show(string text)
    {
        (_text.Text, Plate.Active, Plate.Alpha) = (text, true, 0);
        Plate.FadeTo(1, FadeIn);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    public void Hide() => Plate.FadeTo(0, FadeOut).Then(() => Plate.Active = false);
}

/// <summary>Fills a watering can.</summary>
public sealed class TavroInteractableObjectWater : TavroInteractableObject
{
    private const float ScoopTime = 1, FullAfter = 0.4f;

    /// <summary>How one bends down to it.</summary>
    public Clip? interactionClip { get; init; }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (player.character?.currentUsedWeaponItemData is { weaponBaseData.id: TGC.WeaponBase.Watering_Can } can && player.character.currentUsedWeaponSaveData!.curAmmunition < can.ammunition)
            yield return new("FillWater", Fill);
    }

    private void Fill(TavroPlayer player)
    {
        var character = player.character!;
        character.LookToTarget(Object.Position);
        if (interactionClip != null)
            character.DoConversationAnimation(interactionClip, forSeconds: ScoopTime);
        Routine.After(FullAfter, () => Scoop(player, character), this);
    }

    /// <summary>He may hold something else by now.</summary>
    private static void Scoop(TavroPlayer player, TavroCharacter character)
    {
        TavroVFX.Play("splash", character.Object.Position + character.Object.Forward * 0.6f, "splash");
        if (character.currentUsedWeaponItemData is not { weaponBaseData.id: TGC.WeaponBase.Watering_Can } can)
            return;
        character.currentUsedWeaponSaveData!.curAmmunition = can.ammunition;
        TavroUserData.GetSelectedPlayerData()!.ItemsChanged();
        player.TriggerUIQuantityDisplay();
        player.RequestNotification("drop", GameLoop.Current.Terms.Translate("Notification/WaterFilled"));
    }
}

/// <summary>A place to sleep.</summary>
public sealed class TavroInteractableObjectBed : TavroInteractableObject
{
    /// <summary>Where one climbs in, and where one's feet lie, seen from the bed.</summary>
    public Vector3 Edge { get; init; } = new(1, 0, 0.2f);
    public Vector3 Feet { get; init; } = new(0, 0.2f, 0.93f);

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        // The first player says when the day is over.
        if (player.character is { isMaster: true })
            yield return new("Sleep", _ => TavroMainController.core?.PlayerShowSleepConfirmation(this));
    }
}

/// <summary>Can be picked up and put somewhere else.</summary>
public sealed class TavroInteractableObjectTransferable : TavroInteractableObject
{
    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player) => [new("Carry", carrier => carrier.character?.OnCarrying(this))];

    protected override void Restore(string[] parameters)
    {
        // One of the scene stands where it was last put down.
        if (interactableObjectSaveData is { mode: TGC.IslandObjectMode.Premade } record && record.interactablePosition != default)
            (Object.Position, Object.Yaw) = (record.interactablePosition, record.interactableEulerAngle.Y);
    }
}

/// <summary>What players have built. Some kinds give something every few days, and some can grow. The hammer takes it down again.</summary>
public sealed class TavroInteractableObjectBuilding : TavroInteractableObject
{
    private int _shownLevel;

    private TavroBuildingUpgradeData? Level => interactableSOData?.upgradeData.ElementAtOrDefault((interactableObjectSaveData?.level ?? 1) - 1);

    public override float InitialPayout => Level?.restockTime ?? 0;

    /// <summary>They work on its next level: meanwhile it gives nothing.</summary>
    public bool IsUpgrading => interactableObjectSaveData is { IsUpgrading: true };

    private bool Pays => Level is { drops.Length: > 0, restockTime: > 0 };
    public bool IsPayoutReady => Pays && !IsUpgrading && interactableObjectSaveData!.payoutElapsed <= 0;
    protected override bool HasIndicator => Pays || base.HasIndicator;
    public override string IndicatorIcon => IsPayoutReady ? Level!.drops[0].item?.icon ?? "" : base.IndicatorIcon;

    protected override void Restore(string[] parameters) => _shownLevel = interactableObjectSaveData!.level;

    /// <summary>Begins the work on its next level. False when there is none, or they are at it already.</summary>
    public bool Upgrade()
    {
        if (interactableObjectSaveData is not { IsUpgrading: false } record || interactableSOData?.upgradeData.ElementAtOrDefault(record.level) is not { } next)
            return false;
        (record.IsUpgrading, record.upgradeElapsed) = (true, next.upgradeTime);
        if (next.upgradeTime <= 0)
        {
            UpgradeFinish(record);
            ShowLevel();
        }
        return true;
    }

    protected override void PassDay(bool isRaining)
    {
        var record = interactableObjectSaveData!;
        if (!record.IsUpgrading)
            record.payoutElapsed = MathF.Max(0, record.payoutElapsed - 1);
        else if (--record.upgradeElapsed <= 0)
            UpgradeFinish(record);
    }

    private void UpgradeFinish(TavroSavePlayer.IslandInteractableObjectSaveData record) =>
        (record.IsUpgrading, record.upgradeElapsed, record.level, record.payoutElapsed) = (false, 0, record.level + 1, interactableSOData!.upgradeData[record.level].restockTime);

    protected override void DaysPassed(bool isRaining) => ShowLevel();

    /// <summary>A new one looks different.</summary>
    private void ShowLevel()
    {
        if (_shownLevel != interactableObjectSaveData!.level)
            TavroWorldMgr.core!.Rebuild(this);
    }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (IsPayoutReady)
            yield return new("Collect", collector => CollectPayout(collector)) { State = TGC.UnitState.Harvesting };
        if (interactableObjectSaveData?.mode == TGC.IslandObjectMode.UGC)
            yield return new("Destroy", _ => TakeDown()) { Key = 3, State = TGC.UnitState.HammeringWall, Tool = TGC.WeaponBase.Hammer };
    }

    /// <summary>False when something did not fit: it stays ready for the rest.</summary>
    public bool CollectPayout(TavroPlayer player)
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        foreach (var drop in Level!.drops)
        {
            if (drop.item == null || save.CheckIfInventoryFullAndShowNotification(player, drop.item.GetInventoryID(player.SaveID, player), drop.item, drop.quantity))
                return false;
            TavroMainController.core?.AddItem(player, drop.item, drop.quantity);
        }
        interactableObjectSaveData!.payoutElapsed = Level.restockTime;
        player.character?.LookToTarget(Object.Position);
        return true;
    }

    public override bool IsWorkableWith(SOItemData tool) => tool.weaponBaseData?.id == TGC.WeaponBase.Hammer && interactableObjectSaveData?.mode == TGC.IslandObjectMode.UGC;
    public override void TakeHit(TavroCharacter character, SOItemData tool) => TakeDown();

    /// <summary>Whoever built it gets it back.</summary>
    private void TakeDown()
    {
        TavroVFX.Play("dust", Object.Position, TavroAudioResources.buildingDestroyCue);
        if (interactableSOData?.itemData is { } item)
            TavroItemObjectLootSpawner.Drop(Object.Position + Vector3.UnitY * 0.4f, [(item, 1)]);
        TavroWorldMgr.core!.RemoveIslandInteractableObject(this);
    }
}
