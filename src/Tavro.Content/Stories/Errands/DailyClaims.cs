/*
 * Runs an endless rota of small fetch quests: Wren reads out a letter, the players bring the
 * items, and a note of thanks comes by mail on a later day. Topics supplies her talk, Offers the
 * sign over her head, and MakePost the scene object that sends the notes. They share three saved
 * counters and the step of "dailyClaim", where Switch_B means taken and Switch_A means free again.
 * Sent and Thanked number the same claims, so the letter and its note are both worked out from a
 * claim's number alone.
 */
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;
using static Tavro.Game.TGC_GlobalVariable.GlobalVariable;

namespace Tavro.Content.Stories;

/// <summary>What a Keeper does all day: somebody inland misses something, and next morning there is a note of thanks. One a day, in turn.</summary>
internal static class DailyClaims
{
    /// <summary>
    /// The index of the kind is appended, counted from 0, while the quest ids count from 1:
    /// dailyClaim_1 asks through the block dailyClaim_Question0.
    /// </summary>
    private const string Ask = "dailyClaim_Question";

    /// <summary>A kind of thing, and who has written for it. Each letter has its own note.</summary>
    private static readonly (string Quest, string Item, (string Letter, string Thanks)[] Letters)[] _claims =
    [
        ("dailyClaim_1", "oddSock",
        [
            ("Three socks, grey. They went into the wash as a family.", "They're back. We've moved the washing machine into another room."),
            ("I've had cold feet since March. There are three of them, don't ask.", "Warm at last, all three. My wife sends her love, she has the fourth."),
            ("One striped, one spotted, one that was never quite happy.", "The striped one came home and told the others about the sea."),
            ("We're a trio. We wear one each.", "Thank you. We sang for you on Sunday, on one leg."),
            ("My grandfather knitted them. He stopped in the middle, and then he just stopped.", "They still smell of his pipe. I'm not going to wash them again."),
        ]),
        ("dailyClaim_2", "teaspoon",
        [
            ("We've been stirring with a fork for nine years. It isn't the same.", "The first cup took an hour. Nobody wanted to be finished."),
            ("I'm missing three teaspoons. My husband says we never had any, so I'm missing him a bit too.", "He saw the spoons and said sorry. He said it to the spoons, but I was there."),
            ("For a doll's house. They are the shovels.", "The dolls have cleared the drive. They say the neighbours can come now."),
            ("My soup's too big.", "Now it's only too hot."),
            ("Ours left one at a time. We think they were meeting somebody.", "They're home. They lie very close together in the drawer."),
        ]),
        ("dailyClaim_3", "button",
        [
            ("My coat's open and I've got no hands free. I'm a conductor.", "The orchestra misses the flapping. I do not."),
            ("Five buttons, please. The snowman's been staring at us, and now he can't.", "He can see again. He looks well, we'll miss him in spring."),
            ("I sneezed at a wedding.", "They asked me back! I sat further from the cake."),
            ("My teddy has one eye, and he'd like a choice.", "He has five now. He sleeps with three of them open."),
            ("It's my mother's cardigan. I only want to be able to close it.", "It closes."),
        ]),
    ];

    /// <summary>What she says when so many notes hang in the office.</summary>
    private static readonly (int Notes, string Text)[] _walls =
    [
        (3, "I bought a pin. Just the one, I didn't want to be greedy."), (10, "Grandpa reads them aloud to the umbrella stand."),
        (25, "We've run out of wall, so I've applied for a second office. To myself."), (50, "That's for the next one. I like to have room for it."),
    ];

    /// <summary>
    /// Looked up again at each use, so the counters follow whichever player is selected; null when
    /// there is none.
    /// </summary>
    private static TavroSavePlayer? Save => TavroUserData.GetSelectedPlayerData();

