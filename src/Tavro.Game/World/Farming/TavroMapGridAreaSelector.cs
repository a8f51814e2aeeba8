using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The cells in front of an avatar that his tool would work on, or that a building would cover.</summary>
public sealed class TavroMapGridAreaSelector : Effect
{
    private const float LowestPlace = -0.1f, resetDistance = 0.5f;

    private static readonly Vector3 _valid = new(1, 0.86f, 0.3f), _invalid = new(1, 0.35f, 0.25f), _idle = new(1, 0.98f, 0.92f);

    private readonly List<Vector3> _cells = [];
    private TavroPlayer _player = null!;
    private Vector2 _footprint;
    private TGC.StructureAreaAction _action;
    private bool _isCarrying, _isTurned, _isWall, _looksAround;

    /// <summary>Where he stood when he last pointed.</summary>
    private Vector3? _pointedFrom;

    /// <summary>He has read why, once for each kind of work.</summary>
    private readonly HashSet<TGC.StructureAreaAction> _isTold = [];

    /// <summary>The middles of the cells, the nearest row first.</summary>
    public IReadOnlyList<Vector3> Cells => _cells;

    /// <summary>A building is being placed: all cells have to be free.</summary>
    public bool IsPlacing { get; private set; }

    public bool IsActive => _cells.Count > 0;

    /// <summary>A building goes where the mouse points, until its player walks on: then it is before his feet again.</summary>
    public bool IsFollowMousePosition => _pointedFrom != null;

    protected override void OnWake() => _player = Get<TavroPlayer>();

    protected override void OnUpdate()
    {
        if (!IsPlacing)
            FollowTool();
        FollowPointer();
        UpdateSelectorPosition();
    }

    /// <param name="isTurned">The building stands across: its width goes from north to south.</param>
    /// <param name="isWall">Another one that runs across it may share its cell: so a fence gets its corners.</param>
    public void Place(Vector2 footprint, bool isTurned, bool isWall = false) => (IsPlacing, _footprint, _isTurned, _isWall, _action) = (true, footprint, isTurned, isWall, TGC.StructureAreaAction.None);
    public void StopPlacing() => (IsPlacing, _footprint) = (false, default);

