using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The list of saves: to begin and go on from the title, to keep the running game at a save point, and to delete.</summary>
public sealed class TavroMenuSaveAndLoad : TavroMenu
{
    private const float BeforeSave = 0.5f, BeforeDelete = 2, BeforeResult = 1.5f;

    private readonly Routine _work = new();
    private readonly List<TavroSaveAndLoadData> _data = [];
    private TavroRecyclingScrollView<TavroSaveAndLoadItem> _list = null!;
    private Label _title = null!, _notice = null!;
    private TGC.MenuSaveAndLoadType _type;
    private Action? _closed;

    public static TavroMenuSaveAndLoad? core { get => field.Live(); internal set; }

    /// <summary>A list is read, or something is written or deleted: nobody may choose or leave.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>What the list shows, newest first.</summary>
    public IReadOnlyList<TavroSaveAndLoadData> Data => _data;

    protected override float ClosingGuard => 0.5f;

    protected override Widget Body()
    {
        _list = new(112, (row, index) => row.Show(_data[index], index, _type), Choose) { Moved = UpdateHints };
        _notice = new Label("", 24) { At = At.Center, Weight = Weight.Bold, Color = Theme.InkSoft };
        _title = UIKit.Title("General/PlayGame");
        var window = UIKit.Window(_title, 1180, new Widget { H = 690, Flow = Flow.Down, Children = { _list.List } });
        window.At = At.Center;
        window.Pos = new(0, -10);
        return new Widget { At = At.Fill, Children = { window, _notice } };
    }

    /// <param name="closed">Told when it closes.</param>
    public void Activate(TavroPlayer? opener, TGC.MenuSaveAndLoadType type, Action? closed = null)
    {
        (_type, _closed) = (type, closed);
        _ = Root;
        _title.Term = type switch
        {
            TGC.MenuSaveAndLoadType.LoadMode => "General/LoadData",
            TGC.MenuSaveAndLoadType.SaveMode => "General/SaveData",
            TGC.MenuSaveAndLoadType.PlayMode => "General/PlayGame",
        };
        Activate(opener);
    }

    protected override void Opened()
    {
        _list.Item.player = player;
        _work.Start(IERefresh(), this, Phase.RealTime);
    }

    public override void Deactivate()
    {
        if (IsLoading)
            return;
        base.Deactivate();
        var closed = _closed;
        _closed = null;
        closed?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (!IsLoading && TavroDialogController.core is not { WasActive: true } && (player ?? TavroPlayer.First)?.baseInput.KeyDown("DeleteSaveData") == true)
            AskToDelete();
    }

    private TavroSaveAndLoadData? Selected => _list.curIndex < _data.Count ? _data[_list.curIndex] : null;

    // ---- the list

    private IEnumerator<Wait> IERefresh()
    {
        yield return Wait.For(IEReadFiles());
        IsLoading = false;
    }

    private IEnumerator<Wait> IEReadFiles()
    {
        IsLoading = true;
        _data.Clear();
        _list.ReloadData(0);
        Hints.Show(player, ("Back", "BackClose"));
        (_notice.Term, _notice.Active) = ("Notification/FetchingSaveData", true);
        yield return Wait.Seconds(0.2f);

        var store = TavroPlatformSaveDataMgr.core!;
        bool isRead = false;
        store.ReadSaveData(_ => isRead = true);
        yield return Wait.Until(() => isRead);
        foreach (var file in store.readFileInfos ?? [])
            if (TavroPlatformSaveDataMgr.IsFileValid(file.Name) && TavroSaveAndLoadData.Read(file) is { } data && IsShown(data))
                _data.Add(data with { _index = _data.Count });

        _notice.Term = "Notification/NoSaveData";
        _notice.Active = _data.Count == 0 && _type == TGC.MenuSaveAndLoadType.LoadMode;
        while (_type != TGC.MenuSaveAndLoadType.LoadMode && _data.Count < SOGameConfig.core.MAX_SAVE_DATA)
            _data.Add(TavroSaveAndLoadData.Empty);
        yield return Wait.Frame;
        _list.ReloadData(_data.Count);
        _list.Item.Activate();
        UpdateHints();
    }

    /// <summary>A game that was begun but never reached an island is no save, unless it is the one being played. What cannot be read is
    /// shown as that, and goes only when a player says so.</summary>
    private bool IsShown(TavroSaveAndLoadData data)
    {
        if (data.IsDamaged)
            return true;
        if (data.IsFreshSaveData && !(_type == TGC.MenuSaveAndLoadType.SaveMode && data.IsCurrent))
        {
            TavroSavePlayer.DeletePlayerPersistentData(data.slotIndex, data.slotID, null);
            return false;
        }
        return data.Version >= SOGameConfig.core.minimumSupportedSaveDataVersion || TavroGameBuildType.buildType == TGC.GameBuildType.Development;
    }

