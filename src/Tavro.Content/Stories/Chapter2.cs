/*
 * Tells in town how the bridge is lost and what has to be brought before Magda builds a new one.
 * Make() plays WhoHadIt on a day after the Wick was shown, and its end sets BridgeIsLost and
 * begins the quest Asking. From there Topics() leads through Magda's talks, each of which hands in
 * one quest and begins the next: Asking, Logs, Stones, Stamps, Doors. MakeNight() then lets the
 * hammering be heard, and IsBuilt answers true once the players have slept on Stamps. Nearly all
 * conditions rest on the main event and the state of these quests.
 */
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;
using static Tavro.Game.TGC_GlobalVariable.GlobalVariable;

namespace Tavro.Content.Stories;

/// <summary>The Bridge, in town: somebody has lost it, and nobody may build another one before five people have been asked.</summary>
internal static class Chapter2
{
    /// <summary>The pages of the journal, one after the other.</summary>
    public const string Tomorrow = "bridge_tomorrow";
    /// <summary>
    /// Begins at the end of WhoHadIt and is handed in by merely talking to Magda: Main_Favour asks
    /// for IsOn(), not IsReady(), and takes no items.
    /// </summary>
    public const string Asking = "pathToTheNorth_1";
    /// <summary>
    /// Begins in Main_Favour. Main_Logs waits until it is Completed, and then HandIn() takes the
    /// items, as its default is takes: true.
    /// </summary>
    public const string Logs = "pathToTheNorth_2";
    /// <summary>
    /// Begins in Main_Logs and is handed in by Main_Stones, which gives out the committee's list
    /// and begins Stamps.
    /// </summary>
    public const string Stones = "pathToTheNorth_3";
    /// <summary>
    /// Its talk does not wait for Completed, but for all the errands of CommitteeErrands to be
    /// Done. IsBuilt also leans on this quest: a night slept after it is what puts the bridge
    /// there.
    /// </summary>
    public const string Stamps = "pathToTheNorth_4";
    /// <summary>
    /// Begins in Main_Stamps, on the evening before the bridge stands. Its step tells whether the
    /// hammering has been heard: Switch_A before, Switch_B from the start of that scene.
    /// </summary>
    public const string Doors = "pathToTheNorth_5";
    public const string Boulder = "pathToTheNorth_6";
    public const string Knocking = "pathToTheNorth_7";

    /// <summary>
    /// Held is one name for whatever is in somebody's hand, be it list, log, tool or fluff, so
    /// TakeAway(Held) has to come before the next thing is held. The goose has two names, the one
    /// that walks about and the one that sits by the forge; a scene hides the first while the
    /// second is there, or there would be two. Paper works like Held: the sheet with four stamps is
    /// taken away before the one with six is laid.
    /// </summary>
    private const string Town = "pawVillage", Held = "in_her_hand",
        WalkingGoose = "goose", HatchingGoose = "goose_forge", LampPost = "magda_lamp", Paper = "committee_paper";

    /// <summary>Where everybody stands when the bridge is gone. Magda stands behind a lamp post, as far as that is possible.</summary>
    private static readonly (string Who, float X, float Z)[] _crowd =
        [(Wren, 53, 36.4f), (Tolliver, 51.2f, 36), (Dulcie, 54.9f, 36.2f), (Barge, 56.4f, 35), (Magda, 49.5f, 34.6f)];

    /// <summary>The bridge stands there in the morning, and whoever has built it sits on it.</summary>
    public static bool IsBuilt => Now.Since(Milestone.BridgeIsCrossed) || Now.Is(Milestone.BridgeIsLost) && Now.HasSleptOn(Stamps);

    /// <summary>
    /// True from the moment the quest is accepted until it is handed in, whether or not everything
    /// has been found. Outside BridgeIsLost it is false, whatever the quest's state.
    /// </summary>
    private static bool IsOn(string quest) => Now.Is(Milestone.BridgeIsLost) && (Now.IsQuest(quest, TGC.ObjectiveState.InProgress) || IsReady(quest));
    /// <summary>
    /// Narrower than IsOn(): whatever is ready is also on. With all logs found, Main_Logs and
    /// Main_NoHurry can therefore both hold, and Order = Topic.Last puts the small talk behind.
    /// </summary>
    private static bool IsReady(string quest) => Now.Is(Milestone.BridgeIsLost) && Now.IsQuest(quest, TGC.ObjectiveState.Completed);

