using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>The scene takes control of the players. Every way through it must come to <see cref="TavroFlow_DeactivateEvent"/>.</summary>
public sealed class TavroFlow_ActivateEvent : StoryCommand, ITakesPicture
{
    public bool pauseTime = true;
    public bool delayPauseTime;

    public override string Takes => "control";
    protected override void Do() => Events?.ActivateEvent(pauseTime, delayPauseTime);

    /// <summary>Whoever was spoken to just before it finishes first, and so does a ring: both give the players their hands back, in the middle of it.</summary>
    protected override IEnumerator<Wait>? IEDo() => IsTooEarly(OwnEvent) ? IEDoLater(OwnEvent) : null;

    private static bool IsTooEarly(string scene) => TavroInteractableObjectTeleporter.IsLifting || Events?.IsTalkingBeside(scene) == true;

    private IEnumerator<Wait> IEDoLater(string scene)
    {
        yield return Wait.Until(() => !IsTooEarly(scene));
        Do();
    }
}

public sealed class TavroFlow_DeactivateEvent : StoryCommand
{
    public bool resumeTime = true;
    public bool delayResumeTime;

    public override string Gives => "control";
    protected override void Do() => Events?.DeactivateEvent(resumeTime, delayResumeTime);
}

public sealed class TavroFlow_ActivateBlackBarDialogue : DelayedCommand
{
    public override string Takes => "black bars";
    protected override void Do() => TavroCinematicMgr.core?.ActivateBlackBarMode();
}

public sealed class TavroFlow_DeactivateBlackBarDialogue : DelayedCommand
{
    public override string Gives => "black bars";
    protected override void Do() => TavroCinematicMgr.core?.DeactivateBlackBarMode();
}

/// <summary>The picture goes dark, for words alone.</summary>
public sealed class TavroFlow_ActivateCutscene : DelayedCommand, ITakesPicture
{
    public bool fadeInTransition = true;
    public float fadeTime = 1;

    /// <summary>Only the words come, over the picture as it is.</summary>
    public bool isClear;

    public TavroFlow_ActivateCutscene() => waitDelay = 1;

    public override string Takes => "a dark picture";
    protected override void Do() => TavroUICutscene.core?.Activate(fadeInTransition, fadeTime, isClear);
}

public sealed class TavroFlow_DeactivateCutscene : DelayedCommand
{
    public bool fadeOutTransition = true;
    public float fadeTime = 1;

    public TavroFlow_DeactivateCutscene() => waitDelay = 1;

    public override string Gives => "a dark picture";
    protected override void Do() => TavroUICutscene.core?.Deactivate(fadeOutTransition, fadeTime);
}

/// <summary>Shows the title of a chapter. The scene goes on.</summary>
public sealed class TavroFlow_ShowChapterUI : StoryCommand
{
    public required SOGameChapterData gameChapterData;

    public override IEnumerable<Reference> References => Names(("term", $"Story/chapter_{gameChapterData.number}"), ("cue", gameChapterData.showCue));
    protected override void Do() => TavroUIChapterDisplay.core?.DisplayUI(gameChapterData);
}

public sealed class TavroFlow_ActivateGameCredits : StoryCommand
{
    /// <summary>Goes on when the last line is where it stays.</summary>
    public bool waitUntilFinished;

    public override void Enter(Entry entry)
    {
        if (waitUntilFinished && TavroGameCreditsMgr.core is { } credits)
            credits.Activate(entry.Continue);
        else
            base.Enter(entry);
    }

    protected override void Do() => TavroGameCreditsMgr.core?.Activate();
}

public sealed class TavroFlow_DeactivateGameCredits : StoryCommand
{
    protected override void Do() => TavroGameCreditsMgr.core?.Deactivate();
}

/// <summary>From here on the scene can be left by holding a key. What it sets and gives must come before.</summary>
public sealed class TavroFlow_ActivateSkipEvent : StoryCommand
{
    /// <summary>The way that is taken then; without one the players stay.</summary>
    public SceneItem teleporter;

    protected override void Do() => Events?.ActivateSkipEvent(teleporter);
}

