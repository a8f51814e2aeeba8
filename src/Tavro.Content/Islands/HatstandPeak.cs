using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Islands;

/// <summary>Hatstand Peak: a mountain that is a cloakroom. Two thousand and six coats hang on it, and nobody has come for one yet.</summary>
internal static class HatstandPeak
{
    private static readonly Land _land = new()
    {
        GrassDeep = Ink.Hex(0xCFDCEE), Grass = Ink.Hex(0xE0E8F3), GrassSun = Ink.Hex(0xEDF1F7),
        Strokes = 0.03f, Path = Ink.Hex(0xB7A795), PathDry = Ink.Hex(0xC9BFB4), Paving = Ink.Hex(0x9AA2B4),
        Sand = Ink.Hex(0xBCC7D6), SandWet = Ink.Hex(0x8496AC), Rock = (new(0.43f, 0.43f, 0.54f), new(0.57f, 0.59f, 0.69f)),
        Trees =
        [
            ("Snow pine 1", () => Props.Pine(3, Ink.Hex(0x4C7A86), Ink.Hex(0xE4EEF7))),
            ("Snow pine 2", () => Props.Pine(8, Ink.Hex(0x587F94), Ink.Hex(0xF2F7FC))),
            ("Hatstand 1", () => Cloakroom.Hatstand(1)), ("Hatstand 2", () => Cloakroom.Hatstand(2)),
        ],
        Bushes =
        [
            ("Snow bush 1", () => Props.Bush(1, Ink.Red, Ink.Hex(0x6F93A6), Ink.Hex(0xE9F1F8))),
            ("Snow bush 2", () => Props.Bush(2, Ink.Hex(0x6F5AA8), Ink.Hex(0x7C9BB0), Ink.Hex(0xF0F5FA))),
        ],
        Rocks =
        [
            ("Snow rock 1", () => Props.Rock(1, Ink.Hex(0x7C829A), Ink.Hex(0xDCE5F0))),
            ("Snow rock 5", () => Props.Rock(5, Ink.Hex(0x7C829A), Ink.Hex(0xDCE5F0))),
        ],
        Flowers =
        [
            ("Snowdrops", () => Props.Flowers(1, Vector3.One, Ink.Hex(0xA8CF7A))), ("Snowdrops", () => Props.Flowers(1, Vector3.One, Ink.Hex(0xA8CF7A))),
            ("Crocuses", () => Props.Flowers(4, Ink.Hex(0xA99BE8), Ink.Gold)), ("Crocuses", () => Props.Flowers(4, Ink.Hex(0xA99BE8), Ink.Gold)),
        ],
        // The way winds up from the harbour in the south to the counter in the north.
        Heights =
        [
            (48, 10, 0.1f), (46, 20, 0.3f), (60, 20, 0.5f), (28, 18, 0), (70, 22, 0.9f), (40, 26, 1.1f),
            (34, 30, 2.3f), (33, 36, 3.6f), (34, 42, 4.8f), (42, 43, 5.3f), (52, 42, 5.7f), (62, 42, 6.4f),
            (66, 46, 7.4f), (66, 50, 8.3f), (62.5f, 53, 9.1f), (60.5f, 55, 9.6f), (55, 57, 10), (48, 60, 10.4f),
            (48, 64, 10.8f), (40, 62, 10.5f), (73, 30, 2.4f), (66, 35, 4.3f), (20, 40, 3), (84, 44, 3.5f),
        ],
    };

