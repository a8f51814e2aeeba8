using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>Ground heights on a square lattice. Each cell is cut along the diagonal from its low x, low z corner: the drawn mesh must use
/// the same cut, or feet sink into it.</summary>
public sealed class HeightField
{
    private readonly float[] _heights;      // x runs fastest
    private readonly float[] _levels;      // of each cell how level its steeper half is: most ground is passed by without a look at its triangles

    /// <param name="heights">One more in each direction than there are cells.</param>
    public HeightField(float[] heights, int cellsX, int cellsZ, float cell, Vector2 origin)
    {
        if (heights.Length != (cellsX + 1) * (cellsZ + 1))
            throw new ArgumentException($"{cellsX} x {cellsZ} cells need {(cellsX + 1) * (cellsZ + 1)} heights, not {heights.Length}.", nameof(heights));
        (_heights, CellsX, CellsZ, Cell, Origin) = (heights, cellsX, cellsZ, cell, origin);
        Min = new(origin.X, heights.Min(), origin.Y);
        Max = new(origin.X + cellsX * cell, heights.Max(), origin.Y + cellsZ * cell);
        _levels = new float[cellsX * cellsZ];
        for (int i = 0; i < _levels.Length; i++)
            _levels[i] = MathF.Min(Level(Rise(i % cellsX, i / cellsX, isLowZ: true)), Level(Rise(i % cellsX, i / cellsX, isLowZ: false)));
    }

    public int CellsX { get; }
    public int CellsZ { get; }
    public float Cell { get; }
    public Vector2 Origin { get; }
    public Vector3 Min { get; }
    public Vector3 Max { get; }

    public float this[int x, int z] => _heights[x + z * (CellsX + 1)];

    /// <summary>Height and normal under a place; false beyond the edge.</summary>
    public bool Sample(float x, float z, out float height, out Vector3 normal)
    {
        bool isLand = Find(x, z, out height, out var rise);
        normal = isLand ? Normal(rise) : Vector3.UnitY;
        return isLand;
    }

    /// <summary>The height here, or minus infinity beyond the edge.</summary>
    public float HeightAt(float x, float z)
    {
        Find(x, z, out float height, out _);
        return height;
    }

    private bool Find(float x, float z, out float height, out (float X, float Z) rise)
    {
        float atX = (x - Origin.X) / Cell, atZ = (z - Origin.Y) / Cell;
        if (!(atX >= 0 && atZ >= 0 && atX <= CellsX && atZ <= CellsZ))
        {
            (height, rise) = (float.NegativeInfinity, default);
            return false;
        }
        int i = Math.Min((int)atX, CellsX - 1), j = Math.Min((int)atZ, CellsZ - 1);
        rise = Rise(i, j, atX - i >= atZ - j);
        height = this[i, j] + (atX - i) * rise.X + (atZ - j) * rise.Z;
        return true;
    }

    /// <summary>The rise over a whole cell along x and z of one of its two triangles.</summary>
    private (float X, float Z) Rise(int i, int j, bool isLowZ)
    {
        float a = this[i, j], d = this[i + 1, j + 1];
        return isLowZ ? (this[i + 1, j] - a, d - this[i + 1, j]) : (d - this[i, j + 1], this[i, j + 1] - a);
    }

    private Vector3 Normal((float X, float Z) rise) => Vector3.Normalize(new(-rise.X, Cell, -rise.Z));

    /// <summary>The cosine of its slope: 1 is level.</summary>
    private float Level((float X, float Z) rise) => Cell / MathF.Sqrt(rise.X * rise.X + rise.Z * rise.Z + Cell * Cell);

    /// <summary>The first point where a ray goes under the ground; the direction is a unit vector.</summary>
    public bool Cast(Vector3 from, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        (normal, distance) = (Vector3.UnitY, 0);
        if (direction.X * direction.X + direction.Z * direction.Z < 1e-12f)
        {
            if (direction.Y >= 0 || !Sample(from.X, from.Z, out float height, out normal))
                return false;
            distance = from.Y - height;
            return distance >= 0 && distance <= length;
        }
        return Narrow.Slab(from, direction, Min with { Y = Min.Y - 1 }, Max with { Y = Max.Y + 1 }, length, out distance)
            && new Walk(this, from, direction, distance).FindGround(length, ref distance, ref normal);
    }

    /// <summary>A ray on its way from cell to cell.</summary>
    private struct Walk
    {
        private readonly HeightField _field;
        private readonly float _speedX, _speedZ, _fromX, _fromZ, _fromY, _speedY;      // in cells, along the ray
        private readonly float _crossX, _crossZ;
        private int _i, _j;
        private float _at, _nextX, _nextZ;

        public Walk(HeightField field, Vector3 from, Vector3 direction, float start)
        {
            (_field, _at) = (field, start);
            (_speedX, _speedY, _speedZ) = (direction.X / field.Cell, direction.Y, direction.Z / field.Cell);
            (_fromX, _fromY, _fromZ) = ((from.X - field.Origin.X) / field.Cell, from.Y, (from.Z - field.Origin.Y) / field.Cell);
            float x = _fromX + _speedX * start, z = _fromZ + _speedZ * start;
            _i = Math.Clamp((int)x, 0, field.CellsX - 1);
            _j = Math.Clamp((int)z, 0, field.CellsZ - 1);
            _crossX = MathF.Abs(1 / _speedX);
            _crossZ = MathF.Abs(1 / _speedZ);
            _nextX = _speedX == 0 ? float.MaxValue : start + ((_speedX > 0 ? _i + 1 : _i) - x) / _speedX;
            _nextZ = _speedZ == 0 ? float.MaxValue : start + ((_speedZ > 0 ? _j + 1 : _j) - z) / _speedZ;
        }

