/*
 * Describes the five errands of the committee as data: what is said when one is offered, asked
 * about, repeated and handed in, with the commands in between. All() gives them the same condition
 * to come after. Fort and MakeGate work together through the names of two garden chairs, and
 * Appetite and MakeScratching through the state of the same quest. Things held in a hand or laid
 * down go by a key, and TakeAway must be given the same one.
 */
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>The Bridge Committee: each member has lost something, and stamps the paper when it is found.</summary>
internal static class CommitteeErrands
{
    /// <summary>
    /// The first five, and Board, are keys under which something is put into the world and found
    /// again, except Scratching, which names an object, its block and what is remembered of it. The
    /// two gate names belong to marks made in MakeGate, and Fort hides and shows them by these
    /// names.
    /// </summary>
    private const string Scratching = "scratching", Bag = "marble_bag", Kettle = "red_kettle", Beast = "appetite", Pudding = "honey_pudding",
        ShutGate = "gate_chair", OpenGate = "gate_chair_aside", Board = "password_board";

    /// <summary>They all wait for Magda's list: before that there is no paper to be stamped.</summary>
    public static IEnumerable<Errand> All() =>
        ((Errand[])[Marbles(), Fort(), Temper(), Appetite(), TinCan()]).Select(static errand => errand with { After = (Chapter2.Stones, 0) });

    /// <summary>
    /// The bag is taken out and put away once in Offer and once in HandIn, so each HoldBag needs
    /// its TakeAway. Again first praises new marbles, if there are any, and then gives the hint
    /// about where to look in either case. Counted has words for one to four only; the fifth and
    /// sixth belong to HandIn, where he counts aloud. Chose(0) gives the heart for the first
    /// answer, to keep the marble safe.
    /// </summary>
    private static Errand Marbles() => new("worriedGrandfather", Tolliver, Milestone.BridgeIsLost)
    {
        Offer =
        [
            HoldBag(),
            Move(Tolliver, Gesture.Listen, 3),
            See("Tolliver shakes a small cloth bag next to his ear. No sound."),
            Say(Tolliver, Sad, "I've lost my marbles. All five."),
            TakeAway(Bag),
            Move(Wren, Gesture.Write),
            See("Wren is suddenly there, with a form already filled in."),
            Say(Wren, Default, "Round, glass, last seen rolling. He won't tell me their names."),
            Say(Tolliver, Scared, "If you know the names, you worry too."),
        ],
        Question =
        [
            Yes("I'll find them.", Say(Tolliver, Smile, "Look low down. They never were climbers.")),
            More("Where did you have them last?", Say(Tolliver, Think, "On a slope. I can see it now.")),
            Later("Not today.", Say(Tolliver, Smile, "No hurry. They've got each other, I tell myself.")),
        ],
        AskedAgain = [Say(Tolliver, Think, "I heard something roll last night. It was only my hat.")],
        Again =
        [
            .. Counted("One. I'll leave the bag open, so it doesn't feel shut in.", "Two. They aren't speaking yet.", "Three! Listen, now there's gossip.", "Four. They say the fifth was always the wild one."),
            Say(Tolliver, Think, "Two on the Thumb, I should think, they like flowers. One on the Reach, and two went to the seaside."),
        ],
        HandIn =
        [
            HoldBag(),
            See("He counts them into the bag, and whispers something to each."),
            Say(Tolliver, Smile, "One. Two."),
            Say(Tolliver, Smile, "Three, four, five."),
            Move(Tolliver, Gesture.FeelPockets, 1),
            new Pause(1),
            Say(Tolliver, Surprised, "Six."),
            TakeAway(Bag),
            new Pause(2),
            Say(Wren, Default, "Six. Yes, that happens."),
            See("She says it a little too quickly, and sharpens a pencil that is sharp."),
            Say(Tolliver, Scared, "Somebody out there is one marble short, and I've got it."),
            .. Choose(
                Yes("Keep it safe until they come.", Say(Tolliver, Smile, "Yes. That's the job, isn't it.")),
                Yes("Maybe it just likes you.", Say(Tolliver, Smile, "Then I'll leave a little space around it."))),
            See("He stamps the paper so gently that the ink doesn't notice. He breathes on it, and tries again."),
            new Chose(0) { Heart() },
        ],
    };

    /// <summary>
    /// Offer and HandIn both call this, and the key Bag is what lets their TakeAway find it.
    /// </summary>
    private static Command HoldBag() => Hold(Tolliver, Bag, 1.5f, static () => StoryThings.Plain("Marble bag 0", static () => Belongings.MarbleBag(0)));

