namespace Tavro.Game;

/// <summary>Which version this build is, as its players read it.</summary>
public sealed class GameVersionDefinitionSO
{
    public string baseVersion = "1.0";

    /// <summary>What shops that count for themselves call it, by the edition that is sold there.</summary>
    public Dictionary<TGC.StandaloneType, StoreVersion> storeVersions = [];

    private static PlatformDefinitionSO Build => PlatformDefinitionSO.Current;

    private StoreVersion? Store => storeVersions.GetValueOrDefault(Build.standaloneType);

    public string GetStoreVersionText() => Store?.GetVersionText(Build, baseVersion) ?? $"Ver. {baseVersion}";
    public string GetStoreVersion() => Store?.GetVersion(Build, baseVersion) ?? baseVersion;

    /// <summary>0 where nobody asks for one.</summary>
    public int GetBundleCode() => Store?.GetBundleCode(Build) ?? 0;
    public string GetPackageName() => Store?.GetPackageName(Build) ?? "";
}

/// <summary>How a shop counts the versions of a game.</summary>
public abstract class StoreVersion
{
    public abstract string GetVersion(PlatformDefinitionSO platformDefinition, string baseVersion);
    public abstract string GetVersionText(PlatformDefinitionSO platformDefinition, string baseVersion);
    public abstract int GetBundleCode(PlatformDefinitionSO platformDefinition);
    public abstract string GetPackageName(PlatformDefinitionSO platformDefinition);
}
