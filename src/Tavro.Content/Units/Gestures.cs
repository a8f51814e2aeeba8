/*
 * Builds the clips that figures play for stage directions and moods: each gesture or gait is a few
 * poses set at times, and both tables are filled once, when the class is initialised. A gesture
 * usually starts from a shared base pose, is varied by the small helpers that return a changed
 * copy, and goes through Do or Stay, or straight to Once and Loop. Do closes at standing by
 * itself, while Stay ends its Clip on the pose with which its loop begins, so Clip has to run
 * before Stay. Gaits take the other way, through Walking, which makes a whole set of clips from
 * one pose of the arms.
 */
using Tavro.Engine.Animation;
using static System.MathF;
using static Tavro.Content.UnitClips;

namespace Tavro.Content;

/// <summary>What the stage directions of the story ask for.</summary>
public enum Gesture
{
    /// <summary>
    /// Think, Hug, Whisper, LookUp, Peek and LookDown have a Stay and hold until something ends
    /// them; the others here run once and close at standing. Hug is put together by hand because it
    /// passes through two raised poses before the arms close, and its loop then sways the body by a
    /// roll of 10 to either side.
    /// </summary>
    Nod, ShakeHead, Shrug, Think, ScratchHead, Wave, Bow, Salute, Hug, Whisper, LookUp, LookRound, Peek, LookDown,
    /// <summary>
    /// Count, Give, Take, FeelPockets, Pat and Knock end by themselves, and the rest hold. Read
    /// shows how a hold tells something: the head turns from yaw 10 to -10 and back while its pitch
    /// grows from 16 over 17 and 19 to 20, as eyes go down a page line by line, and the loop begins
    /// again at the top.
    /// </summary>
    LookOut, Listen, Point, Read, Write, Count, HoldOut, Give, Take, FeelPockets, Pat, Knock, Kneel, SitDown,
    /// <summary>
    /// GetUp begins in the seated pose and ComeRound in the one flat on the back, so they belong
    /// after SitDown and Faint; played on somebody who stands, they would first put him down at
    /// once. Faint, Laugh, Cry, Shiver, Hide, Sulk and HandsOnHips hold, and the others come back
    /// to standing.
    /// </summary>
    GetUp, Faint, ComeRound, Laugh, Cry, BlowNose, Sniff, Sneeze, Start, Shiver, Hide, Sulk, HandsOnHips, Stamp,
    /// <summary>
    /// ShakeFist, Sigh, Yawn, StraightenHat, HangUp and RingBell run once; the others repeat a
    /// short movement until they are ended. Stir and Polish work out their loops from sine and
    /// cosine, eight and six poses round a small circle of the hand, and leave out the closing pose
    /// because it would equal the first.
    /// </summary>
    ShakeFist, Clap, Cheer, Sigh, Yawn, StraightenHat, TurnHat, Stir, Dust, Polish, Tie, HangUp, Conduct, RingBell,
    /// <summary>
    /// Only Drink and TapCup end by themselves here. Dance and RunCircles also turn the whole
    /// figure: the loop of Dance lasts 1.6 and reaches a full turn of 360 at 1.599, so that the
    /// step back to 0 has just .001 left and is not seen as a spin the wrong way.
    /// </summary>
    Drink, Toast, TapCup, Telephone, Taste, Munch, Dance, RunCircles, WalkBackwards,
}

/// <summary>Other ways to stand and walk.</summary>
public enum Gait { Tiptoe, CarryLantern, UnderUmbrella, Panic, Sadly, Marching }

/// <summary>How a gesture is played.</summary>
/// <param name="Clip">Its beginning, or all of it.</param>
/// <param name="Stay">What goes on until the story goes on.</param>
public sealed record Acting(Clip Clip, Clip? Stay = null)
{
    /// <summary>What is in the hands meanwhile, by the names of <see cref="Models.HandThings"/>.</summary>
    public string Right { get; init; } = "";
    /// <summary>
    /// Set apart from the right hand, so a gesture can fill one or both: Write has a form here and
    /// a pencil on the right. It is set by "with" on what Do or Stay returns, which is why those
    /// need no parameter for it, and it belongs to Clip and Stay together, not to one of them.
    /// </summary>
    public string Left { get; init; } = "";
}

