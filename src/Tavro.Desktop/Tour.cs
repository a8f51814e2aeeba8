/*
 * Plays a fixed list of stops in the real window, saves one picture of each and turns what went
 * wrong into an exit code. Run hooks the log so that errors land in a list, which Visit also adds
 * to when a picture is missing or too small. The list goes through all stops, so one run reports
 * every error, and the result is 1 if there was any and 0 otherwise.
 */
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Desktop;

/// <summary>Shows every scene it knows in the real window and keeps pictures. It fails on any logged error and on an empty picture.</summary>
internal static class Tour
{
    private const float Frame = 1 / 20f;

    /// <summary>A scene, what is done there, and how long it plays before the picture is taken.</summary>
    private sealed record Stop(string Picture, string Scene, Action<GameLoop> Act, float Seconds = 1);

    private static readonly Stop[] _stops =
    [
        new("look-day", LookIsland.Scene, game => game.Scenery.Sky = Skies.Day),
        new("look-dusk", LookIsland.Scene, game => game.Scenery.Sky = Skies.Dusk),
        new("look-night", LookIsland.Scene, game => game.Scenery.Sky = Skies.Night),
        new("look-rain", LookIsland.Scene, game => game.Scenery.Sky = Skies.Rain),
    ];

    public static int Run(DesktopHost host, GameLoop game, string folder)
    {
        var errors = new List<string>();
        var output = Log.Output;
        // Messages still reach the output that was set before; errors are copied into the list on
        // the way.
        Log.Output = (level, text) =>
        {
            output(level, text);
            if (level == LogLevel.Error)
                errors.Add(text);
        };
        Directory.CreateDirectory(folder);
        host.JudgesSpeed = false;
        host.Renderer.Quality = Quality.Low;

        foreach (var stop in _stops)
        {
            Visit(host, game, stop, Path.Combine(folder, stop.Picture + ".png"), errors);
            Log.Info($"{stop.Picture}: {errors.Count} errors so far");
        }
        foreach (string error in errors)
            Complain(error);
        return errors.Count == 0 ? 0 : 1;
    }

    private static void Visit(DesktopHost host, GameLoop game, Stop stop, string picture, List<string> errors)
    {
        // Stops that share a scene and follow each other load it once, so their order in the list
        // matters.
        if (game.Scenes.Current != stop.Scene)
        {
            var load = game.Scenes.Load(stop.Scene);
            while (load.State is SceneLoadState.Building or SceneLoadState.Held)
                game.Step();
        }
        // One second is played in about 20 steps of 0.05.
        for (float time = 0; time < stop.Seconds; time += Frame)
        {
            stop.Act(game);
            game.Advance(Frame);
        }
        // The act runs before each step and once more after the last, so the picture shows its sky
        // even if that step changed it. The frame itself is given no time.
        stop.Act(game);
        host.RunFrame(0, picture);
        // A picture of one colour packs to almost nothing.
        if (!File.Exists(picture) || new FileInfo(picture).Length < 20_000)
            errors.Add($"The picture of {stop.Picture} is empty.");
    }

    private static void Complain(string text)
    {
#pragma warning disable RS0030      // for whoever runs the tour by hand or in a check
        Console.Error.WriteLine(text);
#pragma warning restore RS0030
    }
}
