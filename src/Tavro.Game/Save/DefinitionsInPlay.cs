namespace Tavro.Game;

/// <summary>What the running game says of a definition.</summary>
public static class DefinitionsInPlay
{
    extension(SOItemData item)
    {
        /// <summary>How many it holds there.</summary>
        public int GetSavedQuantity(string inventoryID) => TavroUserData.GetSelectedPlayerData()?.Items.GetSavedItemQuantity(inventoryID, item) ?? 0;
    }

    extension(SOIslandSpawnerData spawner)
    {
        /// <summary>Its errand stands as it asks for.</summary>
        public bool IsObjectiveStateValid() => spawner is not { spawnObjectBasedOnObjectiveState: true, objectiveData: { } objective }
            || TavroUserData.GetSelectedPlayerData()?.IsObjectiveState(objective.id, spawner.objectiveState) == true;
    }
}
