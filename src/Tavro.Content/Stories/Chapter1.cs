/*
 * Tells the first chapter, from Bertram's bag to the Wick in Tolliver's hands. Topics() lists the
 * talks with their conditions; those that move the story hand in one errand, usually begin the
 * next, and set the main event to the switch that the next talk asks for. Make() adds a flowchart
 * in town that takes up FormTwelve() or PageOne() if the main event has stopped just before them.
 * MakeFire() waits for the message of the first fire and leads from SpellIsLearnt to Switch_I. The
 * main event, the quests and the count of found glasses are the state they share.
 */
using System.Numerics;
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

namespace Tavro.Content.Stories;

/// <summary>The Wick, as far as it is talked about: a parcel, a book with an attitude, and page one.</summary>
internal static class Chapter1
{
    /// <summary>
    /// Town is the map on which Make() puts its marks. Book goes to SayAs(), which takes a
    /// speaker's name, whereas Say() gets an id from Cast. CoveRoad is handed to Prologue.Open()
    /// when Tolliver takes the parcel. Parcel names the object that LayParcel() spawns, and the end
    /// of the talk Main_Bag finds it by this name to destroy it, so both have to use the same
    /// constant.
    /// </summary>
    private const string Town = "pawVillage", Book = "The Book", CoveRoad = "Portal_Cove", Parcel = "parcel of the bag";

    /// <summary>How often they have told Quill where her glasses are.</summary>
    private const TGC_GlobalVariable.GlobalVariable Glasses = TGC_GlobalVariable.GlobalVariable.SLOT_2;

    /// <summary>
    /// Counts in the saved story, not in a field. The first fire passes the same slot with 1 if the
    /// players answer "On your head."; each such answer in the talk Glasses then adds one before
    /// the replies are chosen. From 1 it goes to 2 (Again?), 3 (the string), 4 (How do you always
    /// know?) and 5, where HasFoundGlasses turns true, the heart is given and the talk is no longer
    /// offered. Whoever said nothing at the fire starts from 0 and hears "Again?" twice, at 1 and
    /// at 2.
    /// </summary>
    private static int TimesFound
    {
        // The key is the slot's number written as text, not its name, because the enum is cast to
        // int first. Without a selected player, or before anything has been stored under the key,
        // the chain of question marks ends in null and the count is 0.
        get => TavroUserData.GetSelectedPlayerData()?.Story.GetGlobalVariableSaveData($"{(int)Glasses}")?.intValue ?? 0;
        // Has to use the same key as the getter, or the count would stay where it is. Without a
        // selected player the whole call is skipped and nothing is stored, so TimesFound++ then
        // has no effect and the next reading is 0 again.
        set => TavroUserData.GetSelectedPlayerData()?.Story.SetGlobalVariable($"{(int)Glasses}", value, "", false, 0);
    }

    /// <summary>Whether the players have found the glasses so often that she never asks again.</summary>
    public static bool HasFoundGlasses => TimesFound >= 5;

    /// <summary>The lines that take an errand back, pay for it and finish it, before somebody who is glad about it.</summary>
    /// <param name="who">Who that is. In a talk it is whoever is talked to; a scene has to say it.</param>
    public static Command[] HandIn(string quest, bool takes = true, string who = "") =>
    [
        .. takes ? (Command[])[new TavroFlow_ConsumeQuestItems { objectiveSOData = quest }] : [], new TavroFlow_CompleteQuest { objectiveSOData = quest },
        new TavroFlow_GiveQuestRewards { objectiveSOData = quest }, Heart(who), new TavroFlow_FinishQuest { objectiveSOData = quest, showNotification = true },
    ];

    /// <summary>Between Bertram and his mailbox, where nobody stands before it.</summary>
    private static void LayParcel()
    {
        // Without Bertram in the scene there is no place to measure from, and no parcel is laid.
        // The talk goes on all the same, because its last command looks for the parcel with ?. and
        // does nothing if it finds none. The method runs through an Act in the middle of the talk,
        // so Bertram's position is read at that moment and not when the topics are built.
        if (GameLoop.Current.Scenes.Find(Bertram) is { } bertram)
            new SceneObject(Parcel)
            {
                // The offset is added along the axes of the world, whichever way Bertram faces. If
                // he stands at (10, 0, 5), the parcel lies at (8.8, 0.32, 4.8), a little above his
                // feet, at six tenths of the model's size in all three directions. His Position
                // becomes the parcel's LocalPosition, which fits because the parcel is given no
                // parent here.
                LocalPosition = bertram.Position + new Vector3(-1.2f, 0.32f, -0.2f), LocalScale = new(0.6f),
                Components = { new Model(Things.Find("albyPackage")) },
            }.Spawn();
    }

