using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>A small island with a bit of everything: a house, a field, a wood and a shore. Here the look of the game is proven.</summary>
public sealed class LookIsland : GroundPlan
{
    public const string Scene = "Scene_Look";

    private readonly IslandBuilder _island;

    private LookIsland() => _island = new IslandBuilder(this, seed: 12);

    public override float Size => 64;

    protected override Vector2[][] Paths { get; } =
    [
        [new(-5.6f, -2.2f), new(-5.1f, -0.8f), new(-2.6f, 0.6f), new(-0.6f, 3f), new(0.2f, 6f), new(0.4f, 9.5f)],
        [new(-2.6f, 0.6f), new(0.5f, -0.8f), new(2.2f, -1.8f)],
        [new(-2.6f, 0.6f), new(-7f, 2.2f), new(-11f, 1.6f), new(-16f, 3f)],
        [new(0.5f, -0.8f), new(0.4f, -4f), new(1.2f, -8f), new(1.3f, -11.3f), new(5f, -12.6f), new(13f, -11.5f)],
    ];

    public override float Inland(float x, float z)
    {
        float reach = new Vector2(x / 25, (z + 8) / 15.4f).Length();
        return (1 - reach) * 15 + (Noise.Smooth(x * 0.16f + 5, z * 0.16f) - 0.5f) * 4.2f;
    }

