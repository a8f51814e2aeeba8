using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A sign over a villager's head: he has an errand to offer, or waits for one.</summary>
public sealed class TavroQuestIndicator : TavroUIOverObject
{
    private readonly IconView _icon = new() { Size = new(44) };

    protected override float Height => 2.1f;
    protected override int ScreenOrder => UIKit.WorldOrder - 2;
    protected override bool FadesUnderPanels => true;
    protected override Widget MakePlate() => new Row { Skin = Theme.Note, Pad = new(9), Active = false, Children = { _icon } };

    /// <summary>In a scene he is somebody who speaks, and not somebody who wants something. Where the story goes on with him, its own sign hangs there.</summary>
    protected override void OnUpdate() => Plate.Alpha = TavroGameEventMgr.core is { IsPlaying: true } || TavroQuestGoal.core?.Target == Object ? 0 : 1;

    /// <summary>As his errands stand now. While the story wants the island quiet there is none.</summary>
    public void Refresh()
    {
        if (Find<TavroCharacter>()?.unitSOData is not { } unit || TavroUserData.GetSelectedPlayerData() is not { } save
            || save.GetGlobalSwitchSaveData(SOGameConfig.core.GAME_EVENT_GLOBALSWITCH).isON || TavroNPCQuestAvailabilityMgr.GetCurrentAvailableQuest(unit) is not { } quest)
            HideQuestIndicator();
        else if (!IsSentTo(quest, unit))
            ShowQuestIndicator(save.GetObjectiveSaveDataState(quest.id), quest.isMainQuest);
        else if (save.GetObjectiveSaveDataState(quest.id) == TGC.ObjectiveState.InProgress)
            ShowQuestIndicator(TGC.ObjectiveState.Completed, quest.isMainQuest);
        else
            HideQuestIndicator();
    }

    /// <summary>Somebody is to greet him, or to bring him something: with him it ends, and only while it is on.</summary>
    private static bool IsSentTo(SOObjectiveData quest, SOUnitData unit) =>
        quest is { category: TGC.ObjectiveCategory.Greet or TGC.ObjectiveCategory.FedX, incrementalData: [{ unitSOData.id: { } goal }, ..] } && goal == unit.id;

    public void ShowQuestIndicator(TGC.ObjectiveState state, bool isMainQuest)
    {
        _icon.Icon = state != TGC.ObjectiveState.InProgress ? TavroPanelQuestDisplay.SignOf(isMainQuest, state)
            : isMainQuest ? TavroGameplayResources.notif_mainQuestInProgressSprite : TavroGameplayResources.notif_sideQuestInProgressSprite;
        Plate.Active = true;
    }

    public void HideQuestIndicator() => Plate.Active = false;
}
