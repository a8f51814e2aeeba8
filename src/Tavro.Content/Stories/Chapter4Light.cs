/*
 * Builds one scene object holding a flowchart, the events that start its blocks, and the marks,
 * entrances and cameras those blocks call by name. Progress passes through switches: Bench sets
 * Switch_H1, which Curtains waits for; Curtains sets Switch_I1, which Lit waits for; Lit ends by
 * setting Milestone.LampIsLit. Button waits for Switch_S1, sets Switch_T1 and then sends the
 * players into the pocket. Light_Places reads the same progress and puts back what belongs to it:
 * the lamp's light, the wick, the suitcase, Wren on the hill. A change to what a scene leaves
 * standing needs a matching change there.
 */
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Chapter4;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>The Homing Light: a lamp that wants a wick, a glass and a flame, and a hill with a button.</summary>
internal static class Chapter4Light
{
    /// <summary>
    /// Scene items are found by these strings, so a name has to be the same where it is placed and
    /// where it is asked for. WrenAtHill and AtBench are both entrances in Make and spawn targets
    /// in Light_Places. Marks and cameras are plain literals repeated in Make and Scenes: rename
    /// them in both.
    /// </summary>
    private const string Island = "homingLight", Burner = "lamp", Seam = "pocket_seam", WrenAtHill = "wren_hill", AtBench = "tolliver_bench";

    /// <summary>
    /// Each name given to Waiting is also a key in Scenes, and renaming one side leaves the event
    /// without its block; only Everywhere has no event, as Lit calls it. Bench differs from the
    /// rest: it has its own Switch_A and asks for Milestone.GlassIsShown instead of waiting on a
    /// main switch. Lit tests the same TavroSpellTarget.Reach that belongs to the spell target on
    /// the burner, and both ask for Switch_I1, so keep the two in step. Lit needs
    /// Chapter1.IsFireLit besides.
    /// </summary>
    public static SceneObject Make() => new("Chapter4_Light")
    {
        Components =
        {
            Scenes(), Waiting.Places("Light_Places"),
            Waiting.For("Bench", "Bench", Switch_A, static () => Now.Is(Milestone.GlassIsShown)),
            Waiting.Main("Curtains", Switch_H1, static () => Waiting.IsNear(Burner, 3)),
            Waiting.Main("Lit", Switch_I1, static () => Waiting.IsNear(Burner, TavroSpellTarget.Reach) && Chapter1.IsFireLit),
            new TavroSpellTarget { Thing = Burner, IsAwaiting = static () => Now.Is(Switch_I1) },
            Waiting.Main("Button", Switch_S1, static () => Waiting.IsNear(Seam, 5)),
        },
        Children =
        {
            Entrance(WrenAtHill, Wren, Island, 24.6f, 31.8f, yaw: 250), Entrance(AtBench, Tolliver, Island, 49.4f, 27.4f, yaw: 30),
            Marks(
                Island, ("suitcase", 48.4f, 27.9f), ("light_guest", 42.6f, 33.2f), ("light_guest_too", 44.2f, 33),
                ("hill_guest", 26.2f, 31.3f), ("hill_guest_too", 27.6f, 31.1f), ("wick_place", 42, 35.4f)),
            Camera("cam_tower_top", Island, 41.5f, 45.5f, height: 7.5f, distance: 19, pitch: 20),
            Camera("cam_bench_for_two", Island, 51, 28, distance: 11), Camera("cam_burner", Island, 42.4f, 35, distance: 12),
            Camera("cam_beam", Island, 42, 40, height: 3, distance: 42, pitch: 30), Camera("cam_hill", Island, 23.4f, 32.4f, distance: 16),
        },
    };

    /// <summary>
    /// The lamps are looked up when the act runs, not when the flowchart is built, so it reaches
    /// those in the scenes at that moment. With no HomingLamp there the loop is empty and nothing
    /// happens.
    /// </summary>
    private static Act SetLamp(bool isLit) => new Act(() => GameLoop.Current.Scenes.All<HomingLamp>().ForEach(lamp => lamp.IsLit = isLit));

    /// <summary>
    /// While the burner waits for its flame the island holds its breath: with a stray in sight a blow would carry the players off to it, down the hill.
    /// </summary>
    private static Act SendStraysAway() => new(() =>
    {
        // No island is asked for here: the loop takes every spawner the current scenes hold.
        // Curtains runs it once, and Light_Places again while Switch_I1 is the current stage,
        // since the effect does not outlast a visit.
        foreach (var home in GameLoop.Current.Scenes.All<TavroIslandSpawner>())
        {
            // Two halves of one job: this clears the strays already out, and the next line keeps
            // the spawner from sending new ones.
            home.DespawnAllObject();
            home.Object.Active = false;      // until the next visit nobody comes any more
        }
    });

