/*
 * Plays the visit to the pocket from arrival to the way home, as flowchart blocks started by
 * events that watch the story's progress. Dusted answers Switch_T1 and sets Switch_U1 for the
 * fight; TallBeaten turns the won fight into Switch_V1; Singular answers that and sets Switch_W1.
 * Pair waits for Milestone.MittenIsFound and sets Milestone.EverythingIsBack. The big seated
 * figure is made by Sit, found again by its name, and made small by Shrink. Pocket_Places seats
 * him again for anyone who returns between Switch_W1 and the end.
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

/// <summary>The Inside Pocket: one of everything, by softness, and somebody who is looking for the other one.</summary>
internal static class Chapter4Pocket
{
    private const string Pocket = "insidePocket";
    /// <summary>
    /// Name of the seated figure that Sit makes for the scenes. The one whose health is read goes
    /// by Boss, so the two must stay different.
    /// </summary>
    private const string Lefty = "lefty";
    /// <summary>
    /// One mark with four uses: where Sit places him, where people look, the point Pair measures
    /// its distance of 6 from, and where the mittens are laid. Moving it moves them all.
    /// </summary>
    private const string LeftySits = "lefty_sits";
    /// <summary>
    /// Serves both as the kind of stray that Sit asks Strays.Stand for and as the name BossHealth
    /// searches the scene by.
    /// </summary>
    private const string Boss = "boss_greed";
    private const string WrenInPocket = "wren_pocket";
    private const string Tall = "stranger_dusts";
    private const string WayHome = "way_to_town";
    /// <summary>
    /// Its presence is also a sign: NobodyLeft starts only while no object of this name is found,
    /// so once Pair has laid the mittens that condition is false.
    /// </summary>
    private const string Mittens = "a_pair";

    /// <summary>
    /// Singular has no condition beyond Switch_V1, so it needs no walk to a place, unlike Dusted
    /// and Pair. The CarriedOut event is written out in full because it has to notice a short
    /// moment: it checks again with a delay of 0.25 whether the players are going home while
    /// Switch_U1 is the current stage, and its block does no more than remember it. WayHome has to
    /// stay among the children, as GoHome teleports through it by name.
    /// </summary>
    public static SceneObject Make() => new("Chapter4_Pocket")
    {
        Components =
        {
            Scenes(), Waiting.Places("Pocket_Places"),
            Waiting.Main("Dusted", Switch_T1, static () => Waiting.IsNear("pocket_way_in", 8)),
            Waiting.Main("TallBeaten", Switch_U1, static () => Now.IsQuest("defeatBoss_3", TGC.ObjectiveState.Completed)),
            new TavroGameEvent
            {
                eventID = CarriedOut, selfSwitch = Switch_A, runtimeCheck = true, runtimeCheckDelay = 0.25f, hideGameStaticUI = false,
                IsMoment = static () => Now.Is(Switch_U1) && TavroGameData.IsGoingHome,
            },
            Waiting.Main("Singular", Switch_V1),
            Waiting.Main("Pair", Milestone.MittenIsFound, static () => Waiting.IsNear(LeftySits, 6)),
            Waiting.Main("NobodyLeft", Milestone.EverythingIsBack, static () => GameLoop.Current.Scenes.Find(Mittens) == null),
        },
        Children =
        {
            new(WayHome) { Components = { new TavroIslandTeleporter { Island = "pawVillage" } } },
            Entrance(WrenInPocket, Wren, Pocket, 38.4f, 20, yaw: 150), Entrance(Tall, Stranger, Pocket, 42, 34),
            Marks(Pocket, ("pocket_way_in", 42, 15), ("pocket_guest", 41, 21.4f), ("pocket_guest_too", 43, 21.2f), (LeftySits, 42, 30),
                ("hand_guest", 44.2f, 28.4f), ("hand_guest_too", 45.6f, 27.8f), ("hand_wren", 39.6f, 25.8f), ("soft_heap", 34.4f, 24)),
            Camera("cam_pocket", Pocket, 40.6f, 19.4f, distance: 13), Camera("cam_shelves", Pocket, 36, 36, distance: 15),
            Camera("cam_shelves_end", Pocket, 49, 36, distance: 15), Camera("cam_kevin", Pocket, 40.6f, 37.6f, distance: 9),
            Camera("cam_lefty", Pocket, 42, 28.4f, distance: 18, pitch: 34), Camera("cam_filed", Pocket, 41.4f, 22.6f, distance: 22, pitch: 38),
            Camera("cam_hand", Pocket, 42.8f, 28.6f, distance: 17, pitch: 26, yaw: 34),
            Camera("cam_close", Pocket, 43.4f, 28, distance: 12.5f, pitch: 23, yaw: 40),
                Camera("cam_pair", Pocket, 43.2f, 29, distance: 8.5f, pitch: 18, yaw: -40, height: 0.6f),
        },
    };

    /// <summary>
    /// Dusted begins the boss quest before it sets Switch_U1, since TallBeaten looks at that quest.
    /// Fighting is called with waits: false and so talks alongside the fight. Looking calls itself
    /// about every half second: at health 0.5 it goes round again, at 0.49 Wren speaks and it ends,
    /// at 0 it ends in silence. In Singular the Sandwich answer is tested first and wins even where
    /// Two holds as well. Pair sets its milestone before he shrinks, so leaving during the long
    /// pauses does not bring the choice back; NobodyLeft then says the last words.
    /// </summary>
    private static Flowchart Scenes() => new("Chapter4_Pocket")
    {
        ["Dusted"] =
        [
            new TavroFlow_ActivateEvent(),
            PlayersAt("pocket_guest", "pocket_guest_too"),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = WrenInPocket },
            new TavroFlow_SpawnCharacterEvent { sceneItemName = Tall },
            Look(Stranger, "hoard"),
            PlayersLookAt(LeftySits),
            Watch("cam_shelves"),
            new Pause(0.1f),      // the picture has to be there, or it would set out from the players
            Watch("cam_shelves_end", 6),
            See("The bridge. A tram, some crowns, doors from small to big, a Thursday, folded."),
            See("Every left shoe, toes to the front. A jam jar that hums, seven bearings, the letter N."),
            Watch("cam_pocket", 0.6f),
            Say(Wren, Surprised, "It's all been dusted."),
            Say(Wren, Think, "It isn't by letter. It isn't by number..."),
            Move(Wren, Gesture.Pat, 1.4f),
            new Pause(1.4f),
            Say(Wren, Surprised, "It's by softness. That's so much better."),
            Watch("cam_kevin", 1.5f),
            See("On a cushion, under a glass cover, lies a macaron. It is the ugly one."),
            Say(Wren, Surprised, "Kevin."),
            Watch("cam_lefty", 1.5f),
            Move(Stranger, Gesture.Dust, 2),
            new Pause(2),
            LookAtPlayers(Stranger),
            Feel(Stranger, TGC.Emoticon.Exclamation),
            See("It hides the duster behind its back."),
            Walk(Stranger, LeftySits),
            // The hat falls, the scarf falls, and there is nobody in the coat.
            new TavroFlow_DespawnCharacterEvent { sceneItemName = Tall },
            Sound("story_coatHangers"),
            new Act(static () => Sit(grows: true)),
            new TavroFlow_CameraShake { shakeDuration = 0.6f },
            new Pause(3),
            See("It holds out everything it has, which is a hand."),
            Watch("cam_filed", 0.8f),
            LookAtPlayers(Wren),
            Say(Wren, Scared, "I think we're being filed."),
            new TavroFlow_HideSceneItem { sceneItemName = Lefty },
            Put(Wren, "soft_heap"),
            new TavroFlow_CameraSwitchBaseCamera(),
            new If(static () => !Now.IsQuest("whoIsThat", TGC.ObjectiveState.Done)) { new Call("Found") },
            Chapter4.Begin("defeatBoss_3"),
            MainEvent(Switch_U1),
            new TavroFlow_DeactivateEvent(),
            new TavroFlow_TriggerIslandSpecialRegion { specialRegion = "fight_lefty" },
            new Call("Fighting", waits: false),
        ],

        ["Found"] = Finish("whoIsThat"),

        // What she sees from her heap of cushions.
        ["Fighting"] =
        [
            new Pause(5),
            Bubble(Wren, "He isn't hitting. He's holding on!"),
            new Pause(10),
            Bubble(Wren, "He put me with the cushions. I'm soft!"),
            new Pause(12),
            Bubble(Wren, "He's putting the tram back where it was."),
            new Call("Looking"),
        ],
        ["Looking"] =
        [
            new Pause(0.5f),
            new If(static () => BossHealth is > 0 and < 0.5f) { Bubble(Wren, "He's looking for something. He's got it all, and he's still looking.") },
            new ElseIf(static () => BossHealth > 0) { new Call("Looking") },
        ],

        [CarriedOut] = [Remember(CarriedOut)],

        ["TallBeaten"] =
        [
            new Pause(2.5f),
            new TavroFlow_GiveQuestRewards { objectiveSOData = "defeatBoss_3" },
            new TavroFlow_FinishQuest { objectiveSOData = "defeatBoss_3", showNotification = true },
            MainEvent(Switch_V1),
        ],

        ["Singular"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_CameraFadeIn { fadeTime = 0.5f, waitUntilFinished = true },
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_StopCueMusic(),
            new Act(static () => Sit(grows: false)),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = WrenInPocket },
            Put(Wren, "hand_wren"),
            Look(Wren, LeftySits),
            PlayersAt("hand_guest", "hand_guest_too"),
            PlayersLookAt(LeftySits),
            Watch("cam_hand"),
            new TavroFlow_CameraFadeOut { fadeTime = 1, waitUntilFinished = true },
            new Pause(2),
            See("He holds your hand. He does not squeeze."),
            Say(Wren, Think, "There's a letter on his cuff. L."),
            new Pause(2),
            Say(Wren, Surprised, "Left. He's a left."),
            See("She takes out a form, the one from the first day. It is still slightly damp."),
            Say(Wren, Sad, "$NAME. What was in your trunk?"),
            new If(static () => Now.Said(Sandwich, 1)) { Say(Wren, Default, "\"One sandwich. One blanket.\"", Gesture.Read) },
            new ElseIf(Two) { Say(Wren, Default, "\"Two persons. One blanket.\"", Gesture.Read) },
            new Else { Say(Wren, Default, "\"One person. One blanket.\"", Gesture.Read) },
            See("Her finger has found the line. It is underlined."),
            Say(Wren, Sad, "\"One mitten.\" Singular."),
            See("You want to run. He has your hand."),
            Say(Wren, Sad, "He thinks you won't come back."),
            new Pause(2),
            Say(Wren, Surprised, "He hasn't got a ticket."),
            See("She looks for her carrot. She has eaten her carrot."),
            See("You hold something out to her: the pencil from the Cellar."),
            Say(Wren, Smile, "You did bring it back."),
            Move(Wren, Gesture.Write, 2),
            new Pause(2),
            Move(Wren, Gesture.HoldOut, 4),
            SayAs("The Ticket", "ONE HAND. WILL BE BACK."),
            new Pause(3),
            See("To take it, he has to let go."),
            new TavroFlow_ResumeIslandMusic(),
            new TavroFlow_CameraSwitchBaseCamera(),
            Chapter4.Begin("theOtherMitten"),
            Heart(Wren),
            MainEvent(Switch_W1),
            new TavroFlow_DeactivateEvent(),
            Bubble(Wren, "The trunk! On the porch!"),
        ],

        // Nobody speaks.
        ["Pair"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_StopCueMusic { useTransition = true, transitionDelay = 1 },
            PlayersAt("hand_guest", "hand_guest_too"),
            PlayersLookAt(LeftySits),
            Watch("cam_hand", 1.5f),
            See("He has held the ticket so much that the writing has gone."),
            new Pause(1.5f),
            .. Choose(Yes("Hold out the mitten.", Stage.Remember(Hand, 0)),
                Yes("Put it on, and take his hand.", Stage.Remember(Hand, 1), Watch("cam_close", 2))),
            new TavroFlow_UseItem { itemData = "rightMitten" },
            .. Finish("theOtherMitten"),
            MainEvent(Milestone.EverythingIsBack),
            PlayersMove(Gesture.HoldOut, 4),
            new Pause(3),
            Sound("story_breathOut"),
            new Act(Shrink),
            new Pause(8.5f),
            Sound("story_thread"),
            new TavroFlow_HideSceneItem { sceneItemName = Lefty },
            Lay(Mittens, LeftySits, static () => Raised(0.7f, StoryThings.Plain("Mittens on a string", Luggage.MittensOnAString))),
            Watch("cam_pair", 2.5f),
            Sound("jingle_tune"),
            new Pause(5),
            .. GoHome(),
        ],

        // Whoever went away before the last words finds an empty pocket: they are said now.
        ["NobodyLeft"] = [new TavroFlow_ActivateEvent(), .. GoHome()],

        ["Pocket_Places"] =
        [
            new If(static () => Now.Since(Switch_W1) && !Now.Since(Milestone.EverythingIsBack)) { new Act(static () => Sit(grows: false)) },
        ],
    };

    /// <summary>
    /// Shared ending of Pair and NobodyLeft. Each call makes new commands, so the two blocks never
    /// hold the same instances. The teleport stays last, because it takes the players away from the
    /// scene where the words are spoken.
    /// </summary>
    private static Command[] GoHome() =>
    [
        new TavroFlow_ActivateCutscene(),
        Voice("For the first time in ninety-nine years, nothing in Tavro is missing."),
        new TavroFlow_ResumeIslandMusic(),
        new TavroFlow_CameraSwitchBaseCamera { switchDelay = 6 },
        new TavroFlow_DeactivateCutscene { fadeTime = 0.5f, waitDelay = 0 },
        new TavroFlow_TeleportToScene { sceneItemName = WayHome },
    ];

    /// <summary>
    /// Gives 0 for a boss with no health left and also when no such object, or no character on it,
    /// is found. Looking relies on this: it stops by itself once the boss is gone, with no check of
    /// its own for a missing one.
    /// </summary>
    private static float BossHealth => GameLoop.Current.Scenes.Find(Boss)?.Find<TavroCharacter>()?.combatData.HealthPart ?? 0;

    /// <summary>He sits there, as big as a house.</summary>
    private static void Sit(bool grows)
    {
        // Without the mark there is nowhere to sit, and with a Lefty already found a second would
        // stand inside the first. Both cases end quietly, so Singular and Pocket_Places can each
        // call this without asking the other.
        if (GameLoop.Current.Scenes.Find(LeftySits) is not { } place || GameLoop.Current.Scenes.Find(Lefty) != null)
            return;
        var mitten = Strays.Stand(Boss, place.Position);
        // This guard, Shrink and the HideSceneItem steps all find him by this name. It also keeps
        // him apart from the boss that BossHealth looks for.
        mitten.Name = Lefty;
        // Full size has to be read before the next step makes him small, or there would be nothing
        // to grow back to. From a scale of 5 he starts at 1 and ends at 5.
        var size = mitten.LocalScale;
        if (grows)
            mitten.LocalScale = size * 0.2f;
        mitten.Spawn();
        // Nothing here waits for the growing. Dusted does, with a pause of 3 against these 2.4, so
        // he is full size before the next line is read.
        if (grows)
            mitten.ScaleTo(size, 2.4f);
    }

    /// <summary>A house. A tram. A door. A coat. Smaller and smaller, until he fits.</summary>
    private static void Shrink()
    {
        // Only starts the routine and returns, so Pair has to leave time for it with its own
        // pause. If he is not there nothing shrinks, and Pair simply goes on.
        if (GameLoop.Current.Scenes.Find(Lefty) is { } mitten)
            Routine.Run(IEShrink(mitten), mitten);
    }

    private static IEnumerator<Wait> IEShrink(SceneObject mitten)
    {
        // Read once, before the first step, because LocalScale changes under the loop.
        var size = mitten.LocalScale;
        // Parts of the first size, not of the step before. A scale of 10 goes to 7.2, 5, 3.3, 2
        // and 1; multiplied one upon another they would leave about 0.02.
        foreach (float part in (float[])[0.72f, 0.5f, 0.33f, 0.2f, 0.1f])
        {
            yield return mitten.ScaleTo(size * part, 1);
            // A rest at each size, so that the steps are seen one by one. Five steps of 1 and 0.55
            // come to 7.75 seconds, and Pair waits 8.5 before it hides him and lays the mittens:
            // longer steps here need a longer pause there.
            yield return Wait.Seconds(0.55f);
        }
    }
}
