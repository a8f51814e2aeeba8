using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>The search: straight on if possible, else from cell to cell, then pulled tight like a string.</summary>
public sealed partial class NavGrid
{
    private const int Straight = 10, Diagonal = 14, CellsForLostCause = 2000;

    /// <summary>Monsters refuse longer paths, so corners of such are merged where possible.</summary>
    private const int FewCorners = 6;

    private readonly int[] _regions, _costs, _from, _seen, _closed;
    private readonly PriorityQueue<int, int> _openEnds = new();
    private readonly List<int> _route = [];
    private int _search;

    /// <summary>Fills the path with the corners of a walk. Ends that stand a little off the walkable ground are moved onto it.</summary>
    /// <param name="limit">How many cells are looked at before the search settles for a part of the way.</param>
    public PathStatus FindPath(Vector3 from, Vector3 to, NavPath path, int limit = 100_000)
    {
        path.Clear();
        if (!Nearest(from, 1.5f, out from) || !Nearest(to, 1.5f, out to))
            return PathStatus.None;
        path.Corners.Add(from);
        if (IsClear(from, to))
        {
            path.Corners.Add(to);
            return path.Status = PathStatus.Complete;
        }

        int start = CellOf(from), goal = CellOf(to);
        if (_areRegionsOld)
            NameRegions();
        int end = RegionOf(start) == RegionOf(goal)
            ? Search(start, goal, limit)
            : Search(start, NearestInReach(start, goal), Math.Min(limit, CellsForLostCause));
        NoteRoute(start, end);
        PullTight(path.Corners, from, end == goal ? to : Middle(end));
        if (path.Corners.Count > FewCorners)
            MergeCorners(path.Corners);
        return path.Status = end == goal ? PathStatus.Complete : PathStatus.Partial;
    }

    /// <summary>
    /// Where a walk ends that cannot lead to its goal. To look for the goal itself would take all that the walker can reach, and strays ask five times a
    /// second.
    /// </summary>
    private int NearestInReach(int start, int goal)
    {
        int region = RegionOf(start), middleX = goal % _countX, middleZ = goal / _countX, best = start, bestGuess = Guess(start, goal);
        for (int ring = 1; ring * Straight < bestGuess; ring++)
            for (int z = Math.Max(0, middleZ - ring); z <= Math.Min(_countZ - 1, middleZ + ring); z++)
            {
                int step = Math.Abs(z - middleZ) == ring ? 1 : 2 * ring;
                for (int x = middleX - ring; x <= middleX + ring; x += step)
                {
                    int cell = x + z * _countX;
                    if ((uint)x < (uint)_countX && Guess(cell, goal) is var guess && guess < bestGuess && RegionOf(cell) == region)
                        (best, bestGuess) = (cell, guess);
                }
            }
        return best;
    }

    private void NoteRoute(int start, int end)
    {
        _route.Clear();
        for (int cell = end; cell != start; cell = _from[cell])
            _route.Add(cell);
        _route.Reverse();
    }

    /// <summary>From each corner straight on to the last cell of the route in sight.</summary>
    private void PullTight(List<Vector3> corners, Vector3 at, Vector3 end)
    {
        for (int next = 0; next < _route.Count && !IsClear(at, end); next++)
        {
            int farthest = Math.Max(next, _route.Count - 2);
            while (farthest > next && !IsClear(at, Middle(_route[farthest])))
                farthest--;
            next = farthest;
            at = Middle(_route[next]);
            corners.Add(at);
        }
        corners.Add(end);
    }

    /// <summary>Two corners round one obstacle become one where the legs beside them would meet, when that place is in sight of both ends.</summary>
    private void MergeCorners(List<Vector3> corners)
    {
        for (int i = 1; i + 2 < corners.Count; i++)
        {
            if (!LegsMeet(corners[i - 1], corners[i], corners[i + 1], corners[i + 2], out var corner))
                continue;
            int cell = CellOf(corner);
            if (cell < 0 || !_open[cell])
                continue;
            corner.Y = _heights[cell];
            if (Vector3.DistanceSquared(corner, corners[i]) > 16 || !IsClear(corners[i - 1], corner) || !IsClear(corner, corners[i + 2]))
                continue;
            corners[i] = corner;
            corners.RemoveAt(i + 1);
            i = Math.Max(0, i - 2);
        }
    }

    /// <summary>Where the way from a through b meets the way back from d through c.</summary>
    private static bool LegsMeet(Vector3 a, Vector3 b, Vector3 c, Vector3 d, out Vector3 meeting)
    {
        Vector3 forth = b - a, back = c - d, apart = d - a;
        float cross = forth.X * back.Z - forth.Z * back.X;
        meeting = default;
        if (MathF.Abs(cross) < 1e-4f)
            return false;
        float alongForth = (apart.X * back.Z - apart.Z * back.X) / cross, alongBack = (apart.X * forth.Z - apart.Z * forth.X) / cross;
        meeting = a + forth * alongForth;
        return alongForth >= 1 && alongBack >= 1;
    }

