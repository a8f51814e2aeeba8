/*
 * Paints maps as lists of coloured, filled paths on a sheet of 100 by 100 units and hands the
 * painters to Icons. PaintWorld works from coasts set by hand in units of their own, which P
 * shrinks by 0.84 and moves so that (50, 48) lands on (50, 50); PaintIsland traces the letters of
 * a text plan through Outline. Both put their shapes, back to front, into one static list with Add
 * and end with Take, which empties it, so one painting has to finish before another starts. Place,
 * PlaceOf and Measure give the same geometry as fractions of the sheet and must change together
 * with the painters.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Tavro.Content.Islands;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Content.Models;

/// <summary>The painted maps: the whole of Tavro as a balloonist saw it, and every island as its plan draws it.</summary>
public static class Maps
{
    public const string World = "map_world";
    private const int Side = 1536;
    /// <summary>
    /// Colours are packed as 0xRRGGBB, the same order in which OnPaper packs the colours of a land.
    /// </summary>
    private const uint Sea = 0x7CC3D2, Shallow = 0xA9DDDF, Sand = 0xF4DFA8, Grass = 0xA9C76A, GrassDeep = 0x8DB252, Ink = 0x5A4028;

    /// <summary>
    /// Shapes of the painting in progress, in the order in which they cover each other: what is
    /// added later lies on top.
    /// </summary>
    private static readonly List<(uint Color, string Path)> _shapes = [];

    public static void AddTo(Icons icons)
    {
        // Painters are handed over as functions, so the plan and the land of an island are looked
        // up when its function runs, not here.
        icons.Add(World, PaintWorld, Side);
        foreach (string island in PlanFile.Islands)
            icons.Add("map_" + island, () => PaintIsland([.. PlanFile.Of(island).Drawing], Land.Of(island)), Side);
    }

    private static void Add(uint color, string path) => _shapes.Add((color, path));

    private static Drawing Take()
    {
        // The list is copied before it is cleared; a drawing that held the list itself would lose
        // its shapes on the next line.
        var drawing = new Drawing(0, [.. _shapes]);
        _shapes.Clear();
        return drawing;
    }

    // ---- the world: six islands that make a mitten, and a light above the fingertip

    private static readonly Vector2[]
        _peak = [new(43, 27), new(41.5f, 20), new(45.5f, 13), new(53, 9.5f), new(60.5f, 12), new(65.5f, 19), new(65, 27), new(58, 28.8f), new(50, 28.4f)],
        _reach =
            [new(35.5f, 47), new(34.5f, 38), new(37, 30.5f), new(43, 29.8f), new(50, 31), new(52.8f, 36), new(52.2f, 43), new(49.5f, 47.6f), new(42, 48.4f)],
        _cove = [new(55, 32), new(61, 31), new(67, 30), new(70.5f, 36), new(71.5f, 45), new(71, 54), new(69, 60.5f), new(63.5f, 60.5f), new(61, 54),
            new(58, 47.5f), new(55, 41)],
        _port = [new(36.5f, 51), new(43, 51.4f), new(50, 50.8f), new(54.5f, 47.8f), new(57.5f, 52), new(59.5f, 58.5f), new(62, 63.6f), new(69, 63.8f),
            new(70, 68), new(61, 70), new(50, 70), new(40, 69.4f), new(36.5f, 64), new(35.6f, 57)],
        _thumb = [new(33.6f, 65), new(28, 63), new(22.5f, 57), new(18.5f, 49.5f), new(18, 42), new(22, 38.5f), new(27, 41.5f), new(29.5f, 48),
            new(32.6f, 52.5f), new(34, 58)],
        _farm = [new(35, 73), new(44, 72.3f), new(54, 72.6f), new(64, 72.3f), new(72, 73), new(73, 79), new(72, 85.5f), new(62, 87), new(52, 87.5f),
            new(42, 87), new(34, 85.5f), new(33, 79)],
        _light = [new(76, 11), new(80, 8.5f), new(84, 11), new(84.5f, 15), new(80, 17), new(76, 15)];

    private static Drawing PaintWorld()
    {
        Vector2[][] all = [_peak, _reach, _cove, _port, _thumb, _farm, _light];
        Add(Sea, "M0 0 H100 V100 H0Z");
        for (int i = 0; i < 60; i++)
        {
            // Multiplying by fixed steps and taking the remainder scatters the 60 waves without
            // chance, so they lie the same in each painting: i = 1 gives (61.8, 38.8), i = 2 gives
            // (23.6, 76.1). These are sheet units already and do not pass through P.
            var at = new Vector2(i * 61.8f % 100, i * 37.3f % 97 + 1.5f);
            Add(0x93D2DC, $"M{N(at.X)} {N(at.Y)} q1 -0.9 2 0 q1 0.9 2 0 v0.4 q-1 0.9 -2 0 q-1 -0.9 -2 0Z");
        }
        // Each layer goes round all coasts before the next one begins. At x = 50 the peak ends at
        // 28.4 and the reach begins at 31, only 2.6 apart, so a halo of 3.4 painted island by
        // island would run over the neighbour's land.
        foreach (var coast in all)
            Add(0x8FD0D8, Smooth(Grow(coast, 3.4f)));
        foreach (var coast in all)
            Add(Shallow, Smooth(Grow(coast, 2)));
        // A brown copy, slightly larger and moved down by 0.7, stays visible mainly below the
        // southern edges once the sand covers the rest, and gives the islands some thickness.
        foreach (var coast in all)
            Add(0x6F5233, Smooth(Grow(coast, 0.55f).Select(static p => p + new Vector2(0, 0.7f))));
        // For each coast: the colour of the hem, of the ground and of the darker marks. The hem
        // fills the whole coast, the ground starts 0.9 further in, and the stitches run 1.7
        // inside, so they lie on the ground and not on the hem.
        foreach (var (coast, sand, ground, deep) in new[]
        {
            (_peak, 0xDCE6EAu, 0xF2F7F8u, 0xC9DAE4u), (_reach, Sand, Grass, GrassDeep),
            (_cove, 0xFBE9B8u, 0xF4D98Cu, 0xE6C46Cu), (_port, Sand, 0xB6CB78u, 0x9DB960u),
            (_thumb, Sand, 0xB9D67Eu, 0xF2B8C6u), (_farm, Sand, 0xD9C25Cu, 0xB9A046u), (_light, 0xCBC4BAu, 0xA9A196u, 0x8C857Cu),
        })
        {
            Add(sand, Smooth(coast));
            Add(ground, Smooth(Grow(coast, -0.9f)));
            Patches(coast, deep);
            Stitch(Grow(coast, -1.7f), deep);
        }

        // A field for every rib of the cuff.
        for (int i = 0; i < 11; i++)
            Add(i % 2 == 0 ? 0x9C6B3Eu : 0x86A944u,
                Smooth([P(37.5f + i * 3, 76), P(39.3f + i * 3, 76), P(39.3f + i * 3, 83.5f), P(37.5f + i * 3, 83.5f)], isPlaced: true));
        House(54, 74.5f, 0xE2604A, 1.2f);
        // Routes come before the village houses, trees and mountains, which therefore cover the
        // dashes where they meet.
        Route(0xE7D2A2, new(53, 73), new(52, 66), new(50, 59), new(46, 52));
        Route(0xE7D2A2, new(49, 60), new(40, 60), new(34, 58), new(27, 52), new(23, 44));
        Route(0xE7D2A2, new(51, 60), new(58, 62), new(64, 56), new(65, 44), new(62, 34));
        Route(0xE7D2A2, new(45, 50), new(44, 40), new(47, 33), new(52, 25), new(60, 17), new(70, 13), new(79, 13));

        foreach (var (x, y, roof) in new (float, float, uint)[] { (44, 56, 0xE2604A), (48, 55, 0x4E8FB8), (53, 56.5f, 0xE2A03E), (45, 63, 0x4E8FB8),
            (50, 64.5f, 0xE2604A), (55, 64, 0x7A9E4A), (62, 66, 0xE2604A) })
            House(x, y, roof, 1);
        foreach (var (x, y) in new[] { (38f, 35f), (41, 33.5f), (38.5f, 40), (49, 37), (50, 42), (38, 44.5f), (41, 66), (38.5f, 58), (67, 66), (36, 83) })
            Tree(x, y, 0x5E8E3C, 0x7CAF4E);
        foreach (var (x, y) in new[] { (21f, 46f), (24.5f, 44), (22.5f, 51), (27.5f, 55), (26, 59), (31, 61), (30, 56) })
            Tree(x, y, 0xD9809A, 0xF5B6C8);
        foreach (var (x, y) in new[] { (58f, 36f), (67, 35), (68.5f, 42), (62, 44), (67.5f, 51), (66, 57) })
            Palm(x, y);
        foreach (var (x, y, size) in new[] { (47f, 24f, 1f), (59.5f, 24.5f, 1.05f), (53.5f, 22, 1.6f), (49, 18, 0.8f), (58, 17.5f, 0.8f) })
            Mountain(x, y, size);

        Compass(88, 78, 7.5f);
        Balloon(13, 22);
        Boat(17, 76);
        Boat(86, 44);

        // The river of the teaspoons, and the lamp that shows the way home.
        Add(Sea, Smooth([P(34, 39.4f), P(40, 38.6f), P(46, 40), P(53, 38.8f), P(53.2f, 40.6f), P(46, 42), P(40, 40.6f), P(34, 41.4f)], isPlaced: true));
        // Two discs make the glow, the wider and paler one first; the dark tower and its red roof
        // are then set over them.
        Add(0xFFF0B4, Circle(80, 7.5f, 4.6f));
        Add(0xFFE07A, Circle(80, 7.5f, 3));
        Add(Ink, Smooth([P(78.9f, 13.4f), P(79.3f, 8.6f), P(80.7f, 8.6f), P(81.1f, 13.4f)], isPlaced: true));
        Add(0xE2604A, Smooth([P(78.6f, 8.8f), P(80, 5.6f), P(81.4f, 8.8f)], isPlaced: true));
        return Take();
    }

    /// <summary>The mitten lies in the middle of the sheet.</summary>
    private static Vector2 P(float x, float y) => (new Vector2(x, y) - new Vector2(50, 48)) * 0.84f + new Vector2(50, 50);

    /// <summary>Where something lies on the painted world, as parts of its sides.</summary>
    public static Vector2 Place(float x, float y) => P(x, y) / 100;

    /// <summary>
    /// In the units of the coasts, not of the sheet, because PlaceOf sends them through Place. The
    /// peak's (53.5, 26) becomes (52.94, 31.52) on the sheet and so about (0.529, 0.315).
    /// </summary>
    private static readonly Dictionary<string, Vector2> _places = new()
    {
        ["thunderbunnFarm"] = new(60, 82), ["pawVillage"] = new(46, 67), ["westPawField"] = new(25, 51), ["upriverField"] = new(43.5f, 45),
        ["oddSockCove"] = new(64.5f, 49), ["hatstandPeak"] = new(53.5f, 26),
        ["homingLight"] = new(80, 20), ["lostPropertyCellar"] = new(52, 60.5f),
    };

    /// <summary>Where the name of an island stands on the painted world; zero for rooms and dreams.</summary>
    public static Vector2 PlaceOf(string island) => _places.TryGetValue(island, out var at) ? Place(at.X, at.Y) : default;

    /// <summary>The part of an island's own map that a metre takes, and the part of it that is drawn on.</summary>
    public static (float Scale, Vector2 Extent) Measure(string island)
    {
        // An unknown island yields a scale of zero and an empty extent, so a caller has to check
        // before dividing by the scale.
        if (!PlanFile.Islands.Contains(island))
            return default;
        var plan = PlanFile.Of(island);
        // PaintIsland calls the same ScaleOf with the longest row and the number of rows, so
        // markers placed with this result fit the picture as long as the plan's Columns and Rows
        // are those same counts.
        float scale = ScaleOf(plan.Columns, plan.Rows) / 100;
        return (scale, new Vector2(plan.Columns, plan.Rows * 2) * scale);
    }

    /// <summary>
    /// A row of the plan is two metres deep and a column one metre wide, hence the doubling. The
    /// longer side takes 96 of the 100 units: 60 columns by 20 rows compare as 60 against 40 and
    /// give 1.6 units a metre, an extent of 96 by 64.
    /// </summary>
    private static float ScaleOf(int columns, int rows) => 96f / Math.Max(columns, rows * 2);

    private static void House(float x, float y, uint roof, float size)
    {
        // Size stretches only the offsets, so the house grows around (x, y), which lies in the
        // middle of the line where roof and walls meet.
        Vector2 At(float dx, float dy) => P(x + dx * size, y + dy * size);
        Add(Ink, Sharp(At(-1.5f, 0.1f), At(0, -1.7f), At(1.5f, 0.1f), At(1.2f, 0.3f), At(1.2f, 1.7f), At(-1.2f, 1.7f), At(-1.2f, 0.3f)));
        Add(0xFFF3D8, Sharp(At(-0.9f, 0), At(0.9f, 0), At(0.9f, 1.4f), At(-0.9f, 1.4f)));
        Add(roof, Sharp(At(-1.25f, 0), At(0, -1.4f), At(1.25f, 0)));
    }

    private static void Tree(float x, float y, uint deep, uint light)
    {
        // The dark disc is the widest and shows as an outline around the next; the light one is
        // moved up and to the left, as if lit from there.
        Add(Ink, Circle(x, y, 1.25f));
        Add(deep, Circle(x, y, 1));
        Add(light, Circle(x - 0.25f, y - 0.25f, 0.6f));
    }

    private static void Palm(float x, float y)
    {
        // (x, y) is the crown, where the leaves spring; the trunk hangs 1.9 below it.
        Add(0x9C6B3E, Sharp(P(x - 0.2f, y), P(x + 0.3f, y), P(x + 0.5f, y + 1.9f), P(x + 0.05f, y + 1.9f)));
        for (int i = 0; i < 5; i++)
        {
            // Y grows downwards, so negative angles point up. Five leaves fan out from -0.3 on the
            // right to -2.86 on the left, and the third, at -1.58, stands almost upright. The 0.35
            // added at the tip lets each leaf droop.
            var (sin, cos) = MathF.SinCos(-0.3f - i * 0.64f);
            Add(i % 2 == 0 ? 0x5E9A4Au : 0x7CB556u,
                Smooth([P(x, y), P(x + cos * 0.9f - sin * 0.35f, y + sin * 0.9f - 0.25f), P(x + cos * 1.8f, y + sin * 1.3f + 0.35f),
                    P(x + cos * 0.9f + sin * 0.2f, y + sin * 0.9f + 0.3f)],
                    isPlaced: true));
        }
    }

    private static void Mountain(float x, float y, float size)
    {
        Vector2 At(float dx, float dy) => P(x + dx * size, y + dy * size);
        Add(Ink, Sharp(At(-3.3f, 2.2f), At(0, -3.9f), At(3.3f, 2.2f)));
        Add(0x93A9BE, Sharp(At(-2.8f, 1.95f), At(0, -3.3f), At(2.8f, 1.95f)));
        // The right flank is painted again in a darker tone, from the summit down, which gives the
        // mountain a shaded side.
        Add(0x748CA6, Sharp(At(0, -3.3f), At(2.8f, 1.95f), At(0.4f, 1.95f)));
        // The snow has to stay inside the slopes: 2.2 below the summit the slope is about 1.17 out
        // from the middle, and the cap reaches 1.15.
        Add(0xFFFFFF, Sharp(At(-1.15f, -1.1f), At(0, -3.3f), At(1.15f, -1.1f), At(0.5f, -1.6f), At(0, -0.8f), At(-0.5f, -1.6f)));
    }

    /// <summary>Darker ground here and there, never near the hem.</summary>
    private static void Patches(Vector2[] coast, uint color)
    {
        var middle = coast.Aggregate(static (a, b) => a + b) / coast.Length;
        for (int i = 0; i < coast.Length; i++)
        {
            // Remainders of the index vary place and size without chance. Only even points are
            // painted, so a patch sits 0.3 or 0.48 of the way from the middle to the coast. Point
            // 2 gives 0.48, a half width of 2.5 and a half height of about 1.5.
            Vector2 at = Vector2.Lerp(middle, coast[i], 0.3f + 0.09f * (i * 5 % 4)), size = new(1.6f + i * 3 % 4 * 0.45f, 0.9f + i * 7 % 3 * 0.3f);
            if (i % 2 == 0)
                Add(color,
                    Smooth([P(at.X - size.X, at.Y), P(at.X - size.X * 0.4f, at.Y - size.Y), P(at.X + size.X * 0.6f, at.Y - size.Y * 0.8f),
                        P(at.X + size.X, at.Y + size.Y * 0.2f), P(at.X, at.Y + size.Y)],
                        isPlaced: true));
        }
    }

    private static void Compass(float x, float y, float size)
    {
        // The ring is a full disc with a slightly smaller one in the colour of the sea on top.
        Add(0x8FD0D8, Circle(x, y, size));
        Add(Sea, Circle(x, y, size * 0.9f));
        for (int i = 0; i < 8; i++)
        {
            // Sine for x and minus cosine for y start at the top and go clockwise, so i = 0 is the
            // upward point, the one painted red. Even points reach past the ring, odd ones end
            // inside it.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            float reach = size * (i % 2 == 0 ? 1.15f : 0.65f);
            // Both corners lie diagonally beside the needle, close to the centre. For the upward
            // point, cos is 1 and sin is 0: `left` comes out at (+0.13, -0.13) of the size, right
            // of the needle as seen on the sheet, and `right` at (-0.13, -0.13).
            Vector2 tip = P(x + sin * reach, y - cos * reach), left = P(x + (cos - sin * -1) * size * 0.13f, y + (sin - cos) * size * 0.13f),
                right = P(x + (sin - cos) * size * 0.13f, y - (cos + sin) * size * 0.13f);
            // Two triangles share the edge from tip to centre, one dark and one light, so that
            // each point looks folded.
            Add(i == 0 ? 0xB9442Fu : Ink, Sharp(tip, left, P(x, y)));
            Add(i == 0 ? 0xE2604Au : 0xFFF3D8, Sharp(tip, right, P(x, y)));
        }
    }

    /// <summary>Somebody up there is drawing this map.</summary>
    private static void Balloon(float x, float y)
    {
        // The shadow on the water, set off to the right and far below, makes the balloon seem to
        // float high.
        Add(0x66ABBC, Circle(x + 4, y + 15, 2));
        Add(Ink, Circle(x, y, 5.3f));
        Add(0xE2604A, Circle(x, y, 4.9f));
        Add(0xFFF3D8,
            Smooth([P(x - 2.6f, y - 4.8f), P(x + 2.6f, y - 4.8f), P(x + 2.2f, y), P(x + 1.4f, y + 5.2f), P(x - 1.4f, y + 5.2f), P(x - 2.2f, y)],
                isPlaced: true));
        Add(0xE2604A, Smooth([P(x - 0.8f, y - 5.2f), P(x + 0.8f, y - 5.2f), P(x + 0.8f, y + 5), P(x - 0.8f, y + 5)], isPlaced: true));
        // Each Sharp begins with its own M and ends with Z, so two of them joined make one path
        // with two separate ropes. They run down to y + 8, where the basket, painted next, hides
        // their ends.
        Add(Ink,
            Sharp(P(x - 2, y + 4.6f), P(x - 1.7f, y + 4.6f), P(x - 1, y + 8), P(x - 1.3f, y + 8)) + Sharp(P(x + 2, y + 4.6f), P(x + 1.7f, y + 4.6f),
                P(x + 1, y + 8), P(x + 1.3f, y + 8)));
        Add(Ink, Sharp(P(x - 1.6f, y + 7.6f), P(x + 1.6f, y + 7.6f), P(x + 1.2f, y + 10.2f), P(x - 1.2f, y + 10.2f)));
        Add(0xC98C52, Sharp(P(x - 1.2f, y + 8), P(x + 1.2f, y + 8), P(x + 0.9f, y + 9.8f), P(x - 0.9f, y + 9.8f)));
    }

    /// <summary>A folded newspaper, far from any coast.</summary>
    private static void Boat(float x, float y)
    {
        Add(0x93D2DC, Smooth([P(x - 4.5f, y + 2), P(x + 4.5f, y + 2), P(x + 4, y + 3), P(x - 4, y + 3)], isPlaced: true));
        Add(Ink,
            Sharp(P(x - 3.8f, y - 0.4f), P(x - 1.4f, y - 0.2f), P(x, y - 3.6f), P(x + 1.4f, y - 0.2f), P(x + 3.8f, y - 0.4f), P(x + 2.2f, y + 2.5f),
                P(x - 2.2f, y + 2.5f)));
        Add(0xFFFBEE,
            Sharp(P(x - 3, y + 0.1f), P(x - 1, y + 0.2f), P(x, y - 2.7f), P(x + 1, y + 0.2f), P(x + 3, y + 0.1f), P(x + 1.9f, y + 2.1f),
                P(x - 1.9f, y + 2.1f)));
        // The shaded sides of sail and hull go over the pale paper as one shape made of two closed
        // pieces.
        Add(0xD9D2C2,
            Sharp(P(x, y - 2.7f), P(x + 1, y + 0.2f), P(x, y + 1)) + Sharp(P(x - 3, y + 0.1f), P(x, y + 1), P(x + 3, y + 0.1f), P(x + 1.9f, y + 2.1f),
                P(x - 1.9f, y + 2.1f)));
    }

    /// <summary>Stitches along the hem, as on anything knitted.</summary>
    private static void Stitch(Vector2[] line, uint color) =>
        Dashes([.. Curve(line, isClosed: true).Select(static p => P(p.X, p.Y))], color, 1.2f, 0.9f, 0.16f);

    /// <summary>
    /// The points are in the units of the coasts and are placed after Curve; lengths and thickness
    /// handed to Dashes are sheet units.
    /// </summary>
    private static void Route(uint color, params Vector2[] line) =>
        Dashes([.. Curve(line, isClosed: false).Select(static p => P(p.X, p.Y))], color, 0.8f, 0.7f, 0.24f);

    /// <summary>
    /// Turns a finely sampled line into one shape of many small quadrilaterals, each twice `half`
    /// wide. The line must have steps much shorter than a dash, because a step is painted or left
    /// out as a whole.
    /// </summary>
    private static void Dashes(Vector2[] line, uint color, float length, float gap, float half)
    {
        var path = new StringBuilder();
        float way = 0;
        for (int i = 1; i < line.Length; i++)
        {
            var step = line[i] - line[i - 1];
            // The way covered so far decides, measured at the start of the step. With dashes of
            // 1.2 and gaps of 0.9 the pattern repeats every 2.1: at 1.5 there is a gap, at 2.5 the
            // remainder is 0.4 and a dash is on.
            bool isOn = way % (length + gap) < length;
            // The way has to grow before the skip below, or the first gap would never end.
            way += step.Length();
            // A step of no length has no direction, and normalizing it would put NaN into the
            // path.
            if (!isOn || step == default)
                continue;
            var side = Vector2.Normalize(new(-step.Y, step.X)) * half;
            path.Append(Sharp(line[i - 1] + side, line[i] + side, line[i] - side, line[i - 1] - side));
        }
        Add(color, path.ToString());
    }

    // ---- an island from its plan

    private static Drawing PaintIsland(string[] rows, Land land)
    {
        // In the colours that one sees there, as pale as on paper; what is covered from edge to edge lies in no sea.
        uint sand = OnPaper(land.Sand, 0.1f), path = OnPaper(land.Path, 0.35f), rim = OnPaper(land.Path * 0.8f, 0.15f);
        // Rows may differ in length; the longest counts as the width, and Letter fills the others
        // up with sea. At least one row is needed, since Max throws on none.
        int columns = rows.Max(static row => row.Length);
        float scale = ScaleOf(columns, rows.Length);
        // Centres the plan. The height is rows * 2 * scale, so half of it is rows * scale.
        var shift = new Vector2(50 - columns * scale / 2, 50 - rows.Length * scale);
        Vector2 At(float x, float y) => new(shift.X + x * scale, shift.Y + y * 2 * scale);
        // Anything beyond the plan reads as '~', so land that touches the edge of the plan still
        // gets a closed coast.
        char Letter(int x, int y) => y >= 0 && y < rows.Length && x >= 0 && x < rows[y].Length ? rows[y][x] : '~';
        // A lower level pushes the line outwards. Off a straight coast the softened values are
        // 0.75, 0.25 and 0 at the cell centres going out, so 0.5 runs along the cell border, while
        // 0.42, 0.16 and 0.04 run 0.16, 0.86 and 1.34 cells outside it.
        string Area(Func<char, bool> isIn, float level = 0.5f) => Outline(columns, rows.Length, (x, y) => isIn(Letter(x, y)), level, At);

        if (land.Cover == null)
        {
            Add(Sea, "M0 0 H100 V100 H0Z");
            Add(0x8FD0D8, Area(static c => c != '~', 0.04f));
            Add(Shallow, Area(static c => c != '~', 0.16f));
            Add(rim, Area(static c => c != '~', 0.42f));
        }
        else
            Add(OnPaper(land.GrassDeep, 0), "M0 0 H100 V100 H0Z");
        Add(sand, Area(static c => c != '~'));
        // Grass is laid under everything but sea and sand, also under paths, rock and houses, so
        // the softened edges of the later layers have grass behind them and not sand.
        Add(OnPaper(land.Grass, 0.3f), Area(static c => c is not ('~' or '.')));
        Add(OnPaper(land.GrassSun, 0.2f), Area(static c => c is '\'' or '"'));
        Add(OnPaper(land.GrassDeep, 0.3f), Area(static c => c is ';'));
        // The lower level makes this edge wider than the path painted over it, which leaves a rim
        // on both sides.
        Add(rim, Area(static c => c is ':', 0.36f));
        Add(path, Area(static c => c is ':' or '_'));
        Add(0x9C6B3E, Area(static c => c is '+'));
        Add(OnPaper((land.Rock.Dark + land.Rock.Light) / 2, 0.15f), Area(static c => c is '^'));
        Add(0xB58A55, Area(static c => c is '='));
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < columns; x++)
            {
                // The middle of the cell, for things drawn as single dots over the finished
                // ground.
                var at = At(x + 0.5f, y + 0.5f);
                if (Letter(x, y) is '*' or '%')
                {
                    float size = Letter(x, y) == '*' ? 1.15f : 0.75f;
                    Add(Ink, Dot(at, size * scale * 1.2f));
                    Add(0x5E8E3C, Dot(at, size * scale));
                    // The highlight moves by a quarter of a column in both directions, whatever
                    // the size of the bush.
                    Add(0x7CAF4E, Dot(at - new Vector2(0.25f * scale), size * scale * 0.6f));
                }
                else if (Letter(x, y) == '|')
                    Add(0x7C4D2A, Dot(at, 0.3f * scale));
                else if (Letter(x, y) is 'o' or '!')
                    Add(0x9D958A, Dot(at, 0.6f * scale));
                else if (Letter(x, y) == '#' && Letter(x - 1, y) != '#' && Letter(x, y - 1) != '#')
                    Roof(x, y);
            }
        return Take();

        void Roof(int x, int y)
        {
            // Called only for a '#' with none to its left and none above, the upper left corner of
            // a block. It measures along the first row and the first column and takes the block
            // for a full rectangle: a corner at (4, 2) three wide and two deep gives right = 6 and
            // below = 3, so the roof spans At(4, 2) to At(7, 4).
            int right = x, below = y;
            while (Letter(right + 1, y) == '#')
                right++;
            while (Letter(x, below + 1) == '#')
                below++;
            // Here `rim` is the width of the dark outline and hides the colour of that name in the
            // method around it.
            Vector2 from = At(x, y), to = At(right + 1, below + 1), rim = new(0.35f * scale);
            // One remainder picks from both lists, so their entries must stay in pairs: the dark
            // tone belongs to the lighter one at the same place.
            uint color = new[] { 0xE2604Au, 0x4E8FB8u, 0xE2A03Eu }[(x + y) % 3], deep = new[] { 0xB9442Fu, 0x37708Fu, 0xB97C24u }[(x + y) % 3];
            float middle = (from.Y + to.Y) / 2;
            Add(Ink, Sharp(from - rim, new(to.X + rim.X, from.Y - rim.Y), to + rim, new(from.X - rim.X, to.Y + rim.Y)));
            Add(color, Sharp(from, new(to.X, from.Y), new(to.X, middle), new(from.X, middle)));
            Add(deep, Sharp(new(from.X, middle), new(to.X, middle), to, new(from.X, to.Y)));
        }
    }

    private static uint OnPaper(Vector3 colour, float pale)
    {
        // The full name is needed because a bare Ink means the colour constant of this class. A
        // `pale` of 0 keeps the colour, 1 would give plain cream.
        var (r, g, b, _) = Rgba.From(Vector3.Lerp(colour, Models.Ink.Cream, pale));
        return (uint)(r << 16 | g << 8 | b);
    }

    /// <summary>The line around all cells of a kind, softened so that nobody sees the cells.</summary>
    private static string Outline(int columns, int rows, Func<int, int, bool> isIn, float level, Func<float, float, Vector2> at)
    {
        float Value(int x, int y)
        {
            // A weighted mean over nine cells: 4 for the cell itself, 2 for each side, 1 for each
            // corner, 16 in all. A lone cell reaches 4/16 and a straight strip one cell wide 8/16,
            // which is not above 0.5, so neither leaves a line at the default level.
            float sum = 0;
            for (int dy = -1; dy <= 1; dy++)
                for (int dx = -1; dx <= 1; dx++)
                    sum += isIn(x + dx, y + dy) ? (dx == 0 ? 2 : 1) * (dy == 0 ? 2 : 1) : 0;
            return sum / 16;
        }

        // Two extra cells on each side make the outermost values 0, provided isIn refuses '~', as
        // each Area call does. No line can then run off the grid, and all of them close.
        var values = new float[columns + 4, rows + 4];
        for (int x = 0; x < columns + 4; x++)
            for (int y = 0; y < rows + 4; y++)
                values[x, y] = Value(x - 2, y - 2);

        // Each side of a square that the line crosses leads on to another one; the land is always on its left.
        var next = new Dictionary<(int X, int Y, bool IsAcross), (int X, int Y, bool IsAcross)>();
        for (int x = 0; x < columns + 3; x++)
            for (int y = 0; y < rows + 3; y++)
            {
                // A side is named by the sample where it starts and by whether it runs across or
                // down. Neighbouring squares thus give their shared side the same key, and the
                // exit of one is the entry of the other.
                var (top, right, bottom, left) = ((x, y, true), (x + 1, y, false), (x, y + 1, true), (x, y, false));
                // One bit per corner above the level: 1 upper left, 2 upper right, 4 lower right,
                // 8 lower left. Kind 3 has land along the top, so the line goes from left to
                // right. Kinds 5 and 10 have land in opposite corners and get two lines, which
                // keep those corners apart.
                int kind = (values[x, y] > level ? 1 : 0) + (values[x + 1, y] > level ? 2 : 0)
                    + (values[x + 1, y + 1] > level ? 4 : 0) + (values[x, y + 1] > level ? 8 : 0);
                if (kind is 1 or 3 or 5 or 7)
                    next[left] = kind is 1 or 5 ? top : kind == 3 ? right : bottom;
                if (kind is 2 or 6 or 10 or 14)
                    next[top] = kind is 2 or 10 ? right : kind == 6 ? bottom : left;
                if (kind is 4 or 5 or 12 or 13)
                    next[right] = kind is 4 or 5 ? bottom : kind == 12 ? left : top;
                if (kind is 8 or 9 or 10 or 11)
                    next[bottom] = kind is 8 or 10 ? left : kind == 9 ? top : right;
            }

        Vector2 Crossing((int X, int Y, bool IsAcross) side)
        {
            float from = values[side.X, side.Y];
            float to = side.IsAcross ? values[side.X + 1, side.Y] : values[side.X, side.Y + 1];
            // Only crossed sides get here, with one end above the level and the other not, so the
            // divisor is never zero. From 0.25 to 0.75 at level 0.42 the crossing lies 0.34 along
            // the side.
            float part = (level - from) / (to - from);
            // Sample s belongs to cell s - 2, whose middle is half a cell further on, hence s -
            // 1.5.
            return at(side.X - 1.5f + (side.IsAcross ? part : 0), side.Y - 1.5f + (side.IsAcross ? 0 : part));
        }

        var path = new StringBuilder();
        while (next.Count > 0)
        {
            var line = new List<Vector2>();
            // Taking each side out while following it ends the walk when it returns to its first
            // side, which is gone by then, and leaves the remaining lines for the next round.
            for (var side = next.First().Key; next.Remove(side, out var after); side = after)
                line.Add(Crossing(side));
            path.Append(Smooth(line, isPlaced: true));
        }
        return path.ToString();
    }

    // ---- lines

    private static string N(float number) => number.ToString("0.##", CultureInfo.InvariantCulture);

    /// <summary>
    /// Corners must be in sheet units already. The first gets M, the rest L, and Z closes the
    /// shape.
    /// </summary>
    private static string Sharp(params ReadOnlySpan<Vector2> corners)
    {
        var path = new StringBuilder();
        foreach (var corner in corners)
            path.Append(path.Length == 0 ? 'M' : 'L').Append(N(corner.X)).Append(' ').Append(N(corner.Y)).Append(' ');
        return path.Append('Z').ToString();
    }

    /// <summary>A closed line through the middles between the points, which round its corners.</summary>
    private static string Smooth(IEnumerable<Vector2> corners, bool isPlaced = false)
    {
        // Points in the units of the coasts go through P here; those already on the sheet need
        // isPlaced, or they would be shrunk and moved twice. At least one point is required.
        Vector2[] points = [.. isPlaced ? corners : corners.Select(static p => P(p.X, p.Y))];
        // The curve passes through the middles between neighbours and only bends towards the
        // points, so a shape stays a little inside its corners.
        var start = (points[^1] + points[0]) / 2;
        var path = new StringBuilder($"M{N(start.X)} {N(start.Y)}");
        for (int i = 0; i < points.Length; i++)
        {
            var end = (points[i] + points[(i + 1) % points.Length]) / 2;
            path.Append($"Q{N(points[i].X)} {N(points[i].Y)} {N(end.X)} {N(end.Y)}");
        }
        return path.Append('Z').ToString();
    }

    /// <summary>
    /// The radius takes the same 0.84 as P, so circles keep their proportion to the shapes around
    /// them.
    /// </summary>
    private static string Circle(float x, float y, float radius) => Dot(P(x, y), radius * 0.84f);

    /// <summary>
    /// Two half circles, since an arc that ends where it starts draws nothing.
    /// </summary>
    private static string Dot(Vector2 at, float r) => $"M{N(at.X - r)} {N(at.Y)}a{N(r)} {N(r)} 0 1 0 {N(2 * r)} 0a{N(r)} {N(r)} 0 1 0 {N(-2 * r)} 0Z";

    /// <summary>The same line further out, or further in.</summary>
    private static Vector2[] Grow(Vector2[] line, float by)
    {
        var grown = new Vector2[line.Length];
        for (int i = 0; i < line.Length; i++)
        {
            // The direction at a point is that from its predecessor to its successor, turned
            // outwards. This holds for points listed clockwise as seen on the sheet, as all the
            // coasts are: at a northern point `along` is (1, 0) and the shift is (0, -by),
            // upwards. Another order would swap growing and shrinking.
            var along = Vector2.Normalize(line[(i + 1) % line.Length] - line[(i + line.Length - 1) % line.Length]);
            grown[i] = line[i] + new Vector2(along.Y, -along.X) * by;
        }
        return grown;
    }

    /// <summary>Many short steps along a line that is round at its points.</summary>
    private static IEnumerable<Vector2> Curve(Vector2[] line, bool isClosed)
    {
        const int steps = 40;
        int last = line.Length - 1;
        Vector2 Point(int i) => isClosed ? line[(i + line.Length) % line.Length] : line[Math.Clamp(i, 0, last)];
        for (int i = 0; i < (isClosed ? line.Length : last); i++)
            for (int step = 0; step < steps; step++)
            {
                float t = step / (float)steps;
                // A closed line bends from middle to middle as in Smooth, so the stitches run
                // along the painted hem. An open one has its control point halfway along the
                // segment, which makes each piece straight and leads it through the given points.
                var (from, over, to) = isClosed ? ((Point(i - 1) + Point(i)) / 2, Point(i), (Point(i) + Point(i + 1)) / 2)
                    : (Point(i), (Point(i) + Point(i + 1)) / 2, Point(i + 1));
                // t stops at 39/40 because the next piece begins with the end point; after the
                // last piece that point is not returned.
                yield return Vector2.Lerp(Vector2.Lerp(from, over, t), Vector2.Lerp(over, to, t), t);
            }
    }
}
