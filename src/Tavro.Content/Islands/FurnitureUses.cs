/*
 * Turns a legend line into the interactable that players use, mostly through methods that fit the
 * Does delegate of a furniture row: scene object and line in, TavroInteractableObject out. The
 * simple ones only fill in settings; others first hang lids, handles, hulls or lights on the scene
 * object and pass those same instances to the interactable, so that it can move or show them.
 * These additions are not checked for, so a second call on one object would hang a second set. The
 * result is handed back without being attached here, except in Spring, which returns nothing and
 * adds its trap to the pins itself. Build is a step further out: it takes the name, picture and
 * shape, and returns the delegate.
 */
using System.Numerics;
using Tavro.Content.Fighting;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>What players can do with a thing, from the line that puts it there.</summary>
internal static class FurnitureUses
{
    /// <summary>Prompts for what there is to learn about a thing: by its letters, or by looking at it.</summary>
    public const string ToRead = "Read", ToLookAt = "Check";

    /// <summary>Something with a text of its own.</summary>
    public static TavroInteractableObjectRoadSign Readable(string name, float reach = 1.9f, float height = 1.9f, string prompt = ToRead) =>
        new() { Kind = "readable", popupString = "Signs/" + name, Reach = reach, PromptHeight = height, NotePrompt = prompt };

    /// <summary>
    /// The text key comes from the line's id, not its kind: a line with the id "crossing" reads
    /// "Signs/crossing". Signposts and signstands both use this, and their "names" are passed on as
    /// a list.
    /// </summary>
    public static TavroInteractableObject Directions(SceneObject post, LegendLine line) =>
        new TavroInteractableObjectRoadSign { Kind = "roadSign", popupString = "Signs/" + line.Id, islandData = line.List("names") };

    /// <summary>
    /// Neither parameter is read. They are there because the method has to fit the Does delegate,
    /// as with several of the methods below.
    /// </summary>
    public static TavroInteractableObject CheckPoint(SceneObject stone, LegendLine line) => new TavroInteractableObjectCheckPoint { Kind = "checkPoint" };

    /// <summary>What it offers is read above those who have just got up beside it.</summary>
    public static TavroInteractableObject Sleep(SceneObject bed, LegendLine line) =>
        new TavroInteractableSpawnedObjectBed { Kind = "bed", sleepEdge = new(line.Kind == "doubleBed" ? 1.3f : 1, 0, 0.2f), PromptHeight = 2.7f };

    /// <summary>
    /// GetsUpAt puts those who rise at z = 1, in front of the seat at z = 0.2 and clear of the
    /// bench's box, which is only 0.5 deep. A cushion has no box, and sets no such place.
    /// </summary>
    public static TavroInteractableObject SitOnBench(SceneObject bench, LegendLine line) =>
        new TavroInteractableObjectSeat { Kind = "readable", Place = new(0, 0.3f, 0.2f), GetsUpAt = new(0, 0, 1) };

    /// <summary>
    /// The seat is lower than on a bench, 0.2 against 0.3, and it has a Cue of its own.
    /// </summary>
    public static TavroInteractableObject SitOnCushion(SceneObject cushion, LegendLine line) =>
        new TavroInteractableObjectSeat { Kind = "readable", Place = new(0, 0.2f, 0), Cue = "step_grass" };

    /// <summary>
    /// Shared by the well, the fountain and the ladle, so a change here touches all three.
    /// </summary>
    public static TavroInteractableObject FillCan(SceneObject water, LegendLine line) =>
        new TavroInteractableObjectWater { Kind = "waterSource", interactionClip = UnitClips.Scoop };

    public static TavroInteractableObject Save(SceneObject diary, LegendLine line) => new TavroInteractableObjectSavePoint { Kind = "savePoint" };

    public static TavroInteractableObject Carry(SceneObject crate, LegendLine line) => new TavroInteractableObjectTransferable { Kind = "readable" };

    /// <summary>
    /// Only the beeHive row uses this. The wildHive row has the same item and bees but no Does, so
    /// it gets no harvest from here.
    /// </summary>
    public static TavroInteractableObject Harvest(SceneObject hive, LegendLine line) =>
        new TavroInteractableObjectBuilding { Kind = "beeHive", IsFullAtFirst = true };

