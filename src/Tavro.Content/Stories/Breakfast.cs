/*
 * Plays the morning on the farm when Bertram comes down in the pond, and later two small lessons
 * about the first crop. Make() builds one scene object with the flowchart from Scenes(), the
 * waiters that start its blocks, and the entrances, marks and cameras that the blocks name by
 * string. Breakfast waits for the main event at Switch_A and moves it to Switch_B near its end.
 * Ripe and Sells ask for Now.Since(Switch_B), so they come after it, and then set their own switch
 * to be done. FirstCarrot is called from Sells while the carrot quest is in progress.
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

/// <summary>The first morning: something large lands on The Bun, and has brought bread.</summary>
internal static class Breakfast
{
    /// <summary>
    /// InPond and AtFence name entrances, not characters: Entrance() takes them in Make(), and the
    /// spawn commands and PlayersLookAt() in the scenes use the same strings. In the talk the
    /// character goes by the Cast id, as in Say(Bertram, ...) or Leave(Tolliver, ...).
    /// </summary>
    private const string Farm = "thunderbunnFarm", InPond = "bertram_pond", AtFence = "tolliver_fence";

    /// <summary>
    /// The conditions answer false while a manager is missing: the pattern on
    /// TavroMainController.core fails for null, and core?.Plots.Any(...) gives null, which is not
    /// equal to true. One plot with its payout ready is enough for Ripe, and one carrot for Sells.
    /// The name given to a waiter has to match a block key in Scenes(). The marks come in pairs,
    /// such as by_bun and by_bun_too, since PlayersAt() takes two places.
    /// </summary>
    public static SceneObject Make() => new("Breakfast")
    {
        Components =
        {
            Scenes(), Waiting.Main("Breakfast", Switch_A, static () => TavroMainController.core is { IsPlayerSleeping: false }),
            Waiting.For("Ripe", "Ripe", Switch_A, static () => Now.Since(Switch_B) && TavroWorldMgr.core?.Plots.Any(static plot => plot.IsPayoutReady) == true),
            Waiting.For("Sells", "Sells", Switch_A, static () => Now.Since(Switch_B) && Now.Holds("carrot") > 0),
        },
        Children =
        {
            Entrance(InPond, Bertram, Farm, 32.6f, 31.4f, yaw: 60), Entrance(AtFence, Tolliver, Farm, 49.4f, 30.6f, yaw: 90),
            Marks(Farm, ("at_fence", 47.9f, 29.5f), ("at_fence_too", 48.9f, 28.7f)),
            Marks(Farm, ("by_bun", 36.2f, 31.4f), ("by_bun_too", 37.4f, 30.6f), ("north_road", 49, 52), ("north_road_too", 50.6f, 52)),
            Camera("cam_breakfast", Farm, 34.4f, 30.2f, distance: 12.5f), Camera("cam_fence", Farm, 49.4f, 30, distance: 9, pitch: 36),
            Camera("cam_cottage", Farm, 25.2f, 41.6f, distance: 10),
        },
    };

    /// <summary>
    /// In FirstCarrot the quest is finished and the Sells switch set before anybody speaks, so a
    /// talk left halfway has already counted. Breakfast does it the other way round: bread, quest
    /// and MainEvent(Switch_B) follow the talk, and until then the main event stays at Switch_A.
    /// Prologue4.MoveDoor() opens the door while cam_cottage is watched and shuts it before the
    /// camera goes back to the pond. Where a Pause follows a gesture of the same length, such as
    /// 1.6 and 1.6, it lets the gesture play out before the next line.
    /// </summary>
    private static Flowchart Scenes() => new("Breakfast")
    {
        ["Ripe"] = [Waiting.Set("Ripe", Switch_B), Notice("carrot", "When it looks ready, it is. Pull.")],
        ["Sells"] =
        [
            new Pause(1.5f),
            new If(static () => Now.IsQuest(Prologue.Carrot, TGC.ObjectiveState.InProgress)) { new Call("FirstCarrot") },
            new Else { Waiting.Set("Sells", Switch_B) },
            Notice("pawCoin", "What you put in the selling box is paid for in the morning."),
        ],

        // He said that they would have to stay that long.
        ["FirstCarrot"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_CompleteQuest { objectiveSOData = Prologue.Carrot },
            new TavroFlow_FinishQuest { objectiveSOData = Prologue.Carrot, showNotification = true },
            Waiting.Set("Sells", Switch_B),
            new TavroFlow_UseItem { itemData = "carrot" },
            new TavroFlow_SpawnCharacterEvent { sceneItemName = AtFence },
            Heart(Tolliver),
            PlayersAt("at_fence", "at_fence_too"),
            PlayersLookAt(AtFence),
            Watch("cam_fence"),
            new Pause(1),
            Say(Tolliver, Surprised, "It's ready. And you're still here."),
            PlayersMove(Gesture.Give),
            See("You break the first one in two. He takes the smaller half, and looks for bones."),
            PlayersMove(Gesture.Munch, 1.6f),
            Move(Tolliver, Gesture.Munch, 1.6f),
            new Pause(1.6f),
            Say(Tolliver, Smile, "I worried about that one. You can taste it."),
            Say(Tolliver, Default, "Sell the others, and sow again. That's all there is to staying."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            Leave(Tolliver, "north_road"),
        ],

        ["Breakfast"] =
        [
            new TavroFlow_ActivateEvent(),
            new Act(static () => new SceneItem("door_cottage").Find<TavroIslandTeleporter>()?.EnablePortal()),      // the bonk makes room there
            PlayersMove(Gesture.LookUp, 2),
            new Pause(2),
            Sound("story_bonk"),
            new TavroFlow_CameraShake { shakeDuration = 0.4f },
            PlayersAt("by_bun", "by_bun_too"),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = InPond },
            PlayersLookAt(InPond),
            Watch("cam_breakfast"),
            Look(Bertram, "the_bun"),
            new Pause(0.8f),
            Say(Bertram, Angry, "Who put a bun there?"),
            LookAtPlayers(Bertram),
            Say(Bertram, Default, "Post and breakfast. Weather: adequate."),
            .. Choose(
                Yes("Are you all right?", Say(Bertram, Default, "I meant to do that. Twice.")),
                Yes("Where is your bag?", Say(Bertram, Surprised, "It is on my... It is not on my anything."))),
            Move(Bertram, Gesture.FeelPockets, 1.4f),
            new Pause(1.4f),
            Say(Bertram, Scared, "I had it over The Thumb. I was on page two."),
            .. Choose(
                Yes("Page two of what?", Say(Bertram, Surprised, "Of the address.")),
                Yes("Can't you fly back?", Say(Bertram, Default, "I can fly anywhere. But then I would have to land."))),
            Say(Bertram, Sad, "You will find me at the mailbox in Pawport, looking busy."),
            PlayersMove(Gesture.Munch, 1.6f),
            new Pause(1.6f),
            Watch("cam_cottage"),
            new Act(static () => Prologue4.MoveDoor(open: true)),
            new Pause(0.8f),
            See("The bonk has moved 4,112 umbrellas up a little. There is a bed, and a stove."),
            new Act(static () => Prologue4.MoveDoor(open: false)),
            Watch("cam_breakfast"),
            Say(Bertram, Default, "You are welcome."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_GetItem { itemData = "bread", quantity = 5 },
            new TavroFlow_AcceptQuest { objectiveSOData = "droppedBelonging", playNotification = true },
            MainEvent(Switch_B),
            new TavroFlow_DeactivateEvent(),
            Leave(Bertram, "north_road"),
            Chapter(1),
        ],
    };
}
