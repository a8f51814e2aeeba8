using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>Begins a new game on the island of a scene, and with that scene. Its save is one that no menu shows.</summary>
internal static class SceneStart
{
    public static void Begin(GameLoop game, string scene, int players)
    {
        var talk = StoryBook.FindTalk(scene);
        if ((StoryBook.FindIsland(scene) ?? talk?.Island) is not { } island)
        {
            Log.Error($"There is no scene '{scene}'.");
            game.Scenes.Load(TavroGameFlow.Splash);
            return;
        }
        var config = SOGameConfig.core;
        config.startingIslandData = SOGameDatabase.core.GetIslandData(island) ?? config.defaultHomeIslandData;
        TavroGameData.CurrentSaveSlotID = $"scene_{game.Clock.Now.Ticks}";
        TavroGameData.TOTAL_PLAYER = players;
        TavroGameData.disableAutoRunEvent = true;
        if (players > 1)
            TavroPlatformControllerMgr.core!.GiveSecondPlayerDevices();
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        Routine.Run(IEBegin(scene, talk), phase: Phase.RealTime);
    }

    /// <summary>
    /// What the island begins with starts while the picture is still covered, and is dark from the start. What waits for players waits until they see it.
    /// </summary>
    private static IEnumerator<Wait> IEBegin(string scene, (string Who, string Island, SceneObject Scene)? talk)
    {
        yield return Wait.Until(static () => TavroWorldMgr.core is { IsActivated: true });
        if (TavroIslandGameEvents.GetGameEvent(scene) is { runtimeCheck: true })
            yield return Wait.Until(static () => !TavroGameData.IsIslandGeneratingAndTransitioning());
        TavroGameData.disableAutoRunEvent = false;
        if (talk is var (who, _, lines))
        {
            if (GameLoop.Current.Scenes.Find(who) == null)      // some only come when the story is so far
                TavroIslandCharacterEvents.Of(who).FirstOrDefault()?.SpawnCharacter("");
            if (GameLoop.Current.Scenes.Find(who) == null)
                SOGameDatabase.core.GetUnitData(who)!.unitObject!.Build().Spawn();
            BringPlayersTo(GameLoop.Current.Scenes.Find(who)!);
            lines.Spawn();
        }
        ComeTo(scene);
        TavroIslandGameEvents.GetGameEvent(scene)?.ExecuteEvent();
        foreach (var next in GameLoop.Current.Scenes.All<TavroGameEvent>())
            if (next.eventID != scene && next.runtimeCheck)      // what would begin by itself has had its chance
                next.InitiatingEvent();
    }

    /// <summary>Side by side before him, as whoever speaks to him stands.</summary>
    private static void BringPlayersTo(SceneObject speaker)
    {
        foreach (var (i, character) in TavroPlayerController.core!.Characters.Index())
        {
            var place = speaker.Position + speaker.Forward * 1.7f + speaker.Right * (i * 1.2f - 0.6f);
            character.Teleport(GameLoop.Current.Navigation.Nearest(place, 4, out var free) ? free : place);
            character.LookToTarget(speaker.Position);
        }
    }

    /// <summary>The story is as far as the scene needs it, and everybody stands where he does then.</summary>
    private static void ComeTo(string scene)
    {
        if (TavroIslandGameEvents.GetGameEvent(scene) is not { targetEventID.Length: > 0 } waiting || TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        if (waiting.targetEventID == TavroSavePlayer.MainEvent)
            save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, true);
        save.Story.SetEventSelfSwitch(waiting.targetEventID, (int)waiting.targetEventSelfSwitch);
        foreach (var state in GameLoop.Current.Scenes.All<TavroGameEvent>())
            if (state.isGameStateEvent)
                state.InitiatingEvent();
    }
}
