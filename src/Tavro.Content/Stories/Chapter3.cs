/*
 * Supplies the town's share of a chapter in two forms: topics, which are conversations offered by
 * a character while a condition holds, and a scene object whose flowchart plays the larger scenes.
 * Both read and advance the same main event, so a topic can open a scene: Wren's talk about the
 * files sets Switch_U, which the cellar triggers wait for, and the cellar scene then sets
 * Switch_V. The meeting at the fountain needs Switch_B1 and ends at ShoesAreLost, and Tolliver's
 * topic at Switch_F1 moves on to GlassIsShown. The crowd and guest tables feed the marks as well
 * as the commands, which keeps positions and names in step.
 */
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>The Glass, in town: a ticket that is filed where nobody goes, every left shoe, and a key on a string.</summary>
internal static class Chapter3
{
    /// <summary>What the parts of the chapter are about.</summary>
    public const string Ticket = "pathToTheNorth_8", Glass = "findRelic_2";

    /// <summary>
    /// CellarDoor is the scene item "cellar_door", used for the distance check, the teleporter and
    /// where players look; the flowchart block written as the string "CellarDoor" is a different
    /// name. AtCellar is the mark Wren walks to and is put on. The goose exists twice: WalkingGoose
    /// is hidden and SittingGoose spawned for the meeting, and the end of that scene reverses it.
    /// Both halves of the swap have to stay paired, or the town shows two geese or none.
    /// </summary>
    private const string Town = "pawVillage", CellarDoor = "cellar_door", AtCellar = "wren_cellar", WalkingGoose = "goose", SittingGoose = "goose_sits";

    /// <summary>What they have called the goose.</summary>
    private const TGC_GlobalVariable.GlobalVariable GooseName = TGC_GlobalVariable.GlobalVariable.SLOT_4;

    /// <summary>As players answer.</summary>
    public static readonly string[] GooseNames = ["Gerald.", "Duchess.", "Honk."];

    /// <summary>Where everybody stands when the whole town has come to the fountain.</summary>
    private static readonly (string Who, float X, float Z)[] _crowd =
    [
        (Wren, 53, 36.4f), (Tolliver, 51.4f, 36.8f), (Dulcie, 51, 34.8f), (Fenwick, 52.2f, 34.4f), (Quill, 49.6f, 36.2f), (Bertram, 58.4f, 36.4f),
        (Plaster, 56.2f, 35.8f), (Barge, 57.6f, 34.2f), (Magda, 59, 32.8f), (Nana, 60.2f, 34.6f),
    ];

    /// <summary>They live in the fort, and have come for the shoes.</summary>
    private static readonly (string Name, string Who, float X, float Z)[] _guests = [("tilly_meeting", Tilly, 55.2f, 34), ("moss_meeting", Moss, 55.8f, 32.4f)];

    /// <summary>Tolliver's. It stands at the office until he goes.</summary>
    public static Command LaySuitcase() => Lay("packed", "beside_office", static () => StoryThings.Plain("Small suitcase", Luggage.SmallSuitcase));

    /// <summary>From now on this story calls it what players have read, in their language. The full stop ended their answer.</summary>
    public static Command CallGoose(string answer) => new SetVariable("GOOSE", () => Engine.Flow.Stories.Translate("", answer).TrimEnd('.', '。'));

