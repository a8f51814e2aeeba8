using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Ground on which nobody should stand.</summary>
public sealed class TavroInteractableObjectDamageable : TavroInteractableObjectHurting
{
    private readonly Routine _hurting = new();

    /// <summary>Always on, whoever is there.</summary>
    public bool startON { get; init; }

    public TGC.DamageType damageType { get; init; } = TGC.DamageType.PhysicalTrueDamage;
    public TGC.ElementalType elementalType { get; init; }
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
            HurtEverybody();
            yield return Wait.Seconds(damageDelay);
        }
    }

    protected override void Hurt(TavroCharacter character)
    {
        float amount = DamageTo(character);
        if (amount > 0)
        {
            character.GetDamage(new(amount, damageType)
            {
                Element = elementalType, Flinches = flinchTarget, StatusEffect = (statusEffectData, statusEffectPercentage),
            });
            character.KnockBack(knockbackPower, Object.Position);
        }
        else
            TavroCombatMgr.InflictStatusEffect(character, null, statusEffectData, statusEffectPercentage);
        TavroVFXResources.Show(hitVFX, character.Center);
    }
}
