/*
 * Builds the model of a person in two passes. Rig looks up the Actor in All, and Make first draws
 * limbs, trunk, head, face and clothes on one usual body, then carries each part into a second rig
 * through the matrix that Build gives for its bone. So clothes are modelled once and fit different
 * builds, as long as the joints set in Make and Limbs agree with the pivots in Build. Shoes come
 * last, with a matrix of their own. The ground is at Y 0, the front is towards positive Z, and
 * side is 1 for left and -1 for right.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Ink;
using Feel = Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Models;

/// <summary>How somebody is built, against the usual 1.5 m. Everything worn is modelled for the usual body and grows along.</summary>
/// <param name="Tall">From the hips to the neck.</param>
/// <param name="Arms">How thick they are.</param>
public sealed record Build(float Legs = 1, float Tall = 1, float Wide = 1, float Deep = 1, float Arms = 1, float Reach = 1, float Head = 1, float Feet = 1)
{
    /// <summary>
    /// Limbs puts the leg joints at this same height. Change both together, or trunk and legs come
    /// apart as soon as Legs is not 1.
    /// </summary>
    private const float Hip = .44f;
    /// <summary>
    /// Has to be the same point as the head joint in Make, so that a scaled head stays on its neck.
    /// </summary>
    private static readonly Vector3 _neck = new(0, .86f, 0);

    /// <summary>
    /// The left matrix applies first: the trunk is scaled about the hips, which stay where they
    /// are, and is then lifted by as much as the legs have grown. With Legs 1.5 the hips go from
    /// .44 to .66.
    /// </summary>
    private Matrix4x4 Trunk => Matrix4x4.CreateScale(new Vector3(Wide, Tall, Deep), new(0, Hip, 0)) * Matrix4x4.CreateTranslation(0, Hip * (Legs - 1), 0);

    /// <summary>Brings a part from the usual body to this one.</summary>
    public Matrix4x4 Place(Bone bone)
    {
        // Only the arms and legs use the side, so the -1 that other bones get has no effect.
        int side = bone is Bone.ArmL or Bone.LegL ? 1 : -1;
        // Legs grow from the ground up. They thicken only by the root of Wide, and the shift adds
        // the rest, so that the joint still moves out by the whole of it: at Wide 1.44 they are
        // 1.2 times as thick and the joint goes from .115 to .1656. Head and eyes share pivot and
        // scale, which keeps the eyes in the face. A bone without a case throws, so a part on a
        // new bone needs one before Make can place it.
        return bone switch
        {
            Bone.LegL or Bone.LegR => Matrix4x4.CreateScale(Sqrt(Wide), Legs, 1) * Matrix4x4.CreateTranslation(side * .115f * (Wide - Sqrt(Wide)), 0, 0),
            Bone.ArmL or Bone.ArmR => Move(new(side * .2f, .77f, 0), new(Arms, Reach, Arms)),
            Bone.Head or Bone.Eyes => Move(_neck, new(Head)),
            Bone.Hips or Bone.Body => Trunk,
            _ => throw new ArgumentOutOfRangeException(nameof(bone)),
        };
    }

    /// <summary>Shoes keep their shape, however long the leg.</summary>
    public Matrix4x4 PlaceFoot(int side) => Matrix4x4.CreateScale(new Vector3(Feet),
        new(side * .12f, 0, 0)) * Matrix4x4.CreateTranslation(side * (.12f * (Wide - 1) + .06f * Math.Max(0, Feet - 1)), 0, 0);

    /// <summary>
    /// Scales about the joint, then shifts the part by as far as Trunk moves that joint, so it
    /// stays attached without taking on the trunk's proportions. With Legs and Tall at 1.5 the neck
    /// goes from .86 to .44 + .42 * 1.5 + .22 = 1.29, a shift of .43.
    /// </summary>
    private Matrix4x4 Move(Vector3 joint, Vector3 scale) =>
        Matrix4x4.CreateScale(scale, joint) * Matrix4x4.CreateTranslation(Vector3.Transform(joint, Trunk) - joint);
}

/// <summary>What is worn on the body. A smock hangs over the legs, a gown down to the shoes.</summary>
public enum Cut { Tunic, Dress, Gown, Waistcoat }

/// <summary>Somebody with a name and a part in the story.</summary>
public sealed record Actor(Vector3 Skin, Vector3 Hair, Vector3 Top, Vector3 Trim, Vector3 Legs, Vector3 Boots)
{
    public Build Build { get; init; } = new();
    /// <summary>
    /// Tunic when nothing is set, since that is the first value of the enum.
    /// </summary>
    public Cut Cut { get; init; }
    public Features Features { get; init; } = new();

    /// <summary>The face that this one makes where others make the usual one.</summary>
    public Func<Feel, Mimic, Mimic> Own { get; init; } = static (_, usual) => usual;

    /// <summary>Worn in place of his own.</summary>
    public Action<Actor, Shape>? Hairdo { get; init; }

    /// <summary>Sleeves end above the elbow.</summary>
    public bool HasBareArms { get; init; }

    /// <summary>Trousers end above the knee.</summary>
    public bool HasBareLegs { get; init; }

    /// <summary>Hair, hats, and all that is pinned, tied or tucked behind an ear.</summary>
    public required Action<Actor, Rig> Wears { get; init; }

    /// <summary>What is in the right hand for good leaves no room there for anything else.</summary>
    public bool IsRightHandFull { get; init; }
}

/// <summary>The people of the story. Each is told from the others from far above by one large thing: a hat, a bun, a size.</summary>
public static partial class People
{
    /// <summary>
    /// These have to stand above All: static fields are set in the order of the text, and All would
    /// otherwise read them as zero, which is black.
    /// </summary>
    private static readonly Vector3 _orange = Hex(0xE58B3C), _white = Hex(0xF1ECE4), _ink = Hex(0x34406E), _navy = Hex(0x2E4A7A);

    /// <summary>
    /// The numbers of a Build go by position: legs, tall, wide, deep, arms, reach, head, feet.
    /// Those left out at the end stay at 1, so npc_nana gets her big shoes from the eighth, 1.75.
    /// </summary>
    public static readonly Dictionary<string, Actor> All = new()
    {
        ["player_juno"] = new(Skin, Hex(0x7A452B), Teal, Cream, Hex(0x6B5A4E), WoodDark) { Wears = Juno, Features = new() { Brow = .018f } },
        ["player_pip"] = new(Skin, _orange, Hex(0xE8615A), Cream, Cream, WoodDark)
            { Wears = Pip, Cut = Cut.Dress, Features = new() { HasLashes = true, Brow = .013f }, Own = Bold },
        ["figure_hats"] = new(WoodPale, WoodPale, WoodPale * .94f, Gold, Wood, WoodDark)
            { Wears = static (_, _) => { }, Features = new() { Eye = new(.02f, .02f), Brow = .001f, Nose = new(.03f, .034f, .04f), Cheeks = 0 } },
        ["figure_bride"] = new(Skin, Hex(0x7A452B), Vector3.One, Cream, Cream, Cream)
            { Wears = Veiled, Cut = Cut.Dress, Features = new() { HasLashes = true, Cheeks = 1.3f } },
        ["npc_wren"] = new(Skin, _orange, Hex(0x6FA45A), Cream, Cream, WoodDark)
        {
            Wears = Wren, Own = Exact, Cut = Cut.Dress, Build = new(.94f, .9f, .92f, .94f, .92f, .95f, .97f),
            Features = new() { HasFreckles = true, Brow = .012f, Eye = new(.057f, .088f) }, IsRightHandFull = true,
        },
        ["npc_tolliver"] = new(SkinTan, Hex(0xF3EEE6), Hex(0x5E84B8), Hex(0xC9B48A), Hex(0x7C5B45), WoodDark)
        {
            Wears = Tolliver, Own = Worried, Build = new(1.08f, 1.08f, .94f, .92f, .94f, 1.06f, .96f),
            Features = new() { Brow = .03f, BrowLength = 1.15f, Eye = new(.044f, .064f), Nose = new(.048f, .042f, .05f), Age = 1, Moustache = .036f },
        },
        ["npc_dulcie"] = new(Hex(0xC98A60), Hex(0x43303A), Hex(0x9A6BB5), Gold, Hex(0x5B4A60), Hex(0x8A4B42))
        {
            Wears = Dulcie, Own = Warm, Cut = Cut.Dress, Build = new(.96f, 1, 1.3f, 1.34f, 1.24f, 1, 1.03f),
            Features = new() { HasLashes = true, Cheeks = 1.35f, Brow = .015f }, IsRightHandFull = true,
        },
        ["npc_nana"] = new(Skin, _white, Hex(0xB5524A), Hex(0xF1DDB0), Hex(0x6B5A4E), Hex(0xE9A92E))
        {
            Wears = Nana, Own = Grumpy, Build = new(.8f, .62f, .94f, .96f, .9f, .76f, .88f, 1.75f),
            Features = new() { Cheeks = 1.9f, CheekColour = Hex(0xE8574A), Eye = new(.04f, .055f), Brow = .024f, Nose = new(.04f, .034f, .04f), Age = 1 },
        },
        ["npc_magda"] = new(SkinTan, Hex(0xB5382E), Hex(0xD8CDBB), Hex(0x8E5C34), Hex(0x5B4A40), Dark)
        {
            Wears = Magda, Own = Shy, HasBareArms = true, Build = new(1.5f, 1.5f, 1.62f, 1.4f, 2.05f, 1.42f, 1.04f, 1.35f),
            Features = new() { Eye = new(.047f, .074f), HasLashes = true, Brow = .018f, Cheeks = 1.5f },
        },
        ["npc_quill"] = new(Skin, Hex(0xC9CEDC), _ink, Hex(0xE8D9A8), Hex(0x2B3254), Dark)
        {
            Wears = Quill, Own = Lofty, Cut = Cut.Gown, Build = new(1.12f, 1.16f, .86f, .9f, .92f, 1.08f, 1),
            Features = new() { Eye = new(.062f, .082f), Brow = .02f, BrowLength = 1.25f, Nose = new(.022f, .036f, .044f), Age = .5f },
        },
        ["npc_plaster"] = new(Hex(0x9A6244), Hex(0x3B2C33), Hex(0x7FB8B2), Cream, Hex(0x7F93A8), WoodDark)
        {
            Wears = Plaster, Own = Faint, Cut = Cut.Waistcoat, Build = new(1.16f, 1.06f, .82f, .84f, .84f, 1.1f, .95f),
            Features = new() { Eye = new(.05f, .088f), Brow = .016f, BrowLength = .85f, Nose = new(.032f, .034f, .04f) },
        },
        ["npc_barge"] = new(Hex(0xE8A57C), Hex(0xD9D2C6), Hex(0xF6ECD6), Gold, Hex(0xE9E2D2), Dark)
        {
            Wears = Barge, Own = Nautical, Cut = Cut.Waistcoat, Build = new(.94f, 1.06f, 1.42f, 1.5f, 1.25f, 1, 1.05f, 1.1f),
            Features = new()
                { Eye = new(.042f, .058f), Brow = .026f, BrowLength = 1.1f, Nose = new(.056f, .048f, .058f), NoseColour = Hex(0xE2815F), Age = .6f,
                    Moustache = .042f },
        },
        ["npc_fenwick"] = new(Skin, Hex(0x2E2A36), Hex(0x7B5BB0), Gold, Hex(0x3E3850), Dark)
        {
            Wears = Fenwick, Own = Sly, Cut = Cut.Waistcoat, Build = new(1.3f, 1.14f, .8f, .84f, .82f, 1.12f, .93f),
            Features = new() { Eye = new(.046f, .066f), Brow = .013f, BrowLength = 1.2f, Nose = new(.022f, .026f, .056f), Cheeks = .6f, Moustache = .012f },
        },
        ["npc_tilly"] = new(Hex(0xF0B98C), Hex(0xD9A24E), Hex(0x6E8C4A), Red, Hex(0x8A6A48), Hex(0x7A4A38))
        {
            Wears = Tilly, Own = General, HasBareArms = true, HasBareLegs = true, Build = new(.68f, .68f, .84f, .86f, .8f, .74f, .9f, .92f),
            Features = new() { HasFreckles = true, HasGap = true, Eye = new(.06f, .09f), Brow = .017f, Cheeks = 1.2f }, IsRightHandFull = true,
        },
        ["npc_moss"] = new(Hex(0x9CC06A), Hex(0x4A6B3C), Hex(0x6B5340), Hex(0x8FA653), Hex(0x54433A), Hex(0x3F3330))
        {
            Wears = Moss, Own = Quiet, Build = new(.72f, .74f, .9f, .92f, .88f, .8f, .86f),
            Features = new() { Eye = new(.064f, .066f), Iris = Gold, Brow = .016f, Nose = new(.034f, .03f, .036f) },
        },
    };

    /// <summary>
    /// The default face goes by the bare id and another by id and face, so that two expressions of
    /// one person never share a key. An id that is not in All throws when the factory runs.
    /// </summary>
    public static Rig Rig(string id, Feel face = default) => Kit.Rig(face == default ? id : $"{id} {face}", () => Make(All[id], face));

    public static Rig Make(Actor who, Feel face = default)
    {
        // The first rig holds the usual body, drawn at fixed coordinates whoever it is for. Only
        // colours, cut, features and clothes differ up to the second rig.
        var usual = new Rig();
        usual.Joints[Bone.Body] = new(0, .46f, 0);
        usual.Joints[Bone.Head] = new(0, .86f, 0);
        usual.Joints[Bone.Eyes] = Figures.OnHead(0, -6);
        Limbs(usual, who);
        Trunk(usual[Bone.Body], who);
        Skull(usual[Bone.Head], who);
        // Own gets the face asked for along with its usual Mimic and may answer with another;
        // unless an actor sets it, the usual one comes back unchanged.
        DrawFace(usual, who, who.Own(face, Mimic.Usual[face]));
        // Comes after the body, so that clothes find the parts they lie on, and before the placing
        // below, so that they are stretched along with them.
        who.Wears(who, usual);

        var rig = new Rig { Bust = who.Build.Head };
        foreach (var (bone, part) in usual.Parts)
        {
            var place = who.Build.Place(bone);
            rig[bone].Add(part, place);
            // A bone that was given no joint is treated as having it at the origin, and that point
            // goes through the matrix too.
            rig.Joints[bone] = Vector3.Transform(usual.Joints.GetValueOrDefault(bone), place);
            // Sockets are written for the usual body as well, so they need the same matrix, or a
            // held or worn thing would hang beside a stretched part.
            foreach (var (socket, at) in part.Sockets)
                rig[bone].Sockets[socket] = Vector3.Transform(at, place);
        }
        // Shoes skip the usual rig, where the leg's matrix would stretch them. PlaceFoot scales
        // them evenly about a point on the ground, which keeps the soles at 0, and moves them out
        // with Wide. Larger ones go further apart: Feet 1.75 adds .06 * .75 = .045 on each side,
        // while small ones are not drawn together.
        foreach (int side in (int[])[-1, 1])
            rig[side < 0 ? Bone.LegR : Bone.LegL].Add(Shoe(who, side), who.Build.PlaceFoot(side));
        // Read after placing, so it is .44 * Legs: .66 for npc_magda.
        rig.Waist = rig.Joints[Bone.LegL].Y;
        return rig;
    }

    /// <summary>
    /// Sets the joints along with the shapes. The arm's (.2, .77) is also the pivot in Build.Place,
    /// and the two must agree, or thicker and longer arms slide off the shoulder.
    /// </summary>
    private static void Limbs(Rig rig, Actor who)
    {
        foreach (var (side, leg, arm) in ((int, Bone, Bone)[])[(-1, Bone.LegR, Bone.ArmR), (1, Bone.LegL, Bone.ArmL)])
        {
            (rig.Joints[leg], rig.Joints[arm]) = (new(side * .115f, .44f, 0), new(side * .2f, .77f, 0));
            // The bare leg starts at .34 and the trousers reach down to .29, so the skin begins
            // inside the cloth and no gap shows at the hem.
            if (who.HasBareLegs)
                rig[leg].Tube(who.Skin, who.Skin * .96f, 8, (V(side * .11f, .34f), .07f), (V(side * .118f, .12f), .066f))
                    .Tube(who.Legs, who.Legs * .9f, 8, (V(side * .1f, .5f), .1f), (V(side * .112f, .3f), .112f), (V(side * .112f, .29f), .07f));
            else
                rig[leg].Tube(who.Legs, who.Legs * .9f, 8, (V(side * .1f, .5f), .1f), (V(side * .115f, .3f), .098f), (V(side * .12f, .12f), .085f));
            // The skin runs up to .74 under the short sleeve, whose last ring, .06 wide, is
            // thinner than the arm and so hides its edge inside it. The long sleeve needs no skin
            // below; its end is covered by a cuff in the trim colour.
            if (who.HasBareArms)
                rig[arm]
                    .Tube(who.Skin, who.Skin * .97f, 8, (V(side * .2f, .74f), .07f), (V(side * .255f, .62f, .01f), .072f), (V(side * .3f, .52f, .02f), .062f),
                        (V(side * .31f, .49f, .02f), .05f))
                    .Tube(who.Top * 1.05f, who.Top * .95f, 8, (V(side * .15f, .79f), .05f), (V(side * .2f, .76f), .088f), (V(side * .238f, .672f, .01f), .094f),
                        (V(side * .24f, .665f, .01f), .06f));
            else
                rig[arm]
                    .Tube(who.Top * 1.05f, who.Top * .95f, 8, (V(side * .15f, .79f), .05f), (V(side * .2f, .76f), .088f), (V(side * .26f, .62f, .01f), .088f),
                        (V(side * .295f, .54f, .02f), .092f), (V(side * .3f, .53f, .02f), .04f))
                    .Tube(who.Trim, who.Trim, 8, (V(side * .288f, .555f, .02f), .06f), (V(side * .292f, .55f, .02f), .1f), (V(side * .302f, .52f, .02f), .1f),
                        (V(side * .305f, .515f, .02f), .05f));
            // A mitten of a hand: a ball, and a thumb towards the body.
            rig[arm].Ball(side * .32f, .465f, .03f, .072f, .078f, .074f, who.Skin * .95f, who.Skin, 7)
                .Ball(side * .272f, .475f, .075f, .026f, .038f, .028f, who.Skin * .97f, null, 5)
                .Socket(side < 0 ? "hand.R" : "hand.L", side * .32f, .46f, .05f);
        }
    }

    /// <summary>
    /// The collar, from .15 to .21, hides the end of the leg at .12. That end rises with Legs and
    /// the shoe does not: the 1.3 of npc_fenwick puts it at .156, but from 1.75 on, with Feet at 1,
    /// it would come out above the collar.
    /// </summary>
    private static Shape Shoe(Actor who, int side) =>
        new Shape(side + 3).Ball(side * .125f, .085f, .045f, .098f, .09f, .15f, who.Boots * .8f, who.Boots * 1.15f, 8)
            .At(side * .12f, .15f, 0).Lathe(who.Boots * 1.2f, who.Boots * 1.3f, 8, 1, (.06f, 0), (.108f, .01f), (.112f, .05f), (.06f, .06f)).At(0, 0, 0);

    /// <summary>
    /// The pairs are radius and height, from the bottom up, and a radius of 0 closes an end. Trims
    /// are slightly wider than the hem they cover, .272 against .262 on the tunic, so that they lie
    /// outside the cloth.
    /// </summary>
    private static void Trunk(Shape body, Actor who)
    {
        var (low, high) = (who.Top * .82f, who.Top * 1.08f);
        // There is no default case: a new Cut would get only the collar and the socket at the end.
        switch (who.Cut)
        {
            case Cut.Tunic:
                body.Lathe(
                    low, high, 12, .86f, (0, .38f), (.2f, .37f), (.262f, .39f), (.258f, .45f),
                    (.23f, .58f), (.215f, .72f), (.16f, .82f), (.08f, .87f), (0, .88f))
                    .Lathe(who.Trim, who.Trim, 12, .86f, (.2f, .365f), (.268f, .37f), (.272f, .41f), (.2f, .42f));
                break;
            case Cut.Dress:
                body.Lathe(
                    low, high, 14, .9f, (0, .36f), (.28f, .30f), (.33f, .29f), (.325f, .34f),
                    (.284f, .44f), (.235f, .56f), (.2f, .72f), (.15f, .82f), (.08f, .87f), (0, .88f))
                    .Lathe(who.Trim, who.Trim, 14, .9f, (.28f, .285f), (.338f, .28f), (.342f, .33f), (.30f, .345f));
                break;
            // The trunk's matrix also stretches what hangs below the hips, so the hem at .06 ends
            // up at .44 * Legs - .38 * Tall. For npc_quill, with 1.12 and 1.16, that is .052, just
            // off the ground. A Tall much greater than Legs would push it under.
            case Cut.Gown:
                body.Lathe(low, high, 16, .92f, (0, .16f), (.34f, .08f), (.385f, .07f), (.375f, .14f), (.29f, .42f), (.225f, .6f), (.2f, .72f), (.15f, .82f),
                    (.08f, .87f), (0, .88f))
                    .Lathe(who.Trim, who.Trim, 16, .92f, (.33f, .065f), (.392f, .06f), (.39f, .11f), (.34f, .125f))
                    .Lathe(low * .3f, low * .4f, 16, .92f, (0, .09f), (.35f, .075f));      // nobody looks into it
                break;
            // The seat of the trousers, in the colour of the legs, reaches up to .52 and the
            // waistcoat down to .46, so the two overlap and leave no gap at the waist.
            case Cut.Waistcoat:
                body.Lathe(who.Legs * .9f, who.Legs, 12, .86f, (0, .36f), (.2f, .36f), (.235f, .4f), (.23f, .5f), (.1f, .52f))
                    .Lathe(low, high, 12, .86f, (.2f, .46f), (.236f, .47f), (.228f, .58f), (.208f, .72f), (.16f, .82f), (.08f, .87f), (0, .88f));
                break;
        }
        // The belt has radius .25 where the dress has about .235, so it lies on top of the cloth.
        if (who.Cut is Cut.Tunic or Cut.Dress)
            body.Lathe(WoodDark, WoodDark * 1.2f, 12, .88f, (.2f, .55f), (.25f, .555f), (.248f, .605f), (.2f, .61f))
                .Box(0, .58f, .222f, .085f, .07f, .035f, Gold, .015f);
        // Whatever the cut, the collar closes the neckline below the head. The socket lies behind
        // the back, and Make moves it along with the trunk.
        body.Lathe(who.Trim * .95f, who.Trim, 12, .95f, (.08f, .80f), (.15f, .81f), (.145f, .86f), (.08f, .87f)).Socket("back", 0, .65f, -.24f);
    }

    private static Vector3 V(float x, float y, float z = 0) => new(x, y, z);
}
