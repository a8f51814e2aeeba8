namespace Tavro.Game;

/// <summary>Players write their names.</summary>
public sealed partial class TavroGameEventMgr
{
    /// <summary>Asks until there is a name. Then the block of this name begins, if one is given, and <paramref name="done"/> is told.</summary>
    public void AskForName(TavroPlayer player, string targetEvent = "", Action? done = null) => TavroUINameInput.core?.Open(player, () =>
    {
        if (CheckPlayerNameInput(player, targetEvent))
            done?.Invoke();
    });

    /// <summary>Keeps what stands on the tag as the name of the player. An empty one is refused; what a save cannot hold is left out.</summary>
    public bool CheckPlayerNameInput(TavroPlayer player, string targetEvent)
    {
        if (TavroUINameInput.core is not { } input || player.playerSaveData is not { } record)
            return false;
        string name = StoryNames.Clean(input.Text);
        if (name.Length == 0)
        {
            TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Ok, "Story/name_missing", player, new("General/OK", input.Resume));
            return false;
        }
        input.Close();
        TavroUserData.GetSelectedPlayerData()!.SetPlayerName(record, name);
        player.uiPlayerHUD?.RefreshAllInventory();
        if (currentActiveFlowchart is not { } flowchart)
            return true;
        flowchart.Variables["PlayerName"] = name;
        StoryNames.Tell(flowchart);
        if (targetEvent.Length > 0)
            ExecuteEvent(player, flowchart, targetEvent, isGameStateEvent: false, hideGameStaticUI: true);
        return true;
    }
}
