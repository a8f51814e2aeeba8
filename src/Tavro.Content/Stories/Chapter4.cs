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

/// <summary>
/// The Light: a lamp, a feast, and a morning on which everything is gone. Here is what its islands share, and what people say between the scenes.
/// </summary>
internal static class Chapter4
{
    /// <summary>What they said in the trunk, what they drank to, what the goose is called, and how they gave the mitten back.</summary>
    public const TGC_GlobalVariable.GlobalVariable Sandwich = SLOT_1, Toast = SLOT_3, GooseName = SLOT_4, Hand = SLOT_5;

    /// <summary>Pages of the journal for the stretches in which no errand runs.</summary>
    public const string Feast = "light_feast", Bed = "light_bed", Witnesses = "gone_witnesses", Bait = "gone_bait", Dock = "gone_dock", Keeper = "keeper";

    /// <summary>Who has lost against Lefty is there once, until Wren has remarked on it.</summary>
    public const string CarriedOut = "CarriedOut";

    private const string ByNana = "witness_nana", ByMagda = "witness_magda", ByTilly = "witness_tilly";

    private static readonly string[] _witnesses = [ByNana, ByMagda, ByTilly];

    /// <summary>An errand is over wherever they are: nobody has to be told.</summary>
    public static Command[] Finish(string quest) =>
    [
        new TavroFlow_CompleteQuest { objectiveSOData = quest }, new TavroFlow_GiveQuestRewards { objectiveSOData = quest },
        new TavroFlow_FinishQuest { objectiveSOData = quest, showNotification = true },
    ];

    public static Command Begin(string quest) => new TavroFlow_AcceptQuest { objectiveSOData = quest, playNotification = true };

    /// <summary>Whoever sat or knelt is on his feet again.</summary>
    public static Command PlayersRise() => new Act(static () =>
    {
        foreach (var character in TavroPlayerController.core?.Characters ?? [])
            character.Find<Performer>()?.Rest();
    });

    /// <summary>It is seen once, and not again.</summary>
    public static Command Remember(string scene) => new TavroFlow_SetEventSelfSwitch { eventID = scene, selfSwitch = Switch_B };

    /// <summary>It gets dark. Whoever comes in time has the evening before him.</summary>
    public static bool IsEvening => TavroUIDayAndNightTime.core?.GetTimeEvent() is TGC.TimeEvent.Dusk or TGC.TimeEvent.Night;

    /// <summary>The light is in the lamp: until it is taken, and for good from the day on which nothing is missing.</summary>
    public static bool IsLampLit => Now.Since(Milestone.LampIsLit) && !Now.Since(Milestone.EverythingIsGone) || Now.Since(Milestone.EverythingIsBack);

    /// <summary>He has taken his suitcase up to the lamp, on the first day on which nothing is missing. Later he goes there on Sundays.</summary>
    public static bool IsTolliverAway =>
        Now.Is(Milestone.StoryIsOver) && TavroUserData.GetSelectedPlayerData() is { } save && (!Now.HasSleptOn(Keeper) || save.currentDay % 7 == 0);

    /// <summary>Before the first line in which the goose is called by its name.</summary>
    public static Command[] NameGoose() =>
        [.. Chapter3.GooseNames.Select(static (name, i) => new If(() => i == 0 || Now.Said(GooseName, i)) { Chapter3.CallGoose(name) })];

    /// <summary>From the morning on which everything is gone it stays up, for days, and is embarrassed.</summary>
    public static SceneObject MakeMoon() => new("red moon")
    {
        Components =
        {
            new TavroGameGlobalEvent
            {
                IsMoment = static () => Now.Since(Milestone.EverythingIsGone) && !Now.Since(Switch_O1),
                eventItem = [new TavroGameGlobalEventDayAndNight { weather = TGC.Weather.BloodMoon }],
            },
        },
    };

