/*
 * Builds five errands, each with its quest, giver, lines and starting milestone, and sets up the
 * train that one of them sends players after. Errands.All collects them through All. Texts are put
 * together when an errand is built, but the conditions in lambdas are asked when the scene is
 * played or its moment is checked. Progress lives in the quests, the step switches and the bag,
 * under quest names that HeartScenes asks about as well, so a renamed quest has to be renamed
 * there too.
 */
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>What else people have lost: a field, a thought, the words, a nerve and a war.</summary>
internal static class TownErrands
{
    /// <summary>
    /// Train is the name of the flowchart block, of the gathering point and of the event, and these
    /// three belong together. It is neither "train", the thing that Hide takes away, nor
    /// "train_of_thought", the name of the scene object and its flowchart. TrainOfThought is the
    /// item that the player gets.
    /// </summary>
    private const string Train = "toy_train", TrainOfThought = "trainOfThought";

    /// <summary>
    /// Each call builds all five anew, and Errands calls it for its moments, for its stations and
    /// for its offers. So the methods below should only describe an errand and change nothing in
    /// the game while they build it.
    /// </summary>
    public static IEnumerable<Errand> All() => [Plot(), Thought(), Gift(), Nerve(), Battle()];

    /// <summary>
    /// What Nana says in between depends on the bag: one CABBAGE or more gets the question about
    /// its friends, none gets the advice on watering. The number five stands in her request, in the
    /// knocking and in her verdicts, four good hearts and one joker, so these texts have to change
    /// together. Once this quest is done, HeartScenes.HasDoneAllFor counts Nana as a friend, even
    /// if some answers cost her liking.
    /// </summary>
    private static Errand Plot() => new("farmingTrial", Nana, Milestone.BridgeIsLost)
    {
        After = ("packageMsApple", 0),
        Offer = [Say(Nana, Angry, "I've lost the plot. Your plot, the paper for your upper field!")],
        Question =
        [
            Yes("Is the field still there?", Say(Nana, Think, "The field is. It just doesn't know whose it is.")),
            More("Where did you put it?", Say(Nana, Angry, "Somewhere safe. Even from me.")),
            Later("I'm busy.", Say(Nana, Think, "So's a slug.")),
        ],
        Taken = [Say(Nana, Default, "I don't hand a field to people who lose things. That's my side of the counter."), Say(Nana, Default, "Grow me five CABBAGES. Then we'll talk.")],
        AskedAgain = [Say(Nana, Default, "Still no field? The CABBAGES could be up by now, and wondering about you.")],
        Again =
        [
            new If(() => Now.Holds("cabbage") > 0) { Say(Nana, Think, "That's a CABBAGE. Where are its friends?") },
            new Else { Say(Nana, Default, "Four days, and water on every one of them. A CABBAGE counts.") },
        ],
        HandIn =
        [
            See("Nana Pippin knocks on each of the five, and listens."),
            Sound("story_knock"),
            Say(Nana, Think, "Hmph."),
            Say(Nana, Think, "Good heart. Good heart, good heart, bit of a joker, good heart."),
            Say(Nana, Default, "What did you carry the seeds in?"),
            .. Choose(Yes("Show her the seed bag.", PlayersMove(Gesture.HoldOut, 1))),
            See("She smooths it flat. It says DEED, and under that it says UPPER FIELD."),
            See("The kettle is about to whistle. She puts a finger on it."),
            Say(Nana, Default, "So you had it in your pocket the whole time."),
            Say(Nana, Smile, "People do."),
            .. Choose(
                Yes("You wrapped them in it.", Say(Nana, Angry, "And very well wrapped they were!")),
                Yes("Say nothing.", Say(Nana, Smile, "Good. You're learning from the CABBAGES."))),
            See("She hands you a copper can. Your name is already scratched into it, crooked."),
            new Chose(1) { Heart() },
        ],
    };

