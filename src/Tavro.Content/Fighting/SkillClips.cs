/*
 * Gives the body movements of seven skills, as clips built from a handful of shared poses. Each
 * clip is a run of timed poses from start to Guard, and Says hangs named events on it, among them
 * ExecuteSkill with its moment. The keys are skill names that SkillLooks.All has too, so clip,
 * look and, for some, the shots of one skill meet only through equal strings and times that agree.
 */
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Game;
using static Tavro.Content.UnitClips;

namespace Tavro.Content.Fighting;

/// <summary>What the body does for a skill. Whoever has none here throws his arms forward, as for all magic.</summary>
internal static class SkillClips
{
    /// <summary>
    /// Seconds from one thrust to the next. SkillLooks has its own constant of this value and Shots
    /// writes 0.2 as an interval, so a change here moves neither.
    /// </summary>
    private const float Blow = 0.2f;

    /// <summary>
    /// These stand above the table because static fields are set from top to bottom, and the table
    /// reads them while it is built. Several clips share a pose, so a change shows in each of them;
    /// a single clip departs from it through "with".
    /// </summary>
    private static readonly Pose
        _drawn = new(V(8, -34), V(-4, 30), V(-20, 0, 24), V(-58, -40, -30), V(-24), V(20), V(0, -.05f, -.06f)),
        _stab = new(V(20, 30), V(-12, -26), V(40, 0, 30), V(-92, 14, 0), V(-46), V(36), V(0, -.07f, .24f)),
        _fromRight = new(V(4, 50), V(0, -36), V(30, 0, 24), V(-80, 70, 10), V(-20), V(20)),
        _toLeft = new(V(12, -50), V(-6, 36), V(-30, 0, 30), V(-88, -70, -10), V(26), V(-34), V(0, -.02f, .16f)),
        _high = new(V(-18), V(-10), V(-150, 0, 20), V(-176, 0, -12), V(-30), V(-10), V(0, .5f)),
        _down = new(V(42), V(-16), V(-40, 0, 10), V(-46, 0, 6), V(-50), V(36), V(0, -.12f, .3f)),
        _bent = new(V(-6, -38), V(0, 36), V(-88, 30, 0), V(-84, -30, -10), V(-10), V(14)),
        _loosed = new(V(2, -34), V(0, 34), V(-92, 30, 0), V(-60, -70, -30), V(-10), V(14)),
        _whirl = new(V(8), V(-4), V(-84, 0, 40), V(-84, 0, -40), V(-16), V(16), V(0, -.03f)),
        _ram = new(V(34), V(-24), V(-60, 30, 10), V(-60, -30, -10), V(-50), V(40), V(0, -.06f, .2f));

    /// <summary>
    /// In tripleThrust the thrusts land at 0.08, 0.28, 0.48 and 0.68, each 0.03 after its
    /// AutoMoveForward; the fourth holds the stab to 0.77 instead of drawing back. The -2520 of
    /// whirlwindSwing is seven full turns, and the closing Guard carries it too, or the body would
    /// spin all the way back in the last 0.15 seconds.
    /// </summary>
    [Names<SOSkillData>] public static readonly Dictionary<string, Clip> All = new()
    {
        ["tripleThrust"] = Once(1,
            [(0, _drawn),
                .. Enumerable.Range(0, 4).SelectMany(static i => ((float, Pose)[])[(i * Blow + .08f, _stab), (i * Blow + .17f, i < 3 ? _drawn : _stab)]),
                (1, Guard)])
            .Says((.03f, "ExecuteSkill", 0), (.05f, "AutoMoveForward", .3f), (.25f, "AutoMoveForward", .3f), (.45f, "AutoMoveForward", .3f),
                (.65f, "AutoMoveForward", .5f)),
        ["chargeAttack"] = Once(.55f, (0, Guard), (.08f, _ram), (.36f, _ram), (.55f, Guard)).Says(.05f, "ExecuteSkill"),
        // Seven blows, and no way to tell where one ends.
        ["whirlwindSwing"] = Once(1.7f, (0, _fromRight), (.08f, _whirl), (1.55f, _whirl with { Whole = V(0, -2520) }),
            (1.7f, Guard with { Whole = V(0, -2520) }))
            .Says(.05f, "ExecuteSkill"),
        ["ultimateSlash"] = Once(1.75f, (0, _fromRight), (.12f, _toLeft), (.32f, _fromRight), (.52f, _toLeft), (.72f, _fromRight), (.86f, _toLeft), (1, _high),
            (1.12f, _down), (1.4f, _down), (1.75f, Guard))
            .Says(.05f, "ExecuteSkill"),
        ["tripleStrafe"] = Once(.95f, (0, _bent), (.06f, _loosed), (.18f, _bent), (.26f, _loosed), (.38f, _bent), (.46f, _loosed), (.95f, Guard))
            .Says(.05f, "ExecuteSkill"),
        ["arrowShower"] = Once(.7f, (0, _bent with { Body = V(-26, -30) }), (.1f, _loosed with { Body = V(-24, -30) }),
            (.35f, _loosed with { Body = V(-20, -30) }), (.7f, Guard))
            .Says(.08f, "ExecuteSkill"),
        ["ultimateShoot"] = Once(.9f, (0, _bent), (.08f, _loosed with { Move = V(0, 0, -.3f) }), (.45f, _loosed with { Move = V(0, 0, -.24f) }), (.9f, Guard))
            .Says(.06f, "ExecuteSkill"),
    };
}
