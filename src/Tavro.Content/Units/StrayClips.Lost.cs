/*
 * Builds the sets of clips that strays play, one StrayClips for each kind, out of poses placed at
 * times or computed from a running t. Loop, Once and Ends take listed keys, while Film takes a
 * function of t and a sample count. Within a set the clips are meant to follow one another: WindUp
 * leads to the pose at which Attack starts, and a skill is a tuple of three clips, namely
 * preparation, repeating hold and release. Says attaches named events to times in a clip, so those
 * times must move with the poses they belong to. Field sets are built once during type
 * initialisation, whereas Jelly and Mitten build a new set on each call.
 */
using System.Numerics;
using Tavro.Engine.Animation;
using static System.MathF;
using static Tavro.Content.UnitClips;

namespace Tavro.Content;

/// <summary>How the strays of the paths move.</summary>
public sealed partial class StrayClips
{
    /// <summary>It wobbles for no reason, flattens before it leaps, and lands on its belly.</summary>
    public static StrayClips Jelly()
    {
        // WindUp is built from this pose and Attack has it as its key at 0, so the crouch flows
        // into the leap without a jump. Change it here rather than in one of the clips. Of the
        // unnamed arguments the first turns the body and the second the head, in degrees.
        var flat = new Pose(V(-14), V(-12), Move: V(0, 0, -.16f), Stretch: Wide(.42f));
        // Key times use the same unit as the clip length in front of them. Idle reaches the
        // neutral pose at 2.2 of 2.8, which is also its first pose, so the repeat has no visible
        // seam. Its wobble is a head tilt that changes sign and shrinks every .14 or so: 16, -13,
        // 9, -5, then nothing. In Attack the damage event at .3 comes just before the widest,
        // flattest key at .32, and the weapon trail runs from .12 to .5. If the landing is moved,
        // the events have to be moved by hand as well.
        return new()
        {
            Idle = Loop(2.8f, (0, new()), (.6f, Squash(.06f)), (1.2f, new()), (1.5f, Squash(.1f)), (1.62f, new(Head: V(0, 0, 16), Stretch: Wide(-.1f))),
                (1.76f, new(Head: V(0, 0, -13))), (1.9f, new(Head: V(0, 0, 9))),
                (2.04f, new(Head: V(0, 0, -5))), (2.2f, new())),
            Walk = Hops(.85f, .32f),
            Notice = Once(.75f, (0, new()), (.1f, Squash(.3f)), (.25f, new(Move: V(0, .3f), Stretch: Wide(-.34f))), (.42f, Squash(.28f)),
                (.55f, new(Head: V(14), Stretch: Wide(-.1f))), (.75f, new())),
            WindUp = Tense(.32f, flat),
            Attack = Once(.8f, (0, flat), (.12f, new(V(16), V(14), Move: V(0, .42f, .2f), Stretch: V(-.16f, .12f, .2f))),
                (.24f, new(V(30), V(20), Move: V(0, .26f, .55f), Stretch: V(0, -.05f, .16f))),
                (.32f, new(V(8), V(26), Move: V(0, 0, .6f), Stretch: Wide(.5f))), (.5f, new(V(0), V(-16), Move: V(0, 0, .35f), Stretch: Wide(-.16f))),
                (.64f, new(Head: V(9), Move: V(0, 0, .1f), Stretch: Wide(.1f))), (.8f, new()))
                .Says((.12f, "EnableWeaponTrail", 0), (.3f, "CalculateAndDamageTarget", 1), (.5f, "DisableWeaponTrail", 0)),
            Flinch = Hit(new(V(-22), V(-40), Move: V(0, .05f, -.14f), Stretch: V(.1f, -.1f, -.24f))),
            Stunned = Dizzy(Squash(.14f), 5, 24),
            Pop = Ends((.12f, new(V(-10), V(-20), Stretch: Wide(.2f)))),
        };
    }

    /// <summary>The same with a bedside manner: for the sick it rises, sways and pats the air.</summary>
    public static readonly StrayClips Nurse = Jelly().But(skills: new()
    {
        ["m_nurse"] = (Once(.35f, (0, new()), (.15f, Squash(.2f)), (.35f, new(Head: V(-10), Stretch: Wide(-.24f)))),
            Film(.8f, true, 4, t => new(V(0, 0, 8 * Sin(t * Tau)), V(-10, 0, 20 * Sin(t * Tau - .8f)), Stretch: Wide(-.22f))),
            Once(.6f, (0, new(Head: V(-10), Stretch: Wide(-.24f))), (.12f, Squash(.34f)), (.24f, new(Head: V(-16), Move: V(0, .12f), Stretch: Wide(-.3f))),
                (.6f, new()))
                .Says(.2f, "ExecuteSkill")),
    });

