using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>All things of the island that can be used. Those of the scene find their records again; those that players have made are made anew.</summary>
public sealed class TavroWorldMgr : TavroCore<TavroWorldMgr>
{
    private readonly List<TavroInteractableObject> _objects = [];
    private readonly Dictionary<(int, int), TavroInteractableObjectFarmPlot> _plots = [];
    private readonly List<Collider> _found = [];
    private List<TavroStructureArea> _areas = [];

    /// <summary>Makes a plot, and what players have placed, by the id of its kind and its level.</summary>
    public required Func<TavroInteractableObjectFarmPlot> MakeFarmPlot { get; init; }
    public required Func<string, int, TavroInteractableObject?> MakePlaced { get; init; }
    public required Func<SOVegetationData, TavroInteractableObjectVegetation> MakeVegetation { get; init; }

    /// <summary>The objects are where their records say: a change is now a change of the world.</summary>
    public bool IsActivated { get; private set; }

    public IReadOnlyList<TavroInteractableObject> Objects => _objects;
    public IEnumerable<TavroInteractableObjectFarmPlot> Plots => _plots.Values;
    public IReadOnlyList<TavroStructureArea> Areas => _areas;

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;
    private static string IslandId => TavroIslandManager.core!.currentIslandSOData!.id;

    public void Activate(SOIslandData island)
    {
        var islandMgr = TavroIslandManager.core!;
        islandMgr.SetIsland(island);
        _areas = Scenes.All<TavroStructureArea>().FindAll(static area => area.GenerateGrids());

        RegisterPremade();
        foreach (var placed in Save.Islands.islandInteractableObjectSaveData.Where(saved => saved.islandID == island.id
            && saved.mode != TGC.IslandObjectMode.Premade)
            .ToList())
            Restore(placed);
        RestoreLoot(island);
        IsActivated = true;
        islandMgr.Initialize();
        Log.Info($"Entering Island ID: {island.id} -> Save Data ID: {Save.currentIslandID}");
        NewDay();
    }

    /// <summary>Gives all things of the scene their records. Called again for what has been built since.</summary>
    public void RegisterPremade()
    {
        foreach (var item in Scenes.All<TavroInteractableObject>())
            if (item.interactableObjectSaveData == null)
                Register(item, Save.Islands.GetIslandInteractableObjectSaveData(item.Object.Name, IslandId)
                    ?? NewRecord(item, TGC.IslandObjectMode.Premade, item.Object.Name));
    }

    /// <summary>Writes down what still lies on the ground, before the scene goes.</summary>
    public void Deactivate()
    {
        foreach (var item in _objects.ToList())
            item.DestroyThisObjectCompleted();
        IsActivated = false;
        KeepLoot();
        _objects.Clear();
        _plots.Clear();
    }

    /// <summary>Writes down what lies on the ground.</summary>
    public void KeepLoot()
    {
        foreach (var loot in Scenes.All<TavroItemObject>())
            loot.KeepRecord();
    }

    /// <summary>Everything lives through the days that have passed.</summary>
    public void NewDay()
    {
        if (!IsActivated)
            return;
        foreach (var item in _objects.ToList())
            item.CatchUp();
    }

    public TavroStructureArea? GetArea(Vector3 point)
    {
        foreach (var area in _areas)      // whoever holds a tool asks in each step
            if (area.Contains(point))
                return area;
        return null;
    }

    public TavroInteractableObjectFarmPlot? GetPlot(Vector3 cell) => _plots.GetValueOrDefault(CellOf(cell));

    public static Vector3 MiddleOf(Vector3 point) => new(MathF.Floor(point.X) + 0.5f, point.Y, MathF.Floor(point.Z) + 0.5f);

    private static (int, int) CellOf(Vector3 point) => ((int)MathF.Floor(point.X), (int)MathF.Floor(point.Z));

    /// <summary>Something stands there already.</summary>
    public bool IsOccupied(Vector3 cell) => GetPlot(cell) != null || HasLooseThing(cell) || FindBuildings(cell) > 0;

