using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>For a shop that calls our achievements as we do.</summary>
public static class AchievementNames
{
    extension(AchievementPlatformStoreDefinition store)
    {
        public void SetDefaultAchievementIDs() => store.achievements =
            [.. Enum.GetValues<TGC.GameAchievements>().Select(static one => new AchievementPlatformStoreDefinition.achievementID(one, one.ToString()))];
    }
}
