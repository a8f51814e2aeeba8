/*
 * Answers questions about objects and loot on the islands by searching the lists of the save, and
 * changes nothing. An island id is part of each search, since records of all islands share one
 * list.
 */
using System.Numerics;
using Tavro.Game;
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Shelf;

/// <summary>The save: what stands and lies on the islands.</summary>
public static class TavroSavePlayerWorld
{
    /// <summary>
    /// Leaves room for rounding only. From a coordinate of 128 on, neighbouring floats lie further
    /// apart than this, so there the values must be equal.
    /// </summary>
    private const float SamePlace = 1e-5f;

    extension(TavroSavePlayer save)
    {
        /// <summary>What stands exactly there.</summary>
        public IslandInteractableObjectSaveData? GetIslandInteractableObjectSaveData(Vector3 position, string islandID) =>
            save.Islands.islandInteractableObjectSaveData.Find(record =>
                record.islandID == islandID && Vector3.Distance(record.interactablePosition, position) < SamePlace);

        public int GetTotalOwnedIslandInteractableObjectSaveData(string _intObjectId, string islandID) =>
            save.Islands.islandInteractableObjectSaveData.Count(record => record.islandID == islandID && record.interactableObjectSOData?.id == _intObjectId);

        public bool IsIDIslandLootAlreadyExist(string id, string islandId) =>
            save.Islands.allLootSaveData.Exists(loot => loot.saveId == id && loot.islandID == islandId);
    }

    /// <summary>
    /// The casts cut fractions off towards zero: position (1.9, -0.5, 3.2) turned by (0, 90, 0)
    /// gives id_1_0_3_0_90_0.
    /// </summary>
    extension(TavroSavePlayer)
    {
        /// <summary>A name for whatever stands there, turned like this.</summary>
        public static string GetEncodedIdBasedOnPositionAndEulerAngle(Vector3 position, Vector3 eulerAngle) =>
            $"id_{(int)position.X}_{(int)position.Y}_{(int)position.Z}_{(int)eulerAngle.X}_{(int)eulerAngle.Y}_{(int)eulerAngle.Z}";
    }
}
