using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Turns for ever.</summary>
public sealed class TavroObjectAutoRotate : TavroObject
{
    /// <summary>Degrees a second about each of its own axes.</summary>
    public required Vector3 rotationSpeed { get; init; }

    protected override void OnLateUpdate()
    {
        var turn = rotationSpeed * (Clock.Delta * MathF.PI / 180);
        Object.LocalRotation = Quaternion.Normalize(Object.LocalRotation * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z));
    }
}
