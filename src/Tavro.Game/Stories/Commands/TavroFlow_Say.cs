using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>Somebody who can be seen speaking: he moves, and looks as he feels.</summary>
public interface ISpeaker
{
    void Speak(TGC.UnitExpression expression);

    /// <summary>Ends his speaking: he has said it.</summary>
    void Listen();
}

/// <summary>Somebody says something. It stands here in English; the tables have it in all other languages.</summary>
public sealed class TavroFlow_Say : StoryCommand
{
    private const float Earshot = 9;

    public string storyText = "";

    /// <summary>For whoever translates it.</summary>
    public string description = "";

    /// <summary>Who speaks, by his id; empty is nobody that can be seen.</summary>
    public string unitSOData = "";
    public TGC.UnitExpression expression;
    public bool forceHideFriendshipPoints;
    public bool hidePortrait;
    public bool hideName;

    /// <summary>A name of its own, for a thing that speaks, or for somebody who is not known yet.</summary>
    public string unknownName = "";
    public bool useUnknownName => unknownName.Length > 0;

    /// <summary>Stands on the dark picture of a cutscene: in its middle, or near its lower edge.</summary>
    public bool isCutscene;
    public bool useCutsceneBottomDialog;

    public string voiceOverCue = "";

    /// <summary>Otherwise it is said only the first so many times, as long as the players stay.</summary>
    public bool showAlways = true;
    public int showCount = 1;

    /// <summary>Goes on behind what stands there already.</summary>
    public bool extendPrevious;
    public bool fadeWhenDone = true;
    public bool waitForClick = true;
    public bool stopVoiceover = true;
    public bool waitForVO;
    public ITavroSayDialog? setSayDialog;

    /// <summary>What he does with himself meanwhile; without it he finds something that suits his face.</summary>
    public Action? Acting;

    /// <summary>How often it was said. Set back to 0, it is new again.</summary>
    public int executionCount { get; set; }

    public string GetStringId() => $"SAY.{Flowchart.Name}.{ItemId}.{unitSOData}";

    public override IEnumerable<Reference> References => Names(("text", storyText), ("text", unknownName), ("unit", unitSOData), ("cue", voiceOverCue));

    public override void Stop()
    {
        if (GameLoop.Current.Stories.Dialogue is { IsActive: true } dialogue)
            dialogue.Stop();
    }

    public override void Enter(Entry entry)
    {
        // Whoever comes back into a scene sees first who is speaking.
        if (!isCutscene && TavroGameData.IsIslandGeneratingAndTransitioning())
            entry.Run(IESayOnArrival(entry));
        else
            SayTo(entry, entry.Continue);
    }

    private IEnumerator<Wait> IESayOnArrival(Entry entry)
    {
        yield return Wait.Until(static () => !TavroGameData.IsIslandGeneratingAndTransitioning());
        bool isSaid = false;
        SayTo(entry, () => isSaid = true);
        yield return Wait.Until(() => isSaid);
    }

    private void SayTo(Entry entry, Action then)
    {
        TavroMainController.core?.DeactivatePlayerMenus();
        if (!showAlways && executionCount >= showCount || FindDialog() is not { } dialog)
        {
            then();
            return;
        }
        executionCount++;
        // It would hang before their faces.
        TavroWorldNews.PlaceNamed.Raise("");
        TavroUIChapterDisplay.core?.HideChapterUI();
        var speaker = isCutscene || unitSOData.Length == 0 ? null : GameLoop.Current.Scenes.Find(unitSOData);
        if (speaker != null)
            LetBeSeen(speaker);

        // A question can be read as long as it is not answered.
        bool isAsked = entry.Next is TavroFlow_MenuOptions { options.Length: > 0 };
        var stories = GameLoop.Current.Stories;
        stories.Dialogue = dialog.Dialogue;
        dialog.Dialogue.Say(Flowchart.Fill(stories.FillTags(Stories.Translate(GetStringId(), storyText))), new()
        {
            Extends = extendPrevious, WaitsForInput = waitForClick && !isAsked, FadesWhenDone = fadeWhenDone && !isAsked,
            Voice = voiceOverCue.Length > 0 ? voiceOverCue : null, StopsVoice = stopVoiceover, WaitsForVoice = waitForVO,
        }, () =>
        {
            speaker.Live()?.Find<ISpeaker>()?.Listen();
            then();
        });
        dialog.Show(isCutscene ? default : Look(), Player);
    }

