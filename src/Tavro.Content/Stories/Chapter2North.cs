/*
 * Builds the scripted scenes of two northern islands, one scene object for the river and boulder
 * and one for the mountain. Each object pairs a flowchart of named blocks with the triggers that
 * start them and the marks, cameras and entrances those blocks refer to by name. The main event is
 * the shared state: a trigger's condition tests it, and the block it starts moves it on, from
 * BridgeIsLost through BridgeIsCrossed, BoulderIsGone and MountainHasAnswered to TicketIsWanted. A
 * places block puts the river island into the look that fits the main event. Names are matched as
 * strings, so a renamed block, mark or camera must change wherever it is used.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>The Bridge, further north: doors over a river, a boulder that is asked politely, and a mountain that needs a moment.</summary>
internal static class Chapter2North
{
    /// <summary>
    /// Reach and Peak name the islands that marks, entrances and cameras are placed on. AtRiver and
    /// AtCounter each tie an Entrance to the SpawnCharacterEvent that brings its character on, so
    /// both ends have to use the same constant.
    /// </summary>
    private const string Reach = "upriverField", Peak = "hatstandPeak", Bridge = "bridge_north", AtRiver = "magda_river", AtCounter = "attendant_rises";
    private const string Boulder = "boulder", Rolling = "boulder_rolls", Stick = "dynamite_stick", Dynamite = "The Dynamite", Mountain = "The Mountain";

    // ---- Teaspoon Reach

    public static SceneObject MakeReach() => new("Chapter2_Reach")
    {
        Components =
        {
            Reaches(), Waiting.Places("River_Places"),
            Waiting.Main("Doors", Milestone.BridgeIsLost, static () => Chapter2.IsBuilt && Waiting.IsNear("before_doors", 4.5f)),
            Chapter2.Sign(Boulder, static () => Now.Is(Milestone.BridgeIsCrossed) && Now.Holds("dynamite") > 0),
        },
        Children =
        {
            Entrance(AtRiver, Magda, Reach, 56.4f, 48.6f),
            Marks(Reach, ("before_doors", 57, 42.6f), ("before_doors_too", 58.3f, 42.2f), ("first_door", 57, 44.4f), ("first_door_too", 57.6f, 43.6f),
                ("off_bridge", 56.4f, 44), ("beside_bridge", 55.4f, 43)),
            Marks(Reach, ("before_boulder", 57, 54.6f), ("before_boulder_too", 58.4f, 54.4f), ("stick", 56.6f, 56.2f),
                ("boulder_stands", 57, 58), ("boulder_off", 64.5f, 59.4f), ("boulder_sea", 72, 66)),
            Camera("cam_doors", Reach, 57, 44.6f, distance: 16, pitch: 38), Camera("cam_boulder", Reach, 58, 56.6f, distance: 15, pitch: 36, yaw: -34),
        },
    };

    /// <summary>
    /// "Doors" and the boulder block each move the main event on near their start, so their
    /// triggers' conditions no longer hold while the scene plays. In the boulder block the pause
    /// after each Roll is as long as the roll, 2 and then 2.4 seconds, so the second leg starts
    /// where the first ends. "River_Places" picks one look for the bridge: repaired once it is
    /// built, painted before it is lost, and neither when it is lost but not yet built. From
    /// BoulderIsGone on it also destroys the boulder, looked up with FindHidden, and does nothing
    /// if there is none.
    /// </summary>
    private static Flowchart Reaches() => new("Chapter2_Reach")
    {
        ["Doors"] =
        [
            new TavroFlow_ActivateEvent(),
            .. Chapter2.Finish(Chapter2.Doors),
            Heart(Magda),
            Prologue.Begin(Chapter2.Boulder),
            MainEvent(Milestone.BridgeIsCrossed),
            PlayersAt("before_doors", "before_doors_too"),
            PlayersLookAt(Bridge),
            Watch("cam_doors", 1),
            new Pause(1.5f),
            Say(Magda, Smile, "(good morning. just knock before you cross.)"),
            Say(Magda, Think, "(some of them are still doors.)"),
            PlayersAt("first_door", "first_door_too"),
            Sound("story_knock"),
            new Pause(0.8f),
            SayAs("", "Occupied."),
            PlayersAt("before_doors", "before_doors_too"),
            Walk(Magda, "off_bridge"),
            Walk(Magda, "beside_bridge"),
            LookAtPlayers(Magda),
            PlayersLookAt("beside_bridge"),
            Say(Magda, Scared, "(there's a boulder up there, on the path. i put it down to have my hands free.)"),
            .. Choose(Yes("Can't you pick it up again?", Say(Magda, Sad, "(it's settled in now. i'd feel awful.)"))),
            Hold(Magda, Stick, 0.8f, static () => StoryThings.Dynamite(isLit: false)),
            Move(Magda, Gesture.HoldOut, 3),
            See("She gives you a stick of dynamite. It bows."),
            TakeAway(Stick),
            Say(Magda, Default, "(it's very polite. just let it finish.)"),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        [Boulder] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_UseItem { itemData = "dynamite" },
            .. Chapter2.Finish(Chapter2.Boulder),
            Prologue.Begin(Chapter2.Knocking),
            MainEvent(Milestone.BoulderIsGone),
            PlayersAt("before_boulder", "before_boulder_too"),
            PlayersLookAt("boulder_stands"),
            new TavroFlow_ShowSceneItem { mouldSceneItem = static () => StoryThings.Dynamite(isLit: true), sceneItemName = Stick, parentContainer = "stick" },
            Watch("cam_boulder", 1),
            new Pause(1.5f),
            SayAs(Dynamite, "Excuse me."),
            new Pause(1),
            See("The boulder thinks about it."),
            // It is one of those that stand still. What rolls is another one.
            new TavroFlow_ShowSceneItem
                { mouldSceneItem = static () => StoryThings.Plain("Boulder", Cutlery.Boulder), sceneItemName = Rolling, parentContainer = "boulder_stands" },
            Hide(Boulder),
            Sound("story_boulder"),
            Roll("boulder_off", 2), new Pause(2), Roll("boulder_sea", 2.4f), new Pause(2.4f),
            new TavroFlow_HideSceneItem { sceneItemName = Rolling },
            SayAs(Dynamite, "Thank you."),
            new TavroFlow_HideSceneItem { sceneItemName = Stick },
            new TavroFlow_ShowVFX { baseVfx = "dust", target = "stick", vfxCue = "story_smallBang" },
            new TavroFlow_BoulderDestroy { destroyableObject = new(Boulder) },
            new Pause(1),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["River_Places"] =
        [
            new If(static () => Chapter2.IsBuilt) { new TavroFlow_RepairBridge { bridge = Bridge } },
            new ElseIf(static () => !Now.Since(Milestone.BridgeIsLost)) { new Act(ShowOldBridge) },
            new If(static () => Now.Is(Milestone.BridgeIsLost) && Chapter2.IsBuilt) { new TavroFlow_SpawnCharacterEvent { sceneItemName = AtRiver } },
            new If(static () => Now.Since(Milestone.BoulderIsGone))
                { new Act(static () => SceneItem.FindHidden(Boulder)?.Find<TavroInteractableObjectDestroyable>()?.DestroyMe()) },
        ],
    };

    /// <summary>
    /// Moves the rolling boulder to a mark over the given time. The lookup sits inside the Act, so
    /// it runs when the flowchart reaches this step and not when the chart is built, at which point
    /// the item has not been shown yet. On the marks' coordinates the first leg covers about 7.6
    /// units in 2 seconds, the second about 10 in 2.4, so the pace stays close to 4 a second.
    /// </summary>
    private static Act Roll(string mark, float seconds) => new(() =>
    {
        // Both the boulder and the mark must be found, or nothing moves. The Act simply ends then,
        // and the commands after it, pauses included, still follow.
        if (new SceneItem(Rolling).Find() is not { } boulder || new SceneItem(mark).Find() is not { } place)
            return;
        // The mark's position is read once, as the step runs. Move and spin get the same duration
        // so that they finish together.
        boulder.MoveTo(place.Position, seconds);
        // One whole turn whatever the distance, so the boulder ends each leg facing as it began
        // and the next leg can start without a jump. That is 180 degrees a second for the first
        // leg and 150 for the second.
        boulder.Spin(Vector3.UnitZ, -360, seconds);
    });

    /// <summary>Until somebody loses it: freshly painted, and roped off.</summary>
    private static void ShowOldBridge()
    {
        // Needs the scene item and its bridge component; if either is missing, the island keeps
        // the bridge as it is.
        if (new SceneItem(Bridge).Find<TavroInteractableObjectBridge>() is not { } bridge)
            return;
        // The broken part would otherwise show together with the painted bridge spawned below.
        // "River_Places" runs either this or the repair, not both.
        bridge.brokenTF.Active = false;
        // The span comes from how far along Z the broken part sits, so the painted bridge follows
        // the island's layout instead of a fixed number: a local Z of 6 gives a length of 6.
        // Switching the part off above does not change its position.
        float length = bridge.brokenTF.LocalPosition.Z;
        // Spawned under the bridge's own object, so it takes its place from the bridge and needs
        // no mark.
        StoryThings.Plain("Old bridge", () => Cutlery.PaintedBridge(length, 2.5f)).Spawn(bridge.Object);
    }

    // ---- Hatstand Peak

    public static SceneObject MakePeak() => new("Chapter2_Peak")
    {
        Components =
        {
            Peaks(),
            Chapter2.Sign("sign_peak", static () => Now.Is(Milestone.BoulderIsGone) || Now.Is(Milestone.MountainHasAnswered)),
            Chapter2.Sign("cloak_counter", static () => Now.Is(Milestone.MountainHasAnswered), prompt: "Ring"),
        },
        Children =
        {
            Entrance(AtCounter, Attendant, Peak, 59, 57.4f), Marks(Peak, ("before_counter", 58.4f, 53.6f), ("before_counter_too", 59.2f, 54.7f)),
            Marks(Peak, ("at_sign", 46.8f, 15.6f), ("at_sign_too", 44.2f, 15.4f)), Camera("cam_knock", Peak, 45.6f, 16.6f, distance: 12, pitch: 36),
            Camera("cam_lamps", Peak, 48, 60, distance: 20), Camera("cam_bell", Peak, 59, 55.4f, distance: 12, pitch: 47),
            // From the south there are trees between them.
            Camera("cam_rises", Peak, 59, 57.4f, distance: 11, pitch: 20, yaw: 40),
        },
    };

    /// <summary>
    /// "Knocking" has no activate or deactivate of its own: "sign_peak" calls it between the two,
    /// and any other caller would have to do the same. The sign answers in two states. At
    /// BoulderIsGone the Else runs "Knocking", which sets MountainHasAnswered first, so a second
    /// visit gets just the short line from the If. That milestone also opens "cloak_counter", which
    /// sets TicketIsWanted and so closes both triggers. There the attendant has to be spawned
    /// before the first Move or Say that uses him, and the base camera's 3 second switch in
    /// "Knocking" is matched by a 3 second pause.
    /// </summary>
    private static Flowchart Peaks() => new("Chapter2_Peak")
    {
        ["sign_peak"] =
        [
            new TavroFlow_ActivateEvent(),
            new If(static () => Now.Is(Milestone.MountainHasAnswered)) { SayAs(Mountain, "Do take your time. I've had mine.") },
            new Else { new Call("Knocking") },
            new TavroFlow_DeactivateEvent(),
        ],

        ["Knocking"] =
        [
            MainEvent(Milestone.MountainHasAnswered),
            PlayersAt("at_sign", "at_sign_too"),
            PlayersLookAt("sign_peak"),
            Watch("cam_knock", 0.8f),
            See("HATSTAND PEAK. PLEASE KNOCK."),
            .. Choose(Yes("Knock.")),
            PlayersMove(Gesture.Knock, 1.2f),
            Sound("story_knock"),
            new Pause(1.4f),
            Sound("story_knockEcho"),
            new Pause(1.4f),
            Sound("story_coatHangers"),
            new Pause(3),
            SayAs(Mountain, "One moment, please."),
            Sound("story_coatHangers"),
            new Pause(2),
            SayAs(Mountain, "One more moment, please."),
            Watch("cam_lamps", 2),
            new Pause(3),
            new TavroFlow_CameraSwitchBaseCamera { switchDelay = 3 },
            new Pause(3),
            SayAs(Mountain, "Do come up. Kindly wipe your feet on the snow."),
        ],

        ["cloak_counter"] =
        [
            new TavroFlow_ActivateEvent(),
            .. Chapter2.Finish(Chapter2.Knocking),
            Prologue.Begin("pathToTheNorth_8"),
            MainEvent(Milestone.TicketIsWanted),
            PlayersAt("before_counter", "before_counter_too"),
            PlayersLookAt("cloak_counter"),
            Watch("cam_bell", 0.8f),
            Sound("story_bell"),
            new Pause(2),
            PlayersMove(Gesture.LookRound, 1.6f),
            new Pause(1.6f),
            Sound("story_bell"),
            new Pause(1),
            new TavroFlow_CameraShake { shakeDuration = 0.8f },
            new TavroFlow_SpawnCharacterEvent { sceneItemName = AtCounter },
            Watch("cam_rises", 4),
            new Pause(4),
            Move(Attendant, Gesture.Bow, 1.4f),
            new Pause(1),
            Say(Attendant, Smile, "Good evening, and welcome to the mountain. Ticket, please."),
            .. Choose(
                Yes("I don't have a ticket.", Say(Attendant, Default, "Then I don't have a mountain.")),
                Yes("I just want to go up.", Say(Attendant, Default, "Sir or madam, they all want to go up."))),
            new TavroFlow_CharacterChangeDirection { IsPlayer = true, direction = TGC.UnitDirection.Down },
            new Pause(2),
            PlayersLookAt("cloak_counter"),
            Say(Attendant, Sad, "Well, nobody has, yet. But I've thought about what I would say."),
            new If(Two) { Say(Attendant, Surprised, "And there are two of you. There's a queue.") },
            Say(Attendant, Default, "No ticket, no coat. No coat, no mountain: you'd catch a cold, and I'd hear about it."),
            .. Choose(Yes("And if I just climb past you?", Say(Attendant, Surprised, "Past me? Sir or madam, that's still me."))),
            Say(Attendant, Default, "I'm told there's an office for lost tickets. I have never been; I'm the mountain."),
            See("He polishes your fingerprint off the bell. Halfway he stops, and leaves the rest of it on."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],
    };
}