    /// <summary>Nothing is there but a wall that runs the other way.</summary>
    public bool IsWallAcross(Vector3 cell, bool isTurned)
    {
        if (GetPlot(cell) != null || HasLooseThing(cell) || FindBuildings(cell) != 1
            || _found[0].Owner?.Find<TavroInteractableObject>() is not { interactableSOData.buildingCategory: TGC.IslandObjectCategory.Wall } wall)
            return false;
        return MathF.Abs(MathF.Sin(wall.Object.Yaw * MathF.PI / 180)) > 0.5f != isTurned;
    }

    /// <summary>How many colliders of buildings reach into it.</summary>
    private int FindBuildings(Vector3 cell)
    {
        const float reach = 0.4f, most = 3;
        return GameLoop.Current.Physics.SweepSphere(
            cell + Vector3.UnitY * reach, cell + Vector3.UnitY * most, reach, _found, Layers.Buildings.Mask);
    }

    /// <summary>What can be carried is in nobody's way, and still nothing grows under it.</summary>
    private bool HasLooseThing(Vector3 cell)
    {
        foreach (var item in _objects)
            if (item is TavroInteractableObjectTransferable { Carrier: null } && CellOf(item.Object.Position) == CellOf(cell))
                return true;
        return false;
    }

    // ---- making and removing

    public TavroInteractableObjectFarmPlot MakePlot(Vector3 cell)
    {
        var plot = MakeFarmPlot();
        Place(plot, MiddleOf(cell), 0, TGC.IslandObjectMode.UGC);
        if (Save.currentWeather == TGC.Weather.Rainy)
            plot.SetWatered();
        return plot;
    }

    /// <summary>Something that a player places. Null for what is no such thing.</summary>
    public TavroInteractableObject? PlaceNew(string kind, Vector3 place, float yaw)
    {
        if (MakePlaced(kind, 1) is not { } item)
            return null;
        Place(item, place, yaw, TGC.IslandObjectMode.UGC);
        TavroVFXResources.Play("dust", place, TavroAudioResources.buildingDropCue);
        item.DropAnimation();
        return item;
    }

    /// <summary>Something that is there until the players leave: no save knows of it. Null for what is no such thing.</summary>
    public TavroInteractableObject? PlaceForVisit(string kind, Vector3 place, float yaw)
    {
        if (MakePlaced(kind, 1) is not { } item)
            return null;
        Place(item, place, yaw, TGC.IslandObjectMode.Premade);
        Save.Islands.RemoveIslandInteractableObject(item, IslandId);
        return item;
    }

    /// <summary>Something that grows by itself, since a day that may be long past.</summary>
    public void GrowNew(SOVegetationData kind, Vector3 cell, int day)
    {
        var plant = MakeVegetation(kind);
        Place(plant, MiddleOf(cell), Random.Between(0, 359), TGC.IslandObjectMode.IGC);
        plant.interactableObjectSaveData!.lastModifiedDay = day;
        if (kind is { isGrowing: false, vegInteractableSOData: { Length: > 1 } sorts })
            plant.interactableObjectSaveData.interactableObjectSOData = Random.Pick(sorts);
        plant.CatchUp();
    }

    private void Place(TavroInteractableObject item, Vector3 place, float yaw, TGC.IslandObjectMode mode)
    {
        item.Object.LocalPosition = GameLoop.Current.Physics.SnapToGround(place + Vector3.UnitY);
        item.Object.Yaw = yaw;
        item.Object.Spawn();
        Register(item, NewRecord(item, mode, ""));
    }

    /// <summary>It goes, and its record with it.</summary>
    public void RemoveIslandInteractableObject(TavroInteractableObject item)
    {
        Save.Islands.RemoveIslandInteractableObject(item, IslandId);
        _objects.Remove(item);
        if (item is TavroInteractableObjectFarmPlot)
        {
            _plots.Remove(CellOf(item.Object.Position));
            JoinAround(item.Object.Position);
        }
        item.Object.Destroy();
    }

    /// <summary>Tilled ground joins what lies beside it.</summary>
    private void JoinAround(Vector3 cell)
    {
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            GetPlot(cell + way)?.Get<TavroInteractableSpawnedObjectFarmPlot>().Join();
    }

