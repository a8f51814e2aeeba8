namespace Tavro.Game;

/// <summary>What somebody says over his head.</summary>
public interface ISpeech
{
    bool IsSpeaking { get; }

    /// <summary>Shows the rest of a line that is still being written: whoever asks again wants to see all of it first.</summary>
    /// <returns>False when there is nothing left to write.</returns>
    bool ShowWholeLine();

    /// <summary>Breaks it off.</summary>
    void Hush();
}

/// <summary>A feeling over a head.</summary>
public interface IFeeling
{
    bool IsShowing { get; }
    void Hide();
}
