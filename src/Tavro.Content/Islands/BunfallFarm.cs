using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>Bunfall Farm: home, two fields, and a bun that nobody can lift.</summary>
internal static class BunfallFarm
{
    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var farm = new DrawnIsland("thunderbunnFarm", seed: 21);
        yield return 0.3f;

        // The upper field is all stones until somebody builds a glass house beside it and moves them out.
        var fields = farm.File.Blocks('+').OrderBy(block => block.Min.Y).ToList();
        var greenhouse = farm["site_greenhouse"].Find<TavroInteractableObjectBuilder>()!;
        farm.AddField("area_second", fields[0].Min, fields[0].Max, openedBy: greenhouse);
        Vector2 size = fields[0].Max - fields[0].Min, middle = (fields[0].Min + fields[0].Max) / 2;
        greenhouse.Rubble = new("rubble")
        {
            LocalPosition = new(middle.X, greenhouse.Site.Position.Y, middle.Y),
            Components = { new Model(Kit.Mesh("Rubble", () => Fields.Rubble(size.X, size.Y))) },
        };
        farm.Roots.Add(greenhouse.Rubble);
        farm.AddField("area_home", fields[^1].Min, fields[^1].Max);
        yield return 0.5f;
        farm.Grow(flowers: 900, grass: 2300);
        farm.AddAir(new Drifting(Ink.RoofSun, Ink.Gold, Ink.LeafSun) { Count = 16 });
        yield return 0.9f;
        roots.AddRange(farm.Roots);
        roots.Add(LooseThings.Gather(farm.Roots));
    }
}