    /// <summary>He praises each marble once, the first time that it is brought. Some come in company.</summary>
    private static Command[] Counted(params string[] words) =>
        [.. words.Select((text, i) => new If(() => Now.Holds("marble") == i + 1
            && Enumerable.Range(0, i + 1).Any(static praised => Now.IsStep("worriedGrandfather", (TGC.EventSelfSwitch)praised)))
        {
            // The step keeps the highest number praised so far. With one marble and step 0, the
            // first text is said and the step becomes 1; asking again finds no step below 1, and
            // he says nothing new. Coming back with three, the third entry accepts steps 0, 1 or
            // 2, so "Three!" is said and "Two." is skipped. Holding fewer than were already
            // praised matches nothing. The exact count in the condition keeps it to one text each
            // time.
            Step("worriedGrandfather", (TGC.EventSelfSwitch)(i + 1)), Say(Tolliver, Smile, text),
        })];

    /// <summary>
    /// Magda gives this errand and Tilly takes it back, at a gate that asks for a password. The
    /// local functions build that question and share one count of wrong answers with HandIn.
    /// </summary>
    private static Errand Fort()
    {
        // Captured by the commands below, so they all work on the same number. HandIn sets it back
        // to 0 before asking, so the mistakes of an earlier visit don't count.
        int wrong = 0;
        // Counts first, then moves the players, then gives the reply. An answer that isn't wrapped
        // in this costs nothing: "Sandwich." gets a reply, but no step back.
        Command[] StepBack(Command answer) => [new Act(() => wrong++), PlayersStepBack(), answer];
        // Each name is used to build its question, to list it under Blocks and to call it from
        // HandIn, and the three must agree.
        const string gate = "visitRiveroFortress_Gate", sandwichGate = "visitRiveroFortress_SandwichGate";
        IReadOnlyList<Command> Gate(string block, params Answer[] more) => Answer.Question(block,
        [
            More("Please.", StepBack(Say(Tilly, Angry, "Wrong, but polite. One step back!"))),
            .. more,
            More("Open up!", StepBack(Say(Tilly, Angry, "That's MY line! One step back!"))),
            Yes("I don't know.", Say(Tilly, Surprised, "Who told you?")),
        ], [], []);
        // Tilly's station speaks only while the quest neither exists nor is done, for those who
        // find the fort before Magda has sent them. In HandIn, three wrong answers bring out
        // Moss's board, and two do not. The chairs are swapped before the players come to Tilly,
        // because the shut one has a solid box and stands in the way. Saluting earns the usual
        // heart, and Moss gives his whatever was answered.
        return new("visitRiveroFortress", Magda, Milestone.BridgeIsLost)
        {
            Offer =
            [
                Say(Magda, Default, "(the general has a stamp. the general also has a gate.)"),
                Say(Magda, Sad, "(i did knock. they said \"louder\", so i went home.)"),
            ],
            Question =
            [
                Yes("I'll be loud for you.", Say(Magda, Smile, "(thank you. but leave the windows in.)")),
                More("What's the password?", Say(Magda, Think, "(they don't know either. that's what they've lost.)")),
                Later("Another day.", Say(Magda, Smile, "(oh, good. i mean, what a pity.)")),
            ],
            AskedAgain = [Say(Magda, Think, "(i practised shouting. the cat didn't look up.)")],
            Again = [Say(Magda, Default, "(on teaspoon reach, a flag with a checked pattern. it's a tea towel.)")],
            TakenBackBy = Tilly,
            Stations =
            [
                new(Tilly, "visitRiveroFortress_Before",
                    () => !Now.IsQuest("visitRiveroFortress", TGC.ObjectiveState.Exist) && !Now.IsQuest("visitRiveroFortress", TGC.ObjectiveState.Done),
                    Say(Tilly, Angry, "Halt! We've lost the password, so nobody can come in!"),
                    Say(Tilly, Think, "And we can't go out. We'd never get past us.")) { Order = Topic.Last },
            ],
            // The question comes back until somebody knows what nobody should.
            Blocks =
            [
                (gate, Gate(gate)),
                (sandwichGate, Gate(sandwichGate, More("Sandwich.", Say(Tilly, Surprised, "That's last week's. Who are you?")))),
            ],
            HandIn =
            [
                new Act(() => wrong = 0),
                Say(Tilly, Angry, "Halt! What's the password?"),
                new If(static () => Now.Said(Chapter4.Sandwich, 1)) { new Call(sandwichGate) },
                new Else { new Call(gate) },
                new If(() => wrong >= 3)
                {
                    new TavroFlow_CharacterChangeDirection { sceneItemName = Moss, direction = TGC.UnitDirection.Down },
                    ShowPassword(),
                    See("Moss holds up a board. It says I DON'T KNOW, upside down."),
                    Say(Tilly, Angry, "Moss! That's the secret one!"),
                    TakeAway(Board),
                    LookAtPlayers(Moss),
                },
                Hide(ShutGate),
                Show(OpenGate),
                PlayersComeTo(Tilly),
                See("The gate opens. It was never shut: it is a garden chair."),
                Say(Tilly, Default, "You're damp, and you know too much. You'd better join us."),
                new If(Two) { Say(Tilly, Surprised, "There's two of them, Moss! We've doubled!") },
                .. Choose(
                    Yes("Salute.", PlayersMove(Gesture.Salute), Say(Tilly, Smile, "Other hand. No, the other other hand.")),
                    Yes("I only came for a stamp.", Say(Tilly, Smile, "That's what they all say, and then they get a hat."))),
                Say(Tilly, Smile, "Rise, Private, Slightly Damp!"),
                Sound("story_stamp"),
                See("She stamps the paper, the gate, Moss, and your forehead."),
                Say(Moss, Smile, "Friend."),
                See("He gives you a bucket. He turns it the other way up, and now it is a helmet."),
                new Chose(0) { Heart() },
                Heart(Moss),
            ],
        };
    }

