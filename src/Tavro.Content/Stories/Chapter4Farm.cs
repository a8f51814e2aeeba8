/*
 * Plays the farm's share of the chapter, from the night on the steps to the letter for the Keeper.
 * Make builds one scene object out of triggers, entrances, marks, cameras and the flowchart from
 * Scenes; a trigger starts a block of that flowchart when the story stands at its value and its
 * condition holds. A block moves the story on with MainEvent, and that arms the next trigger.
 * Blocks find people, places and cameras by name, so a name must read the same where it is set up
 * and where it is used. The small methods at the end are wrapped in Act and run when a block
 * reaches them.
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
using static Tavro.Content.Stories.Chapter4;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>The farm in chapter 4: a night on the steps, a morning without doors, a bait, a stranger, and what was in the trunk all along.</summary>
internal static class Chapter4Farm
{
    /// <summary>
    /// The island handed to the entrances, marks and cameras in Make, whose coordinates therefore
    /// all belong to this one piece of land.
    /// </summary>
    private const string Farm = "thunderbunnFarm";
    /// <summary>
    /// Make sets up no entrance or mark of this name. The Mitten trigger measures the distance to
    /// it, the players look at it, and OpenTrunk searches below it for the lid, so the three change
    /// together.
    /// </summary>
    private const string Trunk = "trunk";
    /// <summary>
    /// Names an entrance, not a person: spawning and looking take this name, while Say and Move
    /// take Wren. Gone_Places puts her here during Switch_M1 and Switch_N1, and Losable and Made
    /// count on that, for neither spawns her.
    /// </summary>
    private const string WrenAtBench = "wren_workbench";
    /// <summary>
    /// Hide uses it twice, to spawn Wren and then to Put her there. The Put matters when the night
    /// is played again, because by then she may be standing somewhere else.
    /// </summary>
    private const string WrenAtDock = "wren_dock";
    /// <summary>
    /// The goose's entrance and the thing Wren and the players look at. The flowchart block called
    /// "GooseAtDock" is a separate string with another value, so renaming one does not rename the
    /// other.
    /// </summary>
    private const string GooseAtDock = "goose_dock";
    /// <summary>
    /// Watching spawns the Stranger through this entrance and Honk despawns him through the same
    /// one. In between he is walked about by his cast name, so a change here must reach both ends.
    /// </summary>
    private const string Tall = "stranger_comes";
    /// <summary>
    /// Gone_Places fills this entrance at Switch_W1 and still at MittenIsFound, and sits Tolliver
    /// down there. The Mitten scene begins with him getting up and has no spawn of its own, so he
    /// must be in place before it starts.
    /// </summary>
    private const string OnPorch = "tolliver_waits";
    /// <summary>
    /// Filled at Switch_W1 only, unlike Tolliver's place on the porch: Wren is there for the
    /// opening of the trunk, and is not set up here once the mitten is found.
    /// </summary>
    private const string WrenAtTrunk = "wren_at_trunk";
    /// <summary>
    /// Spawned within the Keeper block itself and not by Gone_Places, so Bertram appears only after
    /// the butter has been heard. At the end of that block he leaves by the north road.
    /// </summary>
    private const string BertramAtPond = "bertram_buttered";

    /// <summary>Who sits on the steps, from the trunk to the bed.</summary>
    private static readonly string[] _steps = [Wren, Tolliver, Dulcie, Quill, Plaster, Barge, Bertram];

    /// <summary>
    /// Builds the whole farm part and hands it back; nothing is spawned here. The triggers form a
    /// chain: Porch runs at LampIsLit and sets EverythingIsGone, which arms Nobody, which sets
    /// Switch_L1. GooseAtDock uses up the bait and sets Switch_O1 early, so a night broken off
    /// later goes on through Heave, which asks for no bait. Heave waits on O1, P1 and Q1 alike, and
    /// the chain leaves it only when Thumb sets Switch_R1.
    /// </summary>
    public static SceneObject Make()
    {
        // Two triggers share Switch_M1 and are kept apart by what has happened. Losable starts
        // within 4 of the workbench and remembers itself at once, so it does not start again. Made
        // needs that memory and a sockBait in the bag, and starts from within 6. Somebody who
        // brings the bait without having heard Losable therefore gets Losable first, and Made
        // after it.
        var story = new SceneObject("Chapter4_Farm")
        {
            Components =
            {
                Scenes(), Waiting.Places("Gone_Places"),
                // There is a bed in the cottage, too.
                Waiting.Main("Porch", Milestone.LampIsLit,
                    static () => Chapter4Town.HasFeasted && (Waiting.IsNear("bed_porch", 2.8f) || Waiting.IsNear("door_cottage", 2.4f))),
                // These two begin while the picture is still dark, or the morning would be seen before its words.
                Waiting.Main("Nobody", Milestone.EverythingIsGone, static () => Now.IsDay),
                Waiting.For("Keeper", "Keeper", Switch_A, static () => Now.Is(Milestone.StoryIsOver)),
                Waiting.Main("Losable", Switch_M1, static () => !Now.HasHappened("Losable") && Waiting.IsNear("workbench_farm", 4)),
                Waiting.Main("Made", Switch_M1, static () => Now.HasHappened("Losable") && Now.Holds("sockBait") > 0 && Waiting.IsNear("workbench_farm", 6)),
                Waiting.Main("GooseAtDock", Switch_N1, static () => IsEvening && Waiting.IsNear("event_dock", 7)),
                // If it is broken off, the night begins again.
                Waiting.Main("Heave", Switch_O1), Waiting.Main("Heave", Switch_P1), Waiting.Main("Heave", Switch_Q1),
                Waiting.Main("Mitten", Switch_W1, static () => Waiting.IsNear(Trunk, 2.8f)),
            },
            Children =
            {
                Entrance(WrenAtBench, Wren, Farm, 34.4f, 40.2f, yaw: 60), Entrance(WrenAtDock, Wren, Farm, 45.9f, 18.6f, yaw: 180),
                Entrance(GooseAtDock, Goose, Farm, 45.9f, 16.2f, yaw: 180), Entrance(Tall, Stranger, Farm, 49.4f, 27.5f),
                Entrance(OnPorch, Tolliver, Farm, 23.5f, 39.8f), Entrance(WrenAtTrunk, Wren, Farm, 18.4f, 39.4f, yaw: 40),
                Entrance(BertramAtPond, Bertram, Farm, 32.4f, 31.4f, yaw: 60),
                Marks(Farm, ("sofa", 26, 37.4f), ("sofa_too", 27.4f, 37.2f), ("bait_place", 47, 14.2f), ("on_bait", 47, 14.8f), ("round_goose", 48, 17.6f),
                    ("by_lamp", 49.4f, 22.6f),
                    ("bun_east", 37, 28.6f), ("bun_north", 34.6f, 30.6f), ("bun_west", 31.6f, 29.4f),
                    ("behind_goose", 45.3f, 17.3f), ("behind_goose_too", 46.5f, 17.4f), ("hat_place", 36.4f, 31), ("far_north", 50, 54),
                    ("at_thumb", 26.6f, 34), ("at_thumb_guest", 29.1f, 31.9f), ("at_thumb_guest_too", 29.9f, 32.8f),
                    ("before_trunk", 20.4f, 39.4f), ("before_trunk_too", 21.7f, 39),
                    ("bench_guest", 36.6f, 39.4f), ("bench_guest_too", 38, 39), ("under_wren", 34.9f, 39.7f), ("on_fence", 42, 33.2f)),
                Camera("cam_steps", Farm, 25, 39.8f, distance: 14, pitch: 38),
                Camera("cam_wide", Farm, 32, 36, distance: 30), Camera("cam_moon", Farm, 29.8f, 24.4f, distance: 15),
                Camera("cam_workbench", Farm, 35.6f, 40, distance: 13), Camera("cam_dock", Farm, 46.4f, 15.9f, distance: 14),
                Camera("cam_heave", Farm, 34.2f, 29, distance: 15), Camera("cam_thumb", Farm, 27.6f, 34.2f, distance: 11),
                Camera("cam_thumb_whole", Farm, 25.4f, 35.2f, distance: 27, pitch: 58), Camera("cam_trunk_farm", Farm, 20.6f, 40.4f, distance: 12),
                Camera("cam_lantern", Farm, 25.6f, 41, distance: 9), Camera("cam_run", Farm, 47, 24, distance: 30),
            },
        };
        // Seats the people in a row, 0.98 apart, every second one set back by 0.16, each turned 9
        // degrees further. Wren (0) gets 21.8, 39.9 and yaw -22; Quill (3) gets 24.74, 39.74 and
        // yaw 5; Bertram (6) gets 27.68, 39.9 and yaw 32. The entrance name is "step_" and the
        // cast name, which Come and GoHome put together again, and which Nobody and Mitten write
        // out as step_npc_quill.
        for (int i = 0; i < _steps.Length; i++)
            story.Children.Add(Entrance($"step_{_steps[i]}", _steps[i], Farm, 21.8f + i * 0.98f, 39.9f - 0.16f * (i % 2), yaw: i * 9 - 22));
        return story;
    }

    /// <summary>
    /// Asks for each person's commands in the order of _steps and strings them into one list. With
    /// Come and TuckIn that makes fourteen commands: Wren comes, Wren is tucked in, Tolliver comes,
    /// and so on, so nobody is tucked in before he is there. The function runs while the flowchart
    /// is being built; only the commands it returns run in the scene.
    /// </summary>
    private static Command[] EveryoneOnSteps(Func<string, Command[]> act) => [.. _steps.SelectMany(act)];

    /// <summary>
    /// The keys are what the triggers and Call ask for, so a renamed block has to be renamed there
    /// too. Watching sets Switch_P1 before Honk and Switch_Q1 before Thumb, and expects Hide to
    /// have laid the bait and placed Wren and the goose. What a scene changes in the picture is not
    /// kept by the story value: Gone_Places works out moon, footprint, lamp and bun afresh from
    /// that value, so a lasting change belongs in both.
    /// </summary>
    private static Flowchart Scenes() => new("Chapter4_Farm")
    {
        ["Porch"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_CameraFadeIn { fadeTime = 0.6f, waitUntilFinished = true },
            new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Night },
            new TavroFlow_CharacterDisable { IsPlayer = true, hideCharacter = true },
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_PlayCueMusic { cue = "mus_farm_night" },
            Come(Tolliver),
            Watch("cam_steps"),
            new TavroFlow_CameraFadeOut { fadeTime = 1, waitUntilFinished = true },
            Say(Tolliver, Default, "I'll stay a bit. In case somebody comes."),
            .. ((string[])[Wren, Dulcie, Quill, Plaster, Barge]).SelectMany(static who => (Command[])[Come(who), new Pause(0.9f)]),
            Come(Bertram),
            new TavroFlow_CameraShake { shakeDuration = 0.2f },
            new Pause(4),
            // Nobody sees the door go, nor the players come back into the picture.
            new TavroFlow_CameraFadeIn { fadeTime = 1.5f, waitUntilFinished = true },
            .. Prologue.End(Bed),
            MainEvent(Milestone.EverythingIsGone),
            new TavroFlow_ResumeIslandMusic(),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            new TavroFlow_EndNight(),
            new TavroFlow_CameraFadeOut { fadeTime = 3 },      // the night has covered the picture by then
        ],

        ["Nobody"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_ActivateCutscene { fadeInTransition = false, waitDelay = 0 },
            new TavroFlow_CameraEnableSkybox { skyboxMaterial = Skies.RedMoon(Skies.Night) },
            .. EveryoneOnSteps(static who => [Come(who), TuckIn(who)]),
            PlayersAt("sofa", "sofa_too"),
            PlayersLookAt("step_npc_quill"),
            Watch("cam_steps"),
            Voice("Day $DAY. Nobody came."),
            new TavroFlow_DeactivateCutscene { fadeTime = 2, waitDelay = 1 },
            new Pause(3),
            See("Nobody in Pawport owns that many blankets."),
            Watch("cam_wide", 3),
            new Pause(3),
            Watch("cam_moon", 2),
            new Pause(2),
            See("The moon is still up, and red. When you look at it, it looks away."),
            Watch("cam_steps", 2),
            new TavroFlow_CameraEnableSkybox(),      // and so it is morning after all
            new Pause(1),
            .. EveryoneOnSteps(static who => [WakeUp(who)]),
            .. EveryoneOnSteps(static who => [Move(who, Gesture.StraightenHat, 1.2f)]),
            new Pause(1.6f),
            Say(Bertram, Sad, "Post: none. Weather: embarrassed."),
            Say(Tolliver, Scared, "The light. They were nearly here, and now they can't see where you are."),
            See("Wren reaches behind her left ear, and behind her right ear. Then she pulls up a carrot."),
            See("She licks the end of it."),
            Say(Wren, Default, "From the beginning, please. Who's lost what?", Gesture.Write),
            .. ((string[])[Tolliver, Dulcie, Quill, Plaster, Barge, Bertram])
                .SelectMany(static who => (Command[])[Feel(who, TGC.Emoticon.Exclamation), Move(who, Gesture.Point, 1.4f)]),
            new Pause(3),
            Say(Wren, Sad, "I'll need more carrots. Did anybody see it?"),
            See("Very far away, in Pawport, somebody shouts about CABBAGES."),
            Say(Dulcie, Default, "Nana Pippin did, dear."),
            new TavroFlow_CameraSwitchBaseCamera(),
            Chapter4.Begin(Witnesses),
            MainEvent(Switch_L1),
            new TavroFlow_DeactivateEvent(),
            new Call("GoHome", waits: false),
        ],

        ["GoHome"] =
        [
            .. Enumerable.Reverse(_steps).SelectMany(static (who, i) =>
                (Command[])[Leave(who, i % 2 == 0 ? "north_road" : "north_road_too"), new Pause(0.9f)]),      // who stands nearest to the road goes first
            new Pause(14),      // until they are out of sight
            .. EveryoneOnSteps(static who => [new TavroFlow_DespawnCharacterEvent { sceneItemName = $"step_{who}" }]),
        ],

        ["Losable"] =
        [
            new TavroFlow_ActivateEvent(),
            Chapter4.Remember("Losable"),
            PlayersAt("bench_guest", "bench_guest_too"),
            LookAtPlayers(Wren),
            PlayersLookAt(WrenAtBench),
            Watch("cam_workbench", 0.8f),
            Say(Wren, Default, "It takes what's lost. So we lose something, on purpose, as hard as we can."),
            Say(Wren, Think, "What do people lose most?"),
            .. Choose(Yes("Socks."), Yes("Buttons."), Yes("Teaspoons.")),
            Say(Wren, Smile, "That's what I got. All three, on one string."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Made"] =
        [
            new Pause(0.5f),
            new TavroFlow_ActivateEvent(),
            .. Prologue.End(Bait),
            Chapter4.Begin(Dock),
            MainEvent(Switch_N1),
            PlayersAt("bench_guest", "bench_guest_too"),
            LookAtPlayers(Wren),
            PlayersLookAt(WrenAtBench),
            Lay("found", "under_wren", StoryThings.Bait),
            Watch("cam_workbench", 0.8f),
            Move(Wren, Gesture.LookRound, 1.6f),
            PlayersMove(Gesture.LookDown, 1.6f),
            new Pause(2),
            Say(Wren, Surprised, "It works. I've lost it already, and I was standing on it."),
            new If(Two) { Say(Wren, Default, "One of you holds it. The other one watches.") },
            new Else { Say(Wren, Default, "Hold it in both hands, and don't think of anything else.") },
            TakeAway("found"),
            Say(Wren, Default, "Your dock, at dusk. Bring something to hide behind."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["GooseAtDock"] =
        [
            GatherAt("event_dock"),
            new TavroFlow_ActivateEvent(),
            .. NameGoose(),
            new TavroFlow_UseItem { itemData = "sockBait" },
            Heart(Goose),
            .. Prologue.End(Dock),
            MainEvent(Switch_O1),
            new Call("Hide"),
            Put(Wren, "on_bait"),
            Look(Wren, "bait_place"),
            PlayersMove(Gesture.Give, 1.2f),
            Move(Wren, Gesture.Stamp, 1),
            See("Wren puts a foot on it, the one without a shoe."),
            Say(Wren, Default, "Good. Now we hide behind the hedge."),
            Move(Wren, Gesture.LookRound, 2),
            See("There is no hedge. There was a hedge."),
            Look(Wren, GooseAtDock),
            new Pause(2),
            PlayersMove(Gesture.SitDown),
            Walk(Wren, "round_goose"),
            Walk(Wren, WrenAtDock),
            Look(Wren, "bait_place"),
            Move(Wren, Gesture.SitDown),
            new Pause(1),
            See("It is not a large goose."),
            Say(Goose, Default, "Honk."),
            Bubble(Wren, "$GOOSE says breathe in."),
            new Pause(2),
            new Call("Watching"),
            new TavroFlow_DeactivateEvent(),
        ],

        // Everybody where he was when it began.
        ["Hide"] =
        [
            new TavroFlow_SpawnCharacterEvent { sceneItemName = WrenAtDock },
            new TavroFlow_SpawnCharacterEvent { sceneItemName = GooseAtDock },
            Put(Wren, WrenAtDock),
            PlayersAt("behind_goose", "behind_goose_too"),
            PlayersLookAt("bait_place"),
            Look(Wren, "bait_place"),
            Lay("bait", "bait_place", static () => StoryThings.Plain("Sock bait", Keepsakes.Bait)),
            new Act(LiftOntoPlanks),
            Watch("cam_dock", 0.8f),
        ],

        ["Heave"] =
        [
            new TavroFlow_ActivateEvent(),
            new Call("Hide"),
            PlayersMove(Gesture.SitDown),
            Move(Wren, Gesture.SitDown),
            new Call("Watching"),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Watching"] =
        [
            new TavroFlow_CameraFadeIn { fadeTime = 0.8f, waitUntilFinished = true },
            new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Night },
            new TavroFlow_DayAndNightChangeWeather { weather = TGC.Weather.FullMoon },
            new Act(static () => GameLoop.Current.Scenes.All<MoonInThePond>().ForEach(static moon => moon.IsEmbarrassed = false)),
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_PlayCueMusic { cue = "mus_farm_clarinet" },
            new TavroFlow_SpawnCharacterEvent { sceneItemName = Tall },
            new TavroFlow_CameraFadeOut { fadeTime = 1, waitUntilFinished = true },
            Walk(Stranger, "bait_place"),
            Move(Stranger, Gesture.Kneel, 1.6f),
            new Pause(1.4f),
            new TavroFlow_HideSceneItem { sceneItemName = "bait" },
            Move(Stranger, Gesture.Hug, 3),
            new Pause(3),
            Watch("cam_run", 2),
            Walk(Stranger, "by_lamp"),
            Move(Stranger, Gesture.Take, 1.4f),
            new Pause(1),
            new Act(TakeLamp),
            Sound("story_snap"),
            new Pause(1.5f),
            Watch("cam_heave", 2.5f),
            Walk(Stranger, "bun_east"),
            Look(Stranger, "the_bun"),
            new Pause(1),
            Walk(Stranger, "bun_north"),
            Walk(Stranger, "bun_west"),
            Walk(Stranger, "bun_north"),
            Look(Stranger, "the_bun"),
            Move(Stranger, Gesture.Hug, 3),
            Sound("story_butter"),
            new Pause(3),
            Move(Stranger, Gesture.StraightenHat, 1.2f),
            new Pause(1.4f),
            Move(Stranger, Gesture.Hug, 3),
            new Pause(3.2f),
            Move(Stranger, Gesture.Pat, 2),
            new Pause(2.5f),
            Bubble(Wren, "Oh."),
            new Pause(2),
            MainEvent(Switch_P1),
            new Call("Honk"),
            MainEvent(Switch_Q1),
            new Call("Thumb"),
        ],

        ["Honk"] =
        [
            Watch("cam_dock", 1.2f),
            Look(Wren, GooseAtDock),
            PlayersLookAt(GooseAtDock),
            new Pause(1.6f),
            Sound("story_honk"),
            Say(Goose, Default, "HONK!"),
            new TavroFlow_CameraShake { shakeDuration = 0.3f },
            Watch("cam_run"),
            Feel(Stranger, TGC.Emoticon.Exclamation),
            new TavroFlow_CharacterMoveTo { sceneItemName = Stranger, transformPosition = "far_north" },
            new Pause(5),
            new TavroFlow_DespawnCharacterEvent { sceneItemName = Tall },
            Sound("story_drawers"),
            new Pause(2),
            Watch("cam_dock", 1),
            Say(Wren, Surprised, "Coats shouldn't run like that."),
        ],

        ["Thumb"] =
        [
            new TavroFlow_CameraFadeIn { fadeTime = 0.6f, waitUntilFinished = true },
            new Act(Print.LayOnLawn), new Act(Print.LayAtPorch),
            Put(Wren, "at_thumb"),
            PlayersRise(),
            PlayersAt("at_thumb_guest", "at_thumb_guest_too"),
            PlayersLookAt("at_thumb"),
            Move(Wren, Gesture.Kneel),
            Watch("cam_thumb"),
            new TavroFlow_CameraFadeOut { fadeTime = 0.8f, waitUntilFinished = true },
            Say(Wren, Think, "Name: don't know. Address: don't know, shoe size: none.", Gesture.Write),
            Move(Wren, Gesture.LookDown, 2),
            Watch("cam_thumb_whole", 4),
            new Pause(4.5f),
            Say(Wren, Scared, "That's not a foot."),
            Say(Wren, Surprised, "That's a thumb. And a lot of the rest."),
            Chapter4.Begin("whoIsThat"),
            MainEvent(Switch_R1),
            new TavroFlow_ResumeIslandMusic(),
            new TavroFlow_CameraSwitchBaseCamera(),
        ],

        ["Mitten"] =
        [
            new TavroFlow_ActivateEvent(),
            PlayersAt("before_trunk", "before_trunk_too"),
            PlayersLookAt(Trunk),
            Watch("cam_trunk_farm", 1),
            Move(Tolliver, Gesture.GetUp, 1),
            LookAtPlayers(Tolliver),
            new Pause(1),
            Say(Tolliver, Scared, "Has somebody come?"),
            Say(Wren, Default, "Nearly, Grandpa."),
            new Act(OpenTrunk),
            PlayersMove(Gesture.Kneel, 2),
            new Pause(2),
            See("Under the blanket lies a red mitten, as small as your hand. It is stitched with an R."),
            See("Something crackles in the thumb: a receipt."),
            Sound("story_paper"),
            new If(Two) { SayAs("The Receipt", "Two persons. Deliver to wherever there is a light on.") },
            new Else { SayAs("The Receipt", "One person. Deliver to wherever there is a light on.") },
            SayAs("The Receipt", "Signed, O."),
            Say(Wren, Think, "But the lamp was out. There wasn't a light on anywhere."),
            Watch("cam_lantern", 3),
            new Pause(5),
            Walk(Tolliver, "step_npc_quill"),
            Look(Tolliver, "lantern_porch"),
            Move(Tolliver, Gesture.HangUp, 2),
            new Pause(2.5f),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_GetItem { itemData = "rightMitten", getItemCue = "jingle_relic" },
            MainEvent(Milestone.MittenIsFound),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Keeper"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_ActivateCutscene { fadeInTransition = false, waitDelay = 0 },
            Voice("Day $DAY."),
            new TavroFlow_DeactivateCutscene { fadeTime = 2, waitDelay = 2 },
            PlayersMove(Gesture.LookUp, 2),
            Sound("story_whistleDown"),
            new Pause(2),
            Sound("story_butter"),
            new Pause(1.2f),
            PlayersAt("by_bun", "by_bun_too"),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = BertramAtPond },
            PlayersLookAt(BertramAtPond),
            Watch("cam_breakfast"),
            Look(Bertram, "the_bun"),
            Say(Bertram, Angry, "Who buttered that?"),
            LookAtPlayers(Bertram),
            Say(Bertram, Default, "Post. For you."),
            Move(Bertram, Gesture.Give, 1.4f),
            See("He gives it to you closed. He hasn't even held it against the sun."),
            new If(static () => Now.Said(Sandwich, 1)) { SayAs("The Letter", "To the Keeper (sandwich), Pawport, any door. Please come to work.") },
            new Else { SayAs("The Letter", "To the Keeper, Pawport, any door. Please come to work.") },
            new TavroFlow_CameraSwitchBaseCamera(),
            Chapter4.Remember("Keeper"),
            Chapter4.Begin(Chapter4.Keeper),
            new TavroFlow_DeactivateEvent(),
            Leave(Bertram, "north_road"),
        ],

        ["Gone_Places"] =
        [
            new If(static () => Now.Since(Milestone.EverythingIsGone) && !Now.Since(Switch_R1))
                { new Act(static () => Moon(isEmbarrassed: !Now.Since(Switch_O1))) },
            new If(static () => Now.Is(Switch_M1) || Now.Is(Switch_N1)) { new TavroFlow_SpawnCharacterEvent { sceneItemName = WrenAtBench } },
            new If(static () => Now.Is(Switch_R1)) { new Act(Print.LayOnLawn) },
            new If(static () => Now.Since(Switch_P1) && !Now.Since(Milestone.EverythingIsBack)) { new Act(TakeLamp) },
            new If(static () => Now.Since(Switch_Z1)) { new Act(static () => new SceneItem("the_bun").Find<Model>()?.Mesh = Things.Find("theBun")) },
            new If(static () => Now.Is(Switch_W1) || Now.Is(Milestone.MittenIsFound))
            {
                new TavroFlow_SpawnCharacterEvent { sceneItemName = OnPorch },
                new If(static () => Now.Is(Switch_W1)) { new TavroFlow_SpawnCharacterEvent { sceneItemName = WrenAtTrunk } }, Move(Tolliver, Gesture.SitDown),
            },
            new If(static () => Now.Is(Milestone.StoryIsOver)) { Lay("two_mittens", "on_fence", static () => Strays.Stand("npc_mittens", default, 160)) },
        ],
    };

    // ---- the night on the steps

    /// <summary>Comes, and sits down where there is room.</summary>
    private static Act Come(string who) => new Act(() =>
    {
        // Must match the name given in Make. Porch and Nobody both call Come for the same people,
        // so the morning does not rely on the evening having been played just before.
        string step = $"step_{who}";
        // A name may stand for several places, so all that carry it are asked to spawn. If there
        // are none, the loop does nothing and the search below decides whether anybody is there to
        // sit down.
        foreach (var place in TavroIslandCharacterEvents.Named(step))
            place.SpawnCharacter("");
        // Looked up by cast name this time, not by step. It follows the spawn within the same act,
        // so the person has to be in the scene by now; if not, the act ends quietly and the block
        // goes on with one guest fewer.
        if (GameLoop.Current.Scenes.Find(who) is not { } person)
            return;
        // The character part is required, and somebody without one would stop the act with an
        // exception, while a missing Performer merely means that he does not sit. WakeUp lifts
        // this again with Enable.
        person.Find<TavroCharacter>()!.Disable(false);      // nobody steps on him
        person.Find<Performer>()?.Do(Gesture.SitDown);
    });

    /// <summary>Asleep, with a blanket up to the chin. Who did that?</summary>
    private static Act TuckIn(string who) => new Act(() =>
    {
        // Relies on Come having run for the same person. Without him there is no blanket to spawn
        // and nothing to shut, so the act ends.
        if (GameLoop.Current.Scenes.Find(who) is not { } person)
            return;
        // Six colours for seven people, by their place in _steps: Wren gets 0, Dulcie 2, Barge 5,
        // and Bertram, at place 6, gets 0 again like Wren. Somebody who is not in _steps would
        // come out as -1, so only those names may be passed in.
        int colour = Array.IndexOf(_steps, who) % 6;
        var blanket = StoryThings.Plain($"Tucked in {colour}", () => Luggage.TuckedIn(colour));
        // Given one name whatever its colour, because WakeUp looks for exactly this word and knows
        // nothing of colours.
        blanket.Name = "blanket";
        // Spawned beneath the sleeper and not loose in the scene, which lets WakeUp find the right
        // blanket by searching below that person.
        blanket.Spawn(person);
        if (person.Find<Figure>() is { } figure)
            figure.AreEyesShut = true;
        person.Find<TavroCharacter>()!.expressions.DoEmoticon(TGC.Emoticon.ZZZ);
    });

    /// <summary>
    /// Takes back what Come and TuckIn did: the blanket, the shut eyes, the sitting and the
    /// disabled character. Anything added to those two that should not outlast the night must be
    /// undone here. Nobody runs it for all seven before they straighten their hats, and well before
    /// GoHome walks them to the road.
    /// </summary>
    private static Act WakeUp(string who) => new Act(() =>
    {
        if (GameLoop.Current.Scenes.Find(who) is not { } person)
            return;
        // Whoever has no blanket is simply woken without one.
        person.FindBelow("blanket")?.Destroy();
        if (person.Find<Figure>() is { } figure)
            figure.AreEyesShut = false;
        person.Find<Performer>()?.Rest();
        // The counterpart of Disable in Come, and done last, when he has already been told to stop
        // sitting.
        person.Find<TavroCharacter>()!.Enable();
    });

    // ---- things

    /// <summary>A mark stands on the land, and here that is under water.</summary>
    private static void LiftOntoPlanks()
    {
        // Keeps the bait's place on the map and changes only its height: the search for ground
        // starts from 2, above the planks, and not from the mark's own height under the water.
        // Hide must have laid the bait first, since it is found by the name given there; without
        // it nothing happens.
        if (GameLoop.Current.Scenes.Find("bait") is { } bait)
            bait.Position = GameLoop.Current.Physics.SnapToGround(bait.Position with { Y = 2 });
    }

    /// <summary>It shines from inside of the coat for a moment, and then it does not.</summary>
    private static void TakeLamp()
    {
        // Of the active root objects called "lamp", the one nearest to the by_lamp mark goes out.
        // Squared distances are enough for that: lamps 2 and 5 away compare as 4 and 25, and the
        // first is taken. With no mark or no burning lamp nothing changes. The Stranger walks to
        // the same mark, so moving it moves both where he stops and which lamp he takes.
        if (GameLoop.Current.Scenes.Find("by_lamp") is { } place
            && GameLoop.Current.Scenes.Roots.Where(static item => item is { Name: "lamp", Active: true })
                .MinBy(item => Vector3.DistanceSquared(item.Position, place.Position)) is { } lamp)
            lamp.Active = false;
    }

    /// <summary>
    /// Called by Gone_Places from EverythingIsGone until Switch_R1. Before Switch_O1, at Switch_L1
    /// for instance, the moon is made embarrassed; from O1 on it is not. A moon that already hangs
    /// there when the watch begins is not made anew: Watching clears the flag on it directly.
    /// </summary>
    private static void Moon(bool isEmbarrassed)
    {
        // The bun is the fixed point for the moon, so without a bun there is no moon either.
        if (GameLoop.Current.Scenes.Find("the_bun") is { } bun)
            new SceneObject("moon")
            {
                // Level with the bun and about 6.1 away from it, the root of 4.2 squared and 4.4
                // squared. The moon is spawned without a parent, so the bun's position in the
                // world can serve as its local one.
                LocalPosition = bun.Position + new Vector3(-4.2f, 0, 4.4f),
                Components = { new MoonInThePond { IsEmbarrassed = isEmbarrassed } },
            }.Spawn();
    }

    /// <summary>
    /// Mitten runs this just before the players kneel, and the text about the blanket comes after a
    /// pause of 2, so the lid, which takes 0.7, is open by then.
    /// </summary>
    private static void OpenTrunk()
    {
        // Both the trunk and its lid may be absent; then nothing moves and the scene reads on. The
        // lid turns to -112 degrees about its first axis, a little past upright, and nothing in
        // the Mitten block shuts it again.
        if (GameLoop.Current.Scenes.Find(Trunk)?.FindBelow("Trunk lid") is { } lid)
            new Leaf(lid) { OpenEuler = new(-112, 0, 0), Time = 0.7f }.Move(open: true, withAnimation: true);
    }
}
