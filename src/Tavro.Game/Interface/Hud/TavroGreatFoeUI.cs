using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// The name and the health of a stray that is greater than its kind: of so much, a bar over its head would not show what a blow takes. Whoever is a boss by
/// birth brings his own, and so does the last room of a level.
/// </summary>
public sealed class TavroGreatFoeUI : TavroUIBehaviour
{
    private readonly BossBar _bar = new() { Active = false };

    protected override Widget Layout() => new Screen { Order = UIKit.WorldOrder - 3, Children = { new AtEdge(EdgePiece.Foe, 1) { Children = { _bar } } } };

    protected override void OnUpdate()
    {
        var foe = TavroMenu.IsExist || TavroGameData.IsEventPlaying() ? null : TavroPlayerController.core?.GreatFoe;
        _bar.Active = foe is { isBossEnemy: false } && foe != TavroDungeonMgr.core?.Boss;
        if (_bar.Active)
            _bar.Show(foe!);
    }
}