public sealed class TavroFlow_DeactivateSkipEvent : StoryCommand
{
    protected override void Do() => Events?.DeactivateSkipEvent();
}

/// <summary>Explains a key to each player.</summary>
public sealed class TavroFlow_UIInstructionDisplay : StoryCommand
{
    public TGC.InstructionDisplayType instructionDisplayType;

    /// <summary>Seconds; without them it stays until he has done it, or somebody hides it.</summary>
    public float autoCloseTime = -1;
    public bool useNotificationSFX;

    protected override void Do()
    {
        foreach (var player in Players)
            TavroWorldNews.Explained.Raise((player, instructionDisplayType, autoCloseTime));
        if (useNotificationSFX)
            TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
    }
}

public sealed class TavroFlow_UIHideInstructionDisplay : StoryCommand
{
    public TGC.InstructionDisplayType instructionDisplayType;
    public bool hideAll;

    protected override void Do()
    {
        if (hideAll)
            TavroWorldNews.Understood.Raise((null, null));
        else
            foreach (var player in Players)
                TavroWorldNews.Understood.Raise((player, instructionDisplayType));
    }
}

/// <summary>Sets off another event of the island, if it is its time.</summary>
public sealed class TavroFlow_TriggerGameEvent : StoryCommand
{
    public string eventID = "";

    public override IEnumerable<Reference> References => Names(("event", eventID));
    protected override void Do() => TavroIslandGameEvents.GetGameEvent(eventID)?.ExecuteFromTrigger(Player);
}

public sealed class TavroFlow_ExecuteGlobalGameEvents : StoryCommand
{
    protected override void Do() => TavroGameGlobalEventMgr.core?.CheckAndExecuteAllGlobalGameEvent();
}

public sealed class TavroFlow_ReactivateNPCActivityEvents : StoryCommand
{
    protected override void Do() => TavroGameNPCEventActivityMgr.ActivateNPCActivityEvents();
}

public sealed class TavroFlow_DeactivateNPCActivityEvents : StoryCommand
{
    protected override void Do() => TavroGameNPCEventActivityMgr.DeactivateNPCActivityEvents();
}

// ---- what is remembered

/// <summary>Writes into the switches of an event: of the one that is played, if none is named. The check of stories knows only what is named.</summary>
public abstract class EventSwitchCommand : StoryCommand
{
    public string eventID = "";

    protected string Target => eventID.Length > 0 ? eventID : OwnEvent;
}

public sealed class TavroFlow_SetEventSelfSwitch : EventSwitchCommand
{
    public TGC.EventSelfSwitch selfSwitch;

    public override IEnumerable<Reference> Makes => [StoryFacts.Event(eventID, selfSwitch), new("switch of the event", eventID)];
    protected override void Do() => Save?.Story.SetEventSelfSwitch(Target, (int)selfSwitch);
}

public sealed class TavroFlow_SetEventSelfSubSwitch : EventSwitchCommand
{
    public TGC.EventSelfSwitch selfSubSwitch;

    public override IEnumerable<Reference> Makes => [new("sub switch of the event", eventID)];
    protected override void Do() => Save?.Story.SetEventSelfSubSwitch(Target, (int)selfSubSwitch);
}

public sealed class TavroFlow_SetGlobalSwitch : StoryCommand
{
    public string switchID = "";
    public bool isON;

    public override IEnumerable<Reference> Makes => isON ? [new("switch", switchID)] : [];
    protected override void Do() => Save?.Story.SetGlobalSwitch(switchID, isON);
}

/// <summary>Writes all four values of a slot; what is not given is emptied.</summary>
public sealed class TavroFlow_SetGlobalVariable : StoryCommand
{
    public TGC_GlobalVariable.GlobalVariable variable;
    public int intValue;
    public string stringValue = "";
    public bool boolValue;
    public float floatValue;

    public override IEnumerable<Reference> Makes => [new("variable", $"{(int)variable}")];
    protected override void Do() => Save?.Story.SetGlobalVariable($"{(int)variable}", intValue, stringValue, boolValue, floatValue);
}
