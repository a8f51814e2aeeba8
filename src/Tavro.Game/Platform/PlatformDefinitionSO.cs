namespace Tavro.Game;

/// <summary>What this build is.</summary>
public sealed class PlatformDefinitionSO
{
    public TavroPlatformMgr.Platform platform;
    public TGC.GameBuildType buildType;
    public TGC.StandaloneType standaloneType = TGC.StandaloneType.DRMFree;

    /// <summary>It is played with the fingers. Where there are none, the mouse is one.</summary>
    public bool hasTouchScreen;

    /// <summary>The one of this build.</summary>
    public static PlatformDefinitionSO Current { get; set; } = new();
}
