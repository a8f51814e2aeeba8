/*
 * Exercises the saved game and the small stores around it: bags, skills, hunts, copies in the
 * preferences, encoded lists, bytes and single files. The constructor opens the database, spawns
 * the quest display, initialises the user data and adds the player P_0. xUnit builds a new
 * instance for each test, so that setup runs again before each one and Dispose ends its game. The
 * tests then change the save through _save or _player and read the outcome back, often through
 * static classes.
 */
using System.Numerics;
using Tavro.Content;
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

/// <summary>What the save could do besides.</summary>
public sealed class SaveTests : IDisposable
{
    private readonly TestGame _game = new(Controls.Table);
    private readonly TavroSavePlayer _save;
    private readonly TavroSavePlayer.PlayerSaveData _player;

    public SaveTests()
    {
        GameData.Open(_game.Loop);
        new SceneObject("hud") { Components = { new TavroUIQuest() } }.Spawn();
        new TavroUserData().Init(0, "test");
        // Init has to come first, for the selected save is taken as present here and the player is
        // added to it.
        _save = TavroUserData.GetSelectedPlayerData()!;
        _player = _save.AddNewPlayer("P_0", 0, "Juno", "player_juno", null);
    }

    public void Dispose() => _game.Dispose();

    private static SOItemData Item(string id) => SOGameDatabase.core.GetItemData(id)!;

    [Fact]
    public void An_emptied_bag_takes_back_what_was_gathered_and_leaves_other_bags_alone()
    {
        var quest = SOGameDatabase.core.GetObjectiveData("whatSpellbook_1")!;
        _save.AcceptQuest(quest, showNotification: false);
        _save.Items.GetNewItemData("P_0", Item("honeyComb"), 3);
        _save.Items.GetNewItemData("P_0", Item("canTin"), 1, "can", customAmunition: 5);
        // The can was given 5 under the display id "can". Setting 3 must replace that, and an id
        // which is not in the bag answers -1 instead of throwing.
        _save.SetItemAmmunition("P_0", "can", 3);
        Assert.Equal((3, -1), (_save.GetItemAmmunition("P_0", "can"), _save.GetItemDurability("P_0", "nothing")));
        // The gathered honeycombs complete the accepted objective, so it counts once among all
        // seasons and once in its own, but not under Daily.
        Assert.Equal((1, 1, 0), (
            _save.TotalObjectiveThatHasCompletedWithUnclaimedReward(TGC.ObjectiveSeason.All),
            _save.TotalObjectiveThatHasCompletedWithUnclaimedReward(quest.season),
            _save.TotalObjectiveThatHasCompletedWithUnclaimedReward(TGC.ObjectiveSeason.Daily)));

        // The coins are counted before the bag is emptied, so the comparison below holds whatever
        // amount the player starts with.
        int coins = _save.Items.GetSavedItemQuantity("P_0", SOGameConfig.core.pawCoin);
        _save.RemoveAllItems("P_0");
        var bag = _save.Items.GetInventoryData("P_0")!;
        // Emptying frees the places one by one: a free place is null among the items and an empty
        // text among the display ids.
        Assert.All(bag.inventorySaveData, Assert.Null);
        Assert.All(bag.inventoryDisplayId, Assert.Empty);
        Assert.False(_save.IsAnyObjectiveThatHasCompletedWithUnclaimedReward());
        Assert.Equal(coins, _save.Items.GetSavedItemQuantity("P_0", SOGameConfig.core.pawCoin));
    }

    [Fact]
    public void A_forgotten_skill_leaves_its_place_to_the_next_one()
    {
        // The slots are laid out by hand, and the skill is then added without automatic placing so
        // that this layout stays as it is.
        _player.skillSlots = ["earthWheel", "", "hurricane", ""];
        _save.AddPlayerSkill(_player, "earthWheel", addToSlotAutomatically: false);
        _save.UpdatePlayerSkillLevel(_player, "earthWheel", 2, 7);
        _player.AddSkillLevel("earthWheel", 1);
        _player.AddSkillLevel("healingWind", 1);
        // Level 2 and one more make 3, while the experience of 7 is untouched. Raising a skill
        // that was not learnt does not add it, so healingWind still answers -1.
        Assert.Equal((3, 7, -1), (_player.GetSkillLevel("earthWheel"), _player.GetSkillEXP("earthWheel"), _player.GetSkillLevel("healingWind")));
        _save.RemovePlayerSkill(_player, "earthWheel");
        Assert.Equal(-1, _player.GetSkillLevel("earthWheel"));
        // Forgetting blanks the slot in place. The hurricane keeps index 2, since the slots do not
        // move up.
        Assert.Equal(["", "", "hurricane", ""], _player.skillSlots);
    }

