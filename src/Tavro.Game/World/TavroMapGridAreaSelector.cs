/*
 * Works out which ground cells lie before a player, judges and draws them, and lets him set down a
 * building on them. On each update the selector takes its footprint from the tool in hand, unless
 * a placement has fixed it, and lays the cells anew. The placement manager starts and stops that
 * mode, keeps a see-through preview in the middle of the cells, and asks the selector whether all
 * are free before it takes the item from the bag. Both sit on the player's object and reach each
 * other through TavroPlayer.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The cells in front of an avatar that his tool would work on, or that a building would cover.</summary>
public sealed class TavroMapGridAreaSelector : Effect
{
    /// <summary>
    /// A carried thing cannot be put down where the ground lies lower than this.
    /// </summary>
    private const float LowestPlace = -0.1f;

    private static readonly Vector3 _valid = new(0.85f, 1, 0.55f), _invalid = new(1, 0.35f, 0.25f);

    private readonly List<Vector3> _cells = [];
    private TavroPlayer _player = null!;
    /// <summary>
    /// X counts columns across the view, Y rows ahead; default means no cells at all.
    /// </summary>
    private Vector2 _footprint;
    private TGC.StructureAreaAction _action;
    private bool _isCarrying;

    /// <summary>The middles of the cells, the nearest row first.</summary>
    public IReadOnlyList<Vector3> Cells => _cells;

    /// <summary>A building is being placed: all cells have to be free.</summary>
    public bool IsPlacing { get; private set; }

    public bool IsActive => _cells.Count > 0;

    protected override void OnWake() => _player = Get<TavroPlayer>();

    protected override void OnUpdate()
    {
        // The tool comes first, because the footprint it sets is read right after. While placing
        // it must not overwrite the building's footprint.
        if (!IsPlacing)
            FollowTool();
        UpdateSelectorPosition();
    }

    /// <summary>
    /// Action None selects the building rule in IsCellValid: the area allows placing and the cell
    /// is free.
    /// </summary>
    public void StartPlacing(Vector2 footprint) => (IsPlacing, _footprint, _action) = (true, footprint, TGC.StructureAreaAction.None);
    public void StopPlacing() => (IsPlacing, _footprint) = (false, default);

    /// <summary>
    /// IsActive is needed, as TrueForAll is true for an empty list.
    /// </summary>
    public bool CanPlaceCurrentActiveStructure => IsActive && _cells.TrueForAll(IsCellValid);

    /// <summary>The tool can do something there now.</summary>
    public bool IsCellValid(Vector3 cell)
    {
        if (TavroWorldMgr.core is not { } world)
            return false;
        // A carried thing needs no area, only a free cell that is not too low.
        if (_isCarrying)
            return cell.Y >= LowestPlace && !world.IsOccupied(cell);
        if (world.GetArea(cell) is not { } area)
            return false;
        var plot = world.GetPlot(cell);
        // A missing plot matches none of the plot patterns, so only None and Hoe can accept
        // untilled ground.
        return _action switch
        {
            TGC.StructureAreaAction.None => area.Data?.canPlaceInteractableObject == true && !world.IsOccupied(cell),
            TGC.StructureAreaAction.Hoe => area.canUseTools && !world.IsOccupied(cell),
            TGC.StructureAreaAction.Seed or TGC.StructureAreaAction.Shovel => plot is { seedData: null },
            TGC.StructureAreaAction.Water => plot is { IsWatered: false },
            TGC.StructureAreaAction.Harvest => plot is { IsPayoutReady: true } or { IsWilt: true },
        };
    }

    /// <summary>Lays the cells before the avatar, across the way he looks.</summary>
    public void UpdateSelectorPosition()
    {
        // Cleared before the early return, so that a hidden avatar or an empty footprint leaves no
        // old cells behind.
        _cells.Clear();
        if (_footprint == default || _player.character is not { IsHidden: false } character)
            return;
        var ahead = AlongGrid(character.Object.Forward);
        // A quarter turn of ahead: (0, 0, 1) gives (1, 0, 0).
        var aside = new Vector3(ahead.Z, 0, -ahead.X);
        int columns = (int)_footprint.X, rows = (int)_footprint.Y;
        var first = TavroWorldMgr.MiddleOf(character.Object.Position + character.Object.Forward * 0.95f);
        // A step of 0.95 can end in the avatar's own cell, as from x 0.02 to 0.97; then the first
        // row moves one cell on.
        if (TavroWorldMgr.MiddleOf(character.Object.Position) is var own && own.X == first.X && own.Z == first.Z)
            first += ahead;
        // Whole-number division centres the columns: 3 give -1, 0, 1, while 2 give -1, 0. Each
        // point is raised by 3 before it is snapped to the ground.
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                _cells.Add(GameLoop.Current.Physics.SnapToGround(first + ahead * row + aside * (column - columns / 2) + Vector3.UnitY * 3));
    }

    public override void Draw(Brush brush)
    {
        if (!_player.gameGlobalInput.IsPlayerControlActive)
            return;
        foreach (var cell in _cells)
        {
            bool isValid = IsCellValid(cell);
            // A tool shows only cells it can work on; placing and carrying also show the bad ones,
            // in the other colour.
            if (!isValid && !IsPlacing && !_isCarrying)
                continue;
            // Sides of 0.92 leave a gap of 0.08 between neighbouring cells.
            const float half = 0.46f;
            var middle = cell + new Vector3(0, 0.09f, 0);
            brush.Quad(middle + new Vector3(-half, 0, -half), middle + new Vector3(half, 0, -half), middle + new Vector3(half, 0, half), middle + new Vector3(-half, 0, half),
                isValid ? _valid : _invalid, 0.3f, 0.42f);
        }
    }

    /// <summary>
    /// Takes the longer axis; on a tie Z wins, so (0.7, 0, 0.7) gives (0, 0, 1).
    /// </summary>
    private static Vector3 AlongGrid(Vector3 way) => MathF.Abs(way.X) > MathF.Abs(way.Z) ? new(MathF.Sign(way.X), 0, 0) : new(0, 0, MathF.Sign(way.Z));

    private void FollowTool()
    {
        var tool = _player.character?.currentUsedWeaponItemData;
        _isCarrying = _player.character is { isCarryingItem: true };
        _action = tool switch
        {
            { subCategory: TGC.ItemSubCategory.Seed } => TGC.StructureAreaAction.Seed,
            { weaponBaseData.id: TGC.WeaponBase.Hoe } => TGC.StructureAreaAction.Hoe,
            { weaponBaseData.id: TGC.WeaponBase.Watering_Can } => TGC.StructureAreaAction.Water,
            { weaponBaseData.id: TGC.WeaponBase.Shovel } => TGC.StructureAreaAction.Shovel,
            { weaponBaseData.id: TGC.WeaponBase.Sickle } => TGC.StructureAreaAction.Harvest,
            _ => TGC.StructureAreaAction.None,
        };
        // Carrying goes before any tool and needs one cell. The tool cannot be null in the last
        // case, since every action but None comes from a matched one.
        _footprint = _isCarrying ? Vector2.One : _action == TGC.StructureAreaAction.None ? default : tool!.toolDimension;
    }
}

/// <summary>A player puts a building from his bag into the world: he sees where it would stand, turns it, and sets it down.</summary>
public sealed class TavroStructurePlacementMgr : TavroBehaviour
{
    private const float Turn = 90;

    private TavroPlayer _player = null!;
    /// <summary>
    /// The record being placed; null means that no placement is running.
    /// </summary>
    private TavroSavePlayer.InventorySaveData? _record;
    private SceneObject? _preview;
    private float _yaw;

    public bool IsActive => _record != null;

    protected override void OnWake() => _player = Get<TavroPlayer>();

    /// <summary>False where nothing can be placed: the player is told.</summary>
    public bool SetActiveStructure(TavroSavePlayer.InventorySaveData record)
    {
        var item = record.itemSOData!;
        if (TavroWorldMgr.core?.currentIslandSOData?.canPlaceInteractableObject != true)
        {
            _player.RequestNotification(TavroGameplayResources.notif_exclamationYellowSprite, GameLoop.Current.Terms.Translate("Notification/CantPlaceObjectOnArea"));
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return false;
        }
        // Ends an earlier placement, so its preview does not stay behind. A refusal above leaves
        // that one running.
        Cancel();
        (_record, _yaw) = (record, 0);
        // An item without an object to build gets no preview, but can still be placed.
        _preview = item.itemObject?.Build().Spawn();
        foreach (var model in _preview?.Components.OfType<Model>() ?? [])
            model.Tint.Alpha = 0.6f;
        _player.gridAreaSelector.StartPlacing(item.buildingDimension == default ? Vector2.One : item.buildingDimension);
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
        // Without an active character the placement ends and the item stays in the bag.
        if (_player.character?.IsActive() != true)
        {
            Cancel();
            return;
        }
        var input = _player.baseInput;
        if (input.KeyDown("MoveToLeftPanel") || input.KeyDown("MoveToRightPanel"))
            _yaw += input.KeyDown("MoveToLeftPanel") ? Turn : -Turn;
        if (_preview.Live() is { } preview)
            (preview.Position, preview.Yaw) = (Middle, _yaw);
        if (input.KeyDown("Interact1") || input.KeyDown("Select"))
            Drop();
    }

    /// <summary>
    /// The mean of the cells: middles at x 0.5 and 1.5 give 1. Without cells it is the player's own
    /// position.
    /// </summary>
    private Vector3 Middle => _player.gridAreaSelector.Cells is { Count: > 0 } cells ? cells.Aggregate(Vector3.Zero, (sum, cell) => sum + cell) / cells.Count : Object.Position;

    private void Drop()
    {
        var (record, save) = (_record!, TavroUserData.GetSelectedPlayerData()!);
        _player.baseInput.Spend("Interact1");
        // The cells are checked first, because UseItemData takes the item from the bag. Any result
        // but 1 counts as refused, and the placement goes on.
        if (!_player.gridAreaSelector.CanPlaceCurrentActiveStructure || save.UseItemData(_player.SaveID, record.itemSOData, 1, record.id) != 1)
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        TavroWorldMgr.core!.PlaceNew(record.itemSOData!.id, Middle, _yaw);
        // While the record still has items left the placement stays active for the next one; with
        // the last it ends.
        if (save.GetInventorySaveData(_player.SaveID, record.id) == null)
            Cancel();
    }
}