    /// <summary>
    /// Makes a variant without changing the set it is called on. A null argument keeps this set's
    /// own value, and the other clips are carried over as they are. Skills are replaced as a whole
    /// and not merged: a dictionary with only "m_nurse" yields a set with only that skill, whatever
    /// the source had. A clip property added to the class has to be copied here too, or variants
    /// will not carry it over.
    /// </summary>
    private StrayClips But(Clip? idle = null, Dictionary<string, (Clip, Clip, Clip)>? skills = null) => new()
    {
        Idle = idle ?? Idle, Walk = Walk, Notice = Notice, WindUp = WindUp, Attack = Attack,
        Flinch = Flinch, Stunned = Stunned, Pop = Pop, Skills = skills ?? Skills,
    };

    /// <summary>Every now and then it stands up in the air, so that somebody might read it.</summary>
    public static readonly StrayClips Letter = new()
    {
        Idle = Film(3.2f, true, 80, t =>
        {
            // One smooth rise and fall for each pass of the loop. At t = .55 the sine is 0, at .75
            // it has gone a quarter turn and rise is 1 (a body tilt of 42 and an extra lift of
            // .1), and at .95 it is back to 0. The window is needed because the sine repeats every
            // .8 of t: without it, t = 0 would give about .92 and the letter would start the loop
            // half upright. The flap beside it switches between 34 and -12 on alternate samples,
            // so its factor 80 has to match Film's sample count.
            float rise = Max(0, Sin((t - .55f) * Tau * 1.25f)) * (t is > .55f and < .95f ? 1 : 0);
            return Flap(
                new(V(42 * rise, 0, 5 * Sin(t * Tau * 2)), Move: V(.06f * Sin(t * Tau), .06f * Sin(t * Tau * 3) + .1f * rise)), t * 80 % 2 < 1 ? 34 : -12);
        }),
        Walk = Film(
            .8f, true, 20, t => Flap(new(V(12, 0, 9 * Sin(t * Tau)), Move: V(.07f * Sin(t * Tau), .05f * Cos(t * Tau * 2))), t * 20 % 2 < 1 ? 38 : -16)),
        Notice = Film(.6f, false, 16, t => Flap(new(V(46 * Sin(t * PI)), Move: V(0, .25f * Sin(t * PI))), (int)(t * 16.5f) % 2 == 0 ? 40 : -16)),
        // It turns round: the sting is behind.
        WindUp = Film(.9f, false, 36,
            t => Flap(new(V(-28 * Min(1, t * 3)), Move: V(.02f * Sin(t * 90), .28f * Min(1, t * 3), -.2f * Min(1, t * 3)), Whole: V(0, 180 * Min(1, t * 3.2f))),
                (int)(t * 36.5f) % 2 == 0 ? 52 : 8)),
        Attack = Once(.6f, (0, Flap(new(V(-28), Move: V(0, .28f, -.2f), Whole: V(0, 180)), 52)),
            (.08f, Flap(new(V(-44), Move: V(0, .32f, -.25f), Whole: V(0, 180)), 60)),
            (.17f, Flap(new(V(-30), Move: V(0, -.28f, .62f), Whole: V(0, 180), Stretch: V(-.12f, 0, .26f)), -20)),
            (.26f, Flap(new(V(-16), Move: V(0, -.25f, .58f), Whole: V(0, 180), Stretch: V(.1f, 0, -.16f)), 30)),
            (.42f, Flap(new(Move: V(0, .1f, .1f), Whole: V(0, 270)), 40)), (.6f, Flap(new(Whole: V(0, 360)), 30)))
            .Says((.08f, "EnableWeaponTrail", 0), (.17f, "CalculateAndDamageTarget", 1), (.3f, "DisableWeaponTrail", 0)),
        Flinch = Film(.45f, false, 12,
            t => Flap(new(V(-50 * Sin(t * PI)), Move: V(0, .14f * Sin(t * PI), -.2f * Sin(t * PI)), Whole: V(0, 360 * t)),
                (int)(t * 12.5f) % 2 == 0 ? 60 : -10)),
        Stunned = Film(1.2f, true, 24, t => Flap(new(V(14 * Sin(t * Tau), 0, 14 * Cos(t * Tau)), Move: V(0, -.3f)), t * 24 % 6 < 3 ? 10 : -14)),
        Pop = Ends((.1f, Flap(new(V(-80), Move: V(0, .2f)), 60)), (.3f, Flap(new(V(-90), Move: V(0, -.5f)), 70))),
    };

    /// <summary>
    /// The furled shape as a Swell: drawn in on x and z, drawn out on y. WindUp, the first two keys
    /// of Attack, and Pop share it, so the umbrella stays shut from the wind-up until the key at
    /// .22, where Swell turns to V(.42, -.2, .42) at the very time of the damage event. As a
    /// property it is worked out on each read, so it does not depend on the order in which static
    /// fields are initialised.
    /// </summary>
    private static Vector3 Closed => V(-.66f, .95f, -.66f);

