/*
 * Turns the end of a unit's animation clip, and for some clips its beginning, into a change of the
 * unit's state, of its playing speed or of an animator flag. The plain actions share
 * TavroSMBAction, which clears an optional flag and then lets BackToIdle end the state given to
 * its constructor. Clips that need other steps override Enter or Leave themselves. They reach the
 * unit through the shared character field; while it is null, calls to the unit are skipped.
 */
using Tavro.Engine.Animation;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Carries the end of an animation over to the unit. Without a unit only the animator's own flags change.</summary>
public abstract class TavroSMB : StateHook
{
    public IUnit? character;

    /// <summary>Only if the unit is still at it: it may have been hit or have died meanwhile.</summary>
    protected void BackToIdle(TGC.UnitState from)
    {
        // With no unit the left side is null, which equals no state, so the call below needs no
        // check of its own.
        if (character?.curState == from)
            character.ChangeState(Idle, true, 0);
    }
}

public abstract class TavroSMBAction(TGC.UnitState state, UnitFlag? flag = null) : TavroSMB
{
    public override void Leave(Animator animator)
    {
        if (flag is { } told)
            animator.Clear(told);
        // The flag above is cleared even if the unit is in another state by now; only the change
        // to Idle depends on the state.
        BackToIdle(state);
    }
}

public sealed class TavroSMBHarvesting() : TavroSMBAction(Harvesting);

public sealed class TavroSMBPetting() : TavroSMBAction(Petting);

public sealed class TavroSMBPickUp() : TavroSMBAction(PickUp);

public sealed class TavroSMBPlanting() : TavroSMBAction(Planting);

public sealed class TavroSMBPullingUp() : TavroSMBAction(PullingUp);

public sealed class TavroSMBShovelling() : TavroSMBAction(Shovelling);

public sealed class TavroSMBWatering() : TavroSMBAction(Watering);

public sealed class TavroSMBDoingGesture() : TavroSMBAction(DoingGesture);

public sealed class TavroSMBSitting() : TavroSMBAction(Sit, UnitFlag.IsSitting);

public sealed class TavroSMBSleeping() : TavroSMBAction(Sleep, UnitFlag.IsSleeping);

public sealed class TavroSMBTalk() : TavroSMBAction(Talk, UnitFlag.IsTalking);

public sealed class TavroSMBGathering : TavroSMB
{
    public override void Leave(Animator animator)
    {
        // Here the state guards the flag too: a unit that has left Gathering keeps IsGathering as
        // it is. A missing unit also returns, since null differs from Gathering.
        if (character?.curState != Gathering)
            return;
        animator.Clear(UnitFlag.IsGathering);
        BackToIdle(Gathering);
    }
}

public sealed class TavroSMBHammering : TavroSMB
{
    public override void Leave(Animator animator)
    {
        // One hook serves both hammering states. Each call checks the state afresh, so a unit at
        // the table passes the first untouched and is ended by the second.
        BackToIdle(HammeringWall);
        BackToIdle(HammeringTable);
    }
}

public abstract class TavroSMBMeal(TGC.UnitState state) : TavroSMB
{
    public override void Enter(Animator animator) => character?.SetAnimatorSpeed(SOGameConfig.core.USE_ITEM_ANIMATOR_SPEED);

    public override void Leave(Animator animator)
    {
        BackToIdle(state);
        // Enter changed the speed whatever the state was, so it is restored even when BackToIdle
        // did nothing, for example after a hit.
        character?.SetAnimatorSpeedToOriginal(true);
    }
}

public sealed class TavroSMBEating() : TavroSMBMeal(Eat);

public sealed class TavroSMBDrinking() : TavroSMBMeal(Drink);

public sealed class TavroSMBFlinch : TavroSMB
{
    public override void Leave(Animator animator)
    {
        if (character?.curState == Flinch)
            character.FlinchFinish();
    }
}

public sealed class TavroSMBRolling : TavroSMB
{
    public override void Enter(Animator animator) => animator.RootMotion = false;
    public override void Leave(Animator animator) => character?.OnDodgeRecovery();
}

public sealed class TavroSMBSpawn : TavroSMB { public override void Leave(Animator animator) => character?.SpawnAnimationFinish(); }

public sealed class TavroSMBCarrying : TavroSMB { public override void Leave(Animator animator) => character?.CarryingFinished(); }

public sealed class TavroSMBDeath : TavroSMB;

public sealed class TavroSMBWeaponSheathing : TavroSMB
{
    public override void Leave(Animator animator)
    {
        animator.Clear(UnitFlag.IsWeaponSheathing);
        character?.SheathingWeaponAnimationCompleted();
    }
}

public sealed class TavroSMBWeaponUnsheathing : TavroSMB { public override void Leave(Animator animator) => animator.Clear(UnitFlag.IsWeaponUnsheathing); }
