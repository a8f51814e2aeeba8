/*
 * Picks one of four entries by platform and store type, and answers each question about a build
 * from it. All lookups go through Of, so version, bundle code and package name of a build always
 * belong together.
 */
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>On phones: each system has its own numbers, and others for those who try a version before it is sold.</summary>
public sealed class StoreZestora : StoreVersion
{
    public Entry Android = new(), AndroidDev = new(), IOS = new(), IOSDev = new();

    public override string GetVersion(PlatformDefinitionSO platformDefinition, string baseVersion) => Of(platformDefinition).Version;

    /// <summary>
    /// The only place where baseVersion counts: an entry of "1.2" on base "1.0" gives "IOS v1.2"
    /// above "Base v1.0".
    /// </summary>
    public override string GetVersionText(PlatformDefinitionSO platformDefinition, string baseVersion) =>
        $"{(IsIOS(platformDefinition) ? "IOS" : "Android")} v{GetVersion(platformDefinition, baseVersion)}\nBase v{baseVersion}";

    public override int GetBundleCode(PlatformDefinitionSO platformDefinition) => Of(platformDefinition).BundleVersionCode;
    public override string GetPackageName(PlatformDefinitionSO platformDefinition) => Of(platformDefinition).PackageName;

    /// <summary>
    /// There is no arm for other store types: a further one throws a SwitchExpressionException.
    /// </summary>
    private Entry Of(PlatformDefinitionSO build) => (IsIOS(build), build.storeType) switch
    {
        (true, TGC.StoreType.Production) => IOS,
        (true, TGC.StoreType.Development) => IOSDev,
        (false, TGC.StoreType.Production) => Android,
        (false, TGC.StoreType.Development) => AndroidDev,
    };

    /// <summary>
    /// Whatever is not IOS is treated as Android.
    /// </summary>
    private static bool IsIOS(PlatformDefinitionSO build) => build.platform == TGC.Platform.IOS;

    public sealed record Entry(string Version = "", int BundleVersionCode = 1, string PackageName = "");
}
