/*
 * Narrows a question about a box or a ray down to the colliders near it. Update files a collider
 * by its bounds and notes the place in the collider itself, where Remove finds it again;
 * Collider.Refresh must have worked out bounds, layer bit and kind before that. Gather and Walk
 * look through the far list first and the cells after it. Both mark what they have handled with
 * one shared running stamp, so neither may start while the other is under way.
 */
using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>Where a collider stands in the grid.</summary>
internal record struct GridPlace(bool IsIndexed, bool IsFar, int X0, int Z0, int X1, int Z1, uint LayerBit, Kinds Kind);

/// <summary>
/// Colliders on a square grid over x and z. Each cell knows which layers and kinds it holds, so a search for enemies skips cells full of trees.
/// The ground, very large colliders and whatever is off the grid stand in one list of their own.
/// </summary>
internal sealed class ColliderGrid
{
    /// <summary>
    /// A collider over 16 by 16 cells still stands in each of them; one over 16 by 17, which makes
    /// 272, goes to the far list.
    /// </summary>
    private const int MostCellsOfOne = 256;

    private struct Bucket
    {
        public Collider[] Items;
        public int Count;
        /// <summary>
        /// The union of its items' layer bits, as Kinds is of their kinds. Both may match a
        /// question though no single item does, so Take tests each item again.
        /// </summary>
        public uint Layers;
        public Kinds Kinds;
    }

    private readonly Bucket[] _cells;
    private readonly int _countX, _countZ;
    private readonly float _cell;
    private readonly Vector2 _origin;
    private readonly List<Collider> _far = [];
    private Collider[] _found = new Collider[256];
    private int _foundCount, _stamp;

    public ColliderGrid(Vector2 min, Vector2 max, float cell)
    {
        (_origin, _cell) = (min, cell);
        // At least one cell even for an area without width: the clamps in Gather and Walk need an
        // upper bound of 0 or more.
        _countX = Math.Max(1, (int)MathF.Ceiling((max.X - min.X) / cell));
        _countZ = Math.Max(1, (int)MathF.Ceiling((max.Y - min.Y) / cell));
        _cells = new Bucket[_countX * _countZ];
        for (int i = 0; i < _cells.Length; i++)
            _cells[i].Items = new Collider[8];
    }

    /// <summary>Puts a collider where it belongs now, or takes it out when it is switched off.</summary>
    public void Update(Collider c)
    {
        var place = c.Enabled ? FindPlace(c) : default;
        // Layer bit and kind are part of the place, so a change of either files the collider anew
        // and renews the unions of its cells. A move within the same cells ends here, as searches
        // read the bounds from the collider itself.
        if (place == c.Place)
            return;
        // Works from the old place, so it must run before the new one is written.
        Remove(c);
        c.Place = place;
        if (!place.IsIndexed)
            return;
        if (place.IsFar)
        {
            _far.Add(c);
            return;
        }
        for (int z = place.Z0; z <= place.Z1; z++)
            for (int x = place.X0; x <= place.X1; x++)
                AddTo(ref _cells[x + z * _countX], c);
    }

    private GridPlace FindPlace(Collider c)
    {
        int x0 = Floor(c.Min.X - _origin.X), x1 = Floor(c.Max.X - _origin.X), z0 = Floor(c.Min.Z - _origin.Y), z1 = Floor(c.Max.Z - _origin.Y);
        bool isFar = c.Shape == ColliderShape.Terrain || x0 < 0 || z0 < 0 || x1 >= _countX || z1 >= _countZ
            || (long)(x1 - x0 + 1) * (z1 - z0 + 1) > MostCellsOfOne;
        // Far places all carry zeros for cells, so a far collider that moves and stays far
        // compares equal in Update.
        return isFar ? new(true, true, 0, 0, 0, 0, c.LayerBit, c.Kind) : new(true, false, x0, z0, x1, z1, c.LayerBit, c.Kind);
    }

    /// <summary>
    /// Rounds down, not towards zero: half a cell before the origin gives -1 and so counts as off
    /// the grid, where a bare cast would give 0.
    /// </summary>
    private int Floor(float offset) => (int)MathF.Floor(offset / _cell);

    private static void AddTo(ref Bucket bucket, Collider c)
    {
        if (bucket.Count == bucket.Items.Length)
            Array.Resize(ref bucket.Items, bucket.Count * 2);
        bucket.Items[bucket.Count++] = c;
        bucket.Layers |= c.LayerBit;
        bucket.Kinds |= c.Kind;
    }

    public void Remove(Collider c)
    {
        var place = c.Place;
        c.Place = default;
        if (!place.IsIndexed)
            return;
        if (place.IsFar)
        {
            _far.Remove(c);
            return;
        }
        for (int z = place.Z0; z <= place.Z1; z++)
            for (int x = place.X0; x <= place.X1; x++)
                RemoveFrom(ref _cells[x + z * _countX], c);
    }

    private static void RemoveFrom(ref Bucket bucket, Collider c)
    {
        int index = Array.IndexOf(bucket.Items, c, 0, bucket.Count);
        // The last item fills the gap, so the order within a cell changes.
        bucket.Items[index] = bucket.Items[--bucket.Count];
        bucket.Items[bucket.Count] = null!;
        // Another item may share the layer or kind of the one that left, so both unions are built
        // again from the rest.
        bucket.Layers = 0;
        bucket.Kinds = 0;
        for (int i = 0; i < bucket.Count; i++)
        {
            bucket.Layers |= bucket.Items[i].LayerBit;
            bucket.Kinds |= bucket.Items[i].Kind;
        }
    }

