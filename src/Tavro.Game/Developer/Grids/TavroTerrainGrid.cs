/*
 * Lays a block of squares over the ground and works out for each whether it is level and unbuilt.
 * Activate starts a routine that repeats four steps: fit the arrays to the size, place the corner,
 * probe the ground heights, judge the squares. Each step uses what the earlier ones left in
 * _corner, _heights and _cells, so their order matters. Draw and IsCellValid only read the latest
 * results, which can be up to one Refresh old.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A block of squares on the ground, under the pointer or a target, that shows where one could build.</summary>
public sealed class TavroTerrainGrid : Effect
{
    private const float Refresh = 0.2f, FromAbove = 200, Alpha = 0.45f;

    private static readonly Vector3 _valid = new(0.35f, 0.9f, 0.4f), _invalid = new(0.95f, 0.3f, 0.22f);

    private readonly Routine updateCoroutine = new();
    /// <summary>
    /// One height per corner point, so a row has totalColumn + 1 entries, whereas _cells has
    /// totalColumn.
    /// </summary>
    private float[] _heights = [];
    private bool[] _cells = [];
    private Vector3 _corner;

    public float cellSize { get; init; } = 1;
    public int totalColumn { get; set; } = 10;
    public int totalRow { get; set; } = 10;

    /// <summary>How far the squares lie above the ground.</summary>
    public float yOffset { get; init; } = 0.5f;

    /// <summary>Ground counts as level up to this far from the height at which one builds.</summary>
    public float unwalkableHeightDistance { get; init; } = 0.1f;
    public float yGroundPosition { get; set; }

    public bool followMouse { get; set; }
    public SceneObject? targetTransform { get; set; }
    public bool IsActive => updateCoroutine.IsRunning;

    protected override void OnStart() => Activate();

    public void Activate()
    {
        Object.Active = true;
        updateCoroutine.Start(IERefresh(), this);
    }

    public void Deactivate()
    {
        updateCoroutine.Stop();
        Object.Active = false;
    }

    /// <summary>Counted from the corner: flat enough, and nothing stands there.</summary>
    public bool IsCellValid(int x, int z) => _cells[x + z * totalColumn];

    private IEnumerator<Wait> IERefresh()
    {
        while (true)
        {
            UpdateSize();
            UpdatePosition();
            UpdateHeights();
            UpdateCells();
            yield return Wait.Seconds(Refresh);
        }
    }

    private void UpdateSize()
    {
        if (_cells.Length != totalColumn * totalRow)
        {
            _cells = new bool[totalColumn * totalRow];
            _heights = new float[(totalColumn + 1) * (totalRow + 1)];
        }
    }

    /// <summary>What is pointed at lies in the middle; the squares keep to whole steps.</summary>
    private void UpdatePosition()
    {
        RayHit hit;
        // The pointer is used when followMouse is set or when there is no live target. If nothing
        // is hit, the method returns and the block stays where it was.
        if (followMouse || targetTransform.Live() is not { } target
            ? !WorldPointer.Find(out hit, Layers.Terrain.Mask)
            : !GameLoop.Current.Physics.Ground(target.Position, out hit))
            return;
        // With cellSize 1, ten columns and a hit at X 7.3, the corner is at 7 - 5 = 2 and the
        // squares reach to 12. Y stays 0, as heights are added per point.
        _corner = new((MathF.Floor(hit.Point.X / cellSize) - totalColumn / 2) * cellSize, 0, (MathF.Floor(hit.Point.Z / cellSize) - totalRow / 2) * cellSize);
    }

    private void UpdateHeights()
    {
        // The loops include the last row and column of points. Negative infinity marks a miss,
        // which IsLevel can then never accept.
        for (int z = 0; z <= totalRow; z++)
            for (int x = 0; x <= totalColumn; x++)
                _heights[x + z * (totalColumn + 1)] = Probe(x, z, Layers.Terrain.Mask, out var hit) ? hit.Point.Y : float.NegativeInfinity;
    }

    private void UpdateCells()
    {
        // A square needs four level corners and no building under a single ray through its middle.
        for (int z = 0; z < totalRow; z++)
            for (int x = 0; x < totalColumn; x++)
                _cells[x + z * totalColumn] = IsLevel(x, z) && IsLevel(x + 1, z) && IsLevel(x, z + 1)
                    && IsLevel(x + 1, z + 1) && !Probe(x + 0.5f, z + 0.5f, Layers.Buildings.Mask, out _);
    }

    /// <summary>
    /// The ray starts at height 200 and is 400 long, so it covers heights from 200 down to -200.
    /// </summary>
    private bool Probe(float x, float z, uint layers, out RayHit hit) =>
        GameLoop.Current.Physics.Raycast(_corner + new Vector3(x * cellSize, FromAbove, z * cellSize), -Vector3.UnitY, out hit, 2 * FromAbove, layers);

    /// <summary>
    /// With the default yOffset 0.5 and tolerance 0.1, ground passes from 1.1 below yGroundPosition
    /// to 0.1 above it.
    /// </summary>
    private bool IsLevel(int x, int z) => MathF.Abs(_heights[x + z * (totalColumn + 1)] + yOffset - yGroundPosition) <= yOffset + unwalkableHeightDistance;

    public override void Draw(Brush brush)
    {
        // Until the first refresh the arrays are empty, and the length check keeps the loop from
        // reading them.
        for (int z = 0; z < totalRow && _cells.Length > 0; z++)
            for (int x = 0; x < totalColumn; x++)
                WorldPointer.DrawSquare(
                    brush, Point(x, z), Point(x, z + 1), Point(x + 1, z + 1), Point(x + 1, z), IsCellValid(x, z) ? _valid : _invalid, Alpha);
    }

    private Vector3 Point(int x, int z) => _corner + new Vector3(x * cellSize, _heights[x + z * (totalColumn + 1)] + yOffset, z * cellSize);
}
