/*
 * Builds the objectives that players work on, quests as well as achievements, along with the
 * hunting list and the museum shelf. Both kinds are SOObjectiveData with a single level, which
 * AddLevel makes from a target, a count and a reward. What a target text means depends on the
 * category of its row, and AddLevel resolves it in a callback given to book.Link. Further
 * callbacks add the places to the levels of the side quests. Hunt and museum are one record each,
 * listed first and filled with their rows by a callback.
 */
using Tavro.Game;
using static Tavro.Game.TGC.ObjectiveCategory;

namespace Tavro.Content;

/// <summary>Quests and achievements: what they count, and what they bring.</summary>
internal static class QuestTable
{
    /// <summary>
    /// Target is read according to Kind: a unit for Kill and Greet, an item for Gather and Craft, a
    /// switch for MainEvent. Custom may leave it empty, or name an item as gone_bait does. Reward
    /// lists items and amounts, and the ids starting with dailyClaim or defeatBoss get special
    /// treatment in Add.
    /// </summary>
    private static readonly (string Id, bool IsMain, TGC.ObjectiveCategory Kind, string Target, int Count, string Reward)[] _quests =
    [
        ("prologue_damp", true, Custom, "", 1, ""),
        ("prologue_ruleNine", true, Custom, "", 1, ""),
        ("prologue_carrot", true, Custom, "", 1, ""),
        ("macaron_kill_lyme", true, Kill, "monster_lyme", 5, "pawCoin 40, macaron 3"),
        ("droppedBelonging", true, Gather, "mailbag", 1, "pawCoin 40"),
        ("packageAlby", true, Greet, "npc_tolliver", 1, "pawCoin 40"),
        ("whatSpellbook_1", true, Gather, "honeyComb", 3, "pawCoin 60"),
        ("whatSpellbook_2", true, Gather, "mucus", 5, "staffMop 1"),
        ("useFirstMagicSkill", true, Custom, "", 1, "potionBlue 2"),
        ("askAlbySpellbook", true, Greet, "npc_bertram", 1, "pawCoin 40"),
        ("findRelic_1", true, Gather, "relicWick", 1, "pawCoin 150"),
        ("defeatBoss_1", true, Kill, "boss_kingGooey", 1, "pawCoin 250, loosePage 3"),
        ("bridge_tomorrow", true, Custom, "", 1, ""),
        ("pathToTheNorth_1", true, Greet, "npc_magda", 1, "copperAxe 1"),
        ("pathToTheNorth_2", true, Gather, "log", 20, "copperPickaxe 1"),
        ("pathToTheNorth_3", true, Gather, "stone", 15, "pawCoin 80"),
        ("pathToTheNorth_4", true, Gather, "committeeStamp", 5, "pawCoin 200"),
        ("pathToTheNorth_5", true, Greet, "npc_magda", 1, "dynamite 1"),
        ("pathToTheNorth_6", true, MainEvent, "Switch_R", 1, "pawCoin 200"),
        ("pathToTheNorth_7", true, MainEvent, "Switch_S", 1, "pawCoin 60"),
        ("pathToTheNorth_8", true, Gather, "cloakTicket", 1, "pawCoin 250"),
        ("defeatBoss_2", true, Kill, "boss_crystalGuardian", 1, "pawCoin 600, loosePage 8"),
        ("findRelic_2", true, Gather, "relicGlass", 1, "pawCoin 300"),
        ("lightTheLamp", true, MainEvent, "Switch_I1", 1, "pawCoin 500"),
        ("whoIsThat", true, MainEvent, "Switch_T1", 1, "pawCoin 200"),
        ("light_feast", true, Custom, "", 1, ""),
        ("light_bed", true, Custom, "", 1, ""),
        ("gone_witnesses", true, Custom, "", 1, ""),
        ("gone_bait", true, Custom, "sockBait", 1, ""),
        ("gone_dock", true, Custom, "", 1, ""),
        ("keeper", true, Custom, "", 1, ""),
        ("defeatBoss_3", true, Kill, "boss_greed", 1, "loosePage 10"),
        ("theOtherMitten", true, Gather, "rightMitten", 1, "pawCoin 2000, skin_lamplight 1"),
        ("worriedGrandfather", false, Gather, "marble", 5, "committeeStamp 1, pawCoin 120"),
        ("visitRiveroFortress", false, Greet, "npc_tilly", 1, "committeeStamp 1, headBucket 1"),
        ("packageMsApple", false, Greet, "npc_nana", 1, "committeeStamp 1, cabbageSeed 6"),
        ("favoriteDessert", false, Gather, "honeyPudding", 1, "committeeStamp 1, hamperDulcie 1"),
        ("myDearNiece", false, Gather, "tinCan", 1, "committeeStamp 1, pawCoin 120"),
        ("farmingTrial", false, Gather, "cabbage", 5, "canCopper 1, pawCoin 250"),
        ("whatSpellbook", false, Gather, "trainOfThought", 1, "loosePage 6"),
        ("perfectGift", false, Craft, "shipInABottle", 1, "pawCoin 400, accButton 1"),
        ("injuredPerson", false, Gather, "mushroom", 8, "healingWind 1"),
        ("runningErrand_1", false, Gather, "pineapple", 5, "headGnomeCap 1, pawCoin 300"),
        ("suspiciousDeal_1", false, Craft, "invisibleHat", 1, "button 1"),
        ("suspiciousDeal_2", false, Craft, "bridgeDeed", 1, "button 2"),
        ("suspiciousDeal_3", false, Craft, "bottledMoon", 1, "button 3, headTeapot 1"),
        ("dailyClaim_1", false, Gather, "oddSock", 3, "claimStub 3"),
        ("dailyClaim_2", false, Gather, "teaspoon", 3, "claimStub 3"),
        ("dailyClaim_3", false, Gather, "button", 5, "claimStub 3"),
    ];

