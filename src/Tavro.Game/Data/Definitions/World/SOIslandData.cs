using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>An island.</summary>
public sealed class SOIslandData : TavroClimate, IDefinition
{
    public string id = "";

    /// <summary>Listed by the developer island list.</summary>
    public bool displayOnCheatMenu;

    /// <summary>Icon; landmark picture on the world map.</summary>
    [Names<Sprite>] public string icon = "";

    [Names<Sprite>] public string landmark = "";

    /// <summary>HomeBase, Village, Field, Dungeon, Room, Event, ChallengeDungeon.</summary>
    public TGC.IslandType islandType;

    /// <summary>The island's name banner shows on arrival.</summary>
    public bool showMapDisplayName = true;

    /// <summary>An inn (read by the teleporter).</summary>
    public bool IsInn;

    /// <summary>Dungeon flags read by the mini world map.</summary>
    public bool IsDungeon;

    public bool IsChallengeDungeon;

    /// <summary>Where players arrive who have no place of their own here, and where check points take them.</summary>
    public TavroTeleportPositions.TeleportDirection defaultSpawnDirection;

    public TavroTeleportPositions.TeleportDirection checkPointSpawnDirection;

    /// <summary>The name of its scene.</summary>
    [Names<SceneLoad>] public string scene = "";

    public CameraMode cameraMode;

    /// <summary>Sunlight colour.</summary>
    public Color defaultSunlight = Color.White;

    public float defaultSunlightIntensity = 1;
    public Color defaultAmbientLight = Color.White;

    /// <summary>Players may place objects here.</summary>
    public bool canPlaceInteractableObject;

    /// <summary>Players may use skills here.</summary>
    public bool canUseSkill;

    /// <summary>Indoors: weather music uses its indoor variant.</summary>
    public bool isIndoor;

    /// <summary>Play ambience sounds.</summary>
    public bool playAmbience = true;

    /// <summary>The clock drives sunlight, ambient light, and the colour of the distance; or else they stay as they are by default, and by day.</summary>
    public bool manipulateSunlight = true;

    public bool manipulateAmbientLight = true;
    public bool manipulateFog = true;

    /// <summary>Weather applies; rain allowed.</summary>
    public bool manipulateWeather = true;

    public bool enableRain = true;

    /// <summary>Which of the island's own ambient effects shows; -1 none.</summary>
    public int ambientVFXIndex = -1;

    /// <summary>The world clock stands still here.</summary>
    public bool pauseDayAndNightTime;

    /// <summary>The dungeon generated here.</summary>
    public SODungeonData? dungeonData;

    /// <summary>Slope limit (degrees) given to the players' movement controllers on this island.</summary>
    public float slopeLimit = 45;

    /// <summary>Step height given to the players' movement controllers.</summary>
    public float stepOffset = 0.8f;

    [Names<Cue>] public string islandMusicCue = "";

    /// <summary>From dusk till dawn; none keeps that of the day.</summary>
    [Names<Cue>] public string islandMusicCueNight = "";

    /// <summary>The island's seasons.</summary>
    public SOSeasonData? summerSeasonData;

    public SOSeasonData? fallSeasonData;
    public SOSeasonData? winterSeasonData;
    public SOSeasonData? springSeasonData;

    /// <summary>Shown on the world maps.</summary>
    public bool isInWorldMap = true;

    /// <summary>The island under which the world maps list it.</summary>
    public SOIslandData? parentIslandData;

    /// <summary>The islands to which one can go from here.</summary>
    [Names<SOIslandData>] public string[] ways = [];

    /// <summary>Where it lies on the painted world, as parts of the sides; zero when it is not there.</summary>
    public Vector2 mapPlace;

    /// <summary>How much of its own map a metre takes, and how much of that map is land. 0: nobody has drawn it.</summary>
    public float mapScale;

    public Vector2 mapExtent;

    /// <summary>Group on the world map.</summary>
    public TGC.WorldMapCategory worldMapCategory;

    string IDefinition.Id => id;

    /// <summary>The neighbour through which one gets to another island with the fewest journeys; null when none does.</summary>
    public string? FindWayTo(SOIslandData goal)
    {
        // From the goal back: whoever is reached first knows the next one.
        Dictionary<string, string> next = new() { [goal.id] = "" };
        var open = new Queue<string>([goal.id]);
        while (open.TryDequeue(out string? reached))
            foreach (var island in SOGameDatabase.core.allIslandData)
                if (island.ways.Contains(reached) && next.TryAdd(island.id, reached))
                    open.Enqueue(island.id);
        return next.GetValueOrDefault(id) is { Length: > 0 } way ? way : null;
    }

    public SOSeasonData? GetSeasonData(TGC.Season season) => season switch
    {
        TGC.Season.Spring => springSeasonData,
        TGC.Season.Summer => summerSeasonData,
        TGC.Season.Autumn => fallSeasonData,
        _ => winterSeasonData,
    };

    public SOSeasonData? GetNextSeasonData(TGC.Season current) => current switch
    {
        TGC.Season.Spring => summerSeasonData,
        TGC.Season.Summer => fallSeasonData,
        TGC.Season.Autumn => winterSeasonData,
        _ => springSeasonData,
    };
}

/// <summary>How players look at an island, or into a mirror.</summary>
public enum CameraMode { Default, Farm, Dungeon, Vanity }
