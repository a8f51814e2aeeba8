using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>
/// Three rings of places around its object. Whoever wants to stroll, to step back or to appear somewhere asks for one that can be reached; the answer comes
/// when it is found.
/// </summary>
public sealed class TavroWayPointsCircular : TavroBehaviour
{
    private const float From = 200;

    /// <summary>After so many places that nobody can reach there is none, and whoever asked thinks of something else.</summary>
    private const int Tries = 30;

    private readonly Routine _furthest = new(), _nearest = new(), _random = new();
    private readonly NavPath _path = new();
    private int _lastTotalWayPoint;

    public Vector3 targetOffset { get; set; }
    public float nearDistanceFromTarget { get; set; } = 3;
    public float medDistanceFromTarget { get; set; } = 4.5f;
    public float farDistanceFromTarget { get; set; } = 6;

    /// <summary>So near to a place one must be able to stand.</summary>
    public float navMeshSampleRadius { get; set; } = 5;

    /// <summary>Every place lies on the ground; otherwise all are as high as the middle.</summary>
    public bool snapPointToLayerMaskRaycast { get; set; }
    public uint rayLayerMask { get; set; } = Layers.Terrain.Mask;
    public Vector3 raySnapOffset { get; set; }

    /// <summary>The most that a place may be higher or lower than the middle; 0 and less is no limit.</summary>
    public float validWalkableHeightDistance { get; set; } = -1;

    /// <summary>Places of the inner ring, and how many more each further ring has.</summary>
    public int totalWayPoint { get; set; } = 3;
    public int wayPointIncPerDistance { get; set; } = 2;

    public Vector3[] nearWayPointPositions { get; private set; } = [];
    public Vector3[] medWayPointPositions { get; private set; } = [];
    public Vector3[] farWayPointPositions { get; private set; } = [];

    /// <summary>All three, the inner ring first.</summary>
    public Vector3[] combinedWayPointPositions { get; private set; } = [];

    protected override void OnStart() => UpdateAll();

    public void UpdateAll()
    {
        _lastTotalWayPoint = 0;
        UpdateWayPointsVariables();
        UpdateAllWayPoints();
    }

    /// <summary>Makes room for as many places as there are now.</summary>
    public void UpdateWayPointsVariables()
    {
        if (totalWayPoint == _lastTotalWayPoint)
            return;
        _lastTotalWayPoint = totalWayPoint;
        int near = Math.Max(0, totalWayPoint), more = Math.Max(0, wayPointIncPerDistance);
        nearWayPointPositions = new Vector3[near];
        medWayPointPositions = new Vector3[near + more];
        farWayPointPositions = new Vector3[near + 2 * more];
        combinedWayPointPositions = new Vector3[3 * near + 3 * more];
    }

    /// <summary>Moves all places along with the middle.</summary>
    public void UpdateAllWayPoints()
    {
        Place(nearWayPointPositions, nearDistanceFromTarget);
        Place(medWayPointPositions, medDistanceFromTarget);
        Place(farWayPointPositions, farDistanceFromTarget);
        nearWayPointPositions.CopyTo(combinedWayPointPositions, 0);
        medWayPointPositions.CopyTo(combinedWayPointPositions, nearWayPointPositions.Length);
        farWayPointPositions.CopyTo(combinedWayPointPositions, nearWayPointPositions.Length + medWayPointPositions.Length);
    }

    private void Place(Vector3[] places, float radius)
    {
        for (int i = 0; i < places.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / places.Length);
            var place = Object.Position + targetOffset + new Vector3(cos, 0, sin) * radius;
            if (snapPointToLayerMaskRaycast
                && GameLoop.Current.Physics.Raycast(place + Vector3.UnitY * From, -Vector3.UnitY, out var hit, layers: rayLayerMask))
                place.Y = hit.Point.Y + raySnapOffset.Y;
            places[i] = place;
        }
    }

    // ---- searches: each looks at one place a tick, and a new one takes the place of one that still runs

    /// <param name="found">Null when there is none.</param>
    public void GetFurthestWayPointFromTarget(SceneObject target, TGC.DistanceType distanceType, bool sampleNavmeshPosition, Action<Vector3?> found) =>
        _furthest.Start(IEFind(target, Choose(distanceType), sampleNavmeshPosition, 1, found), this, Phase.Slow);

    public void GetNearestWayPointFromTarget(SceneObject target, TGC.DistanceType distanceType, bool sampleNavmeshPosition, Action<Vector3?> found) =>
        _nearest.Start(IEFind(target, Choose(distanceType), sampleNavmeshPosition, -1, found), this, Phase.Slow);

    public void GetRandomWayPoint(TGC.DistanceType distanceType, bool sampleNavmeshPosition, Action<Vector3?> found) =>
        _random.Start(IEGetRandomWayPoint(Choose(distanceType), sampleNavmeshPosition, found), this, Phase.Slow);

    /// <summary>Gives up the search: nobody waits for an answer any more.</summary>
    public void StopSearching()
    {
        foreach (var search in (ReadOnlySpan<Routine>)[_furthest, _nearest, _random])
            search.Stop();
    }

    private Vector3[] Choose(TGC.DistanceType distanceType)
    {
        UpdateWayPointsVariables();
        UpdateAllWayPoints();
        return distanceType switch
        {
            TGC.DistanceType.Near => nearWayPointPositions,
            TGC.DistanceType.Medium => medWayPointPositions,
            TGC.DistanceType.Far => farWayPointPositions,
            TGC.DistanceType.All => combinedWayPointPositions,
        };
    }

    /// <param name="sign">1 for the furthest, -1 for the nearest.</param>
    private IEnumerator<Wait> IEFind(SceneObject target, Vector3[] places, bool mustReach, int sign, Action<Vector3?> found)
    {
        (Vector3? best, float most) = (null, float.NegativeInfinity);
        for (int i = 0; i < places.Length && target.IsLive(); i++)
        {
            float distance = sign * ((places[i] - target.Position) with { Y = 0 }).LengthSquared();
            if (distance > most && CanUse(places[i], mustReach, out var place))
                (best, most) = (place, distance);
            yield return Wait.Frame;
        }
        found(best);
    }

    private IEnumerator<Wait> IEGetRandomWayPoint(Vector3[] places, bool mustReach, Action<Vector3?> found)
    {
        for (int i = 0; i < Tries && places.Length > 0; i++)
        {
            bool isFound = CanUse(Random.Pick(places), mustReach, out var place);
            yield return Wait.Frame;
            if (!isFound)
                continue;
            found(place);
            yield break;
        }
        found(null);
    }

    /// <summary>Whether a place is any good, and where one stands there.</summary>
    public bool CanUse(Vector3 place, bool mustReach, out Vector3 at)
    {
        at = place;
        if (validWalkableHeightDistance > 0 && MathF.Abs(place.Y - Object.Position.Y) > validWalkableHeightDistance)
            return false;
        var ways = GameLoop.Current.Navigation;
        return !mustReach || ways.Nearest(place, navMeshSampleRadius, out at) && ways.FindPath(Object.Position, at, _path, limit: 6000) == PathStatus.Complete;
    }
}
