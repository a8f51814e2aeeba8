/*
 * Checks the figures a unit fights with against the content data and a running game. Each test
 * begins a Player first, because the avatar, the save and the places of the strays depend on it.
 * State then looks up an effect by its id, or Stray sets an opponent beside the avatar, and the
 * outcome is read from combatData. Whatever takes time is driven by Game.Run in seconds of play,
 * so the lengths of those runs are part of what is asserted.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TGC.UnitAttributes;

namespace Tavro.Content.Tests;

/// <summary>What units can do and bear, and what lasting states make of them.</summary>
public class CombatDataTests
{
    /// <summary>Meals and skills bring them.</summary>
    private static SOStatusEffectData State(string id) => SOGameDatabase.core.allItemData.Select(item => item.statusEffectData)
        .Concat(SOGameDatabase.core.allSkillData.SelectMany(skill => skill.skillLevels).Select(level => level.statusEffectData))
        .First(state => state?.id == id)!;

    /// <summary>A stray that only stands there.</summary>
    private static TavroCharacter Stray(string id, float ahead = 2)
    {
        var stray = new TavroCharacter { unitSOData = SOGameDatabase.core.GetUnitData(id) };
        var body = stray.Embody(new(), new(UnitAnimator.Controller), new());
        // The place is measured from the avatar and set before Spawn, so that the stray enters the
        // world where it belongs.
        body.LocalPosition = Player.Avatar.Object.Position + new Vector3(ahead, 0, 0);
        body.Spawn();
        return stray;
    }

    /// <summary>
    /// The expected values come from the row of the chosen difficulty: the plain columns for one
    /// player, the coop ones for two. The row multiplies an attack of 18 and adds to a defence of
    /// 30.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 2)]
    [InlineData(2, 0)]
    public void Strays_are_as_strong_as_the_difficulty_and_the_number_of_players_say(int players, int difficulty)
    {
        using var me = new Player(players).Begin();
        var row = SOGameConfig.core.gameDifficulties[difficulty];
        var (attack, defence) = players == 1
            ? (row.enemyAttackMultiplier, row.enemyAdditionalDefense)
            : (row.coop_enemyAttackMultiplier, row.coop_enemyAdditionalDefense);
        Player.Save.gameDifficulty = difficulty;
        var stray = Stray("monster_giantTurtleSoldier");
        Assert.Equal((18 * attack, 30 + defence), (stray.combatData.currentAttackPower, stray.combatData.currentPhysicalDefense));
        Assert.Equal(10, Player.Avatar.combatData.currentAttackPower);
    }

    [Fact]
    public void What_is_put_on_counts_until_it_is_taken_off()
    {
        using var me = new Player().Begin();
        var (data, player) = (Player.Avatar.combatData, First);
        // Enum.GetValues sorts by value, so the cast index used below fits as long as the
        // attributes run from 0 without gaps.
        float[] before = [.. Enum.GetValues<TGC.UnitAttributes>().Select(data.GetAttributeValue)];
        TavroMainController.core!.AddItem(player, Item("swordIron"), 1);
        me.Hold("swordIron");
        // For fire damage the gain is compared: 26 more than before, plus 10, makes 36, the same
        // gain that lifts attack from 10 to 36.
        Assert.Equal(
            (36, 8, 36),
            (data.GetAttributeValue(AttackPower), data.GetAttributeValue(CriticalChance), data.GetAttributeValue(FireDamage) - before[(int)FireDamage] + 10));
        // Using what is already worn takes it off, and the whole list must then match the figures
        // noted at the start.
        player.UseItem(Player.Avatar.equipment.currentUsedWeaponSaveData!.id);
        me.Game.Run(0.1);
        Assert.Equal(before, Enum.GetValues<TGC.UnitAttributes>().Select(data.GetAttributeValue));
    }

    [Fact]
    public void One_meal_takes_the_place_of_the_other_and_wears_off()
    {
        using var me = new Player().Begin();
        var data = Player.Avatar.combatData;
        data.AddStatusEffect(State("meal_attack"), Player.Avatar);
        Assert.Equal(17, data.GetAttributeValue(AttackPower));
        data.AddStatusEffect(State("meal_speed"), Player.Avatar);
        Assert.Equal((10, 6.3f), (data.GetAttributeValue(AttackPower), data.currentMovementSpeed));
        me.Game.Run(100);
        data.AddStatusEffect(State("meal_speed"), Player.Avatar);      // eaten once more: the time begins anew
        me.Game.Run(100);
        Assert.Single(data.statusEffects);
        // This makes 181 s since the second helping. Had the time not begun anew, the effect would
        // have been gone at the check above, 200 s after the first one.
        me.Game.Run(81);
        Assert.Empty(data.statusEffects);
        Assert.Equal(5.5f, data.currentMovementSpeed);
    }

    [Fact]
    public void The_frozen_stand_still_until_somebody_hits_them()
    {
        using var me = new Player().Begin();
        var avatar = Player.Avatar;
        avatar.combatData.AddStatusEffect(State("frozen"), null);
        Assert.Equal((false, 0f), (avatar.IsCanMove(), avatar.animator.Speed));
        avatar.GetDamage(new(3) { StatusEffect = (State("frozen"), 100) });      // the same blow does not freeze him again
        Assert.Empty(avatar.combatData.statusEffects);
        me.Game.Run(1);
        Assert.Equal((true, 1f), (avatar.IsCanMove(), avatar.animator.Speed));
    }

    [Fact]
    public void The_stunned_reel_until_they_come_to()
    {
        using var me = new Player().Begin();
        var stray = Stray("monster_wickedShroom");
        stray.combatData.AddStatusEffect(State("stun"), null);
        me.Game.Run(0.5);
        Assert.Equal("Stunned", stray.animator.State);
        me.Game.Run(1);
        Assert.NotEqual("Stunned", stray.animator.State);
    }

    [Fact]
    public void Poison_hurts_every_second_and_a_warm_wind_heals()
    {
        using var me = new Player().Begin();
        var (avatar, stray) = (Player.Avatar, Stray("monster_wickedShroom"));
        avatar.combatData.AddStatusEffect(State("poison"), stray);      // 15 % of 14, which is 2
        me.Game.Run(6.5);
        // The tolerance of 2 is one bite of the poison, so 90 may be missed by a single bite
        // either way.
        Assert.Equal(100 - 5 * 2, avatar.combatData.currentHealth, 2f);
        // Health is set to 20, not raised by it. Three bouts of 7 then make 41, and the odd half
        // second keeps the check away from the moment of a bout.
        avatar.UpdateHealth(20);
        avatar.combatData.AddStatusEffect(State("regen_strong"), avatar);
        me.Game.Run(3.5);
        Assert.Equal(20 + 3 * 7, avatar.combatData.currentHealth);
    }

    [Theory]
    [InlineData(TGC.DamageType.Physical, 30)]
    [InlineData(TGC.DamageType.Range, 30)]
    [InlineData(TGC.DamageType.Magic, 5)]
    [InlineData(TGC.DamageType.PhysicalTrueDamage, 0)]
    public void Defence_takes_its_part_unless_the_damage_is_true(TGC.DamageType type, float defence)
    {
        using var me = new Player().Begin();
        Player.Save.gameDifficulty = 0;
        // The addition of the difficulty counts wherever defence does, against magic too. A
        // defence of 0 marks the true damage, which passes both.
        float extra = defence > 0 ? SOGameConfig.core.gameDifficulties[0].enemyAdditionalDefense : 0;
        Assert.Equal(100 - defence - extra, Stray("monster_giantTurtleSoldier").combatData.CalculateDamageFromTargetParameters(null, 100, type), 0.01f);
    }

    [Fact]
    public void A_blow_is_a_whole_number_pushes_and_is_paid_back()
    {
        using var me = new Player().Begin();
        var (avatar, stray) = (Player.Avatar, Stray("monster_dracuffy"));
        avatar.GetDamage(new(0.5f));
        Assert.Equal(100, avatar.combatData.currentHealth);
        // The stray is brought down first so that its gain can be seen: 50 and a tenth of 20 make
        // 52.
        stray.UpdateHealth(50);
        float x = avatar.Object.Position.X;
        avatar.GetDamage(new(20, TGC.DamageType.Physical) { Attacker = stray, KnockbackPower = 1, HitStun = TGC.HitStunDelay.Short });
        // It lives on a tenth of what it takes.
        Assert.Equal((80, 52, true), (avatar.combatData.currentHealth, stray.combatData.currentHealth, avatar.isInvincible));
        me.Game.Run(1);
        Assert.InRange(x - avatar.Object.Position.X, 0.6f, 1.4f);
        Assert.False(avatar.isInvincible);
    }

    [Fact]
    public void Who_is_beaten_is_gone_after_three_seconds()
    {
        using var me = new Player().Begin();
        var stray = Stray("monster_lyme");
        stray.GetDamage(new(500));
        me.Game.Run(2.8);
        // The beaten still count as live until they are removed, which happens between 2.8 and 3.2
        // s after the blow.
        Assert.True(stray.IsLive());
        me.Game.Run(0.4);
        Assert.False(stray.IsLive());
    }
}
