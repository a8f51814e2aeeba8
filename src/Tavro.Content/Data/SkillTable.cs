/*
 * Turns rows of numbers into skills for the player and for strays, and defines the status effects
 * that skills and meals bring about. Add first fills in the cast times, which AddSkill looks up
 * directly, then the skill families and the states, and last the skills. Both skill tables go
 * through AddSkill, which derives damage, target, timing and the scene object from one row; a
 * learnt skill then also gets an item and a price. Effects and prices are found by id in book.Link
 * callbacks. The shop reads the finished skills from the same database.
 */
using Tavro.Content.Fighting;
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;
using static Tavro.Game.TGC.AOEType;
using static Tavro.Game.TGC.SkillCategory;
using Kind = Tavro.Game.TavroSkillKind;

namespace Tavro.Content;

/// <summary>What can be learnt, what strays can do, and the states that come of it.</summary>
internal static class SkillTable
{
    /// <summary>
    /// AddSkill reads these by id, so a cast time used in a row, or the next slower one, must be
    /// listed here.
    /// </summary>
    private static readonly (TGC.SkillCastTime Id, float Seconds)[] _castTimes =
    [
        (TGC.SkillCastTime.Instant, 0), (TGC.SkillCastTime.VeryShort, 0.3f), (TGC.SkillCastTime.Short, 0.6f),
        (TGC.SkillCastTime.Medium, 1), (TGC.SkillCastTime.Long, 1.6f), (TGC.SkillCastTime.VeryLong, 2.4f),
    ];

    /// <summary>
    /// ComesNearer is a share of a skill's reach, not a distance: a stray with a reach of 10
    /// attacks from 7.5. ThrowRange replaces that sum for skills with the Default area.
    /// </summary>
    private const float HalfCone = 45, ThrowRange = 8, ComesNearer = 0.75f, WhirlsAt = 3.2f, BroadLine = 2.8f;

    /// <summary>Meant for one, who may be so far away.</summary>
    [Names<SOSkillData>] private static readonly string[] _forOne = ["chargeAttack", "fireBall", "hurricane"];

    /// <summary>Damage in percent of attack power (sword, bow) or magic power, for each of so many hits.</summary>
    private sealed record Row(string Id, TGC.SkillCategory Family, Kind Kind, float Damage, int Hits, TGC.AOEType Area, float Reach, int Mana, float Cooldown,
        TGC.SkillCastTime Cast,
        string Cost = "", string Effect = "", int Chance = 100);