/// <summary>
/// Gestures by the words of the script. Arms: a negative pitch lifts them forward; inward is a positive yaw on the right and a negative one on the left. Heads
/// are large and arms short: a hand gets past the head only at its side, with a roll of about 115.
/// </summary>
public static class Gestures
{
    /// <summary>
    /// These poses must stay above All and Gaits: static fields are set in the order in which they
    /// are written, and the tables read them while they are being filled, so a pose moved below
    /// would still have its default value there. The order within a pose is body, head, left arm,
    /// right arm, then the legs, Move and Stretch. Arms that mirror each other share the pitch and
    /// have opposite yaw and roll, as in _page with yaw -20 and 20. Many gestures share one base,
    /// so changing a number here changes all that use it.
    /// </summary>
    private static readonly Pose _stand = Stand,
        _akimbo = new(V(-5), V(-3), V(20, 0, 27), V(20, 0, -27)),
        _chin = new(V(2, 6), V(-4, -8, 8), V(-58, -36, 0), V(-112, 34, 0)),
        _page = new(V(3), V(16), V(-78, -20, 0), V(-78, 20, 0)),
        _board = new(V(4), V(17, 4), V(-66, -34, 0), V(-84, 24, 0)),
        _reach = new(V(14, -6), V(-8, 4), Stand.ArmL, V(-84, 12, 0), V(-12), V(12)),
        // Seen from above, a hand before the belly lies under the head. So whoever holds something out steps forward, and leans away from his own hand.
        _offer = new(V(0, 60, -18), V(6, -50, 4), V(10, 0, 44), V(0, 0, -104), V(24), V(-34), V(0, -.02f, .18f)),
        _admire = new(V(-8, -8), V(-16, 18, -12), V(6, 0, 16), V(-22, 0, -124), Move: V(0, .02f)),
        _kneel = new(V(12), V(10), V(-40, 0, 10), V(-46, 0, -10), V(-78), V(56), V(0, -.17f)),
        _seat = new(V(-2), V(2), V(-34, -14, 6), V(-34, 14, -6), V(-86, 0, 8), V(-86, 0, -8), V(0, -.24f)),
        _onBack = new(V(0), V(-4), V(0, 0, 78), V(0, 0, -62), V(-6, 0, 8), V(4, 0, -8), V(0, .17f, -.42f), Whole: V(-88)),
        _hidden = new(V(14), V(18), V(-112, -24, 0), V(-112, 24, 0), Move: V(0, -.04f)),
        _hug = new(V(14), V(6, 0, 12), V(-74, 10, 34), V(-74, -10, -34), V(10), V(-14), V(0, 0, .08f)),
        _sulk = new(V(10), V(20, -14, -8), V(-58, -50), V(-62, 50), Move: V(0, -.02f), Whole: V(0, -105)),      // with his back to them all
        _tall = new(V(-8), V(-8), V(-34, 0, 114), V(-34, 0, -114), Move: V(0, .03f));

    /// <summary>From standing through the poses and back to standing.</summary>
    private static Acting Do(float length, params (float At, Pose Pose)[] poses) => new(Once(length, [(0, _stand), .. poses, (length, _stand)]));

    /// <summary>Goes into the first pose and stays among all of them.</summary>
    private static Acting Stay(float into, float length, params Pose[] poses) => new(Once(into, (0, _stand), (into, poses[0])),
        Loop(length, [.. poses.Select((pose, i) => (length * i / poses.Length, pose))]));

    /// <summary>
    /// Adds to the head's angles and does not replace them, so the same small nod suits any base:
    /// _chin has its head at (-4, -8, 8), and Lean(-6, 4, 3) makes that (-10, -4, 11). "with"
    /// returns a copy, which leaves the shared base as it was.
    /// </summary>
    private static Pose Lean(this Pose pose, float pitch, float yaw = 0, float roll = 0) => pose with { Head = pose.Head + V(pitch, yaw, roll) };
    /// <summary>
    /// Adds as well, but to the body: _offer stands at (0, 60, -18), and Body(0, 4, -5) gives (0,
    /// 64, -23). Head and body are separate fields, so it does not matter whether Lean or this
    /// comes first in a chain.
    /// </summary>
    private static Pose Body(this Pose pose, float pitch, float yaw = 0, float roll = 0) => pose with { Body = pose.Body + V(pitch, yaw, roll) };
    /// <summary>
    /// Height comes first here, then z, then x, unlike the order of V, since most calls only lift.
    /// Up(0, .06f) on _offer thus leaves the height at -.02 and takes z from .18 to .24, a step
    /// further forward. The shift is added to that of the base, so a kneeling or lying pose stays
    /// low when it is lifted a little.
    /// </summary>
    private static Pose Up(this Pose pose, float y, float z = 0, float x = 0) => pose with { Move = pose.Move + V(x, y, z) };
    /// <summary>
    /// Replaces the arm and adds nothing, unlike the helpers for head and body: whatever angle is
    /// left out becomes 0, not that of the base. So _offer.R(0, 0, -150) forgets the roll of -104,
    /// and of two calls in a chain the last one counts.
    /// </summary>
    private static Pose R(this Pose pose, float pitch, float yaw = 0, float roll = 0) => pose with { ArmR = V(pitch, yaw, roll) };
    /// <summary>
    /// Replaces the left arm in the same way. It does not mirror for the caller: for a pair of
    /// arms, yaw and roll have to be given with the opposite sign, as Shiver does with L(-66, -56)
    /// and R(-66, 56).
    /// </summary>
    private static Pose L(this Pose pose, float pitch, float yaw = 0, float roll = 0) => pose with { ArmL = V(pitch, yaw, roll) };
    /// <summary>
    /// Squashes the figure: what the height loses, each of the two widths gains by six tenths, so
    /// .1 gives (.06, -.1, .06) and it looks pressed rather than shrunk. It replaces a Stretch that
    /// the pose already has, and a negative value would draw the figure out instead.
    /// </summary>
    private static Pose Press(this Pose pose, float by) => pose with { Stretch = V(by * .6f, -by, by * .6f) };