    /// <summary>What shuts the fort. It stands a little to the west, so that everybody gets past it.</summary>
    public static SceneObject MakeGate()
    {
        // The order counts: below, child 1 is taken to be the open gate.
        var gate = Marks("upriverField", (ShutGate, 84, 29.3f), (OpenGate, 82.1f, 28.5f));
        foreach (var chair in gate.Children)
        {
            // Both chairs get the same mesh and the same box, so the open one is solid too, only
            // further to the west and to the south.
            chair.Layer = Layers.Buildings;
            chair.Components.Add(new Model(Kit.Mesh("Garden chair", Belongings.GardenChair)));
            chair.Components.Add(Hull.StandingBox(new(0.7f, 1, 0.6f)));
        }
        // The fort starts shut each time this is built, even after the errand, and the block below
        // puts that right.
        gate.Children[1].Active = false;
        gate.Children[1].Yaw = 24;
        // The swap in HandIn only reaches the chairs that are there at that moment. This repeats
        // it for chairs made later, once the quest is Done.
        gate.Components.Add(new Flowchart("fort")
        {
            ["Fort_Places"] = [new If(static () => Now.IsQuest("visitRiveroFortress", TGC.ObjectiveState.Done)) { Hide(ShutGate), Show(OpenGate) }],
        });
        gate.Components.Add(Waiting.Places("Fort_Places"));
        return gate;
    }

    /// <summary>Over his head, where it can be read.</summary>
    private static Command ShowPassword() => Lay(Board, Moss, static () =>
    {
        // The same words as the right answer in Gate, translated, so that the board shows what the
        // players have to choose in their own language. Whoever changes one text must change the
        // other, and the line in HandIn that reads the board aloud.
        string password = Engine.Flow.Stories.Translate("", "I don't know.");
        var board = StoryThings.Plain(password, () => Belongings.PasswordBoard(password));
        board.LocalScale = new(0.8f);
        return Raised(1.2f, board);
    });

