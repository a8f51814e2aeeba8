using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>
/// Where units can walk: one floor height and one flag for each cell, taken from the physics world by the same tests that stop a walker.
/// One height a cell means that paths cross a bridge and never pass under it.
/// </summary>
public sealed partial class NavGrid
{
    private const float Height = 2, StepOffset = 0.8f;
    private static readonly float _cosLimit = MathF.Cos(45 * MathF.PI / 180);

    private readonly PhysicsWorld _world;
    private readonly Vector2 _origin;
    private readonly float _cell;
    private readonly int _countX, _countZ;
    private readonly float[] _heights;
    private readonly bool[] _open;
    private readonly List<(Vector3 Min, Vector3 Max)> _changes = [];
    private bool _areRegionsOld = true;

    public NavGrid(PhysicsWorld world, Vector2 min, Vector2 max, float cell = 0.5f)
    {
        (_world, _origin, _cell) = (world, min, cell);
        _countX = (int)MathF.Ceiling((max.X - min.X) / cell);
        _countZ = (int)MathF.Ceiling((max.Y - min.Y) / cell);
        int count = _countX * _countZ;
        (_heights, _open, _regions) = (new float[count], new bool[count], new int[count]);
        (_costs, _from, _seen, _closed) = (new int[count], new int[count], new int[count], new int[count]);
        _changes.Add((new(min.X, 0, min.Y), new(max.X, 0, max.Y)));
        world.SolidChanged += Note;
    }

    /// <summary>A little more than that of a walker, or he scrapes along corners.</summary>
    public float Radius { get; init; } = 0.6f;

    /// <summary>Ground below this is under water.</summary>
    public float WaterLevel { get; init; } = float.NegativeInfinity;
    public uint Floors { get; init; } = Layers.Terrain.Mask;
    public uint Solids { get; init; } = PhysicsWorld.AllLayers;

    internal void Leave() => _world.SolidChanged -= Note;

    private void Note(Vector3 min, Vector3 max) => _changes.Add((min, max));

    /// <summary>Looks again wherever something solid changed since the last question.</summary>
    private void CatchUp()
    {
        _world.TakeChanges();
        for (int i = 0; i < _changes.Count; i++)
            LookAgain(_changes[i].Min, _changes[i].Max);
        _changes.Clear();
    }

    private void LookAgain(Vector3 min, Vector3 max)
    {
        float margin = Radius + _cell;
        int x0 = Math.Clamp((int)((min.X - margin - _origin.X) / _cell), 0, _countX - 1);
        int x1 = Math.Clamp((int)((max.X + margin - _origin.X) / _cell), 0, _countX - 1);
        int z0 = Math.Clamp((int)((min.Z - margin - _origin.Y) / _cell), 0, _countZ - 1);
        int z1 = Math.Clamp((int)((max.Z + margin - _origin.Y) / _cell), 0, _countZ - 1);
        for (int z = z0; z <= z1; z++)
            for (int x = x0; x <= x1; x++)
            {
                int cell = x + z * _countX;
                var (wasOpen, height) = (_open[cell], _heights[cell]);
                (_open[cell], _heights[cell]) = Look(new(_origin.X + (x + 0.5f) * _cell, 0, _origin.Y + (z + 0.5f) * _cell));
                _areRegionsOld |= wasOpen != _open[cell] || height != _heights[cell];
            }
    }

    private (bool IsOpen, float Height) Look(Vector3 point)
    {
        if (!_world.Ground(point, out var hit, Floors))
            return (false, float.NegativeInfinity);
        point.Y = hit.Point.Y;
        bool isOpen = hit.Normal.Y >= _cosLimit && point.Y >= WaterLevel && !_world.IsBlocked(point, Radius, Height, StepOffset, Solids)
            && !(hit.Collider.Field is { } field && field.DeepestSteep(point + new Vector3(0, Radius / _cosLimit, 0), Radius, _cosLimit, out _) > 0);
        return (isOpen, point.Y);
    }

    /// <summary>The walkable point nearest to a place, measured on the level; the place itself when one can walk there.</summary>
    public bool Nearest(Vector3 place, float radius, out Vector3 point)
    {
        CatchUp();
        int cell = CellOf(place);
        if (cell >= 0 && _open[cell])
        {
            // At the rim of a pier the place may lie beside the planks, though the middle of its cell is on them.
            point = _world.Ground(place, out var ground, Floors) && MathF.Abs(ground.Point.Y - _heights[cell]) <= StepOffset
                ? place with { Y = _heights[cell] }
                : Middle(cell);
            return true;
        }
        cell = NearestCell(place, radius);
        point = cell >= 0 ? Middle(cell) : place;
        return cell >= 0;
    }

    /// <summary>Searches ring by ring around the place.</summary>
    private int NearestCell(Vector3 place, float radius)
    {
        int middleX = (int)MathF.Floor((place.X - _origin.X) / _cell), middleZ = (int)MathF.Floor((place.Z - _origin.Y) / _cell);
        int best = -1, rings = (int)MathF.Ceiling(radius / _cell);
        float nearest = radius * radius;
        for (int ring = 0; ring <= rings && (best < 0 || (ring - 1) * _cell * (ring - 1) * _cell < nearest); ring++)
            for (int z = Math.Max(0, middleZ - ring); z <= Math.Min(_countZ - 1, middleZ + ring); z++)
            {
                // The top and bottom rows of a ring are full, of the others only both ends belong to it.
                int step = Math.Abs(z - middleZ) == ring || ring == 0 ? 1 : 2 * ring;
                for (int x = middleX - ring; x <= middleX + ring; x += step)
                {
                    if ((uint)x >= (uint)_countX || !_open[x + z * _countX])
                        continue;
                    var apart = (Middle(x + z * _countX) - place) with { Y = 0 };
                    if (apart.LengthSquared() is var distance && distance <= nearest && (distance < nearest || best < 0))
                        (nearest, best) = (distance, x + z * _countX);
                }
            }
        return best;
    }

    private int CellOf(Vector3 point)
    {
        int x = (int)MathF.Floor((point.X - _origin.X) / _cell), z = (int)MathF.Floor((point.Z - _origin.Y) / _cell);
        return (uint)x < (uint)_countX && (uint)z < (uint)_countZ ? x + z * _countX : -1;
    }

    private Vector3 Middle(int cell) =>
        new(_origin.X + (cell % _countX + 0.5f) * _cell, _heights[cell], _origin.Y + (cell / _countX + 0.5f) * _cell);

    private bool IsLinked(int from, int to) => _open[to] && MathF.Abs(_heights[from] - _heights[to]) <= StepOffset;
}
