using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Limits, ids, ratios and starting content of the whole game.</summary>
[NamesNothing]
public sealed class SOGameConfig
{
    private static SOGameConfig? _core;

    /// <summary>The one of this game; set when its data is made.</summary>
    public static SOGameConfig core
    {
        get => _core ?? throw new InvalidOperationException("The game's data has not been made yet.");
        set => _core = value;
    }

    /// <summary>The save-slot list offers a slot whose file was written by an older version than this only in development builds.</summary>
    public float minimumSupportedSaveDataVersion = 0.993f;

    /// <summary>When the stored "PrefVersion" preference is below this, all stored preferences are wiped at start.</summary>
    public float minimumSupportedPlayerPrefVersion = 0.993f;

    /// <summary>Unit definition of a newly created player, indexed by player index (0, 1).</summary>
    public SOUnitData[] defaultPlayerUnitSOData = [];

    /// <summary>Skin of a newly created player, indexed by player index.</summary>
    public SOPlayerSkinData[] defaultPlayerSkinData = [];

    /// <summary>Difficulty definitions, indexed by the save's difficulty value.</summary>
    public SOGameDifficulty[] gameDifficulties = [];

    /// <summary>Players strike each other, and their rolls cost more.</summary>
    public bool PVPMode;

    /// <summary>Items (with quantities) given to every new player.</summary>
    public TavroMaterialData[] initialStartingItems = [];

    /// <summary>What a story has given to every player, as soon as they may strike. Who joins them later holds it, too.</summary>
    public SOItemData? firstWeapon;

    /// <summary>What the first player gets instead of skills when the developers' cheats are on, and what lies in his four skill slots.</summary>
    public TavroMaterialData[] cheatStartingItems = [];

    public SOSkillData[] cheatSkillSlots = [];

    /// <summary>Pictures of what bobs up and down while players wait.</summary>
    [Names<Sprite>] public string[] loadingThings = [];

    /// <summary>Pictures of what is sorted while a level of a dungeon is made.</summary>
    [Names<Sprite>] public string[] sortedThings = [];

    /// <summary>The switches of the story that are on in a new game.</summary>
    public string[] initialSwitches = [];

    /// <summary>The skills (each given by one of its level records) a new player knows.</summary>
    public SOSkillLevelData[] initialUnlockedSkill = [];

    /// <summary>
    /// Per skill shortcut slot, by slot index, the skill (given by a level record) a new player has there; an unset entry leaves the slot empty.
    /// </summary>
    public SOSkillLevelData[] initialSkillSlots = [];

    /// <summary>Skins a new player owns.</summary>
    public SOPlayerSkinData[] initialPlayerSkins = [];

    /// <summary>In the deluxe build type, the starting items given instead of initialStartingItems.</summary>
    public TavroMaterialData[] deluxe_initialStartingItems = [];

    /// <summary>In the deluxe build type, the skins given instead of initialPlayerSkins.</summary>
    public SOPlayerSkinData[] deluxe_initialPlayerSkins = [];

    /// <summary>Where players wake up at home.</summary>
    public SOIslandData? defaultHomeIslandData;

    /// <summary>Where a new game begins.</summary>
    public SOIslandData? startingIslandData;

    /// <summary>Number of save slots the save-slot list offers; free slots fill the list up to this count.</summary>
    public int MAX_SAVE_DATA = 15;

    /// <summary>Size of a player's main inventory.</summary>
    public int MAX_INVENTORY_SLOTS = 32;

    /// <summary>
    /// Usable slots of a player's main inventory before bags; each bag item (category Bag, sub-category Inventory_Bag) in the player's hidden inventory adds
    /// its additionalSlot.
    /// </summary>
    public int INITIAL_INVENTORY_SLOTS = 16;

    /// <summary>Size of a player's equipment inventory (id: player id + INV_EQ_PREFIX).</summary>
    public int TOTAL_EQUIPMENT_SLOTS = 8;

    /// <summary>Size of the shared currency inventory.</summary>
    public int MAX_INVENTORY_VC_SLOTS = 5;

    /// <summary>Size of the shared quest-item inventory.</summary>
    public int MAX_INVENTORY_QUEST_SLOTS = 30;

    /// <summary>Size of the shared skill-item inventory.</summary>
    public int MAX_INVENTORY_SKILL_SLOTS = 30;

    /// <summary>Size of the shared hidden inventory.</summary>
    public int MAX_INVENTORY_SHARED_HIDDEN_SLOTS = 30;

    /// <summary>Size of each player's hidden inventory.</summary>
    public int MAX_INVENTORY_PLAYER_HIDDEN_SLOTS = 30;

