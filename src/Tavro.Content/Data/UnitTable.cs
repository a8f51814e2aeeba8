/*
 * Builds the unit data from compact tables and writes it into a DataBook. Add is the way in: it
 * first makes the unit categories, because AddUnit looks up its category in the book, and then
 * adds players, villagers, strays and a few fixtures. AddUnit makes the common base; AddStray puts
 * the fighting values of a Stray row on top, whose step strings StepsOf and Step turn into AI
 * patterns. Lookups of loot, family, shots and skills sit in a callback given to book.Link. Add
 * reads the book's Markers and ObjectKinds, which WorldTable.AddKinds fills, so that has to run
 * before it.
 */
using System.Globalization;
using Tavro.Content.Fighting;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TGC.UnitBehaviour;

namespace Tavro.Content;

/// <summary>Players, villagers and strays.</summary>
internal static class UnitTable
{
    /// <summary>Whoever only just stands within reach would be out of it with half a step.</summary>
    private const float ComesNearer = 0.72f;

    /// <summary>Only the smallest start at every blow: all others would never come to strike at whoever does not let go of his key.</summary>
    private const int FlinchesBelow = 40;

    /// <summary>So often, in percent, they let on what they feel.</summary>
    private const int Dreams = 25;

    /// <summary>
    /// Both players share this string, which book.Changes takes apart into attributes and values.
    /// An attribute that is not named keeps the default baseValue of its fresh entry. These are
    /// starting values; the ceilings come from _maxima, so StaminaRegeneration starts at 14 and may
    /// rise to 100, the limit for attributes without an entry there.
    /// </summary>
    private const string PlayerAttributes = "HP 100, MP 5, ST 100, AP 10, MG 10, SPD 5.5, CC 5, CD 150, StaminaRegeneration 14";

    /// <summary>
    /// The trade goes straight into buildingType; default is the zero value of the enum, for those
    /// to whom the table gives none. A new villager needs just a row here: _tempers, _voices and
    /// _materials are optional, as their lookups have fallbacks.
    /// </summary>
    private static readonly (string Id, TGC.NPCBuildingType Trade)[] _villagers =
    [
        ("npc_wren", default), ("npc_tolliver", default), ("npc_dulcie", TGC.NPCBuildingType.Grandma_Eatery), ("npc_bertram", default),
        ("npc_nana", TGC.NPCBuildingType.Farm_Store),
        ("npc_magda", TGC.NPCBuildingType.Blacksmith), ("npc_quill", TGC.NPCBuildingType.Skill_Shop), ("npc_plaster", TGC.NPCBuildingType.Potion_Store),
        ("npc_barge", TGC.NPCBuildingType.General_Store), ("npc_fenwick", TGC.NPCBuildingType.Hat_Shop), ("npc_tilly", default), ("npc_moss", default),
        ("npc_attendant", default),
        ("npc_stranger", default), ("npc_mittens", default), ("npc_goose", default),
    ];

    /// <summary>
    /// Whoever is missing here gets Personality.Random in Add; of the present villagers those are
    /// npc_stranger, npc_mittens and npc_goose.
    /// </summary>
    [Names<SOUnitData>] private static readonly Dictionary<string, TGC.Personality> _tempers = new()
    {
        ["npc_wren"] = TGC.Personality.Logical, ["npc_tolliver"] = TGC.Personality.Timid,
        ["npc_dulcie"] = TGC.Personality.Kind, ["npc_bertram"] = TGC.Personality.Lazy, ["npc_nana"] = TGC.Personality.Grumpy,
        ["npc_magda"] = TGC.Personality.Grumpy, ["npc_quill"] = TGC.Personality.Logical, ["npc_plaster"] = TGC.Personality.Timid,
        ["npc_barge"] = TGC.Personality.Happy, ["npc_fenwick"] = TGC.Personality.Devious,
        ["npc_tilly"] = TGC.Personality.Happy, ["npc_moss"] = TGC.Personality.Lazy, ["npc_attendant"] = TGC.Personality.Logical,
    };