    /// <summary>Where one does what they ask for, and where somebody is glad about it. The journal says it of the main story.</summary>
    private static readonly (string Quest, string On, string Back)[] _places =
    [
        ("worriedGrandfather", "", "pawVillage"), ("visitRiveroFortress", "upriverField", "upriverField"),
        ("packageMsApple", "pawVillage", "pawVillage"), ("favoriteDessert", "umbrellaCottage", "pawVillage"),
        ("myDearNiece", "upriverField", "pawVillage"), ("farmingTrial", "thunderbunnFarm", "pawVillage"),
        ("whatSpellbook", "upriverField", "pawVillage"), ("perfectGift", "", "pawVillage"),
        ("injuredPerson", "", "pawVillage"), ("runningErrand_1", "oddSockCove", "upriverField"),
        ("suspiciousDeal_1", "pawVillage", "pawVillage"), ("suspiciousDeal_2", "pawVillage", "pawVillage"), ("suspiciousDeal_3", "pawVillage", "pawVillage"),
        ("dailyClaim_1", "", "pawVillage"), ("dailyClaim_2", "", "pawVillage"), ("dailyClaim_3", "", "pawVillage"),
    ];

    /// <summary>Some are unlocked by a number that others count: their kind is Custom.</summary>
    private static readonly (TGC.GameAchievements Id, TGC.ObjectiveCategory Kind, string Target, int Count)[] _achievements =
    [
        (TGC.GameAchievements.ACV_TheJourneyBegin, MainEvent, "Switch_A", 1),
        (TGC.GameAchievements.ACV_DutifulSoldier, ObjectiveCompletion, "visitRiveroFortress", 1),
        (TGC.GameAchievements.ACV_LongLostPath, ObjectiveCompletion, "pathToTheNorth_6", 1),
        (TGC.GameAchievements.ACV_AchievingTruePeace, ObjectiveCompletion, "theOtherMitten", 1),
        (TGC.GameAchievements.ACV_FriendsOfAll, Custom, "", 13),
        (TGC.GameAchievements.ACV_MysteriousPowers, SkillUnlock, "fireBall", 1),
        (TGC.GameAchievements.ACV_TheNewDuty, MainEvent, "Switch_A2", 1),
        (TGC.GameAchievements.ACV_LegendaryMagicWielder, Custom, "", 12),
        (TGC.GameAchievements.ACV_MasterSwordsman, SkillUnlock, "tripleThrust chargeAttack whirlwindSwing ultimateSlash", 1),
        (TGC.GameAchievements.ACV_MasterMarksman, SkillUnlock, "tripleStrafe arrowShower ultimateShoot", 1),
        (TGC.GameAchievements.ACV_ExtraProtection, Own, "armorIron", 1),
        (TGC.GameAchievements.ACV_ItLooksGood, Own, "headBucket", 1),
        (TGC.GameAchievements.ACV_CanIFly, Own, "backBananaLeaves", 1),
        (TGC.GameAchievements.ACV_SwordOfHeroes, Own, "swordLamplight", 1),
        (TGC.GameAchievements.ACV_BowOfHeroes, Own, "bowLamplight", 1),
        (TGC.GameAchievements.ACV_HeavyArmor, Own, "armorIron headBucket swordGreat", 1),
        (TGC.GameAchievements.ACV_SwiftArmor, Own, "armorSwift backBananaLeaves", 1),
        (TGC.GameAchievements.ACV_BigSpender_1, Craft, "goldenTeaspoon", 1),
        (TGC.GameAchievements.ACV_BigSpender_2, Craft, "yachtUmbrella", 1),
        (TGC.GameAchievements.ACV_SkillfulSoldier, Custom, "", 100),
        (TGC.GameAchievements.ACV_ExemplarySoldier, Custom, "", 400),
        (TGC.GameAchievements.ACV_DefeatWickedShroom, Kill, "monster_wickedShroom", 10),
        (TGC.GameAchievements.ACV_DefeatKingGooey, Kill, "boss_kingGooey", 1),
        (TGC.GameAchievements.ACV_DefeatOrcWarrior, Kill, "monster_orcWarrior", 15),
        (TGC.GameAchievements.ACV_DefeatFreddyLantern, Kill, "monster_freddyLantern", 10),
        (TGC.GameAchievements.ACV_DefeatGiantTurtleSoldier, Kill, "monster_giantTurtleSoldier", 10),
        (TGC.GameAchievements.ACV_DefeatDracuffy, Kill, "monster_dracuffy", 15),
        (TGC.GameAchievements.ACV_DefeatSnowmonster, Kill, "monster_snowmonster", 10),
        (TGC.GameAchievements.ACV_DefeatCrystalGuardian, Kill, "boss_crystalGuardian", 1),
        (TGC.GameAchievements.ACV_DefeatChompy, Kill, "monster_chompy", 3),
        (TGC.GameAchievements.ACV_DefeatKingCobra, Kill, "monster_kingCobra", 1),
        (TGC.GameAchievements.ACV_DefeatGreed, Kill, "boss_greed", 1),
        (TGC.GameAchievements.ACV_ShockingTruth, MainEvent, "Switch_U1", 1),
        (TGC.GameAchievements.ACV_IsItTheEnd, MainEvent, "Switch_Z1", 1),
        (TGC.GameAchievements.ACV_LetsSave, Custom, "", 1000),
        (TGC.GameAchievements.ACV_LetsSaveMore, Custom, "", 5000),
        (TGC.GameAchievements.ACV_AreWeRichAlready, Custom, "", 20000),
        (TGC.GameAchievements.ACV_TrickyDeal, ObjectiveCompletion, "suspiciousDeal_3", 1),
        (TGC.GameAchievements.ACV_TheMeatLovers, Craft, "burgerSuper", 5),
        (TGC.GameAchievements.ACV_Hoarder, Own,
            "curioLetterR curioLastWord curioHalfHour curioThirdVerse curioRemote curioLeftSlipper curioFirstPlace curioMondays curioPlotTwist curioShortcut",
            1),
        (TGC.GameAchievements.ACV_TrickedByACheekyMerchant, ObjectiveCompletion, "suspiciousDeal_1", 1),
    ];

