/*
 * Compares the present code with saves stored as Base64 text, one file per version, named after
 * its number. One test loads each of them and counts the lists that hold something. The other
 * sends the file of the current version through Again, which reads and rewrites it, and expects
 * the same bytes apart from the sum. If that file does not exist yet, MakeSave produces it and the
 * test fails once, so that the file gets noticed and committed.
 */
using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using Tavro.Content;
using Tavro.Testing;

namespace Tavro.Game.Tests.Data;

/// <summary>Keeps the saves of players readable. For each version there is a save with something in every list, which nobody ever writes again.</summary>
public class SaveFormTests
{
    /// <summary>Lists of records that the first version had.</summary>
    private const int Lists = 29;

    private static readonly string _current = FileOf(TavroGameData.Version);

    public static TheoryData<string> Versions => [.. Directory.GetFiles(Folder(), "*.txt").Select(file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Theory]
    [MemberData(nameof(Versions))]
    public void A_save_of_every_version_is_read_whole(string version)
    {
        using var game = new TestGame(Controls.Table);
        GameData.Open(game.Loop);
        var save = new TavroSavePlayer();
        save.Init(0, "old");
        // The name is turned into a number and back into the same name, which needs the same
        // culture both ways.
        byte[] file = Read(FileOf(float.Parse(version, CultureInfo.InvariantCulture)));
        Assert.True(save.LoadPlayerDataByteArray(file), $"A save of version {version} is damaged for this build: a new field needs a gate. See docs/saves.md.");
        // MakeSave sets day 3, so another day means that the items were read out of step.
        Assert.Equal(3, save.currentDay);
        Assert.InRange(CountFilledLists(save), Lists, int.MaxValue);
    }

    [Fact]
    public void The_form_of_a_version_never_changes()
    {
        using var game = new TestGame(Controls.Table);
        if (!File.Exists(_current))
        {
            File.WriteAllText(_current, Convert.ToBase64String(MakeSave(game)));
            Assert.Fail($"{_current} was missing and has just been made. Commit it together with the new fields.");
        }
        // If the file cannot be read any more, Again returns no bytes, and the comparison below
        // fails in the same way as for a changed form.
        byte[] frozen = Read(_current);
        Assert.True(
            Items(frozen).SequenceEqual(Items(Again(frozen))),
            $"Saves of version {TavroGameData.Version} exist already, and now they would be written differently: a new field needs a new version. "
                + "See docs/saves.md.");
    }

    /// <summary>
    /// Goes down into parts and counts each list or array with at least one entry. A list that is
    /// null counts as empty.
    /// </summary>
    private static int CountFilledLists(object part) => part.GetType().GetFields().Sum(field =>
        Filler.IsPart(field.FieldType) ? CountFilledLists(field.GetValue(part)!) : field.GetValue(part) is IList { Count: > 0 } ? 1 : 0);

    private static byte[] MakeSave(TestGame game)
    {
        GameData.Open(game.Loop);
        var save = new TavroSavePlayer();
        save.Init(0, "new");
        new Filler(1).Fill(save);
        save.currentDay = 3;
        save.npcSaveData = [new() { id = "npc", _name = "Wren", ownerId = "o", friendshipPoint = 3 }];
        // The stores get arrays that agree with each other: an empty place, then a record under
        // the id that the display names.
        foreach (var store in save.Items.allInventorySaveData)
        {
            var record = new TavroSavePlayer.InventorySaveData();
            new Filler(1).Fill(record);
            record.id = "i1";
            (store.inventorySaveData, store.inventoryDisplayId) = ([null, record], ["", record.id]);
        }
        return Again(Again(save.GetSavePlayerDataByteArray()));      // a skin that was not owned is worn by nobody after the first time
    }

    /// <summary>Reads the bytes into an empty save and writes them once more.</summary>
    private static byte[] Again(byte[] bytes)
    {
        var (from, to, save) = (new TavroByteSerializer(bytes), new TavroByteSerializer(), new TavroSavePlayer());
        to.Serialize(from.DeserializeString());
        // The version of the bytes is kept for reading and writing, so the same items are passed
        // both times.
        float version = from.DeserializeFloat();
        to.Serialize(version);
        var content = SOGameDatabase.core;
        SOGameDatabase.core = new();      // the form does not depend on what there is in the game by now
        try
        {
            // Fills the save from the old bytes. The next line writes the same save out, so both
            // directions use one description.
            save.Describe(new SaveBytes(from, isReading: true, version));
            save.Describe(new SaveBytes(to, isReading: false, version));
        }
        catch (SaveDamagedException)
        {
            return [];
        }
        finally
        {
            // The definitions are static and other tests need them, so they come back even after
            // an exception.
            SOGameDatabase.core = content;
        }
        to.SerializeChecksum();
        return to.ByteArray;
    }

    /// <summary>
    /// Leaves out the sum, the last four bytes. The empty result of Again stays empty instead of
    /// giving a negative length.
    /// </summary>
    private static ReadOnlySpan<byte> Items(byte[] bytes) => bytes.AsSpan(..Math.Max(0, bytes.Length - sizeof(int)));
    private static byte[] Read(string file) => Convert.FromBase64String(File.ReadAllText(file));
    private static string FileOf(float version) => Path.Combine(Folder(), version.ToString(CultureInfo.InvariantCulture) + ".txt");
    /// <summary>
    /// The compiler fills in the path of this source file, so a new save lands beside the sources
    /// and not in the output folder.
    /// </summary>
    private static string Folder([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "Saves");
}
