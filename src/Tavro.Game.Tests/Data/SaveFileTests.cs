/*
 * Checks that a save survives being written and read, and that bytes which cannot be read leave
 * everything as it was. Some tests stay in memory, turning a TavroSavePlayer into bytes and back
 * and comparing both sides with Filler.Describe. Others go through the platform component to real
 * files, where answers arrive while the game runs, so StartSlot and Write run it for a moment
 * before they look. Open comes first in each test, because it loads the definitions that saves
 * refer to. The definitions, the version and the last failure are static, and a test that replaces
 * one of the first two puts it back. OfVersion and Damage make the old and the broken bytes.
 */
using System.Buffers.Binary;
using Tavro.Content;
using Tavro.Engine;
using Tavro.Testing;
using Xunit.Abstractions;

namespace Tavro.Game.Tests.Data;

public class SaveFileTests(ITestOutputHelper output)
{
    [Fact]
    public void A_new_slot_has_its_file_at_once_and_keeps_it()
    {
        using var game = Open();
        var save = StartSlot(game, "abc");
        Assert.True(File.Exists(FileOf("abc")));
        // Before a player joins there are just the five shared stores. AddNewPlayer puts three
        // more behind them, which is why the next look at Stores begins at 5.
        Assert.Equal(["Inventory_Quest 30", "Inventory_VC 5", "Inventory_Skill 30", "Inventory_Hidden 30", "Inventory_Costume 50"], Stores(save));
        Assert.Equal((1, 0, 0), (save.currentDay, save.playerSaveData.Count, save.slotIndex));
        Assert.Equal(SOGameDatabase.core.allAchievementData.Count, save.objectiveProgressSaveData.Count);

        save.AddNewPlayer("P_0", 0, "Juno", "player_juno", null);
        Assert.Equal(["P_0 16/32", "P_0_eq 8", "Inventory_Hidden_P_0 30"], Stores(save)[5..]);
        save.currentDay = 9;
        Write(game, save);
        // Starting the slot again makes a new user and a new save, so day 9 can come only from the
        // file. The 50 coins came with AddNewPlayer.
        var again = StartSlot(game, "abc");
        Assert.Equal((9, 50), (again.currentDay, again.Items.GetSavedItemQuantity("P_0", SOGameConfig.core.pawCoin)));
    }

    [Fact]
    public void Every_field_comes_back_whatever_it_holds()
    {
        // Each seed draws other odd texts and numbers. The lines after Fill replace what reading
        // would change on purpose or what has to be unique, so that the rest can be compared word
        // for word.
        using var game = Open();
        for (int seed = 0; seed < 20; seed++)
        {
            var save = NewSave();
            new Filler(seed).Fill(save);
            save.currentDay = 0;
            // A skin nobody owned comes back unworn, areas join those of the definitions, and a timer without a date gets one.
            save.allCharacterSkinSaveData.Clear();
            save.Islands.allIslandStructureArea.Clear();
            save.npcSaveData = [new() { id = "npc=1", _name = "Wren @ home", friendshipPoint = -3, currentPosition = new(1.5f, 0, -2), totalGold = 12 }];
            // Both records may have drawn the same id. No text of Filler equals another one with a
            // 0 behind it, so the first now differs from the second.
            save.Islands.islandInteractableObjectSaveData[0].saveId += "0";
            save.Islands.islandInteractableObjectSaveData.ForEach(item => item.encryptedDate = item.upgradeEncryptedDate = "2024:1:2:3:4:5");
            save.objectiveProgressSaveData.ForEach(item => item.incLevel = 0);
            save.ownedSkillSaveData.RemoveAll(skill => skill.skillSODataID.Length == 0);
            foreach (var store in save.Items.allInventorySaveData)
            {
                // The same seed gives each store a record with the same content. Its id is then
                // set by hand, with signs that also separate fields.
                var record = new TavroSavePlayer.InventorySaveData();
                new Filler(seed).Fill(record);
                record.id = "i=1#";
                // Stores added by Filler may share a drawn name, so their place in the list is
                // added to it: two called null at places 5 and 6 become null5 and null6. The
                // shared stores keep their names.
                if (!store.inventoryID.StartsWith("Inventory_", StringComparison.Ordinal))
                    store.inventoryID += save.Items.allInventorySaveData.IndexOf(store);
                // The two arrays and the number of slots have to agree: place 0 is empty in both,
                // place 1 holds the record that the display names, and both places are open.
                store.inventorySaveData = [null, record];
                store.inventoryDisplayId = ["", record.id];
                store.totalAvailableSlot = 2;
            }
            // Taken before the bytes are made, so a change that writing makes to the save itself
            // would show up as well.
            string before = Filler.Describe(save);

            var read = NewSave();
            Assert.True(read.LoadPlayerDataByteArray(save.GetSavePlayerDataByteArray()));
            // Reading fills these two lists again by itself, so they are emptied here as they were
            // before writing.
            read.allCharacterSkinSaveData.Clear();
            read.Islands.allIslandStructureArea.Clear();
            Assert.Equal(before, Filler.Describe(read));
        }
    }

