/*
 * Exercises the parts of the game that need little or no scene: packing bytes, reading XML,
 * translated texts, assets kept at hand, database lookup, a download and a number kept in parts.
 * Pure functions are called directly. What lives on scene objects or uses the game loop gets its
 * own TestGame, which is disposed at the end of the test. The download test also runs a small
 * server on a background task while the test itself steps the loop.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Xml;
using Tavro.Content;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

public class CoreTests
{
    [Fact]
    public void Compressed_data_comes_back_and_damaged_data_is_told()
    {
        // The fixed seed gives the same random samples in each run, so a failure can be repeated.
        var random = new Random(1);
        // Covers the edges of the packer: nothing at all, inputs too short to repeat, one long
        // run, a pattern, noise that can't shrink, and three values that repeat often. Index 3,
        // the thousand zeros, is used again below.
        byte[][] samples =
        [
            [], [7], [1, 2], new byte[1000], [.. Enumerable.Range(0, 5000).Select(i => (byte)(i * i >> 4))],
            [.. Enumerable.Range(0, 5000).Select(_ => (byte)random.Next(256))], [.. Enumerable.Range(0, 20_000).Select(_ => (byte)random.Next(3))],
        ];
        foreach (byte[] sample in samples)
            Assert.Equal(sample, TavroLZFCompression.DecompressBytes(TavroLZFCompression.CompressBytes(sample)));
        // In LZF one back reference covers at most 264 bytes and takes 3, so a thousand equal
        // bytes need four of them, about 12 bytes beside the first literal. A result above 30
        // would mean that runs are not folded.
        Assert.InRange(TavroLZFCompression.CompressBytes(samples[3]).Length, 5, 30);
        Assert.Equal("餅 and bread and bread", TavroLZFCompression.DecompressString(TavroLZFCompression.CompressString("餅 and bread and bread")));
        // Read as LZF, this asks for 264 bytes from 256 places back while nothing has been written
        // yet.
        Assert.Throws<InvalidDataException>(() => TavroLZFCompression.DecompressBytes([0xE0, 0xFF, 0xFF]));
        // The 5 announces six literal bytes, but only one follows.
        Assert.Throws<InvalidDataException>(() => TavroLZFCompression.DecompressBytes([5, 1]));
    }

    [Fact]
    public void Documents_bring_nothing_from_outside()
    {
        // The document must fail while it is being parsed, not come back with the entity filled
        // in.
        Assert.Throws<XmlException>(() => new TavroXML("<!DOCTYPE a [<!ENTITY b SYSTEM 'file:///etc/passwd'>]><a>&b;</a>"));
        // Holds all five characters that XML reserves, so a missing or doubled escape shows in the
        // round trip.
        string text = "<a> & \"b\" 'c'";
        Assert.Equal(text, TavroXML.DecodeData(TavroXML.EncodeData(text)));
    }

    [Fact]
    public void Small_talk_can_be_read_from_a_document()
    {
        IReadOnlyList<TavroRandomTalkMgr.TavroRandomTalkData> talks = [];
        // Of three talks one is left: neither the talk from the first block nor the one with the
        // misspelt "Gumpry" comes back. Exactly one line may be logged over this.
        Assert.Single(Heard.During(() => talks = RandomTalkDocument.Read("""
            <x><GameRandomTalks><RandomTalk personalityID="Grumpy" mode="LowHP"><Text id="old"/></RandomTalk></GameRandomTalks>
            <GameRandomTalks><RandomTalk personalityID="Grumpy" mode="Hungry"><Text id="a"/><Text id="b"/></RandomTalk><RandomTalk personalityID="Gumpry" mode="Hungry"><Text id="c"/></RandomTalk></GameRandomTalks></x>
            """)));
        var talk = Assert.Single(talks);
        Assert.Equal((TGC.Personality.Grumpy, TGC.RandomTalkMode.Hungry, "a b"), (talk.personalityID, talk.mode, string.Join(' ', talk.textIDs)));
    }

    [Fact]
    public void Texts_come_in_the_language_that_is_set()
    {
        using var game = new TestGame(Controls.Table);
        var texts = new SceneObject("texts").Add(new TavrolanguageMgr { languageXML = ["<x><Texts id='GLOBAL'><Text id='OK' value='Ok%br%Go'/></Texts></x>"] });
        // The ending tells why a text is missing: ERROR_0 before any document is loaded, ERROR_1
        // further down for an id that the loaded language does not have.
        Assert.Equal("OK_ERROR_0", texts.GetTranslateFromID("OK", toLower: false));
        texts.LoadXML();
        texts.SetLanguage(TavrolanguageMgr.Languages.ENGLISH);
        // The %br% in the document becomes a line break, and toLower acts on the finished text.
        Assert.Equal(("ok\ngo", "NO_ERROR_1"), (texts.GetTranslateFromID("OK", toLower: true), texts.GetTranslateFromID("NO", toLower: false)));
        texts.Object.Spawn();
        var label = new Label();
        // The converter is handed a label but no manager, so the manager has to be spawned, loaded
        // and set to a language before the sign appears.
        new SceneObject("sign") { Components = { new TavroLanguageConverter(label) { id = "OK", additionalText = "!" } } }.Spawn();
        Assert.Equal("Ok\nGo!", label.Text);
        Assert.Equal(("ja", "en"), (TavroGameData.GetLocaleLanguageID("JP"), TavroGameData.GetLocaleLanguageID("EN")));
        // The tag name has to match as a whole: the enclosing Texts element would have given
        // GLOBAL.
        Assert.Equal("OK", new TavroXMLNode(new TavroXML(texts.languageXML[0]).GetElementsByTagName("Text")[0]!).GetAttributes("id"));
    }

    [Fact]
    public void What_a_place_needs_again_and_again_is_at_hand_until_it_is_let_go()
    {
        using var game = new TestGame(Controls.Table);
        // The template's key carries the folder, while the calls below name only "turnip"; the
        // manager puts "Monsters/" in front.
        TavroAssetMgr.Templates.Add("Monsters/turnip", static () => new("turnip"));
        game.Loop.Sound.Bank = new([new("waltz", Bus.Music, static _ => new([], 1))]);
        TavroAssetMgr.AddEnemy("turnip");
        TavroAssetMgr.AddEnemy("turnip");
        // Neither a second request for the same enemy nor one for an unknown name may throw; the
        // unknown one is simply null when it is asked for.
        TavroAssetMgr.AddEnemy("nobody");
        TavroAssetMgr.AddBGM("waltz");
        Assert.Equal(
            ("Monsters/turnip", null, "waltz"),
            (TavroAssetMgr.GetEnemy("turnip")?.Name, TavroAssetMgr.GetEnemy("nobody"), TavroAssetMgr.GetBGM("waltz")?.Name));
        TavroAssetMgr.DestroyEnemy("turnip");
        // Runs after the turnip has been let go by itself, so clearing everything has to cope with
        // an entry that is already gone.
        TavroAssetMgr.DestroyAll();
        Assert.Equal((null, null), (TavroAssetMgr.GetEnemy("turnip"), TavroAssetMgr.GetBGM("waltz")));
    }

    [Fact]
    public void Of_two_buildings_of_one_name_the_first_counts()
    {
        var database = new SOGameDatabase();
        var hut = new SOBuildingData { id = "hut" };
        database.allBuildingData.Add(hut);
        database.allBuildingData.Add(new() { id = "hut" });
        // The lookup heeds upper and lower case, so "Hut" finds nothing and gives null.
        Assert.Equal((hut, null), (database.GetBuildingData("hut"), database.GetBuildingData("Hut")));
    }

    [Fact]
    public void A_document_comes_from_afar_and_whoever_waits_hears_it_also_when_none_comes()
    {
        using var game = new TestGame(Controls.Table);
        // Port 0 lets the system pick a free port, so that test runs side by side don't collide.
        using var door = new TcpListener(IPAddress.Loopback, 0);
        door.Start();
        // Answers a single connection, in the background because the test's own thread is busy
        // stepping the game.
        _ = Task.Run(async () =>
        {
            using var guest = await door.AcceptTcpClientAsync();
            var talk = guest.GetStream();
            await talk.ReadAtLeastAsync(new byte[4096], 16);
            // Content-Length has to agree with the body: <a>b</a> is 8 bytes.
            await talk.WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 8\r\nConnection: close\r\n\r\n<a>b</a>"u8.ToArray());
        });
        var fetcher = new TavroWWWXML();
        new SceneObject("fetcher") { Components = { fetcher } }.Spawn();
        Assert.Equal("b", Fetch($"http://{door.LocalEndpoint}/")?.xmlRoot?.InnerText);
        // From here on no one answers. The callback must come all the same, and the document of
        // the first request must not be handed out again.
        door.Stop();
        Assert.Null(Fetch($"http://{door.LocalEndpoint}/"));

        TavroXML? Fetch(string address)
        {
            bool isOver = false;
            fetcher.GetXml(address, "a.xml", "", "", () => isOver = true);
            // Only the callback ends this loop, which is why it has to come after a failed request
            // too. The game is stepped meanwhile so that the fetcher can go on.
            while (!isOver)
                game.Run(GameLoop.StepTime);
            return fetcher.GetRootXML();
        }
    }

    [Fact]
    public void A_number_in_parts_can_be_written_and_read()
    {
        var number = new TavroEncrypt();
        for (int i = 0; i < 6; i++)
            number.AddValue(1);
        // The value is the sum of the five parts: 1+2+1+1+1 = 6.
        Assert.Equal(("1,2,1,1,1", 6), (number.GetCombinationData(), number.GetValue()));
        var other = new TavroEncrypt();
        other.DecryptData(number.GetEncryptedData());
        // The encrypted form keeps the split itself and not just the sum.
        Assert.Equal("1,2,1,1,1", other.GetCombinationData());
        Assert.Equal("Encryption Success !!", Heard.During(TavroEncrypt.TestEncryption)[^1]);
        // Two padding signs leave one byte, no padding leaves three.
        Assert.Equal(("A", "ABC"), (Text("QQ=="), Text("QUJD")));

        number.SubValue(3);
        // Subtraction empties the parts from the front: 1 and 2 make up the 3, and the other three
        // parts stay as they were.
        Assert.Equal(("0,0,1,1,1", 3), (number.GetCombinationData(), number.GetValue()));

        static string Text(string code) => Encoding.ASCII.GetString(TizenDecrypt.base64Decode(code));
    }
}
