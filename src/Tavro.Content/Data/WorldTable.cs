/*
 * Fills the DataBook with islands, weathers, object kinds, minimap markers, elements and attribute
 * data, and sets the game's configuration. AddKinds has to run before Add, because AddThings takes
 * its kinds and markers from the book. Add then makes the placeable and scene objects, builds the
 * weathers once, and hands them to AddIsland for each row, so all islands share the same weather
 * objects. Configure writes plain settings at once. Wherever an entry refers to items, units,
 * skills or other islands by name, the lookup sits in a callback given to book.Link.
 */
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Content.Sounds;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions;
using static Tavro.Game.TGC.IslandObjectCategory;

namespace Tavro.Content;

/// <summary>The islands, their hours and weathers, and the kinds of things that stand on them.</summary>
internal static class WorldTable
{
    /// <summary>
    /// AddIsland turns these rows into a dictionary by Event and then asks for all five hours by
    /// key. A missing hour or one that stands here twice would therefore throw. The Id also names
    /// the icon, as in time_dawn.
    /// </summary>
    private static readonly (string Id, TGC.TimeEvent Event, Sky Sky, string Ambience)[] _hours =
    [
        ("dawn", TGC.TimeEvent.Dawn, Skies.Dawn, "amb_birds_first"), ("day", TGC.TimeEvent.Day, Skies.Day, "amb_birds"),
        ("noon", TGC.TimeEvent.Noon, Skies.Noon, "amb_meadow"),
        ("dusk", TGC.TimeEvent.Dusk, Skies.Dusk, "amb_crickets"), ("night", TGC.TimeEvent.Night, Skies.Night, "amb_owls"),
    ];

    /// <summary>The same hours in a house.</summary>
    private static Sky InRoom(TGC.TimeEvent hour) => hour switch
    {
        TGC.TimeEvent.Day or TGC.TimeEvent.Noon => Skies.RoomDay,
        TGC.TimeEvent.Dawn or TGC.TimeEvent.Dusk => Skies.RoomDusk,
        TGC.TimeEvent.Night => Skies.RoomNight,
    };

    /// <summary>
    /// MakeWeathers and AddIsland fetch these by Id, so the ids can't be changed here alone. The
    /// snow is of the kind Rainy too, which is why MakeWeathers has to correct its name afterwards.
    /// A null sky means that the weather brings none of its own.
    /// </summary>
    private static readonly (string Id, TGC.Weather Weather, Sky? Sky)[] _weathers =
    [
        ("weather_normal", TGC.Weather.Normal, null), ("weather_rain", TGC.Weather.Rainy, Skies.Rain),
        ("weather_snow", TGC.Weather.Rainy, Skies.Winter(Skies.Snow)),
        ("weather_bloodmoon", TGC.Weather.BloodMoon, null), ("weather_fullmoon", TGC.Weather.FullMoon, null), ("weather_fog", TGC.Weather.Foggy, Skies.Misty),
    ];

    /// <param name="Sign">The icon that stands for it.</param>
    /// <param name="Mood">Its own light, from that of the hour.</param>
    /// <param name="Air">What it sounds like at every hour, instead of the hour's own birds and crickets.</param>
    private sealed record Island(
        string Id, string Sign, TGC.IslandType Type, string Music, TeleportDirection Arrival = TeleportDirection.SouthEast, string Parent = "",
        TGC.WorldMapCategory Page = TGC.WorldMapCategory.Default, float Rain = 0.22f, bool IsIndoor = false, bool IsInn = false, bool MayBuild = false,
        bool MayFight = true, Func<Sky, Sky>? Mood = null, string Air = "");

