/*
 * Finds and closes open menus by the names in two enums. Global menus are looked up by their core
 * instance and must also be in TavroGameState.activeMenus; a player's menu is his OpenMenu, whose
 * type IsCalled compares with the name. The IsMenuActive and DeactivateMenu methods of both kinds
 * build on the matching GetActiveMenu, so a change there reaches them too.
 */
using Tavro.Game;
using GlobalName = Tavro.Game.TavroMenuResourcesRef.MenuName;
using OwnName = Tavro.Game.TavroPlayerMenuResourcesRef.MenuName;

namespace Tavro.Shelf;

/// <summary>Open menus by their names: whether one is open, which it is, and its end.</summary>
public static class MenusByName
{
    extension(TavroMenu)
    {
        public static bool HasActiveMenu(TavroMenu menu) => TavroGameState.activeMenus.Contains(menu);

        public static TavroMenu? GetActiveMenu(GlobalName menuName)
        {
            // There is no default arm, so a name that is not listed throws; a new global menu
            // needs its line here.
            TavroMenu? menu = menuName switch
            {
                GlobalName.Canvas_MenuSaveAndLoad => TavroMenuSaveAndLoad.core,
                GlobalName.Canvas_MenuGameOptions => TavroMenuGameOptions.core,
                GlobalName.Canvas_MenuWorldMap => TavroMenuAdvanceWorldMap.core,
            };
            // An instance may exist without being open, so it counts only while it is among the
            // active menus.
            return menu != null && TavroMenu.HasActiveMenu(menu) ? menu : null;
        }

        /// <summary>Closes the oldest first, until so many are left. None brings back another one that it had hidden.</summary>
        public static void RemoveAllActiveMenu(int offset = 0)
        {
            TavroDialogController.core?.RefuseAll();      // some do not close before they have their answer
            // Copied into a list first, because closing a menu may change activeMenus during the
            // walk. SkipLast spares the newest: of five menus with offset 2, the first three are
            // closed.
            var oldest = TavroGameState.activeMenus.SkipLast(offset).OfType<TavroMenu>().ToList();
            oldest.ForEach(static menu => menu.Deactivate());
            // A second pass, so that no object is switched off before all these menus have been
            // deactivated.
            oldest.ForEach(static menu => menu.Object.Active = false);
        }
    }

    extension(TavroMenuResourcesRef)
    {
        public static bool IsMenuActive(GlobalName menuName) => TavroMenu.GetActiveMenu(menuName) != null;

        /// <summary>Nothing happens when it is not open.</summary>
        public static void DeactivateMenu(GlobalName menuName) => TavroMenu.GetActiveMenu(menuName)?.Deactivate();
    }

    extension(TavroPlayerMenuResourcesRef)
    {
        // A player is asked for his one OpenMenu, so at most one kind of menu is active for him.
        public static TavroPlayerMenu? GetActiveMenu(OwnName menuName, TavroPlayer player) =>
            player.OpenMenu is TavroPlayerMenu menu && IsCalled(menu, menuName) ? menu : null;

        public static bool IsMenuActive(OwnName menuName, TavroPlayer player) => TavroPlayerMenuResourcesRef.GetActiveMenu(menuName, player) != null;

        /// <summary>Nothing happens when he has another one open, or none.</summary>
        public static void DeactivateMenu(OwnName menuName, TavroPlayer player) =>
            TavroPlayerMenuResourcesRef.GetActiveMenu(menuName, player)?.Deactivate();
    }

    /// <summary>
    /// Ties each name to the types that answer to it. A selling box is kept out of the chest
    /// inventory, so it goes by its own name only, while quest stands for two types. The check
    /// point never matches, so GetActiveMenu gives null for it and DeactivateMenu does nothing.
    /// </summary>
    private static bool IsCalled(TavroPlayerMenu menu, OwnName name) => name switch
    {
        OwnName.PlayerMenu_core => menu is TavroMenuGameCore,
        OwnName.PlayerMenu_shop => menu is TavroMenuShop,
        OwnName.PlayerMenu_chestInventory => menu is TavroMenuChestInventory and not TavroMenuSellingBox,
        OwnName.PlayerMenu_skillAlbum => menu is TavroMenuSkillAlbum,
        OwnName.PlayerMenu_sellingBox => menu is TavroMenuSellingBox,
        OwnName.PlayerMenu_quest => menu is TavroMenuQuest or TavroMenuQuestBoard,
        OwnName.PlayerMenu_teleporter => menu is TavroMenuTeleporter,
        OwnName.PlayerMenu_checkPoint => false,      // it only asks
        OwnName.PlayerMenu_vanity => menu is TavroMenuVanity,
        OwnName.PlayerMenu_savePoint => menu is TavroMenuSavePoint,
        OwnName.PlayerMenu_builder => menu is TavroMenuBuilder,
        OwnName.PlayerMenu_mail => menu is TavroMenuMail,
        OwnName.PlayerMenu_cheat => menu is TavroMenuCheat,
    };
}
