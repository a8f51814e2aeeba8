/*
 * Builds the poses and keyframed clips that people move by, with the events that mark when a blow
 * lands or an item is picked up. V makes vectors, Once and Loop make clips and Says attaches
 * events; Stride, Breath, Tumble and Blow combine these into families of movement. All gathers
 * clips under their slot names, and others stand beside it as fields of their own. Static fields
 * are filled in the order they are written, so whatever a clip uses must stand above it: the poses
 * come before All, and Pour, which reads All, comes after.
 */
using System.Numerics;
using Tavro.Engine.Animation;

namespace Tavro.Content;

/// <summary>A clip for every slot: what people do when neither their definition nor their weapon brings something better.
/// Arms and legs: a negative pitch swings forward. The body leans forward with a positive one.
/// What is in a hand stands across the arm: it points ahead while the arm hangs, and up when the arm is stretched forward. So blows end with a low
/// arm.</summary>
public static class UnitClips
{
    /// <summary>
    /// Limbs, body and the whole figure read the three numbers as degrees of pitch, yaw and roll,
    /// but Move and Stretch read the same places as x, y and z. So V(24) given as a body leans it
    /// forward by 24 degrees, while V(0, .05f) given as a Move lifts the figure by .05. Numbers
    /// left out are zero.
    /// </summary>
    internal static Vector3 V(float pitch, float yaw = 0, float roll = 0) => new(pitch, yaw, roll);
    /// <summary>
    /// These must stay above the poses that use them: further down they would still be zero vectors
    /// when the poses are built, and nothing would report it. Low is a Move, .16 down. Squash is a
    /// Stretch, which counts as a difference from full size and not as a factor: .04 wider and
    /// deeper, .07 shorter, with zero meaning unchanged.
    /// </summary>
    private static readonly Vector3 Left = V(0, 0, 5), Right = V(-6, 0, -5), Low = V(0, -.16f), Squash = V(.04f, -.07f, .04f);

    /// <summary>
    /// Keys are pairs of seconds and pose, written in rising order. Each clip made here begins with
    /// a key at 0 and ends with one at its full length, so when a length is changed the last key
    /// has to move with it.
    /// </summary>
    internal static Clip Once(float length, params (float, Pose)[] keys) => new(length, false, keys);
    /// <summary>
    /// No loop here has a key at its full length, because the first key also serves as the end. A
    /// loop of .8 with keys at 0 and .4 spends its second half on the way back to the first pose.
    /// </summary>
    internal static Clip Loop(float length, params (float, Pose)[] keys) => new(length, true, keys);

    /// <summary>
    /// Gives back a copy whose events are replaced, not added to; the clip it is called on keeps
    /// its own. A second call therefore drops what the first one set. That is why Pour names
    /// "Water" again at .4 beside its new event at .6, though the clip it starts from already had
    /// it.
    /// </summary>
    internal static Clip Says(this Clip clip, params (float At, string Name, float Value)[] events) =>
        clip with { Events = [.. events.Select(e => new ClipEvent(e.At, e.Name, e.Value))] };

    /// <summary>
    /// The short form for a single event. It packs its arguments into one tuple and hands that to
    /// the overload above, so here too earlier events are replaced.
    /// </summary>
    internal static Clip Says(this Clip clip, float at, string name, float value = 0) => clip.Says((at, name, value));

    /// <summary>
    /// Unnamed arguments go in the order body, head, left arm, right arm, left leg, right leg,
    /// Move, Stretch, Whole, and a part left out is zero. The two sides mirror each other by the
    /// sign of yaw and roll, while pitch keeps its sign: in Cast the arms are (-128, 0, 26) and
    /// (-128, 0, -26), both forward and up, each turned out to its own side. Where legs are folded
    /// or spread, as in Kneel, Seat, Guard and Shove, a Move below zero lowers the figure to match.
    /// Lying is the standing figure tipped onto its back by a Whole of -88.
    /// </summary>
    internal static readonly Pose Stand = new(ArmL: Left, ArmR: Right),
        Kneel = new(V(24), V(6), V(-46, 0, 8), V(-52, 0, -8), V(-74), V(34), Low),
        Seat = new(V(-4), ArmL: V(-24, 0, 10), ArmR: V(-24, 0, -10), LegL: V(-84, 0, 6), LegR: V(-84, 0, -6), Move: V(0, -.2f)),
        Lying = new(ArmL: V(0, 0, 24), ArmR: V(0, 0, -24), Move: V(0, .16f, -.4f), Whole: V(-88)),
        Hold = new(V(-5), ArmL: V(-78, -14, 0), ArmR: V(-78, 14, 0)),
        Bear = new(V(-4), V(4), V(0, 0, 124), V(0, 0, -124)),      // over the head
        Guard = new(V(5, -16), V(0, 12), V(-26, 0, 14), V(-46, -10, -12), V(-14, 0, 4), V(14, 0, -4), V(0, -.03f)),
        Shove = new(V(24), V(-14), V(-86, 0, 4), V(-86, 0, -4), V(-22), V(26), V(0, -.04f)),
        Cast = new(V(-6), V(-10), V(-128, 0, 26), V(-128, 0, -26), Move: V(0, .05f));