    /// <summary>
    /// An item whose definition is missing has to survive reading, playing and writing, and has to
    /// be there again once the definition is.
    /// </summary>
    [Fact]
    public void Ids_of_another_build_wait_until_it_is_back()
    {
        using var game = Open();
        var save = NewSave();
        save.AddNewPlayer("P_0", 0, "Juno", "player_juno", null);
        // Never added to the database, so the save is written with an id that the next reading
        // cannot resolve.
        var stranger = new SOItemData { id = "fromTomorrow" };
        save.Items.InsertNewInventorySaveData(save.Items.GetInventoryData("P_0"), new() { id = "i1", itemSOData = stranger, quantity = 3 }, -1);
        save.Mail.allMailSaveData.Add(new() { id = "m", items = [new() { item = stranger, quantity = 2 }] });

        var read = NewSave();
        Assert.True(read.LoadPlayerDataByteArray(save.GetSavePlayerDataByteArray()));
        // Until then it is out of everybody's way, whatever is done with the bag.
        read.Items.GetNewItemData("P_0", SOGameDatabase.core.GetItemData("log"), 2, "log");
        // The record cannot be found by its id while its definition is missing, though it still
        // has to be in the bytes written below.
        Assert.Null(read.Items.GetInventorySaveData("P_0", "i1"));
        // Puts logs on the very place that the display gives for the unknown item. Together with
        // the sorting in each mode, this is what might push it out.
        Assert.True(read.Items.PlaceItem("P_0", "log", 2, "P_0", Array.IndexOf(read.Items.GetInventoryData("P_0")!.inventoryDisplayId, "i1")));
        foreach (var mode in Enum.GetValues<TGC.SortMode>())
            read.Items.SortInventory("P_0", mode);

        byte[] bytes = read.GetSavePlayerDataByteArray();
        // The definitions are static, so the later build is played by a database that knows
        // nothing but the stranger. The usual one is put back before the results are compared.
        var today = SOGameDatabase.core;
        SOGameDatabase.core = new() { allItemData = { stranger } };
        var later = NewSave();
        Assert.True(later.LoadPlayerDataByteArray(bytes));
        SOGameDatabase.core = today;
        Assert.Equal((3, 2), (later.Items.GetSavedItemQuantity("P_0", stranger), later.Mail.allMailSaveData[0].items[0].quantity));
        // The item has to be the object from the database itself, not another one with the same
        // id.
        Assert.Same(stranger, later.Mail.allMailSaveData[0].items[0].item);
    }

    [Fact]
    public void Damage_changes_nothing()
    {
        using var game = Open();
        var save = NewSave();
        save.AddNewPlayer("P_0", 0, "Juno", "player_juno", null);
        // One record per list keeps the file short, as it is copied and read ten thousand times.
        new Filler(3).Fill(save, listLength: 1);
        byte[] sound = save.GetSavePlayerDataByteArray();
        var random = new Random(1);
        var read = NewSave();
        // A day that no new save has. If a refused file emptied the save instead of leaving it
        // alone, the description would change too.
        read.currentDay = -77;
        string before = Filler.Describe(read);
        // Counts what has been allocated so far, including what was collected since, so the
        // difference shows the whole cost of the loop.
        long memory = GC.GetTotalAllocatedBytes();
        int refused = 0;
        for (int i = 0; i < 10_000; i++)
        {
            // Damage may leave the bytes as they were, for instance when a range is copied onto
            // itself. The first half of the condition counts that as refused, like a cut of up to
            // four bytes at the end, and does not load it.
            byte[] damaged = Damage(sound, random);
            // Without its sum it is a sound file of old.
            if (damaged.Length >= sound.Length - sizeof(int) && sound.AsSpan().StartsWith(damaged) || !read.LoadPlayerDataByteArray(damaged))
                refused++;
            // Nothing resets the save between loads, so one look also covers the loads since the
            // last one.
            if (i % 100 == 0)
                Assert.Equal(before, Filler.Describe(read));
        }
        Assert.Equal(10_000, refused);
        // A damaged length must not make the reader reserve a huge block, so a load may cost 40
        // times the file on average. The L matters: as an int the product would overflow from a
        // file of about 5,400 bytes on.
        Assert.True(GC.GetTotalAllocatedBytes() - memory < 10_000 * 40L * sound.Length);
    }

