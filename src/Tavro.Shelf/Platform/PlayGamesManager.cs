using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>A shop of phones: whoever plays signs in there by himself.</summary>
public interface IPlayGames : ISocialService
{
    /// <summary>Tells what came of it; who he is and where his picture lies, if he let himself be known.</summary>
    void SignIn(Action<(string Status, string Name, string Id, string Picture)> done);
}

/// <summary>For a page on which such a shop is tried out: two buttons call this, and what came of each stands in a line of a label.</summary>
public sealed class PlayGamesManager(IPlayGames shop, string achievementID)
{
    public Label textResult { get; } = new();

    public void SignIn() => shop.SignIn(answer =>
        Tell(answer.Status == StoreAnswer.Success ? $"{answer.Name} - {answer.Id} - {answer.Picture}" : $"Sign in result: {answer.Status}"));

    public void UnlockAchievement() => shop.ReportProgress(
        achievementID, 100, isReported => Tell(isReported ? "Achievement unlocked successfully" : "Cannot unlock the achievement"));

    private void Tell(string line) => textResult.Text += line + "\n";
}
