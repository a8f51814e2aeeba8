namespace Tavro.Game;

/// <summary>The build type by its short name.</summary>
public static class TavroGameBuildType
{
    public static TGC.GameBuildType buildType => PlatformDefinitionSO.Current.buildType;
}
