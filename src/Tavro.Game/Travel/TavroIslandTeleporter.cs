using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>A way to another island. It waits until all players stand in it, and lets nobody go who is dead or busy, unless the way leads to a bed.</summary>
public sealed class TavroIslandTeleporter(bool isOpen = true) : TavroBehaviour, IContactListener
{
    private const float TriesEvery = 0.25f;

    /// <summary>In the order in which they came: the first one is asked.</summary>
    private readonly List<TavroCharacter> _inside = [];
    private readonly Routine _waiting = new();
    private TavroPlayer? _asked;

    /// <summary>By id, so that an island can be described before its neighbour is.</summary>
    [Names<SOIslandData>] public required string Island { get; init; }

    /// <summary>It leads to wherever the players last went to bed, if there is such a place.</summary>
    public bool backToPreviousSleepIsland { get; init; }

    /// <summary>A scene that comes before the island, and knows the way from there.</summary>
    [Names<SceneLoad>] public string scene { get; init; } = "";
    public TavroTeleportPositions.TeleportDirection teleportDirection { get; init; }
    public int teleportIndex { get; init; }
    public TGC.PortalType portalType { get; init; }
    public bool showConfirmationDialog { get; init; }

    /// <summary>Otherwise whoever comes first takes the other one along.</summary>
    public bool waitForAllPlayer { get; init; } = true;

    /// <summary>The level to which it leads, where an island has several.</summary>
    public int Depth { get; init; } = 1;

    /// <summary>Whether one can leave here. A closed one lets nobody through, and is not waited at.</summary>
    public bool IsOpen { get; private set; } = isOpen;

    /// <summary>Opens the way. Whoever stands there already need not come again. Whom a story has put there stays.</summary>
    public void EnablePortal()
    {
        IsOpen = true;
        if (_inside.Count > 0 && _inside.All(static character => character.isEnabled))
            Gather();
    }

    public void DisablePortal()
    {
        IsOpen = false;
        ShowWhoIsHere();
    }

    void IContactListener.OnEntered(Collider own, Collider other)
    {
        if (other.Owner?.Find<TavroCharacter>() is not { isLocalPlayer: true } character || _inside.Contains(character))
            return;
        _inside.Add(character);
        if (!IsOpen || !character.isEnabled)
            return;
        character.player!.structurePlacementMgr.Cancel();
        Gather();
        if (!IsComplete)
            TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    private void Gather()
    {
        ShowWhoIsHere();
        if (IsComplete)
            _waiting.Start(IELeave(_inside[0].player!), this);
    }

    /// <summary>Whoever still swings his hoe is waited for, as long as all stay, and so is the end of the last journey.</summary>
    private IEnumerator<Wait> IELeave(TavroPlayer first)
    {
        while (IsOpen && IsComplete)
        {
            if (IsWayFree && (showConfirmationDialog ? Ask(first) : TeleportToScene()))
                yield break;
            yield return Wait.Seconds(TriesEvery);
        }
    }

    private bool IsWayFree => SOGameDatabase.core.GetIslandData(Island) is not { IsInn: false } || !_inside.Any(IsHeldBack);

    void IContactListener.OnLeft(Collider own, Collider other)
    {
        if (other.Owner?.Find<TavroCharacter>() is { } character && _inside.Remove(character))
            ShowWhoIsHere();
    }

    private static int PlayerCount => TavroPlayerController.core?.players.Count ?? 0;
    private bool IsComplete => waitForAllPlayer ? _inside.Count == PlayerCount : _inside.Count > 0;

    /// <summary>Whoever waits here for his partner sees so, for as long as he waits.</summary>
    private void ShowWhoIsHere()
    {
        if (PlayerCount > 1 && waitForAllPlayer)
            TavroWorldNews.PlayersGathered.Raise((Object, IsOpen ? _inside.Count : 0, PlayerCount));
    }

    /// <summary>False when the trip is refused: then nothing has changed.</summary>
    public bool TeleportToScene()
    {
        var bed = backToPreviousSleepIsland ? SOGameDatabase.core.GetIslandData(TavroUserData.GetSelectedPlayerData()?.previousSleepIslandID ?? "") : null;
        if ((bed ?? SOGameDatabase.core.GetIslandData(Island)) is not { } island)
        {
            Log.Error($"'{Object.Name}' leads to '{Island}', which is no island.");
            return false;
        }
        return Travel(new(island, teleportDirection) { TeleportIndex = teleportIndex, Depth = Depth, Scene = scene }, portalType);
    }

    /// <summary>Sends everybody to another island. False when somebody is held back, or a journey has begun already.</summary>
    public static bool Travel(TavroArrival arrival, TGC.PortalType portal = TGC.PortalType.None)
    {
        if (TavroLoadingScreenController.core is not { } loading
            || TavroPlayerController.core is not { } players || loading.IsLoading || loading.IsTransitioning)
            return false;
        if (!arrival.Island.IsInn && players.Characters.FirstOrDefault(IsHeldBack) is { } busy)
        {
            Log.Info($"The way to {arrival.Island.id} is closed: {busy.Object.Name} is in the state {busy.curState}.");
            return false;
        }
        if (portal == TGC.PortalType.Door_Default)
            TavroAudioResources.Play(TavroAudioResources.openDoorCue);
        if (TavroMainController.core is { } main)
            main.lastPortalType = portal;
        players.LetGoOfEverything();
        players.DisableAllPlayerCharacter(hide: false);
        bool isDoor = portal == TGC.PortalType.Door_Default;
        bool isLeaving = loading.ExecuteLoading(new(arrival.Scene.Length > 0 ? arrival.Scene : arrival.Island.scene)
        {
            Arrival = arrival, LoadFinishDelay = 0.15f,
            FadeIn = new(0.5f, FinishDelay: 0.1f) { ClosesLikeEye = isDoor }, FadeOut = new(0.8f, FinishDelay: 0) { ClosesLikeEye = isDoor },
        });
        if (!isLeaving)
            players.EnableAllPlayerCharacter();
        return isLeaving;
    }

    /// <summary>Whoever carries something lets go of it; whoever rolls goes on rolling.</summary>
    private static bool IsHeldBack(TavroCharacter character) =>
        !character.isEnabled
        || !character.IsCanDoAction() && character.curState != TGC.UnitState.Dodge && !(character.carrying.isCarryingItem && character.IsCanMove());

    /// <summary>True when the question is on the screen. Whoever says no is asked again when he comes again.</summary>
    private bool Ask(TavroPlayer player)
    {
        if (_asked != null)
            return true;
        var (question, yes) = SOGameDatabase.core.GetIslandData(Island) is { IsDungeon: true }
            ? ("Notification/EnterDungeon", "General/Enter") : ("Notification/TeleportToEntrance", "General/Teleport");
        var dialog = TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, question, player,
            new(yes, () => Answer(true)), new("General/Cancel", () => Answer(false)), TavroDialog.ButtonSelectionMode.Right);
        if (dialog == null)
            return false;
        _asked = player;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        TavroPlayerController.core?.DisableAllPlayerCharacter(hide: false);
        return true;
    }

    private void Answer(bool goes)
    {
        _asked = null;
        TavroAudioResources.Play(goes ? TavroAudioResources.ui_selectCue : TavroAudioResources.ui_cancelCue);
        TavroPlayerController.core?.EnableAllPlayerCharacter();
        if (goes)
            TeleportToScene();
    }
}
