namespace Tavro.Game;

/// <summary>Builds and editions.</summary>
public static partial class TGC
{
    /// <summary>Kind of an add-on content definition.</summary>
    public enum GameDLCType { Item, Package, Skin, Deluxe }

    /// <summary>The build type, from the platform definition.</summary>
    public enum GameBuildType { Full, Deluxe, Demo, Prologue, Development }

    /// <summary>Store type of the platform definition.</summary>
    public enum StoreType { Development, Production }

    /// <summary>The desktop store a standalone build is made for.</summary>
    public enum StandaloneType { None, Steam, GOG, Epic, Luna, DRMFree, Zestora }

    /// <summary>Where the game can run.</summary>
    public enum Platform { Default, NintendoSwitch, PS5, XboxGameCore, PS4, Luna, Android, IOS, Zestora }
}