    /// <summary>Claims that have gone home, the day of the last one, and notes that have come for them.</summary>
    private static int Sent { get => Read(SLOT_6); set => Write(SLOT_6, value); }
    /// <summary>
    /// The next letter and the note of thanks both wait until currentDay is greater than this. A
    /// claim handed in on day 12 brings neither on day 12, and both can come from day 13.
    /// </summary>
    private static int LastDay { get => Read(SLOT_7); set => Write(SLOT_7, value); }
    /// <summary>
    /// Also the number of the next claim to be thanked for. It doesn't overtake Sent, because the
    /// post compares the two before it sends.
    /// </summary>
    private static int Thanked { get => Read(SLOT_8); set => Write(SLOT_8, value); }

    /// <summary>
    /// Gives 0 without a save or a stored value. A new game therefore starts at claim 0 with
    /// LastDay 0, and its first letter needs a currentDay of at least 1.
    /// </summary>
    private static int Read(TGC_GlobalVariable.GlobalVariable slot) => Save?.Story.GetGlobalVariableSaveData($"{(int)slot}")?.intValue ?? 0;
    /// <summary>
    /// The key is the number of the slot as text, as in Read. Without a save the value is dropped.
    /// </summary>
    private static void Write(TGC_GlobalVariable.GlobalVariable slot, int value) => Save?.Story.SetGlobalVariable($"{(int)slot}", value, "", false, 0);

    /// <summary>
    /// Gates her topics and new letters, but not the post: a note that is owed doesn't ask for it.
    /// </summary>
    private static bool IsOpen => Now.Is(Milestone.StoryIsOver) && Now.HasHappened("Office");

    /// <summary>Somebody has promised to find them.</summary>
    private static bool IsTaken => Now.IsStep("dailyClaim", Switch_B);

    /// <summary>
    /// Claims 0, 1 and 2 are socks, teaspoons and buttons, and claim 3 is socks again. The divisor
    /// is the number of kinds, so adding one changes what a saved Sent points at, even for a claim
    /// already taken.
    /// </summary>
    private static bool IsTurnOf(int kind) => Sent % _claims.Length == kind;
    /// <summary>
    /// Whole rounds through the kinds pick the letter. Claim 7 is kind 7 % 3 = 1, and 7 / 3 = 2
    /// gives the third teaspoon letter; at claim 15 the first sock letter returns.
    /// </summary>
    private static int LetterOf(int claim, int kind) => claim / _claims.Length % _claims[kind].Letters.Length;

    /// <summary>The next letter has come, and is about this kind of thing.</summary>
    private static bool IsLetterHere(int kind) => IsOpen && !IsTaken && IsTurnOf(kind) && LastDay < Save?.currentDay;

    /// <summary>A sign hangs over her head as long as a letter waits, or whoever has written it.</summary>
    public static IEnumerable<TavroNPCQuestAvailabilityData> Offers(DataBook book) => _claims.Select((claim, kind) =>
        new TavroNPCQuestAvailabilityData { questData = book.Objective(claim.Quest), IsMoment = () => IsLetterHere(kind) || IsTaken && IsTurnOf(kind) });

