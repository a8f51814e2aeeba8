using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Says over every unit what goes on in it: for whoever looks into a fight.</summary>
public sealed class TavroUIHelper : TavroCore<TavroUIHelper>
{
    public bool battleDebugON { get; private set; }

    public void ToogleBattleDebug(bool on) => battleDebugON = on;

    protected override void OnUpdate()
    {
        if (!battleDebugON)
            return;
        foreach (var unit in Scenes.All<TavroCharacter>())
            if (unit.IsActive() && !unit.IsHidden)
            {
                string aim = unit.targeting.currentTargetAttack is { } target ? $" > {target.Name}" : "";
                unit.Object.GetOrAdd<TavroChatboxHUD>().ShowText($"{unit.curState}\n{unit.combatData.currentHealth:F0}{aim}");
            }
    }
}
