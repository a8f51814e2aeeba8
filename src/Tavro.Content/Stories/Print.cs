/*
 * Lays large thumbprints on the ground and builds the three scenes in which players find one. Lay
 * does the placing: it finds a named object, steps away from it, clears the grass and spawns a
 * model bent to the land. Make gives each scene two blocks, one that plays the words when the
 * players come near and one that lays the print when the island is set up at Switch_R1. Each scene
 * remembers its own name, and when all three are remembered GoOn runs the main event with
 * Switch_S1.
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
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>Each is a thumb, and a lot of the rest. Three islands have one that says something.</summary>
internal static class Print
{
    /// <summary>
    /// Each of the first three names a scene object, its flowchart and its block, and is also the
    /// key under which the find is remembered. With another spelling, a print already found would
    /// count as new.
    /// </summary>
    private const string OnPorch = "print_porch", InReeds = "print_reeds", AtCounter = "print_counter", AttendantAtPrint = "attendant_print";

    /// <summary>
    /// Next answers with a place in this order: with only the porch found it is 1. With all three
    /// found FindIndex gives -1, and Max turns that into 0.
    /// </summary>
    private static readonly string[] _all = [OnPorch, InReeds, AtCounter];

    /// <summary>How many of them they have found.</summary>
    public static int SeenCount => _all.Count(Now.HasHappened);

    /// <summary>The first that they have not found.</summary>
    public static int Next => Math.Max(0, Array.FindIndex(_all, static print => !Now.HasHappened(print)));

    /// <summary>
    /// LayAtPorch and MakePorch share this and the size, so the print lies in one spot whichever of
    /// them lays it.
    /// </summary>
    private static readonly Vector2 _beforeTrunk = new(1.6f, 2.8f);
    private const float AtTrunk = 1.1f;

    /// <summary>The largest of them, on the lawn by the pond.</summary>
    public static void LayOnLawn() => Lay("the_bun", new(-7.5f, -6.6f), 2.5f);

    public static void LayAtPorch() => Lay("trunk", _beforeTrunk, AtTrunk);

    /// <summary>Lies on the land as it is there.</summary>
    /// <param name="thing">What it is near to, and how far from it.</param>
    public static void Lay(string thing, Vector2 away, float size)
    {
        if (GameLoop.Current.Scenes.Find(thing) is not { } near || GameLoop.Current.Scenery.Landscape is not { } land)
            return;
        // The Y of a flat offset is Z on the land: from a thing at x 10, z 20, the offset (1.6,
        // 2.8) gives x 11.6, z 22.8. Height stays 0 here because the model brings its own.
        var place = new Vector3(near.Position.X + away.X, 0, near.Position.Z + away.Y);
        foreach (var grove in GameLoop.Current.Scenery.Groves)
            if (grove.IsGrass || grove.CastsShadow)      // a carpet stays where it lies
                grove.Clear(place, size * 2);
        var ground = Land.Of(TavroIslandManager.core?.currentIslandSOData?.id ?? "").GrassDeep;
        new SceneObject("print")
        {
            // The model asks for heights around its own middle, so the place is added to each
            // point before the land is asked. Those heights are absolute, and would count double
            // if the object were raised as well.
            LocalPosition = place,
            Components = { new Model(Traces.Print((x, z) => land.HeightAt(place.X + x, place.Z + z), size, ground).Build()) { CastsShadow = false } },
        }.Spawn();
    }

    /// <summary>The last ones go up from the harbour of the Homing Light to its hill, on the grass beside the road.</summary>
    public static void LayTrail()
    {
        foreach (var away in (ReadOnlySpan<Vector2>)[new(16, 7.5f), new(9, 13.7f), new(6, 5)])
            Lay("pocket_seam", away, 0.75f);
    }

    /// <summary>Between it and the carpet, on which everybody goes by.</summary>
    private static void RopeOff(string thing, Vector2 away)
    {
        if (GameLoop.Current.Scenes.Find(thing) is not { } near || GameLoop.Current.Scenery.Landscape is not { } land)
            return;
        var rope = StoryThings.Plain("Rope 3", static () => Cloakroom.Rope(2.4f));
        float x = near.Position.X + away.X, z = near.Position.Z + away.Y;
        // The rope is one stiff model and takes a single height, where a print follows the land
        // point by point.
        rope.LocalPosition = new(x, land.HeightAt(x, z), z);
        rope.Yaw = -40;      // as the carpet runs there
        rope.Spawn();
    }

    public static SceneObject MakePorch()
    {
        // The reach, 3.4 here, is counted from the trunk and not from the print. The print lies
        // about 3.2 away from the trunk, so whoever stands on it is still near enough; a larger
        // offset needs a larger reach.
        var story = Make(OnPorch, "trunk", _beforeTrunk, AtTrunk, 3.4f,
            Watch("cam_print_porch", 0.8f),
            See("The print comes up to the step, and goes round the lantern in a careful little curve."),
            See("One step from your trunk it stops. It turned round here."),
            new TavroFlow_CameraSwitchBaseCamera());
        story.Children.Add(Camera("cam_print_porch", "thunderbunnFarm", 22, 39, distance: 14));
        return story;
    }

    public static SceneObject MakeReeds()
    {
        var story = Make(InReeds, "trunk_landing", new(3.4f, 1.4f), 1.6f, 4.2f,
            Watch("cam_print_reeds", 0.8f),
            See("The print is deep. Somebody stood here for a long time."),
            new TavroFlow_CameraSwitchBaseCamera());
        story.Children.Add(Camera("cam_print_reeds", "upriverField", 36, 15.6f, distance: 14));
        return story;
    }

    public static SceneObject MakeCounter()
    {
        var story = Make(AtCounter, "cloak_counter", new(-3.2f, -1.2f), 0.8f, 5,
        [
            PlayersAt("at_counter", "at_counter_too"),
            PlayersLookAt("print"),
            new If(static () => GameLoop.Current.Scenes.Find(Attendant) == null) { new TavroFlow_SpawnCharacterEvent { sceneItemName = AttendantAtPrint } },
            Watch("cam_print", 0.8f),
            See("The print has been swept, and roped off."),
            Watch("cam_rises", 1),
            LookAtPlayers(Attendant),
            Say(Attendant, Smile, "It wiped itself on the mat. All of it."),
            .. Choose(Yes("Did it have a ticket?", Heart(Attendant))),
            Say(Attendant, Default, "It didn't need one. It hadn't come to fetch anything."),
            new Pause(2),
            Say(Attendant, Sad, "It wished to be handed in."),
            Say(Attendant, Sad, "I had no hook that size."),
            new TavroFlow_CameraSwitchBaseCamera(),
        ]);
        // Make fills the place block of its own flowchart with the print, so the rope has a second
        // flowchart on a child. It keeps to the same Switch_R1, and so comes and goes with the
        // print.
        var rope = new Flowchart("print_rope")
        {
            ["Rope"] = [new If(static () => Now.Is(Switch_R1)) { new Act(static () => RopeOff("cloak_counter", new(-3.55f, -0.05f))) }],
        };
        story.Children.Add(new("print_rope") { Components = { rope, Waiting.Places("Rope") } });
        story.Children.Add(Camera("cam_print", "hatstandPeak", 57.2f, 55.2f, distance: 11));
        story.Children.Add(Entrance(AttendantAtPrint, Attendant, "hatstandPeak", 59, 58));
        return story;
    }

    private static If GoOn() => new(static () => SeenCount == _all.Length) { MainEvent(Switch_S1) };

    private static SceneObject Make(string name, string thing, Vector2 away, float size, float reach, params Command[] words) => new(name)
    {
        Components =
        {
            new Flowchart(name)
            {
                // Remember stands before GoOn so that the count takes in this very print: the
                // third find makes 3 of 3. Both stand before the words, so whoever leaves in the
                // middle of them has still found it.
                [name] =
                [
                    GatherAt(thing),
                    new TavroFlow_ActivateEvent(),
                    Chapter4.Remember(name),
                    GoOn(),
                    PlayersLookAt(thing),
                    PlayersMove(Gesture.LookDown, 2),
                    .. words,
                    new TavroFlow_DeactivateEvent(),
                ],
                // Whoever once left at the last words had seen them all, and the story still waited for one.
                [$"{name}_place"] = [new If(static () => Now.Is(Switch_R1)) { new Act(() => Lay(thing, away, size)), GoOn() }],
            },
            Waiting.Places($"{name}_place"),
            Waiting.Main(name, Switch_R1, () => !Now.HasHappened(name) && Waiting.IsNear(thing, reach)),
        },
    };
}
