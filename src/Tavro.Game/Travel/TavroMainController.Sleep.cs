using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The end of a day: to bed, and up again in the morning.</summary>
public sealed partial class TavroMainController
{
    private const float HomeDelay = 1.5f;

    private readonly Routine _sleep = new(), _goingHome = new();
    private bool _sleepsThrough;

    /// <summary>From the decision until everybody is up again.</summary>
    public bool IsPlayerSleeping { get; private set; }

    /// <summary>Asks one last time.</summary>
    public void PlayerShowSleepConfirmation(TavroInteractableSpawnedObjectBed bed)
    {
        string? evening = TavroUIDayAndNightTime.core is { } clock && clock.GetTimeEvent() is not (TGC.TimeEvent.Dusk or TGC.TimeEvent.Night)
            ? CalendarText.Clock(clock.WakesAt)
            : null;
        var dialog = TavroDialogController.core?.AddDialog(
            TavroDialog.DialogType.Confirm,
            evening == null ? "Notification/GoToSleep" : Translate("Notification/SleepUntil").Replace("%_TIME", evening, StringComparison.Ordinal),
            Players.players[0],
            new("General/Sleep", () => PlayerGoToSleep(bed)), new("General/Later", PlayerCancelSleep),
            middle: evening == null ? default : new("General/UntilMorning", () => PlayerGoToSleep(bed, untilMorning: true)));
        if (dialog == null)
            return;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Players.DisableAllPlayerCharacter(hide: false);
        HideGameStaticUI();
        TavroUIDayAndNightTime.core?.Pause();      // what the question says stays true: at dawn it would be another day
    }

    private void PlayerCancelSleep()
    {
        Players.EnableAllPlayerCharacter();
        ShowGameStaticUI();
        TavroUIDayAndNightTime.core?.Resume();
        TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
    }

    /// <param name="bed">Where one sees them lie down; null for nowhere.</param>
    /// <param name="untilMorning">The rest of the day, and the night after it.</param>
    private void PlayerGoToSleep(TavroInteractableSpawnedObjectBed? bed, bool untilMorning = false)
    {
        if (_goingHome.IsRunning)
            return;      // they are being fetched already
        _sleepsThrough = untilMorning;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Players.LetGoOfEverything();
        HideGameStaticUI();
        TavroUIDayAndNightTime.core?.Pause();
        IsPlayerSleeping = true;
        TavroGameData.CurrentTeleportToHomeType = TGC.TeleportToHomeType.Sleep;
        Players.players[0].playerSaveData!.sleepCount++;
        Save.previousSleepIslandID = Save.currentIslandID;
        _sleep.Start(bed != null ? IESleep(bed) : IETeleportToHome(0), this);
    }

    /// <summary>The first player climbs in; the other stands by and yawns.</summary>
    private IEnumerator<Wait> IESleep(TavroInteractableSpawnedObjectBed bed)
    {
        Players.DisableAllPlayerCharacter(hide: false);
        var sleeper = Players.players[0].character!;
        sleeper.Walker.CanMove = false;
        var body = sleeper.Object;
        yield return Glide(body, bed.Object.ToWorld(bed.sleepEdge), 0.4f);
        sleeper.LookToTarget(bed.Object.Position);
        yield return Wait.Seconds(0.85f);
        sleeper.expressions.Feel(TGC.UnitExpression.Smile);
        // In with a hop, and only there he lies down.
        sleeper.characterSkin.HideShadow();
        yield return Glide(body, bed.Object.ToWorld(bed.sleepPlace), 0.4f, hop: 0.5f);
        FallAsleep(sleeper, bed);
        GameLoop.Current.Sound.Play("jingle_sleep");
        foreach (var character in Players.Characters)
            character.expressions.DoEmoticon(TGC.Emoticon.ZZZ);
        IslandMood.core?.Silence();
        yield return Wait.Seconds(1.35f);
        yield return Wait.For(IETeleportToHome(0));
    }

    private static void FallAsleep(TavroCharacter sleeper, TavroInteractableSpawnedObjectBed bed)
    {
        sleeper.Object.Yaw = bed.Object.Yaw;
        sleeper.animator.Set(UnitFlag.IsInBed);
        sleeper.ChangeState(TGC.UnitState.Sleep);
    }