    [Fact]
    public void A_hunt_pays_what_was_earned_and_not_taken()
    {
        var hunt = SOGameDatabase.core.GetQuestHunterData("hunt_fort")!;
        var entry = hunt.questHunterItems[^1];
        // The check stands before the kill, so with a count of 3 it sees nothing due after 0, 1
        // and 2 kills; the reward appears with the last one.
        for (int i = 1; i <= entry.count; i++)
        {
            Assert.Null(_save.QuestHunterGetUnClaimedReward(hunt.id));
            _save.Counts.KillMonster(entry.targetData!.id);
        }
        Assert.Same(entry.reward, _save.QuestHunterGetUnClaimedReward(hunt.id));
        _save.Counts.QuestHunterClaimReward(hunt.id, entry.targetData!.id);
        // The kill count still meets the target here, so the claim itself must be remembered or
        // the reward would be offered again.
        Assert.Null(_save.QuestHunterGetUnClaimedReward(hunt.id));
    }

    /// <summary>
    /// The first level costs 1 and the following ones 2. From level 0, 5 points pay 1 + 2 + 2 and
    /// reach level 3 with nothing left; 4 points pay 1 + 2 and leave 1. At level 3 a single point
    /// is too little and is kept.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 3, 0)]
    [InlineData(0, 4, 2, 1)]
    [InlineData(0, 1, 1, 0)]
    [InlineData(3, 1, 3, 1)]
    public void The_first_level_of_magic_costs_half(int before, int gained, int level, int left)
    {
        _save.magicLevel = before;
        _save.AddMagicExp(gained);
        Assert.Equal((level, left), (_save.magicLevel, _save.magicExp));
    }

    [Fact]
    public void A_copy_in_the_preferences_brings_back_everything_or_a_single_item()
    {
        Assert.False(_save.LoadPlayerPrefData());
        _save.farmName = "Bunfall";
        // Nothing has been stored yet, so loading must leave the name alone instead of blanking
        // it.
        _save.LoadSharedData();
        Assert.Equal("Bunfall", _save.farmName);
        _save.currentChapter = 3;
        _save.Controls.controlDropItem = false;
        _save.SavePlayerPrefData();

        _save.currentChapter = 4;
        _save.farmName = "Nowhere";
        _save.Controls.controlDropItem = true;
        // _player is the same object as playerSaveData[0] at this point, which is why the level of
        // 9 is seen through the save below.
        _player.level = 9;
        // Writes the chapter into the copy but not the level: the full load further down gives
        // chapter 4 together with level 1.
        _save.SaveChapterData();
        // Brings back just what is shared. The farm name returns to the stored one, while the
        // control setting and the level keep their newer values.
        _save.LoadSharedData();
        Assert.Equal((4, "Bunfall", true, 9), (_save.currentChapter, _save.farmName, _save.Controls.controlDropItem, _save.playerSaveData[0].level));

        Assert.True(_save.LoadPlayerPrefData());
        Assert.Equal((4, "Bunfall", false, 1), (_save.currentChapter, _save.farmName, _save.Controls.controlDropItem, _save.playerSaveData[0].level));
    }

    [Fact]
    public void A_list_goes_to_another_game_as_a_text()
    {
        var other = new TavroSavePlayer();
        // One named list travels alone: the other save gets Juno but no bags, though both belong
        // to the same game here.
        other.LoadEncodedData("PlayersX", _save.GetEncodedData("PlayersX"));
        Assert.Equal(("Juno", 0), (other.playerSaveData.Single()._name, other.Items.allInventorySaveData.Count));
        Assert.Throws<ArgumentException>(() => _save.GetEncodedData("currentDay"));
        Assert.Throws<ArgumentException>(() => other.LoadEncodedData("Players", ""));
    }

