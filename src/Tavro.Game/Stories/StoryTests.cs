namespace Tavro.Game;

/// <summary>Questions about the save that events, offers and scripts ask alike.</summary>
internal static class StoryTests
{
    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;
    private static SOGameConfig Config => SOGameConfig.core;

    /// <summary>An event that has never been written stands at its first switch, and nothing else can be said of it.</summary>
    public static bool IsEventSwitch(string eventID, bool isSub, TGC.EventSelfSwitch value, VariableComparator comparator) =>
        Save.Story.GetEventSaveData(eventID) is { } record
            ? comparator.IsMatch(isSub ? record.selfSubSwitch : record.selfSwitch, (int)value)
            : value == TGC.EventSelfSwitch.Switch_A;

    /// <summary>The day on which an objective came into a state. Null when nothing tells.</summary>
    public static int? DayOf(string objective, TGC.ObjectiveState state) => state switch
    {
        TGC.ObjectiveState.Done => Save.GetObjectiveDoneSaveData(objective)?.doneDay,
        TGC.ObjectiveState.Completed => Save.GetObjectiveProgressSaveData(objective)?.completedDay,
        TGC.ObjectiveState.InProgress => Save.GetObjectiveProgressSaveData(objective)?.acceptedDay,
        _ => null,
    };

    /// <summary>In this state, and for so many days at least; a missing record skips the days.</summary>
    public static bool IsObjective(SOObjectiveData objective, TGC.ObjectiveState state, int dayOffset) =>
        Save.IsObjectiveState(objective.id, state) && (dayOffset < 1 || DayOf(objective.id, state) is not { } day || Save.currentDay - day >= dayOffset);

    public static int CountOf(TavroPlayer player, SOItemData item) => item.GetSavedQuantity(player.SaveID);

    public static int CountWorn(TavroPlayer player, SOItemData item) => Save.Items.GetSavedItemQuantity(player.SaveID + Config.INV_EQ_PREFIX, item);

    /// <summary>What all players hold together; what they share counts once.</summary>
    public static int CountOfAll(SOItemData item, bool withWorn)
    {
        var players = TavroPlayerController.core?.players ?? [];
        if (item.itemType is TGC.ItemType.VirtualCurrency or TGC.ItemType.Quest or TGC.ItemType.Skill or TGC.ItemType.SharedHidden or TGC.ItemType.Costume)
            return item.GetSavedQuantity("");
        return players.Sum(player => CountOf(player, item) + (withWorn && item.itemType == TGC.ItemType.Default ? CountWorn(player, item) : 0));
    }
}