    /// <summary>Colliders on these layers and of these kinds whose bounds meet the box, each once, in no special order. Good until the next question.</summary>
    public ReadOnlySpan<Collider> Gather(Vector3 min, Vector3 max, uint layers, Kinds kinds)
    {
        _foundCount = 0;
        _stamp++;
        foreach (var c in _far)
            Take(c, min, max, layers, kinds);
        // A box beyond the edge is clamped to the border cells; Take still compares the bounds.
        int x0 = Math.Clamp(Floor(min.X - _origin.X), 0, _countX - 1), x1 = Math.Clamp(Floor(max.X - _origin.X), 0, _countX - 1);
        int z0 = Math.Clamp(Floor(min.Z - _origin.Y), 0, _countZ - 1), z1 = Math.Clamp(Floor(max.Z - _origin.Y), 0, _countZ - 1);
        for (int z = z0; z <= z1; z++)
            for (int x = x0; x <= x1; x++)
            {
                ref var bucket = ref _cells[x + z * _countX];
                if ((bucket.Layers & layers) == 0 || (bucket.Kinds & kinds) == 0)
                    continue;
                for (int i = 0; i < bucket.Count; i++)
                    Take(bucket.Items[i], min, max, layers, kinds);
            }
        return _found.AsSpan(0, _foundCount);
    }

    private void Take(Collider c, in Vector3 min, in Vector3 max, uint layers, Kinds kinds)
    {
        if ((c.Kind & kinds) == 0 || (c.LayerBit & layers) == 0 || c.Stamp == _stamp)
            return;
        // Bounds that just touch count as meeting.
        if (c.Min.X > max.X || c.Max.X < min.X || c.Min.Z > max.Z || c.Max.Z < min.Z || c.Min.Y > max.Y || c.Max.Y < min.Y)
            return;
        c.Stamp = _stamp;
        if (c.IsGone)
            return;
        if (_foundCount == _found.Length)
            Array.Resize(ref _found, _foundCount * 2);
        _found[_foundCount++] = c;
    }

    /// <summary>Shows a ray every collider near its way, cell by cell, until it is content.</summary>
    public void Walk(ref Ray ray)
    {
        _stamp++;
        foreach (var c in _far)
            Show(c, ref ray);

        var min = new Vector3(_origin.X, float.MinValue, _origin.Y);
        var max = new Vector3(_origin.X + _countX * _cell, float.MaxValue, _origin.Y + _countZ * _cell);
        var (from, direction) = (ray.From, ray.Direction);
        // A ray that misses the grid has met the far list already and needs no cells.
        if (!Narrow.Slab(from, direction, min, max, MathF.Min(ray.Reach, 1e6f), out float at))
            return;

        float x = (from.X + direction.X * at - _origin.X) / _cell, z = (from.Z + direction.Z * at - _origin.Y) / _cell;
        // A ray entering at the far edge has x equal to _countX, one too many for an index.
        int i = Math.Clamp((int)x, 0, _countX - 1), j = Math.Clamp((int)z, 0, _countZ - 1);
        float crossX = Crossing(direction.X), crossZ = Crossing(direction.Z);
        // Distance along the ray to the next border in x. With cells of 4 and a direction of 0.5 a
        // cell takes 8; from x = 2.25 that leaves 6 going up, 2 going down. Infinity is kept
        // apart, as infinity times 0 is no number.
        float nextX = float.IsInfinity(crossX) ? crossX : at + crossX * (direction.X > 0 ? i + 1 - x : x - i);
        float nextZ = float.IsInfinity(crossZ) ? crossZ : at + crossZ * (direction.Z > 0 ? j + 1 - z : z - j);
        // Reach is read anew for each cell, so a ray whose reach shrinks on the way stops early.
        while ((uint)i < (uint)_countX && (uint)j < (uint)_countZ && at <= ray.Reach)
        {
            ref var bucket = ref _cells[i + j * _countX];
            if ((bucket.Layers & ray.Layers) != 0)
                for (int k = 0; k < bucket.Count; k++)
                    Show(bucket.Items[k], ref ray);
            // Steps over the nearer border; at a tie z goes first and x follows in the next turn.
            if (nextX < nextZ)
            {
                at = nextX;
                nextX += crossX;
                i += direction.X > 0 ? 1 : -1;
            }
            else
            {
                at = nextZ;
                nextZ += crossZ;
                j += direction.Z > 0 ? 1 : -1;
            }
            if (float.IsInfinity(at))
                return;      // straight down: one cell is all there is
        }

        float Crossing(float speed) => MathF.Abs(speed) < 1e-9f ? float.PositiveInfinity : _cell / MathF.Abs(speed);
    }

    private void Show(Collider c, ref Ray ray)
    {
        if ((c.LayerBit & ray.Layers) == 0 || c.Stamp == _stamp)
            return;
        // Marked before the ray sees it, so a collider across several cells is shown once.
        c.Stamp = _stamp;
        if (!c.IsGone)
            ray.Meet(c);
    }
}
