using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A question or a message over everything else.</summary>
public sealed class TavroDialog
{
    public enum DialogType
    {
        /// <summary>Stays until the one who opened it takes it away.</summary>
        Wait,
        Ok,
        Confirm,
    }

    public enum ButtonSelectionMode { Left, Right }

    /// <summary>The term of its label, and what it does once.</summary>
    public readonly record struct Answer(string Label, Action? Callback = null);

    private readonly TavroDialogController _controller;
    private readonly TavroGamePadUISelectionItem[] _buttons;
    private readonly TavroGamePadUISelectionItem? _first;
    private Answer _left, _right;

    internal TavroDialog(TavroDialogController controller, DialogType type, string text, TavroPlayer? player, Answer left, Answer right, ButtonSelectionMode first)
    {
        (_controller, dialogType, interactablePlayer, _left, _right) = (controller, type, player, left, right);
        var buttons = new Row { Gap = 20 };
        _buttons = type switch
        {
            DialogType.Wait => [],
            DialogType.Ok => [MakeButton(buttons, left.Label, CallLeftCallback, Theme.ButtonGood)],
            DialogType.Confirm => [MakeButton(buttons, left.Label, CallLeftCallback, Theme.ButtonGood), MakeButton(buttons, right.Label, CallRightCallback, Theme.Button)],
        };
        TavroGamePadUIAutoGridMapping.AutoMapConnection(_buttons, Math.Max(1, _buttons.Length));
        _first = _buttons.Length == 0 ? null : _buttons[first == ButtonSelectionMode.Right ? ^1 : 0];
        if (_buttons.Length == 0)
            buttons.Children.Add(new WaitingDots { Grow = 1 });
        Root = new Column
        {
            At = At.Center, W = 660, Skin = Theme.Window, Pad = new(52, 46, 52, 42), Gap = 30, CatchesPointer = true,
            Children = { new Label(text, 28) { Wrap = true, Align = Align.Center, Weight = Weight.Bold }, buttons },
        };
    }

    public DialogType dialogType { get; }
    public TavroPlayer? interactablePlayer { get; }
    public Widget Root { get; }

    /// <summary>Takes the dialog away first: what follows may open another one.</summary>
    public void CallLeftCallback() => Call(ref _left);
    public void CallRightCallback() => Call(ref _right);

    /// <summary>What the back key answers.</summary>
    public void GoBack()
    {
        if (dialogType == DialogType.Ok)
            CallLeftCallback();
        else if (dialogType == DialogType.Confirm)
            CallRightCallback();
    }

    internal void TakeFocus()
    {
        foreach (var button in _buttons)
            button.player = interactablePlayer;
        _first?.Activate();
    }

    private void Call(ref Answer answer)
    {
        var callback = answer.Callback;
        answer = answer with { Callback = null };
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

/// <summary>Three dots that hop one after the other.</summary>
public sealed class WaitingDots : Widget
{
    public WaitingDots() => H = 46;

    protected override void OnDraw(in Transform2D at)
    {
        for (int i = 0; i < 3; i++)
        {
            float hop = MathF.Max(0, MathF.Sin(Interface.Time * 5 - i * 0.7f)) * 14;
            Canvas.Box(at, new(Rect.Center.X - 40 + i * 32, Rect.Bottom - 22 - hop, 16, 16), 8, Theme.Honey, Theme.HoneyDeep, border: 2, edge: Theme.WoodDark);
        }
    }
}

/// <summary>The one stack of dialogs. It belongs to the player who is asked; when a dialog goes, the focus returns to what lay beneath.</summary>
public sealed class TavroDialogController : TavroCore<TavroDialogController>
{
    private const float PopIn = 0.8f, FadeIn = 0.25f;

    private readonly List<(TavroDialog Dialog, TavroGamePadUISelectionItem? Beneath)> _active = [];
    private readonly TavroGamePadUIHintGroup _hints = new() { At = At.Bottom, Pos = new(0, -46), Skin = Theme.Note, Pad = new(24, 10) };
    private Widget _shade = null!;
    private Screen _screen = null!;
    private long _closedAt;

    protected override bool FirstStays => true;

    public Signal OnActive { get; } = new();
    public Signal OnDeactive { get; } = new();

    /// <summary>Who is asked now.</summary>
    public TavroPlayer? interactablePlayer { get => field.Live(); private set; }

    public bool IsActive => _active.Count > 0;

    /// <summary>Open now, or still when this step began.</summary>
    public bool WasActive => IsActive || _closedAt == Clock.Steps;

    public TavroDialog? GetCurrentActiveDialog() => _active.Count > 0 ? _active[^1].Dialog : null;

    protected override void OnWake()
    {
        base.OnWake();
        if (!IsCore)
            return;
        _shade = new Widget { At = At.Fill, Skin = UIKit.Shade, CatchesPointer = true };
        _screen = new Screen { Order = UIKit.DialogOrder, Active = false, Children = { _shade, _hints } };
        Object.Add(new WidgetView(_screen));
        _screen.Active = false;
    }

    /// <summary>Null when another player is being asked: then nothing is shown, and no answer comes.</summary>
    /// <param name="text">The term of what it says.</param>
    public TavroDialog? AddDialog(TavroDialog.DialogType type, string text, TavroPlayer? player = null, TavroDialog.Answer left = default, TavroDialog.Answer right = default,
        TavroDialog.ButtonSelectionMode first = TavroDialog.ButtonSelectionMode.Left)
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
        var dialog = new TavroDialog(this, type, text, interactablePlayer, left, right, first);
        _active.Add((dialog, focus?.currentActiveItem));
        _screen.Children.Add(dialog.Root);
        dialog.Root.Scale = new(0.2f);
        dialog.Root.ScaleTo(1, PopIn).With(Ease.ElasticOut).InRealTime();
        TakeFocus();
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

    private void TakeFocus()
    {
        var dialog = GetCurrentActiveDialog()!;
        (interactablePlayer?.gamepadUISelectionMgr ?? TavroGamePadUISelectionMgr.core)?.SetActiveItem(null);
        dialog.TakeFocus();
        _hints.Active = dialog.dialogType != TavroDialog.DialogType.Wait;
        if (dialog.dialogType == TavroDialog.DialogType.Confirm)
            _hints.Show(interactablePlayer, ("Confirm", "Select"), ("Cancel", "BackClose"));
        else
            _hints.Show(interactablePlayer, ("OK", "Select"));
    }
}
