using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Covers the picture ("in") and uncovers it ("out"). A new fade takes the place of the last one.</summary>
public interface ITavroScreenOverlay
{
    Signal OnFadeOutComplete { get; }

    bool IsCovered { get; }

    void FadeInOverlay(Fade fade);
    void FadeOutOverlay(Fade fade);

    /// <summary>Covers it at once.</summary>
    void ShowOverlay();

    /// <summary>White for a flash, until it is gone again.</summary>
    void SetScreenFlash();

    /// <summary>Forgets everybody who still waits for a fade.</summary>
    void ResetFadeCallbacks();
}

/// <summary>What players look at while a scene is loading.</summary>
public interface ITavroLoadingDisplay
{
    /// <summary>From 0 to 1.</summary>
    float Progress { set; }

    void Show(float progress);

    /// <summary>What they come back to, by the term of its name.</summary>
    void ShowInfo(string place, int day);

    void Hide();
}
