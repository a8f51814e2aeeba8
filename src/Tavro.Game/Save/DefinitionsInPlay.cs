namespace Tavro.Game;

/// <summary>What the running game says of a definition.</summary>
public static class DefinitionsInPlay
{
    extension(SOItemData item)
    {
        /// <summary>How many it holds there.</summary>
        public int GetSavedQuantity(string inventoryID) => TavroUserData.GetSelectedPlayerData()?.Items.GetSavedItemQuantity(inventoryID, item) ?? 0;

        /// <summary>The whole text of its tooltip; it is the same for every player.</summary>
        public string GetAutomatedDescription() => item.Describe(IsPriceKnown);

        /// <summary>The same for a card that shows its price in a place of its own.</summary>
        public string DescribeWithoutPrice() => item.Describe(other => other != item && IsPriceKnown(other));
    }

    extension(SOIslandSpawnerData spawner)
    {
        /// <summary>Its errand stands as it asks for.</summary>
        public bool IsObjectiveStateValid() => spawner is not { spawnObjectBasedOnObjectiveState: true, objectiveData: { } objective }
            || TavroUserData.GetSelectedPlayerData()?.IsObjectiveState(objective.id, spawner.objectiveState) == true;
    }

    private static bool IsPriceKnown(SOItemData item) => TavroUserData.GetSelectedPlayerData()?.Counts.GetSoldItemSaveData(item.id)?.count >= 1;
}
