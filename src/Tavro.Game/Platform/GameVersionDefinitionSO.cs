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

/// <summary>On phones: each system has its own numbers, and others for those who try a version before it is sold.</summary>
public sealed class StoreZestora : StoreVersion
{
    public Entry Android = new(), AndroidDev = new(), IOS = new(), IOSDev = new();

    public override string GetVersion(PlatformDefinitionSO platformDefinition, string baseVersion) => Of(platformDefinition).Version;

    public override string GetVersionText(PlatformDefinitionSO platformDefinition, string baseVersion) =>
        $"{(IsIOS(platformDefinition) ? "IOS" : "Android")} v{GetVersion(platformDefinition, baseVersion)}\nBase v{baseVersion}";

    public override int GetBundleCode(PlatformDefinitionSO platformDefinition) => Of(platformDefinition).BundleVersionCode;
    public override string GetPackageName(PlatformDefinitionSO platformDefinition) => Of(platformDefinition).PackageName;

    private Entry Of(PlatformDefinitionSO build) => (IsIOS(build), build.storeType) switch
    {
        (true, TGC.StoreType.Production) => IOS,
        (true, TGC.StoreType.Development) => IOSDev,
        (false, TGC.StoreType.Production) => Android,
        (false, TGC.StoreType.Development) => AndroidDev,
    };

    private static bool IsIOS(PlatformDefinitionSO build) => build.platform == TavroPlatformMgr.Platform.IOS;

    public sealed record Entry(string Version = "", int BundleVersionCode = 1, string PackageName = "");
}