    /// <summary>
    /// Count is how many of the unit are asked for, and Stubs how many claimStub they bring: 15
    /// monster_lyme give 3.
    /// </summary>
    private static readonly (string Id, int Count, int Stubs)[] _hunt =
    [
        ("monster_lyme", 15, 3), ("monster_bee", 15, 3), ("monster_wickedShroom", 12, 5), ("monster_dracuffy", 15, 6), ("monster_orcWarrior", 15, 8),
        ("monster_giantTurtleSoldier", 12, 8), ("monster_freddyLantern", 12, 10), ("monster_snowmonster", 15, 12), ("monster_kingCobra", 2, 15),
    ];

    private static readonly (int Donations, string Reward)[] _museum = [(2, "raffleTicket 3"), (4, "bagCanvas 1"), (7, "loosePage 8"), (11, "costumePillow 1")];

    /// <summary>
    /// The achievements of kind ObjectiveCompletion name quests by id, and so do the places, so
    /// renaming a quest means changing _places and _achievements as well.
    /// </summary>
    public static void Add(DataBook book)
    {
        foreach (var (id, isMain, kind, target, count, reward) in book.Each(_quests, row => row.Id))
        {
            // The start of the id decides here, compared exactly and with case. dailyClaim_1
            // becomes a Daily quest, defeatBoss_1 uses its complete description, and any other id
            // gets the default season and false. A new daily quest needs that prefix, and a
            // renamed one loses its season.
            var quest = new SOObjectiveData { id = id, type = TGC.ObjectiveType.Quest, isMainQuest = isMain, category = kind,
                season = id.StartsWith("dailyClaim", StringComparison.Ordinal) ? TGC.ObjectiveSeason.Daily : default,
                useCompleteDescription = id.StartsWith("defeatBoss", StringComparison.Ordinal) };
            AddLevel(book, quest, target, count, reward);
            book.Database.allObjectiveData.Add(quest);
        }
        foreach (var (id, on, back) in book.Each(_places, row => row.Quest))
            book.Link(() =>
            {
                // AddLevel has given each quest exactly one level, so index 0 exists. A quest that
                // is not found is passed over. An empty On gives a null progress location, as for
                // worriedGrandfather, while Back is looked up in every row and so must name an
                // island.
                if (book.Objective(id)?.incrementalData[0] is { } level)
                    (level.questProgressLocation, level.questTargetLocation) = (on.Length > 0 ? book.Island(on) : null, book.Island(back));
            });
        foreach (var (id, kind, target, count) in book.Each(_achievements, row => row.Id))
        {
            // The id is the name of the enum member, for example "ACV_Hoarder", so renaming the
            // member changes the id too. CopyValue is for the Custom ones, such as ACV_LetsSave
            // with its 1000; all others get Incremental.
            var achievement = new SOObjectiveData
            {
                id = id.ToString(), type = TGC.ObjectiveType.Achievement, useBaseAchievementId = true,
                baseAchievementId = id, category = kind, recordOwnedItems = false,
                progressMode = kind == Custom ? TGC.ObjectiveProgressMode.CopyValue : TGC.ObjectiveProgressMode.Incremental,
            };
            // Achievements bring no items: the reward text is empty for all of them.
            AddLevel(book, achievement, target, count, "");
            book.Database.allAchievementData.Add(achievement);
        }
        // Both records are listed while their rows are still missing. The callback works on these
        // same two objects, so the lists it assigns need no second entry in the database.
        var hunt = new SOQuestHunterData { id = "hunt_fort", icon = "skull" };
        var museum = new SOMuseumData { id = "museum_shelf", icon = "shipInABottle" };
        book.Database.allQuestHunterData.Add(hunt);
        book.Database.allMuseumData.Add(museum);
        book.Link(() =>
        {
            // The stubs are put into text so that Material can read them like any other reward: 3
            // becomes "claimStub 3".
            hunt.questHunterItems = [.. book.Each(_hunt, row => row.Id)
                .Select(entry => new TavroQuestHunterItemData { targetData = book.Unit(entry.Id), count = entry.Count,
                    reward = book.Material($"claimStub {entry.Stubs}") })];
            museum.museumItems = [.. book.Each(_museum, row => row.Donations)
                .Select(entry => new TavroMuseumItemData { donateCount = entry.Donations, reward = book.Material(entry.Reward) })];
        });
    }

