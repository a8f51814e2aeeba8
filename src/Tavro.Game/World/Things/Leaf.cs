using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The part of a thing that moves when it is opened: a lid, the leaf of a door.</summary>
public sealed class Leaf(SceneObject part)
{
    /// <summary>Where it is then, beside its place; and how it is turned, in degrees about its axes.</summary>
    public Vector3 OpenPosition { get; init; }
    public Vector3 OpenEuler { get; init; }
    public float Time { get; init; } = 0.5f;

    /// <summary>Going back may take longer; null is as long.</summary>
    public float? TimeBack { get; init; }

    /// <summary>How it comes to rest.</summary>
    public Ease Ease { get; init; }

    private readonly Vector3 _closedAt = part.LocalPosition;

    public float TimeTo(bool open) => open ? Time : TimeBack ?? Time;

    public void Move(bool open, bool withAnimation)
    {
        var turn = open ? OpenEuler * (MathF.PI / 180) : default;
        float time = withAnimation ? TimeTo(open) : 0;
        part.MoveLocalTo(_closedAt + (open ? OpenPosition : default), time).With(Ease);
        part.TurnTo(Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z), time).With(Ease);
    }
}
