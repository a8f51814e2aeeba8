using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Ticks a skill while it is on one of the player's keys.</summary>
public sealed class SkillOnKey(TavroPlayer player, string skill) : Widget
{
    protected override void OnUpdate(float seconds)
    {
        if (Children.Count == 0)
            Children.Add(new IconView("check", 30) { At = At.BottomRight, Pos = new(2, 2) });
        Children[0].Alpha = Array.IndexOf(player.playerSaveData!.skillSlots, skill) >= 0 ? 1 : 0;
    }
}
