namespace Tavro.Game;

/// <summary>The states that a unit is in. Of one kind, and of one group, there is only one at a time.</summary>
public sealed partial class TavroCharacterCombatData
{
    /// <summary>What players should know before they attack: a sign over the stray for each.</summary>
    private static readonly (Func<SOGameConfig, SOStatusEffectData?> Mark, Func<TavroCharacterCombatData, bool> Holds)[] _marks =
    [
        (config => config.statusEffect_highAtk, data => data.currentAttackPower >= 200),
        (config => config.statusEffect_highMatk, data => data.currentMagicPower >= 200),
        (config => config.statusEffect_highDef, data => data.currentPhysicalDefense >= 50),
        (config => config.statusEffect_highMDef, data => data.currentMagicDefense >= 50),
        (config => config.statusEffect_reflectDmg, data => data.currentReflectPhysical > 0),
        (config => config.statusEffect_mReflectDmg, data => data.currentReflectMagical > 0),
    ];

    private readonly List<TavroStatusEffect> _statusEffects = [];

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<TavroStatusEffect> statusEffects => _statusEffects;

    /// <summary>Puts the unit into a state. Whoever is in it already begins it anew, if it can be refreshed.</summary>
    public void AddStatusEffect(SOStatusEffectData data, TavroCharacter? caster)
    {
        var present = FindStatusEffect(other => other.id == data.id);
        if (present != null)
        {
            if (data.refreshLifeTimeWhenStacked)
                present.ResetLifeTime();
        }
        else
        {
            if (data.groupId.Length > 0)
                FindStatusEffect(other => other.groupId == data.groupId)?.Deactivate();
            var effect = new TavroStatusEffect(_character, caster, data);
            _statusEffects.Add(effect);
            effect.Activate();
        }
        _character.ShowStatusEffects();
    }

    /// <summary>The newest that is still at work.</summary>
    public TavroStatusEffect? FindStatusEffect(Predicate<SOStatusEffectData> which)
    {
        for (int i = _statusEffects.Count - 1; i >= 0; i--)
            if (_statusEffects[i].IsActive && which(_statusEffects[i].Data))
                return _statusEffects[i];
        return null;
    }

    public bool HasStatusEffect(SOStatusEffectData data) => FindStatusEffect(other => other.id == data.id) != null;
    public bool IsThereAnyImmobilizedStatusEffect() => FindStatusEffect(static data => data.immobilizedTarget) != null;

    public void RemoveStatusEffect(SOStatusEffectData data) => FindStatusEffect(other => other.id == data.id)?.Deactivate();

    /// <summary>Ends all states of which this is true.</summary>
    public void RemoveStatusEffects(Predicate<SOStatusEffectData> which)
    {
        foreach (var effect in _statusEffects.FindAll(effect => which(effect.Data)))
            effect.Deactivate();
    }

    /// <summary>A blow wakes the frozen: it ends one such state and says which.</summary>
    public SOStatusEffectData? DeactivateStatusEffectOnDamage()
    {
        var ended = FindStatusEffect(static data => data.deactivateAfterGotDamage);
        ended?.Deactivate();
        return ended?.Data;
    }

    internal void RemoveStatusEffect(TavroStatusEffect ended)
    {
        _statusEffects.Remove(ended);
        ReInitializeVariables();
        _character.ShowStatusEffects();
    }

    private void MarkHighAttributes()
    {
        foreach (var (mark, holds) in _marks)
        {
            if (mark(SOGameConfig.core) is not { } data || holds(this) == HasStatusEffect(data))
                continue;
            if (HasStatusEffect(data))
                RemoveStatusEffect(data);
            else
                AddStatusEffect(data, _character);
        }
    }
}
