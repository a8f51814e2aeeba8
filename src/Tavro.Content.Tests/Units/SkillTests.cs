/*
 * Plays skills, projectiles and status effects in a running game and reads the outcome from
 * health, unit states and scene contents. A test first starts the game, through Holding or new
 * Player().Begin(); only then can Stray and Beside be called, since they work from
 * GameLoop.Current and Player.Avatar. It then casts with OnUseSkill, presses keys or fires a
 * TavroProjectileLauncher, and lets game time pass with Run or Until before it asserts. Some tests
 * write to shared skill rows, island data or static switches and set them again on their way,
 * because later tests read the same data.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TGC.UnitAttributes;
using Sort = Tavro.Game.TavroProjectileLauncherData.ProjectileData;

namespace Tavro.Content.Tests;

/// <summary>Skills of players and strays, what flies, and the states that come of it.</summary>
public class SkillTests
{
    /// <summary>A stray that only stands there, and that nothing moves.</summary>
    private static TavroCharacter Stray(float ahead, float aside = 0)
    {
        var data = SOGameDatabase.core.GetUnitData("monster_lyme")!;
        // The unit gets its own SOUnitData with newly made attribute rows, so the 5000 health
        // stays out of the database entry that pooled units are spawned from. 5000 is enough to
        // outlast the skills tried here, so lost health can be read as 5000 minus what is left.
        // Knockback is off, so blows do not shift the unit out of its measured place.
        var unit = new SOUnitData { id = data.id, basicInfoData = data.basicInfoData, needWeaponToAttack = false, canGetKnockback = false };
        unit.baseBattleAttributes = [.. data.baseBattleAttributes.Select(row =>
            new TavroUnitBaseAttributeData { attribute = row.attribute, baseValue = row.attribute == Health ? 5000 : row.baseValue, maxValue = row.maxValue })];
        var stray = new TavroCharacter { unitSOData = unit };
        // The body must exist before it can be placed, and it is placed before Spawn, so the unit
        // enters the scene where it is meant to stand.
        var body = stray.Embody(new(0.35f, 1), new(UnitAnimator.Controller), new());
        body.LocalPosition = Beside(ahead, aside);
        body.Spawn();
        return stray;
    }

    /// <summary>
    /// The offset runs along the world's axes, ahead on Z and aside on X, whichever way the avatar
    /// looks. It is taken from where he stands at the moment of the call, so a test that moves him
    /// gets another place from the same numbers. The point starts 2 above him and is then set on
    /// the ground.
    /// </summary>
    private static Vector3 Beside(float ahead, float aside = 0) =>
        GameLoop.Current.Physics.SnapToGround(Player.Avatar.Object.Position + new Vector3(aside, 2, ahead));

    /// <summary>
    /// Starts a game with the weapon in hand. The island's spawner is switched off so that no other
    /// units wander into the count, and the avatar is turned to +Z, which makes the "ahead" of
    /// Beside and Stray his front. The caller owns the returned player and disposes of it.
    /// </summary>
    private static Player Holding(string weapon)
    {
        var me = new Player().Begin();
        TavroIslandSpawnerMgr.core?.Deactivate();
        TavroMainController.core!.AddItem(First, Item(weapon), 1);
        me.Hold(weapon);
        Player.Avatar.Object.TurnTowards(Vector3.UnitZ);
        return me;
    }

    /// <summary>
    /// Takes the first level of the skill. An unknown id fails here with a null reference. A test
    /// that changes the row has to put the old values back, as the one with earthWheel does.
    /// </summary>
    private static SOSkillLevelData Skill(string id) => SOGameDatabase.core.GetSkillData(id)!.skillLevels[0];

    /// <param name="blows">So many times the damage of its row; critical blows count half as much again.</param>
    [Theory]
    [InlineData("tripleThrust", "swordRusty", 4)]
    [InlineData("chargeAttack", "swordRusty", 1)]
    [InlineData("whirlwindSwing", "swordRusty", 4 + 3 * 1.5)]
    [InlineData("ultimateSlash", "swordRusty", 6 + 1)]
    [InlineData("tripleStrafe", "bowTwig", 3 + 1)]
    [InlineData("arrowShower", "bowTwig", 5)]
    [InlineData("ultimateShoot", "bowTwig", 1)]
    [InlineData("fireBall", "staffMop", 1)]
    [InlineData("magnumSplitter", "staffMop", 4)]
    [InlineData("searingCrown", "staffMop", 6)]
    [InlineData("frostMisty", "staffMop", 1)]
    [InlineData("frostNova", "staffMop", 1)]
    [InlineData("frostCrush", "staffMop", 5)]
    [InlineData("grabbingWind", "staffMop", 1)]
    [InlineData("howlingWind", "staffMop", 3 + 1.5)]
    [InlineData("hurricane", "staffMop", 8)]
    [InlineData("earthWheel", "staffMop", 1)]
    [InlineData("earthParry", "staffMop", 20)]
    [InlineData("heavensDrive", "staffMop", 1)]
    [InlineData("shieldDPS", "staffMop", 25)]
    [InlineData("stormEye", "staffMop", 1)]
    [InlineData("blackHole", "staffMop", 9)]
    public void A_skill_does_what_its_row_says(string id, string weapon, double blows)
    {
        using var me = Holding(weapon);
        var (avatar, skill, stray, behind) = (Player.Avatar, Skill(id), Stray(2.4f), Stray(-12));
        // The chance is zero only while InitializeAllAttributes reads the rows, which keeps luck
        // out of the sum; the row is then set to 5 again for whoever reads it next. Indexing by
        // the enum's number relies on the rows standing in the order of the attributes.
        avatar.unitSOData!.baseBattleAttributes[(int)CriticalChance].baseValue = 0;
        avatar.combatData.InitializeAllAttributes(avatar.unitSOData);
        avatar.unitSOData.baseBattleAttributes[(int)CriticalChance].baseValue = 5;
        // With a resistance of 100 to abnormal states, what the stray loses comes from the blows
        // themselves and not from a state that the skill may bring along.
        stray.combatData.AddStatusEffect(new()
        {
            id = "immune", statusEffectType = TGC.StatusEffectType.Buff, lifeTime = -1,
            attributeModification = [new() { attribute = AbnormalResistance, value = 100 }],
        }, null);
        me.Game.Run(0.3);
        Assert.True(avatar.skills.OnUseSkill(skill, default));
        me.Game.Run(8);
        float power = avatar.combatData.GetAttributeValue(skill.damage!.fromAttribute) * skill.damage.damage / 100;
        // Each blow may be off by half a point through rounding, and the whole by one percent.
        // With a power of 20 and 4 blows the loss must lie between 19.5 * 4 * 0.99 = 77.22 and
        // 20.5 * 4 * 1.01 = 82.82. For the whirlwind, 4 + 3 * 1.5 makes 8.5 blows' worth out of
        // seven strikes.
        Assert.InRange(5000 - stray.combatData.currentHealth, (power - 0.5) * blows * 0.99, (power + 0.5) * blows * 1.01);
        // Eight seconds after the cast the skill must be wholly over: nothing reached the stray 12
        // behind him, he is idle again and no skill object is left on him.
        Assert.Equal((5000f, TGC.UnitState.Idle, null), (behind.combatData.currentHealth, avatar.curState, avatar.skills.currentSkillObject));
    }

    /// <summary>
    /// Casts blackHole between a straw dummy and a crate, and checks that both are drawn in, that
    /// the crate breaks and that the caster is not frozen meanwhile.
    /// </summary>
    [Fact]
    public void A_handbag_pulls_in_what_can_be_broken_too()
    {
        using var me = Holding("staffMop");
        var (straw, skill) = (GameLoop.Current.Scenes.Find("dummy_farm")!, Skill("blackHole"));
        var place = straw.Position + new Vector3(-2, 0, 0);
        var crate = Player.World.PlaceForVisit("crate", place + new Vector3(0, 0, 2.5f), 0)!.Object;
        // Measures how high the dummy stands above the ground beneath it, so the value can be
        // compared after it was dragged to ground of another level.
        float Height() => straw.Position.Y - GameLoop.Current.Physics.SnapToGround(straw.Position).Y;
        float height = Height();
        // He stands back by the skill's own forward offset and looks along +Z, so the middle of
        // the area falls on place. With an offset of 3 he would stand 3 short of it.
        me.StandAt(place - Vector3.UnitZ * skill.AOEForwardOffset, Vector3.UnitZ);
        Assert.True(Player.Avatar.skills.OnUseSkill(skill, default));
        bool isHeld = false;      // it does that without him: he may have walked on
        // The condition also keeps a record: at each check it notes whether his animator stood
        // still, until the crate is broken and inactive. Looking only once at the end would miss a
        // short halt.
        me.Until(() =>
        {
            isHeld |= Player.Avatar.animator.Speed == 0;
            return !crate.IsActive;
        });
        Assert.False(isHeld);
        // The crate began 2.5 from the middle, so 2.2 or less shows that it was pulled before it
        // broke. The dummy began 2 away and must end within 1.
        Assert.InRange(TavroMath.FlatDistance(crate.Position, place), 1, 2.2f);
        me.Game.Run(3);
        Assert.InRange(TavroMath.FlatDistance(straw.Position, place), 0, 1);
        Assert.Equal(height, Height(), 0.01f);      // his pole stays in the earth
    }

    /// <summary>The thrust went past the Hose although it went through his coil.</summary>
    [Fact]
    public void Whoever_is_stout_enough_to_touch_is_in_the_way_of_a_thrust()
    {
        // Both stand 0.4 ahead and 1.5 to the side, one left and one right, so the Girth given to
        // the second is the only difference that counts. The thrust must miss the slim one, who
        // keeps 5000, and hit the stout one.
        using var me = Holding("swordRusty");
        var (slim, stout) = (Stray(0.4f, -1.5f), Stray(0.4f, 1.5f));
        stout.Walker.Girth = 1.2f;
        Assert.True(Player.Avatar.skills.OnUseSkill(Skill("tripleThrust"), default));
        me.Game.Run(0.5);
        Assert.Equal((true, false), (slim.combatData.currentHealth == 5000, stout.combatData.currentHealth == 5000));
    }

    /// <summary>
    /// Uses a unit from the pool, because one made by Stray has canGetKnockback off. The wind is
    /// found in the scene by its name, "pulled"; 0.3 seconds after it appears the unit must have
    /// moved more than 1 and be within 0.1 of it.
    /// </summary>
    [Fact]
    public void The_wind_goes_along_with_whoever_it_fetches()
    {
        using var me = Holding("staffMop");
        var from = Beside(6);
        var stray = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("monster_lyme")!.unitObject!, from);
        me.Game.Run(0.3);
        Assert.True(Player.Avatar.skills.OnUseSkill(Skill("grabbingWind"), default));
        me.Until(static () => GameLoop.Current.Scenes.Find("pulled") != null).Game.Run(0.3);
        Assert.True(TavroMath.FlatDistance(stray.Position, from) > 1);
        Assert.Equal(0, Vector3.Distance(stray.Position, GameLoop.Current.Scenes.Find("pulled")!.Position), 0.1f);
    }

    /// <summary>Fifths of a drop do not add up to a whole one by themselves.</summary>
    [Fact]
    public void Mana_that_is_seen_is_enough()
    {
        using var me = Holding("swordRusty");
        // On paper 4 + 5 * 0.2 is 5, but 0.2 has no exact float value, so the sum need not come
        // out at exactly 5. The skill has to be granted all the same.
        Player.Avatar.UpdateMana(4);
        for (int i = 0; i < 5; i++)
            Player.Avatar.HealMana(0.2f);
        Assert.True(Player.Avatar.skills.OnUseSkill(Skill("ultimateSlash"), default));
    }

    [Fact]
    public void Whoever_whirls_can_go_on_walking()
    {
        using var me = Holding("swordRusty");
        float from = Player.Avatar.Object.Position.X;
        Assert.True(Player.Avatar.skills.OnUseSkill(Skill("whirlwindSwing"), default));
        // The push comes only once the skill is being executed, so the distance is covered while
        // whirling and not before it. Half a second has to bring him 0.8 to 1.8 along X, and must
        // not end the skill.
        me.Until(() => Player.Avatar.curState == TGC.UnitState.SkillExecution);
        me.Game.Loop.Input.Players[0].Push("MoveX", 1);
        me.Game.Run(0.5);
        Assert.Equal(TGC.UnitState.SkillExecution, Player.Avatar.curState);
        Assert.InRange(Player.Avatar.Object.Position.X - from, 0.8f, 1.8f);
        // The leave to walk during the skill must still give way to a state that immobilizes:
        // IsCanMove turns false as soon as the effect is added, with no game time in between.
        Player.Avatar.combatData.AddStatusEffect(new() { id = "glue", immobilizedTarget = true, lifeTime = 1 }, null);
        Assert.False(Player.Avatar.IsCanMove());
    }

    [Theory]
    [InlineData("Dodge", TGC.UnitState.Dodge)]
    [InlineData("Attack", TGC.UnitState.Attack)]
    public void On_the_way_to_whom_a_skill_is_meant_for_he_can_do_something_else(string key, TGC.UnitState state)
    {
        using var me = Holding("swordRusty");
        // The target at 10.5 is too far off to strike from here, so he has to walk first. The
        // second stray stands close by at 0.8 and 0.8.
        var (far, _) = (Stray(10.5f), Stray(0.8f, 0.8f));
        me.Game.Run(0.3);
        // OnUseSkill already answers true when he sets out. Until he arrives the skill is only
        // pending, which IsAutoMoving shows; the key pressed then must both start its own action
        // and clear the pending skill.
        Assert.True(Player.Avatar.skills.OnUseSkill(Skill("chargeAttack"), default, far.Object));
        me.Game.Run(0.1);
        Assert.True(Player.Avatar.walk.IsAutoMoving);
        me.Press(key);
        Assert.Equal((state, null), (Player.Avatar.curState, Player.Avatar.skills.currentUsedSkillLevelSOData));
    }

    /// <summary>
    /// Health is put at 40 first so that there is room to heal. Within three seconds the skill must
    /// give back between 7 and 21 points.
    /// </summary>
    [Fact]
    public void A_good_skill_helps_its_user_and_those_near_him()
    {
        using var me = Holding("staffMop");
        Player.Avatar.UpdateHealth(40);
        Assert.True(Player.Avatar.skills.OnUseSkill(Skill("healingWind"), default));
        me.Game.Run(3);
        Assert.InRange(Player.Avatar.combatData.currentHealth, 47, 61);
    }

    [Fact]
    public void A_skill_costs_teaches_and_rests_on_every_key_that_it_has()
    {
        using var me = Holding("staffMop");
        // Here the skill is cast by its keys, so the island has to allow skills. The flag goes
        // back to false as the last step.
        TavroIslandManager.core!.currentIslandSOData!.canUseSkill = true;
        var (avatar, record, skill) = (Player.Avatar, First.playerSaveData!, Skill("frostNova"));
        // The skill is learnt and then laid on two slots at once, which lets the test tell a
        // cooldown that belongs to the skill from one that belongs to a key.
        Player.Save.UnlockAndAddPlayerSkill("frostNova", playNotification: false);
        (record.skillSlots[0], record.skillSlots[1]) = ("frostNova", "frostNova");
        float mana = avatar.combatData.currentMana;
        me.Press("Skill1").Until(() => avatar.curState == TGC.UnitState.SkillExecution);
        // By the time execution starts the mana has been paid and the skill has gained one point
        // of experience.
        Assert.Equal((mana - skill.manaUsage, 1), (avatar.combatData.currentMana, Player.Save.GetPlayerSkill(record, "frostNova")!.exp));
        // A menu opened and closed in between must not end the cooldown, which the refusal further
        // down proves.
        me.Until(avatar.IsCanDoAction).Press("OpenMenu").Game.Run(0.5);
        me.Press("BackClose").Game.Run(0.5);
        // Mana is filled up again, so the refusal that follows can only come from the cooldown and
        // not from a lack of mana. Idle with unchanged mana shows that the second key neither cast
        // nor paid.
        avatar.UpdateMana(mana);
        me.Press("Skill2").Game.Run(0.2);
        Assert.Equal((TGC.UnitState.Idle, mana), (avatar.curState, avatar.combatData.currentMana));
        // The same key works once CooldownOf reports nothing left, so it was the wait and not the
        // second slot that held it back.
        me.Until(() => avatar.skills.CooldownOf("frostNova").Left == 0).Press("Skill2").Game.Run(0.2);
        Assert.True(avatar.IsUsingSkill());
        TavroIslandManager.core.currentIslandSOData.canUseSkill = false;
    }

    /// <summary>
    /// Interrupts a spell during its casting phase and then waits long enough to see that it does
    /// not strike after all.
    /// </summary>
    [Fact]
    public void Who_is_stunned_in_the_middle_of_a_spell_loses_it()
    {
        using var me = Holding("staffMop");
        var stray = Stray(3);
        me.Game.Run(0.3);
        Assert.True(Player.Avatar.skills.OnUseSkill(Skill("heavensDrive"), default));
        me.Until(() => Player.Avatar.curState == TGC.UnitState.SkillCast);
        // Two effects come at once: the first has no skillCancelling of its own, the second has.
        // He must be idle without a skill object directly after these calls, before the clock
        // moves on.
        Player.Avatar.combatData.AddStatusEffect(new() { id = "bang", statusEffectType = TGC.StatusEffectType.Abnormal, lifeTime = 0.1f }, null);
        TavroCombatMgr.InflictStatusEffect(
            Player.Avatar, null, new() { id = "bang2", statusEffectType = TGC.StatusEffectType.Buff, lifeTime = 0.1f, skillCancelling = true }, 100);
        Assert.Equal((TGC.UnitState.Idle, null), (Player.Avatar.curState, Player.Avatar.skills.currentSkillObject));
        // Four more seconds give a strike that was merely put off the time to land; the stray must
        // still have its 5000.
        me.Game.Run(4);
        Assert.Equal((5000f, TGC.UnitState.Idle), (stray.combatData.currentHealth, Player.Avatar.curState));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_spell_that_developers_steer_strikes_where_they_bring_it_or_is_given_up(bool isGivenUp)
    {
        using var me = Holding("staffMop");
        var (near, aside) = (Stray(3), Stray(3, 6));
        me.Game.Run(0.3);
        // The switch is static, so it is turned off again as soon as the area's projector exists.
        // By then the running skill is already being steered.
        TavroGameData.steersSkillArea = true;
        Assert.True(Player.Avatar.skills.OnUseSkill(Skill("heavensDrive"), default));
        me.Until(() => Player.Avatar.skills.currentUsedSkillAOEAreaProjector != null);
        TavroGameData.steersSkillArea = false;
        me.Game.Loop.Input.Players[0].Push("MoveX", 1);
        // Waits until the area has come as far along X as the stray at the side. It also ends if
        // the projector is gone, so a skill that closes early does not leave the loop reading a
        // missing area.
        me.Until(() => Player.Avatar.skills.currentUsedSkillAOEAreaProjector is not { } area || area.Object.Position.X >= aside.Object.Position.X);
        me.Game.Loop.Input.Players[0].Push("MoveX", 0);
        if (isGivenUp)
            me.Press("BackClose");
        me.Game.Run(5);
        // The near stray stays whole in both cases, as the area was steered away from it. The one
        // at the side stays whole only if the spell was given up.
        Assert.Equal(
            (true, isGivenUp, TGC.UnitState.Idle), (near.combatData.currentHealth == 5000, aside.combatData.currentHealth == 5000, Player.Avatar.curState));
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void What_is_only_a_thing_casts_nothing(bool isStatic, bool isDummy, bool casts)
    {
        using var me = new Player().Begin();
        var unit = Stray(3);
        // The whole basicInfoData is replaced and not edited, since Stray passes on the very
        // object that the database entry holds. An enemy that is neither static nor a dummy may
        // cast; either flag alone forbids it.
        unit.unitSOData!.basicInfoData = new() { unitCategoryData = new() { isEnemy = true, isStaticObject = isStatic, isDummyTarget = isDummy } };
        Assert.Equal(casts, unit.skills.OnUseSkill(Skill("m_flare"), default, Player.Avatar.Object));
    }

    [Fact]
    public void Every_stray_shows_where_its_skill_will_strike_and_who_leaves_is_safe()
    {
        // Pairs each stray, apart from those whose key starts with "npc", with each of its skills.
        // Each pair gets a game of its own, which is disposed of even when a skill without damage
        // is skipped.
        foreach (var (unit, skill) in Strays.All.Where(static stray => !stray.Key.StartsWith("npc", StringComparison.Ordinal))
            .SelectMany(static stray => stray.Value.Acts.Skills.Keys.Select(skill => (stray.Key, skill))))
        {
            using var me = new Player().Begin();
            if (Skill(skill).damage == null)
                continue;
            TavroIslandSpawnerMgr.core?.Deactivate();
            var start = Player.Avatar.Object.Position;
            // Who leaves takes no harm along into the second try.
            foreach (bool leaves in (ReadOnlySpan<bool>)[true, false])
            {
                // He goes back first, because the round before may have moved him and Beside
                // measures from where he stands.
                Player.Avatar.Teleport(start);
                var stray = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData(unit)!.unitObject!, Beside(3)).Get<TavroCharacterNPC>();
                me.Game.Run(0.3);
                Assert.True(stray.skills.OnUseSkill(Skill(skill), default), $"{unit} {skill}");
                // Waiting for the mark on the ground makes sure that he leaves after the warning
                // and before the strike.
                me.Until(() => GameLoop.Current.Scenery.Effects.OfType<GroundSign>().Any());
                if (leaves)
                    Player.Avatar.Teleport(Beside(-2, -9));
                me.Game.Run(4.5);
                // Both sides must agree: if he left, health is still 100; if he stayed, it is not.
                // The message names the unit and skill, as one test covers many pairs.
                Assert.True(leaves == (Player.Avatar.combatData.currentHealth == 100), $"{unit} {skill} {(leaves ? "hit who had left" : "hit nobody")}.");
                stray.Object.Destroy();
            }
        }
    }

    [Fact]
    public void The_later_coats_fall_where_the_ground_still_shows_it()
    {
        using var me = new Player().Begin();
        TavroIslandSpawnerMgr.core?.Deactivate();
        var attendant = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("boss_crystalGuardian")!.unitObject!, Beside(3));
        me.Game.Run(0.3);
        Assert.True(attendant.Get<TavroCharacterNPC>().skills.OnUseSkill(Skill("m_hail"), default));
        me.Until(() => GameLoop.Current.Scenery.Effects.OfType<GroundSign>().Any());
        // The order of the ground mark is kept for comparison: the glow round the caster must have
        // a lower one, or it would cover the mark.
        int order = GameLoop.Current.Scenery.Effects.OfType<GroundSign>().First().SortingOrder;
        Assert.True(attendant.FindBelow<Flourish>()!.SortingOrder < order, "What shines round him lies over the mark.");
        // Puts him 8.2 in front of the caster, where a later part of the hail comes down. When he
        // is first hurt, a mark must still be on the ground.
        Player.Avatar.Teleport(GameLoop.Current.Physics.SnapToGround(attendant.Position + attendant.Forward * 8.2f + Vector3.UnitY));
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
        Assert.NotEmpty(GameLoop.Current.Scenery.Effects.OfType<GroundSign>());
    }

    /// <summary>It dived into the sea, and climbed eight metres of rock.</summary>
    [Theory]
    [InlineData("thunderbunnFarm", 2.8f, 21.3f, 0, 1)]
    [InlineData("hatstandPeak", -9.3f, 11.9f, 0.9f, -0.5f)]
    public void An_arrow_goes_along_the_ground_and_not_under_water_or_up_a_mountain(string island, float x, float z, float toX, float toZ)
    {
        using var me = Holding("bowTwig");
        me.TravelTo(island);
        me.StandAt(new Vector3(x, 0, z), new(toX, 0, toZ)).Press("Attack");
        List<float> heights = [];
        // Collects the height of each arrow over his feet at each check. The wait ends when none
        // is flying, but only after one has been seen; otherwise it would be over before the first
        // shot left the bow.
        me.Until(() =>
        {
            var arrows = GameLoop.Current.Scenes.All<TavroProjectile>();
            heights.AddRange(arrows.Select(static arrow => arrow.Object.Position.Y - Player.Avatar.Object.Position.Y));
            return heights.Count > 0 && arrows.Count == 0;
        });
        Assert.All(heights, static height => Assert.InRange(height, 0.3f, 1.6f));
    }

    [Fact]
    public void Whom_a_shot_has_met_is_struck_to_the_last_time()
    {
        using var me = Holding("staffMop");
        var (skill, stray) = (Skill("earthWheel"), Stray(4));
        me.Game.Run(0.3);
        // The row is changed for this test and restored before the assertion, because
        // A_skill_does_what_its_row_says counts a single blow for the same skill.
        var usual = (skill.mode, skill.executionCount);
        skill.mode = TGC.SkillMode.ContinuousDamage;
        skill.executionCount = 10;
        Assert.True(Player.Avatar.skills.OnUseSkill(skill, default));
        me.Until(() => stray.combatData.currentHealth < 5000);
        float once = 5000 - stray.combatData.currentHealth;
        me.Game.Run(3);
        (skill.mode, skill.executionCount) = usual;
        // Ten plain blows make 10 times the first. If only the first is critical it is (1.5 + 9) /
        // 1.5 = 7; if all but the first are, it is 1 + 9 * 1.5 = 14.5. A shot that stopped after
        // its first blow would give 1.
        Assert.InRange((5000 - stray.combatData.currentHealth) / once, 6, 15);      // some may be critical
    }

    [Fact]
    public void A_boss_calls_two_of_its_kin_and_they_go_with_it()
    {
        using var me = new Player().Begin();
        TavroIslandSpawnerMgr.core?.Deactivate();
        var boss = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("boss_kingGooey")!.unitObject!, Beside(4)).Get<TavroCharacterNPC>();
        // The boss is already in this count, so the numbers below speak of its kin alone.
        int before = GameLoop.Current.Scenes.All<TavroCharacterNPC>().Count;
        Assert.True(boss.skills.OnUseSkill(Skill("m_call"), default));
        me.Game.Run(5);
        Assert.Equal(before + 2, GameLoop.Current.Scenes.All<TavroCharacterNPC>().Count);
        // While they are there, nobody else comes.
        me.Until(() => boss.skills.OnUseSkill(Skill("m_call"), default)).Game.Run(5);
        // The wait before this repeats the cast until it is accepted, so the skill did run a
        // second time and still added nobody.
        Assert.Equal(before + 2, GameLoop.Current.Scenes.All<TavroCharacterNPC>().Count);
        boss.GetDamage(new(99999) { Attacker = Player.Avatar });
        me.Game.Run(0.1);
        // The count is back to where it was with the boss included: the two kin are gone a moment
        // after the blow, while the fallen boss is still in the scene.
        Assert.Equal(before, GameLoop.Current.Scenes.All<TavroCharacterNPC>().Count);
    }

    [Fact]
    public void Whom_a_boss_has_called_stays_behind_when_the_game_is_left()
    {
        using var me = new Player().Begin();
        var boss = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("boss_kingGooey")!.unitObject!, Beside(4)).Get<TavroCharacterNPC>();
        Assert.True(boss.skills.OnUseSkill(Skill("m_call"), default));
        me.Until(() => CountKin() == 2).ComeBack();
        Assert.Equal(0, CountKin());

        // The spawner runs on in this test, so counting all units would not do. Only those of the
        // boss's family count, without the boss itself.
        int CountKin() => GameLoop.Current.Scenes.All<TavroCharacterNPC>().Count(unit => unit != boss && boss.IsFamily(unit.unitSOData!));
    }

    [Fact]
    public void Nobody_is_called_to_the_other_side_of_a_wall()
    {
        using var me = new Player().Begin();
        TavroIslandSpawnerMgr.core?.Deactivate();
        var boss = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("boss_kingGooey")!.unitObject!, Beside(6)).Get<TavroCharacterNPC>();
        var middle = boss.Object.Position;
        // Four walls close a square round the boss. Each is 5 wide and 0.3 thick with its centre
        // 1.9 out, so the inner faces lie at 1.75 and the ends, reaching 2.5, overlap at the
        // corners.
        foreach (float turn in (float[])[0, 90, 180, 270])
        {
            var wall = Collider.Box(new Vector3(5, 4, 0.3f));
            wall.Center = new(0, 0, 1.9f);
            new SceneObject("wall") { LocalPosition = middle, Yaw = turn, Layer = Layers.Buildings, Components = { new Hull(wall) } }.Spawn();
        }
        // Whoever is there before the call, the boss included, is noted, so that Kin finds just
        // the newcomers.
        TavroCharacterNPC[] others = [.. GameLoop.Current.Scenes.All<TavroCharacterNPC>()];
        Assert.True(boss.skills.OnUseSkill(Skill("m_call"), default));
        TavroCharacterNPC[] Kin() => [.. GameLoop.Current.Scenes.All<TavroCharacterNPC>().Except(others)];
        me.Until(() => Kin().Length == 2);
        Assert.All(Kin(), kin =>
        {
            var off = kin.Object.Position - middle;
            // The larger of the two distances tells whether a point lies in a square: (1.2, -1.7)
            // gives 1.7 and is inside, (0.3, 2.4) gives 2.4 and is beyond a wall.
            Assert.True(MathF.Max(MathF.Abs(off.X), MathF.Abs(off.Z)) < 1.9f, $"{off}");
        });
    }

    [Fact]
    public void Poison_hurts_at_its_start_each_second_and_at_its_end_and_waits_for_no_story()
    {
        using var me = new Player().Begin();
        TavroDamageData One() => new() { damage = 1, damageType = TGC.DamageType.PhysicalTrueDamage };
        var poison = new SOStatusEffectData
        {
            id = "test", statusEffectType = TGC.StatusEffectType.Abnormal, lifeTime = 5, startDamage = One(), overTimeDamage = One(), endDamage = One(),
        };
        var (stray, other) = (Stray(3), Stray(5));
        stray.combatData.AddStatusEffect(poison, null);
        me.Game.Run(7);
        // One point at the start, one for each of the five seconds and one at the end make 7.
        Assert.Equal(5000 - 7, stray.combatData.currentHealth);

        other.combatData.AddStatusEffect(poison, null);
        Player.Avatar.combatData.AddStatusEffect(poison, null);
        // Read after the poison was added, so harm done at its start is already in the number.
        // From here on he must lose nothing while the scene plays.
        float health = Player.Avatar.combatData.currentHealth;
        var scene = new Flowchart("scene") { ["Scene"] = [new TavroFlow_ActivateEvent(), new Pause(8.5f), new TavroFlow_DeactivateEvent()] };
        new SceneObject("scene") { Components = { scene } }.Spawn();
        Assert.True(TavroGameEventMgr.core!.ExecuteEvent(null, scene, "Scene", isGameStateEvent: false, hideGameStaticUI: false));
        me.Game.Run(8.4);
        // During the scene of 8.5 seconds the stray goes on losing health: 1 at the start and 8
        // for the full seconds make 9. Yet the effect is still there, although its lifetime of 5
        // has long passed, so that lifetime does not run down meanwhile.
        Assert.Equal((5000 - 9, health, 1), (other.combatData.currentHealth, Player.Avatar.combatData.currentHealth, other.combatData.statusEffects.Count));
        // This makes 14 seconds in all. The scene ends at 8.5 and a full lifetime of 5 after it
        // ends at 13.5, so the effect must be gone.
        me.Game.Run(5.6);
        Assert.Empty(other.combatData.statusEffects);
    }

    [Fact]
    public void Shots_come_in_volleys_and_what_pierces_hits_everybody_once()
    {
        using var me = new Player().Begin();
        var (near, far) = (Stray(3), Stray(5));
        List<(double At, SceneObject Who)> hits = [];
        // At speed 30 for half a second a bolt gets 15 far, well past the stray at 5, and it is
        // not used up by the one at 3.
        var bolt = new TavroProjectileData { travelSpeed = 30, lifeTime = 0.5f, demolishAfterHitTarget = false };
        var launcher = new TavroProjectileLauncher(new(new Sort(bolt), new Sort(bolt)) { count = 3, interval = 0.2f });
        double start = GameLoop.Current.Clock.Time;
        launcher.LaunchProjectiles(new(Player.Avatar.Object, (_, target) => { hits.Add((GameLoop.Current.Clock.Time - start, target)); return true; })
        {
            Target = near.Object,
        });
        me.Game.Run(1.5);
        // Two bolts in three volleys make 6 hits on each stray. More would mean that a bolt struck
        // the same one twice on its way through.
        Assert.Equal((6, 6, false), (hits.Count(hit => hit.Who == near.Object), hits.Count(hit => hit.Who == far.Object), launcher.IsBusy));
        // Dividing by the interval sorts hits into volleys. With a flight of 0.08 seconds they
        // fall at 0.08, 0.28 and 0.48, which round to 0, 1 and 2.
        Assert.Equal([2, 2, 2], hits.Where(hit => hit.Who == near.Object).GroupBy(hit => Math.Round(hit.At / 0.2)).Select(volley => volley.Count()));
    }

    /// <summary>
    /// Each row pairs a projectile with the names of those it must strike, parted by spaces. The
    /// names are the keys that Each_flight_has_its_own_way gives its strays.
    /// </summary>
    public static TheoryData<TavroProjectileData, string> Flights => new()
    {
        { new() { flight = TavroProjectileData.Flight.Backward, travelSpeed = 20 }, "behind" },
        { new() { flight = TavroProjectileData.Flight.Homing, travelSpeed = 12, rotationSpeed = 8 }, "near" },
        // Over the near one and into those around the far one.
        { new()
        {
            // The blast reaches 1.6. The one beside stands 1.5 from the far one and is caught; the
            // near one is 2.5 away and is not.
            flight = TavroProjectileData.Flight.Throw, bendThreshold = 9, endsOnGround = true,
            projectileExplosion = new()
            {
                flight = TavroProjectileData.Flight.OnTarget, isExplosion = true, demolishAfterHitTarget = false, lifeTime = 0.3f, radius = 1.6f,
            },
        }, "far beside" },
        { new() { flight = TavroProjectileData.Flight.SoulStrike }, "far" },
        { new() { flight = TavroProjectileData.Flight.Laser, maxLength = 9, lifeTime = 0.1f, demolishAfterHitTarget = false }, "near far" },
        // It stays; what comes with it does not.
        { new() { flight = TavroProjectileData.Flight.OnTarget, radius = 0.1f, projectileAfterMath = new() { travelSpeed = 20 } }, "near" },
    };

    [Theory]
    [MemberData(nameof(Flights))]
    public void Each_flight_has_its_own_way(TavroProjectileData data, string struck)
    {
        using var me = new Player().Begin();
        var strays = new Dictionary<string, TavroCharacter>
        {
            ["near"] = Stray(3), ["far"] = Stray(5.5f), ["beside"] = Stray(5.5f, 1.5f), ["behind"] = Stray(-3),
        };
        SortedSet<string> hits = [];
        // The shot is aimed at the far stray if its name is among the expected ones, otherwise at
        // the near one, even when the one behind is to be hit.
        var target = strays[struck.Contains("far", StringComparison.Ordinal) ? "far" : "near"].Object;
        // Add returns false for somebody already struck, and "|| true" still reports the hit as
        // accepted. The set keeps each name once and in order, which is why the expected names are
        // sorted too.
        new TavroProjectileLauncher(new(new Sort(data))).LaunchProjectiles(new(
            Player.Avatar.Object, (_, other) => hits.Add(strays.First(stray => stray.Value.Object == other).Key) || true) { Target = target });
        me.Game.Run(2);
        Assert.Equal(struck.Split(' ').Order(), hits);
    }

    [Fact]
    public void A_beam_is_seen_as_far_as_it_strikes_and_burns_on_the_wall_that_ends_it()
    {
        using var me = new Player().Begin();
        var (near, far) = (Stray(3), Stray(5.5f));
        var wall = new SceneObject("wall") { LocalPosition = Beside(4), Layer = Layers.Buildings, Components = { new Hull(Collider.Box(new(5, 4, 0.2f))) } };
        wall.Spawn();
        HashSet<SceneObject> hits = [];
        var data = new TavroProjectileData { flight = TavroProjectileData.Flight.Laser, look = "shot_beam", lifeTime = 0.5f, demolishAfterHitTarget = false };
        // Clears the earlier hits and stops after 0.3 seconds, while the beam with its lifetime of
        // 0.5 can still be looked at.
        void Shoot()
        {
            hits.Clear();
            new TavroProjectileLauncher(new(new Sort(data)))
                .LaunchProjectiles(new(Player.Avatar.Object, (_, other) => hits.Add(other) || true) { Target = near.Object });
            me.Game.Run(0.3);
        }
        Shoot();
        var burning = GameLoop.Current.Scenes.All<LaserBeam>().Single().HitEffect;
        Assert.Equal((true, true, false), (burning.Active, hits.Contains(near.Object), hits.Contains(far.Object)));
        // The wall is 0.2 thick, so its near face lies 0.1 before its centre; the burning spot
        // sits HitOffset before that face.
        Assert.Equal(wall.Position.Z - 0.1f - data.HitOffset, burning.Position.Z, 0.05f);

        me.Game.Run(1);
        Assert.Empty(GameLoop.Current.Scenes.All<LaserBeam>());
        wall.Destroy();
        Shoot();
        // Without the wall the second beam reaches the far stray. The effect kept from the first
        // shot must be out, as nothing ends the beam now.
        Assert.Equal((false, true), (burning.Active, hits.Contains(far.Object)));
    }

    [Fact]
    public void A_warning_goes_with_whoever_gave_it()
    {
        using var me = new Player().Begin();
        var archer = Stray(4);
        var launcher = new TavroProjectileLauncher(new(new Sort(new() { travelSpeed = 10 }) { delay = 2, showDynamicIndicator = true }));
        launcher.LaunchProjectiles(new(archer.Object, static (_, _) => true) { Target = Player.Avatar.Object });
        me.Game.Run(0.5);
        Assert.Single(GameLoop.Current.Scenery.Effects.OfType<GroundSign>());
        // The archer goes during the delay of 2 seconds, while the mark is showing. The mark has
        // to vanish with him, and the launcher must not stay busy once the delay has passed.
        archer.Object.Destroy();
        me.Game.Run(0.1);
        Assert.Empty(GameLoop.Current.Scenery.Effects.OfType<GroundSign>());
        me.Game.Run(3);
        Assert.False(launcher.IsBusy);
    }

    [Fact]
    public void Whoever_leaves_in_the_middle_of_a_skill_takes_it_along()
    {
        using var me = new Player().Begin();
        var caster = Stray(4);
        Assert.True(caster.skills.OnUseSkill(Skill("shieldDPS"), default, Player.Avatar.Object));
        // No time passes between the despawn and the check, so the skill has to leave the scene
        // within that very call.
        caster.Despawn();
        Assert.Empty(GameLoop.Current.Scenes.All<TavroSkill>());
    }

    [Fact]
    public void A_warning_that_is_over_takes_no_later_one_with_it()
    {
        using var me = new Player().Begin();
        var archer = Stray(4);
        var launcher = new TavroProjectileLauncher(new(new Sort(new() { travelSpeed = 10 }) { delay = 1, showDynamicIndicator = true }));
        launcher.LaunchProjectiles(new(archer.Object, static (_, _) => true) { Target = Player.Avatar.Object });
        me.Game.Run(2);
        Assert.Empty(GameLoop.Current.Scenery.Effects.OfType<GroundSign>());
        // This mark belongs to the same archer but was not made by the launcher, whose own one ran
        // out with its delay. Clearing the launcher's marks must therefore leave it alone.
        TavroSkillDynamicIndicator.Show(archer.Object, TGC.AOEType.Cone, 3, 45, archer.Object.Position, 0, seconds: 1);
        launcher.RemoveAllSkillDynamicIndicator();
        me.Game.Run(0.1);
        Assert.Single(GameLoop.Current.Scenery.Effects.OfType<GroundSign>());
    }

    /// <summary>Also somebody who flies, and without aim somebody who is low and stands a little farther down.</summary>
    [Theory]
    [InlineData("bowTwig", "monster_bee", true)]
    [InlineData("staffMop", "monster_bee", true)]
    [InlineData("bowTwig", "monster_lymePink", false)]
    [InlineData("staffMop", "monster_chompy", false)]
    public void Bows_and_staffs_strike_from_afar(string weapon, string id, bool aims)
    {
        using var me = Holding(weapon);
        var physics = GameLoop.Current.Physics;
        var place = Player.Avatar.Object.Position;
        // Tries 32 directions, 11.25 degrees apart, and takes the one whose ground 6.5 away is
        // nearest to half a metre below him. A spot 0.6 lower scores 0.1 and beats level ground,
        // which scores 0.5.
        var way = Enumerable.Range(0, 32)
            .Select(static turn => new Vector3(MathF.Sin(turn * MathF.PI / 16), 0, MathF.Cos(turn * MathF.PI / 16)) * 6.5f)
            .MinBy(way => MathF.Abs(physics.SnapToGround(place + way).Y - place.Y + 0.5f));
        var stray = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData(id)!.unitObject!, physics.SnapToGround(place + way))
            .Get<TavroCharacterNPC>();
        ((TavroCharacterPlayer)Player.Avatar).SetAutoTarget(aims, showNotification: false);
        // He is turned to face the target himself, since with auto aim off nothing else would
        // point the shot at it.
        me.StandAt(place, way).Game.Run(0.3);
        me.Strike().Game.Run(0.8);
        Assert.True(stray.combatData.HealthPart < 1);
    }
}