    /// <summary>Round a circle on the spot, arms up. It looks where it runs.</summary>
    private static Clip Circles()
    {
        // Has to be a multiple of 4, because the legs repeat after four pictures. With 24 there
        // are six such rounds in a lap, and the last picture has the same legs and the same height
        // as the first; with 22 the loop would jump in the middle of a step.
        const int pictures = 24;
        // One picture more than the count, 25 in all, so that the lap is closed: the last one
        // stands where the first one stood, and the loop can begin again without a slide across
        // the last gap.
        return Loop(2, [.. Enumerable.Range(0, pictures + 1).Select(i =>
        {
            // The share of the lap is 0 at the first picture and 1 at the last. The cast is
            // needed, as whole numbers would give 0 for all but the last. The leg goes 58, 0, -58,
            // 0 over four pictures: wide apart on even ones, together on odd ones.
            float t = (float)i / pictures, turn = t * Tau, leg = 58 * (i % 4 is 0 ? 1 : i % 4 is 2 ? -1 : 0);
            // The factor 1.999 keeps the last picture just before the loop's end at 2. It has
            // turned to 450 where the first has 90, which is the same direction, so the way back
            // must take no visible time. The circle has a radius of .7 and begins at the figure's
            // own place: the first picture is at x 0, z 0, the seventh at .7 and -.7, the
            // thirteenth at 0 and -1.4. Odd pictures, with the legs together, are lifted by .09.
            return (t * 1.999f,
                new Pose(V(14, 0, 10), V(-14), V(-30 + leg * .3f, 0, 112), V(-30 - leg * .3f, 0, -112), V(-leg), V(leg),
                    V(.7f * Sin(turn), i % 2 * .09f, .7f * Cos(turn) - .7f), Whole: V(0, 90 + t * 360)));
        })]);
    }

    /// <summary>
    /// Mirrors the times of a walk and keeps its length. Of pictures at 0, .3 and .6 in a walk of
    /// .9, the last two come to .6 and .3, while the first would land on .9, the very end; it is
    /// dropped there and put at 0 instead. This relies on a walk that has pictures in rising order,
    /// the first at 0 and none at the end, or two would share the time 0.
    /// </summary>
    private static Clip Backwards(Clip walk) => Loop(walk.Length,
        [.. walk.Keys.Reverse().Select(key => (walk.Length - key.At, key.Pose)).Prepend((0, walk.Keys[0].Pose)).SkipLast(1)]);