    /// <summary>Paid and finished where nobody stands who could be glad about it.</summary>
    public static Command[] Finish(string quest) =>
    [
        new TavroFlow_CompleteQuest { objectiveSOData = quest }, new TavroFlow_GiveQuestRewards { objectiveSOData = quest },
        new TavroFlow_FinishQuest { objectiveSOData = quest, showNotification = true },
    ];

    /// <summary>
    /// Main_NoHurry and Main_Warm share SLOT_13, so whoever has heard one of them does not hear the
    /// other on the same day. In Main_Stamps the first All() belongs to CommitteeErrands and the
    /// second goes through the errands: with four of five Done it is false. The goose by the forge
    /// is spawned after the walking one is hidden, and they change back before the camera returns.
    /// The tools' talks come from Tools(), which is run anew with each call.
    /// </summary>
    public static IEnumerable<Topic> Topics() =>
    [
        // ---- O: the evening before
        new(Tolliver, "Main_NotInBed", static () => Now.Is(Milestone.WickIsShown), Say(Tolliver, Default, "Not in bed? The bridge won't run away.")) { Order = Topic.Last },
        new(Wren, "Main_Calendar", static () => Now.Is(Milestone.WickIsShown), Say(Wren, Smile, "Tomorrow. I've put the bridge in the calendar.")) { Order = Topic.Last },

        // ---- P: Magda, and a committee
        .. Tools(),
        new(Magda, "Main_Stones", static () => IsReady(Stones),
        [
            .. Chapter1.HandIn(Stones),
            Prologue.Begin(Stamps),
            Move(Magda, Gesture.Count, 1.6f),
            See("Magda counts them. She counts them again, because it was nice."),
            Say(Magda, Surprised, "(you brought exactly fifteen. nobody ever counts for me.)"),
            Say(Magda, Default, "(now the committee. five people, five stamps.)"),
            Hold(Magda, Held, 0.5f, static () => StoryThings.Plain("Committee 0", static () => Paperwork.Committee(0))),
            See("She gives you a list, written very small: tolliver, nana pippin, dulcie, barge, tilly."),
            TakeAway(Held),
            Say(Magda, Think, "(each of them has lost something. they can't stamp while they're looking.)"),
            .. Choose(
                Yes("I'll find it all.", Say(Magda, Smile, "(take gloves. one of them has lost her temper, and it's still out there.)")),
                Yes("And what have you lost?", Heart(), Say(Magda, Sad, "(my voice. it'll be somewhere loud.)"))),
        ]),
        // She counts favours: stamps get lost.
        new(Magda, "Main_Stamps", static () => IsOn(Stamps) && CommitteeErrands.All().All(static errand => Now.IsQuest(errand.Quest, TGC.ObjectiveState.Done)),
        [
            .. Chapter1.HandIn(Stamps),
            Prologue.Begin(Doors),
            Hide(WalkingGoose),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = HatchingGoose },
            LayPaper(stamps: 4),
            PlayersAt("at_stamps", "at_stamps_too"),      // whoever came from the east would hide the goose
            PlayersLookAt("paper_lies"),
            Watch("cam_stamps"),
            See("On the committee's paper are four stamps. Where the fifth was, there is a bite."),
            Say(Magda, Scared, "(there were five.)"),
            Look(Magda, HatchingGoose),
            PlayersLookAt(HatchingGoose),
            See("The goose sits beside the forge. It has never sat so straight."),
            .. Choose(
                Yes("Ask the goose.", Heart(Goose), Sound("story_honk"), Say(Goose, Default, "Honk.")),
                Yes("Lift the goose.", See("Magda lifts it. It goes on sitting, in the air."))),
            See("It gets up. Under it, quite warm, lies a corner of paper with a stamp."),
            Say(Magda, Smile, "(it wasn't stealing. it was hatching it.)"),
            Walk(Goose, "paper_lies"),
            TakeAway(Paper),
            LayPaper(stamps: 6),
            Leave(Goose, "goose_across"),
            See("The goose walks across the paper, from one bank to the other, with wet feet."),
            LookAtPlayers(Magda),
            Say(Magda, Surprised, "(six. it's never been six.)"),
            Say(Magda, Smile, "(go to bed. cover your ears.)"),
            new TavroFlow_DespawnCharacterEvent { sceneItemName = HatchingGoose },
            Show(WalkingGoose),
            TakeAway(Paper),
            new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0.6f },
        ]),

        // ---- with empty hands, and after it: once a day, for it takes many
        new(
            Magda, "Main_NoHurry", static () => (IsOn(Logs) || IsOn(Doors)) && !Now.WasToday(SLOT_13), Now.NoteToday(SLOT_13),
            Say(Magda, Smile, "(no hurry. the river's still there, it was only the bridge.)")) { Order = Topic.Last },
        new(
            Magda, "Main_Warm", static () => (IsOn(Stones) || IsOn(Stamps)) && !Now.WasToday(SLOT_13), Now.NoteToday(SLOT_13),
            Say(Magda, Default, "(you can also just stand here. it's warm.)")) { Order = Topic.Last },
        new(Magda, "Main_Shy", static () => Now.Is(Milestone.BridgeIsCrossed), Say(Magda, Scared, "(is it still there? perhaps it's shy.)")) { Order = Topic.Later },
        new(Magda, "Main_Quietly", static () => Now.Is(Milestone.BoulderIsGone), Say(Magda, Smile, "(did it go quietly?)")) { Order = Topic.Later },
    ];

    /// <summary>The committee's paper, on the ground before the forge.</summary>
    private static Command LayPaper(int stamps) =>
        Lay(Paper, "paper_lies", () =>
        {
            // Stories has to be written with Engine.Flow before it, since inside this namespace
            // the bare word would mean Tavro.Content.Stories. The translated name goes into the
            // picture and into its key together with the number, as in "The Bridge Committee 4",
            // so that sheets with four and six stamps, or in two languages, do not share a key.
            string name = Engine.Flow.Stories.Translate("", "The Bridge Committee");
            return StoryThings.Plain($"{name} {stamps}", () => Paperwork.Committee(stamps, name));
        });

    /// <summary>She lends nobody a tool. Whoever has bought it from her already gets his money back.</summary>
    private static IEnumerable<Topic> Tools()
    {
        // Makes two pieces for Main_Favour. axe.Ask has to run before HandIn(), and axe.Words
        // comes later, where Magda speaks of the tool.
        var axe = Gift("copperAxe", See("She gives you an axe, handle first. Then she pats the axe."));
        // A call of its own, so the pickaxe remembers its answer apart from the axe. Main_Logs
        // uses it, one quest later.
        var pickaxe = Gift("copperPickaxe", See("She gives you a pickaxe. There is a bow round it."));
        yield return new(Magda, "Main_Favour", static () => IsOn(Asking),
        [
            axe.Ask,
            .. Chapter1.HandIn(Asking, takes: false),
            Prologue.Begin(Logs),
            Move(Magda, Gesture.Hide, 1.6f),
            new Pause(1.6f),
            Say(Magda, Smile, "(oh, hello. was that too loud?)"),
            Say(Magda, Default, "(i could build it tonight. but there's a committee.)"),
            .. Choose(
                Yes("For a bridge?", Say(Magda, Default, "(for everything. they meet on thursdays, and we lost thursday.)")),
                Yes("What do they want?", Heart(), Say(Magda, Smile, "(mostly to be asked.)"))),
            Say(Magda, Think, "(first i need twenty logs. please.)"),
            .. axe.Words,
            Say(Magda, Default, "(only trees with a red ribbon. they've said yes.)"),
        ]);
        // The log has to be taken out of her hand before pickaxe.Words, because the tool is held
        // under the same name. The question whether everybody owns a pickaxe comes first, ahead of
        // the rewards in HandIn().
        yield return new(Magda, "Main_Logs", static () => IsReady(Logs),
        [
            pickaxe.Ask,
            .. Chapter1.HandIn(Logs),
            Prologue.Begin(Stones),
            HoldItem("log", 0.8f),
            See("Magda takes all twenty logs under one arm."),
            Say(Magda, Smile, "(thank you. give me your bag as well, i've got a finger free.)"),
            TakeAway(Held),
            Say(Magda, Default, "(and fifteen stones. not the big ones, they sulk.)"),
            .. pickaxe.Words,
            Look(Magda, "smithy"),
            new Pause(1.6f),
        ]);
    }

    /// <summary>What is said when a tool is given, or paid back. It is asked for before: afterwards everybody has one.</summary>
    private static (Command Ask, Command[] Words) Gift(string tool, Command given)
    {
        // Both pieces share this variable. Ask fills it when the flow gets there, and the If in
        // Words reads it some lines later, not when the lists are built. If one of two players has
        // the tool and the other does not, the answer is false and the tool is handed over as a
        // gift.
        bool isBought = false;
        return (
            new Act(() => isBought = Now.IsOwnedByAll(tool)),
            [
                new If(() => isBought) { Say(Magda, Smile, "(oh, you've bought one already. then here's your money back.)") },
                new Else { HoldItem(tool, 0.6f), given, TakeAway(Held) },
            ]);
    }

    /// <summary>
    /// The object is described in a function, so nothing is made or looked up until Hold() asks for
    /// it. It bears the name Held, by which TakeAway(Held) finds it.
    /// </summary>
    private static Command HoldItem(string item, float size) =>
        Hold(Magda, Held, size, () => new(Held) { Components = { new Model(Things.Find(item)) } });

    /// <summary>
    /// Two sets of marks are made by rule, and the scenes build the same names again. The crowd
    /// gives lost_ and an id, such as lost_npc_wren at 53 and 36.4. The plan's legend gives trade_
    /// and an id, at the first place of each person, which is where WhoHadIt sends them back to. An
    /// id in the plan therefore has to be the same as in Cast, and a person without a place would
    /// throw here.
    /// </summary>
    public static SceneObject Make() => new("Chapter2_Town")
    {
        Components =
        {
            Scenes(), Waiting.Places("Smithy"),
            Waiting.Main("WhoHadIt", Milestone.WickIsShown, static () => Now.HasSleptOn("findRelic_1") && Now.IsDay),
        },
        Children =
        {
            Marks(Town, [.. _crowd.Select(static place => ($"lost_{place.Who}", place.X, place.Z))]),
            Marks(Town, [.. PlanFile.Of(Town).Legend
                .Where(static line => line.Kind == "person")
                .Select(static line => ($"trade_{line.Id}", line.Places[0].X, line.Places[0].Z))]),
            Marks(Town, ("at_loss", 53.9f, 33), ("at_loss_too", 55.2f, 32.9f), (LampPost, 49.5f, 33.5f),
                ("magda_backwards", 44.5f, 31.4f), ("goose_across", 29.4f, 21.6f), ("paper_lies", 33.6f, 21.7f),
                ("at_stamps", 30.3f, 22.6f), ("at_stamps_too", 29.3f, 23.1f)),
            Entrance(HatchingGoose, Goose, Town, 34.6f, 22.8f), Camera("cam_loss", Town, 52.8f, 34.6f, distance: 14),
            Camera("cam_lamp_post", Town, 50.8f, 33.8f, distance: 12, pitch: 60, yaw: 24), Camera("cam_surgery", Town, 47, 22.4f, distance: 11),
            Camera("cam_stamps", Town, 32.2f, 22.2f, distance: 13, pitch: 38),
        },
    };

    /// <summary>Whoever wants to read what stands on a thing, or to use it, sees a scene instead.</summary>
    public static TavroGameEvent Sign(string thing, Func<bool> isSo, string prompt = "") =>
        new() { eventID = thing, triggerType = TavroGameEvent.TriggerType.Selector, IsMoment = isSo, prompt = prompt };

    /// <summary>
    /// Makes one command for each of the five in _crowd, in that order. The function is called
    /// while the flowchart is being built, so its tests, such as who == Wren, are settled then and
    /// not while the scene plays.
    /// </summary>
    private static Command[] Everybody(Func<string, Command> does) => [.. _crowd.Select(place => does(place.Who))];

    /// <summary>
    /// In WhoHadIt everybody is moved between CameraFadeIn and CameraFadeOut, and the first of
    /// these is waited for, so that nobody is seen to jump. The same is done at the end, when they
    /// go back to their trades and the goose is shown again. Tomorrow is ended and Asking begun
    /// before MainEvent(BridgeIsLost), because IsOn() needs both the quest and the milestone before
    /// Magda has anything to say.
    /// </summary>
    private static Flowchart Scenes() => new("Chapter2_Town")
    {
        // She is at the river, and sits on her bridge.
        ["Smithy"] = [new If(static () => Now.Is(Milestone.BridgeIsLost) && IsBuilt) { new TavroFlow_ShopAvailability { shop = "smithy_counter" } }],

        ["WhoHadIt"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_CameraFadeIn { fadeTime = 0.5f, waitUntilFinished = true },
            PlayersAt("at_loss", "at_loss_too"),
            Hide(WalkingGoose),      // its way leads through them all
            .. Everybody(static who => Put(who, $"lost_{who}")),
            .. Everybody(static who => who == Wren ? LookAtPlayers(who) : Look(who, $"lost_{Wren}")),
            PlayersLookAt($"lost_{Wren}"),
            Watch("cam_loss"),
            new TavroFlow_CameraFadeOut { fadeTime = 0.5f, waitUntilFinished = true },
            Say(Wren, Default, "Good morning. Somebody has lost the bridge."),
            Say(Wren, Think, "Who had it last?"),
            .. Everybody(static who => Move(who, Gesture.FeelPockets, 1.8f)),
            PlayersMove(Gesture.FeelPockets, 1.8f),
            See("Everybody feels in their pockets."),
            Say(Barge, Default, "It's always in the last place you look."),
            Say(Wren, Default, "Which place is that?"),
            Say(Barge, Think, "The bath."),
            Say(Tolliver, Scared, "It was over the river. It's always over the river."),
            Say(Dulcie, Default, "Has anybody looked under the river?"),
            See("Barge rolls up his sleeves. They are still wet from the bath."),
            Hold(Wren, Held, 1.6f, static () => StoryThings.Plain("Red fluff", Paperwork.Fluff)),
            Say(Wren, Think, "This was stuck to the wet paint. Fluff, red, one piece.", Gesture.HoldOut),
            Say(Tolliver, Scared, "So somebody took it?"),
            Say(Wren, Laugh, "A bridge, Grandpa? Who'd have the pockets?"),
            TakeAway(Held),
            See("She files the fluff in a matchbox."),
            .. Choose(Yes("Then let's get a new one.", Say(Wren, Smile, "We've got somebody for that. She's just not very loud."))),
            .. Everybody(static who => who == Magda ? LookAtPlayers(who) : Look(who, LampPost)),
            PlayersLookAt(LampPost),
            Watch("cam_lamp_post", 1),
            new Pause(1.2f),
            See("The lamp post blushes."),
            Say(Magda, Scared, "(hello.)"),
            Move(Magda, Gesture.WalkBackwards),
            new TavroFlow_CharacterMoveTo
            {
                sceneItemName = Magda, transformPosition = "magda_backwards", snap = true,
                snapInterpolation = true, interpolationTime = 3, waitUntilFinished = true,
            },
            new TavroFlow_CameraFadeIn { fadeTime = 0.5f, waitUntilFinished = true },
            .. Everybody(static who => Put(who, $"trade_{who}")),
            .. Everybody(static who => new TavroFlow_CharacterChangeDirection { sceneItemName = who, direction = TGC.UnitDirection.Down }),
            Show(WalkingGoose),
            new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
            new TavroFlow_CameraFadeOut { fadeTime = 0.5f },
            .. Prologue.End(Tomorrow),
            Prologue.Begin(Asking),
            MainEvent(Milestone.BridgeIsLost),
            new TavroFlow_DeactivateEvent(),
            Chapter(2),
        ],
    };

    /// <summary>
    /// The night in which the bridge is built. One hears it as far as the farm: hammering, and between the blows an apology. Whoever goes home early hears how
    /// she begins.
    /// </summary>
    public static SceneObject MakeNight() => new("Chapter2_Night")
    {
        Components =
        {
            new Flowchart("Chapter2_Night")
            {
                // The step is set before the first blow, and since the waiter asks for Switch_A,
                // the scene is not begun a second time. It needs Doors to be on, the bridge not
                // yet built and the players awake, and then either night or somebody within 4.8 of
                // bed_porch. So by day it can be heard at the farm, and after dark without that
                // nearness.
                ["Hammering"] =
                [
                    new TavroFlow_ActivateEvent(),
                    Step(Doors, Switch_B),
                    PlayersMove(Gesture.Listen, 3),
                    .. Blows(), See("(sorry.)"), .. Blows(), See("(sorry.)"),
                    new TavroFlow_DeactivateEvent(),
                ],
            },
            Waiting.Main("Hammering", Milestone.BridgeIsLost,
                static () => IsOn(Doors) && !IsBuilt && Now.IsStep(Doors, Switch_A) && TavroMainController.core is { IsPlayerSleeping: false }
                    && (!Now.IsDay || Waiting.IsNear("bed_porch", 4.8f))),
        },
    };

    /// <summary>
    /// Gives six commands, a sound and a pause three times over, which take 3 times 0.45, or 1.35
    /// seconds. The last pause keeps the apology off the third blow.
    /// </summary>
    private static Command[] Blows() => [.. Enumerable.Range(0, 3).SelectMany(static _ => (Command[])[Sound("hit_metal"), new Pause(0.45f)])];
}
