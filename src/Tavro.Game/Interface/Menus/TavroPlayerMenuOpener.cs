namespace Tavro.Game;

/// <summary>Opens and closes for its player what the rules ask for. They do not know it.</summary>
public sealed class TavroPlayerMenuOpener : TavroBehaviour
{
    protected override void OnWake()
    {
        var player = Get<TavroPlayer>();
        player.MenuAsked.Add(this, asked => TavroPlayerMenuResourcesRef.Show(player, asked.Menu, asked.Thing, asked.Shop));
        player.HandsEmptied.Add(this, () =>
        {
            if (player.gameGlobalInput.IsActionKeyEnabled)
                TavroMainController.core?.ShowGamePauseSelectionUI(player);
        });
    }
}
