/*
 * Makes the clips in which people stand, walk and run, and keeps them in All under each id. Idle
 * turns a resting pose and a few keys into one loop, first quiet breathing and then the habit.
 * Where all three clips are given, Who sets that loop beside a walk and a run, made by Stride or,
 * for npc_barge's walk, by Sway. Static initialisers build everything once, so all readers share
 * the same clip sets and a change to one reaches everybody who uses it.
 */
using Tavro.Engine.Animation;
using static System.MathF;
using static Tavro.Content.UnitClips;

namespace Tavro.Content;

/// <summary>How each of them stands and walks, and what he does when nobody is looking.</summary>
public static class Habits
{
    /// <summary>
    /// The values are body, head, left arm and right arm, with Move by name. Static fields are set
    /// from top to bottom, so these must stay above All, whose initialiser reads them. Changing one
    /// moves more than the rest pose: habit keys derive from several of them, and _stoop, _nana,
    /// _small, _behind and _sly also shape a Stride.
    /// </summary>
    private static readonly Pose
        _clerk = new(V(2), V(2), V(-62, -32, 0), V(-70, 26, 0)),
        _stoop = new(V(9), V(-5), V(-50, -34, 0), V(-50, 34, 0), Move: V(0, -.015f)),
        _cook = new(V(-3), V(0), V(-20, 0, 22), V(-60, 4, -12)),
        _nana = new(V(5), V(-4), V(20, 0, 27), V(20, 0, -27)),
        _small = new(V(7), V(-1), V(-30, -24, 0), V(-30, 24, 0), Move: V(0, -.03f)),
        _lost = new(V(-4), V(-4), Stand.ArmL, Stand.ArmR),
        _behind = new(V(-2), V(3), V(-52, -34, 0), V(-40, 28, 0)),
        _captain = new(V(-9), V(-2), V(20, 0, 22), V(20, 0, -22)),
        _sly = new(V(4, 8), V(-7, -6, 5), V(-54, -36, 0), V(-60, 32, 0)),
        _general = new(V(-9), V(-3), V(20, 0, 27), V(-34, 0, -14));

    /// <summary>Breathes, looks about a little, and then does it.</summary>
    private static Clip Idle(Pose pose, float calm, params (float At, Pose Pose)[] habit)
    {
        // Habit times count from the end of the calm part, so the last key sets the length: for
        // juno 9 + 1.9 + .45 = 11.35 seconds. The .45 is left for getting back to the first pose.
        // The last key must also be the latest, and an empty habit throws here.
        float end = calm + habit[^1].At + .45f;
        // The calm keys are fractions of calm, so a longer calm gives slower looks, not more of
        // them. With calm 9 the head turns at 2.52, is back at 4.95, turns the other way at 7.2
        // and rests at 9; juno's first habit key, .4, then lands at 9.4.
        return Loop(end,
            [(0, pose), (calm * .28f, pose with { Head = pose.Head + V(2, 10), Stretch = V(-.008f, .016f, -.008f) }), (calm * .55f, pose),
                (calm * .8f, pose with { Head = pose.Head + V(1, -12), Stretch = V(-.008f, .016f, -.008f) }), (calm, pose),
                .. habit.Select(key => (calm + key.At, key.Pose))]);
    }

    /// <summary>
    /// All three arguments are clips, so the compiler will not notice a walk and a run that have
    /// changed places.
    /// </summary>
    private static ClipSet Who(Clip idle, Clip walk, Clip run) => new() { ["Idle"] = idle, ["Walk"] = walk, ["Run"] = run };

    /// <summary>
    /// Adds to the head's angles instead of replacing them, and returns a changed copy. _nana's
    /// head is at -4, so Nod(20, -14) brings it to 16, turned by -14.
    /// </summary>
    private static Pose Nod(this Pose pose, float pitch, float yaw = 0, float roll = 0) => pose with { Head = pose.Head + V(pitch, yaw, roll) };