    /// <summary>
    /// Gives the objective its only level. The array and the count are in place when the method
    /// returns; rewards and targets are filled in by the callback, which keeps hold of the level
    /// and the objective. Calling it twice for one objective would replace the first level.
    /// </summary>
    private static void AddLevel(DataBook book, SOObjectiveData objective, string target, int count, string reward)
    {
        var level = new ObjectiveLevelData { count = count };
        objective.incrementalData = [level];
        // Lookups stand in a callback and not in the method itself, since the objective being
        // built is not in the database yet, nor are those in the rows after it.
        book.Link(() =>
        {
            level.itemRewards = book.Materials(reward);
            // A text without a space gives one element, even when it is empty, so targets.Length
            // is never 0.
            string[] targets = target.Split(' ');
            // There is no default case: whatever matches nothing keeps its count and rewards but
            // has no target. That is what happens to a Custom objective with an empty text.
            switch (objective.category)
            {
                case Kill or Greet: level.unitSOData = book.Unit(target); break;
                // The condition covers all three kinds. Many Custom rows have no target, and
                // without it they would ask for an item with an empty name; gone_bait passes it
                // and looks up sockBait.
                case Gather or Craft or Custom when target.Length > 0: level.itemSOData = book.Item(target); break;
                case MainEvent: level.mainEventSelfSwitch = book.Value<TGC.EventSelfSwitch>(target); break;
                case ObjectiveCompletion: level.objectiveSOData = book.Objective(target); break;
                // One skill goes into the single field. This case has to stand before the next
                // one, which would otherwise take it as well.
                case SkillUnlock when targets.Length == 1: level.skillSOData = book.Skill(target); break;
                // Several skills go into the array, and useArrayData says so: the three names of
                // ACV_MasterMarksman make three entries. OfType drops every null, so a skill that
                // comes back as null shortens the array and does not leave a gap.
                case SkillUnlock: (level.useArrayData, level.arraySkillSOData) = (true,
                    [.. targets.Select(one => book.Skill(one, nameof(target))).OfType<SOSkillData>()]); break;
                case Own:
                    // Own uses the array even for one item: armorIron gives an array of one,
                    // ACV_Hoarder one of ten curios. The count is 1 in both cases.
                    level.useArrayData = true;
                    level.arrayItemSOData = [.. targets.Select(one => book.Item(one, nameof(target))).OfType<SOItemData>()];
                    break;
            }
        });
    }
}