    /// <summary>
    /// The first word of a step is read as one of these names, so they are the syntax of the tables
    /// and can't be renamed alone. A new letter needs an arm in Step, whose switch throws on a
    /// value without one, and if it carries a name as S and L do, also a place in the test there
    /// that finds the numbers.
    /// </summary>
    private enum Pattern { A, L, S, M, D, I }

    /// <summary>
    /// Written in Extra by these very names. Only boss moves a stray into the category Monster_Boss
    /// and takes knockback and emoticons from it; miniboss changes nothing but the sub-category.
    /// </summary>
    private enum Trait { flies, archer, miniboss, boss }

    /// <summary>
    /// Steps: A attack, L shot and S skill (each with its name), M move away, D dodge, I idle; then the chance in percent and the delay. Extra: traits, and
    /// attributes with their values.
    /// </summary>
    /// <param name="Reach">Metres that a blow gets, from its middle; it comes a little nearer before it begins.</param>
    /// <param name="Spread">Degrees that a blow gets to each side.</param>
    private sealed record Stray(string Id, int Health, int Attack, int Magic, int Defence, int MagicDefence, float Speed, TGC.UnitBehaviour Stance,
        float WindUp, float Reach, float Spread, string Steps, string Loot, string Extra = "");

    /// <summary>
    /// The columns go by position, so a number in the wrong place still compiles. For monster_bee
    /// they say health 30, attack 7, magic 5, no defence of either kind, speed 4.6, then the stance
    /// Assist, a wind-up of 0.6, a reach of 1.9 m and 40 degrees to each side.
    /// </summary>
    private static readonly Stray[] _strays =
    [
        new("monster_lyme", 80, 8, 4, 0, 0, 3, Passive, 0.9f, 2.1f, 50, "A 100 1.6", "mucus 80, pawCoin 2 60"),
        new("monster_bee", 30, 7, 5, 0, 0, 4.6f, Assist, 0.6f, 1.9f, 40, "A 100 1.1, M 40", "honeyComb 35, pawCoin 2 50", "flies"),
        new("monster_lymePink", 80, 6, 20, 0, 10, 3.2f, Assist, 0.9f, 2.1f, 50, "S m_nurse 70 4, A 100 1.8, M 50", "mucus 2 80, potionRed 6"),
        new("monster_wickedShroom", 120, 12, 14, 5, 10, 2.6f, Aggresive, 1, 2.6f, 55, "A 100 1.6, S m_spores 45 3", "mushroom 70, vine 50, umbrellaRib 10"),
        new("monster_dracuffy", 140, 13, 10, 0, 15, 5, Aggresive, 0.6f, 2.3f, 45,
            "A 100 1.0, M 60, A 100 1.0", "batWing 60, button 2 40", "flies, LifeSteal 10"),
        new("monster_orcWarrior", 190, 15, 10, 8, 5, 3.6f, Aggresive, 0.9f, 9, 35, "L arrow 100 1.8, M 45, L fan 60 2.2, S m_arrow 35 3",
            "mossTuft 55, loosePage 30, pawCoin 3 50", "archer"),
        new("monster_giantTurtleSoldier", 270, 18, 8, 30, 5, 2.2f, Passive, 1.2f, 2.5f, 45, "A 100 2.0, I 30 1.5", "shellPlate 65, oddSock 2 40, keyRusty 6"),
        new("monster_freddyLantern", 220, 10, 18, 0, 20, 3.4f, Aggresive, 0.9f, 2.3f, 50, "S m_flare 80 2.2, M 40, A 100 1.4",
            "candleStub 70, lampOil 40, umbrellaRib 20"),
        new("monster_snowmonster", 400, 24, 16, 12, 20, 3, Aggresive, 1.1f, 3.2f, 55,
            "A 100 1.7, S m_snore 40 3, A 100 1.2", "snowThumb 60, wool 2 50, pawCoin 4 50"),
        new("monster_chompy", 520, 28, 10, 20, 10, 4.2f, Passive, 0.8f, 2.7f, 40, "A 100 1.2, A 100 0.8, D 40",
            "zipTooth 70, loosePage 2 50, keyRusty 15, raffleTicket 20"),
        new("monster_kingCobra", 1600, 22, 18, 10, 10, 3.4f, Aggresive, 1, 4.2f, 35, "A 100 1.4, S m_spray 80 2.4, A 100 1.0, M 40",
            "hoseRing 100, copperBar 2 100", "miniboss"),
        new("boss_kingGooey", 2000, 18, 16, 5, 0, 2.8f, Aggresive, 1.1f, 4.4f, 60, "A 100 0.6, A 100 1.6, S m_jump 100 1.8, A 100 1.4, S m_call 80 2.4",
            "mucus 10 100, keyRusty 100, loosePage 4 100", "boss"),
        new("boss_crystalGuardian", 4200, 30, 24, 18, 10, 2.6f, Aggresive, 1.2f, 4.8f, 50, "A 100 0.5, A 100 1.4, S m_hail 90 1.8, A 100 0.5, A 100 1.4, S m_jump 60 1.8",
            "crystalShard 8 100, ironBar 4 100", "boss"),
        new("boss_greed", 5500, 32, 28, 15, 15, 3.4f, Aggresive, 1.1f, 6, 60,
            "A 100 0.5, A 100 1.2, S m_grab 90 1.6, A 100 0.5, A 100 1.2, S m_hail 80 1.6, S m_call 40 2", "wool 20 100", "boss"),
    ];