    /// <summary>
    /// The Id is also the name of the scene and the key for the plan and the map. What a row leaves
    /// out falls back to the record: arrival from SouthEast, a rain probability of 0.22, fighting
    /// allowed, no building. A Parent has to be the Id of another row, as thunderbunnFarm is for
    /// umbrellaCottage.
    /// </summary>
    private static readonly Island[] _islands =
    [
        new("upriverField", "teaspoon", TGC.IslandType.Field, "mus_reach", Rain: 0.35f, Mood: Skies.Early),
        new("westPawField", "honeyComb", TGC.IslandType.Field, "mus_thumb", Mood: Skies.Spring),
        new("pawVillage", "bandstand", TGC.IslandType.Village, "mus_pawport", MayFight: false, Air: "amb_harbour"),
        new("thunderbunnFarm", "carrot", TGC.IslandType.HomeBase, "mus_farm", TeleportDirection.None, IsInn: true, MayBuild: true, MayFight: false),
        new("umbrellaCottage", "umbrella", TGC.IslandType.Room, "mus_cottage", TeleportDirection.None,
            "thunderbunnFarm", IsIndoor: true, IsInn: true, MayFight: false),
        new("oddSockCove", "oddSock", TGC.IslandType.Field, "mus_cove", Rain: 0.1f, Mood: Skies.Southern, Air: "amb_sea"),
        new("lostPropertyCellar", "keyRusty", TGC.IslandType.Dungeon, "mus_cellar", TeleportDirection.None, "pawVillage", IsIndoor: true,
            Mood: static _ => Skies.Cellar, Air: "amb_cellar"),
        new("hatstandPeak", "snowThumb", TGC.IslandType.Field, "mus_peak", Page: TGC.WorldMapCategory.MountainTunnel, Mood: Skies.Winter, Air: "amb_snow"),
        new("homingLight", "lightBulb", TGC.IslandType.Field, "mus_light", Page: TGC.WorldMapCategory.MountainTunnel, Mood: Skies.Forgotten, Air: "amb_light"),
        new("insidePocket", "button", TGC.IslandType.Event, "mus_pocket", TeleportDirection.None, "homingLight", IsIndoor: true, Mood: static _ => Skies.Pocket,
            Air: "amb_pocket"),
    ];

    /// <summary>Things of scenes, and what players place. The last number is how much fits into a chest.</summary>
    private static readonly (string Id, TGC.IslandObjectType Kind, TGC.IslandObjectCategory Category, TGC.MinimapIndicator Marker, int Slots)[] _objects =
    [
        ("farmPlot", TGC.IslandObjectType.Building, Farm_Plot, default, 0),
        ("chestOak", TGC.IslandObjectType.Building, Chest, TGC.MinimapIndicator.Chest, 15),
        ("chestMain", TGC.IslandObjectType.Building, Chest, TGC.MinimapIndicator.Chest, 32),
        ("campfireKit", TGC.IslandObjectType.Building, Campfire, default, 0),
        ("lampPost", TGC.IslandObjectType.Building, TGC.IslandObjectCategory.Lamp, default, 0),
        ("fenceWood", TGC.IslandObjectType.Building, Wall, default, 0),
        ("benchGarden", TGC.IslandObjectType.Building, Decoration, default, 0),
        ("scarecrow", TGC.IslandObjectType.Building, Decoration, default, 0),
        ("signWood", TGC.IslandObjectType.Building, Sign_Post, default, 0),
        ("workbenchOak", TGC.IslandObjectType.Building, Work_Stations, TGC.MinimapIndicator.Workstation, 0),
        ("stove", TGC.IslandObjectType.Building, Work_Stations, TGC.MinimapIndicator.Workstation, 0),
        ("binTrash", TGC.IslandObjectType.Building, TrashBin, default, 0),
        ("bowlPet", TGC.IslandObjectType.Building, Pet_Food, default, 0),
        ("beeHive", TGC.IslandObjectType.Building, Decoration, default, 0),
        ("buildSite", TGC.IslandObjectType.Building, Builder, default, 0),
        ("bridgeDoors", TGC.IslandObjectType.Building, Bridge, default, 0),
        ("treasureChest", TGC.IslandObjectType.Trigger, Chest, TGC.MinimapIndicator.Chest, 0),
        ("bed", TGC.IslandObjectType.Trigger, Bed, TGC.MinimapIndicator.Home, 0),
        ("sellingBox", TGC.IslandObjectType.Building, Sellingbox, TGC.MinimapIndicator.SellingBox, 15),
        ("mailbox", TGC.IslandObjectType.Trigger, Mailbox, TGC.MinimapIndicator.Mailbox, 0),
        ("questBoard", TGC.IslandObjectType.Trigger, QuestBoard, TGC.MinimapIndicator.QuestBoard, 0),
        ("roadSign", TGC.IslandObjectType.Trigger, Sign_Post, TGC.MinimapIndicator.SignPost, 0),
        ("checkPoint", TGC.IslandObjectType.Trigger, CheckPoint, TGC.MinimapIndicator.CheckPoint, 0),
        ("savePoint", TGC.IslandObjectType.Trigger, SavePoint, TGC.MinimapIndicator.SavePoint, 0),
        ("teleporter", TGC.IslandObjectType.Trigger, Teleporter, TGC.MinimapIndicator.Teleporter, 0),
        ("waterSource", TGC.IslandObjectType.Trigger, Water, TGC.MinimapIndicator.Water, 0),
        ("relicPillar", TGC.IslandObjectType.Trigger, RelicPillar, TGC.MinimapIndicator.RelicPillar, 0),
        ("vanityMirror", TGC.IslandObjectType.Trigger, Vanity, TGC.MinimapIndicator.Vanity, 0),
        ("readable", TGC.IslandObjectType.Trigger, ReadableObject, default, 0),
        ("shopFront", TGC.IslandObjectType.Trigger, Shop, default, 0),
        ("lever", TGC.IslandObjectType.Trigger, Switch, default, 0),
        ("crate", TGC.IslandObjectType.Breakable, Misc, default, 0),
        ("boulder", TGC.IslandObjectType.Trigger, Destroyable, default, 0),
        ("pickup", TGC.IslandObjectType.StaticLoot, Misc, default, 0),
        ("pushable", TGC.IslandObjectType.Pushable, Misc, default, 0),
        ("door", TGC.IslandObjectType.Trigger, Door, default, 0),
        ("shooter", TGC.IslandObjectType.Trigger, Shooter, default, 0),
        ("pins", TGC.IslandObjectType.Trigger, Misc, default, 0),
    ];

