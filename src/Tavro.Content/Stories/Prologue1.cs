using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;
using static Tavro.Game.TGC_GlobalVariable.GlobalVariable;

namespace Tavro.Content.Stories;

/// <summary>Damp: somebody knocks on a trunk.</summary>
internal static class Prologue1
{
    private const string Reach = "upriverField", AtTrunk = "wren_trunk";

    /// <summary>Whether they said in the dark that they were a sandwich.</summary>
    private const TGC_GlobalVariable.GlobalVariable Sandwich = SLOT_1;

    public static SceneObject Make() => new("Prologue1")
    {
        Components = { Scenes(), new TavroGameEvent { eventID = "Prologue1", triggerType = TavroGameEvent.TriggerType.Trigger } },
        Children =
        {
            Entrance(AtTrunk, Wren, Reach, 34.3f, 17.2f, yaw: 275), Marks(Reach, ("in_trunk", 31.8f, 17), ("in_trunk_too", 32.5f, 17), ("trunk_side", 34.3f, 17.2f), ("trunk_front", 32.4f, 15.9f), ("trunk_left", 31.2f, 15.8f), ("reeds", 30.3f, 16.6f)),
            Camera("cam_trunk", Reach, 33.1f, 16.4f, distance: 10.5f),
        },
    };

    private static Flowchart Scenes() => new("Prologue1")
    {
        ["Prologue1"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_ActivateCutscene { fadeInTransition = false, waitDelay = 0 },
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_StopCueMusic(),
            new TavroFlow_PlayCueAmbience { cue = "amb_sea" },
            new TavroFlow_SetEventSelfSwitch { eventID = "Prologue1", selfSwitch = Switch_B },

            new Pause(2),
            Sound("story_knock"),
            new Pause(0.8f),
            Voice("Hello in there. If you are a person, knock twice."),
            Ask("Knock twice.", "Knock once.", "I'm a sandwich."),
            new Chose(0) { Remember(Sandwich, 0), Sound("story_knock"), Voice("Thank you. Umbrellas never answer.") },
            new OrChose(1) { Remember(Sandwich, 0), Voice("A shy person. Noted.") },
            new Else { Remember(Sandwich, 1), Voice("Then I'll need the food form.") },

            // Everything takes its place while it is still dark.
            new TavroFlow_SpawnCharacterEvent { sceneItemName = AtTrunk },
            new TavroFlow_CharacterDisable { IsPlayer = true, disableCharacterController = true },
            PlayersAt("in_trunk", "in_trunk_too"),
            new TavroFlow_CharacterChangeState { IsPlayer = true, state = TGC.UnitState.Sit },
            new TavroFlow_CharacterChangeDirection { IsPlayer = true, transformName = "trunk_front" },
            Watch("cam_trunk"),
            Sound("story_paper"),
            new Pause(1),
            Sound("story_boatHook"),
            new TavroFlow_PlayCueMusic { cue = "mus_reach_flute", useTransition = true },
            new TavroFlow_DeactivateCutscene { fadeTime = 2, waitDelay = 2 },

            Say(Wren, Smile, "Good morning. Don't worry, you're only lost.", Gesture.Wave),
            new If(Two) { See("The blanket sits up."), Say(Wren, Surprised, "Oh. It came as a set.") },
            Say(Wren, Think, "Name? I can't file a blank.", Gesture.Write),
            Names(),

            new TavroFlow_If_GlobalVariable(Sandwich, 1)
            {
                new If(Two) { Say(Wren, Default, "\"One sandwich, two halves, slightly damp.\"", Gesture.Write) },
                new Else { Say(Wren, Default, "\"One sandwich, slightly damp.\"", Gesture.Write) },
            },
            new ElseIf(Two) { Say(Wren, Default, "\"Two persons, slightly damp.\"", Gesture.Write) },
            new Else { Say(Wren, Default, "\"One person, slightly damp.\"", Gesture.Write) },

            Move(Wren, Gesture.HoldOut, 1),
            new Pause(1),
            Say(Wren, Default, "\"One blanket.\"", Gesture.Write),
            Move(Wren, Gesture.Peek, 1),
            new Pause(1),
            Walk(Wren, "trunk_front"),
            Walk(Wren, "reeds"),
            Feel(Wren, TGC.Emoticon.Question),
            Move(Wren, Gesture.LookRound),
            new Pause(2),
            Walk(Wren, "trunk_front"),
            Walk(Wren, "trunk_side"),
            LookAtPlayers(Wren),
            Say(Wren, Think, "\"One mitten.\" Singular.", Gesture.Write),
            See("She underlines it."),
            Say(Wren, Smile, "You're item 4,113. The others are umbrellas."),
            Sound("story_paper"),
            Move(Wren, Gesture.Tie, 1.4f),
            new Pause(1.4f),
            Say(Wren, Default, "Keep the ticket. Without it we can't give you back.", Gesture.Give),
            new Call("Out"),
        ],

        // They stand up, and may go where they like.
        ["Out"] =
        [
            PlayersAt("trunk_front", "trunk_left"),
            new TavroFlow_CharacterChangeState { IsPlayer = true, state = TGC.UnitState.Idle },
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_ResumeIslandMusic(),
            new TavroFlow_UIInstructionDisplay { instructionDisplayType = TGC.InstructionDisplayType.Movement },
            new TavroFlow_DeactivateEvent(),
        ],
    };
}
