using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// Plays the scenes of the story. While one of them has taken control ("event mode") players stand still and come to no harm, the clock rests,
/// and nothing but the story is shown. Whatever becomes of the scene, control comes back when it is over.
/// </summary>
public sealed partial class TavroGameEventMgr : TavroCore<TavroGameEventMgr>
{
    private const float ClockDelay = 0.5f, VoiceFades = 0.5f, PeaceAfter = 3, BesideInTalk = 1.3f, LooksEvery = 0.2f, ShownAround = 3;

    /// <summary>What is being played now, the latest last. When one that came between is over, the one before it counts again.</summary>
    private readonly List<Run> _running = [];
    private readonly Routine _clock = new();
    private (TavroCharacterNPC Villager, Vector3 Forward)? _talk;
    private bool _IsPlaying;
    private float _peace, _sinceLook;

    private readonly record struct Run(TavroPlayer? Player, string EventID, Flowchart Flowchart, Block Block, bool HidesUI);

    /// <summary>Makes the stories of an island, anew for each visit.</summary>
    public Func<string, IEnumerable<SceneObject>> MakeStories { get; init; } = static _ => [];

    /// <summary>What somebody says, by his id, when the story has no scene for him. Null: nothing.</summary>
    public Func<string, string?> GetSmallTalk { get; init; } = static _ => null;

    /// <summary>How somebody is since something has happened to him, by his id; it ends the terms of what he says then. Empty: as always.</summary>
    public Func<string, string> GetMood { get; init; } = static _ => "";

    /// <summary>Whether somebody, by his id, waits for the players without an errand of his own: he has to pay them, or one leads past him.</summary>
    public Func<string, bool> WaitsForPlayers { get; init; } = static _ => false;

    /// <summary>What the journal says now about an errand of the main story, by its id. Null: its own description.</summary>
    public Func<string, StoryPage?> GetPage { get; init; } = static _ => null;

    /// <summary>What stands on a thing now, by its name, in the players' language. Null: what is always written there.</summary>
    public Func<string, string?> GetWriting { get; init; } = static _ => null;

    /// <summary>Nothing is played; for developers.</summary>
    public bool freezeEvents { get; set; }

    public Flowchart? currentActiveFlowchart { get => field.Live(); private set; }
    public Block? currentExecutedBlock { get; private set; }

    /// <summary>The event that began last. In a talk it is the villager's id.</summary>
    public string eventID { get; private set; } = "";

    /// <summary>The event that this story plays, or in a talk whom it is with: another one may have begun meanwhile.</summary>
    public string EventOf(Flowchart story) => _running.FindLast(run => run.Flowchart == story).EventID ?? story.Executing.FirstOrDefault()?.Name ?? eventID;

    /// <summary>What was answered last.</summary>
    public int menuOptionIndex { get; set; } = -1;

    /// <summary>The voice that a scene has played last. There is one at a time.</summary>
    public Playing Voice { get; set; }

    /// <summary>Ends it in the middle of a word, or lets it fade.</summary>
    public void StopVoice(bool immediately)
    {
        if (immediately)
            Voice.Stop();
        else
            Voice.FadeOut(VoiceFades);
    }

    public bool wasHideGameStaticUI { get; private set; }

    /// <summary>Who has begun the event; nobody in particular is the first one.</summary>
    public TavroPlayer? InteractedPlayer { get => (field ??= TavroPlayerController.core?.players.FirstOrDefault()).Live(); private set; }

    /// <summary>Event mode is on.</summary>
    public bool IsPlaying => _IsPlaying && currentActiveFlowchart != null;

    /// <summary>
    /// A scene has the island to itself or has just given it back, or the players have just come: strays leave them alone until they have seen where they are.
    /// </summary>
    public bool KeepsPeace => IsPlaying || _peace > 0;

    /// <summary>Lets strays attack again: a player strikes, so he has seen enough.</summary>
    public void EndPeace() => _peace = 0;

    /// <summary>Makes the stories of an island: the players have arrived, and everything is in its place.</summary>
    public void BeginIsland(string island)
    {
        _peace = PeaceAfter;
        foreach (var story in MakeStories(island))
            story.Spawn();
    }