    /// <summary>What they were made of before they were lost; all others are cloth.</summary>
    [Names<SOUnitData>] private static readonly Dictionary<string, string> _materials = new()
    {
        ["monster_lyme"] = "jelly", ["monster_lymePink"] = "jelly", ["boss_kingGooey"] = "jelly", ["monster_bee"] = "fur", ["monster_orcWarrior"] = "stone",
        ["monster_giantTurtleSoldier"] = "metal",
        ["monster_freddyLantern"] = "glass", ["monster_snowmonster"] = "wool", ["boss_greed"] = "wool", ["monster_chompy"] = "leather",
        ["monster_kingCobra"] = "leather", ["boss_crystalGuardian"] = "glass",
        ["dummy_scarecrow"] = "plant",
    };

    /// <summary>How they sound while they talk; the others have a voice of the middle.</summary>
    [Names<SOUnitData>] private static readonly Dictionary<string, string> _voices = new()
    {
        ["npc_wren"] = "talk_high", ["npc_tilly"] = "talk_child", ["npc_tolliver"] = "talk_low", ["npc_nana"] = "talk_low", ["npc_fenwick"] = "talk_low",
        ["npc_attendant"] = "talk_low",
        ["npc_bertram"] = "talk_deep", ["npc_magda"] = "talk_deep", ["npc_barge"] = "talk_deep", ["npc_moss"] = "talk_deep", ["npc_stranger"] = "talk_deep",
        ["npc_goose"] = "story_honk",
    };

    /// <summary>What crosses their minds when nobody is near: most wonder where they are.</summary>
    [Names<SOUnitData>] private static readonly Dictionary<string, TGC.Emoticon> _dreams = new()
    {
        ["monster_lyme"] = TGC.Emoticon.Laugh, ["monster_lymePink"] = TGC.Emoticon.Heart, ["monster_bee"] = TGC.Emoticon.FlowerFlutter,
        ["monster_wickedShroom"] = TGC.Emoticon.Silence,
        ["monster_giantTurtleSoldier"] = TGC.Emoticon.ZZZ, ["monster_freddyLantern"] = TGC.Emoticon.Bulb, ["monster_snowmonster"] = TGC.Emoticon.ZZZ,
        ["monster_chompy"] = TGC.Emoticon.ZZZ,
    };

    /// <summary>Who comes when they call.</summary>
    [Names<SOUnitData>] private static readonly Dictionary<string,
    string[]> _families = new() { ["boss_kingGooey"] = ["monster_lyme", "monster_lymePink"], ["boss_greed"] = ["monster_snowmonster", "monster_dracuffy"] };