    /// <summary>It shuts itself before a blow, and opens in your face.</summary>
    public static readonly StrayClips Brolly = new()
    {
        Idle = Loop(3, (0, new()), (.7f, new(V(2, 0, 3), V(0, 8, -3), Stretch: Wide(.03f))), (1.4f, new(V(0, 0, -3), V(0, -8, 3))), (1.9f, new()),
            // Shakes off the wet.
            (2.0f, new(V(4), V(6), Swell: V(-.3f, .3f, -.3f))), (2.1f, new(Head: V(0, 30), Swell: V(.12f, -.1f, .12f))), (2.2f, new(Head: V(0, -30))),
            (2.3f, new(Head: V(0, 20))), (2.4f, new(Head: V(0, -10))), (2.6f, new())),
        Walk = Loop(.8f, (0, Squash(.16f) with { Swell = V(.06f, -.1f, .06f) }), (.1f, Squash(.22f) with { Swell = V(-.1f, .1f, -.1f) }),
            (.32f, new(V(8), V(-6), Move: V(0, .34f), Stretch: Wide(-.08f), Swell: V(-.22f, .24f, -.22f))),
            (.54f, new(V(0), V(4), Move: V(0, .1f), Swell: V(.12f, -.2f, .12f))), (.64f, Squash(.24f) with { Swell = V(.12f, -.2f, .12f) }))
            .Says(.62f, "FootL"),
        Notice = Once(.7f, (0, new()), (.12f, new(Swell: V(-.5f, .6f, -.5f), Stretch: Wide(.12f))),
            (.24f, new(V(-8), V(-14), Move: V(0, .2f), Swell: V(.22f, -.1f, .22f))), (.4f, Squash(.16f)), (.7f, new())),
        WindUp = Tense(.3f, new(V(-20), V(4), Move: V(0, 0, -.16f), Stretch: Wide(.08f), Swell: Closed)),
        Attack = Once(.85f, (0, new(V(-20), V(4), Move: V(0, 0, -.16f), Stretch: Wide(.08f), Swell: Closed)),
            (.14f, new(V(48), V(16), Move: V(0, .24f, .34f), Swell: Closed)), (.22f, new(V(56), V(26), Move: V(0, .12f, .5f), Swell: V(.42f, -.2f, .42f))),
            (.36f, new(V(50), V(20), Move: V(0, .06f, .48f), Swell: V(.26f, -.1f, .26f))),
            (.6f, new(V(-6), V(-8), Move: V(0, .08f, .14f), Swell: V(-.1f, .1f, -.1f))), (.85f, new()))
            .Says((.14f, "EnableWeaponTrail", 0), (.22f, "CalculateAndDamageTarget", 2), (.4f, "DisableWeaponTrail", 0)),
        Flinch = Hit(new(V(-24), V(-22), Move: V(0, .06f, -.16f), Swell: V(.24f, -.5f, .24f))),
        Stunned = Dizzy(new(V(6), V(8), Swell: V(-.4f, .5f, -.4f)), 8, 12),
        Pop = Ends((.16f, new(Swell: Closed, Stretch: Wide(.1f))), (.34f, new(Move: V(0, .5f), Swell: Closed))),
        Skills = new()
        {
            ["m_spores"] = (Tense(.3f, new(V(-6), Stretch: Wide(.2f), Swell: V(-.3f, .4f, -.3f))),
                Film(.4f, true, 4, t => new(V(0, 0, 4 * Sin(t * Tau)), V(0, 16 * Sin(t * Tau)), Stretch: Wide(.16f), Swell: V(-.3f, .4f, -.3f))),
                Once(.9f, (0, new(Swell: V(-.3f, .4f, -.3f))), (.1f, new(Stretch: Wide(-.2f), Move: V(0, .1f), Swell: V(.34f, -.3f, .34f))),
                    (.24f, new(Swell: V(-.26f, .3f, -.26f))), (.36f, new(Swell: V(.26f, -.24f, .26f))), (.5f, new(Swell: V(-.18f, .2f, -.18f))),
                    (.62f, new(Swell: V(.18f, -.16f, .18f))), (.9f, new())).Says(.1f, "ExecuteSkill")),
        },
    };

