/*
 * Creates each type of menu at its first opening and keeps it for later ones. Opening closes
 * whatever menu the player has open, then registers and activates the new one.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The menus of one player. One of them is open at a time.</summary>
public sealed class OwnMenus : TavroBehaviour
{
    private readonly Dictionary<Type, TavroPlayerMenu> _menus = [];
    private TavroPlayer _player = null!;

    protected override void OnWake() => _player = Get<TavroPlayer>();

    internal T Open<T>(Action<T>? prepare, TavroInteractableObject? thing) where T : TavroPlayerMenu, new()
    {
        _player.CloseMenu();
        _player.actionCircularShortcut?.Deactivate();
        if (!_menus.TryGetValue(typeof(T), out var menu))
        {
            menu = _menus[typeof(T)] = new T { player = _player };
            new SceneObject($"{typeof(T).Name}_{_player.PlayerIndex}") { Active = false, Components = { menu } }.Spawn(Object);
        }
        // Runs at every opening and before activation, so a menu used again starts with what this
        // caller sets.
        prepare?.Invoke((T)menu);
        _player.MenuOpened(menu, thing);
        menu.Activate();
        return (T)menu;
    }

    internal void Closed(TavroPlayerMenu menu)
    {
        // A menu that is no longer the active one must not take the focus from its successor.
        if (_player.activePlayerMenu != menu)
            return;
        _player.MenuClosed();
        _player.gamepadUISelectionMgr.SetActiveItem(null);
    }
}