    /// <summary>What those do who have outgrown their kind: one and the same blow is not enough for a long fight.</summary>
    [Names<SOUnitData>] private static readonly Dictionary<string, string> _greatOnes = new()
    {
        ["monster_giantTurtleSoldier"] = "A 100 0.5, A 100 1.2, S m_gong 100 1.2, A 100 1, S m_roll 100 0.8",
    };

    /// <summary>Which great ones change below some part of their health: what joins their habits then, and how much shorter their wind-ups are.</summary>
    [Names<SOUnitData>] private static readonly Dictionary<string, (float Below, string Steps, float CastTime)> _changes = new()
    {
        ["monster_giantTurtleSoldier"] = (0.5f, "S m_roll 100 0.1, S m_roll 100 0.8", 0.85f),      // three times, with the one before
        ["boss_greed"] = (0.6f, "S m_snore 40 3", 0.85f),
    };

    /// <summary>What no attribute goes beyond.</summary>
    private static readonly Dictionary<TGC.UnitAttributes, float> _maxima = new()
    {
        [TGC.UnitAttributes.Health] = 999, [TGC.UnitAttributes.Mana] = 10, [TGC.UnitAttributes.Stamina] = 100, [TGC.UnitAttributes.AttackPower] = 999,
        [TGC.UnitAttributes.MagicPower] = 999,
        [TGC.UnitAttributes.PhysicalDefense] = 60, [TGC.UnitAttributes.MagicDefense] = 60, [TGC.UnitAttributes.MovementSpeed] = 9,
        [TGC.UnitAttributes.CriticalChance] = 60,
        [TGC.UnitAttributes.CriticalDamage] = 300, [TGC.UnitAttributes.LifeSteal] = 25, [TGC.UnitAttributes.ReflectPhysicalDamage] = 50,
        [TGC.UnitAttributes.ReflectMagicalDamage] = 50,
        [TGC.UnitAttributes.PhysicalPenetration] = 60, [TGC.UnitAttributes.MagicalPenetration] = 60,
    };

    /// <summary>Who is on the minimap while a player sees him.</summary>
    private static readonly Dictionary<TGC.UnitCategory, TGC.MinimapIndicator> _markers = new()
    {
        [TGC.UnitCategory.NPC] = TGC.MinimapIndicator.NPC, [TGC.UnitCategory.Monster] = TGC.MinimapIndicator.Monster,
        [TGC.UnitCategory.Monster_Boss] = TGC.MinimapIndicator.BossMonster, [TGC.UnitCategory.DummyTarget] = TGC.MinimapIndicator.Dummytarget,
    };

