using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>An island from its drawing: land, plants and fences by the letters, and all things of its legend.</summary>
internal sealed class DrawnIsland : FurnishedPlace
{
    private const float WeedsPerCell = 0.9f;

    public DrawnIsland(string island, int seed) : base(island, DrawnPlan.Of(island), seed, ViewOf(PlanFile.Of(island)))
    {
        Roots[0].Components.Add(new TavroIslandMinimap { Map = $"map_{island}", Scale = 0.96f / Math.Max(File.Columns, File.Rows * 2) });
        Flora = new Flora(Builder);
        Furnish();
        CloseFeetOfCliffs();
        Roots.Add(SpawnerTable.MakeSpawners(island, Plan));
    }

    public DrawnPlan Plan => (DrawnPlan)Builder.Plan;
    public Flora Flora { get; }

    /// <summary>An island that is all in its plan: a drawing and a legend.</summary>
    public static IEnumerable<float> Build(string island, List<SceneObject> roots)
    {
        var all = new DrawnIsland(island, seed: island.Length * 7);
        yield return 0.5f;
        all.Grow(flowers: 900, grass: 2300);
        yield return 0.9f;
        roots.AddRange(all.Roots);
    }

    /// <summary>The camera stops before the sea fills the picture.</summary>
    private static (Vector2 Min, Vector2 Max) ViewOf(PlanFile file)
    {
        var half = new Vector2(file.Columns / 2f - 9, file.Rows - 5);
        return (-half, half);
    }

    /// <summary>
    /// Where a cliff falls into the sea one could wade along its foot, round the mountain and past every gate, and nobody would see him. What closes it is
    /// higher than every mountain: whoever got on top would go the same way, and off it into the sea.
    /// </summary>
    private void CloseFeetOfCliffs()
    {
        const float deep = 1, high = 20, depth = 2;
        var feet = new SceneObject("feet_of_cliffs") { Layer = Layers.Buildings };
        // Bare ground is a summit: where it meets the sea it falls as deep as rock.
        foreach (var (letter, beside) in (ReadOnlySpan<(char, char)>)[('^', '~'), ('"', '~'), ('~', '^'), ('~', '"')])
            foreach (var place in File.All(letter))
                if (IsBeside(place, beside))
                    feet.Components.Add(Hull.Box(new(1, deep + high, depth), new(place.X, (high - deep) / 2, place.Y)));
        Roots.Add(feet);

        bool IsBeside(Vector2 place, char other)
        {
            // Rock rises gently from the next column of the sea, too: whoever leant against the wall there slid down along it. And between the wall and a slope
            // that falls towards it he would be caught.
            int reach = other == '~' ? 3 : 2;
            for (int x = -reach; x <= reach; x++)
                for (int z = -1; z <= 1; z++)
                    if (File.At(place + new Vector2(x, z * depth)) == other)
                        return true;
            return false;
        }
    }

    /// <summary>Soil that can be worked, as the drawing shows it.</summary>
    public void AddField(string definition, Vector2 min, Vector2 max, TavroInteractableObjectBuilder? openedBy = null)
    {
        Roots.Add(new(definition)
        {
            Components = { new TavroStructureArea { Definition = definition, Min = min, Max = max, canUseTools = true, OpenedBy = openedBy } },
        });
        for (float x = min.X; x < max.X; x++)
            for (float z = min.Y; z < max.Y; z++)
                Builder.Take(x + 0.5f, z + 0.5f, 0.8f);
        // The hoe takes them away.
        for (int i = 0; i < (max.X - min.X) * (max.Y - min.Y) * WeedsPerCell; i++)
        {
            float x = Builder.Chance(min.X + 0.2f, max.X - 0.2f), z = Builder.Chance(min.Y + 0.2f, max.Y - 0.2f);
            if (Noise.Cloud(x * 0.5f + 7, z * 0.5f) > Builder.Chance(0.3f, 0.75f))
                Flora.AddWeed(x, z);
        }
    }

