/*
 * Holds the journal's pages for the main story and picks the one that fits the present moment.
 * Each page belongs to an errand and carries a condition, its texts and, where needed, functions
 * that choose a step or a count. Find takes an errand's pages in the order of the table and
 * returns the first whose condition holds, or else the last. The small helpers at the end answer
 * what the pages ask about the island, a finished fight and the carrots. Nothing is remembered
 * between calls, so the answer follows the state of the game.
 */
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Waiting;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Stories;

/// <summary>What Wren writes into the players' journal while the main story goes on. Whoever reads it knows where to go.</summary>
internal static class Journal
{
    /// <summary>
    /// Five pages of prologue_damp share these two texts, so that only the step lines change while
    /// the prologue moves on. On the first of them Step gives 0 until the player is within 6 of the
    /// sword, and then 1: "Follow Wren" gives way to "Take the sword", and the goal in At changes
    /// from Wren to the sword. Step lines and At are written in the same order, so a step added in
    /// one needs its place in the other, with an empty name where there is nothing to point to.
    /// </summary>
    private const string Damp = "You are lost. Wren has written it down, so it is official.", Picnic = "Follow Wren west, over to The Thumb. There is a picnic.";

    /// <summary>
    /// These ids are compared with the id of the current island in IsOn, so they must match the
    /// game's data to the letter. In the pages, On is written in step order like At: the honeycombs
    /// have Thumb and then Town, beside the beehives and then Quill. The three witnesses repeat one
    /// step line three times for this reason. The words stay the same, but NextWitness can choose
    /// another island and another person each time, while WitnessCount gives the number separately.
    /// </summary>
    private const string Farm = "thunderbunnFarm", Town = "pawVillage", Thumb = "westPawField", Reach = "upriverField", Cellar = "lostPropertyCellar",
        Peak = "hatstandPeak", Cove = "oddSockCove", Light = "homingLight", Pocket = "insidePocket";