    /// <summary>A fire that wants wood, the same as one that players have built.</summary>
    public static TavroInteractableObject Feed(SceneObject fire, LegendLine line)
    {
        // The fire has to be made first, because its Filling is what the blaze is given.
        var use = BuiltThings.MakeFire();
        // The scene object and the returned interactable are tied together by this one Filling; a
        // blaze made with another would not belong to the fire that players feed.
        BuiltThings.Blaze(fire, use.Filling);
        return use;
    }

    /// <summary>
    /// The shop comes from the line, so two workbenches can offer different things. The row lists
    /// "shop" under Needs.
    /// </summary>
    public static TavroInteractableObject Craft(SceneObject bench, LegendLine line) =>
        new TavroInteractableObjectWorkStation { Kind = "workbenchOak", Shop = line["shop"] };

    /// <summary>
    /// Differs from Craft only in its Kind; which shop opens is again up to the line.
    /// </summary>
    public static TavroInteractableObject Cook(SceneObject stove, LegendLine line) =>
        new TavroInteractableObjectWorkStation { Kind = "stove", Shop = line["shop"] };

    public static TavroInteractableObject Letters(SceneObject box, LegendLine line) => new TavroInteractableObjectMail { Kind = "mailbox" };

    public static TavroInteractableObject Dress(SceneObject mirror, LegendLine line) => new TavroInteractableObjectVanity { Kind = "vanityMirror" };

    /// <summary>
    /// Sets its own Reach and PromptHeight, since the skillAlbum row gives neither. The shape is
    /// the same as that of a plain bookshelf.
    /// </summary>
    public static TavroInteractableObject LookUp(SceneObject books, LegendLine line) =>
        new TavroInteractableObjectSkillAlbum { Kind = "readable", Reach = 1.9f, PromptHeight = 1.9f };

    /// <summary>
    /// The effect is found by name among the ring's children, so the part called "breath" must
    /// already hang there when this runs. If there is none, openVFX is null; renaming that part
    /// would have the same result, without any error here.
    /// </summary>
    public static TavroInteractableObject Travel(SceneObject ring, LegendLine line) =>
        new TavroInteractableObjectTeleporter { Kind = "teleporter", openVFX = ring.Children.FirstOrDefault(static part => part.Name == "breath") };

    /// <summary>Goes for an item that is used up, or before somebody who knows a skill.</summary>
    public static TavroInteractableObject Clear(SceneObject thing, LegendLine line) => new TavroInteractableObjectDestroyable
    {
        Kind = "boulder", activateItemData = line["needs"], activateSkillData = line["knows"],
        activateCue = line.Has("needs") ? "story_boulder" : "skill_fire", destroyCue = line.Has("needs") ? "story_smallBang" : "hit_jelly",
        destroyVfx = line.Has("needs") ? "stones" : "splash", shakeCamera = line.Has("needs"),
    };

    /// <summary>
    /// The quantity is at least 1: a count of 0 gives 1, and a count of 3 stays 3. The days get no
    /// such floor and are passed on as they are. For "planted" only its presence counts, not its
    /// value.
    /// </summary>
    public static TavroInteractableObject Find(SceneObject thing, LegendLine line) => new TavroInteractableObjectPickup
    {
        Kind = "pickup", pickupItemData = line["of"], quantity = Math.Max(1, line.Count("count")), returnsAfterDays = line.Count("days"),
        isPlanted = line.Has("planted"), timeToPickup = line.Size("seconds", 0), Reach = 1.6f, PromptHeight = 1.2f,
    };