    /// <summary>The three who saw it, and what everybody says who has nothing new.</summary>
    public static IEnumerable<Topic> Topics() =>
    [
        new(Nana, "Main_WitnessNana", static () => Now.Is(Switch_L1) && !Now.HasHappened(ByNana),
        [
            Remember(ByNana),
            See("Nana Pippin stands where her gate was, and opens it for you all the same."),
            Say(Nana, Angry, "It took my gate and left THE CABBAGES. What's wrong with my CABBAGES?"),
            .. Choose(
                Yes("Did you see it?", Say(Nana, Default, "Tall. No feet: I don't hold with that, except in CABBAGES.")),
                Yes("They're very good cabbages.", Heart(), Say(Nana, Smile, "Hmph. Then I'll tell you, it had no feet."))),
        ]),
        new(Magda, "Main_WitnessMagda", static () => Now.Is(Switch_L1) && !Now.HasHappened(ByMagda),
        [
            Remember(ByMagda),
            See("The anvil has left a square mark. Magda is holding the hammer like a hand."),
            Say(Magda, Think, "(it was very tall. it waved.)"),
            .. Choose(
                Yes("What did you do?", Say(Magda, Default, "(i waved back. then it took my anvil.)", Gesture.Wave)),
                Yes("Waved with what?", Say(Magda, Think, "(with all of it.)"))),
        ]),
        new(Tilly, "Main_WitnessTilly", static () => Now.Is(Switch_L1) && !Now.HasHappened(ByTilly),
        [
            Remember(ByTilly),
            See("The fort is a chalk line. Moss guards the gate, and there is no gate."),
            Say(Tilly, Sad, "It was crying, sir. Permission to not shoot it."),
            .. Choose(
                Yes("Granted.", Heart(), Move(Tilly, Gesture.Salute), See("She salutes. The saucepan slips over her eyes, and she leaves it there for a while.")),
                Yes("It took your fort.", Say(Tilly, Angry, "It didn't take it! It asked, and I said yes."))),
            Say(Moss, Sad, "Lonely."),
        ]),
        new(Wren, "Main_Office", static () => Now.Is(Milestone.StoryIsOver) && Now.HasHappened("Keeper") && !Now.HasHappened("Office"),
        [
            Remember("Office"),
            .. Prologue.End(Keeper),
            new If(static () => IsEvening) { Say(Wren, Smile, "Late? You're the Keeper, it's everybody else who's early.") },
            Say(Wren, Laugh, "Good morning, Keeper! Somebody inland has lost a trombone."),
            .. Choose(
                Yes("We have eleven.", Say(Wren, Smile, "Then it's the long form.")),
                Yes("Put the kettle on.", Say(Wren, Default, "Nana! Can we borrow your temper?"))),
            Say(Wren, Smile, "Grandpa's up at the lamp. He took the suitcase."),
            Move(Wren, Gesture.HangUp, 2),
            new Pause(3),
            Say(Wren, Think, "No. It's a duck."),
        ]) { Order = Topic.First },

        // ---- whoever comes back with nothing done
        .. Back(Tolliver, Scared, Milestone.GlassIsShown, "Still here? I can't worry about you properly until you've gone."),
        .. Back(Wren, Default, Milestone.GlassIsShown, "There's soup in that suitcase. It's older than I am."),
        .. Back(Attendant, Default, Switch_H1, "Windy up there, I'm told. I could have a word with my north side."),
        .. Back(Tolliver, Scared, Switch_I1, "Don't tell me yet if it's tall. Tell me when it's lit."),
        .. Back(Nana, Angry, Milestone.LampIsLit, "If they come, they come. Take some CABBAGES.", static () => Chapter4Town.HasFeasted),
        .. Back(Tolliver, Smile, Milestone.LampIsLit, "Off to bed. You'll want to look rested.", static () => Chapter4Town.HasFeasted),
        .. Back(Dulcie, Smile, Milestone.LampIsLit, "Not yet, dear, I'm still buttering. Here's a spoon to be going on with.", static () => !Chapter4Town.HasFeasted),
        .. Back(Wren, Smile, Milestone.LampIsLit, "I've got your form ready, for when you're collected. I've put it somewhere.", static () => !Chapter4Town.HasFeasted),
        .. Back(Wren, Default, Switch_L1, "Nana, Magda and Tilly. Write small, it's a short carrot."),
        .. Back(Wren, Think, Switch_M1, "There are 611 of them on the Cove. Take one they won't miss.", static () => Now.Holds("oddSock") == 0),
        .. Back(Wren, Think, Switch_M1, "The Reach is paved with spoons. Mind your toes.", static () => Now.Holds("teaspoon") == 0),
        .. Back(Wren, Think, Switch_M1, "Go and hoe your field. That's where buttons retire to.", static () => Now.Holds("button") == 0),
        .. Back(Wren, Default, Switch_M1, "A button, a sock, a spoon. You've stepped on all three this week."),
        .. Back(Wren, Default, Switch_N1, "At dusk. Thieves are shy, and I've got lunch."),
        .. Back(Wren, Default, Switch_R1, "Porch, beach, mountain. It's a long walk, for a thumb."),
        .. Back(Attendant, Sad, Switch_S1, "I've measured the wall again. Perhaps if I moved the stairs."),
        .. Back(Wren, Scared, Switch_T1, "You first. I'll hold the hill."),
        .. Back(Wren, Default, Switch_U1, "He carried you out. He'd folded your sleeves.", static () => Now.IsAt(CarriedOut, Switch_B), Waiting.Set(CarriedOut, Switch_C)),
        .. Back(Wren, Think, Switch_U1, "He's left the button open."),
        .. Back(Tolliver, Smile, Milestone.MittenIsFound, "Go on. I'll keep the light on."),
    ];

    /// <summary>All three have said what they saw.</summary>
    public static bool HasAllWitnesses => WitnessCount == _witnesses.Length;
    public static int WitnessCount => _witnesses.Count(Now.HasHappened);

    /// <summary>The first who has not been asked yet.</summary>
    public static int NextWitness => Math.Max(0, Array.FindIndex(_witnesses, static witness => !Now.HasHappened(witness)));

    private static Topic[] Back(
        string who, TGC.UnitExpression face, TGC.EventSelfSwitch value, string text, Func<bool>? moment = null, params Command[] then) =>
        [new(who, $"Main_{value}_{text.Length}", () => Now.Is(value) && moment?.Invoke() != false, [.. then, Say(who, face, text)]) { Order = Topic.Last }];
}
