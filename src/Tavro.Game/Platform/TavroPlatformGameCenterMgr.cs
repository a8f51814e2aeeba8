/*
 * Passes achievements on to the platform's social service, if the build has one. The core instance
 * listens for them from waking on, while authentication is only asked for at the start, and its
 * answer decides whether a later report is sent. The service wants its own id, looked up in the
 * build's store definition.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Achievements. They live in the save; where a shop has a place for them too, it is told.</summary>
public sealed class TavroPlatformGameCenterMgr : TavroCore<TavroPlatformGameCenterMgr>
{
    private bool _isAuthenticated;

    protected override bool FirstStays => true;

    private static PlatformDefinitionSO Build => PlatformDefinitionSO.Current;

    protected override void OnWake()
    {
        base.OnWake();
        // Were a second instance to listen too, each achievement would be reported twice.
        if (IsCore)
            TavroSaveNews.AchievementReached.Add(this, UnlockAchievement);
    }

    protected override void OnStart() => Build.socialService?.Authenticate(ProcessAuthentication);

    private void ProcessAuthentication(bool success)
    {
        _isAuthenticated = success;
        if (success)
            Log.Info("Authenticated.");
        else
            Log.Warn("Failed to authenticate");
    }

    public void UnlockAchievement(TGC.GameAchievements achievement)
    {
        Log.Info($"Achievement: {achievement}");
        if (Build.socialService is not { } service)
            return;
        // Nothing is queued: what is reached before authentication has succeeded is only logged.
        if (!_isAuthenticated)
            Log.Warn("Local user not authenticated. Failed to report achievement");
        else if (Build.achievementPlatformStoreDefinition?.GetID(achievement) is { } id)
            service.ReportProgress(id, 100, isReported =>
            {
                if (!isReported)
                    Log.Warn($"Failed to report achievement {id}");
            });
        else
            Log.Warn($"The shop has no name for {achievement}.");
    }
}
