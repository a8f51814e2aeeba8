/*
 * Fills an island with trees, bushes, rocks, weeds, flowers, grass and paving stones. The
 * constructor has the IslandBuilder make a grove for each kind, and the other methods choose a
 * grove and add single pieces to it, trees by way of the builder. Noise decides by position what
 * grows where, while the builder's Chance and Pick vary the single piece.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Islands;

/// <summary>What grows on an island, and the stones between.</summary>
public sealed class Flora
{
    private readonly IslandBuilder _island;
    /// <summary>
    /// Flowers must not be empty, since GrowMeadow takes a remainder by their count.
    /// </summary>
    private readonly Grove[] _bushes, _rocks, _flowers, _grass, _weeds;

    public Flora(IslandBuilder island)
    {
        _island = island;
        var land = island.Plan.Land;
        Trees = Grow(land.Trees);
        _bushes = Grow(land.Bushes);
        _rocks = Grow(land.Rocks);
        _flowers = Grow(land.Flowers, isGrass: true);
        _grass = [island.AddGrove("Grass 1", () => Props.Grass(1), isGrass: true), island.AddGrove("Grass 2", () => Props.Grass(2), isGrass: true)];
        _weeds = [island.AddGrove("Weeds 1", () => Fields.Weeds(1), isGrass: true), island.AddGrove("Weeds 2", () => Fields.Weeds(2), isGrass: true)];

        Grove[] Grow((string Name, Func<Shape> Build)[] kinds, bool isGrass = false) =>
            [.. kinds.Select(kind => island.AddGrove(kind.Name, kind.Build, castsShadow: !isGrass, isGrass))];
    }

    /// <summary>Two common kinds, one that keeps to its own kind, and one that stands alone.</summary>
    public IReadOnlyList<Grove> Trees { get; }

    /// <summary>Whatever tree belongs there: pines keep together, a cherry stands alone.</summary>
    public void PlantTree(float x, float z)
    {
        bool isPineWood = Noise.Smooth(x * 0.16f + 3, z * 0.16f) > 0.56f;
        // The indices are fixed, so a land has to list at least four trees, in this order.
        var kind = isPineWood ? Trees[2] : _island.Chance(0, 1) < 0.09f ? Trees[3] : _island.Pick(Trees[0], Trees[1]);
        _island.PlantTree(kind, x, z, _island.Chance(0.85f, 1.35f), _island.Plan.Land.TreesLean + _island.Chance(-14, 14));
    }

    public void PlantBush(float x, float z) => Grow(_island.Pick(_bushes), x, z, 0.7f, 1.2f);
    public void PutRock(float x, float z) => Grow(_island.Pick(_rocks), x, z, 0.35f, 1.15f);

    public void AddWeed(float x, float z) => Grow(_island.Pick(_weeds), x, z, 0.7f, 1.25f);

    public void GrowMeadow(int flowers, int grass)
    {
        var plan = _island.Plan;
        _island.Scatter(flowers, 0, (x, z) => plan.Lush(x, z) * GroundPlan.Step(0.5f, 0.72f, Noise.Cloud(x * 0.35f, z * 0.35f + 20)), (x, z) =>
        {
            // Neighbours are mostly of one kind.
            int kind = (int)(Noise.Smooth(x * 0.25f, z * 0.25f) * 3.99f + _island.Chance(0, 0.5f)) % _flowers.Length;
            // Noise of 0.5 gives 1.995 and up to 0.5 more, so kind 1 or 2; the remainder wraps
            // what runs past the last kind.
            Grow(_flowers[kind], x, z, 0.8f, 1.3f, Vector3.One);
        });
        _island.Scatter(grass, 0, (x, z) => plan.Lush(x, z) * GroundPlan.Step(0.15f, 0.6f, Noise.Cloud(x * 0.5f, z * 0.5f)),
            (x, z) =>
            {
                // A tuft takes the colour of the ground under it. More red than green marks soil,
                // but pale sandy ground, with green from 0.55 up, keeps its colour.
                var ground = _island.Painting.ColourAt(x, z);
                // No brown grass at the edge of a field.
                Grow(_island.Pick(_grass), x, z, 0.7f, 1.3f, ground.X > ground.Y && ground.Y < 0.55f ? Ink.GrassDeep : ground);
            });
    }

    /// <summary>Flat stones lie in the paths, in groups, as far as somebody got with them.</summary>
    public void PavePaths()
    {
        const float apart = 0.46f;
        var plan = _island.Plan;
        // Without ToArray each Pick could run the query again and add new groves.
        var stones = Enumerable.Range(1, 3).Select(seed => _island.AddGrove($"Paving stone {seed}", () => Props.PavingStone(seed))).ToArray();
        // Cells to each side of the middle: a plan of 60 gives 24 / 0.46, so 52.
        int reach = (int)(plan.Size * 0.4f / apart);
        for (int row = -reach; row <= reach; row++)
            for (int column = -reach; column <= reach; column++)
            {
                // Odd rows shift by half a cell; below zero the remainder is -1, so they shift the
                // other way and still alternate.
                float x = (column + row % 2 * 0.5f + 0.4f * Noise.Hash(column, row)) * apart, z = (row + 0.4f * Noise.Hash(row, column)) * apart;
                // The share of cells that may get a stone runs from 0.03 to 0.88 with the cloud.
                // Whatever claims ground must have done so before this.
                if (Noise.Hash(column + 9, row) > 0.03f + 0.85f * GroundPlan.Step(0.54f, 0.7f, Noise.Cloud(x * 0.4f + 60, z * 0.4f))
                    || plan.PathDistance(x, z) > 0.55f || plan.Shore(x, z) < 3 || _island.IsTaken(x, z, 0.25f))
                    continue;
                _island.Pick(stones).Add(
                    plan.At(x, z), _island.Chance(0, 360), _island.Chance(0.7f, 1.15f), Ink.Mix(plan.Land.Paving, plan.Land.PathDry, _island.Chance(0, 0.6f)));
            }
    }

    private void Grow(Grove grove, float x, float z, float smallest, float largest, Vector3? hue = null) =>
        grove.Add(_island.Plan.At(x, z), _island.Chance(0, 360), _island.Chance(smallest, largest), hue ?? _island.Hue());
}