    /// <summary>
    /// An id is also the key to the skill's icon, look, clip and shots, so a new row needs at least
    /// its entry in SkillLooks. The number of Hits decides more than damage: 0 makes a skill
    /// friendly. An empty Cost keeps it out of the skill shop, as with fireBall and healingWind.
    /// Chance counts only where an Effect is named. The damage is per hit: tripleThrust does 95
    /// percent four times, 380 in all. "with" changes the kind for that row alone.
    /// </summary>
    private static readonly Row[] _skills =
    [
        new("tripleThrust", SwordSkill, Kind.TripleThrust with { Push = 0.25f, LastPush = 2 }, 95, 4, Cone, 3.2f, 2, 5, TGC.SkillCastTime.Instant,
            "loosePage 3, pawCoin 80"),
        new("chargeAttack", SwordSkill, Kind.ChargeAttack with { Leap = (0.8f, 0.2f), Push = 1.6f }, 240, 1, Default, 9, 2, 7, TGC.SkillCastTime.Instant,
            "loosePage 5, pawCoin 160", "stun"),
        new("whirlwindSwing", SwordSkill, Kind.WhirlwindSwing with { Push = 0.1f, LastPush = 1 }, 70, 7, Self, 3.6f, 3, 10, TGC.SkillCastTime.VeryShort,
            "loosePage 9, pawCoin 420"),
        new("ultimateSlash", SwordSkill, Kind.UltimateSlash with { PushesLikeBlows = false, Push = 0.1f, LastPush = 2.5f }, 120, 6, Self, 4, 5, 20,
            TGC.SkillCastTime.Short, "loosePage 18, pawCoin 1400"),
        new("tripleStrafe", BowSkill, Kind.TripleStrafe, 90, 3, Line, 14, 2, 5, TGC.SkillCastTime.Instant, "loosePage 3, pawCoin 80"),
        new("arrowShower", BowSkill, Kind.ArrowShower, 75, 5, Default, 4, 3, 9, TGC.SkillCastTime.Short, "loosePage 8, pawCoin 380", "slow", 30),
        new("ultimateShoot", BowSkill, Kind.UltimateShoot, 700, 1, Line, 20, 5, 20, TGC.SkillCastTime.Medium, "loosePage 18, pawCoin 1400"),
        new("fireBall", FireMagic, Kind.ProjectileOnly, 230, 1, Default, 12, 1, 3, TGC.SkillCastTime.Short, "", "burn", 25),
        new("magnumSplitter", FireMagic, Kind.MagnumSplitter with { LastPush = 2 }, 90, 4, Default, 4, 3, 9, TGC.SkillCastTime.Short,
            "loosePage 8, pawCoin 380", "burn", 40),
        new("searingCrown", FireMagic, Kind.SearingCrown with { LastPush = 2 }, 100, 6, Self, 4.5f, 5, 18, TGC.SkillCastTime.Medium,
            "loosePage 16, pawCoin 1200", "stun"),
        new("frostMisty", WaterMagic, Kind.FrostMisty, 160, 1, Default, 3.5f, 2, 7, TGC.SkillCastTime.Short, "loosePage 4, pawCoin 140", "frozen", 35),
        new("frostNova", WaterMagic, Kind.FrostNova, 210, 1, Self, 5, 3, 10, TGC.SkillCastTime.VeryShort, "loosePage 8, pawCoin 380", "slow"),
        new("frostCrush", WaterMagic, Kind.FrostCrush with { LastPush = 2 }, 110, 5, Cone,
            5, 4, 15, TGC.SkillCastTime.Medium, "loosePage 14, pawCoin 900", "frozen"),
        new("grabbingWind", WindMagic, Kind.GrabbingWind, 120, 1, Cone, 9, 2, 7, TGC.SkillCastTime.VeryShort, "loosePage 4, pawCoin 140"),
        new("howlingWind", WindMagic, Kind.HowlingWind with { LastPush = 3 }, 110, 4,
            Default, 4.5f, 3, 11, TGC.SkillCastTime.Short, "loosePage 9, pawCoin 420"),
        new("hurricane", WindMagic, Kind.Hurricane, 65, 8, Default, 10, 4, 15, TGC.SkillCastTime.Medium, "loosePage 14, pawCoin 900"),
        new("earthWheel", EarthMagic, Kind.EarthWheel, 260, 1, Line, 14, 2, 6, TGC.SkillCastTime.Short, "loosePage 4, pawCoin 140"),
        new("earthParry", EarthMagic, Kind.EarthParry, 30, 20, Self, 2.6f, 3, 14, TGC.SkillCastTime.VeryShort, "loosePage 8, pawCoin 380"),
        new("heavensDrive", EarthMagic, Kind.HeavensDrive, 640, 1, Default, 5, 5, 18, TGC.SkillCastTime.Medium, "loosePage 16, pawCoin 1200", "stun", 60),
        new("shieldDPS", LightningMagic, Kind.ShieldDPS, 24, 25, Self, 3, 3, 14, TGC.SkillCastTime.VeryShort, "loosePage 8, pawCoin 380"),
        new("stormEye", LightningMagic, Kind.StormEye, 460, 1, Default, 3.5f, 4, 12, TGC.SkillCastTime.Short, "loosePage 14, pawCoin 900", "stun", 40),
        new("healingWind", HolyMagic, Kind.HealingWind, 0, 0, Self, 6, 3, 14, TGC.SkillCastTime.Short, "", "regen_strong"),
        new("warmBlanket", HolyMagic, Kind.Plain, 0, 0, Self, 6, 2, 20, TGC.SkillCastTime.VeryShort, "loosePage 6, pawCoin 260", "blanket"),
        new("blackHole", DarknessMagic, Kind.BlackHole, 70, 9, Default, 5, 5, 20, TGC.SkillCastTime.Medium, "loosePage 18, pawCoin 1400"),
    ];

