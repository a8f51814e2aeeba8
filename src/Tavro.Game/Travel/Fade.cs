namespace Tavro.Game;

/// <summary>One direction of a fade: how long, after how long, and how long to rest before it counts as done.</summary>
public readonly record struct Fade(float Time, float Delay = 0, float FinishDelay = 0.5f)
{
    /// <summary>Around the players, instead of all at once.</summary>
    public bool ClosesLikeEye { get; init; }
}
