/*
 * Builds the complete clip sets of four large opponents, one factory method and one static field
 * for each. A factory first names the poses that several clips share, then fills the set: idling,
 * walking, noticing, winding up, two attacks, being hit, being stunned, the end, and the skills.
 * Each skill is three clips in a row, one to gather, one that loops while it is held, and one to
 * let go. Clips that follow each other meet in a shared pose, so that nothing jumps between them.
 * The marks added by Says carry the moments of damage and of the skill, so times there must move
 * together with the keys they belong to.
 */
using Tavro.Engine.Animation;
using static System.MathF;
using static Tavro.Content.UnitClips;

namespace Tavro.Content;

/// <summary>How the great ones move: slower, so that everybody sees it coming, and with a gesture for each skill.</summary>
public sealed partial class StrayClips
{
    /// <summary>A king sways, nods to his people and rattles his coupling at them.</summary>
    public static readonly StrayClips Hose = King();

    /// <summary>
    /// Poses only body, head and LegL, and leaves arms and LegR at their defaults. LegL is what
    /// rattles in Idle. His walk carries no foot marks, unlike those of the other three.
    /// </summary>
    private static StrayClips King()
    {
        // The wind-up goes to back, and both attacks have it as their key at 0; change it here and
        // all three still meet. In the same way full ends the gathering of m_spray, is the base of
        // its hold and opens its release.
        Pose back = new(V(-34), V(30), LegL: V(0, 0, 30), Move: V(0, 0, -.1f)), full = new(V(-24), V(-8), LegL: V(0, 0, 24), Swell: V(.26f, .22f, .1f));
        // One turn of the sine for t from 0 to 1, so the end meets the beginning and the clip can
        // loop. The head trails the body by .6 and .9 radians, which makes him look limp: .6 is
        // about a tenth of a round, or .38 seconds of the four in Idle. Its roll has the opposite
        // sign, so it leans against the body.
        Pose Sway(float t) => new(V(5 * Sin(t * Tau), 0, 9 * Sin(t * Tau)), V(-4, 14 * Sin(t * Tau - .6f), -13 * Sin(t * Tau - .9f)));
        // In Idle the nod is half a sine, 0 at t .2 and .34 and 20 in the middle, so it starts and
        // ends without a jerk. It is added to Sway's head because with would otherwise wipe out
        // the swaying. The rattle switches between 10 and 32 on alternate frames; its 48 must stay
        // equal to the frame count. In Attack the damage mark at .18 sits on the key where the
        // body comes down to 72.
        return new()
        {
            Idle = Film(4, true, 48,
                t => Sway(t) with { LegL = V(0, 0, t is > .55f and < .72f ? (int)(t * 48) % 2 * 22 + 10 : 4),
                    Head = Sway(t).Head + V(t is > .2f and < .34f ? 20 * Sin((t - .2f) / .14f * PI) : 0) }),
            Walk = Film(1, true, 12,
                t => Sway(t) with { Whole = V(0, 9 * Cos(t * Tau)), Move = V(.07f * Sin(t * Tau), 0, .05f * Sin(t * Tau * 2)),
                    LegL = V(0, 24 * Sin(t * Tau - 1), 6) }),
            Notice = Once(1, (0, new()), (.16f, new(V(22), V(-26), Stretch: Wide(.12f))),
                (.36f, new(V(-14), V(6), Stretch: Wide(-.16f), Swell: V(.12f, .12f, .12f))),
                (.48f, new(V(-12), V(2, 14), LegL: V(0, 0, 34), Stretch: Wide(-.12f))), (.58f, new(V(-12), V(2, -14), LegL: V(0, 0, 8), Stretch: Wide(-.12f))),
                (.68f, new(V(-12), V(0), LegL: V(0, 0, 34), Stretch: Wide(-.1f))), (1, new())),
            WindUp = Tense(.42f, back),
            Attack = Once(.95f, (0, back), (.07f, new(V(-40), V(36), Move: V(0, 0, -.14f))),
                (.18f, new(V(72), V(-40), LegL: V(0, 0, 40), Move: V(0, 0, .24f), Stretch: V(0, 0, .12f))),
                (.28f, new(V(76), V(-30), LegL: V(0, 0, 20), Move: V(0, 0, .22f), Stretch: V(.05f, 0, -.05f))),
                (.55f, new(V(30), V(10), Move: V(0, 0, .08f))), (.75f, new(V(-8), V(-8))), (.95f, new()))
                    .Says((.07f, "EnableWeaponTrail", 0), (.18f, "CalculateAndDamageTarget", 2), (.32f, "DisableWeaponTrail", 0)),
            // The same, from the side.
            Attack2 = Once(1.05f, (0, back), (.12f, new(V(-20, 60), V(20, 30), Move: V(0, 0, -.1f))),
                (.26f, new(V(56, 20), V(-30, 10), LegL: V(0, 0, 40), Move: V(0, 0, .16f))), (.36f, new(V(58, -50), V(-30, -20), Move: V(0, 0, .16f))),
                (.6f, new(V(20, -40), V(0, -10))), (1.05f, new()))
                .Says((.14f, "EnableWeaponTrail", 0), (.27f, "CalculateAndDamageTarget", 2), (.42f, "DisableWeaponTrail", 0)),
            Flinch = Hit(new(V(-22, 0, 12), V(-30, 20))),
            Stunned = Dizzy(new(V(16), V(26)), 12, 26),
            // Somebody has turned off the tap.
            Pop = Ends((.2f, new(V(-24), V(-30), Swell: V(.3f, .3f, .2f))), (.5f, new(V(66), V(40), LegL: V(0, 0, 60), Swell: V(-.2f, -.2f, -.1f))),
                (.66f, new(V(74), V(30)))),
            Skills = new()
                { ["m_spray"] = (Tense(.4f, full),
                    Film(.3f, true, 6, t => full with { Swell = V(.3f, .26f, .1f) * (1 + .25f * Sin(t * Tau)), Body = V(-24, 0, 2 * Sin(t * Tau * 2)) }),
                // From left to right, and everybody gets some.
                Once(1.2f, (0, full), (.12f, new(V(22, 46), V(-14, 10), Stretch: V(0, -.05f, .05f), Swell: V(-.1f, -.1f, .1f))),
                    (.34f, new(V(24, 20), V(-14, 6), Swell: V(.1f, .1f, -.05f))), (.56f, new(V(24, -16), V(-14, -6), Swell: V(-.1f, -.1f, .1f))),
                    (.78f, new(V(22, -46), V(-14, -10), Swell: V(.05f, .05f, 0))), (1.2f, new()))
                    .Says(.12f, "ExecuteSkill")) },
        };
    }