    /// <summary>
    /// Keys made from a Range must end before the fixed ones begin: wren's nine strokes run from .3
    /// to 1.58, and the underlining starts at 1.9. Dulcie's thirteen keys are a sixth of a turn
    /// apart, two full rounds between .3 and 1.8. The two players have only Idle and npc_moss only
    /// Run, so not every id offers all three names.
    /// </summary>
    public static readonly Dictionary<string, ClipSet> All = new()
    {
        // Looks whether the tag still says what it said.
        ["player_juno"] = new()
            { ["Idle"] = Idle(Stand, 9, (.4f, new(V(2), V(24), V(-92, -40, 0), Stand.ArmR)), (1.5f, new(V(2), V(26, 0, 6), V(-92, -40, 0), Stand.ArmR)),
                (1.9f, Stand)) },
        // Pulls up the blanket.
        ["player_pip"] = new()
            { ["Idle"] = Idle(Stand, 10, (.35f, new(V(0), V(8), V(-104, -30, 10), V(-104, 30, -10))),
                (.6f, new(V(-4), V(2), V(-116, -30, 10), V(-116, 30, -10), Move: V(0, .02f))),
                (1, new(V(-2), V(4, 0, 8), V(-112, -30, 10), V(-112, 30, -10)))) },

        // Writes down that nothing has happened, and underlines it.
        ["npc_wren"] = Who(Idle(_clerk, 2.4f,
            [.. Enumerable.Range(0, 9)
                .Select(i => (.3f + i * .16f, new Pose(V(5), V(18, i * 2 - 8), V(-64, -34, 0), V(i % 2 == 0 ? -88 : -80, 20 + i % 2 * 12, 0)))),
                (1.9f, new(V(5), V(18, -8), V(-64, -34, 0), V(-84, 38, 0))), (2.05f, new(V(5), V(18, 8), V(-64, -34, 0), V(-84, 10, 0))),
                (2.5f, _clerk.Nod(-8, 0, 7)), (3, _clerk.Nod(-8, 0, 7))]),
            Stride(.56f, 38, 8, .05f), Stride(.42f, 60, 16, .11f)),
        // Takes off his hat, that is, he would; turns it by the brim, and makes sure of the sky.
        ["npc_tolliver"] = Who(Idle(_stoop, 3, (.5f, new(V(7), V(4), V(-20, 0, 124), V(-20, 0, -124))),
            (.8f, new(V(7), V(4, 10), V(-20, 0, 132), V(-20, 0, -112))), (1.1f, new(V(7), V(4, -10), V(-20, 0, 112), V(-20, 0, -132))),
            (1.4f, new(V(7), V(4, 8), V(-20, 0, 130), V(-20, 0, -114))), (1.9f, _stoop), (2.4f, _stoop.Nod(-20, 20)), (3.2f, _stoop.Nod(-20, -16))),
            Stride(.86f, 22, 11, .015f, _stoop), Stride(.5f, 38, 16, .05f, _stoop)),
        // Stirs the air, tastes it, and it needs something.
        ["npc_dulcie"] = Who(Idle(_cook, 2.6f,
            [.. Enumerable.Range(0, 13)
                .Select(i => (.3f + i * .125f,
                    new Pose(V(4, 3 * Sin(i * PI / 3)), V(8), V(-20, 0, 22), V(-76 + 12 * Cos(i * PI / 3), 10 + 18 * Sin(i * PI / 3), 0)))),
                (2.3f, new(V(-4), V(-6, 0, 8), V(-20, 0, 22), V(-122, 34, 0))), (2.9f, new(V(-4), V(-8, 0, 10), V(-20, 0, 22), V(-122, 34, 0))),
                (3.3f, _cook.Nod(6, 0, -8)), (3.6f, _cook)]),
            Stride(.74f, 28, 0, .03f), Stride(.5f, 46, 8, .07f)),
        // Stamps a weed back to where it came from.
        ["npc_nana"] = Who(Idle(_nana, 3.4f, (.3f, _nana.Nod(20, -14)), (.7f, _nana.Nod(24, -14) with { LegR = V(-60), Move = V(0, .03f) }),
            (.82f, _nana.Nod(26, -12) with { Stretch = V(.04f, -.07f, .04f) }), (1.05f, _nana.Nod(24, -14) with { LegR = V(-60), Move = V(0, .03f) }),
            (1.17f, _nana.Nod(26, -12) with { Stretch = V(.04f, -.07f, .04f) }), (1.7f, _nana.Nod(-6)), (2.1f, _nana)),
            Stride(.62f, 44, 6, .05f, _nana), Stride(.42f, 62, 14, .08f)),
        // Makes sure that the flower is still there, and then that nobody saw.
        ["npc_magda"] = Who(Idle(_small, 3.6f, (.5f, _small.Nod(4, 0, 8) with { ArmR = V(-16, 0, -122) }),
            (1, _small.Nod(4, 0, 10) with { ArmR = V(-10, 0, -126) }), (1.5f, _small.Nod(2, 34) with { ArmR = V(-60, 24, 0) }), (1.9f, _small.Nod(2, -34)),
            (2.4f, _small.Nod(8))),
            Stride(.95f, 20, 8, .015f, _small), Stride(.62f, 36, 12, .04f, _small)),
        // Looks for her glasses everywhere but there.
        ["npc_quill"] = Who(Idle(_lost, 3, (.4f, new(V(3), V(12), V(-20, -20, 6), V(-20, 20, -6))),
            (.8f, new(V(2, 12), V(14, 16), V(-60, -44, 0), V(0, 14, 0))), (1.2f, new(V(2, -12), V(14, -16), V(0, -14, 0), V(-60, 44, 0))),
            (1.7f, new(V(-2, -30), V(6, -36), V(10, 0, 10), V(10, 0, -10))), (2.2f, new(V(-3), V(-10, 0, 10), Stand.ArmL, V(-112, 34, 0))),
            (3, new(V(-3), V(-12, 6, 12), Stand.ArmL, V(-112, 34, 0)))),
            Stride(.84f, 26, -3, .02f), Stride(.4f, 30, 4, .05f)),
        // Takes his pulse, loses count, and begins again.
        ["npc_plaster"] = Who(Idle(_behind, 2.2f,
            [(.35f, new(V(4), V(16, 8), V(-70, -26, 0), V(-66, 40, 0))),
                .. Enumerable.Range(0, 6).Select(i => (.6f + i * .28f, new Pose(V(4), V(i % 2 * 7 + 15, 8), V(-70, -26, 0), V(-66, 40, 0)))),
                (2.4f, new(V(-6), V(-6, 0, 0), V(-70, -26, 0), V(-66, 40, 0), Move: V(0, .03f))), (2.8f, new(V(4), V(18, 8), V(-70, -26, 0), V(-66, 40, 0))),
                (3.3f, _behind)]),
            Stride(.5f, 26, 2, .03f, _behind), Stride(.34f, 40, 2, .1f)),
        // Looks for land, along the arm.
        ["npc_barge"] = Who(Idle(_captain, 3.6f, (.5f, new(V(4, 20), V(0, 10), V(20, 0, 22), V(-44, 0, -118))),
            (1.5f, new(V(4, -20), V(0, -10), V(20, 0, 22), V(-44, 0, -118))), (2.2f, new(V(4, -20), V(0, -10), V(20, 0, 22), V(-44, 0, -118))),
            (2.8f, _captain.Nod(6))),
            Sway(.9f), Stride(.56f, 46, 2, .06f)),
        // Opens the coat a little, looks what time it would like to be, and closes it.
        ["npc_fenwick"] = Who(Idle(_sly, 3, (.4f, new(V(-2, 6), V(14, 24), V(-36, 20, 34), V(-54, 30, 0))),
            (1.2f, new(V(-2, 6), V(16, 26), V(-36, 20, 36), V(-54, 30, 0))), (1.6f, _sly), (2, new(V(5, 10), V(2, -10, 9), V(-54, -36, 0), V(-16, 0, -126))),
            (2.3f, new(V(9, 10), V(10, -8, 10), V(-54, -36, 0), V(-24, 0, -112))), (2.7f, _sly)),
            Stride(.92f, 36, 7, .01f, _sly), Stride(.56f, 58, 20, .04f)),
        // Inspects the troops. One of them is a bush.
        ["npc_tilly"] = Who(Idle(_general, 2.8f, (.3f, _general.Nod(-4, 30)), (.8f, _general.Nod(-4, -30)),
            (1.1f, new(V(-9), V(-3), V(-22, 0, 126), V(-34, 0, -14), Move: V(0, .03f))),
            (1.2f, new(V(-8), V(-2), V(-26, 0, 117), V(-34, 0, -14), Stretch: V(.03f, -.05f, .03f))),
            (1.9f, new(V(-8), V(-2), V(-26, 0, 117), V(-34, 0, -14)))),
            Stride(.56f, 54, -8, .06f), Stride(.38f, 66, 10, .13f)),
        ["npc_moss"] = new() { ["Run"] = Stride(.5f, 60, 15, .12f) },
    };

    /// <summary>On land as at sea.</summary>
    private static Clip Sway(float length) => Loop(length, [.. Enumerable.Range(0, 8).Select(i =>
    {
        // Eight steps of 45 degrees make a full round. A ninth would equal the first, to which the
        // loop returns anyway.
        float s = Sin(i * PI / 4), c = Cos(i * PI / 4);
        // Each arm swings against the leg of its own side, and the head rolls against the body.
        // Abs lifts him twice a round; he is lowest at steps 0 and 4, where the legs are furthest
        // apart, and there the foot marks are set. With length .9 the keys are .1125 apart and the
        // feet come at 0 and .45.
        return (length * i / 8,
            new Pose(V(-7, 0, 9 * s), V(-2, 0, -8 * s), V(18 * c + 8, 0, 24), V(-18 * c + 8, 0, -24), V(-26 * c), V(26 * c), V(.03f * s, .025f * Abs(s))));
    })]).Says((0, "FootL", 0), (length / 2, "FootR", 0));
}
