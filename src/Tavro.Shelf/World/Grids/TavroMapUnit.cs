/*
 * Asks once, at its start, for a way to where the target stands then, and follows the corners at a
 * steady speed. A target that moves later is not followed.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Walks to its target by the way that it is given.</summary>
public sealed class TavroMapUnit : TavroBehaviour
{
    private readonly Routine _walking = new();

    public required SceneObject target { get; init; }
    public float speed { get; init; } = 20;

    protected override void OnStart() => TavroPathRequestMgr.RequestPath(Object.Position, target.Position, (path, success, _) =>
    {
        // The answer comes at least a frame later, when the unit may be gone.
        if (success && !IsDestroyed)
            _walking.Start(IEFollowPath(path), this);
    });

    private IEnumerator<Wait> IEFollowPath(Vector3[] path)
    {
        foreach (var corner in path)
            while (Object.Position != corner)
            {
                var way = corner - Object.Position;
                float step = speed * Clock.Delta;
                // Landing on the corner itself ends the loop, which compares exactly.
                Object.Position = way.Length() <= step ? corner : Object.Position + Vector3.Normalize(way) * step;
                yield return Wait.Frame;
            }
    }
}