    /// <summary>Four tiers never agree on where they are. The glass is always level.</summary>
    public static readonly StrayClips Wobbliness = Wedding();

    /// <summary>
    /// The walk has its keys at about quarters of 1.1 seconds: down at 0 and .55, up by .12 between
    /// them, leaning to the other side each time. The foot marks at .02 and .57 follow just after
    /// the two low keys, so a new length means moving keys and marks alike.
    /// </summary>
    private static StrayClips Wedding()
    {
        // The pose toast serves the greeting in Notice and the farewell in Pop, so a change shows
        // in both. The pose back ends the wind-up and opens both attacks, whose second keys are
        // made from it as well.
        Pose toast = new(V(-3), V(-4), V(-10, 0, 10), V(-64, 0, -18)),
            back = new(V(-20), V(-26), V(-60, 0, 40), V(-60, 0, -40), Move: V(0, 0, -.14f), Stretch: Wide(-.1f));
        // The argument is taken off the left arm's turn of -46, so a larger one swings the spoon
        // further: Ting(-26) gives -20, Ting(0) gives -46 and Ting(6) gives -52. The right arm
        // keeps still at 42, to be struck.
        Pose Ting(float spoon) => new(V(0, 0, -3), V(-6, 0, -4), V(-34, -46 - spoon, 8), V(-34, 42, -8), Stretch: Wide(-.05f));
        // The crouch before m_jump, shared by its gathering, its hold and the first key of its
        // release. The hold writes the head anew to shake it, and has to repeat the pitch of 10
        // from here.
        Pose low = new(V(6), V(10), V(0, 0, 40), V(0, 0, -40), Stretch: Wide(.34f));
        // In Idle the right arm rises only for t between .6 and .85, on half a sine that is 0 at
        // both ends, so the condition causes no jump. The m_jump release climbs to 2.6 at .42 and
        // lands at .68, where Move is left at its default and Stretch is widest; its ExecuteSkill
        // mark is at .12, on leaving the ground and not on landing. The m_call loop strikes at
        // .16, springs back a little by .22 and then draws away again.
        return new()
        {
            Idle = Film(4, true, 40,
                t => new(V(3 * Sin(t * Tau), 0, 4 * Sin(t * Tau * 2)), V(-3 * Sin(t * Tau - .8f), 0, -8 * Sin(t * Tau * 2 - .9f)),
                    V(4 * Sin(t * Tau * 2), 0, 4),
                    V(t is > .6f and < .85f ? -64 * Sin((t - .6f) / .25f * PI) : 0, t is > .6f and < .85f ? 30 * Sin((t - .6f) / .25f * PI) : 0, -4),
                    Stretch: Wide(.025f * Sin(t * Tau * 2)))),
            Walk = Loop(1.1f, (0, new(V(4, 6, 9), V(0, 0, -14), V(0, 0, 16), V(0, 0, -6), Stretch: Wide(.07f))),
                (.28f, new(V(3), V(0, 0, 5), Move: V(0, .12f), Stretch: Wide(-.06f))),
                (.55f, new(V(4, -6, -9), V(0, 0, 14), V(0, 0, 6), V(0, 0, -16), Stretch: Wide(.07f))),
                (.83f, new(V(3), V(0, 0, -5), Move: V(0, .12f), Stretch: Wide(-.06f))))
                .Says((.02f, "FootL", 0), (.57f, "FootR", 0)),
            Notice = Once(
                1.2f, (0, new()), (.2f, new(V(-8), V(-12), Stretch: Wide(-.1f))), (.45f, toast), (.8f, toast with { Head = V(4, 0, 5) }), (1.2f, new())),
            WindUp = Tense(.5f, back),
            Attack = Once(1.2f, (0, back), (.1f, back with { Move = V(0, .08f, -.18f) }),
                (.24f, new(V(40), V(44), V(-90, 0, 40), V(-90, 0, -40), Move: V(0, 0, .36f), Stretch: V(.1f, -.12f, .1f))),
                (.34f, new(V(36), V(52), V(-70, 0, 50), V(-70, 0, -50), Move: V(0, 0, .36f), Stretch: V(.18f, -.2f, .14f))),
                (.62f, new(V(-12), V(-26), Move: V(0, 0, .12f), Stretch: Wide(-.06f))), (.82f, new(V(7), V(15), Stretch: Wide(.05f))), (1, new(V(-3), V(-7))),
                (1.2f, new()))
                    .Says((.12f, "EnableWeaponTrail", 0), (.24f, "CalculateAndDamageTarget", 3), (.42f, "DisableWeaponTrail", 0)),
            // With the spoon.
            Attack2 = Once(1.1f, (0, back), (.12f, back with { Body = V(-16, -34), ArmL = V(-110, 0, 40) }),
                (.25f, new(V(22, 40), V(18, 10), V(-50, 30, 10), V(30, 0, -40), Move: V(0, 0, .2f), Stretch: V(.06f, -.08f, .08f))),
                (.36f, new(V(22, 46), V(26, 10), V(-30, 40, 10), V(30, 0, -40), Move: V(0, 0, .2f))),
                (.64f, new(V(-6, 10), V(-16))), (.86f, new(V(3), V(8))), (1.1f, new()))
                    .Says((.14f, "EnableWeaponTrail", 0), (.25f, "CalculateAndDamageTarget", 2), (.4f, "DisableWeaponTrail", 0)),
            Flinch = Hit(new(V(-8, 0, 8), V(-22, 0, 16), V(0, 0, 30), V(0, 0, -30), Stretch: Wide(.08f)), length: .8f),
            Stunned = Dizzy(new(V(0), V(0), V(10, 0, 20), V(10, 0, -20)), 5, 18, 1.8f),
            Pop = Ends((.25f, toast), (.7f, toast with { Head = V(6, 0, 10), Body = V(0, 0, 5) }),
                (.95f, new(V(10), V(24), V(20, 0, 10), V(20, 0, -10), Stretch: Wide(.2f)))),
            Skills = new()
            {
                ["m_jump"] = (Tense(.4f, low), Film(.3f, true, 4, t => low with { Head = V(10, 0, 6 * Sin(t * Tau)) }),
                    Once(1.5f, (0, low), (.12f, new(V(0), V(0), V(0, 0, 70), V(0, 0, -70), Move: V(0, .9f), Stretch: Wide(-.26f))),
                        (.42f, new(V(0), V(0), V(-150, 0, 20), V(-150, 0, -20), Move: V(0, 2.6f), Stretch: Wide(-.05f))),
                        (.6f, new(V(0), V(0), V(-160, 0, 30), V(-160, 0, -30), Move: V(0, 1.6f), Stretch: Wide(-.2f))),
                        (.68f, new(V(0), V(0), V(0, 0, 60), V(0, 0, -60), Stretch: Wide(.46f))), (.88f, new(V(0), V(-10), Stretch: Wide(-.16f))),
                        (1.08f, new(V(0), V(6), Stretch: Wide(.1f))), (1.5f, new()))
                            .Says(.12f, "ExecuteSkill")),
                // Ting, ting, ting. Somebody will give a speech.
                ["m_call"] = (Once(.4f, (0, new()), (.4f, Ting(-26))), Loop(.32f, (0, Ting(-26)), (.16f, Ting(6)), (.22f, Ting(0))),
                    Once(1.1f, (0, Ting(0)), (.25f, new(V(-8), V(-14), V(-20, 0, 60), V(-150, 0, -10), Stretch: Wide(-.12f))),
                        (.7f, new(V(-6), V(-10, 0, 5), V(-20, 0, 66), V(-156, 0, -14), Stretch: Wide(-.1f))), (1.1f, new()))
                        .Says(.25f, "ExecuteSkill")),
            },
        };
    }

