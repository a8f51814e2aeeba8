using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>Questions about how far the players have come.</summary>
internal static class Now
{
    private static TavroSavePlayer? Save => TavroUserData.GetSelectedPlayerData();

    /// <summary>The main story waits exactly there.</summary>
    public static bool Is(TGC.EventSelfSwitch value) => HasBegun && Main == (int)value;

    /// <summary>It has come so far, or further.</summary>
    public static bool Since(TGC.EventSelfSwitch value) => HasBegun && Main >= (int)value;

    public static bool IsQuest([Asks("objective")] string quest, TGC.ObjectiveState state)
    {
        if (SOGameDatabase.core.GetObjectiveData(quest) == null)
            GameLoop.Miss("errand", quest);
        return Save?.IsObjectiveState(quest, state) == true;
    }

    /// <summary>Any story waits exactly there.</summary>
    public static bool IsAt([Asks("switch of the event", IsMade = true, WithValue = true)] string story, TGC.EventSelfSwitch value) =>
        (Save?.Story.GetEventSaveData(story)?.selfSwitch ?? 0) == (int)value;

    /// <summary>It is not night. Without a clock, as in a check, it never is.</summary>
    public static bool IsDay => TavroUIDayAndNightTime.core is not { } clock || clock.GetTimeEvent() != TGC.TimeEvent.Night;

    /// <summary>An errand was done on an earlier day. A day begins at seven in the morning, slept or not.</summary>
    public static bool HasSleptOn([Asks("objective")] string quest) => DaysSince(quest) >= 1;

    /// <summary>How long ago an errand was done; null while it is not.</summary>
    public static int? DaysSince([Asks("objective")] string quest) =>
        Save is { } save && save.GetObjectiveDoneSaveData(quest) is { } record ? save.currentDay - record.doneDay : null;

    /// <summary>A scene that plays once was seen.</summary>
    public static bool HasHappened([Asks("switch of the event", IsMade = true)] string scene) => Save?.Story.GetEventSaveData(scene)?.selfSwitch > 0;

    /// <summary>The step at which an errand with several stations is.</summary>
    public static bool IsStep([Asks("sub switch of the event", IsMade = true)] string quest, TGC.EventSelfSwitch step) =>
        (Save?.Story.GetEventSaveData(quest)?.selfSubSwitch ?? 0) == (int)step;

    /// <summary>How many of a kind the players have in their bags.</summary>
    public static int Holds([Asks("item")] string item)
    {
        if (SOGameDatabase.core.GetItemData(item) is { } data)
            return Save?.OwnedItems(data) ?? 0;
        GameLoop.Miss("item", item);
        return 0;
    }

    /// <summary>Each of them has one, in his bag or in his hand.</summary>
    public static bool IsOwnedByAll([Asks("item")] string item)
    {
        if (SOGameDatabase.core.GetItemData(item) is { } data)
            return TavroPlayerController.core is { } all && all.players.All(player => Save?.Items.GetOwnedQuantity(player.SaveID, data) > 0);
        GameLoop.Miss("item", item);
        return false;
    }

    public static int Hearts([Asks("unit")] string who) => Save?.GetNPCSaveData(who)?.friendshipPoint ?? 0;

    /// <summary>What players once answered, or did: a scene has written it into this slot.</summary>
    public static bool Said(TGC_GlobalVariable.GlobalVariable slot, int value) => Save?.Story.GetGlobalVariableSaveData($"{(int)slot}")?.intValue == value;

    /// <summary>A switch of the story is on.</summary>
    public static bool IsOn([Asks("switch", IsMade = true)] string name) => Save?.Story.GetGlobalSwitchSaveData(name).isON == true;

    public static int Day => Save?.currentDay ?? 0;

    /// <summary>How often the first player has fainted.</summary>
    public static int Faints => TavroPlayer.First?.playerSaveData?.deathCount ?? 0;

    /// <summary>It was done today already: <see cref="NoteToday"/> has said so.</summary>
    public static bool WasToday(TGC_GlobalVariable.GlobalVariable slot) => Save is { } save && LastDay(slot) == save.currentDay;

    /// <summary>The day on which it was done last; null is never.</summary>
    public static int? LastDay(TGC_GlobalVariable.GlobalVariable slot) => Save?.Story.GetGlobalVariableSaveData($"{(int)slot}")?.intValue;

    /// <summary>It is done for today.</summary>
    public static Command NoteToday(TGC_GlobalVariable.GlobalVariable slot) => new NoteDay(slot);

    /// <summary>The game began before there was a prologue.</summary>
    public static bool HasSkippedPrologue =>
        IsOn(Prologue.ToTown) && Save?.Story.GetEventSaveData("Prologue2") == null;

    /// <summary>After the prologue.</summary>
    public static bool HasBegun => IsOn(TavroSavePlayer.MainEvent);

    private static int Main => Save?.Story.GetEventSaveData(TavroSavePlayer.MainEvent)?.selfSwitch ?? 0;

    internal sealed class NoteDay(TGC_GlobalVariable.GlobalVariable slot) : Command
    {
        protected override void Do() => Save?.Story.SetGlobalVariable($"{(int)slot}", Save.currentDay, "", false, 0);
    }
}
