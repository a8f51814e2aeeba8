using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Stays where it is and shoots at whoever comes: it turns after him while it draws breath, and shoots the way it looks then.</summary>
public sealed class TavroCharacterStaticShooter : TavroCharacterNPC
{
    private const float AimsAhead = 5, TurnPerStep = 6, WithoutStep = 1.5f;

    private float _lockTargetRotationElapsed;

    /// <summary>Its shots come down on its target, not out of its mouth.</summary>
    public bool anchorToTarget { get; init; }

    /// <summary>What it shoots goes through all armour.</summary>
    protected override TGC.DamageType ShotType => TGC.DamageType.RangeTrueDamage;

    public override void Spawn()
    {
        base.Spawn();
        StartAI(playSpawnAnimation: false);      // nobody sends it: it has always been there
    }

    public override void ActivateLauncherDynamicIndicator(SceneObject target)
    {
        base.ActivateLauncherDynamicIndicator(target);
        _lockTargetRotationElapsed = unitSOData!.launcherCastTime;
    }

    /// <summary>It needs no clip for it.</summary>
    protected override void ExecuteAttack()
    {
        if (curState == TGC.UnitState.Death)
            return;
        float delay = currentPattern?.GetPatternDelay() ?? WithoutStep;
        Shoot();
        ChangeState(TGC.UnitState.Idle);
        ResetAttackParams();
        WaitAndThink(delay);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_lockTargetRotationElapsed <= 0 || curState == TGC.UnitState.Death)
            return;
        _lockTargetRotationElapsed -= Clock.Delta;
        if (targeting.currentTargetAttack is not { } target)
            return;
        Object.TurnTowards(target.Position - Object.Position, TurnPerStep);
        currentTargetAttackPosition = anchorToTarget ? target.Position : Center + Object.Forward * AimsAhead;
        Launcher?.UpdateLauncherPosition(anchorToTarget ? target.Position : Object.Position, Object.Forward);
    }
}
