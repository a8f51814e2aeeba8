namespace Tavro.Game;

/// <summary>An amount of damage or healing.</summary>
public sealed class TavroDamageData
{
    public float damage;
    public TGC.DamageAdditionalType addType;
    public TGC.UnitAttributes fromAttribute;
    public TGC.DamageType damageType;
    public TGC.ElementalType elementalType;

    /// <summary>From whoever causes it: an amount, or percents of one of his attributes.</summary>
    public float GetActualDamage(TavroCharacterCombatData caster) =>
        addType == TGC.DamageAdditionalType.PercentageFrom ? caster.GetAttributeValue(fromAttribute) * damage / 100 : damage;
}
