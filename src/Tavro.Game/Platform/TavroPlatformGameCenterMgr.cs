using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Achievements. Without a store behind the game they live in the save alone.</summary>
public sealed class TavroPlatformGameCenterMgr : TavroCore<TavroPlatformGameCenterMgr>
{
    protected override bool FirstStays => true;

    protected override void OnWake()
    {
        base.OnWake();
        if (IsCore)
            TavroSaveNews.AchievementReached.Add(this, UnlockAchievement);
    }

    public void UnlockAchievement(TGC.GameAchievements achievement) => Log.Info($"Achievement: {achievement}");
}
