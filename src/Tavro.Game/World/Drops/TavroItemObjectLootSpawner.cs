using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Lets things pop out one after the other, as they come to hand.</summary>
public static class TavroItemObjectLootSpawner
{
    private const float Each = 0.15f;

    /// <param name="owner">Who was given it and has no room: it waits for him.</param>
    public static void Drop(Vector3 place, IReadOnlyList<(SOItemData Item, int Quantity)> loot, TavroPlayer? owner = null, float delay = 0)
    {
        (SOItemData Item, int Quantity)[] mixed = [.. loot];
        GameLoop.Current.Random.Shuffle<(SOItemData, int)>(mixed);
        for (int i = 0; i < mixed.Length; i++)
            TavroItemObject.Spawn(mixed[i].Item, mixed[i].Quantity, place, ignored: owner, delay: delay + i * Each, waits: owner != null);
    }
}
