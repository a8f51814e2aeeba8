/*
 * Plays the first part of the prologue on one island, from the trunk to the goose at the crossing.
 * Make builds the scene object with its marks, cameras and entrances, and the waiters that start
 * the blocks of the flowchart from Scenes. The story's self switch carries the order: the opening
 * block sets Switch_B, Sword sets Switch_C, Popped sets Switch_D, and Goose sets Switch_E and
 * opens the way to the next island. Out is called from the end of the opening. Reach_Places reads
 * the same switch to put characters and things back for whoever returns in between.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Prologue;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;
using static Tavro.Game.TGC_GlobalVariable.GlobalVariable;

namespace Tavro.Content.Stories;

/// <summary>Damp: somebody knocks on a trunk, a sword is found, and a goose is in the way.</summary>
internal static class Prologue1
{
    /// <summary>
    /// The marks, cameras and entrances in Make give their numbers in the terms of this island, so
    /// the numbers mean nothing under another name.
    /// </summary>
    private const string Reach = "upriverField";
    /// <summary>
    /// The key under which the self switch is kept; the waiters, Waiting.Set and Now.IsAt all have
    /// to use the same one. Prologue.Topics reads it too, but as the plain text "Prologue1", and
    /// the flowchart's first block is also written out that way. A new value here has to be carried
    /// to those places, or Wren loses her reminders for Switch_B to Switch_E.
    /// </summary>
    private const string Story = "Prologue1";
    /// <summary>
    /// Wren's first place, with the same numbers as the mark trunk_side (34, 18.7). She is spawned
    /// here between the two fades, and after her walk to the reeds she ends on that mark, so she
    /// speaks the last lines where she spoke the first. Move one and the other has to follow.
    /// </summary>
    private const string AtTrunk = "wren_trunk";
    /// <summary>
    /// Where Wren waits for whoever comes back at Switch_B or Switch_C. In an unbroken visit she
    /// walks to the mark by_sword instead, and the Sword block snaps her onto it. Both are at (32,
    /// 28), so she stands in the same spot either way.
    /// </summary>
    private const string BySword = "wren_sword";
    /// <summary>
    /// Used by Reach_Places alone, for a return at Switch_D. It shares (22.6, 29.6) with the mark
    /// by_crossing, to which she walks at the end of Popped, so the Goose block finds her in the
    /// right place after a return as well.
    /// </summary>
    private const string AtCrossing = "wren_crossing";
    /// <summary>
    /// The goose as it is first seen, in the view of cam_goose. Out spawns it, and Popped despawns
    /// it before it spawns the western one. That order matters because lines and moves name the
    /// character Goose and not the entrance, and would otherwise have two to choose from.
    /// </summary>
    private const string GooseEast = "goose_east";
    /// <summary>
    /// Where the charge begins. The goose runs from x 18.6 to the mark brave at 21.6, where
    /// PlayersAt has put the first player, and from there to the river at 15.5. Each of the two
    /// moves waits until it is finished; without that the second would start at once and the goose
    /// would never come near them.
    /// </summary>
    private const string GooseWest = "goose_west";

    /// <summary>How deep whoever came along lies in the trunk.</summary>
    private const float UnderBlanket = 1.2f;

    /// <summary>Whether they said in the dark that they were a sandwich.</summary>
    private const TGC_GlobalVariable.GlobalVariable Sandwich = SLOT_1;

    /// <summary>
    /// Each waiter is tied to one value of the switch, so a condition that already holds can't
    /// start its block early: no stray is up at the beginning, yet Popped needs Switch_C. The
    /// distances fit the marks. by_sword is about 2.95 from sword, within the 3.2, and by_crossing
    /// about 2.1 from crossing, within the 5, so it is enough to follow Wren. trunk_front is about
    /// 9.6 from sword, so nothing starts while they still stand at the trunk.
    /// </summary>
    public static SceneObject Make() => new("Prologue1")
    {
        Components =
        {
            Scenes(), Waiting.Places("Reach_Places"),
            // A game that began before there was a prologue has both ways open.
            new TavroGameEvent { eventID = Story, selfSwitch = Switch_A, IsMoment = static () => !Now.IsOn(ToTown) },
            Waiting.For("Sword", Story, Switch_B, static () => Waiting.IsNear("sword", 3.2f)),
            Waiting.For("Popped", Story, Switch_C, static () => !SceneStray.IsAnyUp),
            Waiting.For("Goose", Story, Switch_D, static () => Waiting.IsNear("crossing", 5)),
        },
        Children =
        {
            Entrance(AtTrunk, Wren, Reach, 34, 18.7f, yaw: 230),
            Marks(
                Reach, ("in_trunk", 31.8f, 17), ("in_trunk_too", 32.5f, 17), ("trunk_side", 34, 18.7f),
                ("trunk_front", 32.4f, 15.9f), ("trunk_left", 31.2f, 15.8f), ("reeds", 30.3f, 16.6f)),
            Entrance(BySword, Wren, Reach, 32, 28, yaw: 60), Entrance(AtCrossing, Wren, Reach, 22.6f, 29.6f, yaw: 300),
            Entrance(GooseEast, Goose, Reach, 43.6f, 25.2f, yaw: 270), Entrance(GooseWest, Goose, Reach, 18.6f, 29.6f, yaw: 100),
            Marks(Reach, ("sword", 33.4f, 25.4f), ("by_sword", 32, 28), ("lyme", 30.6f, 27.2f), ("crossing", 20.5f, 29.2f), ("by_crossing", 22.6f, 29.6f),
                ("brave", 21.6f, 28.4f), ("brave_too", 22.6f, 27.6f), ("river", 15.5f, 23), ("sword_side", 34.4f, 27.3f), ("sword_side_too", 35.6f, 27)),
            Camera("cam_trunk", Reach, 33.1f, 16.4f, distance: 10.5f), Camera("cam_goose", Reach, 41.8f, 25, distance: 9),
            Camera("cam_sword", Reach, 32.6f, 26.2f, distance: 11.5f, pitch: 50), Camera("cam_crossing", Reach, 20.8f, 28.8f, distance: 11),
            Camera("cam_river", Reach, 18.4f, 25.1f, distance: 16),
        },
    };

    /// <summary>What comes with the tide, and who.</summary>
    private static Command[] Opening() =>
    [
        new TavroFlow_CameraEnableSkybox { skyboxMaterial = Skies.Dusk },
        .. Postcard.Tide.Look(1.6f),      // the sea is heard first, and the light comes up
        Clear(3),
        Over("Everything that was ever lost washes up in Tavro: umbrellas, teaspoons, the letter N."),
        .. Postcard.Adrift.Look(2.5f),
        Over("One morning, so do you."),
        new Pause(0.6f),
        new TavroFlow_ActivateCutscene(),
        new TavroFlow_CameraEnableSkybox { skyboxMaterial = Skies.Night },
        .. Postcard.InTrunk.Look(2),
        Clear(1),
    ];

    /// <summary>Moves the second player, who is under it.</summary>
    private static Act LiftBlanket(float height, float seconds) => new Act(() =>
    {
        // The pattern matches only when there are exactly two players and the second has a
        // character with an object; otherwise nothing moves. The height is added to where the
        // player is now, so the two calls have to cancel out: 1.2 down in 0 seconds while it is
        // dark, then 1.2 up in half a second when the blanket sits up.
        if (TavroPlayerController.core?.players is [_, { character.Object: { } second }])
            second.MoveTo(second.Position + new Vector3(0, height, 0), seconds);
    });

    /// <summary>Whoever quits from here on goes on beside the trunk. He has stood nowhere else yet, and would come in where others do, far from Wren.</summary>
    private static void KeepPlace()
    {
        // The mark and the selected player's data both have to exist, as neither is checked.
        // Scenes runs this right after it sets Switch_B, because from then on a return goes to the
        // sword and not through the trunk again. trunk_front is also where Out puts the first
        // player, so quitting before or after that leads to the same spot.
        var place = GameLoop.Current.Scenes.Find("trunk_front")!.Position;
        // Every record gets the same point, so a second player also comes back beside the trunk.
        foreach (var record in TavroUserData.GetSelectedPlayerData()!.playerSaveData)
            record.currentPosition = place;
    }

    /// <summary>
    /// A key is the name by which a waiter or a Call finds its block. Where a block sets its switch
    /// decides what is seen again after quitting: Sword and Popped set it early, so their talk
    /// isn't repeated, while Goose sets Switch_E only after the charge, together with the open
    /// portal. Each answer in the trunk writes Sandwich, 0 for the first two, so an older value
    /// can't decide the form. What Hands ties comes back in steps, attack and items in Sword,
    /// dodging in Popped.
    /// </summary>
    private static Flowchart Scenes() => new("Prologue1")
    {
        ["Prologue1"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_ActivateCutscene { fadeInTransition = false, waitDelay = 0 },
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_StopCueMusic(),
            new TavroFlow_PlayCueAmbience { cue = "amb_sea" },
            .. Hands(free: false),
            new TavroFlow_HideMobileAttackButtons(),
            .. Opening(),

            Sound("story_knock"),
            new Pause(0.8f),
            Voice("Hello in there. If you are a person, knock twice."),
            Ask("Knock twice.", "Knock once.", "I'm a sandwich."),
            new Chose(0) { Remember(Sandwich, 0), Sound("story_knock"), Voice("Thank you. Umbrellas never answer.") },
            new OrChose(1) { Remember(Sandwich, 0), Voice("A shy person. Noted.") },
            new Else { Remember(Sandwich, 1), Voice("Then I'll need the food form.") },

            // Everything takes its place while it is dark.
            new TavroFlow_ActivateCutscene { fadeTime = 0.5f, waitDelay = 0.5f },
            new TavroFlow_CameraEnableSkybox(),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = AtTrunk },
            new TavroFlow_CharacterDisable { IsPlayer = true, disableCharacterController = true },
            PlayersAt("in_trunk", "in_trunk_too"),
            new TavroFlow_CharacterChangeState { IsPlayer = true, state = TGC.UnitState.Sit },
            PlayersLookAt("trunk_front"),
            new If(Two) { LiftBlanket(-UnderBlanket, 0) },
            Watch("cam_trunk"),
            Sound("story_paper"),
            new Pause(1),
            Sound("story_boatHook"),
            new TavroFlow_PlayCueMusic { cue = "mus_reach_flute", useTransition = true },
            new TavroFlow_DeactivateCutscene { fadeTime = 2, waitDelay = 2 },

            Say(Wren, Smile, "Good morning. Don't worry, you're only lost.", Gesture.Wave),
            new If(Two) { LiftBlanket(UnderBlanket, 0.5f), See("The blanket sits up."), Say(Wren, Surprised, "Oh. It came as a set.") },
            Say(Wren, Think, "Name? I can't file a blank.", Gesture.Write),
            Names(),
            Waiting.Set(Story, Switch_B),
            new Act(KeepPlace),
            Begin(Damp),

            new If(static () => Now.Said(Sandwich, 1))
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
            new TavroFlow_CharacterEnable { IsPlayer = true },
            new TavroFlow_CharacterDisable { IsPlayer = true },
            new TavroFlow_CharacterChangeState { IsPlayer = true, state = TGC.UnitState.Idle },
            new TavroFlow_ResumeIslandMusic(),
            PlayersLookAt(Wren),
            Say(Wren, Default, "Mind the teaspoons. We've stopped counting those."),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = GooseEast },
            Look(Wren, GooseEast),
            Say(Wren, Default, "Pawport. Ten minutes, that way.", Gesture.Point),
            Watch("cam_goose", 1.4f),
            new Pause(2.4f),
            Say(Goose, Default, "Honk."),
            Watch("cam_trunk", 0.8f),
            LookAtPlayers(Wren),
            Say(Wren, Default, "We'll go round. It's only one extra island."),
            Leave(Wren, "by_sword"),
            Show("sword_lost"),
            Card(TGC.InstructionDisplayType.Movement),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Sword"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_GetItem { itemData = "swordRusty", addToAllPlayer = true, addToEmptySlot = true },
            new TavroFlow_ControlAttackUsage(),
            new TavroFlow_ControlItemUsage(),
            new TavroFlow_ShowMobileAttackButtons(),
            Waiting.Set(Story, Switch_C),
            Watch("cam_sword", 0.8f),
            PlayersAt("sword_side", "sword_side_too"),
            new TavroFlow_CharacterMoveTo { sceneItemName = Wren, transformPosition = "by_sword", snap = true },
            LookAtPlayers(Wren),
            PlayersLookAt("sword_lost"),
            Say(Wren, Think, "Somebody lost a fight here. Nobody has claimed it."),
            PlayersMove(Gesture.Take),
            new Pause(1),
            Hide("sword_lost"),
            new TavroFlow_CharacterUseEquipment { IsPlayer = true, equipmentItemData = "swordRusty" },
            new Pause(0.6f),
            SceneStray.Spawn("monster_lyme", "lyme"),
            Look(Wren, "lyme"),
            PlayersLookAt("lyme"),
            Say(Wren, Default, "That's a Lyme, it's a stray. It was the jelly at a picnic, and there was also cake.", Gesture.Point),
            Say(Wren, Smile, "It only goes pop. Then somebody finds it in a coat pocket."),
            Card(TGC.InstructionDisplayType.Attack),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            // After the first blows, some of which have missed.
            new Pause(3),
            new If(static () => Now.IsAt(Story, Switch_C) && SceneStray.IsAnyUp) { Card(TGC.InstructionDisplayType.LockOnTarget) },
        ],

        ["Popped"] =
        [
            // There is room for one card, and the next is about a goose.
            new TavroFlow_UIHideInstructionDisplay { hideAll = true },
            new Pause(1.6f),
            new TavroFlow_ActivateEvent(),
            Waiting.Set(Story, Switch_D),
            new TavroFlow_ControlDodgeUsage(),
            // The fight may have led away from her: one sees her again, and where she goes.
            Watch("cam_sword", 0.8f),
            PlayersAt("sword_side", "sword_side_too"),
            PlayersLookAt(Wren),
            LookAtPlayers(Wren),
            Say(Wren, Smile, "There. Somewhere a man has just put his hand in his pocket."),
            Leave(Wren, "by_crossing"),
            Bubble(Wren, "This way. Bring the damp."),
            new Pause(2),
            new TavroFlow_CameraSwitchBaseCamera { switchDelay = 1.2f },
            new TavroFlow_DeactivateEvent(),
            // There is only one goose.
            new TavroFlow_DespawnCharacterEvent { sceneItemName = GooseEast },
            new TavroFlow_SpawnCharacterEvent { sceneItemName = GooseWest },
        ],

        // It charges in any case; whoever rolls away looks better.
        ["Goose"] =
        [
            new TavroFlow_ActivateEvent(),
            Watch("cam_crossing", 0.8f),
            PlayersAt("brave", "brave_too"),
            new TavroFlow_CharacterMoveTo { sceneItemName = Wren, transformPosition = "by_crossing", snap = true },
            Look(Wren, GooseWest),
            PlayersLookAt(GooseWest),
            Say(Wren, Scared, "It went round, too."),
            Say(Goose, Default, "Honk."),
            Card(TGC.InstructionDisplayType.Dodge),
            new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0.5f },
            new TavroFlow_DeactivateEvent(),
            new Pause(1.5f),
            new TavroFlow_CharacterMoveTo { sceneItemName = Goose, transformPosition = "brave", waitUntilFinished = true },
            new TavroFlow_CharacterMoveTo { sceneItemName = Goose, transformPosition = "river", waitUntilFinished = true },
            new TavroFlow_ActivateEvent(),
            Waiting.Set(Story, Switch_E),
            .. Open("portal_thumb", ToThumb),
            Watch("cam_river", 0.8f),
            PlayersLookAt(GooseWest),
            Look(Wren, GooseWest),
            new Pause(0.8f),
            Say(Wren, Default, "Nobody has ever lost that goose. People have tried."),
            new TavroFlow_CameraSwitchBaseCamera(),
            Look(Wren, "portal_thumb"),
            Say(Wren, Smile, "Dulcie's having a picnic over there. She never brings enough people.", Gesture.Sniff),
            new TavroFlow_DeactivateEvent(),
            Bubble(Wren, "The picnic is west. I can smell custard."),
        ],

        // Whoever comes back to the island finds everybody where he was.
        ["Reach_Places"] =
        [
            // The one that lives here, with her goslings, has her walk when the story has done with geese.
            new If(static () => !Now.Since(Switch_A) && !Now.IsAt(Story, Switch_E)) { Hide("goose_reach") },
            new If(static () => Now.Since(Switch_A)) { new Act(CarryTrunkAway) },
            new If(static () => Now.IsAt(Story, Switch_B))
                { new TavroFlow_HideMobileAttackButtons(), new TavroFlow_SpawnCharacterEvent { sceneItemName = BySword } },
            new ElseIf(static () => Now.IsAt(Story, Switch_C))
            {
                Hide("sword_lost"),
                // It may still be in the bag, which nobody can open yet.
                new TavroFlow_CharacterUseEquipment { IsPlayer = true, equipmentItemData = "swordRusty" },
                new TavroFlow_SpawnCharacterEvent { sceneItemName = BySword },
                SceneStray.Spawn("monster_lyme", "lyme"),
            },
            new ElseIf(static () => Now.IsAt(Story, Switch_D))
            {
                Hide("sword_lost"),
                new TavroFlow_SpawnCharacterEvent { sceneItemName = AtCrossing },
                new TavroFlow_SpawnCharacterEvent { sceneItemName = GooseWest },
            },
            new ElseIf(static () => Now.IsAt(Story, Switch_E)) { Hide("sword_lost") },
        ],
    };

    /// <summary>It stands on the farm now. What is left can be read.</summary>
    private static void CarryTrunkAway()
    {
        // Reach_Places runs this on each visit from the first morning on. The trunk is hidden and
        // not destroyed, because Print.MakeReeds still measures from trunk_landing, both to lay
        // its print and to tell whether the players are near; without the object neither would
        // work. If it isn't found there is nothing to hide. If it is, it is expected to have both
        // a Model and a Hull.
        if (new SceneItem("trunk_landing").Find() is not { } trunk)
            return;
        (trunk.Get<Model>().Enabled, trunk.Get<Hull>().Enabled) = (false, false);
        // The parts are objects of their own, which the model and hull of the trunk don't cover.
        // They are switched off one by one, since the trunk itself has to stay active.
        foreach (var part in trunk.Children)
            part.Active = false;
    }
}