    /// <summary>It flies as bats do and bows as singers do.</summary>
    public static readonly StrayClips Glove = new()
    {
        Idle = Film(2.4f, true, 24,
            t => Flap(new(V(6 * Sin(t * Tau), 0, 0), LegL: V(14 * Sin(t * Tau * 3 - 1.2f), 10 * Sin(t * Tau)), Move: V(0, -.09f * Sin(t * Tau * 3))),
                34 * Sin(t * Tau * 3) + 6)),
        Walk = Film(.5f, true, 8, t => Flap(new(V(18), LegL: V(16 * Sin(t * Tau - 1.4f) - 8, 0, 0), Move: V(0, -.11f * Sin(t * Tau))), 42 * Sin(t * Tau) + 4)),
        Notice = Once(.7f, (0, Flap(new(), 0)), (.16f, Flap(new(V(-24), Move: V(0, .24f), LegL: V(30)), 62)),
            (.3f, Flap(new(V(-30), Move: V(0, .3f), LegL: V(40)), 70)), (.42f, Flap(new(V(6), Move: V(0, .05f)), -20)), (.7f, Flap(new(), 6))),
        // High up with its cape around it: only the eyes show.
        WindUp = Tense(.26f, new(V(-20), ArmL: V(-80, -78, 0), ArmR: V(-80, 78, 0), LegL: V(34), Move: V(0, .34f, -.22f))),
        Attack = Once(.6f, (0, new(V(-20), ArmL: V(-80, -78, 0), ArmR: V(-80, 78, 0), LegL: V(34), Move: V(0, .34f, -.22f))),
            (.13f, Flap(new(V(44), LegL: V(-30), Move: V(0, -.1f, .34f), Stretch: V(0, 0, .14f)), 58)),
            (.2f, new(V(30), ArmL: V(0, -70, 0), ArmR: V(0, 70, 0), LegL: V(-16), Move: V(0, -.2f, .62f))),
            (.34f, new(V(14), ArmL: V(0, -50, 10), ArmR: V(0, 50, -10), LegL: V(20), Move: V(0, -.1f, .5f))), (.6f, Flap(new(), 6)))
            .Says((.1f, "EnableWeaponTrail", 0), (.2f, "CalculateAndDamageTarget", 1), (.32f, "DisableWeaponTrail", 0)),
        Flinch = Hit(Flap(new(V(-36, 20), LegL: V(-40), Move: V(0, .1f, -.2f)), 60), Flap(new(), 6)),
        Stunned = Dizzy(Flap(new(V(20), LegL: V(30), Move: V(0, -.42f)), -34), 8, 0),
        Pop = Ends((.2f, Flap(new(V(-14), LegL: V(20)), 70)), (.46f, new(V(62), ArmL: V(0, -70, -10), ArmR: V(0, 30, -30), Move: V(0, -.1f)))),
    };

    /// <summary>Nobody sees a garden gnome move. It looks when you do not.</summary>
    public static readonly StrayClips Gnome = Archer();

    /// <summary>
    /// A method rather than a plain initialiser, because several clips share the poses held in its
    /// locals. The Gnome field calls it during type initialisation; it reads no static field of
    /// this class, so its place among them does not matter.
    /// </summary>
    private static StrayClips Archer()
    {
        // Three stances tie the clips together. Notice goes from still to ready, WindUp takes draw
        // with ready as its second pose, and Attack starts at draw and settles at ready, as the
        // release of the skill does. Changing one of them therefore alters the joins on both
        // sides. In draw and ready the head turns against the body so that the face stays nearly
        // forward: -46 and 42 leave -4, -18 and 16 leave -2.
        Pose still = new(ArmL: V(-42, 0, 10), ArmR: V(-20, 0, -14)),
            draw = new(V(-16, -46), V(4, 42), V(-100, 34, 0), V(-88, 52, 0), V(-30), V(30), V(0, -.07f, -.12f)),
            ready = new(V(4, -18), V(0, 16), V(-60, 20, 8), V(-40, 0, -10), V(-10), V(10));
        // Idle lists the same pose twice in a row to hold it; with a single key the head would
        // drift through the pause instead. It snaps to 44 between 2.2 and 2.28, rests until 2.8,
        // crosses to -44 in .06, rests until 3.3 and is back by 3.36. Attack has no trail or
        // damage event, only "Shoot" at .08, which falls between the draw and the key at .1 where
        // the right arm has let go. In "m_arrow" the hold and the first key of the release use the
        // same Body, V(-14, -46), so the trunk does not jump when the arrow leaves.
        return new()
        {
            Idle = Loop(4, (0, still), (2.2f, still), (2.28f, still with { Head = V(0, 44) }), (2.8f, still with { Head = V(0, 44) }),
                (2.86f, still with { Head = V(0, -44) }), (3.3f, still with { Head = V(0, -44) }), (3.36f, still)),
            Walk = Film(.56f, true, 8,
                t => { float s = Sin(t * Tau);
                    // The unnamed arguments are body, head, left arm, right arm, left leg, right
                    // leg and move. At t = .25, s is 1: the legs stand at -46 and 46, the head's
                    // -8 cancels the body's turn of 8, and the right arm reaches 4 while the left
                    // stays at -50. Abs makes the body bob twice in a cycle, highest (.05) as the
                    // legs pass at t = 0 and .5, and lowest when they are furthest apart. The foot
                    // events lie half the clip length apart, .28 of .56.
                    return new(V(6, 8 * s, 7 * s), V(-4, -8 * s), V(-50, 0, 12), V(-20 + 24 * s, 0, -14), V(-46 * s), V(46 * s),
                        V(0, .05f * Abs(Cos(t * Tau))));
                    })
                .Says((0, "FootL", 0), (.28f, "FootR", 0)),
            Notice = Once(.7f, (0, still), (.1f, still with { Stretch = Wide(.14f) }),
                (.22f, new(V(-10), V(-8), V(-120, 0, 40), V(-110, 0, -40), V(-24), V(24), V(0, .26f))), (.4f, still with { Stretch = Wide(.14f) }),
                (.7f, ready)),
            WindUp = Tense(.35f, draw, ready),
            Attack = Once(.7f, (0, draw), (.05f, draw with { Body = V(-10, -42) }),
                (.1f, new(V(6, -30), V(0, 30), V(-94, 34, 0), V(-40, -80, -50), V(-14), V(18), V(0, -.02f, -.14f))),
                (.4f, new(V(0, -30), V(0, 30), V(-84, 34, 0), V(-30, -60, -40), V(-12), V(14))), (.7f, ready))
                .Says((.08f, "Shoot", 0)),
            Flinch = Hit(new(V(-26), V(-20), V(-60, 0, 70), V(-60, 0, -70), V(-30), V(14), V(0, .08f, -.18f)), still),
            Stunned = Dizzy(new(V(8), ArmL: V(10, 0, 14), ArmR: V(10, 0, -14)), 7, 16),
            // As stiff as he was made.
            Pop = Ends((.1f, still), (.34f, still with { Whole = V(-14) }), (.5f, still with { Whole = V(10) })),
            Skills = new()
                { ["m_arrow"] = (Tense(.3f, draw, ready),
                    Film(.24f, true, 4, t => draw with { Body = V(-14, -46), Move = V(.015f * Sin(t * Tau), -.05f, -.12f) }),
                Once(.8f, (0, draw with { Body = V(-14, -46) }),
                    (.08f, new(V(10, -26), V(0, 26), V(-94, 34, 0), V(-20, -90, -60), V(-34), V(30), V(0, 0, -.34f))), (.8f, ready))
                    .Says(.06f, "ExecuteSkill")) },
        };
    }