    /// <summary>
    /// Has an entry for each Gesture, and a new one needs its own, since looking up a missing key
    /// by index throws. A key written twice does not throw: the later entry silently wins. The
    /// times within a gesture rise, and those given to Do lie between 0 and its length, because it
    /// adds standing at both ends. Stay needs at least one pose and spreads them evenly: Think has
    /// four in 3.2, at 0, .8, 1.6 and 2.4, which leaves the last .8 for the way back to the first.
    /// </summary>
    public static readonly Dictionary<Gesture, Acting> All = new()
    {
        // ---- yes, no, perhaps
        [Gesture.Nod] = Do(.9f, (.16f, _stand.Lean(24).Body(4)), (.34f, _stand.Lean(-6)), (.52f, _stand.Lean(18).Body(3)), (.7f, _stand)),
        [Gesture.ShakeHead] = Do(1.1f, (.18f, _stand.Lean(4, 34, 3)), (.42f, _stand.Lean(4, -34, -3)),
            (.64f, _stand.Lean(4, 26, 2)), (.86f, _stand.Lean(4, -14))),
        [Gesture.Shrug] = Do(1.3f, (.24f, new(V(-5), V(-2, 0, 14), V(-52, 24, 48), V(-52, -24, -48), Move: V(0, .035f), Stretch: V(-.02f, .04f, -.02f))),
            (.85f, new(V(-5), V(0, 0, 16), V(-50, 24, 50), V(-50, -24, -50), Move: V(0, .03f)))),
        [Gesture.Think] = Stay(.35f, 3.2f, _chin, _chin.Lean(-6, 4, 3), _chin.Lean(2, -6, -2), _chin.Lean(-4)),
        [Gesture.ScratchHead] = Do(1.6f, (.3f, _stand.R(-10, 0, -124).Lean(4, 6, -12)), (.48f, _stand.R(8, 0, -112).Lean(4, 6, -13)),
            (.66f, _stand.R(-12, 0, -126).Lean(4, 6, -12)), (.84f, _stand.R(8, 0, -112).Lean(4, 6, -13)), (1.05f, _stand.R(-10, 0, -124).Lean(2, -6, -10))),

        // ---- greetings
        [Gesture.Wave] = Do(1.5f, (.24f, _stand.R(-24, 0, -126).Lean(-5, 0, 8).Body(0, 0, 3)), (.42f, _stand.R(-24, 0, -88).Lean(-5, 0, 10).Body(0, 0, 3)),
            (.6f, _stand.R(-24, 0, -126).Lean(-5, 0, 8).Body(0, 0, 3)), (.78f, _stand.R(-24, 0, -88).Lean(-5, 0, 10).Body(0, 0, 3)),
            (.98f, _stand.R(-24, 0, -122).Lean(-5, 0, 8).Body(0, 0, 3))),
        [Gesture.Bow] = Do(1.7f, (.4f, new(V(30), V(4), V(34, 0, 30), V(-66, 50, 0), V(0, 0, 2), V(14), V(0, -.01f, -.05f))),
            (1.05f, new(V(32), V(8), V(36, 0, 32), V(-66, 50, 0), V(0, 0, 2), V(14), V(0, -.01f, -.05f)))),
        [Gesture.Salute] = Do(1.5f, (.18f, new(V(-8), V(-4), V(4, 0, 4), V(-22, 0, -128), Move: V(0, .02f))),
            (.26f, new(V(-6), V(-2), V(4, 0, 4), V(-26, 0, -118), Stretch: V(.02f, -.03f, .02f))), (1.1f, new(V(-7), V(-3), V(4, 0, 4), V(-26, 0, -119)))),
        [Gesture.Hug] = new(Once(.8f, (0, _stand), (.3f, _tall.Body(-4)), (.5f, _tall.Up(0, .06f)), (.8f, _hug)),
            Loop(2.4f, (0, _hug), (.6f, _hug.Body(2, 0, 10)), (1.2f, _hug), (1.8f, _hug.Body(2, 0, -10)))),
        [Gesture.Whisper] = Stay(.35f, 1.8f, new(V(12, 14, -10), V(8, 14, -6), _stand.ArmL, V(-124, 16, -8)),
            new(V(14, 14, -12), V(10, 12, -5), _stand.ArmL, V(-124, 20, -8)), new(V(12, 14, -11), V(6, 16, -6), _stand.ArmL, V(-124, 16, -8))),

        // ---- looking
        [Gesture.LookUp] = Stay(.5f, 4, new(V(-9), V(-26), V(4, 0, 8), V(4, 0, -8)), new(V(-10), V(-28, 8), V(4, 0, 9), V(4, 0, -9)),
            new(V(-9), V(-26, -4), V(4, 0, 8), V(4, 0, -8))),
        [Gesture.LookRound] = Do(2.4f, (.35f, _stand.Lean(-2, 52).Body(0, 18)), (.8f, _stand.Lean(-2, 56).Body(0, 20)),
            (1.25f, _stand.Lean(-2, -52).Body(0, -18)), (1.8f, _stand.Lean(-2, -56).Body(0, -20))),
        [Gesture.Peek] = Stay(.4f, 2.6f, new(V(6, 0, -20), V(0, 14, -10), Stand.ArmL, V(-20, 0, -30), LegL: V(0, 0, 14)),
            new(V(6, 0, -23), V(0, 20, -12), Stand.ArmL, V(-20, 0, -30), LegL: V(0, 0, 16))),
        [Gesture.LookDown] = Stay(.5f, 3, new(V(8), V(24, 4), V(10, -20, 0), V(10, 20, 0)), new(V(8), V(26, -6), V(10, -20, 0), V(10, 20, 0), V(-10, 0, 0)),
            new(V(8), V(24, -2), V(10, -20, 0), V(10, 20, 0))),
        [Gesture.LookOut] = Stay(.4f, 3.4f, new(V(8, 10), V(-4, 12), _stand.ArmL, V(-44, 0, -120)), new(V(8, -12), V(-4, -16), _stand.ArmL, V(-44, 0, -120))),
        [Gesture.Listen] = Stay(.35f, 2.6f, new(V(8, 26), V(0, 24, 12), _stand.ArmL, V(-6, 0, -116)),
            new(V(10, 27), V(2, 24, 14), _stand.ArmL, V(-6, 0, -116))),
        [Gesture.Point] = new(Once(.4f, (0, _stand), (.2f, new(V(-4, -14), V(0, 10), _stand.ArmL, V(-40, 0, -30))),
            (.4f, new(V(6, 18), V(-2, -14), V(10, 0, 12), V(-92, 0, -8), V(-10), V(8)))),
            Loop(1.6f, (0, new(V(6, 18), V(-2, -14), V(10, 0, 12), V(-92, 0, -8), V(-10), V(8))),
                (.8f, new(V(7, 20), V(-2, -16), V(10, 0, 12), V(-96, 0, -8), V(-10), V(8))))),

        // ---- paper
        [Gesture.Read] = Stay(.4f, 3, _page.Lean(0, 10), _page.Lean(1, -10), _page.Lean(3, 10), _page.Lean(4, -10)) with { Left = "letter" },
        [Gesture.Write] = Stay(.35f, .9f, _board, _board.R(-80, 32, 0).Lean(1, 2), _board.R(-86, 20, 0), _board.R(-80, 30, 0).Lean(1, -2)) with { Left = "form",
            Right = "pencil" },
        [Gesture.Count] = new(Once(2.6f,
            [(0, _stand), (.25f, _board),
                .. Enumerable.Range(0, 5)
                    .SelectMany(i => new[] { (.42f + i * .4f, _board.R(-66, 36, 0).Lean(6, i * 4 - 8)),
                        (.6f + i * .4f, _board.R(-90, 26, 0).Lean(0, i * 4 - 6)) }),
                (2.6f, _stand)])),

        // ---- giving and taking
        [Gesture.HoldOut] = Stay(.4f, 1.8f, _offer, _offer.Body(0, 4, -5).R(0, 0, -114)),
        [Gesture.Give] = Do(1.9f, (.25f, _stand.Body(-6, -24).R(-30, 0, -40)), (.5f, _offer.Up(0, .06f).R(0, 0, -116)), (.65f, _offer), (1.1f, _offer.Lean(6)),
            (1.35f, _stand.Lean(16).Body(12))),
        [Gesture.Take] = Do(2, (.4f, _offer), (.6f, _offer.Body(0, 4, -4)), (.95f, _admire), (1.6f, _admire.Lean(0, 4, -6))),
        [Gesture.FeelPockets] = Do(2.6f, (.25f, new(V(10, 42, 10), V(16, 16), V(10, 0, 60), V(8, 0, -26))),
            (.42f, new(V(12, 36, 12), V(18, 16), V(10, 0, 66), V(8, 0, -14))),
            (.75f, new(V(10, -42, -10), V(16, -16), V(8, 0, 26), V(10, 0, -60))), (.92f, new(V(12, -36, -12), V(18, -16), V(8, 0, 14), V(10, 0, -66))),
            (1.3f, new(V(26), V(14), V(30, 0, 34), V(30, 0, -34), Move: V(0, -.03f))),
            (1.7f, new(V(-8), V(-8, 0, 14), V(-30, 20, 88), V(-30, -20, -88), Move: V(0, .03f))),
            (2.2f, new(V(-8), V(-6, 0, 16), V(-28, 20, 92), V(-28, -20, -92), Move: V(0, .03f)))),
        [Gesture.Pat] = Do(1.7f, (.3f, _offer.R(0, 0, -150)), (.46f, _offer.R(0, 0, -92)), (.62f, _offer.R(0, 0, -150)), (.78f, _offer.R(0, 0, -92)),
            (.94f, _offer.R(0, 0, -150)), (1.1f, _offer.R(0, 0, -92)), (1.4f, _offer.R(0, 0, -96))),
        [Gesture.Knock] = Do(1.8f, (.25f, _offer.Body(-4, -30).R(-10, 0, -124)),
            (.34f, _offer.Body(6).Up(0, .05f)), (.5f, _offer.Body(-4, -30).R(-10, 0, -124)),
            (.59f, _offer.Body(6).Up(0, .05f)), (.75f, _offer.Body(-4, -30).R(-10, 0, -124)), (.84f, _offer.Body(6).Up(0, .05f)),
            (1.15f, new(V(16, 20), V(4, 34, 20), V(10, 0, 20), V(-6, 0, -112))), (1.5f, new(V(18, 20), V(4, 34, 23), V(10, 0, 20), V(-6, 0, -112)))),

        // ---- down and up
        [Gesture.Kneel] = Stay(.5f, 2.6f, _kneel, _kneel.Lean(4).Body(2)),
        [Gesture.SitDown] = Stay(.6f, 3, _seat, _seat.Lean(-2, 6).Body(-1)),
        [Gesture.GetUp] = new(Once(.9f, (0, _seat), (.3f, _seat.Body(24).Up(.02f)), (.55f, _stand.Body(22).L(-30, -10).R(-30, 10).Up(-.06f)), (.9f, _stand))),
        [Gesture.Faint] = new(Once(1.7f, (0, _stand), (.35f, new(V(-6, 0, 4), V(-10, 0, 10), _stand.ArmL, V(-150, 22, -24))),
            (.7f, new(V(-8, 0, -6), V(-14, 0, -10), V(0, 0, 20), V(-150, 22, -24))),
            (.95f, new(V(-12), V(-20), V(-30, 0, 50), V(-60, 0, -50), V(-8), V(4), V(0, .03f, -.1f), Whole: V(-24))),
            (1.25f, _onBack), (1.36f, _onBack.Up(.06f)), (1.48f, _onBack), (1.7f, _onBack)),
            Loop(3, (0, _onBack), (1.5f, _onBack with { Stretch = V(0, 0, .02f) }))),
        [Gesture.ComeRound] = new(Once(1.6f, (0, _onBack), (.35f, _onBack.Lean(30)), (.8f, _seat.Lean(6, 0, 10)),
            (1.1f, _stand.Body(20).Lean(0, 0, -8).Up(-.05f)), (1.6f, _stand))),

        // ---- feelings
        [Gesture.Laugh] = new(Once(.3f, (0, _stand), (.3f, new(V(-12), V(-18), V(-50, -30), V(-50, 30)))),
            Loop(.5f, (0, new(V(-12), V(-18), V(-50, -30), V(-50, 30), Move: V(0, .02f))),
                (.25f, new(V(-5), V(-10), V(-54, -30), V(-54, 30), Move: V(0, -.015f), Stretch: V(.02f, -.035f, .02f))))),
        [Gesture.Cry] = new(Once(.45f, (0, _stand), (.45f, _hidden)),
            Loop(.8f, (0, _hidden), (.14f, _hidden.Up(.025f).Lean(-4)), (.28f, _hidden), (.42f, _hidden.Up(.02f).Lean(-3)), (.56f, _hidden))),
        [Gesture.BlowNose] = Do(2.2f, (.35f, _chin.R(-124, 36).L(-124, -36).Lean(4, 8, -8)), (.7f, new(V(-10), V(-16), V(-124, -30), V(-124, 30))),
            (.95f, new(V(14), V(16), V(-124, -34), V(-124, 34), Stretch: V(.03f, -.05f, .03f))), (1.1f, new(V(10), V(10), V(-124, -34), V(-124, 34))),
            (1.25f, new(V(15), V(17), V(-124, -34), V(-124, 34), Stretch: V(.03f, -.05f, .03f))), (1.7f, _stand.Lean(8))) with { Right = "handkerchief" },
        [Gesture.Sniff] = Do(1.5f, (.25f, new(V(4), V(-16, 10), _stand.ArmL, _stand.ArmR)),
            (.4f, new(V(4), V(-20, 10), _stand.ArmL, _stand.ArmR, Stretch: V(-.01f, .025f, -.01f))), (.55f, new(V(4), V(-16, -4), _stand.ArmL, _stand.ArmR)),
            (.7f, new(V(4), V(-21, -4), _stand.ArmL, _stand.ArmR, Stretch: V(-.01f, .025f, -.01f))), (1.1f, new(V(4), V(-18, 6), _stand.ArmL, _stand.ArmR))),
        [Gesture.Sneeze] = Do(1.9f, (.3f, new(V(-8), V(-14), V(-20, 0, 16), V(-20, 0, -16), Stretch: V(-.01f, .03f, -.01f))),
            (.45f, new(V(-6), V(-10), V(-20, 0, 16), V(-20, 0, -16))),
            (.8f, new(V(-18), V(-28), V(-40, 0, 30), V(-40, 0, -30), Move: V(0, .03f), Stretch: V(-.03f, .07f, -.03f))),
            (1, new(V(-19), V(-30), V(-42, 0, 30), V(-42, 0, -30), Move: V(0, .03f), Stretch: V(-.03f, .08f, -.03f))),
            (1.08f, new(V(30), V(22), V(56, 0, 30), V(56, 0, -30), V(12), V(12), V(0, .06f, -.16f), V(.05f, -.1f, .05f))),
            (1.3f, new(V(24), V(12), V(30, 0, 20), V(30, 0, -20), Move: V(0, 0, -.12f))), (1.6f, _stand.Lean(0, 0, 8))),
        [Gesture.Start] = Do(.9f, (.08f, new(V(-14), V(-16), V(-30, 0, 108), V(-30, 0, -108), V(-16), V(12), V(0, .16f), V(-.04f, .07f, -.04f))),
            (.26f, new(V(-6), V(-4), V(-96, -20), V(-96, 20), Stretch: V(.05f, -.08f, .05f))), (.6f, new(V(-6), V(0), V(-92, -24), V(-92, 24)))),
        [Gesture.Shiver] = new(Once(.3f, (0, _stand), (.3f, _hug.L(-66, -56).R(-66, 56))),
            Loop(.24f, (0, _hug.L(-66, -56).R(-66, 56).Up(0, 0, -.01f)), (.12f, _hug.L(-66, -56).R(-66, 56).Lean(0, 0, 4).Up(-.008f, 0, .012f)))),
        [Gesture.Hide] = Stay(.35f, 3, _hidden, _hidden.Lean(-10, 12).R(-104, 6), _hidden),
        [Gesture.Sulk] = Stay(.5f, 3, _sulk, _sulk.Lean(-4, -6, -4).Up(.02f), _sulk, _sulk.Body(4).Lean(6)),
        [Gesture.HandsOnHips] = Stay(.3f, 2.4f, _akimbo, _akimbo.Lean(2, 6).Body(1)),
        [Gesture.Stamp] = Do(1.1f, (.2f, _akimbo.Body(10) with { LegR = V(-58), Move = V(0, .03f) }), (.3f, _akimbo.Body(14).Lean(10).Press(.06f)),
            (.5f, _akimbo.Body(10) with { LegR = V(-58), Move = V(0, .03f) }), (.6f, _akimbo.Body(14).Lean(10).Press(.06f)), (.85f, _akimbo.Body(8))),
        [Gesture.ShakeFist] = Do(1.4f, (.2f, _akimbo.Body(10).R(-140, 0, -16)), (.34f, _akimbo.Body(14).R(-112, 0, -16)),
            (.48f, _akimbo.Body(10).R(-144, 0, -16)), (.62f, _akimbo.Body(14).R(-112, 0, -16)), (.76f, _akimbo.Body(10).R(-144, 0, -16)),
            (1, _akimbo.Body(10).R(-120, 0, -16))),
        [Gesture.Clap] = new(Once(.25f, (0, _stand), (.25f, new(V(-4), V(-6), V(-86, 2), V(-86, -2)))),
            Loop(.34f, (0, new(V(-4), V(-6), V(-86, 2), V(-86, -2))), (.13f, new(V(-3), V(-4), V(-86, -36), V(-86, 36))))),
        [Gesture.Cheer] = new(Once(.25f, (0, _stand), (.12f, _stand.Press(.1f)), (.25f, _tall)),
            Loop(.6f, (0, _tall.Up(.2f)), (.16f, _tall.Up(.06f)), (.28f, _tall.Press(.1f).L(-20, 0, 104).R(-20, 0, -104)), (.42f, _tall.Up(.12f)))),
        [Gesture.Sigh] = Do(1.7f, (.5f, new(V(-6), V(-10), V(6, 0, 12), V(6, 0, -12), Stretch: V(-.02f, .04f, -.02f))),
            (1, new(V(12), V(18), V(-8, 0, 2), V(-8, 0, -2), Move: V(0, -.03f), Stretch: V(.02f, -.04f, .02f)))),
        [Gesture.Yawn] = Do(2, (.5f, new(V(-10), V(-20, 0, 6), V(0, 0, 110), V(-122, 28, -8), Stretch: V(-.02f, .05f, -.02f))),
            (1.2f, new(V(-13), V(-24, 0, 8), V(0, 0, 136), V(-122, 28, -8), Stretch: V(-.02f, .06f, -.02f))), (1.6f, _stand.Lean(10))),

        // ---- things to do
        [Gesture.StraightenHat] = Do(1.4f, (.3f, new(V(0), V(6), V(-20, 0, 124), V(-20, 0, -124))),
            (.55f, new(V(0), V(6, 0, 9), V(-20, 0, 132), V(-20, 0, -112))), (.8f, new(V(0), V(6, 0, -8), V(-20, 0, 112), V(-20, 0, -132))),
            (1.05f, new(V(-3), V(-3), V(-20, 0, 124), V(-20, 0, -124)))),
        [Gesture.TurnHat] = Stay(.4f, 2.4f, new(V(6), V(18), V(-70, -20), V(-70, 20)), new(V(6), V(18, 3), V(-80, -20), V(-60, 20)),
            new(V(6), V(19), V(-70, -20), V(-70, 20)), new(V(6), V(18, -3), V(-60, -20), V(-80, 20))) with { Left = "headStraw" },
        [Gesture.Stir] = new Acting(Once(.3f, (0, _stand), (.3f, new(V(8), V(12), V(-50, -20), V(-72, 10)))),
            Loop(1,
                [.. Enumerable.Range(0, 8)
                    .Select(i => (i / 8f,
                        new Pose(V(8, 3 * Sin(i * PI / 4)), V(12, 4 * Sin(i * PI / 4)), V(-50, -20),
                            V(-72 + 10 * Cos(i * PI / 4), 14 + 16 * Sin(i * PI / 4)))))])) with { Right = "spoon" },
        [Gesture.Dust] = new Acting(Once(.3f, (0, _stand), (.3f, _reach.R(-100, 20))),
            Loop(.5f, (0, _reach.R(-104, 26)), (.25f, _reach.R(-96, -16).Lean(0, 6)))) with { Right = "duster" },
        [Gesture.Polish] = new Acting(Once(.3f, (0, _stand), (.3f, _reach)),
            Loop(.7f,
                [.. Enumerable.Range(0, 6)
                    .Select(i => (i * .7f / 6,
                        _reach.R(-86 + 10 * Cos(i * PI / 3), 12 + 16 * Sin(i * PI / 3)).Lean(6, 3 * Sin(i * PI / 3))))])) with { Right = "handkerchief" },
        [Gesture.Tie] = Stay(.3f, .7f, new(V(6), V(18), V(-72, -30), V(-72, 30)), new(V(6), V(18, 3), V(-80, -14), V(-66, 14)),
            new(V(6), V(18), V(-72, -34), V(-72, 34)), new(V(6), V(18, -3), V(-66, -14), V(-80, 14))),
        [Gesture.HangUp] = Do(1.9f, (.4f, new(V(2), V(10), V(-78, -14), V(-78, 14))),
            (.8f, new(V(-8), V(-16), V(-128, 0, 18), V(-128, 0, -18), Move: V(0, .05f))),
            (1.2f, new(V(-8), V(-18), V(-134, 0, 18), V(-134, 0, -18), Move: V(0, .05f))), (1.55f, _stand.Lean(-8, 0, 12))),
        [Gesture.Conduct] = new Acting(Once(.3f, (0, _stand), (.3f, _tall)),
            Loop(1.2f, (0, new(V(-6, 8), V(-8), V(-34, 0, 112), V(-60, 10, -20))), (.3f, new(V(4), V(4), V(-64, 0, 50), V(-90, 0, -34))),
                (.6f, new(V(-6, -8), V(-8), V(-60, -10, 20), V(-34, 0, -112))),
                (.9f, new(V(4), V(4), V(-90, 0, 34), V(-64, 0, -50))))) with { Right = "spoon" },
        [Gesture.RingBell] = Do(1.4f, (.2f, _stand.R(-130, 0, -14)), (.32f, _stand.R(-100, 0, -14).Lean(4)), (.44f, _stand.R(-136, 0, -14)),
            (.56f, _stand.R(-100, 0, -14).Lean(4)), (.68f, _stand.R(-136, 0, -14)), (.8f, _stand.R(-100, 0, -14).Lean(4)),
            (1, _stand.R(-124, 0, -14))) with { Right = "bell" },
        [Gesture.Drink] = Do(1.9f, (.3f, _stand.R(-78, 26)), (.6f, new(V(-6), V(-10), _stand.ArmL, V(-120, 34))),
            (.9f, new(V(-9), V(-20), _stand.ArmL, V(-126, 36))), (1.25f, new(V(-7), V(-14), _stand.ArmL, V(-122, 34))),
            (1.55f, _stand.R(-78, 26).Lean(4, 0, 6))) with { Right = "teacup" },
        [Gesture.Toast] = Stay(.4f, 2.4f, new(V(-5), V(-12), _stand.ArmL, V(-146, 0, -12)),
            new(V(-6), V(-13, 0, 4), _stand.ArmL, V(-150, 0, -12))) with { Right = "teacup" },
        [Gesture.TapCup] = Do(1.5f, (.3f, new(V(0), V(8), V(-84, -14), V(-92, 14))), (.42f, new(V(0), V(8), V(-84, -14), V(-84, 30))),
            (.58f, new(V(0), V(6), V(-84, -14), V(-94, 14))), (.7f, new(V(0), V(8), V(-84, -14), V(-84, 30))), (.86f, new(V(0), V(6), V(-84, -14), V(-94, 14))),
            (.98f, new(V(0), V(8), V(-84, -14), V(-84, 30))), (1.2f, new(V(-4), V(-6), V(-84, -14), V(-70, 10)))) with { Left = "teacup", Right = "spoon" },
        [Gesture.Telephone] = Stay(.4f, 2.2f, new(V(4, 8), V(4, 0, -12), V(-14, 0, 114), _stand.ArmR),
            new(V(5, 8), V(10, 0, -14), V(-14, 0, 114), V(-40, 10, -10)), new(V(4, 8), V(2, 0, -12), V(-14, 0, 114), _stand.ArmR)) with { Left = "tinCan" },
        [Gesture.Taste] = Stay(.4f, 2.4f, _stand.R(-112, 34).Lean(-4), _stand.R(-108, 30).Lean(-8, 6), _stand.R(-114, 34).Lean(-4, -4)) with
        {
            Right = "spoon",
        },
        [Gesture.Munch] = new Acting(Once(.3f, (0, _stand), (.3f, _stand.R(-116, 36).Lean(2))),
            Loop(.5f, (0, _stand.R(-116, 36).Lean(2)), (.25f, _stand.R(-114, 34).Lean(10)))) with { Right = "carrot" },
        [Gesture.Dance] = new(Once(.3f, (0, _stand), (.3f, _akimbo)),
            Loop(1.6f, (0, new(V(0, 10, 10), V(0, 0, -14), V(0, 0, 124), V(0, 0, -58), V(-24), V(0), V(.06f, .07f))), (.2f, _akimbo.Press(.07f)),
                (.4f, new(V(0, -10, -10), V(0, 0, 14), V(0, 0, 58), V(0, 0, -124), V(0), V(-24), V(-.06f, .07f))), (.6f, _akimbo.Press(.07f)),
            (.8f, new(V(0, 10, 10), V(0, 0, -14), V(0, 0, 124), V(0, 0, -58), V(-24), V(0), V(.06f, .07f), Whole: V(0, 120))),
            (1, _akimbo.Press(.07f) with { Whole = V(0, 200) }),
            (1.2f, new(V(0, -10, -10), V(0, 0, 14), V(0, 0, 58), V(0, 0, -124), V(0), V(-24), V(-.06f, .07f), Whole: V(0, 290))),
            (1.4f, _akimbo.Press(.07f) with { Whole = V(0, 350) }), (1.599f, _akimbo with { Whole = V(0, 360) }))),
        // For whoever is drawn back slowly, face to the front.
        [Gesture.WalkBackwards] = new(Once(.2f, (0, _stand), (.2f, _stand)),
            Backwards(Stride(.9f, 24, -3, .02f, _hidden with { ArmL = V(-70, -30), ArmR = V(-70, 30) }))),
        [Gesture.RunCircles] = new(Once(.2f, (0, _stand), (.2f, _tall)), Circles()),
    };

