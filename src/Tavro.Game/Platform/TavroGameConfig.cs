namespace Tavro.Game;

/// <summary>In which mode the game runs.</summary>
public static class TavroGameConfig
{
    /// <summary>It is there to be worked on: it has tools, and shows what players do not need to see.</summary>
    public static bool DeveloperMode => TavroGameBuildType.buildType == TGC.GameBuildType.Development;
}
