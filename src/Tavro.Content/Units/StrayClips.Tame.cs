/*
 * Holds seven strays as static sets of clips, each written as poses at given seconds or as a
 * formula of the phase t. Poses that several clips of a stray share are named once, in the private
 * method that builds its set. A blow mostly takes up the pose its wind-up holds, so change the two
 * together. An event given to Says must move with its key: the scarecrow strikes at .15, where the
 * body has swung to 26. The builders read none of the static fields, so the order of those does
 * not matter.
 */
using Tavro.Engine.Animation;
using static System.MathF;
using static Tavro.Content.UnitClips;

namespace Tavro.Content;

/// <summary>How those move that stand about, and the goose.</summary>
public sealed partial class StrayClips
{
    /// <summary>It gives way and comes back, which is what makes it better than most teachers. The crow hops when it is hit.</summary>
    public static readonly StrayClips Scarecrow = new()
    {
        Idle = Loop(5, (0, new()), (1.3f, new(V(0, 0, 2), V(0, 6, 2))), (2.4f, new(V(0, 0, -2), V(0, -4, -2))), (3, new(LegL: V(0, 40))),
            (3.5f, new(LegL: V(0, 40))), (3.6f, new(LegL: V(26, 0))), (3.75f, new(LegL: V(-6))), (3.9f, new(LegL: V(26))), (4.1f, new())),
        Walk = Hops(.8f, .2f, 6), Notice = Once(.6f, (0, new()), (.2f, new(Head: V(-14, 0, 8))), (.6f, new())), WindUp = Tense(.3f, new(V(-16), V(-8))),
        Attack = Once(.7f, (0, new(V(-16), V(-8))), (.15f, new(V(26), V(10))), (.7f, new())).Says(.15f, "CalculateAndDamageTarget", 1),
        Flinch = Once(1.3f, (0, new()), (.07f, new(V(-38, 16), V(-26, 0, 10), LegL: V(40, 0, 0))), (.26f, new(V(26, -10), V(30), LegL: V(-30))),
            (.44f, new(V(-17, 6), V(-20), LegL: V(20))), (.62f, new(V(11), V(13), LegL: V(-10))), (.8f, new(V(-6), V(-7))), (1, new(V(3), V(3))),
            (1.3f, new())),
        Stunned = Dizzy(new(), 12, 16), Pop = Ends((.1f, new(V(-30), V(-30), LegL: V(50))), (.4f, new(V(84), V(20), LegL: V(-80)))),
    };

    /// <summary>It breathes in; whoever sees that has a moment.</summary>
    public static readonly StrayClips SnowShooter = new()
    {
        Idle = Loop(3, (0, new()), (.8f, new(Head: V(0, 16), Stretch: Wide(.02f))), (1.6f, new()), (2.3f, new(Head: V(0, -16), Stretch: Wide(.02f)))),
        Walk = Hops(.9f, .12f, 5),
        Notice = Once(.6f, (0, new()), (.15f, new(Head: V(-12), Swell: V(.1f, .1f, .1f), Move: V(0, .08f))), (.6f, new())),
        WindUp = Tense(.7f, new(V(-10), V(-16), V(-50, 0, 30), V(-50, 0, -30), Stretch: Wide(.1f), Swell: V(.3f, .24f, .26f))),
        Attack = Once(.7f, (0, new(V(-10), V(-16), V(-50, 0, 30), V(-50, 0, -30), Stretch: Wide(.1f), Swell: V(.3f, .24f, .26f))),
            (.07f, new(V(8), V(12), V(30, 0, 10), V(30, 0, -10), Swell: V(-.18f, -.14f, .16f))),
            (.16f, new(V(-14), V(-26), Move: V(0, .04f, -.1f), Swell: V(-.06f, .1f, -.1f))), (.36f, new(V(5), V(8))), (.7f, new()))
            .Says(.06f, "Shoot"),
        Flinch = Hit(new(V(-12), V(-24), V(0, 0, 40), V(0, 0, -40))), Stunned = Dizzy(new(), 5, 16),
        Pop = Ends((.2f, new(Head: V(0, 180), Swell: V(.2f, .2f, .2f)))),
    };

