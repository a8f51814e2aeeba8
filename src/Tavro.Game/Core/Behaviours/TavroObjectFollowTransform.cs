/*
 * Copies position, rotation and scale from a target to its object in late update, each behind its
 * own switch.
 */
using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Takes over the place, the turn or the size of another object, each with something added.</summary>
public sealed class TavroObjectFollowTransform : TavroBehaviour
{
    public SceneObject? target { get => field.Live(); set; }
    public bool followPosition { get; init; }
    public Vector3 positionOffset { get; init; }
    public bool followRotation { get; init; }

    /// <summary>Degrees about the axes.</summary>
    public Vector3 rotationOffset { get; init; }
    public bool followScale { get; init; }
    public Vector3 scaleOffset { get; init; }

    public void SetTarget(SceneObject? target) => this.target = target;

    protected override void OnLateUpdate()
    {
        if (target is not { } other)
            return;
        if (followPosition)
            Object.Position = other.Position + positionOffset;
        if (followRotation)
        {
            var turn = rotationOffset * (MathF.PI / 180);
            // The offset stands on the right, so it turns about the target's own axes and not
            // those of the world.
            Object.Rotation = other.Rotation * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        }
        // Unlike position and rotation, this is local on both sides, so the scales of the parents
        // do not enter.
        if (followScale)
            Object.LocalScale = other.LocalScale + scaleOffset;
    }
}
