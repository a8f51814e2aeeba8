namespace Tavro.Game;

/// <summary>A change of scene: what to load, and what the players see of it.</summary>
public sealed record TavroSceneChange(string Target)
{
    /// <summary>Seconds: before the old scene is told to go, after that, and after the new one is in.</summary>
    public float LoadDelay { get; init; }
    public float CleanTime { get; init; }
    public float LoadFinishDelay { get; init; }

    /// <summary>Covers the picture first; uncovers it at the end.</summary>
    public Fade? FadeIn { get; init; }
    public Fade? FadeOut { get; init; }

    public bool ShowsDisplay { get; init; }

    /// <summary>The display stays for the next change, or for the new scene to take down.</summary>
    public bool KeepsDisplay { get; init; }

    /// <summary>The part of the whole way that this change is.</summary>
    public (float From, float To) Bar { get; init; } = (0, 1);

    /// <summary>Called once, when the picture is open or stays covered for good.</summary>
    public Action? Completed { get; init; }

    /// <summary>Given for islands only: then their scene hooks are called.</summary>
    public TavroArrival? Arrival { get; init; }
}