    /// <summary>
    /// The first three numbers go to the plain fields, the last three to those with coop_. Both
    /// sets are complete in themselves: difficulty_umbrella has an attack of 1.4 in one and 1.6 in
    /// the other, and neither is worked out from its neighbour.
    /// </summary>
    private static readonly (string Id, float Attack, float Defence, float Drops, float CoopAttack, float CoopDefence, float CoopDrops)[] _difficulties =
    [
        ("difficulty_tea", 0.7f, 0, 1.2f, 0.9f, 5, 1.2f), ("difficulty_stroll", 1, 0, 1, 1.2f, 12, 1.15f),
        ("difficulty_umbrella", 1.4f, 12, 1.25f, 1.6f, 22, 1.3f),
    ];

    /// <summary>In metres: the rim of the minimap, and as far as a way home is worth a sign on that rim.</summary>
    private const float InPicture = 19, FromAfar = 80;

    /// <summary>
    /// AddKinds takes the icon from these markers and gives them the colour instead. Bosses are not
    /// among them and keep their icon.
    /// </summary>
    private static readonly (TGC.MinimapIndicator, Color)[] _dots =
        [(TGC.MinimapIndicator.NPC, Color.Hex(0xFFE3A0)), (TGC.MinimapIndicator.Monster, Color.Hex(0xE8445A))];

