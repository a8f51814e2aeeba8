/*
 * Keeps one DialogWindow for each open dialog, driven by the controller's OnActive and OnDeactive.
 * Show adds a window on top and gives it the focus; Hide takes one out and passes the focus down,
 * or back to the item that had it before the first dialog. The shade and the hints are shared by
 * all windows.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Shows the dialogs that are open, and gives the newest the focus; when one goes, the focus returns to what lay beneath.</summary>
public sealed class TavroDialogDisplay : TavroUIBehaviour
{
    private const float PopIn = 0.8f, FadeIn = 0.25f;

    /// <summary>The newest last.</summary>
    private readonly List<DialogWindow> _windows = [];
    /// <summary>
    /// A single group, added to whichever window gets the focus.
    /// </summary>
    private readonly TavroGamePadUIHintGroup _hints = new() { At = At.Bottom, Pos = new(0, 72), Skin = Theme.Note, Pad = new(24, 10) };
    private readonly Widget _shade = new() { At = At.Fill, Skin = Theme.Shade, CatchesPointer = true };

    protected override Widget Layout() => new Screen { Order = UIKit.DialogOrder, Active = false, Children = { _shade } };

    protected override void OnWake()
    {
        base.OnWake();
        Root.Active = false;
        var dialogs = Get<TavroDialogController>();
        dialogs.OnActive.Add(this, Show);
        dialogs.OnDeactive.Add(this, Hide);
    }

    private void Show(TavroDialog dialog)
    {
        // Only the first window fades the shade in; later ones open over a shade that is already
        // there.
        if (_windows.Count == 0)
        {
            Root.Active = true;
            _shade.Alpha = 0;
            _shade.FadeTo(1, FadeIn).InRealTime();
        }
        // The focused item must be read now, since TakeFocus below clears it.
        var window = new DialogWindow(dialog, FocusOf(dialog)?.currentActiveItem);
        _windows.Add(window);
        Root.Children.Add(window);
        window.Scale = new(0.2f);
        window.ScaleTo(1, PopIn).With(Ease.ElasticOut).InRealTime();
        TakeFocus();
    }

    private void Hide(TavroDialog dialog)
    {
        // Expects a dialog that was shown before; an unknown one gives -1, and the indexing
        // throws.
        int index = _windows.FindIndex(window => window.Dialog == dialog);
        var beneath = _windows[index].Beneath;
        Root.Children.Remove(_windows[index]);
        _windows.RemoveAt(index);
        // With A, B and C open, B's going leaves C at index 1. C remembered an item in B, so it
        // inherits what B remembered, and the focus stays where it is.
        if (index < _windows.Count)
            _windows[index].Beneath = beneath;      // one further down has gone
        else if (_windows.Count > 0)
            TakeFocus();
        else
        {
            FocusOf(dialog)?.SetActiveItem(null);
            beneath?.Activate(beneath.parentItem);
            Root.Active = false;
        }
    }

    private void TakeFocus()
    {
        var window = _windows[^1];
        var dialog = window.Dialog;
        // The old item is let go before the window activates one of its own.
        FocusOf(dialog)?.SetActiveItem(null);
        window.TakeFocus();
        // Right below it: at the edge of the picture they would lie on what a shopkeeper says.
        window.Children.Add(_hints);
        // There is nothing to press while waiting, and no key hints are shown in mobile mode.
        _hints.Active = dialog.dialogType != TavroDialog.DialogType.Wait && !MobileUIController.inMobileMode;
        if (dialog.dialogType == TavroDialog.DialogType.Confirm)
            _hints.Show(dialog.interactablePlayer, ("Select", "Select"), ("Cancel", "BackClose"));
        else
            _hints.Show(dialog.interactablePlayer, ("OK", "Select"));
    }

    /// <summary>
    /// Falls back to the shared selection manager when the dialog has no live player.
    /// </summary>
    private static TavroGamePadUISelectionMgr? FocusOf(TavroDialog dialog) =>
        dialog.interactablePlayer.Live()?.gamepadUISelectionMgr ?? TavroGamePadUISelectionMgr.core;
}
