using Tavro.Content.Models;
using Tavro.Engine;

namespace Tavro.Content.Islands;

/// <summary>Pawport: a harbour town made of what the sea has brought.</summary>
internal static class Pawport
{
    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var town = new DrawnIsland("pawVillage", seed: 34);
        yield return 0.5f;
        town.Grow(flowers: 1000, grass: 2600);
        town.AddAir(new Drifting(Ink.Gold, Ink.RoofSun) { Count = 12 });
        yield return 0.9f;
        roots.AddRange(town.Roots);
        roots.Add(LooseThings.Gather(town.Roots));
    }
}
