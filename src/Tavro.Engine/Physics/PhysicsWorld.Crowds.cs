/*
 * Works out each push from where all movers stand before any is shifted, so none depends on a
 * shift made earlier in the same step.
 */
using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>Units never block each other; those that stand in one another are eased apart.</summary>
public sealed partial class PhysicsWorld
{
    private const float OverlapLeftPerStep = 0.5f, FastestPush = 6, StandsFirmer = 10;

    private void EaseApart()
    {
        TakeChanges();
        foreach (var mover in Movers)
            mover.Push = mover.IsPushable ? PushOn(mover) : default;
        foreach (var mover in Movers)
        {
            // Cleared only now, since Firmness also reads it for neighbours while pushes are
            // worked out.
            mover.HasWalked = false;
            float length = mover.Push.Length(), most = FastestPush * Tick;
            if (length > 1e-4f)
                mover.Shift(length > most ? mover.Push * (most / length) : mover.Push);
        }
    }

    private Vector3 PushOn(CharacterMover mover)
    {
        var push = Vector3.Zero;
        // The span lasts until the next question, so this loop must not ask one.
        foreach (var c in Gather(mover.Body.Min, mover.Body.Max, AllLayers, Kinds.Unit))
        {
            if (c.Mover is not { Weight: >= 0 } other || other == mover)
                continue;
            var apart = (mover.Position - other.Position) with { Y = 0 };
            float distance = apart.Length(), overlap = mover.Girth + other.Girth - distance;
            if (overlap <= 0)
                continue;
            // Two on the very same spot part by the order they came.
            apart = distance > 1e-4f ? apart / distance : mover.Body.Id > other.Body.Id ? Vector3.UnitX : -Vector3.UnitX;
            // At equal firmness an overlap of 0.4 moves each by 0.4 * 0.5 / 2 = 0.1, which leaves
            // 0.2.
            push += apart * (overlap * OverlapLeftPerStep / (1 + Firmness(mover) / Firmness(other)));
        }
        return push;
    }

    /// <summary>
    /// Of two with weight 1, the one that walked takes 10/11 of the push, the one that stood 1/11.
    /// </summary>
    private static float Firmness(CharacterMover mover) =>
        mover.Weight == 0 ? float.MaxValue : mover.HasWalked ? mover.Weight : mover.Weight * StandsFirmer;
}
