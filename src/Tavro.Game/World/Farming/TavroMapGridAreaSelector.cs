using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The cells in front of an avatar that his tool would work on, or that a building would cover.</summary>
public sealed class TavroMapGridAreaSelector : Effect
{
    private const float LowestPlace = -0.1f;

    private readonly List<Vector3> _cells = [];
    private TavroPlayer _player = null!;
    private TavroStructureTransformFollower _follower = null!;
    private TavroStructureFollowMousePosition _mouse = null!;
    private Vector2 _footprint;
    private TGC.StructureAreaAction _action;
    private bool _isCarrying, _isTurned, _isWall, _looksAround;

    /// <summary>The kinds of work for which the player has read already why nothing came of it.</summary>
    private readonly HashSet<TGC.StructureAreaAction> _isTold = [];

    /// <summary>The middles of the cells, the nearest row first.</summary>
    public IReadOnlyList<Vector3> Cells => _cells;

    /// <summary>A building is being placed: all cells have to be free.</summary>
    public bool IsPlacing { get; private set; }

    public bool IsActive => _cells.Count > 0;

    public bool IsFollowMousePosition => _mouse.IsFollowing;

    protected override void OnWake()
    {
        _player = Get<TavroPlayer>();
        _follower = new(this);
        _mouse = new(_player);
    }

    protected override void OnUpdate()
    {
        if (!IsPlacing)
            FollowTool();
        _mouse.Update(IsPlacing);
        UpdateSelectorPosition();
    }

    /// <param name="isTurned">The building stands across: its width goes from north to south.</param>
    /// <param name="isWall">Another one that runs across it may share its cell: so a fence gets its corners.</param>
    public void Place(Vector2 footprint, bool isTurned, bool isWall = false)
    {
        IsPlacing = true;
        _footprint = footprint;
        _isTurned = isTurned;
        _isWall = isWall;
        _action = TGC.StructureAreaAction.None;
    }

    public void StopPlacing()
    {
        IsPlacing = false;
        _footprint = default;
    }

    public bool CanPlaceCurrentActiveStructure => IsActive && _cells.TrueForAll(IsCellValid);

    /// <summary>The tool can do something right before the avatar: a broad one to any cell across his way.</summary>
    public bool HasWorkAhead
    {
        get
        {
            if (!IsActive || _player.character is not { } character)
                return false;
            var (first, _, aside) = _follower.Point(character, looksAround: false);
            int columns = (int)_footprint.X;
            for (int column = 0; column < columns; column++)
                if (IsCellValid(first + aside * (column - columns / 2)))
                    return true;
            return false;
        }
    }

    /// <summary>The plot right before the avatar, also when his hands are empty.</summary>
    public TavroInteractableObjectFarmPlot? PlotAhead =>
        _player.character is { } character ? TavroWorldMgr.core?.GetPlot(_follower.Point(character, looksAround: false).First) : null;

    /// <summary>All of it would stand on ground on which players may build, whatever else stands there.</summary>
    public bool IsOnBuildingGround => _cells.TrueForAll(static cell => IsBuildingGround(TavroWorldMgr.core?.GetArea(cell)));

    private static bool IsBuildingGround(TavroStructureArea? area) => area is { IsOpen: true, Data.canPlaceInteractableObject: true };

    /// <summary>The tool can do something there now.</summary>
    public bool IsCellValid(Vector3 cell)
    {
        if (TavroWorldMgr.core is not { } world)
            return false;
        if (_isCarrying)
            return cell.Y >= LowestPlace && !world.IsOccupied(cell);
        if (world.GetArea(cell) is not { } area)
            return false;
        var plot = world.GetPlot(cell);
        return _action switch
        {
            TGC.StructureAreaAction.None => IsBuildingGround(area) && (!world.IsOccupied(cell) || _isWall && world.IsWallAcross(cell, _isTurned)),
            TGC.StructureAreaAction.Hoe => area.canUseTools && !world.IsOccupied(cell),
            TGC.StructureAreaAction.Seed => plot is { IsEmpty: true },
            TGC.StructureAreaAction.Shovel => plot is { seedData: null },
            TGC.StructureAreaAction.Water => plot is { IsWatered: false },
            TGC.StructureAreaAction.Harvest => plot is { IsPayoutReady: true } or { IsWilt: true },
        };
    }

