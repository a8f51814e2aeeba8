using System.Numerics;
using Tavro.Engine.Animation;
using Tavro.Game;
using static System.MathF;
using static Tavro.Content.UnitClips;

namespace Tavro.Content;

/// <summary>What every stray can do. Its blow begins where its wind-up ends, so that players who watch can step aside.</summary>
public sealed partial class StrayClips
{
    public required Clip Idle { get; init; }
    public required Clip Walk { get; init; }

    /// <summary>Somebody comes. Played once.</summary>
    public required Clip Notice { get; init; }

    /// <summary>Ends in a pose that holds until the blow.</summary>
    public required Clip WindUp { get; init; }
    public required Clip Attack { get; init; }

    /// <summary>Another blow out of the same wind-up, so that a long fight does not repeat itself.</summary>
    public Clip? Attack2 { get; init; }
    public required Clip Flinch { get; init; }
    public required Clip Stunned { get; init; }

    /// <summary>The end: one last gesture, and pop.</summary>
    public required Clip Pop { get; init; }

    /// <summary>The gesture of each skill: its beginning, what goes on while it is cast, and its doing.</summary>
    public Dictionary<string, (Clip Start, Clip Cast, Clip Do)> Skills { get; init; } = [];

    private const float ReadyAfter = .45f;

    /// <summary>By the slots of the animator.</summary>
    public ClipSet Slots => field ??= new(Attack2 == null ? [] : new ClipSet { ["Attack2"] = Attack2 })
    {
        ["Idle"] = Idle, ["Idle_Combat"] = Idle, ["Walk"] = Walk, ["Run"] = Walk,
        ["Run_Combat"] = Walk, ["Notice"] = Notice, ["WindUp"] = WindUp, ["Attack1"] = Attack,
        ["Flinch1"] = Flinch, ["Stunned"] = Stunned, ["2Hand-Sword-Death1"] = Pop,
    };

    /// <summary>Its blows, for those who fight.</summary>
    public TavroAttackAnimationEffectData[] Blows =>
        field ??= [.. new[] { Attack, Attack2 }.OfType<Clip>().Select(static clip => new TavroAttackAnimationEffectData { attackAnimation = clip })];

    /// <summary>The slots that a skill brings, by its id.</summary>
    public Dictionary<string, ClipSet> SkillSlots => field ??= Skills.ToDictionary(static skill => skill.Key, static skill => new ClipSet
    {
        // It is ready when the pose is reached; the rest of that is for those who hold it.
        ["Unarmed-Cast-R-Attack1_start"] = new Clip(Min(skill.Value.Start.Length, ReadyAfter), false, skill.Value.Start.Keys),
        ["Unarmed-Cast-R-Attack1_loop"] = skill.Value.Cast, ["Unarmed-Cast-R-Attack1_end"] = skill.Value.Do,
    });

    // ---- ways to write a clip

    private static Vector3 Gone => V(-.97f, -.97f, -.97f);

    /// <summary>A clip from a formula, for what beats, buzzes or circles.</summary>
    private static Clip Film(float length, bool loops, int pictures, Func<float, Pose> at) =>
        new(length, loops, [.. Enumerable.Range(0, loops ? pictures : pictures + 1).Select(i => (length * i / pictures, at((float)i / pictures)))]);

    /// <summary>Wings or arms alike, up by so many degrees.</summary>
    private static Pose Flap(Pose pose, float up, float forward = 0) => pose with { ArmL = V(forward, 0, up), ArmR = V(forward, 0, -up) };

    /// <summary>The pose is reached, overshot, and then held with a tremble, which says: now.</summary>
    private static Clip Tense(float reachedAt, Pose pose, Pose? from = null)
    {
        List<(float, Pose)> keys = [(0, from ?? default), (reachedAt * .85f, Pose.Mix(from ?? default, pose, 1.12f)), (reachedAt, pose)];
        for (int i = 1; i <= 16; i++)
            keys.Add((reachedAt + i * .05f, pose with { Move = pose.Move + V(i % 2 * .024f - .012f, 0), Stretch = pose.Stretch + new Vector3(i % 2 * .012f) }));
        return Once(reachedAt + .8f, [.. keys]);
    }

    /// <summary>Thrown back, past the middle, and to rest.</summary>
    private static Clip Hit(Pose thrown, Pose? rest = null, float length = .5f)
    {
        var calm = rest ?? default;
        return Once(length, (0, calm), (length * .14f, thrown), (length * .45f, Pose.Mix(calm, thrown, -.45f)), (length * .7f, Pose.Mix(calm, thrown, .2f)),
            (length, calm));
    }

    /// <summary>The head goes one way round, the body the other.</summary>
    private static Clip Dizzy(Pose pose, float body = 7, float head = 13, float length = 1.4f) => Film(length, true, 8, t =>
    {
        var (sin, cos) = SinCos(t * Tau);
        return pose with { Body = pose.Body + V(body * sin, 0, body * cos), Head = pose.Head + V(-head * sin, 0, -head * cos) };
    });

    /// <summary>After its last gesture it draws itself in, swells and is no more.</summary>
    private static Clip Ends(params (float At, Pose Pose)[] gesture)
    {
        var (at, last) = gesture.Length > 0 ? gesture[^1] : (0, default);
        return Once(at + .5f, [(0, default), .. gesture,
            (at + .14f, last with { Stretch = V(.18f, -.3f, .18f), Move = last.Move * .5f }),
            (at + .27f, last with { Stretch = V(.3f, .42f, .3f), Move = last.Move * .5f + V(0, .12f) }),
            (at + .32f, last with { Stretch = Gone, Move = V(0, .5f) }), (at + .5f, last with { Stretch = Gone, Move = V(0, .5f) })]).Says(at + .3f, "Pop");
    }

    private static Pose Squash(float by, float z = 0) => new(Stretch: V(by * .8f, -by, by * .8f), Move: V(0, 0, z));
    private static Vector3 Wide(float by) => V(by * .8f, -by, by * .8f);

    private static Clip Hops(float length, float height, float lean = 8) =>
        Loop(length, (0, Squash(.18f)), (length * .12f, Squash(.26f) with { Head = V(-lean) }),
            (length * .4f, new(V(lean), V(lean), Move: V(0, height), Stretch: Wide(-.16f))),
            (length * .68f, new(V(-lean * .4f), V(-lean), Move: V(0, .02f), Stretch: Wide(-.05f))),
            (length * .78f, Squash(.3f) with { Head = V(lean * 1.6f) }), (length * .9f, Squash(.08f) with { Head = V(-lean) })).Says(length * .76f, "FootL");
}
