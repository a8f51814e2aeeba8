using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Something that waits in a heap. It compares as greater when it ranks higher.</summary>
public interface IHeapItem<in T>
{
    /// <summary>Where it is in the heap; kept by the heap.</summary>
    int HeapIndex { get; set; }

    int CompareTo(T other);
}

/// <summary>A square of a map grid, and what the search has found out about it.</summary>
public sealed class TavroMapNode(bool walkable, Vector3 worldPosition, int gridX, int gridY, int movementPenalty = 0) : IHeapItem<TavroMapNode>
{
    public bool walkable { get; set; } = walkable;
    public Vector3 worldPosition { get; set; } = worldPosition;
    public int gridX { get; } = gridX;
    public int gridY { get; } = gridY;

    /// <summary>What it costs to step on it, beside the way.</summary>
    public int movementPenalty { get; set; } = movementPenalty;

    public int gCost { get; set; }
    public int hCost { get; set; }
    public int fCost => gCost + hCost;
    public TavroMapNode? parent { get; set; }
    public int HeapIndex { get; set; }

    public int CompareTo(TavroMapNode other) => fCost != other.fCost ? other.fCost.CompareTo(fCost) : other.hCost.CompareTo(hCost);
}

/// <summary>Squares around its object, on the level: from what stands in the world, or from a map.</summary>
public sealed class TavroMapGrid : Effect
{
    private const int Blocked = 2;
    private const float ProbeHeight = 50;

    private static readonly Vector3 _free = new(0.3f, 0.9f, 0.35f), _shut = new(0.95f, 0.25f, 0.2f);

    private readonly Dictionary<int, int> walkableRegionDictionary = [];
    private readonly List<Collider> _found = [];
    private readonly List<TavroMapNode> _neighbours = new(8);

    /// <summary>Walking on a layer may cost more.</summary>
    public readonly record struct TerrainType(Layer terrainMask, int terrainPenalty);

    /// <summary>Metres from west to east, and from north to south.</summary>
    public Vector2 gridWorldSize { get; set; }
    public float nodeRadius { get; set; } = 0.5f;
    public float nodeDiameter => 2 * nodeRadius;
    public int gridSizeX { get; private set; }
    public int gridSizeY { get; private set; }
    public int MaxSize => gridSizeX * gridSizeY;
    public TavroMapNode[,] gridData { get; private set; } = new TavroMapNode[0, 0];

    public uint unwalkableMask { get; init; } = Layers.Buildings.Mask;
    public TerrainType[] walkableRegions { get; init; } = [];
    public bool createGridOnAwake { get; init; } = true;

    /// <summary>Shows the squares around the player, for whoever builds a level.</summary>
    public bool drawGizmos { get; set; }
    public SceneObject? player { get; set; }

    /// <summary>A map says where one can walk.</summary>
    public bool IsOverrided { get; private set; }

    protected override void OnWake()
    {
        gridSizeX = (int)MathF.Round(gridWorldSize.X / nodeDiameter);
        gridSizeY = (int)MathF.Round(gridWorldSize.Y / nodeDiameter);
        foreach (var region in walkableRegions)
            walkableRegionDictionary[region.terrainMask] = region.terrainPenalty;
        if (createGridOnAwake)
            UpdateGrid();
    }

    /// <summary>Looks at the world again. Where a map was given, that can only close squares.</summary>
    public void UpdateGrid()
    {
        if (!IsOverrided || gridData.Length != MaxSize)
            gridData = new TavroMapNode[gridSizeX, gridSizeY];
        for (int x = 0; x < gridSizeX; x++)
            for (int y = 0; y < gridSizeY; y++)
            {
                var place = PlaceOf(x, y);
                bool isFree = GameLoop.Current.Physics.OverlapSphere(place, nodeRadius, _found, unwalkableMask) == 0;
                if (!IsOverrided || gridData[x, y] is not { } node)
                    gridData[x, y] = new(isFree, place, x, y, isFree ? FindPenalty(place) : 0);
                else
                {
                    node.worldPosition = place;
                    node.walkable &= isFree;
                }
            }
    }