    /// <summary>
    /// Where a block calls MainEvent decides what a player who leaves midway finds later. Curtains
    /// sets Switch_I1 once the items are used and the strays gone, before the wick is seen;
    /// Light_Places then lays the wick for whoever missed it. Lit sets its milestone only after the
    /// quest, the wings and the next quest. Button sets Switch_T1 before the teleporter, because
    /// the first scene in the pocket waits for it. In Lit a missing day clock gives null, which is
    /// not Night, so the change to night is still ordered. Wren's hill stage runs from Switch_S1 up
    /// to, but not including, Switch_V1.
    /// </summary>
    private static Flowchart Scenes() => new("Chapter4_Light")
    {
        ["Bench"] =
        [
            new TavroFlow_ActivateEvent(),
            Chapter4.Remember("Bench"),
            new If(static () => Now.IsQuest("lightTheLamp", TGC.ObjectiveState.NotExist)) { Chapter4.Begin("lightTheLamp") },
            MainEvent(Switch_H1),
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_StopCueMusic { useTransition = true, transitionDelay = 0.5f },
            Watch("cam_tower_top", 5),
            new Pause(6.5f),
            Watch("cam_bench_for_two", 3),
            new Pause(3.5f),
            See("There is room for two. Somebody has dusted it."),
            new TavroFlow_ResumeIslandMusic(),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Curtains"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_UseItem { itemData = "relicWick" },
            new TavroFlow_UseItem { itemData = "relicGlass" },
            SendStraysAway(),
            MainEvent(Switch_I1),
            PlayersAt("light_guest", "light_guest_too"),
            PlayersLookAt(Burner),
            Watch("cam_burner", 1),
            PlayersMove(Gesture.Give, 1.4f),
            new Pause(1.4f),
            Lay("wick", "wick_place", static () => OnBurner(StoryThings.Wick())),
            See("You put in the Wick. For the first time it stands straight."),
            PlayersMove(Gesture.Give, 1.4f),
            new Pause(1),
            Sound("story_lampGlass"),
            new Pause(3),
            See("There is a third place in the brass. It is worn smooth, in the shape of a hand."),
            See("The book looks out of your bag, and all round the island."),
            SayAs("The Book", "No curtains."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Lit"] =
        [
            new Pause(0.8f),
            new TavroFlow_ActivateEvent(),
            // It is seen in the dark. Whoever comes late has that already, and no clock goes back.
            new If(static () => TavroUIDayAndNightTime.core?.GetTimeEvent() != TGC.TimeEvent.Night)
                { new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Night } },
            new TavroFlow_PauseIslandMusic(),
            PlayersAt("light_guest", "light_guest_too"),
            PlayersLookAt("great_lamp"),
            See("The flame goes in, looks about, and sits down on the wick."),
            Watch("cam_tower_top", 1.5f),
            new Pause(1.5f),
            SetLamp(true),
            Sound("story_beamRises"),
            new TavroFlow_PlayCueMusic { cue = "mus_light_lit" },
            new Pause(3),
            Watch("cam_beam", 4),
            new Pause(5),
            new Call("Everywhere"),
            Watch("cam_beam"),
            new Pause(3),
            new TavroFlow_ResumeIslandMusic(),
            new TavroFlow_CameraSwitchBaseCamera(),
            .. Finish("lightTheLamp"),
            new TavroFlow_GetItem { itemData = "backMythicalWingsBlue" },
            Chapter4.Begin(Feast),
            MainEvent(Milestone.LampIsLit),
            new TavroFlow_DeactivateEvent(),
        ],

        // What the light finds on its way, each picture for as long as it passes.
        ["Everywhere"] =
        [
            .. Postcard.Kites.Look(3),
            .. Postcard.Umbrellas.Look(7, "story_umbrellas"),
            .. Postcard.Landing.Look(4),
            .. Postcard.Reading.Look(4),
            See("He reads one line. Then he waits for the next one."),
            new TavroFlow_ActivateCutscene(),
            Voice("4,112 umbrellas say thank you."),
            new TavroFlow_DeactivateCutscene(),
            .. Postcard.OneMore.Look(2),
            See("It overslept. It was never counted, either."),
        ],

        ["Button"] =
        [
            new TavroFlow_ActivateEvent(),
            PlayersAt("hill_guest", "hill_guest_too"),
            PlayersLookAt(Seam),
            Watch("cam_hill", 1),
            new Pause(1),
            Say(Wren, Default, "Hills don't have buttons."),
            See("The hill has a seam, as well."),
            Say(Wren, Surprised, "\"Who'd have the pockets?\" And I laughed."),
            .. Choose(Yes("Undo the button.")),
            MainEvent(Switch_T1),
            PlayersMove(Gesture.Take, 1.6f),
            Sound("story_zip"),
            new TavroFlow_CameraShake { shakeDuration = 0.8f },
            new Pause(1.6f),
            new TavroFlow_IslandTeleporter { sceneItemName = "pocket_way" },
            See("It is warm in there. It smells of bread."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Light_Places"] =
        [
            new If(static () => IsLampLit) { SetLamp(true) },
            new If(static () => Now.Is(Switch_I1)) { SendStraysAway(), Lay("wick", "wick_place", static () => OnBurner(StoryThings.Wick())) },
            new If(static () => IsTolliverAway)
            {
                new TavroFlow_SpawnCharacterEvent { sceneItemName = AtBench },
                Lay("his_suitcase", "suitcase", static () => StoryThings.Plain("Small suitcase", Luggage.SmallSuitcase)),
            },
            new If(static () => Now.Since(Switch_S1) && !Now.Since(Switch_V1))
            {
                new Act(Print.LayTrail),
                new TavroFlow_SpawnCharacterEvent { sceneItemName = WrenAtHill },
            },
        ],
    };

    /// <summary>On top of the brass, and no larger than it has to be.</summary>
    private static SceneObject OnBurner(SceneObject wick)
    {
        // The height is set on the wick and not on the object handed back, so wherever Lay puts
        // that object, the wick stands 1.05 above it.
        wick.LocalPosition = new(0, 1.05f, 0);
        // The wick becomes a child of the new object, so each call needs a wick of its own. Both
        // callers see to that by making one with StoryThings.Wick() inside the function they give
        // to Lay.
        return new("on the burner") { Children = { wick } };
    }
}
