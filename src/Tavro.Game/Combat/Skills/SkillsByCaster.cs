namespace Tavro.Game;

/// <summary>What depends on who casts a skill.</summary>
public static class SkillsByCaster
{
    extension(SOSkillLevelData skill)
    {
        /// <summary>The cast time of players decides for strays too.</summary>
        public bool IsDisplayCastTargetEffect(TavroCharacter caster) => skill.castTimeData is { id: not TGC.SkillCastTime.Instant }
            && (caster.isLocalPlayer ? skill.showCastTargetEffect : skill.monster_showCastTargetEffect);
    }

    extension(TavroDamageData damage)
    {
        /// <summary>An amount, or percents of one of his attributes.</summary>
        public float GetActualDamage(TavroCharacterCombatData caster) => damage.addType == TGC.DamageAdditionalType.PercentageFrom
            ? caster.GetAttributeValue(damage.fromAttribute) * damage.damage / 100
            : damage.damage;
    }
}
