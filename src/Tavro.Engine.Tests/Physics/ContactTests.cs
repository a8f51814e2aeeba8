/*
 * Tests what trigger volumes and the objects around them hear when a unit enters, leaves, is
 * hidden or is removed, and that steady stepping allocates nothing. The first test plays small
 * scripts against a bare physics world and compares a string of signs. The second uses whole
 * objects on a stage with Ear as listener, and the last counts the bytes allocated by a crowded
 * world.
 */
using System.Numerics;
using Tavro.Engine.Physics;

namespace Tavro.Engine.Tests.Physics;

/// <summary>What a volume hears of a unit that walks in, is hidden, moved or taken away.</summary>
public class ContactTests
{
    private static readonly Vector3 _outside = new(10, 0, 0);

    /// <summary>
    /// Left are the acts, with a bar between world steps; right is what is heard in each step, +
    /// for entered and - for left. Spaces on the right are only for reading, so "+ | | -" is
    /// compared as "+||-".
    /// </summary>
    public static readonly TheoryData<string, string> Stories = new()
    {
        { "in | out", "+ | -" },
        { "in | stay | stay", "+ | | " },
        { "in | hide | show | out", "+ | | | -" },                 // hiding a unit tells nobody
        { "in | hide out | show", "+ | | -" },                     // shown elsewhere: he has left
        { "in | remove", "+ | -" },
        { "in | remove add | stay", "+ | -+ | " },
        { "in | off | on | out", "+ | | + | -" },                  // a volume that is switched on reports who is inside
        { "in | off on", "+ | +" },
        { "in | off out | on", "+ | | " },
        { "in out | stay", " | " },
    };

    [Theory]
    [MemberData(nameof(Stories))]
    public void Entering_and_leaving(string acts, string expected)
    {
        var world = Ground.World();
        // The box reaches 2 from the origin on each side, so a unit at 10 is well outside.
        var volume = world.Add(Collider.Box(default, new(4)));
        volume.IsTrigger = true;
        var mover = world.Walker(_outside);
        string heard = "";
        volume.Entered += (_, other) => heard += other == mover.Body ? "+" : "?";
        volume.Left += (_, _) => heard += "-";

        foreach (string step in acts.Split('|'))
        {
            // Puts a bar before each step but the first, so the signs can be matched to the step
            // in which they came.
            heard += heard.Length > 0 || step != acts.Split('|')[0] ? "|" : "";
            foreach (string act in step.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                Do(act);
            // All acts of a step happen before the world looks once. That is why "in out" is heard
            // as nothing, while "remove add" is heard as leaving and entering.
            world.Step();
        }
        Assert.Equal(expected.Replace(" ", ""), heard);

        void Do(string act)
        {
            switch (act)
            {
                case "in": mover.Position = default; break;
                case "out": mover.Position = _outside; break;
                case "hide": mover.Body.Enabled = false; break;
                case "show": mover.Body.Enabled = true; break;
                case "remove": mover.Leave(); break;
                case "add": mover.Join(); break;
                case "off": volume.Enabled = false; break;
                case "on": volume.Enabled = true; break;
            }
        }
    }

    [Fact]
    public void Both_objects_hear_of_it_unless_the_first_took_the_other_away()
    {
        using var stage = new Stage();
        // The trap destroys its own object as soon as it hears of the unit. The unit's listener
        // would be told next, but the trap is gone by then, so only trap+unit is heard.
        var trap = new Ear(stage, "trap", own => own.Object.DestroyNow());
        new SceneObject("trap") { Components = { new Hull(Collider.Box(new Vector3(1))) { Collider = { IsTrigger = true } }, trap } }.Spawn();
        var unit = new SceneObject("unit") { LocalPosition = _outside, Components = { new Walker(), new Ear(stage, "unit") } }.Spawn();
        stage.Step();
        unit.Position = default;
        stage.Step();
        Assert.Equal("| trap+unit |", stage.Heard);
    }

    [Fact]
    public void A_steady_step_makes_no_garbage()
    {
        var world = Ground.World((x, z) => MathF.Sin(x * 0.4f));
        var chance = new Rng(1);
        for (int i = 0; i < 200; i++)
        {
            var c = world.Add(Collider.Box(new(chance.Range(-30f, 30), 0, chance.Range(-30f, 30)), new(2)));
            c.IsTrigger = i % 2 == 0;
        }
        var movers = Enumerable.Range(0, 40).Select(i => world.Walker(new(i - 20, 2, i % 7))).ToList();
        // The first 1200 steps let lists and buffers grow to their full size; only the 600 after
        // them are measured. The walkers' velocity repeats about every 126 steps, so the measured
        // part brings little that is new.
        Run(1200);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(600);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run(int steps)
        {
            for (int i = 0; i < steps; i++)
            {
                foreach (var mover in movers)
                    mover.SimpleMove(new(MathF.Sin(i * 0.05f) * 3, 0, 1.5f * MathF.Cos(i * 0.05f)));
                world.Step();
            }
        }
    }

    /// <summary>
    /// Names the other side by its owner, so it can only be used where both colliders belong to an
    /// object.
    /// </summary>
    private sealed class Ear(Stage stage, string name, Action<Component>? act = null) : Component, IContactListener
    {
        public void OnEntered(Collider own, Collider other)
        {
            stage.Say($"{name}+{other.Owner!.Name}");
            act?.Invoke(this);
        }

        public void OnLeft(Collider own, Collider other) => stage.Say($"{name}-{other.Owner!.Name}");
    }
}