    public static Land Ground => _land;

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var peak = new DrawnIsland("hatstandPeak", seed: 42);
        peak.Weather.IsWinter = true;
        yield return 0.4f;
        AddSights(peak);
        yield return 0.6f;
        HangCoats(peak);
        PlantHeights(peak);
        peak.Grow(flowers: 160, grass: 420);
        yield return 0.9f;
        roots.AddRange(peak.Roots);
    }

    /// <summary>What a walker stops for, and what leads him there.</summary>
    private static void AddSights(DrawnIsland peak)
    {
        // The frozen pond: whoever skated here left in a figure of eight.
        peak.Roots.Add(new("ice")
        {
            LocalPosition = peak.AtSea(31.5f, 18) + new Vector3(0, 0.12f, 0),
            Layer = Layers.Terrain,
            Components =
            {
                new Model(Kit.Mesh("Ice", () => Cloakroom.Ice(12, 7.5f))), Hull.Box(new(11, 0.6f, 7), new(0, -0.3f, 0)),
            },
        });
        // A coat that fits a hill hangs where the path turns.
        peak.Roots.Add(new("great_coat")
        {
            LocalPosition = peak.At(40.5f, 29.4f) + new Vector3(0, 6.6f, 0),
            Components = { new Model(Kit.Mesh("Great coat", Cloakroom.GreatCoat)) },
        });

        // Stairs with a runner lead past the ropes to the counter and on to the pillar.
        var treads = peak.Builder.AddGrove("Tread", Cloakroom.Tread);
        peak.Lay(
            treads, 0.5f, 0, (64, 44.5f), (65.4f, 47.5f), (66, 50.4f), (63.6f, 52.6f),
            (61.8f, 54.2f), (59.2f, 54.6f), (55, 55.6f), (50.5f, 59), (48.2f, 61.6f), (48, 64));
    }

    /// <summary>On the tops that nobody reaches: woods well away from the paths behind them, bushes nearer, and hats anywhere.</summary>
    private static void PlantHeights(DrawnIsland peak)
    {
        const float forTrees = 7, forBushes = 3;
        var (plan, builder) = (peak.Plan, peak.Builder);
        Grove[] hats = [.. Enumerable.Range(0, 4).Select(kind => builder.AddGrove($"Blown hat {kind}", () => Cloakroom.Hat(kind)))];
        foreach (var place in plan.File.All('^'))
        {
            float x = place.X + builder.Chance(-0.5f, 0.5f), z = place.Y + builder.Chance(-1, 1), height = plan.Height(x, z), behind = 1;
            if (plan.CliffDistance(x, z) < 1.5f || !plan.IsCliff(x, z + 1.5f) || MathF.Abs(plan.Height(x, z + 0.7f) - height) > 0.5f)
                continue;
            while (behind <= forTrees && plan.IsCliff(x, z - behind))
                behind++;
            if (behind > forTrees && Noise.Smooth(x * 0.2f, z * 0.2f) + builder.Chance(0, 1) > 1.2f)
                builder.PlantTree(peak.Flora.Trees[(int)builder.Chance(0, 1.99f)], x, z, builder.Chance(0.65f, 1.1f));
            else if (behind > forBushes && builder.Chance(0, 1) < 0.1f)
                builder.Pick<Action<float, float>>(peak.Flora.PlantBush, peak.Flora.PutRock)(x, z);
            else if (builder.Chance(0, 1) < 0.13f)
                builder.Pick(hats).Add(plan.At(x, z), builder.Chance(0, 360), builder.Chance(0.9f, 1.2f), Vector3.One);
        }
    }

    /// <summary>In rows along every wall that can be seen, as high as the mountain goes. The Attendant brushes them on Mondays.</summary>
    private static void HangCoats(DrawnIsland peak)
    {
        const float apart = 0.82f, row = 1.75f, step = 0.2f, steepest = 1.25f;
        var (plan, builder) = (peak.Plan, peak.Builder);
        Grove[] coats = [.. Enumerable.Range(0, 3).Select(kind => builder.AddGrove($"Coat {kind}", () => Cloakroom.Coat(kind), castsShadow: true))];
        var pegs = builder.AddGrove("Coat peg", Cloakroom.Peg);
        float half = plan.Rows;
        for (float x = -plan.Columns / 2f; x < plan.Columns / 2f; x += apart)
            for (float z = half, before = plan.Height(x, half); z > -half; z -= step)
            {
                float height = plan.Height(x, z);
                bool isWall = (height - before) / step > steepest, isRow = MathF.Floor((height + 0.3f) / row) > MathF.Floor((before + 0.3f) / row);
                before = height;
                if (!isWall || !isRow || height < 2 || plan.Inland(x, z) < 3 || builder.Chance(0, 1) < 0.14f)
                    continue;
                var peg = new Vector3(x, height + 0.1f, z + 0.32f);
                pegs.Add(peg, 0, 1, Vector3.One);
                builder.Pick(coats)
                    .Add(peg, builder.Chance(-14, 14), builder.Chance(0.92f, 1.12f), builder.Pick(Cloakroom.Cloths) * builder.Chance(0.92f, 1.1f));
            }
    }
}
