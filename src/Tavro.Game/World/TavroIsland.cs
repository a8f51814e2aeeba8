using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

public static class TavroTeleportPositions
{
    /// <summary>The side of an island on which players come out. None is its own place: the porch, the bed, the ring.</summary>
    public enum TeleportDirection { None, North, NorthWest, West, SouthWest, South, SouthEast, East, NorthEast }
}

/// <summary>Where players come out on this island: for each side as many places as there are players.</summary>
public sealed class TavroIslandPlayerSpawnPoints : TavroCore<TavroIslandPlayerSpawnPoints>
{
    public required Dictionary<TavroTeleportPositions.TeleportDirection, Vector3[]> Places { get; init; }

    /// <summary>A side without places of its own counts as the first one.</summary>
    public Vector3 GetTransformPosition(TavroTeleportPositions.TeleportDirection direction, int index)
    {
        var places = Places.GetValueOrDefault(direction) ?? Places.Values.First();
        return places[Math.Min(index, places.Length - 1)];
    }
}

/// <summary>Brings an island to life after it was loaded, and puts it to rest before it goes, in a fixed order.</summary>
public sealed class TavroIslandSceneHookMgr : TavroCore<TavroIslandSceneHookMgr>
{
    public SOIslandData? islandSOData { get; private set; }

    public void Enter(TavroArrival arrival)
    {
        islandSOData = arrival.Island;
        TavroPlayerController.core?.SpawnAllPlayers(arrival);
        if (TavroMainController.core is not { } main)
            return;
        main.InitializeSceneCamera(arrival.Island);
        TavroWorldMgr.core?.Activate(arrival.Island);
        if (TavroUIDayAndNightTime.core is { } clock)
        {
            clock.Initialize(arrival.Island);
            if (arrival.Island.pauseDayAndNightTime)
                clock.Pause();
            else
                clock.Resume();
        }
        foreach (var area in Scenes.All<TavroStructureArea>())
            area.Activate();
        if (arrival.Island.showMapDisplayName && arrival.Island.islandType != TGC.IslandType.Dungeon)
            main.DisplayIslandName(arrival.Island);
        main.ExecuteLastPortalTypeAction();
    }

    public void Deactivate()
    {
        if (islandSOData is { islandType: TGC.IslandType.Dungeon } dungeon)
            TavroUserData.GetSelectedPlayerData()?.RemoveAllIslandInteractableObject(dungeon.id);
        TavroWorldMgr.core?.Deactivate();
        TavroPlayerController.core?.MoveAllPlayersToSafeZone();
    }
}

/// <summary>The name of the island, on a sign that comes and goes.</summary>
public sealed class TavroUIIslandNameDisplay : TavroUIBehaviour
{
    private const float Delay = 0.25f, Appear = 0.5f, Stay = 2.6f, Vanish = 0.6f;

    private readonly Routine _showing = new();
    private readonly Label _name = new("", 52) { Weight = Weight.Title, Color = Theme.Cream, Outline = 3 };
    private Widget _sign = null!;

    protected override Widget Layout() => new Screen
    {
        Order = UIKit.HudOrder + 1,
        Children = { (_sign = new Row { At = At.Top, Pos = new(0, 150), Skin = Theme.Sign, Pad = new(64, 12, 64, 18), Alpha = 0, Children = { _name } }) },
    };

    public void DisplayName(string islandId) => _showing.Start(IEShow(islandId), this, Phase.RealTime);

    public void ResetDisplayName()
    {
        _showing.Stop();
        _sign.FadeTo(0, 0.1f).InRealTime();
    }

    private IEnumerator<Wait> IEShow(string islandId)
    {
        yield return Wait.Seconds(Delay);
        _name.Term = "Island/" + islandId;
        (_sign.Alpha, _sign.Pos) = (0, new(0, 110));
        _sign.FadeTo(1, Appear).InRealTime();
        _sign.MoveTo(new(0, 150), Appear).With(Ease.BackOut).InRealTime();
        yield return Wait.Seconds(Appear + Stay);
        _sign.FadeTo(0, Vanish).InRealTime();
    }
}
