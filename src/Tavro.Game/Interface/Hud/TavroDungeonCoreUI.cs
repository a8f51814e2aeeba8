using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The name and the health of whoever waits in the last room of a level.</summary>
public sealed class TavroDungeonCoreUI : TavroUIBehaviour
{
    private readonly BossBar _boss = new() { Active = false };

    protected override Widget Layout() => new Screen { Order = UIKit.WorldOrder - 3, Children = { new AtEdge(EdgePiece.Foe) { Children = { _boss } } } };

    /// <summary>Until he is gone. Whoever is a boss by birth brings his own.</summary>
    protected override void OnUpdate()
    {
        if (Find<TavroDungeonMgr>()?.Boss is not { isBossEnemy: false } stray)
        {
            _boss.Active = false;
            return;
        }
        _boss.Active = stray.Object.IsActive && stray.combatData.currentHealth > 0 && !TavroMenu.IsExist;
        if (_boss.Active)
            _boss.Show(stray);
    }
}
