using Tavro.Engine;

namespace Tavro.Game;

/// <summary>One local player: his record, his avatar, his keys, and whatever of the interface is his. The title has one too, without an avatar.</summary>
public sealed class TavroPlayer : TavroBehaviour
{
    private const double inventoryFullDelay = 1.25;

    private readonly Dictionary<Type, TavroPlayerMenu> _menus = [];
    private readonly HashSet<string> _isTold = [];
    private long _menuClosedAt = -1;
    private double _mayTellFullFrom;

    public TavroSavePlayer.PlayerSaveData? playerSaveData { get; set; }
    public TavroCharacterPlayer? character { get => field.Live(); set; }

    /// <summary>Through this he leads his avatar.</summary>
    public TavroCharacterActionNetwork? characterActionNetwork => character?.Find<TavroCharacterActionNetwork>();

    public TavroInput baseInput { get; private set; } = null!;
    public TavroGamePadUISelectionMgr gamepadUISelectionMgr { get; private set; } = null!;
    public TavroGameGlobalKeyboardInput gameGlobalInput { get; private set; } = null!;
    public TavroMapGridAreaSelector gridAreaSelector { get; private set; } = null!;
    public TavroStructurePlacementMgr structurePlacementMgr { get; private set; } = null!;
    public TavroIslandObjectActionSelector islandObjectActionSelector { get; private set; } = null!;
    public TavroUIPlayerHUD? uiPlayerHUD { get => field.Live(); set; }
    public TavroUICircularActionShortcut? actionCircularShortcut => character?.Find<TavroUICircularActionShortcut>();

    /// <summary>The menu he has open, if any.</summary>
    public TavroPlayerMenu? activePlayerMenu { get; private set; }

    public string SaveID => playerSaveData?.id ?? "";
    public int PlayerIndex => playerSaveData?.playerIndex ?? 0;

    /// <summary>The picture of him in the skin and the hair that he wears.</summary>
    public string portrait => playerSaveData?.Look.Portrait is { Length: > 0 } look && GameLoop.Current.Interface.Icons.Has(look) ? look : character?.unitSOData?.id ?? "";

    /// <summary>What he is called: as his character, until he has written a name of his own.</summary>
    public string nameTerm => playerSaveData is { _name: { Length: > 0 } name } && name != $"P{PlayerIndex + 1}" ? name : character?.unitSOData?.NameTerm ?? "";

    public bool HasActiveMenu => activePlayerMenu != null;

    /// <summary>He closed one in this very step: its key has done its work.</summary>
    public bool HadActiveMenu => _menuClosedAt == Clock.Steps;

    /// <summary>The first player there is, in a game or at the title.</summary>
    public static TavroPlayer? First => TavroPlayerController.core?.players.FirstOrDefault() ?? TavroTitleScreenController.core?.player;

    protected override void OnWake()
    {
        (baseInput, gamepadUISelectionMgr) = (Get<TavroInput>(), Get<TavroGamePadUISelectionMgr>());
        TavroSaveNews.Refused.Add(this, refused =>
        {
            if (refused.PlayerId == SaveID)
                Warn(refused.Reason);
        });
        gameGlobalInput = Get<TavroGameGlobalKeyboardInput>();
        if (Find<TavroMapGridAreaSelector>() == null)
            return;      // at the title
        (gridAreaSelector, structurePlacementMgr, islandObjectActionSelector) = (Get<TavroMapGridAreaSelector>(), Get<TavroStructurePlacementMgr>(), Get<TavroIslandObjectActionSelector>());
    }

    /// <summary>A player for the title: keys and a focus, nothing else.</summary>
    public static TavroPlayer MakeForTitle()
    {
        var player = new TavroPlayer();
        _ = new SceneObject("title player") { Components = { new TavroInput(), new TavroGamePadUISelectionMgr(), new TavroGameGlobalKeyboardInput(), player } };
        return player;
    }

