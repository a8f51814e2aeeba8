using Tavro.Game;
using GlobalName = Tavro.Game.TavroMenuResourcesRef.MenuName;
using OwnName = Tavro.Game.TavroPlayerMenuResourcesRef.MenuName;

namespace Tavro.Shelf;

/// <summary>Open menus by their names: whether one is open, which it is, and its end.</summary>
public static class MenusByName
{
    private static readonly Dictionary<GlobalName, Type> _global = new()
    {
        [GlobalName.Canvas_MenuSaveAndLoad] = typeof(TavroMenuSaveAndLoad), [GlobalName.Canvas_MenuGameOptions] = typeof(TavroMenuGameOptions),
        [GlobalName.Canvas_MenuWorldMap] = typeof(TavroMenuAdvanceWorldMap),
    };

    /// <summary>A check point only asks.</summary>
    private static readonly Dictionary<OwnName, Type> _own = new()
    {
        [OwnName.PlayerMenu_core] = typeof(TavroMenuGameCore), [OwnName.PlayerMenu_shop] = typeof(TavroMenuShop),
        [OwnName.PlayerMenu_chestInventory] = typeof(TavroMenuChestInventory), [OwnName.PlayerMenu_skillAlbum] = typeof(TavroMenuSkillAlbum),
        [OwnName.PlayerMenu_sellingBox] = typeof(TavroMenuSellingBox), [OwnName.PlayerMenu_quest] = typeof(TavroMenuQuest),
        [OwnName.PlayerMenu_teleporter] = typeof(TavroMenuTeleporter), [OwnName.PlayerMenu_vanity] = typeof(TavroMenuVanity),
        [OwnName.PlayerMenu_savePoint] = typeof(TavroMenuSavePoint), [OwnName.PlayerMenu_builder] = typeof(TavroMenuBuilder),
        [OwnName.PlayerMenu_mail] = typeof(TavroMenuMail), [OwnName.PlayerMenu_cheat] = typeof(TavroMenuCheat),
    };

    extension(TavroMenu)
    {
        public static bool HasActiveMenu(TavroMenu menu) => TavroGameState.activeMenus.Contains(menu);

        public static TavroMenu? GetActiveMenu(GlobalName menuName) =>
            TavroGameState.activeMenus.OfType<TavroMenu>().FirstOrDefault(menu => menu.GetType() == _global[menuName]);

        /// <summary>Closes the oldest first, until so many are left. None brings back another one that it had hidden.</summary>
        public static void RemoveAllActiveMenu(int offset = 0)
        {
            TavroDialogController.core?.RefuseAll();      // some do not close before they have their answer
            var oldest = TavroGameState.activeMenus.SkipLast(offset).OfType<TavroMenu>().ToList();
            oldest.ForEach(static menu => menu.Deactivate());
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
        public static TavroPlayerMenu? GetActiveMenu(OwnName menuName, TavroPlayer player) =>
            player.OpenMenu is TavroPlayerMenu menu && menu.GetType() == _own.GetValueOrDefault(menuName) ? menu : null;

        public static bool IsMenuActive(OwnName menuName, TavroPlayer player) => TavroPlayerMenuResourcesRef.GetActiveMenu(menuName, player) != null;

        /// <summary>Nothing happens when he has another one open, or none.</summary>
        public static void DeactivateMenu(OwnName menuName, TavroPlayer player) =>
            TavroPlayerMenuResourcesRef.GetActiveMenu(menuName, player)?.Deactivate();
    }
}
