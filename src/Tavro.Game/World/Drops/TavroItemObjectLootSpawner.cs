using System.Numerics;

namespace Tavro.Game;

/// <summary>Lets things pop out one after the other.</summary>
public static class TavroItemObjectLootSpawner
{
    private const float Each = 0.15f;

    public static void Drop(Vector3 place, IReadOnlyList<(SOItemData Item, int Quantity)> loot, TavroPlayer? ignored = null, float delay = 0)
    {
        for (int i = 0; i < loot.Count; i++)
            TavroItemObject.Spawn(loot[i].Item, loot[i].Quantity, place, ignored: ignored, delay: delay + i * Each);
    }
}
