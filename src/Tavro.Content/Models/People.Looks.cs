/*
 * Dresses the figures by adding hair, hats, clothes and belongings to the Shapes of a Rig, one for
 * each bone, with colours taken from the Actor or set here. What is held or worn on a limb goes to
 * the Shape of that limb, but is still measured from the standing figure's origin, with side -1
 * for the right and negative x. At sets the place and turn for what is built next and holds until
 * the following At, so a chain has to end with At(0, 0, 0) before anything is measured from the
 * origin again. The calls hand back the Shape, which lets them be chained. Juno and Pip wear the
 * Actor's Hairdo if there is one; the others have fixed hair.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Figures;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>Hair, hats and pockets.</summary>
public static partial class People
{
    private static readonly Vector3 _straw = Hex(0xFFE08A), _card = Hex(0xE3C08C), _tin = Hex(0xB9C4D2);

    // ---- the two from the trunk

    private static void Juno(Actor who, Rig rig)
    {
        (who.Hairdo ?? Curls)(who, rig[Bone.Head]);
        var body = rig[Bone.Body];
        Scarf(body);
        // The outline begins and ends at a radius of .2 and never comes to 0, so the turned shape
        // is a hoop around him and not a disc. The 38 tilts it across his body.
        body.At(0, .64f, 0, 0, 0, 38).Lathe(Wood, Wood, 12, .9f, (.2f, -.03f), (.262f, -.025f), (.262f, .025f), (.2f, .03f)).At(0, 0, 0);
        // His half of the blanket, rolled up.
        body.At(0, .46f, -.27f, 0, 0, 6);
        // Roll is given no position and builds at the place set just before. Tag below brings its
        // own coordinates, so the place has to be put back between the two.
        Roll(body);
        body.At(0, 0, 0);
        Tag(body, .1f, .74f, .235f, -8);
    }

    private static void Pip(Actor who, Rig rig)
    {
        (who.Hairdo ?? Topknot)(who, rig[Bone.Head]);
        // The other half of the blanket, torn where his begins.
        var body = rig[Bone.Body];
        // Row 0 is the hem and row 5 the neck, so t falls from 1 to 0. The radius to the side goes
        // from .33 to .13 and the height from .585 to .885. Only the hem is torn, up and down by
        // .015 in turn; a full turn is column 28, even like column 0, so the tear meets itself.
        // Within 60 degrees of the front the cloth hangs lower, by .05 at the middle of the hem.
        body.Skin(6, 28, (r, a) =>
        {
            float t = 1 - r / 5f, tear = r == 0 ? (Round(a / Tau * 28) % 2 - .5f) * .03f : 0, front = Cos(a) > .5f ? (Cos(a) - .5f) * .1f * t : 0;
            return V((.13f + .2f * Sqrt(t)) * Sin(a), .885f - .25f * t * t - .05f * t + tear - front, (.125f + .165f * Sqrt(t)) * Cos(a));
        }, Plaid);
        Tag(body, -.09f, .65f, .305f, 8);
    }

    // ---- the office

    private static void Wren(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        // Called by name, so a Hairdo set on the Actor changes nothing here. The pencils and the
        // hat come after it and are placed to suit these plaits.
        Plaits(who, head);
        // One for yes, one for no.
        foreach (int side in (int[])[-1, 1])
            Pencil(head, OnHead(side * 100, 10, 1.08f), side * -6, side > 0 ? Gold : Red);
        StrawHat(head, 1.385f, -17, who.Top * .9f, .52f);
        // Daisy builds wherever the Shape stands, so it is given the head with its place already
        // moved to the hat. The next line puts that back.
        Daisy(head.At(-.25f, 1.535f, .235f, -40, -38, 0), .125f);
        head.At(0, 0, 0);
        // The third is in use; so is the roll of tickets.
        Pencil(rig[Bone.ArmR], V(-.325f, .47f, .09f), 0, Hex(0x4E93B8), 62);
        var body = rig[Bone.Body];
        // This outline starts and ends at radius 0, which closes the roll into a solid disc, and
        // the turn of 90 lays it on its side. The red core sits at .031 and beyond, just outside
        // the face at .03, or it would be buried. The loose ticket gets a place of its own.
        body.At(.235f, .5f, .1f, 62, 0, 90).Lathe(Cream, Cream, 12, 1, (0, -.03f), (.066f, -.03f), (.066f, .03f), (0, .03f))
            .Lathe(Red, Red, 8, 1, (.02f, .031f), (.022f, .034f), (0, .034f)).At(.285f, .42f, .15f, 62, 6).Box(0, 0, 0, .055f, .12f, .006f, Cream, .002f)
            .At(0, 0, 0);
        body.Tube(Cream, Vector3.One, 8, (V(-.1f, .83f, .125f), .035f), (V(0, .805f, .165f), .03f), (V(.1f, .83f, .125f), .035f))
            .Ball(0, .8f, .18f, .03f, .03f, .02f, who.Hair, null, 7);
    }

    private static void Tolliver(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        Cap(head, who.Hair);
        foreach (int side in (int[])[-1, 1])
        {
            Ear(head, who, side);
            // Three locks on each side, starting at 84, 110 and 136 degrees, with ends that drop
            // from -24 to -32. They begin behind the face, which is left to the beard.
            for (int i = 0; i < 3; i++)
                Lock(head, head.Vary(who.Hair), side * (84 + i * 26), 20, side * (92 + i * 27), -24 - i * 4, .1f, 1.03f);
        }
        // A beard to hide in when it rains.
        for (int row = 0; row < 2; row++)
            for (int i = -3 + row; i <= 3 - row; i++)
            {
                // Seven locks in the first row and five in the second. The middle one ends lowest,
                // at .64, and those at i = 3 at about .73, so the beard comes to a point. The
                // second row ends .05 higher and .035 further forward and so lies over the first.
                // The points between are pushed forward to round it out.
                Vector3 from = OnHead(i * 19, -30 + Abs(i) * 5, 1);
                Vector3 to = V(i * .052f, .74f - .1f * (1 - Abs(i) / 3.4f) + row * .05f, .3f - Abs(i) * .03f + row * .035f);
                var hair = head.Vary(who.Hair, .03f);
                head.Tube(hair * 1.03f, hair * .9f, 7, (from, .05f), (Vector3.Lerp(from, to, .45f) + V(0, 0, .05f), .078f),
                    (Vector3.Lerp(from, to, .8f) + V(0, 0, .03f), .05f), (to, .006f));
            }
        StrawHat(head, 1.39f, -16, Hex(0x4E6E9C), .56f, Hex(0xDDBB7E));
        var body = rig[Bone.Body];
        Coat(body, who.Top, Hex(0xC9D8EA), .2f, .33f, .22f);
        foreach (int side in (int[])[-1, 1])
        {
            // String: in both pockets, and out of them.
            body.At(side * .215f, .42f, .235f, side * 38, -8).Box(0, 0, 0, .14f, .13f, .03f, who.Top * .8f, .012f)
                .Ball(0, .07f, .01f, .058f, .05f, .04f, Hex(0xC9A878), Hex(0xF0DDB4), 8);
            // The pocket's place and turn still hold here, so the windings and the loose end are
            // measured from the pocket. They are put back only after the loose end, since the
            // button below is measured from the body.
            for (int i = 0; i < 3; i++)
                body.Tube(Hex(0xB28F5E), Hex(0xB28F5E), 4, (V(-.05f, .05f + i * .022f, .036f), .006f), (V(0, .066f + i * .02f, .052f), .006f),
                    (V(.05f, .05f + i * .022f, .036f), .006f));
            body.Tube(Hex(0xE8D2A4), Hex(0xD9BE8C), 5, (V(.03f, .08f, .04f), .009f), (V(.07f, .03f, .045f), .009f), (V(.05f, -.08f, .05f), .009f),
                (V(.085f, -.16f, .045f), .008f), (V(.06f, -.2f, .045f), .01f))
                .At(0, 0, 0);
            body.Ball(side * .075f, .5f, .232f, .018f, .018f, .01f, Gold, null, 6);
        }
    }

    // ---- the town

    /// <summary>Hair that falls to both sides, and leaves the ears free.</summary>
    private static void Parting(Shape head, Actor who)
    {
        Cap(head, who.Hair);
        foreach (int side in (int[])[-1, 1])
        {
            // The locks start 4 degrees to each side of the middle, which leaves the parting
            // between them. The second starts at 50, while the first runs on to 62, so that they
            // overlap and no Cap shows at the join.
            Lock(head, who.Hair * 1.1f, side * 4, 62, side * 62, 17, .11f);
            Lock(head, who.Hair, side * 50, 46, side * 86, -26, .1f);
            Ear(head, who, side);
        }
    }

    /// <summary>Hers was the wedding with the jelly.</summary>
    private static void Veiled(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        Parting(head, who);
        // Three strips side by side, rooted .16 apart and spread to .68 apart at the ends, where
        // they hang low and far behind her. They overlap at the top, and the red balls cover where
        // they begin.
        foreach (float aside in (float[])[-.4f, 0, .4f])
            head.Leaf(V(aside * .4f, 1.6f, -.18f), V(aside * 1.7f, .3f, -.9f), .8f, V(aside, .5f, -1), Vector3.One, Cream, .7f);
        foreach (float around in (float[])[-24, 0, 24])
            On(head, around, 66, 1.5f, 0).Ball(0, 0, 0, .07f, .045f, .07f, Red, null, 7);
        head.At(0, 0, 0);
    }

    private static void Dulcie(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        Parting(head, who);
        foreach (int side in (int[])[-1, 1])
            head.Ball(side * .41f, Head.Y - .15f, .01f, .022f, .026f, .02f, Gold, null, 6);
        Bun(head, who.Hair, 0, 1.57f, -.14f, .19f, Gold);
        // One spoon too many: it holds the bun.
        head.At(.02f, 1.6f, -.13f, 0, 0, -64);
        // Spoon has only a length and follows the place set above it, through the middle of the
        // bun. If the Bun is moved, that place must move with it.
        Spoon(head, .62f);
        // Flour, where she put back her hair.
        foreach (var (around, up, size) in ((float, float, float)[])[(34, 40, .042f), (27, 48, .024f)])
            On(head, around, up, 1.3f, -30).Ball(0, 0, 0, size, size * .55f, .02f, Cream, null, 7);
        head.At(0, 0, 0);
        var body = rig[Bone.Body];
        Apron(body, Cream);
        body.Box(0, .46f, .28f, .19f, .1f, .02f, Cream * .94f, .01f)
            .Tube(Cream, Cream, 7, (V(-.13f, .62f, -.22f), .03f), (V(0, .61f, -.255f), .035f), (V(.13f, .62f, -.22f), .03f));
        foreach (int side in (int[])[-1, 1])
        {
            // The bow at her back, at negative z: a loop turned outwards by 58 degrees and an end
            // that hangs almost straight at 8, mirrored by side.
            body.At(side * .07f, .6f, -.265f, 0, 12, side * 58).Ball(0, .05f, 0, .04f, .075f, .02f, Cream, Vector3.One, 7)
                .At(side * .04f, .48f, -.28f, 0, 14, side * 8).Box(0, 0, 0, .06f, .2f, .012f, Cream, .006f).At(0, 0, 0);
            // Flour to the elbows.
            var arm = rig[side < 0 ? Bone.ArmR : Bone.ArmL];
            // The first and last rings are much narrower than those between, .06 against about .1,
            // which closes the white cuff down onto the arm and leaves no open edge.
            arm.Tube(Vector3.One * .94f, Vector3.One, 8, (V(side * .272f, .6f, .012f), .06f), (V(side * .275f, .59f, .013f), .097f),
                (V(side * .298f, .535f, .02f), .101f), (V(side * .305f, .512f, .02f), .06f))
                .Ball(side * .322f, .462f, .034f, .073f, .062f, .075f, Vector3.One, who.Skin, 7);
            arm.At(side * .325f, .47f, .09f, 0, 58, side * -14);
            Spoon(arm, side < 0 ? .5f : .4f);
            arm.At(0, 0, 0);
        }
    }

    private static void Nana(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        for (int i = -3; i <= 3; i++)
        {
            // Seven curls along the brow, from -45 to 45 degrees, highest in the middle. They are
            // set so that the edge of the scarf comes down behind them.
            var at = OnHead(i * 15, 32 - Abs(i) * 3.4f, 1.07f);
            var hair = head.Vary(who.Hair, .03f);
            head.Ball(at.X, at.Y, at.Z, .066f, .06f, .05f, hair * .88f, hair * 1.04f, 8);
        }
        // A headscarf, tied so tight that nothing gets out but opinions.
        Vector3 cloth = Hex(0x2F7F78), light = Hex(0x5CB3A2);
        // A ball as large as the skull, pushed in or out by where each point lies. Below the line
        // it shrinks to .9 and vanishes into the head; above, it swells to 1.125 and shows as
        // cloth. In front the line climbs with Z, which leaves the face open. At Z = .5 it lies at
        // .09, so a point at Y = 0 is hidden and one at Y = .3 is scarf. The factor 6 makes the
        // edge steep but not a tear.
        head.Ball(Head.X, Head.Y, Head.Z, Figures.Skull.X, Figures.Skull.Y, Figures.Skull.Z, cloth, light, 20, p =>
        {
            float line = p.Z > 0 ? -.42f + p.Z * 1.02f : -.62f;
            return p * (.9f + .225f * Math.Clamp((p.Y - line) * 6 + .4f, 0, 1));
        });
        for (int i = 0; i < 17; i++)
        {
            // Dots on the same kind of spiral as Juno's curls, from 70 degrees down to about -7.
            // The test keeps them off the face: i = 1 is in front at -42.5 but 65 up, and stays; i
            // = 6 at -75 and 41 up is dropped. Their reach of 1.115 is just under the cloth's
            // 1.125, so they sit in it and do not float.
            float up = 70 - i * 4.8f, around = i * 137.5f % 360 - 180;
            if (Abs(around) > 78 || up > 46)
                On(head, around, up, 1.115f).Ball(0, 0, 0, .036f, .036f, .012f, Cream, null, 7);
        }
        head.At(0, 0, 0);
        // The knot under the chin, then its two ends, turned 36 degrees apart from straight down
        // on either side. They start at the knot's own height and depth, so move all three
        // together.
        head.Ball(0, .87f, .285f, .04f, .035f, .03f, cloth, light, 7);
        foreach (int side in (int[])[-1, 1])
            head.At(side * .02f, .86f, .29f, 0, -10, side * 36)
                .Tube(light, cloth, 6, (V(0, 0), .02f), (V(0, -.1f), .045f), (V(0, -.17f, .01f), .01f)).At(0, 0, 0);
        head.Tube(cloth, light, 7, (OnHead(180, 8, 1.1f), .09f), (OnHead(180, -18, 1.3f), .08f), (OnHead(180, -40, 1.4f), .01f));
        var body = rig[Bone.Body];
        Apron(body, Hex(0xF4E6C4));
        // First prizes.
        foreach (var (x, y, tone) in ((float, float, Vector3)[])[(-.105f, .73f, Red), (.1f, .735f, Hex(0x4E7FBF)), (-.15f, .58f, Gold), (.155f, .575f, Red),
            (0, .63f, Hex(0xE98BA4)), (-.09f, .44f, Hex(0x4E7FBF)), (.11f, .43f, Gold)])
            Rosette(body, x, y, tone);
        foreach (int side in (int[])[-1, 1])
        {
            // The shaft belongs to the leg and not to the body, or it would stay behind when she
            // walks. Its outline flares to .13 at the top and then turns in to .08, which gives
            // the rim its thickness.
            var leg = rig[side < 0 ? Bone.LegR : Bone.LegL];
            // The shaft of a boot in which a turnip could winter.
            leg.At(side * .165f, 0, .01f)
                .Lathe(who.Boots * .9f, who.Boots * 1.15f, 10, 1, (.09f, .16f), (.11f, .18f), (.113f, .25f), (.13f, .27f), (.13f, .305f), (.08f, .3f))
                .At(0, 0, 0);
        }
    }

    private static void Magda(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        Braid(who, head);      // it has been in the fire, and does not mind
        // Flower is told its point and facing, unlike Daisy, so the head's place is neither moved
        // before it nor put back after.
        Flower(head, OnHead(-56, 30, 1.3f), -52, -30, .115f);
        var body = rig[Bone.Body];
        // Leather, with burns that each have a name.
        body.Skin(6, 20, (r, a) =>
        {
            // Both arrays hold one entry for each of the six rows given to Skin; with another
            // number of rows they must grow or shrink too. The angle is first folded to lie around
            // 0, so that both sides of the front count alike. Within 1.15 radians, or .75 for the
            // two rows of the bib, the leather stands .014 out; elsewhere it is drawn in by .07
            // and hides in the body. Row 0 is .314 in front and .23 behind.
            var (radius, y) = (new[] { .3f, .285f, .262f, .245f, .225f, .165f }[r], new[] { .22f, .34f, .46f, .6f, .72f, .8f }[r]);
            radius += Abs(a > PI ? a - Tau : a) < (r > 3 ? .75f : 1.15f) ? .014f : -.07f;
            return V(radius * Sin(a), y, radius * Cos(a) * .9f);
        }, (r, _) => who.Trim * (1.16f - r * .05f));
        body.Box(0, .5f, .245f, .16f, .1f, .02f, who.Trim * .78f, .01f).At(.05f, .53f, .26f, 0, 0, 8).Box(0, .04f, 0, .02f, .11f, .014f, WoodPale, .005f)
            .Box(0, .1f, 0, .065f, .035f, .03f, Iron, .008f).At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
        {
            var arm = rig[side < 0 ? Bone.ArmR : Bone.ArmL];
            arm.Ball(side * .262f, .63f, .015f, .086f, .092f, .084f, who.Skin * .96f, who.Skin * 1.04f, 9)
                .Tube(who.Trim * .9f, who.Trim * 1.15f, 9, (V(side * .294f, .55f, .02f), .05f), (V(side * .296f, .545f, .02f), .08f),
                    (V(side * .31f, .5f, .025f), .076f), (V(side * .312f, .495f, .025f), .05f));
        }
        // An anchor, on the arm that is one.
        var left = rig[Bone.ArmL].At(.342f, .64f, .03f, 74, 0, 8);
        // Shank, flukes and crossbar, drawn as thin tubes on the upper arm. The turn of 74 makes
        // them face outwards, and only the left arm gets them.
        left.Tube(_ink, _ink, 4, (V(0, .04f), .006f), (V(0, -.03f), .006f))
            .Tube(_ink, _ink, 4, (V(-.03f, -.01f), .005f), (V(0, -.035f, .002f), .007f), (V(.03f, -.01f), .005f))
            .Tube(_ink, _ink, 4, (V(-.018f, .022f), .005f), (V(.018f, .022f), .005f)).At(0, 0, 0);
    }

    private static void Quill(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        Cap(head, who.Hair);
        // An owl: layers of feathers, a parting like a beak, and horns that begin between the brows.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 7 - row % 2; i++)
            {
                // Rows 24 degrees apart with locks 50 degrees long, so each row covers the roots
                // of the next. The odd row has six instead of seven and is shifted by half a step,
                // as with roof tiles, and is mixed half with white. The first row goes from 68
                // degrees round the back to about 292, which leaves the face free.
                float around = 68 + (i + row % 2 * .5f) * 37.3f, up = 34 - row * 24;
                Lock(head, head.Vary(Mix(who.Hair * .84f, _white, row % 2 * .5f)), around, up + 26, around + 4, up - 24, .125f, 1.05f);
            }
        foreach (int side in (int[])[-1, 1])
        {
            Lock(head, who.Hair * 1.1f, side * 2, 52, side * 58, 16, .1f, 1.03f);
            // The colour is asked for by ring: i runs from 0 to 4 for the five points, so i / 4
            // goes from white to dark. With more points or fewer, that divisor has to change.
            head.Tube(i => Mix(_white, who.Hair * .62f, i / 4f), 7, (OnHead(side * 7, 25, 1.06f), .018f), (OnHead(side * 24, 34, 1.14f), .056f),
                (OnHead(side * 46, 39, 1.26f), .076f), (OnHead(side * 64, 42, 1.48f), .052f), (OnHead(side * 76, 46, 1.74f), .005f));
            // Her glasses. They are on her head.
            head.At(side * .15f, 1.585f, .12f, side * 12, -62)
                .Tube(Gold, Hex(0xFFE08A), 6, [.. Enumerable.Range(0, 15).Select(i => (V(.122f * Sin(i * Tau / 14), .122f * Cos(i * Tau / 14)), .018f))])
                .Ball(0, 0, 0, .112f, .112f, .014f, Hex(0x9FD3E4), Vector3.One, 12).At(0, 0, 0);
            // The arm of the glasses is measured from the head, hence after the place is put back.
            // The bridge further down joins both rims and is built once, outside the loop.
            head.Tube(Gold, Gold, 5, (V(side * .27f, 1.56f, .1f), .013f), (V(side * .385f, 1.42f, -.04f), .013f), (V(side * .4f, 1.3f, -.12f), .013f));
        }
        head.Tube(Gold, Gold, 5, (V(-.035f, 1.6f, .145f), .014f), (V(0, 1.615f, .15f), .014f), (V(.035f, 1.6f, .145f), .014f));
        var body = rig[Bone.Body];
        // A collar like two open pages, and what she has written on herself.
        foreach (int side in (int[])[-1, 1])
            body.At(side * .075f, .795f, .15f, side * 26, -34, side * -18).Box(0, 0, 0, .14f, .11f, .014f, Cream, .006f).At(0, 0, 0);
        body.Lathe(who.Trim, who.Trim, 14, .92f, (.2f, .575f), (.232f, .58f), (.228f, .61f), (.2f, .615f));
        foreach (var (a, y, size) in ((float, float, float)[])[(.5f, .34f, .035f), (-.7f, .26f, .045f), (.1f, .2f, .03f), (1.5f, .3f, .04f),
            (-1.6f, .38f, .032f), (2.6f, .26f, .045f), (-2.5f, .36f, .035f), (-.25f, .42f, .022f)])
        {
            // The gown widens downwards, so the reach grows from about .29 at a height of .42 to
            // .35 at .2. That slope is near 15 degrees, and the lean of -14 lays the star flat
            // against it. Sin and Cos want radians but At wants degrees, hence the 57.3.
            float reach = .4f - y * .26f;
            body.At(reach * Sin(a), y, reach * Cos(a) * .92f, a * 57.3f, -14);
            Star(body, size, who.Trim);
        }
        body.At(0, 0, 0);
        // A feather behind the ear would be lost; this one is pinned on.
        body.Leaf(V(.13f, .66f, .19f), V(.2f, .9f, .2f), .075f, V(0, 0, 1), Cream, Vector3.One);
    }

    private static void Plaster(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        Startled(who, head);      // his hair heard something
        // Two strips crossed at 42 degrees either way. The side also moves them .008 apart in
        // depth, so that they do not share a plane and flicker where they cross.
        foreach (int side in (int[])[-1, 1])
            head.At(0, Head.Y - .055f, Figures.Skull.Z + .046f + side * .004f, 0, -12, side * 42).Box(0, 0, 0, .115f, .034f, .016f, Hex(0xF0A98C), .008f)
                .Box(0, 0, .004f, .036f, .033f, .016f, Hex(0xFFE3CE), .006f).At(0, 0, 0);
        // A mirror on the forehead, so that he need not look directly.
        head.At(0, 1.395f, -.01f, 0, -10).Lathe(WoodDark, WoodDark * 1.2f, 18, .95f, (.35f, -.022f), (.392f, -.018f), (.385f, .024f), (.35f, .024f))
            .At(.1f, 1.49f, .375f, 14, -26).Lathe(Iron, Iron, 5, 1, (.01f, -.1f), (.012f, 0)).Ball(0, 0, 0, .1f, .1f, .018f, Hex(0xA9BCCC), Vector3.One, 14)
            .Ball(0, 0, .017f, .022f, .022f, .008f, Iron, null, 7).At(0, 0, 0);
        var body = rig[Bone.Body];
        Coat(body, Hex(0xF4F3EF), Hex(0xCFE0E4), .14f, .315f, .2f);
        // Coat is handed the body alone, so the arms need Sleeves, which takes the whole Rig. Give
        // both the same colour.
        Sleeves(rig, Hex(0xF4F3EF));
        // The first tube goes down from one side of the neck and up to the other; the second hangs
        // from its lowest point, and so has to start at exactly the same place.
        body.Tube(Dark, Dark, 5, (V(-.1f, .84f, .1f), .012f), (V(-.1f, .7f, .2f), .012f), (V(0, .6f, .235f), .012f), (V(.1f, .7f, .2f), .012f),
            (V(.1f, .84f, .1f), .012f))
            .Tube(Dark, Dark, 5, (V(0, .6f, .235f), .012f), (V(0, .53f, .24f), .012f)).Ball(0, .51f, .245f, .034f, .034f, .016f, _tin, Vector3.One, 8);
        // The bag he hides behind.
        var arm = rig[Bone.ArmL].At(.35f, .26f, .07f, 78);
        arm.Box(0, 0, 0, .34f, .2f, .17f, Hex(0x7A3F34), .04f, .82f).Box(0, .088f, 0, .24f, .03f, .19f, Gold, .01f)
            .Tube(WoodDark, WoodDark, 6, (V(-.08f, .1f), .014f), (V(-.06f, .17f), .015f), (V(.06f, .17f), .015f), (V(.08f, .1f), .014f));
        // Both faces of the bag, still in the place set for it. The cross lies at .094 and the
        // white disc at .082, so the red stays in front.
        foreach (int face in (int[])[-1, 1])
            arm.Ball(0, -.01f, face * .082f, .058f, .058f, .014f, Cream, null, 10).Box(0, -.01f, face * .094f, .07f, .022f, .012f, Red, .004f)
                .Box(0, -.01f, face * .094f, .022f, .07f, .012f, Red, .004f);
        arm.At(0, 0, 0);
    }

    private static void Barge(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        Cap(head, who.Hair);
        foreach (int side in (int[])[-1, 1])
        {
            Ear(head, who, side);
            // Whiskers like two bow waves.
            for (int i = 0; i < 4; i++)
                Lock(head, head.Vary(who.Hair, .04f), side * (78 - i * 6), 6 - i * 12, side * (66 - i * 13), -34 - i * 6, .085f, 1.06f);
        }
        // Five locks under the chin join the whiskers of both sides into one beard.
        for (int i = -2; i <= 2; i++)
            Lock(head, head.Vary(who.Hair, .04f), i * 16, -40 + Abs(i) * 3, i * 10, -66, .085f, 1.02f);
        // One chain with three places: the crown with its band, the peak, and the front of the cap
        // for the tap. The gold band reaches .382, a little beyond the dark one at .374, or it
        // would not be seen. The socket comes after the place is put back, because its height is
        // measured from the head.
        head.At(0, 1.4f, -.03f, 0, -9, 5).Lathe(Dark, Dark, 18, 1, (.33f, -.02f), (.372f, -.015f), (.374f, .06f), (.34f, .07f))
            .Lathe(_white * .86f, Vector3.One, 18, 1, (.34f, .055f), (.38f, .07f), (.47f, .16f), (.46f, .2f), (.3f, .235f), (0, .24f))
            .Lathe(Gold, Gold, 18, 1, (.36f, .045f), (.381f, .05f), (.382f, .07f), (.36f, .075f)).At(0, 1.375f, .28f, 0, 10)
                .Ball(0, 0, 0, .27f, .02f, .17f, Dark, Hex(0x5A4658), 12).At(.035f, 1.5f, .36f, 0, -12, 5);
        // No anchor on his cap: a tap.
        head.Tube(Gold, Hex(0xFFE08A), 6, (V(-.05f, .0f), .016f), (V(.03f, .0f), .017f), (V(.06f, -.02f), .017f), (V(.062f, -.05f), .018f))
            .Tube(Gold, Gold, 6, (V(0, 0), .012f), (V(0, .045f), .012f)).Tube(Hex(0xFFE08A), Gold, 6, (V(-.036f, .05f), .012f), (V(.036f, .05f), .012f))
            .At(0, 0, 0).Socket("head", 0, 1.62f, 0);
        var body = rig[Bone.Body];
        // A bathing suit, for emergencies.
        for (int i = 0; i < 4; i++)
            body.Lathe(Hex(0x4E7FBF), Hex(0x6F9FE0), 16, .86f, (.15f, .48f + i * .08f), (.242f - i * .007f, .483f + i * .08f),
                (.24f - i * .008f, .515f + i * .08f), (.15f, .518f + i * .08f));
        Coat(body, _navy, Hex(0xB5382E), .26f, .335f, .62f, .35f);
        Sleeves(rig, _navy);
        foreach (int side in (int[])[-1, 1])
        {
            // The buttons draw together and back as they climb, from .185 to .161 aside and from
            // .19 to .17 in depth, to follow the narrowing coat.
            for (int i = 0; i < 3; i++)
                body.Ball(side * (.185f - i * .012f), .42f + i * .11f, .19f - i * .01f, .02f, .02f, .014f, Gold, null, 6);
            body.At(side * .19f, .81f, 0, 0, 0, side * -16)
                .Lathe(Gold * .9f, Hex(0xFFE08A), 10, 1, (.07f, -.02f), (.105f, -.015f), (.09f, .015f), (0, .03f)).At(0, 0, 0);
            rig[side < 0 ? Bone.ArmR : Bone.ArmL]
                .Tube(Gold, Gold, 8, (V(side * .28f, .583f, .015f), .08f), (V(side * .282f, .58f, .015f), .1f), (V(side * .288f, .567f, .016f), .1f),
                    (V(side * .29f, .563f, .016f), .08f));
        }
        // Where others have a watch he has a plug.
        body.Tube(_tin, Vector3.One, 5, (V(.15f, .6f, .18f), .009f), (V(.07f, .5f, .225f), .009f), (V(-.02f, .47f, .235f), .009f))
            .At(-.035f, .44f, .232f, 0, 76).Lathe(Dark, Hex(0x6A5468), 10, 1, (.02f, -.02f), (.032f, .012f), (.038f, .018f), (0, .022f)).At(0, 0, 0);
    }

    private static void Fenwick(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        Combed(who, head);      // with a ruler
        // The hat is very small. The head is the right size, he has had it checked.
        head.At(.13f, 1.555f, .02f, 0, -4, -17)
            .Lathe(Hex(0x3A3548), Hex(0x5E5678), 14, 1, (0, -.01f), (.14f, -.015f), (.155f, 0), (.15f, .012f), (.095f, .02f), (.1f, .12f), (.085f, .15f),
                (0, .155f))
            .Lathe(Gold, Gold, 14, 1, (.09f, .022f), (.104f, .024f), (.104f, .052f), (.09f, .054f)).At(0, 0, 0);
        var body = rig[Bone.Body];
        Vector3 coat = Hex(0x4A3E70), lining = Hex(0xD24A5C);
        Coat(body, coat, lining, .1f, .36f, .62f);
        Sleeves(rig, coat);
        // Watches, on the inside. One of them goes backwards.
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 4; i++)
            {
                // Four to a side, at heights from .2 to .575. The angle starts at .72 radians and
                // narrows to about .52, while the reach shrinks from .307 to .236, so the row
                // follows the front of the coat upwards. Side mirrors only x and the turn. The .62
                // was also given to Coat above, so look at both when changing one.
                float y = .2f + i * .125f, a = .62f * (1 - i * .11f) + .1f;
                float reach = .345f - y * .19f;
                body.At(side * reach * Sin(a), y, reach * Cos(a) * .9f + .016f, side * 16, -8);
                Watch(body, .054f);
                body.At(0, 0, 0);
            }
        body.Tube(
            Gold, Hex(0xFFE08A), 4, (V(-.13f, .56f, .185f), .008f), (V(-.05f, .5f, .212f), .008f), (V(.05f, .5f, .212f), .008f), (V(.13f, .56f, .185f), .008f));
        foreach (int side in (int[])[-1, 1])
            body.At(side * .055f, .79f, .165f, 0, -14, side * 72).Ball(0, .02f, 0, .032f, .056f, .018f, Red, Hex(0xF0685A), 7).At(0, 0, 0)
                .At(side * .145f, .815f, .02f, side * 60, 0, side * 14).Box(0, .03f, 0, .17f, .12f, .022f, coat * 1.2f, .01f).At(0, 0, 0);
        body.Ball(0, .79f, .178f, .02f, .022f, .016f, Red, null, 6);
    }

    // ---- the fort

    private static void Tilly(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        Bunches(who, head);      // on duty
        // The saucepan. Its copper bottom has seen soup, and since then two wars.
        Vector3 enamel = Hex(0x5F86A8), copper = Hex(0xC9753F);
        // Worn upside down. The enamel wall is left open below for her head, and the copper closes
        // it above by running in to radius 0. Copper and cream bands are slightly wider than the
        // wall, so they show on it. The handle shares the same place and so tilts with the pan.
        head.At(.01f, 1.335f, -.02f, 0, -13, 4)
            .Lathe(enamel * .85f, enamel * 1.3f, 20, 1, (.36f, -.02f), (.41f, -.015f), (.425f, .01f), (.4f, .03f), (.39f, .24f))
            .Lathe(copper * .8f, copper * 1.25f, 20, 1, (.391f, .225f), (.394f, .245f), (.36f, .285f), (.25f, .292f), (.24f, .286f), (0, .286f))
            .Lathe(Cream, Cream, 20, 1, (.39f, .07f), (.401f, .075f), (.4f, .1f), (.38f, .105f))
            .Tube(Dark, Hex(0x5A4658), 8, (V(.3f, .17f, -.22f), .036f), (V(.44f, .19f, -.33f), .04f), (V(.62f, .21f, -.47f), .046f),
                (V(.63f, .211f, -.478f), .02f))
                .Ball(.585f, .207f, -.44f, .03f, .052f, .03f, _tin, null, 6);
        Star(head.At(.01f, 1.475f, .385f, 0, -14), .095f, Gold);
        head.At(0, 0, 0).Socket("head", 0, 1.63f, 0);
        var body = rig[Bone.Body];
        foreach (var (x, y, tone) in ((float, float, Vector3)[])[(.12f, .72f, Red), (.045f, .735f, Hex(0x4E7FBF)), (.1f, .6f, Gold)])
            Medal(body, x, y, tone);
        // A tea towel is a cape, on the right shoulders.
        body.Skin(6, 14, (r, s) =>
        {
            // From the shoulders at t = 0 to the hem at t = 1 the height falls from .83 to .33 and
            // the half width grows from .14 to .31. The angle goes from -1.15 to 1.15. The ripples
            // are multiplied by t, so the cloth is smooth at the shoulders and waves most at the
            // hem.
            float t = r / 5f, a = (s / Tau - .5f) * 2.3f;
            bool inner = s > PI;
            return V((.14f + .17f * t) * Sin(a * 1.35f), .83f - .5f * t, (inner ? -.15f : -.175f) - .14f * t - .02f * Cos(a * 9) * t);
        }, (r, s) => (r + s) % 2 == 0 ? Cream : Hex(0xD9605A)).Lathe(Red * .9f, Red * 1.1f, 10, .95f, (.1f, .79f), (.165f, .795f), (.17f, .84f), (.1f, .865f));
        foreach (int side in (int[])[-1, 1])
        {
            // The right leg gets two strips crossed, one .001 further forward so that it lies on
            // top; the left gets the bare scrape.
            var leg = rig[side < 0 ? Bone.LegR : Bone.LegL];
            // Scraped knees, one treated.
            if (side < 0)
                leg.At(side * .114f, .24f, .066f, 0, 0, 24).Box(0, 0, 0, .1f, .036f, .018f, Hex(0xF3C79C), .008f).At(0, 0, 0)
                    .At(side * .114f, .24f, .067f, 0, 0, -50).Box(0, 0, 0, .1f, .036f, .018f, Hex(0xEFBE92), .008f).At(0, 0, 0);
            else
                leg.Ball(side * .114f, .235f, .06f, .036f, .03f, .014f, Hex(0xD9605A), null, 7);
            leg.Tube(Cream, Cream, 8, (V(side * .12f, .17f), .06f), (V(side * .12f, .165f), .078f), (V(side * .12f, .1f), .078f));
        }
        // Her marshal's baton stirs soup on Sundays.
        var arm = rig[Bone.ArmR].At(-.325f, .47f, .08f, 0, 60, 8);
        // The spoon is built on the arm that holds it, at the place set beside the hand, and so
        // swings along with it.
        Spoon(arm, .6f);
        arm.At(0, 0, 0);
    }

    private static void Moss(Actor who, Rig rig)
    {
        var head = rig[Bone.Head];
        // Hood is given the skin and hair colours as well as its own, so no Cap or Ear is laid
        // here first. The daisy is placed on top of it afterwards.
        Hood(head, who.Skin, who.Hair, who.Trim);
        Daisy(head.At(-.27f, 1.52f, .24f, -40, -44), .13f);
        head.At(0, 0, 0);
        var body = rig[Bone.Body];
        Medal(body, .11f, .7f, Red);
        // On his belt hangs a label. It says TILLY, in crayon.
        body.At(-.13f, .5f, .225f, -24, -4, 8).Box(0, 0, 0, .085f, .12f, .012f, _card, .006f).Box(0, .005f, .007f, .05f, .014f, .006f, Red, .002f)
            .Box(0, -.02f, .007f, .04f, .012f, .006f, Teal, .002f).At(0, 0, 0);
        // A wide flat disc held on the left arm. Its knob is set .055 forward, just beyond the
        // disc's depth of .05, so that it stands out from the face.
        rig[Bone.ArmL].At(.37f, .5f, .1f, 62, 6).Ball(0, 0, 0, .23f, .23f, .05f, Hex(0x8E9AAC), Vector3.One, 14)
            .Ball(0, 0, .055f, .05f, .05f, .04f, Dark, Hex(0x6A5468), 7).At(0, 0, 0);
    }
}
