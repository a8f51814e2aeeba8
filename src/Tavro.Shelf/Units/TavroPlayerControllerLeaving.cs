using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>The local players: somebody goes while the others play on.</summary>
public static class TavroPlayerControllerLeaving
{
    extension(TavroPlayerController controller)
    {
        /// <summary>The lowest number that nobody plays under: who comes next has it.</summary>
        public int GetUnoccupiedPlayerIndex()
        {
            int index = 0;
            while (controller.GetPlayer(index) != null)
                index++;
            return index;
        }

        /// <summary>
        /// He goes, with his avatar and all that he had on the screen. His record stays in the save, and menus keep to their half of the picture: that asks
        /// <see cref="TavroGameData.TOTAL_PLAYER"/>.
        /// </summary>
        public void DeletePlayer(TavroPlayer player)
        {
            if (!controller.players.Remove(player))
                return;
            TavroDialogController.core?.RefuseAll(player);
            player.CloseMenu();
            if (player.character is { } avatar)
            {
                avatar.StopCurrentEventAction();      // what he carries stays
                controller.charactersCenterPoint.Get<TavroObjectFollowTransformsCenterPoint>().RemoveTransform(avatar.Object);
                avatar.Despawn(forceDestroy: true);
            }
            player.Object.Destroy();
        }

        public void ClearAll()
        {
            while (controller.players is [.., var last])
                controller.DeletePlayer(last);
        }
    }
}
