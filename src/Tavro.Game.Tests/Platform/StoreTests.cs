/*
 * Checks which achievements reach a shop, and under which id. Each case puts a platform definition
 * with a recording double in the static Current, spawns the achievement component, unlocks two
 * achievements and compares what the double wrote down.
 */
using Tavro.Content;
using Tavro.Engine;
using Tavro.Testing;

namespace Tavro.Game.Tests.Platform;

/// <summary>The shops behind a build, played by doubles: this one ships with none.</summary>
public sealed class StoreTests : IDisposable
{
    private readonly TestGame _game = new(Controls.Table);

    public void Dispose()
    {
        // Current is static and outlives the test, so a fresh definition takes the place of the
        // one with the double.
        PlatformDefinitionSO.Current = new();
        _game.Dispose();
    }

    private sealed class Social(bool knowsPlayer) : ISocialService
    {
        public List<string> Reported { get; } = [];
        /// <summary>
        /// Answers before it returns, so no case has to wait for a shop.
        /// </summary>
        public void Authenticate(Action<bool> done) => done(knowsPlayer);
        public void ReportProgress(string achievementID, double percent, Action<bool> done) => Reported.Add($"{achievementID} {percent}");
    }

    [Theory]
    [InlineData(true, TGC.GameBuildType.Full, "first 100")]
    [InlineData(true, TGC.GameBuildType.Development, "dev_first 100")]
    [InlineData(false, TGC.GameBuildType.Full, "")]
    public void Achievements_are_told_to_a_shop_that_knows_the_player(bool knowsPlayer, TGC.GameBuildType build, string reported)
    {
        static AchievementPlatformStoreDefinition Names(string id) => new() { achievements = { new(TGC.GameAchievements.ACV_TheJourneyBegin, id) } };
        var social = new Social(knowsPlayer);
        // Both sets of ids are given in each case, so that the build type alone decides between
        // first and dev_first.
        PlatformDefinitionSO.Current = new()
        {
            buildType = build, socialService = social, defaultAchievementPlatformStoreDefinition = Names("first"),
            devAchievementPlatformStoreDefinition = Names("dev_first"),
        };
        var achievements = new TavroPlatformGameCenterMgr();
        new SceneObject("achievements") { Components = { achievements } }.Spawn();
        _game.Run(0.1);
        achievements.UnlockAchievement(TGC.GameAchievements.ACV_TheJourneyBegin);
        achievements.UnlockAchievement(TGC.GameAchievements.ACV_CanIFly);      // the shop has no name for it
        // The whole record is compared, so a report for the unnamed achievement would fail too.
        Assert.Equal(reported, string.Join(' ', social.Reported));
    }
}