    /// <summary>
    /// Strays pay no mana, and without a Cost these never show up in the skill shop. The cast time
    /// given here is the player's; strays are slowed by one step in AddSkill.
    /// </summary>
    private static readonly Row[] _strayTricks =
    [
        new("m_jump", SwordSkill, Kind.SeismicEntry with { Leap = (1, 0.54f), Push = 1.8f }, 140, 1, Default, 4, 0, 6, TGC.SkillCastTime.Long),
        new("m_spores", EarthMagic, Kind.ExecutionVFXOvertime, 40, 3, Default, 3, 0, 6, TGC.SkillCastTime.Medium, "", "poison", 60),
        new("m_nurse", HolyMagic, Kind.HealingWind, 0, 0, Self, 6, 0, 8, TGC.SkillCastTime.Medium, "", "regen_small"),
        new("m_arrow", BowSkill, Kind.ChargeArrow, 150, 1, Line, 14, 0, 6, TGC.SkillCastTime.Long),
        new("m_snore", WindMagic, Kind.Knockback, 80, 1, Self, 4, 0, 7, TGC.SkillCastTime.Medium),
        new("m_flare", FireMagic, Kind.PhantomThrust, 160, 1, Square, 10, 0, 4, TGC.SkillCastTime.Medium, "", "burn", 30),
        new("m_spray", SwordSkill, Kind.ProjectileOnly, 60, 5, Cone, 10, 0, 5, TGC.SkillCastTime.Medium, "", "slow"),
        new("m_hail", SwordSkill, Kind.EarthStrike, 130, 4, Square, 12, 0, 6, TGC.SkillCastTime.Long),
        new("m_call", DarknessMagic, Kind.Summon, 0, 0, Self, 8, 0, 20, TGC.SkillCastTime.VeryLong),
        new("m_grab", SwordSkill, Kind.PullTowardOwner with { LifeSteal = 10 }, 60, 1, Cone, 10, 0, 6, TGC.SkillCastTime.Medium),
        new("m_roll", SwordSkill, Kind.ProjectileOnly with { Leap = (0.75f, 0.5f) }, 90, 1, Square, 8, 0, 0, TGC.SkillCastTime.Short),
        new("m_gong", SwordSkill, Kind.Knockback, 80, 1, Self, 4, 0, 0, TGC.SkillCastTime.Short),
    ];

    public static void Add(DataBook book)
    {
        // This must come before the skills, because AddSkill indexes CastTimes straight away and
        // not in a callback.
        foreach (var (id, seconds) in book.Each(_castTimes, row => row.Id))
            book.CastTimes[id] = new() { id = id, castTime = seconds };
        foreach (var family in Enum.GetValues<TGC.SkillCategory>())
            book.Database.allSkillCategoryData.Add(new() { id = family, icon = family.ToString(), inks = Tones.Of(family) });
        // With the states in first, the effect of a skill can be found whenever its callback runs.
        AddStates(book);
        foreach (var row in book.Each(_skills, row => row.Id))
        {
            var skill = AddSkill(book, row, isLearnt: true);
            // The item shares the id of its skill, and the skill shop sells this item. It can be
            // neither sold, dropped nor stacked.
            skill.itemData = ItemTable.Add(book, new()
            {
                id = row.Id, itemType = TGC.ItemType.Skill, category = TGC.ItemCategory.Skill, inventoryCategory = TGC.InventoryCategory.Skill,
                canBeSold = false, canBeDropped = false,
            }, stacks: false);
            // Skill and item get the same cost, so that whichever of them is asked, the price
            // agrees.
            book.Link(() => skill.craftingRequirement = skill.itemData.craftingRequirement = book.Materials(row.Cost));
        }
        // Strays' skills get no item and no price, so itemData is not set here for them.
        foreach (var row in book.Each(_strayTricks, row => row.Id))
            AddSkill(book, row, isLearnt: false);
    }

