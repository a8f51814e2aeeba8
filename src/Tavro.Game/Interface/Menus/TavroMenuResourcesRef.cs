/*
 * Takes a menu's name to the shared instance of that menu and activates it for the given player;
 * while that instance is null, nothing happens.
 */
namespace Tavro.Game;

/// <summary>The menus of the whole game by their names.</summary>
public static class TavroMenuResourcesRef
{
    public enum MenuName { Canvas_MenuSaveAndLoad, Canvas_MenuGameOptions, Canvas_MenuWorldMap }

    public static void ActivateMenu(MenuName menu, TavroPlayer player)
    {
        // A value outside these three is passed over in silence.
        switch (menu)
        {
            case MenuName.Canvas_MenuSaveAndLoad: TavroMenuSaveAndLoad.core?.Activate(player, TGC.MenuSaveAndLoadType.SaveMode); break;
            case MenuName.Canvas_MenuGameOptions: TavroMenuGameOptions.core?.Activate(player); break;
            case MenuName.Canvas_MenuWorldMap: TavroMenuAdvanceWorldMap.core?.Activate(player); break;
        }
    }
}