    /// <summary>Perfect service. He has had a hundred years to practise it.</summary>
    public static readonly StrayClips Attendant = Service();

    /// <summary>
    /// He rests in stand and not in an empty pose, so Tense and Hit are given stand as well.
    /// Notice, the attacks, Pop and the skill releases all end in it too, which is where Idle
    /// begins. A new clip should do the same, or his arms will twitch at the join.
    /// </summary>
    private static StrayClips Service()
    {
        // Written by position, these run body, head, two arms, two legs, Move, Stretch. The bow is
        // used for greeting and for the end, high for the wind-up and both attacks, and low for
        // both skills. Since with replaces a whole value, whoever changes one axis of low must
        // write the others again.
        Pose stand = new(ArmL: V(0, 0, 4), ArmR: V(0, 0, -4)), bow = new(V(30), V(12), V(16, 0, 6), V(-66, 50, 0)),
            high = new(V(-16), V(-12), V(-150, 0, 16), V(-150, 0, -16), V(-8), V(8), V(0, .04f, -.08f)),
            low = new(V(22), V(-6), V(26, 0, 20), V(26, 0, -20), V(-26), V(-26), V(0, -.12f), Wide(.1f));
        // The brushing in Idle is the right arm's pitch going between -58 and -36 twice while its
        // turn stays at 62. The last key is at 3.9 and the first is stand too, so he keeps still
        // for the remaining 1.1 seconds. In the hold of m_jump, Move trembles sideways and repeats
        // the -.12 from low; without it he would rise out of his crouch as soon as the hold began.
        return new()
        {
            // Brushes the coat on his arm. It is not Monday, but still.
            Idle = Loop(5, (0, stand), (1.2f, stand with { Head = V(3), Stretch = Wide(-.012f) }), (2.2f, stand),
                (2.6f, new(V(2, 8), V(14, 26), V(-24, 0, 12), V(-58, 62, 0))), (2.85f, new(V(2, 8), V(18, 26), V(-24, 0, 12), V(-36, 62, 0))),
                (3.1f, new(V(2, 8), V(14, 26), V(-24, 0, 12), V(-58, 62, 0))),
                (3.35f, new(V(2, 8), V(18, 26), V(-24, 0, 12), V(-36, 62, 0))), (3.9f, stand)),
            Walk = Film(1.2f, true, 8,
                t => { float s = Sin(t * Tau);
                    // Arms and legs swing on one sine, each arm against the leg of its side. Abs
                    // of the cosine lifts him twice a round, by .07 at t 0 and .5, and sets him
                    // down at .25 and .75, when the limbs are furthest out. The eight frames fall
                    // exactly on these four points; a count that is not a multiple of four would
                    // miss some of them.
                    return new(V(4, 4 * s, 6 * s), V(0, -4 * s, -5 * s), V(16 * s, 0, 5), V(-16 * s, 0, -5), V(-24 * s), V(24 * s),
                        V(0, .07f * Abs(Cos(t * Tau))));
                    })
                .Says((0, "FootL", 0), (.6f, "FootR", 0)),
            Notice = Once(1.5f, (0, stand), (.4f, bow), (.95f, bow with { Head = V(-16) }), (1.5f, stand)),
            WindUp = Tense(.5f, high, stand),
            Attack = Once(1.2f, (0, high), (.1f, high with { Body = V(-22), Move = V(0, .1f, -.12f) }),
                (.22f, new(V(40), V(-14), V(-46, 0, 8), V(-46, 0, -8), V(-20), V(20), V(0, -.1f, .2f), Wide(.05f))),
                (.5f, new(V(40), V(-14), V(-42, 0, 8), V(-42, 0, -8), V(-20), V(20), V(0, -.1f, .2f))), (1.2f, stand))
                .Says((.1f, "EnableWeaponTrail", 0), (.22f, "CalculateAndDamageTarget", 3), (.4f, "DisableWeaponTrail", 0)),
            // One sweeps the guests off the carpet.
            Attack2 = Once(1.2f, (0, high), (.14f, new(V(-4, 52), V(0, -30), V(-80, 60, 30), V(-96, 30, -20), V(-10), V(10))),
                (.28f, new(V(20, -30), V(-8, 20), V(-60, -30, 20), V(-80, -20, -40), V(-20), V(20), V(0, -.06f, .16f))),
                (.38f, new(V(18, -56), V(-6, 36), V(-40, -50, 20), V(-70, -50, -50), V(-20), V(20), V(0, -.06f, .16f))), (1.2f, stand))
                .Says((.16f, "EnableWeaponTrail", 0), (.28f, "CalculateAndDamageTarget", 3), (.42f, "DisableWeaponTrail", 0)),
            Flinch = Hit(new(V(-12, 0, 6), V(-14, 14), V(0, 0, 24), V(0, 0, -24)), stand, .7f),
            Stunned = Dizzy(stand with { Body = V(10) }, 5, 12, 1.8f),
            Pop = Ends((.4f, bow), (.9f, bow with { Head = V(20) }), (1.2f, stand)),
            Skills = new()
            {
                // His hooks shake, and the coats come down.
                ["m_hail"] = (Once(.5f, (0, stand), (.5f, low with { Head = V(30) })),
                    Film(.24f, true, 4, t => low with { Head = V(30, 16 * Sin(t * Tau), 8 * Sin(t * Tau)) }),
                    Once(1.2f, (0, low with { Head = V(30) }), (.16f, new(V(-14), V(-30), V(-110, 0, 70), V(-110, 0, -70), Move: V(0, .1f))),
                        (.3f, new(V(-10), V(-24, 14), V(-120, 0, 60), V(-120, 0, -60))), (.42f, new(V(-10), V(-24, -14), V(-110, 0, 70), V(-110, 0, -70))),
                        (.7f, new(V(-6), V(-10), V(-90, 0, 50), V(-90, 0, -50))), (1.2f, stand))
                        .Says(.16f, "ExecuteSkill")),
                ["m_jump"] = (Tense(.45f, low, stand), Film(.24f, true, 4, t => low with { Move = V(.02f * Sin(t * Tau), -.12f) }),
                    Once(1.5f, (0, low), (.12f, new(V(-6), V(-10), V(-120, 0, 40), V(-120, 0, -40), V(20), V(20), V(0, .8f), Wide(-.12f))),
                        (.4f, new(V(6), V(10), V(-160, 0, 20), V(-160, 0, -20), V(-30), V(-30), V(0, 2.2f))),
                        (.64f, new(V(20), V(0), V(-60, 0, 20), V(-60, 0, -20), V(-40), V(-40), V(0, -.16f), Wide(.16f))),
                        (1, new(V(14), V(-6), V(-40, 0, 12), V(-40, 0, -12), V(-20), V(-20), V(0, -.08f))), (1.5f, stand)).Says(.12f, "ExecuteSkill")),
            },
        };
    }