    /// <summary>
    /// The middle of this errand is not here but in MakeTrain: while "whatSpellbook" is in
    /// progress, its event is open, and its block gives the player the item that Quill sets on her
    /// desk in HandIn. HasArrived asks for the same quest, so the name has to agree in all three
    /// places. The pauses belong to the jokes, as she loses her thread in them.
    /// </summary>
    private static Errand Thought() => new("whatSpellbook", Quill, Milestone.LampIsKnown)
    {
        Offer = [Say(Quill, Smile, "Ah, the spellbook! The important thing about the spellbook is..."), new Pause(2), Say(Quill, Think, "What spellbook?")],
        Question =
        [
            Yes("Have you lost something?", Say(Quill, Sad, "My train of thought. It left without me.")),
            More("The one that eats honey.", Say(Quill, Surprised, "Then it'll be in the kitchen.")),
            Later("It'll come to you.", Say(Quill, Think, "That's what I told the cat... we had a cat... no, that was a hat.")),
        ],
        Taken = [Say(Quill, Think, "It went to the Reach. It's small and red, and it always comes back to the same point.")],
        AskedAgain = [Say(Quill, Think, "You look like somebody I was about to ask for help... with a ladder... no, a train!")],
        Again = [Say(Quill, Think, "On the Reach, I believe... in circles... I used to be on board.")],
        HandIn =
        [
            See("Quill sets it on the desk. It goes up her arm, and in at the ear."),
            Say(Quill, Surprised, "And that is why owls don't need umbrellas!"),
            new Pause(2),
            Say(Quill, Smile, "I began that sentence in spring."),
            .. Choose(
                Yes("Was it worth it?", Say(Quill, Smile, "No idea. I've lost the question.")),
                Yes("And the spellbook?", Say(Quill, Smile, "What spellb..."), new Pause(2))),
        ],
    };

    /// <summary>It is in their bag, or in Quill's head.</summary>
    public static bool HasArrived => Now.IsQuest("whatSpellbook", TGC.ObjectiveState.Completed) || Now.IsQuest("whatSpellbook", TGC.ObjectiveState.Done);

    /// <summary>The train itself, on the Reach.</summary>
    public static SceneObject MakeTrain() => new("train_of_thought")
    {
        Components =
        {
            new Flowchart("train_of_thought")
            {
                // Both answers lead to the item; letting the train finish adds a pause and a heart
                // for Quill, who is named because she isn't the one speaking. The train is hidden
                // only after the item has been given. That Hide lasts for this visit, so "Arrived"
                // does it again when HasArrived is true, with the quest Completed or Done. The
                // event's own condition wants InProgress, so it is closed in both of those states.
                // Activate and Deactivate enclose the talk and have to stay a pair.
                [Train] =
                [
                    GatherAt(Train),
                    new TavroFlow_ActivateEvent(),
                    SayAs("The Train", "...and another thing..."),
                    SayAs("The Train", "...but on the other hand..."),
                    .. Choose(Yes("Step in front of it."), Yes("Let it finish.", new Pause(1), Heart(Quill))),
                    new TavroFlow_GetItem { itemData = TrainOfThought },
                    Hide("train"),
                    new TavroFlow_DeactivateEvent(),
                ],
                ["Arrived"] = [new If(static () => HasArrived) { Hide("train") }],
            },
            Waiting.Places("Arrived"),
            new TavroGameEvent
            {
                eventID = Train, triggerType = TavroGameEvent.TriggerType.Selector,
                IsMoment = static () => Now.IsQuest("whatSpellbook", TGC.ObjectiveState.InProgress),
            },
        },
    };

