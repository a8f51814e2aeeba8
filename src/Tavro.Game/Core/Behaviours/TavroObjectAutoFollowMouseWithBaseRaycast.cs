/*
 * Casts a ray from the main camera through the pointer in each late update and gives the base
 * follower the hit point plus offset.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Lies on the ground under the pointer.</summary>
public sealed class TavroObjectAutoFollowMouseWithBaseRaycast : TavroObjectFollower
{
    public uint layerMask { get; init; } = Layers.Terrain.Mask;

    protected override Vector3? FindPlace()
    {
        var game = GameLoop.Current;
        var (from, direction) = game.Cameras.Main.RayThrough(game.Interface.PointerAt / TavroMath.Pixels, game.Cameras.Aspect);
        // A miss gives null, and the object stays put.
        return game.Physics.Raycast(from, direction, out var hit, layers: layerMask) ? hit.Point + offset : null;
    }
}
