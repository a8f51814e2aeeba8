using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a level says of itself: which one it is, who waits in its last room, and that there is nothing left to do.</summary>
public sealed class TavroDungeonCoreUI : TavroUIBehaviour
{
    private readonly BossBar _boss = new() { Active = false };
    private TavroCharacter? _stray;

    protected override Widget Layout() => new Screen { Order = UIKit.WorldOrder - 3, Children = { _boss } };

    /// <summary>The first level is simply the island; those below it are counted.</summary>
    public static void ShowStartStageAnimation(SOIslandData island, int depth) =>
        TavroMainController.core?.islandName.DisplayIslandName(GameLoop.Current.Terms.Translate($"Island/{island.id}") + (depth > 1 ? $" {depth}" : ""));

    public void ShowFinishStageAnimation()
    {
        TavroMainController.core?.islandName.DisplayIslandName(GameLoop.Current.Terms.Translate("Dungeon/NothingLeft"));
        GameLoop.Current.Sound.Play("jingle_victory");
    }

    /// <summary>Until he is gone. Whoever is a boss by birth brings his own.</summary>
    public void ShowBossUI(TavroCharacter stray) => _stray = stray.isBossEnemy ? null : stray;

    protected override void OnUpdate()
    {
        if (_stray == null)
            return;
        float part = _stray.IsLive() && _stray.Object.IsActive ? _stray.combatData.HealthPart : 0;
        _boss.Active = part > 0 && !TavroMenu.IsExist;
        if (part > 0)
            _boss.Show(_stray.unitSOData!.id, _stray.unitSOData.NameTerm, "", part);
        else
            _stray = null;
    }
}