    private Tween Glide(SceneObject body, Vector3 goal, float seconds, float hop = 0)
    {
        var from = body.Position;
        return Tweens.Value(this, 0, 1, seconds, way => body.Position = Vector3.Lerp(from, goal, way) + new Vector3(0, hop * MathF.Sin(way * MathF.PI), 0));
    }

    /// <summary>Brings everybody home, for this reason and after this time.</summary>
    public void TeleportToHome(TGC.TeleportToHomeType type, float delay = HomeDelay)
    {
        // At once: whoever closes the game in this moment wakes up at home all the same. Default would say that nobody is on the way.
        TavroGameData.CurrentTeleportToHomeType = type == TGC.TeleportToHomeType.Default ? TGC.TeleportToHomeType.Event : type;
        TavroUIDayAndNightTime.core?.Pause();
        foreach (var fight in Scenes.All<TavroIslandSpecialRegion>())
            fight.Deactivate();
        if (!_sleep.IsRunning)      // or the bed brings them there
            _goingHome.StartIfIdle(IETeleportToHome(delay), this);
    }

    /// <summary>Whoever is on a journey arrives first.</summary>
    private IEnumerator<Wait> IETeleportToHome(float delay)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.Until(static () => TavroLoadingScreenController.core is { IsLoading: false });
        Players.LetGoOfEverything();
        foreach (var character in Players.Characters)
            character.equipment.SheathWeapon();
        Players.DisableAllPlayerCharacter(hide: false);
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.NextDay)
        {
            Arrival = new(TavroGameNextDayTransitionMgr.GetHome(Save)), FadeIn = new(1, FinishDelay: 0.4f),
        });
    }

    /// <summary>What a night does to the save, whether or not anybody watches: everybody is at home, and awake. It does so once: whoever wanted to
    /// close the game in bed, and stayed after all, has that night behind him.</summary>
    public void SpendNight()
    {
        if (!TavroGameData.IsGoingHome)
            return;
        Save.currentIslandID = TavroGameNextDayTransitionMgr.GetHome(Save).id;
        TavroSellingBoxMgr.ResetSellingBoxSaveData();
        PlayerWakeUp();
        TavroPlayerController.KeepPlace(Save, default);
    }

    /// <summary>Wakes everybody on a new day, as well as the night has been. Whoever fainted or was found is not quite himself yet.</summary>
    public void PlayerWakeUp()
    {
        var config = SOGameConfig.core;
        (float Health, float Mana, float Stamina) healing = TavroGameData.CurrentTeleportToHomeType switch
        {
            TGC.TeleportToHomeType.Sleep => (config.HEAL_HEALTH_ON_SLEEP, config.HEAL_MANA_ON_SLEEP, config.HEAL_STAMINA_ON_SLEEP),
            TGC.TeleportToHomeType.Died => (config.HEAL_HEALTH_ON_DIED, config.HEAL_MANA_ON_DIED, config.HEAL_STAMINA_ON_DIED),
            TGC.TeleportToHomeType.Faint => (config.HEAL_HEALTH_ON_FAINT, config.HEAL_MANA_ON_FAINT, config.HEAL_STAMINA_ON_FAINT),
            TGC.TeleportToHomeType.Default or TGC.TeleportToHomeType.Event => default,
        };
        foreach (var character in Players.Characters)
        {
            character.Resurrection(healing.Health, healing.Mana, healing.Stamina, showVfx: false);
            character.characterSkin.ShowShadow();
            character.KeepRecord();
        }
        ShowGameStaticUI();
        if (_sleepsThrough)
            TavroUIDayAndNightTime.core?.JumpTime(TGC.TimeEvent.Night);
        _sleepsThrough = false;
        TavroUIDayAndNightTime.core?.JumpToNextDay();
        TavroGameData.CurrentTeleportToHomeType = TGC.TeleportToHomeType.Default;
    }

    /// <summary>
    /// Whoever has fallen, or comes from the credits, did not go to bed. He sleeps all the same until the picture is open: no scene begins before.
    /// </summary>
    public void StayAsleep() => IsPlayerSleeping = true;

    /// <summary>Lets everybody walk again: it is morning, and the picture is open.</summary>
    public void PlayerReadyForTheDay()
    {
        IsPlayerSleeping = false;
        if (!TavroGameData.IsEventPlaying())      // a scene that has begun in the dark gives them their hands itself
            Players.EnableAllPlayerCharacter();
    }
}