    /// <summary>Ends the stories of the island: the players leave, and the scenes stay behind.</summary>
    public void LeaveIsland()
    {
        _running.Clear();
        if (_IsPlaying || wasHideGameStaticUI)
            DeactivateEvent(resumeTime: false);
    }

    /// <summary>
    /// Plays the block that is named for the event, from its beginning if it is on already. False when there is none: then nothing has changed.
    /// </summary>
    public bool ExecuteEvent(TavroPlayer? player, Flowchart? flowchart, string eventID, bool isGameStateEvent, bool hideGameStaticUI)
    {
        if (freezeEvents || flowchart?.Find(eventID) is not { } block)
            return false;
        StoryNames.Tell(flowchart);
        if (isGameStateEvent)
            return flowchart.Execute(eventID);
        _running.RemoveAll(run => run.Block == block);
        _running.Add(new(player, eventID, flowchart, block, hideGameStaticUI));
        Follow(_running[^1]);
        // Where something is only said players go on, perhaps in a fight, and want to see their health.
        if (block.Commands.Any(static command => command is ITakesPicture))
            HideUI();
        return flowchart.Execute(eventID);
    }

    private void HideUI()
    {
        wasHideGameStaticUI |= _running.Exists(static run => run.HidesUI);
        if (wasHideGameStaticUI)
            TavroMainController.core?.HideGameStaticUI();
    }

    private void Follow(in Run run)
    {
        InteractedPlayer = run.Player;
        eventID = run.EventID;
        currentActiveFlowchart = run.Flowchart;
        currentExecutedBlock = run.Block;
    }

    protected override void OnUpdate()
    {
        if (_running.Count > 0 && _running.RemoveAll(static run => !run.Block.IsRunning) > 0)
        {
            if (_running.Count > 0)
                Follow(_running[^1]);
            else if (_IsPlaying || wasHideGameStaticUI)
            {
                if (_IsPlaying)
                {
                    Log.Warn($"The event '{eventID}' is over and has not given control back.");
                    RestorePicture();
                }
                DeactivateEvent();
            }
        }
        if (!TavroGameData.IsIslandGeneratingAndTransitioning())
            _peace -= Clock.Delta;
        KeepViewFree();
    }

    /// <summary>No stray stands between the camera and the people of a scene, nor in the middle of what it shows.</summary>
    private void KeepViewFree()
    {
        if (!IsPlaying || (_sinceLook += Clock.Delta) < LooksEvery)
            return;
        _sinceLook = 0;
        SendAwayWhoIsInTheWay(GameLoop.Current.Cameras.Main);
    }

    /// <summary>Apart from the question whether it is time: that is asked each step, and must leave no garbage.</summary>
    private static void SendAwayWhoIsInTheWay(View view)
    {
        var all = Scenes.All<TavroCharacter>();
        var people = all.FindAll(static unit => unit is { isEnemy: false, isBossEnemy: false, IsHidden: false });
        bool isShowingPlace = TavroCameraOrbitImproved.core is { IsShowingPlace: true };
        foreach (var unit in all)
            if (unit is TavroCharacterNPC { isEnemy: true } stray
                && (isShowingPlace && Vector3.Distance(stray.Object.Position, view.Target) < ShownAround
                    || people.Exists(person => stray.StandsBefore(person, view.Position))))
                stray.LeaveThePicture();
    }

    // ---- event mode