    /// <summary>
    /// Reads only "seconds" from the line. The row also takes "opens" and "holdsDown", but neither
    /// is dealt with here.
    /// </summary>
    public static TavroInteractableObject Pull(SceneObject lever, LegendLine line)
    {
        // The handle is an object of its own so that it can turn while the base of the lever stays
        // still. Its origin, 0.25 above that of the lever, is the point that it turns about.
        var handle = new SceneObject("handle")
        {
            LocalPosition = new(0, 0.25f, 0),
            Components = { new Model(Kit.Mesh("Lever handle", Cloakroom.LeverHandle)) },
        };
        lever.Children.Add(handle);
        // The switch moves the handle just added: 56 degrees about z, quicker on the way out
        // (0.15) than on the way back (0.25).
        return new TavroInteractableObjectSwitch
        {
            Kind = "lever",
            switchTransform = new(handle) { OpenEuler = new(0, 0, 56), Time = 0.15f, TimeBack = 0.25f },
            returnDelay = line.Size("seconds", 0),
        };
    }

    /// <summary>A plate that goes down under a crate. No person is heavy enough.</summary>
    public static TavroInteractableObject Press(SceneObject plate, LegendLine line) =>
        new TavroInteractableObjectSwitch
        {
            Kind = "lever", IsByHand = false, lockWhenActivate = true,
            switchTransform = new(plate) { OpenPosition = new(0, -0.08f, 0), Time = 0.3f },
        };

    /// <summary>
    /// The row needs "onto", but this method does not read it, so the crate itself is not told here
    /// where it belongs.
    /// </summary>
    public static TavroInteractableObject Push(SceneObject crate, LegendLine line) => new TavroInteractableObjectPushable { Kind = "pushable" };

    /// <summary>Pins that stand up from the ground until something holds them down.</summary>
    public static TavroInteractableObject Prick(SceneObject pins, LegendLine line)
    {
        // The volume goes on the pins themselves, the same object that the leaf below moves.
        AddVolume(pins);
        // The pins start switched on, and with both trigger flags false, stepping in or out is not
        // what switches them. For this leaf "open" means harmlessly low: it takes the pins 0.72
        // down, so closed is the standing position.
        return new TavroInteractableObjectDamageable
        {
            Kind = "pins", startON = true, activateOnTriggerEnter = false, deactivateOnTriggerExit = false,
            Leaf = new(pins) { OpenPosition = new(0, -0.72f, 0), Time = 0.3f },
        };
    }

    /// <summary>The same pins under the dust, with only their tips to be seen: they come up under whoever does not look where he steps.</summary>
    public static void Spring(SceneObject pins)
    {
        // The same volume as in Prick, so both kinds of pins cover the same ground.
        AddVolume(pins);
        // Half the depth used in Prick, 0.36 against 0.72, which is what leaves the tips showing.
        var spikes = new Leaf(pins) { OpenPosition = new(0, -0.36f, 0), Time = 0.15f };
        // Puts the pins down at once. Without this they would begin at their standing height, and
        // with animation they would be seen sinking when the island appears.
        spikes.Move(open: true, withAnimation: false);
        // Adds the trap directly, because this method returns nothing that a caller could attach.
        // The trap must get the leaf that was lowered above.
        pins.Components.Add(new TavroInteractableObjectSpikeTrap { Kind = "pins", Spikes = spikes });
    }

    /// <summary>
    /// Gives pins a trigger box 2.1 wide, 1.4 high and 1.6 deep, and puts them on the layer for
    /// triggers. Prick and Spring both rely on it, so a new size changes both.
    /// </summary>
    private static void AddVolume(SceneObject pins)
    {
        // As a trigger it notices who is inside and does not stand in the way like a wall.
        pins.Components.Add(Hull.StandingBox(new(2.1f, 1.4f, 1.6f), isTrigger: true));
        pins.Layer = Layers.Trigger;
    }

    /// <summary>It throws at whoever comes too near to what it guards. One sees where the ball will go.</summary>
    public static TavroInteractableObject Throw(SceneObject snowman, LegendLine line) =>
        new TavroInteractableObjectShooter { Kind = "shooter", launcherSet = new(Shots.Guard), shootCue = "swing_light", sightRange = 6.5f, damage = 6 };

