using System.Numerics;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Goes across the picture as its target goes past a camera.</summary>
public sealed class TavroObjectFollowDifferentCamera : TavroObjectFollower
{
    private const float Depth = 5;

    public required SceneObject cameraToFollow { get; init; }
    public required SceneObject target { get; init; }

    protected override Vector3? FindPlace() =>
        cameraToFollow.IsLive() && target.IsLive() ? (target.Position - cameraToFollow.Position) with { Z = Depth } : null;
}
