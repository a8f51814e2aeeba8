using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Islands;

/// <summary>What grows on an island, and the stones between.</summary>
public sealed class Flora
{
    private readonly IslandBuilder _island;
    private readonly Grove[] _bushes, _rocks, _flowers, _grass;

    public Flora(IslandBuilder island)
    {
        _island = island;
        Trees =
        [
            island.AddGrove("Tree 1", () => Props.Tree(1, Ink.Leaf, Ink.LeafSun), castsShadow: true),
            island.AddGrove("Tree 2", () => Props.Tree(2, Ink.Hex(0x4E8C48), Ink.Hex(0xC3D25A)), castsShadow: true),
            island.AddGrove("Pine", () => Props.Pine(3), castsShadow: true),
            island.AddGrove("Cherry", () => Props.Tree(4, Ink.Blossom, Ink.BlossomSun), castsShadow: true),
        ];
        _bushes = [island.AddGrove("Bush 1", () => Props.Bush(1, Ink.Red), castsShadow: true), island.AddGrove("Bush 2", () => Props.Bush(2, Ink.Violet * 1.2f), castsShadow: true)];
        _rocks = [island.AddGrove("Rock 1", () => Props.Rock(1), castsShadow: true), island.AddGrove("Rock 5", () => Props.Rock(5), castsShadow: true)];
        _flowers =
        [
            island.AddGrove("Flowers 1", () => Props.Flowers(1, Vector3.One, Ink.Gold), isGrass: true), island.AddGrove("Flowers 2", () => Props.Flowers(2, Ink.Gold, Ink.RoofSun), isGrass: true),
            island.AddGrove("Flowers 3", () => Props.Flowers(3, Ink.Blossom, Ink.Cream), isGrass: true), island.AddGrove("Flowers 4", () => Props.Flowers(4, Ink.Hex(0x8C9CF0), Ink.Cream), isGrass: true),
        ];
        _grass = [island.AddGrove("Grass 1", () => Props.Grass(1), isGrass: true), island.AddGrove("Grass 2", () => Props.Grass(2), isGrass: true)];
    }

    /// <summary>Two kinds of leaf trees, a pine and a cherry.</summary>
    public IReadOnlyList<Grove> Trees { get; }

    /// <summary>Whatever tree belongs there: pines keep together, a cherry stands alone.</summary>
    public void PlantTree(float x, float z)
    {
        bool isPineWood = Noise.Smooth(x * 0.16f + 3, z * 0.16f) > 0.56f;
        var kind = isPineWood ? Trees[2] : _island.Chance(0, 1) < 0.09f ? Trees[3] : _island.Pick(Trees[0], Trees[1]);
        _island.PlantTree(kind, x, z, _island.Chance(0.85f, 1.35f));
    }

    public void PlantBush(float x, float z) => Grow(_island.Pick(_bushes), x, z, 0.7f, 1.2f);
    public void PutRock(float x, float z) => Grow(_island.Pick(_rocks), x, z, 0.35f, 1.15f);

    public void GrowMeadow(int flowers, int grass)
    {
        var plan = _island.Plan;
        _island.Scatter(flowers, 0, (x, z) => plan.Lush(x, z) * GroundPlan.Step(0.5f, 0.72f, Noise.Cloud(x * 0.35f, z * 0.35f + 20)), (x, z) =>
        {
            // Neighbours are mostly of one kind.
            int kind = (int)(Noise.Smooth(x * 0.25f, z * 0.25f) * 3.99f + _island.Chance(0, 0.5f)) % _flowers.Length;
            Grow(_flowers[kind], x, z, 0.8f, 1.3f, Vector3.One);
        });
        _island.Scatter(grass, 0, (x, z) => plan.Lush(x, z) * GroundPlan.Step(0.15f, 0.6f, Noise.Cloud(x * 0.5f, z * 0.5f)),
            (x, z) => Grow(_island.Pick(_grass), x, z, 0.7f, 1.3f, _island.Painting.ColourAt(x, z)));
    }

    private void Grow(Grove grove, float x, float z, float smallest, float largest, Vector3? hue = null) =>
        grove.Add(_island.Plan.At(x, z), _island.Chance(0, 360), _island.Chance(smallest, largest), hue ?? _island.Hue());
}