    /// <summary>A door that has lost its house. It opens all the same, and everybody can walk round it.</summary>
    public static TavroInteractableObject Unlatch(SceneObject frame, LegendLine line)
    {
        // The leaf sits 0.4 to the left of the frame's middle, so it swings from the side and not
        // about its centre.
        var leaf = IslandBuilder.HouseDoor(new(-0.4f, 0.05f, 0));
        // Kept in a variable because the frame and the door must share this one hull. It goes on
        // the frame and not on the leaf, so it does not turn with the leaf.
        var shut = Hull.StandingBox(new(1, 1.7f, 0.2f));
        frame.Children.Add(leaf);
        frame.Components.Add(shut);
        frame.Layer = Layers.Buildings;
        // The leaf opens 108 degrees about the upright axis, a little past a right angle. A second
        // hull passed as midCollider would leave the one on the frame out of the door's hands.
        return new TavroInteractableObjectDoor { Kind = "door", Leaf = new(leaf) { OpenEuler = new(0, -108, 0) }, midCollider = shut };
    }

    /// <summary>What lies in a hand of stone until somebody comes for it.</summary>
    public static TavroInteractableObject Hold(SceneObject pillar, LegendLine line)
    {
        // A pillar with nothing to give is only something to read, under the line's id. It returns
        // before any light or relic is added, so nothing below may be taken for granted on every
        // pillar.
        if (!line.Has("gives"))
            return Readable(line.Id);
        // Light, aura and relic all start inactive, and none of them is shown here: they are left
        // to the interactable that gets them at the end. The lamps are marked to be on by day as
        // well.
        SceneObject light = new("first light") { Active = false, LocalPosition = new(0, 2.2f, 0), Components = { new Lamp(Ink.Rune, 5) { IsOnByDay = true } } };
        SceneObject aura = new("aura")
        {
            Active = false, LocalPosition = new(0, 2.5f, 0),
            Components = { new Lamp(Ink.Gold, 4) { IsOnByDay = true }, new Emitter(Particles.Glints with { PerSecond = 9 }) },
        };
        // The relic hangs 0.3 above the socket named "relic" in the pillar's shape, so a socket at
        // height 1.5 would put it at 1.8. It is shown at half size and turns about the upright
        // axis.
        SceneObject relic = new("relic")
        {
            Active = false,
            LocalPosition = FurnitureParts.Socket(pillar, "relic") + new Vector3(0, 0.3f, 0),
            LocalScale = new(0.5f),
            Components = { new Model(Things.Find(line["gives"])), new TavroObjectAutoRotate { rotationSpeed = new(0, 70, 0) } },
        };
        // The circling glints hang from the aura and not from the pillar. That is why they have no
        // Active flag of their own and are not listed among the effects: they go with their
        // parent.
        aura.Children.Add(new("ring")
        {
            Components =
            {
                new Emitter(Particles.Glints with { PerSecond = 22, Room = new(0.1f) }),
                new TavroWayCircleParticleEffect { radius = 0.9f, travelSpeed = 3.2f },
            },
        });
        // All three have to be children of the pillar, since their positions are measured from it.
        foreach (var part in (SceneObject[])[light, aura, relic])
            pillar.Children.Add(part);
        // The relic is handed over apart from the two effects, so it can be shown at a different
        // moment. Its item is the same "gives" that chose the model, which keeps what is seen and
        // what is held the same.
        return new TavroInteractableObjectRelicPillar { Kind = "relicPillar", relicItemData = line["gives"], effects = [light, aura], relicItemTF = relic };
    }

    /// <summary>
    /// "loot" is needed by the row and "key" is optional. AddLid runs while the chest is being
    /// filled in, so the lid already hangs on the chest when this returns.
    /// </summary>
    public static TavroInteractableObject Open(SceneObject chest, LegendLine line) =>
        new TavroInteractableObjectChest { Kind = "treasureChest", keyItemData = line["key"], loots = line.Items("loot"), Leaf = AddLid(chest) };

    /// <summary>
    /// The inventory id comes from the game's configuration and not from the line, so every main
    /// chest gets the same one. What the line "holds" is passed only as the initial items.
    /// </summary>
    public static TavroInteractableObject Store(SceneObject chest, LegendLine line) =>
        new TavroInteractableObjectChestInventory
        {
            Kind = "chestMain", sharedInventoryId = SOGameConfig.core.CHEST_MAIN_ID, Lid = AddLid(chest), initialItems = line.Items("holds"),
        };