    [Fact]
    public void Numbers_of_any_length_are_kept_whole()
    {
        TavroSavePref.SaveDouble("part", 0.1, 3);
        TavroSavePref.SaveBigInteger("stars", BigInteger.Pow(10, 40), 3);
        // The number given on saving is part of the place: "part" was saved under 3, so asking
        // under 0 yields the fallback 0.3. Ten to the fortieth has more digits than a double keeps
        // exactly, so it must not pass through one.
        Assert.Equal(
            (0.1, 0.3, 0, BigInteger.Pow(10, 40)),
            (TavroSavePref.GetDouble("part", 3), TavroSavePref.LoadDouble("part", 0, 0.3), TavroSavePref.StringToDouble(""),
                TavroSavePref.LoadBigInteger("stars", 3)));
    }

    [Fact]
    public void Bytes_are_read_as_they_were_written()
    {
        byte[] bytes = [7, .. TavroByteSerializer.GetBytes(new Vector3(1, 2, 3)), .. TavroByteSerializer.GetBytes(Quaternion.Identity)];
        // Reading starts behind the extra first byte. Three floats take 12 bytes and move the
        // index from 1 to 13, four more take 16 and move it to 29, the end of the array, so a
        // further read must throw.
        int index = 1;
        Assert.Equal((new Vector3(1, 2, 3), 13), (TavroByteSerializer.DeserializeVector3(bytes, ref index), index));
        Assert.Equal((Quaternion.Identity, 29), (TavroByteSerializer.DeserializeQuaternion(bytes, ref index), index));
        Assert.Throws<SaveDamagedException>(() => TavroByteSerializer.DeserializeVector3(bytes, ref index));

        string[] log = Heard.During(TavroByteSerializer.Example);
        // The two cuts differ by one because "After" is a letter shorter than "Before"; what
        // remains is the value on each line.
        Assert.Equal(log.Single(static line => line.Contains("Before"))[14..], log.Single(static line => line.Contains("After"))[13..]);
    }

    [Fact]
    public void A_game_can_begin_without_its_file_and_whoever_plays_has_settings_of_his_own()
    {
        TavroGameData.CurrentSaveSlotID = "other";
        TavroUserData.ConnectionID = "Juno";
        // Settings belong to the current ConnectionID, so this switches the music off for Juno
        // alone. Init clears the id, and the settings then found still have it on.
        TavroUserData.GetConfig()!.bgm = false;
        new TavroXmlAsset().Init();
        Assert.Equal(("other", "", true), (TavroUserData.GetSelectedPlayerData()!.slotID, TavroUserData.ConnectionID, TavroUserData.GetConfig()!.bgm));
    }

