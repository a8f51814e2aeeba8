namespace Tavro.Game;

/// <summary>What the running game says of a definition.</summary>
public static class DefinitionsInPlay
{
    extension(SOItemData item)
    {
        /// <summary>How many it holds there.</summary>
        public int GetSavedQuantity(string inventoryID) => TavroUserData.GetSelectedPlayerData()?.Items.GetSavedItemQuantity(inventoryID, item) ?? 0;

        /// <summary>The whole text of its tooltip; it is the same for every player.</summary>
        public string GetAutomatedDescription() =>
            item.Describe(static sold => TavroUserData.GetSelectedPlayerData()?.Counts.GetSoldItemSaveData(sold.id)?.count >= 1);
    }

    extension(SOIslandSpawnerData spawner)
    {
        /// <summary>Its errand stands as it asks for.</summary>
        public bool IsObjectiveStateValid() => spawner is not { spawnObjectBasedOnObjectiveState: true, objectiveData: { } objective }
            || TavroUserData.GetSelectedPlayerData()?.IsObjectiveState(objective.id, spawner.objectiveState) == true;
    }
}
