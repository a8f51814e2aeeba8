using Tavro.Engine;

namespace Tavro.Game;

/// <summary>One local player: his record, his avatar and his keys. The title has one too, without an avatar.</summary>
public sealed partial class TavroPlayer : TavroBehaviour
{
    private const double inventoryFullDelay = 1.25;

    private readonly HashSet<string> _isTold = [];
    private double _mayTellFullFrom;

    public TavroSavePlayer.PlayerSaveData? playerSaveData { get; set; }
    public TavroCharacterPlayer? character { get => field.Live(); set; }

    /// <summary>Through this he leads his avatar.</summary>
    public TavroCharacterActionNetwork? characterActionNetwork => character?.Find<TavroCharacterActionNetwork>();

    /// <summary>The first player there is, in a game or at the title.</summary>
    public static TavroPlayer? First => TavroPlayerController.core?.players.FirstOrDefault() ?? AtTitle;

    /// <summary>The first player touches the screen; a second one never does.</summary>
    public static bool PlaysByTouch => First is { baseInput.IsTouch: true };

    private static TavroPlayer? AtTitle { get => field.Live(); set; }

    public TavroInput baseInput { get; private set; } = null!;
    public TavroGameGlobalKeyboardInput gameGlobalInput => field ??= Get<TavroGameGlobalKeyboardInput>();
    public TavroMapGridAreaSelector gridAreaSelector { get; private set; } = null!;
    public TavroStructurePlacementMgr structurePlacementMgr { get; private set; } = null!;
    public TavroIslandObjectActionSelector islandObjectActionSelector { get; private set; } = null!;

    public string SaveID => playerSaveData?.id ?? "";
    public int PlayerIndex => playerSaveData?.playerIndex ?? 0;

    /// <summary>The picture of him in the skin and the hair that he wears.</summary>
    public string portrait =>
        playerSaveData?.Look.Portrait is { Length: > 0 } look && GameLoop.Current.Interface.Icons.Has(look) ? look : character?.unitSOData?.id ?? "";

    /// <summary>What he is called: as his character, until he has written a name of his own.</summary>
    public string nameTerm => playerSaveData is { _name: { Length: > 0 } name } && name != $"P{PlayerIndex + 1}" ? name : character?.unitSOData?.NameTerm ?? "";

    protected override void OnWake()
    {
        baseInput = Get<TavroInput>();
        TavroSaveNews.Refused.Add(this, refused =>
        {
            if (refused.PlayerId == SaveID)
                Warn(refused.Reason);
        });
        if (Find<TavroMapGridAreaSelector>() == null)
        {
            AtTitle = this;
            return;
        }
        gridAreaSelector = Get<TavroMapGridAreaSelector>();
        structurePlacementMgr = Get<TavroStructurePlacementMgr>();
        islandObjectActionSelector = Get<TavroIslandObjectActionSelector>();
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

    /// <summary>Tells him that an item is gone from the bag, because he has used it.</summary>
    public void UseItemNotification(SOItemData item, int quantity = 1) => TavroMainController.core?.UseItemNotification(this, item, quantity);

    // ---- items

    /// <summary>
    /// Uses what one of the shortcut keys stands for. What is in the hand already stays there: who presses twice does not want to stand there with empty
    /// hands.
    /// </summary>
    public void UseItem(int shortcutSlot)
    {
        if (playerSaveData is not { } data || TavroUserData.GetSelectedPlayerData()?.Items.GetShortcut(data, shortcutSlot).Record is not { } record)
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
        if (save.Items.GetInventorySaveData(SaveID, itemSaveId) is { } record)
            TavroItemUse.Use(this, record);
        else if (save.Items.GetInventorySaveData(SaveID + SOGameConfig.core.INV_EQ_PREFIX, itemSaveId) != null)
            TavroItemUse.TakeOff(this, itemSaveId);
    }
}