    /// <summary>The tool has worked on nothing: it sounds dull, and the first time he reads why. A sickle may have been meant for the grass.</summary>
    public void TellNothingToDo()
    {
        if (_action is TGC.StructureAreaAction.None or TGC.StructureAreaAction.Harvest)
            return;
        if (_action == TGC.StructureAreaAction.Hoe && TavroWorldMgr.core?.GetArea(_cells[0]) is { IsOpen: false, OpenedBy: { } site })
            _player.Warn("Notification/BuildFirst", detail: " " + GameLoop.Current.Terms.Translate(site.buildNameTerm));
        else if (_isTold.Add(_action))
            _player.Warn(_action == TGC.StructureAreaAction.Seed ? "Notification/NeedsTilledSoil" : "Notification/NothingToDoHere");
        else
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
    }

    /// <summary>Lays the cells before the avatar, across the way he looks.</summary>
    public void UpdateSelectorPosition()
    {
        _cells.Clear();
        if (_footprint == default || _player.character is not { IsHidden: false } character)
            return;
        int columns = (int)_footprint.X, rows = (int)_footprint.Y;
        if (IsFollowMousePosition)
        {
            if (TavroStructureFollowMousePosition.FindCell() is { } pointed)
                Lay(pointed, Vector3.UnitZ, Vector3.UnitX, _isTurned ? (rows, columns) : (columns, rows), rowsBefore: (_isTurned ? columns : rows) / 2);
            return;
        }
        var (first, ahead, aside) = _follower.Point(character, _looksAround && !IsPlacing);
        if (IsPlacing && _isTurned != (ahead.X != 0))
            (columns, rows) = (rows, columns);      // a tool turns with the avatar, a building does not
        Lay(first, ahead, aside, (columns, rows), rowsBefore: 0);
    }

    private void Lay(Vector3 first, Vector3 ahead, Vector3 aside, (int Columns, int Rows) size, int rowsBefore)
    {
        for (int row = 0; row < size.Rows; row++)
            for (int column = 0; column < size.Columns; column++)
                _cells.Add(GameLoop.Current.Physics.SnapToGround(first + ahead * (row - rowsBefore) + aside * (column - size.Columns / 2) + Vector3.UnitY * 3));
    }

    public override void Draw(Brush brush)
    {
        if (!_player.gameGlobalInput.IsPlayerControlActive)
            return;
        foreach (var cell in _cells)
            TavroStructureGridSelector.Draw(brush, cell, IsCellValid(cell), IsPlacing || _isCarrying);
    }

    private void FollowTool()
    {
        var tool = _player.character?.equipment.currentUsedWeaponItemData;
        _isCarrying = _player.character is { carrying.isCarryingItem: true };
        _action = tool switch
        {
            { subCategory: TGC.ItemSubCategory.Seed } => TGC.StructureAreaAction.Seed,
            { weaponBaseData.id: TGC.WeaponBase.Hoe } => TGC.StructureAreaAction.Hoe,
            { weaponBaseData.id: TGC.WeaponBase.Watering_Can } => TGC.StructureAreaAction.Water,
            { weaponBaseData.id: TGC.WeaponBase.Shovel } => TGC.StructureAreaAction.Shovel,
            { weaponBaseData.id: TGC.WeaponBase.Sickle } => TGC.StructureAreaAction.Harvest,
            _ => TGC.StructureAreaAction.None,
        };
        _footprint = _isCarrying ? Vector2.One : _action == TGC.StructureAreaAction.None ? default : tool!.toolDimension;
        _looksAround = !_isCarrying && _footprint == Vector2.One && tool is { optimizeFollowerSwitcher: true };
    }
}
