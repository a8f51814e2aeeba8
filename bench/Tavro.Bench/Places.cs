using System.Numerics;
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Stories;
using Tavro.Content.Islands;
using Tavro.Content.Sounds;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Host;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Bench;

/// <summary>What a picture takes where players spend their days, with the setting for machines without a graphics card.</summary>
internal static class Places
{
    private const int Count = 60, IconPatience = 300;
    private const float Frame = 1 / 30f, Noon = 42_000, Night = 75_000;

    /// <param name="folder">Keeps a picture of each place there.</param>
    public static void Measure(string? folder)
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("tavro").FullName;
        using var host = new DesktopHost("Tavro places", new Resolution(1280, 720)) { JudgesSpeed = false };
        using var game = new GameLoop(seed: 1, Controls.Table);
        game.Sound.Bank = new SoundBank(CueList.All);
        host.Show(game);
        GameScenes.Open(game);
        NewGame.SkipPrologue();
        Console.WriteLine($"{"a picture of",-34}{"median",8}    {"1 in 10",8}    {"processor",9}");

        Begin(players: 1);
        Show("the farm, 30 crops, noon", () => { GoTo(57, 33); Plant(); JumpTime(Noon); });
        Show("the farm, 200 crops, noon", () => { for (int i = 1; i < 7; i++) Plant(3 * i); });
        Show("the open bag", () => game.Input.Players[0].Tap("OpenMenu"));
        Show("the farm at night", () => { game.Input.Players[0].Tap("OpenMenu"); GoTo(52, 38); JumpTime(Night); });
        Show("the village in rain", () =>
        {
            JumpTime(Noon);
            TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("pawVillage")!));
            Arrive();
            GoTo(56, 36);
            TavroUIDayAndNightTime.core!.ChangeWeather(TGC.Weather.Rainy);
        });
        TavroGameFlow.BackToTitleScreen();
        while (TavroTitleScreenController.core == null || TavroGameData.IsIslandGeneratingAndTransitioning())
            game.Step();
        TavroPlatformControllerMgr.core!.GiveSecondPlayerDevices();
        Begin(players: 2);
        Show("two players on their farm", () => { GoTo(57, 33); GoTo(63, 38, player: 1); JumpTime(Noon); });
        Show("two players far apart", () => { GoTo(50, 28); GoTo(70, 44, player: 1); });
        Directory.Delete(DataFolder.Path, recursive: true);

        void Begin(int players)
        {
            (TavroGameData.TOTAL_PLAYER, TavroGameData.disableAutoRunEvent, TavroGameData.CurrentSaveSlotID) = (players, true, $"bench{players}");
            Run(1);
            TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
            Arrive();
            host.Renderer.Quality = Quality.Software;
            (host.Window.FrameCap, host.Window.VSync) = (0, false);
        }

        void Arrive()
        {
            Run(0.5f);
            while (TavroWorldMgr.core is not { IsActivated: true } || TavroGameData.IsIslandGeneratingAndTransitioning())
                game.Step();
            Run(5);
        }

        void Run(float seconds)
        {
            for (double time = 0; time < seconds; time += GameLoop.StepTime)
                game.Step();
        }

        void Show(string what, Action enter)
        {
            enter();
            Run(8);
            for (int i = 0; i < 10 || game.Interface.Icons.AreWanted && i < IconPatience; i++)
                host.RunFrame(Frame, null);
            Stopwatches.PrintPictures(what, Count, () => host.RunFrame(Frame, null));
            if (folder != null)
                host.RunFrame(Frame, Path.Combine(folder, what.Replace(" ", "-").Replace(",", "") + ".png"));
        }
    }

    private static void JumpTime(float time) => TavroUIDayAndNightTime.core!.JumpTime(time);

    private static void GoTo(float x, float z, int player = 0)
    {
        var place = new DrawnPlan(TavroIslandManager.core!.currentIslandSOData!.id).World(x, z);
        TavroPlayerController.core!.players[player].character!.Teleport(new Vector3(place.X, 0, place.Y));
    }

    /// <summary>Three rows of crops, one of each kind at each age.</summary>
    private static void Plant(int row = 0)
    {
        var (world, at) = (TavroWorldMgr.core!, TavroPlayerController.core!.players[0].character!.Object.Position);
        foreach (var (index, seed) in SOGameDatabase.core.allFarmSeedData.Index())
            for (int stage = 0; stage < 3; stage++)
            {
                var plot = world.MakePlot(at + new Vector3(index - 4.5f, 0, 1.5f + stage - row));
                plot.Plant(seed);
                plot.interactableObjectSaveData!.payoutElapsed = seed.harvestTime * (2 - stage) / 2;
                plot.SetWatered();
            }
    }
}