    /// <summary>It does not wind up. It has been wound up since it hatched.</summary>
    public static readonly StrayClips Goose = Honk();

    /// <summary>
    /// Makes a new goose at each call: Goose keeps one, and Post makes another to borrow five clips
    /// from, so a change to those reaches the postman too. Wind-up and attack must meet in hiss:
    /// Tense holds it, and Attack begins with it.
    /// </summary>
    private static StrayClips Honk()
    {
        // Flap comes last and overwrites both arms, so arms given in the inner pose would be lost.
        // Here hiss gets V(-10, 0, 76) and V(-10, 0, -76). From hiss to bite, Move runs from -.1
        // to .34 on its last axis, a lunge of .44 in .12 seconds.
        Pose hiss = Flap(new(V(14), V(46), LegL: V(-14), LegR: V(10), Move: V(0, -.03f, -.1f)), 76, -10),
            bite = Flap(new(V(26), V(36), LegL: V(-40), LegR: V(30), Move: V(0, .04f, .34f), Stretch: V(0, 0, .08f)), 40, 20);
        // The bite strikes twice, at .12 and .28, both on keys with the head at 36; the keys after
        // them throw it to 52. Pop is written with Once and not with Ends, so it neither shrinks
        // the goose away nor says "Pop", and it finishes in the empty pose.
        return new()
        {
            Idle = Loop(5, (0, new()), (.9f, new(Head: V(0, 34))), (1.5f, new(Head: V(0, 34))), (1.6f, new(Head: V(-4, -30))), (2.4f, new(Head: V(-4, -30))),
                (2.7f, new(V(22), V(50))), (2.85f, new(V(24), V(62))), (3, new(V(22), V(50))), (3.15f, new(V(24), V(62))), (3.5f, new()),
                (4.1f, Flap(new(V(-8), V(-10)), 50)), (4.25f, Flap(new(V(-8), V(-10)), 14)), (4.4f, Flap(new(V(-8), V(-10)), 46))),
            Walk = Film(.6f, true, 8,
                t => { float s = Sin(t * Tau);
                    // Film asks for eight pictures, t = 0 to .875; a ninth would repeat the first.
                    // The head turns against the body and nearly cancels its sway: at t = .25, s
                    // is 1, the body is at V(0, 5, 9), the head at V(-12, -4, -8), the legs at -40
                    // and 40, and the lift is 0.
                    return new(V(0, 5 * s, 9 * s), V(12 * Cos(t * Tau * 2), -4 * s, -8 * s), LegL: V(-40 * s), LegR: V(40 * s),
                        Move: V(0, .025f * Abs(Cos(t * Tau))));
                    })
                .Says((0, "FootL", 0), (.3f, "FootR", 0)),
            Notice = Once(.8f, (0, new()), (.14f, new(V(4), V(24))), (.28f, Flap(new(V(-22), V(-26), Move: V(0, .04f), Swell: V(.08f, .08f, .16f)), 60)),
                (.5f, Flap(new(V(-20), V(-22), Swell: V(.05f, .05f, .12f)), 70)), (.8f, new())),
            WindUp = Tense(.25f, hiss),
            Attack = Once(.7f, (0, hiss), (.12f, bite), (.2f, bite with { Head = V(52) }), (.28f, bite), (.36f, bite with { Head = V(52) }), (.7f, new()))
                .Says((.12f, "CalculateAndDamageTarget", 1), (.28f, "CalculateAndDamageTarget", 1)),
            Flinch = Hit(Flap(new(V(-16), V(-30), Move: V(0, .12f, -.12f)), 70)), Stunned = Dizzy(Flap(new(), 10), 8, 22),
            // As if.
            Pop = Once(1, (0, new()), (.3f, new(Head: V(-10, 40))), (.7f, new(Head: V(-10, 40))), (1, new())),
        };
    }

    /// <summary>He has read your post, and tells you with one wing.</summary>
    public static readonly StrayClips Postman = Post();

