/*
 * Steps the whole game without a window or a renderer and prints the time of a step in four
 * situations, one after the other in the same game. Every change of island goes through Arrive, so
 * that loading and the opening picture stay out of the numbers. The order matters: the dropped
 * items come after the plain farm, and the crowd is woken only once its island is active. Saves go
 * to a temporary folder, which is deleted at the end.
 */
using Tavro.Content;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Game;

namespace Tavro.Bench;

/// <summary>One step of the real game: two players on their farm, in the village and in a fight, one of them walking.</summary>
internal static class Farm
{
    private const int Patience = 60 * 60;

    public static void Measure()
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("tavro").FullName;
        using var game = new GameLoop(seed: 1, Controls.Table);
        game.Input.Connect(new Device(DeviceKind.Keyboard));
        GameScenes.Open(game);
        NewGame.SkipPrologue();
        TavroGameData.TOTAL_PLAYER = 2;
        TavroGameData.disableAutoRunEvent = true;
        TavroGameData.CurrentSaveSlotID = "bench";
        game.Step();
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        Arrive(game);
        // Pushed once and not released, so the first player is the one who walks.
        game.Input.Players[0].Push("MoveX", 0.3f);
        Stopwatches.Print("a step: two players on their farm", 2000, game.Step);
        // Seeds without loot, or whose loot has no such item, drop out in OfType, which passes
        // over null.
        foreach (var item in SOGameDatabase.core.allFarmSeedData.Select(seed => seed.loot?.item).OfType<SOItemData>())
            TavroItemObject.Spawn(item, 1, new(-20, 1, -20));
        Stopwatches.Print("the same with things on the ground", 2000, game.Step);
        TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("pawVillage")!));
        Arrive(game);
        Stopwatches.Print("a step: two players in the village", 2000, game.Step);
        TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(Crowd.Island)!));
        Arrive(game);
        Crowd.Wake();
        Stopwatches.Print("a step: 40 strays against two players", 2000, game.Step);
        Directory.Delete(DataFolder.Path, recursive: true);
    }

    private static void Arrive(GameLoop game)
    {
        // One step lets the journey just asked for begin. Without it the check below could still
        // see the island being left and end at once.
        game.Step();
        // Gives up after 3600 steps, so that an island that does not come up cannot hold the bench
        // for ever.
        for (int i = 0; i < Patience && (TavroWorldMgr.core is not { IsActivated: true } || TavroGameData.IsIslandGeneratingAndTransitioning()); i++)
            game.Step();
        for (int i = 0; i < 300; i++)      // the picture opens
            game.Step();
    }
}