    /// <summary>
    /// The steps run in order: Barge's note needs Switch_A and sets B, Magda's reading needs B and
    /// sets C, and C is the LastStep before HandIn. Somebody who already has a ship in a bottle
    /// passes the first station with the quest InProgress and one in the bag; the flow then
    /// completes the quest itself. The bottle is consumed at Magda's, so none is left for Barge to
    /// take, and KeepsItem goes with that. Errands.LeadPast looks at such stations for the sign
    /// over a head.
    /// </summary>
    private static Errand Gift() => new("perfectGift", Barge, Milestone.BoulderIsGone)
    {
        Offer =
        [
            See("Barge looks at a very good shelf. Nothing has ever been put on it."),
            Say(Barge, Sad, "I'm lost for words. I had a whole hold full of them."),
            Say(Barge, Think, "There's a lady who built this. I'd like to say something about it, and then about her."),
        ],
        Question =
        [
            Yes("Make her something.", Say(Barge, Surprised, "A ship in a bottle! In a ship, so it doesn't get wet.")),
            More("So tell her.", Say(Barge, Scared, "I did. I said \"shelf\", and then I walked into the harbour.")),
            Later("Give it time.", Say(Barge, Think, "Aye. I've given it nine years, it must be nearly full.")),
        ],
        Taken = [Say(Barge, Smile, "You've got hands. Four logs, two panes and four vines, at any workbench.")],
        AskedAgain = [Say(Barge, Sad, "I waved at her today. She waved back, so I hid.")],
        Again = [Say(Barge, Think, "No rush. I'm still looking for the first word.")],
        Stations =
        [
            // One that was made before he asked is as good.
            new(Barge, "perfectGift_Note",
                () => Now.IsStep("perfectGift", Switch_A) && (Now.IsQuest("perfectGift", TGC.ObjectiveState.Completed)
                    || Now.IsQuest("perfectGift", TGC.ObjectiveState.InProgress) && Now.Holds("shipInABottle") > 0),
                new TavroFlow_CompleteQuest { objectiveSOData = "perfectGift" },
                See("He writes a note. He crosses it out, and turns the paper over."),
                See("He folds it six times, and posts it through a porthole."),
                Say(Barge, Default, "There. Take it to her, and don't read it, it's long."),
                Step("perfectGift", Switch_B)),
            new(Magda, "perfectGift_Read", () => Now.IsStep("perfectGift", Switch_B),
                new TavroFlow_ConsumeQuestItems { objectiveSOData = "perfectGift" },
                See("Magda takes out the bottle, takes out the ship, and takes out the note."),
                See("The paper is empty. She reads both sides."),
                Say(Magda, Surprised, "(oh.)"),
                See("She reads it again, the long side."),
                Say(Magda, Smile, "(tell him: me too.)"),
                See("She puts the note into her apron, on the left, where the hammer usually goes."),
                Step("perfectGift", Switch_C)),
        ],
        LastStep = Switch_C, KeepsItem = true,
        HandIn =
        [
            Say(Barge, Scared, "What did she say? Say it slowly, I'm holding on to the counter."),
            .. Choose(
                Yes("(me too.)", [.. TellBarge(), Heart()]),
                Yes(
                    "Ask her yourself.",
                    [Say(Barge, Scared, "With words?"), new Pause(1), Say(Barge, Scared, "No, tell me."), .. Choose(Yes("(me too.)", TellBarge()))])),
        ],
    };

    /// <summary>
    /// Both ways through HandIn end in these lines, and each call makes its own commands, so no
    /// command stands in two branches. There is no heart in here on purpose: the caller adds one
    /// for the player who answers straight away, and none for the one who first sends Barge to ask
    /// her himself.
    /// </summary>
    private static Command[] TellBarge() =>
    [
        Say(Barge, Surprised, "But that's exactly what I wrote."),
        See("He puts the ship's bell on the shelf. It is the first thing that was ever good enough."),
        Sound("story_shipBell"),
    ];