    /// <summary>
    /// Each topic gives a speaker, a block name, a condition and its commands. Those marked
    /// Topic.Last are the small talk that should give way to a topic with something to tell. At
    /// Switch_V, for example, Wren has "Main_UpAgain" and "Main_Elsewhere"; the first needs "Tube"
    /// to have happened and sets "UpAgain", the very name its own condition excludes, so afterwards
    /// the second remains. "Main_Chair" uses Since on both ends, so it holds from Switch_B1 up to
    /// but not including GlassIsShown. In "Main_Key" the suitcase must be laid before anybody is
    /// told to look at it.
    /// </summary>
    public static IEnumerable<Topic> Topics() =>
    [
        // ---- T and U: the files have formed a union
        new(Wren, "Main_Files", static () => Now.Is(Milestone.TicketIsWanted),
        [
            MainEvent(Switch_U),
            Move(Wren, Gesture.Write, 1),
            new Pause(1),
            Say(Wren, Laugh, "A ticket, cloakroom, numbered! I know exactly where that is."),
            See("The smile stays on. The rest of her face thinks again."),
            Say(Wren, Scared, "It's in the Cellar."),
            .. Choose(Yes("Then let's go down.", Heart())),
            Say(Wren, Default, "Nobody goes down. The files have formed a union."),
            Say(Wren, Think, "They want shorter drawers, and a window."),
            Say(Tolliver, Scared, "I painted them a window. Now they want it to open."),
            Sound("story_drawers"),
            new TavroFlow_CameraShake { shakeDuration = 0.4f },
            new Pause(1.5f),
            Sound("story_drawersClap"),
            new TavroFlow_CameraShake { shakeDuration = 0.8f },
            new Pause(1.5f),
            Say(Wren, Scared, "That's the song."),
            Say(Wren, Default, "Meet me at the cellar door. I'll be the one not going in."),
            Chapter(3),
        ]),
        new(Attendant, "Main_Welcome", static () => Now.Is(Milestone.TicketIsWanted),
            Say(Attendant, Smile, "Good evening, and welcome back. I've practised \"welcome back\"."), Say(Attendant, Default, "Without a ticket I can only offer you the view. It's mostly me.")) { Order = Topic.Last },
        new(Wren, "Main_OverHere", static () => Now.Is(Switch_U), Say(Wren, Scared, "Over here. Not too close.")) { Order = Topic.Last },
        new(Tolliver, "Main_Scarf", static () => Now.Is(Switch_U) || Now.Is(Switch_V), Say(Tolliver, Scared, "If you go down, take a scarf. If you don't, take it anyway.")) { Order = Topic.Last },

        // ---- V and W: never collected
        new(Wren, "Main_UpAgain", static () => Now.Is(Switch_V) && Now.HasHappened("Tube") && !Now.HasHappened("UpAgain"),
            Waiting.Set("UpAgain", Switch_B), Say(Wren, Scared, "You're up again? Did they say anything about me?")),
        new(Wren, "Main_Elsewhere", static () => Now.Is(Switch_V), Say(Wren, Default, "It's all somewhere else tonight. The last room is the one that's furthest away.")) { Order = Topic.Last },
        new(Wren, "Main_Returned", static () => Now.Is(Milestone.TicketIsFound), Say(Wren, Smile, "Take it up, quickly. I've already written \"returned\".")) { Order = Topic.Last },

        // ---- Z to B1: it was here yesterday
        new(Attendant, "Main_UpThere", static () => Now.Is(Switch_Z), Say(Attendant, Smile, "Just up there. I'd carry you, but I'm where we're going.")) { Order = Topic.Last },
        new(Attendant, "Main_Pockets", static () => Now.Is(Switch_A1), Say(Attendant, Scared, "I've been through every pocket. It's given me ideas about people.")) { Order = Topic.Last },
        new(Attendant, "Main_Chair", static () => Now.Since(Switch_B1) && !Now.Since(Milestone.GlassIsShown), Say(Attendant, Sad, "I've put out a chair, in case they come again.")) { Order = Topic.Last },

        // ---- C1 to E1: along the wool
        new(Wren, "Main_Evidence", static () => Now.Is(Milestone.ShoesAreLost) || Now.Is(Switch_D1), Say(Wren, Default, "East, along the wool. Please don't wind it up, it's evidence.")) { Order = Topic.Last },
        new(Barge, "Main_East", static () => Now.Is(Milestone.ShoesAreLost) || Now.Is(Switch_D1), Say(Barge, Smile, "East is up there, I'm sure of it."))
            { Order = Topic.Last },
        new(Barge, "Main_Shining", static () => Now.Is(Switch_E1), Say(Barge, Default, "Something's shining, dead ahead. Or behind me, I couldn't say.")) { Order = Topic.Last },

        // ---- F1: I always meant to
        new(Wren, "Main_FileIt", static () => Now.Is(Switch_F1), Say(Wren, Default, "Give it to Grandpa. I'd only file it.")) { Order = Topic.Last },
        new(Tolliver, "Main_Key", static () => Now.Is(Switch_F1),
        [
            .. Chapter1.HandIn(Glass, takes: false),      // the lamp will need it
            new TavroFlow_AcceptQuest { objectiveSOData = "lightTheLamp", playNotification = true },
            MainEvent(Milestone.GlassIsShown),
            See("Tolliver looks at you through the Glass: one enormous eye. It blinks."),
            Say(Tolliver, Smile, "There you are."),
            Move(Tolliver, Gesture.FeelPockets, 1.4f),
            new Pause(1.4f),
            Say(Tolliver, Default, "That's for the boat lift, up on the Peak. It's on string, so you can't lose it.", Gesture.HoldOut),
            .. Choose(Yes("Come along."), Yes("You've had this all the time?")),
            LaySuitcase(),
            Look(Tolliver, "beside_office"),
            PlayersLookAt("beside_office"),
            new Pause(1),
            See("There stands a small suitcase, with a scarf on it, folded."),
            Say(Tolliver, Default, "I packed once. Then it rained, and then I thought: what if somebody comes, and nobody's here?"),
            new Pause(3),
            LookAtPlayers(Tolliver),
            Say(Tolliver, Smile, "I always meant to go."),
            Move(Tolliver, Gesture.Tie, 1.6f),
            See("He ties the key round your neck. He makes a knot, and another knot on the knot."),
            Say(Tolliver, Default, "It's windy up there, and I don't know who dusts. Tell me if it's tall."),
            Chapter(4),
        ]),
    ];

