using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Ground on which nobody should stand.</summary>
public sealed class TavroInteractableObjectDamageable : TavroInteractableObjectTrigger
{
    private readonly Routine _hurting = new();

    /// <summary>Always on, whoever is there.</summary>
    public bool startON { get; init; }

    /// <summary>A part of their health, or points of it. Strays bear less.</summary>
    public bool damageBasedOnMaxHealth { get; init; } = true;
    public float damage { get; init; } = 0.05f;
    public float damageOnEnemy { get; init; } = 0.1f;
    public float damageDelay { get; init; } = 0.5f;
    public float knockbackPower { get; init; } = 1.5f;
    public TGC.DamageType damageType { get; init; } = TGC.DamageType.PhysicalTrueDamage;
    public bool flinchTarget { get; init; } = true;
    public TavroVFXData? hitVFX { get; init; }

    /// <summary>What stands up while it is on: it goes back as a lid is opened.</summary>
    public Leaf? Leaf { get; init; }

    /// <summary>What it also brings, with a chance in percent. With no damage it brings only this.</summary>
    public SOStatusEffectData? statusEffectData { get; init; }
    public int statusEffectPercentage { get; init; }

    protected override void OnStart()
    {
        if (startON)
            Activate();
    }

    protected override void Switched(bool withAnimation)
    {
        Leaf?.Move(!IsActive, withAnimation);
        if (IsActive)
            _hurting.Start(IEHurt(), this);
        else
            _hurting.Stop();
    }

    private IEnumerator<Wait> IEHurt()
    {
        while (true)
        {
            foreach (var character in Inside)
                if (character.IsCanGetDamage())
                    Hurt(character);
            yield return Wait.Seconds(damageDelay);
        }
    }

    private void Hurt(TavroCharacter character)
    {
        float amount = character.isEnemy ? damageOnEnemy : damage;
        if (damageBasedOnMaxHealth)
            amount *= character.combatData.GetAttributeValue(TGC.UnitAttributes.Health);
        if (amount > 0)
        {
            character.GetDamage(new(amount, damageType) { Flinches = flinchTarget, StatusEffect = (statusEffectData, statusEffectPercentage) });
            character.KnockBack(knockbackPower, Object.Position);
        }
        else
            TavroCombatMgr.InflictStatusEffect(character, null, statusEffectData, statusEffectPercentage);
        TavroVFXResources.Show(hitVFX, character.Center);
    }
}
