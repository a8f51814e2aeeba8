/*
 * Averages the positions of the live objects in its list and gives the base follower that point
 * plus offset.
 */
using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Stands in the middle of all that are still there.</summary>
public sealed class TavroObjectFollowTransformsCenterPoint : TavroObjectFollower
{
    public List<SceneObject> transforms { get; } = [];

    public void AddTransform(SceneObject item) => transforms.Add(item);
    public void RemoveTransform(SceneObject item) => transforms.Remove(item);
    public void ClearTransforms() => transforms.Clear();

    protected override Vector3? FindPlace()
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var item in transforms)
            if (item.IsLive())
                (sum, count) = (sum + item.Position, count + 1);
        // With none alive, null avoids dividing by zero and leaves the object in place; X of 0 and
        // 4 gives 2.
        return count == 0 ? null : sum / count + offset;
    }
}