    /// <summary>
    /// The line is not read: each selling box uses the one id from the configuration, as main
    /// chests do with theirs.
    /// </summary>
    public static TavroInteractableObject Sell(SceneObject box, LegendLine line)
    {
        // Does not go through AddLid, because this box has its own lid mesh and its own hinge. The
        // lid's origin must lie on that hinge, or it would swing about the wrong edge.
        var lid = new SceneObject("lid")
        {
            LocalPosition = Props.SellingBoxHinge,
            Components = { new Model(Kit.Mesh("Selling box lid", Props.SellingBoxLid)) },
        };
        box.Children.Add(lid);
        // The lid turns 106 degrees back about x and takes 0.75 over it, with a bounce at the end.
        return new TavroInteractableObjectSellingBox
        {
            Kind = "sellingBox", sharedInventoryId = SOGameConfig.core.SELLING_BOX_MAIN_ID,
            Lid = new(lid) { OpenEuler = new(-106, 0, 0), Time = 0.75f, Ease = Ease.BounceOut },
        };
    }

    /// <summary>
    /// The board is given functions and not their results, so hunts, homes and hours are looked up
    /// when it calls them. The hunt is fixed here and not read from the line, so every notice board
    /// has the same one.
    /// </summary>
    public static TavroInteractableObject Announce(SceneObject board, LegendLine line) =>
        new TavroInteractableObjectQuestBoard
        {
            Kind = "questBoard", questHunterData = "hunt_fort", Reach = 1.9f,
            GetHunt = Stories.Hunts.Find, GetHomes = SpawnerTable.IslandsOf, GetHours = SpawnerTable.HoursOf,
        };

    /// <summary>A building site until somebody brings what it takes.</summary>
    public static Func<SceneObject, LegendLine, TavroInteractableObject> Build(string name, string picture, Func<Shape> look) => (ground, line) =>
    {
        // Both stages are made at once, with the house inactive, so the builder already holds the
        // finished house while the site is on show.
        SceneObject site = new("site") { Components = { new Model(Kit.Mesh("Building site", Rooms.Site)) } },
            house = new(name) { Active = false, Components = { new Model(Kit.Mesh(name, look)) } };
        // The model was added just above, so Find cannot come back empty. The "flame" socket is
        // optional: a shape without one simply gets no light. The light hangs from the house, not
        // from the ground, so it belongs to the finished building.
        if (house.Find<Model>()!.Mesh.Sockets.TryGetValue("flame", out var flame))
            IslandBuilder.Light(house, flame, FurnitureParts.Lamplight, 6);
        ground.Children.Add(site);
        ground.Children.Add(house);
        // Takes the size from the furniture row of this kind, which must exist or this throws. A
        // row without a Box gives zero walls, and so a slot of no size.
        var walls = Furniture.Find(line.Kind)!.Box ?? default;
        // The slot keeps only width and depth: the greenhouse's box of 3 by 2 by 2.2 becomes 3 by
        // 2.2. The yaw is read at this moment, so the ground must already be turned the right way.
        ground.Components.Add(new TavroIslandBuildingSlot { rotation = new(0, ground.Yaw, 0), size = new(walls.X, walls.Z) });
        // Site and house are the same instances that were hung on the ground above. The cost comes
        // from the line and the picture from the table, so two sites of one kind can ask for
        // different things.
        return new TavroInteractableObjectBuilder
        {
            Kind = "buildSite", buildNameTerm = "Signs/" + line.Id, Picture = picture, buildRequirement = line.Items("costs"), Site = site, Finished = house,
        };
    };

    /// <summary>
    /// Shared by treasure chests and main chests, whose rows have the same shape and box. It both
    /// changes the chest and returns the leaf that moves the new lid.
    /// </summary>
    private static Leaf AddLid(SceneObject chest)
    {
        var lid = IslandBuilder.ChestLid();
        chest.Children.Add(lid);
        // The leaf must wrap the lid that was hung on the chest; one made for another lid would
        // open nothing that can be seen.
        return IslandBuilder.Hinged(lid);
    }
}