    /// <summary>Whether the straight way crosses walkable, linked cells only.</summary>
    private bool IsClear(Vector3 from, Vector3 to)
    {
        float x = (from.X - _origin.X) / _cell, z = (from.Z - _origin.Y) / _cell, wayX = (to.X - from.X) / _cell, wayZ = (to.Z - from.Z) / _cell;
        int i = (int)x, j = (int)z, stepX = Math.Sign(wayX), stepZ = Math.Sign(wayZ);
        int cellsLeft = Math.Abs((int)((to.X - _origin.X) / _cell) - i) + Math.Abs((int)((to.Z - _origin.Y) / _cell) - j);
        float crossX = wayX == 0 ? float.MaxValue : MathF.Abs(1 / wayX), crossZ = wayZ == 0 ? float.MaxValue : MathF.Abs(1 / wayZ);
        float nextX = wayX == 0 ? float.MaxValue : (wayX > 0 ? i + 1 - x : x - i) * crossX;
        float nextZ = wayZ == 0 ? float.MaxValue : (wayZ > 0 ? j + 1 - z : z - j) * crossZ;
        int at = i + j * _countX;
        for (; cellsLeft > 0; cellsLeft--)
        {
            if (MathF.Abs(nextX - nextZ) < 1e-5f && cellsLeft > 1)
            {
                // Through the point where four cells meet: those beside it must be open too.
                if (!IsLinked(at, at + stepX) || !IsLinked(at, at + stepZ * _countX))
                    return false;
                i += stepX;
                j += stepZ;
                nextX += crossX;
                nextZ += crossZ;
                cellsLeft--;
            }
            else if (nextX < nextZ)
                (i, nextX) = (i + stepX, nextX + crossX);
            else
                (j, nextZ) = (j + stepZ, nextZ + crossZ);

            if ((uint)i >= (uint)_countX || (uint)j >= (uint)_countZ || !IsLinked(at, i + j * _countX))
                return false;
            at = i + j * _countX;
        }
        return true;
    }

    /// <summary>Answers the goal, or the cell nearest to it that was reached.</summary>
    private int Search(int start, int goal, int limit)
    {
        _search++;
        _openEnds.Clear();
        int best = start, bestGuess = int.MaxValue;
        Reach(start, start, 0, goal);
        while (_openEnds.TryDequeue(out int cell, out _))
        {
            if (_closed[cell] == _search)
                continue;
            _closed[cell] = _search;
            int guess = Guess(cell, goal);
            if (guess < bestGuess)
                (bestGuess, best) = (guess, cell);
            if (cell == goal || --limit < 0)
                break;
            Spread(cell, goal);
        }
        return best;
    }

    private void Spread(int cell, int goal)
    {
        int x = cell % _countX, z = cell / _countX;
        bool west = x > 0 && Go(-1, Straight), east = x < _countX - 1 && Go(1, Straight);
        bool north = z > 0 && Go(-_countX, Straight), south = z < _countZ - 1 && Go(_countX, Straight);
        // Never round a corner that would be cut.
        if (north && west)
            Go(-_countX - 1, Diagonal);
        if (north && east)
            Go(-_countX + 1, Diagonal);
        if (south && west)
            Go(_countX - 1, Diagonal);
        if (south && east)
            Go(_countX + 1, Diagonal);

        bool Go(int offset, int length)
        {
            if (!IsLinked(cell, cell + offset))
                return false;
            Reach(cell, cell + offset, _costs[cell] + length, goal);
            return true;
        }
    }

    private void Reach(int from, int cell, int cost, int goal)
    {
        if (_closed[cell] == _search || _seen[cell] == _search && _costs[cell] <= cost)
            return;
        _costs[cell] = cost;
        _seen[cell] = _search;
        _from[cell] = from;
        _openEnds.Enqueue(cell, cost + Guess(cell, goal));
    }

    private int Guess(int cell, int goal)
    {
        int x = Math.Abs(cell % _countX - goal % _countX), z = Math.Abs(cell / _countX - goal / _countX);
        return Straight * (x + z) - (2 * Straight - Diagonal) * Math.Min(x, z);
    }

    /// <summary>Names the connected areas, so that a hopeless search is known at once.</summary>
    private void NameRegions()
    {
        _areRegionsOld = false;
        for (int cell = 0; cell < _regions.Length; cell++)
        {
            _regions[cell] = cell;
            if (!_open[cell])
                continue;
            if (cell % _countX > 0 && _open[cell - 1] && IsLinked(cell, cell - 1))
                _regions[cell] = _regions[cell - 1];
            if (cell >= _countX && IsLinked(cell, cell - _countX))
            {
                int a = RegionOf(cell), b = RegionOf(cell - _countX);
                _regions[Math.Max(a, b)] = Math.Min(a, b);
            }
        }
    }

    private int RegionOf(int cell)
    {
        while (_regions[cell] != cell)
            cell = _regions[cell] = _regions[_regions[cell]];
        return cell;
    }
}
