using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The part of a thing that moves when it is opened: a lid, the leaf of a door.</summary>
public sealed class Leaf(SceneObject part)
{
    /// <summary>Where it is then, beside its place; and how it is turned, in degrees about its axes.</summary>
    public Vector3 OpenPosition { get; init; }
    public Vector3 OpenEuler { get; init; }
    public float Time { get; init; } = 0.5f;

    private readonly Vector3 _closedAt = part.LocalPosition;

    public void Move(bool open, bool withAnimation)
    {
        var turn = open ? OpenEuler * (MathF.PI / 180) : default;
        float time = withAnimation ? Time : 0;
        part.MoveLocalTo(_closedAt + (open ? OpenPosition : default), time);
        part.TurnTo(Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z), time);
    }
}

/// <summary>What can be locked by hand opens for a player who has the key, and takes it.</summary>
public abstract class TavroInteractableObjectLocked : TavroInteractableObjectTrigger
{
    /// <summary>The item that it wants, and how many of it; empty for none.</summary>
    public string keyItemData { get; init; } = "";
    public int quantity { get; init; } = 1;

    /// <summary>What moves when it opens.</summary>
    public Leaf? Leaf { get; init; }

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;
    private SOItemData? Key => SOGameDatabase.core.GetItemData(keyItemData);

    protected TavroInteractableObjectLocked() => (activateOnTriggerEnter, deactivateOnTriggerExit) = (false, false);

    public bool IsCanOpen(TavroPlayer player) => Key is not { } key || Save.GetSavedItemQuantity(key.GetInventoryID(player.SaveID, player), key) >= quantity;

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (!IsActive && interactedPlayer == null)
            yield return new("Open", opener => Activate(opener.character));
        else if (IsActive && !IsLocked && interactedPlayer == null)
            yield return new("Close", closer => Deactivate(closer.character));
    }

    /// <summary>There is room for what it gives.</summary>
    protected virtual bool HasRoom(TavroPlayer player) => true;

    protected sealed override bool MaySwitch(TavroCharacter activator, bool on)
    {
        if (activator.player is not { } player)
            return false;
        if (!on)
            return true;
        if (!IsCanOpen(player))
        {
            Tremble();
            player.Warn("Notification/NeedKeyToOpen", Key!.icon, $" ({GameLoop.Current.Terms.Translate(Key.NameTerm)})");
            return false;
        }
        if (!HasRoom(player) || !Occupy(player))
            return false;
        activator.LookToTarget(Object.Position);
        if (Key is { } key)
        {
            Save.UseItemData(key.GetInventoryID(player.SaveID, player), key, quantity);
            player.UseItemNotification(key);
        }
        return true;
    }
}

/// <summary>A treasure chest. It is opened once, and stays open.</summary>
public sealed class TavroInteractableObjectChest : TavroInteractableObjectLocked
{
    private const float ShownAfter = 1;

    /// <summary>Item ids with their quantities.</summary>
    public required (string Item, int Quantity)[] loots { get; init; }

    private IEnumerable<(SOItemData Item, int Quantity)> Loots => loots.Select(loot => (SOGameDatabase.core.GetItemData(loot.Item)!, loot.Quantity));

    protected override bool HasRoom(TavroPlayer player)
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        return Loots.ToList() is [var (item, count)]
            ? !save.CheckIfInventoryFullAndShowNotification(player, item.GetInventoryID(player.SaveID, player), item, count)
            : save.CheckIfInventoryHasSpaceAndShowNotification(player, player.SaveID, Loots.Count(loot => loot.Item.itemType == TGC.ItemType.Default), showNotification: true);
    }

    protected override void Switched(bool withAnimation)
    {
        Leaf?.Move(IsActive, withAnimation);
        if (!IsActive)
            return;
        if (!IsLocked)
            SetLocked(true);
        if (interactedPlayer is not { } player)
            return;
        // It is theirs as soon as it is open; what one sees comes after.
        TavroAudioResources.Play(TavroAudioResources.openChestCue);
        foreach (var (item, count) in Loots)
            TavroMainController.core?.AddItem(player, item, count, showNotification: false);
        Routine.After(ShownAfter, () => Show(player), this);
    }

    private void Show(TavroPlayer player)
    {
        interactedPlayer = null;
        TavroVFX.Play("sparkle", Object.Position + Vector3.UnitY * 0.7f, TavroAudioResources.getRareItemCue);
        foreach (var (item, count) in Loots)
            TavroMainController.core?.ShowAddedItem(player, item, count);
    }
}

