using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Being moved over the ground: by somebody who leans against it, or by a spell.</summary>
public abstract partial class TavroInteractableObject
{
    private readonly Routine _pulling = new();
    private readonly List<Collider> _inItsWay = [];

    /// <summary>Pulls it to a place in that time, or until it meets something. When the players come back it stands where it was before.</summary>
    public void ApplyConstantForce(Vector3 to, float duration) =>
        _pulling.Start(IEConstantForce((to - Object.Position) with { Y = 0 } / duration, duration), this);

    private IEnumerator<Wait> IEConstantForce(Vector3 velocity, float duration)
    {
        for (float passed = 0; passed < duration && Slide(velocity * Clock.Delta); passed += Clock.Delta)
            yield return Wait.Frame;
    }

    /// <summary>False where something stands, at the water, and at a cliff.</summary>
    private protected bool Slide(Vector3 step)
    {
        const float half = 0.45f, steepest = 0.6f;
        if (step == default)
            return false;
        var physics = GameLoop.Current.Physics;
        Vector3 next = Object.Position + step, edge = next + Vector3.Normalize(step) * half;
        if (physics.Ground(edge, out var ground) && (ground.Point.Y < 0 || MathF.Abs(ground.Point.Y - Foot.Y) > steepest))
            return false;
        physics.SweepSphere(edge + Vector3.UnitY * 0.5f, edge + Vector3.UnitY * 0.9f, 0.2f, _inItsWay, Layers.Buildings.Mask);
        foreach (var other in _inItsWay)
            if (other.Owner != Object)
                return false;
        // What is stuck into the earth stays as deep in it.
        next.Y += physics.SnapToGround(next).Y - physics.SnapToGround(Object.Position).Y;
        Object.Position = next;
        return true;
    }
}
