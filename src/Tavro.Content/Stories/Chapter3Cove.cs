/*
 * Tells the story of the cove along two counts: the main events from ShoesAreLost over Switch_D1
 * and Switch_E1 to Switch_F1, and the steps A to E of the quest Chapter3.Glass. Make puts together
 * the flowchart, the conditions that start its blocks, the marks, the cameras and the props. Three
 * snags lead to the Captain's nest, his fight leads to Softness, and the glass on the pillar
 * closes the story. Cove_Places shows the scenery that belongs to the stage reached.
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
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>Odd Sock Cove: a thread with three snags, somebody who was asked to look after 611 socks, and a glass that was put to bed.</summary>
internal static class Chapter3Cove
{
    private const string Cove = "oddSockCove";
    private const string Captain = "The Captain";
    /// <summary>
    /// Sleeper and fighter are both made from this kind. Rouse gets it together with Ground, and
    /// the two joined by a space are the name by which the fighter is found again.
    /// </summary>
    private const string Helmet = "monster_giantTurtleSoldier";
    private const string Nest = "sock_nest";
    private const string Pillar = "relic_pillar_2";
    private const string Sleeper = "captain_sleeps";
    private const string DancerTraces = "dancer_traces";
    private const string InTub = "barge_tub";

    /// <summary>Between the nest and the sea there is no room to fight.</summary>
    private const string Ground = "captain_ground";

    /// <summary>He, when he has got up.</summary>
    private const string Fighter = $"{Helmet} {Ground}";

    /// <summary>He is no ordinary Helmet.</summary>
    private static readonly Growth _captain = new(1.4f, 12, 2);

    /// <summary>
    /// These points serve twice, as marks that start the snags and as places for the things seen
    /// there, so a change moves both. The chairs stand 1.3 apart, at X 27.6, 28.9 and 30.2, and
    /// cam_chair is set to the X of the middle one.
    /// </summary>
    private static readonly (float X, float Z) _chair = (27.6f, 30), _palm = (53.4f, 24.6f), _heap = (63.4f, 24.8f);

    /// <summary>
    /// The three snags share the main event ShoesAreLost, so the quest step keeps them in order: at
    /// step A only snag_1 answers, and its block moves on to B. Captain asks for no step, so coming
    /// near the nest again during Switch_D1 can start him once more. Softness asks for no place and
    /// follows the win wherever the players stand.
    /// </summary>
    public static SceneObject Make() => new("Chapter3_Cove")
    {
        Components =
        {
            Scenes(), Waiting.Places("Cove_Places"),
            Waiting.Main("Snag_1", Milestone.ShoesAreLost, static () => Now.IsStep(Chapter3.Glass, Switch_A) && Waiting.IsNear("snag_1", 3)),
            Waiting.Main("Snag_2", Milestone.ShoesAreLost, static () => Now.IsStep(Chapter3.Glass, Switch_B) && Waiting.IsNear("snag_2", 3.6f)),
            Waiting.Main("Snag_3", Milestone.ShoesAreLost, static () => Now.IsStep(Chapter3.Glass, Switch_C) && Waiting.IsNear("snag_3", 3.4f)),
            Waiting.Main("Captain", Switch_D1, static () => Waiting.IsNear(Nest, 4.4f)),
            Waiting.Main("Softness", Switch_D1, static () => Now.IsStep(Chapter3.Glass, Switch_E)),
            Waiting.Main("Glass", Switch_E1, static () => Waiting.IsNear(Pillar, 3.4f)),
        },
        Children =
        {
            Marks(Cove, ("snag_1", _chair.X, _chair.Z), ("snag_2", _palm.X, _palm.Z), ("snag_3", _heap.X, _heap.Z),
                ("before_nest", 66.4f, 18.8f), ("before_nest_too", 69.8f, 19.5f),
                (Ground, 69.4f, 28.6f), ("before_captain", 68.6f, 25.4f), ("before_captain_too", 70, 25.2f),
                ("before_glass", 72.3f, 19.3f), ("before_glass_too", 70.9f, 19.5f)),
            Entrance(InTub, Barge, Cove, 55, 14),
            Camera("cam_chair", Cove, _chair.X + 1.3f, _chair.Z + 1, distance: 9, pitch: 62),
            Camera("cam_palm", Cove, 54, 21.4f, distance: 15, pitch: 46), Camera("cam_tub", Cove, 54.6f, 14.6f, distance: 14),
            Camera("cam_nest", Cove, 68, 20, distance: 13), Camera("cam_glass", Cove, 73.4f, 19.6f, height: 1.6f, distance: 12, pitch: 30),
            MakeTraces(), MakeSleeper(),
        },
    };

    /// <summary>It tidies up, it dances, and it ties bows.</summary>
    private static SceneObject MakeTraces()
    {
        var plan = DrawnPlan.Of(Cove);
        Vector3 Place((float X, float Z) place)
        {
            // World gives a flat pair whose Y is the depth, not the height; At makes a point in
            // space from it.
            var at = plan.World(place.X, place.Z);
            return plan.At(at.X, at.Y);
        }
        SceneObject Stand(string name, Func<Shape> look, Vector3 place, float yaw = 0) =>
            new(name) { LocalPosition = place, Yaw = yaw, Components = { new Model(Kit.Mesh(name, look)) } };

        // Worked out once, because tree, thread and rings share the palm's place, and the heap and
        // its bow share the other.
        Vector3 palm = Place(_palm), heap = Place(_heap);
        // Built apart from the list below because, unlike the other traces, it also gets a layer
        // and a hull, 0.6 wide and 3 high.
        var tree = Stand("Dancing palm", static () => Props.Palm(31), palm);
        tree.Layer = Layers.Buildings;
        tree.Active = true;
        tree.Components.Add(Hull.StandingBox(new(0.6f, 3, 0.6f)));
        // Stays hidden until Cove_Places shows it. The rings take the ground's height at each
        // point, less the palm's own, plus 0.03: with the ground at 2.5 and the palm at 2, a ring
        // lies at 0.53, just above the slope instead of in it.
        return new(DancerTraces)
        {
            Active = false,
            Children =
            {
                Stand("Folded chair with a bow", static () => Belongings.FoldedChair(hasBow: true), Place(_chair), 8),
                Stand("Folded chair", static () => Belongings.FoldedChair(hasBow: false), Place((_chair.X + 1.3f, _chair.Z)), 8),
                Stand("Folded chair", static () => Belongings.FoldedChair(hasBow: false), Place((_chair.X + 2.6f, _chair.Z)), 8),
                tree, Stand("Wound thread", static () => Traces.WoundThread(0.34f), palm),
                Stand("Dance rings", () => Traces.DanceRings((x, z) => plan.Height(palm.X + x, palm.Z + z) - palm.Y + 0.03f, Ink.Hex(0xE6C992)), palm),
                Stand("Sock heap 9", static () => Laundry.SockHeap(9, 1.7f, 60), heap), Stand("Wool bow", Traces.WoolBow, heap + new Vector3(0, 0.1f, 1.9f)),
            },
        };
    }

    /// <summary>A helmet as big as a bathtub, with two eyes in it.</summary>
    private static SceneObject MakeSleeper()
    {
        var plan = DrawnPlan.Of(Cove);
        var place = plan.World(68, 21);
        // The size multiplies the scale that Stand has already given. It comes from the same
        // growth that Rouse gets, so changing _captain reaches both sleeper and fighter.
        var sleeper = Strays.Stand(Helmet, plan.At(place.X, place.Y));
        (sleeper.Name, sleeper.LocalScale) = (Sleeper, sleeper.LocalScale * _captain.Size);
        // Snag_3 shows him, and so does Cove_Places during Switch_D1 until step E. Captain hides
        // him before the fighter rises, so that there are not two of him.
        sleeper.Active = false;
        return sleeper;
    }

    /// <summary>
    /// Gives a command, so the pillar is looked up when the command runs and not when the flowchart
    /// is built. Without a pillar nothing changes, and a glass already there stays.
    /// </summary>
    private static Act PutGlass(GlassState state) => new(() =>
    {
        if (new SceneItem(Pillar).Find() is not { } pillar)
            return;
        // The old glass goes first, so that Shining takes the place of Tucked and no two carry the
        // same name.
        GameLoop.Current.Scenes.Find("lamp_glass")?.Destroy();
        var glass = StoryThings.Glass(state);
        (glass.Name, glass.LocalPosition) = ("lamp_glass", FurnitureParts.Socket(pillar, "relic"));
        // Spawned under the pillar, because the position given above is local and comes from the
        // pillar's relic socket.
        glass.Spawn(pillar);
    });

    /// <summary>He has a tub of his own there, and looks the other way.</summary>
    private static readonly Command[] _bargeInTub =
    [
        new TavroFlow_SpawnCharacterEvent { sceneItemName = InTub },
        Look(Barge, "buoy"),
    ];

    /// <summary>
    /// Holds while the fighter prepares or casts m_roll and HasChanged is as asked, so that
    /// Guarding can give each of the two values its own line. A missing fighter, or one without a
    /// current skill, fails the pattern and gives false instead of throwing.
    /// </summary>
    private static bool IsAboutToRoll(bool hasChanged) => GameLoop.Current.Scenes.Find(Fighter)?.Find<TavroCharacterNPC>() is
        { curState: TGC.UnitState.SkillPreparation or TGC.UnitState.SkillCast, skills.currentUsedSkillLevelSOData.parentData.id: "m_roll" } fighter
        && fighter.HasChanged == hasChanged;

    /// <summary>
    /// Each snag moves the story on early, so that its own condition stops holding; Snag_3 does it
    /// with the main event and leaves the step at C. Captain therefore finds C the first time, sets
    /// D and is asked about it, while with D already set he only says that he has counted. Sleeper
    /// and fighter change places between the fade in, which is waited for, and the fade out.
    /// Guarding comes round every half second while a stray is up, and sets E when none is.
    /// </summary>
    private static Flowchart Scenes() => new("Chapter3_Cove")
    {
        ["Snag_1"] =
        [
            GatherAt("snag_1"),
            new TavroFlow_ActivateEvent(),
            Step(Chapter3.Glass, Switch_B),
            PlayersLookAt("snag_1"),
            Watch("cam_chair", 1),
            new Pause(1),
            Sound("story_thread"),
            See("Somebody has folded the deck chair, wiped it, and put it in line with the others."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Snag_2"] =
        [
            GatherAt("snag_2"),
            new TavroFlow_ActivateEvent(),
            Step(Chapter3.Glass, Switch_C),
            PlayersLookAt("snag_2"),
            Watch("cam_palm", 1.4f),
            new Pause(1.4f),
            Sound("story_thread"),
            See("There are no footprints. There are only big soft rings, one in the other."),
            Watch("cam_tub", 1),
            new TavroFlow_CharacterChangeDirection { sceneItemName = Barge, direction = TGC.UnitDirection.Down },
            Move(Barge, Gesture.Salute),
            Say(Barge, Default, "I saw it last night. Taller than a mast, and it danced."),
            .. Choose(Yes("Who with?")),
            Say(Barge, Sad, "Nobody. But it left room for one."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            Bubble(Barge, "I blew my whistle. It took that for music."),
        ],

        ["Snag_3"] =
        [
            MainEvent(Switch_D1),
            Sound("story_thread"),
            Show(Sleeper),
        ],

        ["Captain"] =
        [
            new TavroFlow_ActivateEvent(),
            PlayersAt("before_nest", "before_nest_too"),
            PlayersLookAt(Nest),
            Watch("cam_nest", 1),
            new Pause(1),
            new If(static () => Now.IsStep(Chapter3.Glass, Switch_D)) { SayAs(Captain, "All 611 still here. I counted twice.") },
            new Else
            {
                Step(Chapter3.Glass, Switch_D),
                SayAs(Captain, "Sorry. I've been asked to look after these."),
                new Call("Asked"),
            },
            new TavroFlow_CameraFadeIn { fadeTime = 0.4f, waitUntilFinished = true },
            Hide(Sleeper),
            PlayersAt("before_captain", "before_captain_too"),
            new TavroFlow_CharacterChangeDirection { IsPlayer = true, transformName = Ground },
            .. SceneStray.Rouse(Helmet, Ground, _captain, Captain),
            new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
            new TavroFlow_CameraFadeOut { fadeTime = 0.4f },
            new TavroFlow_DeactivateEvent(),
            new Call("Guarding", waits: false),
        ],

        ["Asked"] =
        [
            .. Choose(Yes("Who asked you?", SayAs(Captain, "Somebody tall. It asked with its whole arm.")), Yes("They're socks.", SayAs(Captain, "Not to me."))),
            new Pause(1),
            SayAs(Captain, "Nobody ever asked me before."),
        ],

        ["Guarding"] =
        [
            new Pause(0.5f),
            Once(Fighter, "Excuse me. I can't steer.", static () => IsAboutToRoll(hasChanged: false)),
            Once(Fighter, "I'll count to three.", static () => IsAboutToRoll(hasChanged: true)),
            new If(static () => SceneStray.IsAnyUp) { new Call("Guarding", waits: false) },
            new Else { Step(Chapter3.Glass, Switch_E) },
        ],

        ["Softness"] =
        [
            new Pause(2),
            new TavroFlow_ActivateEvent(),
            MainEvent(Switch_E1),      // not before: whoever has fought beside the pillar would be in the next scene already
            PutGlass(GlassState.Tucked),
            new TavroFlow_ActivateCutscene(),
            Voice("611 odd socks, sorted by softness."),
            Watch("cam_nest"),
            new TavroFlow_DeactivateCutscene(),
            See("At the soft end there is a hollow, as long as a boat."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Glass"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_RelicPillarGivePlayerTheItem { relicPillar = Pillar },
            MainEvent(Switch_F1),
            PlayersAt("before_glass", "before_glass_too"),
            PlayersLookAt(Pillar),
            Watch("cam_glass", 1),
            new Pause(1),
            See("On the pillar stands a striped sock. It has been tucked in at the top."),
            PutGlass(GlassState.Shining),
            Sound("jingle_relic"),
            PlayersMove(Gesture.HoldOut, 2),
            new Pause(3),
            See("Somebody has breathed on it, and wiped it. One red hair of wool is left."),
            new TavroFlow_HideSceneItem { sceneItemName = "lamp_glass" },
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Cove_Places"] =
        [
            new If(static () => Now.Since(Milestone.ShoesAreLost)) { Show(DancerTraces) },
            new If(static () => Now.Is(Milestone.ShoesAreLost)) { new Call("BargeInTub") },
            new If(static () => Now.Is(Switch_D1) && !Now.IsStep(Chapter3.Glass, Switch_E)) { Show(Sleeper) },
            new If(static () => Now.Is(Switch_E1)) { PutGlass(GlassState.Tucked) },
        ],
        ["BargeInTub"] = _bargeInTub,
    };
}