    /// <summary>Size of the shared costume inventory.</summary>
    public int MAX_INVENTORY_COSTUME_SLOTS = 50;

    /// <summary>Size of the main chest.</summary>
    public int MAX_INVENTORY_CHEST_SLOTS = 32;

    public int WEAPON_INVENTORY_SLOTINDEX;
    public int ARMOR_INVENTORY_SLOTINDEX = 1;
    public int HEADGEAR_INVENTORY_SLOTINDEX = 2;
    public int ACC_INVENTORY_SLOTINDEX = 3;
    public int C_WEAPON_INVENTORY_SLOTINDEX = 4;
    public int C_ARMOR_INVENTORY_SLOTINDEX = 5;

    /// <summary>Costume headgear.</summary>
    public int C_HEADGEAR_INVENTORY_SLOTINDEX = 6;

    /// <summary>Costume accessory.</summary>
    public int C_ACC_INVENTORY_SLOTINDEX = 7;

    /// <summary>Shared inventory of items of type Quest.</summary>
    public string INVENTORY_QUEST_ID = "Inventory_Quest";

    /// <summary>Shared inventory of items of type VirtualCurrency.</summary>
    public string INVENTORY_VC_ID = "Inventory_VC";

    /// <summary>Shared inventory of items of type Skill.</summary>
    public string INVENTORY_SKILL_ID = "Inventory_Skill";

    /// <summary>Shared inventory of items of type SharedHidden.</summary>
    public string INVENTORY_SHARED_HIDDEN_ID = "Inventory_Hidden";

    /// <summary>Shared inventory of items of type Costume.</summary>
    public string INVENTORY_COSTUME_ID = "Inventory_Costume";

    /// <summary>Id of the main overnight selling box.</summary>
    public string SELLING_BOX_MAIN_ID = "SellingBox_Main";

    /// <summary>Id of the main chest.</summary>
    public string CHEST_MAIN_ID = "Chest_Main";

    /// <summary>Suffix appended to a player's save id (such as "P_0") to name the player's equipment inventory.</summary>
    public string INV_EQ_PREFIX = "_eq";

    /// <summary>The currency item: prices, sell values and the gold display count in it.</summary>
    public SOItemData? pawCoin;

    /// <summary>The placeholder item that stands for an empty costume slot.</summary>
    public SOItemData? noneItem;

    /// <summary>The farm plot placed on each cell that the hoe tills.</summary>
    public SOItemData? farmPlotItemData;

    /// <summary>Signs over strays that are strong in one way.</summary>
    public SOStatusEffectData? statusEffect_highAtk;
    public SOStatusEffectData? statusEffect_highMatk;
    public SOStatusEffectData? statusEffect_highDef;
    public SOStatusEffectData? statusEffect_highMDef;
    public SOStatusEffectData? statusEffect_reflectDmg;
    public SOStatusEffectData? statusEffect_mReflectDmg;

    /// <summary>The order of item sub-categories used to sort inventories.</summary>
    public TGC.ItemSubCategory[] inventorySortSubCategory = [];

    /// <summary>Waking after sleeping.</summary>
    public float HEAL_HEALTH_ON_SLEEP = 1;

    public float HEAL_MANA_ON_SLEEP = 1;
    public float HEAL_STAMINA_ON_SLEEP = 1;

    /// <summary>Waking after dying.</summary>
    public float HEAL_HEALTH_ON_DIED = 0.25f;

    public float HEAL_MANA_ON_DIED = 0.25f;
    public float HEAL_STAMINA_ON_DIED = 1;

    /// <summary>Waking after fainting.</summary>
    public float HEAL_HEALTH_ON_FAINT = 0.5f;

    public float HEAL_MANA_ON_FAINT = 0.5f;
    public float HEAL_STAMINA_ON_FAINT = 1;

    /// <summary>At the end of an automatic resurrection.</summary>
    public float HEAL_HEALTH_ON_AUTORES = 0.75f;

    public float HEAL_MANA_ON_AUTORES = 0.75f;
    public float HEAL_STAMINA_ON_AUTORES = 1;

    /// <summary>Speed at which a player moves a skill's area-of-effect marker, per second.</summary>
    public float AOE_DRAG_SPEED = 30;

    /// <summary>Seconds an automatic resurrection takes.</summary>
    public float RESURRECTION_TIME = 60;

    /// <summary>
    /// Compared with the square of the horizontal (x, z) distance between the two players; beyond it the second player is teleported to the first (2500 is a
    /// distance of 50).
    /// </summary>
    public float MAX_2NDPLAYER_DISTANCE = 2500;

