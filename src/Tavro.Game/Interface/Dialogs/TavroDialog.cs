/*
 * Builds a dialog's widgets with up to three buttons and turns a press or the back key into the
 * matching callback. TavroDialogController creates it, shows Root, keeps it on its stack and calls
 * TakeFocus when it lies on top. Each answer runs through Call, which uses up the callback, has
 * the controller remove the dialog and only then invokes what was asked for.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A question or a message over everything else.</summary>
public sealed class TavroDialog
{
    public enum DialogType
    {
        /// <summary>Stays until the one who opened it takes it away.</summary>
        Wait,
        /// <summary>
        /// One button, made from the left answer.
        /// </summary>
        Ok,
        /// <summary>
        /// Left and right buttons, with the middle one between them only if its answer has a
        /// callback.
        /// </summary>
        Confirm,
    }

    public enum ButtonSelectionMode { Left, Right }

    /// <summary>The term of its label, and what it does once.</summary>
    public readonly record struct Answer(string Label, Action? Callback = null);

    private readonly TavroDialogController _controller;
    private readonly TavroGamePadUISelectionItem[] _buttons;
    /// <summary>
    /// Null for Wait, which has no buttons.
    /// </summary>
    private readonly TavroGamePadUISelectionItem? _first;
    /// <summary>
    /// Not readonly, because Call empties the callback of the answer it gets by reference.
    /// </summary>
    private Answer _left, _middle, _right;

    internal TavroDialog(
        TavroDialogController controller, DialogType type, string text, TavroPlayer? player,
        Answer left, Answer middle, Answer right, ButtonSelectionMode first)
    {
        (_controller, dialogType, interactablePlayer, _left, _middle, _right) = (controller, type, player, left, middle, right);
        var buttons = new Row { Gap = 20 };
        // Labels come from the parameters, but the actions go through the fields: Call has to
        // empty the stored answer, not a copy captured by the lambda.
        _buttons = type switch
        {
            DialogType.Wait => [],
            DialogType.Ok => [MakeButton(buttons, left.Label, CallLeftCallback, Theme.ButtonGood)],
            DialogType.Confirm =>
            [
                MakeButton(buttons, left.Label, CallLeftCallback, Theme.ButtonGood),
                .. middle.Callback == null ? [] : (TavroGamePadUISelectionItem[])[MakeButton(buttons, middle.Label, () => Call(ref _middle), Theme.ButtonGood)],
                MakeButton(buttons, right.Label, CallRightCallback, Theme.Button),
            ],
        };
        TavroGamePadUIAutoGridMapping.AutoMapConnection(_buttons, Math.Max(1, _buttons.Length));
        // With three buttons, Right picks index 2 and Left index 0; with a single button both are
        // the same.
        _first = _buttons.Length == 0 ? null : _buttons[first == ButtonSelectionMode.Right ? ^1 : 0];
        if (_buttons.Length == 0)
            buttons.Children.Add(new WaitingDots { Grow = 1 });
        var window = new Column
        {
            At = At.Top, W = _buttons.Length > 2 ? 860 : 660, Skin = Theme.Window, Pad = new(52, 46, 52, 42), Gap = 30, CatchesPointer = true,
            Children = { new Label(text, 28) { Wrap = true, Align = Align.Center, Weight = Weight.Bold }, buttons },
        };
        Root = new Widget { At = At.Center, Children = { window } };
    }

    public DialogType dialogType { get; }
    public TavroPlayer? interactablePlayer { get; }
    public Widget Root { get; }

    /// <summary>The world waits for the answer.</summary>
    public bool StopsTime { get; init; }

    /// <summary>Takes the dialog away first: what follows may open another one.</summary>
    public void CallLeftCallback() => Call(ref _left);
    public void CallRightCallback() => Call(ref _right);

    /// <summary>What the back key answers.</summary>
    public void GoBack()
    {
        // Ok has only its left answer, and Confirm treats the right one as no. Wait falls through,
        // so the back key does nothing to it.
        if (dialogType == DialogType.Ok)
            CallLeftCallback();
        else if (dialogType == DialogType.Confirm)
            CallRightCallback();
    }

    internal void TakeFocus()
    {
        // The buttons must know their player before the first is activated.
        foreach (var button in _buttons)
            button.player = interactablePlayer;
        _first?.Activate();
    }

    /// <summary>
    /// The callback is copied out and cleared before anything else runs, so a second press on the
    /// same answer invokes nothing.
    /// </summary>
    private void Call(ref Answer answer)
    {
        var callback = answer.Callback;
        answer = answer with { Callback = null };
        // Removal precedes the callback, so a dialog opened there does not land on top of this
        // one. A Wait dialog stays even when answered through CallLeftCallback, until its opener
        // removes it.
        if (dialogType != DialogType.Wait)
            _controller.RemoveDialog(this);
        callback?.Invoke();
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
