namespace Tavro.Game;

/// <summary>Islands, time, weather and island objects.</summary>
public static partial class TGC
{
    /// <summary>Kind of island; a Dungeon is generated on entry and shows no name banner.</summary>
    public enum IslandType { HomeBase, Village, Field, Dungeon, Room, Event, ChallengeDungeon }

    /// <summary>Group of an island on the world maps.</summary>
    public enum WorldMapCategory { Default, RiverDungeon, SeaCove, CrystalCave, MountainTunnel, ForgottenShrine }

    /// <summary>Phase of the day.</summary>
    public enum TimeEvent { Dawn, Day, Noon, Dusk, Night }

    /// <summary>Half of the day when a time is given on a 12-hour clock.</summary>
    public enum Timestamp { AM, PM }

    /// <summary>Season.</summary>
    public enum Season { Spring, Summer, Autumn, Winter }

    /// <summary>Weather of the day.</summary>
    public enum Weather { Normal, Rainy, Snowy, BloodMoon, FullMoon, Foggy }

    /// <summary>Kind of an island region.</summary>
    public enum RegionType { Inhabitable, Wilderness, SafeSpot }

    /// <summary>Ground kind of a grid area. Metal stands for every floor that somebody has laid, boards too.</summary>
    public enum AreaType { Grass, Obstacle, Sand, Water, Swamp, Rocky, Metal, Soil }

    /// <summary>Farming tool action on a structure area.</summary>
    public enum StructureAreaAction { None, Hoe, Seed, Water, Shovel, Harvest }

    /// <summary>Portal kind; a door portal plays open and close sounds.</summary>
    public enum PortalType { None, Door_Default }

    /// <summary>State of an island object record.</summary>
    public enum IslandObjectState { Normal, Cultivated, Planted, HalfWay, Built, Destroyed, Decayed }

    /// <summary>
    /// Origin of an island object record: placed by the player, placed in the island scene, or created by the game (such as random vegetation).
    /// </summary>
    public enum IslandObjectMode { UGC, Premade, IGC }

    /// <summary>Kind of island object.</summary>
    public enum IslandObjectType
    {
        Building, Plant, Rock, Trees, StaticLoot, DynamicLoot, Unit, InProgressCraftableObject, Breakable, Transferable,
        TransferableAndBreakable, Pushable, PopupText, DialogTrigger, Trigger, Misc = 99,
    }

    /// <summary>Room kind of a generated dungeon.</summary>
    public enum DungeonSpecialArea { Empty, Start, Chest, Resources, Boss, Monster, MonsterLockedRoom, Event }

    /// <summary>Minimap marker kind.</summary>
    public enum MinimapIndicator
    {
        None, Player, NPC, Pet, Monster, BossMonster, Chest, SignPost, Workstation, Dummytarget, Home, SellingBox, QuestBoard, RelicPillar,
        Teleporter, Water, CheckPoint, Vanity, SavePoint, Mailbox,
    }

    /// <summary>The building or shop a villager runs.</summary>
    public enum NPCBuildingType
    {
        None, House, Grandma_Eatery, General_Store, Farm_Store, Potion_Store, Research_Center, Blacksmith, Ship, Cavalry, Hat_Shop, Skill_Album,
        Skill_Shop, Laboratory,
    }

    /// <summary>Kind of checkpoint in the travel lists.</summary>
    public enum CheckPointType { Village, Field }

    /// <summary>Why the players are sent home; selects the healing on waking up.</summary>
    public enum TeleportToHomeType { Default, Sleep, Died, Faint, Event }

    /// <summary>What an island object is for.</summary>
    public enum IslandObjectCategory
    {
        Farm_Plot, House, Mines, Decoration, Campfire, Hut, Lamp, Trap, Wall, Defense, Pet_Food, Work_Stations, Chest, Sign_Post, TrashBin, Bed,
        Mailbox, Sellingbox, QuestBoard, Switch, CheckableObject, ReadableObject, InvestigatableObject, Door, Bridge, Shooter, Shop, RelicPillar,
        Teleporter, Water, VirtualCamera, Destroyable, Bomb, CheckPoint, Vanity, SavePoint, Builder, Misc = 99,
    }
}
