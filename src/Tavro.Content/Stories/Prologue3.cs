/*
 * Plays the office scene that sends the players from the town to the farm, and keeps Tolliver out
 * of town once he has gone ahead. Make builds one scene object holding the flowchart from Scenes,
 * the event that starts it, and the marks and cameras its steps name. The event's moment comes
 * when Prologue2 stands at Switch_C. The scene then puts its own switch at Switch_B, which
 * Prologue4 asks for before it begins. Town_Places reads that same switch, so Tolliver's absence
 * rests on the stored progress and not on the scene having just played.
 */
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Prologue;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>Half a sentence: the tag does not say where they belong.</summary>
internal static class Prologue3
{
    /// <summary>
    /// Story names the scene object, the flowchart, its long block, the event and the switch, so
    /// these stay in step through this one constant. Prologue4 asks for the same name as a plain
    /// string and has to be changed along with it. Hatstand is the name under which the thing is
    /// laid down, looked at by Wren and taken away again.
    /// </summary>
    private const string Town = "pawVillage", Story = "Prologue3", Hatstand = "office_hatstand";

    /// <summary>
    /// The steps in Scenes refer to these marks and cameras by name, so a name changed here must
    /// change there as well. The event carries the key of the long block, and Waiting.Places
    /// carries the key of the block that settles who stands where. IsMoment is a delegate:
    /// Prologue2's switch is read whenever the condition is asked, not once while the object is
    /// being built.
    /// </summary>
    public static SceneObject Make() => new(Story)
    {
        Components =
        {
            Scenes(), Waiting.Places("Town_Places"),
            new TavroGameEvent { eventID = Story, selfSwitch = Switch_A, IsMoment = static () => Now.IsAt("Prologue2", Switch_C) },
        },
        Children =
        {
            Marks(Town, ("at_desk", 45.7f, 47.3f), ("at_desk_too", 47, 46.9f), ("tolliver_office", 43.9f, 50), ("wren_office", 46.6f, 50),
                ("hatstand_office", 48.5f, 47.1f)),
            Camera("cam_square", Town, 55, 38, distance: 26, pitch: 38), Camera("cam_office", Town, 45.3f, 48.4f, distance: 11),
        },
    };

    /// <summary>
    /// Switch_B is set before the first picture, so progress already counts while the talk goes on.
    /// The lantern gait is begun by one Act and ended by another after "All three.", so the two
    /// belong together. The map stays up until it is closed or the limit of 30 is reached; the
    /// CloseMenu step covers the second case. Tolliver runs off after DeactivateEvent, and Hide
    /// must follow a move with waitUntilFinished, or he would vanish on the way. Town_Places hides
    /// him again while the switch stands at Switch_B and the main story has not reached Switch_A.
    /// </summary>
    private static Flowchart Scenes() => new(Story)
    {
        [Story] =
        [
            new TavroFlow_ActivateEvent(),
            .. Hands(free: true),
            .. End(Damp),
            Begin(RuleNine),
            Waiting.Set(Story, Switch_B),
            PlayersAt("at_desk", "at_desk_too"),
            new TavroFlow_CharacterMoveTo { sceneItemName = Tolliver, transformPosition = "tolliver_office", snap = true },
            new TavroFlow_CharacterMoveTo { sceneItemName = Wren, transformPosition = "wren_office", snap = true },
            Lay(Hatstand, "hatstand_office", static () => StoryThings.Plain("Hatstand 2", static () => Cloakroom.Hatstand(2))),
            // It is ten in the morning, and it is lit.
            new Act(static () => new SceneItem(Tolliver).Find<Performer>()?.Go(Gait.CarryLantern)),
            Watch("cam_square"),
            new Pause(1.5f),
            Watch("cam_office", 3),
            Look(Tolliver, Wren),
            Look(Wren, Tolliver),
            PlayersLookAt(Tolliver),
            new Pause(3),
            // Whoever has taken his time comes after dark: then it is only a lantern.
            new If(static () => Now.IsDay)
            {
                Say(Wren, Default, "It's day, Grandpa."),
                Say(Tolliver, Default, "It was in the window all night. No reason."),
            },
            LookAtPlayers(Tolliver),
            Feel(Tolliver, TGC.Emoticon.Exclamation),
            new Pause(0.8f),
            Say(Tolliver, Scared, "Is it wet, is it hungry? Is it staying?"),
            Say(Wren, Smile, "All three."),
            new Act(static () => new SceneItem(Tolliver).Find<Performer>()?.Rest()),
            Move(Tolliver, Gesture.Nod),
            new Pause(1),
            Say(Tolliver, Think, "\"If found, please return to.\" And then it stops.", Gesture.Read),
            Move(Tolliver, Gesture.LookUp, 1.4f),
            new Pause(1.4f),
            Say(Tolliver, Default, "There was a stamp. The sea has read it."),
            See("He turns it back, in case there is more now."),
            Say(Tolliver, Sad, "That's a long way to carry half a sentence."),
            LookAtPlayers(Wren),
            Move(Wren, Gesture.Write, 1.2f),
            new Pause(1.2f),
            Look(Wren, Hatstand),
            Move(Wren, Gesture.Write),
            See("Wren measures you with her pencil. Then she measures a coat hook."),
            Look(Wren, Tolliver),
            Look(Tolliver, Wren),
            Say(Tolliver, Scared, "No, Wren."),
            Say(Wren, Default, "Then it's rule nine. Unclaimed persons are kept somewhere dry."),
            See("They think of all the dry places. It doesn't take long."),
            LookAtPlayers(Tolliver),
            Say(Tolliver, Scared, "There's only the farm. I worry about the roof, the pond and The Bun."),
            .. Answer.Choose(
                Answer.Yes("How long do I stay?", Say(Tolliver, Default, "Until somebody comes for you.")),
                Answer.Yes("What if nobody comes?", Heart(Tolliver), Say(Tolliver, Smile, "Then you'll want curtains."))),
            LookAtPlayers(Wren),
            Say(Wren, Smile, "Your journal. I've started it for you.", Gesture.Give),
            See("On the first page it says: \"Day 1. Damp.\""),
            Say(Wren, Default, "And a map. A balloonist drew it, and then he lost his notes.", Gesture.Give),
            new TavroFlow_OpenMenu { menu = TavroMenuGameCore.Menu.WorldMap },
            new UntilClosed(most: 30),
            TakeAway(Hatstand),
            new TavroFlow_CloseMenu(),
            Say(Tolliver, Default, "I always think it looks like a duck."),
            Say(Wren, Default, "The farm is down there, by the tail.", Gesture.Point),
            // They wait for each other, and come along: few stay here any longer.
            Card(TGC.InstructionDisplayType.OpenMenu),
            Card(TGC.InstructionDisplayType.OpenQuest),
            Card(TGC.InstructionDisplayType.WorldMap),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            Bubble(Tolliver, "I'll go ahead and worry."),
            // He runs, and is at the farm before them.
            new TavroFlow_CharacterMoveTo { sceneItemName = Tolliver, transformPosition = "portal_farm", waitUntilFinished = true },
            Hide(Tolliver),
        ],

        // He is at the farm until the first morning.
        ["Town_Places"] = [new If(static () => Now.IsAt(Story, Switch_B) && !Now.Since(Switch_A)) { Hide(Tolliver) }],
    };
}
