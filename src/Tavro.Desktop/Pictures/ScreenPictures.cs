/*
 * Starts a game with a filled save, opens the chosen samples over it one by one and saves a
 * picture of each. Begin has to come first, because the samples need a world that is running and
 * players who are dressed. Each pass of the loop closes what it has opened, whether that is a
 * screen given back by the sample or a menu held by the game or the player, so that nothing shows
 * up in the next picture.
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
internal sealed class ScreenPictures(DesktopHost host, GameLoop game, string folder) : PictureRun(host, game, folder, Quality.Software)
{
    private const float Frame = 1 / 20f;
    private const int MostWaiting = 4000;

    private static Resolution Size(string text) =>
        text.Split('x') is [var width, var height] ? new(Number(width), Number(height)) : throw new FormatException($"'{text}' is no size: write 1280x720.");

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <param name="wishes">Window, players, size of texts, language, and the numbers of the screens; none means all.</param>
    public int Run(string[] wishes)
    {
        // The wishes go by their place: "1280x720 1 1 en 3 7" opens only the third and the seventh
        // screen.
        int players = wishes.Length > 1 ? Number(wishes[1]) : 1;
        float scale = wishes.Length > 2 ? float.Parse(wishes[2], CultureInfo.InvariantCulture) : 1;
        string language = wishes.Length > 3 ? wishes[3] : "en";
        int[] only = [.. wishes.Skip(4).Select(Number)];
        Begin(players);
        if (wishes.Length > 0)
            Host.Window.Show(Size(wishes[0]));      // the options have just set their own
        Game.Interface.UserScale = scale;
        Game.Terms.Use(language);
        foreach (var (index, screen) in ScreenSamples.Screens.Index())
        {
            // Numbers win: a screen asked for by number opens for two players even if it isn't
            // made for two. Without numbers, two players skip such screens.
            if (only.Length > 0 && !only.Contains(index + 1) || players > 1 && !screen.IsForTwo && only.Length == 0)
                continue;
            // ToArray opens the screens here and now. Samples that give null drop out at OfType.
            var widgets = TavroPlayerController.core!.players.Take(screen.IsForTwo ? 2 : 1).Select(screen.Open).OfType<Widget>().ToArray();
            foreach (var read in Game.Interface.Screens.Where(other => other.Order == UIKit.HudOrder))
                read.Active = !screen.IsAlone;
            Host.RunFrame(Frame, null);      // keys choose only what has its place
            Play(3.2f);
            TakePicture($"{index + 1:00}-{screen.Name}");
            foreach (var widget in widgets)
                ((Screen)widget).Close();
            foreach (var menu in TavroGameState.activeMenus.ToArray())
                menu.Deactivate();
            // Menus of a player aren't among the widgets, so they are found through their owner.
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
        // Waits for the world, the avatar and the island. Each pass is one frame of 1/20 s, so it
        // goes on after 200 seconds of the game at the latest.
        for (int i = 0; i < MostWaiting
            && !(TavroWorldMgr.core is { IsActivated: true } && TavroPlayerController.core?.players[0].character is { isEnabled: true }
                && !TavroGameData.IsIslandGeneratingAndTransitioning()); i++)
            Play(Frame);
        Play(7);
        foreach (var player in TavroPlayerController.core!.players)
            ScreenSamples.Dress(player);
        Play(1);
    }
}