    /// <summary>
    /// Bertram gives the parcel in Taken, and Nana takes it back: HandIn uses up the same
    /// parcelApple. The kettle is held twice under one key, first with temper 0 and then with 1, so
    /// the cold one is taken away before the boiling one comes. Watch leaves the talk to show Dr.
    /// Plaster fainting, and BackToTalk must follow before Nana goes on. He comes round only after
    /// that.
    /// </summary>
    private static Errand Temper() => new("packageMsApple", Bertram, Milestone.BridgeIsLost)
    {
        Offer =
        [
            Say(Bertram, Default, "One parcel for Nana Pippin. It goes off when one says her name."),
            Sound("story_kettle"),
            Say(Bertram, Scared, "She has lost her temper. Yesterday she told me to take all the time I need."),
        ],
        Question =
        [
            Yes("I'll deliver it.", Say(Bertram, Scared, "Hold it by the cool side. There is none.")),
            More("What's inside?", Say(Bertram, Scared, "I do not know. It is the first time, and I do not care for it.")),
            Later("You're the postman.", Say(Bertram, Scared, "Then I would rather land on The Bun.")),
        ],
        Taken = [new TavroFlow_GetItem { itemData = "parcelApple" }],
        AskedAgain = [Say(Bertram, Scared, "She has knitted me a little scarf. Please.")],
        Again = [Say(Bertram, Think, "It is whistling in a higher key. So is Dr. Plaster.")],
        TakenBackBy = Nana,
        HandIn =
        [
            Say(Nana, Smile, "For me, petal? You shouldn't have carried it all this way on those little legs."),
            new TavroFlow_UseItem { itemData = "parcelApple" },
            HoldKettle(temper: 0),
            See("She unwraps it: a small red kettle. They look at each other."),
            TakeAway(Kettle),
            HoldKettle(temper: 1),
            See("The kettle boils. So does something else."),
            Sound("story_kettle"),
            Say(Nana, Angry, "WHO PRUNED THIS?"),
            Watch("cam_surgery", 0.6f),
            new Pause(0.6f),
            Move(Plaster, Gesture.Faint),
            new Act(static () => new SceneItem(Plaster).Find<TavroCharacterExpressions>()?.Feel(Smile, 12)),
            See("Dr. Plaster faints, and for once he is smiling."),
            .. BackToTalk(Nana),
            Move(Plaster, Gesture.ComeRound),
            PlayersMove(Gesture.Clap, 1.6f),
            new Pause(1.4f),
            Say(Nana, Angry, "What are you clapping for? There's weeds!"),
            .. Choose(
                Yes("Welcome back.", Say(Nana, Default, "Hmph. I was only next door to myself.")),
                Yes("I liked you sweet.", Say(Nana, Default, "You liked me free of charge."))),
            Sound("story_stamp"),
            See("She stamps the paper. The kettle is now approved as well."),
            TakeAway(Kettle),
            Say(Nana, Default, "Here, six CABBAGES. They're only small so far."),
            See("She pours six seeds on a piece of paper that was lying about, and folds it into a bag."),
            new Chose(0) { Heart() },
        ],
    };

    /// <summary>Her temper, in her hand.</summary>
    private static Command HoldKettle(float temper) => Hold(Nana, Kettle, 0.7f, () => StoryThings.Kettle(temper));

    /// <summary>Something scratches at the door: it has smelt the pudding.</summary>
    public static SceneObject MakeScratching() => new(Scratching)
    {
        Components =
        {
            new Flowchart(Scratching)
            {
                // The condition below is Completed, while the gate in this file waits for Done:
                // the pudding is ready, but Dulcie hasn't had it yet. It is remembered before the
                // knock and the text, so that a scene broken off there has already been noted.
                [Scratching] =
                [
                    new Pause(1.5f),
                    new TavroFlow_ActivateEvent(),
                    Chapter4.Remember(Scratching),
                    Sound("story_knock"),
                    See("Something scratches at the door. Under the door, a very small growl."),
                    new TavroFlow_DeactivateEvent(),
                ],
            },
            Waiting.For(Scratching, Scratching, Switch_A, static () => Now.IsQuest("favoriteDessert", TGC.ObjectiveState.Completed)),
        },
    };

    /// <summary>
    /// The recipe is spoken in the first answer, and Taken hands over its two wheat; that is why
    /// the hint in Again speaks only of honey and an apple. Changing the recipe means changing all
    /// three. Beast and Pudding are held one after the other for less than a second each, and each
    /// is taken away by its own key. The heart goes to the second answer here, Chose(1), and not to
    /// the first as in the other errands.
    /// </summary>
    private static Errand Appetite() => new("favoriteDessert", Dulcie, Milestone.BridgeIsLost)
    {
        Offer =
        [
            Move(Dulcie, Gesture.Taste),
            See("Dulcie holds a spoon in front of her own mouth. The mouth stays shut."),
            Say(Dulcie, Sad, "I've lost my appetite. It's about this big, and it bites."),
            Say(Dulcie, Think, "It'll come for honey pudding. It won't come for mine, it knows my footsteps."),
        ],
        Question =
        [
            Yes("I'll make one.", Say(Dulcie, Smile, "Two honeycombs, two wheat, an apple. Here's the wheat, here's a spoon, here's another.")),
            More("What does it look like?", Say(Dulcie, Smile, "Round, dear. Rounder after lunch.")),
            Later("I can't cook.", Say(Dulcie, Scared, "Don't say that near the bread.")),
        ],
        Taken = [new TavroFlow_GetItem { itemData = "wheat", quantity = 2 }],
        AskedAgain = [Say(Dulcie, Sad, "I dreamt of a carrot last night. Only dreamt, and it was raw.")],
        Again = [Say(Dulcie, Think, "Honey from the Thumb, dear, and an apple from Nana Pippin. Your stove's behind the umbrellas.")],
        HandIn =
        [
            new Pause(0.6f),
            Hold(Dulcie, Beast, 0.9f, static () => StoryThings.Plain("Appetite", Belongings.Appetite)),
            new Pause(0.7f),
            TakeAway(Beast),
            See("Something small and round shoots out of a flour sack, up Dulcie's apron, and is gone."),
            Say(Dulcie, Surprised, "Ooh. Somebody's home."),
            Hold(Dulcie, Pudding, 0.2f, static () => new("pudding") { Components = { new Model(Things.Find("honeyPudding")) } }),
            new Pause(0.8f),
            TakeAway(Pudding),
            Move(Dulcie, Gesture.Munch, 2),
            See("She eats the pudding, and what was next to the pudding. Then she looks at you."),
            Say(Dulcie, Laugh, "There you are, you little beast."),
            .. Choose(
                Yes("Does it always growl?", Say(Dulcie, Laugh, "Only before meals, dear. And between them.")),
                Yes("Take a step back.", PlayersStepBack(), Say(Dulcie, Laugh, "Quite right. Now, who's hungry?"))),
            See("She stamps the paper with a biscuit cutter. It is approved, in the shape of a star."),
            new Chose(1) { Heart() },
        ],
    };

