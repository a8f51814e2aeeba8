/*
 * Builds the scene objects that play chapter 4 in Pawport and at the fort: marks, cameras, a
 * flowchart of named blocks, and the waiting components that name those blocks and carry their
 * conditions. The feast, "Toast", records what the players drank to, and "Stamp" reads that answer
 * back much later. "AnyDoor" calls "Stamp" and then the signature block, and hands over to
 * Epilogue.PutToSea. Theory() is shared, so that the last witness can be asked in town or at the
 * fort. The helpers at the end look up people and things when their command runs, and skip whoever
 * is not there.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Chapter4;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>Pawport in chapter 4: a feast to say goodbye, a town without doors, and the morning on which they come home.</summary>
internal static class Chapter4Town
{
    /// <summary>
    /// Signature is both the key of a block and the name that "AnyDoor" calls, and GooseAtHarbour
    /// is both the entrance made in Make and the name spawned in "Stamp".
    /// </summary>
    private const string Town = "pawVillage", GooseAtHarbour = "goose_queue", Signature = "signature";

    /// <summary>Where everybody stands when there is something to see on the square.</summary>
    private static readonly (string Who, string Mark, float X, float Z)[] _square =
    [
        (Tolliver, "feast_tolliver", 56, 43.9f), (Dulcie, "feast_dulcie", 58.2f, 43.8f),
        (Wren, "feast_wren", 60, 43.7f), (Nana, "feast_nana", 62, 43.6f), (Magda, "feast_magda", 54.5f, 43.1f),
        (Quill, "feast_quill", 52.9f, 44.6f), (Plaster, "feast_plaster", 63.4f, 42.2f), (Barge, "feast_barge", 64.7f, 40.6f),
        (Fenwick, "feast_fenwick", 51.3f, 45.6f), (Bertram, "feast_bertram", 61.8f, 40.2f),
    ];

    /// <summary>Where they queue to sign, and it goes round the fountain.</summary>
    private static readonly (string Who, string Mark, float X, float Z)[] _harbour =
    [
        (Tolliver, "quay_tolliver", 57.4f, 17), (Wren, "quay_wren", 59, 17.4f), (Bertram, "quay_bertram", 55.2f, 17),
        (Dulcie, "quay_dulcie", 60.6f, 18.6f), (Nana, "quay_nana", 61.6f, 19.8f),
        (Magda, "quay_magda", 62.2f, 21.2f), (Quill, "quay_quill", 62, 22.8f), (Plaster, "quay_plaster", 61, 24.2f),
        (Barge, "quay_barge", 59.6f, 25.2f), (Fenwick, "quay_fenwick", 58, 25.8f),
    ];

    /// <summary>
    /// True once "Toast" has set this step, which it does only after the toast has been chosen. The
    /// condition for "Toast" asks for the opposite, so the feast is not held twice, and one that is
    /// broken off before the step can still be held.
    /// </summary>
    public static bool HasFeasted => Now.IsStep("lightTheLamp", Switch_B);

    /// <summary>
    /// Names hold this together. The blocks named to Waiting must be keys in Scenes(), and the
    /// marks and cameras made here are the ones that Put, PlayersAt, Lay, ComeDown and Watch ask
    /// for by name. Both layouts go into one list of marks, because "AnyDoor" uses the square first
    /// and the harbour afterwards. A new person in _square or _harbour gets a mark from here
    /// without further work, but a new prop or guest needs its own entry.
    /// </summary>
    public static SceneObject Make() => new("Chapter4_Town")
    {
        Components =
        {
            Scenes(), Waiting.Places("Evening"), Waiting.Places("Doorless"),
            Waiting.Main("Toast", Milestone.LampIsLit, static () => !HasFeasted && IsEvening && Waiting.IsNear("fountain", 9)),
            Waiting.Main("Theory_Town", Switch_L1, static () => HasAllWitnesses),
            Waiting.Main("AnyDoor", Milestone.EverythingIsBack),
        },
        Children =
        {
            Marks(Town, [.. _square.Concat(_harbour).Select(place => (place.Mark, place.X, place.Z)),
                ("feast_table", 56.8f, 42.4f), ("feast_table_too", 60.7f, 42.2f), ("feast_crate", 54.2f, 41.2f),
                ("feast_guest", 57.2f, 40.8f), ("feast_guest_too", 58.8f, 40.7f), ("quay_guest", 56.4f, 19.4f),
                ("quay_guest_too", 57.8f, 19.8f), ("quay_trunk", 55.2f, 15.6f), ("road_south", 57, 30), ("below_letter", 45.6f, 50.2f)]),
            Entrance(GooseAtHarbour, Goose, Town, 56.2f, 25.6f, yaw: 90),
            Camera("cam_feast", Town, 57.8f, 42.4f, distance: 17), Camera("cam_home", Town, 57, 37, distance: 32, pitch: 44),
            Camera("cam_quay", Town, 57.6f, 17.4f, distance: 15), Camera("cam_letter", Town, 45, 51.4f, height: 1.5f, distance: 16, pitch: 24),
        },
    };

    /// <summary>The same talk at the fort: the last witness to be asked may stand there.</summary>
    public static SceneObject MakeFort() => new("Chapter4_Fort")
    {
        Components =
        {
            new Flowchart("Chapter4_Fort")
            {
                // Wren is spawned before BesidePlayers, which looks for her in the scene and does
                // nothing when it can't find her. Her entrance is only where she appears:
                // BesidePlayers then moves her to the first player. Theory() makes new commands at
                // each call, so this flowchart shares none with the one in town.
                ["Theory"] = [new Pause(0.8f), new TavroFlow_ActivateEvent(), new TavroFlow_SpawnCharacterEvent { sceneItemName = "wren_fort" },
                    BesidePlayers(Wren), .. Theory(), new TavroFlow_DeactivateEvent()],
            },
            Waiting.Main("Theory", Switch_L1, static () => HasAllWitnesses),
        },
        Children = { Entrance("wren_fort", Wren, "upriverField", 84.2f, 24) },
    };

    /// <summary>
    /// Gives two commands for each entry, Put and then Look, so that everybody turns from the new
    /// place and not from the old one. The ten people in _square make twenty commands.
    /// </summary>
    private static Command[] Gather((string Who, string Mark, float X, float Z)[] places, string towards) =>
        [.. places.SelectMany(place => (Command[])[Put(place.Who, place.Mark), Look(place.Who, towards)])];

    /// <summary>
    /// People and props are moved between CameraFadeIn and CameraFadeOut in "Toast" and "Stamp", so
    /// the order of those lines matters. Answers count from 0: in "Toast", Chose(1) is "To
    /// Pawport." and gives Tolliver a heart, Chose(2) is the goose's, and "To going home." gives
    /// none. The numbers passed to Remember are the ones "Stamp" tests with Now.Said, so reordering
    /// the answers means changing all three places. "Stamp" hides Bertram after Gather has placed
    /// him, so that he can drop in at his mark later.
    /// </summary>
    private static Flowchart Scenes() => new("Chapter4_Town")
    {
        ["Toast"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_CameraFadeIn { fadeTime = 0.6f, waitUntilFinished = true },
            .. NameGoose(),
            .. Gather(_square, "feast_guest"),
            PlayersAt("feast_guest", "feast_guest_too"),
            Lay("table", "feast_table", Table),
            Lay("table_too", "feast_table_too", Table),
            Lay("regrets", "feast_crate", static () => StoryThings.Plain("Regrets", Feasts.Regrets)),
            PlayersLookAt("feast_table"),
            Look(Barge, "sign_village"),      // he conducts, the wrong way
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_PlayCueMusic { cue = "mus_feast" },
            Watch("cam_feast"),
            new TavroFlow_CameraFadeOut { fadeTime = 1, waitUntilFinished = true },
            Move(Barge, Gesture.Conduct),
            Say(Dulcie, Smile, "The bread still smells of nothing. So I've made eleven kinds."),
            Say(Wren, Default, "The Attendant can't come. He's sent his regrets, they're in that crate."),
            See("Somebody has already sat down on them."),
            Move(Tolliver, Gesture.LookUp, 2),
            new Pause(1.5f),
            Say(Tolliver, Surprised, "So that's what it looks like."),
            .. Choose(Yes("It's tall.", Say(Tolliver, Smile, "I thought it might be."))),
            Move(Tolliver, Gesture.TapCup, 2),
            Sound("story_ting"),
            new Pause(2),
            Say(Tolliver, Smile, "The light's on. So somebody will come for you now."),
            See("Dulcie puts down a spoon."),
            new TavroFlow_StopCueMusic { useTransition = true, transitionDelay = 1 },
            .. ((string[])[Dulcie, Nana, Magda, Quill, Plaster, Fenwick, Bertram]).Select(static who => Look(who, Tolliver)),
            new Pause(3),
            Say(Tolliver, Smile, "That's what it's for. I'm very glad, and I've oiled your trunk."),
            .. Choose(
                Yes("To going home.", Stage.Remember(Toast, 0), Drink(), See("Everybody drinks. Wren looks at her shoe.")),
                Yes("To Pawport.", Stage.Remember(Toast, 1), Drink(), See("Everybody drinks. Tolliver has something in his eye, probably a marble.")),
                Yes(
                    "To $GOOSE.", Stage.Remember(Toast, 2), Drink(), Sound("story_honk"),
                    Say(Goose, Default, "Honk."), See("It is the best speech of the evening."))),
            new Chose(1) { Heart(Tolliver) },
            new OrChose(2) { Heart(Goose) },
            Step("lightTheLamp", Switch_B),
            .. Prologue.End(Feast),
            Chapter4.Begin(Bed),
            new TavroFlow_ResumeIslandMusic(),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        // All three have been asked, and the last one here: she has run.
        ["Theory_Town"] =
        [
            new Pause(0.8f),
            new TavroFlow_ActivateEvent(),
            BesidePlayers(Wren),
            .. Theory(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["AnyDoor"] =
        [
            new TavroFlow_ActivateEvent(),
            .. NameGoose(),
            new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Dawn },
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_PlayCueMusic { cue = "mus_light_lit" },
            .. Gather(_square, "road_south"),
            PlayersAt("feast_guest", "feast_guest_too"),
            Watch("cam_home"),
            // They were gone until now. What is no longer lost comes home by itself.
            new Act(static () => GameLoop.Current.Scenes.All<LooseThings>().ForEach(static things => things.IsGone = true)),
            new Pause(5),
            Watch("cam_feast", 2),
            ComeDown("feast_plaster", new(-1.1f, -0.3f), static () => StoryThings.Plain("Left shoe", static () => Keepsakes.LeftShoes(1)), 2),
            See("A left shoe comes down beside Dr. Plaster. He is so relieved that he faints into it."),
            Move(Plaster, Gesture.Faint),
            See("Then the smell of bread comes round the corner, like somebody everybody knows."),
            .. _square.Where(static place => place.Who != Plaster).Select(static place => Look(place.Who, "bakery")),
            Move(Dulcie, Gesture.SitDown, 2.5f),
            new Pause(2),
            new Act(FloatPast),
            See("A macaron floats past her. It is the ugly one."),
            Say(Dulcie, Surprised, "Kevin!"),
            new Pause(1),
            Say(Dulcie, Smile, "He's got somebody. Write to me!", Gesture.Wave),
            ComeDown("feast_magda", new(-1.3f, 0.9f), Anvil),
            See("The anvil comes home, with a jam jar on it. Magda opens the jar, looks in, and swallows."),
            Say(Magda, Smile, "GOOD MORNING!"),
            new TavroFlow_CameraShake { shakeDuration = 0.4f },
            Sound("story_knockEcho"),
            new Pause(3),
            Say(Magda, Surprised, "...IT'S THURSDAY!"),
            Put(Wren, "below_letter"),
            Look(Wren, "office"),
            Watch("cam_letter", 2),
            new Pause(2),
            Move(Wren, Gesture.HangUp, 2),
            new Pause(1),
            new Act(HouseSign.HangUpLetter),
            Sound("story_ting"),
            See("Wren hangs up the letter N. She hangs it upside down."),
            new Pause(2),
            See("It is an N."),
            Say(Wren, Smile, "Perfect."),
            new Call("Stamp"),
            new Call(Signature),
            new TavroFlow_CameraFadeIn { fadeTime = 2, waitUntilFinished = true },
            new TavroFlow_ResumeIslandMusic(),
            new TavroFlow_CameraSwitchBaseCamera(),
            MainEvent(Switch_Z1),
            new TavroFlow_DeactivateEvent(),
            new Epilogue.PutToSea(),      // it stays dark on the way
        ],

        ["Stamp"] =
        [
            new TavroFlow_CameraFadeIn { fadeTime = 0.8f, waitUntilFinished = true },
            .. Gather(_harbour, "quay_trunk"),
            PlayersAt("quay_guest", "quay_guest_too"),
            Lay("trunk_with_bow", "quay_trunk", static () => StoryThings.Trunk(out _, hasMitten: false, isFolded: true, hasBow: true)),
            PlayersLookAt("quay_trunk"),
            Look(Tolliver, "portal_farm"),
            new TavroFlow_CharacterDisable { sceneItemName = Bertram, hideCharacter = true },
            new TavroFlow_SpawnCharacterEvent { sceneItemName = GooseAtHarbour },
            Watch("cam_quay"),
            new TavroFlow_CameraFadeOut { fadeTime = 1, waitUntilFinished = true },
            new Pause(2),
            See("There is no boat."),
            Say(Tolliver, Default, "I've written it all down for them. What you like, and that you kick off the quilt."),
            Sound("story_bonk"),
            new TavroFlow_CameraShake { shakeDuration = 0.4f },
            new TavroFlow_CharacterEnable { sceneItemName = Bertram },
            Look(Bertram, Tolliver),
            new Pause(1),
            Say(Bertram, Surprised, "Stop. Let me see that stamp."),
            See("He rubs it with his cap. Four letters come up."),
            Say(Bertram, Default, "\"Addressee Lost, Bring Yourself.\"", Gesture.Read),
            Say(Bertram, Default, "This is not lost property, Keeper. This is post."),
            Say(Tolliver, Surprised, "Nobody lost you?"),
            Say(Bertram, Smile, "Somebody sent you. They just trusted us with the address."),
            Move(Tolliver, Gesture.Read, 3),
            new Pause(3),
            Say(Tolliver, Smile, "Wren. Your pencil."),
            Move(Wren, Gesture.Give, 1.4f),
            new Pause(1.4f),
            Move(Tolliver, Gesture.Write, 3),
            new Pause(3),
            SayAs("The Tag", "If found, please return to: PAWPORT. ANY DOOR."),
            new If(static () => Now.Said(Toast, 0)) { Say(Wren, Smile, "You did say \"to going home\".") },
            new ElseIf(static () => Now.Said(Toast, 1)) { Say(Wren, Smile, "\"To Pawport.\" You said it first.") },
            new ElseIf(static () => Now.Said(Toast, 2)) { Say(Goose, Default, "Honk.") },
        ],

        [Signature] =
        [
            Say(Bertram, Default, "Post has to be signed for. One signature will do."),
            Move(Tolliver, Gesture.Write, 1.5f),
            new Pause(1.5f),
            Move(Wren, Gesture.Write, 1.5f),
            new Pause(1.5f),
            See("Fenwick is in it twice."),
            See("At the very end, with one wet foot already lifted, stands the goose."),
            Say(Bertram, Sad, "I said one."),
            See("Wren opens the list at 4,113. She crosses you out, with a ruler."),
        ],

        ["Evening"] =
        [
            new If(static () => IsTolliverAway) { Hide(Tolliver) },
            new If(static () => Now.Since(Milestone.GlassIsShown) && !Now.Since(Milestone.StoryIsOver)) { Chapter3.LaySuitcase() },
            new If(static () => Now.Is(Milestone.LampIsLit)) { new Act(static () => new SceneObject("beam")
                { LocalPosition = new SceneItem("fountain").Find()?.Position ?? default, Components = { new PassingBeam { Seconds = 12 } } }.Spawn()) },
        ],

        ["Doorless"] =
        [
            new If(static () => Now.Since(Milestone.EverythingIsGone) && !Now.Since(Milestone.EverythingIsBack))
            {
                // The small talk is a block of its own so that its check for a running scene comes
                // after these three seconds. A scene that begins during the pause still keeps the
                // bubbles away.
                new Pause(3),
                new Call("SmallTalk"),
            },
        ],

        ["SmallTalk"] =
        [
            new If(static () => TavroGameEventMgr.core is { IsPlaying: false })      // they do not talk into a scene
            {
                // The pattern above also fails when there is no event manager at all, so the
                // bubbles need a manager that exists and is not playing.
                Bubble(Dulcie, "We're open. There's no door, so we can't be anything else."),
                Bubble(Quill, "The curtains have gone. For once it wasn't you."),
                Bubble(Fenwick, "All hats half price, my friend. There are no hats."),
            },
        ],
    };

    /// <summary>A thing comes home, so many metres from where somebody stands.</summary>
    private static Act ComeDown(string mark, Vector2 away, Func<SceneObject> make, float size = 1) => new(() =>
    {
        // The thing covers 7 metres in 1.8 seconds, just under 4 metres a second on average. When
        // the mark is missing nothing is made, and the scene goes on without it.
        const float height = 7, seconds = 1.8f;
        if (GameLoop.Current.Scenes.Find(mark) is not { } place)
            return;
        // The second number of away goes into Z, not into height. For Dr. Plaster's shoe, the mark
        // at 63.4, 42.2 and away of -1.1, -0.3 give 62.3, 41.9. The 1 in the middle starts the
        // search for the ground above the mark, and the landing place is whatever height comes
        // back.
        var (thing, ground) = (make(), GameLoop.Current.Physics.SnapToGround(place.Position + new Vector3(away.X, 1, away.Y)));
        (thing.LocalPosition, thing.LocalScale) = (ground + new Vector3(0, height, 0), new(size));
        // The move is started and not waited for, so the script can go on while the thing is still
        // falling. Nothing here removes it afterwards: it stays where it lands.
        thing.Spawn();
        thing.MoveTo(ground, seconds);
    });

    /// <summary>One walks round it, for as long as the evening lasts.</summary>
    private static SceneObject Table()
    {
        // Lay is given this method and not a finished table, so the two places at the feast get an
        // object each.
        var table = StoryThings.Plain("Feast table", Feasts.FeastTable);
        table.Layer = Layers.Buildings;
        // The box is what one walks round; the mesh alone would not stop anybody. The two table
        // marks are 3.9 apart in X, so a box much longer than 3.4 would close the gap between the
        // tables.
        table.Components.Add(Hull.StandingBox(new(3.4f, 1, 1)));
        return table;
    }

    /// <summary>With her voice on it.</summary>
    private static SceneObject Anvil()
    {
        var anvil = StoryThings.Plain("Anvil", Keepsakes.Anvil);
        var jar = StoryThings.VoiceInAJar();
        // The jar is placed in the anvil's own space, which fits only because it becomes the
        // anvil's child below. That way it also comes down with the anvil when ComeDown moves the
        // parent. The mesh must have a "top" socket, and the anvil a Model.
        jar.LocalPosition = anvil.Find<Model>()!.Mesh.Sockets["top"];
        anvil.Children.Add(jar);
        return anvil;
    }

    /// <summary>Past Dulcie, over the bakery, and inland: the other way he would hide Wren and her letter, who are shown next.</summary>
    private static void FloatPast()
    {
        // Without Dulcie there is nothing to measure from, so no macaron is made, and her lines
        // are still spoken.
        if (GameLoop.Current.Scenes.Find(Dulcie) is not { } dulcie)
            return;
        var kevin = StoryThings.Plain("Macaron 3", static () => Feasts.Macaron(3));
        (kevin.LocalPosition, kevin.LocalScale) = (dulcie.Position + new Vector3(-3, 1.2f, 1.5f), new(1.6f));
        kevin.Spawn();
        // From 3 before her to 13 beyond is 16 metres in X, and the height goes from 1.2 to 5, all
        // in 20 seconds. Z stays 1.5 from hers, so he passes beside her and not through her. He is
        // destroyed on arrival; the script does not wait for that.
        kevin.MoveTo(dulcie.Position + new Vector3(13, 5, 1.5f), 20).Then(kevin.Destroy);
    }

    /// <summary>
    /// One command for everybody, so that all cups go up together. Each of the three answers calls
    /// this and gets an Act of its own.
    /// </summary>
    private static Act Drink() => new Act(static () =>
    {
        // The table of the square doubles as the guest list here. The goose is not in it, and so
        // does not drink.
        foreach (var (who, _, _, _) in _square)
            GameLoop.Current.Scenes.Find(who)?.Find<Performer>()?.Do(Gesture.Toast, 2);
        // The players are not in the table, so they are taken from the controller. Without one,
        // the list is empty.
        foreach (var character in TavroPlayerController.core?.Characters ?? [])
            character.Find<Performer>()?.Do(Gesture.Toast, 2);
    });

    /// <summary>Whoever has run stands beside the first player, away from the other one, and a little behind: the words would hide him in front.</summary>
    public static Command BesidePlayers(string who) => new Act(() =>
    {
        // Both the first player and the one who has run must be there, or nobody is moved or
        // turned. Passing this check also means that the controller used below is not null.
        if (TavroPlayerController.core?.players.FirstOrDefault()?.character is not { } player
            || GameLoop.Current.Scenes.Find(who)?.Find<TavroCharacter>() is not { } character)
            return;
        // Right means greater X. With the first player at 57.2 and the other at 58.8, the right is
        // taken, and the place is 55.5; alone, it would be 58.9. Somebody at exactly the same X
        // does not count as standing on the right.
        bool isRightTaken = TavroPlayerController.core.Characters.Any(other => other != player && other.Object.Position.X > player.Object.Position.X);
        var place = player.Object.Position + new Vector3(isRightTaken ? -1.7f : 1.7f, 0, -0.9f);
        // Without a free place nearby the plain place is used, so that whoever has run arrives in
        // any case.
        character.Teleport(GameLoop.Current.Navigation.Nearest(place, 4, out var free) ? free : place);
        // The turning comes after the teleport, because both directions depend on where the
        // character has really ended up, which may not be the place worked out above.
        character.LookToTarget(player.Object.Position);
        foreach (var listener in TavroPlayerController.core.Characters)
            listener.LookToTarget(character.Object.Position);
    });

    /// <summary>Wren puts together what the three witnesses have seen, and has a theory.</summary>
    public static Command[] Theory() =>
    [
        .. Prologue.End(Witnesses),
        Chapter4.Begin(Bait),
        MainEvent(Switch_M1),
        Move(Wren, Gesture.HangUp, 1.9f),
        new Pause(1.2f),
        See("Wren pins a drawing to the air, because there is no notice board. It falls down."),
        Say(Wren, Default, "Tall. No feet, waves, cries."),
        Move(Wren, Gesture.Read, 2),
        new Pause(2),
        Say(Wren, Sad, "It doesn't sound like a thief, written down."),
        Say(Wren, Think, "I have a theory. It needs a workbench."),
    ];
}
