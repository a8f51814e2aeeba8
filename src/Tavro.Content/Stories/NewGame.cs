using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>Where a new game begins.</summary>
public static class NewGame
{
    /// <summary>From now on on the farm, as if the prologue had been played: for whoever wants to look at something else.</summary>
    public static void SkipPrologue()
    {
        var config = SOGameConfig.core;
        config.startingIslandData = config.defaultHomeIslandData;
        config.initialSwitches = [Prologue.ToThumb, Prologue.ToTown];
    }
}