    /// <summary>Of those of an errand the first whose moment it is counts, and when it is over the last.</summary>
    private static readonly StoryPage[] _pages =
    [
        // ---- the prologue
        new("prologue_damp", static () => Now.IsAt("Prologue1", Switch_B), Damp, Picnic, "Follow Wren", "Take the sword")
            { Step = static () => IsNear("sword", 6) ? 1 : 0, At = [Wren, "sword"] },
        new("prologue_damp", static () => Now.IsAt("Prologue1", Switch_C), Damp, Picnic, "Pop the Lyme"),
        new("prologue_damp", static () => Now.IsAt("Prologue1", Switch_D), Damp, Picnic, "Follow Wren", "Dodge the goose")
            { Step = static () => IsNear("crossing", 9) ? 1 : 0, At = [Wren, Goose] },
        new("prologue_damp", static () => Now.IsAt("Prologue2", Switch_A), Damp, Picnic, "Cross over to The Thumb"),
        new("prologue_damp", static () => Now.IsAt("Prologue2", Switch_B), Damp, Picnic),
        new("prologue_damp", Always, "There is an old man who has been worrying about you since six.", "Take the east road to Pawport, to the office.", "Go to Pawport, east") { Place = Town },
        new("macaron_kill_lyme", Always, "Five puddings robbed a picnic. One of the victims was called Kevin.", "Pop five Lymes near Dulcie's picnic. Gently.", "Pop Lymes 0/5") { Place = Thumb },
        new("prologue_ruleNine", Always, "Unclaimed persons are kept somewhere dry. There is one dry place.", "Meet Tolliver at Bunfall Farm, south of Pawport.", "Go south to Bunfall Farm") { Place = Farm, At = [Tolliver] },
        new("prologue_carrot", static () => Now.Since(Switch_A), "Nobody came in the night. The carrots didn't notice.",
            "Water them once a day. When they look ready, pull one.", "Water the carrots", "Pull the first carrot") { Step = CareForCarrots },
        new("prologue_carrot", Always, "If you want to eat here in two days, you have to begin now.",
            "Till, sow and water one carrot, then sleep in the bed by the house.",
            "Till a piece of soil", "Sow a carrot", "Water it", "Sleep in the bed by the house")
            {
                Step = static () => Now.IsAt("Prologue4", Switch_B) ? 0 : Now.IsAt("Prologue4", Switch_C) ? 1 : Now.IsAt("Prologue4", Switch_D) ? 2 : 3,
                Place = Farm, At = ["first_soil", "", "", "bed_porch"],
            },

        // ---- chapter 1
        new("droppedBelonging", Always, "Bertram has lost his mailbag. He can't fetch it, because he would have to land.", "Find it in the middle of The Thumb: follow the letters. Then bring it to Bertram, at his mailbox in Pawport.",
            "Follow the letters to the mailbag 0/1", "Bring it to Bertram") { On = [Thumb, Town], At = ["mailbag", Bertram] },
        new("packageAlby", Always, "A parcel for somebody lost. It has been in the bag longer than the bird.", "Take it to Tolliver, at the office in Pawport.", "Take the parcel to Tolliver") { On = [Town], At = [Tolliver] },
        new("whatSpellbook_1", static () => Now.IsStep("whatSpellbook_1", Switch_A), "The book refuses to be opened, and sulks.",
            "Show it to Professor Quill, at the library in Pawport.", "Show the book to Professor Quill") { On = [Town], At = [Quill] },
        new("whatSpellbook_1", Always, "The book wants feeding, and it isn't particular about fingers.",
            "Three honeycombs for Professor Quill: from the hives in the north of The Thumb, or from a B.",
            "Honeycombs 0/3", "Bring them to Professor Quill") { On = [Thumb, Town], At = ["beehives", Quill] },
        new("whatSpellbook_2", Always, "Somebody has read the book empty. It wants filling up, with pudding.",
            "Five jelly wobbles for Professor Quill. Lymes have them, on The Thumb.", "Jelly wobbles 0/5",
            "Bring them to Professor Quill") { On = [Thumb, Town], At = ["", Quill] },
        new("useFirstMagicSkill", Always, "Page one must be read aloud, and not near curtains.",
            "Leave Pawport and cast the fireball once, at any stray.", "Cast the fireball at a stray") { On = [Thumb] },
        new("askAlbySpellbook", Always, "Inside the cover it says: To whoever keeps it next.",
            "Ask Bertram who sent the parcel. He is at his mailbox in Pawport.", "Ask Bertram about the parcel") { On = [Town], At = [Bertram] },
        new("findRelic_1", static () => Now.Is(Milestone.LampIsKnown) && Now.IsStep("findRelic_1", Switch_A),
            "There was a lamp that showed lost things the way home. You are a lost thing.",
            "Look for its wick in the bowl, in the far west of The Thumb.", "Go to the bowl on The Thumb") { Place = Thumb, At = ["gate_jelly"] },
        new("findRelic_1", static () => Now.Is(Milestone.LampIsKnown), "A wall of jelly is guarding a wedding. It is a bit afraid of your book.", "Melt it with a fireball.", "Get past the wall") { On = [Thumb], At = ["gate_jelly"] },
        new("findRelic_1", static () => Now.Is(Switch_K), "The wall has let you in, and it said pardon.",
            "Walk into the bowl, on The Thumb.", "Walk into the bowl") { On = [Thumb], At = ["relic_pillar_1"] },
        new("findRelic_1", static () => Now.Is(Switch_L), "The wall has let you in, and it said pardon.", "Walk into the bowl, on The Thumb."),
        new("findRelic_1", static () => Now.Is(Switch_M), "The party is over. It was over eleven years ago, but now he knows.",
            "Take the wick from the pillar, in the bowl on The Thumb.", "Take the Wick") { On = [Thumb], At = ["relic_pillar_1"] },
        new("findRelic_1", Always, "The wick bends north, whichever way you hold it.", "Show it to Tolliver, at the office in Pawport.",
            "Show the Wick to Tolliver") { On = [Town], Title = "It Leans", At = [Tolliver] },
        new("defeatBoss_1", Always, "Nobody cut him, nobody gave the speech, and he is sitting on the wick.", "Beat him, in the bowl on The Thumb. Bring something to drink.", "Beat His Wobbliness", "Walk into the bowl")
            { On = [Thumb], Step = static () => AfterFight(Thumb, "defeatBoss_1") },

        // ---- chapter 2
        new("bridge_tomorrow", static () => Now.HasSleptOn("findRelic_1"), "A lamp needs a wick, a glass and a flame. It stood in the north.",
            "Go to the bridge, by way of Pawport.", "Go to the bridge") { On = [Town] },
        new("bridge_tomorrow", Always, "A lamp needs a wick, a glass and a flame. It stood in the north.", "Sleep at the farm. Tomorrow, take the bridge.", "Sleep until morning") { Place = Farm, At = ["bed_porch"] },
        new("pathToTheNorth_1", Always, "The bridge is lost, and the lamp is on the other side.", "Talk to Magda, at the smithy on Pawport's harbour. Softly.", "Talk to Magda") { On = [Town], At = [Magda] },
        new("pathToTheNorth_2", Always, "Trees with a red ribbon have said yes.", "Twenty logs for Magda. There are oaks on your farm, on The Thumb and on the Reach.", "Logs 0/20", "Talk to Magda") { On = ["", Town], At = ["", Magda] },
        new("pathToTheNorth_3", Always, "Magda has asked for stones, and said sorry to them in advance.",
            "Fifteen stones for Magda, from rocks with a red ribbon.", "Stones 0/15", "Talk to Magda") { On = ["", Town], At = ["", Magda] },
        new("pathToTheNorth_4", Always, "Five people must stamp the bridge. Each of them has lost something.",
            "Ask Tolliver, Dulcie and Barge in Pawport, Bertram about Nana Pippin, and Magda about the fort.",
            "Stamps 0/5", "Talk to Magda") { On = ["", Town], Place = Town, At = ["", Magda] },
        new("pathToTheNorth_5", Always, "There will be hammering all night, and a lot of apologising.",
            "Sleep, then see Magda at the river on Teaspoon Reach.", "Sleep until morning",
            "Meet Magda at the river") { On = ["", Reach], Step = static () => Chapter2.IsBuilt ? 1 : 0, Place = Farm, At = ["bed_porch", "bridge_north"] },
        new("pathToTheNorth_6", Always, "Magda put a boulder down, to have her hands free.", "Put the dynamite in front of it, north of the bridge on Teaspoon Reach.", "Ask the boulder, politely") { On = [Reach], At = ["boulder"] },
        new("pathToTheNorth_7", static () => Now.Is(Milestone.BoulderIsGone), "The way north is free. The boulder has gone to sea.",
            "Go north, to Hatstand Peak, and read the sign.", "Go to Hatstand Peak",
            "Knock at the sign") { Step = static () => IsOn(Peak) ? 1 : 0, Place = Peak, At = ["sign_peak"] },
        new("pathToTheNorth_7", Always, "Somebody lives in the mountain, and he has been tidying up.", "Follow the lamps up Hatstand Peak, to the counter.",
            "Follow the lamps up", "Ring the bell") { On = [Peak], Step = static () => IsNear("cloak_counter", 9) ? 1 : 0, At = ["cloak_counter"] },

        // ---- chapter 3
        new("pathToTheNorth_8", static () => Now.Is(Milestone.TicketIsWanted),
            "The mountain is a cloakroom. It has waited a hundred years for somebody with a ticket.",
            "Ask Wren for lost tickets, at the office in Pawport.", "Ask Wren about lost tickets") { On = [Town], At = [Wren] },
        new("pathToTheNorth_8", static () => Now.Is(Switch_U), "Your ticket is filed in the Cellar. The files are on strike.",
            "Meet Wren at the cellar door, beside the office.", "Go to the cellar door") { On = [Town], At = ["cellar_door"] },
        new("pathToTheNorth_8", static () => Now.Is(Switch_V), "Wren has lent you a pencil. She has never lent anybody a pencil.",
            "Find the last room of the Cellar. It moves at night.", "Find the last room", "Beat the trunk", "Open the chest")
            {
                On = [Cellar],
                Step = static () => GameLoop.Current.Scenes.Find("ticket_chest") != null ? 2
                    : !IsOn(Cellar) || GameLoop.Current.Scenes.Find("trunk_uncollected") != null ? 0
                    : Chapter3Cellar.IsTrunkBeaten ? -1
                    : 1,
                At = ["", "", "ticket_chest"],
            },
        new("pathToTheNorth_8", Always, "You have a ticket. It may even be yours.", "Take it up to the counter on Hatstand Peak.",
            "Take the ticket to Hatstand Peak") { Title = "Number Seven", Place = Peak, At = ["cloak_counter"] },
        new("defeatBoss_2", Always, "Your ticket was for an umbrella. The umbrella has been served.", "Go up to the summit of Hatstand Peak, to be returned forcefully.", "Go up to the summit", "Beat the Attendant")
            {
                On = [Peak], At = [Attendant, ""],
                Step = static () => AfterFight(Peak, "defeatBoss_2") is -1 ? -1 : GameLoop.Current.Scenes.Find("boss_crystalGuardian") != null ? 1 : 0,
            },
        new("findRelic_2", static () => Now.Is(Switch_Z), "The glass of the lamp stands on the Attendant's top shelf.",
            "Climb to the pillar above the summit of Hatstand Peak.", "Fetch the glass from the pillar") { On = [Peak], At = ["relic_pillar_3"] },
        new("findRelic_2", static () => Now.Is(Switch_A1), "The glass was here yesterday. In a cloakroom that is a terrible sentence.", "Look closely at the empty pillar.", "Look closer") { On = [Peak], At = ["relic_pillar_3"] },
        new("findRelic_2", static () => Now.Is(Switch_B1), "A thread of red wool, in a bow. It leads down to Pawport.",
            "Report it to Wren. Everybody seems to be at the fountain.", "Go to the fountain in Pawport") { Place = Town, At = ["fountain"] },
        new("findRelic_2", static () => Now.Is(Milestone.ShoesAreLost), "The bridge, the glass, the shoes: the same red wool each time.",
            "Follow the thread east, to Odd Sock Cove, and along the beach.", "Follow the red thread", "Follow the thread 0/3")
            {
                On = [Cove], Title = "Every Left Shoe", Step = static () => IsOn(Cove) ? 1 : 0,
                Count = static () => Now.IsStep(Chapter3.Glass, Switch_C) ? 2 : Now.IsStep(Chapter3.Glass, Switch_B) ? 1 : 0,
            },
        new("findRelic_2", static () => Now.Is(Switch_D1), "It tidies up, it dances, and it ties bows. Wren will need a new form.", "See who lives in the nest of socks on Odd Sock Cove.", "Beat the captain", "Beat the captain")
            {
                On = [Cove], Title = "Every Left Shoe", At = ["sock_nest", ""],
                Step = static () => SceneStray.IsAnyUp ? 1 : IsOn(Cove) && Now.IsStep(Chapter3.Glass, Switch_E) ? -1 : 0,
            },
        new("findRelic_2", static () => Now.Is(Switch_E1), "611 socks, and something behind them that shines.",
            "Go to the pillar, at the end of the beach on Odd Sock Cove.",
            "Take the Glass") { On = [Cove], Title = "Every Left Shoe", At = ["relic_pillar_2"] },
        new("findRelic_2", Always, "The thief had put the glass in a sock, so that it wouldn't be cold.",
            "Take it to Tolliver, at the office in Pawport.", "Show the Glass to Tolliver") { On = [Town], Title = "Quite Safe", At = [Tolliver] },

        // ---- chapter 4
        new("lightTheLamp", static () => Now.Is(Milestone.GlassIsShown), "You have a wick, a glass, and a key on a string. Tolliver has a suitcase, and stays.",
            "Take the boat lift, near the summit of Hatstand Peak.", "Take the boat lift") { On = [Peak], At = ["portal_light"] },
        new("lightTheLamp", static () => Now.Is(Switch_H1), "It is tall. Tolliver will want to know.", "Go up to the lamp on the hill, and put in wick and glass.", "Go up to the lamp") { On = [Light], At = ["lamp"] },
        new("lightTheLamp", Always, "Wick and glass are in. It wants a flame, and it wants yours.", "Cast the fireball at the lamp.", "Light the lamp") { On = [Light], At = ["lamp"] },
        new(Chapter4.Feast, Always, "The light is on, and everything lost is on its way home.",
            "Go down to Pawport. There is a feast on the square, at dusk.", "Be on the square at dusk") { On = [Town], At = ["fountain"] },
        new(Chapter4.Bed, Always, "The lamp calls whoever has lost something. Somebody has lost you.", "Sleep at the farm.", "Sleep until morning") { Place = Farm, At = ["bed_porch"] },
        new(Chapter4.Witnesses, Always, "Doors, hats, signs and the light: all gone. Somebody has tucked everybody in.",
            "Ask three witnesses: Nana Pippin and Magda in Pawport, Tilly at the fort on Teaspoon Reach.", "Witnesses 0/3", "Witnesses 0/3", "Witnesses 0/3")
            { Count = static () => Chapter4.WitnessCount, Step = static () => Chapter4.NextWitness, On = [Town, Town, Reach], At = [Nana, Magda, Tilly] },
        new(Chapter4.Bait, Always, "It is tall, it has no feet, it waves, and it cries.",
            "Meet Wren at the workbench on your farm. Bring a sock, a button and a teaspoon.", "Go to the workbench on the farm",
            "Make the most losable thing") { Step = static () => Now.HasHappened("Losable") ? 1 : 0, Place = Farm, At = ["workbench_farm"] },
        new(Chapter4.Dock, Always, "The bait is ready. It has tried to leave twice.", "Lay it on the dock of your farm, at dusk.", "Lay the bait on the dock at dusk") { On = [Farm], At = ["event_dock"] },
        new("whoIsThat", static () => Now.Is(Switch_R1), "It has no feet, and a thumb as big as a boat.", "Follow the prints: one at your porch, one on the beach of Teaspoon Reach, one on Hatstand Peak.", "Prints 0/3", "Prints 0/3", "Prints 0/3")
            {
                Count = static () => Print.SeenCount, Step = static () => Print.Next,
                On = [Farm, Reach, Peak], At = ["trunk", "trunk_landing", "cloak_counter"],
            },
        new("whoIsThat", static () => Now.Is(Switch_S1), "It came to the cloakroom and wanted to be handed in.",
            "Take the boat lift, and follow the last prints to the hill in the west of the Homing Light.",
            "Follow the prints on the Homing Light") { Place = Light, At = ["pocket_seam"] },
        new("whoIsThat", Always, "A hill with a button is a pocket. This one smells of Dulcie's bread.", "Go in.", "Go into the pocket") { On = [Light], At = ["pocket_seam"] },
        new("defeatBoss_3", Always, "He has one of everything, and he is still looking.", "Stand up to him, in the pocket on the Homing Light.", "Stand up to him", "Go into the pocket")
            { On = [Pocket, Light], At = ["", "pocket_seam"], Step = static () => AfterFight(Pocket, "defeatBoss_3") },
        new("theOtherMitten", static () => Now.Is(Switch_W1), "He is a left. You know where there is a mitten.",
            "Open your trunk, on the porch of your farm.", "Open your trunk") { On = [Farm], At = ["trunk"] },
        new("theOtherMitten", Always, "One red mitten, stitched with an R. Somebody has a ticket for it.",
            "Take it to him, in the pocket on the Homing Light.", "Take the mitten to Lefty") { On = [Pocket], At = ["lefty_sits"] },
        new(Chapter4.Keeper, Always, "Nobody came for you. They all live here.", "Ask Wren, at the office in Pawport, what people have lost today.", "See Wren at the office") { On = [Town], At = [Wren] },
    ];

