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
    private const string Farm = "thunderbunnFarm", InPond = "bertram_pond";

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
            Entrance(InPond, Bertram, Farm, 32.6f, 31.4f, yaw: 60), Marks(Farm, ("by_bun", 36.2f, 31.4f), ("by_bun_too", 37.4f, 30.6f), ("north_road", 49, 52)),
            Camera("cam_breakfast", Farm, 34.4f, 30.2f, distance: 12.5f),
        },
    };

    private static Flowchart Scenes() => new("Breakfast")
    {
        ["Ripe"] = [Waiting.Set("Ripe", Switch_B), Notice("carrot", "When it looks ready, it is. Pull.")],
        ["Sells"] = [Waiting.Set("Sells", Switch_B), Notice("pawCoin", "What you put in the selling box is paid for in the morning.")],

        ["Breakfast"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_GetItem { itemData = "bread", quantity = 5 },
            new TavroFlow_AcceptQuest { objectiveSOData = "droppedBelonging", playNotification = true },
            MainEvent(Switch_B),
            PlayersMove(Gesture.LookUp, 2),
            new Pause(2),
            Sound("story_bonk"),
            new TavroFlow_CameraShake { shakeDuration = 0.4f },
            PlayersAt("by_bun", "by_bun_too"),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = InPond },
            new TavroFlow_CharacterChangeDirection { IsPlayer = true, transformName = InPond },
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
            See("The bonk has moved 4,112 umbrellas up a little. There is a bed, and a stove."),
            Say(Bertram, Default, "You are welcome."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            Leave(Bertram, "north_road"),
            Chapter(1),
        ],
    };
}