    public void RequestNotification(string icon, string text, string additionalIcon = "", bool animateIcon = false, string cue = "") =>
        TavroWorldNews.Told.Raise(new(this, icon, text) { AdditionalIcon = additionalIcon, AnimatesIcon = animateIcon, Cue = cue });

    /// <summary>Something lies before him that does not fit. With many things about he is told once in a while.</summary>
    public void TellInventoryFull()
    {
        if (Clock.Time < _mayTellFullFrom)
            return;
        _mayTellFullFrom = Clock.Time + inventoryFullDelay;
        Warn("Notification/InventoryFull");
    }

    /// <summary>Something cannot be done: he hears it, and reads why in red.</summary>
    public void Warn(string term, string icon = TavroGameplayResources.notif_exclamationYellowSprite, string detail = "")
    {
        RequestNotification(icon, $"<color=red>{GameLoop.Current.Terms.Translate(term)}{detail}</color>");
        TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
    }

    /// <summary>Why something does not work: he reads it the first time.</summary>
    public void WarnOnce(string term)
    {
        if (_isTold.Add(term))
            Warn(term);
    }

    /// <summary>It is gone from the bag, because he has used it.</summary>
    public void UseItemNotification(SOItemData item, int quantity = 1) => TavroMainController.core?.UseItemNotification(this, item, quantity);

    /// <summary>Shows for a moment what is left of what he holds.</summary>
    public void TriggerUIQuantityDisplay()
    {
        if (character is { equipment.currentUsedWeaponItemData: { } item })
            character.Object.Find<TavroUIPlayerCombatHUD>()?.Show(item, character.equipment.currentUsedWeaponSaveData);
    }

    // ---- menus

    /// <summary>Opens a menu of his; what was open closes first. The world's clock rests as long as anybody has one open.</summary>
    public T SetActivePlayerMenu<T>(Action<T>? prepare = null) where T : TavroPlayerMenu, new()
    {
        activePlayerMenu?.Deactivate();
        actionCircularShortcut?.Deactivate();
        if (!_menus.TryGetValue(typeof(T), out var menu))
        {
            menu = _menus[typeof(T)] = new T { player = this };
            new SceneObject($"{typeof(T).Name}_{PlayerIndex}") { Active = false, Components = { menu } }.Spawn(Object);
        }
        prepare?.Invoke((T)menu);
        activePlayerMenu = menu;
        TavroUIDayAndNightTime.core?.Pause();
        menu.Activate();
        return (T)menu;
    }

    internal void OnDeactivatePlayerMenu(TavroPlayerMenu menu)
    {
        if (activePlayerMenu != menu)
            return;
        (activePlayerMenu, _menuClosedAt) = (null, Clock.Steps);
        gamepadUISelectionMgr.SetActiveItem(null);
        if (TavroPlayerController.core is not { PlayerHasActiveMenu: true } && TavroGameEventMgr.core is not { IsPlaying: true })
            TavroUIDayAndNightTime.core?.Resume();
    }

    // ---- items

    /// <summary>Uses what one of the shortcut keys stands for. What is in the hand already stays there: who presses twice does not want to stand there with empty hands.</summary>
    public void UseItem(int shortcutSlot)
    {
        if (playerSaveData is not { } data || TavroUserData.GetSelectedPlayerData()?.GetShortcut(data, shortcutSlot).Record is not { } record)
            return;
        if (record.id == character?.equipment.currentUsedWeaponSaveData?.id)
            character.equipment.DrawWeapon();
        else
            UseItem(record.id);
    }

    public void UseItem(string itemSaveId)
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save || character == null)
            return;
        if (save.GetInventorySaveData(SaveID, itemSaveId) is { } record)
            TavroItemUse.Use(this, record);
        else if (save.GetInventorySaveData(SaveID + SOGameConfig.core.INV_EQ_PREFIX, itemSaveId) != null)
            TavroItemUse.TakeOff(this, itemSaveId);
    }
}
