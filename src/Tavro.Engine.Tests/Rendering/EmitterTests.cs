/*
 * Plays an emitter through named scripts and compares the particle counts along the way with an
 * expected line of numbers. Each script uses Watch to let time pass and say the count, and the
 * stage collects what was said.
 */
using Tavro.Engine.Rendering;

namespace Tavro.Engine.Tests.Rendering;

public class EmitterTests
{
    /// <summary>Ten a second for a second; each lives half a second.</summary>
    private static readonly ParticleLook _look = new() { PerSecond = 10, Life = (0.5f, 0.5f) };

    /// <summary>
    /// With ten a second and half a second of life, about five fly at once. After 0.95 seconds
    /// these are the last five sent.
    /// </summary>
    private static readonly Dictionary<string, (Action<Stage, Emitter> Play, string Heard)> _cases = new()
    {
        ["It sends for its time, and what flies comes to its end"] = (static (stage, emitter) => Watch(stage, emitter, 0.95, 0.3, 0.5), "5 3 0"),
        ["Stopped: the same, but earlier"] = (static (stage, emitter) =>
        {
            Watch(stage, emitter, 0.45);
            emitter.Stop();
            // Nothing new is sent after Stop, but the four in flight live on: three are left at
            // 0.65, none at 1.05.
            Watch(stage, emitter, 0.2, 0.4);
        }, "4 3 0"),
        ["Paused: it holds what flies, and goes on from there"] = (static (stage, emitter) =>
        {
            Watch(stage, emitter, 0.45);
            emitter.Pause();
            Watch(stage, emitter, 3);
            emitter.Play();
            // The pause does not count. At 0.49 of the emitter's own time the same four fly, at
            // 0.9 there are five, and after its end none.
            Watch(stage, emitter, 0.04, 0.41, 3);
        }, "4 4 4 5 0"),
        ["Looping, until it is switched off"] = (static (stage, emitter) =>
        {
            emitter.Loops = true;
            Watch(stage, emitter, 5.25);
            // Switching off and on again does not resume the loop, so nothing flies three seconds
            // later.
            emitter.Object.Active = false;
            emitter.Object.Active = true;
            Watch(stage, emitter, 3);
        }, "5 0"),
        ["As if it had played already, and no longer than it would"] = (static (stage, emitter) =>
        {
            foreach (float seconds in (ReadOnlySpan<float>)[0.25f, 0.75f, 1.25f, 9])
            {
                // Each call begins anew, so the times do not add up.
                emitter.Simulate(seconds, restart: true);
                stage.Say($"{emitter.Count}");
            }
            Watch(stage, emitter, 0.5);
        }, "2 5 2 0 0"),
    };

    /// <summary>
    /// Only names are handed to the theory; the test looks up the script by its name.
    /// </summary>
    public static TheoryData<string> Cases => [.. _cases.Keys];

    [Theory]
    [MemberData(nameof(Cases))]
    public void Particles_come_fly_and_go(string name)
    {
        using var stage = new Stage();
        var emitter = new Emitter(_look);
        new SceneObject("cloud") { Components = { emitter } }.Spawn();
        _cases[name].Play(stage, emitter);
        Assert.Equal(_cases[name].Heard, stage.Heard);
    }

    /// <summary>
    /// The times are spans that follow one another: 0.95, 0.3 and 0.5 look at 0.95, 1.25 and 1.75.
    /// </summary>
    private static void Watch(Stage stage, Emitter emitter, params ReadOnlySpan<double> times)
    {
        foreach (double seconds in times)
        {
            stage.Run(seconds);
            stage.Say($"{emitter.Count}");
        }
    }
}
