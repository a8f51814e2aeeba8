using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A player puts a building from his bag into the world: he sees where it would stand, turns it, and sets it down.</summary>
public sealed class TavroStructurePlacementMgr : TavroBehaviour
{
    private const float QuarterTurn = 90, TurnTime = 0.25f, PreviewAlpha = 0.6f;

    private TavroPlayer _player = null!;
    private TavroSavePlayer.InventorySaveData? _record;
    private SceneObject? _preview;
    private Tween? _turning;

    /// <summary>In quarter turns. The next building begins as the last one ended.</summary>
    private int _turns;
    private float _yaw;

    public bool IsActive => _record != null;

    protected override void OnWake() => _player = Get<TavroPlayer>();

    /// <summary>False where nothing can be placed: the player is told.</summary>
    public bool SetActiveStructure(TavroSavePlayer.InventorySaveData record)
    {
        if (TavroIslandManager.core?.currentIslandSOData is not { canPlaceInteractableObject: true })
        {
            _player.Warn("Notification/CantPlaceObjectOnArea");
            return false;
        }
        Cancel();
        _record = record;
        _preview = SOGameDatabase.core.GetInteractableObjectData(record.itemSOData!.id)?.upgradeData.FirstOrDefault()?.buildingObject?.Build().Spawn();
        foreach (var model in _preview?.Components.OfType<Model>() ?? [])
            model.Tint.Alpha = PreviewAlpha;
        ShowFootprint();
        TavroAudioResources.Play(TavroAudioResources.ui_pickInventoryItemCue);
        return true;
    }

    public void Cancel()
    {
        if (!IsActive)
            return;
        _record = null;
        _preview.Live()?.Destroy();
        _preview = null;
        _player.gridAreaSelector.StopPlacing();
    }

    protected override void OnUpdate()
    {
        if (!IsActive)
            return;
        if (_player.character?.IsActive() != true)
        {
            Cancel();
            return;
        }
        if (!_player.HadActiveMenu)      // the press that took it out of the bag does not put it down
            FollowKeys(_player.baseInput);
        if (_preview.Live() is { } preview)
            (preview.Position, preview.Yaw) = (Middle, _yaw);
    }

    private void FollowKeys(TavroInput input)
    {
        if (input.KeyDown("MoveToLeftPanel"))
            Rotate(-1);
        else if (input.KeyDown("MoveToRightPanel"))
            Rotate(1);
        else if (input.KeyDown("Interact1") || input.KeyDown("Select") || IsClicked(input))
            DropCurrentDisplayedStructure();
    }

    private bool IsClicked(TavroInput input) =>
        _player.gridAreaSelector.IsFollowMousePosition && !GameLoop.Current.Interface.TakesPointer && input.KeyDown("Attack");

    private Vector3 Middle =>
        _player.gridAreaSelector.Cells is { Count: > 0 } cells ? cells.Aggregate(Vector3.Zero, (sum, cell) => sum + cell) / cells.Count : Object.Position;

    /// <summary>One turn at a time.</summary>
    private void Rotate(int by)
    {
        if (_turning is { IsRunning: true })
            return;
        _turns = (_turns + by + 4) % 4;
        _turning = Tweens.Value(this, _yaw, _yaw + by * QuarterTurn, TurnTime, yaw => _yaw = yaw).With(Ease.QuintOut).Then(() => _yaw = _turns * QuarterTurn);
        ShowFootprint();
        TavroAudioResources.Play(TavroAudioResources.ui_changeTabCue);
    }

    private void ShowFootprint()
    {
        var size = _record!.itemSOData!.buildingDimension;
        bool isWall = SOGameDatabase.core.GetInteractableObjectData(_record.itemSOData.id)?.buildingCategory == TGC.IslandObjectCategory.Wall;
        _player.gridAreaSelector.Place(size == default ? Vector2.One : size, isTurned: _turns % 2 == 1, isWall);
    }

    /// <summary>Where something is in the way it stays in his hands. Of a stack he goes on with the next one.</summary>
    private void DropCurrentDisplayedStructure()
    {
        var (record, save) = (_record!, TavroUserData.GetSelectedPlayerData()!);
        _player.baseInput.Spend("Interact1");
        if (!_player.gridAreaSelector.IsOnBuildingGround)
        {
            _player.Warn("Notification/PlaceOnField");
            return;
        }
        if (!_player.gridAreaSelector.CanPlaceCurrentActiveStructure)
        {
            TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
            return;
        }
        if (save.Items.UseItemData(_player.SaveID, record.itemSOData, 1, record.id) != 1)
        {
            Cancel();      // somebody has taken it out of the bag meanwhile
            return;
        }
        TavroWorldMgr.core!.PlaceNew(record.itemSOData!.id, Middle, _turns * QuarterTurn);
        _player.UseItemNotification(record.itemSOData);
        if (save.Items.GetInventorySaveData(_player.SaveID, record.id) == null)
            Cancel();
    }
}
