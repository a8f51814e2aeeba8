using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>For which platform and shop a build is made, and what its players have to play with.</summary>
public sealed class PlatformDefinitionSO
{
    public TGC.Platform platform;
    public TGC.GameBuildType buildType;
    public TGC.StandaloneType standaloneType = TGC.StandaloneType.DRMFree;
    public TGC.StoreType storeType;
    public GameVersionDefinitionSO gameVersionDefinitionSO = new();

    /// <summary>It is played with the fingers. Where there are none, the mouse is one.</summary>
    public bool hasTouchScreen;

    /// <summary>What a device covers of its own screen, as parts of the picture.</summary>
    public Edges coveredEdges;

    /// <summary>The shop's place for achievements, and its names for them; null in builds that are sold without.</summary>
    public ISocialService? socialService;
    public AchievementPlatformStoreDefinition? defaultAchievementPlatformStoreDefinition, devAchievementPlatformStoreDefinition;

    public AchievementPlatformStoreDefinition? achievementPlatformStoreDefinition =>
        buildType == TGC.GameBuildType.Development ? devAchievementPlatformStoreDefinition : defaultAchievementPlatformStoreDefinition;

    /// <summary>Hears what the game tells the services of its platform; null where there are none.</summary>
    public Action<PlatformCall>? serviceCalled;

    /// <summary>The definition of the build that is running.</summary>
    public static PlatformDefinitionSO Current { get; set; } = new();
}