    /// <summary>
    /// Idle, Walk and Notice are his own, the rest is the goose's. WindUp and Attack have to be
    /// borrowed together, for the attack starts in the hiss that the wind-up holds.
    /// </summary>
    private static StrayClips Post()
    {
        // Built afresh and not read from Goose, so this does not depend on that field being set
        // first.
        var goose = Honk();
        return new()
        {
            Idle = Loop(5, (0, new()), (1.1f, new(V(-3), V(-6, 20))), (1.7f, new(V(-3), V(-6, 20))), (2, new(V(3), V(10, -10), ArmL: V(-40, 0, 20))),
                (2.3f, new(V(3), V(14, -10), ArmL: V(-56, 0, 26))), (2.6f, new(V(3), V(10, -10), ArmL: V(-40, 0, 20))), (3, new()),
                (4, new(V(0), V(0, -24), Stretch: Wide(-.015f)))),
            Walk = Film(.8f, true, 8,
                t => { float s = Sin(t * Tau);
                    // Flap wraps the whole pose, so the wings stay at 14 and -14 while body, head
                    // and legs swing. FootR at .4 is half the round, t = .5, where s is 0 again
                    // and the lift is back at .03.
                    return Flap(new(V(2, 6 * s, 12 * s), V(6 * Cos(t * Tau * 2), -5 * s, -10 * s), LegL: V(-36 * s), LegR: V(36 * s),
                        Move: V(0, .03f * Abs(Cos(t * Tau)))),
                        14);
                    })
                .Says((0, "FootL", 0), (.4f, "FootR", 0)),
            // An unhurried salute.
            Notice = Once(1.2f, (0, new()), (.3f, new(V(-6), V(-6), ArmR: V(-60, 0, -120))), (.8f, new(V(-6), V(-6), ArmR: V(-60, 0, -120))), (1.2f, new())),
            WindUp = goose.WindUp, Attack = goose.Attack, Flinch = goose.Flinch, Stunned = goose.Stunned, Pop = goose.Pop,
        };
    }

    /// <summary>Coats should not move like that.</summary>
    public static readonly StrayClips Stranger = new()
    {
        Idle = Film(4, true, 16,
            t => new(V(2 * Sin(t * Tau), 0, 3 * Sin(t * Tau + 1)), V(0, 26 * Sin(t * Tau), 0), V(5 * Sin(t * Tau * 2), 0, 3), V(-5 * Sin(t * Tau * 2), 0, -3),
                Move: V(0, .03f + .03f * Sin(t * Tau * 2)))),
        Walk = Film(.9f, true, 12,
            t => new(V(12 + 4 * Sin(t * Tau), 0, 7 * Sin(t * Tau)), V(-6, 0, -8 * Sin(t * Tau - .6f)), V(26 + 14 * Sin(t * Tau - 1), 0, 10),
                V(26 - 14 * Sin(t * Tau - 1), 0, -10), Move: V(0, .05f + .05f * Sin(t * Tau * 2)))),
        Notice = Once(.7f, (0, new()), (.1f, new(V(-8), V(-10), Stretch: Wide(-.12f), Swell: V(0, .1f, 0), Move: V(0, .14f))), (.7f, new())),
        WindUp = Tense(.3f, new(V(-14))),
        Attack = Once(.6f, (0, new(V(-14))), (.2f, new(V(20), ArmL: V(-80), ArmR: V(-80))), (.6f, new())).Says(.2f, "CalculateAndDamageTarget"),
        Flinch = Hit(new(V(-20), V(-24), V(0, 0, 40), V(0, 0, -40))), Stunned = Dizzy(new()), Pop = Ends((.2f, new(V(10), V(20)))),
    };

    /// <summary>Stands to attention until he forgets.</summary>
    public static readonly StrayClips Soldier = Army();