    /// <summary>
    /// Calling this only makes the command; the quest is accepted when the flow gets there. That is
    /// why it can stand in the lists of Topics(), FormTwelve() and PageOne(), which are built long
    /// before anybody speaks. Where a list also hands something in, it comes after HandIn(), so the
    /// old errand is closed before the new one is announced. Main_Wick uses Prologue.Begin() for
    /// its quest, which is another method.
    /// </summary>
    private static TavroFlow_AcceptQuest Begin(string quest) => new TavroFlow_AcceptQuest { objectiveSOData = quest, playNotification = true };
    /// <summary>
    /// Asks for exactly one state: a quest still in progress does not count, and one that is
    /// already done does not either. So a talk that depends on it is no longer offered once
    /// HandIn() has finished the quest, even before the main event has moved on.
    /// </summary>
    private static bool IsReady(string quest) => Now.IsQuest(quest, TGC.ObjectiveState.Completed);

    /// <summary>
    /// Several talks can be possible at once. With the bag found at Switch_B the conditions of
    /// Main_Bag and Main_NoBag both hold, and Order = Topic.Last puts the general one behind. In
    /// the talks that move the story, the errand and the main event are dealt with before the first
    /// spoken line, so a talk broken off has already counted. Tolliver's HandIn() has takes: false
    /// because SwitchItem needs the parcel next, to turn it into the book. Glasses notes the day
    /// before it asks, so either answer uses the day up.
    /// </summary>
    public static IEnumerable<Topic> Topics() =>
    [
        // ---- B: not in the bag
        new(Bertram, "Main_Bag", static () => Now.Is(Switch_B) && IsReady("droppedBelonging"),
        [
            .. HandIn("droppedBelonging"),
            new TavroFlow_GetItem { itemData = "albyPackage" },
            Begin("packageAlby"),
            MainEvent(Switch_C),
            See("He puts the bag on. He grows by a hand."),
            Say(Bertram, Smile, "That is better. Without it I am only a bird."),
            Say(Bertram, Default, "You have read nothing, I trust. And do not worry about Ida."),
            new Pause(1),
            Say(Bertram, Think, "And that one. It was in the bag when I got the bag."),
            new Act(LayParcel),
            See("A parcel: brown paper, a lot of string, one stamp. A.L.B.Y."),
            Say(Bertram, Default, "\"Addressee Lost, Bring Yourself.\"", Gesture.Read),
            .. Choose(
                Yes("Bring whom?", Say(Bertram, Default, "Yourself. I am a myself, so it cannot mean me.")),
                Yes("Is that a real stamp?", Say(Bertram, Default, "We have a stamp for everything. There is one for soup."))),
            Say(Bertram, Smile, "The Keeper signs for what is lost. That is Tolliver, at the office."),
            new Act(static () => GameLoop.Current.Scenes.Find(Parcel)?.Destroy()),
        ]),
        new(Bertram, "Main_NoBag", static () => Now.Is(Switch_B),
            Say(Bertram, Sad, "No bag? People keep throwing me bread."), Say(Bertram, Default, "Look for letters. They are white, and none of my business.")) { Order = Topic.Last },
        new(Bertram, "Main_Dawdle", static () => Now.Is(Switch_C), Say(Bertram, Default, "It has waited all my life. Kindly do not dawdle.")) { Order = Topic.Last },

        // ---- C and D: it could be a snake
        new(Tolliver, "Main_Parcel", static () => Now.Is(Switch_C),
        [
            .. HandIn("packageAlby", takes: false),
            new TavroFlow_SwitchItem { fromItemData = "albyPackage", toItemData = "unknownBook" },
            .. Prologue.Open("portal_cove", CoveRoad),
            MainEvent(Switch_D),
            .. TheBook.Hide(),
            See("One eye looks out between the coats."),
            Say(Tolliver, Scared, "It could be a bill. It could be a snake."),
            TheBook.ComeOut(),
            Move(Tolliver, Gesture.Listen, 1.4f),
            new Pause(1.4f),
            Say(Tolliver, Sad, "It could be for me."),
            .. TheBook.Unwrap(),
            Sound("story_paper"),
            See("Wren cuts the string. Tolliver puts it in his pocket, with the other string."),
            Say(Tolliver, Scared, "Now I've upset it."),
            Say(Wren, Default, "It's a book, Grandpa. It can't be upset."),
            See("The book shuts. It was already shut."),
            .. Choose(
                Yes("Sorry, book.", TheBook.Move(comes: true), See("It moves towards you, by the width of a finger.")),
                Yes("It started it.", TheBook.Move(comes: false), See("It moves away from you, by the width of a finger."))),
            new TavroFlow_CharacterMoveTo { sceneItemName = Barge, transformPosition = "barge_passes", snap = true },
            LookAtPlayers(Barge),
            Say(Barge, Smile, "I've found the Cove road! It was in the tub."),
            Leave(Barge, "barge_home"),
            new Pause(2),
            Say(Wren, Default, "So that's handed in."),
            .. FormTwelve(),
            .. TheBook.LeaveOffice(),
        ]),
        new(Wren, "Main_String", static () => Now.Is(Switch_C), Say(Wren, Default, "Parcels go to Grandpa. He has the string.")) { Order = Topic.Last },

        // ---- E and F: the book is hungry, and then thirsty
        new(Quill, "Main_Fed", static () => Now.Is(Switch_E) && Now.IsStep("whatSpellbook_1", Switch_B) && IsReady("whatSpellbook_1"),
        [
            .. HandIn("whatSpellbook_1"),
            new TavroFlow_SwitchItem { fromItemData = "unknownBook", toItemData = "spellbook" },
            Begin("whatSpellbook_2"),
            MainEvent(Switch_F),
            .. TheBook.Show(BookMood.IsHungry),
            See("It burps up a bookmark."),
            Say(Quill, Laugh, "A spellbook! I thought those had all run away."),
            .. TheBook.Become(BookMood.IsEmpty),
            See("She turns the pages: white, white, white."),
            Say(Quill, Surprised, "It's empty. Somebody has read it right down to the paper."),
            Say(Quill, Sad, "People never leave any for the next person."),
            Say(Quill, Default, "Five jelly wobbles, for ink. Any Lyme will... is it Tuesday?"),
            .. TheBook.LeaveLibrary(),
        ]),
        new(Quill, "Main_Hungry", static () => Now.Is(Switch_E) && Now.IsStep("whatSpellbook_1", Switch_A),
        [
            Step("whatSpellbook_1", Switch_B),
            .. TheBook.Show(BookMood.IsHungry),
            Say(Quill, Surprised, "Ah! I was just about to... and then there was the... is that a red one?"),
            .. TheBook.PickUp(),
            Move(Quill, Gesture.HoldOut),
            See("She picks the book up like a cat, under the arms. It growls."),
            Say(Quill, Smile, "It isn't rude. It's hungry.", Gesture.HoldOut),
            .. Choose(
                Yes("It's a book.", Say(Quill, Angry, "And is that a reason not to feed it?")),
                Yes("What does it eat?", Say(Quill, Default, "Mostly the sticky chapters."))),
            Say(Quill, Think, "Three honeycombs. The hives are on The Thumb, behind the... it's in the north."),
            .. TheBook.LeaveLibrary(),
        ]),
        new(Quill, "Main_Onions", static () => Now.Is(Switch_E), Say(Quill, Default, "It ate my shopping list. So now it knows about onions.")) { Order = Topic.Last },
        new(Quill, "Main_Ink", static () => Now.Is(Switch_F) && IsReady("whatSpellbook_2"),
        [
            .. HandIn("whatSpellbook_2"),
            MainEvent(Switch_G),
            .. TheBook.Show(BookMood.IsEmpty),
            TheBook.PourInk(),
            Move(Quill, Gesture.Stir, 2),
            See("Quill stirs the wobbles in an inkwell. The book puts its ribbon in, and drinks."),
            .. TheBook.Become(BookMood.IsWritten),
            See("Letters come up through the white paper, one after the other, like fish."),
            Say(Quill, Smile, "Lime. It'll be a bit sour towards the end."),
            Say(Quill, Default, "And nobody reads magic with empty hands."),
            TheBook.ShowMop(),
            Say(Quill, Smile, "From the rare mops collection.", Gesture.Give),
            .. Choose(Yes("It's a mop.", Say(Quill, Default, "It's the rare one."))),
            .. TheBook.HandMopOver(),
            See("It drips on your foot."),
            .. PageOne(),
            .. TheBook.LeaveLibrary(),
        ]),
        new(Quill, "Main_Milk", static () => Now.Is(Switch_F), Say(Quill, Sad, "It's been writing in milk. I can't read a word.")) { Order = Topic.Last },
        new(Quill, "Main_Curtains", static () => Now.Is(Milestone.SpellIsLearnt), Say(Quill, Scared, "Have you read it yet? The curtains can't sleep.")) { Order = Topic.Last },
        new(Quill, "Main_Bird", static () => Now.Is(Switch_I), Say(Quill, Default, "Ask the bird. He's the large one with the... he's a bird.")) { Order = Topic.Last },

        // She asks once a day, also while she waits for her train of thought.
        new(Quill, "Glasses", static () => Now.Since(Switch_I) && !HasFoundGlasses && !Now.WasToday(TGC_GlobalVariable.GlobalVariable.SLOT_11),
        [
            Now.NoteToday(TGC_GlobalVariable.GlobalVariable.SLOT_11),
            Say(Quill, Think, "You haven't seen my glasses, have you?"),
            .. Choose(
                Yes("On your head.",
                    new Act(static () => TimesFound++),
                    new If(static () => TimesFound <= 2) { Say(Quill, Surprised, "Again? They must like it there.") },
                    new If(static () => TimesFound == 3) { Say(Quill, Think, "I'll tie them to a string. Where's my string?") },
                    new If(static () => TimesFound == 4) { Say(Quill, Smile, "How do you always know? You must read a lot.") },
                    new If(static () => HasFoundGlasses) { Heart(), Say(Quill, Smile, "I know. I've always known."), new Pause(2), Say(Quill, Smile, "But if I'd found them, you'd have gone home.") }),
                Yes("Say nothing.", Say(Quill, Smile, "Then I'll go by ear today."))),
        ]) { Order = Topic.Later },

        // ---- I: I was the egg
        new(Bertram, "Main_Egg", static () => Now.Is(Switch_I),
        [
            .. HandIn("askAlbySpellbook", takes: false),
            Begin("findRelic_1"),
            MainEvent(Milestone.LampIsKnown),
            See("Bertram is holding a letter against the sun."),
            Say(Bertram, Surprised, "I was admiring the envelope."),
            .. Choose(Yes("Who sent the parcel?", Say(Bertram, Default, "Post is secret. I could not tell you if I knew it by heart."))),
            Move(Bertram, Gesture.LookOut, 2),
            new Pause(2),
            See("The sea does not help."),
            Say(Bertram, Default, "\"The lamp has gone out. I am sorry, I looked everywhere.\""),
            Say(Bertram, Default, "That, for example, I could not tell you."),
            .. Choose(Yes("What lamp?", Say(Bertram, Default, "The Homing Light. It showed lost things the way home."))),
            Say(Bertram, Default, "\"The wick is on The Thumb, in the bowl in the west, where it is dry. Yours, E.\""),
            Say(Bertram, Default, "Ninety-nine years ago. I remember it well, I was the egg."),
            See("He looks at your luggage tag. He looks away, tactfully, and is not good at it."),
            Say(Bertram, Default, "It called home whoever was lost. I only mention it."),
        ]),
        new(Bertram, "Main_Again", static () => Now.Is(Milestone.LampIsKnown), Say(Bertram, Default, "I cannot say it again. I could not say it the first time.")) { Order = Topic.Last },
        new(Bertram, "Main_Spoon", static () => Now.Is(Switch_K), Say(Bertram, Default, "In the bowl, I believe. I hear a spoon when I fly over, and I fly faster.")) { Order = Topic.Last },

        // ---- M and N: it leans
        new(Dulcie, "Main_Left", static () => Now.Is(Switch_M), Say(Dulcie, Surprised, "You beat the pudding and left the wick? Sit down and eat something.")) { Order = Topic.Last },
        new(Wren, "Main_ShowIt", static () => Now.Is(Switch_N), Say(Wren, Smile, "Show Grandpa. He's been not asking all day.")) { Order = Topic.Last },
        new(Tolliver, "Main_Wick", static () => Now.Is(Switch_N),
        [
            .. HandIn("findRelic_1", takes: false),      // the lamp will need it
            Prologue.Begin(Chapter2.Tomorrow),
            MainEvent(Milestone.WickIsShown),
            Wedding.ShowWick($"{Tolliver}/hand"),
            See("Tolliver takes the Wick. It leans out of his hands, north, like a cat that wants to go out."),
            Say(Tolliver, Surprised, "It still works. My mother said it would."),
            Say(Tolliver, Think, "A lamp needs three things. A wick, a glass and a flame."),
            TakeAway(Wedding.Wick),
            Move(Tolliver, Gesture.LookUp, 3),
            new Pause(3),
            Say(Tolliver, Default, "She could read by it in bed, down here. Without a candle."),
            .. Choose(Yes("Did you ever see it?", Say(Tolliver, Smile, "I was eighteen years late."))),
            Say(Wren, Smile, "It's just over the bridge. You can go tomorrow, when the paint's dry."),
            Say(Tolliver, Scared, "Is it safe, the bridge?"),
            Say(Wren, Laugh, "It's a bridge, Grandpa. It isn't going anywhere."),
        ]),
    ];