    /// <summary>Other ways to stand and walk, laid over somebody's own until he is himself again.</summary>
    public static readonly Dictionary<Gait, (ClipSet Clips, string Right)> Gaits = new()
    {
        [Gait.Tiptoe] = (Walking(new(V(14), V(-4), V(-104, -10, 10), V(-104, 10, -10), Move: V(0, .05f)), 1.1f, 30, 10, .09f), ""),
        [Gait.CarryLantern] = (Walking(_stand.R(-86, 6, -6), .72f, 34, 4, .04f), "lantern"),
        [Gait.UnderUmbrella] = (Walking(_stand.R(-74, 26), .72f, 34, 4, .04f), "umbrella"),
        [Gait.Panic] = (Walking(_tall, .4f, 62, 6, .13f), ""),
        [Gait.Sadly] = (Walking(new(V(12), V(20), V(-6, 0, 2), V(-6, 0, -2)), 1.1f, 20, 12, .015f), ""),
        [Gait.Marching] = (Walking(null, .7f, 56, -6, .05f), ""),
    };

    /// <summary>
    /// Makes the three clips of a gait from one pose, so that whatever the arms hold stays in place
    /// when somebody stops or hurries. Without a pose, as for Marching, the stride gets null and
    /// only standing still falls back to _stand.
    /// </summary>
    private static ClipSet Walking(Pose? arms, float length, float reach, float lean, float hop)
    {
        // Stride takes the pose last, while this method has it first. The four numbers between are
        // all floats, so two that were swapped would still compile and only show in the movement.
        var walk = Stride(length, reach, lean, hop, arms);
        // Running is worked out from walking and has no numbers of its own: a lantern bearer's
        // step of .72 becomes .54, the reach of 34 becomes 44.2, the lean of 4 becomes 5.6 and the
        // hop of .04 becomes .052. A negative lean keeps its sign, so Marching goes from -6 to
        // -8.4. Idle takes the whole pose, not just its arms, so Tiptoe stays bent and raised
        // while it waits.
        return new() { ["Idle"] = Breath(arms ?? _stand), ["Walk"] = walk, ["Run"] = Stride(length * .75f, reach * 1.3f, lean * 1.4f, hop * 1.3f, arms) };
    }
}
