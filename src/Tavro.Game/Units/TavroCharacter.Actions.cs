using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>All that it does with its hands besides fighting: harvesting, hammering, sitting, sleeping.</summary>
public partial class TavroCharacter
{
    /// <summary>For these even a tool leaves the hand. A weapon is put away for whatever is no fight.</summary>
    private static readonly HashSet<TGC.UnitState> _withFreeHands =
        [Planting, Harvesting, Petting, Talk, Sit, Sleep, PullingUp, PickUp, Gathering, Carrying, Fishing, Pushing, Eat, Drink, DoingGesture];

    private Action? _deed;

    internal static bool NeedsFreeHands(TGC.UnitState state) => _withFreeHands.Contains(state);

    /// <summary>Begins to do something by itself, or walks up to a thing first. False: it is busy with something else.</summary>
    /// <param name="deed">Done when the clip says so, if the thing is still there.</param>
    /// <param name="began">Told when it has reached the thing.</param>
    public bool Begin(TGC.UnitState state, TavroInteractableObject? target = null, Action? deed = null, Action? began = null)
    {
        if (!IsCanDoAction())
            return false;
        if (target != null && Vector3.Distance(target.Object.Position, Object.Position) > target.ArmLength)
            walk.MoveToTargetPosition(target.Object.Position, Start, target.ArmLength);      // pressed against it he is near enough
        else
            Start();
        return true;

        void Start()
        {
            if (!IsCanDoAction() || target != null && !target.IsLive())
                return;
            if (target != null)
                LookToTarget(target.Object.Position);
            equipment.SheathWeapon();
            began?.Invoke();
            ChangeState(state);
            _deed = () =>
            {
                if (target == null || target.IsLive())
                    deed?.Invoke();
            };
        }
    }

    /// <summary>Does what it has begun: the clip has come to the moment in which it happens.</summary>
    internal void DoDeed()
    {
        var deed = _deed;
        _deed = null;
        deed?.Invoke();
    }

    /// <summary>Sits down where it is, or gets up again.</summary>
    public bool OnSitting() => curState == Sit ? OnStandUp() : Begin(Sit);

    public bool OnStandUp() => GetUp(Sit, UnitFlag.IsSitting);

    /// <summary>Ends fishing. Nothing else does.</summary>
    public bool OnStopFishing() => curState == Fishing && OnStop();
    public bool OnWakeUp() => GetUp(Sleep, UnitFlag.IsSleeping);

    /// <summary>The animator frees it when it stands.</summary>
    private bool GetUp(TGC.UnitState from, UnitFlag flag)
    {
        if (curState != from)
            return false;
        animator.Clear(flag);
        return true;
    }

    /// <summary>0 greets, 1 laughs, 2 nods, 3 rages.</summary>
    public bool OnDoingGesture(int gestureId)
    {
        animator.Set(UnitFlag.GestureIndex, gestureId);
        return Begin(DoingGesture);
    }

    /// <summary>Leans against a thing until it lets go.</summary>
    public bool OnPushing(TavroInteractableObject target) => Begin(Pushing, target);

    public bool OnReleasing() => curState == Pushing && OnStop();

    private bool OnStop()
    {
        ChangeState(Idle);
        return true;
    }
}
