using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A sign over a villager's head: he has an errand to offer, or waits for one.</summary>
public sealed class TavroQuestIndicator : TavroUIOverObject
{
    private const float LooksEvery = 2, OverHead = 0.5f;

    private readonly IconView _icon = new() { Size = new(44) };
    private readonly Routine _looking = new();

    protected override float Height => HeightOver(Get<TavroCharacter>());
    protected override int ScreenOrder => UIKit.WorldOrder - 2;
    protected override TavroObjectFollowTarget MakeFollower() => new FadingFollower(Plate);
    protected override Widget MakePlate() => new Row { Skin = Theme.Note, Pad = new(9), Active = false, Children = { _icon } };

    /// <summary>Above his name. Some are taller than most.</summary>
    internal static float HeightOver(TavroCharacter person) => person.Head.Y - person.Object.Position.Y + OverHead;

    /// <summary>Each time that he comes: a scene may have sent him away for a while.</summary>
    protected override void OnEnable() => _looking.Start(IELook(), this, Phase.Slow);

    /// <summary>
    /// In a scene he is somebody who speaks, and not somebody who wants something. Where the story goes on with him, its own sign hangs there, and over who is
    /// spoken to the prompt.
    /// </summary>
    protected override void OnLateUpdate()
    {
        if (!Plate.Active)
            return;
        bool isFree = TavroGameData.AreSignsShown && TavroQuestGoal.core?.Target != Object && Find<TavroInteractableObject>() is not { IsHighlighted: true };
        Root.Alpha = isFree ? 1 : 0;
    }

    /// <summary>
    /// A night, a thing that was picked up, a step of the story: anything can change what he wants. What a scene has hung there stays until then.
    /// </summary>
    private IEnumerator<Wait> IELook()
    {
        (TGC.ObjectiveState, bool)? seen = null;
        while (true)
        {
            var wish = FindWish();
            if (wish != seen)
                Show(seen = wish);
            yield return Wait.Seconds(LooksEvery);
        }
    }

    /// <summary>As his errands stand now.</summary>
    public void Refresh() => Show(FindWish());

    private void Show((TGC.ObjectiveState State, bool IsMainQuest)? wish)
    {
        if (wish is var (state, isMainQuest))
            ShowQuestIndicator(state, isMainQuest);
        else
            HideQuestIndicator();
    }

    /// <summary>How far the errand is of which he speaks now. While the story wants the island quiet there is none.</summary>
    private (TGC.ObjectiveState, bool)? FindWish()
    {
        if (Find<TavroCharacter>()?.unitSOData is not { } unit || TavroUserData.GetSelectedPlayerData() is not { } save
            || save.Story.GetGlobalSwitchSaveData(SOGameConfig.core.GAME_EVENT_GLOBALSWITCH).isON)
            return null;
        if (TavroGameEventMgr.core?.WaitsForPlayers(unit.id) == true)
            return (TGC.ObjectiveState.Completed, false);
        if ((FindVisit(save, unit) ?? TavroNPCQuestAvailabilityMgr.GetCurrentAvailableQuest(unit)) is not { } quest)
            return null;
        var state = save.GetObjectiveSaveDataState(quest.id);
        if (!IsSentTo(quest, unit))
            return (state, quest.isMainQuest);
        return state == TGC.ObjectiveState.InProgress ? (TGC.ObjectiveState.Completed, quest.isMainQuest) : null;
    }

    /// <summary>An errand that somebody else has given, and that sends the players to him. The story says by itself when it wants him.</summary>
    private static SOObjectiveData? FindVisit(TavroSavePlayer save, SOUnitData unit)
    {
        foreach (var record in save.objectiveProgressSaveData)
            if (record is { state: TGC.ObjectiveState.InProgress, objectiveSOData: { isMainQuest: false } quest } && IsSentTo(quest, unit))
                return quest;
        return null;
    }

    /// <summary>Somebody is to greet him, or to bring him something: with him it ends, and only while it is on.</summary>
    private static bool IsSentTo(SOObjectiveData quest, SOUnitData unit) =>
        quest is { category: TGC.ObjectiveCategory.Greet or TGC.ObjectiveCategory.FedX, incrementalData: [{ unitSOData.id: { } goal }, ..] } && goal == unit.id;

    public void ShowQuestIndicator(TGC.ObjectiveState state, bool isMainQuest)
    {
        if (TavroGameData.showEventLogs)
            Log.Info($"Show Quest Indicator on {Object.Name}: {state}, Main Quest: {isMainQuest}");
        if (state != TGC.ObjectiveState.InProgress)
            _icon.Icon = TavroPanelQuestDisplay.SignOf(isMainQuest, state);
        else
            _icon.Icon = isMainQuest ? TavroGameplayResources.notif_mainQuestInProgressSprite : TavroGameplayResources.notif_sideQuestInProgressSprite;
        Plate.Active = true;
    }

    public void HideQuestIndicator() => Plate.Active = false;
}
