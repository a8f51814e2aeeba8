/*
 * Films the deeds of a practice fighter as numbered pictures, or a whole brawl when that is asked
 * for by name. Run sets up one scene, then for each deed gets the view from Far and the duration
 * from Length, starts the deed and steps the game up to each share in _moments. RunBrawl uses a
 * scene of its own and about halfway through calls Weigh, which times frames with and without
 * effects. Fighter and camera are shared by the deeds, so each one ends with a rest before the
 * next begins.
 */
using System.Diagnostics;
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Fighting;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Desktop;

/// <summary>Shows the blows and spells of the practice yard one by one and keeps eight pictures of each, to judge its timing.</summary>
internal sealed class Film(DesktopHost host, GameLoop game, string folder) : PictureRun(host, game, folder, Quality.High, Frame)
{
    /// <summary>
    /// LongestSeen caps the filmed length in seconds: with the last share at 0.84, no picture aims
    /// later than about 2.18 seconds into a deed.
    /// </summary>
    private const float Frame = 1 / 60f, LongestSeen = 2.6f;

    /// <summary>Parts of its length: the first moment counts most.</summary>
    private static readonly float[] _moments = [0.03f, 0.09f, 0.17f, 0.27f, 0.39f, 0.52f, 0.67f, 0.84f];

    public int Run(string[] only)
    {
        Log.Level = LogLevel.Info;
        // "brawl" wins over other names in the list: the single deeds are then not filmed at all.
        if (only.Contains("brawl"))
            return RunBrawl();
        Host.Window.Show(new(720, 450));
        Host.Renderer.Quality = Quality.Low with { Scale = 1.25f };
        Visit(PracticeYard.Practice);
        Play(1);
        for (int i = 0; i < 5; i++)      // the window finds its size
            Host.RunFrame(Frame, null);
        var fighter = Game.Scenes.All<PracticeFighter>()[0];
        var camera = Game.Scenes.All<VirtualCamera>().First(item => item.Object.Name == "camera");
        foreach (string deed in PracticeFighter.Deeds)
        {
            // An empty list means every deed.
            if (only.Length > 0 && !only.Contains(deed))
                continue;
            // Far tries its cases from top to bottom, so names listed in full beat the prefixes:
            // "state_shield" gets distance 8, while a "state_" name that is not listed falls
            // through to 7.5.
            var (distance, aside) = Far(deed);
            camera.Distance = distance;
            camera.Offset = new(aside, 0.2f, 0);
            camera.Snap();
            Play(3 * Frame);
            fighter.Do(deed);
            float length = Math.Min(LongestSeen, Length(deed)), passed = 0;
            foreach (var (i, part) in _moments.Index())
            {
                // passed runs on from picture to picture and is not set back. For a length of 0.7
                // the first share asks for 0.021 seconds, which takes two steps of 1/60; the later
                // shares add only the steps still lacking.
                for (; passed < length * part; passed += Frame)
                    Game.Step();
                TakeMoment($"{deed}-{i}");
            }
            Play(0.8f);
            fighter.Rest();
            Play(0.4f);
        }
        return 0;
    }

    /// <summary>A whole fight, a picture each tenth of a second, and what its effects cost.</summary>
    private int RunBrawl()
    {
        Host.Renderer.Quality = Quality.High;
        Visit(PracticeYard.Brawl);
        for (int i = 0; i < 3; i++)
            Host.RunFrame(Frame, null);
        for (int i = 0; i < 22; i++)
        {
            // The first wait is longer, so the fight is under way before the first picture.
            Play(i == 0 ? 0.5f : 0.06f);
            TakeMoment($"brawl-{i:00}");
            if (i == 10)
            {
                // Weigh leaves the quality at Software, so it has to be set to High again before
                // the night picture. The sky goes back to day afterwards for the remaining
                // pictures.
                Weigh();
                Game.Scenery.Sky = Skies.Night;
                Host.Renderer.Quality = Quality.High;
                TakeMoment("brawl-night");
                Game.Scenery.Sky = Skies.Day;
            }
        }
        return 0;
    }