    /// <summary>
    /// Must stay above Helmet: static fields are initialised in textual order, and Helmet reads
    /// this one while it is being built, when a later field would still hold its default value.
    /// Both of Helmet's skills start from it, and each "with" makes a changed copy, so the pose
    /// itself stays as it is. In the release of "m_roll" the helmet makes four full turns up to
    /// 1440 at .5, and the plain pose at .501 sets the angle back to 0. That looks the same, and
    /// without it the helmet would unwind those turns on the way to the next key.
    /// </summary>
    private static readonly Pose _shut = new(ArmL: V(0, 0, 60), ArmR: V(0, 0, -60), Move: V(0, -.12f), Swell: V(-.9f, -.9f, -.9f));

    /// <summary>When in doubt it is only a helmet.</summary>
    public static readonly StrayClips Helmet = new()
    {
        Idle = Loop(4, (0, new()), (.8f, new(V(0, 0, 1.5f), Swell: V(.05f, .05f, .05f))), (1.6f, new()),
            (1.8f, new(Swell: V(-.5f, -.5f, -.5f), Move: V(0, -.06f))), (2.6f, new(Swell: V(-.5f, -.5f, -.5f), Move: V(0, -.06f))),
            (2.9f, new(Head: V(0, 24), Swell: V(.12f, .12f, .12f))), (3.3f, new(Head: V(0, -24), Swell: V(.12f, .12f, .12f))), (3.6f, new())),
        Walk = Film(.9f, true, 8,
            t => { float s = Sin(t * Tau);
                // Body, head, both arms, both legs and move, in that order. The arms share one
                // sign and so turn the same way, while the legs oppose each other: at t = .25 the
                // arms are at 18 and the legs at -26 and 26. The head turns back by 8 against the
                // body's 5, and the bob reaches .035 twice in a cycle. If the length of .9
                // changes, the second foot event at .45 has to stay at half of it.
                return new(V(3, 5 * s, 6 * s), V(0, -8 * s), V(0, 18 * s), V(0, 18 * s), V(-26 * s), V(26 * s), V(0, .035f * Abs(Cos(t * Tau)))); })
            .Says((0, "FootL", 0), (.45f, "FootR", 0)),
        Notice = Once(.9f, (0, new()), (.1f, new(Move: V(0, .14f), Swell: V(.3f, .3f, .3f))),
            (.2f, new(Move: V(0, -.12f), Swell: V(-.8f, -.8f, -.8f), Stretch: Wide(.08f))), (.6f, new(Move: V(0, -.12f), Swell: V(-.8f, -.8f, -.8f))),
            (.9f, new())),
        WindUp = Tense(.45f, new(V(-40), V(20), V(-70, 0, 30), V(-70, 0, -30), V(10), V(10), V(0, .06f, -.16f), Swell: V(.25f, .25f, .25f))),
        Attack = Once(.95f, (0, new(V(-40), V(20), V(-70, 0, 30), V(-70, 0, -30), V(10), V(10), V(0, .06f, -.16f))),
            (.12f, new(V(-46), V(20), V(-80, 0, 30), V(-80, 0, -30), V(-20), V(-20), V(0, .3f, .2f))),
            (.24f, new(V(24), V(-10), V(10), V(10), V(10), V(10), V(0, -.1f, .52f), Wide(.2f), Swell: V(-.8f, -.8f, -.8f))),
            (.5f, new(V(18), V(0), V(0), V(0), V(0), V(0), V(0, -.08f, .5f), Wide(.05f), Swell: V(-.8f, -.8f, -.8f))), (.95f, new()))
            .Says((.12f, "EnableWeaponTrail", 0), (.24f, "CalculateAndDamageTarget", 2), (.4f, "DisableWeaponTrail", 0)),
        Flinch = Hit(new(V(-14, 0, 10), Move: V(0, -.08f, -.1f), Swell: V(-.85f, -.85f, -.85f))),
        Stunned = Dizzy(new(V(0, 0, 0), Move: V(0, -.05f)), 7, 22),
        Pop = Ends(
            (.14f, new(Move: V(0, .3f), Swell: V(.4f, .4f, .4f), Whole: V(0, 90))),
            (.34f, new(Move: V(0, -.1f), Swell: V(-.9f, -.9f, -.9f), Whole: V(0, 360)))),
        Skills = new()
        {
            // It pulls everything in, turns on the spot, and goes. Afterwards it has to find out where it is.
            ["m_roll"] = (Once(.45f, (0, new()), (.2f, _shut with { Stretch = Wide(.12f) }), (.45f, _shut)),
                Film(.36f, true, 8, static t => _shut with { Whole = V(0, 360 * t), Move = V(.03f * Sin(t * Tau), -.12f) }),
                Once(1.8f, (0, _shut), (.5f, _shut with { Whole = V(0, 1440) }), (.501f, _shut), (.7f, _shut with { Body = V(8, 0, 8) }),
                    (.9f, new(V(0, 0, -9), V(0, -20), Swell: V(.15f, .15f, .15f))), (1.15f, new(V(0, 0, 8), V(0, 20), Swell: V(.1f, .1f, .1f))),
                    (1.4f, new(V(0, 0, -5), V(0, -14))), (1.8f, new()))
                    .Says(.01f, "ExecuteSkill")),
            // Nobody at home. But whoever stands beside it will hear that.
            ["m_gong"] = (Tense(.4f, new(V(-16), Move: V(0, .12f), Stretch: Wide(-.16f), Swell: V(-.9f, -.9f, -.9f))),
                Film(.24f, true, 4, static t => new(V(-16, 0, 3 * Sin(t * Tau)), Move: V(0, .12f), Stretch: Wide(-.16f), Swell: V(-.9f, -.9f, -.9f))),
                Once(1.2f, (0, new(V(-16), Move: V(0, .12f), Stretch: Wide(-.16f), Swell: V(-.9f, -.9f, -.9f))), (.1f, _shut with { Stretch = Wide(.3f) }),
                    (.24f, _shut with { Stretch = Wide(-.1f) }), (.38f, _shut with { Stretch = Wide(.14f) }), (.52f, _shut with { Stretch = Wide(-.05f) }),
                    (.8f, _shut), (1.2f, new()))
                    .Says(.1f, "ExecuteSkill")),
        },
    };

