namespace Tavro.Game;

/// <summary>Where the game can run.</summary>
public sealed partial class TavroPlatformMgr
{
    public enum Platform { Default, NintendoSwitch, PS5, XboxGameCore, PS4, Luna, Android, IOS, Zestora }
}
