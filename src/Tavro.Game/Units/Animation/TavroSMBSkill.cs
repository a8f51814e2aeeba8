/*
 * Follows a skill through its start, loop and end clips and reports its outcome to the unit
 * through Finish. IsUsingSkill decides at the end of the start and loop clips: still set, the
 * skill goes on; cleared, it is reported as given up. Leaving the end clip clears the flags and
 * reports it as done.
 */
using Tavro.Engine.Animation;

namespace Tavro.Game;

public abstract class TavroSMBSkill : TavroSMB
{
    /// <summary>A skill that was cut has told the unit already; a second end would pull it out of the blow that cut it.</summary>
    protected void Finish(int errorCode)
    {
        if (character?.IsUsingSkill() == true)
            character.SkillExecutionFinish(errorCode);
    }
}

public sealed class TavroSMBSkillStart : TavroSMBSkill
{
    public override void Leave(Animator animator)
    {
        if (animator.Is(UnitFlag.IsUsingSkill))
            return;
        animator.Clear(UnitFlag.IsCastingSkill);
        animator.Clear(UnitFlag.IsExecutingSkill);
        Finish(TavroCharacterSkills.GivenUp);
    }
}

public sealed class TavroSMBSkillLoop : TavroSMBSkill
{
    public override void Enter(Animator animator)
    {
        animator.Set(UnitFlag.IsCastingSkill);
        character?.CastCurrentSkill();
    }

    public override void Leave(Animator animator)
    {
        // Enter set this flag for the loop alone, so it goes before the test, whether or not the
        // skill continues.
        animator.Clear(UnitFlag.IsCastingSkill);
        if (animator.Is(UnitFlag.IsUsingSkill))
            return;
        animator.Clear(UnitFlag.IsExecutingSkill);
        Finish(TavroCharacterSkills.GivenUp);
    }
}

public sealed class TavroSMBSkillEnd : TavroSMBSkill
{
    public override void Leave(Animator animator)
    {
        animator.Clear(UnitFlag.IsUsingSkill);
        animator.Clear(UnitFlag.IsCastingSkill);
        animator.Clear(UnitFlag.IsExecutingSkill);
        Finish(TavroCharacterSkills.Done);
    }
}
