using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// Shows a player what is his own: signs about his avatar, what stands at the edge of the picture, and the menus that the rules ask for. He himself does not
/// know it.
/// </summary>
public sealed class TavroPlayerInterface : TavroBehaviour
{
    private TavroPlayer _player = null!;

    /// <summary>What stands at the edge of the picture for him.</summary>
    internal TavroUIPlayerHUD? Hud { get => field.Live(); private set; }

    protected override void OnWake()
    {
        _player = Get<TavroPlayer>();
        _player.AvatarMade.Add(this, AddSigns);
        _player.AvatarReady.Add(this, AddHud);
        _player.MenuAsked.Add(this, asked => TavroPlayerMenuResourcesRef.Show(_player, asked.Menu, asked.Thing, asked.Shop));
        _player.SavesAsked.Add(this, closed => TavroMenuSaveAndLoad.core?.Activate(_player, TGC.MenuSaveAndLoadType.SaveMode, closed));
        _player.HandsEmptied.Add(this, () =>
        {
            if (_player.gameGlobalInput.IsActionKeyEnabled)
                TavroMainController.core?.ShowGamePauseSelectionUI(_player);
        });
    }

    /// <summary>A player for the title: keys and a focus, nothing else.</summary>
    public static TavroPlayer MakeForTitle()
    {
        var player = new TavroPlayer();
        _ = new SceneObject("title player") { Components = { new TavroInput(), new TavroGamePadUISelectionMgr(), new TavroGameGlobalKeyboardInput(), player } };
        return player;
    }

    private static void AddSigns(SceneObject avatar)
    {
        if (TavroGameData.IsForTwo)
            avatar.Components.Add(new TavroPlayerIndicator());
        avatar.Components.Add(new TavroUIPlayerCombatHUD());
        avatar.Components.Add(new TavroUICircularActionShortcut());
        avatar.Components.Add(new TavroIslandObjectUIDisplayMgr());
        avatar.Components.Add(new TavroEnemyIndicatorMgr());
        avatar.Components.Add(new TavroPlayerDirectionProjector());
    }

    private void AddHud()
    {
        Hud = new TavroUIPlayerHUD { player = _player };
        new SceneObject($"PlayerHUD_{_player.PlayerIndex}") { Components = { Hud } }.Spawn(Object);
    }
}