    /// <summary>
    /// Makes a skill with its one level, adds it to the database and returns it, so that Add can
    /// hang an item on it. The status effect is still to be linked then.
    /// </summary>
    private static SOSkillData AddSkill(DataBook book, Row row, bool isLearnt)
    {
        bool isPhysical = row.Family is SwordSkill or BowSkill;
        // No hits means no damage: healingWind, warmBlanket, m_nurse and m_call.
        bool isFriendly = row.Hits == 0;
        // Sword and bow draw on attack power, the others on magic power. fireBall becomes 230
        // percent of magic power, of type Magic and element Fire. Friendly skills have null here,
        // not a damage of zero.
        var damage = isFriendly ? null : new TavroDamageData
        {
            damage = row.Damage, addType = TGC.DamageAdditionalType.PercentageFrom,
            fromAttribute = isPhysical ? TGC.UnitAttributes.AttackPower : TGC.UnitAttributes.MagicPower,
            damageType = row.Family == BowSkill ? TGC.DamageType.Range : isPhysical ? TGC.DamageType.Physical : TGC.DamageType.Magic,
            elementalType = Element(row.Family),
        };
        // A friendly skill counts as Recovery only if the id of its effect begins with "regen", so
        // healingWind recovers and warmBlanket is a Buff. A new healing effect needs that
        // beginning too. Magic asks for no weapon, and strays for none at all.
        var skill = new SOSkillData
        {
            id = row.Id, icon = isLearnt ? row.Id : "", displayOnSkillShop = row.Cost.Length > 0, categories = [row.Family],
            elementalType = Element(row.Family), inventoryCategory = TGC.InventoryCategory.Skill,
            subType = !isFriendly ? TGC.SkillSubType.DealDamage : row.Effect.StartsWith("regen", StringComparison.Ordinal) ? TGC.SkillSubType.Recovery
                : TGC.SkillSubType.Buff,
            executedWeapons = !isLearnt ? [] : row.Family switch { SwordSkill => [TGC.WeaponBase.Sword], BowSkill => [TGC.WeaponBase.Bow], _ => [] },
        };
        // One step slower for strays, which relies on the enum running from fast to slow without
        // gaps: Medium, 1 second, becomes Long, 1.6. VeryLong has nothing above it and stays, as
        // for m_call.
        var slower = (TGC.SkillCastTime)Math.Min((int)row.Cast + 1, (int)TGC.SkillCastTime.VeryLong);
        // Null for a skill that shoots nothing, which also leaves it without a Launcher below.
        var shots = Shots.OfSkills.GetValueOrDefault(row.Id);
        // What flies there itself is seen when it arrives.
        bool isSeenLater = shots?.projectiles.Any(sort => sort.projectile.look == row.Id || sort.projectile.demolishVFX != null) == true;
        // A kind that shoots twice with a single hit counts 2 and divides the damage between them.
        // Friendly skills still execute once, though their Hits are 0. Life time grows with the
        // hits, at the pace of the interval: 7 hits last 0.2 + 1.4 = 1.6 seconds. PullsThings
        // outranks the other targets; m_call, friendly and without an effect, is left with Self.
        // The moving speed is filled in for all, but only whirlwindSwing may move. SkillLooks is
        // read without a fallback when the template is built, whereas a missing clip just leaves
        // the animation null.
        var level = new SOSkillLevelData
        {
            parentData = skill, castTimeData = book.CastTimes[row.Cast],
            monster_castTimeData = book.CastTimes[slower], coolDown = row.Cooldown, manaUsage = row.Mana,
            damage = damage, monster_damage = damage, damageCount = row.Kind.ShootsTwice && row.Hits == 1 ? 2 : Math.Max(row.Hits, 1),
            divideByDamageCount = row.Kind.ShootsTwice && row.Hits == 1,
            executionCount = Math.Max(row.Hits, 1), executionInterval = 0.2f,
            mode = row.Hits > 1 && !row.Kind.OnlyShoots ? TGC.SkillMode.ContinuousDamage : TGC.SkillMode.SingleDamage,
            target = row.Kind.PullsThings ? TGC.SkillTarget.EnemyAndInteractableObject : !isFriendly ? TGC.SkillTarget.Enemy
                : row.Effect.Length > 0 ? TGC.SkillTarget.Ally : TGC.SkillTarget.Self,
            delivery = _forOne.Contains(row.Id) ? TGC.SkillDelivery.SingleTarget : TGC.SkillDelivery.AOE,
            enableCharacterMovement = row.Id == "whirlwindSwing", characterMovementSpeed = WhirlsAt, useSkillDynamicIndicator = row.Area is Cone or Line,
            AOEType = row.Area, AOERadius = row.Reach, AOEForwardOffset = row.Reach, coneAngle = HalfCone, squareWidth = BroadLine,
            statusEffectPercentage = row.Effect.Length > 0 ? row.Chance : 0,
            prioritizeLowestHPTargetFirst = row.Id == "m_nurse", monster_moveToAttackRangeToUseSkill = true,
            monster_customAttackRange = row.Area == Default ? ThrowRange : row.Reach * ComesNearer,
            skillLifeTime = 0.2f + row.Hits * 0.2f, executionVFX = isSeenLater ? null : new() { vfx = TavroVFXResources.Find(row.Id) },
            executeAnimationData = SkillClips.All.TryGetValue(row.Id, out var clip) ? new() { attackAnimation = clip } : null,
            skillObject = new Template(row.Id, () => new SceneObject(row.Id)
            {
                Components = { new TavroSkill { Kind = row.Kind with { Delay = SkillLooks.All[row.Id].HitAt }, Launcher = shots == null ? null : new(shots) } },
            }),
        };
        skill.skillLevels = [level];
        // The effect is looked up by id only in the callback. Without an effect nothing is linked,
        // and the percentage above is 0 even though Chance defaults to 100.
        if (row.Effect.Length > 0)
            book.Link(() => level.statusEffectData = book.StatusEffect(row.Effect));
        // Learnt and stray skills share this list; displayOnSkillShop is what keeps them apart in
        // the shop.
        book.Database.allSkillData.Add(skill);
        return skill;
    }

