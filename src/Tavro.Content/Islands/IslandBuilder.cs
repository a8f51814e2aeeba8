using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>
/// Puts an island together: what stands on it keeps plants away, casts its soft shade on the painted ground, and stops whoever walks into it.
/// </summary>
public sealed class IslandBuilder
{
    private static readonly Vector3 _shade = new(0.62f, 0.64f, 0.7f), _treeShade = new(0.55f, 0.66f, 0.66f);

    private readonly Rng _random;
    private readonly TakenGround _taken;
    private readonly List<TavroIslandRegionArea> _bare = [];

    /// <summary>What stops walkers without being ground: nothing comes to rest on a tree.</summary>
    private readonly SceneObject _trunks = new("trunks")
        { Layer = Layers.Buildings, Components = { new Unwilling { Tool = TGC.WeaponBase.Axe, Why = "Notification/NoRibbon" } } };

    public IslandBuilder(GroundPlan plan, int seed)
    {
        (Plan, _random, Painting, _taken) = (plan, new Rng(seed), plan.BuildPainting(), new(plan.Size));
        var field = plan.Field;
        Roots.Add(new SceneObject("ground")
        {
            Layer = Layers.Terrain,
            Components =
            {
                new Hull(Collider.Terrain(field)), new Landscape(field, Painting) { Rock = plan.Land.Rock, HasSea = !plan.IsFloor },
                new WalkableArea(new(-plan.Size / 2), new(plan.Size / 2)) { WaterLevel = 0.05f },
                new TavroMapGridAreaMgr(plan.BuildAreas(), cellSize: 1),
            },
        });
        Roots.Add(_trunks);
    }

    public GroundPlan Plan { get; }
    public Painting Painting { get; }
    public List<SceneObject> Roots { get; } = [];

    /// <summary>A thing by itself, with the room it takes.</summary>
    /// <param name="solid">The size of the box that stops walkers; none when they may pass.</param>
    public SceneObject Put(string name, Func<Shape> build, float x, float z, float yaw = 0, float radius = 0.8f, float lift = 0, Vector3? solid = null)
    {
        var mesh = Kit.Mesh(name, build);
        var item = new SceneObject(name)
        {
            LocalPosition = Plan.At(x, z) + new Vector3(0, lift, 0), Yaw = yaw, Components = { new Model(mesh) },
        };
        if (solid is { } size)
        {
            item.Layer = Layers.Buildings;
            item.Components.Add(Hull.StandingBox(size));
        }
        Roots.Add(item);
        Take(x, z, radius);
        Shade(x, z, radius);
        return item;
    }

    /// <summary>The soft shade around the foot of a thing, painted on the ground.</summary>
    public void Shade(float x, float z, float radius) => Painting.Dab(x, z, radius * 1.35f, radius * 1.2f, _shade, 0.75f);

    /// <summary>Light at a socket of a thing.</summary>
    public static void Light(SceneObject item, Vector3 at, Vector3 colour, float reach, bool isOnByDay = false, bool halo = true) =>
        item.Children.Add(new SceneObject("light") { LocalPosition = at, Components = { new Lamp(colour, reach) { IsOnByDay = isOnByDay, HasHalo = halo } } });

    /// <summary>A fire burns by day as well, and flickers.</summary>
    public static void Fire(SceneObject item, Vector3 at, Vector3 colour, float reach)
    {
        Light(item, at, colour, reach, isOnByDay: true);
        item.Children[^1].Components.Add(new TavroFlickeringLight());
    }

    /// <summary>The lid of a chest; it goes onto the chest with it.</summary>
    public static SceneObject ChestLid() => new("lid") { LocalPosition = Props.ChestHinge, Components = { new Model(Kit.Mesh("Chest lid", Props.ChestLid)) } };

    /// <summary>The door of a house, shut.</summary>
    public static SceneObject HouseDoor(Vector3 hinge) =>
        new("door") { LocalPosition = hinge, Components = { new Model(Kit.Mesh("House door", Props.HouseDoor)) } };

    public static Leaf Hinged(SceneObject lid) => new(lid) { OpenEuler = new(-105, 0, 0), Time = 0.3f };

    /// <summary>Nothing shall grow here.</summary>
    public void Take(float x, float z, float radius) => _taken.Add(new(x, z), radius);

    public void KeepBare(IEnumerable<TavroIslandRegionArea> areas) => _bare.AddRange(areas);

    public Grove AddGrove(string name, Func<Shape> build, bool castsShadow = false, bool isGrass = false)
    {
        var grove = new Grove(Kit.Mesh(name, build)) { CastsShadow = castsShadow, IsGrass = isGrass };
        Roots.Add(new SceneObject(name) { Components = { grove } });
        return grove;
    }

    public void PlantTree(Grove kind, float x, float z, float scale, float? yaw = null)
    {
        kind.Add(Plan.At(x, z), yaw ?? _random.Range(0, 360), scale, Hue());
        Painting.Dab(x, z, 1.7f * scale, 1.5f * scale, _treeShade, 0.75f);
        var trunk = Collider.Capsule(default, 0.35f * scale, 3);
        trunk.Center = Plan.At(x, z) + new Vector3(0, 1.5f, 0);
        _trunks.Components.Add(new Hull(trunk));
    }

    /// <summary>Scatters things where they are welcome and nothing else stands.</summary>
    /// <param name="welcome">The chance of growing at a place, 0 to 1.</param>
    public void Scatter(int most, float radius, Func<float, float, float> welcome, Action<float, float> put)
    {
        float half = Plan.Size * 0.4f;
        for (int count = 0, tries = 0; count < most && tries < most * 60; tries++)
        {
            float x = _random.Range(-half, half), z = _random.Range(-half, half);
            if (Plan.Height(x, z) < 0.1f)
                continue;
            float chance = _random.Range(0f, 1);
            if (IsTaken(x, z, radius) || chance >= welcome(x, z))
                continue;
            if (radius > 0)
                Take(x, z, radius);
            put(x, z);
            count++;
        }
    }

    public float Chance(float from, float to) => _random.Range(from, to);
    public T Pick<T>(params IReadOnlyList<T> items) => _random.Pick(items);

    /// <summary>No two plants are quite the same green.</summary>
    public Vector3 Hue() => new(Chance(0.92f, 1.08f), Chance(0.97f, 1.03f), Chance(0.94f, 1.06f));

    public bool IsTaken(float x, float z, float radius)
    {
        if (_taken.Meets(new(x, z), radius))
            return true;
        foreach (var area in _bare)
            if (area.IsInThisArea(new(x, 0, z)))
                return true;
        return false;
    }
}