    [Fact]
    public void Nothing_is_lost_by_reading_what_this_build_does_not_know()
    {
        using var game = Open();
        byte[] now = NewSave().GetSavePlayerDataByteArray();
        // Four bytes too many are damage, even if they are zeros and the save before them is
        // whole.
        Assert.False(NewSave().LoadPlayerDataByteArray([.. now, 0, 0, 0, 0]));
        Assert.Equal(TavroSaveFailure.Damaged, TavroSaveFailure.Last);
        // The number goes into the bytes when they are made. It is set back before reading, so the
        // file comes from a newer version than the reader.
        TavroGameData.GAME_VERSION += 1;
        byte[] later = NewSave().GetSavePlayerDataByteArray();
        TavroGameData.GAME_VERSION = TavroGameData.Version;
        Assert.False(NewSave().LoadPlayerDataByteArray(later));
        Assert.Equal(TavroSaveFailure.Newer, TavroSaveFailure.Last);
        // The list shows it as a save, not as damaged, whatever the weather is there.
        string stormy = System.Text.Encoding.Latin1.GetString(later).Replace("Normal", "Storms", StringComparison.Ordinal);
        // Latin1 turns each byte into one character and back, and both words have six letters, so
        // the other bytes stay where they were. ReadHeader takes the text form of a file, hence
        // the Base64.
        Assert.NotNull(TavroSavePlayer.ReadHeader(Convert.ToBase64String(System.Text.Encoding.Latin1.GetBytes(stormy))));
    }

    /// <summary>Files of old had no sum by which damage is found. What they say is brought back to what can be played.</summary>
    [Fact]
    public void Absurd_values_do_not_hold_up_the_game()
    {
        using var game = Open();
        var save = NewSave();
        save.AddNewPlayer("P_0", 9, "Juno", "player_juno", null);
        // Takes the bag away and leaves its owner. Reading has to make a new one with 32 places.
        save.Items.allInventorySaveData.RemoveAll(store => store.inventoryID == "P_0");
        save.playerSaveData[0].currentPosition.X = float.NaN;
        save.currentTimeElapsed = float.PositiveInfinity;
        save.currentDay = 5000;
        // The object was last touched an absurd number of days ago. Reading has to bring this
        // within 200 days of the current day, 5000.
        save.Islands.islandInteractableObjectSaveData.Add(new() { saveId = "o", islandID = "farm", lastModifiedDay = int.MinValue });

        var read = NewSave();
        Assert.True(read.LoadPlayerDataByteArray(save.GetSavePlayerDataByteArray()));
        Assert.Equal((0, 0f, 0f, 32), (
            read.playerSaveData[0].playerIndex, read.playerSaveData[0].currentPosition.X,
            read.currentTimeElapsed, read.Items.GetInventoryData("P_0")!.inventorySaveData.Length));
        Assert.InRange(read.Islands.islandInteractableObjectSaveData[0].lastModifiedDay, 4800, 5000);
        // Not everything is mended: day 5000 is accepted, but the largest int makes the whole file
        // be refused.
        save.currentDay = int.MaxValue;
        Assert.False(read.LoadPlayerDataByteArray(save.GetSavePlayerDataByteArray()));
    }

    [Fact]
    public void A_hive_of_old_goes_on_counting_where_it_was()
    {
        using var game = Open();
        var save = NewSave();
        var hive = SOGameDatabase.core.GetInteractableObjectData("beeHive");
        save.Islands.islandInteractableObjectSaveData =
        [
            new() { saveId = "a", interactableObjectSOData = hive, level = 1, payoutElapsed = 1 },
            new() { saveId = "b", interactableObjectSOData = hive, level = 1, payoutElapsed = 4000 },
        ];
        var read = NewSave();
        // The bytes name version 1, for which the number is converted and not copied: 1 has to
        // come back as 1440 and 4000 as 1800.
        Assert.True(read.LoadPlayerDataByteArray(OfVersion(1, save)));
        Assert.Equal([24 * 60, 30 * 60], read.Islands.islandInteractableObjectSaveData.Select(record => record.payoutElapsed));
    }

