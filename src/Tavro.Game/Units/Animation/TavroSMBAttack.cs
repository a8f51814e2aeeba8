/*
 * Sets the speed of a blow when its clip begins and ends the attack when the clip is left.
 * SetEndBeforeLastFrame marks a blow that a following one replaces; Enter takes the mark back, so
 * it has to be set after Enter and before Leave.
 */
using Tavro.Engine.Animation;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

public sealed class TavroSMBAttack : TavroSMB
{
    private bool wasEndedBeforeLastFrame;

    /// <summary>The next blow of a chain takes over: leaving this one ends nothing.</summary>
    public void SetEndBeforeLastFrame() => wasEndedBeforeLastFrame = true;

    public override void Enter(Animator animator)
    {
        wasEndedBeforeLastFrame = false;
        if (character == null || character.IsUsingSkill() || character.curState == Dodge)
            return;
        animator.RootMotion = false;
        character.SetAnimatorSpeed(character.GetCurrentAnimatorAttackSpeed());
    }

    public override void Leave(Animator animator)
    {
        // && binds before ||: the flag and the state must both deny an attack to return here. A
        // unit still in Attack with IsAttacking cleared is ended all the same.
        if (character == null || wasEndedBeforeLastFrame || !animator.Is(UnitFlag.IsAttacking) && character.curState != Attack)
            return;
        character.ResetAttackParams();
        if (character.IsUsingSkill() || character.curState == Dodge)
            return;
        if (character.curState != Death)
            character.ChangeState(Idle, true, 0);
        character.AttackStateEnded();
        character.SetAnimatorSpeedToOriginal(true);
    }
}
