/*
 * Carries the players through their first day on the farm: arrival, tilling, sowing, watering,
 * bed, night and the first morning. Progress is one switch stored under Story, which the blocks in
 * Scenes move from Switch_B to Switch_G one letter at a time. The components in Make watch for a
 * letter together with a fact of the world, such as a dug plot, and name the block that answers
 * it. That block sets the next letter. Morning ends the chain by calling Latecomers, which hands
 * over to the main story. MoveDoor, HasPlot and IsRainedOn serve these scenes and conditions.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Prologue;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>One carrot, and a night in which somebody might come.</summary>
internal static class Prologue4
{
    private const string Farm = "thunderbunnFarm";
    /// <summary>
    /// Besides naming the object, the flowchart, the first block and its event, this is the key
    /// under which the progress switch is set and asked for.
    /// </summary>
    private const string Story = "Prologue4";
    private const string AtDoor = "tolliver_door";
    /// <summary>
    /// Stands at the same coordinates as the mark "by_field", 49.4 and 30.6, where the scenes send
    /// Tolliver on foot. Farm_Places spawns him here at Switch_B to Switch_D, so the two must be
    /// moved together or he will turn up somewhere other than where he walked to.
    /// </summary>
    private const string ByField = "tolliver_field";
    /// <summary>
    /// Shares 24.5 and 41.4 with the mark "by_step" for the same reason. It is used at Switch_E, by
    /// Farm_Places and by the bed scene.
    /// </summary>
    private const string OnStep = "tolliver_step";
    /// <summary>
    /// Names the entrance, and is also what Tolliver is told to look at during the night.
    /// </summary>
    private const string GooseAtNight = "goose_night";
    private const string Quilts = "quilts";
    /// <summary>
    /// MoveDoor finds the umbrellas it put up earlier by this name.
    /// </summary>
    private const string Lookers = "umbrellas that look out";

    /// <summary>
    /// The Waiting.For entries form a chain: "Tilled" is watched for at Switch_B, "Sown" at
    /// Switch_C and "Watered" at Switch_D, and each of those blocks sets the letter that the next
    /// entry needs. A letter changed here must change in its block too, or the story stops there.
    /// Latecomers has a moment of its own besides the call from Morning, so a game that stands at
    /// Switch_G without having begun the main story still gets there.
    /// </summary>
    public static SceneObject Make() => new(Story)
    {
        Components =
        {
            Scenes(), Waiting.Places("Farm_Places"),
            new TavroGameEvent { eventID = Story, selfSwitch = Switch_A, IsMoment = static () => Now.IsAt("Prologue3", Switch_B) },
            Waiting.For("Tilled", Story, Switch_B, static () => HasPlot(static _ => true)),
            Waiting.For("Sown", Story, Switch_C, static () => HasPlot(static plot => plot.seedData != null)),
            Waiting.For("Watered", Story, Switch_D, static () => IsRainedOn),
            Chapter2.Sign("bed_porch", static () => Now.IsAt(Story, Switch_E)),
            new TavroGameEvent { eventID = "Morning", IsMoment = static () => Now.IsAt(Story, Switch_F) && Now.Day >= 2 },
            new TavroGameEvent { eventID = "Latecomers", IsMoment = static () => !Now.HasBegun && (Now.HasSkippedPrologue || Now.IsAt(Story, Switch_G)) },
        },
        Children =
        {
            Entrance(AtDoor, Tolliver, Farm, 26, 41), Entrance(ByField, Tolliver, Farm, 49.4f, 30.6f, yaw: 90),
            Entrance(OnStep, Tolliver, Farm, 24.5f, 41.4f), Entrance(GooseAtNight, Goose, Farm, 38, 39, yaw: 270),
            Marks(Farm, ("guest", 27, 37.8f), ("guest_too", 28.4f, 37.6f), ("by_field", 49.4f, 30.6f), ("by_step", 24.5f, 41.4f), ("goose_goes", 31, 37.5f)),
            Marks(Farm, ("first_soil", 57, 30.5f)),
            Camera("cam_bun", Farm, 33.5f, 29, distance: 15), Camera("cam_porch", Farm, 26.6f, 39.4f, distance: 11),
            Camera("cam_field", Farm, 51, 31, distance: 17), Camera("cam_night", Farm, 29.5f, 38.6f, distance: 15),
        },
    };

    /// <summary>Of all that are in the cottage, five find room in its door.</summary>
    internal static void MoveDoor(bool open)
    {
        // Without a cottage in the scene nothing happens, and the story goes on with its next
        // step.
        if (GameLoop.Current.Scenes.Find("house_cottage") is not { } house || house.Find<TavroInteractableSpawnedObjectHouse>() is not { } cottage)
            return;
        // This comes before the question of opening or closing: closing clears the doorway, and
        // opening twice replaces the umbrellas instead of doubling them.
        house.FindBelow(Lookers)?.Destroy();
        if (!open)
        {
            cottage.CloseDoor();
            return;
        }
        cottage.OpenDoor();
        // The group is placed from the mesh's "hinge" socket, so it follows the door if the model
        // changes. The house must have a Model with that socket.
        var lookers = new SceneObject(Lookers) { LocalPosition = house.Find<Model>()!.Mesh.Sockets["hinge"] + new Vector3(0.39f, 0, -0.05f) };
        for (int i = 0; i < 5; i++)
        {
            // A for loop has a single i for all its rounds. The delegate below needs a copy of its
            // own, or it would see a later number if it ran after this round.
            int colour = i;
            var umbrella = StoryThings.Plain($"Umbrella {colour} False", () => Rooms.Umbrella(colour, false));
            // Centres the five on the group and sets every second one higher and slightly back
            // along z: x runs -0.32, -0.16, 0, 0.16, 0.32, while umbrellas 1 and 3 get y 0.18 and
            // z -0.05.
            umbrella.LocalPosition = new(0.16f * (i - 2), 0.18f * (i % 2), -0.05f * (i % 2));
            lookers.Children.Add(umbrella);
        }
        // Spawned under the house once all five are in it, so that the next call finds the group
        // below the house.
        lookers.Spawn(house);
    }

    /// <summary>
    /// One fitting plot is enough. With no world manager, or no plots, the answer is false: the
    /// comparison with true turns a null into a no.
    /// </summary>
    public static bool HasPlot(Func<TavroInteractableObjectFarmPlot, bool> isSo) => TavroWorldMgr.core?.Plots.Any(isSo) == true;

    /// <summary>
    /// Seed and water must be on the same plot; watering bare soil does not count. Sown asks this
    /// again after its pause, because Watered waits a moment before it leaves Switch_D, and the
    /// switch alone would still call for the hint.
    /// </summary>
    private static bool IsRainedOn => HasPlot(static plot => plot is { seedData: not null, IsWatered: true });

    /// <summary>
    /// Tilled and Sown set the next letter first, so their own condition no longer holds while
    /// Tolliver speaks. They then check it again: whoever sows during the pause after "Tilled" may
    /// already be at Switch_D, and the seed notice is left out. MoveDoor is called in a pair, since
    /// the umbrellas stay until the closing call. The bed scene sets Switch_F before EndNight,
    /// because Morning needs that letter as well as day 2.
    /// </summary>
    private static Flowchart Scenes() => new(Story)
    {
        [Story] =
        [
            new TavroFlow_ActivateEvent(),
            .. End(RuleNine),
            Begin(Carrot),
            Waiting.Set(Story, Switch_B),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = AtDoor },
            PlayersAt("guest", "guest_too"),
            PlayersLookAt("the_bun"),
            Watch("cam_bun"),
            new Pause(2),
            Say(Tolliver, Default, "That's The Bun. Nobody has ever moved it, dented it or buttered it."),
            Watch("cam_porch", 1.6f),
            PlayersLookAt(AtDoor),
            new Pause(1.6f),
            new Act(static () => MoveDoor(open: true)),
            See("He opens the cottage door. 4,112 umbrellas look out."),
            LookAtPlayers(Tolliver),
            Say(Tolliver, Smile, "Very dry in there. There's just no room left to be dry in."),
            new Act(static () => MoveDoor(open: false)),
            Say(Tolliver, Scared, "So it's the porch tonight. Have you got supper?"),
            new If(static () => Now.Holds("macaron") > 0)
            {
                PlayersMove(Gesture.Munch, 1.6f),
                new TavroFlow_UseItem { itemData = "macaron" },
                new Pause(1.6f),
                See("You have eaten the Contessa."),
            },
            Say(Tolliver, Think, "And the day after tomorrow?"),
            PlayersMove(Gesture.LookDown, 1.2f),
            See("You look into your bag: a hoe, a can, six seeds."),
            Say(Tolliver, Default, "Carrots, then."),
            // It lies out of sight of the porch.
            Watch("cam_field", 1.6f),
            new Pause(3),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            Leave(Tolliver, "by_field"),
            Bubble(Tolliver, "Scratch the ground a bit. It likes that."),
            new Pause(3),
            new If(static () => Now.IsAt(Story, Switch_B)) { Notice("hoeOld", "Take the hoe in hand and scratch the brown soil.") },
        ],

        // He speaks first: what is to be done would be written over his words. Whoever has done it by then is told nothing.
        ["Tilled"] =
        [
            Waiting.Set(Story, Switch_C), Bubble(Tolliver, "Now one seed. They get shy in company."), new Pause(3),
            new If(static () => Now.IsAt(Story, Switch_C)) { Notice("carrotSeed", "Take the seeds in hand. One goes into each dug spot.") },
        ],
        ["Sown"] =
        [
            Waiting.Set(Story, Switch_D), Bubble(Tolliver, "And now be the rain."), new Pause(3),
            new If(static () => Now.IsAt(Story, Switch_D) && !IsRainedOn)
            {
                Notice("canTin", "Water every plant once a day. Fill the can at a well or at the river."),
            },
        ],

        ["Watered"] =
        [
            new Pause(1),
            new TavroFlow_ActivateEvent(),
            Waiting.Set(Story, Switch_E),
            // One of the two may have been anywhere while the other one watered.
            Put(Tolliver, "by_field"),
            PlayersAt("at_fence", "at_fence_too"),
            PlayersLookAt("by_field"),
            Watch("cam_fence"),
            LookAtPlayers(Tolliver),
            new Pause(2),
            Say(Tolliver, Smile, "Good. That's exactly how it starts."),
            .. Answer.Choose(
                Answer.Yes("When is it ready?", Say(Tolliver, Smile, "In two days. You'll have to stay that long.")),
                Answer.Yes("Is that all?", Say(Tolliver, Default, "The rest it does in private."))),
            Say(Tolliver, Think, "There's a chest by the bed. Nobody has come for those things, either."),
            new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Dusk },
            new TavroFlow_CameraSwitchBaseCamera(),
            Card(TGC.InstructionDisplayType.UsingItem),
            new TavroFlow_DeactivateEvent(),
            Leave(Tolliver, "by_step"),
            Bubble(Tolliver, "Bed's next to the porch. I've patted it flat."),
            new Pause(3),
            Notice("weather_fullmoon", "In the evening you sleep until morning. The game is saved, and you wake up well."),
        ],

        ["bed_porch"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = OnStep },
            PlayersAt("guest", "guest_too"),
            PlayersLookAt("bed_porch"),
            Lay(Quilts, "bed_porch", static () => StoryThings.Plain(Quilts, Rooms.Quilts)),
            Watch("cam_porch", 0.8f),
            See("On the bed lie five quilts. He couldn't decide."),
            LookAtPlayers(Tolliver),
            Say(Tolliver, Default, "You sleep. I'll stay a bit, in case somebody comes."),
            new TavroFlow_CameraFadeIn { fadeTime = 0.8f, waitUntilFinished = true },

            TakeAway(Quilts),

            // He sits on the step while the night goes by.
            new Act(static () =>
            {
                // Done between the finished fade-in and the fade-out, so the players are not seen
                // being moved. If the bed or the controller is absent, the night still plays.
                if (new SceneItem("bed_porch").Find<TavroInteractableSpawnedObjectBed>() is { } bed)
                    TavroMainController.core?.PutToBed(bed);
            }),
            new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Night },
            new TavroFlow_CharacterChangeDirection { sceneItemName = Tolliver, transformName = "guest" },
            Move(Tolliver, Gesture.SitDown),
            Watch("cam_night"),
            new TavroFlow_CameraFadeOut { fadeTime = 1.5f, waitUntilFinished = true },
            new Pause(2),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = GooseAtNight },
            Leave(Goose, "goose_goes"),
            new Pause(1),
            Look(Tolliver, GooseAtNight),
            Move(Tolliver, Gesture.StraightenHat),
            new Pause(2),
            Say(Goose, Default, "Honk."),
            Move(Tolliver, Gesture.SitDown),
            new Pause(2),
            new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Dawn },
            new Pause(3),
            Leave(Tolliver, "by_field"),
            new Pause(2),

            Waiting.Set(Story, Switch_F),
            new TavroFlow_CameraSwitchBaseCamera { switchDelay = 6 },      // it has not arrived when the picture is dark
            new TavroFlow_DeactivateEvent(),
            // Whoever goes to bed at dawn sleeps through the day. It gets dark too slowly to be seen.
            new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Night },
            new TavroFlow_EndNight(),
        ],

        ["Morning"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_ActivateCutscene { fadeInTransition = false, waitDelay = 0 },
            .. Hands(free: true),
            Waiting.Set(Story, Switch_G),
            new Call("Latecomers"),
            Voice("Day 1. Nobody came."),
            new TavroFlow_DeactivateCutscene { fadeTime = 2, waitDelay = 1 },
            new TavroFlow_DeactivateEvent(),
        ],

        // From here on the main story counts; also for those whose game is older than its prologue, or who once left it between the two.
        ["Latecomers"] = [MainEvent(Switch_A), new TavroFlow_SetGlobalSwitch { switchID = TavroSavePlayer.MainEvent, isON = true }],

        ["Farm_Places"] =
        [
            new If(static () => Now.IsAt(Story, Switch_B) || Now.IsAt(Story, Switch_C) || Now.IsAt(Story, Switch_D))
                { new TavroFlow_SpawnCharacterEvent { sceneItemName = ByField } },
            new ElseIf(static () => Now.IsAt(Story, Switch_E)) { new TavroFlow_SpawnCharacterEvent { sceneItemName = OnStep } },
        ],
    };
}