    /// <summary>Fences, trees, bushes and stones stand where they are drawn; the rest grows by itself.</summary>
    public void Grow(int flowers, int grass)
    {
        foreach (var (from, to) in File.Lines('|'))
            AddFence(from, to);
        foreach (var place in File.All('*'))
            Scatter(place, 1.1f, Flora.PlantTree);
        foreach (var place in File.All('%'))
            Scatter(place, 0.8f, Flora.PlantBush);
        foreach (var place in File.All('o'))
            Scatter(place, 0.7f, Flora.PutRock);
        Flora.GrowMeadow(flowers, grass);
        if (Builder.Painting.IsLoose)
            Flora.PavePaths();
    }

    private void Scatter(Vector2 place, float room, Action<float, float> put)
    {
        float x = place.X + Builder.Chance(-0.3f, 0.3f), z = place.Y + Builder.Chance(-0.7f, 0.7f);
        if (Plan.Height(x, z) < 0.1f || Plan.PathDistance(x, z) < 1.3f)
            return;
        put(x, z);
        Builder.Take(x, z, room);
    }

    private void AddFence(Vector2 from, Vector2 to)
    {
        float length = Vector2.Distance(from, to);
        var middle = (from + to) / 2;
        var fence = new SceneObject("fence")
        {
            LocalPosition = Plan.At(middle.X, middle.Y) - new Vector3(0, 0.08f, 0),
            Yaw = from.X == to.X ? 90 : 0, Layer = Layers.Buildings,
        };
        float height = 1 + MathF.Max(0, HighestAlong(from, to) - Plan.Height(middle.X, middle.Y));
        fence.Components.Add(new Model(Kit.Mesh($"Fence {length}", () => Props.Fence(length))));
        fence.Components.Add(Hull.StandingBox(new(length, height, 0.15f)));
        Roots.Add(fence);
    }

    /// <summary>The ground beside a fence, on both sides: whoever comes down a slope would step over one that is only as high as its middle says.</summary>
    private float HighestAlong(Vector2 from, Vector2 to)
    {
        const float step = 0.5f, beside = 0.6f;
        float length = Vector2.Distance(from, to), highest = 0;
        Vector2 way = (to - from) / length, side = new Vector2(-way.Y, way.X) * beside;
        for (float at = 0; at <= length; at += step)
            foreach (var place in (ReadOnlySpan<Vector2>)[from + way * at + side, from + way * at - side])
                highest = MathF.Max(highest, Plan.Height(place.X, place.Y));
        return highest;
    }

    /// <summary>Pieces laid one after the other along a way: treads, planks, stitches. On a slope they make stairs.</summary>
    public void Lay(Grove piece, float step, float lift, params ReadOnlySpan<(float X, float Z)> way)
    {
        const int parts = 24;
        float walked = step;
        var last = Plan.World(way[0].X, way[0].Z);
        for (int i = 0; i + 1 < way.Length; i++)
            for (int part = 1; part <= parts; part++)
            {
                var place = Curve(way, i, part / (float)parts);
                var along = place - last;
                last = place;
                walked += along.Length();
                if (walked < step)
                    continue;
                walked -= step;
                piece.Add(Plan.At(place.X, place.Y) + new Vector3(0, lift, 0), MathF.Atan2(along.X, along.Y) * 180 / MathF.PI, 1, Vector3.One);
                Builder.Take(place.X, place.Y, 1.2f);
            }
    }

    /// <summary>A place on the soft curve through all points, between one and the next.</summary>
    private Vector2 Curve(ReadOnlySpan<(float X, float Z)> way, int from, float part)
    {
        var (before, start, end, after) = (way[Math.Max(from - 1, 0)], way[from], way[from + 1], way[Math.Min(from + 2, way.Length - 1)]);
        return Plan.World(Soften(before.X, start.X, end.X, after.X), Soften(before.Z, start.Z, end.Z, after.Z));

        float Soften(float a, float b, float c, float d) => b + 0.5f * part * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)));
    }
}