    /// <summary>
    /// Loops first give each enum value a plain entry, and the lines after them change single ones.
    /// Turned round, the loops would put fresh objects over the exceptions.
    /// </summary>
    public static void AddKinds(DataBook book)
    {
        // Units and triggers answer to all weapons, the other kinds to none until the two lines
        // below make exceptions of Building and Breakable. StaticLoot and Pushable, for instance,
        // keep the empty list.
        foreach (var kind in Enum.GetValues<TGC.IslandObjectType>())
            book.ObjectKinds[kind] = new()
                { id = kind, interactableWeapon = kind is TGC.IslandObjectType.Unit or TGC.IslandObjectType.Trigger ? [TGC.WeaponBase.All] : [] };
        // Only the hammer takes down what was placed.
        book.ObjectKinds[TGC.IslandObjectType.Building].interactableWeapon = [TGC.WeaponBase.Hammer];
        // The loop has left this kind with an empty list; without this line no weapon would be
        // entered for the crate.
        book.ObjectKinds[TGC.IslandObjectType.Breakable].interactableWeapon = [TGC.WeaponBase.All];
        // The zero value of the enum gets no icon, the others one by their name, such as
        // map_Chest. Renaming a member therefore changes the icon that is asked for. Teleporters
        // and check points get a hideIconDistance of 80, the rest 19.
        foreach (var marker in Enum.GetValues<TGC.MinimapIndicator>())
            book.Markers[marker] = new()
            {
                id = marker, icon = marker == default ? "" : $"map_{marker}",
                hideIconDistance = marker is TGC.MinimapIndicator.Teleporter or TGC.MinimapIndicator.CheckPoint ? FromAfar : InPicture,
            };
        // Those who walk about are dots: so many faces would hide the ground.
        foreach (var (marker, color) in _dots)
        {
            // An empty icon takes the place of the map_ name from the loop above; colour and scale
            // are what is left to tell these markers apart.
            book.Markers[marker].icon = "";
            book.Markers[marker].tintColor = color;
            book.Markers[marker].iconScale = 0.48f;
        }
        book.Markers[TGC.MinimapIndicator.Teleporter].icon = "umbrella";      // an arrow is the player
        foreach (var element in Enum.GetValues<TGC.ElementalType>())
            book.Elements[element] = new() { id = element, icon = $"element_{element}" };
        // maxValue comes from UnitTable.MaximumOf, the same source that limits the players. The
        // last test for the percentage display goes by number: PhysicalPenetration and whatever
        // follows it in the enum counts, so a new attribute placed behind it is included without
        // being named.
        foreach (var attribute in Enum.GetValues<TGC.UnitAttributes>())
            book.Database.allAttributesData.Add(new()
            {
                id = attribute, icon = attribute.ToString(), maxValue = UnitTable.MaximumOf(attribute), color = ColorOf(attribute),
                flatWithPercentageDisplay =
                    attribute is TGC.UnitAttributes.PhysicalDefense or TGC.UnitAttributes.MagicDefense or TGC.UnitAttributes.CriticalChance
                        or TGC.UnitAttributes.CriticalDamage or TGC.UnitAttributes.LifeSteal or >= TGC.UnitAttributes.PhysicalPenetration,
            });
    }

    /// <summary>
    /// Islands are added row by row, and their parents are tied afterwards in a callback. That way
    /// a parent may stand below its child in the table.
    /// </summary>
    public static void Add(DataBook book)
    {
        AddThings(book);
        // Made once for all islands. A change to one of these objects would be felt on each island
        // that refers to it.
        var weathers = MakeWeathers();
        foreach (var row in book.Each(_islands, row => row.Id))
            AddIsland(book, row, weathers);
        book.Link(() =>
        {
            // Islands without a parent are passed over and keep what their parentIslandData holds.
            // Both lookups go by Id, so a row has to be in the database by the time this runs.
            foreach (var row in book.Each(_islands, row => row.Id))
                if (row.Parent.Length > 0)
                    book.Island(row.Id)!.parentIslandData = book.Island(row.Parent);
        });
    }

    /// <summary>
    /// Each row becomes one object; those with extra needs are then fetched again by id and
    /// completed. The ids used for that must therefore stay in _objects.
    /// </summary>
    private static void AddThings(DataBook book)
    {
        foreach (var (id, kind, category, marker, slots) in book.Each(_objects, row => row.Id))
        {
            // A slot count of 0 means "not given" and becomes 15, so even farmPlot and
            // treasureChest carry that number, while chestMain keeps its 32. The single level in
            // upgradeData matters as well: the crate's drops are written into it further down. A
            // marker left at default becomes null.
            var data = new SOInteractableObjectData
            {
                id = id, islandObjectData = book.ObjectKinds[kind], buildingCategory = category, hasIndicator = kind == TGC.IslandObjectType.Trigger,
                minimapIndicatorData = marker == default ? null : book.Markers[marker],
                availableSlots = slots == 0 ? 15 : slots, upgradeData = [new() { level = 1 }],
            };
            book.Database.allInteractableObjectData.Add(data);
            // The item that belongs to an object is found under the same id. Variables of a
            // foreach are new in each round, so every callback keeps its own id and data.
            book.Link(() => data.itemData = book.Database.GetItemData(id));
        }
        // Needs the loop above to have run, as it fetches the crate from the database.
        var crate = book.Database.GetInteractableObjectData("crate")!;
        crate.maxHP = 3;
        crate.IsShakingAfterGotHit = true;
        crate.hitCue = "hit_wood";
        crate.destroyedCue = "buildingDestroy";
        // Adds drops to the level that the loop has made, so upgradeData must not be empty when
        // this runs.
        book.Link(() => crate.upgradeData[0].drops = book.Materials("pawCoin 4, oddSock 1"));
        book.Database.GetInteractableObjectData("buildSite")!.brokenIcon = "build";
        foreach (string chest in (string[])["chestMain", "chestOak"])
            book.Database.GetInteractableObjectData(chest)!.lockedIcon = "lock";
        book.Database.GetInteractableObjectData("teleporter")!.indicatorIcon = "umbrella";
        // The hive is a decoration that pays, in real seconds: as often as three days pass for whoever goes to bed at dusk.
        var hive = book.Database.GetInteractableObjectData("beeHive")!;
        // Replaces the whole upgradeData, unlike the crate, where only the drops are set. The time
        // is 30 * 60 = 1800 seconds.
        book.Link(() => hive.upgradeData = [new() { level = 1, restockTime = 30 * 60, drops = book.Materials("honeyComb 3") }]);
    }

