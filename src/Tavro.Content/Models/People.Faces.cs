/*
 * Describes a face as data and draws it onto a character's rig. A Mimic holds the pose of brows,
 * eyes and mouth for one feeling; the person functions take such a pose and return a copy with a
 * few values changed, and DrawFace combines the result with the actor's Features. The drawing
 * methods share the current placement of the shape they draw on: On or At moves it, and the pieces
 * that follow are laid out relative to it, so the order of calls matters. Skull and Blushes both
 * bend their points through Chubby, which keeps the cheek colour on the surface of the head.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Figures;
using static Tavro.Content.Models.Ink;
using Feel = Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Models;

/// <summary>What a face has before it feels anything.</summary>
public sealed record Features
{
    /// <summary>Half its width and height.</summary>
    public Vector2 Eye { get; init; } = new(.054f, .082f);
    /// <summary>
    /// Ink.Gold is a switch as well as a colour: Eye compares for exact equality and then adds a
    /// bright second colour and an upright pupil. A gold that differs in the last digit gets an
    /// ordinary eye.
    /// </summary>
    public Vector3 Iris { get; init; } = Hex(0x5A3A3C);
    /// <summary>
    /// Half-sizes, like Eye. The depth also moves the nose, since DrawFace sets its centre a fifth
    /// of Z further out.
    /// </summary>
    public Vector3 Nose { get; init; } = new(.026f, .022f, .026f);
    /// <summary>
    /// Null gives a nose in the colour of the skin.
    /// </summary>
    public Vector3? NoseColour { get; init; }

    /// <summary>How thick the brows are.</summary>
    public float Brow { get; init; } = .017f;
    /// <summary>
    /// A factor on the half-length of .05, so 1 gives a brow about .1 from end to end.
    /// </summary>
    public float BrowLength { get; init; } = 1;
    /// <summary>
    /// A factor on the patch of blush: at 1 it spans 12 degrees to each side of the cheek's centre
    /// and 8.6 up and down.
    /// </summary>
    public float Cheeks { get; init; } = 1;
    /// <summary>
    /// Null lets DrawFace choose by the skin: LeafSun where green outweighs red, Blush otherwise.
    /// </summary>
    public Vector3? CheekColour { get; init; }
    /// <summary>
    /// Drawn on open eyes alone, because Eye returns before the lashes for the other gazes.
    /// </summary>
    public bool HasLashes { get; init; }
    public bool HasFreckles { get; init; }

    /// <summary>Where a tooth has been.</summary>
    public bool HasGap { get; init; }

    /// <summary>How thick it is. It covers a closed mouth, and smiles in its place.</summary>
    public float Moustache { get; init; }

    /// <summary>Lines around the eyes, 0 to 1.</summary>
    public float Age { get; init; }
}

public enum Gaze { Open, Laughing, Shut, Squeezed }

/// <summary>Line, wavering line, an open mouth, a round one, and teeth on teeth.</summary>
public enum Lips { Line, Wave, Open, Round, Teeth }

/// <summary>What a face does. Lengths are metres on a head of the usual size.</summary>
public readonly record struct Mimic()
{
    /// <summary>How much higher the brows are, and their ends at the nose: worry lifts these, anger pulls them down.</summary>
    public float Brows { get; init; }
    /// <summary>
    /// Reaches further than the brows. It also rolls the upper lid, lowers the tips of the lashes,
    /// and below -.02 turns an open mouth upside down, so a small change here can alter the whole
    /// expression.
    /// </summary>
    public float Inner { get; init; }

    /// <summary>How much higher the left brow is than the right one.</summary>
    public float Doubt { get; init; }
    public Gaze Gaze { get; init; }

    /// <summary>How much white is seen around the dark of the eye; 0 is none, as on a calm face.</summary>
    public float White { get; init; }
    /// <summary>
    /// Multiplies both half-sizes of an open eye. The 1 comes from the initialiser, which new()
    /// runs and default(Mimic) does not; a default value would have a Size of 0 and eyes without
    /// any extent.
    /// </summary>
    public float Size { get; init; } = 1;

    /// <summary>Where it looks: 1 is all the way to its left, or up.</summary>
    public Vector2 Look { get; init; }

    /// <summary>How far the lids are down, and up from below.</summary>
    public float Lid { get; init; }
    /// <summary>
    /// Both lids are shares of the eye's height and must stay within 0 to 1. Beyond that, Lid takes
    /// the root of a negative number and the points become NaN.
    /// </summary>
    public float Under { get; init; }
    public Lips Lips { get; init; }

    /// <summary>The corners of the mouth are up.</summary>
    public float Smile { get; init; } = .012f;
    /// <summary>
    /// Half the width of the mouth, before Mouth multiplies it by 1.2: .036 is drawn as .0432 to
    /// each side.
    /// </summary>
    public float Wide { get; init; } = .036f;
    /// <summary>
    /// Starts at 0, which suits Line and Wave, as they ignore it. Round, Open and Teeth multiply
    /// their height by it, so a pose that picks one of those has to set it or the mouth is flat.
    /// </summary>
    public float Open { get; init; }

    /// <summary>The mouth is pulled to the left.</summary>
    public float Aside { get; init; }
    public bool HasTear { get; init; }
    public bool IsSweating { get; init; }

    /// <summary>Redder cheeks.</summary>
    public float Flush { get; init; }

    /// <summary>
    /// The shared starting pose for each feeling. What an entry leaves out keeps its initialiser,
    /// so Laugh still has a Smile of .012. The dictionary is static and can be written to, so a
    /// change to an entry at run time would reach everyone who reads it afterwards.
    /// </summary>
    public static readonly Dictionary<Feel, Mimic> Usual = new()
    {
        [Feel.Default] = new() { Smile = .014f, Wide = .038f },
        [Feel.Think] = new() { Brows = .01f, Doubt = .034f, White = .55f, Look = new(.6f, .7f), Smile = -.004f, Wide = .026f, Aside = .022f },
        [Feel.Smile] = new() { Brows = .016f, Under = .16f, Smile = .034f, Wide = .062f, Flush = .3f },
        [Feel.Laugh] = new() { Brows = .034f, Gaze = Gaze.Laughing, Lips = Lips.Open, Open = .062f, Wide = .07f, Flush = .5f },
        [Feel.Scared] = new() { Brows = .03f, Inner = .036f, White = 1, Size = .98f, Lips = Lips.Wave, Wide = .05f, IsSweating = true },
        [Feel.Sad] = new() { Brows = .004f, Inner = .038f, Lid = .2f, Look = new(0, -.6f), Smile = -.026f, Wide = .036f },
        [Feel.Surprised] = new() { Brows = .056f, White = .75f, Size = 1.06f, Lips = Lips.Round, Open = .036f, Wide = .028f },
        [Feel.Angry] = new() { Brows = -.016f, Inner = -.042f, Lid = .2f, Lips = Lips.Line, Smile = -.03f, Wide = .046f, Flush = .4f },
    };
}

/// <summary>Faces. All feel the same eight things, and each shows them in his own way.</summary>
public static partial class People
{
    /// <summary>
    /// Changes only the values it names and keeps the rest of usual: given the Scared entry of
    /// Mimic.Usual, this one shows teeth but still has White at 1 and sweats. The other person
    /// functions work the same way. Feelings that need no change are listed by name instead of
    /// caught by a discard, so a feeling missing from the list throws when it is asked for.
    /// </summary>
    private static Mimic Bold(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Smile = .02f, Aside = .008f, Doubt = .01f },
        Feel.Scared => usual with { Lips = Lips.Teeth, Wide = .05f, Open = .02f },
        Feel.Think or Feel.Smile or Feel.Laugh or Feel.Sad or Feel.Surprised or Feel.Angry => usual,
    };

    /// <summary>Wren: quick and exact; when she thinks, her tongue helps.</summary>
    private static Mimic Exact(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Brows = .012f, Smile = .018f, Wide = .04f },
        Feel.Think => usual with { Look = new(-.5f, -.6f), Doubt = -.03f, Lips = Lips.Line, Smile = .006f, Aside = -.024f, Lid = .1f },
        Feel.Smile => usual with { Lips = Lips.Open, Open = .03f, Wide = .056f, Under = .1f },
        Feel.Scared => usual with { Lips = Lips.Teeth, Open = .02f, Wide = .052f, IsSweating = false, Inner = .03f },
        Feel.Sad => usual with { Look = new(.4f, -.7f), Wide = .026f, Lid = .14f },
        Feel.Surprised => usual with { Size = 1.12f, White = .5f },
        Feel.Laugh or Feel.Angry => usual,
    };

    /// <summary>Tolliver: his brows have worried for so long that they stay up.</summary>
    private static Mimic Worried(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Inner = .022f, Smile = .004f },
        Feel.Think => usual with { Inner = .02f, Look = new(-.3f, .9f), Doubt = 0 },
        Feel.Smile => usual with { Inner = .016f, Gaze = Gaze.Laughing, Brows = .02f },
        Feel.Laugh => usual with { Inner = .02f, Open = .045f, HasTear = true },
        Feel.Scared => usual with { Inner = .052f, Brows = .012f, White = .8f, Look = new(.6f, 0), IsSweating = true },
        Feel.Sad => usual with { Inner = .05f, Lid = .3f, HasTear = false, Look = new(0, -.9f) },
        Feel.Surprised => usual with { Inner = .03f, Open = .028f },
        Feel.Angry => usual with { Inner = .01f, Brows = -.01f },      // he has never quite managed it
    };

    /// <summary>Dulcie.</summary>
    private static Mimic Warm(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Smile = .024f, Wide = .046f, Under = .08f },
        Feel.Smile => usual with { Gaze = Gaze.Laughing, Lips = Lips.Open, Open = .034f, Wide = .054f },
        Feel.Laugh => usual with { Open = .078f, Wide = .078f },
        Feel.Scared => usual with { Lips = Lips.Open, Open = .044f, Wide = .04f, IsSweating = false },
        Feel.Sad => usual with { HasTear = true, Lips = Lips.Wave, Wide = .034f },
        Feel.Angry => usual with { Inner = -.03f, Lid = .32f, Aside = .014f },
        Feel.Think or Feel.Surprised => usual,
    };

    /// <summary>Nana Pippin: this is her friendly face.</summary>
    private static Mimic Grumpy(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Brows = -.012f, Inner = -.03f, Smile = -.018f, Wide = .04f, Lid = .12f },
        Feel.Think => usual with { Brows = -.008f, Inner = -.022f, Doubt = .044f, Look = new(.8f, 0), Lid = .26f, Smile = -.012f },
        Feel.Smile => usual with { Gaze = Gaze.Laughing, Smile = .04f, Flush = 1 },
        Feel.Laugh => usual with { Inner = -.02f },
        Feel.Scared => usual with { Inner = -.01f, Lips = Lips.Teeth, Open = .018f },
        Feel.Sad => usual with { Smile = -.02f, Inner = .02f },
        Feel.Surprised => usual with { Doubt = .02f },
        Feel.Angry => usual with { Brows = -.03f, Inner = -.055f, Lips = Lips.Open, Open = .062f, Wide = .062f, Lid = .28f, Flush = 1.2f },
    };

    /// <summary>Magda looks past you, at something that will not look back.</summary>
    private static Mimic Shy(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Inner = .016f, Wide = .022f, Smile = .008f, Flush = .5f },
        Feel.Think => usual with { Look = new(-.7f, .4f), Wide = .016f },
        Feel.Smile => usual with { Inner = .02f, White = .3f, Look = new(.7f, -.6f), Under = .2f, Wide = .034f, Smile = .024f, Flush = 1.3f },
        Feel.Laugh => usual with { Open = .03f, Wide = .04f, Flush = 1.3f },
        Feel.Scared => usual with { Lips = Lips.Line, Wide = .014f, Smile = 0, Flush = 1.4f, Look = new(.5f, -.2f), IsSweating = false },
        Feel.Sad => usual with { Look = new(-.6f, -.8f), White = .3f, Wide = .02f },
        Feel.Surprised => usual with { Open = .018f, Wide = .016f, Flush = .9f },
        Feel.Angry => usual with { Inner = .012f, Wide = .02f, Smile = -.012f, Lid = .1f },
    };

    /// <summary>Quill has just thought of something else.</summary>
    private static Mimic Lofty(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Brows = .03f, Lid = .14f, Smile = .016f },
        Feel.Think => usual with { Brows = .03f, Look = new(-.5f, 1), Doubt = -.02f, Lips = Lips.Round, Open = .014f, Wide = .016f, Aside = 0 },
        Feel.Smile => usual with { Brows = .036f, Lid = .2f, Wide = .05f },
        Feel.Scared => usual with { Size = 1.1f, Lips = Lips.Round, Open = .024f, Wide = .02f, IsSweating = false },
        Feel.Surprised => usual with { Size = 1.22f, White = .45f, Brows = .064f, Open = .03f },
        Feel.Angry => usual with { Inner = -.028f, Doubt = .03f },
        Feel.Laugh or Feel.Sad => usual,
    };

    /// <summary>Dr. Plaster is perfectly calm.</summary>
    private static Mimic Faint(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Inner = .02f, White = .3f, Lips = Lips.Wave, Wide = .034f },
        Feel.Think => usual with { Inner = .024f, Look = new(-.9f, .2f), Lips = Lips.Wave, Wide = .024f, IsSweating = true },
        Feel.Smile => usual with { Inner = .03f, Lips = Lips.Teeth, Open = .022f, Wide = .056f, White = .4f, IsSweating = true, Under = 0 },
        Feel.Laugh => usual with { Open = .072f, HasTear = true },
        Feel.Scared => usual with { Size = 1.24f, White = 1.5f, Inner = .05f, Lips = Lips.Open, Open = .05f, Wide = .04f },
        Feel.Sad => usual with { Lips = Lips.Wave },
        Feel.Surprised => usual with { Size = 1.2f, White = 1.2f, Inner = .02f },
        Feel.Angry => usual with { Inner = -.012f, Lips = Lips.Wave },
    };

    /// <summary>Captain Barge looks at a horizon; there is one in every room.</summary>
    private static Mimic Nautical(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Lid = .2f, Smile = .02f, Wide = .044f },
        Feel.Think => usual with { Gaze = Gaze.Open, Lid = .3f, White = .3f, Look = new(.9f, .3f), Inner = -.014f },
        Feel.Smile => usual with { Lid = .12f, Lips = Lips.Open, Open = .034f, Wide = .06f },
        Feel.Laugh => usual with { Open = .08f, Wide = .08f },
        Feel.Scared => usual with { Brows = .05f, Inner = .02f },
        Feel.Sad => usual with { Lid = .26f, Lips = Lips.Wave, Wide = .04f, HasTear = true },
        Feel.Surprised => usual with { Open = .046f, Wide = .04f },
        Feel.Angry => usual with { Lips = Lips.Open, Open = .04f, Wide = .05f },
    };

    /// <summary>Fenwick never lies. His face merely arranges itself.</summary>
    private static Mimic Sly(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Lid = .24f, Doubt = .03f, Smile = .016f, Aside = .014f, Wide = .044f },
        Feel.Think => usual with { Lid = .3f, Look = new(-1, 0), White = .5f, Doubt = .04f, Smile = .01f },
        Feel.Smile => usual with { Lid = .28f, Under = .14f, Doubt = .042f, Smile = .03f, Aside = .02f, Wide = .06f, Flush = 0 },
        Feel.Laugh => usual with { Gaze = Gaze.Laughing, Lips = Lips.Teeth, Open = .026f, Wide = .06f, Doubt = .02f, Flush = 0 },
        Feel.Scared => usual with { Lips = Lips.Teeth, Open = .02f, Wide = .05f, Look = new(1, 0), Doubt = .02f },
        Feel.Sad => usual with { Inner = .056f, Lid = .06f, White = .3f, Size = 1.22f, Look = new(0, .6f), Smile = -.018f, Wide = .024f },      // truly hurt
        Feel.Surprised => usual with { Doubt = .03f, Open = .022f, Wide = .018f },
        Feel.Angry => usual with { Lid = .4f, Doubt = .02f, Smile = -.012f },
    };

    /// <summary>General Tilly: eight, and in command.</summary>
    private static Mimic General(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Inner = -.016f, Smile = -.004f, Wide = .034f },
        Feel.Think => usual with { Inner = -.02f, Look = new(.2f, .9f), Aside = .03f },
        Feel.Smile => usual with { Lips = Lips.Open, Open = .046f, Wide = .066f },
        Feel.Laugh => usual with { Open = .074f, Wide = .08f },
        Feel.Sad => usual with { Lips = Lips.Wave, Wide = .04f, HasTear = true, White = .3f, Size = 1.1f, Lid = 0 },
        Feel.Angry => usual with { Lips = Lips.Open, Open = .066f, Wide = .058f, Lid = .12f },
        Feel.Scared or Feel.Surprised => usual,
    };

    /// <summary>Moss: one word, and one small change around the eyes.</summary>
    private static Mimic Quiet(Feel feel, Mimic usual) => feel switch
    {
        Feel.Default => usual with { Inner = .012f, Smile = .016f, Wide = .04f },
        Feel.Think => usual with { Lips = Lips.Line, Look = new(0, 1), White = 0, Doubt = .02f },
        Feel.Smile => usual with { Under = .24f, Wide = .07f, Smile = .036f },
        Feel.Sad => usual with { Inner = .05f, Size = 1.1f },
        Feel.Laugh or Feel.Scared or Feel.Surprised or Feel.Angry => usual,
    };

    // ---- drawing

    /// <summary>Deep in the neck: the sun is high, and a chin that looked down would be grey all day.</summary>
    private static readonly Vector3 _lightOfFaces = new(0, .72f, -.1f);

    /// <summary>
    /// Chubby works on a ball of radius 1, before the half-sizes in Figures.Skull are applied. It
    /// widens the face by 7 percent at y = -.3 and narrows it below -.5, to about .8 at the very
    /// bottom. Height is left alone, so the "head" socket at Head.Y + Figures.Skull.Y sits exactly
    /// on the crown.
    /// </summary>
    private static void Skull(Shape head, Actor who) => head.Ball(Head.X, Head.Y, Head.Z, Figures.Skull.X, Figures.Skull.Y, Figures.Skull.Z,
        who.Skin * .94f, who.Skin * 1.02f, 20, Chubby).Soften(_lightOfFaces, .6f).Socket("head", 0, Head.Y + Figures.Skull.Y, 0);

    /// <summary>From a ball to a head with round cheeks and a small chin.</summary>
    private static Vector3 Chubby(Vector3 p) => p * new Vector3(1 + .07f * Exp(-8 * (p.Y + .3f) * (p.Y + .3f)) - (p.Y < -.5f ? (-.5f - p.Y) * .4f : 0), 1, 1);

    /// <summary>A breath of colour on the skin, without a rim.</summary>
    private static void Blushes(Shape head, Vector3 skin, Vector3 colour, float around, float up, float size)
    {
        // One tone per ring, from the outside in. The outermost is the plain skin colour, and that
        // is what hides the edge of the patch.
        var tone = new[] { skin, Mix(skin, colour, .75f), colour };
        head.Add(new Shape().Skin(3, 12, (ring, a) =>
        {
            // The rings shrink to a point: 12, 6 and 0 degrees sideways and 8.6, 4.3 and 0
            // upwards, each times size. They also rise from 1.008 to 1.016 times the skull, which
            // keeps the patch from sinking into the skin.
            var (sin, cos) = SinCos(a);
            // Back to the ball of radius 1, because Chubby expects its points there; the return
            // scales them up again. Without this step the patch would follow a plain ball and part
            // from the cheeks.
            var at = (OnHead(around + cos * size * (12 - ring * 6), up + sin * size * (8.6f - ring * 4.3f)) - Head) / Figures.Skull;
            return Head + Chubby(at) * Figures.Skull * (1.008f + .004f * ring);
        }, ring => tone[ring]).Soften(_lightOfFaces, .6f), Matrix4x4.Identity);
    }

    /// <summary>Draws upon the head: x is to its left, y up, z out of it.</summary>
    private static Shape On(Shape shape, float around, float up, float reach = 1, float roll = 0)
    {
        // The turn follows the position, so that z points out of the head. Shape keeps this
        // placement after the call, and it holds for whatever is drawn next, until another At or
        // On.
        var p = OnHead(around, up, reach);
        return shape.At(p.X, p.Y, p.Z, around * .9f, -up, roll);
    }

    /// <summary>
    /// Eyeballs, lids and lashes go to the Eyes bone, and everything else to the Head bone. Call it
    /// with a finished Mimic; it adds to the shapes already in the rig and clears nothing.
    /// </summary>
    private static void DrawFace(Rig rig, Actor who, Mimic face)
    {
        Shape eyes = rig[Bone.Eyes], head = rig[Bone.Head];
        var has = who.Features;
        head.Ball(0, Head.Y - .07f, Figures.Skull.Z + has.Nose.Z * .2f, has.Nose.X, has.Nose.Y, has.Nose.Z, (has.NoseColour ?? who.Skin) * .92f,
            has.NoseColour ?? who.Skin * 1.02f, 8);
        // Side 1 is the character's own left, where x is positive. Multiplying x by side mirrors a
        // piece, and -side points towards the nose.
        foreach (int side in (int[])[-1, 1])
        {
            // Eye receives a function and not a fixed place, because it has to return to the same
            // spot with different rolls for the lid and the lashes.
            Eye(eyes, has, who.Skin, face, side, roll => On(eyes, side * 25, -5, 1, roll));

            On(head, side * 26, 15, 1.01f);
            // Doubt lifts the left brow fully and lowers the right one by .35 of it. For the usual
            // Think with a Brow of .017, the left is at .01 + .034 + .0051 = .0491 and the right
            // at .01 - .0119 + .0051 = .0032. A negative Doubt swaps the two.
            float up = face.Brows + (side > 0 ? face.Doubt : -face.Doubt * .35f) + has.Brow * .3f, tilt = face.Inner, reach = .05f * has.BrowLength;
            // The brow turns about its middle: tilt raises the end at the nose and lowers the
            // outer end by the same amount, so the two ends differ by twice Inner.
            head.Tube(who.Hair * .82f, who.Hair * .82f, 6, (V(-side * reach, up - .008f + tilt, -.002f), has.Brow * .7f), (V(0, up + .01f, .006f), has.Brow),
                (V(side * reach, up - .01f - tilt, -.004f), has.Brow * .45f));

            // Flush moves the mix from .82 at 0 to 1 at 1. Some poses go higher, such as 1.4 for a
            // scared Shy, which gives a weight of 1.072.
            Blushes(
                head, who.Skin, Mix(who.Skin, has.CheekColour ?? (who.Skin.Y > who.Skin.X ? LeafSun : Blush), .82f + .18f * face.Flush),
                side * 43, -21, has.Cheeks);
            // The freckles below are measured from this placement, so it has to come after the
            // brow and before them.
            On(head, side * 43, -21, .985f);
            if (has.HasFreckles)
                foreach (var (x, y) in ((float, float)[])[(-.035f, .022f), (0, .034f), (.03f, .018f)])
                    head.Ball(x, y, .021f, .008f, .007f, .004f, who.Skin * new Vector3(.78f, .62f, .5f), null, 4);
            // Cut down to a whole number: an Age of .5 gives one line beside each eye, 1 gives
            // two, and anything under about .497 none.
            for (int i = 0; i < (int)(has.Age * 2.01f); i++)
                On(head, side * (43 + i * 2), -3 - i * 6, 1)
                    .Tube(who.Skin * .82f, who.Skin * .82f, 4, (V(-.016f, 0), .003f), (V(.016f, .006f - i * .012f, -.002f), .003f));
        }
        Mouth(head, who, face);
        // One tear, on the left cheek; the drop of sweat below belongs to the right temple, so a
        // face can show both. The second, smaller ball is the tip of the drop.
        if (face.HasTear)
            On(head, 33, -17, 1.03f).Ball(0, 0, 0, .018f, .024f, .014f, Hex(0x8FD4F2), Vector3.One, 7)
                .Ball(0, .026f, -.002f, .007f, .014f, .007f, Hex(0xC8ECFA), null, 5);
        if (face.IsSweating)
            On(head, -50, 20, 1.05f).Ball(0, 0, 0, .024f, .03f, .016f, Hex(0x8FD4F2), Vector3.One, 7)
                .Ball(0, .034f, -.002f, .009f, .018f, .008f, Hex(0xC8ECFA), null, 5);
        // On has left both shapes placed somewhere on the face. Without this reset, whatever is
        // added to these bones next would start from the mouth or an eye.
        head.At(0, 0, 0);
        eyes.At(0, 0, 0);
    }

    /// <param name="at">Goes to where the eye is, turned by so many degrees.</param>
    internal static void Eye(Shape eyes, Features has, Vector3 skin, Mimic face, int side, Func<float, Shape> at)
    {
        // Half-sizes, used from here on for the open eye. The strokes of a closed eye have fixed
        // lengths and follow neither Eye nor Size.
        var (w, h) = (has.Eye.X * face.Size, has.Eye.Y * face.Size);
        at(0);
        // Any gaze but Open ends here, so White, Look, both lids and the lashes have no effect on
        // it.
        if (face.Gaze != Gaze.Open)
        {
            // Up for a laugh, down in peace, and two strokes towards the nose when it must not see.
            var (ends, middle) = face.Gaze == Gaze.Laughing ? (-.018f, .024f) : (.008f, -.014f);
            if (face.Gaze == Gaze.Squeezed)
                eyes.Tube(Dark, Dark, 6, (V(side * .05f, .034f), .007f), (V(-side * .036f, 0, .006f), .014f), (V(side * .05f, -.034f), .007f));
            else
                eyes.Tube(Dark, Dark, 6, (V(-.055f, ends, -.004f), .006f), (V(-.03f, middle * .6f, .003f), .013f), (V(0, middle, .005f), .015f),
                    (V(.03f, middle * .6f, .003f), .013f), (V(.055f, ends, -.004f), .006f));
            return;
        }
        // More white means a smaller dark: White 0 leaves it whole, 1 gives .78, and from 1.6 on
        // it stays at .648, so a very large value cannot make it vanish.
        float white = face.White, dark = 1 - .22f * Math.Min(white, 1.6f);
        // Without white the dark fills the eye and has nowhere to go, so it stays in the middle.
        // Otherwise the factor is 1.14 - dark: at a full sideways Look the dark's edge reaches
        // 1.14 w, just past the white's 1.1 w, whatever White is.
        var look = white > 0 ? face.Look * new Vector2(w, h) * (1.04f - dark + .1f) : default;
        if (white > 0)
            eyes.Ball(0, 0, 0, w * 1.1f, h * 1.06f, .019f, Hex(0xE9EEF2), Vector3.One, 10);
        // Deeper than the white's .019, so the dark stands in front of it.
        float deep = white > 0 ? .024f : .022f;
        eyes.Ball(look.X, look.Y, 0, w * dark, h * dark, deep, has.Iris, has.Iris == Gold ? Hex(0xFFF08A) : Dark, 10);
        // An upright pupil, about a third of the eye's width and two thirds of its height, moved
        // slightly towards the nose.
        if (has.Iris == Gold)
            eyes.Ball(look.X - side * .006f, look.Y, deep * .8f, w * .34f, h * .66f, .01f, Dark, null, 7);
        // The large highlight follows Look even when there is no white. That is how the usual Sad,
        // with White at 0, still seems to look down: -.6 * .082 * .12 moves it by about -.006.
        var shine = face.Look * new Vector2(w, h) * .12f;
        // The highlights are not mirrored by side, so both eyes seem to catch the same light.
        eyes.Ball(look.X + w * .3f + shine.X, look.Y + h * .4f * dark + shine.Y, deep * .82f, w * .37f, h * .3f, .009f, Vector3.One, null, 6)
            .Ball(look.X - w * .33f, look.Y - h * .42f * dark, deep * .82f, w * .22f, h * .17f, .007f, Hex(0xC9A59A), null, 4);
        // Lids fall towards the nose in anger and away from it in sorrow.
        float slope = side * Math.Clamp(face.Inner * 480, -20, 20);
        // Covers a share of the eye with a ball of skin, from above for way 1 and from below for
        // -1. Points past the edge stay where they are; the others are pressed flat onto the edge
        // and drawn in to the width the ball has there. Only the upper lid is rolled, by up to 20
        // degrees, a limit reached when Inner is about .042 either way.
        void Lid(float share, int way)
        {
            // The height of the edge on a ball of radius 1: a share of 0 is the very top, .2 gives
            // .6, .5 the middle and 1 the bottom.
            float edge = 1 - 2 * share;
            // Half the width of the ball at that height. For an edge of .6 the root is .8, so with
            // the default eye the dark line runs .049 to each side at a height of .055.
            float reach = Sqrt(1 - edge * edge) * w * 1.14f, y = way * edge * h * 1.12f;
            // Cut off at its edge, and no wider there than the ball was: it would stand out of the cheek.
            at(way > 0 ? -slope : 0).Ball(0, 0, 0, w * 1.2f, h * 1.15f, .029f, skin * .93f, skin * .96f, 12, p => way * p.Y >= edge ? p
                : new Vector3(p.X, 0, p.Z) * Min(1, Sqrt(1 - edge * edge) / Max(.001f, Sqrt(1 - p.Y * p.Y))) + new Vector3(0, way * edge, 0));
            // The lower lid has no dark line. This one is drawn in the placement the lid has just
            // set, so it rolls with it.
            if (way > 0)
                eyes.Tube(Dark, Dark, 5, (V(-reach, y - .004f, .006f), .003f), (V(-reach * .5f, y, .024f), .007f), (V(reach * .5f, y, .024f), .007f),
                    (V(reach, y - .004f, .006f), .003f));
        }
        if (face.Lid > 0)
            Lid(face.Lid, 1);
        if (face.Under > 0)
            Lid(face.Under, -1);
        // Worry lowers the outer tips of the lashes: an Inner of .038 gives .53 and brings the
        // upper tip from .95 h to about .42 h. Anger can raise them by no more than .1 h.
        float droop = Math.Clamp(face.Inner * 14, -.1f, .6f);
        // Placed again without roll, since the upper lid may have left the eye tilted.
        if (has.HasLashes)
            at(0).Tube(Dark, Dark, 5, (V(side * w * .7f, h * .62f, .012f), .013f), (V(side * (w + .03f), h * (.95f - droop), .004f), .004f))
                .Tube(Dark, Dark, 5, (V(side * w * .95f, h * .3f, .008f), .011f), (V(side * (w + .036f), h * (.45f - droop), -.002f), .003f));
    }

    private static void Mouth(Shape head, Actor who, Mimic face)
    {
        Vector3 line = Mix(who.Skin * .55f, Hex(0x9C4A45), .6f), deep = Hex(0x7A2F33), tongue = Hex(0xE2806F);
        // The limits further down compare these enlarged values, not those of the Mimic. Smile
        // matters only to the Line mouth and to a moustache; the other mouths take their shape
        // from Wide and Open.
        var (wide, smile, open) = (face.Wide * 1.2f, face.Smile * 1.25f, face.Open * 1.12f);
        if (who.Features.Moustache is > 0 and var thick)
        {
            // Thickness also decides the style: below .02 it is a thin moustache with curled tips,
            // from there on a heavy one that hangs over the mouth.
            bool isWaxed = thick < .02f;
            float up = smile * 1.1f + (isWaxed ? .02f : 0), drop = open * .12f;
            // These points are measured from the origin of the head shape, not from Head or by On.
            // If the head is moved or resized, they have to be changed by hand.
            foreach (int side in (int[])[-1, 1])
                if (isWaxed)
                    head.At(face.Aside * .4f, 0, 0)
                        .Tube(who.Hair, who.Hair, 5, (V(side * .008f, 1.083f, .38f), .008f), (V(side * .034f, 1.076f, .38f), .013f),
                            (V(side * .064f, 1.068f + up * .2f, .373f), .01f), (V(side * .088f, 1.072f + up * .8f, .363f), .006f),
                            (V(side * .084f, 1.083f + up * 1.1f, .366f), .003f));
                else
                    head.At(face.Aside * .5f, 0, 0)
                        .Tube(who.Hair * .98f, who.Hair * .84f, 7, (V(side * .008f, 1.098f, .382f), thick * .7f), (V(side * .06f, 1.078f, .39f), thick * 1.05f),
                            (V(side * .125f, 1.042f + up * .5f, .366f), thick * .8f), (V(side * .178f, 1.012f + up * 1.5f, .322f), .014f),
                            (V(side * .192f, 1.012f + up * 2, .31f), .003f));
            // The "or" belongs to the pattern, so this reads: not waxed, and the lips are Line or
            // Wave. Leaving here also skips the lines of age beside the mouth.
            if (!isWaxed && face.Lips is Lips.Line or Lips.Wave)
                return;
            // Under a heavy moustache the mouth sits lower and further out, so that it is not
            // buried, and sinks a little more as it opens. Aside becomes degrees: .022 moves it by
            // about 3.5.
            On(head, face.Aside * 160, isWaxed ? -31 : -27 - drop * 100, isWaxed ? .995f : 1.03f);
        }
        else
            On(head, face.Aside * 160, -25, .995f);
        // Takes t from -1 to 1 across the mouth and sets the ends back by the square of their
        // distance, to follow the curve of the face: at a half-width of .072 a corner lies .0073
        // behind the middle.
        Vector3 At(float t, float y, float z = 0) => V(t * wide, y, z - t * t * wide * wide * 1.4f);
        switch (face.Lips)
        {
            case Lips.Line:
                // Only the sign of Aside counts here: the corner on that side goes up by .008 and
                // the other goes down by as much.
                float pull = face.Aside == 0 ? 0 : Sign(face.Aside) * .008f;
                // A smile lifts the corners by .72 of its value and lowers the middle by .3. A
                // negative one turns the same curve into a frown.
                head.Tube(line, line, 6, (At(-1, smile * .72f - pull), .006f), (At(-.55f, smile * .06f - pull * .5f, .002f), .01f),
                    (At(0, -smile * .3f, .003f), .012f), (At(.55f, smile * .06f + pull * .5f, .002f), .01f), (At(1, smile * .72f + pull), .006f));
                break;
            case Lips.Wave:
                // Nine points from corner to corner, alternately low and high. Both ends are low
                // ones, pulled down a further .006 and thinner.
                head.Tube(line, line, 6,
                    [.. Enumerable.Range(0, 9)
                        .Select(i => (At(i / 4f - 1, (i % 2 == 0 ? -.006f : .008f) - .006f * Abs(i / 4f - 1), .003f), i is 0 or 8 ? .005f : .009f))]);
                break;
            case Lips.Round:
                head.Ball(0, -.006f, 0, wide * .85f, open, .01f, deep, Hex(0x5E2228), 10);
                break;
            case Lips.Open:
                // Flat above, round below; upside down when it is not meant kindly.
                float way = face.Inner < -.02f ? -1 : 1;
                // The ball is cut flat at .18 and its corners are lifted by .42 times x squared;
                // way turns that over when Inner is below -.02. The 110 acts before the depth of
                // .012 is applied, which makes about 1.3 and keeps the bend close to that of At.
                head.Ball(0, way * .012f, 0, wide, open, .012f, deep, Hex(0x5E2228), 12,
                    p => p with { Y = way * (Min(way * p.Y, .18f) + p.X * p.X * .42f), Z = p.Z - p.X * p.X * wide * wide * 110 });
                head.Ball(0, way > 0 ? .012f - open * .7f : -open * .05f, .006f, wide * .52f, open * .3f, .008f, tongue, null, 8);
                // Compares the enlarged value: an Open of .044 becomes .0493 and shows no teeth,
                // while .046 becomes .0515 and does.
                if (open > .05f)
                    head.Box(
                        0, way > 0 ? .012f + open * .1f : -.012f + open * .7f, .007f, wide * (way > 0 ? 1.1f : .8f), open * .22f, .014f, Vector3.One, .006f);
                // Set .002 further forward than the teeth and slightly taller, so that it cuts
                // through the whole row.
                if (who.Features.HasGap)
                    head.Box(wide * .2f, way > 0 ? .012f + open * .11f : -.012f + open * .72f, .009f, .014f, open * .27f, .014f, deep, .002f);
                break;
            case Lips.Teeth:
                // The white lies in front of a larger ball in the lip colour, whose edge remains
                // visible as the outline.
                head.Ball(0, 0, 0, wide * 1.12f, open * 1.4f, .01f, line, null, 12).Ball(0, 0, .004f, wide, open * 1.06f, .01f, Vector3.One, null, 12)
                    .Tube(line, line, 4, (At(-.95f, 0, .012f), .003f), (At(0, 0, .015f), .004f), (At(.95f, 0, .012f), .003f));
                // Three upright lines with the one across make four teeth above and four below.
                for (int i = -1; i <= 1; i++)
                    head.Tube(line, line, 4, (At(i * .45f, open * .9f, .01f), .0025f), (At(i * .45f, -open * .9f, .01f), .0025f));
                break;
        }
        // Needs the full Age of 1, while the lines at the eyes begin at half. They are placed
        // relative to the mouth and so move with Aside.
        if (who.Features.Age >= 1)
            foreach (int side in (int[])[-1, 1])
                head.Tube(who.Skin * .86f, who.Skin * .86f, 4, (V(side * .075f, .04f, -.004f), .003f), (V(side * .092f, .004f, -.01f), .004f));
    }
}