    public bool CanPlaceCurrentActiveStructure => IsActive && _cells.TrueForAll(IsCellValid);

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
            TGC.StructureAreaAction.None => area.IsOpen && area.Data?.canPlaceInteractableObject == true && (!world.IsOccupied(cell) || _isWall && world.IsWallAcross(cell, _isTurned)),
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
        if (_isTold.Add(_action))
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
        var ahead = AlongGrid(character.Object.Forward);
        var aside = new Vector3(ahead.Z, 0, -ahead.X);
        int columns = (int)_footprint.X, rows = (int)_footprint.Y;
        if (IsFollowMousePosition)
        {
            if (WorldPointer.Find(out var hit, Layers.Terrain.Mask))
                Lay(TavroWorldMgr.MiddleOf(hit.Point), Vector3.UnitZ, Vector3.UnitX, _isTurned ? (rows, columns) : (columns, rows), rowsBefore: (_isTurned ? columns : rows) / 2);
            return;
        }
        if (IsPlacing && _isTurned != (ahead.X != 0))
            (columns, rows) = (rows, columns);      // a tool turns with the avatar, a building does not
        var first = TavroWorldMgr.MiddleOf(character.Object.Position + character.Object.Forward * 0.95f);
        if (TavroWorldMgr.MiddleOf(character.Object.Position) is var own && own.X == first.X && own.Z == first.Z)
            first += ahead;
        if (_looksAround && !IsPlacing)
            first = FindWork(first, ahead, aside);
        Lay(first, ahead, aside, (columns, rows), rowsBefore: 0);
    }

    private void Lay(Vector3 first, Vector3 ahead, Vector3 aside, (int Columns, int Rows) size, int rowsBefore)
    {
        for (int row = 0; row < size.Rows; row++)
            for (int column = 0; column < size.Columns; column++)
                _cells.Add(GameLoop.Current.Physics.SnapToGround(first + ahead * (row - rowsBefore) + aside * (column - size.Columns / 2) + Vector3.UnitY * 3));
    }

    /// <summary>There is one mouse: only whoever has it can point. A finger on the screen steers him.</summary>
    private void FollowPointer()
    {
        var pointer = GameLoop.Current.Interface;
        if (!IsPlacing || pointer.PointerAt.X < 0 || MobileUIController.inMobileMode || _player.character is not { } character || _player.baseInput.remapPlayer?.Has(DeviceKind.Mouse) != true)
            _pointedFrom = null;
        else if (pointer is { HasPointerMoved: true, TakesPointer: false })
            _pointedFrom = character.Object.Position;
        else if (_pointedFrom is { } from && Vector3.DistanceSquared(from, character.Object.Position) > resetDistance * resetDistance)
            _pointedFrom = null;
    }

    /// <summary>When there is nothing to do before him, one cell at his feet or beside him will do.</summary>
    private Vector3 FindWork(Vector3 first, Vector3 ahead, Vector3 aside)
    {
        foreach (var cell in (ReadOnlySpan<Vector3>)[first, first - ahead, first + aside, first - aside])
            if (IsCellValid(cell))
                return cell;
        return first;
    }

    public override void Draw(Brush brush)
    {
        if (!_player.gameGlobalInput.IsPlayerControlActive)
            return;
        foreach (var cell in _cells)
        {
            bool isValid = IsCellValid(cell);
            // A tool that can do nothing there says so quietly; what is to be built or put down says it loudly.
            if (isValid)
                DrawCell(brush, cell, _valid, 0.24f, 0.95f);
            else if (IsPlacing || _isCarrying)
                DrawCell(brush, cell, _invalid, 0.34f, 0.9f);
            else if (cell.Y > 0)
                DrawCell(brush, cell, _idle, 0, 0.42f);
        }
    }

    /// <summary>Four corners around a faint square. It lies above the ridges of tilled ground, and breathes.</summary>
    private static void DrawCell(Brush brush, Vector3 cell, Vector3 colour, float fill, float frame)
    {
        const float lift = 0.15f, thick = 0.07f, length = 0.26f;
        float half = 0.47f + 0.02f * MathF.Sin(brush.Time * 5);
        var middle = cell + new Vector3(0, lift, 0);
        Rectangle(-half, -half, half, half, colour, fill);
        for (int x = -1; x <= 1; x += 2)
            for (int z = -1; z <= 1; z += 2)
            {
                // Dark below, so that it is seen on sand as on soil.
                Corner(x, z, 0.025f, new(0.2f, 0.12f, 0.08f), frame * 0.5f);
                Corner(x, z, 0, colour, frame);
            }

        void Corner(int x, int z, float wider, Vector3 ink, float alpha)
        {
            float outX = x * (half + wider), outZ = z * (half + wider), inX = x * (half - thick - wider), inZ = z * (half - thick - wider);
            Rectangle(outX, outZ, x * (half - length - wider), inZ, ink, alpha);
            Rectangle(outX, inZ, inX, z * (half - length - wider), ink, alpha);
        }

        void Rectangle(float fromX, float fromZ, float toX, float toZ, Vector3 ink, float alpha) =>
            brush.Quad(middle + new Vector3(fromX, 0, fromZ), middle + new Vector3(toX, 0, fromZ), middle + new Vector3(toX, 0, toZ), middle + new Vector3(fromX, 0, toZ), ink, alpha, alpha);
    }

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
        _footprint = _isCarrying ? Vector2.One : _action == TGC.StructureAreaAction.None ? default : tool!.toolDimension;
        _looksAround = !_isCarrying && _footprint == Vector2.One && tool is { optimizeFollowerSwitcher: true };
    }
}
