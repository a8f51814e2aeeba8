using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>A scene of the story that waits for its moment. Its id is the block that is played, and the name under which the save remembers it.</summary>
public sealed class TavroGameEvent : TavroStoryCondition
{
    private readonly Routine _stateDelay = new();

    public enum TriggerType
    {
        /// <summary>By itself, when the island is entered.</summary>
        AutoRun,
        Selector,

        /// <summary>When a message is sent.</summary>
        Message,

        /// <summary>When somebody walks into a volume, or a thing or a line fires it.</summary>
        Trigger,
    }

    public string eventID { get; set; } = "";

    /// <summary>Only brings the island into the state that the save describes: nobody notices that it runs.</summary>
    public bool isGameStateEvent { get; set; }
    public float stateExecutionDelay { get; init; } = 0.5f;

    public bool hideGameStaticUI { get; set; } = true;
    public TriggerType triggerType { get; set; }
    public string triggerMessage { get; init; } = "";

    /// <summary>What is done to its thing, as the prompt there says it: nothing for what the thing says by itself.</summary>
    [NamesNothing] public string prompt { get; init; } = "";

    /// <summary>As soon as it exists, and not only when it starts.</summary>
    public bool executeOnAwake { get; init; }

    /// <summary>Where its block is; not given, it stands on the same object.</summary>
    public Flowchart? flowchart { get => field.Live() ?? Find<Flowchart>(); init; }

    /// <summary>Its own switches must be these.</summary>
    public TGC.EventSelfSwitch selfSwitch { get; set; } = TGC.EventSelfSwitch.Switch_None;
    public TGC.EventSelfSwitch subSelfSwitch { get; init; } = TGC.EventSelfSwitch.Switch_None;

    /// <summary>Who has set it off.</summary>
    public TavroPlayer? interactedPlayer { get => field.Live(); private set; }

    /// <summary>Happens once and unnoticed, as soon as its conditions hold when the players arrive: the block of this name writes down that it has.</summary>
    public void BeStateOf(string block)
    {
        eventID = block;
        isGameStateEvent = true;
        selfSwitch = TGC.EventSelfSwitch.Switch_A;
    }

    protected override string Title => $"Event: {eventID}";
    protected override TavroPlayer? ItemOwner => interactedPlayer;
    protected override bool IsEnough(int have, int asked) => have >= asked;

    protected override bool IsOwnSwitchValid() => IsOwnSwitch(isSub: false, selfSwitch) && IsOwnSwitch(isSub: true, subSelfSwitch);

    private bool IsOwnSwitch(bool isSub, TGC.EventSelfSwitch value) =>
        value == TGC.EventSelfSwitch.Switch_None || StoryTests.IsEventSwitch(eventID, isSub, value, VariableComparator.Equal);

    protected override void OnWake()
    {
        if (isGameStateEvent)
        {
            triggerType = TriggerType.AutoRun;
            hideGameStaticUI = false;
            runtimeCheck = false;
        }
        if (executeOnAwake)
            InitiatingEvent();
    }

    protected override void OnStart()
    {
        if (!executeOnAwake)
            InitiatingEvent();
    }

    /// <summary>Begins to wait for its moment, or waits anew.</summary>
    public void InitiatingEvent()
    {
        if (TavroGameData.showEventLogs)
            Log.Info($"Initiating Event: {eventID}, Game State Event: {isGameStateEvent}, Trigger Type: {triggerType}");
        if (triggerType == TriggerType.Message && triggerMessage.Length > 0)
        {
            // Stories send a name alone, units also say whose they are.
            StopListening();
            Messages.On(triggerMessage).Add(this, MessageTrigger);
            Messages.On<string>(triggerMessage).Add(this, MessageTrigger);
        }
        else if (triggerType == TriggerType.AutoRun && isGameStateEvent && stateExecutionDelay > 0)
            _stateDelay.Start(IEExecuteState(), this);
        else if (triggerType == TriggerType.AutoRun && (isGameStateEvent || !TavroGameData.disableAutoRunEvent))
            CheckAndExecuteEvent();
        else if (triggerType == TriggerType.AutoRun && TavroGameData.showEventLogs)
            Log.Info($"Game Event Disabled! (Event:{eventID})");
    }

    protected override void OnDisable()
    {
        interactedPlayer = null;
        StopListening();
    }