    /// <summary>It shakes. It would rather not be here, and certainly not alone.</summary>
    public static readonly StrayClips NightLight = Afraid();

    /// <summary>
    /// Builds a new set around poses kept in locals, for the NightLight field. The skill "m_flare"
    /// reuses the poses of the blow but turns the movement round: in Attack thrust goes forward by
    /// .22, while in the release its Move is replaced by -.12 and then -.18, so the light recoils
    /// as "ExecuteSkill" fires at .1. During the hold the swelling pulses between .21 and .39, that
    /// is .3 times 1 plus or minus .3.
    /// </summary>
    private static StrayClips Afraid()
    {
        // The resting pose here is held, not the neutral one: Notice, Attack and the skill's
        // release end in it, and Idle, Walk and Stunned are variations of it. The raised pose, up,
        // is both the target of WindUp and the first key of Attack, and thrust sits at .12
        // together with the damage event. Editing any of them moves several clips at once.
        Pose held = new(V(6), ArmL: V(-14, -20, 0), ArmR: V(-14, 20, 0)),
            up = new(V(-16), V(-10), V(-120, 0, 20), V(-140, 0, -10), V(-10), V(10), V(0, .04f, -.1f), Swell: V(.14f, .14f, .14f)),
            thrust = new(V(26), V(-10), V(-90, 0, 10), V(-84, 0, 8), V(-30), V(24), V(0, 0, .22f), Wide(.08f), Swell: V(-.08f, .1f, -.08f));
        // The shiver in Idle comes from (int)(t * 60) % 2, which shifts the body by 0 and .012 in
        // turn on successive samples; the 60 has to match Film's sample count, or the rhythm
        // breaks up. The body looks to 34 while t is between .35 and .6, to -34 between .68 and
        // .92, and ahead otherwise. In a clip 3 long that is from 1.05 to 1.8 and from 2.04 to
        // 2.76. There is no easing between these values, so it starts round from one sample to the
        // next.
        return new()
        {
            Idle = Film(3, true, 60,
                t => held with { Move = V((int)(t * 60) % 2 * .012f), Body = V(6, t is > .35f and < .6f ? 34 : t is > .68f and < .92f ? -34 : 0),
                    Head = V(4 * Sin(t * Tau * 4)) }),
            Walk = Film(.5f, true, 8,
                t => { float s = Sin(t * Tau);
                    // Using "with" on held keeps the arms clutched in front while the rest walks.
                    // At t = .25 the legs are at -50 and 50, the head has gone from 10 to -10, and
                    // the height is 0. The head's cosine runs at double speed and the height takes
                    // Abs, so both repeat once for each step instead of once for each pair.
                    return held with { Body = V(12, 5 * s, 5 * s), Head = V(10 * Cos(t * Tau * 2)), LegL = V(-50 * s), LegR = V(50 * s),
                        Move = V(0, .07f * Abs(Cos(t * Tau))) };
                    })
                .Says((0, "FootL", 0), (.25f, "FootR", 0)),
            Notice = Once(.8f, (0, held), (.08f, held with { Stretch = Wide(.2f) }),
                (.2f, new(V(-16), V(-20), V(-150, 0, 50), V(-150, 0, -50), V(-30), V(-30), V(0, .4f), Wide(-.2f), Swell: V(.2f, .3f, .2f))),
                (.4f, held with { Stretch = Wide(.18f) }), (.8f, held)),
            WindUp = Tense(.34f, up, held),
            // It hits with its eyes shut, as one does.
            Attack = Once(.75f, (0, up), (.12f, thrust), (.26f, thrust with { Move = V(0, 0, .18f) }), (.5f, held with { Move = V(0, .1f, -.06f) }),
                (.75f, held))
                .Says((.06f, "EnableWeaponTrail", 0), (.12f, "CalculateAndDamageTarget", 1), (.3f, "DisableWeaponTrail", 0)),
            Flinch = Hit(new(V(-30), V(-34), V(-120, 0, 70), V(-120, 0, -70), V(-40), V(10), V(0, .1f, -.2f)), held),
            Stunned = Dizzy(held with { Body = V(10) }, 8, 18),
            Pop = Ends(
                (.15f, new(V(-10), V(-20), V(-150, 0, 40), V(-150, 0, -40))), (.45f, new(V(10), V(26), V(-30, -30, 0), V(-30, 30, 0), Stretch: Wide(.08f)))),
            Skills = new()
                { ["m_flare"] = (Tense(.3f, up with { Swell = V(.3f, .3f, .3f) }, held),
                    Film(.2f, true, 4, t => up with { Swell = V(.3f, .3f, .3f) * (1 + .3f * Sin(t * Tau)), Stretch = Wide(-.06f) }),
                Once(.8f, (0, up), (.1f, thrust with { Swell = V(.3f, -.1f, .3f), Move = V(0, 0, -.12f) }), (.4f, thrust with { Move = V(0, 0, -.18f) }),
                    (.8f, held))
                    .Says(.1f, "ExecuteSkill")) },
        };
    }

