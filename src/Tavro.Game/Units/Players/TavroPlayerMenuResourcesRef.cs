namespace Tavro.Game;

/// <summary>The menus of a player by their names, so that things and stories can open each of them.</summary>
public static partial class TavroPlayerMenuResourcesRef
{
    public enum MenuName
    {
        PlayerMenu_core, PlayerMenu_shop, PlayerMenu_chestInventory, PlayerMenu_skillAlbum, PlayerMenu_sellingBox, PlayerMenu_quest, PlayerMenu_teleporter,
        PlayerMenu_checkPoint, PlayerMenu_vanity, PlayerMenu_savePoint, PlayerMenu_builder, PlayerMenu_mail, PlayerMenu_cheat,
    }
}
