using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What the players can answer, one below the other. The one who began the scene chooses.</summary>
public sealed class TavroFlow_MenuOptionsDialog : TavroUIBehaviour
{
    public const int Rows = 6;

    private const float FadeIn = 0.15f;

    /// <summary>At the right end of the box in which people talk: whoever chooses stands in the middle of the picture.</summary>
    private readonly ChoiceArea _items = new() { FollowsPointer = true, Gap = 10, Margin = new(0, 0, 6, 0) };
    private readonly Column _place = new();

    /// <summary>Where no box of a talk says it: which key answers.</summary>
    private readonly TavroGamePadUIHintItem _hint = new(isOverWorld: true) { At = At.Bottom, Pos = new(0, -70) };
    private Action<int>? _chosen;

    public static TavroFlow_MenuOptionsDialog? core { get => field.Live(); private set; }

    public bool IsActive => _chosen != null;

    /// <summary>There is nothing to choose: whatever turns a page gives the answer, and so does a click beside it.</summary>
    public bool HasOneAnswer => IsActive && _items.Children.Count == 1;

    protected override Widget Layout() => new Screen
    {
        Order = UIKit.CoverOrder + 4,
        Children = { new AtEdge(EdgePiece.Answers) { Children = { _place } }, new MobileSafeArea { Children = { _hint } } },
    };

    protected override void OnWake()
    {
        base.OnWake();
        _place.Children.Add(_items);
        core = this;
        TavroWorldNews.SceneOver.Add(this, Close);
        Root.Active = false;
        _items.Item.confirmsWithInteract = true;
    }

    /// <summary>Answers that find no row are left out, and one that does not exist is not chosen beforehand: both are said in the log.</summary>
    public void Open(TavroPlayer player, IReadOnlyList<string> options, int defaultSelectionIndex, Action<int> chosen)
    {
        if (options.Count > Rows)
            Log.Warn($"There are {options.Count} answers and {Rows} rows for them.");
        int count = Math.Min(options.Count, Rows), first = Math.Clamp(defaultSelectionIndex, 0, count - 1);
        if (first != defaultSelectionIndex)
            Log.Warn($"There is no answer {defaultSelectionIndex} to begin with.");
        _items.Children.Clear();
        for (int i = 0; i < count; i++)
        {
            int index = i;
            _items.Children.Add(TalkBox.MakeAnswer(options[i], () => Choose(player, index)));
        }
        bool isCutscene = TavroUICutscene.core is { IsActive: true }, isInTalk = !isCutscene && TavroUISayDialog.core is { Root.Active: true };
        _items.Self = isCutscene ? Place.Center : Place.End;
        _chosen = chosen;
        if (isInTalk)
            _hint.Disable();
        else
            _hint.Enable(player, "General/Select", "Select");
        Root.Active = true;
        Root.Alpha = 0;
        FitWidth();
        Root.FadeTo(1, FadeIn).InRealTime();
        _items.Open(player, (Choice)_items.Children[first]);
    }

    protected override void OnUpdate() => FitWidth();

    private void FitWidth() => _place.W = TalkBox.WidthIn(Root.Rect.W);

    public void GiveOnlyAnswer(TavroPlayer player)
    {
        if (HasOneAnswer)
            Choose(player, 0);
    }

    private void Choose(TavroPlayer player, int index)
    {
        if (_chosen is not { } chosen)
            return;
        Close();
        player.gamepadUISelectionMgr.SetActiveItem(null);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        chosen(index);
    }

    /// <summary>Takes the answers away: nobody is asked any more.</summary>
    public void Close()
    {
        if (!IsActive)
            return;
        _chosen = null;
        Root.Active = false;
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player.gamepadUISelectionMgr.currentActiveItem == _items.Item)
                player.gamepadUISelectionMgr.SetActiveItem(null);
    }
}