    [Fact]
    public void Lists_are_kept_and_whoever_keeps_one_hears_when_it_was_not_written()
    {
        TavroObscurePlayerPrefsX.SetLong("long", -1);
        Assert.True(TavroObscurePlayerPrefsX.SetIntArray("ints", [1, -2, 3]));
        // Nine values are more than eight bits hold, so a packed form has to reach into a second
        // byte.
        TavroObscurePlayerPrefsX.SetBoolArray("bools", [true, false, false, true, true, true, true, true, true]);
        TavroObscurePlayerPrefsX.SetVector2("vector", new(1.5f, -2));
        TavroObscurePlayerPrefsX.SetColorArray("colours", [Color.Hex(0x123456), Color.Hex(0xFEDCBA, 77)]);
        // An empty text, one with a likely separator and one outside ASCII must each come back
        // unchanged and in place.
        Assert.True(TavroObscurePlayerPrefsX.SetStringArray("texts", ["", "a|b", "餅"]));

        Assert.Equal(-1, TavroObscurePlayerPrefsX.GetLong("long"));
        Assert.Equal([1, -2, 3], TavroObscurePlayerPrefsX.GetIntArray("ints"));
        Assert.Equal([true, false, false, true, true, true, true, true, true], TavroObscurePlayerPrefsX.GetBoolArray("bools"));
        // The key holds a two-part vector, so asking for three parts gives zero instead of a
        // partly filled result.
        Assert.Equal((new Vector2(1.5f, -2), Vector3.Zero), (TavroObscurePlayerPrefsX.GetVector2("vector"), TavroObscurePlayerPrefsX.GetVector3("vector")));
        Assert.Equal([Color.Hex(0x123456), Color.Hex(0xFEDCBA, 77)], TavroObscurePlayerPrefsX.GetColorArray("colours"));
        Assert.Equal(["", "a|b", "餅"], TavroObscurePlayerPrefsX.GetStringArray("texts"));
        Assert.Equal(["x", "x"], TavroObscurePlayerPrefsX.GetStringArray("missing", "x", 2));

        // The messages are compared in order, one for each call below. A new call needs its
        // message at the same position.
        Assert.Equal(
            [
                "ints is not a Float array", "ints is not a boolean array", "Corrupt preference file for bools", "Corrupt preference file for ints",
                "Strings cannot be longer than 255 characters when setting long", "Can't save null entries in the string array when setting none",
            ],
            Heard.During(static () =>
            {
                Assert.Empty(TavroObscurePlayerPrefsX.GetFloatArray("ints"));
                Assert.Empty(TavroObscurePlayerPrefsX.GetBoolArray("ints"));
                Assert.Empty(TavroObscurePlayerPrefsX.GetIntArray("bools"));
                Assert.Empty(TavroObscurePlayerPrefsX.GetStringArray("ints"));
                Assert.False(TavroObscurePlayerPrefsX.SetStringArray("long", [new string('x', 256)]));
                Assert.False(TavroObscurePlayerPrefsX.SetStringArray("none", [null]));
            }));

        // A folder is in the way.
        File.Delete(DataFolder.File("lists.json"));
        Directory.CreateDirectory(DataFolder.File("lists.json"));
        // A write that fails is reported by the result and a single log line, not by an exception.
        Assert.Single(Heard.During(static () => Assert.False(TavroObscurePlayerPrefsX.SetBool("bool", true))));
    }

    [Fact]
    public void One_thing_is_kept_in_one_file_and_only_in_the_player_s_folder()
    {
        Assert.Null(TavroSavePersistent.Load<TavroSaveConfig>("sounds", "cfg"));
        Assert.True(TavroSavePersistent.Save(new TavroSaveConfig { bgmVolume = 0.4f }, "sounds", "cfg"));
        Assert.Equal(0.4f, TavroSavePersistent.Load<TavroSaveConfig>("sounds", "cfg")?.bgmVolume);
        // The name would climb out of the folder, so it is refused before anything is written.
        Assert.Throws<ArgumentException>(static () => TavroSavePersistent.Save("", "../sounds", "cfg"));
    }

    [Fact]
    public void A_card_of_somebody_knows_his_skills_and_what_he_wears()
    {
        var card = new TavroSaveCharacter { unitData = SOGameDatabase.core.GetUnitData("monster_snowmonster") };
        card.SetInitialData();
        Assert.Equal((card.unitData!.skills.Length, 2, 4), (card.skills.Length, card.equipments.Length, card.runes.Length));
        var (health, from) = ((int)TGC.UnitAttributes.Health, card.unitData.baseBattleAttributes[(int)TGC.UnitAttributes.Health]);
        // The initial value lies above the base by an amount between 0.1 and 9.99, so a range is
        // checked and not one number.
        Assert.InRange(card.GetAttributeValue(health), from.baseValue + 0.1f, from.baseValue + 9.99f);
        TavroAttributesBonusData Bonus(TGC.AdditionalType kind, float value) =>
            new() { attribute = TGC.UnitAttributes.Health, addType = kind, fromAttribute = TGC.UnitAttributes.Health, value = value };
        // Bonuses are worked out in order on the sum of the equipment so far, not on the health of
        // the card. Half of 0 adds 0, the flat 9.5 counts as 10, and 15 percent of that is 1.5 and
        // counts as 2. Changing the order would change the total.
        card.equipments[1].data = new()
        {
            bonusData = [Bonus(TGC.AdditionalType.Percentage, 50), Bonus(TGC.AdditionalType.Flat, 9.5f), Bonus(TGC.AdditionalType.Percentage, 15)],
        };
        Assert.Equal(12, card.GetEquipmentsAttributeValue(health));      // a part of nothing, ten, and two more
    }
}