    /// <summary>
    /// Tense and Hit are handed stand, because without it they would start from the empty pose.
    /// Ends takes no such pose: Pop begins empty, reaches the salute at .3, says "Pop" at .6 and is
    /// over at .8.
    /// </summary>
    private static StrayClips Army()
    {
        // Salute keeps the left arm of stand, so it is the right one that travels. Block is both
        // the pose in which WindUp trembles until 1.1 and the first key of Attack; as one local it
        // cannot differ between them.
        Pose stand = new(V(-4), V(2), V(-30, 20, 14), V(0, 0, -4)), salute = new(V(-6), V(-4), V(-30, 20, 14), V(-150, -38, -30)),
            block = new(V(10, 20), V(6, -16), V(-76, 30, 0), V(20, 0, -16), V(-16), V(16), V(0, -.05f));
        return new()
        {
            Idle = Loop(5, (0, stand), (1.8f, stand), (2.4f, new(V(8), V(22, 0, 10), V(-16, 0, 14), V(0, 0, -4))),
                (3.4f, new(V(10), V(26, 0, 12), V(-16, 0, 14), V(0, 0, -4))), (3.5f, stand with { Stretch = Wide(-.05f) }), (3.7f, stand)),
            Walk = Film(.7f, true, 8,
                t => { float s = Sin(t * Tau);
                    // The left arm stays as in stand, while the right swings with the left leg: at
                    // t = .25 they are at -50 and -62, the right leg at 62. Abs lifts the body
                    // twice a round, once for each footstep.
                    return new(V(-4), V(0), V(-30, 20, 14), V(-50 * s, 0, -6), V(-62 * s), V(62 * s), V(0, .05f * Abs(Cos(t * Tau)))); })
                .Says((0, "FootL", 0), (.35f, "FootR", 0)),
            Notice = Once(1.1f, (0, stand), (.16f, salute with { Stretch = Wide(-.05f) }), (.8f, salute), (1.1f, stand)), WindUp = Tense(.3f, block, stand),
            Attack = Once(.6f, (0, block), (.14f, new(V(20, -20), V(-10, 14), V(-90, 10, 0), V(30, 0, -16), V(-34), V(28), V(0, 0, .2f))), (.6f, stand))
                .Says(.14f, "CalculateAndDamageTarget", 1),
            Flinch = Hit(new(V(-20), V(-16), V(-50, 0, 60), V(-50, 0, -60), V(-24), V(10), V(0, .08f, -.16f)), stand),
            Stunned = Dizzy(stand), Pop = Ends((.3f, salute)),
        };
    }

    /// <summary>One waves, then the other, and then they lean together again.</summary>
    public static readonly StrayClips Pair = Two();

    /// <summary>
    /// The first wave is in ArmL, 2.4 to 2.8, the second in ArmR, 3.3 to 3.7, with the last angle
    /// mirrored. Key 3 brings the first arm home before the other sets out. Walk passes a lean of
    /// 0, so Hops only lifts and squashes.
    /// </summary>
    private static StrayClips Two()
    {
        // Notice, Attack and Flinch come back to this pose, and Stunned circles around it. A
        // "with" replaces the whole vector, so each wave gives all three angles of its arm, while
        // the other arm keeps its 5 or -5.
        Pose close = new(ArmL: V(0, 0, 5), ArmR: V(0, 0, -5));
        return new()
        {
            Idle = Loop(5, (0, close), (.8f, new(ArmL: V(0, 0, 9), ArmR: V(0, 0, 1))), (1.6f, new(ArmL: V(0, 0, -1), ArmR: V(0, 0, -9))), (2.2f, close),
                (2.4f, close with { ArmL = V(-10, 0, -16) }), (2.6f, close with { ArmL = V(-10, 0, 4) }), (2.8f, close with { ArmL = V(-10, 0, -16) }),
                (3, close),
                (3.3f, close with { ArmR = V(-10, 0, 16) }), (3.5f, close with { ArmR = V(-10, 0, -4) }),
                (3.7f, close with { ArmR = V(-10, 0, 16) }), (4, close)),
            Walk = Hops(.7f, .14f, 0),
            Notice = Once(.9f, (0, close), (.1f, Squash(.2f)), (.3f, new(ArmL: V(0, 0, -14), ArmR: V(0, 0, 14), Move: V(0, .2f), Stretch: Wide(-.12f))),
                (.5f, Squash(.16f)), (.9f, close)),
            WindUp = Tense(.3f, close with { Stretch = Wide(.14f) }),
            Attack = Once(.5f, (0, close), (.2f, new(ArmL: V(30), ArmR: V(30))), (.5f, close)).Says(.2f, "CalculateAndDamageTarget"),
            Flinch = Hit(new(ArmL: V(-20, 0, -12), ArmR: V(-20, 0, 12)), close), Stunned = Dizzy(close), Pop = Ends((.3f, close)),
        };
    }
}
