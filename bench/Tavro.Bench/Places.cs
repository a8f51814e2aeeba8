/*
 * Drives a real game in a window to the places where players spend time and measures the frames
 * there. Measure goes through a fixed list of situations, each built on the one before, so their
 * order cannot be changed freely. MeasureIslands sets a character down on a grid over each island
 * and looks for the dearest spot. Both start with Open and Begin and end with Close; travel is
 * followed by Arrive, because the helpers below it read the static managers of the active island.
 */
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
        var (host, game) = Open();
        Console.WriteLine($"{"a picture of",-34}{"median",8}    {"1 in 10",8}    {"processor",9}");

        Begin(host, game, players: 1);
        Show("the farm, 30 crops, noon", () => { GoTo(57, 33); Plant(); JumpTime(Noon); });
        // Each call moves the patch back by 3, the depth of its three rows, so the patches from -3
        // to -18 join the first without lying on it.
        Show("the farm, 200 crops, noon", () => { for (int i = 1; i < 7; i++) Plant(3 * i); });
        Show("the open bag", () => game.Input.Players[0].Tap("OpenMenu"));
        // The second tap closes the bag that the situation before has opened.
        Show("the farm at night", () => { game.Input.Players[0].Tap("OpenMenu"); GoTo(52, 38); JumpTime(Night); });
        Show("the village in rain", () =>
        {
            JumpTime(Noon);
            TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("pawVillage")!));
            Arrive(game);
            GoTo(56, 36);
            TavroUIDayAndNightTime.core!.ChangeWeather(TGC.Weather.Rainy);
        });
        Show("the Cellar", () =>
        {
            TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("lostPropertyCellar")!));
            Arrive(game);
        });
        TavroGameFlow.BackToTitleScreen();
        // The second game starts from the title, so the return to it has to be complete before
        // devices are handed to a second player.
        while (TavroTitleScreenController.core == null || TavroGameData.IsIslandGeneratingAndTransitioning())
            game.Step();
        TavroPlatformControllerMgr.core!.GiveSecondPlayerDevices();
        Begin(host, game, players: 2);
        Show("two players on their farm", () => { GoTo(57, 33); GoTo(63, 38, player: 1); JumpTime(Noon); });
        Show("two players far apart", () => { GoTo(50, 28); GoTo(70, 44, player: 1); });
        Show("40 strays against two players", () =>
        {
            TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(Crowd.Island)!));
            Arrive(game);
            Crowd.Wake();
        });
        Close(host, game);

        void Show(string what, Action enter)
        {
            enter();
            // Eight seconds of game pass before anything is drawn, so that what the change of
            // place set off can settle.
            Run(game, 8);
            // At least ten frames are drawn unmeasured, then more for as long as icons are still
            // wanted, up to 300. The drawing of icons would otherwise fall into the measured
            // frames.
            for (int i = 0; i < 10 || game.Interface.Icons.AreWanted && i < IconPatience; i++)
                host.RunFrame(Frame, null);
            Stopwatches.PrintPictures(what, Count, () => host.RunFrame(Frame, null));
            if (folder != null)
                host.RunFrame(Frame, Path.Combine(folder, what.Replace(" ", "-").Replace(",", "") + ".png"));
        }
    }

    /// <summary>Walks over whole islands, and names the place on each where a picture takes the most.</summary>
    /// <param name="only">Their ids; none for all.</param>
    public static void MeasureIslands(string[] only)
    {
        const int each = 8;
        const float apart = 11;
        var (host, game) = Open();
        Console.WriteLine($"{"the processor time of a picture",-34}{"mean",8}    {"most",8}");
        Begin(host, game, players: 1);
        foreach (var island in SOGameDatabase.core.allIslandData)
        {
            // Dungeons are passed over even when they are asked for by id. An empty list lets all
            // other islands through.
            if (island.islandType == TGC.IslandType.Dungeon || only.Length > 0 && !only.Contains(island.id))
                continue;
            TavroIslandTeleporter.Travel(new(island));
            Arrive(game);
            JumpTime(Noon);
            // The character is about to be set down all over the island and could land on a way
            // out, which would end the measuring of this island.
            foreach (var way in game.Scenes.All<TavroIslandTeleporter>())
                way.DisablePortal();
            var plan = DrawnPlan.Of(island.id);
            List<(double Time, float X, float Z)> found = [];
            // Samples lie in the middle of squares 11 wide. With a size of 64 they fall at 15.5,
            // 26.5 and so on to 70.5, six to a side.
            for (float x = 10 + apart / 2; x < 10 + plan.Size; x += apart)
                for (float z = 10 + apart / 2; z < 10 + plan.Size; z += apart)
                {
                    var place = plan.World(x, z);
                    // Points for which the navigation finds no place to stand are left out, so an
                    // island can end with no samples at all.
                    if (!game.Navigation.Nearest(plan.At(place.X, place.Y), 1, out var free))
                        continue;
                    TavroPlayerController.core!.players[0].character!.Teleport(free);
                    Run(game, 1.5f);
                    host.RunFrame(Frame, null);
                    // Others on this machine only ever add to it: the cheapest of a few is nearest to the truth.
                    found.Add((Enumerable.Range(0, each).Min(_ =>
                    {
                        // Processor time of the whole process, not the clock: work on other
                        // threads counts, and waiting does not.
                        var before = Environment.CpuUsage.TotalTime;
                        host.RunFrame(Frame, null);
                        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
                    }), x, z));
                }
            // Average and Max throw on an empty list, hence the check. Max compares the tuples by
            // their first item, the time, so its X and Z belong to the dearest spot.
            if (found.Count > 0)
                Console.WriteLine($"{island.id,-34}{found.Average(static row => row.Time),8:F1} ms {found.Max().Time,8:F1} ms at {found.Max().X}, {found.Max().Z} of its drawing{Stopwatches.Load}");
        }
        Close(host, game);
    }

    private static (DesktopHost, GameLoop) Open()
    {
        // Set before the game is made, so that this run keeps its files in a new folder of its
        // own, which Close deletes.
        DataFolder.Path = Directory.CreateTempSubdirectory("tavro").FullName;
        var host = new DesktopHost("Tavro places", new Resolution(1280, 720)) { JudgesSpeed = false };
        var game = new GameLoop(seed: 1, Controls.Table);
        game.Sound.Bank = new SoundBank(CueList.All);
        host.Show(game);
        GameScenes.Open(game);
        NewGame.SkipPrologue();
        return (host, game);
    }

    private static void Close(DesktopHost host, GameLoop game)
    {
        Directory.Delete(DataFolder.Path, recursive: true);
        // The game goes before the host that shows it, the reverse of the order in which Open made
        // them.
        game.Dispose();
        host.Dispose();
    }

    private static void Begin(DesktopHost host, GameLoop game, int players)
    {
        TavroGameData.TOTAL_PLAYER = players;
        TavroGameData.disableAutoRunEvent = true;
        // The number of players is part of the slot, so the game for two does not pick up the save
        // of the game for one.
        TavroGameData.CurrentSaveSlotID = $"bench{players}";
        Run(game, 1);
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        Arrive(game);
        host.Renderer.Quality = Quality.Software;
        // With a cap or vertical sync the clock would mostly count the waiting for the screen.
        host.Window.FrameCap = 0;
        host.Window.VSync = 0;
    }

    private static void Arrive(GameLoop game)
    {
        // Half a second for the journey to begin, so that the loop below does not take the island
        // being left for the new one.
        Run(game, 0.5f);
        while (TavroWorldMgr.core is not { IsActivated: true } || TavroGameData.IsIslandGeneratingAndTransitioning())
            game.Step();
        Run(game, 5);
    }

    private static void Run(GameLoop game, float seconds)
    {
        // Counts time of the game, not of the clock: the steps follow each other as fast as they
        // can, and nothing is drawn.
        for (double time = 0; time < seconds; time += GameLoop.StepTime)
            game.Step();
    }

    private static void JumpTime(float time) => TavroUIDayAndNightTime.core!.JumpTime(time);

    private static void GoTo(float x, float z, int player = 0)
    {
        // The coordinates are those of the island's drawing, turned into world ones by its plan.
        // The plan gives two numbers, of which Y is the world's z.
        var place = DrawnPlan.Of(TavroIslandManager.core!.currentIslandSOData!.id).World(x, z);
        TavroPlayerController.core!.players[player].character!.Teleport(new Vector3(place.X, 0, place.Y));
    }

    /// <summary>Three rows of crops, one of each kind at each age.</summary>
    private static void Plant(int row = 0)
    {
        var (world, at) = (TavroWorldMgr.core!, TavroPlayerController.core!.players[0].character!.Object.Position);
        foreach (var (index, seed) in SOGameDatabase.core.allFarmSeedData.Index())
            for (int stage = 0; stage < 3; stage++)
            {
                // Kinds lie side by side along x and ages behind each other along z. With row 0
                // the ages stand at 1.5, 2.5 and 3.5 from the player, with row 3 at -1.5, -0.5 and
                // 0.5.
                var plot = world.MakePlot(at + new Vector3(index - 4.5f, 0, 1.5f + stage - row));
                plot.Plant(seed);
                // The three ages get the whole harvest time, half of it and none.
                plot.interactableObjectSaveData!.payoutElapsed = seed.harvestTime * (2 - stage) / 2;
                plot.SetWatered();
            }
    }
}