/// <summary>A door with a leaf. Behind it there may be a way to somewhere else, which opens with it.</summary>
public sealed class TavroInteractableObjectDoor : TavroInteractableObjectLocked
{
    /// <summary>Blocks the doorway while it is closed.</summary>
    public Engine.Physics.Hull? midCollider { get; init; }

    /// <summary>Once opened it stays so.</summary>
    public bool lockWhenActivate { get; init; }
    public TavroIslandTeleporter? activatedPortal { get; init; }

    protected override void Switched(bool withAnimation)
    {
        Leaf?.Move(IsActive, withAnimation);
        if (midCollider != null)
            midCollider.Enabled = !IsActive;
        if (withAnimation)
            GameLoop.Current.Sound.Play(IsActive ? TavroAudioResources.openDoorCue : TavroAudioResources.closeDoorCue, Object.Position);
        if (IsActive && lockWhenActivate && !IsLocked)
            SetLocked(true);
        Routine.After(withAnimation ? Leaf?.Time ?? 0 : 0, MoveComplete, this);
    }

    private void MoveComplete()
    {
        interactedPlayer = null;
        if (IsActive)
            activatedPortal?.EnablePortal();
        else
            activatedPortal?.DisablePortal();
    }
}

/// <summary>A chest with an inventory. Chests of one id share what is in them.</summary>
public sealed class TavroInteractableObjectChestInventory : TavroInteractableObject
{
    private const float LidTime = 0.35f;

    /// <summary>Empty: it has an inventory of its own.</summary>
    public string sharedInventoryId { get; init; } = "";

    public string InventoryId => sharedInventoryId.Length > 0 ? sharedInventoryId : $"ChestInventory_{interactableObjectSaveData!.saveId}";

    /// <summary>Whether it sells over night what is put in.</summary>
    public bool IsSellingBox { get; init; }

    /// <summary>What lies in it when it is opened for the first time: item ids with their quantities.</summary>
    public (string Item, int Quantity)[] initialItems { get; init; } = [];

    public Leaf? Lid { get; init; }

    /// <summary>A story holds it shut.</summary>
    public bool IsLocked { get; set; }

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player)
    {
        if (interactedPlayer == null)
            yield return new(IsSellingBox ? "Sell" : "Open", Open);
    }

    private void Open(TavroPlayer player)
    {
        if (IsLocked)
        {
            Tremble();
            TavroMainController.core?.RequestGlobalNotification(TavroGameplayResources.notif_exclamationRedSprite, GameLoop.Current.Terms.Translate("Notification/ChestIsLocked"), TavroAudioResources.ui_invalidCue);
            return;
        }
        if (!Occupy(player))
            return;
        Fill(player);
        Lid?.Move(open: true, withAnimation: true);
        GameLoop.Current.Sound.Play(TavroAudioResources.openChestCue, Object.Position);
        player.character?.LookToTarget(Object.Position);
        Routine.After(Lid == null ? 0 : LidTime, () => player.SetActivePlayerMenu<TavroMenuChestInventory>(menu => menu.Chest = this), this);
    }

    /// <summary>The first time somebody looks into it. What belongs into no chest goes to him at once.</summary>
    private void Fill(TavroPlayer player)
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        if (save.GetInventoryData(InventoryId) != null)
            return;
        int slots = interactableSOData?.availableSlots ?? 15;
        save.AddInventoryData(InventoryId, Math.Max(slots, SOGameConfig.core.MAX_INVENTORY_CHEST_SLOTS), slots);
        foreach (var (id, quantity) in initialItems)
        {
            var item = SOGameDatabase.core.GetItemData(id)!;
            if (item.GetInventoryID(InventoryId) == InventoryId)
                save.GetNewItemData(InventoryId, item, quantity);
            else
                TavroMainController.core?.AddItem(player, item, quantity);
        }
    }

    /// <summary>The menu was closed.</summary>
    public void Close()
    {
        Lid?.Move(open: false, withAnimation: true);
        GameLoop.Current.Sound.Play(TavroAudioResources.closeChestCue, Object.Position);
        interactedPlayer = null;
    }
}
