namespace Tavro.Game;

/// <summary>The names that a store gives to our achievements.</summary>
public sealed class AchievementPlatformStoreDefinition
{
    public List<achievementID> achievements = [];

    /// <summary>None when the store does not know it.</summary>
    public string? GetID(TGC.GameAchievements achievement) => achievements.Find(entry => entry.achievement == achievement)?.id;

    public sealed record achievementID(TGC.GameAchievements achievement, string id);
}
