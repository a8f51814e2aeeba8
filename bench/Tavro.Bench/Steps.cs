/*
 * Builds an artificial island out of engine parts alone and times single steps of it. The scene is
 * made by a registered function: terrain, solid boxes, trigger volumes, walkers that never stand
 * still, and one object that keeps routines and tweens running. Nothing in it comes to an end, so
 * the load is much the same from the first measured step to the last. Places are drawn from the
 * game's own generator with a fixed seed, so runs can be compared.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Bench;

/// <summary>One step of a busy island.</summary>
internal static class Steps
{
    public static void Measure()
    {
        // The widths are those of Stopwatches.Print, so this heads its columns, also for the
        // benches that the same run prints after this one.
        Console.WriteLine($"{"",-66}{"median",8}    {"1 in 100",8}    garbage");
        using var game = new GameLoop(seed: 1);
        var chance = game.Random;
        Vector3 Somewhere() => new(chance.Range(-120f, 120), 0, chance.Range(-120f, 120));

        game.Scenes.Register("busy", () =>
        {
            var heights = new float[257 * 257];
            // Gentle hills between -2 and 2. The index is split into a column, i % 257, and a row,
            // i / 257 in whole numbers; 257 samples a side enclose 256 cells.
            for (int i = 0; i < heights.Length; i++)
                heights[i] = 2 * MathF.Sin(i % 257 * 0.1f) * MathF.Cos(i / 257 * 0.13f);
            var objects = new List<SceneObject>
            {
                new("ground") { Layer = Layers.Terrain, Components = { new Hull(Collider.Terrain(new HeightField(heights, 256, 256, 1, new(-128)))) } },
            };
            for (int i = 0; i < 2500; i++)
                objects.Add(new SceneObject("solid") { LocalPosition = Somewhere(), Components = { new Hull(Collider.Box(new Vector3(1, 4, 1))) } });
            for (int i = 0; i < 300; i++)
                objects.Add(new SceneObject("volume") { LocalPosition = Somewhere(), Components = { new Hull(Volume()) } });
            for (int i = 0; i < 150; i++)
                objects.Add(new SceneObject("unit") { LocalPosition = Somewhere(), Components = { new Walker(), new Wanderer(i) } });
            objects.Add(new SceneObject("work") { Components = { new Busy() } });
            return [.. objects];
        });
        game.Scenes.Load("busy");
        // The scene is brought in and its components get going in these two steps, so that this
        // does not count as part of an ordinary step.
        game.Step();
        game.Step();
        Stopwatches.Print("a step: 150 walkers, 2,500 solids, 300 triggers, 500 routines, 200 tweens", 2000, game.Step);
    }

    private static Collider Volume()
    {
        // Makes a new collider for each volume, with the trigger flag set before a Hull takes it.
        var volume = Collider.Box(new Vector3(6));
        volume.IsTrigger = true;
        return volume;
    }

    private sealed class Wanderer(int number) : Component
    {
        protected override void OnUpdate()
        {
            // The direction turns by 0.3 radians a second at a constant length of 3, so a full
            // circle takes about 21 seconds. The number shifts the angle, so the 150 walkers do
            // not all head the same way.
            float way = (float)Clock.Time * 0.3f + number;
            Get<Walker>().SimpleMove(new(3 * MathF.Sin(way), 0, 3 * MathF.Cos(way)));
        }
    }

    private sealed class Busy : Component
    {
        protected override void OnStart()
        {
            for (int i = 0; i < 500; i++)
                new Routine().Start(IEWork(), this);
            // A million is far more than the bench runs for, so all 200 tweens are still alive in
            // the last step.
            for (int i = 0; i < 200; i++)
                Tweens.Value(this, 0, 1, 1e6f, static _ => { });
        }

        private static IEnumerator<Wait> IEWork()
        {
            // Has no end: the routine wakes, waits a tenth of a second and waits again, so the
            // number of routines stays at 500.
            while (true)
                yield return Wait.Seconds(0.1f);
        }
    }
}