    private void StopListening()
    {
        Messages.On(triggerMessage).Remove(MessageTrigger);
        Messages.On<string>(triggerMessage).Remove(MessageTrigger);
    }

    private IEnumerator<Wait> IEExecuteState()
    {
        yield return Wait.Seconds(stateExecutionDelay);
        CheckAndExecuteEvent();
    }

    public override void ExecuteEvent() => TavroGameEventMgr.core?.ExecuteEvent(interactedPlayer, flowchart, eventID, isGameStateEvent, hideGameStaticUI);

    private void MessageTrigger() => MessageTrigger("");
    private void MessageTrigger(string playerId) => Fire(TavroPlayerController.core?.GetPlayer(playerId));

    /// <summary>Plays the event, because somebody or something sets it off; false when it is of another kind, or not its time.</summary>
    public bool ExecuteFromTrigger(TavroPlayer? player) => triggerType == TriggerType.Trigger && Fire(player);
    public bool ExecuteFromSelector(TavroPlayer? player) => triggerType == TriggerType.Selector && Fire(player);

    private bool Fire(TavroPlayer? player)
    {
        interactedPlayer = player;
        if (!IsConditionValid())
            return false;
        isEventExecuted = true;
        ExecuteEvent();
        return true;
    }

    public override IEnumerable<Reference> References => flowchart?.Find(eventID) == null ? base.References.Append(new("scene", eventID)) : base.References;

    public override IEnumerable<Reference> Needs => base.Needs
        .Concat(StoryFacts.AskEvent(eventID, selfSwitch, VariableComparator.Equal))
        .Concat(triggerType == TriggerType.Message ? [new("message", triggerMessage)] : []);
}

/// <summary>A place where an event begins. Whoever of two comes there, the first player is brought along.</summary>
public sealed class TavroGameEventTrigger : TavroBehaviour, IContactListener
{
    /// <summary>The event by its id; empty, or with <see cref="triggerByMessage"/>, a message is sent instead.</summary>
    public string triggeredEvent { get; init; } = "";
    public bool triggerByMessage { get; init; }
    public string messageTrigger { get; init; } = "";

    /// <summary>Once a visit, also when it was not the event's time. Switch it off where that may still come.</summary>
    public bool disabledAfterGotTriggered { get; init; } = true;

    void IContactListener.OnEntered(Collider own, Collider other)
    {
        if (!Enabled || other.Owner?.Find<TavroCharacter>() is not { isLocalPlayer: true, isEnabled: true } character)
            return;
        if (!character.isMaster && TavroPlayerController.core?.players[0].character is { } first)
        {
            first.Teleport(character.Object.Position, postEffect: true);
            character = first;
        }
        TriggerEvent(character);
    }

    void IContactListener.OnLeft(Collider own, Collider other) { }

    public void TriggerEvent(TavroCharacter character)
    {
        if (triggeredEvent.Length == 0 || triggerByMessage)
            TavroBroadcast.Send(messageTrigger, character.player);
        else
            TavroIslandGameEvents.GetGameEvent(triggeredEvent)?.ExecuteFromTrigger(character.player);
        Enabled = !disabledAfterGotTriggered;
    }
}

/// <summary>The events of the island on which the players are.</summary>
public static class TavroIslandGameEvents
{
    public static TavroGameEvent? GetGameEvent(string eventID)
    {
        var found = GameLoop.Current.Scenes.All<TavroGameEvent>().Find(item => item.eventID == eventID);
        if (found == null)
            Log.Warn($"There is no event '{eventID}' here.");
        return found;
    }

    /// <summary>Plays the scene of a thing that somebody uses. False when the story has none of its name, or its moment has not come.</summary>
    public static bool Play(string thing, TavroPlayer player) => HasGameEventAndValidCondition(thing) && GetGameEvent(thing)!.ExecuteFromSelector(player);

    public static bool HasGameEventAndValidCondition(string eventID) => FindForNow(eventID) != null;

    /// <summary>What the prompt of a thing says because a scene waits for its use.</summary>
    public static string? PromptOf(string thing) => FindForNow(thing) is { prompt.Length: > 0 } scene ? scene.prompt : null;

    private static TavroGameEvent? FindForNow(string eventID) =>
        GameLoop.Current.Scenes.All<TavroGameEvent>().Find(item => item.eventID == eventID) is { } found && found.IsConditionValid() ? found : null;
}