    /// <summary>Thumbs down first. Then the rest of the hand.</summary>
    public static StrayClips Mitten()
    {
        // The blow is the way from back to slap. Attack starts at back, still has its body angle
        // of -26 at .1, and reaches 62 at .2, where the damage event lies: 88 degrees in a tenth
        // of the clip, while the arms flip from -26 and 26 to 40 and -40. WindUp uses back as
        // well, so the two clips meet in one pose.
        Pose back = new(V(-26), V(-30), V(0, 0, -26), V(0, 0, 26), Move: V(0, .04f, -.2f), Stretch: Wide(-.1f)),
            slap = new(V(62), V(28), V(0, 0, 40), V(0, 0, -40), Move: V(0, 0, .3f), Stretch: V(.16f, -.06f, .05f));
        // The lists given to Loop may stop before the length and need not repeat the first pose;
        // Walk ends at .67 of .9, and the way back to the key at 0 is left to Loop. Walk's keys at
        // 0 and .45 mirror each other, and its foot events follow each by .02. In "m_snore" the
        // preparation ends at the stretch V(.14, .1, .14), where the hold begins; the hold swells
        // to V(.24, .16, .24) and back, and the release throws the body from -14 to 20 at .14,
        // just as "ExecuteSkill" fires.
        return new()
        {
            Idle = Loop(3.4f, (0, new()), (.8f, new(V(2), V(6), V(0, 0, 4), V(0, 0, -4))), (1.6f, new()),
                (2.0f, new(V(6), V(42), V(0, -30, 10), V(0, 30, -10), Stretch: Wide(.04f))), (2.2f, new(V(6, 0, 2), V(46), V(0, -34, 10), V(0, 34, -10))),
                (2.35f, new(V(6, 0, -2), V(42), V(0, -30, 10), V(0, 30, -10))),
                (2.5f, new(V(6, 0, 2), V(46), V(0, -34, 10), V(0, 34, -10))), (2.9f, new(Head: V(-6)))),
            Walk = Loop(.9f, (0, new(V(4, 8, 11), V(6, 0, 6))), (.22f, new(V(2), V(-4), Move: V(0, .16f), Stretch: Wide(-.06f))),
                (.45f, new(V(4, -8, -11), V(6, 0, -6))), (.67f, new(V(2), V(-4), Move: V(0, .16f), Stretch: Wide(-.06f))))
                .Says((.02f, "FootL", 0), (.47f, "FootR", 0)),
            Notice = Once(1, (0, new()), (.16f, new(V(-10), V(-14), V(0, 0, 40), V(0, 0, -40), Move: V(0, .14f))),
                (.36f, new(V(0), V(10), V(0, 0, -110), V(0, 0, 110))), (.7f, new(V(0), V(10), V(0, 0, -120), V(0, 0, 120))), (1, new())),
            WindUp = Tense(.4f, back),
            Attack = Once(1, (0, back), (.1f, back with { Move = V(0, .16f, -.1f) }), (.2f, slap), (.3f, slap with { Stretch = V(.22f, -.1f, .1f) }),
                (.55f, slap with { Body = V(50) }), (1, new()))
                .Says((.1f, "EnableWeaponTrail", 0), (.2f, "CalculateAndDamageTarget", 2), (.36f, "DisableWeaponTrail", 0)),
            Flinch = Hit(new(V(-18), V(-46), V(0, 0, 40), V(0, 0, -40), Move: V(0, .04f, -.14f))),
            Stunned = Dizzy(new(Stretch: Wide(.06f)), 8, 20),
            // It waves, in the end.
            Pop = Ends((.14f, new(V(0, 0, 14), V(0, 0, 22), V(0, 0, 20), V(0, 0, -20))), (.3f, new(V(0, 0, -14), V(0, 0, -22), V(0, 0, 20), V(0, 0, -20))),
                (.46f, new(V(0, 0, 10), V(0, 0, 16)))),
            Skills = new()
                { ["m_snore"] = (Once(.5f, (0, new()), (.5f, new(V(-14), V(-30), V(0, 0, 30), V(0, 0, -30), Stretch: V(.14f, .1f, .14f)))),
                    Loop(.9f, (0, new(V(-14), V(-30), Stretch: V(.14f, .1f, .14f))), (.45f, new(V(-12), V(-24), Stretch: V(.24f, .16f, .24f)))),
                Once(.9f, (0, new(V(-14), V(-30), Stretch: V(.22f, .14f, .22f))), (.14f, new(V(20), V(34), Move: V(0, 0, .08f), Stretch: V(-.16f, -.1f, -.1f))),
                    (.5f, new(V(14), V(24), Stretch: V(-.1f, -.04f, -.06f))), (.9f, new()))
                    .Says(.14f, "ExecuteSkill")) },
        };
    }

