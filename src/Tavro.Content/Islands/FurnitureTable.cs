/*
 * Joins each kind of thing in a legend to the row of data and delegates that puts it on an island.
 * A row gets its look from a shape function, or names an Item or a Build function, and its
 * optional delegates do the rest: Place hands the whole line to the island, Parts fits lights,
 * sounds and moving pieces, and Does makes what players can use. The Does delegates come from
 * FurnitureUses, while Parts are either inline lambdas or imported by name. The kind is also a key
 * in code: Sleep compares it with "doubleBed", and Build finds its row again by it to read Box.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;
using static Tavro.Content.Islands.Furniture;
using static Tavro.Content.Islands.FurnitureParts;
using static Tavro.Content.Islands.FurnitureUses;

namespace Tavro.Content.Islands;

/// <summary>Every kind of thing that a legend can name: one row each.</summary>
internal static class FurnitureTable
{
    /// <summary>The cloths of picnic blankets.</summary>
    private static readonly Vector3[] _cloths =
        [Ink.Hex(0xD94A45), Ink.Hex(0x4F9AC0), Ink.Hex(0xE98BA4), Ink.Hex(0x6FA85C), Ink.Hex(0xF0A83C), Ink.Hex(0x7B5BB0)];

    /// <summary>
    /// The shape lambdas run later, with the line at hand, so a bad value shows up only when that
    /// thing is made. A blanket with look 2 passes 2 * 17 + 40 = 74 and the third cloth; _cloths
    /// has six entries, so a look outside 0 to 5 throws. A doorBridge of length 4.9 passes
    /// round(4.9 / 0.98) = 5. Build is different: it is called while this list is being filled, but
    /// only returns a delegate, and makes nothing until that runs. Some rows share a shape and
    /// differ in behaviour, as bookshelf and skillAlbum do, so a change to the shape reaches both.
    /// </summary>
    public static IReadOnlyList<Furniture> All { get; } =
    [
        // ---- ways, and places that have only a name
        new("portal") { Needs = "to side", Takes = "switch shut posts", Place = static (island, line) => island.AddPortal(line) },
        new("doorway") { Needs = "to side room", Takes = "switch shut", Place = static (island, line) => island.AddDoorway(line) },
        new("houseDoor") { Needs = "to side house", Takes = "switch shut", Place = static (island, line) => island.AddHouseDoor(line) },
        new("arrival") { IsWay = true, Needs = "side", Place = static (island, line) => island.Arrive(line) },
        new("view") { IsNumbered = true, Needs = "room offset", Takes = "distance pitch", Place = static (island, line) => island.AddView(line) },
        new("region") { IsWay = true, Needs = "like", Takes = "title building", Place = static (island, line) => island.AddRegion(line) },
        new("mark") { Room = 0 },
        new("seaMark") { NotePrompt = ToRead, Floats = true, Reach = 2.2f },
        new("lawn") { IsWay = true, Place = static (island, line) => island.AddLawn(line) },
        new("wilds") { Place = static (island, line) => island.AddWilds(line) },
        new("pier") { IsWay = true, Needs = "planks", Place = static (island, line) => island.AddPier(line) },
        new("doorBridge")
        {
            IsWay = true,
            Place = static (island, line) => island.AddBridge(line, 2.5f, static length => Cutlery.DoorBridge((int)MathF.Round(length / 0.98f), 2.5f)),
        },
        new("pegBridge")
            { IsWay = true, Place = static (island, line) => island.AddBridge(line, 1.7f, static length => Laundry.PegBridge(length, 1.7f), fromNorth: true) },

        // ---- what nearly every island has
        new("ring", static () => Props.Teleporter(isAwake: true))
            { Room = 1.7f, Reach = 2.7f, Prompt = 2, Parts = Breath, Does = Travel, Place = static (island, line) => island.AddRing(line) },
        new("wayStone", Rooms.WayStone) { Box = new(0.9f, 2, 0.7f), Prompt = 2.1f, Does = CheckPoint, Parts = Runes(1, 0.6f, 2.6f) },
        new("signpost", Props.Signpost) { Box = new(0.3f, 2, 0.3f), Room = 0.35f, Prompt = 2, Takes = "names", Does = Directions },
        new("signstand", Cloakroom.Signstand) { Box = new(0.4f, 2, 0.4f), Room = 0.5f, Prompt = 2.6f, Takes = "names", Does = Directions },
        // One looks over it: a hole for whoever stands behind would take the whole board.
        new("noticeBoard", Square.NoticeBoard)
            { Box = new(1.6f, 1.6f, 0.3f), Prompt = 2.3f, Does = Announce, Parts = static (board, _) => board.Get<Model>().MayHide = false },
        new("lamp", Props.LampPost) { Box = new(0.3f, 2, 0.3f), Room = 0.35f, Parts = static (post, _) => HangLantern(post) },
        new("chest", Props.ChestBox) { Box = new(0.9f, 0.9f, 0.6f), Room = 0.55f, Needs = "loot", Takes = "key", Does = Open },
        new("relicPillar", static line => Waymarks.RelicPillar(line.Count("look") == 1))
            { Box = new(1.8f, 2, 1.8f), Room = 1.5f, Reach = 2.3f, Prompt = 2.8f, Takes = "look gives", Parts = Runes(1, 1, 3.4f), Does = Hold },
        new("item") { Needs = "of", Room = 0.9f },
        new("find") { Needs = "of", Takes = "count days planted seconds", Room = 0.9f, IsNumbered = true, Does = Find, Parts = Glints },
        new("person") { Place = static (island, line) => island.AddPerson(line) },
        new("stray") { Needs = "of", Takes = "until", Place = static (island, line) => island.AddStray(line) },
        new("goose") { IsWay = true, Place = static (island, line) => island.AddGoose(line) },
        new("lostDoor", Square.DoorFrame) { Room = 0.9f, Reach = 1.6f, Prompt = 1.9f, Does = Unlatch },
        new("figure") { Needs = "wears", Place = static (island, line) => island.AddFigure(line) },
        new("campfire") { Item = "campfireKit", Size = 0.8f, Box = new(1.1f, 0.8f, 1.1f), Does = Feed, Parts = Burns(0, 0.6f, 0, 5, "spot_fire") },

        // ---- home
        new("bed", Props.Bed) { Box = new(1.5f, 0.9f, 2.4f), Reach = 2.1f, Does = Sleep },
        new("doubleBed", static () => new Shape().Add(Props.Bed(), Matrix4x4.CreateScale(1.3f, 1, 1)))
            { Box = new(1.95f, 0.9f, 2.4f), Reach = 2.3f, Does = Sleep },
        new("mainChest", Props.ChestBox) { Box = new(0.9f, 0.9f, 0.6f), Room = 0.55f, Takes = "holds", Does = Store },
        new("sellingBox", Props.SellingBoxBase) { Box = new(1.4f, 1, 0.9f), Reach = 1.9f, Does = Sell },
        new("diary", static () => Rooms.Diary()) { Box = new(0.7f, 1, 0.6f), Room = 0.4f, Prompt = 1.9f, Does = Save },
        new("workbench") { Item = "workbenchOak", Size = 0.7f, Box = new(1.5f, 1, 0.9f), Needs = "shop", Does = Craft },
        new("mailbox") { Item = "mailbox", Size = 0.7f, Box = new(0.6f, 1.6f, 0.8f), Room = 0.9f, Does = Letters },
        new("bench") { Item = "benchGarden", Size = 0.75f, Box = new(1.5f, 1, 0.5f), Prompt = 1.5f, Does = SitOnBench },
        new("crate") { Item = "crate", Size = 0.45f, Does = Carry },
        new("beeHive") { NotePrompt = ToRead, Item = "beeHive", Size = 0.8f, Box = new(1, 1.6f, 1), Parts = Bees, Does = Harvest },
        new("wildHive") { Item = "beeHive", Size = 0.65f, Box = new(0.9f, 1.4f, 0.9f), Room = 0.9f, Parts = Bees },
        new("greenhouse", Rooms.Ground)
            { Box = new(3, 2, 2.2f), Room = 2, Reach = 2.4f, Prompt = 2.2f, Needs = "costs", Does = Build("Greenhouse", "greenhouse", Rooms.Greenhouse) },
        new("bandstand", Rooms.Ground)
            { Box = new(3.5f, 2, 3.2f), Room = 2.6f, Reach = 2.4f, Prompt = 2.2f, Needs = "costs", Does = Build("Bandstand", "bandstand", Rooms.Bandstand) },
        new("trunk", Luggage.Trunk) { Box = new(1.8f, 1, 1), Parts = ShutTrunk },
        new("openTrunk", Luggage.Trunk) { Box = new(1.8f, 1, 1), Parts = OpenedTrunk },
        new("lantern") { Build = StoryThings.Lantern, Room = 0 },
        new("bun") { Item = "theBun", Size = 1.45f, Lift = -0.22f, Box = new(2.6f, 1.8f, 2.6f), Room = 0.9f, Reach = 2.6f, Parts = Unbuttered },
        new("gate", static () => Fields.GatePosts(GardenGate.Width)) { Lift = -0.06f, Room = 0, Parts = static (gate, _) => GardenGate.Hang(gate) },

        // ---- water to fill a can with, and what swims
        new("well", Props.Well) { Box = new(1.7f, 2, 1.7f), Room = 1, Reach = 2.2f, Prompt = 2, Does = FillCan },
        new("fountain", Flotsam.Fountain)
            { Box = new(3.2f, 1.4f, 3.2f), Room = 2, Reach = 2.4f, Prompt = 2, Does = FillCan, Parts = SoundsLike("spot_fountain") },
        new("ladle", Cutlery.LadleStep) { Room = 1, Reach = 2.4f, Prompt = 1.2f, Does = FillCan },
        new("buoy", Flotsam.Buoy) { Floats = true, Parts = Beacon },
        new("boat", Props.Boat) { Floats = true, Size = 1.25f, Parts = Bobs },
        new("bathtubShip", Laundry.Bathtub) { Floats = true, Parts = Bobs },
        new("paperBoat", Flotsam.PaperBoat) { IsWay = true, Takes = "seconds", Place = static (island, line) => island.Sail(line) },
        new("cupBoat", static line => Cutlery.CupBoat(line.Count("look")))
            { IsWay = true, Takes = "look seconds", Place = static (island, line) => island.Sail(line) },

        // ---- houses
        House("cottage", Props.House),
        House("library", Harbour.Library),
        House("office", Harbour.Office),
        House("bus", Flotsam.Bus),
        House("hatShop", Harbour.Hats),
        House("smithy", Harbour.Smithy),
        House("surgery", Harbour.Surgery),
        House("stores", Harbour.Stores),
        House("seedShop", Harbour.Seeds),

        // ---- a town, and what the sea has brought
        new("cellarHatch", Harbour.CellarHatch) { NotePrompt = ToRead, Box = new(2.2f, 0.9f, 1.7f), Room = 1.2f, Reach = 2.4f, Prompt = 1.7f },
        new("pinwheel", Flotsam.PinwheelStick) { Room = 0.3f, Takes = "speed", Parts = Pinwheel },
        new("barrels", Flotsam.Barrels) { Box = new(1.4f, 0.9f, 1.2f) },
        new("anvil", Keepsakes.Anvil) { Size = 1.4f, Box = new(0.9f, 1, 0.6f), Room = 0.6f },
        new("anchor", Flotsam.Anchor) { Box = new(0.7f, 1.2f, 0.6f), Room = 0.7f },
        new("deck", Flotsam.Deck) { Room = 1.9f },
        new("sail", Flotsam.Sail) { Room = 1 },
        new("piano", Flotsam.Piano) { Box = new(1.9f, 1.4f, 0.9f), Room = 1.1f },
        new("catch") { Item = "crate", Size = 0.42f, Box = new(0.65f, 0.65f, 0.65f), Room = 0.9f },
        new("paving", Square.Paving) { Room = 4.4f },
        new("parasolTable", static line => Square.ParasolTable(line.Count("look"))) { Box = new(1.5f, 2, 1.5f), Room = 1.6f, Takes = "look" },
        new("stall", static line => Square.Stall(line.Count("look"))) { Box = new(2.3f, 2, 1.1f), Room = 1.5f, Takes = "look" },
        new("cushion", static line => Square.Cushion(line.Count("look"))) { Room = 0.4f, Reach = 1.2f, Prompt = 1.1f, Takes = "look", Does = SitOnCushion },
        new("bathtub", Square.Bathtub) { Box = new(1.9f, 1, 1.1f), Room = 1 },
        new("bunting", static () => Square.Bunting(9)) { Room = 0 },
        new("nightLanterns") { Room = 0, Parts = NightLanterns },
        new("phoneBox", Square.PhoneBox) { Box = new(1.2f, 2.4f, 1.2f), Room = 1.3f },
        new("greatShoe", Square.Shoe) { Box = new(1.5f, 2, 1.9f), Room = 1.3f },
        new("chessKnight", Square.Knight) { Box = new(1.3f, 2, 1.3f), Room = 1.3f },
        new("trafficLight", Square.TrafficLight) { Box = new(0.5f, 2, 0.5f), Room = 1.3f },
        new("washingLine", Flotsam.WashingLine) { Box = new(4.7f, 1.8f, 0.2f), Room = 1.6f, Prompt = 2.2f },

        // ---- Teaspoon Reach
        new("colander", Cutlery.Colander) { Room = 1.6f },
        new("cupAndSaucer", Cutlery.CupAndSaucer) { Box = new(1.7f, 1, 1.7f), Room = 1.4f },
        new("sugarLumps", static () => Cutlery.SugarLumps(4)) { Size = 1.5f, Box = new(1.8f, 1.5f, 1.2f), Room = 0.9f },
        new("standingFork", static line => Cutlery.StandingFork(line.Count("look"))) { Box = new(0.6f, 3, 0.6f), Room = 0.6f, Prompt = 3.6f, Takes = "look" },
        new("plaque", Cutlery.LostPlaque) { NotePrompt = ToRead, Box = new(0.9f, 1, 0.4f), Room = 0.6f },
        new("teapot", Cutlery.Teapot) { Box = new(3.6f, 3, 3.6f), Room = 2.7f, Reach = 3.6f, Prompt = 4, Parts = Tea },
        new("teaPuddle", Cutlery.TeaPuddle) { Room = 1.3f, Reach = 1.9f, Prompt = 1.2f, Parts = Scalds },
        new("boulder", Cutlery.Boulder) { Box = new(3.1f, 2.6f, 1.8f), Room = 1.6f, Reach = 2.6f, Prompt = 3, Needs = "needs", Does = Clear },
        new("sugarCastle", Cutlery.SugarRuin)
            { Room = 3, Reach = 3.4f, Prompt = 3.4f, Parts = Walls((0, -1.9f, 3.4f, 0.8f), (-2.1f, 0, 0.8f, 3.2f), (2.1f, 0, 0.8f, 3.2f)) },
        new("palisade", static line => Forts.Palisade(line.Size("long", 4), line.Count("look")))
            { Box = new(Long, 2, 0.3f), Room = 0.6f, Needs = "long", Takes = "look" },
        new("fortGate", static () => Forts.Gate(2.9f)) { Room = 0.3f },
        new("fortTower", Forts.Tower) { Box = new(1.7f, 3, 1.6f), Room = 1.3f, Reach = 2.5f, Prompt = 3.4f },
        new("fortTent", Forts.Tent) { Box = new(2.2f, 1.4f, 1.8f), Room = 1.4f, Parts = LightAt("flame", 4.4f) },
        new("bookTunnel", Cutlery.BookTunnel) { Size = 1.25f, Room = 0.4f },
        new("toyTrain", static () => Cutlery.Rails(2.5f)) { Room = 0.5f, Rim = 2.5f, Reach = 3.4f, Parts = Train },

        // ---- The Thumb
        new("blanket", static line => Picnic.Blanket(line.Count("look") * 17 + 40, _cloths[line.Count("look")])) { Room = 1.5f, Takes = "look" },
        new("hamper", Picnic.Hamper) { Box = new(2.9f, 2, 2.2f), Room = 1.7f },
        new("spool", Picnic.Spool) { Box = new(2.2f, 1.6f, 1.7f), Room = 1.5f },
        new("needle", Picnic.Needle) { Box = new(0.4f, 3, 0.4f), Room = 0.5f },
        new("hammock", static () => Picnic.Hammock(4.4f)) { Box = new(2.6f, 0.9f, 0.8f), Room = 1.2f },
        new("swing", Picnic.Swing),
        new("thimble", Picnic.Thimble) { Box = new(3.7f, 4, 3.7f), Room = 2.6f, Reach = 3, Prompt = 3.4f, Parts = Inhabited },
        new("jellyWall", static () => Picnic.JellyWall(4.8f)) { Box = new(5, 3, 1), Room = 1.2f, Reach = 2.6f, Prompt = 3, Needs = "knows", Does = Clear },
        new("cakeStand", Picnic.CakeStand) { Box = new(2, 2.4f, 2), Room = 1.7f },

        // ---- Odd Sock Cove
        new("machine", Laundry.Machine) { Box = new(3.6f, 4, 3.2f), Room = 2.6f, Reach = 3.6f, Prompt = 4, Parts = Drum },
        new("sockNest", Laundry.Nest) { Box = new(4, 1.4f, 3), Room = 2.6f, Reach = 3 },
        new("washing", static line => Laundry.Line(line.Size("long", 7), line.Count("look"))) { Room = 1, Needs = "long", Takes = "look" },
        new("parasol", static line => Laundry.Parasol(line.Count("look"))) { Box = new(0.4f, 3, 0.4f), Room = 1.8f, Takes = "look" },
        new("theatre", Laundry.Theatre) { NotePrompt = ToRead, Box = new(2.8f, 3, 1.2f), Room = 2.4f, Reach = 2.8f, Prompt = 3.4f, Parts = LightAt("lamp", 4) },
        new("sandCastle", Laundry.SandCastle) { Box = new(1.8f, 1, 1.4f), Room = 1.4f },
        new("slipperCrab", static line => Laundry.SlipperCrab(line.Count("look"))) { Takes = "look", Place = static (island, line) => island.AddCrab(line) },
        new("plate", Laundry.Plate) { Room = 0.9f, Needs = "opens", Does = Press },
        new("pushCrate") { NotePrompt = ToRead, Item = "crate", Size = 0.55f, Box = new(0.8f, 0.9f, 0.8f), Needs = "onto", Does = Push },
        new("palm", static () => Props.Palm(200)) { Box = new(0.5f, 3, 0.5f), Room = 0.6f },

        // ---- Hatstand Peak
        new("cloakCounter", Cloakroom.Counter) { NotePrompt = ToRead, Box = new(4.3f, 2.5f, 1), Room = 2.2f, Reach = 2.6f, Parts = Counter },
        new("barrierRope", static () => Cloakroom.Rope(4.6f)) { Box = new(5, 1.4f, 0.3f), Room = 0.4f },
        new("rope", static line => Cloakroom.Rope(line.Size("long", 3))) { Box = new(Long, 1, 0.2f), Room = 0.4f, Needs = "long" },
        new("lever", Cloakroom.Lever) { NotePrompt = ToRead, Box = new(0.7f, 0.8f, 0.5f), Takes = "opens holdsDown seconds", Does = Pull },
        new("hatpins", Cloakroom.Hatpins) { Room = 1.2f, Does = Prick },
        new("boatLift", Cloakroom.BoatLift) { Box = new(3.6f, 3, 0.6f), Room = 2 },
        new("snowman", static line => Cloakroom.Snowman(line.Count("look"))) { Box = new(0.9f, 1.8f, 0.9f), Room = 0.7f, Takes = "look" },
        new("snowThrower", static line => Cloakroom.Snowman(line.Count("look")))
            { Box = new(0.9f, 1.8f, 0.9f), Room = 0.7f, Prompt = 2.4f, Takes = "look", Does = Throw, Parts = Snowballs },
        new("hatstand", static () => Cloakroom.Hatstand(2)) { Box = new(0.4f, 2, 0.4f), Room = 0.6f },
        new("greatHatstand", Cloakroom.GreatHatstand)
            { Box = new(1, 6, 1), Room = 1.8f, Parts = static (stand, _) => IslandBuilder.Light(stand, new(0, 3, 1.5f), Ink.Hex(0xFF9E5C), 4.5f) },

        // ---- The Homing Light
        new("keeperBench", Lighthouse.Bench) { Box = new(2, 0.9f, 0.7f), Room = 1.1f },
        new("pocketSeam", Lighthouse.Seam) { Box = new(5, 2.4f, 2.6f), Room = 3, Reach = 3.2f },
        new("burner", Lighthouse.Burner) { Box = new(1.2f, 1.1f, 1.2f), Room = 1.2f, Reach = 2.2f },
        new("greatLamp", Lighthouse.Lamp) { Box = new(5.6f, 6, 5.6f), Room = 3.6f, Parts = HomingLamp.Fit },
        new("windsock", Lighthouse.Windsock) { Box = new(0.2f, 3, 0.2f), Room = 0.4f },
        new("bottle", Lighthouse.Bottle) { Room = 0.3f },

        // ---- The Inside Pocket
        new("mound", static () => Hoard.Mound(9)) { Box = new(3, 1.5f, 2), Room = 2, Reach = 3 },
        new("zipSlider", Hoard.ZipSlider) { Box = new(1, 1.6f, 0.6f) },
        new("tram", Hoard.Tram) { Box = new(5.4f, 3, 2.2f), Room = 3 },
        new("crown", Hoard.Crown) { Lift = 0.62f, Room = 1 },
        new("duster", Hoard.Duster) { Room = 0.5f },
        new("letterN", Hoard.LetterN) { Box = new(1.5f, 1.9f, 0.5f) },
        new("keptDoors", static () => Keepsakes.Doors(6)) { Room = 2.4f },
        new("keptShoes", static () => Keepsakes.LeftShoes(14)) { Room = 1.6f },
        new("keptThursday", Keepsakes.Thursday) { Room = 0.7f },
        new("keptBearings", Keepsakes.Bearings) { Room = 0.4f },
        new("kevin") { Build = StoryThings.Kevin, Room = 0 },
        new("voiceInAJar") { Build = StoryThings.VoiceInAJar, Room = 0 },

        // ---- the cottage
        new("mirror", Rooms.Mirror) { NotePrompt = "Investigate", Box = new(1.3f, 2, 0.4f), Does = Dress },
        new("stove", Rooms.Stove)
            { Box = new(1.4f, 1.1f, 0.9f), Prompt = 2, Needs = "shop", Does = Cook, Parts = Burns(-0.25f, 0.5f, 0.9f, 2.6f, "spot_kettle") },
        new("bookshelf", Rooms.Bookshelf) { NotePrompt = ToRead, Box = new(1.6f, 2, 0.5f) },
        new("skillAlbum", Rooms.Bookshelf) { Box = new(1.6f, 2, 0.5f), Does = LookUp },
        new("housePlant", Rooms.Pot) { Box = new(0.7f, 1, 0.7f) },
        new("umbrella", static () => Rooms.Umbrella(0, true)),
        new("table", Rooms.Table) { Box = new(1.6f, 0.9f, 1.6f) },
        new("rug", Rooms.Rug) { Room = 1.5f },
        new("dresser", Comforts.Dresser) { Box = new(1.7f, 1, 0.8f) },
        new("nightstand", Comforts.Nightstand)
            { Box = new(0.6f, 0.7f, 0.5f), Parts = static (stand, _) => IslandBuilder.Fire(stand, Socket(stand, "flame"), Ink.Hex(0xFFA24C), 2.2f) },
        new("woodBasket", Comforts.Basket) { Box = new(0.8f, 0.6f, 0.6f), Room = 0.4f },
        new("doormat", Comforts.Doormat),
        new("umbrellaLamp", Comforts.UmbrellaLamp)
            { Lift = 2.35f, Room = 0, Parts = static (lamp, _) => IslandBuilder.Light(lamp, new(0, -0.8f, 0), Lamplight, 4.6f) },
        new("picture", static line => Comforts.Picture(line.Count("look"))) { Lift = 1.75f, Room = 0, Takes = "look" },
    ];

    /// <summary>
    /// Makes the row for one kind of house, so that the nine kinds above differ only in name and
    /// shape and take the same optional words. The Place lambda is static and captures nothing:
    /// AddHouse gets the line alone, and neither name nor look is passed to it here. No Box, Room
    /// or Reach is set, so houses keep what Furniture starts with; a kind that needs its own values
    /// has to set them on the row that this returns, or be written out in full like the other rows.
    /// A word added to Takes here is added for all nine.
    /// </summary>
    private static Furniture House(string name, Func<Shape> look) =>
        new(name, look) { Takes = "sign sound shop", Place = static (island, line) => island.AddHouse(line) };
}
