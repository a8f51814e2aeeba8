/*
 * Builds an island from a drawn plan and fits its lamp with a dark and a lit glass, of which one
 * is active at a time. The beams, the warm pools on the ground and the drifting umbrellas are
 * children of the lit glass. They store no movement: each works out its place from the time and,
 * where there are several, from its Number. Beams and pools both ask HomingBeams.Heading for the
 * direction, which keeps them together.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Islands;

/// <summary>The Homing Light: a lamp that has been dark for ninety-nine years, a bench for two, and a hill with a button.</summary>
internal static class HomingLight
{
    private static readonly Land _land = new()
    {
        GrassDeep = Ink.Hex(0x5C7A5E), Grass = Ink.Hex(0x7F9766), GrassSun = Ink.Hex(0xA9AF74),
        Path = Ink.Hex(0xB7A78F), PathDry = Ink.Hex(0xCDBFA4), Paving = Ink.Hex(0x9C9A98),
        Sand = Ink.Hex(0xCFC3AB), SandWet = Ink.Hex(0x9A907F), Rock = (new(0.47f, 0.45f, 0.47f), new(0.62f, 0.59f, 0.57f)), TreesLean = 0,
        Trees =
        [
            ("Windbent 1", () => Lighthouse.Windbent(1, Ink.Hex(0x4A7258), Ink.Hex(0xA3B465))),
            ("Windbent 2", () => Lighthouse.Windbent(2, Ink.Hex(0x56785A), Ink.Hex(0xB9B56A))),
            ("Windbent 1", () => Lighthouse.Windbent(1, Ink.Hex(0x4A7258), Ink.Hex(0xA3B465))),
            ("Windbent rowan", () => Lighthouse.Windbent(3, Ink.Hex(0xA85A48), Ink.Hex(0xE8A25A))),
        ],
        Bushes =
        [
            ("Heather", () => Props.Bush(4, Ink.Hex(0xC98AC0), Ink.Hex(0x7A5A86), Ink.Hex(0xC79AC8))),
            ("Gorse", () => Props.Bush(5, Ink.Gold, Ink.Hex(0x5C7A4E), Ink.Hex(0xA9AF5A))),
        ],
        Flowers =
        [
            ("Heath flowers 1", () => Props.Flowers(1, Ink.Hex(0xB98AD0), Ink.Cream)),
            ("Heath flowers 1", () => Props.Flowers(1, Ink.Hex(0xB98AD0), Ink.Cream)),
            ("Heath flowers 2", () => Props.Flowers(2, Ink.Cream, Ink.Gold)), ("Heath flowers 3", () => Props.Flowers(3, Ink.Hex(0xE6A0B8), Ink.Cream)),
        ],
        Heights =
        [
            (41, 12, 0), (42, 22, 0.5f), (42, 27, 1), (42, 31, 2), (42, 36, 3), (41, 46, 3.4f), (34, 38, 2.6f), (50, 38, 2.6f),
            (22, 33, 1.4f), (30, 26, 0.6f), (51, 28, 1.1f), (58, 36, 0.9f), (62, 24, 0.4f), (30, 46, 1), (56, 46, 1.2f), (41, 54, 0.8f),
        ],
    };

    public static Land Ground => _land;

    /// <summary>
    /// Runs only as the caller steps through it. The island reaches roots after the last yield, so
    /// a caller that stops at 0.9 gets nothing in its list.
    /// </summary>
    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var island = new DrawnIsland("homingLight", seed: 57);
        yield return 0.5f;
        island.Grow(flowers: 700, grass: 2300);
        island.AddAir(new Drifting(Ink.Hex(0xCFC6E4), Vector3.One) { Count = 30, Size = 0.05f });
        yield return 0.9f;
        roots.AddRange(island.Roots);
    }
}

/// <summary>Dark until somebody brings a wick, a glass and a flame of his own.</summary>
public sealed class HomingLamp : Component
{
    public required SceneObject Dark { get; init; }
    public required SceneObject Lit { get; init; }

    /// <summary>
    /// Keeps no flag of its own: Lit.Active holds the answer, and the setter gives Dark the
    /// opposite value, so switching either object by hand breaks the pair.
    /// </summary>
    public bool IsLit
    {
        get => Lit.Active;
        set => (Lit.Active, Dark.Active) = (value, !value);
    }

    /// <summary>Makes the lamp of a lighthouse that can be lit.</summary>
    internal static void Fit(SceneObject lamp, LegendLine line)
    {
        SceneObject dark = new("dark glass") { Components = { new Model(Kit.Mesh("Dark glass", () => Lighthouse.Glass(false))) } },
            lit = new("lit glass") { Active = false, Components = { new Model(Kit.Mesh("Lit glass", () => Lighthouse.Glass(true))) } };
        lamp.Children.Add(dark);
        lamp.Children.Add(lit);
        // The beams start at the flame, so the model found from the lamp must have a socket of
        // that name; nothing here checks for it.
        lit.Children.Add(new("beams")
        {
            LocalPosition = lamp.Find<Model>()!.Mesh.Sockets["flame"], Components = { new HomingBeams(), new Heard("spot_beam") },
        });
        IslandBuilder.Light(lit, new(0, 1, 3), Ink.Hex(0xFFB95E), 11, isOnByDay: true);
        // Where the two beams touch the land, it is warm.
        for (int i = 0; i < HomingBeams.WarmSpots; i++)
            lit.Children.Add(new("pool")
            {
                Components =
                {
                    new Lamp(Ink.Hex(0xFFB050), 6.5f + i / 2 * 2) { IsOnByDay = true, HasHalo = false, Power = 0.9f },
                    new SweepsAround { Number = i },
                },
            });
        for (int i = 0; i < 9; i++)
        {
            // The copy matters: a lambda that captured i would share the loop's one variable and
            // see 9 if it ran after the loop. Umbrellas 6, 7 and 8 take the mesh names of 0, 1 and
            // 2.
            int kind = i;
            lit.Children.Add(new("going home")
            {
                Components = { new Model(Kit.Mesh($"Umbrella {kind % 6} True", () => Rooms.Umbrella(kind % 6, true))), new DriftsHome { Number = i } },
            });
        }
        lamp.Components.Add(new HomingLamp { Dark = dark, Lit = lit });
    }
}

/// <summary>Two bands of light that go round over the sea, and rings that run out from the lamp.</summary>
internal sealed class HomingBeams : Effect
{
    /// <summary>
    /// Two for each beam. Fit gives the farther pair more reach by whole-number division: i / 2 * 2
    /// is 0, 0, 2, 2, so the reaches are 6.5, 6.5, 8.5 and 8.5.
    /// </summary>
    public const int WarmSpots = 4;
    private const float Length = 46, Droop = 5;

    /// <summary>Which way the first beam points, in radians.</summary>
    public static float Heading(float time) => time * 0.42f;

    /// <summary>
    /// Each strength is scaled by dark, the sky's Lamps over 1.3 held between 0.22 and 1: Lamps of
    /// 0.65 give 0.5, and 0 still leaves 0.22.
    /// </summary>
    public override void Draw(Brush brush)
    {
        brush.Shine = true;
        var lamp = Object.Position;
        Vector3 warm = Ink.Hex(0xFFC46A);
        // By day one sees the lamp, and hardly its light.
        float dark = Math.Clamp(GameLoop.Current.Scenery.Sky.Lamps / 1.3f, 0.22f, 1);
        for (int side = 0; side < 2; side++)
        {
            var (sin, cos) = MathF.SinCos(Heading(brush.Time) + side * MathF.PI);
            Vector3 along = new(sin, 0, cos), across = new(cos, 0, -sin), end = lamp + along * Length - new Vector3(0, Droop, 0);
            // A fan that widens and fades; a narrower one in it is brighter.
            foreach (var (width, alpha) in (ReadOnlySpan<(float, float)>)[(7, 0.34f), (3, 0.36f)])
                DrawFan(brush, lamp, end, across * width, warm, alpha * dark);
        }
        for (int i = 0; i < 3; i++)
        {
            float age = (brush.Time * 0.11f + i / 3f) % 1;
            // The radius runs from 4 to 30 in about 9 seconds. The strength is zero at both ends
            // of a ring's life, which hides the jump from age 1 back to 0; at age 0.1 it is 0.3 *
            // 0.9 * 0.5 = 0.135, times dark.
            DrawRing(brush, lamp, 4 + age * 26, warm, 0.3f * dark * (1 - age) * MathF.Min(1, age * 5));
        }
        brush.Glow(lamp, 4.6f, warm, 0.34f * dark);
        brush.Glow(lamp, 1.9f, Ink.Hex(0xFFF0C4), 0.5f * dark, 0.2f);
    }

    /// <summary>Bright along its middle, clear at both edges and at its end.</summary>
    private static void DrawFan(Brush brush, Vector3 from, Vector3 to, Vector3 edge, Vector3 colour, float alpha)
    {
        const int parts = 6;
        for (int i = 0; i < parts; i++)
        {
            float near = (float)i / parts, far = (i + 1f) / parts;
            Vector3 a = Vector3.Lerp(from, to, near), b = Vector3.Lerp(from, to, far);
            Rgba first = Rgba.From(colour, alpha * (1 - near)), second = Rgba.From(colour, alpha * (1 - far)), clear = Rgba.From(colour, 0);
            foreach (int side in (int[])[-1, 1])
            {
                // The half-width grows from 0.08 to 1.08 times the edge: a fan of width 7 reaches
                // 0.56 to each side at the lamp and 7.56 at its end.
                Vector3 c = a + edge * side * (0.08f + near), d = b + edge * side * (0.08f + far);
                brush.Triangle(a, b, d, first, second, clear);
                brush.Triangle(a, d, c, first, clear, clear);
            }
        }
    }

    /// <summary>A soft ring of light that runs over hills and waves.</summary>
    private static void DrawRing(Brush brush, Vector3 middle, float radius, Vector3 colour, float alpha)
    {
        const int sides = 56;
        const float width = 1.5f;
        for (int i = 0; i < sides; i++)
        {
            Vector3 a = At(i, radius), b = At(i + 1, radius);
            // Two bands meet at the radius, where the light is strongest, and fade to nothing 1.5
            // inside and 1.5 outside it.
            brush.Quad(At(i, radius - width), At(i + 1, radius - width), b, a, colour, 0, alpha);
            brush.Quad(a, b, At(i + 1, radius + width), At(i, radius + width), colour, alpha, 0);
        }

        // The height comes from the surface under each corner, not from the lamp. Each side asks
        // six times, so three rings of 56 sides cost 1008 lookups a draw. Side 56 falls on side 0
        // and closes the ring.
        Vector3 At(int side, float away)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
            float x = middle.X + sin * away, z = middle.Z + cos * away;
            return new(x, GameLoop.Current.Scenery.SurfaceAt(x, z) + 0.22f, z);
        }
    }
}

/// <summary>The light on the ground under a beam.</summary>
internal sealed class SweepsAround : Component
{
    public int Number { get; init; }

    protected override void OnUpdate()
    {
        // Odd numbers follow the second beam, half a turn on. The place is relative to the lit
        // glass but the beams use world directions, so they agree only while the lamp itself is
        // not turned.
        var (sin, cos) = MathF.SinCos(HomingBeams.Heading((float)Clock.Time) + Number % 2 * MathF.PI);
        // Whole-number division puts numbers 0 and 1 at 9 from the lamp, 2 and 3 at 20.
        float away = 9 + Number / 2 * 11;
        Object.LocalPosition = new(sin * away, 1, cos * away);
    }
}

/// <summary>An umbrella that has remembered where it belongs.</summary>
internal sealed class DriftsHome : Component
{
    public int Number { get; init; }

    protected override void OnUpdate()
    {
        // way goes from 0 to 1 in 1 / 0.035, about 29 seconds, and starts over: the umbrella
        // crosses from -32 to 32 in X, then jumps back. The hash of Number spreads the starting
        // places.
        float time = (float)Clock.Time, way = (time * 0.035f + Noise.Hash(Number, 2)) % 1;
        Object.LocalPosition = new(
            (way - 0.5f) * 64, 3.4f + 2.4f * Noise.Hash(Number, 3) + 0.4f * MathF.Sin(time + Number),
            (Noise.Hash(Number, 4) - 0.2f) * 26 + 2 * MathF.Sin(time * 0.3f + Number));
        Object.LocalRotation = Quaternion.CreateFromYawPitchRoll(time * 0.5f + Number, 0.2f * MathF.Sin(time * 0.8f + Number), 0.3f);
    }
}
