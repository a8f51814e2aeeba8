using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A state of a unit while it lasts. It changes attributes, and hurts or heals at its start, every so often, and at its end.</summary>
public sealed class TavroStatusEffect(TavroCharacter character, TavroCharacter? caster, SOStatusEffectData data)
{
    /// <summary>Steps add up to not quite a second, and the last hit falls on the last moment.</summary>
    private const float Slack = 0.001f;

    private readonly Routine _life = new();
    private SceneObject? _look;
    private float _elapsed;

    // As strong as the caster was when he put it on: what he drinks later makes no old poison stronger.
    private readonly float _startAmount = AmountOf(data.startDamage, caster);
    private readonly float _overTimeAmount = AmountOf(data.overTimeDamage, caster);
    private readonly float _endAmount = AmountOf(data.endDamage, caster);

    public SOStatusEffectData Data => data;
    public bool IsActive { get; private set; }

    /// <summary>Seconds until it ends by itself; infinite for what has to be ended.</summary>
    public float Left => data.lifeTime < 0 ? float.PositiveInfinity : MathF.Max(0, data.lifeTime - _elapsed);

    public void Activate()
    {
        IsActive = true;
        _look = TavroVFXResources.Begin(data.runtimeVFX?.vfx, character.Object);
        if (data.showVFXAboveCharacterHead)
            _look?.Position = character.Head;
        character.combatData.ReInitializeVariables();
        Show(data.hitStartVFX, data.startDamage, _startAmount);
        if (IsActive)      // the start may have killed him
            _life.Start(IEActivateEffect(), character);
    }

    /// <summary>Lets the state last from the beginning: it was put on the unit once more.</summary>
    public void ResetLifeTime()
    {
        _elapsed = 0;
        Show(data.hitStartVFX, data.startDamage, _startAmount);
    }

    /// <summary>Ends the state. Whatever that sets off finds it ended already: a death ends all states.</summary>
    public void Deactivate()
    {
        if (!IsActive)
            return;
        IsActive = false;
        _life.Stop();
        TavroVFXResources.End(_look);
        Show(data.hitEndVFX, data.endDamage, _endAmount);
        character.combatData.RemoveStatusEffect(this);
    }

    private IEnumerator<Wait> IEActivateEffect()
    {
        for (float sinceHit = 0; Left > 0;)
        {
            yield return Wait.Frame;
            // On the way to another island, and in a story, nothing runs out.
            if (!TavroGameData.IsIslandGeneratingAndTransitioning() && !TavroGameData.IsEventPlaying())
                _elapsed += GameLoop.Current.Clock.Delta;
            sinceHit += GameLoop.Current.Clock.Delta;
            if (data.isSingleHit || data.hitInterval <= 0 || sinceHit < data.hitInterval - Slack)
                continue;
            sinceHit -= data.hitInterval;
            Show(data.hitOvertimeVFX, data.overTimeDamage, _overTimeAmount);
        }
        Deactivate();
    }

    private void Show(TavroVFXData? effect, TavroDamageData? damage, float amount)
    {
        TavroVFXResources.Show(effect, data.showVFXAboveCharacterHead ? character.Head : character.Center);
        if (damage != null && amount > 0)
            Apply(damage.damageType, amount);
    }

    /// <summary>What comes from nobody, a trap or the ground, counts as one point.</summary>
    private static float AmountOf(TavroDamageData? damage, TavroCharacter? caster) =>
        damage == null ? 0 : caster == null ? 1 : damage.GetActualDamage(caster.combatData);

    private void Apply(TGC.DamageType type, float amount)
    {
        switch (data.statusEffectType, data.buffStatus)
        {
            case (TGC.StatusEffectType.Abnormal, _):
                float hurt = character.combatData.CalculateDamageFromTargetParameters(caster?.combatData, amount, type);
                character.GetDamage(new(MathF.Max(1, hurt), type) { Flinches = data.flinchTarget });
                break;
            case (TGC.StatusEffectType.Buff, TGC.StatusEffectBuff.HealHealth): character.HealHealth(amount); break;
            case (TGC.StatusEffectType.Buff, TGC.StatusEffectBuff.HealStamina): character.HealStamina(amount); break;
            case (TGC.StatusEffectType.Buff, TGC.StatusEffectBuff.HealMana): character.HealMana(amount); break;
        }
    }
}
