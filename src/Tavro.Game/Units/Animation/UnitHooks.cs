/*
 * Connects animator clips with a unit: IUnit lists what the hooks read and call, and each hook
 * answers the Enter or Leave of its clip. Simple actions clear a flag and fall back to Idle, while
 * attacks, meals and skills also manage speed, attack parameters or the skill's outcome. The hooks
 * hold the unit in the character field and skip calls to it while that is null. Flags are given to
 * the animator by name, so a name has to match the one that the animator knows.
 */
using Tavro.Engine.Animation;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>What the animator's hooks ask of a unit.</summary>
public interface IUnit
{
    TGC.UnitState curState { get; }
    void ChangeState(TGC.UnitState state, bool loop, int trackIndex);
    void SetAnimatorSpeed(float speed);
    void SetAnimatorSpeedToOriginal(bool checkForActiveStatusEffect);
    float GetCurrentAnimatorAttackSpeed();
    /// <summary>
    /// TavroCharacterNPC also clears its wind-up flag, the signs on the ground and the charge
    /// colour here, so an attack that is left without this call would keep them.
    /// </summary>
    void ResetAttackParams();
    void AttackStateEnded();                    // monsters and villagers only; players do nothing
    bool IsUsingSkill();
    void CastCurrentSkill();
    /// <summary>
    /// The hooks below pass 0 when the end clip is left, and 3 when a start or loop clip is left
    /// with IsUsingSkill no longer set.
    /// </summary>
    void SkillExecutionFinish(int errorCode);
    void FlinchFinish();
    void OnDodgeRecovery();
    /// <summary>
    /// TavroCharacterNPC.StartAI plans no thought when it plays the spawn clip; this call is what
    /// sets its thinking going.
    /// </summary>
    void SpawnAnimationFinish();
    void CarryingFinished();
    void SheathingWeaponAnimationCompleted();
}

/// <summary>Carries the end of an animation over to the unit. Without a unit only the animator's own flags change.</summary>
public abstract class TavroSMB : StateHook
{
    public IUnit? character;

    /// <summary>Only if the unit is still at it: it may have been hit or have died meanwhile.</summary>
    protected void BackToIdle(TGC.UnitState from)
    {
        // The state is compared at the moment of leaving: a unit that went from Eat to Flinch
        // keeps Flinch, and the meal's end does not pull it out.
        if (character?.curState == from)
            character.ChangeState(Idle, true, 0);
    }
}

public abstract class TavroSMBAction(TGC.UnitState state, string flag = "") : TavroSMB
{
    public override void Leave(Animator animator)
    {
        animator.Clear(flag);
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
public sealed class TavroSMBSitting() : TavroSMBAction(Sit, "IsSitting");
public sealed class TavroSMBSleeping() : TavroSMBAction(Sleep, "IsSleeping");
public sealed class TavroSMBTalk() : TavroSMBAction(Talk, "IsTalking");

public sealed class TavroSMBGathering : TavroSMB
{
    public override void Leave(Animator animator)
    {
        // Nothing is cleared for a unit that has already left Gathering, nor without a unit,
        // because null differs from the state too.
        if (character?.curState != Gathering)
            return;
        animator.Clear("IsGathering");
        BackToIdle(Gathering);
    }
}

public sealed class TavroSMBHammering : TavroSMB
{
    public override void Leave(Animator animator)
    {
        // At most one of the two states fits when the clip ends; if the first call has made the
        // unit Idle, the second finds no match.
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
        // Stands outside the state check because Enter altered the speed without one; a meal
        // broken off by a hit would otherwise leave the unit at eating speed.
        character?.SetAnimatorSpeedToOriginal(true);
    }
}

public sealed class TavroSMBEating() : TavroSMBMeal(Eat);
public sealed class TavroSMBDrinking() : TavroSMBMeal(Drink);

public sealed class TavroSMBAttack : TavroSMB
{
    private bool wasEndedBeforeLastFrame;

    /// <summary>The next blow of a chain takes over: leaving this one ends nothing.</summary>
    public void SetEndBeforeLastFrame() => wasEndedBeforeLastFrame = true;

    public override void Enter(Animator animator)
    {
        // Comes before the early return, so that a mark from an earlier blow cannot suppress the
        // end of this one.
        wasEndedBeforeLastFrame = false;
        if (character == null || character.IsUsingSkill() || character.curState == Dodge)
            return;
        animator.RootMotion = false;
        character.SetAnimatorSpeed(character.GetCurrentAnimatorAttackSpeed());
    }

    public override void Leave(Animator animator)
    {
        // Either sign of an attack is enough to go on. TavroCharacterNPC clears IsAttacking while
        // it winds up but stays in Attack, so leaving the clip then still ends the blow.
        if (character == null || wasEndedBeforeLastFrame || !animator.Is("IsAttacking") && character.curState != Attack)
            return;
        // Done before the next test: a blow cut by a skill or a dodge loses its parameters too,
        // while state and speed are left to what cut it.
        character.ResetAttackParams();
        if (character.IsUsingSkill() || character.curState == Dodge)
            return;
        if (character.curState != Death)
            character.ChangeState(Idle, true, 0);
        // A dead unit keeps Death but still gets this call and its speed back. TavroCharacterNPC
        // plans its next thought here: with no pattern, a delay of 1.5 times a factor between 0.8
        // and 1.5 gives about 1.2 to 2.25 seconds.
        character.AttackStateEnded();
        character.SetAnimatorSpeedToOriginal(true);
    }
}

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
        animator.Clear("IsWeaponSheathing");
        character?.SheathingWeaponAnimationCompleted();
    }
}

public sealed class TavroSMBWeaponUnsheathing : TavroSMB { public override void Leave(Animator animator) => animator.Clear("IsWeaponUnsheathing"); }

public abstract class TavroSMBSkill : TavroSMB
{
    /// <summary>A skill that was cut has told the unit already; a second end would pull it out of the blow that cut it.</summary>
    protected void Finish(int errorCode)
    {
        // Comparing with true also turns away a missing unit, for which the call yields null.
        if (character?.IsUsingSkill() == true)
            character.SkillExecutionFinish(errorCode);
    }
}

public sealed class TavroSMBSkillStart : TavroSMBSkill
{
    public override void Leave(Animator animator)
    {
        // While this flag is set the skill is still under way, so its other flags must stay and no
        // end is reported.
        if (animator.Is("IsUsingSkill"))
            return;
        animator.Clear("IsCastingSkill");
        animator.Clear("IsExecutingSkill");
        Finish(3);
    }
}

public sealed class TavroSMBSkillLoop : TavroSMBSkill
{
    public override void Enter(Animator animator)
    {
        // The flag is set before the cast, so whatever the cast sets off already finds the
        // animator casting.
        animator.Set("IsCastingSkill");
        character?.CastCurrentSkill();
    }

    public override void Leave(Animator animator)
    {
        animator.Clear("IsCastingSkill");
        if (animator.Is("IsUsingSkill"))
            return;
        animator.Clear("IsExecutingSkill");
        Finish(3);
    }
}

public sealed class TavroSMBSkillEnd : TavroSMBSkill
{
    public override void Leave(Animator animator)
    {
        animator.Clear("IsUsingSkill");
        animator.Clear("IsCastingSkill");
        animator.Clear("IsExecutingSkill");
        // Comes last, so the unit hears of the end when all three flags are down.
        Finish(0);
    }
}