    /// <summary>One stride, left foot first; the arms swing only as far as they are free.</summary>
    internal static Clip Stride(float length, float reach, float lean, float hop, Pose? arms = null)
    {
        // One moment of the stride. A positive leg puts the left leg forward and the right one
        // back, since negative pitch swings forward, and each arm goes against the leg of its own
        // side. With 34, the left leg gets -34 and the left arm 34; with -34 the sides change
        // over.
        Pose Step(float leg, float up)
        {
            // The body twists a little with the stride and the head turns back against it, so the
            // face stays nearly ahead: a leg of 34 gives the body a yaw of -6.8 and the head 5.44.
            // The head also takes back seven tenths of the lean, -10.5 for a lean of 15.
            var step = new Pose(V(lean, leg * -.2f), V(-lean * .7f, leg * .16f), V(leg, 0, 9), V(-leg, 0, -9), V(-leg), V(leg), V(0, up));
            // Only the arms are taken from the held pose; its body, legs and Move are ignored. A
            // lean that belongs to the load must be passed to Stride as well, as "Run_Push" does
            // with 24, the same as the body of Shove.
            return arms is { } held ? step with { ArmL = held.ArmL, ArmR = held.ArmR } : step;
        }
        // One loop is two steps. The legs are widest at 0 and at half the length and pass each
        // other at the quarters, where the body is lifted by the hop. The foot events fall on the
        // widest poses: for "Walk", .72 long, FootL comes at 0 and FootR at .36, with the lifts at
        // .18 and .54. Change the length and all of this follows.
        return Loop(length, (0, Step(reach, 0)), (length / 4, Step(0, hop)), (length / 2, Step(-reach, 0)), (length * .75f, Step(0, hop)))
            .Says((0, "FootL", 0), (length / 2, "FootR", 0));
    }

    /// <summary>Rolled up and turned about its middle, which stays low over the ground.</summary>
    private static Pose Tumble(float angle)
    {
        // SinCos wants radians, while the pose itself takes the angle in degrees.
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        // Whole turns the figure about its origin, so Move has to carry the origin around the
        // middle, which lies .55 above it. Turned by the angle, the middle sits at y = .55 cos and
        // z = .55 sin from the origin; adding this Move always leaves it at y = .42 and z = 0. At
        // 180 degrees, upside down, the origin is therefore raised by .97. The roll in All ends at
        // 360 rather than 0, as the key before it stands at 315.
        return new(V(56), V(30), V(-76), V(-76), V(-100), V(-100), V(0, .42f - .55f * cos, -.55f * sin), Whole: V(angle));
    }

    /// <summary>
    /// Halfway through, the head sinks by 3 degrees and the figure grows slightly taller and
    /// narrower. Both are added to what the pose already has, so any pose can breathe without
    /// losing its own tilt or stretch. The length sets the calm: 1.8 seconds in combat, 3.4 asleep.
    /// </summary>
    internal static Clip Breath(Pose pose, float length = 2.4f) => Loop(length, (0, pose),
        (length / 2, pose with { Head = pose.Head + V(3), Stretch = pose.Stretch + V(-.008f, .018f, -.008f) }));

    /// <summary>The blade is far back on the right.</summary>
    private static readonly Pose _drawn = new(V(-6, -48), V(0, 34), V(-30, 0, 20), V(-52, -56, -34), V(-14), V(16));