    /// <summary>
    /// Sword and bow fall to Neutral. The result goes both on the skill and on its damage, so the
    /// two agree.
    /// </summary>
    private static TGC.ElementalType Element(TGC.SkillCategory family) => family switch
    {
        FireMagic => TGC.ElementalType.Fire,
        WaterMagic => TGC.ElementalType.Water,
        WindMagic => TGC.ElementalType.Wind,
        EarthMagic => TGC.ElementalType.Earth,
        LightningMagic => TGC.ElementalType.Lightning,
        HolyMagic => TGC.ElementalType.Holy,
        DarknessMagic => TGC.ElementalType.Darkness,
        _ => TGC.ElementalType.Neutral,
    };

    /// <summary>
    /// States that harm go through AddState and those that help through AddBuff. The marks at the
    /// end are added bare, without either.
    /// </summary>
    private static void AddStates(DataBook book)
    {
        // Its damage comes from Part, so 15 is a percentage of magic power, not a number of
        // points.
        AddState(book, new()
        {
            id = "poison", abnormalStatus = TGC.StatusEffectAbnormal.Poison, lifeTime = 6, overTimeDamage = Part(15, TGC.ElementalType.Poison),
            manipulateTargetColor = true, targetColor = Color.Hex(0x9CCB6A),
        });
        // Stronger than poison but shorter: 25 percent for 4 seconds against 15 for 6.
        AddState(book, new()
        {
            id = "burn", abnormalStatus = TGC.StatusEffectAbnormal.Burn, lifeTime = 4, overTimeDamage = Part(25, TGC.ElementalType.Fire),
            manipulateTargetColor = true, targetColor = Color.Hex(0xF0A05A),
        });
        // Damage ends it before its 2.2 seconds are over. Until then the target neither moves,
        // attacks nor uses skills, and an animator speed of 0 holds it in its pose.
        AddState(book, new()
        {
            id = "frozen", abnormalStatus = TGC.StatusEffectAbnormal.Frozen, lifeTime = 2.2f, immobilizedTarget = true,
            manipulateTargetAnimatorSpeed = true, targetAnimatorSpeed = 0, deactivateAfterGotDamage = true, skillCancelling = true,
            attackCanceling = true, manipulateTargetColor = true, targetColor = Color.Hex(0xA8D4F0),
        });
        // Stops the target as frozen does, but is not set to end on damage and leaves its
        // animation running.
        AddState(book, new()
        {
            id = "stun", abnormalStatus = TGC.StatusEffectAbnormal.Stun, lifeTime = 1.2f, showVFXAboveCharacterHead = true, immobilizedTarget = true,
            skillCancelling = true, attackCanceling = true,
        });
        // Only slows: attacks and skills are not cancelled. The percent sign matters, for
        // meal_speed gives SPD as a plain number. The animator speed is set apart from it and does
        // not follow when the 40 is changed.
        AddState(book, new()
        {
            id = "slow", abnormalStatus = TGC.StatusEffectAbnormal.Slow, lifeTime = 4, attributeModification = book.Changes("SPD -40%"),
            manipulateTargetAnimatorSpeed = true, targetAnimatorSpeed = 0.7f,
        });
        // Healing is a percentage of the Health attribute, here 4. The id must keep its "regen"
        // beginning, by which AddSkill tells recovery from a buff.
        AddBuff(book, "regen_small", TGC.StatusEffectBuff.HealHealth, 5, "", healing: 4);
        AddBuff(book, "regen_strong", TGC.StatusEffectBuff.HealHealth, 8, "", healing: 7);
        // A buff has a single status kind, so this one counts as PhysicalDefenseUP although it
        // also raises magic defence and two resistances.
        AddBuff(book, "blanket", TGC.StatusEffectBuff.PhysicalDefenseUP, 15, "PD 12, MD 12, FrozenResistance 50, SlowResistance 50");
        // One meal at a time.
        AddBuff(book, "meal_attack", TGC.StatusEffectBuff.AttackPowerUP, 180, "AP 7", "meal");
        AddBuff(book, "meal_magic", TGC.StatusEffectBuff.MagicPowerUP, 180, "MG 8", "meal");
        AddBuff(book, "meal_defence", TGC.StatusEffectBuff.PhysicalDefenseUP, 180, "PD 10, MD 10", "meal");
        AddBuff(book, "meal_speed", TGC.StatusEffectBuff.MovementSpeedUP, 180, "SPD 0.8", "meal");
        // The attack and defence meals in one, with the same numbers: AP 7 from the one, PD 10 and
        // MD 10 from the other. Whoever changes those should look here too.
        AddBuff(book, "meal_courage", TGC.StatusEffectBuff.AttackPowerUP, 180, "AP 7, PD 10, MD 10", "meal");
        // The marks carry only an id, an icon, the type Attribute and a life time: no effects to
        // see and no changed attributes.
        foreach (string id in (ReadOnlySpan<string>)["mark_highAtk", "mark_highMatk", "mark_highDef", "mark_highMDef", "mark_reflect", "mark_mreflect"])
            book.Database.allStatusEffectData.Add(new() { id = id, icon = id, statusEffectType = TGC.StatusEffectType.Attribute, lifeTime = -1 });
        // Unlike the skills, this looks the marks up at once, so it has to stay below the loop
        // that adds them.
        var config = book.Config;
        (config.statusEffect_highAtk, config.statusEffect_highMatk) = (book.StatusEffect("mark_highAtk"), book.StatusEffect("mark_highMatk"));
        (config.statusEffect_highDef, config.statusEffect_highMDef) = (book.StatusEffect("mark_highDef"), book.StatusEffect("mark_highMDef"));
        (config.statusEffect_reflectDmg, config.statusEffect_mReflectDmg) = (book.StatusEffect("mark_reflect"), book.StatusEffect("mark_mreflect"));
    }