    /// <summary>
    /// The order counts: categories come before units, and the night light of player_pip comes
    /// after the loop over the players, because it fetches the finished unit by its id.
    /// </summary>
    public static void Add(DataBook book)
    {
        // Goes through the whole enum, so a category that is added to it gets an entry as well,
        // with whatever Category derives for it.
        foreach (var category in Enum.GetValues<TGC.UnitCategory>())
            book.UnitCategories[category] = Category(category);

        foreach (string id in (ReadOnlySpan<string>)["player_juno", "player_pip"])
        {
            var player = AddUnit(book, id, TGC.UnitCategory.Player, PlayerAttributes);
            player.dodgeCooldown = 0.8f;
            // A fifth of the 100 that _maxima allows for Stamina.
            player.dodgeStamina = 20;
            player.invincibleAfterGetHit = true;
            player.nightLightOffset = new(0, 8, 0.9f);      // before him, or his own face would lie in the dark
        }
        // At night one tells them apart by their lights.
        book.Database.GetUnitData("player_pip")!.customNightLight = new("rosy night light",
            static () => new("rosy night light") { Components = { new Lamp(new(1, 0.62f, 0.5f), 6) { Power = 0.95f, HasHalo = false } } });
        foreach (var (id, trade) in book.Each(_villagers, row => row.Id))
        {
            var villager = AddUnit(book, id, TGC.UnitCategory.NPC, "HP 100, SPD 3");
            villager.isNPC = true;
            villager.isImmortal = true;
            villager.canGetKnockback = id != "npc_attendant";      // he is a mountain
            villager.buildingType = trade;
            villager.needWeaponToAttack = false;
            villager.personality = _tempers.GetValueOrDefault(id, TGC.Personality.Random);
            villager.basicInfoData!.hasRelationWithPlayer = true;
        }
        foreach (var stray in book.Each(_strays, row => row.Id))
            AddStray(book, stray);
        // AddUnit turns blinking on for the category NPC, so it has to be switched off again
        // below. Being no row of _villagers, the figure gets neither a trade nor a personality,
        // and its isNPC is left alone.
        var figure = AddUnit(book, "figure_hats", TGC.UnitCategory.NPC, "HP 100");
        figure.isImmobilize = true;
        figure.isImmortal = true;
        figure.canGetKnockback = false;
        figure.needWeaponToAttack = false;
        figure.isBlinking = false;
        // Blinking needs no line here, since AddUnit leaves it off for a DummyTarget. Knockback is
        // not set either and keeps the default of its field, unlike that of the figure and the
        // shooter.
        var dummy = AddUnit(book, "dummy_scarecrow", TGC.UnitCategory.DummyTarget, "HP 500");
        dummy.isImmobilize = true;
        dummy.isImmortal = true;
        dummy.needWeaponToAttack = false;
        var shooter = AddUnit(book, "shooter_snowball", TGC.UnitCategory.StaticShooter, "HP 100, AP 12");
        shooter.isImmobilize = true;
        shooter.isImmortal = true;
        shooter.canGetKnockback = false;
        shooter.needWeaponToAttack = false;
        shooter.isPureArcher = true;
        shooter.behaviour = Aggresive;
        // The only launcher, so it sits at index 0. The pattern below names no launcherIndex and
        // relies on that; another shot put in front would be fired in its place.
        shooter.launcherSet = [Shots.Snowball];
        shooter.launcherCastTime = 1.5f;
        shooter.sightRange = 12;
        shooter.attackRange = 11;
        shooter.attackSensorRange = 11;
        // With the time that it draws breath, one comes every 2.2 s.
        shooter.aiPatternData = new()
            { id = shooter.id, patterns = [new() { patternType = TGC.UnitAIPattern.LauncherPattern, launcherChance = 100, launcherDelay = 1.1f }] };
    }

    /// <summary>
    /// Whatever has no entry is limited to 100. WorldTable.AddKinds asks here too, so the limit in
    /// the attribute data and that of a player can't drift apart.
    /// </summary>
    public static float MaximumOf(TGC.UnitAttributes attribute) => _maxima.GetValueOrDefault(attribute, 100);

    /// <summary>
    /// Makes what all units here have in common and files it in the database before returning it.
    /// Callers go on filling the same object, so their changes reach the filed unit without another
    /// step.
    /// </summary>
    private static SOUnitData AddUnit(DataBook book, string id, TGC.UnitCategory category, string attributes)
    {
        // One object with two holders: the unit refers to it and the database lists it by itself.
        // What AddStray later sets through unit.basicInfoData therefore shows in both.
        var info = new SOUnitBasicInfoData { id = id, unitCategoryData = book.UnitCategories[category] };
        // The side tables name exceptions only; the rest talk with talk_middle and are made of
        // cloth. Player and StaticShooter are not in _markers, so their minimapIndicatorData is
        // null.
        var unit = new SOUnitData { id = id, basicInfoData = info,
            portraitData = new() { id = id, defaultExpressionSprite = id, talkCue = _voices.GetValueOrDefault(id, "talk_middle") },
            minimapIndicatorData = _markers.TryGetValue(category, out var marker) ? book.Markers[marker] : null,
            isBlinking = category is not (TGC.UnitCategory.DummyTarget or TGC.UnitCategory.StaticShooter),
            material = _materials.GetValueOrDefault(id, "cloth") };
        // One entry for each attribute, in the order of the enum, which the indexing below needs.
        // Only players are held to _maxima: the 5500 health of boss_greed would not fit under its
        // 999, so all others get 99,999.
        unit.baseBattleAttributes = [.. Enum.GetValues<TGC.UnitAttributes>().Select(attribute => new TavroUnitBaseAttributeData
        {
            attribute = attribute,
            maxValue = category is TGC.UnitCategory.Player ? MaximumOf(attribute) : 99_999,
        })];
        // The number of the attribute serves as index. That holds as long as TGC.UnitAttributes
        // counts from 0 without gaps or doubles, because Enum.GetValues sorts by value. Should an
        // attribute come twice, the later value stays.
        foreach (var change in book.Changes(attributes))
            unit.baseBattleAttributes[(int)change.attribute].baseValue = change.value;
        book.Database.allUnitData.Add(unit);
        book.Database.allUnitBasicInfoData.Add(info);
        return unit;
    }

