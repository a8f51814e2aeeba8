namespace Tavro.Game;

/// <summary>A menu as the rules know it: it lies over the game, and can be closed.</summary>
public interface IOpenMenu
{
    /// <summary>The world waits until it is closed.</summary>
    bool StopsTime { get; }

    /// <summary>The back key: one step, which may be one within the menu.</summary>
    void GoBack();

    /// <summary>Closes it at once.</summary>
    void Deactivate();
}