    /// <summary>
    /// Seconds after a player returns to idling or running from any other state until a drawn weapon is sheathed (for units whose combat data allows it).
    /// </summary>
    public float AUTO_SHEATH_WEAPON_DELAY = 4;

    /// <summary>Dodge movement speed as a multiple of the unit's movement speed.</summary>
    public float DODGE_SPEED_MULTIPLIER = 1.3f;

    /// <summary>Animation speed while eating or drinking.</summary>
    public float USE_ITEM_ANIMATOR_SPEED = 1.5f;

    /// <summary>Most corners a non-player unit accepts in a navigation path; longer paths are refused.</summary>
    public int AI_PATH_MAX_LENGTH = 6;

    /// <summary>Seconds of running after which a behaviour-driven unit ends its run and returns to idle to choose again.</summary>
    public float AI_REPATH_DELAY = 5;

    /// <summary>A unit whose height falls below this is in the death zone.</summary>
    public float deathZone_Y_Position = -99;

    /// <summary>Water a watering can spends per watering.</summary>
    public int FARM_WATER_CONSUMPTION = 1;

    /// <summary>Time event an island's clock starts in.</summary>
    public TGC.TimeEvent startingDayTime = TGC.TimeEvent.Day;

    /// <summary>Season an island's clock starts in.</summary>
    public TGC.Season startingSeason = TGC.Season.Autumn;

    /// <summary>Weather a new game begins with.</summary>
    public TGC.Weather startingWeather;

    /// <summary>Clock shown with 24 hours instead of 12.</summary>
    public bool use24HourFormat;

    /// <summary>Game seconds per real second; the clock adds worldSpeed × 1.5 game seconds every 1.5 s of real time.</summary>
    public float worldSpeed = 60;

    /// <summary>No rain or snow is rolled while the day number is at or below this.</summary>
    public int notRainingUntilDays = 3;

    /// <summary>Days per season, on islands that have several. 0 is one for ever.</summary>
    public int dayForSeasonChange = 20;

    /// <summary>
    /// The global switch that is on while a story event owns the game; spawners are not activated while it is on, unless the caller asks for spawning during
    /// events.
    /// </summary>
    public string GAME_EVENT_GLOBALSWITCH = "GAME_EVENT";

    /// <summary>Tag of the building grid's cells.</summary>
    public string TAG_STRUCTURE_GRID = "StructureGrid";

    /// <summary>Tag of island objects that can be hit or worked.</summary>
    public string TAG_INTERACTABLE_OBJECTS = "InteractableObjects";

    /// <summary>Tag of player avatars.</summary>
    public string TAG_PLAYER = "Player";

    /// <summary>Tag of villagers.</summary>
    public string TAG_NPC = "NPC";

    /// <summary>Tag of monsters.</summary>
    public string TAG_ENEMY = "Enemies";

    /// <summary>Tags given to units assigned to the two sides of a player-against-player fight.</summary>
    public string TAG_PVP_TEAM_1 = "PVP_Team1";

    public string TAG_PVP_TEAM_2 = "PVP_Team2";

    /// <summary>Physics layer of the ground, used by downward ray casts.</summary>
    public string LAYER_TERRAIN = "Terrain";

    /// <summary>Physics layer of monsters.</summary>
    public string LAYER_ENEMIES = "Enemy";

    /// <summary>
    /// Euler angles of a unit facing down the screen: the facing of a newly created player and of a player placed at an island's spawn point.
    /// </summary>
    public Vector3 Vector3_Direction_Down = new(0, -135, 0);

    /// <summary>Euler angles of the other facings.</summary>
    public Vector3 Vector3_Direction_Left;

    public Vector3 Vector3_Direction_Up;
    public Vector3 Vector3_Direction_Right;

    /// <summary>
    /// The parking position to which players are moved around an island change; a player record whose stored position equals it counts as having no position
    /// and is placed at the island's spawn point.
    /// </summary>
    public Vector3 Vector3_SafeZone = new(999, 999, 999);

    /// <summary>Where a sub-category stands when a bag is sorted; what is not listed comes last.</summary>
    public int GetItemSubCategoryIndex(TGC.ItemSubCategory subCategory)
    {
        int index = Array.IndexOf(inventorySortSubCategory, subCategory);
        return index < 0 ? int.MaxValue : index;
    }

    public Vector3 GetVector3Direction(TGC.UnitDirection direction) => direction switch
    {
        TGC.UnitDirection.Down => Vector3_Direction_Down,
        TGC.UnitDirection.Up => Vector3_Direction_Up,
        TGC.UnitDirection.Left => Vector3_Direction_Left,
        TGC.UnitDirection.Right => Vector3_Direction_Right,
        _ => Vector3_SafeZone,
    };
}