    /// <summary>
    /// Works in two stages: what the row says by itself is set at once, and what it names elsewhere
    /// is looked up in the callback for book.Link. The callback holds on to the row and the unit,
    /// so it completes the same unit that AddUnit filed.
    /// </summary>
    private static void AddStray(DataBook book, Stray row)
    {
        // Without RemoveEmptyEntries an empty Extra would yield one empty word, which would then
        // be read as a trait.
        string[] extras = row.Extra.Split(", ", StringSplitOptions.RemoveEmptyEntries);
        // A space tells the two sorts apart. From "flies, LifeSteal 10" come the trait flies and,
        // further down, the attribute text "LifeSteal 10".
        var traits = extras.Where(extra => !extra.Contains(' ')).Select(extra => book.Value<Trait>(extra, nameof(row.Extra))).ToHashSet();
        bool isBoss = traits.Contains(Trait.boss);
        string more = string.Join(", ", extras.Where(extra => extra.Contains(' ')));
        // The invariant culture keeps the point in the speed. Where a comma is the decimal sign,
        // 4.6 would turn into 4,6 and mix with the commas between the attributes.
        string attributes = string.Create(CultureInfo.InvariantCulture,
            $"HP {row.Health}, AP {row.Attack}, MG {row.Magic}, PD {row.Defence}, MD {row.MagicDefence}, SPD {row.Speed}, CD 150");
        // Attributes from Extra go to the end, after those of the columns. They are joined only if
        // there are some, or the text would end in a comma with nothing behind it.
        var unit = AddUnit(
            book, row.Id, isBoss ? TGC.UnitCategory.Monster_Boss : TGC.UnitCategory.Monster, more.Length > 0 ? $"{attributes}, {more}" : attributes);
        unit.behaviour = row.Stance;
        unit.attackCastTime = row.WindUp;
        unit.isFlying = traits.Contains(Trait.flies);
        unit.isPureArcher = traits.Contains(Trait.archer);
        unit.needWeaponToAttack = false;
        // The limit itself is excluded, so 40 would not flinch. Of the present rows only
        // monster_bee, with 30, falls below it.
        unit.canFlinch = row.Health < FlinchesBelow;
        unit.canGetKnockback = !isBoss;
        unit.sightRange = 12;
        unit.attackHitRange = row.Reach;
        // A stray with a reach of 2.1 m gets an attackRange of about 1.51 m, while attackHitRange
        // keeps the full 2.1 m. Both have to come from the same Reach, or the margin between them
        // is lost.
        unit.attackRange = row.Reach * ComesNearer;
        unit.attackSensorRange = row.Reach;
        unit.attackHitAngle = row.Spread;
        // Grows with the reach: 2.1 m gives 0.4 + 0.525 = 0.925. The 1.8 of bosses is fixed and
        // not an upper bound, for the 9 m of monster_orcWarrior give 2.65.
        unit.attackKnockbackPower = isBoss ? 1.8f : 0.4f + row.Reach * 0.25f;
        unit.attackAutoMoveRange = 0;
        unit.launcherCastTime = row.WindUp;
        // boss is asked first, so it wins if a row should carry both words.
        unit.basicInfoData!.unitSubCategory = isBoss ? TGC.UnitSubCategory.Boss : traits.Contains(Trait.miniboss) ? TGC.UnitSubCategory.MiniBoss
            : TGC.UnitSubCategory.Normal;
        unit.basicInfoData.islandObjectData = book.ObjectKinds[TGC.IslandObjectType.Unit];
        // Still without steps; the callback below fills in the patterns of this same object.
        unit.aiPatternData = new() { id = row.Id };
        // Bosses get no emoticonData at all. For the others the numbers are chances: Dreams for
        // idling and for using a skill, and 100 for the moment they turn on someone, where the
        // stance picks the face.
        if (!isBoss)
            unit.basicInfoData.emoticonData = new()
            {
                id = row.Id, idleEmoticons = [new(_dreams.GetValueOrDefault(row.Id, TGC.Emoticon.Question), Dreams)],
                agroEmoticons = [new(row.Stance == Aggresive ? TGC.Emoticon.Angry : TGC.Emoticon.Exclamation, 100)],
                usingSkillEmoticons = [new(TGC.Emoticon.ShiningEyes, Dreams)],
            };
        // The order inside matters: ordinary steps, then those of great ones, then the change that
        // builds on them, and last the skills, which are gathered from the finished patterns.
        // StepsOf also adds shots to unit.launcherSet on its way.
        book.Link(() =>
        {
            unit.lootData = book.Loots(row.Loot);
            // Who has no family gets an empty list, and OfType drops any id for which book.Unit
            // gave null.
            unit.family = [.. _families.GetValueOrDefault(row.Id, []).Select(id => book.Unit(id, "_families")).OfType<SOUnitData>()];
            unit.aiPatternData.patterns = StepsOf(book, unit, row.Steps);
            if (_greatOnes.TryGetValue(row.Id, out string? steps))
                unit.greatPatternData = new() { id = row.Id + "_great", patterns = StepsOf(book, unit, steps) };
            // The great pattern replaces the ordinary one here and is not added to it. For
            // monster_giantTurtleSoldier these are its five great steps, for boss_greed its own
            // seven.
            var habits = unit.greatPatternData ?? unit.aiPatternData;
            if (_changes.TryGetValue(row.Id, out var change))
            {
                unit.changesBelow = change.Below;
                unit.changedCastTime = change.CastTime;
                // A new array, so the habits stay as they are for the time before the change. The
                // turtle goes from 5 to 7 steps; as its last great step is m_roll already, the two
                // new ones must stand at the end to make a row of three.
                unit.changedPatternData = new()
                {
                    id = row.Id + "_changed",
                    patterns = [.. habits.patterns, .. StepsOf(book, unit, change.Steps)],
                };
            }
            // The changed pattern contains the habits, so one source is enough. Steps without a
            // skill hold null and fall out, and Distinct leaves one of each. The ordinary Steps of
            // a great one are not read here: a skill named only there would not enter the list.
            unit.skills =
                [.. (unit.changedPatternData ?? habits).patterns.Select(step => step.skillLevelData).OfType<SOSkillLevelData>().Distinct()];
        });
    }