        public bool FindGround(float length, ref float distance, ref Vector3 normal)
        {
            while (true)
            {
                float end = MathF.Min(MathF.Min(_nextX, _nextZ), length);
                // Where the ray crosses the diagonal of the cell, if it does so inside it.
                float split = _speedX == _speedZ ? end : (_fromZ - _j - (_fromX - _i)) / (_speedX - _speedZ);
                if (!(split > _at && split < end))
                    split = end;
                if (GoesUnder(_at, split, ref distance, ref normal) || split < end && GoesUnder(split, end, ref distance, ref normal))
                    return true;
                if (end >= length)
                    return false;
                _at = end;
                if (!EnterNextCell())
                    return false;
            }
        }

        private bool EnterNextCell()
        {
            if (_nextX < _nextZ)
            {
                _i += _speedX > 0 ? 1 : -1;
                _nextX += _crossX;
            }
            else
            {
                _j += _speedZ > 0 ? 1 : -1;
                _nextZ += _crossZ;
            }
            return (uint)_i < (uint)_field.CellsX && (uint)_j < (uint)_field.CellsZ;
        }

        /// <summary>Within one triangle the ground is a plane: compare the heights at both ends of the piece.</summary>
        private readonly bool GoesUnder(float start, float end, ref float distance, ref Vector3 normal)
        {
            float middle = (start + end) * 0.5f;
            var rise = _field.Rise(_i, _j, _fromX + _speedX * middle - _i >= _fromZ + _speedZ * middle - _j);
            float above = Above(start, rise), aboveEnd = Above(end, rise);
            if (above < -1e-3f || aboveEnd > 0)
                return false;
            float clear = MathF.Max(above, 0);
            distance = above <= aboveEnd ? start : start + (end - start) * clear / (clear - aboveEnd + 1e-12f);
            normal = _field.Normal(rise);
            return true;
        }

        private readonly float Above(float at, (float X, float Z) rise) => _fromY + _speedY * at
            - (_field[_i, _j] + (_fromX + _speedX * at - _i) * rise.X + (_fromZ + _speedZ * at - _j) * rise.Z);
    }

    /// <summary>The deepest touch of a ball with triangles steeper than a limit, given as its cosine; 1 takes all.</summary>
    public float DeepestSteep(Vector3 centre, float radius, float cosLimit, out Vector3 normal)
    {
        normal = default;
        float deepest = 0;
        int i0 = Math.Max(0, (int)MathF.Floor((centre.X - radius - Origin.X) / Cell)), i1 = Math.Min(CellsX - 1, (int)((centre.X + radius - Origin.X) / Cell));
        int j0 = Math.Max(0, (int)MathF.Floor((centre.Z - radius - Origin.Y) / Cell)), j1 = Math.Min(CellsZ - 1, (int)((centre.Z + radius - Origin.Y) / Cell));
        for (int j = j0; j <= j1; j++)
            for (int i = i0; i <= i1; i++)
            {
                if (_levels[i + j * CellsX] > cosLimit)
                    continue;
                TouchTriangle(i, j, isLowZ: true, centre, radius, cosLimit, ref deepest, ref normal);
                TouchTriangle(i, j, isLowZ: false, centre, radius, cosLimit, ref deepest, ref normal);
            }
        return deepest;
    }

    private void TouchTriangle(int i, int j, bool isLowZ, Vector3 centre, float radius, float cosLimit, ref float deepest, ref Vector3 normal)
    {
        var rise = Rise(i, j, isLowZ);
        if (Level(rise) > cosLimit)
            return;
        var third = isLowZ ? Corner(i + 1, j) : Corner(i, j + 1);
        var apart = centre - Narrow.NearestOnTriangle(centre, Corner(i, j), third, Corner(i + 1, j + 1));
        float distance = apart.Length();
        if (radius - distance > deepest)
            (deepest, normal) = (radius - distance, distance > 1e-6f ? apart / distance : Normal(rise));
    }

    private Vector3 Corner(int i, int j) => new(Origin.X + i * Cell, this[i, j], Origin.Y + j * Cell);

    /// <summary>
    /// Whether a shape reaches into the ground: exact for balls, by the ends for capsules, by the corners and the middle of the bottom for boxes.
    /// </summary>
    public bool Overlaps(Collider c)
    {
        if (c.Max.X < Min.X || c.Min.X > Max.X || c.Max.Z < Min.Z || c.Min.Z > Max.Z || c.Min.Y > Max.Y)
            return false;
        if (c.Shape != ColliderShape.Box)
        {
            var end = c.AxisY * c.Half.Y;
            return BallOverlaps(c.Middle - end, c.Radius) || c.Half.Y > 0 && BallOverlaps(c.Middle + end, c.Radius);
        }
        for (int corner = 0; corner < 8; corner++)
        {
            float x = (corner & 1) == 0 ? c.Half.X : -c.Half.X, y = (corner & 2) == 0 ? c.Half.Y : -c.Half.Y, z = (corner & 4) == 0 ? c.Half.Z : -c.Half.Z;
            if (IsUnder(c.Middle + c.AxisX * x + c.AxisY * y + c.AxisZ * z))
                return true;
        }
        return IsUnder(c.Middle - new Vector3(0, c.Half.Y, 0));
    }

    private bool BallOverlaps(Vector3 centre, float radius) => IsUnder(centre) || DeepestSteep(centre, radius, 2, out _) > 0;

    private bool IsUnder(Vector3 point) => Sample(point.X, point.Z, out float height, out _) && point.Y <= height;
}