    private void UpdateHints()
    {
        (string, string) back = ("Back", "BackClose");
        if (Selected is not { } slot)
            Hints.Show(player, back);
        else if (slot.IsDamaged)
            Hints.Show(player, [.. _type == TGC.MenuSaveAndLoadType.SaveMode ? [] : (ReadOnlySpan<(string, string)>)[("Delete", "DeleteSaveData")], back]);
        else if (_type == TGC.MenuSaveAndLoadType.SaveMode)
            Hints.Show(player, (slot.IsEmpty ? "NewSave" : slot.IsCurrent ? "Save" : "Overwrite", "Select"), back);
        else if (slot.IsEmpty)
            Hints.Show(player, ("NewGame", "Select"), back);
        else
            Hints.Show(player, ("Load", "Select"), ("Delete", "DeleteSaveData"), back);
    }

    // ---- choosing

    private void Choose(int index)
    {
        if (IsLoading || TavroDialogController.core is not { IsActive: false })
            return;
        var slot = _data[index];
        if (slot.IsDamaged)
        {
            Tell("Notification/DamagedSaveData", TavroAudioResources.ui_invalidCue);
            return;
        }
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        if (_type != TGC.MenuSaveAndLoadType.SaveMode)
            Ask(slot.IsEmpty ? "Notification/StartNewGame" : "Notification/LoadSaveData", "General/OK", () => Play(slot));
        else if (slot.IsCurrent)
            SaveTo(slot);
        else if (slot.IsEmpty)
            Ask("Notification/CreateNewSaveData", "General/OK", () => SaveTo(slot));
        else
            Ask("Notification/OverwriteSaveData", "General/Overwrite", () => SaveTo(slot), TavroDialog.ButtonSelectionMode.Right);
    }

    private void AskToDelete()
    {
        if (_type == TGC.MenuSaveAndLoadType.SaveMode || Selected is not { IsEmpty: false } slot)
            return;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Ask("Notification/DeleteSaveData", "General/Confirm", () => _work.Start(IEDelete(slot), this, Phase.RealTime), TavroDialog.ButtonSelectionMode.Right);
    }

    private void Ask(string question, string yes, Action act, TavroDialog.ButtonSelectionMode first = TavroDialog.ButtonSelectionMode.Left) =>
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, question, player,
            new(yes, act), new("General/Cancel", static () => TavroAudioResources.Play(TavroAudioResources.ui_cancelCue)), first);

    private void Tell(string text, string cue)
    {
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Ok, text, player, new("General/OK", () =>
        {
            IsLoading = false;
            TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        }));
        TavroAudioResources.Play(cue);
    }

    private static void Play(TavroSaveAndLoadData slot)
    {
        TavroGameData.CurrentSaveSlotIndex = slot.IsEmpty ? 0 : slot.slotIndex;
        TavroGameData.CurrentSaveSlotID = slot.IsEmpty ? TavroPlatformSaveDataMgr.GetNewFileSlotId() : slot.slotID;
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        TavroTitleScreenController.core?.TransitionToGameplay();
    }

    private void SaveTo(TavroSaveAndLoadData slot)
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        TavroGameData.CurrentSaveSlotIndex = slot.IsEmpty ? 0 : slot.slotIndex;
        TavroGameData.CurrentSaveSlotID = slot.IsEmpty || slot.slotID == TavroGameData.DefaultSaveSlotID ? TavroPlatformSaveDataMgr.GetNewFileSlotId() : slot.slotID;
        save.ChangeSlotID(TavroGameData.CurrentSaveSlotIndex, TavroGameData.CurrentSaveSlotID);
        _work.Start(IESave(save), this, Phase.RealTime);
    }

    private IEnumerator<Wait> IESave(TavroSavePlayer save)
    {
        bool? isSaved = null;
        yield return Wait.For(IEWork(BeforeSave, () => save.SavePlayerPersistentData(isANewFile: false, (success, _) => isSaved = success, saveToCloud: true), () => isSaved != null));
        if (isSaved == true)
            Tell("Notification/SaveDataComplete", TavroAudioResources.ui_finalSelectionCue);
        else
            Tell(TavroSaveFailure.Last, TavroAudioResources.ui_invalidCue);
    }

    private IEnumerator<Wait> IEDelete(TavroSaveAndLoadData slot)
    {
        bool? isDeleted = null;
        yield return Wait.For(IEWork(BeforeDelete, () => TavroSavePlayer.DeletePlayerPersistentData(slot.slotIndex, slot.slotID, success => isDeleted = success), () => isDeleted != null));
        if (isDeleted == true)
            Tell("Notification/SaveDataDeleted", TavroAudioResources.ui_selectCue);
        else
            Tell("Notification/DeleteFailed", TavroAudioResources.ui_invalidCue);
    }

    /// <summary>Waits under a dialog, does the work, and reads the list again.</summary>
    private IEnumerator<Wait> IEWork(float before, Action start, Func<bool> isDone)
    {
        IsLoading = true;
        var waiting = TavroDialogController.core!.AddDialog(TavroDialog.DialogType.Wait, "General/PleaseWait", player);
        yield return Wait.Seconds(before);
        start();
        yield return Wait.Until(isDone);
        yield return Wait.For(IEReadFiles());
        yield return Wait.Seconds(BeforeResult);
        if (waiting != null)
            TavroDialogController.core!.RemoveDialog(waiting);
        _list.Item.Activate();
    }
}