    /// <summary>
    /// Steps are parted by a comma and a space, words by a single space. A second space would make
    /// an empty word and push the numbers out of place.
    /// </summary>
    private static TavroUnitAIPatternData[] StepsOf(DataBook book, SOUnitData unit, string steps) =>
        [.. steps.Split(", ").Select(step => Step(book, unit, step.Split(' ')))];

    private static TavroUnitAIPatternData Step(DataBook book, SOUnitData unit, string[] parts)
    {
        // The index of the chance; the delay follows it. "S m_nurse 70 4" has 70 at index 2 and 4
        // at index 3, "A 100 1.6" has them at 1 and 2, and "M 40" ends after its chance, which
        // leaves a delay of 0.
        int numbers = parts[0] is "S" or "L" ? 2 : 1;
        // A missing chance reaches book.Number as an empty text, together with the column's name,
        // instead of failing here on the index. The cast cuts off fractions.
        int chance = (int)book.Number(parts.ElementAtOrDefault(numbers) ?? "", nameof(Stray.Steps));
        float delay = parts.Length > numbers + 1 ? book.Number(parts[numbers + 1], nameof(Stray.Steps)) : 0;
        // Beyond making the step, the arm for L changes the unit, since AddLauncher may extend its
        // launcherSet. Skills are taken at level 1; if book.Skill gives null, the step is kept
        // with a null skillLevelData.
        return book.Value<Pattern>(parts[0], nameof(Stray.Steps)) switch
        {
            Pattern.L => new()
                { patternType = TGC.UnitAIPattern.LauncherPattern, launcherIndex = AddLauncher(unit, book.Shot(parts[1], nameof(Stray.Steps))),
                    launcherChance = chance, launcherDelay = delay },
            Pattern.S => new()
                { patternType = TGC.UnitAIPattern.Skill, skillLevelData = book.Skill(parts[1], nameof(Stray.Steps))?.GetLevelData(1), skillChance = chance,
                    skillDelay = delay },
            Pattern.M => new() { patternType = TGC.UnitAIPattern.MoveAway, moveAwayChance = chance, moveAwayDelay = delay },
            Pattern.D => new() { patternType = TGC.UnitAIPattern.Dodge, dodgeChance = chance, dodgeDelay = delay },
            Pattern.I => new() { patternType = TGC.UnitAIPattern.Idle, idleChance = chance, idleTime = delay },
            Pattern.A => new() { patternType = TGC.UnitAIPattern.AttackTarget, attackChance = chance, attackDelay = delay },
        };
    }

