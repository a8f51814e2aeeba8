using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// What the interface hears of him, and what the rules know of his menus: whether he has one open, and at what. How all of that looks they do not know.
/// </summary>
public sealed partial class TavroPlayer
{
    private long _menuClosedAt = -1;

    /// <summary>What is hung on his avatar now wakes together with it.</summary>
    public Signal<SceneObject> AvatarMade { get; } = new();

    /// <summary>His avatar has all that he wears and knows.</summary>
    public Signal AvatarReady { get; } = new();

    /// <summary>What he holds is running out: he is to see what is left.</summary>
    public Signal<(SOItemData Item, TavroSavePlayer.InventorySaveData? Record)> SupplyChanged { get; } = new();

    /// <summary>He is to see a menu. Some show a thing, or what is sold there.</summary>
    public Signal<(TavroPlayerMenuResourcesRef.MenuName Menu, TavroInteractableObject? Thing, SOShopData? Shop)> MenuAsked { get; } = new();

    /// <summary>He is to write the game down, or read another one; told when he has closed the list.</summary>
    public Signal<Action> SavesAsked { get; } = new();

    /// <summary>The pad with which he played is gone, and he has nothing else in his hands.</summary>
    public Signal HandsEmptied { get; } = new();

    public IOpenMenu? OpenMenu { get; private set; }
    public bool HasActiveMenu => OpenMenu != null;

    /// <summary>He chooses from the ring around his avatar: his keys mean that.</summary>
    public bool IsCircularActionShortcutActive { get; internal set; }

    /// <summary>He closed one in this very step: its key has done its work.</summary>
    public bool HadActiveMenu => _menuClosedAt == Clock.Steps;

    /// <summary>What he has opened it at.</summary>
    public TavroInteractableObject? OpenedThing { get; private set; }

    /// <summary>Opens a menu of his; what was open closes first.</summary>
    public void SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName menu, TavroInteractableObject? thing = null, SOShopData? shop = null) =>
        MenuAsked.Raise((menu, thing, shop));

    public void CloseMenu() => OpenMenu?.Deactivate();

    /// <summary>He reads this one now. The world's clock rests as long as anybody has one open.</summary>
    internal void MenuOpened(IOpenMenu menu, TavroInteractableObject? thing)
    {
        OpenMenu = menu;
        OpenedThing = thing;
        TavroUIDayAndNightTime.core?.Pause();
    }

    internal void MenuClosed()
    {
        OpenMenu = null;
        OpenedThing = null;
        _menuClosedAt = Clock.Steps;
        if (!TavroGameData.IsEventPlaying())
            TavroUIDayAndNightTime.core?.Resume();
    }

    /// <summary>Shows for a moment what is left of what he holds.</summary>
    public void TriggerUIQuantityDisplay()
    {
        if (character is { equipment.currentUsedWeaponItemData: { } item })
            SupplyChanged.Raise((item, character.equipment.currentUsedWeaponSaveData));
    }
}
