/*
 * Rolls twice before a state is handed to its target: first against the caller's chance, then
 * against the resistance that the target's combat data gives at that moment.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Decides whether a state takes hold: by chance, and by the resistance of whoever it is meant for.</summary>
public static class TavroCombatMgr
{
    /// <param name="percentage">100 always passes the first roll.</param>
    public static bool InflictStatusEffect(TavroCharacter target, TavroCharacter? caster, SOStatusEffectData? effect, int percentage)
    {
        var random = GameLoop.Current.Random;
        // A roll of exactly 0 would pass a chance of 0, so that is turned away beforehand.
        if (effect == null || percentage <= 0 || random.Between(0, 100) > percentage)
            return false;
        float resistance = effect.statusEffectType == TGC.StatusEffectType.Buff ? 0 : ResistanceOf(target.combatData, effect.abnormalStatus);
        // With a chance of 50 and a resistance of 30, the second roll may be 70 at most: about 35
        // in 100 take hold.
        if (resistance >= 100 || random.Between(0, 100) > 100 - resistance)
            return false;
        target.InflictStatusEffect(effect, caster);
        return true;
    }

    /// <summary>
    /// General and particular resistance add up, as 20 + 15 = 35; each is capped by its own
    /// maxValue, the sum is not. Other states meet the general one alone.
    /// </summary>
    private static float ResistanceOf(TavroCharacterCombatData data, TGC.StatusEffectAbnormal state) =>
        data.GetAttributeValue(TGC.UnitAttributes.AbnormalResistance) + state switch
        {
            TGC.StatusEffectAbnormal.Poison => data.GetAttributeValue(TGC.UnitAttributes.PoisonResistance),
            TGC.StatusEffectAbnormal.Burn => data.GetAttributeValue(TGC.UnitAttributes.BurnResistance),
            TGC.StatusEffectAbnormal.Frozen => data.GetAttributeValue(TGC.UnitAttributes.FrozenResistance),
            TGC.StatusEffectAbnormal.Stun => data.GetAttributeValue(TGC.UnitAttributes.StunResistance),
            TGC.StatusEffectAbnormal.Slow => data.GetAttributeValue(TGC.UnitAttributes.SlowResistance),
            _ => 0,
        };
}
