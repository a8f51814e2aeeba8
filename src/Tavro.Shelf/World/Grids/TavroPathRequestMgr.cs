/*
 * Hands requests to TavroPathfinding one at a time, in the order they came. RequestPath queues and
 * ProcessNext starts a search; the pathfinder reports to FinishProcessingPath, which answers the
 * asker and starts the next.
 */
using System.Numerics;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Lets all who want a way wait in one line.</summary>
public sealed class TavroPathRequestMgr : TavroCore<TavroPathRequestMgr>
{
    private readonly record struct PathRequest(Vector3 pathStart, Vector3 pathEnd, PathCallback callback);

    private readonly Queue<PathRequest> pathRequestQueue = new();
    private PathRequest currentPathRequest;
    private TavroPathfinding pathfinding = null!;
    private bool isProcessingPath;

    protected override void OnWake()
    {
        base.OnWake();
        pathfinding = Get<TavroPathfinding>();
    }

    /// <summary>Asks the one that is there; nobody answers where there is none.</summary>
    public static void RequestPath(Vector3 pathStart, Vector3 pathEnd, PathCallback callback)
    {
        core?.pathRequestQueue.Enqueue(new(pathStart, pathEnd, callback));
        core?.ProcessNext();
    }

    internal void FinishProcessingPath(Vector3[] path, bool success, bool isOnPosition)
    {
        // Called while isProcessingPath is still set, so a request made inside the callback only
        // joins the queue.
        currentPathRequest.callback(path, success, isOnPosition);
        isProcessingPath = false;
        ProcessNext();
    }

    private void ProcessNext()
    {
        // The flag is tested first because TryDequeue overwrites currentPathRequest, whose
        // callback a running search still needs.
        if (isProcessingPath || !pathRequestQueue.TryDequeue(out currentPathRequest))
            return;
        isProcessingPath = true;
        pathfinding.StartFindPath(currentPathRequest.pathStart, currentPathRequest.pathEnd);
    }
}
