namespace Tavro.Game;

/// <summary>
/// What a shop does for the players of the game that it has sold: it knows them, and shows their achievements. It answers on the game's own thread.
/// </summary>
public interface ISocialService
{
    void Authenticate(Action<bool> done);

    /// <param name="achievementID">As the shop calls it.</param>
    void ReportProgress(string achievementID, double percent, Action<bool> done);
}