    /// <summary>
    /// Asking who looks after him gives a heart only while the step is Switch_A, and the same
    /// branch moves it on to Switch_B, so asking again gives the line without the heart. He wants
    /// eight mushrooms: from four in the bag he speaks of half a nerve, while with three or fewer
    /// he tells where they grow. The quest has to be done for Battle, which names it in After, and
    /// for Plaster's friendship in HeartScenes.HasDoneAllFor.
    /// </summary>
    private static Errand Nerve() => new("injuredPerson", Plaster, Milestone.MountainHasAnswered)
    {
        After = ("pathToTheNorth_8", 1),
        Offer =
        [
            Move(Plaster, Gesture.SitDown),
            See("Dr. Plaster sits on his own doorstep. One foot is in his doctor's bag."),
            Say(Plaster, Scared, "Nothing happened. I fainted, and the floor was in a hurry."),
            Say(Plaster, Sad, "It's the ankle. And I've lost my nerve, I had it right here this morning."),
        ],
        Question =
        [
            Yes("What do you need?", Say(Plaster, Think, "Eight brolly mushrooms, for the tonic. I only hold the spoon.")),
            More("Who's looking after you?", Say(Plaster, Sad, "A doctor. I've told him to keep away from me."),
                new If(static () => Now.IsStep("injuredPerson", Switch_A)) { Step("injuredPerson", Switch_B), Heart() }),
            Later("You'll be fine.", Say(Plaster, Scared, "That's what I say to people. Is that what it feels like?")),
        ],
        AskedAgain = [Say(Plaster, Default, "I'm perfectly comfortable. I've made friends with the step.")],
        Again =
        [
            new If(() => Now.Holds("mushroom") >= 4) { Say(Plaster, Smile, "Four. That's half a nerve, I could be firm with a kitten.") },
            new Else { Say(Plaster, Think, "They grow where an umbrella has been lonely. The Thumb, the river, anywhere damp.") },
        ],
        HandIn =
        [
            See("The tonic clears its throat. He drinks."),
            Move(Plaster, Gesture.Drink, 1),
            Say(Plaster, Think, "Blood."),
            new Pause(2),
            Say(Plaster, Surprised, "I said it. And the floor hasn't moved."),
            Say(Plaster, Laugh, "BLOOD! Good morning, BLOOD!"),
            See("Inside the surgery, the skeleton falls over."),
            Say(Plaster, Smile, "I'll teach you the healing wind. I do it with my eyes closed, my teacher couldn't look either."),
            .. Choose(Yes("Close your eyes.", new Pause(1), Heart()), Yes("Keep them open.", Say(Plaster, Smile, "Then tell me how I'm doing."))),
        ],
    };

    /// <summary>
    /// Moss gives the errand, though Tilly does most of the talking. With three pineapples or more
    /// he lines them up, and the text fits three: one falls, two are promoted. With two or fewer he
    /// only asks "Soon?". In HandIn the hearts for Tilly and for the goose come after either
    /// answer, while the one under Chose depends on what was picked. HeartScenes.HasDoneAllFor uses
    /// this one quest for Tilly, Moss and the goose, for the goose together with the end of the
    /// story.
    /// </summary>
    private static Errand Battle() => new("runningErrand_1", Moss, Milestone.MountainHasAnswered)
    {
        After = ("injuredPerson", 0),
        Offer =
        [
            See("The fort has a dent in the shape of a goose."),
            Say(Tilly, Sad, "We've lost the battle, Private. It took the biscuit tin, and then it came back for the lid."),
            Say(Moss, Default, "Ammo."),
        ],
        Question =
        [
            Yes("How many?", Say(Moss, Default, "Five.")),
            More("What kind?", Say(Moss, Default, "Pineapple.")),
            Later("I'm not at war.", Say(Moss, Default, "Wise.")),
        ],
        Taken = [Say(Tilly, Default, "They grow wild on Odd Sock Cove. Creep up on them from behind, Private, they've got leaves in front!")],
        AskedAgain = [Say(Moss, Sad, "Tin.")],
        Again =
        [
            new If(() => Now.Holds("pineapple") >= 3) { See("Moss stands them in a row and salutes. One falls over, so he promotes the other two.") },
            new Else { Say(Moss, Think, "Soon?") },
        ],
        HandIn =
        [
            new Pause(1),
            Say(Tilly, Angry, "Load!"),
            Sound("story_honk"),
            Say(Tilly, Angry, "Again!"),
            Sound("story_burp"),
            See("The fourth is eaten lying on one side."),
            See("Moss takes the fifth. He cuts it into slices, and hands them round."),
            Say(Moss, Smile, "Peace."),
            See("Everybody chews. One of them is a goose."),
            Say(Tilly, Think, "Who won?"),
            .. Choose(
                Yes("Everybody.", Say(Tilly, Surprised, "Is that allowed?")),
                Yes("The goose.", Say(Tilly, Surprised, "Then we've always been on its side!"))),
            See("Moss puts his pointed cap on your head. Underneath he wears another one."),
            new Chose(0) { Heart() },
            Heart(Tilly),
            Heart(Goose),
        ],
    };
}