    /// <summary>
    /// Makes the weathers from their rows and then corrects what the rows can't say. The result is
    /// keyed by Id, and two rows with the same Id would throw here.
    /// </summary>
    private static Dictionary<string, SOWeatherData> MakeWeathers()
    {
        // The name term is made from the kind, not from the Id: weather_fog becomes
        // "Weather/Foggy". Two rows of one kind would thus share a name, as rain and snow do until
        // the snow is renamed below.
        var weathers = _weathers.ToDictionary(
            row => row.Id,
            row => new SOWeatherData { id = row.Id, weatherType = row.Weather, weatherIcon = row.Id, nameTerm = $"Weather/{row.Weather}", sky = row.Sky });
        // The icon is the Id by default; ordinary weather shows none.
        weathers["weather_normal"].weatherIcon = "";
        weathers["weather_snow"].nameTerm = "Weather/Snowy";
        AddThunder(weathers["weather_rain"]);
        (weathers["weather_bloodmoon"].mood, weathers["weather_fullmoon"].mood) = (Skies.RedMoon, Skies.WhiteMoon);
        // Snow gets its own sound and none of what AddThunder sets, so it has neither thunder nor
        // the sound on the roof.
        weathers["weather_snow"].cue_Weathermusic = "amb_snow";
        weathers["weather_snow"].isAmbience = true;
        return weathers;
    }

