/*
 * Builds small 3D models of items from simple solids such as turned profiles, tubes, plates, boxes
 * and balls. Find looks an id up in one table of builders and hands the builder to Kit.Mesh; an id
 * without an entry gets a plain box. A builder starts a Shape and chains parts onto it, and order
 * matters: At replaces the placement for the parts after it, and Glow holds until it is set again.
 * Seeds reads the same table for the crop on its bag, so that crop must be a key there. PetFood
 * and Blaze are public but have no id.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using static System.MathF;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>Everything that fits into a bag, about as large as a fist. What lies on the ground and what the bag shows is the same model.</summary>
public static class Things
{
    /// <summary>
    /// Left-out coordinates are zero, so V(0, y) is a point on the upright axis and V(0) is the
    /// origin. Many tube and leaf points lean on this, and swapping the parameters would move them
    /// without a compile error.
    /// </summary>
    private static Vector3 V(float x, float y = 0, float z = 0) => new(x, y, z);
    /// <summary>
    /// A corner of a flat outline for Plate, which takes the thickness separately as its first
    /// argument.
    /// </summary>
    private static Vector2 P(float x, float y) => new(x, y);

    /// <summary>
    /// Builders derive lighter and darker tones from these by multiplying, as in _green * 1.15f, so
    /// changing one value here shifts those tones in several models at once.
    /// </summary>
    private static readonly Vector3 _green = Hex(0x6DB33F), _deepGreen = Hex(0x4A8C34), _paper = Hex(0xFBF0D6), _steel = Hex(0xC9D3DC), _copper = Hex(0xD98552);

    /// <summary>By the id of the item.</summary>
    private static readonly Dictionary<string, Func<Shape>> _models = new()
    {
        ["pawCoin"] = () => Coin(Gold), ["claimStub"] = () => Ticket(Hex(0x8FB9D9)), ["raffleTicket"] = () => Ticket(Hex(0xF2A65A)),
        ["log"] = Log, ["stone"] = () => Stones(Hex(0xA7A9B4)), ["coal"] = () => Stones(Hex(0x4A4550)), ["vine"] = Vine,
        ["copperOre"] = () => Ore(_copper), ["ironOre"] = () => Ore(_steel), ["copperBar"] = () => Bars(_copper), ["ironBar"] = () => Bars(_steel),
        ["crystalShard"] = () => Crystal(Hex(0x9A74D8)), ["glassPane"] = Pane, ["wool"] = () => Yarn(Hex(0xE2604A)),
        ["oddSock"] = () => Sock(Hex(0x59AFD6), Hex(0xF2B33D)),
        ["teaspoon"] = () => Spoon(_steel), ["goldenTeaspoon"] = () => Spoon(Gold),
        ["button"] = () => Button(Hex(0xD9503F)), ["accButton"] = () => Button(Gold),
        ["umbrellaRib"] = Rib, ["lampOil"] = () => Bottle(Hex(0xE8A23A)), ["loosePage"] = () => Page(false), ["photoHalf"] = () => Page(true),
        ["photoWhole"] = () => Page(true),
        ["mucus"] = Jelly, ["honeyComb"] = Honeycomb, ["mushroom"] = Mushroom,
        ["batWing"] = () => Glove(Hex(0x5B4A78)), ["mossTuft"] = Moss, ["shellPlate"] = Helmet,
        ["candleStub"] = Candle, ["snowThumb"] = () => Glove(Hex(0xCFE6F2)), ["zipTooth"] = Tooth, ["hoseRing"] = () => Ring(Gold),

        ["carrot"] = Carrot, ["turnip"] = Turnip, ["wheat"] = Wheat, ["cabbage"] = Cabbage,
        ["tomato"] = () => Fruit(Hex(0xE2503F), _green), ["strawberry"] = Strawberry,
        ["pumpkin"] = Pumpkin, ["pineapple"] = Pineapple, ["lightBulb"] = Bulb, ["apple"] = () => Fruit(Hex(0xE04B3C), _green, isApple: true),
        ["coconut"] = Coconut, ["driedCrop"] = Dried,

        ["bread"] = Bread, ["macaron"] = Macaron, ["carrotSoup"] = () => Bowl(Hex(0xF29A45)), ["mushroomStew"] = () => Bowl(Hex(0x9A6B45)),
        ["cabbageRoll"] = Roll, ["tomatoToast"] = Toast,
        ["honeyPudding"] = Pudding, ["pumpkinPie"] = () => Cake(Hex(0xE79035), Hex(0xD9A663)), ["pineappleCake"] = () => Cake(Hex(0xF8D565), Hex(0xF0B84A)),
        ["burgerSuper"] = Burger,
        ["coconutPunch"] = Punch, ["potionRed"] = () => Bottle(Hex(0xE0503F)),
        ["potionBlue"] = () => Bottle(Hex(0x4A9AD4)), ["potionGold"] = () => Bottle(Hex(0xF6C445)),
        ["tonicBrave"] = () => Bottle(Hex(0x8F5BC0)),

        ["mailbag"] = () => Satchel(Hex(0xB0713D)), ["albyPackage"] = () => Parcel(Hex(0xD0A36A), Red), ["parcelApple"] = () => Parcel(Hex(0xD0A36A), _green),
        ["unknownBook"] = () => Book(Hex(0x6A4A86)),
        ["spellbook"] = () => Book(Hex(0xB5382E)), ["marble"] = () => Marble(Hex(0x59AFD6)), ["tinCan"] = TinPhone, ["committeeStamp"] = Stamp,
        ["trainOfThought"] = Train,
        ["cloakTicket"] = () => Ticket(Hex(0xE2604A)), ["relicWick"] = Wick, ["relicGlass"] = Dome, ["sockBait"] = () => Sock(Hex(0xE2604A), Hex(0xFFF4DC)),
        ["rightMitten"] = () => Glove(Red),
        ["luggageTag"] = Tag, ["keyRusty"] = Key,

        ["dynamite"] = Dynamite, ["hamperDulcie"] = Basket, ["luckyDipSmall"] = () => Parcel(Hex(0x8A6CC0), Gold),
        ["luckyDipBig"] = () => Parcel(Hex(0xE2604A), Gold),
        ["shipInABottle"] = ShipInBottle, ["invisibleHat"] = () => OpenBox(), ["bridgeDeed"] = Scroll, ["bottledMoon"] = () => Bottle(Hex(0xFFF1B8)),
        ["yachtUmbrella"] = Yacht,
        ["bagCanvas"] = () => Satchel(Hex(0xD9C08A)), ["bagTravel"] = () => Suitcase(Hex(0x8A5030)), ["backLuggage"] = () => Suitcase(Hex(0x3F8F86)),
        ["curioLetterR"] = LetterR, ["curioLastWord"] = Scroll, ["curioHalfHour"] = Hourglass, ["curioThirdVerse"] = Note, ["curioRemote"] = Remote,
        ["curioLeftSlipper"] = Slipper,
        ["curioFirstPlace"] = Medal, ["curioMondays"] = () => Jar(Hex(0x7F8FA6)),
        ["curioPlotTwist"] = () => Spoon(Hex(0xB8A9C9)), ["curioShortcut"] = () => Page(false),

        ["swordRusty"] = () => Sword(Hex(0xB59A86), Hex(0x7C4D2A)), ["swordCopper"] = () => Sword(_copper, Hex(0x7C4D2A)),
        ["swordIron"] = () => Sword(_steel, Gold), ["swordGreat"] = Oar,
        ["swordLamplight"] = () => Sword(Hex(0xFFE7A0), Hex(0x2F9C95)), ["bowTwig"] = () => Bow(Wood), ["bowComposite"] = () => Bow(_steel),
        ["bowLamplight"] = () => Bow(Gold),
        ["staffMop"] = Mop, ["staffCoral"] = () => Staff(Hex(0xE98BA4)), ["staffLamplight"] = () => Staff(Ink.Lamp),
        ["hoeOld"] = () => Hoe(Hex(0x8B8078)), ["hoeCopper"] = () => Hoe(_copper), ["hoeIron"] = () => Hoe(_steel), ["canTin"] = () => Can(Hex(0x9FB4BF)),
        ["canCopper"] = () => Can(_copper),
        ["canIron"] = () => Can(Hex(0x5FA9CE)), ["sickleOld"] = () => Sickle(Hex(0x8B8078)), ["sickleCopper"] = () => Sickle(_copper),
        ["shovelOld"] = () => Shovel(Hex(0x8B8078)),
        ["copperAxe"] = () => Axe(_copper), ["ironAxe"] = () => Axe(_steel), ["copperPickaxe"] = () => Pickaxe(_copper),
        ["ironPickaxe"] = () => Pickaxe(_steel), ["hammerOld"] = Hammer,

        ["armorCloth"] = () => Jumper(Hex(0x7DB249), Hex(0xFFF4DC)),
        ["armorLeather"] = () => Jumper(Hex(0xA66C3B), Gold), ["armorIron"] = () => Jumper(_steel, Iron),
        ["armorSwift"] = () => Jumper(Hex(0x3D6FA8), Gold), ["armorLamplight"] = () => Jumper(Hex(0x2F9C95), Ink.Lamp),
        ["sakuraOutfit"] = () => Jumper(Blossom, BlossomSun),
        ["costumeRaincoat"] = () => Jumper(Hex(0xF6C83A), Hex(0xD99A1C)), ["costumePillow"] = () => Jumper(Hex(0xF3EBDD), Hex(0xB9D4E4)),
        ["headStraw"] = () => Hat(Hex(0xF0CB74), Red), ["headBucket"] = Bucket, ["headGnomeCap"] = Cone, ["headKeeper"] = () => Hat(Hex(0x2F7F7A), Gold),
        ["headEvilHornOrange"] = Horns,
        ["headTeapot"] = Teapot, ["headNothing"] = () => Hat(Dark, Red), ["accScarf"] = Scarf, ["accThermos"] = Thermos,
        ["backBananaLeaves"] = () => Wings(Hex(0x8CC152), Hex(0x5C9A48)), ["backPinkWings"] = () => Wings(Hex(0xFBC6D4), Hex(0xE98BA4)),
        ["backPhantomWings"] = () => Wings(Hex(0x8C7BB8), Hex(0x5A4A86)),
        ["backMythicalWingsBlue"] = () => Wings(Hex(0x7CC8EC), Hex(0x2F7FB0)),

        ["carrotSeed"] = () => Seeds("carrot"), ["wheatSeed"] = () => Seeds("wheat"), ["turnipSeed"] = () => Seeds("turnip"),
        ["cabbageSeed"] = () => Seeds("cabbage"), ["tomatoSeed"] = () => Seeds("tomato"), ["sockSeed"] = () => Seeds("oddSock"),
        ["strawberrySeed"] = () => Seeds("strawberry"), ["pumpkinSeed"] = () => Seeds("pumpkin"),
        ["pineappleSeed"] = () => Seeds("pineapple"), ["bulbSeed"] = () => Seeds("lightBulb"),

        ["theBun"] = () => Bun(isButtered: true), ["crate"] = Crate, ["mailbox"] = Mailbox,
        ["chestOak"] = Props.Chest, ["lampPost"] = Props.Lamp, ["fenceWood"] = Props.FencePiece, ["signWood"] = Props.Signpost, ["campfireKit"] = Campfire,
        ["benchGarden"] = Bench,
        ["scarecrow"] = Scarecrow, ["workbenchOak"] = Workbench, ["binTrash"] = Bin,
        ["bowlPet"] = PetBowl, ["beeHive"] = Hive, ["farmPlot"] = () => Fields.Soil(false),
    };

    /// <summary>
    /// A live view of the table's keys, in no order a caller should count on. These are ids and not
    /// distinct models: bridgeDeed and curioLastWord, for example, both lead to Scroll.
    /// </summary>
    public static IEnumerable<string> Names => _models.Keys;

    /// <summary>
    /// The builder is passed on as a function and is not run by this line. The lookup is
    /// case-sensitive; a missing id falls back to Unknown, while a null id throws. Ids that share a
    /// builder still go out under names of their own, such as "thing bridgeDeed" and "thing
    /// curioLastWord".
    /// </summary>
    public static Mesh Find(string item) => Kit.Mesh($"thing {item}", _models.GetValueOrDefault(item, Unknown));

    /// <summary>
    /// A cube with sides of 1.2, about as large as the other models, so that an item without an
    /// entry still shows up as something.
    /// </summary>
    private static Shape Unknown() => new Shape(1).Box(0, 0, 0, 1.2f, 1.2f, 1.2f, Hex(0xB9A58A), .12f);

    /// <summary>
    /// Adds a ring of leaves that all spring from (0, y, 0) and returns the same shape for
    /// chaining. They land in whatever placement the shape has at that moment, which is how the
    /// tops of the leaning carrot and turnip lean with them. A count of zero adds nothing.
    /// </summary>
    private static Shape Leaves(Shape s, float y, int count, float length, float width, float lean = 24)
    {
        // Even and odd leaves take different greens, so neighbours can be told apart; with an odd
        // count the last leaf and the first share a tone.
        for (int i = 0; i < count; i++)
        {
            // The angle spreads the leaves evenly round the axis, and .4 turns the whole ring a
            // little. Lean, in degrees, only sets how far the tip goes out, while the rise stays
            // the full length. For the carrot, with length .85 and lean 24, the tip is .85 up and
            // about .35 out, so a larger lean also makes the leaf longer.
            float a = i * Tau / count + .4f, out0 = Sin(lean * PI / 180) * length;
            var tip = V(Sin(a) * out0, y + length, Cos(a) * out0);
            // Points outwards, but tipped up and towards +z. The fixed .6 in y keeps the vector
            // from having zero length, so Normalize has something to work on.
            var outside = Vector3.Normalize(V(Sin(a), .6f, Cos(a) + .6f));
            // Each leaf is laid down twice with opposite facing vectors, so that it has a front on
            // both sides.
            foreach (int face in (int[])[1, -1])
                s.Leaf(V(0, y), tip, width, outside * face, i % 2 == 0 ? _green : _deepGreen, i % 2 == 0 ? _green * 1.15f : _green);
        }
        return s;
    }

    /// <summary>
    /// Lathe pairs read as (radius, height), and a radius of 0 closes the profile on the axis. The
    /// rim reaches .13 and the field lies at .07; the five-sided boss in the middle rises to .16,
    /// just above the rim. The coin is modelled lying flat and At tips it up by 74 degrees to show
    /// its face.
    /// </summary>
    private static Shape Coin(Vector3 colour) => new Shape(2).At(0, 0, 0, 0, 74, -16)
        .Lathe(colour * .85f, colour * 1.08f, 18, 1, (0, -.13f), (.88f, -.13f), (.88f, .13f), (.7f, .13f), (.66f, .07f), (0, .07f))
        .Lathe(colour * 1.1f, colour * 1.2f, 5, 1, (.36f, .07f), (.3f, .16f), (0, .16f));

    /// <summary>
    /// The outline steps in from 1 to .88 at half height on both short ends, which makes the
    /// notches of a ticket. The pale panel and the seal are separate thin parts set slightly
    /// forward, so that they are not buried in the plate.
    /// </summary>
    private static Shape Ticket(Vector3 colour) => new Shape(3).At(0, 0, 0, 10, 0, 14)
        .Plate(
            .08f, colour, colour * .8f, P(-1, -.5f), P(-1, -.15f), P(-.88f, 0), P(-1, .15f),
            P(-1, .5f), P(1, .5f), P(1, .15f), P(.88f, 0), P(1, -.15f), P(1, -.5f))
        .Box(-.1f, 0, .05f, 1.1f, .62f, .03f, _paper, .01f).Ball(-.1f, 0, .08f, .18f, .18f, .03f, colour * .8f);

    /// <summary>
    /// Three logs, two below and one on top. A lathe stands upright by itself, so the roll of 90
    /// degrees lays it down.
    /// </summary>
    private static Shape Log()
    {
        var s = new Shape(4);
        // At replaces the former placement and does not add to it, so the logs do not drift from
        // one turn of the loop to the next. The two extra profiles are pale discs that close the
        // ends at .95 and -.95, where the bark profile is open.
        foreach (var (x, y, z) in ((float, float, float)[])[(0, -.42f, .36f), (0, -.42f, -.4f), (.05f, .2f, 0)])
            s.At(x, y, z, 18, 0, 90).Lathe(Wood, Wood * 1.05f, 9, 1, (.33f, -.95f), (.37f, 0), (.34f, .95f))
                .Lathe(WoodPale, WoodPale, 9, 1, (.34f, .95f), (0, .96f)).Lathe(WoodPale, WoodPale, 9, 1, (0, -.96f), (.33f, -.95f));
        return s;
    }

    /// <summary>
    /// Ore builds on this shape as well, so a change to the size or place of the large stone also
    /// moves the ground under the metal flecks there.
    /// </summary>
    private static Shape Stones(Vector3 colour) => new Shape(5).Ball(-.2f, -.1f, 0, .85f, .66f, .75f, colour * .85f, colour * 1.1f, 7)
        .Ball(.66f, -.4f, .45f, .42f, .35f, .4f, colour, colour * 1.2f, 6).Chisel(.8f);

    /// <summary>
    /// A coil with six leaves along it.
    /// </summary>
    private static Shape Vine()
    {
        var s = new Shape(6);
        // The 26 points step by .55 radians, which comes to a little over two turns. Meanwhile the
        // radius shrinks from .72 to .57 and the height climbs from -.5 to .375, so the coil
        // narrows towards the top and does not run into itself.
        s.Tube(_deepGreen, _green, 6,
            [.. Enumerable.Range(0, 26).Select(i => (V(Sin(i * .55f) * (.72f - i * .006f), -.5f + i * .035f, Cos(i * .55f) * (.72f - i * .006f)), .09f))]);
        // The step of 1.1 radians is twice that of the coil, so leaf i stands at the same angle as
        // coil point 2i. Changing one step without the other pulls leaves and stem apart.
        for (int i = 0; i < 6; i++)
            s.Leaf(V(Sin(i * 1.1f) * .7f, -.3f + i * .12f, Cos(i * 1.1f) * .7f), V(Sin(i * 1.1f) * 1.1f, -.1f + i * .12f, Cos(i * 1.1f) * 1.1f), .3f,
                V(0, .6f, .8f), _green, _green * 1.2f);
        return s;
    }

    /// <summary>
    /// Takes the grey stones and sets metal into them.
    /// </summary>
    private static Shape Ore(Vector3 colour)
    {
        var s = Stones(Hex(0x8D8FA0));
        // The flecks have positive z, so they sit on the front. They are placed by hand against
        // the large stone of Stones and need moving if that ball changes.
        foreach (var (x, y, z, r) in ((float, float, float, float)[])[(-.35f, .3f, .5f, .24f), (.15f, .05f, .68f, .2f), (-.65f, -.1f, .45f, .18f),
            (.5f, -.25f, .78f, .16f), (0, .5f, .2f, .2f)])
            s.Ball(x, y, z, r, r, r, colour, colour * 1.25f, 5);
        return s.Chisel(.5f);
    }

    /// <summary>
    /// Two bars side by side and a third across them. The yaw values of 8, -6 and 12 are small on
    /// purpose of looking stacked by hand; the 90 added to them turns the long side of the box.
    /// </summary>
    private static Shape Bars(Vector3 colour)
    {
        var s = new Shape(7);
        foreach (var (x, y, z, yaw) in ((float, float, float, float)[])[(-.42f, -.35f, 0, 8), (.42f, -.35f, .05f, -6), (0, .12f, 0, 12)])
            s.At(x, y, z, yaw + 90).Box(0, 0, 0, 1.5f, .42f, .62f, colour, .06f, .82f);
        return s;
    }

    /// <summary>
    /// Three crystals from one profile on a bed of rock. Only the size differs: the middle one is
    /// 1.75 long, the one scaled by .68 about 1.19.
    /// </summary>
    private static Shape Crystal(Vector3 colour)
    {
        var s = new Shape(8).Ball(0, -.72f, 0, .8f, .3f, .6f, Hex(0x8D8FA0), Hex(0xB9BBCB), 7);
        // Glow applies to parts added from here on. The rock is already in place and stays dull,
        // and the value goes back to 0 after the crystals so that nothing added later shines.
        s.Glow = .25f;
        foreach (var (x, tilt, size) in ((float, float, float)[])[(0, -4, 1), (.42f, -26, .68f), (-.42f, 24, .74f)])
            s.At(x, -.75f, .1f, 20, 0, tilt, size).Lathe(colour * .8f, colour * 1.35f, 6, 1, (.2f, 0), (.34f, .35f), (.32f, 1.2f), (0, 1.75f));
        s.Glow = 0;
        return s.Chisel(.9f);
    }

    /// <summary>
    /// The layers are stepped in depth to keep their faces apart. The frame's front lies at .07,
    /// the glass at .10 and the two crossing bars at .14, half of each depth added to its centre.
    /// </summary>
    private static Shape Pane() =>
        new Shape(9).At(0, 0, 0, 18).Box(0, 0, 0, 1.5f, 1.5f, .14f, WoodPale, .04f).Box(0, 0, .02f, 1.22f, 1.22f, .16f, Hex(0xCDEBF2), .02f)
            .Box(0, 0, .06f, .1f, 1.3f, .16f, WoodPale, .02f).Box(0, 0, .06f, 1.3f, .1f, .16f, WoodPale, .02f);

    /// <summary>
    /// A ball wound with five rings of thread, with a loose end lying beside it.
    /// </summary>
    private static Shape Yarn(Vector3 colour)
    {
        var s = new Shape(10).Ball(0, 0, 0, .78f, .74f, .78f, colour * .85f, colour * 1.1f);
        for (int k = 0; k < 5; k++)
        {
            // Each ring is first laid out in the xy plane and then turned as a whole, so the
            // windings cross at different angles. The shift (k - 2) * .13 runs from -.26 to .26
            // and keeps them from sharing one centre.
            var turn = Shape.Turn(k * 40, k * 55, 0);
            // There are 17 points for 16 steps, so the last falls on the first and the ring
            // closes. The thread's centre runs at about .8 round a ball of .78, which leaves part
            // of it standing out.
            s.Tube(colour * 1.1f, colour * 1.2f, 5,
                [.. Enumerable.Range(0, 17)
                    .Select(i => (Vector3.Transform(V(Sin(i * Tau / 16) * .8f, Cos(i * Tau / 16) * .78f, (k - 2) * .13f), turn), .055f))]);
        }
        return s.Tube(colour, colour, 5, (V(.4f, -.7f, .3f), .05f), (V(.9f, -.78f, .5f), .05f), (V(1.2f, -.76f, .2f), .05f));
    }

    /// <summary>
    /// One tube runs down the leg, round the heel and into the toe. The stripes are short tubes
    /// over the same axis and must be a little wider than the leg beneath them, .37 against about
    /// .34 at the top, or they would vanish inside it.
    /// </summary>
    private static Shape Sock(Vector3 colour, Vector3 stripe) => new Shape(11).At(.1f, 0, 0, 0, 0, -8)
        .Tube(colour, colour, 10, (V(0, .95f), .3f), (V(0, .9f), .34f), (V(0, .2f), .32f), (V(.05f, -.35f), .34f), (V(.35f, -.62f), .34f),
            (V(.8f, -.68f), .28f), (V(.98f, -.66f), .1f))
        .Tube(stripe, stripe, 10, (V(0, .98f), .36f), (V(0, .72f), .37f)).Tube(stripe, stripe, 10, (V(0, .45f), .345f), (V(0, .28f), .335f))
            .Ball(.92f, -.66f, 0, .2f, .26f, .26f, stripe)
            .Ball(0, .95f, 0, .34f, .03f, .34f, stripe * .5f);      // the dark in it

    /// <summary>
    /// The bowl is a ball flattened to .12 in depth, and the handle ends at .35, inside the bowl's
    /// lower edge at .26, so the two join without a gap.
    /// </summary>
    private static Shape Spoon(Vector3 colour) => new Shape(12).At(0, 0, 0, 10, 0, -38)
        .Tube(colour, colour * 1.1f, 7, (V(0, -1.1f), .1f), (V(0, -.6f), .06f), (V(0, .35f), .06f))
        .Ball(0, .72f, 0, .34f, .46f, .12f, colour * .9f, colour * 1.15f);

    /// <summary>
    /// A disc with a raised rim: the edge reaches .16 and the middle lies at .06.
    /// </summary>
    private static Shape Button(Vector3 colour)
    {
        var s = new Shape(13).At(0, 0, 0, 0, 74, -14)
            .Lathe(colour * .85f, colour * 1.1f, 16, 1, (0, -.12f), (.85f, -.1f), (.9f, .05f), (.78f, .16f), (.66f, .06f), (0, .06f));
        // The holes are not cut. They are flat dark balls centred at .07, just above the middle of
        // the disc, so only their upper part shows.
        foreach (var (x, z) in ((float, float)[])[(-.2f, -.2f), (.2f, -.2f), (-.2f, .2f), (.2f, .2f)])
            s.Ball(x, .07f, z, .11f, .05f, .11f, colour * .4f, null, 7);
        return s;
    }

    /// <summary>
    /// The short second tube starts at (-.4, .2), a point of the long one, which makes the joint.
    /// Moving that point means changing both.
    /// </summary>
    private static Shape Rib() => new Shape(14).Tube(Iron, _steel, 6, (V(-.9f, -.6f), .06f), (V(-.4f, .2f), .06f), (V(.2f, .55f), .055f), (V(.9f, .5f), .04f))
        .Tube(Iron, Iron, 6, (V(-.4f, .2f), .05f), (V(.1f, -.3f), .05f)).Ball(.92f, .5f, 0, .09f, .09f, .09f, Gold, null, 7);

    /// <summary>
    /// The liquid ends at radius .66 and height 0, and the glass above starts with the same pair
    /// and the same 14 sides, so the two profiles meet edge to edge. The cork starts at .68, below
    /// the lip at .72, and therefore looks pushed in.
    /// </summary>
    private static Shape Bottle(Vector3 liquid)
    {
        var s = new Shape(15).At(0, -.1f, 0, 15, 0, -12).Lathe(liquid * .85f, liquid * 1.1f, 14, 1, (0, -.9f), (.5f, -.88f), (.72f, -.5f), (.66f, 0));
        return s.Lathe(Hex(0xDDEFF2), Hex(0xDDEFF2), 14, 1, (.66f, 0), (.28f, .38f), (.24f, .62f), (.34f, .72f))
            .Lathe(WoodPale, WoodPale, 9, 1, (.25f, .68f), (.3f, .98f), (0, 1)).Ball(.2f, -.25f, .6f, .1f, .16f, .06f, Vector3.One, null, 7);
    }

    /// <summary>
    /// One sheet with two uses: a picture of two faces over a strip of green, or lines of writing.
    /// The picture returns early, so it gets no writing.
    /// </summary>
    private static Shape Page(bool isPicture)
    {
        var s = new Shape(16).At(0, 0, 0, 14, 0, -8)
            .Plate(.05f, _paper, _paper * .85f, P(-.68f, -.9f), P(-.2f, -.86f), P(.25f, -.94f), P(.68f, -.84f), P(.7f, .9f), P(-.66f, .92f));
        if (isPicture)
            return s.Box(0, .1f, .04f, 1.05f, 1.2f, .03f, Hex(0x9CC7DB), .01f).Ball(-.2f, .05f, .06f, .2f, .2f, .03f, Skin)
                .Ball(.22f, 0, .06f, .2f, .2f, .03f, SkinTan).Box(0, -.32f, .06f, .95f, .3f, .03f, _green, .01f);
        // The third and sixth lines are shorter, like the end of a paragraph. A width of .75
        // centred at -.12 begins at -.495, next to the -.5 where the full lines begin, so the left
        // margin stays straight.
        for (int i = 0; i < 6; i++)
            s.Box(i % 3 == 2 ? -.12f : 0, .62f - i * .22f, .04f, i % 3 == 2 ? .75f : 1, .06f, .02f, Hex(0x8A6B4E), .005f);
        return s;
    }

    /// <summary>
    /// A ball that is broader below than above, with a small white highlight.
    /// </summary>
    private static Shape Jelly()
    {
        var s = new Shape(17);
        s.Glow = .12f;
        // The last argument reshapes the ball point by point. The width factor is 1 - .15 * Y, so
        // it is .85 where Y is 1 and 1.15 where Y is -1, which makes the jelly sag. Glow is on for
        // this part only.
        s.Ball(0, 0, 0, .8f, .68f, .8f, Slime * .8f, SlimeSun, 14, u => V(u.X * (1 - .15f * u.Y), u.Y, u.Z * (1 - .15f * u.Y)));
        s.Glow = 0;
        return s.Ball(-.25f, .35f, .55f, .14f, .1f, .08f, Vector3.One, null, 7);
    }

    /// <summary>
    /// Seven cells, one in the middle and six round it, with a flat drop of honey in each.
    /// </summary>
    private static Shape Honeycomb()
    {
        var s = new Shape(18).At(0, 0, 0, 14, -30, 0);
        // The corners lie .38 from the centre, which makes a cell about .66 across its flat sides.
        // The centres are about .72 apart, so a narrow groove remains between the cells; a larger
        // corner radius would close it.
        foreach (var (x, y) in ((float, float)[])[(0, 0), (.62f, .36f), (-.62f, .36f), (.62f, -.36f), (-.62f, -.36f), (0, .72f), (0, -.72f)])
            s.Plate(.36f, Hex(0xF2A93A), Hex(0xC97A1E), [.. Enumerable.Range(0, 6).Select(i => P(x + Cos(i * Tau / 6) * .38f, y + Sin(i * Tau / 6) * .38f))])
                .Ball(x, y, .16f, .24f, .24f, .08f, Hex(0xFFD873), null, 8);
        return s;
    }

    /// <summary>
    /// The cap's profile starts at radius .25 and height 0, inside the stem that goes up to .1, so
    /// no gap shows between them. The spots lie on the front of the cap.
    /// </summary>
    private static Shape Mushroom()
    {
        var s = new Shape(19).At(0, -.15f, 0, 0, 0, -10).Lathe(Hex(0xF0DDBC), Hex(0xF8EBD2), 10, 1, (0, -.8f), (.36f, -.78f), (.26f, -.3f), (.3f, .1f))
            .Lathe(Hex(0xD9503F), Hex(0xE87260), 14, 1, (.25f, 0), (.9f, -.05f), (.82f, .35f), (.45f, .72f), (0, .82f));
        foreach (var (x, y, z) in ((float, float, float)[])[(.12f, .66f, .42f), (-.5f, .42f, .5f), (.6f, .3f, .5f)])
            s.Ball(x, y, z, .15f, .13f, .13f, Cream, null, 7);
        return s;
    }

    /// <summary>
    /// A mitten: one flattened ball for the hand, a bent tube for the thumb and a pale cuff. The
    /// thumb and the cuff end with a radius of 0, which closes the tube.
    /// </summary>
    private static Shape Glove(Vector3 colour) => new Shape(20).At(0, 0, 0, 10, 0, -12).Ball(0, .1f, 0, .55f, .72f, .3f, colour * .85f, colour * 1.1f)
        .Tube(colour, colour * 1.1f, 9, (V(.35f, -.1f), .2f), (V(.68f, .18f), .2f), (V(.78f, .38f), .12f), (V(.8f, .43f), 0))
        .Tube(Cream, Cream, 12, (V(0, -.82f), .36f), (V(0, -.55f), .42f), (V(0, -.4f), 0));

    /// <summary>
    /// A loose tuft without a solid core of its own, in two greens.
    /// </summary>
    private static Shape Moss() => new Shape(21).Foliage(V(0, -.1f), .75f, _deepGreen, Hex(0xA9CF5A), 60, .34f);

    /// <summary>
    /// Chisel comes before the brim is added, and the brim is a separate ring round the shell at
    /// about the height where the shell is widest.
    /// </summary>
    private static Shape Helmet() => new Shape(22).Ball(0, 0, 0, .85f, .62f, .85f, Hex(0x6F8F5A), Hex(0xA9C67E), 9).Chisel(.7f)
        .Lathe(Hex(0xC9A05A), Hex(0xE0BC76), 14, 1, (.86f, -.2f), (.98f, -.24f), (.98f, -.1f), (.86f, -.06f));

    /// <summary>
    /// Wax, a golden dish and a wick, and then the flame.
    /// </summary>
    private static Shape Candle()
    {
        var s = new Shape(23).Lathe(Hex(0xE8D8B8), Cream, 12, 1, (0, -.8f), (.5f, -.8f), (.46f, .1f), (.3f, .18f), (0, .1f))
            .Lathe(Gold * .8f, Gold, 14, 1, (0, -.92f), (.85f, -.92f), (.9f, -.78f), (.5f, -.76f)).Tube(Dark, Dark, 5, (V(0, .1f), .04f), (V(0, .32f), .04f));
        // Set only after wax, dish and wick are in place, so the flame alone shines. It is not set
        // back because nothing follows; a part added after the flame would glow too.
        s.Glow = 1;
        return s.Lathe(Hex(0xF79A3A), Hex(0xFFE79A), 9, 1, (0, .28f), (.16f, .45f), (.1f, .7f), (0, .95f));
    }

    /// <summary>
    /// The outline is waisted at height 0, where it narrows from .6 to .3 on each side, and it is
    /// the same left and right.
    /// </summary>
    private static Shape Tooth() => new Shape(24)
        .Plate(.3f, _steel, Iron, P(-.5f, .8f), P(-.6f, .2f), P(-.3f, 0), P(-.34f, -.8f), P(.34f, -.8f), P(.3f, 0), P(.6f, .2f), P(.5f, .8f))
        .Ball(0, .4f, .14f, .18f, .18f, .06f, Iron, null, 8);

    /// <summary>
    /// The 21 points make 20 steps, and the last point falls on the first, which closes the ring.
    /// With a path radius of .7 and a thickness of .2 the hole has a radius of about .5.
    /// </summary>
    private static Shape Ring(Vector3 colour) => new Shape(25).At(0, 0, 0, 20, 70, 0)
        .Tube(colour * .9f, colour * 1.1f, 9, [.. Enumerable.Range(0, 21).Select(i => (V(Sin(i * Tau / 20) * .7f, 0, Cos(i * Tau / 20) * .7f), .2f))]);

    /// <summary>
    /// The root is made first and passed to Leaves, which adds the green in the same leaning
    /// placement. The leaves start at .56, just under the crown at .62, so their ends are hidden.
    /// </summary>
    private static Shape Carrot() => Leaves(new Shape(26).At(-.1f, -.1f, 0, 0, 10, -38)
        .Lathe(Hex(0xE87C26), Hex(0xF7A346), 11, 1, (0, -1.15f), (.13f, -.85f), (.24f, -.35f), (.33f, .1f), (.4f, .42f), (.3f, .6f), (0, .62f)),
        .56f, 6, .85f, .26f);

    /// <summary>
    /// White below and purple above. Both profiles contain the pair (.68, .05), and that shared
    /// ring is the line where the colour changes.
    /// </summary>
    private static Shape Turnip() => Leaves(new Shape(27).At(0, -.2f, 0, 0, 0, -16)
        .Lathe(Hex(0xF7EBDD), Hex(0xF2D9DC), 12, 1, (0, -.95f), (.08f, -.6f), (.5f, -.3f), (.68f, .05f))
        .Lathe(Hex(0xC76C9B), Hex(0xB5568A), 12, 1, (.68f, .05f), (.55f, .38f), (0, .52f)), .42f, 6, .95f, .36f);

    /// <summary>
    /// Three ears tied with a band.
    /// </summary>
    private static Shape Wheat()
    {
        var s = new Shape(28);
        for (int k = -1; k <= 1; k++)
        {
            // k is -1, 0 or 1: the outer stalks lean 19 degrees to either side, while the middle
            // one stands straight and .15 further forward, so the ears fan out.
            s.At(k * .12f, -1.1f, k == 0 ? .15f : 0, 0, 0, -k * 19).Tube(Hex(0xC99632), Hex(0xD9A63C), 5, (V(0), .04f), (V(0, 1.2f), .04f));
            // Six pairs of grains climb from 1.08 to 1.93, the lowest overlapping the end of the
            // stalk at 1.2. The single grain at 2.15 finishes the ear.
            for (int i = 0; i < 6; i++)
                foreach (int side in (int[])[-1, 1])
                    s.Ball(side * .12f, 1.08f + i * .17f, 0, .11f, .18f, .12f, Hex(0xEDB93D), Hex(0xF8D468), 7);
            s.Ball(0, 2.15f, 0, .1f, .2f, .1f, Hex(0xF8D468), null, 7);
        }
        // The placement has to be set anew here, or the band would lean with the last stalk.
        return s.At(0, -.55f, .05f).Lathe(Red, Red, 10, 1, (.24f, -.09f), (.27f, 0), (.24f, .09f));
    }

    /// <summary>
    /// A pale heart with seven outer leaves leaning against it.
    /// </summary>
    private static Shape Cabbage()
    {
        var s = new Shape(29).Ball(0, 0, 0, .7f, .66f, .7f, Hex(0x9CCB6A), Hex(0xD5EBA2));
        for (int i = 0; i < 7; i++)
        {
            // At takes degrees while Sin and Cos take radians, hence the a * 180 / PI. The same
            // angle both places the leaf and turns it, so its flat side follows the heart all the
            // way round.
            float a = i * Tau / 7;
            s.At(Sin(a) * .42f, -.2f, Cos(a) * .42f, a * 180 / PI, -30, 0).Ball(0, 0, 0, .52f, .5f, .14f, Hex(0x6FA63E), Hex(0xA9D46A), 9);
        }
        return s;
    }

    /// <summary>
    /// Tomato and apple share body and stem and differ in the green. For the apple the tip of the
    /// stem bends .06 aside.
    /// </summary>
    private static Shape Fruit(Vector3 colour, Vector3 leaf, bool isApple = false)
    {
        var s = new Shape(30).At(0, -.1f, 0)
            .Lathe(colour * .85f, colour * 1.1f, 14, 1, (0, -.66f), (.38f, -.7f), (.74f, -.33f), (.84f, .1f), (.66f, .5f), (.28f, .6f), (0, .46f));
        s.Tube(Wood, Wood, 6, (V(0, .5f), .05f), (V(isApple ? .06f : 0, .86f), .05f));
        // The apple gets one leaf at the stem and is finished here; the five sepals below are for
        // the other fruit.
        if (isApple)
            return s.Leaf(V(.05f, .72f), V(.65f, .95f, .1f), .34f, V(0, .5f, .9f), leaf, leaf * 1.2f);
        // 1.257 is about a fifth of a full turn in radians, so the count of 5 and this step belong
        // together.
        for (int i = 0; i < 5; i++)
            s.Leaf(V(0, .56f), V(Sin(i * 1.257f) * .52f, .5f, Cos(i * 1.257f) * .52f), .24f, Vector3.UnitY, leaf, leaf * 1.2f);
        return s;
    }

    /// <summary>
    /// The body narrows to a point at the bottom, and its seeds are small balls set on the flank.
    /// </summary>
    private static Shape Strawberry()
    {
        var s = new Shape(31).At(0, -.05f, 0, 0, 10, -14)
            .Lathe(Hex(0xC9283E), Hex(0xE8505A), 12, 1, (0, -.95f), (.3f, -.7f), (.62f, -.1f), (.68f, .3f), (.45f, .55f), (0, .6f));
        for (int i = 0; i < 14; i++)
        {
            // A step of 2.4 radians is close to the golden angle, so the seeds do not line up in
            // columns. The radius grows with the height to follow the body: .34 at y = -.6 for the
            // first seed, about .72 at y = .31 for the last.
            float a = i * 2.4f, y = -.6f + i * .07f, r = .3f + (y + .7f) * .42f;
            s.Ball(Sin(a) * r, y, Cos(a) * r, .045f, .07f, .045f, Hex(0xFFE08A), null, 5);
        }
        // A lean of 66 puts the tips about .24 out for a rise of .26, so this crown spreads much
        // wider for its size than the carrot's green.
        return Leaves(s, .5f, 7, .26f, .3f, 66);
    }

    /// <summary>
    /// The ribs come from eight overlapping balls in a ring, not from one body with grooves.
    /// </summary>
    private static Shape Pumpkin()
    {
        var s = new Shape(32).At(0, -.15f, 0, 12);
        for (int i = 0; i < 8; i++)
        {
            float a = i * Tau / 8;
            // The two tones alternate, which comes out evenly only because the number of balls is
            // even.
            s.Ball(Sin(a) * .42f, 0, Cos(a) * .42f, .5f, .62f, .5f, Hex(0xE27A24), i % 2 == 0 ? Hex(0xF5A04A) : Hex(0xF2943A), 10);
        }
        return s.Tube(_deepGreen, _green, 7, (V(0, .5f), .17f), (V(.04f, .8f), .1f), (V(.16f, .98f), .13f))
            .Leaf(V(.1f, .6f, .1f), V(.75f, .7f, .5f), .5f, Vector3.UnitY, _green, _green * 1.15f);
    }

    /// <summary>
    /// An egg-shaped body covered with forty small knobs, and two rings of leaves on top.
    /// </summary>
    private static Shape Pineapple()
    {
        var s = new Shape(33).Ball(0, -.3f, 0, .55f, .72f, .55f, Hex(0xD9942B), Hex(0xF4C04E), 10);
        for (int i = 0; i < 40; i++)
        {
            // Spreads the knobs evenly over a sphere. The half added to i keeps y between .975 and
            // -.975, so no knob sits on a pole and the root is never taken of a negative number.
            // For i = 0, y is .975 and flat about .22. The next line stretches the sphere to the
            // size of the body.
            float y = 1 - 2 * (i + .5f) / 40, a = i * 2.39996f, flat = Sqrt(1 - y * y);
            s.Ball(Sin(a) * flat * .56f, -.3f + y * .72f, Cos(a) * flat * .56f, .09f, .09f, .09f, Hex(0xC77F22), Hex(0xF7D06A), 5);
        }
        // The inner call runs first and adds seven short leaves that lean 38 degrees; the outer
        // one adds five longer, steeper leaves in the middle. Both return the same shape.
        return Leaves(Leaves(s, .32f, 7, .62f, .2f, 38), .35f, 5, .8f, .18f, 12);
    }

    /// <summary>
    /// The metal cap ends at radius .3 and height -.4, where the glass begins. Glow is switched on
    /// between the two, so the cap stays dull.
    /// </summary>
    private static Shape Bulb()
    {
        var s = new Shape(34).At(0, -.05f, 0, 0, 0, -14).Lathe(Iron, _steel, 10, 1, (0, -.95f), (.22f, -.9f), (.3f, -.8f), (.3f, -.4f));
        s.Glow = .7f;
        s.Lathe(Hex(0xFFE9A8), Hex(0xFFF7DC), 14, 1, (.3f, -.4f), (.42f, -.1f), (.68f, .3f), (.6f, .7f), (.3f, .92f), (0, .98f));
        s.Glow = 0;
        return s;
    }

    /// <summary>
    /// The three dark eyes sit close together on the front. Punch starts from this shape and adds
    /// to it in the same upright placement, so an At left standing here would tilt its straw and
    /// flower as well.
    /// </summary>
    private static Shape Coconut() => new Shape(35).Ball(0, 0, 0, .78f, .74f, .78f, Hex(0x6B4630), Hex(0x9A6B48))
        .Ball(-.2f, .35f, .6f, .09f, .09f, .06f, Dark, null, 7).Ball(.12f, .42f, .6f, .09f, .09f, .06f, Dark, null, 7)
        .Ball(-.02f, .2f, .7f, .09f, .09f, .06f, Dark, null, 7);

    /// <summary>
    /// A bent stalk with two withered leaves.
    /// </summary>
    private static Shape Dried()
    {
        var s = new Shape(36)
            .Tube(Hex(0x8A7248), Hex(0xA9905C), 6, (V(-.1f, -.9f), .09f), (V(0, 0), .08f), (V(.25f, .5f), .07f), (V(.7f, .45f), .05f));
        // Both leaves are added twice with opposite facing vectors, so neither is missing from
        // behind.
        foreach (int face in (int[])[1, -1])
            s.Leaf(V(0, .1f), V(-.7f, -.25f, .2f), .3f, V(0, .3f, 1) * face, Hex(0xA9905C), Hex(0xC2A86E))
                .Leaf(V(.2f, .4f), V(.6f, -.1f, .3f), .34f, V(0, .3f, 1) * face, Hex(0x9A814F), Hex(0xB89C60));
        return s;
    }

    private static Shape Bread()
    {
        // A loaf from the tin, risen over its rim, and cut: what is only round and brown could be a potato.
        Vector3 crust = Hex(0xB86A2C), top = Hex(0xE39A4A), crumb = Hex(0xFFF0CC);
        // The yaw of 52 degrees turns the cut end at -x into view.
        var s = new Shape(37).At(0, -.12f, 0, 52, 14, 0).Box(0, -.22f, 0, 1.5f, .66f, .84f, crust, .1f);
        // Three overlapping balls make the risen top, spaced .46 apart within a tin that is 1.5
        // long.
        foreach (float x in (float[])[-.46f, 0, .46f])
            s.Ball(x, .16f, 0, .36f, .36f, .52f, top * .94f, top, 12);
        // The crumb is laid on the end and not cut in: the slab spans -.79 to -.74 while the crust
        // ends at -.75. The flat ball above it does the same for the risen part and is smaller
        // than the top, so a border of crust remains.
        return s.Box(-.765f, -.2f, 0, .05f, .56f, .72f, crumb, .08f).Ball(-.75f, .12f, 0, .07f, .27f, .42f, crumb, null, 12);
    }

    /// <summary>
    /// Two shells with a gap from -.12 to .14, filled by cream. The filling reaches only .8 against
    /// .86 for the shells, so the edges stand over it.
    /// </summary>
    private static Shape Macaron() => new Shape(38).At(0, 0, 0, 0, 14, -10)
        .Lathe(Hex(0xF2A9BC), Hex(0xFBC6D4), 16, 1, (0, .14f), (.86f, .14f), (.82f, .34f), (.5f, .56f), (0, .62f))
        .Lathe(Cream, Cream, 16, 1, (.78f, -.12f), (.8f, 0), (.78f, .14f))
        .Lathe(Hex(0xF2A9BC), Hex(0xE98BA4), 16, 1, (0, -.52f), (.5f, -.5f), (.82f, -.34f), (.86f, -.14f), (0, -.12f));

    /// <summary>
    /// The wall rises to .22 and the soup lies between .08 and .12, which leaves a rim above it.
    /// The soup is a nearly flat disc and needs no depth, since the bowl hides what is below.
    /// </summary>
    private static Shape Bowl(Vector3 soup) => new Shape(39)
        .Lathe(Hex(0xB97C46), Hex(0xE0B27A), 16, 1, (0, -.6f), (.45f, -.6f), (.8f, -.2f), (.95f, .2f), (.88f, .22f), (.8f, .05f))
        .Lathe(soup, soup * 1.08f, 16, 1, (.84f, .08f), (0, .12f)).Ball(.25f, .12f, .25f, .2f, .08f, .2f, soup * 1.25f, null, 8)
        .Ball(-.3f, .12f, .1f, .16f, .07f, .16f, _green, null, 8);

    /// <summary>Hers, and empty.</summary>
    private static Shape PetBowl() => new Shape(39)
        .Lathe(Hex(0x3F7FA6), Hex(0x6FB0D0), 18, 1, (0, -.6f), (.9f, -.6f), (.82f, -.05f), (.7f, -.02f), (.62f, -.3f), (0, -.34f))
        .Ball(0, -.38f, .8f, .12f, .1f, .1f, Cream, null, 8);

    /// <summary>Lies in her bowl.</summary>
    public static Shape PetFood()
    {
        // Measured for PetBowl and in the same coordinates: the outer edge, .68 at height -.12,
        // meets the inner wall of that bowl. A change to the bowl's profile needs the same change
        // here.
        var s = new Shape(40).Lathe(Hex(0x9A6336), Hex(0xB98B5A), 14, 1, (.68f, -.12f), (.4f, .02f), (0, .08f));
        // Nine pieces in a spiral. The root of i keeps the spacing even as the spiral widens:
        // piece 0 lies in the centre and piece 8 about .4 out. The height falls by .012 a piece,
        // which heaps them towards the middle.
        for (int i = 0; i < 9; i++)
            s.Ball(Sin(i * 2.4f) * .14f * Sqrt(i), .06f - i * .012f, Cos(i * 2.4f) * .14f * Sqrt(i), .13f, .1f, .13f,
                i % 3 == 0 ? Hex(0xE2954A) : Hex(0xC98A4B), null, 6);
        return s;
    }

    /// <summary>
    /// The leaf is a lathe rolled onto its side. The second At drops that roll, because the string
    /// is already laid out as a ring in the yz plane round the same lengthwise axis. Its 13 points
    /// close the ring, and its radius of .52 clears the .5 of the roll.
    /// </summary>
    private static Shape Roll() => new Shape(40).At(0, -.1f, 0, 24, 0, 90)
        .Lathe(Hex(0x8FC25A), Hex(0xC4E08E), 12, 1, (0, -.9f), (.42f, -.86f), (.5f, 0), (.42f, .86f), (0, .9f)).At(0, -.1f, 0, 24)
        .Tube(Hex(0xE7D2A0), Hex(0xE7D2A0), 8, [.. Enumerable.Range(0, 13).Select(i => (V(0, Sin(i * Tau / 12) * .52f, Cos(i * Tau / 12) * .52f), .05f))]);

    /// <summary>
    /// The widening at .6 is the crown of the slice. The tomato pieces lie at about z = .16, just
    /// in front of a slice whose half thickness is .12.
    /// </summary>
    private static Shape Toast() => new Shape(41).At(0, 0, 0, 14, -34, 0)
        .Plate(.24f, Hex(0xF0CB8C), Hex(0xB5743A), P(-.75f, -.8f), P(.75f, -.8f), P(.75f, .35f), P(.85f, .6f), P(.6f, .85f), P(-.6f, .85f), P(-.85f, .6f),
            P(-.75f, .35f))
        .Ball(-.25f, .1f, .16f, .34f, .34f, .08f, Hex(0xE2503F), null, 10).Ball(.3f, -.25f, .17f, .34f, .34f, .08f, Hex(0xE8624C), null, 10)
            .Ball(.25f, .45f, .16f, .28f, .28f, .08f, Hex(0xE2503F), null, 10);

    /// <summary>
    /// The caramel starts at radius .62 and height .14, wider and lower than the top of the
    /// pudding, so it seems to run over the edge. The plate is separate and carries the pudding at
    /// -.6.
    /// </summary>
    private static Shape Pudding() => new Shape(42).Lathe(_paper, _paper, 18, 1, (0, -.75f), (1, -.75f), (1.02f, -.62f), (.7f, -.6f))
        .Lathe(Hex(0xF4D27A), Hex(0xFBE6A8), 14, 1, (.72f, -.6f), (.6f, .2f), (.5f, .26f))
        .Lathe(Hex(0xB5641E), Hex(0xD98A2E), 14, 1, (.62f, .14f), (.56f, .32f), (.3f, .4f), (0, .4f));

    /// <summary>
    /// The slice is an outline pointed at one end and given a thickness of .62. The pitch of 90
    /// degrees lays it down, so that thickness becomes the height and its top lies at about .21. A
    /// further At without the pitch then sets the cream at .24, on that top.
    /// </summary>
    private static Shape Cake(Vector3 top, Vector3 side) => new Shape(43).At(0, 0, 0, -24).Plate(.01f, side, side, P(0, 0), P(.01f, 0), P(0, .01f))
        .At(0, -.1f, 0, -24, 90, 0)
        .Plate(.62f, top, side, P(-.85f, -.5f), P(.85f, -.5f), P(.62f, .1f), P(0, 1)).At(0, .24f, 0, -24).Ball(0, .06f, -.2f, .2f, .16f, .2f, Cream, null, 8)
            .Ball(0, .04f, .3f, .14f, .1f, .14f, Cream, null, 8);

    /// <summary>
    /// The layers are stacked by height, and most overlap a little so that no gap opens. The side
    /// counts do the telling apart: 4 sides make a square slice of cheese with corners that stick
    /// out, 9 make an uneven leaf, and 16 make the round bun and meat.
    /// </summary>
    private static Shape Burger() => new Shape(44).Lathe(Hex(0xC97F3A), Hex(0xD9954C), 16, 1, (0, -.7f), (.7f, -.7f), (.82f, -.5f), (.8f, -.36f))
        .Lathe(Hex(0x7A4226), Hex(0x8E5030), 16, 1, (.86f, -.36f), (.9f, -.22f), (.84f, -.1f))
        .Lathe(_green, _green * 1.2f, 9, 1, (.98f, -.1f), (1, -.02f), (.8f, .02f))
        .Lathe(Hex(0xFBCB4F), Hex(0xFFDD78), 4, 1, (.95f, 0), (.92f, .08f), (.7f, .1f))
            .Lathe(Hex(0xD98F45), Hex(0xF0B266), 16, 1, (.84f, .08f), (.86f, .25f), (.6f, .58f), (0, .7f))
            .Ball(.2f, .64f, .3f, .05f, .03f, .08f, Cream, null, 5).Ball(-.25f, .62f, .3f, .05f, .03f, .08f, Cream, null, 5)
            .Ball(0, .58f, .5f, .05f, .03f, .08f, Cream, null, 5);

    /// <summary>
    /// The cream covers the top of the nut at about .6, and the straw starts at .5, beneath it.
    /// </summary>
    private static Shape Punch() => Coconut().Lathe(Cream, Cream, 12, 1, (.5f, .56f), (.42f, .62f), (0, .6f))
        .Tube(Red, Cream, 6, (V(.1f, .5f), .06f), (V(.3f, 1.15f), .06f)).Leaf(V(-.2f, .6f, .1f), V(-.7f, 1.05f, .2f), .4f, V(0, .3f, 1), Blossom, BlossomSun);

    /// <summary>
    /// The flap is wider than the bag, 1.54 against 1.5, and comes further forward, so it lies over
    /// the front. The strap ends at .35 on both sides, inside the body.
    /// </summary>
    private static Shape Satchel(Vector3 colour) => new Shape(45).At(0, -.1f, 0, 14).Box(0, -.15f, 0, 1.5f, 1.15f, .6f, colour, .14f, .9f)
        .Box(0, .12f, .2f, 1.54f, .72f, .4f, colour * .8f, .1f).Box(0, -.12f, .44f, .26f, .24f, .08f, Gold, .04f)
        .Tube(colour * .7f, colour * .7f, 7, (V(-.7f, .35f), .07f), (V(-.5f, .85f), .07f), (V(0, 1.02f), .07f), (V(.5f, .85f), .07f), (V(.7f, .35f), .07f));

    /// <summary>
    /// The string is two boxes through the whole parcel and not a band round it. Each is .04 larger
    /// than the parcel where it shows, so it stands out by .02 on a side. Two flat balls make the
    /// bow.
    /// </summary>
    private static Shape Parcel(Vector3 paper, Vector3 string0) => new Shape(46).At(0, -.05f, 0, 24).Box(0, 0, 0, 1.35f, 1.1f, 1.1f, paper, .05f)
        .Box(0, 0, 0, .2f, 1.14f, 1.14f, string0, .02f).Box(0, 0, 0, 1.39f, 1.14f, .2f, string0, .02f)
        .Ball(-.2f, .66f, 0, .24f, .13f, .12f, string0, null, 8).Ball(.2f, .66f, 0, .24f, .13f, .12f, string0, null, 8);

    /// <summary>
    /// The pages reach x = .63 while the cover ends at .6, so a strip of paper shows on that edge
    /// only. At the spine and at top and bottom they stay inside.
    /// </summary>
    private static Shape Book(Vector3 cover) => new Shape(47).At(0, 0, 0, 28, 0, -10).Box(0, 0, 0, 1.2f, 1.5f, .42f, cover, .05f)
        .Box(.06f, 0, 0, 1.14f, 1.4f, .3f, _paper, .02f).Box(0, 0, .2f, 1.2f, 1.5f, .06f, cover * 1.1f, .03f)
        .Ball(0, .1f, .24f, .24f, .24f, .06f, Gold, null, 9);

    private static Shape Marble(Vector3 colour) => new Shape(48).Ball(0, 0, 0, .8f, .8f, .8f, colour * .7f, colour * 1.2f, 16)
        .Ball(-.28f, .35f, .62f, .16f, .12f, .08f, Vector3.One, null, 8).Ball(.2f, -.1f, .72f, .3f, .1f, .08f, Hex(0xFFD75E), null, 9);

    /// <summary>
    /// The profile goes up the outside, over the lip and down the inside to -.5, which makes a real
    /// hollow. At is set back before the string, whose points are therefore given without the tilt
    /// of the tin.
    /// </summary>
    private static Shape TinPhone() => new Shape(49).At(-.2f, 0, 0, 0, 0, 14)
        .Lathe(Iron, _steel, 14, 1, (0, -.6f), (.5f, -.6f), (.5f, .55f), (.54f, .6f), (.44f, .6f), (.42f, -.5f), (0, -.5f))
        .Lathe(Red, Red, 14, 1, (.515f, -.3f), (.515f, .2f)).At(0, 0, 0)
        .Tube(_paper, _paper, 5, (V(-.1f, -.6f), .03f), (V(.4f, -.9f, .2f), .03f), (V(.8f, -.5f, .2f), .03f), (V(1.05f, .1f), .03f));

    /// <summary>
    /// The red pad reaches below the wooden block, whose underside is at -.73, so the colour shows
    /// beneath it.
    /// </summary>
    private static Shape Stamp() => new Shape(50).At(0, 0, 0, 20, 0, -14).Box(0, -.55f, 0, 1, .36f, .7f, Wood, .05f)
        .Tube(WoodPale, Wood, 9, (V(0, -.4f), .16f), (V(0, .1f), .12f), (V(0, .35f), .28f), (V(0, .62f), .26f), (V(0, .75f), .08f))
        .Box(0, -.76f, 0, .9f, .08f, .6f, Red, .02f);

    /// <summary>
    /// The boiler is a lathe rolled by 90 degrees to lie along the engine. After it the first
    /// placement is repeated in full, since chimney, base and wheels must stand upright with the
    /// cab.
    /// </summary>
    private static Shape Train() => new Shape(51).At(0, -.1f, 0, 24).Box(-.4f, .15f, 0, .6f, .9f, .7f, Red, .06f).At(.35f, 0, 0, 24, 0, 90)
        .Lathe(Hex(0x2F7FB0), Sky(), 12, 1, (0, -.6f), (.36f, -.56f), (.36f, .5f), (0, .55f)).At(0, -.1f, 0, 24)
        .Lathe(Dark, Dark, 9, 1, (.1f, .3f), (.18f, .75f), (0, .75f)).Box(0, -.35f, 0, 1.7f, .16f, .7f, Dark, .04f)
        .Ball(-.5f, -.5f, .38f, .2f, .2f, .08f, Gold, null, 9).Ball(.05f, -.5f, .38f, .2f, .2f, .08f, Gold, null, 9)
        .Ball(.6f, -.5f, .38f, .2f, .2f, .08f, Gold, null, 9);

    private static Vector3 Sky() => Hex(0x59AFD6);

    private static Shape Wick() => new Shape(52)
        .Tube(Cream, Hex(0xE0C99A), 7, (V(-.5f, -.8f), .12f), (V(-.1f, -.3f), .13f), (V(.2f, .2f), .12f), (V(.1f, .7f), .12f), (V(.15f, .95f), .06f))
        .Ball(.15f, .95f, 0, .12f, .14f, .12f, Dark, null, 7);

    /// <summary>
    /// The glass ends at height -.6 inside the golden foot, which comes up to -.56, so the lower
    /// edge is covered.
    /// </summary>
    private static Shape Dome() => new Shape(53).Lathe(Hex(0xBFE3EE), Hex(0xF0FAFC), 16, 1, (.7f, -.6f), (.74f, .1f), (.5f, .68f), (0, .85f))
        .Lathe(Gold * .85f, Gold, 16, 1, (0, -.75f), (.86f, -.75f), (.86f, -.58f), (.68f, -.56f)).Ball(-.3f, .3f, .55f, .1f, .2f, .06f, Vector3.One, null, 8);

    /// <summary>
    /// The two upper corners are cut off. The string begins at the red eyelet at .55 and rises from
    /// there over the top edge.
    /// </summary>
    private static Shape Tag() => new Shape(54).At(0, 0, 0, 12, 0, -24)
        .Plate(.08f, Hex(0xE0BC84), Hex(0xA9763F), P(-.55f, -.9f), P(.55f, -.9f), P(.55f, .5f), P(.25f, .85f), P(-.25f, .85f), P(-.55f, .5f))
        .Ball(0, .55f, .05f, .13f, .13f, .04f, Red, null, 9).Box(0, .05f, .05f, .75f, .06f, .03f, Dark, .01f)
        .Box(-.1f, -.2f, .05f, .55f, .06f, .03f, Dark, .01f).Tube(Red, Red, 5, (V(0, .55f, .05f), .04f), (V(.25f, 1.05f), .04f), (V(.1f, 1.3f), .04f));

    /// <summary>
    /// Thirteen points close the ring of the bow, centred at height .7 with a radius of .34. Its
    /// lowest point is therefore .36, where the shaft begins at .38. The two boxes at the other end
    /// are the teeth.
    /// </summary>
    private static Shape Key() => new Shape(55).At(0, 0, 0, 10, 0, -40)
        .Tube(Hex(0x9A6B48), Hex(0xB98558), 8, [.. Enumerable.Range(0, 13).Select(i => (V(Sin(i * Tau / 12) * .34f, .7f + Cos(i * Tau / 12) * .34f), .1f))])
        .Tube(Hex(0x9A6B48), Hex(0x8A5C3C), 8, (V(0, .38f), .09f), (V(0, -.95f), .09f)).Box(.2f, -.8f, 0, .36f, .16f, .14f, Hex(0x8A5C3C), .03f)
        .Box(.16f, -.5f, 0, .28f, .14f, .14f, Hex(0x8A5C3C), .03f);

    /// <summary>
    /// Three sticks in a triangle, held by a paper band, with one fuse.
    /// </summary>
    private static Shape Dynamite()
    {
        var s = new Shape(56);
        foreach (var (x, z) in ((float, float)[])[(-.3f, 0), (.3f, 0), (0, .35f)])
            s.At(x, -.1f, z).Lathe(Hex(0xC9382E), Hex(0xE2604A), 10, 1, (0, -.75f), (.28f, -.75f), (.28f, .6f), (0, .62f));
        // The band is centred at z = .1, between the sticks. From there the outer edge of the rear
        // ones is about .6 away and that of the front one .53, so a radius of .64 goes round all
        // three.
        return s.At(0, -.1f, .1f).Lathe(_paper, _paper, 12, 1, (.64f, -.15f), (.64f, .15f))
            .Tube(Cream, Cream, 5, (V(0, .5f, .3f), .04f), (V(.2f, .95f, .3f), .04f), (V(.5f, 1.05f, .2f), .04f));
    }

    /// <summary>
    /// The profile turns inwards at the rim and closes on the axis at .02, so the basket has a
    /// floor just under the edge and the food rests high enough to be seen. The .8 makes it
    /// shallower than it is wide.
    /// </summary>
    private static Shape Basket() => new Shape(57).Lathe(Hex(0xA9713F), Hex(0xD9A667), 14, .8f, (0, -.7f), (.7f, -.7f), (.95f, .15f), (.9f, .18f), (0, .02f))
        .Ball(-.35f, .2f, .1f, .4f, .26f, .3f, Hex(0xD9954C), Hex(0xF0B266), 9).Ball(.35f, .2f, .15f, .3f, .28f, .28f, Hex(0xE04B3C), Hex(0xF27A5E), 9)
        .Box(.1f, .14f, .5f, .8f, .2f, .3f, Cream, .08f)
        .Tube(Wood, Wood, 7, (V(-.9f, .1f), .06f), (V(-.6f, .85f), .06f), (V(0, 1.1f), .06f), (V(.6f, .85f), .06f), (V(.9f, .1f), .06f));

    private static Shape ShipInBottle() => new Shape(58).At(0, 0, 0, 20, 0, 0).At(0, -.05f, 0, 20, 0, 90)
        .Lathe(Hex(0xBFE3EE), Hex(0xE6F6FA), 14, 1, (0, -.9f), (.5f, -.85f), (.55f, .2f), (.2f, .62f), (.2f, .95f))
        .Lathe(WoodPale, WoodPale, 8, 1, (.2f, .9f), (.22f, 1.15f), (0, 1.16f)).At(-.1f, -.1f, .42f, 20).Box(0, -.12f, 0, .8f, .18f, .2f, Wood, .06f)
        .Plate(.04f, Cream, Cream, P(-.25f, 0), P(.3f, 0), P(0, .5f));

    /// <summary>
    /// The opening is a darker box inside the pale one. Its top is at .45 and the outer box ends at
    /// .4, so it shows as a dark field with a pale border. The lid has a placement of its own and
    /// leans beside the box.
    /// </summary>
    private static Shape OpenBox() => new Shape(59).At(0, -.2f, 0, 24).Box(0, 0, 0, 1.4f, .8f, 1.1f, Hex(0xE2A9BC), .04f)
        .Box(0, .2f, 0, 1.22f, .5f, .92f, Hex(0x8A5068), .02f).Box(0, .15f, .57f, .3f, .9f, .05f, Cream, .02f).At(.75f, .5f, -.5f, 24, -40, 10)
        .Box(0, 0, 0, 1.46f, .22f, 1.16f, Hex(0xF2BCCB), .04f);

    private static Shape Scroll() => new Shape(60).At(0, 0, 0, 0, 0, 62).Lathe(_paper * .92f, _paper, 12, 1, (0, -.9f), (.3f, -.9f), (.3f, .9f), (0, .9f))
        .Lathe(Red, Red, 12, 1, (.33f, -.1f), (.33f, .1f)).Ball(0, 0, .34f, .14f, .14f, .07f, Red, null, 8);

    /// <summary>
    /// Two triangular sails stand on either side of the mast. Both begin .06 away from it, which
    /// leaves the mast visible between them.
    /// </summary>
    private static Shape Yacht() => new Shape(61).At(0, -.2f, 0, 24).Ball(0, -.3f, 0, 1, .35f, .34f, Hex(0xF4F0E6), Hex(0xFFFFFF), 10)
        .Box(0, 0, 0, 1.2f, .16f, .4f, WoodPale, .04f).Tube(Wood, Wood, 6, (V(0, 0), .04f), (V(0, 1.25f), .03f))
        .Plate(.04f, Cream, Cream, P(.06f, .2f), P(.85f, .2f), P(.06f, 1.2f)).Plate(.04f, Hex(0x59AFD6), Sky(), P(-.06f, .2f), P(-.6f, .2f), P(-.06f, .95f));

    private static Shape Suitcase(Vector3 colour) => new Shape(62).At(0, -.1f, 0, 22).Box(0, 0, 0, 1.7f, 1.15f, .55f, colour, .12f)
        .Box(-.5f, 0, 0, .16f, 1.19f, .6f, colour * .65f, .03f).Box(.5f, 0, 0, .16f, 1.19f, .6f, colour * .65f, .03f)
        .Box(0, .2f, .3f, .3f, .16f, .06f, Gold, .03f)
        .Tube(colour * .6f, colour * .6f, 7, (V(-.25f, .56f), .06f), (V(-.2f, .8f), .06f), (V(.2f, .8f), .06f), (V(.25f, .56f), .06f));

    /// <summary>
    /// The letter is put together from five bars. Only the leg is slanted, so it comes last with a
    /// placement of its own that keeps the yaw of 24 and adds a roll of 26.
    /// </summary>
    private static Shape LetterR() => new Shape(63).At(0, 0, 0, 24, 0, -8).Box(-.4f, 0, 0, .34f, 1.7f, .4f, Red, .05f)
        .Box(.05f, .68f, 0, .8f, .34f, .4f, Red, .05f).Box(.05f, .02f, 0, .8f, .3f, .4f, Red, .05f).Box(.45f, .36f, 0, .34f, .6f, .4f, Red, .05f)
        .At(.25f, -.5f, 0, 24, 0, 26).Box(0, 0, 0, .34f, .95f, .4f, Red, .05f);

    /// <summary>
    /// The glass narrows to .08 in the middle and is open at both ends. The wooden discs start at
    /// .74, just inside its ends at .75, and close it.
    /// </summary>
    private static Shape Hourglass() => new Shape(64).At(0, 0, 0, 0, 0, -12)
        .Lathe(Hex(0xF0C96A), Hex(0xBFE3EE), 14, 1, (.5f, -.75f), (.5f, -.45f), (.08f, 0), (.5f, .45f), (.5f, .75f))
        .Lathe(Wood, Wood, 14, 1, (0, .74f), (.64f, .74f), (.64f, .9f), (0, .9f)).Lathe(Wood, Wood, 14, 1, (0, -.9f), (.64f, -.9f), (.64f, -.74f), (0, -.74f));

    private static Shape Note() => new Shape(65).At(0, 0, 0, 10).Ball(-.35f, -.6f, 0, .36f, .27f, .2f, Dark, Hex(0x6A5468))
        .Box(-.04f, .15f, 0, .12f, 1.5f, .14f, Dark, .03f).At(.28f, .62f, 0, 10, 0, -34).Box(0, 0, 0, .75f, .2f, .12f, Dark, .05f);

    /// <summary>
    /// A dark slab with a large red button on top and nine small ones below.
    /// </summary>
    private static Shape Remote()
    {
        var s = new Shape(66).At(0, 0, 0, 18, -20, -24).Box(0, 0, 0, .7f, 1.8f, .3f, Dark, .08f);
        // The i / 3 is a whole-number division and gives the row, i % 3 the column. Button 5 lands
        // in row 1, column 2, at x = .18 and y = -.02. Made into a float division, the rows would
        // slope.
        for (int i = 0; i < 9; i++)
            s.Ball(-.18f + i % 3 * .18f, .2f - i / 3 * .22f, .17f, .06f, .06f, .04f, i == 0 ? Red : _steel, null, 6);
        return s.Ball(0, .62f, .17f, .12f, .12f, .05f, Red, null, 8);
    }

    private static Shape Slipper() => new Shape(67).At(0, -.2f, 0, 40).Ball(0, -.15f, 0, .45f, .2f, 1, Hex(0x8A5030), null)
        .Ball(0, .05f, .35f, .46f, .36f, .62f, Hex(0xD98AA4), Hex(0xF2B3C4)).Ball(0, .3f, .75f, .16f, .16f, .16f, Cream, null, 8);

    /// <summary>
    /// The two ribbons are slanted plates that cross at the bottom. The disc is a lathe lying flat,
    /// so it is pitched by 80 degrees to face forward, and sits .08 in front of the ribbons.
    /// </summary>
    private static Shape Medal() => new Shape(68).Plate(.08f, Hex(0x3D6FA8), Hex(0x2F5A8C), P(-.5f, 1), P(-.1f, 1), P(.12f, .2f), P(-.12f, .1f))
        .Plate(.1f, Red, Red * .8f, P(.5f, 1), P(.1f, 1), P(-.12f, .2f), P(.12f, .1f)).At(0, -.35f, .08f, 0, 80, 0)
        .Lathe(Gold * .85f, Gold * 1.1f, 16, 1, (0, -.1f), (.58f, -.1f), (.58f, .1f), (.44f, .1f), (.42f, .05f), (0, .05f));

    /// <summary>
    /// Filled up to .2, where the clear glass takes over with the same radius of .64. The lid is
    /// wider than the neck, .56 against .5, and covers its edge.
    /// </summary>
    private static Shape Jar(Vector3 inside) => new Shape(69).Lathe(inside * .8f, inside * 1.2f, 14, 1, (0, -.85f), (.6f, -.82f), (.66f, -.4f), (.64f, .2f))
        .Lathe(Hex(0xDDEFF2), Hex(0xDDEFF2), 14, 1, (.64f, .2f), (.5f, .48f), (.5f, .6f)).Lathe(Red, Red * 1.1f, 14, 1, (.56f, .58f), (.58f, .84f), (0, .88f))
        .Box(0, -.25f, .62f, .7f, .45f, .06f, _paper, .02f);

    /// <summary>
    /// Modelled upright with the guard near the origin, and then laid over by At as a whole. Blade,
    /// guard, grip and knob overlap along the axis: the blade starts at -.35, inside the guard,
    /// which spans -.51 to -.33.
    /// </summary>
    private static Shape Sword(Vector3 blade, Vector3 hilt) => new Shape(70).At(-.1f, -.12f, 0, 18, 0, -42)
        .Plate(.14f, blade * 1.08f, blade * .75f, P(-.19f, -.35f), P(.19f, -.35f), P(.19f, 1.15f), P(0, 1.5f), P(-.19f, 1.15f))
            .Box(0, -.42f, 0, .86f, .18f, .24f, Gold, .05f).Tube(hilt, hilt, 8, (V(0, -1.05f), .1f), (V(0, -.45f), .11f))
            .Ball(0, -1.14f, 0, .17f, .17f, .17f, Gold, null, 9);

    /// <summary>
    /// The model of swordGreat. The shaft runs on to .6 while the blade starts at .4, so the two
    /// overlap.
    /// </summary>
    private static Shape Oar() => new Shape(71).At(0, 0, 0, 10, 0, -40).Tube(WoodPale, Wood, 8, (V(0, -1.4f), .1f), (V(0, .6f), .09f))
        .Plate(.14f, Hex(0xE0B27A), Wood, P(-.16f, .4f), P(.16f, .4f), P(.36f, .8f), P(.32f, 1.6f), P(-.32f, 1.6f), P(-.36f, .8f))
        .Box(0, 1.1f, .06f, .6f, .12f, .06f, Red, .02f);

    /// <summary>
    /// i runs from -5 to 5, and the square of i bends the limbs back evenly: z is .42 at the grip
    /// and -.18 at the tips, at heights of 1.1 and -1.1. The thickness drops from .085 to .04. The
    /// string is given separately at those heights and must follow if the curve changes.
    /// </summary>
    private static Shape Bow(Vector3 colour) => new Shape(72).At(0, 0, 0, 70, 0, 0)
        .Tube(colour, colour * 1.1f, 8, [.. Enumerable.Range(-5, 11).Select(i => (V(0, i * .22f, .42f - i * i * .024f), .085f - Abs(i) * .009f))])
        .Tube(Cream, Cream, 5, (V(0, -1.1f, -.15f), .025f), (V(0, 1.1f, -.15f), .025f)).Ball(0, 0, .42f, .12f, .22f, .12f, Red, null, 8);

    /// <summary>
    /// Twelve strands start at one point, go out and then hang down.
    /// </summary>
    private static Shape Mop()
    {
        var s = new Shape(73).At(0, 0, 0, 0, 0, -36).Tube(WoodPale, Wood, 8, (V(0, -1.3f), .07f), (V(0, .8f), .07f));
        // Twelve steps of .52 radians make almost a full turn, so the count and the step have to
        // be changed together.
        for (int i = 0; i < 12; i++)
            s.Tube(Cream, Hex(0xE8D8B8), 5, (V(0, .85f), .08f), (V(Sin(i * .52f) * .35f, .95f, Cos(i * .52f) * .35f), .09f),
                (V(Sin(i * .52f) * .55f, .45f, Cos(i * .52f) * .55f), .07f));
        return s;
    }

    /// <summary>
    /// The top of the stick bends round in a crook, and the orb hangs inside the bend. Glow is on
    /// for the orb only.
    /// </summary>
    private static Shape Staff(Vector3 top)
    {
        var s = new Shape(74).At(0, 0, 0, 0, 0, -32)
            .Tube(WoodDark, Wood, 8, (V(0, -1.4f), .08f), (V(0, .5f), .09f), (V(-.2f, .85f), .08f), (V(.05f, 1.25f), .06f), (V(.32f, 1.05f), .04f));
        s.Glow = .5f;
        s.Ball(.02f, .88f, 0, .24f, .24f, .24f, top, top * 1.2f);
        s.Glow = 0;
        return s;
    }

    /// <summary>
    /// The common stick of hoe, axe, pickaxe, hammer and shovel. It returns with its slanted
    /// placement still in force, so the heads are given in the stick's own coordinates, with its
    /// upper end at 1.15. A change to the placement here moves the whole tool together.
    /// </summary>
    private static Shape Handle(int seed) => new Shape(seed).At(-.08f, -.1f, 0, 12, 0, -38).Tube(WoodPale, Wood, 8, (V(0, -1.2f), .1f), (V(0, 1.15f), .09f));

    /// <summary>
    /// The neck reaches out from the top of the stick to x = .5, and the blade hangs there, from
    /// 1.15 down to .53.
    /// </summary>
    private static Shape Hoe(Vector3 metal) =>
        Handle(75).Box(.2f, 1.12f, 0, .6f, .16f, .16f, metal * .7f, .04f).Box(.5f, .84f, 0, .12f, .62f, .52f, metal, .04f);

    /// <summary>
    /// The inner edge of the head lies at x = -.2, beyond the stick, which has a radius of about
    /// .1, so the wood passes through the metal.
    /// </summary>
    private static Shape Axe(Vector3 metal) => Handle(76)
        .Plate(.2f, metal, metal * .7f, P(-.2f, 1), P(-.2f, .6f), P(.25f, .58f), P(.72f, .3f), P(.86f, .8f), P(.72f, 1.3f), P(.25f, 1.02f));

    /// <summary>
    /// One tube bent over the end of the stick, thickest at .13 in the middle and drawn out to .03
    /// at both points.
    /// </summary>
    private static Shape Pickaxe(Vector3 metal) => Handle(77)
        .Tube(metal, metal, 7, (V(-1.05f, .55f), .03f), (V(-.5f, .92f), .1f), (V(0, 1), .13f), (V(.5f, .92f), .1f), (V(1.05f, .55f), .03f));

    private static Shape Hammer() => Handle(78).Box(0, .95f, 0, 1, .5f, .5f, Hex(0x8B8078), .08f).Box(0, .95f, 0, .24f, .54f, .54f, Hex(0x6A5F58), .03f);

    private static Shape Shovel(Vector3 metal) =>
        Handle(79).Plate(.1f, metal, metal * .7f, P(-.36f, .8f), P(.36f, .8f), P(.4f, 1.3f), P(0, 1.75f), P(-.4f, 1.3f));

    /// <summary>
    /// The metal starts at (0, -.1) with a radius of .1, which is exactly where and how thick the
    /// handle ends.
    /// </summary>
    private static Shape Sickle(Vector3 metal) => new Shape(80).At(-.2f, -.3f, 0, 10, 0, -24).Tube(WoodPale, Wood, 8, (V(0, -.8f), .12f), (V(0, -.1f), .1f))
        .Tube(metal, metal * 1.1f, 6, (V(0, -.1f), .1f), (V(.05f, .4f), .13f), (V(.4f, .95f), .13f), (V(.95f, .95f), .09f), (V(1.15f, .6f), .02f));

    /// <summary>
    /// The spout widens abruptly from .09 to .26 at its end, which makes the rose, and closes at
    /// once with .02. The socket named "tip" lies just beyond that last point and has to move with
    /// it if the spout is changed.
    /// </summary>
    private static Shape Can(Vector3 colour) => new Shape(81).At(.12f, -.2f, 0, 14)
        .Lathe(colour * .85f, colour * 1.12f, 14, 1, (0, -.62f), (.62f, -.62f), (.58f, .42f), (.5f, .46f), (0, .34f))
        .Tube(colour, colour * 1.1f, 8, (V(-.5f, -.2f), .15f), (V(-.95f, .35f), .1f), (V(-1.1f, .5f), .09f), (V(-1.18f, .58f), .26f), (V(-1.2f, .6f), .02f))
        .Tube(Gold, Gold, 7, (V(.55f, -.25f), .07f), (V(1, 0), .07f), (V(.95f, .5f), .07f), (V(.45f, .72f), .07f), (V(-.2f, .45f), .07f))
        .Socket("tip", -1.22f, .62f, 0);

    /// <summary>
    /// The .6 flattens the body from front to back, so it looks like cloth and not like a barrel.
    /// The sleeves are the same points with x mirrored and start at .5, inside the body. Both
    /// buttons lie close to z = .4, about the front of the flattened body.
    /// </summary>
    private static Shape Jumper(Vector3 cloth, Vector3 trim) => new Shape(82).At(0, -.1f, 0, 12)
        .Lathe(cloth * .85f, cloth * 1.08f, 14, .6f, (.62f, -.85f), (.66f, -.8f), (.6f, 0), (.62f, .5f), (.3f, .78f))
        .Lathe(trim, trim, 14, .6f, (.65f, -.88f), (.69f, -.72f), (.64f, -.7f)).Lathe(trim, trim, 12, .8f, (.3f, .74f), (.34f, .86f), (.22f, .86f))
        .Ball(0, .8f, 0, .3f, .03f, .24f, cloth * .4f)      // the dark in it
        .Tube(cloth, cloth, 9, (V(-.5f, .5f), .22f), (V(-.9f, .1f), .2f), (V(-1, -.25f), .18f))
            .Tube(cloth, cloth, 9, (V(.5f, .5f), .22f), (V(.9f, .1f), .2f), (V(1, -.25f), .18f)).Ball(-1.02f, -.32f, 0, .2f, .12f, .2f, trim, null, 8)
            .Ball(1.02f, -.32f, 0, .2f, .12f, .2f, trim, null, 8).Ball(0, .1f, .38f, .07f, .07f, .04f, trim, null, 7)
            .Ball(0, -.25f, .4f, .07f, .07f, .04f, trim, null, 7);

    /// <summary>
    /// Brim, band and crown share their edges: the band ends at radius .62 and height .22, where
    /// the crown begins. The band starts at height 0, inside the brim that rises to .02.
    /// </summary>
    private static Shape Hat(Vector3 colour, Vector3 band) => new Shape(83).At(0, -.15f, 0, 0, 14, -10)
        .Lathe(colour * .9f, colour * 1.05f, 18, 1, (.6f, -.12f), (1.2f, -.2f), (1.18f, -.12f), (.62f, .02f)).Lathe(band, band, 18, 1, (.63f, 0), (.62f, .22f))
        .Lathe(colour, colour * 1.1f, 18, 1, (.62f, .22f), (.52f, .5f), (.3f, .64f), (0, .66f));

    /// <summary>
    /// Modelled as a standing bucket with its floor at -.7 and then rolled by 170 degrees, so it is
    /// worn upside down and a little askew. The handle is therefore given above the rim but ends up
    /// below.
    /// </summary>
    private static Shape Bucket() => new Shape(84).At(0, 0, 0, 0, 0, 170)
        .Lathe(Iron, _steel, 14, 1, (0, -.7f), (.55f, -.7f), (.78f, .6f), (.84f, .64f), (.74f, .64f))
        .Tube(Iron, Iron, 6, (V(-.8f, .5f), .04f), (V(-.5f, 1), .04f), (V(0, 1.15f), .04f), (V(.5f, 1), .04f), (V(.8f, .5f), .04f));

    /// <summary>
    /// The pale roll at the bottom covers the open lower edge of the cap at -.4, and the ball at
    /// 1.32 covers the tip at 1.3.
    /// </summary>
    private static Shape Cone() => new Shape(85).At(0, .1f, 0, 0, 14, -10)
        .Lathe(Hex(0xB5382E), Hex(0xE2604A), 14, 1, (.72f, -.4f), (.6f, .1f), (.34f, .7f), (.08f, 1.25f), (0, 1.3f))
        .Lathe(Cream, Cream, 14, 1, (.7f, -.52f), (.82f, -.42f), (.7f, -.28f)).Ball(0, 1.32f, 0, .16f, .16f, .16f, Cream, null, 8);

    /// <summary>
    /// Left and right horns have the same points with x mirrored, so a change to one belongs in the
    /// other. The dark band passes near both roots and joins them.
    /// </summary>
    private static Shape Horns() => new Shape(86).At(0, 0, 0, 0, 14, -10)
        .Tube(Hex(0xE9822B), Hex(0xFFD0A0), 9, (V(-.4f, -.5f), .24f), (V(-.75f, 0), .19f), (V(-.7f, .6f), .1f), (V(-.5f, .95f), .02f))
        .Tube(Hex(0xE9822B), Hex(0xFFD0A0), 9, (V(.4f, -.5f), .24f), (V(.75f, 0), .19f), (V(.7f, .6f), .1f), (V(.5f, .95f), .02f))
        .Tube(Dark, Dark, 7, (V(-.6f, -.55f), .07f), (V(0, -.35f), .07f), (V(.6f, -.55f), .07f));

    private static Shape Teapot() => new Shape(87).At(0, -.05f, 0, 14).Ball(0, -.1f, 0, .72f, .6f, .72f, Hex(0x6FA8C9), Hex(0xA9D4E8))
        .Lathe(Hex(0x59AFD6), Hex(0x8FC8E4), 14, 1, (.4f, .38f), (.3f, .56f), (0, .6f)).Ball(0, .7f, 0, .12f, .12f, .12f, Gold, null, 8)
        .Tube(Hex(0x6FA8C9), Hex(0xA9D4E8), 8, (V(-.6f, -.1f), .15f), (V(-.95f, .1f), .1f), (V(-1.1f, .4f), .08f))
        .Tube(Gold, Gold, 7, (V(.6f, .2f), .07f), (V(1.05f, .1f), .07f), (V(.95f, -.35f), .07f), (V(.6f, -.4f), .07f));

    /// <summary>
    /// Fifteen points make 14 steps and close the loop. It is wider than deep, .62 against .5, and
    /// the cosine lifts the front by .06 and lowers the back, so the knot is placed at .41 in
    /// front.
    /// </summary>
    private static Shape Scarf() => new Shape(88)
        .Tube(Red, Red * 1.1f, 9,
            [.. Enumerable.Range(0, 15).Select(i => (V(Sin(i * Tau / 14) * .62f, .35f + Cos(i * Tau / 14) * .06f, Cos(i * Tau / 14) * .5f), .2f))])
        .Ball(0, .41f, .5f, .24f, .25f, .24f, Red, Red * 1.1f, 9)      // the knot
        .Box(.28f, -.35f, .48f, .36f, 1.2f, .14f, Red, .05f).Box(-.1f, -.2f, .52f, .34f, .9f, .14f, Red * .9f, .05f)
        .Box(.28f, -.62f, .5f, .38f, .16f, .16f, Cream, .03f);

    /// <summary>
    /// The bottle is open at .4, and the steel ring from .38 to .5 covers the seam between it and
    /// the red cup.
    /// </summary>
    private static Shape Thermos() => new Shape(89).At(0, 0, 0, 0, 0, -14).Lathe(Hex(0x2F7F7A), Hex(0x59B5AC), 14, 1, (0, -.95f), (.42f, -.95f), (.42f, .4f))
        .Lathe(_steel, _steel, 14, 1, (.44f, .38f), (.44f, .5f)).Lathe(Red, Red * 1.1f, 14, 1, (.4f, .5f), (.36f, .95f), (0, .96f));

    /// <summary>
    /// Five long leaves a side, fanned out from a small body between the shoulders.
    /// </summary>
    private static Shape Wings(Vector3 light, Vector3 deep)
    {
        var s = new Shape(90).Ball(0, -.1f, 0, .12f, .3f, .12f, deep, null, 8);
        foreach (int side in (int[])[-1, 1])
            for (int i = 0; i < 5; i++)
            {
                // The angle is counted from straight up and runs from .35 to 1.79 radians. The
                // last is past the horizontal, so the lowest leaf ends at about y = -.13.
                // Multiplying by side flips the sine but not the cosine, which mirrors the wing
                // without changing its heights.
                float a = (.35f + i * .36f) * side;
                foreach (int face in (int[])[1, -1])      // whoever wears them is seen from behind too
                    s.Leaf(V(side * .05f, -.05f), V(Sin(a) * 1.15f, .1f + Cos(a) * 1.05f, -.12f), .5f, V(0, .2f, face), deep, light, .6f);
            }
        return s;
    }

    /// <summary>What grows from them is on the bag, large enough to be told apart in a small cell.</summary>
    private static Shape Seeds(string crop) => new Shape(91).At(0, -.12f, 0, 14, 0, -7)
        .Lathe(Hex(0xC79A62), Hex(0xE3BC85), 12, .85f, (0, -.85f), (.62f, -.82f), (.78f, -.3f), (.6f, .25f), (.3f, .46f), (.5f, .78f), (0, .56f))
        .Lathe(Red, Red, 12, .85f, (.34f, .4f), (.38f, .47f), (.34f, .54f))
        .Ball(0, -.26f, .62f, .56f, .54f, .1f, Cream, null, 14)
        .Add(_models[crop](), Matrix4x4.CreateScale(.72f) * Matrix4x4.CreateTranslation(0, -.28f, .85f));

    /// <summary>
    /// Stones, crossed logs and a flame.
    /// </summary>
    private static Shape Campfire()
    {
        var s = new Shape(92);
        // Seven steps of .9 radians come to about one full turn, so the ring of stones closes.
        for (int i = 0; i < 7; i++)
            s.Ball(Sin(i * .9f) * .8f, -.5f, Cos(i * .9f) * .8f, .24f, .18f, .24f, Rock, RockWarm, 6);
        // The logs are turned by 0, 60 and 120 degrees. They pass right through the middle, so
        // three of them give six evenly spread ends.
        for (int i = 0; i < 3; i++)
            s.At(0, -.38f, 0, i * 60).Tube(Wood, WoodPale, 7, (V(-.65f, -.1f), .12f), (V(.65f, .15f), .12f));
        // Clears the turn of the last log before the flame is made. At hands back the same shape,
        // so the Glow set here also holds for the next statement.
        s.At(0, 0, 0).Glow = 1;
        s.Lathe(Hex(0xF27A2E), Hex(0xFFE08A), 10, 1, (.1f, -.4f), (.4f, -.1f), (.22f, .4f), (0, .85f));
        s.Glow = 0;
        // Lies within the flame, which reaches from -.4 to .85, in the unturned placement set
        // above.
        return s.Socket("flame", 0, .2f, 0);
    }

    /// <summary>The same fire with more wood on it.</summary>
    public static Shape Blaze()
    {
        // Only flames are built here, no wood or stones. The main one starts at -.4 like the flame
        // of Campfire but rises to 1.5. Glow stays at 1 because there is no other kind of part.
        var s = new Shape(92) { Glow = 1 };
        s.Lathe(Hex(0xF06A22), Hex(0xFFD46A), 10, 1, (.16f, -.4f), (.58f, -.05f), (.34f, .75f), (.1f, 1.25f), (0, 1.5f));
        // Three side flames, a third of a turn apart since 2.1 is about Tau / 3. Their heights are
        // .75, .87 and .99, so they do not look alike.
        for (int i = 0; i < 3; i++)
            s.At(Sin(i * 2.1f) * .34f, 0, Cos(i * 2.1f) * .34f)
                .Lathe(Hex(0xF27A2E), Hex(0xFFE08A), 8, 1, (.08f, -.4f), (.26f, -.1f), (.12f, .4f), (0, .75f + i * .12f));
        return s;
    }

    /// <summary>
    /// The rear uprights are 1.3 high and reach from below the seat to behind the back rest, so
    /// they carry both.
    /// </summary>
    private static Shape Bench() => new Shape(93).Box(0, -.1f, .1f, 2, .14f, .6f, WoodPale, .04f).Box(0, .45f, -.25f, 2, .5f, .12f, Wood, .04f)
        .Box(-.8f, -.45f, .1f, .16f, .7f, .5f, WoodDark, .04f).Box(.8f, -.45f, .1f, .16f, .7f, .5f, WoodDark, .04f)
        .Box(-.8f, -.15f, -.25f, .16f, 1.3f, .1f, WoodDark, .03f).Box(.8f, -.15f, -.25f, .16f, 1.3f, .1f, WoodDark, .03f);

    /// <summary>
    /// The sleeves are one tube across the body, .15 thick, and end at .75, while the pole inside
    /// goes on to .85 and shows as hands. The hat's brim begins at 1.04, below the top of the head
    /// at 1.18.
    /// </summary>
    private static Shape Scarecrow() => new Shape(94).Tube(Wood, WoodPale, 7, (V(0, -1), .08f), (V(0, 1), .08f))
        .Tube(Wood, WoodPale, 7, (V(-.85f, .35f), .07f), (V(.85f, .35f), .07f))
        .Lathe(Hex(0x3D6FA8), Hex(0x5F93C9), 12, .7f, (.45f, -.45f), (.4f, .1f), (.42f, .5f), (.2f, .6f))
        .Tube(Hex(0x3D6FA8), Hex(0x5F93C9), 8, (V(-.75f, .35f), .15f), (V(.75f, .35f), .15f))
        .Ball(0, .88f, 0, .32f, .3f, .3f, Hex(0xE3BC85), Hex(0xF0D3A0), 10)
            .Lathe(Hex(0xE7BD60), Hex(0xF0CB74), 14, 1, (.32f, 1.04f), (.62f, 1), (.32f, 1.12f), (.26f, 1.35f), (0, 1.4f))
            .Ball(-.1f, .9f, .28f, .04f, .05f, .03f, Dark, null, 5).Ball(.1f, .9f, .28f, .04f, .05f, .03f, Dark, null, 5);

    /// <summary>
    /// The top spans .1 to .3 in height and the legs reach up to .1. Vice and tools are centred at
    /// about .4 so that they rest on it.
    /// </summary>
    private static Shape Workbench() => new Shape(95).Box(0, .2f, 0, 2, .2f, 1.1f, WoodPale, .04f).Box(-.8f, -.35f, 0, .24f, .9f, .9f, Wood, .04f)
        .Box(.8f, -.35f, 0, .24f, .9f, .9f, Wood, .04f).Box(-.45f, .4f, .1f, .5f, .2f, .3f, Iron, .05f)
        .Tube(Red, Red, 7, (V(.2f, .36f, .2f), .06f), (V(.75f, .36f, -.1f), .06f)).Box(.3f, .38f, .15f, .3f, .16f, .16f, _steel, .03f);

    /// <summary>
    /// The lid is wider than the bin, .78 against .74, and begins just above its edge.
    /// </summary>
    private static Shape Bin() => new Shape(96).Lathe(Hex(0x5E7A6A), Hex(0x8AA897), 14, 1, (0, -.8f), (.55f, -.8f), (.68f, .4f), (.74f, .44f))
        .Lathe(Hex(0x5E7A6A), Hex(0x9AB8A7), 14, 1, (.78f, .46f), (.7f, .66f), (0, .78f)).Ball(0, .82f, 0, .14f, .08f, .14f, Dark, null, 8);

    /// <summary>
    /// The radius goes in and out on the way up, which gives the rings of a straw hive. The dark
    /// ball at the front is the entrance.
    /// </summary>
    private static Shape Hive() => new Shape(97)
        .Lathe(Hex(0xD9942B), Hex(0xF4C04E), 14, 1, (.6f, -.7f), (.72f, -.62f), (.66f, -.5f), (.78f, -.4f), (.7f, -.2f), (.76f, -.05f), (.62f, .15f),
            (.64f, .3f), (.42f, .45f), (.4f, .55f), (0, .72f))
        .Ball(0, -.3f, .7f, .16f, .18f, .08f, Dark, null, 9).Box(0, -.82f, 0, 1.5f, .16f, 1.3f, Wood, .04f);

    /// <summary>As large as a cow and much calmer.</summary>
    public static Shape Bun(bool isButtered)
    {
        // The body comes first, then the cuts, butter, shine and sesame. What lies on the crown
        // takes its height from Top, so these parts follow when the bun's shape is changed there
        // and in Skin together.
        var s = new Shape(98);
        Vector3 crust = Hex(0xAC6227), gold = Hex(0xD98F3C), pale = Hex(0xF0CB8C), crumb = Hex(0xFCE7BC);
        // The height of the crown above a point (x, z): .54 in the middle, falling to -.12 at the
        // edge. Max holds the root at zero outside the unit circle. The .66 and -.12 must match
        // those in Skin, and the small unevenness added there is not counted here.
        float Top(float x, float z) => -.12f + .66f * MathF.Sqrt(MathF.Max(0, 1 - x * x - z * z));
        const int rings = 17;
        s.Skin(rings, 30, (ring, a) =>
        {
            // Turns the ring number into a height on a sphere. Ring 0 is the bottom pole with up =
            // -1, ring 8 the widest place and ring 16 the top. Dividing by rings - 1 is what makes
            // both poles come out.
            float lift = PI * ring / (rings - 1), flat = MathF.Sin(lift), up = -MathF.Cos(lift);
            // The noise is read at a position on the round body and not at the angle itself, so
            // the values at 0 and at a full turn agree and no seam opens.
            float uneven = 1 + .035f * (Noise.Smooth(MathF.Sin(a) * flat * 2.3f + 4, MathF.Cos(a) * flat * 2.3f + up + 4) - .5f);
            // Below the middle the height is scaled by .68, above it by .66. Both give -.12 at up
            // = 0, so the halves meet.
            return new Vector3(MathF.Sin(a) * flat, up < 0 ? up * .68f - .12f : up * .66f - .12f, MathF.Cos(a) * flat) * uneven;
        },
            ring => ring / (rings - 1f) is var high && high < .42f ? Mix(pale * .8f, pale, high / .42f) : high < .6f ? Mix(pale, gold, (high - .42f) / .18f)
                : Mix(gold, crust, (high - .6f) / .3f));

        // Two cuts across the crown: the crumb has swelled out of them, and the crust stands up beside it.
        foreach (int way in (int[])[-1, 1])
        {
            // A point on a cut: t runs along it from -1 to 1, aside goes across it and lift above
            // the crown. The cut follows a diagonal, x = z or x = -z depending on way. At t = 1 it
            // is at (.6, .6), about .85 from the middle and still on the crown.
            Vector3 On(float t, float aside, float lift)
            {
                float x = t * .6f + aside * .7f, z = way * t * .6f - way * aside * .7f;
                return new(x, Top(x, z) + lift, z);
            }
            const int steps = 14;
            // The thickness of the crumb: .112 in the middle and .012 at the ends. Max guards the
            // power, since a negative base with the exponent .7 would give NaN.
            float Wide(float t) => .012f + .1f * MathF.Pow(MathF.Max(0, 1 - t * t), .7f);
            // Fifteen values from -1 to 1, with 0 at i = 7. The 2f keeps the division from being
            // done in whole numbers.
            float[] along = [.. Enumerable.Range(0, steps + 1).Select(i => i * 2f / steps - 1)];
            // Sunk by .55 of its own thickness, so in the middle about .05 of the crumb stands
            // above the crust.
            s.Tube(crumb * .95f, crumb, 8, [.. along.Select(t => (On(t, 0, -Wide(t) * .55f), Wide(t)))]);
            // A ridge of crust on both sides, set at .92 of the crumb's width so that it touches
            // the crumb. It thins from .028 in the middle to .008 at the ends.
            foreach (int side in (int[])[-1, 1])
                s.Tube(crust * .92f, crust, 6, [.. along.Select(t => (On(t, side * Wide(t) * .92f, -.006f), .008f + .02f * (1 - t * t)))]);
        }

        // Butter leaves Glow at .16 when it is done, and the shine below sets its own value. A
        // part put in between would glow faintly, but only on a buttered bun.
        if (isButtered)
            Butter();
        // The shine of it, on the side where the sun stands.
        s.Glow = .5f;
        // Thin flat patches, raised by .004 above the crown so that they are not hidden in it.
        foreach (var (x, z, size) in ((float, float, float)[])[(-.62f, -.06f, .12f), (-.7f, .2f, .055f), (-.45f, -.4f, .06f)])
            s.Ball(x, Top(x, z) + .004f, z, size, .02f, size * .5f, Hex(0xF3C886), Hex(0xFFE7BE), 10);
        // Set back here because the sesame that follows must not shine.
        s.Glow = 0;
        for (int i = 0; i < 34; i++)      // sesame
        {
            // The step of 2.4 radians scatters the seeds, and i % 9 spreads their distance from
            // .34 to about .75, which leaves the middle free for the butter.
            float a = i * 2.4f, far = .34f + .46f * (i % 9) / 9, x = MathF.Sin(a) * far, z = MathF.Cos(a) * far;
            // The cuts lie where x and z are equally large, so seeds too close to a diagonal are
            // dropped. Seed 0 at (0, .34) stays; seed 1 at about (.26, -.29) differs by only .02
            // and is left out. Fewer than 34 are therefore placed.
            if (MathF.Abs(MathF.Abs(x) - MathF.Abs(z)) > .16f)
                s.At(x, Top(x, z) + .006f, z, i * 47).Ball(0, 0, 0, .034f, .014f, .021f, crumb * .92f, crumb, 5);
        }
        // Clears the placement of the last seed, so parts that a caller chains on start from the
        // bun's own origin.
        return s.At(0, 0, 0);

        // A pat that has begun to melt, and what runs down from it.
        void Butter()
        {
            Vector3 butter = Hex(0xFFD95E), melted = Hex(0xFFC23E);
            s.Glow = .16f;
            // The puddle lies .035 above the highest point of the crown. The noise scales its
            // points unevenly, which breaks up the round edge.
            s.Ball(.02f, Top(0, 0) + .035f, .03f, .36f, .05f, .33f, melted, butter, 14, p => p * (.84f + .3f * Noise.Smooth(p.X * 3 + 9, p.Z * 3)));
            // Each x and z give a direction of about length 1, and length says how far the run
            // goes. The directions stay near the axes, so the runs pass between the diagonal cuts.
            foreach (var (x, z, length) in ((float, float, float)[])[(.14f, .99f, .66f), (-.97f, .22f, .5f), (.98f, .18f, .6f), (-.2f, .98f, .42f)])
            {
                // Eight distances from .2, under the puddle, to the end of the run.
                float[] way = [.. Enumerable.Range(0, 8).Select(i => .2f + (length - .2f) * i / 7)];
                // The run follows the crown, slightly sunk, and sways a little in x. It narrows
                // from .075 to .03 by t = .45, and the points in the last .06 are thickened by
                // .024 to form a drop.
                s.Tube(butter, melted, 8,
                    [.. way.Select(t => (new Vector3(x * t + .03f * MathF.Sin(t * 9), Top(x * t, z * t) - .012f, z * t),
                        .075f - .045f * MathF.Min(1, (t - .2f) * 4) + (t > length - .06f ? .024f : 0)))]);
            }
            // The firm pat sits slightly crooked on the puddle. The closing At matters, since the
            // shine that follows is given in the bun's own coordinates.
            s.At(.03f, Top(0, 0) + .14f, .02f, 24, 5, -4).Box(0, 0, 0, .4f, .17f, .3f, butter, .05f).At(0, 0, 0);
        }
    }

    /// <summary>
    /// A cube with four corner posts and, at front and back, a rail above and below.
    /// </summary>
    private static Shape Crate()
    {
        var s = new Shape(99).Box(0, 0, 0, 1.5f, 1.5f, 1.5f, WoodPale, .05f);
        // The posts are 1.62 high against 1.5 for the cube, so they stand out by .06 at top and
        // bottom. One turn adds two posts and two rails on its side.
        foreach (int side in (int[])[-1, 1])
            s.Box(side * .72f, 0, .72f, .2f, 1.62f, .2f, Wood, .04f).Box(side * .72f, 0, -.72f, .2f, 1.62f, .2f, Wood, .04f)
                .Box(0, side * .72f, .74f, 1.6f, .2f, .14f, Wood, .04f).Box(0, side * .72f, -.74f, 1.6f, .2f, .14f, Wood, .04f);
        return s;
    }

    /// <summary>
    /// The post goes down to -1.6, much lower than other models reach, and ends inside the box at
    /// .1. Slot and flag are thin parts set just at the faces, at z = .56 and x = .52, where the
    /// box ends at .55 and .45.
    /// </summary>
    private static Shape Mailbox() => new Shape(100).Tube(Wood, WoodPale, 7, (V(0, -1.6f), .1f), (V(0, .1f), .09f)).Box(0, .4f, 0, .9f, .66f, 1.1f, Red, .12f)
        .Box(0, .42f, .56f, .62f, .1f, .06f, Dark, .02f).Box(.52f, .62f, -.1f, .06f, .4f, .24f, Gold, .02f);
}
