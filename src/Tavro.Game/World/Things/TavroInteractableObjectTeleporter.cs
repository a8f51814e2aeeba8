using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// A ring in which the draught comes from elsewhere. One player says where to, and it takes everybody there; out of a dungeon it only leads back to the
/// entrance.
/// </summary>
/// <param name="isOpen">Whether it works at first; stories and fights change that.</param>
public sealed class TavroInteractableObjectTeleporter(bool isOpen = true) : TavroInteractableObject
{
    private const float StartTime = 1.5f, WarpTime = 2.25f, StaysUp = 0.55f, Height = 2.2f, Turns = 3;

    private readonly Routine _warp = new();

    private static TavroInteractableObjectTeleporter? Lifting { get => field.Live(); set; }

    /// <summary>Players are on their way up. A scene that began now would give them their hands back in the middle of it.</summary>
    public static bool IsLifting => Lifting is { _warp.IsRunning: true };

    public bool isOpen { get; private set; } = isOpen;

    /// <summary>Asks for nothing but whether they want to leave.</summary>
    public bool isDungeonPortal { get; init; }
    [Names<SOIslandData>] public string dungeonEntranceData { get; init; } = "";
    public TavroTeleportPositions.TeleportDirection dungeonEntranceSpawnDirection { get; init; }

    /// <summary>Seen only while it is open.</summary>
    public SceneObject? openVFX { get; init; }

    /// <summary>In the way only while it is shut.</summary>
    public Hull[] exceptionalCollider { get; init; } = [];

    public override bool HasIndicator => true;
    public override string IndicatorIcon => isOpen && interactedPlayer == null ? interactableSOData?.indicatorIcon ?? "" : "";

    protected override void OnStart() => SetOpen(isOpen);

    public void SetOpen(bool open)
    {
        isOpen = open;
        openVFX?.Active = open;
        foreach (var hull in exceptionalCollider)
            hull.Enabled = !open;
    }

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) =>
        interactedPlayer != null ? [] : isOpen ? [new("Teleport", Choose), .. ReadNote(key: 1)] : ReadNote();

    /// <summary>
    /// Where one can go from here: the stones that were reached, the last one first, then every place where people live, in the order in which it was found.
    /// </summary>
    public static IEnumerable<(SOIslandData Island, TGC.CheckPointType Type)> GetDestinations() =>
        GetDestinations(Save.Islands.allCheckPoints.Select(static stone => stone.islandId).Reverse());

    /// <param name="stones">The islands of those that count.</param>
    public static IEnumerable<(SOIslandData Island, TGC.CheckPointType Type)> GetDestinations(IEnumerable<string> stones)
    {
        foreach (string stone in stones)
            if (Save.Islands.GetIslandSaveData(stone)?.islandSOData is { } island)
                yield return (island, TGC.CheckPointType.Field);
        foreach (var record in Save.Islands.allIslandSaveData)
            if (record is { IsDiscovered: true, islandSOData: { } island } && (record.IsCheckPointActive || island.islandType == TGC.IslandType.HomeBase))
                yield return (island, TGC.CheckPointType.Village);
    }

    private void Choose(TavroPlayer player)
    {
        if (IsSomebodyDown(player) || !isOpen || !Occupy(player))
            return;
        player.character?.LookToTarget(Object.Position);
        if (!isDungeonPortal)
            OpenAlone(player, TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_teleporter);
        else if (TavroDialogController.core?.AddDialog(
            TavroDialog.DialogType.Confirm, "Notification/TeleportToEntrance", player,
            new("General/Teleport", TeleportToEntrance), new("General/Cancel", CancelTeleport)) == null)
            CancelTeleport();
        else
            TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    /// <summary>Nobody is left lying there: whoever wants to leave hears that he has to wait.</summary>
    private static bool IsSomebodyDown(TavroPlayer player)
    {
        if (!TavroPlayerController.core!.Characters.Any(static character => character.curState == TGC.UnitState.Death))
            return false;
        player.Warn("Notification/WaitForPartner");
        return true;
    }

    public void TeleportToEntrance()
    {
        if (SOGameDatabase.core.GetIslandData(dungeonEntranceData) is not { } island)
        {
            CancelTeleport();
            return;
        }
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Teleport(island, dungeonEntranceSpawnDirection);
    }

    public void CancelTeleport()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
        interactedPlayer = null;
    }

    /// <summary>Takes everybody along, wherever they are on the island.</summary>
    public void Teleport(SOIslandData island, TavroTeleportPositions.TeleportDirection direction)
    {
        // One may have fallen while the other chose. Home they may go even so.
        if (!island.IsInn && IsSomebodyDown(interactedPlayer ?? TavroPlayer.First!))
        {
            interactedPlayer = null;
            return;
        }
        Lifting = this;
        _warp.Start(IETeleport(new(island, direction)), this);
    }

    private IEnumerator<Wait> IETeleport(TavroArrival arrival)
    {
        var players = TavroPlayerController.core!;
        // It takes along whoever just sits somewhere.
        players.LetGoOfEverything();
        foreach (var character in players.Characters)
            character.StopCurrentEventAction();
        players.DisableAllPlayerCharacter(hide: false);
        TavroVFXResources.Play("teleporterStart", Object.Position, "teleporterStart");
        yield return Wait.Seconds(StartTime);
        foreach (var character in players.Characters)
        {
            TavroVFXResources.Play("teleporterWarp", character.Object.Position);
            Whirl(character, character.Object.Yaw);
        }
        GameLoop.Current.Sound.Play("teleporterWarp", Object.Position);
        yield return Wait.Seconds(WarpTime);
        // Nobody travels who cannot move; refused, they have their hands back.
        players.EnableAllPlayerCharacter();
        if (!TavroIslandTeleporter.Travel(arrival))
            interactedPlayer = null;
    }

    /// <summary>Up he goes. He is back on his feet when nobody sees him any more, or at once if he stays.</summary>
    private static void Whirl(TavroCharacter character, float yaw)
    {
        var figure = character.Object.Find<Figure>()!;
        Tweens.Value(character, 0, 1, WarpTime + StaysUp, part =>
        {
            figure.Lift = Height * part * part;
            character.Object.Yaw = yaw + 360 * Turns * part * part;
        }).With(Ease.Linear)
            .Then(() =>
            {
                figure.Lift = 0;
                character.Object.Yaw = yaw;
            });
    }
}