    /// <summary>Draw back, strike, recover. The hit comes with the strike, the next blow of a chain may follow at once.</summary>
    private static Clip Blow(float length, float strike, Pose back, Pose hit, float stun = 1) =>
        Once(length, (0, Guard), (strike * .6f, back), (strike, hit), (strike + .08f, hit), (length, Guard)).Says(
            (strike * .7f, "EnableWeaponTrail", 0), (strike, "CalculateAndDamageTarget", stun),
            (strike + .1f, "CheckAndExecuteNextChainAttack", 0), (strike + .12f, "DisableWeaponTrail", 0));

    /// <summary>Tools come down from above.</summary>
    public static readonly Clip Chop = Blow(.6f, .26f,
        new(V(-14), V(-8), V(-126, 0, 14), V(-128, 0, -14), V(-16), V(14), V(0, .05f)),
            new(V(34), V(-14), V(-34, 0, 6), V(2, 8, -8), V(-30), V(26), V(0, -.08f, .1f)));

    /// <summary>
    /// The right hand is at the mouth. "Item-Eat" chews by switching the head between this pose and
    /// a nod of 8, with the "Eat" event on the second nod at .9; "Item-Drink" tips body, head and
    /// arm further back from here.
    /// </summary>
    private static readonly Pose Mouthful = new(V(-4), V(-6), Left, V(-118, -34, 0));
    /// <summary>
    /// Both hands are down before the feet, with the head lifted against the deep bend of the body.
    /// Clips that fetch something from the ground or put it there pass through this pose, and their
    /// events are timed to it: "Pick Up" arrives at .28 and reports "PickUp" at .3. Moving such a
    /// key means moving its event too.
    /// </summary>
    private static readonly Pose Reach = new(V(46), V(-12), V(-62, 0, 6), V(-62, 0, -6), V(-28), V(22), V(0, -.1f));
    /// <summary>
    /// The right hand reaches over the shoulder to the back. Drawing and sheathing both pass
    /// through it, and their events follow just after, so the weapon changes place while the hand
    /// is there: the hand arrives at .18 for "WeaponSwitch" at .2, and at .25 for "SheathComplete"
    /// at .3.
    /// </summary>
    private static readonly Pose Unsheathe = new(V(4, 20), V(0, -14), V(-20, 0, 10), V(-166, 20, -26));