    /// <summary>The same moment with and without its effects.</summary>
    private void Weigh()
    {
        const int pictures = 40;
        Host.Renderer.Quality = Quality.Software;
        // A copy, because the scene's own list is emptied and refilled in the loop below.
        List<Effect> all = [.. Game.Scenery.Effects];
        double[] times = new double[pictures * 2];
        var brush = new Brush();
        // Even turns draw without effects and odd turns with them, so a slow spell of the machine
        // falls on both. The last turn, 79, is odd, which leaves the scene with its effects back
        // in place.
        for (int i = 0; i < times.Length; i++)
        {
            Game.Scenery.Effects.Clear();
            if (i % 2 == 1)
                Game.Scenery.Effects.AddRange(all);
            long start = Stopwatch.GetTimestamp();
            // A frame of zero seconds, so that the turns all show the same moment.
            Host.RunFrame(0, null);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // Times the effects' own drawing into a brush, apart from the rest of the frame, and takes
        // the mean of 40 passes.
        long begin = Stopwatch.GetTimestamp();
        for (int i = 0; i < pictures; i++)
        {
            brush.Begin(Game.Cameras.Main, (float)Game.Clock.Time, Game.Scenery.Landscape);
            foreach (var effect in all)
                effect.Draw(brush);
        }
        double working = Stopwatch.GetElapsedTime(begin).TotalMilliseconds / pictures;
        // Sorts the 40 times of one kind and takes the eleventh smallest, so that a few slow
        // frames don't count as they would in a mean.
        double Typical(int first) => times.Where((_, i) => i % 2 == first).Order().ElementAt(pictures / 4);
        int triangles = (brush.Covering.Count + brush.Shining.Count) / 3;
        Log.Info($"{all.Count} effects, {triangles} triangles: {working:F2} ms to work out.");
        Log.Info($"A picture takes {Typical(0):F1} ms without and {Typical(1):F1} ms with them.");
    }

    /// <summary>
    /// The first match decides: a skill lasts until its last part ends, a fight look 0.1 seconds
    /// longer than that, and names found in neither table get 0.7 or 1.4 seconds by their prefix.
    /// </summary>
    private static float Length(string deed) => SkillLooks.All.TryGetValue(deed, out var look) ? look.Parts.Max(part => part.EndsAt)
        : FightLooks.Moments.TryGetValue(deed, out var parts) ? parts.Max(part => part.EndsAt) + 0.1f
        : deed.StartsWith("hit_", StringComparison.Ordinal) || deed.StartsWith("swing_", StringComparison.Ordinal)
            || deed.StartsWith("shot_", StringComparison.Ordinal)
        ? 0.7f
        : 1.4f;

    /// <summary>What goes far is seen from farther away.</summary>
    private static (float Distance, float Aside) Far(string deed) => deed switch
    {
        "tripleStrafe" or "ultimateShoot" or "earthWheel" or "m_arrow" or "m_hail" => (22, 4.5f),
        "m_flare" or "m_spray" or "m_grab" or "grabbingWind" => (17, 2),
        "heavensDrive" or "hurricane" or "healingWind" => (17, 0.6f),
        "state_regen" or "state_blanket" or "state_meal" or "state_shield" or "heal"
            or "buff" or "dodge" or "block" or "land" or "skid" or "charge" => (8, -2.4f),
        "pop_boss" or "explosion" => (11, 1.6f),
        _ when deed.StartsWith("hit_", StringComparison.Ordinal) || deed.StartsWith("swing_", StringComparison.Ordinal)
            || deed.StartsWith("state_", StringComparison.Ordinal) || deed == "pop" => (7.5f, 1.5f),
        _ => (12.5f, 0.2f),
    };
}
