namespace Tavro.Game;

/// <summary>What a unit can do and bear: its attributes with all that is added to them, and what is left of its health, mana and stamina.</summary>
public sealed class TavroCharacterCombatData : TavroBehaviour
{
    private readonly TavroAttribute[] _attributes = [.. Enum.GetValues<TGC.UnitAttributes>().Select(_ => new TavroAttribute())];

    /// <summary>Whole numbers only.</summary>
    public float currentHealth;
    public float currentMana, currentStamina;

    public void Initialize(SOUnitData unit)
    {
        foreach (var row in unit.baseBattleAttributes)
            (_attributes[(int)row.attribute].baseValue, _attributes[(int)row.attribute].maxValue) = (row.baseValue, row.maxValue);
        (currentHealth, currentMana, currentStamina) = (MathF.Truncate(Of(TGC.UnitAttributes.Health)), Of(TGC.UnitAttributes.Mana), Of(TGC.UnitAttributes.Stamina));
    }

    public float GetAttributeValue(TGC.UnitAttributes attribute) => Of(attribute);

    /// <summary>What all that is worn adds, in place of what was worn before.</summary>
    public void SetEquipment(IEnumerable<SOItemData> worn)
    {
        foreach (var attribute in _attributes)
            attribute.eqValue = 0;
        foreach (var change in worn.SelectMany(item => item.attributes))
            _attributes[(int)change.attribute].eqValue += Amount(change);
    }

    public void AddStatusEffect(TavroAttributesBonusData change, int sign) => _attributes[(int)change.attribute].statusEffectValue += sign * Amount(change);

    /// <summary>A percentage is one of the base value alone, of this or of another attribute.</summary>
    public float Amount(TavroAttributesBonusData change) => change.addType switch
    {
        TGC.AdditionalType.Flat => change.value,
        TGC.AdditionalType.Percentage => _attributes[(int)change.attribute].baseValue * change.value / 100,
        TGC.AdditionalType.PercentageFrom => _attributes[(int)change.fromAttribute].baseValue * change.value / 100,
    };

    private float Of(TGC.UnitAttributes attribute) => _attributes[(int)attribute].CurValue;

    private sealed class TavroAttribute
    {
        public float baseValue = 1, maxValue = 99_999, eqValue, statusEffectValue;
        public float CurValue => MathF.Min(maxValue, baseValue + eqValue + statusEffectValue);
    }
}
