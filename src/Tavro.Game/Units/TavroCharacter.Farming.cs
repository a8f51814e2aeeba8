using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Works the cells before it with what it holds: hoe, seeds, watering can, shovel, sickle.</summary>
public partial class TavroCharacter
{
    private readonly Routine _farming = new();

    /// <summary>Works all cells that the tool can work on, one a step. Another request waits until this one is done.</summary>
    public void FarmingAction() => _farming.Enqueue(IEFarmingAction(), this);

    private IEnumerator<Wait> IEFarmingAction()
    {
        if (player == null || equipment.currentUsedWeaponItemData is not { } tool)
            yield break;
        var selector = player.gridAreaSelector;
        selector.UpdateSelectorPosition();
        var cells = selector.Cells.Where(selector.IsCellValid).Reverse().ToList();
        if (cells.Count == 0)
        {
            // What falls on the lawn was not wasted: the can waits for a bed. An empty one has said so already.
            if (tool.weaponBaseData?.id != TGC.WeaponBase.Watering_Can || HasWater)
                selector.TellNothingToDo();
            yield break;
        }
        if (tool.weaponBaseData?.id == TGC.WeaponBase.Watering_Can && !SpendWater())
            yield break;

        int worked = 0;
        foreach (var cell in cells)
        {
            // The cell may have been worked by the other player meanwhile.
            if (!selector.IsCellValid(cell))
                continue;
            WorkCell(tool, cell, isHeard: worked++ % 2 == 0);
            yield return Wait.Frame;
            if (tool != equipment.currentUsedWeaponItemData)
                yield break;
        }
    }

    private bool HasWater => equipment.currentUsedWeaponSaveData is { } can && can.curAmmunition >= SOGameConfig.core.FARM_WATER_CONSUMPTION;

    /// <summary>Once for all cells of a swing.</summary>
    private bool SpendWater()
    {
        player!.TriggerUIQuantityDisplay();
        if (!HasWater)
            return false;
        equipment.currentUsedWeaponSaveData!.curAmmunition -= SOGameConfig.core.FARM_WATER_CONSUMPTION;
        TavroUserData.GetSelectedPlayerData()!.ItemsChanged();
        return true;
    }

    private void WorkCell(SOItemData tool, Vector3 cell, bool isHeard)
    {
        var world = TavroWorldMgr.core!;
        var plot = world.GetPlot(cell);
        string effect = "dust", cue = "";
        if (tool.IsSeed())
        {
            if (plot == null || tool.seedData == null || !UseSeed(tool))
                return;
            plot.Plant(tool.seedData);
            (effect, cue) = ("plant", TavroAudioResources.farm_plantSeedCue);
        }
        else
            switch (tool.weaponBaseData?.id)
            {
                case TGC.WeaponBase.Hoe:
                    world.MakePlot(cell);
                    world.DropHoeLoot(cell);
                    (effect, cue) = ("till", TavroAudioResources.farm_hoeGroundCue);
                    break;
                case TGC.WeaponBase.Watering_Can:
                    plot?.SetWatered();
                    (effect, cue) = ("splash", TavroAudioResources.farm_plantWateredCue);
                    break;
                case TGC.WeaponBase.Shovel:
                    if (plot != null)
                        world.RemoveIslandInteractableObject(plot);
                    (effect, cue) = ("till", TavroAudioResources.shovel_Cue);
                    break;
                case TGC.WeaponBase.Sickle:
                    plot?.CollectPayout(player!);
                    (effect, cue) = ("harvest", TavroAudioResources.farm_harvestCue);
                    break;
            }
        TavroVFXResources.Play(effect, cell, isHeard ? cue : "");
    }

    /// <summary>Takes one from the hand; with the last one the hand is empty.</summary>
    private bool UseSeed(SOItemData seed)
    {
        bool isUsed = TavroUserData.GetSelectedPlayerData()!.UseItemData(equipment.EquipmentId, seed, 1) == 1;
        player!.TriggerUIQuantityDisplay();
        return isUsed;
    }

    /// <summary>The can tips over: water comes, or only a drop.</summary>
    internal void Pour()
    {
        var spout = equipment.currentWeaponObject_Right?.spawnPoint ?? Object.Position + Object.Forward * 0.7f + Vector3.UnitY * 0.55f;
        if (HasWater)
        {
            // The can is at its side, and what it waters before it.
            var way = player?.gridAreaSelector.Cells is { Count: > 0 } cells ? cells[cells.Count / 2] - spout : Object.Forward;
            TavroVFXResources.Play("pour", spout, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI);
            GameLoop.Current.Sound.Play(TavroAudioResources.farm_pouringWaterCue, spout);
            return;
        }
        TavroVFXResources.Play("drip", spout, TavroAudioResources.farm_poringWaterEmptyCue);
        player?.Warn("Notification/NotEnoughWater", "drop");
    }
}
