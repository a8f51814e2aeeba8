using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The island on which the players are, and the part of it.</summary>
public sealed class TavroIslandManager : TavroCore<TavroIslandManager>
{
    private const float LooksEvery = 0.25f, SettlesAfter = 0.75f;

    private readonly Routine _following = new();
    private List<TavroIslandRegion> _regions = [];

    public SOIslandData? currentIslandSOData { get; private set; }

    /// <summary>What the save knows of it.</summary>
    public TavroSavePlayer.IslandSaveData? currentIslandSaveData { get; private set; }

    /// <summary>The region in which all players are.</summary>
    public TavroIslandRegion? CurrentRegion { get => field.Live(); private set; }

    /// <summary>
    /// Makes this the island on which the players are; they are about to see it. On the first visit it is entered in the save; a village can be found again
    /// from then on.
    /// </summary>
    public void SetIsland(SOIslandData island)
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        (currentIslandSOData, currentIslandSaveData) = (island, save.Islands.GetIslandSaveData(island.id) ?? save.Islands.AddIslandSaveData(island.id));
        if (!currentIslandSaveData.IsDiscovered)
        {
            currentIslandSaveData.IsDiscovered = true;
            currentIslandSaveData.selfSwitch = 0;
            currentIslandSaveData.IsCheckPointActive = currentIslandSaveData.IsCheckPointActive || island.islandType == TGC.IslandType.Village;
        }
    }

    /// <summary>Everything is in its place: time goes on here.</summary>
    public void Initialize()
    {
        _regions = Scenes.All<TavroIslandRegion>();
        SetRegion(FindRegion());
        CurrentRegion?.IsKnown = true;      // who arrives reads the name of the island
        _following.Start(IEFollowPlayers(), this, Phase.Slow);
        if (TavroUIDayAndNightTime.core is not { } clock || currentIslandSOData is not { } island)
            return;
        clock.Initialize(island);
        if (island.pauseDayAndNightTime)
            clock.Pause();
        else
            clock.Resume();
    }

    /// <summary>Whether a place is safe: nobody who means harm is sent there.</summary>
    public bool IsSafe(Vector3 place)
    {
        foreach (var region in _regions)
            if (region.IsLive() && region.regionType == TGC.RegionType.SafeSpot && region.IsInThisRegion(place))
                return true;
        return false;
    }

    // ---- regions

    /// <summary>Whoever only cuts a corner has not been there.</summary>
    private IEnumerator<Wait> IEFollowPlayers()
    {
        float since = 0;
        while (_regions.Count > 0)
        {
            yield return Wait.Seconds(LooksEvery);
            var region = FindRegion();
            since = region == CurrentRegion ? 0 : since + LooksEvery;
            if (since < SettlesAfter || TavroGameData.IsEventPlaying())
                continue;
            since = 0;
            SetRegion(region);
            IslandMood.core?.InitializeAllTargetParameters(useTransition: true);
            // Over somebody great who is angry it would be in the way.
            if (region is { IsKnown: false, Title.Length: > 0 } && TavroPlayerController.core is { GreatFoe: null })
                TavroWorldNews.PlaceNamed.Raise(GameLoop.Current.Terms.Translate(region.Title));
            region?.IsKnown = true;
        }
    }

    private TavroIslandRegion? FindRegion()
    {
        foreach (var region in _regions)
            if (region.IsLive() && region.IsFinished && HasAllPlayers(region))
                return region;
        return null;
    }

    private static bool HasAllPlayers(TavroIslandRegion region)
    {
        if (TavroPlayerController.core is not { players: { Count: > 0 } players })
            return false;
        foreach (var player in players)
            if (player.character is not { } character || !region.IsInThisRegion(character.Object.Position))
                return false;
        return true;
    }

    private void SetRegion(TavroIslandRegion? region)
    {
        CurrentRegion?.Air?.Active = false;
        CurrentRegion = region;
        region?.Air?.Active = true;
    }
}