    /// <summary>A beach, a gentle yard, and a terrace behind it that only the path climbs.</summary>
    public override float Height(float x, float z)
    {
        float inland = Inland(x, z);
        float height = inland < 0 ? Math.Max(inland * 0.34f, -2.2f) : 0.85f * (1 - Exp(-inland * 0.42f));
        height += (Noise.Smooth(x * 0.22f, z * 0.22f + 9) - 0.5f) * 0.3f * Math.Clamp(inland * 0.3f, 0, 1);
        float terrace = Step(-9.6f, -10.6f, z + (Noise.Smooth(x * 0.25f, 3) - 0.5f) * 3.4f) * Step(0, 3, inland);
        float ramp = Step(2.4f, 1.2f, PathDistance(x, z)) * Step(-17, -8f, z);
        return height + 1.9f * (terrace * (1 - ramp) + ramp * Step(-7f, -14f, z));
    }

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var look = new LookIsland();
        yield return 0.2f;
        look.BuildYard();
        look.BuildField(5.2f, -2.6f);
        look.BuildShore();
        yield return 0.4f;
        look.PlantWood();
        yield return 0.6f;
        look.PlantMeadow();
        yield return 0.8f;
        roots.AddRange(look._island.Roots);
        roots.Add(LookActors.Stage(look));
    }

    private void BuildYard()
    {
        var house = _island.Put("House", Props.House, -5.6f, -5.3f, radius: 3.1f, lift: -0.05f, solid: new(5.1f, 4, 3.7f));
        var sockets = house.Find<Model>()!.Mesh.Sockets;
        IslandBuilder.Light(house, sockets["lamp"], Ink.Hex(0xFFAE5C), 4.2f);
        IslandBuilder.Light(house, new(-1.8f, 1, 2.3f), Ink.Hex(0xFF9E4C), 2.6f);
        IslandBuilder.Light(house, new(1.8f, 1, 2.3f), Ink.Hex(0xFF9E4C), 2.6f);
        house.Children.Add(new SceneObject("smoke") { LocalPosition = sockets["smoke"], Components = { new Smoke() } });

        _island.Put("Well", Props.Well, -10.3f, -1.9f, 12, radius: 1, solid: new(1.7f, 2, 1.7f));
        _island.Put("SellingBox", Props.SellingBox, -1.4f, -2.9f, -8, solid: new(1.4f, 1, 0.9f));
        _island.Put("Signpost", Props.Signpost, 1.2f, 1.2f, 8, radius: 0.35f, solid: new(0.3f, 2, 0.3f));
        var teleporter = _island.Put("Teleporter", Props.Teleporter, -9.4f, 3.9f, radius: 1.7f);
        IslandBuilder.Light(teleporter, Vector3.UnitY, Ink.Hex(0x3FAFA8), 3.6f);
        foreach (var (x, z, yaw) in ((float, float, float)[])[(-3.1f, 1.9f, 20), (1.7f, -0.9f, -160), (-7.7f, -0.7f, 0), (1.6f, 4.6f, 180)])
        {
            var lamp = _island.Put("Lamp", Props.Lamp, x, z, yaw, radius: 0.35f, solid: new(0.3f, 2, 0.3f));
            IslandBuilder.Light(lamp, lamp.Find<Model>()!.Mesh.Sockets["flame"], Ink.Hex(0xFFB765), 5.2f);
        }
    }

    /// <summary>Four rows of crops at four ages, the lower two freshly watered, and a fence around them.</summary>
    private void BuildField(float left, float top)
    {
        Shape Bed()
        {
            var bed = new Shape();
            Shape dry = Props.Soil(false), wet = Props.Soil(true);
            var plants = new Rng(3);
            for (int row = 0; row < 4; row++)
                for (int column = 0; column < 6; column++)
                {
                    var at = new Vector3(column, 0, row);
                    bed.Add(row > 1 ? wet : dry, Matrix4x4.CreateTranslation(at));
                    for (int half = 0; half < 2; half++)
                        bed.Add(Props.Crop(column / 2, Math.Min(3 - row, 2)), Matrix4x4.CreateScale(0.8f) * Matrix4x4.CreateRotationY(plants.Range(0, Tau))
                            * Matrix4x4.CreateTranslation(at + new Vector3(half * 0.46f - 0.23f, 0.05f, half * 0.3f - 0.15f)));
                }
            return bed;
        }
        float height = Height(left + 2.5f, top + 2) + 0.05f;
        _island.Roots.Add(new SceneObject("field") { LocalPosition = new(left, height, top), Components = { new Model(Kit.Mesh("Field", Bed)) { IsStill = true } } });
        _island.Painting.Dab(left + 2.5f, top + 1.5f, 4.6f, 3.4f, Ink.Mix(Ink.Soil, Ink.Path, 0.45f), 0.95f, multiplies: false);
        for (int i = 0; i < 8; i++)
            _island.Take(left + i * 0.72f, top + 1.5f, 2.35f);

        foreach (var (x, z, yaw, length) in ((float, float, float, float)[])[(2.5f, -1.1f, 0, 7f), (6f, 1.5f, 90, 5.2f), (3.6f, 4.1f, 0, 4.8f), (-1, 3.2f, 90, 1.8f)])
        {
            var fence = new SceneObject("fence") { LocalPosition = new(left + x, height - 0.08f, top + z), Yaw = yaw, Layer = Layers.Buildings };
            var box = Collider.Box(new Vector3(length, 1, 0.15f));
            box.Center = new(0, 0.5f, 0);
            fence.Components.Add(new Model(Kit.Mesh($"Fence {length}", () => Props.Fence(length))) { IsStill = true });
            fence.Components.Add(new Hull(box));
            _island.Roots.Add(fence);
        }
    }

    private void BuildShore()
    {
        var pier = new SceneObject("pier") { LocalPosition = new(0.5f, 0, 6.6f), Layer = Layers.Terrain, Components = { new Model(Kit.Mesh("Pier", () => Props.Pier(17))) { IsStill = true } } };
        var boat = new SceneObject("boat") { LocalPosition = new(4.3f, -0.06f, 7.8f), Yaw = 68, Components = { new Model(Kit.Mesh("Boat", Props.Boat)), new Bob() } };
        _island.Roots.AddRange([pier, boat]);
        _island.Take(0.5f, 7.2f, 1.6f);
        foreach (var (x, z, seed) in ((float, float, int)[])[(8.2f, 4.6f, 200), (11.6f, 3.4f, 30), (-4.6f, 4.5f, 160), (-14f, 3.4f, 100)])
            _island.Put($"Palm {seed}", () => Props.Palm(seed), x, z, seed, radius: 0.6f, solid: new(0.5f, 3, 0.5f));
        _island.Put("Chest", Props.Chest, 5.2f, 4.9f, -24, radius: 0.55f, solid: new(0.9f, 0.9f, 0.6f));
    }

    private void PlantWood()
    {
        Grove[] kinds =
        [
            _island.AddGrove("Tree 1", () => Props.Tree(1, Ink.Leaf, Ink.LeafSun), castsShadow: true),
            _island.AddGrove("Tree 2", () => Props.Tree(2, Ink.Hex(0x4E8C48), Ink.Hex(0xC3D25A)), castsShadow: true),
            _island.AddGrove("Pine", () => Props.Pine(3), castsShadow: true),
            _island.AddGrove("Cherry", () => Props.Tree(4, Ink.Blossom, Ink.BlossomSun), castsShadow: true),
        ];
        // A few chosen trees frame the yard.
        foreach (var (x, z, kind, size) in ((float, float, int, float)[])[(-10.6f, -6.4f, 0, 1.2f), (-0.6f, -7.6f, 3, 1.1f), (-13.2f, 0.2f, 1, 1.1f),
            (11.9f, -5.4f, 1, 1.1f), (4.2f, -7.6f, 0, 0.95f), (8.2f, -7.2f, 2, 1.15f)])
        {
            _island.PlantTree(kinds[kind], x, z, size);
            _island.Take(x, z, 1.2f);
        }
        // Petals fall from the cherry by the house.
        _island.Roots.Add(new SceneObject("petals") { LocalPosition = At(-0.6f, -7.6f) + new Vector3(0, 2.6f, 0), Components = { new Emitter(Particles.Petals) } });
        _island.Scatter(300, 1.15f,
            (x, z) => z < -9.5f || Abs(x) > 12 ? Lush(x, z) * Step(0.3f, 0.5f, Noise.Smooth(x * 0.3f, z * 0.3f + 4)) : 0,
            (x, z) =>
            {
                bool isPineWood = Noise.Smooth(x * 0.16f + 3, z * 0.16f) > 0.56f;
                var kind = isPineWood ? kinds[2] : _island.Chance(0, 1) < 0.09f ? kinds[3] : _island.Pick(kinds[0], kinds[1]);
                _island.PlantTree(kind, x, z, _island.Chance(0.85f, 1.35f));
            });
    }

    private void PlantMeadow()
    {
        void Grow(Grove grove, float x, float z, float smallest, float largest, Vector3? hue = null) =>
            grove.Add(At(x, z), _island.Chance(0, 360), _island.Chance(smallest, largest), hue ?? _island.Hue());

        Grove[] bushes = [_island.AddGrove("Bush 1", () => Props.Bush(1, Ink.Red), castsShadow: true), _island.AddGrove("Bush 2", () => Props.Bush(2, Ink.Violet * 1.2f), castsShadow: true)];
        _island.Scatter(60, 0.8f, (x, z) => Lush(x, z) * (z < -8 || Abs(x) > 11 ? 0.6f : 0.05f), (x, z) => Grow(_island.Pick(bushes), x, z, 0.7f, 1.2f));

        Grove[] rocks = [_island.AddGrove("Rock 1", () => Props.Rock(1), castsShadow: true), _island.AddGrove("Rock 5", () => Props.Rock(5), castsShadow: true)];
        _island.Scatter(90, 0.6f, (x, z) => PathDistance(x, z) < 1.2f ? 0 : z < -8 || Abs(x) > 11 ? 0.3f : Height(x, z) < 0.3f ? 0.1f : 0.02f,
            (x, z) => Grow(_island.Pick(rocks), x, z, 0.35f, 1.15f));

        Grove[] flowers =
        [
            _island.AddGrove("Flowers 1", () => Props.Flowers(1, Vector3.One, Ink.Gold), isGrass: true), _island.AddGrove("Flowers 2", () => Props.Flowers(2, Ink.Gold, Ink.RoofSun), isGrass: true),
            _island.AddGrove("Flowers 3", () => Props.Flowers(3, Ink.Blossom, Ink.Cream), isGrass: true), _island.AddGrove("Flowers 4", () => Props.Flowers(4, Ink.Hex(0x8C9CF0), Ink.Cream), isGrass: true),
        ];
        _island.Scatter(550, 0, (x, z) => Lush(x, z) * Step(0.5f, 0.72f, Noise.Cloud(x * 0.35f, z * 0.35f + 20)), (x, z) =>
        {
            // Neighbours are mostly of one kind.
            int kind = (int)(Noise.Smooth(x * 0.25f, z * 0.25f) * 3.99f + _island.Chance(0, 0.5f)) % flowers.Length;
            Grow(flowers[kind], x, z, 0.8f, 1.3f, Vector3.One);
        });

        Grove[] grass = [_island.AddGrove("Grass 1", () => Props.Grass(1), isGrass: true), _island.AddGrove("Grass 2", () => Props.Grass(2), isGrass: true)];
        _island.Scatter(1250, 0, (x, z) => Lush(x, z) * Step(0.15f, 0.6f, Noise.Cloud(x * 0.5f, z * 0.5f)),
            (x, z) => Grow(_island.Pick(grass), x, z, 0.7f, 1.3f, _island.Painting.ColourAt(x, z)));
    }
}
