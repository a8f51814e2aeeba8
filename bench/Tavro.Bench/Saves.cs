/*
 * Fills one save with 4000 placed things and 12 full chests, then times turning it into bytes and
 * writing it out. No island is loaded: the data is opened and the records are added straight to
 * the selected player's save. That save exists only after the user data is initialised with a
 * slot, so that comes first. All files go to a temporary folder that is deleted at the end.
 */
using Tavro.Content;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Game;

namespace Tavro.Bench;

/// <summary>
/// How long the game stands still while it is kept, each minute: with the things of a long game, a field full of crops and chests full of items.
/// </summary>
internal static class Saves
{
    private const int Things = 4000, Chests = 12;

    public static void Measure()
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("tavro").FullName;
        using var game = new GameLoop(seed: 1, Controls.Table);
        game.Input.Connect(new Device(DeviceKind.Keyboard));
        GameData.Open(game);
        new TavroUserData().Init(0, "bench");
        var save = TavroUserData.GetSelectedPlayerData()!;
        save.AddNewPlayer("P_0", 0, "Juno", "player_juno", null);
        save.InitializeAchievementData();
        // Each thing gets its own number and its own id, field_0 to field_3999, so none takes the
        // place of another.
        for (int i = 0; i < Things; i++)
            save.Islands.AddNewIslandInteractableObject(
                new SceneObject("thing").Add(new TavroInteractableObjectBuilding()), null, default, 0, "thunderbunnFarm", i, $"field_{i}");
        for (int chest = 0; chest < Chests; chest++)
        {
            save.Items.AddInventoryData($"ChestInventory_{chest}", SOGameConfig.core.MAX_INVENTORY_CHEST_SLOTS, SOGameConfig.core.MAX_INVENTORY_CHEST_SLOTS);
            // One of each item up to the number of slots, so a chest is full only if the database
            // has at least that many items.
            foreach (var item in SOGameDatabase.core.allItemData.Take(SOGameConfig.core.MAX_INVENTORY_CHEST_SLOTS))
                save.Items.GetNewItemData($"ChestInventory_{chest}", item, 1);
        }
        Console.WriteLine($"a save of {save.GetSavePlayerDataByteArray().Length / 1024} KB");
        Stopwatches.Print("the save as bytes", 100, () => save.GetSavePlayerDataByteArray());
        // Covers what the line before measures and the writing as well, so the difference between
        // the two is about the cost of the writing.
        Stopwatches.Print("the same written at once", 100, () => save.SaveNow());
        Directory.Delete(DataFolder.Path, recursive: true);
    }
}
