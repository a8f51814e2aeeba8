using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Shows a player what is his own: signs about his avatar, what stands at the edge of the picture, and the menus that the rules ask for.</summary>
public sealed class TavroPlayerInterface : TavroBehaviour
{
    protected override void OnWake()
    {
        var player = Get<TavroPlayer>();
        player.AvatarMade.Add(this, AddSigns);
        player.AvatarReady.Add(this, player.AddHud);
        player.MenuAsked.Add(this, asked => TavroPlayerMenuResourcesRef.Show(player, asked.Menu, asked.Thing, asked.Shop));
        player.SavesAsked.Add(this, closed => TavroMenuSaveAndLoad.core?.Activate(player, TGC.MenuSaveAndLoadType.SaveMode, closed));
        player.HandsEmptied.Add(this, () =>
        {
            if (player.gameGlobalInput.IsActionKeyEnabled)
                TavroMainController.core?.ShowGamePauseSelectionUI(player);
        });
    }

    private static void AddSigns(SceneObject avatar)
    {
        if (TavroGameData.IsForTwo)
            avatar.Components.Add(new TavroPlayerIndicator());
        avatar.Components.Add(new TavroUIPlayerCombatHUD());
        avatar.Components.Add(new TavroUICircularActionShortcut());
        avatar.Components.Add(new TavroIslandObjectUIDisplayMgr());
        avatar.Components.Add(new TavroEnemyIndicatorMgr());
    }
}
