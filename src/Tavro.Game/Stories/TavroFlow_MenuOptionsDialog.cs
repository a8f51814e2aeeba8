/*
 * Shows up to six answers and reports the index of the chosen one through a callback. Open fills
 * the rows and keeps the callback; a pressed row goes through Choose, which closes the list and
 * then calls it, while Close alone drops the question unanswered. The kept callback is also the
 * sign that a question is open, and as long as it is, TavroFlow_DialogueInput turns no page.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What the players can answer, one below the other. The one who began the scene chooses.</summary>
public sealed class TavroFlow_MenuOptionsDialog : TavroUIBehaviour
{
    public const int Rows = 6;

    private const float FadeIn = 0.15f, AboveTalk = -292, AboveLine = -340, BelowLine = -130;

    private readonly ChoiceArea _items = new() { FollowsPointer = true, At = At.Bottom, Gap = 10 };
    private Action<int>? _chosen;

    public static TavroFlow_MenuOptionsDialog? core { get => field.Live(); private set; }

    public bool IsActive => _chosen != null;

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder + 4, Children = { new MobileSafeArea { Children = { _items } } } };

    protected override void OnWake()
    {
        base.OnWake();
        (core, Root.Active, _items.Item.confirmsWithInteract) = (this, false, true);
    }

    /// <summary>Answers that find no row are left out, and one that does not exist is not chosen beforehand: both are said in the log.</summary>
    public void Open(TavroPlayer player, IReadOnlyList<string> options, int defaultSelectionIndex, Action<int> chosen)
    {
        if (options.Count > Rows)
            Log.Warn($"There are {options.Count} answers and {Rows} rows for them.");
        // With 8 answers and a default of 7, count is 6 and first is 5. There must be at least one
        // answer, or Clamp throws.
        int count = Math.Min(options.Count, Rows), first = Math.Clamp(defaultSelectionIndex, 0, count - 1);
        if (first != defaultSelectionIndex)
            Log.Warn($"There is no answer {defaultSelectionIndex} to begin with.");
        _items.Children.Clear();
        for (int i = 0; i < count; i++)
        {
            // A copy for each row: the lambdas would otherwise share i and all report its final
            // value.
            int index = i;
            _items.Children.Add(TalkBox.MakeAnswer(options[i], () => Choose(player, index)));
        }
        _items.Pos.Y = TavroUICutscene.core is not { IsActive: true } cutscene ? AboveTalk : cutscene.UsesBottomDialog ? AboveLine : BelowLine;
        (_chosen, Root.Active, Root.Alpha) = (chosen, true, 0);
        Root.FadeTo(1, FadeIn).InRealTime();
        _items.Open(player, (Choice)_items.Children[first]);
    }

    private void Choose(TavroPlayer player, int index)
    {
        if (_chosen is not { } chosen)
            return;
        // Closed before the callback runs, so that an answer which opens the next question does
        // not have it closed again.
        Close();
        player.gamepadUISelectionMgr.SetActiveItem(null);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        chosen(index);
    }

    /// <summary>Nobody is asked any more.</summary>
    public void Close()
    {
        if (!IsActive)
            return;
        (_chosen, Root.Active) = (null, false);
        // Only a selection that still rests on this list is cleared; one in another menu stays.
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player.gamepadUISelectionMgr.currentActiveItem == _items.Item)
                player.gamepadUISelectionMgr.SetActiveItem(null);
    }
}
