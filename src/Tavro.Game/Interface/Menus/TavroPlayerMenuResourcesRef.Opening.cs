/*
 * Turns the name of a menu into the call that opens it for one player. Show looks at the name
 * together with the kind of thing it was asked at, and hands that thing to the menu before the
 * menu is activated. What finds no match there goes on to Open, which has only the name. Open
 * either opens a menu directly or, through UseNearest, performs the first action of the nearest
 * fitting object, so that what happens then is up to that object.
 */
using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TavroPlayerMenuResourcesRef.MenuName;

namespace Tavro.Game;

/// <summary>Which menu is meant by a name.</summary>
public static partial class TavroPlayerMenuResourcesRef
{
    /// <summary>The menu of this name, with what it shows of a thing.</summary>
    internal static void Show(TavroPlayer player, MenuName menu, TavroInteractableObject? thing, SOShopData? shop)
    {
        // A type pattern does not match null, so a name that comes without its thing, or with one
        // of another kind, ends in the default case.
        switch (menu, thing)
        {
            // Needs the goods, not the thing: with shop data it opens even where thing is null.
            // Without shop data the name falls to Open, which uses the nearest shop instead.
            case (PlayerMenu_shop, _) when shop != null: player.SetActivePlayerMenu<TavroMenuShop>(counter => counter.shopSOData = shop, thing); break;
            case (PlayerMenu_sellingBox, TavroInteractableObjectSellingBox box):
                player.SetActivePlayerMenu<TavroMenuSellingBox>(menu => menu.Chest = box, box);
                break;
            case (PlayerMenu_chestInventory, TavroInteractableObjectChestInventory chest):
                player.SetActivePlayerMenu<TavroMenuChestInventory>(menu => menu.Chest = chest, chest);
                break;
            case (PlayerMenu_quest, TavroInteractableObjectQuestBoard board):
                player.SetActivePlayerMenu<TavroMenuQuestBoard>(menu => menu.Show(board), board);
                break;
            case (PlayerMenu_teleporter, TavroInteractableObjectTeleporter ring):
                player.SetActivePlayerMenu<TavroMenuTeleporter>(menu => menu.Show(ring), ring);
                break;
            case (PlayerMenu_builder, TavroInteractableObjectBuilder site): player.SetActivePlayerMenu<TavroMenuBuilder>(menu => menu.Show(site), site); break;
            case (PlayerMenu_mail, TavroInteractableObjectMail mailbox): player.SetActivePlayerMenu<TavroMenuMail>(menu => menu.Show(mailbox), mailbox); break;
            // Matches whatever the thing is, so the vanity case in Open is reached only by calling
            // Open directly.
            case (PlayerMenu_vanity, _): player.SetActivePlayerMenu<TavroMenuVanity>(); break;
            // The same name can mean another menu there: a quest with a board opened
            // TavroMenuQuestBoard above, without one it opens TavroMenuQuest.
            default: Open(player, menu); break;
        }
    }

    /// <summary>A menu that shows what is in a thing, or changes it, opens at the nearest one; on an island without any it stays closed.</summary>
    /// <param name="page">Of his book.</param>
    public static void Open(TavroPlayer player, MenuName menu, TavroMenuGameCore.Menu page = TavroMenuGameCore.Menu.CoreInventory)
    {
        // The page counts only for PlayerMenu_core. A name without a case opens nothing.
        switch (menu)
        {
            case PlayerMenu_core: player.SetActivePlayerMenu<TavroMenuGameCore>(book => book.startMenu = page); break;
            case PlayerMenu_quest: player.SetActivePlayerMenu<TavroMenuQuest>(); break;
            case PlayerMenu_shop: UseNearest<TavroInteractableObjectShop>(player); break;
            case PlayerMenu_chestInventory: UseNearest<TavroInteractableObjectChestInventory>(player); break;
            case PlayerMenu_sellingBox: UseNearest<TavroInteractableObjectSellingBox>(player); break;
            case PlayerMenu_checkPoint: UseNearest<TavroInteractableObjectCheckPoint>(player); break;
            case PlayerMenu_builder: UseNearest<TavroInteractableObjectBuilder>(player); break;
            case PlayerMenu_mail: UseNearest<TavroInteractableObjectMail>(player); break;
            case PlayerMenu_vanity: TavroInteractableObjectVanity.Open(player); break;
            case PlayerMenu_skillAlbum: player.SetActivePlayerMenu<TavroMenuSkillAlbum>(); break;
            case PlayerMenu_teleporter: player.SetActivePlayerMenu<TavroMenuTeleporter>(static menu => menu.Show()); break;
            case PlayerMenu_savePoint: player.SetActivePlayerMenu<TavroMenuSavePoint>(); break;
            case PlayerMenu_cheat: GameLoop.Current.Scenes.All<TavroDebugCheatConsole>().FirstOrDefault()?.Open(player); break;
        }
    }

    /// <summary>A selling box is a chest too, but not what somebody means who says so.</summary>
    private static void UseNearest<T>(TavroPlayer player) where T : TavroInteractableObject
    {
        // Squared distance gives the same order as distance and spares the root. Each step may end
        // the search quietly: no character, no world, no object of exactly this type, or no action
        // to do. If the nearest one offers no action, the next nearest is not tried.
        if (player.character is { } character
            && TavroWorldMgr.core?.Objects.Where(static item => item.GetType() == typeof(T))
                .MinBy(item => Vector3.DistanceSquared(item.Object.Position, character.Object.Position)) is { } nearest
            && nearest.GetActions(player).FirstOrDefault() is { Do: { } use })
            use(player);
    }
}
