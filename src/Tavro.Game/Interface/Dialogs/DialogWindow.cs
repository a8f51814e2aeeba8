/*
 * Builds the window for one dialog: its text above a row with one button per answer, or waiting
 * dots when there are none. A pressed button hands its index to the dialog's Choose.
 * TavroDialogDisplay creates the window, puts it on the screen and calls TakeFocus when it is the
 * newest.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What one sees of a dialog: its words, and a button for each answer.</summary>
internal sealed class DialogWindow : Widget
{
    private readonly TavroGamePadUISelectionItem[] _buttons;

    public DialogWindow(TavroDialog dialog, TavroGamePadUISelectionItem? beneath)
    {
        (At, Dialog, Beneath) = (At.Center, dialog, beneath);
        var row = new Row { Gap = 20 };
        // LooksOf reads Dialog, so Dialog has to be assigned before the buttons are made.
        _buttons = [.. dialog.Answers.Select((answer, index) => MakeButton(row, answer.Label, () => dialog.Choose(index), LooksOf(index)))];
        // Three answers pass 3 here; none pass 1, never 0.
        TavroGamePadUIAutoGridMapping.AutoMapConnection(_buttons, Math.Max(1, _buttons.Length));
        if (_buttons.Length == 0)
            row.Children.Add(new WaitingDots { Grow = 1 });
        Children.Add(new Column
        {
            At = At.Top, W = _buttons.Length > 2 ? 940 : 660, Skin = Theme.Window, Pad = new(52, 46, 52, 42), Gap = 30, CatchesPointer = true,
            Children = { new Label(dialog.Text, 28) { Wrap = true, Align = Align.Center, Weight = Weight.Bold }, row },
        });
    }

    public TavroDialog Dialog { get; }

    /// <summary>Where the focus was when it came.</summary>
    public TavroGamePadUISelectionItem? Beneath { get; set; }

    /// <summary>"No" is the last of several answers.</summary>
    private Skin LooksOf(int answer) => answer > 0 && answer == Dialog.Answers.Count - 1 ? Theme.Button : Theme.ButtonGood;

    internal void TakeFocus()
    {
        // The player is handed over with the focus, before a button is activated, not when the
        // button is made.
        foreach (var button in _buttons)
            button.player = Dialog.interactablePlayer;
        // Without answers there is nothing to activate, and both indexes would throw on the empty
        // array.
        if (_buttons.Length > 0)
            _buttons[Dialog.First == TavroDialog.ButtonSelectionMode.Right ? ^1 : 0].Activate();
    }

    private static TavroGamePadUISelectionItem MakeButton(Widget row, string label, Action act, Skin skin)
    {
        var button = new Button(label, font: 26) { Grow = 1, Skin = skin };
        row.Children.Add(button);
        return new(button)
        {
            OnActionDownTriggered = _ =>
            {
                act();
                return false;
            },
            OnChangeItemTriggered = _ => TavroAudioResources.Play(TavroAudioResources.ui_hoverItemCue),
        };
    }
}