    /// <summary>It is gone, as a villager whom a scene has sent away. What the save knows of it stays.</summary>
    internal void Forget(TavroInteractableObject item) => _objects.Remove(item);

    /// <summary>Puts another object in the place of one that has become something else, with the same record.</summary>
    public void Rebuild(TavroInteractableObject item)
    {
        _objects.Remove(item);
        item.Object.Destroy();
        Restore(item.interactableObjectSaveData!);
    }

    private TavroSavePlayer.IslandInteractableObjectSaveData NewRecord(TavroInteractableObject item, TGC.IslandObjectMode mode, string name) =>
        Save.Islands.AddNewIslandInteractableObject(item, item.interactableSOData, mode, item.InitialPayout, IslandId, Save.currentDay, name);

    private void Register(TavroInteractableObject item, TavroSavePlayer.IslandInteractableObjectSaveData record)
    {
        _objects.Add(item);
        if (item is TavroInteractableObjectFarmPlot plot)
            _plots[CellOf(item.Object.Position)] = plot;
        item.Attach(record);
        if (item is TavroInteractableObjectFarmPlot)
        {
            JoinAround(item.Object.Position);
            ClearWeeds(item.Object.Position);
        }
        if (record.state == TGC.IslandObjectState.Destroyed)
            item.Object.Active = false;
    }

    /// <summary>No grass looks out of worked ground.</summary>
    private static void ClearWeeds(Vector3 cell)
    {
        foreach (var grove in GameLoop.Current.Scenery.Groves)
            if (grove.IsGrass)
                grove.Clear(cell, 0.72f);
    }

    private void Restore(TavroSavePlayer.IslandInteractableObjectSaveData record)
    {
        string kind = record.interactableObjectSOData?.id ?? "";
        var item = SOGameDatabase.core.GetVegetationData(record.param) is { } vegetation ? MakeVegetation(vegetation)
            : kind == SOGameConfig.core.farmPlotItemData?.id ? MakeFarmPlot()
            : MakePlaced(kind, record.level);
        if (item == null)
            return;      // of a later version: its record stays
        (item.Object.LocalPosition, item.Object.Yaw) = (record.interactablePosition, record.interactableEulerAngle.Y);
        item.Object.Spawn();
        Register(item, record);
    }

    // ---- what lies on the ground

    /// <summary>Drops stay for the day. What has only found no room in a bag waits; older saves know it of what nobody can throw away.</summary>
    private static void RestoreLoot(SOIslandData island)
    {
        foreach (var loot in Save.Islands.allLootSaveData.Where(loot => loot.islandID == island.id).ToList())
        {
            if (loot.itemData is { } item && (loot.dropDay >= Save.currentDay || item is { itemType: TGC.ItemType.Default, canBeDropped: false }))
                TavroItemObject.Restore(loot);
            else
                Save.Islands.RemoveIslandLoot(loot);
        }
        Save.Items.ClearGround(Save.Islands.allLootSaveData);
    }

    public void DropHoeLoot(Vector3 cell)
    {
        if (GetArea(cell)?.Data?.hoeLoots is not { Length: > 0 } loots)
            return;
        var found = Random.Pick(loots);
        bool isKnown = found is { isOnlyOne: true, item: { } known } && (Save.CountEverywhere(known.id) > 0 || Save.Counts.HasDonatedAnywhere(known.id));
        if (found.item != null && !isKnown && Random.Chance(found.percentage))
            TavroItemObjectLootSpawner.Drop(cell, [(found.item, found.randomizeValue ? Random.Between(1, found.quantity) : found.quantity)]);
    }

    /// <summary>The nearest thing within reach that minds what a unit has in its hand.</summary>
    public TavroInteractableObject? FindWorkable(TavroCharacter character, float reach)
    {
        TavroInteractableObject? nearest = null;
        foreach (var item in _objects)
        {
            var way = (item.Object.Position - character.Object.Position) with { Y = 0 };
            if (way.Length() < reach && item.Object.IsActive && character.equipment.currentUsedWeaponItemData is { } tool && item.IsWorkableWith(tool))
                (nearest, reach) = (item, way.Length());
        }
        return nearest;
    }
}