    /// <summary>
    /// Numbers and lists are set at once; whatever names a unit, skin, item, skill or island waits
    /// in the callback, because those entries have to be in the book first.
    /// </summary>
    public static void Configure(DataBook book)
    {
        var config = book.Config;
        // Keeps the order of _difficulties, so moving a row also moves its index in the config.
        config.gameDifficulties = [.. _difficulties.Select(row => new SOGameDifficulty
        {
            id = row.Id, enemyAttackMultiplier = row.Attack, enemyAdditionalDefense = row.Defence, dropRateMultiplier = row.Drops,
            coop_enemyAttackMultiplier = row.CoopAttack, coop_enemyAdditionalDefense = row.CoopDefence, coop_dropRateMultiplier = row.CoopDrops,
        })];
        // An order written by hand, from weapons down to None. A new sub-category is not in it
        // until someone enters it here.
        config.inventorySortSubCategory =
        [
            TGC.ItemSubCategory.Weapon, TGC.ItemSubCategory.Tool, TGC.ItemSubCategory.Armor, TGC.ItemSubCategory.Headgear, TGC.ItemSubCategory.Accessory,
            TGC.ItemSubCategory.Seed,
            TGC.ItemSubCategory.Food, TGC.ItemSubCategory.Potion, TGC.ItemSubCategory.Resource,
            TGC.ItemSubCategory.Monster_Fragment, TGC.ItemSubCategory.Unit_Fragment,
            TGC.ItemSubCategory.Special, TGC.ItemSubCategory.Package, TGC.ItemSubCategory.Gacha_Ticket, TGC.ItemSubCategory.None,
        ];
        config.RESURRECTION_TIME = 30;      // who lies there for a minute misses a whole fight
        // One assignment for both, so the oldest accepted save data and the oldest accepted
        // preferences stay at the same version.
        config.minimumSupportedSaveDataVersion = config.minimumSupportedPlayerPrefVersion = 0.993f;
        book.Link(() =>
        {
            // Juno comes first and Pip second, here and in the skins below. Keep the two lists in
            // step, so that unit and skin at one index belong together.
            config.defaultPlayerUnitSOData = [book.Unit("player_juno")!, book.Unit("player_pip")!];
            config.defaultPlayerSkinData = [book.Database.GetPlayerSkinData("skin_juno")!, book.Database.GetPlayerSkinData("skin_pip")!];
            // All three fields get the same collection, not copies of it. Whoever changes it
            // through one of them changes it for the others.
            config.initialPlayerSkins = config.deluxe_initialPlayerSkins = config.defaultPlayerSkinData;
            // Read once and given to both fields, so the deluxe start has the same items as the
            // plain one. Each part is an item and its amount, such as 6 carrotSeed.
            config.initialStartingItems = config.deluxe_initialStartingItems = book.Materials("pawCoin 50, hoeOld 1, carrotSeed 6, canTin 1, sickleOld 1, shovelOld 1");
            config.firstWeapon = book.Item("swordRusty");
            // A part may also be a name without an amount, as armorIron is here.
            config.cheatStartingItems = book.Materials("burgerSuper 99, armorIron, copperAxe, copperPickaxe, sakuraOutfit, stone 99, log 99, coal 99, backPhantomWings, backMythicalWingsBlue, backPinkWings, headEvilHornOrange, pawCoin 9999999");
            config.cheatSkillSlots = [book.Skill("healingWind")!, book.Skill("hurricane")!, book.Skill("heavensDrive")!, book.Skill("earthWheel")!];
            // Home and start are different islands: the home is the one row of the type HomeBase,
            // while the game begins on a Field.
            config.defaultHomeIslandData = book.Island("thunderbunnFarm");
            config.startingIslandData = book.Island("upriverField");
        });
    }

    /// <summary>
    /// Makes the hours anew for each island, because sky and sound depend on the row, but takes the
    /// weathers as they are. One season object then serves all four seasons. On hatstandPeak the
    /// place of the rain is taken by weather_snow, so weather_rain and its thunder do not occur in
    /// that season at all.
    /// </summary>
    private static void AddIsland(DataBook book, Island row, Dictionary<string, SOWeatherData> weathers)
    {
        // The sky is chosen in three steps: the island's Mood if it has one, else InRoom for a
        // house, else the sky of the hour. Mood goes first even indoors: lostPropertyCellar has
        // the same cellar sky at all five hours, while umbrellaCottage, without a Mood, gets the
        // room's light. An Air likewise replaces the ambience of every hour.
        var hours = _hours.ToDictionary(hour => hour.Event, hour => new SOTimeEventData
        {
            id = hour.Id, timeEvent = hour.Event, timeEventIcon = $"time_{hour.Id}",
            sky = row.Mood?.Invoke(hour.Sky) ?? (row.IsIndoor ? InRoom(hour.Event) : hour.Sky), cue_ambience = row.Air.Length > 0 ? row.Air : hour.Ambience,
        });
        // It is always autumn here; the other three seasons are on the shelf, unclaimed.
        var season = new SOSeasonData
        {
            id = $"season_{row.Id}", seasonType = TGC.Season.Autumn, seasonIcon = "season_autumn", rainProbability = row.Rain,
            dawnTimeEventData = hours[TGC.TimeEvent.Dawn], dayTimeEventData = hours[TGC.TimeEvent.Day], noonTimeEventData = hours[TGC.TimeEvent.Noon],
            duskTimeEventData = hours[TGC.TimeEvent.Dusk], nightTimeEventData = hours[TGC.TimeEvent.Night],
            normalWeatherData = weathers["weather_normal"], rainyWeatherData = weathers[row.Id == "hatstandPeak" ? "weather_snow" : "weather_rain"],
            snowyWeatherData = weathers["weather_snow"],
            bloodMoonWeatherData = weathers["weather_bloodmoon"],
            fullMoonWeatherData = weathers["weather_fullmoon"], foggyWeatherData = weathers["weather_fog"],
        };
        // Decides the camera, the flag and whether there is dungeonData. Of the present rows only
        // lostPropertyCellar is a dungeon.
        bool isDungeon = row.Type == TGC.IslandType.Dungeon;
        // Much of this is derived, not written in the row. A night tune is used only if Songs.All
        // has one under the day's name with _night; otherwise the cue is empty. Houses have no
        // rain, whatever their Rain says. An island without a plan gets no ways; otherwise these
        // are the "to" values of its legend. Rooms and events are left off the world map, and on
        // an event island day and night stand still. Check points use SouthEast even where the
        // arrival is None.
        book.Database.allIslandData.Add(new()
        {
            id = row.Id, icon = row.Sign, landmark = row.Sign, islandType = row.Type, scene = row.Id, defaultSpawnDirection = row.Arrival,
            checkPointSpawnDirection = TeleportDirection.SouthEast, cameraMode = isDungeon ? CameraMode.Dungeon : CameraMode.Default,
            islandMusicCue = row.Music, islandMusicCueNight = Songs.All.ContainsKey($"{row.Music}_night") ? $"{row.Music}_night" : "",
            IsInn = row.IsInn, IsDungeon = isDungeon, isIndoor = row.IsIndoor, canPlaceInteractableObject = row.MayBuild, canUseSkill = row.MayFight,
            worldMapCategory = row.Page, manipulateWeather = !row.IsIndoor, enableRain = !row.IsIndoor, ambientVFXIndex = 0,
            pauseDayAndNightTime = row.Type == TGC.IslandType.Event,
            isInWorldMap = row.Type is not (TGC.IslandType.Room or TGC.IslandType.Event), displayOnCheatMenu = true,
            ways = PlanFile.Islands.Contains(row.Id)
                ? [.. PlanFile.Of(row.Id).Legend.Where(static line => line.Has("to")).Select(static line => line["to"])]
                : [],
            dungeonData = isDungeon ? new() { id = row.Id, bossBGMCue = "mus_boss" } : null,
            summerSeasonData = season, fallSeasonData = season, winterSeasonData = season, springSeasonData = season,
            mapPlace = Maps.PlaceOf(row.Id), mapScale = Maps.Measure(row.Id).Scale, mapExtent = Maps.Measure(row.Id).Extent,
        });
    }