    private ITavroSayDialog? FindDialog()
    {
        if (setSayDialog != null || !isCutscene)
            return setSayDialog ?? TavroUISayDialog.core;
        TavroUICutscene.core?.UsesBottomDialog = useCutsceneBottomDialog;
        return TavroUICutscene.core;
    }

    private StoryLine Look()
    {
        var unit = SOGameDatabase.core.GetUnitData(unitSOData);
        string name = hideName ? "" : useUnknownName ? Stories.Translate("", unknownName) : unit?.NameTerm ?? "";
        string face = hidePortrait ? ""
            : unit?.portraitData is { } portrait ? portrait.GetExpressionData(expression)?.sprite ?? portrait.defaultExpressionSprite
            : "";
        int hearts = forceHideFriendshipPoints || hideName || unit?.basicInfoData is not { hasRelationWithPlayer: true }
            ? -1
            : Save?.GetNPCSaveData(unitSOData)?.friendshipPoint ?? -1;
        return new(face, name, hearts, unit?.portraitData);
    }

    /// <summary>He speaks with his whole body, and whoever stands by looks at him.</summary>
    private static void TurnTo(SceneObject speaker)
    {
        foreach (var listener in GameLoop.Current.Scenes.All<TavroCharacter>())
            if (listener.Object != speaker && !listener.isEnemy && !listener.walk.IsAutoMoving && listener.curState == TGC.UnitState.Idle
                && Vector3.Distance(listener.Object.Position, speaker.Position) < Earshot)
                listener.LookToTarget(speaker.Position);
    }

    private void LetBeSeen(SceneObject speaker)
    {
        speaker.Find<TavroCharacterExpressions>()?.Hush();      // he says one thing at a time
        speaker.Find<ISpeaker>()?.Speak(expression);
        Acting?.Invoke();
        if (Events is not { IsPlaying: true })
            return;
        TurnTo(speaker);
        TavroCameraOrbitImproved.core?.KeepInPicture(speaker);
    }
}

/// <summary>Asks the players. The answer is asked about afterwards: the first one is 0.</summary>
public sealed class TavroFlow_MenuOptions : StoryCommand
{
    private const float GoesOnAfter = 0.25f;

    public string[] options = [];
    public int defaultSelectionIndex;

    public override IEnumerable<Reference> References =>
    [
        .. options.Select(option => new Reference("text", option)),
        .. options.Length is 0 or > TavroFlow_MenuOptionsDialog.Rows ? [new Reference("question with so many answers:", $"{options.Length}")] : (Reference[])[],
    ];

    public override void Stop() => TavroFlow_MenuOptionsDialog.core?.Close();

    public override void Enter(Entry entry)
    {
        if (options.Length == 0 || TavroFlow_MenuOptionsDialog.core is not { } dialog || Player is not { } player)
        {
            Miss("answers, or nobody to ask");
            entry.Continue();
            return;
        }
        dialog.Open(
            player, [.. options.Select((option, i) => Flowchart.Fill(Stories.Translate($"MENU_OPTION.{Flowchart.Name}.{ItemId}.{i}", option)))],
            defaultSelectionIndex, chosen =>
            {
                Events!.menuOptionIndex = chosen;
                TavroUISayDialog.core?.Stop();
                if (entry.IsCurrent)
                    entry.Run(TimedCommand.IEWait(GoesOnAfter));
            });
    }
}

/// <summary>The short breath before a talk begins.</summary>
public sealed class TavroFlow_WaitStartDialogDelay : StoryCommand
{
    protected override IEnumerator<Wait> IEDo() => TimedCommand.IEWait(0.15f);
}

/// <inheritdoc/>
public sealed class TavroFlow_WaitForMessage : WaitForMessage;