    /// <summary>
    /// Two triggers share Switch_U: the first sends Wren to the cellar, the second waits until
    /// players are within 3.4 of the door and she has stopped walking. If Wren or her character
    /// component is not found, that pattern is false and the scene keeps waiting. The "home_" marks
    /// come from the plan's person lines, first place each, so whoever is in the crowd table needs
    /// such a line with at least one place, or the way home has no mark. Guests are placed by
    /// index, so a third guest needs another Entrance here, since the gathering spawns every row of
    /// that table.
    /// </summary>
    public static SceneObject Make() => new("Chapter3_Town")
    {
        Components =
        {
            Scenes(), Waiting.Places("Chapter3_Places"),
            Waiting.Main("ToTheCellar", Switch_U),
            Waiting.Main("CellarDoor", Switch_U,
                static () => Waiting.IsNear(CellarDoor, 3.4f) && GameLoop.Current.Scenes.Find(Wren)?.Find<TavroCharacter>() is { walk.IsAutoMoving: false }),
            Waiting.Main("Meeting", Switch_B1, static () => Waiting.IsNear("fountain", 7.5f)),
        },
        Children =
        {
            Marks(Town, (AtCellar, 52.6f, 48.6f), ("before_cellar", 50, 47.4f),
                ("before_cellar_too", 51.2f, 46.8f), ("at_meeting", 53, 32.6f), ("at_meeting_too", 54.2f, 32.2f),
                ("beside_office", 46.4f, 50.6f)),
            Marks(Town, [.. _crowd.Select(static place => ($"meeting_{place.Who}", place.X, place.Z))]),
            Marks(Town, [.. PlanFile.Of(Town).Legend
                .Where(static line => line.Kind == "person")
                .Select(static line => ($"home_{line.Id}", line.Places[0].X, line.Places[0].Z))]),
            Entrance(_guests[0].Name, Tilly, Town, _guests[0].X, _guests[0].Z),
            Entrance(_guests[1].Name, Moss, Town, _guests[1].X, _guests[1].Z), Entrance(SittingGoose, Goose, Town, 54.8f, 36.8f, yaw: 0),
            Camera("cam_cellar", Town, 51.2f, 48.4f, distance: 11), Camera("cam_meeting", Town, 54.4f, 34.4f, distance: 13.5f, pitch: 50),
            Camera("cam_goose", Town, 54.4f, 36.6f, distance: 9),
        },
    };

    /// <summary>
    /// Makes one command per row of the crowd table, ten in all, in table order; the two guests and
    /// the goose are not among them. The function is called while the flowchart is being built, so
    /// it can choose by name but cannot react to how the story stands at play time. It must also
    /// return a command for everybody, which is why Wren gets a Pause of 0 in the step where the
    /// others look down. Through it a new row joins each shared step without further edits.
    /// </summary>
    private static Command[] Everybody(Func<string, Command> does) => [.. _crowd.Select(place => does(place.Who))];

    /// <summary>The whole town comes to the fountain, and waits for the one who has the thread.</summary>
    private static Command[] Gather() =>
    [
        .. Everybody(static who => Put(who, $"meeting_{who}")),
        .. Everybody(static who => who == Wren ? Look(who, "at_meeting") : Look(who, $"meeting_{Wren}")),
        .. _guests.Select(static guest => new TavroFlow_SpawnCharacterEvent { sceneItemName = guest.Name }),
        Hide(WalkingGoose), new TavroFlow_SpawnCharacterEvent { sceneItemName = SittingGoose },
    ];