    /// <summary>
    /// Changes the weather it is given and returns nothing. MakeWeathers calls it for weather_rain
    /// alone, before any island gets hold of that object.
    /// </summary>
    private static void AddThunder(SOWeatherData rain)
    {
        rain.cue_Weathermusic = "amb_rain";
        // Indoors the rain has a sound of its own; the snow has no such cue.
        rain.cue_WeathermusicIndoor = "amb_rain_roof";
        rain.isAmbience = true;
        rain.cue_ambienceEffect = "skill_thunder";
        // Goes with the delay thresholds of 6 and 14 below, of which the minimum must not be above
        // the maximum. The same holds for the count of children, from 0 to 1.
        rain.ambience_effectProbability = 35;
        rain.ambience_manipulateLight = true;
        (rain.ambience_effectMinDelayThreshold, rain.ambience_effectMaxDelayThreshold) = (6, 14);
        rain.ambience_hasChild = true;
        rain.ambience_childMinCount = 0;
        rain.ambience_childMaxCount = 1;
        (rain.ambience_targetLightColor, rain.ambience_targetLightIntensity) = (Color.Hex(0xDDE8FF), 2.2f);
    }

    /// <summary>
    /// Related attributes share a colour, so health, its regeneration and life steal look alike.
    /// What is not named, such as attack power, physical defence or critical chance, takes the last
    /// one, and so would a new attribute.
    /// </summary>
    private static Color ColorOf(TGC.UnitAttributes attribute) => Color.Hex(attribute switch
    {
        TGC.UnitAttributes.Health or TGC.UnitAttributes.HealthRegeneration or TGC.UnitAttributes.LifeSteal => 0xB5382Eu,
        TGC.UnitAttributes.Mana or TGC.UnitAttributes.ManaRegeneration or TGC.UnitAttributes.MagicPower or TGC.UnitAttributes.MagicDefense => 0x2F6FA3u,
        TGC.UnitAttributes.Stamina or TGC.UnitAttributes.StaminaRegeneration or TGC.UnitAttributes.MovementSpeed => 0x4E7A2Eu,
        _ => 0x8A4B1Eu,
    });
}