    /// <summary>
    /// Must stay below _pages: static fields are initialised in the order in which they are
    /// written, and above it the table would still be null when ToLookup runs. The lookup keeps the
    /// pages of one errand in table order, which Find depends on, even if pages of other errands
    /// stand between them. It also answers for an errand without pages, with an empty sequence
    /// instead of an exception. Missing uses Contains on it to list the main quests for which no
    /// page has been written.
    /// </summary>
    private static readonly ILookup<string, StoryPage> _byQuest = _pages.ToLookup(static page => page.Quest);

    /// <summary>All that can stand there, for whoever checks it.</summary>
    public static IEnumerable<string> Texts => _pages.SelectMany(static page => page.Texts);

    /// <summary>Whom and what it sends the players to.</summary>
    public static IEnumerable<(string Place, string Name)> Goals =>
        _pages.SelectMany(static page => page.At.Where(static name => name.Length > 0).Select(name => ($"Journal, {page.Quest}", name)));

    /// <summary>Errands of the main story about which it says nothing.</summary>
    public static IEnumerable<string> Missing =>
        SOGameDatabase.core.allObjectiveData.Where(static quest => quest.isMainQuest && !_byQuest.Contains(quest.id)).Select(static quest => quest.id);

    /// <summary>Null for an errand that is not of the main story.</summary>
    public static StoryPage? Find(string quest)
    {
        // Stays null only if the loop finds no page at all, which is how a caller learns that the
        // journal has nothing on this errand. As soon as an errand has one page, the result is a
        // page, whatever the conditions say.
        StoryPage? last = null;
        // The first page that fits wins, so the order in the table is part of the logic.
        // findRelic_1 shows it: its first page asks for LampIsKnown and for step Switch_A, its
        // second for LampIsKnown alone. While both hold, the player is sent to the bowl; once the
        // step has passed, the second page tells him to melt the wall. Were the two swapped, the
        // page about the way there would not be shown.
        foreach (var page in _byQuest[quest])
        {
            // Set before the condition is asked, so that a page which doesn't fit is still kept as
            // the answer in case none below it fits either. Moving this behind the check would
            // turn the fallback into null.
            last = page;
            // Conditions are asked one at a time and only as far as needed: those below the first
            // match are not run. They read the state of the game at this moment, so two calls for
            // the same errand can give different pages.
            if (page.IsNow())
                break;
        }
        // Either the page that ended the loop or the last one of the errand. For findRelic_2 six
        // conditions are tried, from Switch_Z to Switch_E1, and if none holds the seventh page
        // sends the player to Tolliver with the glass. Whatever is put at the end of an errand
        // therefore also has to read well when nothing else applies.
        return last;
    }

