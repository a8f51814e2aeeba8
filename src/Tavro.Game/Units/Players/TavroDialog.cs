namespace Tavro.Game;

/// <summary>A question or a message over everything else: what it says, who answers, and what each answer does.</summary>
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
    public readonly record struct Answer(string Label, Action? Callback = null)
    {
        /// <summary>Leaves everything as it is, and sounds like it.</summary>
        public static Answer No(string label = "General/Cancel") => new(label, static () => TavroAudioResources.Play(TavroAudioResources.ui_cancelCue));
    }

    private readonly TavroDialogController _controller;
    private bool _isAnswered;

    internal TavroDialog(TavroDialogController controller, DialogType type, string text, TavroPlayer? player, Answer left, Answer middle, Answer right)
    {
        (_controller, dialogType, Text, interactablePlayer) = (controller, type, text, player);
        Answers = type switch
        {
            DialogType.Wait => [],
            DialogType.Ok => [left],
            DialogType.Confirm => middle.Callback == null ? [left, right] : [left, middle, right],
        };
    }

    public DialogType dialogType { get; }

    /// <summary>The term of what it says.</summary>
    public string Text { get; }

    public TavroPlayer? interactablePlayer { get; }

    /// <summary>From left to right.</summary>
    public IReadOnlyList<Answer> Answers { get; }

    /// <summary>Which answer he is at before he has moved.</summary>
    public ButtonSelectionMode First { get; init; }

    public void CallLeftCallback() => Choose(0);
    public void CallRightCallback() => Choose(Answers.Count - 1);

    /// <summary>What the back key answers.</summary>
    public void GoBack() => CallRightCallback();

    /// <summary>Takes the dialog away first: what follows may open another one.</summary>
    public void Choose(int answer)
    {
        if (_isAnswered || answer < 0 || answer >= Answers.Count)
            return;
        _isAnswered = true;
        _controller.RemoveDialog(this);
        Answers[answer].Callback?.Invoke();
    }
}
