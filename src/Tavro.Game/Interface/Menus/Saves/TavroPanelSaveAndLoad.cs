/*
 * Lists the saves, describes the one in focus on a card, and starts, overwrites or deletes games
 * from there. Opening reads the files through IERefresh, and ListSaves turns them into the rows. A
 * choice goes through Choose and mostly a question, then to Play or SaveTo; saving and deleting
 * both run inside IEWork, which reads the list again before the result is told. IsLoading is the
 * lock that these paths share: it is set while work runs and stays set until the message about the
 * result is confirmed. The mode in saveAndLoadType decides what is listed and allowed.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>All saves, and what there is to know about the chosen one.</summary>
/// <param name="menu">Its routines end with it.</param>
public sealed class TavroPanelSaveAndLoad(TavroMenu menu) : TavroMenuPanel
{
    /// <summary>
    /// Seconds. With the 0.2 of reading the list, saving takes at least 0.5 + 0.2 + 1.5 = 2.2 and
    /// deleting 2 + 0.2 + 1.5 = 3.7, besides the work itself.
    /// </summary>
    private const float BeforeSave = 0.5f, BeforeDelete = 2, BeforeResult = 1.5f;

    /// <summary>
    /// Reading, saving and deleting share this one routine. Choose and AskToDelete turn the player
    /// away while IsLoading is set, so he cannot begin one during another.
    /// </summary>
    private readonly Routine _work = new();
    private readonly List<TavroSaveAndLoadData> _data = [];
    private readonly Column _rows = new() { Gap = 9 }, _card = Sheet.Card();
    private readonly Label _notice = new("", 24) { At = At.Center, Weight = Weight.Bold, Color = Theme.InkSoft };

    /// <summary>
    /// Must be set before the panel opens: the reading of the list uses it to decide on empty
    /// places and on which fresh saves to keep.
    /// </summary>
    public TGC.MenuSaveAndLoadType saveAndLoadType { get; set; }

    /// <summary>A list is read, or something is written or deleted: nobody may choose or leave.</summary>
    public bool IsLoading { get; private set; }

    /// <summary>What the list shows: the newest first, and below them what cannot be read.</summary>
    public IReadOnlyList<TavroSaveAndLoadData> Data => _data;

    public override (string, string)[]? Hints => null;

    /// <summary>
    /// Null when the focus is on no row, as in an empty list.
    /// </summary>
    private TavroSaveAndLoadData? Selected => (Area.Current as TavroSaveAndLoadItem)?.contentData;

    protected override Widget Layout()
    {
        Area.Children.Add(Sheet.ListWithCard(_rows, _card, cardWidth: 560));
        return new Widget { Children = { Area, _notice } };
    }

    public override void Opened() => _work.Start(IERefresh(), menu, Phase.RealTime);
    public override bool MayLeave() => !IsLoading;

    public override void Update()
    {
        // The key asks for deletion only if BringBack has answered false.
        if (!IsLoading && player.baseInput.KeyDown("DeleteSaveData") && !Area.BringBack())
            AskToDelete();
    }

    // ---- the list

    private IEnumerator<Wait> IERefresh()
    {
        yield return Wait.For(IEReadFiles());
        IsLoading = false;
    }

    /// <summary>
    /// Leaves IsLoading set at its end, and whoever waits for it has to release it: IERefresh at
    /// once, saving and deleting through Tell.
    /// </summary>
    private IEnumerator<Wait> IEReadFiles()
    {
        IsLoading = true;
        _data.Clear();
        Sheet.Fill(_rows);
        _card.Alpha = 0;
        HintLine.Show(player, ("Back", "BackClose"));
        _notice.Term = "Notification/FetchingSaveData";
        _notice.Active = true;
        yield return Wait.Seconds(0.2f);

        bool isRead = false;
        // Only the end of the reading counts here, not its result. ListSaves takes whatever
        // readFileInfos holds, and null as no files.
        TavroPlatformSaveDataMgr.core!.ReadSaveData(_ => isRead = true);
        yield return Wait.Until(() => isRead);
        ListSaves();
        _notice.Term = "Notification/NoSaveData";
        // The same label first tells of the reading and then, if nothing was listed, of the lack
        // of saves.
        _notice.Active = _data.Count == 0;
        yield return Wait.Frame;
        _rows.Children.Add(_data.Select(data =>
            new TavroSaveAndLoadItem(data, saveAndLoadType) { Reached = () => Describe(data), Confirmed = () => Choose(data) }));
        _card.Alpha = _data.Count > 0 ? 1 : 0;
        Area.Open(player);
    }

    /// <summary>
    /// Nothing is sorted here: saves keep the order of readFileInfos, so that order is what the
    /// player sees. The unreadable are gathered apart and put below.
    /// </summary>
    private void ListSaves()
    {
        List<TavroSaveAndLoadData> unreadable = [];
        foreach (var file in TavroPlatformSaveDataMgr.core!.readFileInfos ?? [])
            if (TavroPlatformSaveDataMgr.IsFileValid(file.Name) && TavroSaveAndLoadData.Read(file) is { } data)
            {
                // Listing also deletes: an unused game goes from the disk here without a question,
                // so IsUnused must not be widened lightly.
                if (IsUnused(data))
                    TavroSavePlayer.DeletePlayerPersistentData(data.slotIndex, data.slotID, null);
                else if (IsShown(data))
                {
                    (data.Save != null ? _data : unreadable).Add(data);
                    TavroPlatformCloudSaveDataMgr.core?.CheckAndSyncFile(file);
                }
            }
        // Counted before the unreadable are added. Were the limit 10, with 3 playable saves and 2
        // unreadable, 7 places would be free and the list would have 12 rows. With more saves than
        // the limit this is negative, which Repeat would refuse with an exception, hence the
        // Math.Max below.
        int free = SOGameConfig.core.MAX_SAVE_DATA - _data.Count;      // what cannot be played takes nobody's place
        _data.AddRange(unreadable);
        TavroPlatformCloudSaveDataMgr.core?.Refresh();
        // There is nothing to load from an empty place, so LoadMode gets none and its list can be
        // empty.
        if (saveAndLoadType != TGC.MenuSaveAndLoadType.LoadMode)
            _data.AddRange(Enumerable.Repeat(TavroSaveAndLoadData.Empty, Math.Max(free, 0)));
        // Comes last, when no entry moves any more, so that _index is the position in the list.
        // The copy made by "with" also gives each empty place an index of its own, though all of
        // them came from the same Empty.
        for (int i = 0; i < _data.Count; i++)
            _data[i] = _data[i] with { _index = i };
    }

    /// <summary>A game that was begun but never reached an island is no save, unless it is the one being played.</summary>
    private bool IsUnused(TavroSaveAndLoadData data) =>
        data is { Save: not null, IsFreshSaveData: true } && !(saveAndLoadType == TGC.MenuSaveAndLoadType.SaveMode && data.IsCurrent);

    /// <summary>What cannot be read is shown as that, and goes only when a player says so.</summary>
    private static bool IsShown(TavroSaveAndLoadData data) =>
        data.Save == null || data.Version >= SOGameConfig.core.minimumSupportedSaveDataVersion || TavroGameConfig.DeveloperMode;

    /// <summary>Everything about it, and what can be done with it.</summary>
    private void Describe(TavroSaveAndLoadData slot)
    {
        var keys = new WrapRow { Gap = 12, LineGap = 12, Lines = Place.Center };
        if (CanChoose(slot))
            keys.Children.Add(Sheet.Do(player, VerbFor(slot), "Select", () => Choose(slot)));
        if (CanDelete(slot))
            keys.Children.Add(Sheet.Do(player, "General/Delete", "DeleteSaveData", AskToDelete));
        SaveCard.Fill(_card, slot, saveAndLoadType, keys);
    }

    private string VerbFor(TavroSaveAndLoadData slot)
    {
        if (saveAndLoadType != TGC.MenuSaveAndLoadType.SaveMode)
            return slot.IsEmpty ? "General/NewGame" : "General/Load";
        if (slot.IsEmpty)
            return "General/NewSave";
        return slot.IsCurrent ? "General/Save" : "General/Overwrite";
    }

    // ---- choosing

    /// <summary>A damaged save can be written over, like any other.</summary>
    private bool CanChoose(TavroSaveAndLoadData slot) => !slot.IsLocked && (!slot.IsDamaged || saveAndLoadType == TGC.MenuSaveAndLoadType.SaveMode);

    /// <summary>
    /// Damage is not asked about, so a damaged save can be deleted, except in SaveMode, where
    /// nothing can.
    /// </summary>
    private bool CanDelete(TavroSaveAndLoadData slot) => !slot.IsEmpty && !slot.IsLocked && saveAndLoadType != TGC.MenuSaveAndLoadType.SaveMode;

    private void Choose(TavroSaveAndLoadData slot)
    {
        // The pattern also fails on null: without a dialog controller nothing can be chosen, just
        // as while a dialog is open.
        if (IsLoading || TavroDialogController.core is not { IsActive: false })
            return;
        if (!CanChoose(slot))
        {
            Tell(TavroSaveAndLoadItem.EmptyTerm(slot, saveAndLoadType), TavroAudioResources.ui_invalidCue);
            return;
        }
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        // In SaveMode the running game's own slot is written without a question; an empty place
        // and another save are asked about first.
        if (saveAndLoadType != TGC.MenuSaveAndLoadType.SaveMode)
            Ask(QuestionBefore(slot), "General/OK", () => Play(slot));
        else if (slot.IsCurrent)
            SaveTo(slot);
        else if (slot.IsEmpty)
            Ask("Notification/CreateNewSaveData", "General/OK", () => SaveTo(slot));
        else
            Ask("Notification/OverwriteSaveData", "General/Overwrite", () => SaveTo(slot), TavroDialog.ButtonSelectionMode.Right);
    }

    /// <summary>Nobody is left at home unawares, when two have begun the game and one was chosen.</summary>
    private static string QuestionBefore(TavroSaveAndLoadData slot)
    {
        // The list pattern fits exactly two players. Only that case gives finished text, since
        // names must be put into it; the others give a term.
        var terms = GameLoop.Current.Terms;
        return slot.Save?.playerSaveData is [_, var second] && !TavroGameData.IsForTwo
            ? terms.Translate("Notification/PlayAlone")
                .Replace("%_NAME", TavroSaveAndLoadItem.NameOf(second), StringComparison.Ordinal)
                .Replace("%_CHOICE", terms.Translate("Title/TwoPlayers"), StringComparison.Ordinal)
            : slot.IsEmpty ? "Notification/StartNewGame" : "Notification/LoadSaveData";
    }

    private void AskToDelete()
    {
        if (IsLoading || Selected is not { } slot || !CanDelete(slot))
            return;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        // The slot is taken when the question is asked, so the answer deletes that one wherever
        // the focus is by then.
        Ask("Notification/DeleteSaveData", "General/Confirm", () => _work.Start(IEDelete(slot), menu, Phase.RealTime), TavroDialog.ButtonSelectionMode.Right);
    }

    private void Ask(string question, string yes, Action act, TavroDialog.ButtonSelectionMode first = TavroDialog.ButtonSelectionMode.Left) =>
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, question, player,
            new(yes, act), TavroDialog.Answer.No(), first);

    private void Tell(string text, string cue)
    {
        var message = TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Ok, text, player, new("General/OK", () =>
        {
            IsLoading = false;
            TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        }));
        // The lock stays until OK is pressed. If no dialog came up there would be nobody to
        // release it, so it is opened at once.
        IsLoading = message != null;
        TavroAudioResources.Play(cue);
    }

    private static void Play(TavroSaveAndLoadData slot)
    {
        // The slot has to be settled before the transition begins. A new game takes index 0 and a
        // fresh id, the id being what tells it from others.
        TavroGameData.CurrentSaveSlotIndex = slot.IsEmpty ? 0 : slot.slotIndex;
        TavroGameData.CurrentSaveSlotID = slot.IsEmpty ? TavroPlatformSaveDataMgr.GetNewFileSlotId() : slot.slotID;
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        TavroTitleScreenController.core?.TransitionToGameplay();
    }

    private void SaveTo(TavroSaveAndLoadData slot)
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        // Has to be read before MoveTo changes both values, or a failed save could not go back.
        var before = (TavroGameData.CurrentSaveSlotIndex, TavroGameData.CurrentSaveSlotID);
        // A slot that still has the default id keeps its index but gets a fresh id, like an empty
        // one.
        MoveTo(save, (
            slot.IsEmpty ? 0 : slot.slotIndex,
            slot.IsEmpty || slot.slotID == TavroGameData.DefaultSaveSlotID ? TavroPlatformSaveDataMgr.GetNewFileSlotId() : slot.slotID));
        _work.Start(IESave(save, before), menu, Phase.RealTime);
    }

    /// <summary>The running game is kept there from now on.</summary>
    private static void MoveTo(TavroSavePlayer save, (int Index, string Id) slot)
    {
        (TavroGameData.CurrentSaveSlotIndex, TavroGameData.CurrentSaveSlotID) = slot;
        // The save carries its slot itself, so it must change together with the two values above.
        save.ChangeSlotID(slot.Index, slot.Id);
    }

    /// <param name="before">Where the game goes on being kept when this fails: the next morning must not write over another save.</param>
    private IEnumerator<Wait> IESave(TavroSavePlayer save, (int, string) before)
    {
        // Null means that no answer has come yet, which keeps waiting apart from failure.
        bool? isSaved = null;
        yield return Wait.For(IEWork(BeforeSave, () => save.SavePlayerPersistentData(isANewFile: false, Finish, saveToCloud: true), () => isSaved != null));
        if (isSaved == true)
            Tell("Notification/SaveDataComplete", TavroAudioResources.ui_finalSelectionCue);
        else
        {
            Log.Error("Save Data Failed!!");
            Tell(TavroSaveFailure.Last, TavroAudioResources.ui_invalidCue);
        }

        // Before the list is read again: it marks the save of the running game.
        void Finish(bool success, bool _)
        {
            // If a game kept in A fails to be written to B, it belongs to A again.
            if (!success)
                MoveTo(save, before);
            isSaved = success;
        }
    }

    private IEnumerator<Wait> IEDelete(TavroSaveAndLoadData slot)
    {
        bool? isDeleted = null;
        yield return Wait.For(IEWork(
            BeforeDelete, () => TavroSavePlayer.DeletePlayerPersistentData(slot.slotIndex, slot.slotID, success => isDeleted = success),
            () => isDeleted != null));
        if (isDeleted == true)
        {
            // The stored cloud copy is given up only once the file itself is gone; after a failure
            // it stays.
            TavroPlatformCloudSaveDataMgr.core?.RemoveFromStorage(TavroPlatformSaveDataMgr.GetFileName(slot.slotIndex, slot.slotID));
            Tell("Notification/SaveDataDeleted", TavroAudioResources.ui_selectCue);
        }
        else
        {
            Log.Error("Delete Data Failed!!");
            Tell("Notification/DeleteFailed", TavroAudioResources.ui_invalidCue);
        }
    }

    /// <summary>Waits under a dialog, does the work, and reads the list again.</summary>
    private IEnumerator<Wait> IEWork(float before, Action start, Func<bool> isDone)
    {
        // Stays set when this ends. Both callers follow with Tell, which takes over the lock.
        IsLoading = true;
        var waiting = TavroDialogController.core!.AddDialog(TavroDialog.DialogType.Wait, "General/PleaseWait", player);
        yield return Wait.Seconds(before);
        // The work may answer before start returns, because isDone looks at a kept result and not
        // at an event.
        start();
        yield return Wait.Until(isDone);
        // The list is read again after failures too, so it shows what the disk holds before the
        // message comes.
        yield return Wait.For(IEReadFiles());
        yield return Wait.Seconds(BeforeResult);
        if (waiting != null)
            TavroDialogController.core!.RemoveDialog(waiting);
        Area.Item.Activate();
    }
}