    /// <summary>It keeps still like a chest, but cannot keep its tie in.</summary>
    public static readonly StrayClips Suitcase = new()
    {
        Idle = Loop(4, (0, new()), (1.6f, new()), (1.75f, new(ArmL: V(-16))), (1.9f, new()), (2.4f, new(Head: V(-13))),
            (3.1f, new(Head: V(-13, 0), Body: V(0, 8))), (3.4f, new(Head: V(-13), Body: V(0, -8))), (3.6f, new(Head: V(-3))),
            (3.66f, new(Stretch: Wide(.05f)))),
        Walk = Loop(.56f, (0, new(V(-4), V(-4), LegL: V(30), LegR: V(30), Stretch: Wide(.1f))),
            (.2f, new(V(-10), V(-34), V(-50), LegL: V(-34), LegR: V(-34), Move: V(0, .24f))),
            (.4f, new(V(10), V(-10), V(-20), LegL: V(20), LegR: V(20), Move: V(0, .06f))))
            .Says(.5f, "FootL"),
        Notice = Once(.8f, (0, new()), (.1f, Squash(.1f)), (.2f, new(V(-8), V(-68), V(-60), Move: V(0, .2f))),
            (.34f, new(V(0), V(-50), V(-30), Stretch: Wide(.1f))), (.46f, new()), (.54f, new(Head: V(-16))), (.62f, new()), (.8f, new())),
        WindUp = Tense(.34f, new(V(-26), V(-78), V(-40), LegL: V(20), LegR: V(20), Move: V(0, .05f, -.22f))),
        Attack = Once(.7f, (0, new(V(-26), V(-78), V(-40), LegL: V(20), LegR: V(20), Move: V(0, .05f, -.22f))),
            (.12f, new(V(-8), V(-84), V(-60), LegL: V(-40), LegR: V(-40), Move: V(0, .26f, .34f))),
            (.19f, new(V(10), V(0), V(-10), LegL: V(-20), LegR: V(-20), Move: V(0, .1f, .56f), Stretch: V(.04f, -.12f, .12f))),
            (.3f, new(V(6), V(-10), Move: V(0, 0, .54f))), (.36f, new(V(4), V(0), Move: V(0, 0, .5f), Stretch: Wide(.08f))), (.7f, new()))
                .Says((.1f, "EnableWeaponTrail", 0), (.19f, "CalculateAndDamageTarget", 2), (.3f, "DisableWeaponTrail", 0)),
        Flinch = Hit(new(V(-14, 0, 8), V(-40), V(-70), Move: V(0, .05f, -.16f))),
        Stunned = Dizzy(new(V(0), V(-30), V(20)), 6, 9),
        Pop = Ends((.12f, new(V(-10), V(-110), V(-90), Move: V(0, .1f))), (.36f, new(V(-6), V(-100), V(-60))), (.44f, new(Stretch: Wide(.14f)))),
    };
}
