namespace Tavro.Game;

/// <summary>What the animator's hooks ask of a unit.</summary>
public interface IUnit
{
    TGC.UnitState curState { get; }
    void ChangeState(TGC.UnitState state, bool loop, int trackIndex);
    void SetAnimatorSpeed(float speed);
    void SetAnimatorSpeedToOriginal(bool checkForActiveStatusEffect);
    float GetCurrentAnimatorAttackSpeed();
    void ResetAttackParams();
    void AttackStateEnded();                    // monsters and villagers only; players do nothing
    bool IsUsingSkill();
    void CastCurrentSkill();
    void SkillExecutionFinish(int errorCode);
    void FlinchFinish();
    void OnDodgeRecovery();
    void SpawnAnimationFinish();
    void CarryingFinished();
    void SheathingWeaponAnimationCompleted();
}