    /// <summary>He grabs. It is all he knows; the rest of the time his fingers look for another hand.</summary>
    public static readonly StrayClips Lefty = Grabber();

    /// <summary>
    /// Only body, head and ArmL are posed here. Pop is made with Once and not with Ends as for the
    /// other three, and its last key holds Stretch at -.86 on all axes, so he finishes small and
    /// does not come back to his resting size.
    /// </summary>
    private static StrayClips Grabber()
    {
        // The hand spread wide, open, ends the wind-up and starts both attacks and the release of
        // m_grab. The fist, closed, belongs to m_grab alone, where each key sets its own Move.
        Pose open = new(V(-24), V(-28), V(0, 0, -26), Move: V(0, .03f, -.12f), Stretch: Wide(-.08f)),
            closed = new(V(50), V(88), V(-40, -60, -20), Move: V(0, 0, .26f), Stretch: V(-.04f, 0, .14f));
        // Wanted only for its m_snore, which is put among his own skills below. The set from
        // Mitten must have a skill of that name: the lookup runs while the static fields are being
        // set, so a failure there would make the whole class unusable and not just this one skill.
        var small = Mitten();
        // The hold of m_grab swings ArmL by 8 around -40 and the head by 8 around -28. At t 0 the
        // sine is 0, which is exactly the pose the gathering ends in, so there is no jolt. The
        // release reaches out to .5 at .16, together with ExecuteSkill, stays there while the fist
        // closes at .3, and only then pulls back to -.1 at .62. In the m_call loop the head
        // beckons from -20 to 64, with the turning point at half its .5 seconds.
        return new()
        {
            Idle = Loop(5, (0, new()), (1, new(V(2), V(8), V(0, 0, 5))), (1.9f, new(V(0, 24), V(6, 14), V(0, 0, 12))),
                (2.4f, new(V(0, 24), V(26, 14), V(0, -26, 4))), (2.8f, new(V(0, 24), V(6, 14), V(0, 0, 12))), (3.6f, new(V(2, -22), V(16, -8), V(0, 0, 6))),
                (4.3f, new(V(8, -10), V(30), V(0, -10, -6), Stretch: Wide(.03f)))),
            Walk = Loop(1.4f, (0, new(V(5, 7, 9), V(8, 0, 5), V(0, 0, 14))), (.35f, new(V(2), V(-4), Move: V(0, .1f), Stretch: Wide(-.04f))),
                (.7f, new(V(5, -7, -9), V(8, 0, -5))), (1.05f, new(V(2), V(-4), V(0, 0, 8), Move: V(0, .1f), Stretch: Wide(-.04f))))
                .Says((.03f, "FootL", 0), (.73f, "FootR", 0)),
            // He thinks it might be somebody. It is only you.
            Notice = Once(1.8f, (0, new()), (.3f, new(V(-10), V(-20), V(0, 0, 40), Stretch: Wide(-.1f))),
                (.8f, new(V(10), V(0), V(-50, -20, 30), Move: V(0, 0, .08f))), (1.2f, new(V(12), V(40), V(-10, 0, -10), Stretch: Wide(.05f))), (1.8f, new())),
            WindUp = Tense(.5f, open),
            Attack = Once(1.3f, (0, open), (.12f, open with { Move = V(0, .1f, -.14f) }),
                (.26f, new(V(66), V(20), V(0, 0, 44), Move: V(0, 0, .3f), Stretch: V(.12f, 0, .05f))),
                (.36f, new(V(68), V(24), V(0, 0, 44), Move: V(0, 0, .3f), Stretch: V(.18f, -.04f, .08f))),
                (.7f, new(V(50), V(30), V(0, 0, 20), Move: V(0, 0, .2f))), (1.3f, new()))
                .Says((.12f, "EnableWeaponTrail", 0), (.26f, "CalculateAndDamageTarget", 3), (.46f, "DisableWeaponTrail", 0)),
            // Back of the hand.
            Attack2 = Once(1.3f, (0, open), (.14f, open with { Body = V(-10, 60, -10) }),
                (.3f, new(V(30, -40, 24), V(14), V(0, 0, 20), Move: V(0, 0, .22f), Stretch: V(.1f, 0, 0))),
                (.42f, new(V(26, -66, 26), V(10), V(0, 0, 20), Move: V(0, 0, .2f))), (.8f, new(V(6, -40), V(8))), (1.3f, new()))
                .Says((.16f, "EnableWeaponTrail", 0), (.3f, "CalculateAndDamageTarget", 3), (.48f, "DisableWeaponTrail", 0)),
            Flinch = Hit(new(V(-10, 0, 6), V(-24), V(0, 0, 20)), length: .7f),
            Stunned = Dizzy(new(V(0), V(14), V(0, 0, 10)), 6, 16, 1.8f),
            // He gets smaller until he fits.
            Pop = Once(2.2f, (0, new()), (.5f, new(V(14), V(46), V(-10, -20, -10), Stretch: Wide(.06f))),
                (1.1f, new(V(10), V(30), V(0, 0, 10), Stretch: V(-.35f, -.35f, -.35f))), (1.3f, new(V(6), V(10), Stretch: V(-.3f, -.3f, -.3f))),
                (1.9f, new(V(0), V(0), V(0, 0, 30), Stretch: V(-.82f, -.82f, -.82f))), (2.2f, new(Stretch: V(-.86f, -.86f, -.86f)))),
            Skills = new()
            {
                ["m_grab"] = (Tense(.4f, open with { ArmL = V(0, 0, -40) }),
                    Film(.5f, true, 6, t => open with { ArmL = V(0, 0, -40 + 8 * Sin(t * Tau)), Head = V(-28 + 8 * Sin(t * Tau), 0, 0) }),
                    Once(1.5f, (0, open), (.16f, new(V(54), V(-10), V(-20, 0, -30), Move: V(0, 0, .5f), Stretch: V(-.05f, .1f, .3f))),
                        (.3f, closed with { Move = V(0, 0, .5f) }), (.62f, closed with { Body = V(10), Move = V(0, 0, -.1f) }),
                        (1.05f, new(V(4), V(70), V(-30, -50, -20))), (1.5f, new()))
                        .Says(.16f, "ExecuteSkill")),
                // Upside down, as one empties a mitten.
                ["m_hail"] = (Once(.5f, (0, new()), (.5f, new(V(-8), V(50), V(0, -20, 0), Stretch: Wide(.16f)))),
                    Film(.3f, true, 4, t => new(V(-8, 0, 6 * Sin(t * Tau)), V(50), V(0, -20, 0), Stretch: Wide(.16f))),
                    Once(1.4f, (0, new(V(-8), V(50), Stretch: Wide(.16f))), (.2f, new(V(-10), V(-40), V(0, 0, 60), Move: V(0, .16f), Stretch: Wide(-.2f))),
                        (.36f, new(V(-6, 0, 10), V(-34), V(0, 0, 50), Stretch: Wide(-.12f))),
                        (.5f, new(V(-6, 0, -10), V(-34), V(0, 0, 60), Stretch: Wide(-.12f))),
                        (.64f, new(V(-6, 0, 8), V(-30), V(0, 0, 50), Stretch: Wide(-.1f))), (1.4f, new()))
                        .Says(.2f, "ExecuteSkill")),
                // Come here. All of you.
                ["m_call"] = (Once(.4f, (0, new()), (.4f, new(V(-6), V(-20), V(0, 0, 20)))),
                    Loop(.5f, (0, new(V(-6), V(-20), V(0, 0, 20))), (.25f, new(V(-6), V(64), V(0, 0, 20)))),
                    Once(1, (0, new(V(-6), V(-20), V(0, 0, 20))), (.2f, new(V(8), V(80), V(-20, -30, 0), Stretch: Wide(.08f))), (1, new()))
                        .Says(.2f, "ExecuteSkill")),
                ["m_snore"] = small.Skills["m_snore"],
            },
        };
    }
}
