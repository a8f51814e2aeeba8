/*
 * Chooses one still pose for a person and a facial expression. Pose is the only way in: it looks
 * first for an entry made for just this person and this feeling, then falls back on one of two
 * general tables, _usual for ids that People.All knows and _winged for the others. The general
 * tables carry the same eight feelings, so the personal one can have gaps wherever the general
 * manner will do. Feel is only a short name for the game's UnitExpression, the same type that
 * Performer.Speak is given. The tables are filled once by static initialisers and are only read
 * after that.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Animation;
using static Tavro.Content.UnitClips;
using Feel = Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content;

/// <summary>How people hold themselves while the talk window shows them.</summary>
public static class Portraits
{
    /// <summary>
    /// The fallback for ids in People.All. It is read with the plain indexer, so a feeling without
    /// an entry throws KeyNotFoundException instead of giving Default; a new expression that can
    /// reach Pose needs a line here and in _winged. An entry is a whole pose, in the order body,
    /// head, left arm, right arm, with Move by name for those who shrink or start up. Entries are
    /// written with the indexer, so a second line for the same feeling would silently replace the
    /// first and not raise an error.
    /// </summary>
    private static readonly Dictionary<Feel, Pose> _usual = new()
    {
        [Feel.Default] = new(V(0, 4), V(0, 4, 3), V(0, 0, 8), V(0, 0, -8)),
        [Feel.Think] = new(V(2, 10), V(-5, -8, 9), V(-14, 0, 10), V(-112, 34, 0)),
        [Feel.Smile] = new(V(-3, 6), V(-3, 4, -8), V(-14, 0, 20), V(-8, 0, -14)),
        [Feel.Laugh] = new(V(-10, 4), V(-13, 0, 7), V(-62, -16, 12), V(-62, 16, -12), Move: V(0, .02f)),
        [Feel.Scared] = new(V(-8, -8), V(6, 10, -4), V(-104, -22, 10), V(-104, 22, -10), Move: V(0, -.03f)),
        [Feel.Sad] = new(V(7, 6), V(10, 6, -9), V(4, 0, 2), V(4, 0, -2), Move: V(0, -.03f)),
        [Feel.Surprised] = new(V(-9), V(-6, 6, 4), V(-36, 0, 112), V(-36, 0, -112), Move: V(0, .02f)),
        [Feel.Angry] = new(V(9, 8), V(3, 2, 0), V(20, 0, 26), V(20, 0, -26)),
    };

    /// <summary>
    /// A left arm that just hangs, for juno's Smile and quill's Default. It has to stand above
    /// _own, because static fields are set in the order they are written: further down it would
    /// still be zero when _own is filled, and the arm would lose its 8 degrees of roll without any
    /// error. The same value is written out in _usual, so a change here does not reach the general
    /// Default pose.
    /// </summary>
    private static readonly Vector3 _idleL = V(0, 0, 8);

    /// <summary>Those who do it in their own way.</summary>
    private static readonly Dictionary<(string, Feel), Pose> _own = new()
    {
        [("player_pip", Feel.Angry)] = new(V(8, -14), V(2, 10), V(20, 0, 26), V(-124, 10, -20)),
        [("player_juno", Feel.Smile)] = new(V(-3, 6), V(-4, 4, 8), _idleL, V(-20, 0, -118)),

        // She writes whatever is said, and points at you with it.
        [("npc_wren", Feel.Default)] = new(V(0, 6), V(0, 2, 4), V(-62, -24, 0), V(-82, 26, 0)),
        [("npc_wren", Feel.Think)] = new(V(6, 6), V(12, -6, 7), V(-66, -30, 0), V(-88, 34, 0)),
        [("npc_wren", Feel.Smile)] = new(V(-3, 4), V(-4, 2, -8), V(-20, 0, 14), V(-30, 0, -112)),
        [("npc_wren", Feel.Sad)] = new(V(8, 10), V(13, 14, -7), V(-46, -30, 0), V(-46, 30, 0), Move: V(0, -.03f)),

        // He holds on to himself.
        [("npc_tolliver", Feel.Default)] = new(V(6, 4), V(-2, 4, 4), V(-58, -34, 0), V(-58, 34, 0), Move: V(0, -.01f)),
        [("npc_tolliver", Feel.Scared)] = new(V(2, -10), V(2, 14, -8), V(-96, 0, 14), V(-96, 0, -14), Move: V(0, -.04f)),
        [("npc_tolliver", Feel.Think)] = new(V(6, 8), V(-10, -10, 6), V(-58, -34, 0), V(-58, 34, 0)),
        [("npc_tolliver", Feel.Smile)] = new(V(6, 4), V(-4, 2, -9), V(-58, -34, 0), V(-58, 34, 0)),
        [("npc_tolliver", Feel.Sad)] = new(V(12, 6), V(9, 8, -10), V(-40, -30, 0), V(-40, 30, 0), Move: V(0, -.05f)),

        [("npc_dulcie", Feel.Default)] = new(V(0, 6), V(0, 0, 5), V(-20, 0, 22), V(-92, 8, -16)),
        [("npc_dulcie", Feel.Smile)] = new(V(3, 6), V(-2, 2, -9), V(-30, 0, 26), V(-88, 20, 0)),
        [("npc_dulcie", Feel.Angry)] = new(V(9, 10), V(3, 0, 4), V(20, 0, 26), V(-136, 0, -18)),

        [("npc_nana", Feel.Default)] = new(V(6, 6), V(-3, 2, 3), V(20, 0, 26), V(20, 0, -26)),
        [("npc_nana", Feel.Think)] = new(V(4, 16), V(-4, -18, 10), V(20, 0, 26), V(-112, 34, 0)),
        [("npc_nana", Feel.Angry)] = new(V(14, 4), V(-6, 0, 0), V(-40, 0, 112), V(20, 0, -26), Move: V(0, .02f)),

        // As much of her as possible behind as little hand as possible.
        [("npc_magda", Feel.Default)] = new(V(5, 10), V(7, 8, 7), V(-34, -30, 0), V(-34, 30, 0), Move: V(0, -.06f)),
        [("npc_magda", Feel.Think)] = new(V(5, 10), V(4, -14, 8), V(-30, -24, 0), V(-82, 30, 0), Move: V(0, -.06f)),
        [("npc_magda", Feel.Smile)] = new(V(6, 12), V(9, 8, -10), V(-40, -40, 0), V(-40, 40, 0), Move: V(0, -.06f)),
        [("npc_magda", Feel.Scared)] = new(V(7, -14), V(8, 16, -6), V(-88, -34, 0), V(-88, 34, 0), Move: V(0, -.12f)),
        [("npc_magda", Feel.Surprised)] = new(V(-4, 6), V(0, 4, 5), V(-50, -30, 0), V(-88, 36, 0)),
        [("npc_magda", Feel.Laugh)] = new(V(4, 6), V(2, 4, 9), V(-36, -30, 0), V(-86, 36, 0)),
        [("npc_magda", Feel.Angry)] = new(V(6, 6), V(8, 4), V(-30, -34, 0), V(-30, 34, 0), Move: V(0, -.05f)),

        [("npc_quill", Feel.Default)] = new(V(-4, 8), V(-6, 6, 5), _idleL, V(-92, -4, -24)),
        [("npc_quill", Feel.Think)] = new(V(-2, 10), V(-12, -14, 12), V(-20, 0, 8), V(-34, 0, -118)),
        [("npc_quill", Feel.Surprised)] = new(V(-9), V(-4, 14, 18), V(-20, 0, 30), V(-20, 0, -126)),

        // The bag comes up as far as the nose.
        [("npc_plaster", Feel.Default)] = new(V(-3, -6), V(2, 8, 4), V(-56, -34, 0), V(-40, 30, 0)),
        [("npc_plaster", Feel.Scared)] = new(V(-12, -8), V(8, 8, -8), V(-84, -52, 0), V(-104, 30, 0), Move: V(0, -.05f)),
        [("npc_plaster", Feel.Smile)] = new(V(-5, -6), V(0, 8, -5), V(-56, -34, 0), V(-40, 0, -104)),
        [("npc_plaster", Feel.Surprised)] = new(V(-14, -6), V(-4, 6, 6), V(-60, -34, 0), V(-36, 0, -112)),
        [("npc_plaster", Feel.Think)] = new(V(0, -8), V(0, 12, 8), V(-56, -34, 0), V(-110, 34, 0)),

        [("npc_barge", Feel.Default)] = new(V(-7, 6), V(-3, 2, 3), V(20, 0, 26), V(20, 0, -26)),
        [("npc_barge", Feel.Smile)] = new(V(-8, 6), V(-4, 4, -7), V(20, 0, 26), V(-26, 0, -116)),
        [("npc_barge", Feel.Think)] = new(V(-5, 14), V(-6, 10, 5), V(20, 0, 26), V(-126, 14, -12)),

        // One hand is always on its way to your pocket.
        [("npc_fenwick", Feel.Default)] = new(V(4, 12), V(0, -6, 8), V(-16, 0, 12), V(-70, 12, -18)),
        [("npc_fenwick", Feel.Smile)] = new(V(9, 10), V(2, -6, 10), V(-62, 10, 30), V(-50, 40, 0)),
        [("npc_fenwick", Feel.Think)] = new(V(4, 16), V(2, -14, 8), V(-56, -34, 0), V(-110, 34, 0)),
        [("npc_fenwick", Feel.Sad)] = new(V(0, 6), V(4, 0, -13), V(0, 0, 8), V(-68, 46, 0)),

        [("npc_tilly", Feel.Default)] = new(V(-8, 4), V(-4, 2), V(20, 0, 26), V(-64, 0, -24)),
        [("npc_tilly", Feel.Smile)] = new(V(-8, 4), V(-6, 2, -7), V(-26, 0, 118), V(-64, 0, -24)),
        [("npc_tilly", Feel.Angry)] = new(V(10, 8), V(-4, 0, 3), V(20, 0, 26), V(-130, 0, -14)),
        [("npc_tilly", Feel.Think)] = new(V(-2, 10), V(-5, -10, 9), V(20, 0, 26), V(-118, 24, 0)),
        [("npc_tilly", Feel.Sad)] = new(V(6, 6), V(12, 6, -7), V(-50, -30, 0), V(-20, 0, -6), Move: V(0, -.03f)),

        [("npc_moss", Feel.Default)] = new(V(-4), V(2, 4, 3), V(-24, 16, 14), V(0, 0, -4)),
        [("npc_moss", Feel.Smile)] = new(V(-4, 4), V(0, 4, -8), V(-24, 16, 14), V(-26, 0, -118)),
        [("npc_moss", Feel.Scared)] = new(V(-6, -10), V(8, 10, -4), V(-92, -34, 0), V(-60, 30, 0), Move: V(0, -.05f)),
    };

    /// <summary>For wings, boulders and empty sleeves.</summary>
    private static readonly Dictionary<Feel, Pose> _winged = new()
    {
        [Feel.Default] = new(V(-4, 6), V(-4, 6, 3)),
        [Feel.Think] = new(V(2, 10), V(6, -14, 8), ArmR: V(-50, 0, -12)),
        [Feel.Smile] = new(V(-6, 6), V(-8, 4, -6), V(0, 0, 10), V(0, 0, -10)),
        [Feel.Laugh] = new(V(-10), V(-14, 0, 5), V(0, 0, 36), V(0, 0, -36)),
        [Feel.Scared] = new(V(-8, -10), V(4, 12, -5), V(-30, 0, 16), V(-30, 0, -16), Move: V(0, -.03f)),
        [Feel.Sad] = new(V(8, 4), V(14, 6, -7), Move: V(0, -.03f)),
        [Feel.Surprised] = new(V(-10), V(-8, 4, 4), V(0, 0, 30), V(0, 0, -30), Move: V(0, .03f)),
        [Feel.Angry] = new(V(10, 6), V(6, 2), V(10, 0, 26), V(10, 0, -26)),
    };

    /// <summary>
    /// The personal table is asked first and wins even for an id that People.All does not know.
    /// Nothing is mixed: a personal pose replaces the general one completely, and what it leaves
    /// out takes the defaults of the type Pose, not the values from _usual. So npc_tolliver sinks
    /// by .01 in Default but not in Think, which names no Move. Player_pip has an entry for Angry
    /// only; asked for Sad, he gets _usual[Sad] if People.All has him and _winged[Sad] if not.
    /// Where both general tables lack the feeling, the lookup throws.
    /// </summary>
    public static Pose Pose(string id, Feel feel) =>
        _own.TryGetValue((id, feel), out var own) ? own : People.All.ContainsKey(id) ? _usual[feel] : _winged[feel];
}