    /// <summary>
    /// Blows get their times from Blow. "Attack1", .5 long with its strike at .2, is drawn back at
    /// .12, starts its trail at .14, hits at .2, holds that pose until .28, lets the chain go on at
    /// .3, ends the trail at .32 and is back on guard at .5. The hammer clips reuse the movement of
    /// Chop but replace all its events, so they neither deal damage nor leave a trail; their .26
    /// repeats the strike time of Chop and must change along with it.
    /// </summary>
    public static readonly ClipSet All = new()
    {
        ["Idle"] = Breath(Stand), ["Idle_Combat"] = Breath(Guard, 1.8f), ["Idle_Carry"] = Breath(Hold), ["Idle_Push"] = Breath(Shove),
        // As quick as players are: slower legs would slide over the ground.
        ["Walk"] = Stride(.72f, 34, 4, .04f), ["Run"] = Stride(.38f, 64, 15, .08f), ["Run_Combat"] = Stride(.38f, 62, 20, .07f, Guard),
        ["Run_Carry"] = Stride(.38f, 58, -2, .05f, Hold), ["Run_Push"] = Stride(.9f, 28, 24, .01f, Shove),

        ["Attack1"] = Blow(.5f, .2f, _drawn, new(V(14, 40), V(-8, -30), V(46, 0, 34), V(-28, -12, -14), V(-40), V(34), V(0, -.04f, .2f))),
        ["Attack2"] = Blow(.5f, .2f, new(V(4, 52), V(0, -38), V(30, 0, 24), V(-46, 56, 4), V(-20), V(20)),
            new(V(12, -40), V(-6, 30), V(-30, 0, 30), V(-30, 10, -26), V(26), V(-34), V(0, -.02f, .2f))),
        ["Attack3"] = Blow(.7f, .3f, new(V(-18), V(-10), V(-120, 0, 30), V(-130, 0, -14), V(-30), V(-10), V(0, .3f)),
            new(V(36), V(-16), V(40, 0, 40), V(-6, 0, -8), V(-50), V(36), V(0, -.1f, .3f), Squash), stun: 2),
        ["Flinch1"] = Once(.4f, (0, Stand), (.08f, new(V(-20), V(-16), V(-50, 0, 60), V(-50, 0, -60), V(-24), V(10), V(0, .08f, -.16f), Squash)), (.4f, Stand)),
        ["Notice"] = Once(.6f, (0, Stand), (.15f, new(V(-8), V(-12), V(-30, 0, 30), V(-30, 0, -30), Move: V(0, .08f))), (.6f, Guard)),
        ["WindUp"] = Once(.4f, (0, Guard), (.4f, _drawn)),
        ["Stunned"] = Loop(1.2f, (0, new(V(6, 0, 6), V(10, 0, -14), Left, Right)), (.3f, new(V(10), V(-6), Left, Right)),
            (.6f, new(V(6, 0, -6), V(10, 0, 14), Left, Right)), (.9f, new(V(2), V(22), Left, Right))),
        ["2Hand-Sword-Roll-Forward"] = Once(.5f, (0, Stand), (.08f, Tumble(45)),
            (.16f, Tumble(120)), (.24f, Tumble(180)), (.32f, Tumble(240)), (.4f, Tumble(315)),
            (.5f, new(V(20), Whole: V(360)))),
        ["2Hand-Sword-Death1"] = Once(1, (0, Stand),
            (.25f, new(V(-14), V(-20), V(-70, 0, 50), V(-70, 0, -50), V(-30), V(-10), V(0, .25f, -.2f), Whole: V(-40))),
            (.55f, Lying with { ArmL = V(0, 0, 70), ArmR = V(0, 0, -70) }), (.68f, Lying with { Move = V(0, .24f, -.5f), Whole = V(-84) }),
            (1, Lying with { ArmL = V(0, 0, 74), ArmR = V(0, 0, -74) })),
        ["Spawn"] = Once(.9f, (0, new(Move: V(0, -.1f), Stretch: V(-.9f, -.9f, -.9f))),
            (.4f, new(V(-10), V(-12), V(-140, 0, 40), V(-140, 0, -40), Move: V(0, .35f), Stretch: V(-.08f, .16f, -.08f))),
            (.6f, new(V(14), Stretch: V(.14f, -.2f, .14f))), (.9f, Stand)),

        ["Unarmed-Cast-R-Attack1_start"] = Once(.3f, (0, Guard), (.3f, Cast)),
        ["Unarmed-Cast-R-Attack1_loop"] = Loop(.8f, (0, Cast), (.4f, Cast with { Move = V(0, .09f), ArmL = V(-136, 0, 34), ArmR = V(-136, 0, -34) })),
        ["Unarmed-Cast-R-Attack1_end"] = Once(.6f, (0, Cast), (.16f, new(V(24), V(-16), V(-86, 0, 6), V(-86, 0, -6), V(-34), V(28), V(0, -.04f, .14f))),
            (.34f, new(V(20), V(-14), V(-84, 0, 8), V(-84, 0, -8), V(-32), V(26), V(0, -.03f, .12f))), (.6f, Guard)).Says(.16f, "ExecuteSkill"),

        ["Item-Eat"] = Once(1.5f, (0, Stand), (.3f, Mouthful), (.5f, Mouthful with { Head = V(8) }), (.7f, Mouthful), (.9f, Mouthful with { Head = V(8) }),
            (1.1f, Mouthful), (1.5f, Stand)).Says(.9f, "Eat"),
        ["Item-Drink"] = Once(1.5f, (0, Stand), (.4f, Mouthful), (.7f, Mouthful with { Body = V(-12), Head = V(-24), ArmR = V(-136, -34, 0) }),
            (1.1f, Mouthful with { Body = V(-14), Head = V(-28), ArmR = V(-142, -34, 0) }), (1.5f, Stand)).Says(.9f, "Drink"),
        ["Item-Plant"] = Once(1, (0, Stand), (.3f, Kneel), (.5f, Kneel with { ArmR = V(-76, 0, 14) }), (.7f, Kneel), (1, Stand)).Says(.5f, "Plant"),
        // The arm hangs, and the can tips with the back; from side to side, so that every leaf gets some.
        ["Item-Water"] = Once(1.2f, (0, Stand), (.3f, new(V(22, 8), V(-6, -6), V(-10, 0, 34), V(8, 0, -6), V(-12), V(10), V(0, -.02f))),
            (.9f, new(V(26, 34), V(-8, -24), V(-10, 0, 34), V(12, 0, -6), V(-12), V(10), V(0, -.03f))), (1.2f, Stand)).Says(.4f, "Water"),
        ["Gather-Kneeling"] = Once(.9f, (0, Stand), (.25f, Kneel), (.45f, Kneel with { Body = V(38), ArmL = V(-70, 0, 4), ArmR = V(-70, 0, -4) }),
            (.65f, Kneel with { Body = V(10) }), (.9f, Stand)).Says(.45f, "Harvest"),
        ["Item-Drop"] = Once(1.4f, (0, Stand), (.3f, Kneel), (.55f, Kneel with { ArmR = V(-80, 24, 0) }), (.8f, Kneel with { ArmR = V(-80, -16, 0) }),
            (1.05f, Kneel with { ArmR = V(-80, 24, 0) }), (1.4f, Stand)).Says(.8f, "Pet"),
        ["Pick Up"] = Once(.7f, (0, Stand), (.28f, Reach), (.45f, Reach with { Body = V(30) }), (.7f, Stand)).Says((.3f, "PickUp", 0),
            (.55f, "ItemGoesToPocket", 0)),
        ["Item-PullUp"] = Once(1.1f, (0, Stand), (.25f, Reach), (.45f, Reach with { Body = V(34), Move = V(0, -.12f, -.05f) }), (.6f, Reach),
            (.78f, new(V(-20), V(-8), V(-110, 0, 20), V(-110, 0, -20), V(-30), V(8), V(0, .12f, -.1f))), (1.1f, Stand)).Says((.7f, "PickUp", 0),
            (.95f, "ItemGoesToPocket", 0)),
        ["Dig-Scoop"] = Once(1, (0, Guard), (.3f, Reach), (.5f, Reach with { Body = V(30), Move = V(0, -.14f, .1f) }),
            (.72f, new(V(-6, 40), V(0, -30), V(-60, 20, 0), V(-80, 30, 0))), (1, Guard))
            .Says((.4f, "HitCurrentInteractableObjectTransform", 0), (.7f, "Shove", 0)),
        ["Item-Hammer-Wall"] = Chop with { Events = [new(.26f, "HammerWall")] },
        ["Item-Hammer-Table"] = Chop with { Events = [new(.26f, "HammerTable")] },
        ["2Hand-Sword-Sheath-Back"] = Once(.5f, (0, Guard), (.25f, Unsheathe), (.5f, Stand)).Says(.3f, "SheathComplete"),
        ["2Hand-Sword-Unsheath-Back"] = Once(.4f, (0, Stand), (.18f, Unsheathe), (.4f, Guard)).Says(.2f, "WeaponSwitch"),

        ["male_greet"] = Once(1.3f, (0, Stand), (.3f, new(V(-3, 8), V(-4, 0, 6), Left, V(-160, 0, -24))),
            (.5f, new(V(-3, 8), V(-4, 0, 8), Left, V(-160, 0, -52))),
            (.7f, new(V(-3, 8), V(-4, 0, 6), Left, V(-160, 0, -24))), (.9f, new(V(-3, 8), V(-4, 0, 8), Left, V(-160, 0, -52))), (1.3f, Stand)),
        ["male_emotion_laugh_stand"] = Once(1.4f, (0, Stand), (.25f, new(V(-14), V(-20), V(-40, 0, 20), V(-40, 0, -20), Move: V(0, .03f))),
            (.45f, new(V(-6), V(-10), V(-46, 0, 16), V(-46, 0, -16), Move: V(0, -.03f), Stretch: Squash)),
            (.65f, new(V(-14), V(-20), V(-40, 0, 20), V(-40, 0, -20), Move: V(0, .03f))),
            (.9f, new(V(-6), V(-10), V(-46, 0, 16), V(-46, 0, -16), Move: V(0, -.03f), Stretch: Squash)), (1.4f, Stand)),
        ["male_say_yes"] = Once(.9f, (0, Stand), (.2f, Stand with { Head = V(20) }), (.4f, Stand with { Head = V(-6) }), (.6f, Stand with { Head = V(18) }),
            (.9f, Stand)),
        ["male_emotion_angry"] = Once(1.2f, (0, Stand), (.2f, new(V(10), V(8), V(20, 0, 26), V(20, 0, -26))),
            (.45f, new(V(10), V(8), V(20, 0, 26), V(20, 0, -26), V(-50), Move: V(0, .04f))),
            (.55f, new(V(14), V(10), V(26, 0, 22), V(26, 0, -22), Stretch: Squash)),
            (1.2f, Stand)),

        ["Gathering01"] = Loop(.8f, (0, Kneel), (.4f, Kneel with { Body = V(36), ArmL = V(-76, 0, 0), ArmR = V(-34, 0, -4) })),
        ["Fishing"] = Breath(new(V(-3), ArmL: V(-52, 0, 4), ArmR: V(-64, 0, 2)), 3),
        ["Sit-Sitdown"] = Once(.5f, (0, Stand), (.5f, Seat)), ["Sit-Idle"] = Breath(Seat), ["Sit-Standup"] = Once(.45f, (0, Seat), (.45f, Stand)),
        ["Laydown-Laydown"] = Once(.8f, (0, Stand), (.4f, Seat), (.8f, Lying)),
        ["Laydown-Sleep"] = Breath(Lying, 3.4f), ["Laydown-Getup"] = Once(.9f, (0, Lying),
            (.5f, Seat), (.9f, Stand)),
        ["Carry-Pickup"] = Once(.6f, (0, Stand), (.25f, Reach), (.5f, Bear), (.6f, Bear)).Says(.3f, "Carry"), ["Carry-Idle"] = Breath(Bear),
        ["Carry-WalkForward"] = Stride(.64f, 36, -4, .05f, Bear),
        ["Carry-Putdown"] = Once(.6f, (0, Bear), (.3f, Reach), (.6f, Stand)).Says(.3f, "DropCarriedItem"),

        ["Conversation_1"] = Once(1.4f, (0, Stand), (.4f, new(V(0, 6), V(4, 4), V(-40, 0, 22), V(-58, 0, -14))),
            (.9f, new(V(0, -4), V(-2, -4), V(-56, 0, 16), V(-40, 0, -20))), (1.4f, Stand)),
        ["Conversation_2"] = Once(1.4f, (0, Stand), (.5f, new(V(4), V(8, -6), Left, V(-76, -10, -8))),
            (1, new(V(4), V(2, 6), Left, V(-66, 10, -14))), (1.4f, Stand)),
        ["Conversation_1_Loop"] = Breath(Stand), ["Conversation_2_Loop"] = Breath(Stand),
    };