    /// <summary>
    /// Used twice: at the end of Tolliver's talk, which has just set Switch_D, and in the flowchart
    /// of Make(), which waits at Switch_D. MainEvent(Switch_E) stands before the talking, so once
    /// the quest has begun the waiter has nothing left to take up, even if Wren is interrupted. If
    /// the players leave between Switch_D and Switch_E, the whole of it is told on their next
    /// visit. Switch_E is also what Quill's talks Main_Hungry, Main_Fed and Main_Onions ask for.
    /// </summary>
    private static Command[] FormTwelve() =>
    [
        Begin("whatSpellbook_1"),
        MainEvent(Switch_E),
        Say(Wren, Think, "Books that won't open. That's form twelve.", Gesture.Write),
        See("She takes out form twelve. It won't open, either."),
        Say(Wren, Smile, "Professor Quill is good with books. She's next door, looking for her glasses."),
    ];

    /// <summary>
    /// Works like FormTwelve(), from Switch_G to SpellIsLearnt: Main_Ink tells it at once, and the
    /// flowchart in town tells it later if that was broken off. Skill, quest and milestone come
    /// before the first words, in this order, so whoever has reached the milestone can also cast
    /// the spell. SpellIsLearnt is what the first fire in MakeFire() asks for; set earlier, it
    /// could let that scene begin without its quest. Quill is turned to the library for the
    /// curtains, and has to be turned back before she speaks to the players.
    /// </summary>
    private static Command[] PageOne() =>
    [
        new TavroFlow_UnlockSkill { skillSOData = "fireBall" },
        Begin("useFirstMagicSkill"),
        MainEvent(Milestone.SpellIsLearnt),
        SayAs(Book, "Page one. Keep away from curtains."),
        Look(Quill, "library"),
        new Pause(2),
        See("They hang very still."),
        LookAtPlayers(Quill),
        Say(Quill, Scared, "Not here. Read it a long way off, please: another island would be polite."),
        .. Choose(Yes("How far does it go?", Say(Quill, Smile, "I measured that once. I've still got most of the tape."))),
        Prologue.Card(TGC.InstructionDisplayType.UsingFirstMagicSkill),
    ];

