using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What can be locked by hand opens for a player who has the key, and takes it.</summary>
public abstract class TavroInteractableObjectLocked : TavroInteractableObjectTrigger
{
    /// <summary>The item that it wants, and how many of it; empty for none.</summary>
    [Names<SOItemData>] public string keyItemData { get; init; } = "";
    public int quantity { get; init; } = 1;

    /// <summary>Whoever has no key hears what is missing.</summary>
    public bool showNotificationWhenFailedToOpen { get; init; } = true;

    /// <summary>What moves when it opens.</summary>
    public Leaf? Leaf { get; init; }

    private SOItemData? Key => SOGameDatabase.core.GetItemData(keyItemData);

    protected TavroInteractableObjectLocked() => (activateOnTriggerEnter, deactivateOnTriggerExit) = (false, false);

    /// <summary>To a key that does not exist it never opens.</summary>
    public bool IsCanOpen(TavroPlayer player) => keyItemData.Length == 0 || Key is { } key && Save.Items.GetSavedItemQuantity(player.SaveID, key) >= quantity;

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (!IsActive && interactedPlayer == null)
            yield return new("Open", opener => Activate(opener.character));
        else if (IsActive && !IsLocked && interactedPlayer == null)
            yield return new("Close", closer => Deactivate(closer.character));
        foreach (var note in ReadNote(key: IsActive && IsLocked ? 0 : 1))
            yield return note;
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
            if (!showNotificationWhenFailedToOpen)
                return false;
            if (Key is { } wanted)
                player.Warn("Notification/NeedKeyToOpen", wanted.icon);
            else
                player.Warn("Notification/ChestIsLocked");
            return false;
        }
        if (!HasRoom(player) || !Occupy(player))
            return false;
        activator.LookToTarget(Object.Position);
        if (Key is { } key)
        {
            Save.Items.UseItemData(player.SaveID, key, quantity);
            player.UseItemNotification(key);
        }
        return true;
    }
}