    /// <summary>Dips the can, and lifts it out again, heavier.</summary>
    public static readonly Clip Scoop = Once(1, (0, Stand), (.25f, Reach), (.45f, Reach with { Body = V(34), Move = V(0, -.12f, .06f) }),
        (.7f, new(V(-8), V(-4), V(-30, 0, 10), V(-52, 0, 6))), (1, Stand));

    /// <summary>The string goes back, and the arrow flies.</summary>
    public static readonly Clip Draw = Once(1.1f, (0, Guard), (.45f, new(V(-6, -38), V(0, 36), V(-88, 30, 0), V(-84, -30, -10), V(-10), V(14))),
        (.6f, new(V(2, -34), V(0, 34), V(-92, 30, 0), V(-60, -70, -30), V(-10), V(14))), (1.1f, Guard))
        .Says((.5f, "Shoot", 0), (.75f, "CheckAndExecuteNextChainAttack", 0));

    /// <summary>A staff is held out upright: what it shoots begins at its tip, and must not begin aside or beyond those who stand near.</summary>
    public static readonly Clip Conjure = Shooting(Blow(.5f, .2f, new(V(-6, -48), V(0, 34), V(-30, 0, 20), V(-150, -30, -40), V(-14), V(16)),
            new(V(16, 46), V(-8, -34), V(46, 0, 34), V(-72, 52, 10), V(-40), V(34), V(0, -.04f, .2f)))),
        ConjureBack = Shooting(Blow(.5f, .2f, new(V(4, 52), V(0, -38), V(30, 0, 24), V(-80, 70, 10), V(-20), V(20)),
            new(V(12, -50), V(-6, 36), V(-30, 0, 30), V(-88, -70, -10), V(26), V(-34), V(0, -.02f, .2f))));

    /// <summary>The same gesture, but it strikes from afar.</summary>
    private static Clip Shooting(Clip blow) => blow with { Events = [.. blow.Events.Select(static moment => moment.Name == "CalculateAndDamageTarget"
        ? new(moment.At, "Shoot") : moment)
        .Where(static moment => moment.Name != "EnableWeaponTrail")] };

    /// <summary>The water must pour before it is spent, or the last drop is reported as missing.</summary>
    public static readonly Clip Pour = All["Item-Water"].Says((.4f, "Water", 0), (.6f, "CalculateAndDamageTarget", 0));
}
