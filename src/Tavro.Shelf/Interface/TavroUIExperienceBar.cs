using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>How far a player is on the way to his next level.</summary>
public sealed class TavroUIExperienceBar(TavroPlayer player) : Bar
{
    public void UpdateEXP(float curEXP, float expToLevel) => Value = Math.Clamp(curEXP / expToLevel, 0, 1);

    protected override void OnUpdate(float seconds)
    {
        if (player.playerSaveData is { } record)
            UpdateEXP(record.exp, TavroGameData.GetEXPToLevelPlayer(record.level));
        base.OnUpdate(seconds);
    }
}