    /// <summary>
    /// "CellarDoor" sets Switch_V at once, but "Meeting" sets ShoesAreLost only near its end, after
    /// everybody is home, so until then "Chapter3_Places" still gathers the crowd. The goose's name
    /// must be chosen before the line with $GOOSE: picking "Duchess." remembers index 1 and,
    /// untranslated, sets the text "Duchess" without its full stop. On leaving, each walks to the
    /// next row's place and the remainder closes the ring, so the last, index 9, heads for (9 + 1)
    /// % 10 = 0, Wren's. The jump home and the goose swap sit between the two camera fades, the
    /// first waited for, so players don't see them.
    /// </summary>
    private static Flowchart Scenes() => new("Chapter3_Town")
    {
        ["ToTheCellar"] = [new Pause(0.5f), Leave(Wren, AtCellar)],

        ["CellarDoor"] =
        [
            new TavroFlow_ActivateEvent(),
            MainEvent(Switch_V),
            PlayersAt("before_cellar", "before_cellar_too"),
            Put(Wren, AtCellar),
            new TavroFlow_IslandTeleporter { sceneItemName = CellarDoor },
            PlayersLookAt(AtCellar),
            LookAtPlayers(Wren),
            Watch("cam_cellar", 1),
            new Pause(1),
            Say(Wren, Scared, "I'd come with you. I've thought about it, and I wouldn't."),
            Move(Wren, Gesture.Give),
            new Pause(1),
            See("She looks at the pencil in her hand. Then she gives it to you."),
            Say(Wren, Default, "It's the one for \"yes\". In case you have to sign for anything."),
            .. Choose(Yes("I'll bring it back.", Heart(Wren))),
            Say(Wren, Smile, "I'd write that down, but you've got the pencil."),
            See("She doesn't know what to do with her hand now. She puts it behind her back."),
            PlayersLookAt(CellarDoor),
            Sound("story_drawers"),
            new Pause(1.5f),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Meeting"] =
        [
            new TavroFlow_ActivateEvent(),
            PlayersAt("at_meeting", "at_meeting_too"),
            PlayersLookAt(Wren),
            Watch("cam_meeting", 1.5f),
            new Pause(1.5f),
            See("The whole town stands on the square, each in one shoe."),
            Move(Wren, Gesture.RingBell, 1.2f),
            Sound("story_bell"),
            new Pause(1.2f),
            Say(Wren, Default, "Is everybody here?"),
            .. Everybody(static who => who == Wren ? new Pause(0) : Move(who, Gesture.LookDown, 1.4f)),
            new Pause(1.4f),
            Say(Plaster, Scared, "Most of me."),
            Say(Wren, Think, "Missing since last night: every left shoe. Captain?"),
            Look(Barge, "mailbox_village"),
            Say(Barge, Sad, "My bearings. All seven, in their little tin."),
            Look(Magda, Barge),
            Look(Barge, Wren),
            Say(Dulcie, Scared, "And the smell of my bread. Try it.", Gesture.HoldOut),
            .. Choose(Yes("It smells of nothing.")),
            Say(Dulcie, Sad, "I'm feeding people cushions."),
            Say(Fenwick, Smile, "My friends, at midnight I was at home, with two witnesses.", Gesture.Bow),
            Look(Wren, Fenwick),
            Say(Wren, Think, "Nobody said midnight."),
            Say(Fenwick, Smile, "Then at one, as well. And tomorrow night, should anything happen."),
            Say(Tilly, Angry, "It was the goose! It's the only one with no shoe missing!", Gesture.Point),
            .. Everybody(static who => Look(who, SittingGoose)),
            PlayersLookAt(SittingGoose),
            Watch("cam_goose", 1),
            new Pause(2),
            Say(Wren, Scared, "I can't accuse it without a name. The form won't let me."),
            .. Choose([.. GooseNames
                .Select(static (name, i) => Yes(name, Remember(GooseName, i), CallGoose(name)))]),
            Sound("story_honk"),
            Say(Goose, Default, "Honk."),
            Watch("cam_meeting", 1),
            LookAtPlayers(Wren),
            Say(Wren, Default, "$GOOSE says it sat here all night."),
            Say(Nana, Angry, "It did. I came for water, and I went home for a bigger hat."),
            PlayersMove(Gesture.HoldOut, 2),
            See("You hold up the thread from the Peak. Wren opens her matchbox, with the fluff in it."),
            See("It is the same red."),
            Look(Moss, "portal_cove"),
            See("Moss lifts a foot. Under it is more thread."),
            Say(Moss, Default, "East.", Gesture.Point),
            // Everybody sets off at once, to the place of the next one.
            .. _crowd.Select(static (place, i) => Leave(place.Who, $"meeting_{_crowd[(i + 1) % _crowd.Length].Who}")),
            new Pause(2.5f),
            new TavroFlow_CameraFadeIn { fadeTime = 0.6f, waitUntilFinished = true },
            .. Everybody(static who => Put(who, $"home_{who}")),
            .. Everybody(static who => new TavroFlow_CharacterChangeDirection { sceneItemName = who, direction = TGC.UnitDirection.Down }),
            .. _guests.Select(static guest => new TavroFlow_DespawnCharacterEvent { sceneItemName = guest.Name }),
            new TavroFlow_DespawnCharacterEvent { sceneItemName = SittingGoose },
            Show(WalkingGoose),
            new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
            new TavroFlow_CameraFadeOut { fadeTime = 0.6f },
            MainEvent(Milestone.ShoesAreLost),
            Heart(Goose),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Chapter3_Places"] = [new If(static () => Now.Is(Switch_B1)) { new Call("Gather") }],
        ["Gather"] = Gather(),
    };
}
