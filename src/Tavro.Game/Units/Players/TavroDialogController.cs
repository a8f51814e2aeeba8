using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The one stack of dialogs. It belongs to the player who is asked.</summary>
public sealed class TavroDialogController : TavroCore<TavroDialogController>
{
    private readonly List<TavroDialog> _active = [];
    private long _closedAt;

    protected override bool FirstStays => true;

    /// <summary>This one lies over all others now.</summary>
    public Signal<TavroDialog> OnActive { get; } = new();

    /// <summary>This one has gone, from wherever it lay.</summary>
    public Signal<TavroDialog> OnDeactive { get; } = new();

    /// <summary>Who is asked now.</summary>
    public TavroPlayer? interactablePlayer { get => field.Live(); private set; }

    public bool IsActive => _active.Count > 0;

    /// <summary>Both players' hands are tied until it is answered, so the world waits too. At the title there is nobody to wait for.</summary>
    public bool IsTimeStopped => IsActive && TavroMainController.core != null;

    /// <summary>Open now, or still when this step began.</summary>
    public bool WasActive => IsActive || _closedAt == Clock.Steps;

    public TavroDialog? GetCurrentActiveDialog() => IsActive ? _active[^1] : null;

    /// <summary>Null when another player is being asked: then nothing is shown, and no answer comes.</summary>
    /// <param name="text">The term of what it says.</param>
    /// <param name="middle">A question may have a third answer.</param>
    public TavroDialog? AddDialog(
        TavroDialog.DialogType type, string text, TavroPlayer? player = null, TavroDialog.Answer left = default, TavroDialog.Answer right = default,
        TavroDialog.ButtonSelectionMode first = TavroDialog.ButtonSelectionMode.Left, TavroDialog.Answer middle = default)
    {
        if (IsActive && player != null && interactablePlayer is { } owner && owner != player)
            return null;
        interactablePlayer = player ?? interactablePlayer ?? TavroPlayer.First;
        var dialog = new TavroDialog(this, type, text, interactablePlayer, left, middle, right) { First = first };
        _active.Add(dialog);
        if (IsTimeStopped)
            TavroGameData.StopTimeScale();
        OnActive.Raise(dialog);
        return dialog;
    }

    public void RemoveCurrentDialog()
    {
        if (GetCurrentActiveDialog() is { } dialog)
            RemoveDialog(dialog);
    }

    public void RemoveDialog(TavroDialog dialog)
    {
        if (!_active.Remove(dialog))
            return;
        _closedAt = Clock.Steps;
        TavroGameData.ResetTimeScale();
        OnDeactive.Raise(dialog);
        if (!IsActive)
            interactablePlayer = null;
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
}
