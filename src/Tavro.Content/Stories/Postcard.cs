/*
 * Builds small stage sets out at sea and points a camera at them, for scenes that happen somewhere
 * the island has no place for. Each static card keeps a factory for its contents; Look or Play
 * runs Build, which destroys the card shown before, calls the factory, adds a camera and spawns
 * the whole under _shown. Only after that can Stage.Watch be given the camera's name. Meadow and
 * Room supply the ground or the walls, while Thing, Afloat, Stray and Person put single objects on
 * them. Since _shown is shared by all cards, one picture stands at a time.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;

namespace Tavro.Content.Stories;

/// <summary>A small picture of somewhere else: a corner of it, built out at sea, with a camera of its own.</summary>
internal sealed partial record Postcard(string Name, float Distance, Func<SceneObject[]> Make)
{
    private const float Away = 130, Apart = 45, OverWater = 6;
    /// <summary>
    /// Number of slots along z. The 5 taken off in _place centres them roughly around zero, so the
    /// two belong together.
    /// </summary>
    private const int Places = 12;
    private const int Tufts = 130, Trunks = 11;
    internal static readonly Vector3 Boards = Ink.Hex(0xB98A5E);
    internal static readonly Vector3 Tiles = Ink.Hex(0xA9C7C9);
    internal static readonly Vector3 Cream = Ink.Hex(0xFBE9CC);
    internal static readonly Vector3 Rose = Ink.Hex(0xF3D3B4);
    internal static readonly Vector3 Mint = Ink.Hex(0xDCE8CF);
    internal static readonly Vector3 Fern = Ink.Hex(0xC5DBBB);
    /// <summary>
    /// Indexed with i % 3 in Meadow, for bushes as well as flowers, so it needs at least three
    /// colours.
    /// </summary>
    private static readonly Vector3[] _petals = [Ink.Hex(0xF59AB5), Ink.Hex(0xFFF3DA), Ink.Hex(0x9C8FE0)];
    /// <summary>
    /// One for each of the four kites of the first card, which are counted from 0 to 3.
    /// </summary>
    private static readonly Vector3[] _kites = [Ink.Hex(0xE8554E), Ink.Hex(0xF2B83F), Ink.Hex(0x3FA79A), Ink.Hex(0x8E6BC9)];
    /// <summary>
    /// Goes up with every card constructed, so the order in which cards are declared decides their
    /// slots.
    /// </summary>
    private static int _count;
    /// <summary>
    /// The root of the card built last. It may already be destroyed, by Play or by the visitors
    /// when their event ends, which is why it is read through Live() before use.
    /// </summary>
    private static SceneObject? _shown;

    /// <summary>So high that no floor is under water.</summary>
    private const float Ground = 0.2f;

    /// <summary>
    /// Slots run along z: the first card gets (0 - 5) * 45 = -225, the twelfth 6 * 45 = 270, and
    /// the thirteenth wraps round to -225 again. Two cards may share a slot because Build puts the
    /// old one away before the new one stands.
    /// </summary>
    private readonly Vector3 _place = new(Away, Ground, (_count++ % Places - 5) * Apart);

    public float Pitch { get; init; } = 23;
    /// <summary>
    /// Height of the camera's object above the root of the card, not above what is shown: the trunk
    /// is lifted by OverWater, so its card has to add the same amount here.
    /// </summary>
    public float Height { get; init; } = 0.8f;

    /// <summary>
    /// The factories do not run here but in each Build. So they see the game as it is when the
    /// picture is shown, such as Hoard.IsBarLevel for the N in the tide, and whatever a scene has
    /// shifted or hidden is back at its start the next time.
    /// </summary>
    public static readonly Postcard
        Kites = new("kites", 15, static () =>
        [
            Meadow(), Thing("Birch 3", () => Trees.Birch(3), -2.6f, -1.6f), Thing("Birch 4", () => Trees.Birch(4), 2.4f, -2.2f),
            .. Enumerable.Range(0, 4).Select(static i => Thing($"Card kite {i}", () => Picnic.Kite(i, _kites[i]),
                -3.2f + i * 2, -0.4f + i % 2 * 0.8f, i * 12 - 18, -1.4f + 0.5f * (i % 3), sways: true)),
        ]) { Height = 1.8f },
        Umbrellas = new("umbrellas", 26, static () =>
        [
            Meadow(), Thing("House", Props.House, 0, -1.6f), Thing("Birch 3", () => Trees.Birch(3), -5.4f, -2.6f),
            Thing("Birch 4", () => Trees.Birch(4), 5.2f, -3.4f), Thing("Lamp", Props.Lamp, -2.6f, 2),
            new("flock") { LocalPosition = new(0, 0.3f, 1), Components = { new UmbrellaFlock { From = 6 } } }, Stray(Goose, 2.6f, 3.4f, 200),
        ]) { Height = 3.4f, Pitch = 24 },
        Landing = new("landing", 10, static () => [Meadow(), Thing("Lamp", Props.Lamp, -1.8f, -1), Stray(Bertram, 0.2f, 0.4f, 24), Lit(0, 1.6f, 0.6f)]),
        Reading = new("reading", 9, static () =>
        [
            Room(Boards, Cream, Rose), Thing("Bed", Props.Bed, 0, 0), Person(Tolliver, Gesture.Read, 0, -0.35f, 0, 0.62f),
            Thing("Nightstand", Comforts.Nightstand, 1.5f, -0.8f), Lit(-0.6f, 2, 1.2f),
        ]),
        OneMore = new("one more", 7, static () =>
        [
            Room(Boards, Cream, Rose), Thing("Bed", Props.Bed, 0, 0),
            Thing("Umbrella 2 True", () => Rooms.Umbrella(2, true), 0, -0.35f, 30, 0.6f),
            Lit(-0.6f, 2, 1.2f),
        ]),

        BurntCurtains = new("burnt curtains", 8, static () =>
        [
            Room(Boards, Cream, Mint, isBare: true), Thing("Window", Rooms.Window, 0.9f, -2.5f, y: 2.1f),
            Thing("Burnt curtains", () => Comforts.Curtains(Ink.Hex(0x4A3B36)), 0.9f, -2.5f, y: 2.1f),
            new("smoke") { LocalPosition = new(0.15f, 1.7f, -2.1f), Components = { new Steams { Temper = 0.6f } } },
            Thing("Shelf 4", static () => Shelves.Shelf(Filed.Boxes, 4), -2.6f, -2), Thing("Shelf 5", static () => Shelves.Shelf(Filed.Boxes, 5), 3.9f, -2),
            Person(Quill, Gesture.Think, -0.7f, -0.2f, 30), Lit(0.2f, 1.6f, 1.8f),
        ]) { Height = 1.2f, Pitch = 16 },
        Butter = new("butter", 12, static () =>
        [
            Meadow(), Placed(new SceneObject("bun") { Components = { new Model(Things.Find("theBun")) } }, 0, 0, 20, -0.2f, 1.6f),
            Person(Dulcie, Gesture.Polish, -1.7f, 0.5f, 70), Person(Magda, Gesture.Polish, 1.7f, 0.7f, -70), Lit(0, 2, 1.8f),
        ]),
        Bath = new("bath", 11, static () =>
        [
            Room(Tiles, Mint, Fern), Thing("Bathtub", Square.Bathtub, -1.2f, 0.6f, 90), Person(Barge, Gesture.SitDown, -1.2f, 0.6f, 60, 0.25f),
            Thing("Tram", Hoard.Tram, 1.8f, -1.4f, -70, 0, 0.7f, rolls: true),
            Lit(-0.6f, 2, 2),
        ]),
        Wedding = new("wedding", 12, static () =>
        [
            Meadow(), Thing("Wedding table", Feasts.WeddingTable, -1.2f, 1.4f), Stray("boss_kingGooey", 0.6f, -0.8f, 0, 0.62f),
            Person(Fenwick, Gesture.Clap, -1.7f, 0.2f, 60), Person(Quill, Gesture.TapCup, 2.4f, 0.4f, -60),
            Thing("Bunting 5", () => Square.Bunting(5), -2.5f, -1.8f), Lit(0, 1.6f, 2),
        ]),
        BusStop = new("bus stop", 9, static () =>
        [
            Meadow(), Thing("Lamp", Props.Lamp, 1.4f, -0.75f), Thing("Sign BUS", () => Flotsam.Sign("BUS"), 1.4f, -0.6f, 0, 1.1f),
            Stray(Stranger, -0.2f, 0.2f, 10), Thing("Macaron 3", () => Feasts.Macaron(3), 0.35f, 0.85f, 0, 0.9f, 1.3f), Lit(0.4f, 1.6f, 1.8f),
        ]),
        Tide = new("tide", 15, static () =>
        [
            Afloat("Umbrella 2 True", () => Rooms.Umbrella(2, true), -4.6f, 1.2f, 30, 0.2f, 2),
            Afloat("Umbrella 4 True", () => Rooms.Umbrella(4, true), -1.4f, -3, 200, 0.2f, 2.2f),
            Afloat("Umbrella 1 True", () => Rooms.Umbrella(1, true), -8.5f, -2.8f, 80, 0.2f, 2),
            Afloat("Cup boat 1", () => Cutlery.CupBoat(1), -0.4f, 2.2f, 20, 0, 0.9f),
            Afloat($"Flat N {Hoard.IsBarLevel}", FlatN, 2.2f, -0.6f, -14, 0.12f), Afloat("Piano", Flotsam.Piano, -9, 1, 24, -0.4f),
            Afloat("Hamper", Picnic.Hamper, 4.4f, -3, 60, -0.1f, 0.42f), Afloat("Paper boat", Flotsam.PaperBoat, 4.8f, 2, 70, 0, 1.1f),
            Afloat("Sock 1", () => Laundry.Sock(1), -3, 3.6f, 130, 0.05f, 1.4f),
        ]) { Pitch = 34 },
        Adrift = new("adrift", 9, static () =>
        [
            Adrifting(StoryThings.Trunk(out _), -0.6f, 0, 16, -0.16f, 0.1f),
            Afloat("Umbrella 3 True", () => Rooms.Umbrella(3, true), -4.4f, -2.2f, 30, 0.2f, 1.4f),
            Afloat("Sock 2", () => Laundry.Sock(2), 2.6f, 1.5f, 40, 0.06f, 1.3f),
            Adrifting(Strays.Stand(Goose, default, 0), 4.6f, -1.2f, 262, -0.25f, -0.34f),
        ]) { Pitch = 34 },
        InTrunk = new("in the trunk", 4.2f, static () => [Thing("Trunk from inside", Inside, 0, 0, y: OverWater), Lit(0, 1.2f, OverWater + 2.3f)])
        {
            Height = OverWater + 1.25f, Pitch = 3,
        },
        Coat = new("coat", 7.5f, static () =>
        [
            Room(Boards, Cream, Rose), Thing("Hatstand 1", static () => Cloakroom.Hatstand(1), -1.4f, -1, 20),
            Thing("Coat 0", static () => Cloakroom.Coat(0), -1.35f, -0.65f, 20, 1.75f),
            Person("bride", People.Rig("figure_bride"), Gesture.HoldOut, "spoon", 0.2f, -0.2f, 48), Lit(0.9f, 1, 1.4f),
        ]) { Height = 1, Pitch = 20 },
        Hooks = new("hooks", 7, static () => [Room(Boards), Thing("Hooks", () => Keepsakes.Hooks(4111, 5, 4113, 1), 0, -2.4f)])
        {
            Height = 1, Pitch = 14,
        };

    /// <summary>
    /// Build gives this name to the camera, and Look, Play and LookBack ask for it, so it must come
    /// out the same in all of them.
    /// </summary>
    private string CameraName => $"card {Name}";

    /// <summary>Cuts to it, and stays so long.</summary>
    public Command[] Look(float seconds, string cue = "") =>
        [new Act(Build), .. cue.Length > 0 ? (Command[])[Stage.Sound(cue)] : [], Stage.Watch(CameraName), new Pause(seconds)];

    /// <summary>The one before it is put away: its land would reach into this picture.</summary>
    private void Build()
    {
        // This also ends the visitors who hang on the old card: their OnDestroy takes people back
        // to where they stood before.
        _shown.Live()?.Destroy();
        var card = _shown = new SceneObject(Name) { LocalPosition = _place };
        foreach (var item in Make())
            card.Children.Add(item);
        // Starts disabled, so that spawning the card does not itself change the view; Stage.Watch
        // is given its name afterwards.
        card.Children.Add(new(CameraName)
        {
            LocalPosition = new(0, Height, 0),
            Components = { new VirtualCamera { Distance = Distance, Pitch = Pitch, Enabled = false } },
        });
        // Comes last, when the contents and the camera already hang on the root, so that the card
        // enters the scene complete.
        card.Spawn();
    }

    /// <summary>It lies on its back, so that it can be read from above.</summary>
    private static Shape FlatN()
    {
        // Turned by 90 degrees, a bar of length 1 reaches exactly from the middle of one upright
        // at -0.5 to the other at 0.5. Slanted by 33 degrees it has to be longer: 1.5 * sin 33° is
        // about 0.82 across, enough to bridge the gap of 0.7 between the uprights.
        var (lean, length) = Hoard.IsBarLevel ? (90, 1) : (33, 1.5f);
        // The turn given to At holds for the crossbar alone; the last At sets it back to none.
        return new Shape(612).Box(-0.5f, 0, 0, 0.3f, 0.3f, 1.5f, Ink.Red, 0.05f).Box(0.5f, 0, 0, 0.3f, 0.3f, 1.5f, Ink.Red, 0.05f)
            .At(0, 0, 0, lean).Box(0, 0, 0, 0.3f, 0.28f, length, Ink.Red, 0.05f).At(0, 0, 0);
    }

    /// <summary>A corner of an island: lawn as far as one sees, trees on the hills behind it, and the light of the lamp that passes over it.</summary>
    internal static SceneObject Meadow()
    {
        var corner = Thing("Card land", Land, 0, 0);
        for (int i = 0; i < Trunks; i++)
        {
            // Eleven trunks from x = -22 to 22, in three depths: -9, -12.2 and -15.4. The middle
            // depth is where i % 3 is 1, and those are the pines. All stand behind z = -5, where
            // the hill begins.
            float x = (i - (Trunks - 1) / 2f) * 4.4f, z = -9 - 3.2f * (i % 3);
            float bushX = x + 2, bushZ = -7 - 0.8f * (i % 2);
            corner.Children.Add(Thing($"Card bush {i % 3}", () => Props.Bush(i % 3, _petals[i % 3]), bushX, bushZ, i * 50, HeightAt(bushX, bushZ), 1.2f));
            corner.Children.Add(i % 3 == 1
                ? Thing($"Card pine {i % 2}", () => Props.Pine(i % 2), x, z, i * 70, HeightAt(x, z), 1.3f)
                : Thing($"Card tree {i % 4}", () => Props.Tree(i % 4, Ink.Leaf, Ink.LeafSun), x, z, i * 70, HeightAt(x, z), 1.2f));
        }
        for (int i = 0; i < Tufts; i++)
        {
            int kind = i % 4;
            var (sin, cos) = MathF.SinCos(i * 2.4f);       // like the seeds of a sunflower: everywhere, and nowhere in rows
            // The root spreads the tufts evenly, because the area of a disc grows with the square
            // of its radius: the first lies 0.68 from the middle, the last just under 11. Without
            // it they would crowd in the centre.
            float far = 11 * MathF.Sqrt((i + 0.5f) / Tufts), x = sin * far, z = cos * far;
            // Every fourth one is a flower; the others are grass of kinds 1 to 3. The farthest
            // reach the foot of the slope, so these too need HeightAt.
            corner.Children.Add(kind == 0
                ? Thing($"Card flowers {i % 3}", () => Props.Flowers(i % 3, _petals[i % 3], Ink.Hex(0xFFD66B)), x, z, i * 50, HeightAt(x, z))
                : Thing($"Card grass {kind}", () => Grass(kind), x, z, i * 50, HeightAt(x, z), 1.2f));
        }
        corner.Children.Add(new("beam")
        {
            LocalPosition = new(-1.5f, 3.4f, 2.5f),
            Components = { new Lamp(Ink.Hex(0xFFD9A0), 12) { IsOnByDay = true, HasHalo = false } },
        });
        return corner;
    }

    /// <summary>Flat where something happens, and higher behind it: there is no sea in these pictures.</summary>
    private static float HeightAt(float x, float z) => 3.4f * Math.Clamp((-z - 5) / 12, 0, 1) * (0.5f + Noise.Smooth(x * 0.13f + 40, z * 0.13f + 40));

    private static Shape Land()
    {
        const int columns = 45, rows = 30;
        const float step = 1.5f;
        return new Shape(610).Sheet(columns, rows, static (column, row) => Place(column, row), static (column, row) =>
        {
            var place = Place(column, row);
            return Ink.Mix(Ink.Grass * 0.86f, Ink.LeafSun, 0.45f * Noise.Smooth(place.X * 0.5f + 90, place.Z * 0.5f + 90));
        });

        static Vector3 Place(int column, int row)
        {
            // The sheet reaches from x = -33 to 33 and from z = -30 to 13.5, most of it behind the
            // middle, where the camera looks. Its height comes from the same HeightAt that sets
            // trees and tufts on it: 0 as far back as z = -5, and the full hill from z = -17. Were
            // the two to differ, they would float or sink.
            float x = (column - (columns - 1) / 2f) * step, z = (row - 20) * step;
            return new(x, HeightAt(x, z), z);
        }
    }

    /// <summary>In colours of its own: no ground of an island tints it.</summary>
    private static Shape Grass(int seed)
    {
        var tufts = new Shape(seed) { Sway = 0.5f };
        for (int i = 0; i < 22; i++)
        {
            // The seed turns the spiral of blades, so that the kinds differ; their roots move out
            // from 0.06 to 0.48.
            var (sin, cos) = MathF.SinCos(i * 2.4f + seed);
            var root = new Vector3(sin, 0, cos) * (0.06f + i * 0.02f);
            tufts.Leaf(root, root + new Vector3(sin * 0.1f, tufts.Rnd(0.2f, 0.36f), cos * 0.1f), 0.08f, Vector3.UnitY, Ink.Grass * 0.92f, Ink.LeafSun);
        }
        return tufts;
    }

    /// <summary>Four walls, of which one sees the longest: with paper, a window and somebody's relatives. Without paper it is a cellar.</summary>
    /// <param name="isBare">Nothing hangs on the paper yet.</param>
    internal static SceneObject Room(Vector3 floor, Vector3 paper = default, Vector3 stripe = default, bool isBare = false)
    {
        const float wide = 17, high = 4.4f, back = -2.7f;
        var room = Thing($"Floor {floor.X}", () =>
        {
            var boards = new Shape(611);
            boards.Box(0, -0.25f, 0, wide, 0.2f, 8, floor * 0.4f, 0);      // or the sea would shine up between the boards
            // Boards of 0.68 every 0.7 leave narrow gaps, through which the dark slab beneath is
            // seen. They go from x = -7.7 to 7.7, so another width of board needs another count.
            for (int i = 0; i < 23; i++)
                boards.Box(-7.7f + i * 0.7f, -0.1f, 0.8f, 0.68f, 0.2f, 7.2f, boards.Vary(floor, 0.06f), 0.02f);
            return boards;
        }, 0, 0);
        room.Components.Add(new Roof());
        room.Children.Add(Thing($"Card wall {high}", () => Rooms.Wall(wide, high), 0, back));
        // Without paper only the floor and the back wall are made, as for the hooks. The zero
        // vector means none, so pure black cannot be chosen as a paper.
        if (paper == default)
            return room;
        room.Children.Add(Thing($"Card paper {paper.X} {stripe.X}", () => Comforts.Wallpaper(wide, 1.12f, high, paper, stripe), 0, back));
        // Whoever asks for a bare room hangs things up himself: the burnt curtains and their
        // window use z = -2.5, which is the back + 0.2 of the window below.
        if (isBare)
            return room;
        // Window, curtains and the dark blue pane of night share one spot and have to be moved
        // together.
        foreach (var thing in (SceneObject[])[
            Thing("Window", Rooms.Window, -3.4f, back + 0.2f, y: 2.1f),
            Thing("Card curtains", () => Comforts.Curtains(Ink.Hex(0xE8A08C)), -3.4f, back + 0.2f, y: 2.1f),
            Thing("Card night", static () => new Shape(614).Box(0, 0, 0.05f, 1.26f, 0.96f, 0.06f, Ink.Hex(0x2B3B66), 0.02f), -3.4f, back + 0.2f, y: 2.1f),
            Thing("Picture 0", () => Comforts.Picture(0), 2.6f, back + 0.22f, y: 2.2f),
            Thing("Picture 1", () => Comforts.Picture(1), 3.9f, back + 0.22f, y: 2), Thing("Rug", Rooms.Rug, 0.2f, 1.3f, y: 0.01f, size: 0.7f)])
            room.Children.Add(thing);
        return room;
    }

    /// <summary>Boards, and where they end: a little daylight under the lid, and some more through the keyhole.</summary>
    private static Shape Inside()
    {
        var trunk = new Shape(613).Box(0, 1.5f, -0.2f, 14, 8, 0.1f, Boards * 0.12f);
        // Nine planks of 0.6 every 0.62, so that the nearly black box behind shows as a seam
        // between them.
        for (int i = 0; i < 9; i++)
            trunk.Box(0, i * 0.62f - 0.9f, 0, 14, 0.6f, 0.2f, trunk.Vary(Boards * 0.3f, 0.1f), 0.03f);
        foreach (float x in (float[])[-2.6f, 2.6f])
            trunk.Box(x, 1, 0.12f, 0.3f, 7, 0.06f, Ink.Iron * 0.5f, 0.02f);
        trunk.Box(0, 1.7f, 0.1f, 0.5f, 0.62f, 0.06f, Ink.Iron * 0.6f, 0.04f);
        // Set after wood and iron, so that only what is added from here on shines: the strip under
        // the lid and the two parts of the keyhole.
        trunk.Glow = 1;
        trunk.Box(0, 2.2f, 0.12f, 14, 0.035f, 0.02f, Ink.Hex(0xFFE0A0), 0);
        return trunk.Ball(0, 1.78f, 0.14f, 0.055f, 0.055f, 0.02f, Ink.Hex(0xFFE0A0), null, 10).Box(0, 1.68f, 0.14f, 0.05f, 0.16f, 0.02f, Ink.Hex(0xFFE0A0), 0);
    }

    /// <summary>A second camera in it.</summary>
    internal static SceneObject View(string name, float x, float y, float z, float distance, float pitch) =>
        new(name) { LocalPosition = new(x, y, z), Components = { new VirtualCamera { Distance = distance, Pitch = pitch, Enabled = false } } };

    /// <summary>
    /// The height comes third here, after x and z, unlike in View. The lamp is lit by day too,
    /// since a picture can be shown at any hour.
    /// </summary>
    internal static SceneObject Lit(float x, float z, float height) =>
        new("light") { LocalPosition = new(x, height, z), Components = { new Lamp(Ink.Hex(0xFFC46A), 5) { IsOnByDay = true, HasHalo = false } } };

    /// <summary>
    /// The order is x, z, yaw and only then y, as most things stand on the floor. In the cards the
    /// name carries the numbers the look is made with, so that different looks have different
    /// names.
    /// </summary>
    internal static SceneObject Thing(
        string name, Func<Shape> look, float x, float z, float yaw = 0, float y = 0, float size = 1, bool sways = false, bool rolls = false)
    {
        var thing = Placed(StoryThings.Plain(name, look), x, z, yaw, y, size);
        if (sways)
            thing.Components.Add(new Breathes { Amount = 0.12f, Seconds = 0.7f });
        if (rolls)
            thing.Components.Add(new RollsThrough());
        return thing;
    }

    private static SceneObject Afloat(string name, Func<Shape> look, float x, float z, float yaw, float y = 0, float size = 1) =>
        Adrifting(StoryThings.Plain(name, look), x, z, yaw, y, 0.4f, size);

    /// <summary>On the water, which takes it along.</summary>
    internal static SceneObject Adrifting(SceneObject thing, float x, float z, float yaw, float y, float speed, float size = 1)
    {
        // The drift goes along x, and a negative speed sends a thing the other way: the goose at
        // -0.34 comes towards the trunk, which moves at 0.1.
        thing.Components.Add(new Bob { Drift = new(speed, 0, 0) });
        // Here y counts from the level of the sea and not from the card, whose root is raised by
        // Ground: a y of 0.12 becomes -0.08 on the card, and 0.12 in the world.
        return Placed(thing, x, z, yaw, y - Ground, size);
    }

    /// <summary>
    /// Replaces position, yaw and scale, whatever they were; that is why the goose adrift can be
    /// made with a default place first. It returns the same object, not a copy.
    /// </summary>
    internal static SceneObject Placed(SceneObject thing, float x, float z, float yaw, float y, float size)
    {
        thing.LocalPosition = new(x, y, z);
        thing.Yaw = yaw;
        thing.LocalScale = new(size);
        return thing;
    }

    internal static SceneObject Stray(string id, float x, float z, float yaw, float size = 1)
    {
        var stray = Strays.Stand(id, new(x, 0, z), yaw);
        // Multiplies, where Placed would overwrite: a stray keeps the proportions that Stand has
        // given it, and size only changes them.
        stray.LocalScale *= size;
        return stray;
    }

    /// <summary>
    /// Builds the unit's object merely to borrow the rig of its Figure, and does not put that
    /// object into the card. The id must belong to a unit with such an object and a Figure in it.
    /// What the right hand holds comes from the gesture.
    /// </summary>
    internal static SceneObject Person(string id, Gesture gesture, float x, float z, float yaw, float y = 0) =>
        Person(id, SOGameDatabase.core.GetUnitData(id)!.unitObject!.Build().Find<Figure>()!.Rig, gesture, Gestures.All[gesture].Right, x, z, yaw, y);

    /// <summary>
    /// For somebody with a rig and a thing in hand of his own choosing, like the bride with her
    /// spoon. Empty text leaves the hand empty.
    /// </summary>
    private static SceneObject Person(string name, Rig looks, Gesture gesture, string holds, float x, float z, float yaw, float y = 0)
    {
        var figure = new Figure(looks);
        if (holds.Length > 0)
            figure.Held.Add(HandThings.In(isLeft: false, holds));
        var acting = Gestures.All[gesture];
        // Gestures that have a Stay loop that one, the others their whole clip. The object bears
        // the name, by which Find can reach it in the card.
        return new(name) { LocalPosition = new(x, y, z), Yaw = yaw, Components = { figure, new Plays(acting.Stay ?? acting.Clip) } };
    }

    /// <summary>Does one thing for as long as one looks.</summary>
    private sealed class Plays(Clip clip) : Component
    {
        private float _time;

        protected override void OnUpdate()
        {
            // The remainder keeps what is left over at the end of a round: with a length of 2,
            // 1.95 and a step of 0.1 lead to 0.05, so the loop does not stutter. The clip must be
            // longer than zero, or the time is no longer a number.
            _time = (_time + Clock.Delta) % clip.Length;
            Get<Figure>().Pose = clip.Sample(_time);
        }
    }

    /// <summary>With its bell, past somebody who moves his feet a little.</summary>
    private sealed class RollsThrough : Component
    {
        /// <summary>
        /// Nothing stops it; it rolls on until the card is destroyed. The tram starts at (1.8,
        /// -1.4) and after six seconds is at (-1.2, -0.44), just behind the tub at (-1.2, 0.6).
        /// </summary>
        protected override void OnUpdate() => Object.LocalPosition += new Vector3(-0.5f, 0, 0.16f) * Clock.Delta;
    }
}