    /// <summary>
    /// The conditions are lambdas, so they read the counters when they are checked, not when the
    /// topics are built.
    /// </summary>
    public static IEnumerable<Topic> Topics()
    {
        foreach (var (notes, text) in _walls)
        {
            // Declared inside the loop, so each remark's condition keeps its own key.
            string seen = $"notes_{notes}";
            yield return new(Wren, seen, () => IsOpen && Thanked >= notes && !Now.HasHappened(seen), Chapter4.Remember(seen), Say(Wren, Smile, text))
            {
                Order = Topic.Later,
            };
        }
        // The position in _claims is the kind that IsTurnOf compares with, so the order of the
        // entries is the order of the turns.
        foreach (var (kind, (quest, item, letters)) in _claims.Index())
        {
            // Until the Act near the end, Sent is still the number of the claim being handed in.
            // The quest is finished and the step freed before the turn moves on.
            yield return new(Wren, $"{quest}_HandIn", () => IsOpen && IsTaken && IsTurnOf(kind) && Now.IsQuest(quest, TGC.ObjectiveState.Completed),
            [
                new TavroFlow_ConsumeQuestItems { objectiveSOData = quest }, new TavroFlow_GiveQuestRewards { objectiveSOData = quest }, Heart(),
                new TavroFlow_FinishQuest { objectiveSOData = quest, showNotification = true },
                Step("dailyClaim", Switch_A),
                new Act(static () =>
                {
                    // From here the next kind has its turn, and Thanked is behind Sent, so a note
                    // is owed.
                    Sent++;
                    // Set together with Sent; with an older day here, the next letter and the note
                    // could come at once.
                    LastDay = Save?.currentDay ?? 0;
                }),
                Move(Wren, Gesture.Tie, 1.6f),
                See("She ties the string twice, once for the post and once for luck."),
                Say(Wren, Smile, "Going home. I never get tired of stamping that."),
            ]) { Order = Topic.First };
            // Still true when everything has been found, since the items are in hand then too; the
            // hand-in has the order First for that reason.
            yield return new(Wren, $"{quest}_Halfway", () => IsOpen && IsTaken && IsTurnOf(kind) && Now.Holds(item) > 0,
                Say(Wren, Default, "That's not all of it. If I send half, they'll only miss the other half more.")) { Order = Topic.Later };
            // Holds one If for each letter, and LetterOf matches a single index, so one letter is
            // read before the question is called.
            yield return new(Wren, $"{quest}_Offer", () => IsLetterHere(kind),
            [
                Say(Wren, Smile, "One letter, one stamp, one sad person. I'll read it out.", Gesture.Read),
                .. letters.Select((letter, i) => new If(() => LetterOf(Sent, kind) == i) { SayAs("The Letter", letter.Letter) }),
                new Call($"{Ask}{kind}"),
            ])
            {
                // Yes moves the step to Switch_B and accepts the quest. The list for a refusal is
                // empty: Sent and LastDay stay as they are, so the same letter is offered again.
                Order = Topic.Later,
                Blocks =
                [
                    ($"{Ask}{kind}", Answer.Question($"{Ask}{kind}",
                    [
                        Yes("We'll find them.", Say(Wren, Smile, "We! I'll put that in the file.")),
                        Later("Tomorrow.", Say(Wren, Default, "Then I'll write \"soon\". It's a very good word, it fits everywhere.")),
                    ], [Step("dailyClaim", Switch_B), new TavroFlow_AcceptQuest { objectiveSOData = quest, playNotification = true }], [])),
                ],
            };
        }
        // Doesn't look at the kind or at what has been found, so it has the order Last, behind the
        // hand-in and the halfway line.
        yield return new(Wren, "dailyClaim_Again", static () => IsOpen && IsTaken, Say(Wren, Think, "They've waited this long. But they do keep looking out of the window.")) { Order = Topic.Last };
        // Said once a day: else she would have no word of everyday left, for the rest of her life.
        yield return new(
            Wren, "dailyClaim_Nothing", static () => IsOpen && !IsTaken && !Now.WasToday(SLOT_12), Now.NoteToday(SLOT_12),
            Say(Wren, Default, "Nobody has missed anything since this morning. I've sent out a reminder.")) { Order = Topic.Last };
    }

    /// <summary>The notes of thanks: who has something back writes next morning.</summary>
    public static SceneObject MakePost() => new("thanks")
    {
        Components =
        {
            new Flowchart("thanks") { ["Thanks"] = [new If(static () => Thanked < Sent && LastDay < Save?.currentDay) { new Act(SendThanks) }] },
            Waiting.Places("Thanks"),
        },
    };

    /// <summary>
    /// Sends one note per run of the block; if several are owed, they go out oldest first over
    /// several runs.
    /// </summary>
    private static void SendThanks()
    {
        // Leaves before the counter is touched, so no claim is passed over.
        if (Save is not { } save)
            return;
        // The old value is the claim's number, counted from 0: with Thanked at 7 this thanks for
        // claim 7 and stores 8.
        int claim = Thanked++, kind = claim % _claims.Length;
        // The mail id uses the claim's number, not the letter's, so it stays unique when the
        // letters start over.
        StoryMail.Send(save, $"mail_claim_{claim}", "Somebody inland", _claims[kind].Letters[LetterOf(claim, kind)].Thanks);
    }
}