    /// <summary>
    /// Fills in what the harmful states have in common, overwriting any icon, type or effect the
    /// caller has set. The id decides the looks.
    /// </summary>
    private static void AddState(DataBook book, SOStatusEffectData state)
    {
        state.icon = state.id;
        state.statusEffectType = TGC.StatusEffectType.Abnormal;
        // One effect serves both for the first hit and for the later ones; for poison that is
        // "poison", while the lasting one below is "state_poison".
        state.hitStartVFX = state.hitOvertimeVFX = new() { vfx = book.Effect(state.id) };
        state.runtimeVFX = new() { vfx = book.Effect("state_" + state.id) };
        book.Database.allStatusEffectData.Add(state);
    }

    /// <summary>
    /// meal_attack and meal_speed both get "state_meal", the part of the id before the first
    /// underscore. Blanket has none and gets "state_blanket". With healing left at 0 there is
    /// neither an effect nor an amount over time. Healing travels in the damage field, as a share
    /// of Health and with the type MagicTrueDamage.
    /// </summary>
    private static void AddBuff(DataBook book, string id, TGC.StatusEffectBuff kind, float life, string changes, string group = "",
        float healing = 0) => book.Database.allStatusEffectData.Add(new()
    {
        id = id, icon = id, groupId = group, buffStatus = kind, lifeTime = life, attributeModification = book.Changes(changes),
        hitStartVFX = new() { vfx = book.Effect("buff"), cue = "skill_buff" },
        // What ends on _attack, _small and so on looks like the rest of its kind.
        runtimeVFX = new() { vfx = book.Effect("state_" + id.Split('_')[0]) },
        hitOvertimeVFX = healing == 0 ? null : new() { vfx = book.Effect("heal") },
        overTimeDamage = healing == 0 ? null : new()
            { damage = healing, addType = TGC.DamageAdditionalType.PercentageFrom, fromAttribute = TGC.UnitAttributes.Health,
                damageType = TGC.DamageType.MagicTrueDamage },
    });

    /// <summary>
    /// Damage over time for poison and burn, always reckoned from magic power, even when a sword or
    /// bow skill brings the state about.
    /// </summary>
    private static TavroDamageData Part(float percent, TGC.ElementalType element) => new()
    {
        damage = percent, addType = TGC.DamageAdditionalType.PercentageFrom, fromAttribute = TGC.UnitAttributes.MagicPower, damageType = TGC.DamageType.Magic,
        elementalType = element,
    };
}