    [Fact]
    public void A_copy_beside_a_save_is_another_file()
    {
        using var game = Open();
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf("abc"))!);
        // The first name alone is that of a save. The last is the unfinished file of the same
        // slot, and the others differ from a proper name by a small thing each.
        string[] names =
        [
            "S_0_abc.dat", "S_0_abc.dat.bak", "S_0_abc_copy.dat", "S_0_abc (2).dat.txt", "S_00_abc.dat",
            "S_0.dat", "S_x_abc.dat", Path.GetFileName(SafeFile.UnfinishedOf(FileOf("abc"))),
        ];
        // Each file holds its own name, so the data that was read tells which file it came from.
        foreach (string name in names)
            File.WriteAllText(Path.Combine(Path.GetDirectoryName(FileOf("abc"))!, name), name);
        var store = TavroPlatformSaveDataMgr.core!;
        store.ReadSaveData(null);
        game.Run(0.1);
        Assert.Equal("S_0_abc.dat", Assert.Single(store.readFileInfos!, file => TavroPlatformSaveDataMgr.IsFileValid(file.Name)).Data);

        // Who asks for something needs not wait for the answer.
        store.DeletePlayerPersistentData("S", 0, "abc", null);
        // Neither this call nor the one before has a callback, and both have to be done after the
        // game has run.
        store.SaveEncodedStringPlayerPersistentData("text", "S", 0, "new", false, null);
        game.Run(0.1);
        // The deleted save is gone and so is its unfinished file, which is why the first and the
        // last name are missing. The look-alikes stay. Sets are compared, as the order of a folder
        // is not fixed.
        Assert.Equal(
            [.. names[1..^1], "S_0_new.dat"], Directory.GetFiles(Path.GetDirectoryName(FileOf("abc"))!).Select(file => Path.GetFileName(file)).ToHashSet());
    }

    [Fact]
    public void A_save_is_written_beside_the_game_and_before_anything_else_is_done_with_files()
    {
        using var game = Open();
        var save = StartSlot(game, "abc");
        var heard = new List<string>();
        for (int day = 2; day < 20; day++)
        {
            save.currentDay = day;
            // Does not wait for the file. The slot is started again right away and has to see this
            // day, so reading may not overtake writing.
            save.SaveMeanwhile(isWritten => heard.Add($"{isWritten}"));
            // Every second day a save that waits follows at once on one that may still be under
            // way, and both are for the same file.
            if (day % 2 == 0)
                Assert.True(save.SaveNow());
            Assert.Equal(day, StartSlot(game, "abc").currentDay);
        }
        Assert.All(heard, answer => Assert.Equal("True", answer));
    }

    /// <summary>A device that is always full stands where the unfinished file would be, and a file where the folder would be.</summary>
    [Fact]
    public void Players_hear_why_nothing_could_be_saved()
    {
        // Systems without this device pass the test without checking anything.
        if (!File.Exists("/dev/full"))
            return;
        using var game = Open();
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf("abc"))!);
        string unfinished = SafeFile.UnfinishedOf(FileOf("abc"));
        // What is written to the unfinished file goes through the link to the device, which
        // answers that there is no space.
        File.CreateSymbolicLink(unfinished, "/dev/full");
        var save = NewSave();
        // Gives the save the name of the slot, so that it is written to the file whose neighbour
        // was just prepared.
        save.ChangeSlotID(0, "abc");
        Assert.False(save.SaveNow());
        Assert.Equal((TavroSaveFailure.NoSpace, false), (TavroSaveFailure.Last, File.Exists(unfinished)));

        // Deleting without recursion works for an empty folder only, so this also shows that the
        // failed attempt left nothing behind.
        Directory.Delete(Path.GetDirectoryName(FileOf("abc"))!);
        File.WriteAllText(Path.GetDirectoryName(FileOf("abc"))!, "");
        bool? isWritten = null;
        save.SaveMeanwhile(answer => isWritten = answer);
        // The writing goes on beside the game, so the game is run until there is an answer.
        while (isWritten == null)
            game.Run(0.1);
        Assert.Equal((false, TavroSaveFailure.NotWritable), (isWritten, TavroSaveFailure.Last));
    }

    /// <summary>
    /// Stands for an empty file, for text that is not Base64, and for Base64 that is too short even
    /// for the sum of four bytes.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("no save at all")]
    [InlineData("AAAA")]
    public void A_damaged_file_is_refused_and_left_alone(string text)
    {
        using var game = Open();
        Directory.CreateDirectory(Path.GetDirectoryName(FileOf("x"))!);
        File.WriteAllText(FileOf("x"), text);
        // Stays null until the callback comes, and Assert.False does not accept null, so a missing
        // answer fails the test too.
        bool? isLoaded = null;
        NewUser("x").LoadAndInitializeGameData(success => isLoaded = success);
        game.Run(0.1);
        Assert.False(isLoaded);
        Assert.Equal(text, File.ReadAllText(FileOf("x")));
    }

    [Fact]
    public void Older_files_lack_what_came_later()
    {
        using var game = Open();
        var save = NewSave();
        save.gameDifficulty = 2;
        save.farmName = "Bun";
        save.Mail.allMailSaveData.Add(new() { id = "m" });
        save.Counts.allMonsterKillSaveData.Add(new() { id = "k", count = 4 });

        var read = NewSave();
        // OfVersion leaves out what 0.95 did not have. The difficulty therefore comes back as 1
        // although 2 was set, and the mail is empty, while the farm name and the count of 4 are
        // kept.
        Assert.True(read.LoadPlayerDataByteArray(OfVersion(0.95f, save)));
        Assert.Equal((1, "Bun", 0, 4), (read.gameDifficulty, read.farmName, read.Mail.allMailSaveData.Count, read.Counts.allMonsterKillSaveData[0].count));
    }

    [Fact]
    public void Twenty_megabytes_take_seconds_and_no_minutes()
    {
        using var game = Open();
        var save = NewSave();
        // The day of each object equals its number, so that a single one can be checked after
        // reading.
        for (int i = 0; i < 200_000; i++)
            save.Islands.AddNewIslandInteractableObject(
                new SceneObject("o").Add(new TavroInteractableObjectBuilding()), null, default, 0, "farm", i, $"object_{i}");
        var read = NewSave();
        const int most = 10;      // one, unless the machine is slow or busy
        double seconds = Pace.Best(most, () =>
        {
            byte[] bytes = save.GetSavePlayerDataByteArray();
            // Makes sure that the time is taken for a file of the size in question. 200,000
            // objects come to 75 to 200 bytes each within these bounds.
            Assert.InRange(bytes.Length, 15_000_000, 40_000_000);
            Assert.True(read.LoadPlayerDataByteArray(bytes));
        });
        output.WriteLine($"{seconds:0.00} s");
        Assert.InRange(seconds, 0, most);
        Assert.Equal(77, read.Islands.GetIslandInteractableObjectSaveData("object_77", "farm")!.lastModifiedDay);
    }

    /// <summary>
    /// The caller disposes the game. The definitions are opened before the platform component is
    /// spawned, and tests reach that component through its static core.
    /// </summary>
    private static TestGame Open()
    {
        var game = new TestGame(Controls.Table);
        GameData.Open(game.Loop);
        new SceneObject("platform") { Components = { new TavroPlatformSaveDataMgr() } }.Spawn();
        return game;
    }

    private static string FileOf(string slot) => DataFolder.File($"saves/S_0_{slot}.dat");

    private static TavroSavePlayer NewSave()
    {
        var save = new TavroSavePlayer();
        save.Init(0, "test");
        return save;
    }

    /// <summary>
    /// Init makes this user the selected one, so the object itself need not be kept. A second call
    /// replaces the user of the first.
    /// </summary>
    private static TavroSavePlayer NewUser(string slot)
    {
        new TavroUserData().Init(0, slot);
        return TavroUserData.GetSelectedPlayerData()!;
    }

    /// <summary>
    /// Works for a slot without a file, which then gets one, and for a slot that has one. The
    /// answer comes while the game runs.
    /// </summary>
    private static TavroSavePlayer StartSlot(TestGame game, string slot)
    {
        bool isReady = false;
        NewUser(slot).LoadAndInitializeGameData(success => isReady = success);
        game.Run(0.1);
        Assert.True(isReady);
        return TavroUserData.GetSelectedPlayerData()!;
    }

    private static void Write(TestGame game, TavroSavePlayer save)
    {
        bool isWritten = false;
        save.SavePlayerPersistentData(false, (success, _) => isWritten = success, false);
        game.Run(0.1);
        Assert.True(isWritten);
    }

    /// <summary>
    /// Gives the open slots alone if the array is just as long, as in Inventory_VC 5, and both
    /// numbers if some are closed: P_0 16/32.
    /// </summary>
    private static string[] Stores(TavroSavePlayer save) => [.. save.Items.allInventorySaveData.Select(store =>
        $"{store.inventoryID} {store.totalAvailableSlot}"
            + (store.totalAvailableSlot == store.inventorySaveData.Length ? "" : $"/{store.inventorySaveData.Length}"))];

    /// <summary>The bytes of a save without the items that came later.</summary>
    private static byte[] OfVersion(float version, TavroSavePlayer save)
    {
        // Both orders are taken from empty saves. This works as long as the items a version has do
        // not depend on what a save holds.
        var (order, known) = (new ItemOrder(TavroGameData.Version), new ItemOrder(version));
        new TavroSavePlayer().Describe(order);
        new TavroSavePlayer().Describe(known);
        var all = new TavroByteSerializer(save.GetSavePlayerDataByteArray());
        var older = new TavroByteSerializer();
        older.Serialize(all.DeserializeString());
        // The old version number is read and dropped, so that the next read begins at the first
        // item.
        _ = all.DeserializeFloat();
        older.Serialize(version);
        foreach (var (name, type) in order.Items)
        {
            // Name and type both have to match, so an item that changed its type counts as unknown
            // to the older version.
            bool isKept = known.Items.Contains((name, type));
            // The value is read before isKept is asked, because a pattern with var always matches.
            // An item that is left out still has to be read, or the following ones would begin at
            // the wrong byte.
            if (type == typeof(int) && all.DeserializeInt() is var whole && isKept)
                older.Serialize(whole);
            else if (type == typeof(float) && all.DeserializeFloat() is var part && isKept)
                older.Serialize(part);
            else if (type == typeof(bool) && all.DeserializeBool() is var flag && isKept)
                older.Serialize(flag);
            else if (type == typeof(string) && all.DeserializeString() is var text && isKept)
                older.Serialize(text);
        }
        // No sum is added, as files of old had none.
        return older.ByteArray;
    }

    /// <summary>
    /// Works on a copy and picks one of four kinds of damage: a cut, flipped bits, an overwritten
    /// number or a range copied elsewhere.
    /// </summary>
    private static byte[] Damage(byte[] sound, Random random)
    {
        byte[] damaged = [.. sound];
        int at = random.Next(damaged.Length);
        switch (random.Next(4))
        {
            case 0:
                return damaged[..at];
            case 1:
                for (int i = random.Next(1, 8); i > 0; i--)
                    damaged[random.Next(damaged.Length)] ^= (byte)(1 << random.Next(8));
                return damaged;
            case 2:
                // The start is moved back so that four bytes fit: of 100 bytes, place 98 becomes
                // 96. The number is often huge, which is hard on lengths.
                BinaryPrimitives.WriteInt32LittleEndian(damaged.AsSpan(Math.Min(at, damaged.Length - 4)), random.Next());
                return damaged;
            default:
                // The length is limited by whichever place lies nearer the end: with 1,000 bytes,
                // from 300 to 900, at most 100 are copied.
                int from = random.Next(damaged.Length), length = Math.Min(random.Next(200), damaged.Length - Math.Max(at, from));
                damaged.AsSpan(from, length).ToArray().CopyTo(damaged, at);
                return damaged;
        }
    }

    /// <summary>Which items a version reads.</summary>
    private sealed class ItemOrder(float version) : SaveItems(isReading: true, version)
    {
        /// <summary>
        /// Keeps the order in which Describe passes the items, which is their order in the bytes.
        /// </summary>
        public List<(string Name, Type Type)> Items { get; } = [];

        /// <summary>
        /// Notes the item and leaves the value as it is, so no bytes are needed.
        /// </summary>
        protected override void Pass(string name, ref int value) => Items.Add((name, typeof(int)));
        protected override void Pass(string name, ref float value) => Items.Add((name, typeof(float)));
        protected override void Pass(string name, ref bool value) => Items.Add((name, typeof(bool)));
        protected override void Pass(string name, ref string value) => Items.Add((name, typeof(string)));
    }
}
