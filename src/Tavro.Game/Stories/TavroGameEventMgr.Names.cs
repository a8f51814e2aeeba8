namespace Tavro.Game;

/// <summary>What the players are called.</summary>
public sealed partial class TavroGameEventMgr
{
    /// <summary>Keeps what he has written as the name of the player. An empty one is refused; what a save cannot hold is left out.</summary>
    /// <param name="targetEvent">The block that begins then, if one is given.</param>
    public bool CheckPlayerNameInput(TavroPlayer player, string written, string targetEvent = "")
    {
        string name = StoryNames.Clean(written);
        if (name.Length == 0 || player.playerSaveData is not { } record)
            return false;
        TavroUserData.GetSelectedPlayerData()!.SetPlayerName(record, name);
        if (currentActiveFlowchart is not { } flowchart)
            return true;
        flowchart.Variables["PlayerName"] = name;
        StoryNames.Tell(flowchart);
        if (targetEvent.Length > 0)
            ExecuteEvent(player, flowchart, targetEvent, isGameStateEvent: false, hideGameStaticUI: true);
        return true;
    }
}
