/*
 * Opens a window and times whole frames of one scene under many quality settings, then of the farm
 * of a new game under two. The local Print does the measuring: it sets the quality on the shared
 * renderer, draws 90 frames and prints a fast one and the median. The look island must be the
 * current scene before the first Print, and the farm must be active before the last two, so each
 * is stepped to readiness first.
 */
using System.Diagnostics;
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Stories;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Host;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Bench;

/// <summary>What a picture of the look scene takes, by quality and by feature.</summary>
internal static class Frames
{
    private const int Count = 90;

    public static void Measure()
    {
        using var host = new DesktopHost("Tavro frames", new Resolution(1280, 720)) { JudgesSpeed = false };
        using var game = new GameLoop(seed: 1, Controls.Table);
        game.Scenes.Register(LookIsland.Scene, LookIsland.Build);
        host.Show(game);
        game.Scenes.Load(LookIsland.Scene);
        while (game.Scenes.Current != LookIsland.Scene)
            game.Step();

        // The base for the lines marked with a plus. Each of them changes one feature of this and
        // not of the line before, so its time less that of "lowest" is the price of that feature
        // alone.
        var lowest = Quality.Software with { Shadows = ShadowQuality.Off, Grass = 0.1f, Bloom = false, AmbientShade = false };
        Print("lowest", lowest, Skies.Day);
        Print("+ ambient shade", lowest with { AmbientShade = true }, Skies.Day);
        Print("+ bloom", lowest with { Bloom = true }, Skies.Day);
        Print("+ half the grass", lowest with { Grass = 0.5f }, Skies.Day);
        Print("+ shadows", lowest with { Shadows = ShadowQuality.Low }, Skies.Day);
        Print("software preset, day", Quality.Software, Skies.Day);
        Print("software preset, night", Quality.Software, Skies.Night);
        Print("software preset, rain", Quality.Software, Skies.Rain);
        Print("low", Quality.Low, Skies.Day);
        Print("medium", Quality.Medium, Skies.Day);
        Print("high", Quality.High, Skies.Day);

        // The farm of a new game, with all that a game has around it.
        DataFolder.Path = Directory.CreateTempSubdirectory("tavro").FullName;
        GameScenes.Open(game);
        NewGame.SkipPrologue();
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        // The world must be active and the transition over; otherwise the frames of the loading
        // would be measured in place of the farm.
        while (TavroWorldMgr.core is not { IsActivated: true } || TavroGameData.IsIslandGeneratingAndTransitioning())
            game.Step();
        Print("farm, lowest", lowest, Skies.Day);
        Print("farm, software preset", Quality.Software, Skies.Day);

        void Print(string what, Quality quality, Sky sky)
        {
            host.Renderer.Quality = quality;
            var times = new List<double>();
            for (int i = 0; i < Count; i++)
            {
                // Set anew before each frame and before the clock starts, so every frame is drawn
                // under the sky asked for and setting it costs nothing in the result.
                game.Scenery.Sky = sky;
                long start = Stopwatch.GetTimestamp();
                host.RunFrame();
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            times.Sort();
            // Sorted from fast to slow, index 18 of 90 is the time that a fifth of the frames stay
            // under, and index 45 is the median. The first is less disturbed by other work on the
            // machine.
            Console.WriteLine($"{what,-30}{times[Count / 5],7:F1} ms   (median {times[Count / 2]:F1})");
        }
    }
}