    /// <summary>What followed at once is told when they next come to town, if it was broken off.</summary>
    public static SceneObject Make() => new("Chapter1_Town")
    {
        Components =
        {
            new Flowchart("Chapter1_Town")
            {
                // The keys have to match the names given to Waiting.Main() below. ActivateEvent
                // and DeactivateEvent are put round the lines here and not inside FormTwelve() and
                // PageOne(), because the talks use the same lines without them. Whoever adds a
                // third part that can be broken off needs a block here, a waiter for the switch
                // before it, and a MainEvent() near the start of its lines that moves the switch
                // on.
                ["FormTwelve"] = [new TavroFlow_ActivateEvent(), .. FormTwelve(), new TavroFlow_DeactivateEvent()],
                ["PageOne"] = [new TavroFlow_ActivateEvent(), .. PageOne(), new TavroFlow_DeactivateEvent()],
            },
            Waiting.Main("FormTwelve", Switch_D), Waiting.Main("PageOne", Switch_G),
        },
        Children = { Marks(Town, ("barge_passes", 47.8f, 50.2f), ("barge_home", 66, 25)), TheBook.Places() },
    };

    /// <summary>The first fire, wherever it is lit.</summary>
    public static SceneObject MakeFire() => new("Chapter1_Fire")
    {
        Components =
        {
            new Flowchart("Chapter1_Fire")
            {
                // Starts on the message FirstFire, if the spell has been learnt and IsOutside
                // holds. The first pause stands before ActivateEvent, so the fire can still be
                // seen for 1.5 seconds before the scene takes over. Nobody is being talked to, so
                // HandIn() has to be told that Quill is the one who is glad. MainEvent(Switch_I)
                // leaves SpellIsLearnt, and a second fire finds the condition false. Both looks at
                // the postcard end with a switch to the base camera; without the second one the
                // view would stay on the curtains.
                ["FirstFire"] =
                [
                    new Pause(1.5f),
                    new TavroFlow_ActivateEvent(),
                    .. HandIn("useFirstMagicSkill", takes: false, who: Quill),
                    Begin("askAlbySpellbook"),
                    MainEvent(Switch_I),
                    Sound("story_bookRings"),
                    new Pause(1.4f),
                    Sound("story_bookRings"),
                    new Pause(0.9f),
                    .. Postcard.BurntCurtains.Look(2),
                    Say(Quill, Surprised, "Excellent aim! Those were my least favourite curtains."),
                    Say(Quill, Think, "Now, where did I put my glasses?"),
                    .. Choose(
                        Yes("On your head.", Remember(Glasses, 1), Say(Quill, Smile, "How clever. I'll put them somewhere safe.")),
                        Yes("Say nothing.", Say(Quill, Smile, "Never mind. Everything's nicer blurred."))),
                    Say(Quill, Default, "Look inside the cover. They always write something inside the cover."),
                    new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
                    SayAs(Book, "To whoever keeps it next."),
                    Postcard.BurntCurtains.LookBack(),
                    Say(Quill, Surprised, "Keeps what? Ask the bird, he's read everybody's... oh, there's another curtain."),
                    new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
                    Prologue.Card(TGC.InstructionDisplayType.UsingSkill),
                    new TavroFlow_DeactivateEvent(),
                ],
            },
            new TavroGameEvent
            {
                eventID = "FirstFire", triggerType = TavroGameEvent.TriggerType.Message, triggerMessage = TavroBroadcast.FirstFire,
                IsMoment = static () => Now.Is(Milestone.SpellIsLearnt) && IsOutside,
            },
        },
    };

    /// <summary>
    /// Judges by the island's permission to use skills, not by whether there is a roof: an island
    /// where canUseSkill is false counts as inside. While there is no island manager, or no current
    /// island, the pattern fails on null and the answer is false. The first fire depends on it, so
    /// a fire message that comes in such a place does not start the scene.
    /// </summary>
    public static bool IsOutside => TavroIslandManager.core?.currentIslandSOData is { canUseSkill: true };

    /// <summary>Somebody lets a fire spell loose.</summary>
    public static bool IsFireLit => TavroPlayerController.core?.Characters.Any(static character =>
        character is { curState: TGC.UnitState.SkillExecution, skills.currentUsedSkillLevelSOData.parentData: { } skill }
        && skill.IsInCategory(TGC.SkillCategory.FireMagic)) == true;
}
