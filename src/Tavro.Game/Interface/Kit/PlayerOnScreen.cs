namespace Tavro.Game;

/// <summary>What every screen asks of a player, and what he himself does not know.</summary>
public static class PlayerOnScreen
{
    extension(TavroPlayer player)
    {
        /// <summary>His focus.</summary>
        public TavroGamePadUISelectionMgr gamepadUISelectionMgr => player.Get<TavroGamePadUISelectionMgr>();

        public TavroUICircularActionShortcut? actionCircularShortcut => player.character?.Find<TavroUICircularActionShortcut>();

        /// <summary>The menu he has open, if any.</summary>
        public TavroPlayerMenu? activePlayerMenu => (TavroPlayerMenu?)player.OpenMenu;

        /// <summary>Opens a menu of his; what was open closes first.</summary>
        /// <param name="thing">What he opens it at.</param>
        public T SetActivePlayerMenu<T>(Action<T>? prepare = null, TavroInteractableObject? thing = null) where T : TavroPlayerMenu, new() =>
            player.Get<OwnMenus>().Open(prepare, thing);
    }
}
