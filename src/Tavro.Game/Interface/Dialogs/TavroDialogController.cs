using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The one stack of dialogs. It belongs to the player who is asked; when a dialog goes, the focus returns to what lay beneath.</summary>
public sealed class TavroDialogController : TavroCore<TavroDialogController>
{
    private const float PopIn = 0.8f, FadeIn = 0.25f;

    private readonly List<(TavroDialog Dialog, TavroGamePadUISelectionItem? Beneath)> _active = [];
    private readonly TavroGamePadUIHintGroup _hints = new() { At = At.Bottom, Pos = new(0, 72), Skin = Theme.Note, Pad = new(24, 10) };
    private Widget _shade = null!;
    private Screen _screen = null!;
    private long _closedAt;

    protected override bool FirstStays => true;

    public Signal OnActive { get; } = new();
    public Signal OnDeactive { get; } = new();

    /// <summary>Who is asked now.</summary>
    public TavroPlayer? interactablePlayer { get => field.Live(); private set; }

    public bool IsActive => _active.Count > 0;

    public bool IsTimeStopped => _active.Exists(static entry => entry.Dialog.StopsTime);

    /// <summary>Open now, or still when this step began.</summary>
    public bool WasActive => IsActive || _closedAt == Clock.Steps;

    public TavroDialog? GetCurrentActiveDialog() => _active.Count > 0 ? _active[^1].Dialog : null;

    protected override void OnWake()
    {
        base.OnWake();
        if (!IsCore)
            return;
        _shade = new Widget { At = At.Fill, Skin = UIKit.Shade, CatchesPointer = true };
        _screen = new Screen { Order = UIKit.DialogOrder, Active = false, Children = { _shade } };
        Object.Add(new WidgetView(_screen));
        _screen.Active = false;
    }

    /// <summary>Null when another player is being asked: then nothing is shown, and no answer comes.</summary>
    /// <param name="text">The term of what it says.</param>
    /// <param name="stopsTime">The world waits for the answer.</param>
    /// <param name="middle">A question may have a third answer.</param>
    public TavroDialog? AddDialog(
        TavroDialog.DialogType type, string text, TavroPlayer? player = null, TavroDialog.Answer left = default, TavroDialog.Answer right = default,
        TavroDialog.ButtonSelectionMode first = TavroDialog.ButtonSelectionMode.Left, bool stopsTime = false, TavroDialog.Answer middle = default)
    {
        if (IsActive && player != null && interactablePlayer is { } owner && owner != player)
            return null;
        interactablePlayer = player ?? interactablePlayer ?? TavroPlayer.First;

        if (!IsActive)
        {
            _screen.Active = true;
            _shade.Alpha = 0;
            _shade.FadeTo(1, FadeIn).InRealTime();
        }
        var focus = interactablePlayer?.gamepadUISelectionMgr ?? TavroGamePadUISelectionMgr.core;
        var dialog = new TavroDialog(this, type, text, interactablePlayer, left, middle, right, first) { StopsTime = stopsTime };
        _active.Add((dialog, focus?.currentActiveItem));
        _screen.Children.Add(dialog.Root);
        dialog.Root.Scale = new(0.2f);
        dialog.Root.ScaleTo(1, PopIn).With(Ease.ElasticOut).InRealTime();
        TakeFocus();
        if (stopsTime)
            TavroGameData.StopTimeScale();
        OnActive.Raise();
        return dialog;
    }

    public void RemoveCurrentDialog()
    {
        if (GetCurrentActiveDialog() is { } dialog)
            RemoveDialog(dialog);
    }

    public void RemoveDialog(TavroDialog dialog)
    {
        int index = _active.FindIndex(entry => entry.Dialog == dialog);
        if (index < 0)
            return;
        var beneath = _active[index].Beneath;
        _active.RemoveAt(index);
        _screen.Children.Remove(dialog.Root);
        _closedAt = Clock.Steps;
        if (dialog.StopsTime)
            TavroGameData.ResetTimeScale();
        if (IsActive)
        {
            if (index == _active.Count)
                TakeFocus();
            else
                _active[index] = _active[index] with { Beneath = beneath };      // one further down has gone
            return;
        }
        var focus = interactablePlayer?.gamepadUISelectionMgr ?? TavroGamePadUISelectionMgr.core;
        focus?.SetActiveItem(null);
        beneath?.Activate(beneath.parentItem);
        interactablePlayer = null;
        _screen.Active = false;
        OnDeactive.Raise();
    }

    public void RemoveAllDialog()
    {
        while (GetCurrentActiveDialog() is { } dialog)
            RemoveDialog(dialog);
    }

    /// <summary>Whatever is asked is answered with no: nobody is there any more to answer it.</summary>
    /// <param name="asked">Only what he is asked, and not what just has to be waited for.</param>
    public void RefuseAll(TavroPlayer? asked = null)
    {
        while (GetCurrentActiveDialog() is { } question && (asked == null || interactablePlayer == asked && question.dialogType != TavroDialog.DialogType.Wait))
        {
            question.GoBack();
            RemoveDialog(question);
        }
    }

    private void TakeFocus()
    {
        var dialog = GetCurrentActiveDialog()!;
        (interactablePlayer?.gamepadUISelectionMgr ?? TavroGamePadUISelectionMgr.core)?.SetActiveItem(null);
        dialog.TakeFocus();
        // Right below it: at the edge of the picture they would lie on what a shopkeeper says.
        dialog.Root.Children.Add(_hints);
        _hints.Active = dialog.dialogType != TavroDialog.DialogType.Wait && !MobileUIController.inMobileMode;
        if (dialog.dialogType == TavroDialog.DialogType.Confirm)
            _hints.Show(interactablePlayer, ("Select", "Select"), ("Cancel", "BackClose"));
        else
            _hints.Show(interactablePlayer, ("OK", "Select"));
    }
}