    /// <summary>The story takes over. Twice is as good as once.</summary>
    public void ActivateEvent(bool pauseTime = true, bool delayPauseTime = false)
    {
        if (!_IsPlaying)
        {
            TavroMainController.core?.DeactivatePlayerMenus();      // whoever looked into his bag just before would see nothing else
            HushEverybody();      // also the shopkeeper whose guest has left by that
        }
        _IsPlaying = true;
        wasHideGameStaticUI |= _running.Count == 0;      // what follows a fight that the scene had waited for is none of those that run
        HideUI();      // a scene that had let go of the players has it shown again
        TavroWorldNews.PlaceNamed.Raise("");
        if (pauseTime)
            SetClock(static clock => clock.Pause(), delayPauseTime);
        else
            _clock.Stop();
        TavroPlayerController.core?.EventModeActivated();
        if (!TavroGameData.IsForTwo)
            return;
        if (_talk is not var (villager, _))
            TavroMainController.Fetch2ndPlayer();
        else
        {
            // The first one may still be stepping back to there.
            TavroMainController.Bring2ndPlayerIntoTalk(villager.Object.Position, BesideInTalk + (TavroPlayer.First?.character?.MissingRoom(villager) ?? 0));
            TavroPlayerController.core?.players[1].character?.LookToTarget(villager.Object.Position);
        }
    }

    /// <summary>Gives the players their hands back, and everything that was hidden for the scene.</summary>
    public void DeactivateEvent(bool resumeTime = true, bool delayResumeTime = false)
    {
        currentExecutedBlock = null;
        _IsPlaying = false;
        DeactivateSkipEvent();
        _peace = PeaceAfter;
        _clock.Stop();
        if (resumeTime)
            SetClock(static clock => clock.Resume(), delayResumeTime);
        if (wasHideGameStaticUI)
            TavroMainController.core?.ShowGameStaticUI();
        wasHideGameStaticUI = false;
        ReleaseVillager();
        TavroWorldNews.SceneOver.Raise();
        TavroPlayerController.core?.EventModeDeactivated();
    }

    private void SetClock(Action<TavroUIDayAndNightTime> set, bool isDelayed)
    {
        if (isDelayed)
            _clock.Start(IESetClock(set), this);
        else if (TavroUIDayAndNightTime.core is { } clock)
            set(clock);
    }

    private static IEnumerator<Wait> IESetClock(Action<TavroUIDayAndNightTime> set)
    {
        yield return Wait.Seconds(ClockDelay);
        if (TavroUIDayAndNightTime.core is { } clock)
            set(clock);
    }

    // ---- talks

    /// <summary>Shows a talk that begins from near, and remembers until it is over where the villager was looking.</summary>
    public void BeginTalk(TavroCharacterNPC villager, Vector3 forward)
    {
        _talk = (villager, forward);
        HushEverybody();
        TavroCameraOrbitImproved.core?.SwitchToTalk(
            villager.Object, [.. (TavroPlayerController.core?.Characters ?? []).Select(static character => character.Object)]);
    }

    /// <summary>What they say in passing would hang over the first lines, which are of something else.</summary>
    private static void HushEverybody()
    {
        foreach (var person in Scenes.All<TavroCharacterExpressions>())
            person.Hush();
    }

    /// <summary>Somebody was asked to speak, and speaks.</summary>
    public bool IsTalking => _talk != null;

    internal bool IsInTalk(TavroCharacterNPC villager) => _talk?.Villager == villager;

    /// <summary>A talk is going on that is not this event itself.</summary>
    internal bool IsTalkingBeside(string eventID) =>
        _talk?.Villager.unitSOData?.id is { } villager && villager != eventID && _running.Exists(run => run.EventID == villager);

    /// <summary>Lets the villager go who was talked to: he turns back to whatever he was looking at.</summary>
    public void ReleaseVillager()
    {
        if (_talk is var (villager, forward) && villager.IsLive())
        {
            villager.expressions.ConversationAnimationEnded();
            villager.StepRound(forward);
            villager.TalkIsOver();
        }
        _talk = null;
        TavroCameraOrbitImproved.core?.TalkIsOver();
    }

    // ---- things of the scene

    public static void SetActiveSceneItemByName(string goName, bool cond)
    {
        if (SceneItem.FindHidden(goName) is not { } item)
        {
            Log.Warn($"A story wants to switch '{goName}', which is not here.");
            return;
        }
        item.Active = cond;
        // What was hidden when the players came is not known yet: nobody could read it, or talk to it.
        if (cond && TavroWorldMgr.core is { IsActivated: true } world)
            world.RegisterPremade();
    }
}
