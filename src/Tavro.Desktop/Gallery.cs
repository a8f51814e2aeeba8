/*
 * Starts a real game, brings it to a loaded island, then opens each wanted screen of
 * GallerySamples in turn and writes a numbered PNG of it. Run reads the wishes, calls Begin once
 * to load the world and dress the players, and loops over the screens; after each picture
 * everything opened is closed again, so the next starts from a clean view. Time passes only
 * through Play, which advances the game, and through single frames of the host.
 */
using System.Globalization;
using Tavro.Backend;
using Tavro.Engine;
using Tavro.Engine.Host;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>Opens the menus one after the other over a running game, filled with made-up things, and keeps their pictures.</summary>
internal sealed class Gallery(DesktopHost host, GameLoop game, string folder)
{
    private const float Frame = 1 / 20f;
    private const int SettlingFrames = 6, MostWaiting = 4000;

    /// <summary>
    /// Just two parts around a small x are accepted: "1280x720" gives 1280 by 720, while "1280"
    /// alone ends in the FormatException.
    /// </summary>
    private static Resolution Size(string text) =>
        text.Split('x') is [var width, var height] ? new(Number(width), Number(height)) : throw new FormatException($"'{text}' is no size: write 1280x720.");

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <param name="wishes">Window, players, size of texts, language, and the numbers of the screens; none means all.</param>
    public int Run(string[] wishes)
    {
        int players = wishes.Length > 1 ? Number(wishes[1]) : 1;
        float scale = wishes.Length > 2 ? float.Parse(wishes[2], CultureInfo.InvariantCulture) : 1;
        string language = wishes.Length > 3 ? wishes[3] : "en";
        int[] only = [.. wishes.Skip(4).Select(Number)];
        Directory.CreateDirectory(folder);
        host.JudgesSpeed = false;
        host.Renderer.Quality = Quality.Software;
        Begin(players);
        if (wishes.Length > 0)
            host.Window.Show(Size(wishes[0]));      // the options have just set their own
        game.Interface.UserScale = scale;
        game.Terms.Use(language);
        foreach (var (index, screen) in GallerySamples.Screens.Index())
        {
            // && binds tighter than ||, so there are two separate reasons to skip. Given numbers
            // pick screens counted from 1, even ones not meant for two; without numbers, a run
            // with two players leaves those out.
            if (only.Length > 0 && !only.Contains(index + 1) || players > 1 && !screen.IsForTwo && only.Length == 0)
                continue;
            // ToArray makes the screens open here and now, as the query is lazy. Player menus open
            // as a side effect and give null, which OfType drops, so only screens that must be
            // closed by hand remain.
            var widgets = TavroPlayerController.core!.players.Take(screen.IsForTwo ? 2 : 1).Select(screen.Open).OfType<Widget>().ToArray();
            foreach (var read in game.Interface.Screens.Where(other => other.Order == UIKit.HudOrder))
                read.Active = !screen.IsAlone;
            host.RunFrame(Frame, null);      // keys choose only what has its place
            Play(3.2f);
            TakePicture(Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{index + 1:00}-{screen.Name}.png")));
            foreach (var widget in widgets)
                ((Screen)widget).Close();
            // Goes through a copy, since deactivating a menu may change the list.
            foreach (var menu in TavroGameState.activeMenus.ToArray())
                menu.Deactivate();
            foreach (var player in TavroPlayerController.core!.players)
            {
                player.activePlayerMenu?.Deactivate();
                player.gamepadUISelectionMgr.SetActiveItem(null);
            }
            Play(0.1f);
        }
        return 0;
    }

    private void Begin(int players)
    {
        TavroGameData.disableAutoRunEvent = true;
        TavroGameData.TOTAL_PLAYER = players;
        Play(0.5f);
        TavroGameData.CurrentSaveSlotID = "gallery";
        if (players > 1)
            TavroPlatformControllerMgr.core!.GiveSecondPlayerDevices();
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        // Waits for the world, the first character and the island to be ready, at most 4000 frames
        // of 1/20 s, or 200 s of game time.
        for (int i = 0; i < MostWaiting
            && !(TavroWorldMgr.core is { IsActivated: true } && TavroPlayerController.core?.players[0].character is { isEnabled: true }
                && !TavroGameData.IsIslandGeneratingAndTransitioning()); i++)
            Play(Frame);
        Play(7);
        foreach (var player in TavroPlayerController.core!.players)
            GallerySamples.Dress(player);
        Play(1);
    }

    private void Play(float seconds)
    {
        // Time goes in whole frames, so a remainder costs a full one. While a scene is being
        // painted, the host draws and the game isn't advanced.
        for (float time = 0; time < seconds; time += Frame)
        {
            game.Advance(Frame);
            while (game.Scenes.IsPainting)
                host.RunFrame((float)GameLoop.StepTime, null);
        }
    }

    private void TakePicture(string file)
    {
        // Draws at least six frames, and more as long as icons are still wanted, so that none is
        // missing from the picture.
        for (int i = 0; i < SettlingFrames || game.Interface.Icons.AreWanted; i++)
            host.RunFrame(Frame, null);
        host.RunFrame(Frame, file);
        Log.Info(file);
    }
}
