/*
 * Opens a menu for the first player, either one of his own or a global one, by its enum name.
 */
namespace Tavro.Game;

/// <summary>Every menu, wherever the players stand.</summary>
public sealed partial class TavroDebugCheatConsole
{
    public void OpenMenu(TavroPlayerMenuResourcesRef.MenuName menu) => TavroPlayerMenuResourcesRef.Open(Players[0], menu);
    public void OpenGlobalMenu(TavroMenuResourcesRef.MenuName menu) => TavroMenuResourcesRef.ActivateMenu(menu, Players[0]);
}
