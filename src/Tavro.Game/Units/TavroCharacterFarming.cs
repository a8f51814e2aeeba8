using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Works the cells before a player's avatar with what it holds: hoe, seeds, watering can, shovel, sickle.</summary>
public sealed class TavroCharacterFarming : TavroBehaviour
{
    /// <summary>What a tool does to a cell, how that looks, and how it sounds.</summary>
    private static readonly Dictionary<TGC.WeaponBase, (Action<TavroPlayer, Vector3> Work, string Effect, string Cue)> _tools = new()
    {
        [TGC.WeaponBase.Hoe] = (Hoe, "till", TavroAudioResources.farm_hoeGroundCue),
        [TGC.WeaponBase.Watering_Can] = (static (_, cell) => PlotAt(cell)?.SetWatered(), "splash", TavroAudioResources.farm_plantWateredCue),
        [TGC.WeaponBase.Shovel] = (Shovel, "till", TavroAudioResources.shovel_Cue),
        [TGC.WeaponBase.Sickle] = (static (player, cell) => PlotAt(cell)?.CollectPayout(player), "harvest", TavroAudioResources.farm_harvestCue),
    };

    private readonly Routine _farming = new();
    private TavroCharacter _character = null!;
    private TavroCharacterEquipment _equipment = null!;

    protected override void OnWake()
    {
        _character = Get<TavroCharacter>();
        _equipment = Get<TavroCharacterEquipment>();
    }

    /// <summary>Works all cells that the tool can work on, one a step. Another request waits until this one is done.</summary>
    public void FarmingAction()
    {
        _equipment.UnSheathWeaponCompleted();      // a scene may have taken the seeds out of his arms
        _farming.Enqueue(IEFarmingAction(), this);
    }

    private IEnumerator<Wait> IEFarmingAction()
    {
        if (_character.player is not { } player)
            yield break;
        var selector = player.gridAreaSelector;
        if (_equipment.currentUsedWeaponItemData is not { } tool)
        {
            // The last seed has left his hand empty, and he goes on along the bed.
            if (selector.PlotAhead is { IsEmpty: true })
                player.WarnOnce("Notification/NoSeedSelected");
            yield break;
        }
        selector.UpdateSelectorPosition();
        var cells = selector.Cells.Where(selector.IsCellValid).Reverse().ToList();
        if (cells.Count == 0)
        {
            // What falls on the lawn was not wasted: the can waits for a bed. An empty one has said so already, and a tree says which tool it wants.
            if (tool.weaponBaseData?.id != TGC.WeaponBase.Watering_Can ? !_character.KnockInVain(player) : HasWater)
                selector.TellNothingToDo();
            yield break;
        }
        if (tool.weaponBaseData?.id == TGC.WeaponBase.Watering_Can && !SpendWater(player))
            yield break;

        int worked = 0;
        foreach (var cell in cells)
        {
            // The cell may have been worked by the other player meanwhile.
            if (!selector.IsCellValid(cell))
                continue;
            WorkCell(player, tool, cell, isHeard: worked++ % 2 == 0);
            yield return Wait.Frame;
            if (tool != _equipment.currentUsedWeaponItemData)
                yield break;
        }
    }

    private void WorkCell(TavroPlayer player, SOItemData tool, Vector3 cell, bool isHeard)
    {
        if (tool.IsSeed())
        {
            if (Plant(player, tool, cell))
                Show("plant", TavroAudioResources.farm_plantSeedCue);
        }
        else if (tool.weaponBaseData is { } kind && _tools.TryGetValue(kind.id, out var deed))
        {
            deed.Work(player, cell);
            Show(deed.Effect, deed.Cue);
        }

        void Show(string effect, string cue) => TavroVFXResources.Play(effect, cell, isHeard ? cue : "");
    }

    // ---- what each of them does

    private static TavroInteractableObjectFarmPlot? PlotAt(Vector3 cell) => TavroWorldMgr.core!.GetPlot(cell);

    /// <summary>Takes a seed from the hand; with the last one the hand is empty.</summary>
    private bool Plant(TavroPlayer player, SOItemData seed, Vector3 cell)
    {
        if (PlotAt(cell) is not { } plot || seed.seedData is not { } crop)
            return false;
        bool isUsed = TavroUserData.GetSelectedPlayerData()!.Items.UseItemData(_equipment.EquipmentId, seed, 1) == 1;
        player.TriggerUIQuantityDisplay();
        if (isUsed)
        {
            player.UseItemNotification(seed);
            plot.Plant(crop);
        }
        return isUsed;
    }

    private static void Hoe(TavroPlayer player, Vector3 cell)
    {
        TavroWorldMgr.core!.MakePlot(cell);
        TavroWorldMgr.core.DropHoeLoot(cell);
    }

    private static void Shovel(TavroPlayer player, Vector3 cell)
    {
        if (PlotAt(cell) is { } plot)
            TavroWorldMgr.core!.RemoveIslandInteractableObject(plot);
    }

    // ---- water

    private bool HasWater => _equipment.currentUsedWeaponSaveData is { } can && can.curAmmunition >= SOGameConfig.core.FARM_WATER_CONSUMPTION;

    /// <summary>Once for all cells of a swing.</summary>
    private bool SpendWater(TavroPlayer player)
    {
        bool isPoured = HasWater;
        if (isPoured)
        {
            _equipment.currentUsedWeaponSaveData!.curAmmunition -= SOGameConfig.core.FARM_WATER_CONSUMPTION;
            TavroUserData.GetSelectedPlayerData()!.Items.ItemsChanged();
        }
        player.TriggerUIQuantityDisplay();
        return isPoured;
    }

    /// <summary>Lets water come out of the can as it tips over, or only a drop.</summary>
    internal void Pour()
    {
        var spout = _equipment.currentWeaponObject_Right?.spawnPoint ?? Object.Position + Object.Forward * 0.7f + Vector3.UnitY * 0.55f;
        if (HasWater)
        {
            // The can is at its side, and what it waters before it.
            var way = _character.player?.gridAreaSelector.Cells is { Count: > 0 } cells ? cells[cells.Count / 2] - spout : Object.Forward;
            TavroVFXResources.Play("pour", spout, SceneObject.YawOf(way));
            GameLoop.Current.Sound.Play(TavroAudioResources.farm_pouringWaterCue, spout);
            return;
        }
        TavroVFXResources.Play("drip", spout, TavroAudioResources.farm_poringWaterEmptyCue);
        _character.player?.Warn("Notification/NotEnoughWater", "drop");
    }
}