    /// <summary>
    /// The way leads from Barge to Tilly and back to him. Her station is open only while the quest
    /// is InProgress, and it gives the tinCan as its last command, so the talk has to be heard to
    /// the end. In HandIn she answers from the fort, which is why a line of hers stands among his.
    /// "What did you say to her?" earns the heart.
    /// </summary>
    private static Errand TinCan() => new("myDearNiece", Barge, Milestone.BridgeIsLost)
    {
        Offer =
        [
            Move(Barge, Gesture.Telephone),
            See("Barge speaks into a tin can. The string goes out of the door, and round the corner."),
            Say(Barge, Smile, "Ahoy, Tilly, how's my girl? Over.", Gesture.Telephone),
            See("Round the corner, somebody clears a long throat."),
            Say(Goose, Default, "Honk."),
            Say(Barge, Smile, "Bit of a cold, she says."),
        ],
        Question =
        [
            Yes("I'll take the can to the fort.", Say(Barge, Surprised, "Would you? I've lost touch with her, d'you see."), See("The goose gives up the can. It keeps the conversation.")),
            More("That's the goose.", Say(Barge, Sad, "I did wonder about her spelling.")),
            Later("Give her my best.", Say(Barge, Surprised, "Ahoy, Tilly, somebody here sends you a wave!")),
        ],
        AskedAgain = [Say(Barge, Think, "She hung up on me today. She also ate some of the string.")],
        Again = [Say(Barge, Think, "North-east, on Teaspoon Reach. I tied the string in nautical knots, so it may have got shorter.")],
        Stations =
        [
            new(Tilly, "myDearNiece_Fort", () => Now.IsQuest("myDearNiece", TGC.ObjectiveState.InProgress),
            [
                Say(Tilly, Think, "What's that?"),
                .. Choose(
                    Yes("It's your uncle.", Say(Tilly, Surprised, "He's got thin.")),
                    Yes("Hold it to your ear.", Say(Tilly, Surprised, "Is it a trap? Moss, hold my ear."))),
                See("She holds it to her ear. The string goes tight, all the way to the village."),
                Say(Tilly, Default, "Fort.", Gesture.Telephone),
                See("In the can, something falls over. Then somebody blows his nose, for a long time."),
                Say(Tilly, Think, "It's the sea. It's got a cold."),
                new TavroFlow_GetItem { itemData = "tinCan" },
            ]),
        ],
        HandIn =
        [
            Say(Barge, Sad, "\"Fort,\" she said. Just like that."),
            Say(Barge, Sad, "I had to sit down. I was sitting already, so I had to sit down twice."),
            .. Choose(
                Yes("What did you say to her?", Say(Barge, Sad, "Ahoy. It took me a while to pick it.")),
                Yes("Ring her again.", Say(Barge, Sad, "I'm letting it cool."))),
            new Pause(1),
            Say(Tilly, Default, "Fort to uncle. Bedtime has been cancelled, over!"),
            Say(Barge, Laugh, "Uncle to fort! Bedtime has been found again, over!", Gesture.Telephone),
            See("He stamps the paper with a wet rubber duck."),
            new Chose(0) { Heart() },
        ],
    };
}
