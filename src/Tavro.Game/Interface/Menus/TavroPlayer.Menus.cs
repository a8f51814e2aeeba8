using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What of the interface is a player's own: his focus, what he always sees, and the menus that he opens.</summary>
public sealed partial class TavroPlayer
{
    private readonly Dictionary<Type, TavroPlayerMenu> _menus = [];

    public TavroGamePadUISelectionMgr gamepadUISelectionMgr => field ??= Get<TavroGamePadUISelectionMgr>();
    public TavroUIPlayerHUD? uiPlayerHUD { get => field.Live(); private set; }
    public TavroUICircularActionShortcut? actionCircularShortcut => character?.Find<TavroUICircularActionShortcut>();

    /// <summary>The menu he has open, if any.</summary>
    public TavroPlayerMenu? activePlayerMenu => (TavroPlayerMenu?)OpenMenu;

    /// <summary>A player for the title: keys and a focus, nothing else.</summary>
    public static TavroPlayer MakeForTitle()
    {
        var player = new TavroPlayer();
        _ = new SceneObject("title player") { Components = { new TavroInput(), new TavroGamePadUISelectionMgr(), new TavroGameGlobalKeyboardInput(), player } };
        return player;
    }

    /// <summary>What stands at the edge of the picture for him.</summary>
    internal void AddHud()
    {
        uiPlayerHUD = new TavroUIPlayerHUD { player = this };
        new SceneObject($"PlayerHUD_{PlayerIndex}") { Components = { uiPlayerHUD } }.Spawn(Object);
    }

    // ---- menus

    /// <summary>Opens a menu of his; what was open closes first.</summary>
    /// <param name="thing">What he opens it at.</param>
    public T SetActivePlayerMenu<T>(Action<T>? prepare = null, TavroInteractableObject? thing = null) where T : TavroPlayerMenu, new()
    {
        CloseMenu();
        actionCircularShortcut?.Deactivate();
        if (!_menus.TryGetValue(typeof(T), out var menu))
        {
            menu = _menus[typeof(T)] = new T { player = this };
            new SceneObject($"{typeof(T).Name}_{PlayerIndex}") { Active = false, Components = { menu } }.Spawn(Object);
        }
        prepare?.Invoke((T)menu);
        MenuOpened(menu, thing);
        menu.Activate();
        return (T)menu;
    }

    internal void OnDeactivatePlayerMenu(TavroPlayerMenu menu)
    {
        if (activePlayerMenu != menu)
            return;
        MenuClosed();
        gamepadUISelectionMgr.SetActiveItem(null);
    }
}
