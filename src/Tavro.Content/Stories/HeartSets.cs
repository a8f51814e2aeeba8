/*
 * Builds the stage sets for the heart scenes, one public static Postcard for each scene. A set
 * starts in one of four helpers, Outdoors, Indoors, Quay or Fort, which puts shared scenery around
 * the set's own list of things and fills in view settings; a "with" clause then replaces whatever
 * that scene needs different. The lists are functions, so declaring a set builds no objects: that
 * happens when its maker runs. MakeAll gathers the sets by reflection over the public fields.
 * TurnBoats works later, on objects already in play, and reaches the boats by the names that Boat
 * gave them.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Postcard;

namespace Tavro.Content.Stories;

/// <summary>Where the heart scenes are played: each has the things around it that its words are about.</summary>
internal static class HeartSets
{
    /// <summary>Over the sea, on planks.</summary>
    private const float OnQuay = 0.26f;

    /// <summary>
    /// Height for whatever sits in the water: boats, the buoy and also the pier pieces. OnQuay is a
    /// separate number for people standing on those planks, so if this one moves, the piers move
    /// and the people do not; change both together.
    /// </summary>
    private const float SeaLevel = -0.2f;

    /// <summary>All that stands in them, for the check: scenes call it by its name, and it is only there while they play.</summary>
    public static IEnumerable<SceneObject> MakeAll() =>
        typeof(HeartSets).GetFields().Select(static field => field.GetValue(null)).OfType<Postcard>().SelectMany(static set => set.Make());

    /// <summary>
    /// A new set must be a public field, because GetFields without flags returns only public ones
    /// and MakeAll would miss it otherwise. The numbers after a thing's maker are x, z, turn in
    /// degrees, height and scale, in that order, and the last ones may be left out. Some places
    /// depend on each other: in Sprout the seedling with i == 2 lands at x = 2 - 2.5 = -0.5 and is
    /// the smaller one at 0.7, and the hidden hat has the same x and z so that it sits over it.
    /// Move one and the other must follow.
    /// </summary>
    public static readonly Postcard
        Complaints = Indoors("complaints", Boards, Cream, Mint, static () =>
        [
            Thing("Desk", Shelves.Desk, -2, -1), Thing("Sign COMPLAINTS", static () => Flotsam.Sign("COMPLAINTS"), -0.9f, -2.3f, 0, 2.2f),
            Thing("Hand bell", Keepsakes.HandBell, -1.4f, -0.8f, 0, 0.8f, 1.1f),
            Thing("Shelf 1", static () => Shelves.Shelf(Filed.Boxes, 1), -4, -1.9f), Thing("Stack 2", static () => Shelves.Stack(2), 3.2f, -1.8f),
        ], isBare: true) with { Host = new(-0.7f, 0.5f, 45) },
        Marble = Indoors("marble", Boards, Cream, Mint, static () =>
        [
            Thing("Desk", Shelves.Desk, -2, -1), Thing("Egg cup", Belongings.EggCup, -1.35f, -0.7f, 0, 0.8f, 1.5f),
            Thing("Shelf 1", static () => Shelves.Shelf(Filed.Umbrellas, 1), -4, -1.9f), Thing("Stack 3", static () => Shelves.Stack(3), 3.2f, -1.8f),
        ]),
        Fountain = Outdoors("fountain", static () =>
        [
            Thing("Fountain", Flotsam.Fountain, -1.6f, -1.8f), Thing("Paper boat", Flotsam.PaperBoat, -0.6f, -0.9f, 40, 0.36f, 0.35f),
            Thing("Lamp", Props.Lamp, 2.8f, -2),
            Named("whale", Adrifting(StoryThings.Plain("Whale", Confidences.Whale), -5, 30, 0, -0.5f, 0.5f)),
            Hidden("spout", new("spout") { LocalPosition = new(-1.4f, 2, 30), LocalScale = new(3), Yaw = 90, Components = { new Steams() } }),
            View("cam_whale", 0, 0.6f, 30, 24, 13),
        ]) with { Host = new(-0.5f, 0.7f, 30) },
        Collected = Indoors("collected", Boards, Cream, Rose, static () =>
            [Thing("Shelf 2", static () => Shelves.Shelf(Filed.Umbrellas, 2), -2.9f, -1.9f),
            Thing("Shelf 3", static () => Shelves.Shelf(Filed.Boxes, 3), 2.9f, -1.9f), Thing("Desk", Shelves.Desk, -0.2f, -1.4f),
            Thing("Lantern", Luggage.Lantern, -1.9f, 0.9f)]),
        BackDoor = Outdoors("back door", static () =>
        [
            Thing("House", Props.House, -1.6f, -3.6f), Thing("Barrels", Flotsam.Barrels, 2, -2), Named("customer", Stray("monster_lyme", -0.1f, 0.1f, -40)),
            Thing("Button 1", static () => Hoard.Button(1), 0.05f, 0.5f, 0, 1.05f, 0.16f),
            Hidden("penny", Thing("Button 1", static () => Hoard.Button(1), 0, 0.6f, 0, 0.05f, 0.3f)),
        ]) with { Host = new(-1.4f, 0.3f, 60), Guests = [new(2, 0.2f, -62), new(2.8f, -0.5f, -62)] },
        FiveSpoons = Indoors("five spoons", Boards, Cream, Rose, static () =>
        [
            Thing("Laid table", Confidences.LaidTable, -0.3f, 0.2f), Thing("Stove", Rooms.Stove, -3.8f, -1.7f),
            Hidden("fifth bowl", Thing("Bowl", Confidences.Bowl, 0.74f, 0.3f, 0, 0.74f)),
        ]) with { Host = new(-0.6f, -0.8f, 10), Guests = [new(1.6f, 0.5f, -70), new(2.2f, -0.4f, -60)] },
        ChalkCross = Outdoors("chalk cross", static () =>
            [Named("cross", Thing("Chalk cross", Confidences.ChalkCross, 0.5f, 0.2f)),
            Thing("Fence 6", static () => Props.Fence(6), -1, -3)]) with { Host = new(-1, 0.2f, 15), Guests = [new(2, 1.1f, -70), new(2.6f, 0.3f, -70)] },
        LastLetter = Outdoors("last letter", static () =>
            [Placed(new("box") { Components = { new Model(Things.Find("mailbox")) } }, -1.9f, -0.5f, 20, 1.1f, 0.7f),
            Named("letter", Thing("Letter 1", static () => Paperwork.Letter(1), -0.3f, 0.6f, 30, 1.2f, 1.4f)), Thing("Lamp", Props.Lamp, 2.4f, -1.6f)]),
        Ribbons = Indoors("ribbons", Boards, Mint, Fern, static () =>
            [Thing("Ribbons", Confidences.Ribbons, 0, -2.35f, 0, -0.25f), Thing("Cabbage", Belongings.PrizeCabbage, -3, -1.2f)], isBare: true),
        Sprout = Outdoors("sprout", static () =>
        [
            .. Enumerable.Range(0, 5).Select(static i => Thing("Soil wet", static () => Fields.Soil(isWet: true), i - 2.5f, 0.9f)), .. Enumerable.Range(0, 5)
                .Select(static i => Thing($"Sprout {(i == 2 ? 0 : 1)}", () => Crops.Make("carrot_orange", i == 2 ? 0 : 1), i - 2.5f, 0.9f, i * 70, 0.05f,
                i == 2 ? 0.7f : 1)),
            Thing("Fence 7", static () => Props.Fence(7), 0, -2.4f), Hidden("hat", Thing("Hat 2", static () => Cloakroom.Hat(2), -0.5f, 0.9f, 0, 0.16f, 1.1f)),
        ]) with { Host = new(-0.5f, 0, 0), Guests = [new(2.2f, 0.4f, -80), new(2.8f, -0.4f, -80)] },
        ElevenBoats = Quay("eleven boats", static () => [.. Enumerable.Range(0, 12).Select(static i => Boat(i))]) with { Distance = 13, Pitch = 30 },
        Cushion = Outdoors("cushion", static () =>
            [Thing("Smithy", Harbour.Smithy, -1.5f, -6), Thing("Anvil", Keepsakes.Anvil, -1.9f, 0.5f), Thing("Cushion", Feasts.Cushion, -0.1f, 1.1f),
            Hidden("hammer", Thing("Hammer", Confidences.Hammer, -0.1f, 1.1f, 20, 0.22f))]) with { Host = new(-0.9f, 0.1f, 20) },
        Ladder = Indoors("ladder", Boards, Cream, Mint, static () =>
        [
            .. Enumerable.Range(0, 4).Select(static i => Thing($"Shelf {i + 4}", () => Shelves.Shelf(Filed.Boxes, i + 4), i * 2.2f - 3.3f, -2)),
            Thing("Ladder", Shelves.Ladder, -0.9f, -0.9f),
            Named("vase", Thing("Vase", Confidences.Vase, 0.5f, -1.7f, 0, 2.7f, 1.2f)),
            Named("inkwell", Thing("Inkwell", Confidences.Inkwell, -2.6f, -1.7f, 0, 2.7f, 0.5f)),
            Named("globe", Thing("Globe", Confidences.Globe, 1.6f, -1.7f, 0, 2.7f, 1.1f)),
            Named("cat", Thing("Cat", Confidences.Cat, -1.8f, -1.7f, 0, 2.7f, 1.3f)),
            new("book") { LocalPosition = new(0.1f, 2.95f, -1.7f), LocalScale = new(0.3f), Components = { new Model(Things.Find("unknownBook")) } },
        ], isBare: true) with { Host = new(-0.9f, -0.9f, 15, 1.15f), Distance = 10.5f, Height = 1.3f,
            Guests = [new(1.2f, -0.5f, -70), new(2.1f, -0.9f, -70)] },
        GreenBook = Indoors("green book", Boards, Cream, Mint, static () =>
            [.. Enumerable.Range(0, 4).Select(static i => Thing($"Shelf {i + 4}", () => Shelves.Shelf(Filed.Boxes, i + 4), i * 2.2f - 3.3f, -2)),
            Thing("Diary", static () => Rooms.Diary(), 0.1f, 0.9f),
            Hidden("stand", Thing("Diary stand", static () => Rooms.Diary(hasBook: false), 0.1f, 0.9f))], isBare: true),
        Patients = Indoors("patients", Tiles, Mint, Fern, static () =>
            [Thing("Patients", Confidences.Patients, -0.6f, -0.9f)]) with { Host = new(-2.3f, 0.6f, 50),
            Guests = [new(1.4f, 0.9f, -70), new(2.2f, 0.3f, -70)] },
        WhiteCoat = Indoors("white coat", Tiles, Mint, Fern, static () =>
            [Named("coat", Thing("Coat 0", static () => Cloakroom.Coat(0), -0.1f, 0.85f, 10, 1.25f, 0.85f)), Thing("Mirror", Rooms.Mirror, -2.9f, -1.6f)]),
        Tub = Outdoors("tub", static () =>
        [
            Thing("Tub", Confidences.Tub, -0.8f, 0.2f), Thing("Lifebelt 4", static () => Confidences.Lifebelt(0.4f), -0.8f, 0.2f, 0, 0.7f),
            Thing("Lifebelt 4", static () => Confidences.Lifebelt(0.4f), -0.8f, 0.2f, 0, 0.88f),
            Thing("Lifebelt 5", static () => Confidences.Lifebelt(0.5f), -0.8f, 0.2f, 0, 1.62f),
        ]) with { Host = new(-0.8f, 0.2f, 35, 0.25f), Guests = [new(1.3f, 0.4f, -62), new(2.1f, -0.2f, -62)] },
        EmptyBerth = Quay("empty berth", static () =>
            [Thing("Boat", Props.Boat, -4, -3.4f, 8, SeaLevel, 1.3f), Thing("Boat", Props.Boat, 3, -3.4f, -8, SeaLevel, 1.3f),
            Thing("Buoy", Flotsam.Buoy, 5, -6, 0, SeaLevel)]) with { Host = new(-0.6f, 0.2f, 160) },
        NoSons = Indoors("no sons", Boards, Cream, Rose, static () =>
        [
            Thing("Sign FENWICK & SONS (NO SONS)", static () => Flotsam.Sign("FENWICK & SONS (NO SONS)"), -0.2f, -2, 0, 1.5f, 1.05f),
            Thing("Hatstand 2", static () => Cloakroom.Hatstand(2), -4, -1.6f), Thing("Hatstand 3", static () => Cloakroom.Hatstand(3), 3.9f, -1.6f),
            Thing("Nightstand", Comforts.Nightstand, 2.7f, -1.2f), Thing("Hat 0", static () => Cloakroom.Hat(0), 2.55f, -1.2f, 0, 0.75f, 0.5f),
            Thing("Hat 1", static () => Cloakroom.Hat(1), 2.9f, -1.1f, 0, 0.75f, 0.5f),
        ], isBare: true) with { Host = new(-2, -0.8f, 120) },
        Watches = Indoors("watches", Boards, Cream, Rose, static () =>
            [Thing("Watch coat", Confidences.WatchCoat, -0.5f, -2.2f, 0, 2.6f), Thing("Hatstand 2", static () => Cloakroom.Hatstand(2), -4, -1.6f),
            Thing("Hatstand 3", static () => Cloakroom.Hatstand(3), 3.9f, -1.6f)], isBare: true) with { Host = new(-1.5f, -0.9f, 100) },
        Medals = Fort("medals", static () => [Person(Moss, Gesture.LookDown, -2, 0.1f, 60)]),
        HighFlag = Fort("high flag", static () =>
            [Thing("High flag", Confidences.HighFlag, -1.3f, -1.4f), Thing("Ladder", Shelves.Ladder, -0.9f, -0.9f),
            Person(Moss, Gesture.HoldOut, -1.9f, -0.5f, 60)]) with { Host = new(-0.9f, -0.7f, 20, 1.1f), Distance = 10.5f, Height = 1.3f },
        BentGrass = Fort("bent grass", static () => [Person(Tilly, Gesture.ShakeFist, 0.2f, -2.7f, 0, 0.85f), Thing("Tea puddle", Cutlery.TeaPuddle, -4, 1)]),
        LongSpeech = Fort("long speech", static () =>
            [Person(Tilly, Gesture.Start, -2.2f, -0.7f, 40),
            Hidden("saucepan", Thing("Saucepan", Confidences.Saucepan, -1.6f, 0.1f, 50))]) with { Host = new(-0.6f, 0.5f, 40) },
        HisCards = Indoors("his cards", Boards, Cream, Rose, static () =>
            [Thing("Desk", Shelves.Desk, -0.7f, 0.9f), Thing("Cards", Confidences.Cards, -0.7f, 1.1f, 0, 0.82f),
            Thing("Hatstand 1", static () => Cloakroom.Hatstand(1), -4, -1.6f), Thing("Hatstand 2", static () => Cloakroom.Hatstand(2), 3.6f, -1.6f)],
            isBare: true)
            with { Host = new(-0.7f, -0.9f, 10), Distance = 12, Height = 1.1f, Guests = [new(1.9f, 1.7f, -130), new(2.8f, 1.2f, -120)] },
        AtTheFence = Outdoors("at the fence", static () =>
        [
            Thing("Fence 9", static () => Props.Fence(9), 0, -1.4f), Named("visitor", Stray("monster_dracuffy", -1.2f, -2.8f, 20)), Stray(Goose, 0, -0.1f, 190),
        ]);

    /// <summary>
    /// The function is wrapped, not called, so the meadow and the set's things are made together
    /// each time the maker runs. The meadow comes first in the array and the set's own things
    /// follow. Height and Pitch are only starting values: a "with" on the field runs after this and
    /// wins, as HighFlag does with its Height of 1.3. Fort builds on this too, so a change here
    /// reaches the fort sets as well.
    /// </summary>
    private static Postcard Outdoors(string name, Func<SceneObject[]> things) => new(name, 9.5f, () => [Meadow(), .. things()]) { Height = 0.6f, Pitch = 26 };

    /// <param name="isBare">Without window, pictures and rug: something else hangs there.</param>
    private static Postcard Indoors(string name, Vector3 floor, Vector3 paper, Vector3 stripe, Func<SceneObject[]> things, bool isBare = false) =>
        new(name, 9.5f, () => [Room(floor, paper, stripe, isBare), .. things(), Lit(0.4f, 1.9f, 2.2f)]) { Height = 0.7f, Pitch = 24 };

    /// <summary>Planks, and the sea behind them.</summary>
    private static Postcard Quay(string name, Func<SceneObject[]> things) =>
        new(name, 11, () => [.. Enumerable.Range(0, 6).Select(static i => Thing("Pier 14", static () => Props.Pier(14), i * 1.6f - 4, -1, 0, SeaLevel)),
        .. things(), Lit(0.4f, 1.9f, 2.2f)])
    {
        // The fourth value of each place is the height to stand at, here the top of the planks;
        // without it people would be set at ground height, as in the meadow. A "with" leaves alone
        // what it does not mention: ElevenBoats changes distance and pitch, and keeps this host
        // and these guests. The six piers above run from x = -4 to x = 5 * 1.6 - 4 = 4, which
        // leaves planks under all three places.
        Height = 0.7f, Pitch = 27, Host = new(-0.9f, 0.7f, 40, OnQuay), Guests = [new(1.1f, 0.2f, -62, OnQuay), new(2, -0.4f, -62, OnQuay)],
    };

    /// <summary>
    /// Goes through Outdoors, so a fort has the meadow, height and pitch of the outdoor sets, with
    /// palisade and tent added before the set's own things. The palisade stands at z = -2.2, and
    /// things in a set are placed with that in mind: BentGrass puts Tilly at z = -2.7, on the far
    /// side of it, and raises her by 0.85.
    /// </summary>
    private static Postcard Fort(string name, Func<SceneObject[]> things) =>
        Outdoors(name, () => [Thing("Palisade 9", static () => Forts.Palisade(9, 9), 0, -2.2f), Thing("Tent", Forts.Tent, -3.6f, -0.6f, 30), .. things()]);

    /// <summary>In two rows, each looking somewhere else. The last one is not there yet.</summary>
    private static SceneObject Boat(int i)
    {
        // i / 6 is a whole-number division, giving row 0 or 1, and i % 6 is the place in the row.
        // The second row lies 2.6 further back and 1 to the right, so its boats show between those
        // in front. Boat 8, for example, is place 2 in row 1: x = 4.2 - 5.2 + 1 = 0 and z = -3 -
        // 2.6 = -5.6. With a float division each boat would slip a little further and the rows
        // would be lost. Steps of 77 degrees give all twelve different headings.
        var boat = Named($"boat {i}", Thing("Boat", Props.Boat, i % 6 * 2.1f - 5.2f + i / 6, -3 - i / 6 * 2.6f, i * 77, SeaLevel, 0.75f));
        // Boats 0 to 10 are the eleven that show; boat 11 is built with them but starts inactive.
        // The twelve in ElevenBoats, the twelve in TurnBoats and this limit belong together, so
        // change them as one.
        boat.Active = i < 11;
        return boat;
    }

    /// <summary>Turns all boats until they look at somebody.</summary>
    public static void TurnBoats(string to)
    {
        // If nobody by that name is in the running scenes, nothing turns and no error is raised. A
        // boat that is not found is skipped in the same way. The target's position is read during
        // this call only, so boats do not follow somebody who walks on; call again for that.
        if (GameLoop.Current.Scenes.Find(to) is { } who)
            for (int i = 0; i < 12; i++)
                if (Find($"boat {i}") is { } boat)
                {
                    // From the boat to the person, in that order: the other way round, every boat
                    // would turn its back.
                    var way = who.Position - boat.Position;
                    // Atan2 takes X first and Z second because a turn of 0 about the Y axis faces
                    // along +Z. Somebody 2 to the right and 2 forward gives Atan2(2, 2), an eighth
                    // of a turn, or 45 degrees. The Y difference is left out, so boats stay level
                    // even when the person stands higher on the planks. Each boat gets its own
                    // angle, since each sees the person from another place.
                    boat.TurnTo(Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z)), 1.4f);
                }
    }
}