    /// <summary>Takes over a map of numbers: 2 is blocked, everything else is free.</summary>
    public void OverrideGridSettings(int[,] map, float tileSize, SceneObject? player)
    {
        bool isNew = gridData.GetLength(0) != map.GetLength(0) || gridData.GetLength(1) != map.GetLength(1);
        gridSizeX = map.GetLength(0);
        gridSizeY = map.GetLength(1);
        nodeRadius = tileSize / 2;
        this.player = player;
        IsOverrided = true;
        gridWorldSize = new(gridSizeX * tileSize, gridSizeY * tileSize);
        if (isNew)
            gridData = new TavroMapNode[gridSizeX, gridSizeY];
        for (int x = 0; x < gridSizeX; x++)
            for (int y = 0; y < gridSizeY; y++)
                if (isNew)
                    gridData[x, y] = new(map[x, y] != Blocked, PlaceOf(x, y), x, y);
                else
                {
                    gridData[x, y].walkable = map[x, y] != Blocked;
                    gridData[x, y].movementPenalty = 0;
                }
    }

    private Vector3 PlaceOf(int x, int y) =>
        Object.Position + new Vector3(x * nodeDiameter + nodeRadius - gridWorldSize.X / 2, 0, y * nodeDiameter + nodeRadius - gridWorldSize.Y / 2);

    private int FindPenalty(Vector3 place)
    {
        uint mask = 0;
        foreach (var region in walkableRegions)
            mask |= region.terrainMask.Mask;
        return mask != 0 && GameLoop.Current.Physics.Raycast(place + Vector3.UnitY * ProbeHeight, -Vector3.UnitY, out var hit, 2 * ProbeHeight, mask)
            ? walkableRegionDictionary.GetValueOrDefault(hit.Collider.Layer) : 0;
    }

    /// <summary>The square at a place; outside the grid the nearest one at its edge.</summary>
    public TavroMapNode NodeFromWorldPoint(Vector3 worldPosition)
    {
        var at = worldPosition - Object.Position;
        float x = Math.Clamp(at.X / gridWorldSize.X + 0.5f, 0, 1), y = Math.Clamp(at.Z / gridWorldSize.Y + 0.5f, 0, 1);
        return gridData[(int)MathF.Round((gridSizeX - 1) * x), (int)MathF.Round((gridSizeY - 1) * y)];
    }

    // ---- neighbours: each list holds until the next question

    public IReadOnlyList<TavroMapNode> GetNeighbours(TavroMapNode node) => Collect(node, straight: true, diagonal: true);
    public IReadOnlyList<TavroMapNode> GetNeighboursWithoutCorner(TavroMapNode node) => Collect(node, straight: true, diagonal: false);

    /// <summary>Across the corners only.</summary>
    public IReadOnlyList<TavroMapNode> GetNeighboursWithoutBasicChecking(TavroMapNode node) => Collect(node, straight: false, diagonal: true);

    private List<TavroMapNode> Collect(TavroMapNode node, bool straight, bool diagonal)
    {
        _neighbours.Clear();
        for (int dx = -1; dx <= 1; dx++)
            for (int dy = -1; dy <= 1; dy++)
            {
                int x = node.gridX + dx, y = node.gridY + dy, steps = Math.Abs(dx) + Math.Abs(dy);
                if ((steps == 1 && straight || steps == 2 && diagonal) && x >= 0 && y >= 0 && x < gridSizeX && y < gridSizeY)
                    _neighbours.Add(gridData[x, y]);
            }
        return _neighbours;
    }

    public override void Draw(Brush brush)
    {
        const float alpha = 0.3f, gap = 0.05f;
        if (!drawGizmos || player.Live() == null)
            return;
        float half = nodeRadius - gap;
        foreach (var node in gridData)
        {
            var at = node.worldPosition with { Y = player!.Position.Y + gap };
            brush.Quad(
                at + new Vector3(-half, 0, -half), at + new Vector3(-half, 0, half), at + new Vector3(half, 0, half),
                at + new Vector3(half, 0, -half), node.walkable ? _free : _shut, alpha, alpha);
        }
    }
}
