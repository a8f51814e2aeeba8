namespace Tavro.Game;

/// <summary>An amount of damage or healing.</summary>
public sealed class TavroDamageData
{
    public float damage;
    public TGC.DamageAdditionalType addType;
    public TGC.UnitAttributes fromAttribute;
    public TGC.DamageType damageType;
    public TGC.ElementalType elementalType;
}
