/*
 * Gives its base class the point under the pointer on the chosen layers, plus offset, or null
 * without a hit.
 */
using System.Numerics;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Lies on the ground under the pointer.</summary>
public sealed class TavroObjectAutoFollowMouseWithBaseRaycast : TavroObjectFollower
{
    public uint layerMask { get; init; } = Layers.Terrain.Mask;

    protected override Vector3? FindPlace() => WorldPointer.Find(out var hit, layerMask) ? hit.Point + offset : null;
}
