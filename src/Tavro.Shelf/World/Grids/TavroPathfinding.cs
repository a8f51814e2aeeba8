using System.Numerics;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>An answer to whoever asked for a way.</summary>
/// <param name="path">From the first step to the goal; the goal alone when there is no way.</param>
/// <param name="isOnPosition">He stands there already.</param>
public delegate void PathCallback(Vector3[] path, bool success, bool isOnPosition);

/// <summary>Finds ways over the map grid of its object, one at a time.</summary>
public sealed class TavroPathfinding : TavroBehaviour
{
    private const int Straight = 10, Diagonal = 14;

    private readonly Routine findPathCoroutine = new();
    private readonly HashSet<TavroMapNode> _closed = [];
    private TavroHeap<TavroMapNode> _open = new(0);
    private int _room;
    private TavroMapGrid grid = null!;
    private TavroPathRequestMgr requestMgr = null!;

    /// <summary>The way ends at the very goal, not in the middle of its square.</summary>
    public bool setLastWayPointToTargetPosition { get; init; }

    /// <summary>Never across corners; or only across them.</summary>
    public bool ignoreCornerCheck { get; init; }
    public bool ignoreBasicCheck { get; init; }

    protected override void OnWake()
    {
        grid = Get<TavroMapGrid>();
        requestMgr = Get<TavroPathRequestMgr>();
    }

    public void StartFindPath(Vector3 start, Vector3 target) => findPathCoroutine.Start(IEFindPath(start, target), this);

    private IEnumerator<Wait> IEFindPath(Vector3 start, Vector3 target)
    {
        TavroMapNode from = grid.NodeFromWorldPoint(start), to = grid.NodeFromWorldPoint(target);
        bool success = from != to && from.walkable && to.walkable && Search(from, to);
        // Everybody gets his answer a step after he asked, however short the way.
        yield return Wait.Frame;
        Vector3[] path = success ? RetracePath(from, to) : [target];
        if (setLastWayPointToTargetPosition)
            path[^1] = target;
        requestMgr.FinishProcessingPath(path, success, from == to);
    }

    private bool Search(TavroMapNode from, TavroMapNode to)
    {
        if (_room != grid.MaxSize)
            _open = new(_room = grid.MaxSize);
        while (_open.Count > 0)
            _open.RemoveFirst();
        _closed.Clear();
        from.gCost = 0;
        _open.Add(from);
        while (_open.Count > 0)
        {
            var node = _open.RemoveFirst();
            _closed.Add(node);
            if (node == to)
                return true;
            foreach (var next in ignoreCornerCheck ? grid.GetNeighboursWithoutCorner(node)
                : ignoreBasicCheck ? grid.GetNeighboursWithoutBasicChecking(node)
                : grid.GetNeighbours(node))
                if (next.walkable && !_closed.Contains(next))
                    Reach(next, node, to);
        }
        return false;
    }

    private void Reach(TavroMapNode next, TavroMapNode from, TavroMapNode goal)
    {
        int cost = from.gCost + GetDistance(from, next) + next.movementPenalty;
        bool isKnown = _open.Contains(next);
        if (isKnown && cost >= next.gCost)
            return;
        next.gCost = cost;
        next.hCost = GetDistance(next, goal);
        next.parent = from;
        if (isKnown)
            _open.UpdateItem(next);
        else
            _open.Add(next);
    }

    public static int GetDistance(TavroMapNode a, TavroMapNode b)
    {
        int x = Math.Abs(a.gridX - b.gridX), y = Math.Abs(a.gridY - b.gridY);
        return Diagonal * Math.Min(x, y) + Straight * Math.Abs(x - y);
    }

    private static Vector3[] RetracePath(TavroMapNode from, TavroMapNode to)
    {
        List<Vector3> path = [];
        for (var node = to; node != from; node = node.parent!)
            path.Add(node.worldPosition);
        path.Reverse();
        return [.. path];
    }
}