    /// <summary>Several steps can shoot the same.</summary>
    private static int AddLauncher(SOUnitData unit, TavroProjectileLauncherData? shot)
    {
        // New shots go to the end and nothing is moved, so indices handed to earlier steps stay
        // right. For monster_orcWarrior arrow gets 0 and fan gets 1.
        if (shot != null && !unit.launcherSet.Contains(shot))
            unit.launcherSet = [.. unit.launcherSet, shot];
        // A null shot is not added, so IndexOf returns -1 for it; Math.Max makes that 0, and the
        // step points to the first launcher.
        return Math.Max(0, Array.IndexOf(unit.launcherSet, shot));
    }

    private static SOUnitCategoryData Category(TGC.UnitCategory id)
    {
        // Shooters and the scarecrow count as strays as well, which puts them under the tag
        // Enemies and makes Player and NPC their opponents.
        bool isStray = id is TGC.UnitCategory.Monster or TGC.UnitCategory.Monster_Boss or TGC.UnitCategory.StaticShooter or TGC.UnitCategory.DummyTarget;
        // There are two sides: strays against players and villagers. A side with a single tag
        // repeats it in the second field, as "Enemies" and "Enemies". Whatever is neither stray
        // nor NPC is tagged Player, and that would include a category added to the enum later.
        return new()
        {
            id = id, isEnemy = isStray, isLocalPlayer = id == TGC.UnitCategory.Player, isBossEnemy = id == TGC.UnitCategory.Monster_Boss,
            isDummyTarget = id == TGC.UnitCategory.DummyTarget,
            isStaticShooter = id == TGC.UnitCategory.StaticShooter, displayName = id != TGC.UnitCategory.Player,
            tag = isStray ? "Enemies" : id == TGC.UnitCategory.NPC ? "NPC" : "Player", layer = isStray ? "Enemy" : "Player",
            allyTags = isStray ? "Enemies" : "Player", allyTags2 = isStray ? "Enemies" : "NPC", enemyTags = isStray ? "Player" : "Enemies",
            enemyTags2 = isStray ? "NPC" : "Enemies",
        };
    }
}