    /// <summary>
    /// Ends the list of each errand in the table and is the only condition of those with a single
    /// page. A page placed below it in the same errand would not be reached by Find, so new pages
    /// with a condition go above it. Find would fall back to the last page even without it, but
    /// with it the table says so itself.
    /// </summary>
    private static bool Always() => true;
    /// <summary>
    /// False also while there is no island manager or no current island, since null equals none of
    /// the ids. AfterFight builds on this: an errand not yet completed gives 0, a completed one
    /// gives -1 on the island of the fight and 1 anywhere else, or while no island is known. For
    /// defeatBoss_1 that means "Beat His Wobbliness", then no step on The Thumb, or "Walk into the
    /// bowl" for whoever is elsewhere. The page of defeatBoss_2 passes on only the -1 and otherwise
    /// looks for the boss in the scenes.
    /// </summary>
    private static bool IsOn(string island) => TavroIslandManager.core?.currentIslandSOData?.id == island;

    /// <summary>
    /// Nothing where somebody has just been beaten: what follows begins by itself. Whoever fell together with him has to go there once more.
    /// </summary>
    private static int AfterFight(string island, [Asks("objective")] string quest) =>
        !Now.IsQuest(quest, TGC.ObjectiveState.Completed) ? 0 : IsOn(island) ? -1 : 1;

    /// <summary>Nothing while they grow, or are out of sight.</summary>
    private static int CareForCarrots()
    {
        // Ripe comes before dry. With one carrot ready and another unwatered the step is 1, "Pull
        // the first carrot", and the watering has to wait. The numbers are positions in the step
        // lines of the page that uses this method, so the two must be changed together.
        if (Prologue4.HasPlot(static plot => plot.IsPayoutReady))
            return 1;
        // A plot counts as thirsty only if something is sown in it; bare soil without water is
        // passed over. One such plot is enough for 0, "Water the carrots". With every sown plot
        // watered and none ready, or with no plot to be found, the result is -1.
        return Prologue4.HasPlot(static plot => plot is { seedData: not null, IsWatered: false }) ? 0 : -1;
    }
}
