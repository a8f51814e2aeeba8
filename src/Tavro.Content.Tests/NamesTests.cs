/*
 * Runs the content checks over the real content, which must be free of mistakes, and over small
 * made-up pieces with known mistakes, whose reports are compared with expected texts. NameCheck
 * and DataBook gather mistakes as they go, so these are compared only after the last Read or after
 * Finish. NewTexts works on files in a folder, and TextTable on strings. Where a Player is made,
 * Begin is not called, as these checks need no game in progress.
 */
using Tavro.Content.Checks;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What the content names must exist: a name that means nothing is silent in play.</summary>
public class NamesTests
{
    [Fact]
    public void Everything_that_is_named_exists()
    {
        using var me = new Player();
        var mistakes = ContentCheck.Run(me.Game.Loop);
        // The mistakes themselves are the message, one to a line, so a failing run lists them all.
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    [Fact]
    public void Every_typo_is_told_with_its_place()
    {
        using var me = new Player();
        HashSet<string> found = [];
        // NameCheck writes into this set, so the same mistake told twice counts once.
        var names = new NameCheck(me.Game.Loop, found);

        // Right and wrong names stand side by side: of the two loots, log must pass and lgo must
        // be told. The place in a message is the path through the parents, as in isle/hut/sign.
        names.Read("isle",
        [
            new("chest")
                { Components = { new TavroInteractableObjectChest { Kind = "treasureChst", keyItemData = "keyRustd", loots = [("log", 1), ("lgo", 1)] } } },
            new("hut")
            {
                Children =
                {
                    new SceneObject("sign")
                    {
                        Components =
                        {
                            new TavroInteractableObjectRoadSign { Kind = "roadSign", popupString = "Signs/nowere", islandData = ["pawVilage"] },
                            new Heard("spot_fontain"),
                        },
                    },
                },
            },
        ]);
        // The wrong icon belongs to the category, so it is told under the category's own id, odds,
        // and not under the shop's.
        names.Read(new SOShopData
        {
            id = "shop_odd", shopLocalizeName = "Shops/shop_generl", transactionCompleteCue = "transction",
            shopItemData = [new() { category = new() { id = "odds", icon = "lampOyl" } }],
        }, "");
        names.Read(new SOUnitAnimationData { id = "frog", clips = new() { ["Skill"] = new(1, false) { Events = [new(0.5f, "ExecuteSkil")] } } }, "");

        string[] expected =
        [
            "isle/chest, keyItemData: there is no Item 'keyRustd'.",
            "isle/chest, loots: there is no Item 'lgo'.",
            "isle/chest, Kind: there is no InteractableObject 'treasureChst'.",
            "isle/hut/sign, popupString: there is no text 'Signs/nowere'. Texts stand in Text/en.txt.",
            "isle/hut/sign, islandData: there is no Island 'pawVilage'.",
            "isle/hut/sign, Cue: there is no sound 'spot_fontain'. Sounds are made in Sounds/Effects.cs.",
            "Shop 'shop_odd', shopLocalizeName: there is no text 'Shops/shop_generl'. Texts stand in Text/en.txt.",
            "Shop 'shop_odd', transactionCompleteCue: there is no sound 'transction'. Sounds are made in Sounds/Effects.cs.",
            "ShopItemCategory 'odds', icon: there is no icon 'lampOyl'. Things are made in Models/Things.cs, signs drawn in Models/Signs.cs.",
            "UnitAnimation 'frog', clips: Skill: nobody knows the event ExecuteSkil.",
        ];
        // Both sides are sorted, so the order of finding is free, but one mistake too many fails
        // just like one too few.
        Assert.Equal(expected.Order(), found.Order());
    }

    [Fact]
    public void What_a_story_reaches_for_must_be_there()
    {
        using var me = new Player();
        var story = new Flowchart("test")
        {
            ["Open"] =
            [
                new TavroFlow_IslandTeleporter { sceneItemName = "portal_cvoe" },
                new TavroFlow_IslandTeleporter { sceneItemName = "portal_cove" },
                new TavroFlow_IslandTeleporter { sceneItemName = "mark" },
            ],
        };
        // Of the three names, mark is an object in the scene and portal_cove stands in the list
        // handed in, so only portal_cvoe is left to tell.
        var fault = Assert.Single(StoryThingCheck.Find(
            [new SceneObject("test") { Components = { story }, Children = { new SceneObject("mark") } }], ["portal_cove"]));
        Assert.Contains("nothing is called 'portal_cvoe'", fault);
    }

    [Fact]
    public void What_is_new_in_English_is_put_into_every_language_for_its_translators()
    {
        string folder = Directory.CreateTempSubdirectory("tavro").FullName;
        string At(string file) => Path.Combine(folder, file);
        Directory.CreateDirectory(At("Script"));
        File.WriteAllText(At("en.txt"), "[Items]\nlog = Log\naxe = Axe\nbread = Bread\n\n[Hair]\nbun = Bun\n");
        File.WriteAllText(At("de.txt"), "[Items]\nlog = Scheit\nbread = Brot\n");
        File.WriteAllText(At("Script/en.txt"), "[Script]\n2 = Honk.\n1 = Good morning.\n");
        File.WriteAllText(At("Script/de.txt"), "[Script]\n1 = Guten Morgen.\n2 = Nöck.\n");

        // The second round must change nothing: the offer is already there as number 3 and must
        // not come again as 4.
        for (int times = 0; times < 2; times++)
            NewTexts.Write(folder, [("lostWhistle/Offer", "I had a whistle.")]);

        // What is translated stays as it is. What is missing comes in with ?= and the English
        // words, at the place it has in English: axe after log.
        Assert.Equal("[Items]\nlog = Scheit\naxe ?= Axe\nbread = Brot\n\n[Hair]\nbun ?= Bun\n", File.ReadAllText(At("de.txt")));
        Assert.Equal("[Script]\n2 = Honk.\n1 = Good morning.\n# lostWhistle/Offer\n3 = I had a whistle.\n", File.ReadAllText(At("Script/en.txt")));
        // The German lines keep their own order, 1 before 2. The new 3 follows 1, because 1 is the
        // line before it in English.
        Assert.Equal("[Script]\n1 = Guten Morgen.\n3 ?= I had a whistle.\n2 = Nöck.\n", File.ReadAllText(At("Script/de.txt")));
        Assert.Equal(["Script/de.txt, line 3: I had a whistle.", "de.txt, line 3: Axe", "de.txt, line 7: Bun"], NewTexts.FindOpen(folder));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_text_that_stands_twice_is_told_with_both_its_places()
    {
        var german = new TextTable();
        german.Read("de.txt", "[Items]\nlog = Scheit\naxe ?= Axe\n");
        german.Read("Script/de.txt", "[Items]\n# wood\nlog = Klotz\nbread: Brot");
        Assert.Equal(["Script/de.txt, line 3: 'Items/log' stands already in de.txt, line 2.", "Script/de.txt, line 4: it has no '=', so nobody ever reads it."], german.Mistakes);
        Assert.Equal(["Items/log"], german.Terms.Keys);      // an axe is called as in English until somebody has translated it
    }

    [Fact]
    public void A_table_tells_row_and_column_of_a_typo()
    {
        using var me = new Player();
        var book = new DataBook();
        (string Id, string Needs, string Gives)[] rows =
            [("bread", "pawCoin 3", "HP 5"), ("cake", "pawCoin 3, wheet 2", "HP 5, HB 5"), ("pie", "pawCoin two", "HP 5%")];
        // With this as the only item, pawCoin is found and wheet is not.
        book.Database.allItemData.Add(new() { id = "pawCoin" });
        book.Add(tables =>
        {
            foreach (var (id, needs, gives) in tables.Each(rows, row => row.Id, "_cakes"))
            {
                tables.Changes(gives);
                // Link is given the reading as a function, which may run after this round of the
                // loop. needs is a new variable in each round, so the function still reads its own
                // row.
                tables.Link(() => tables.Materials(needs));
            }
        });
        book.Finish();
        // Whatever stands before _cakes in a message is cut off; a message without that word would
        // throw here, as IndexOf gives -1. The row bread and the 5% of pie must bring no mistake.
        Assert.Equal([
            "_cakes 'cake', gives: there is no UnitAttributes 'HB'.",
            "_cakes 'cake', needs: there is no item 'wheet'.", "_cakes 'pie', needs: 'two' is no number.",
        ], book.Mistakes.Select(mistake => mistake[mistake.IndexOf("_cakes", StringComparison.Ordinal)..]));
    }
}
