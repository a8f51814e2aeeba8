using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The plate over the thing that a player's keys mean: what he can do with it, and with which of them.</summary>
public sealed class TavroIslandObjectActionSelectorUIItem : TavroUIBehaviour
{
    private const float PopIn = 0.18f;

    private readonly TavroGamePadUIHintItem[] _hints = [new(), new(), new(), new()];
    private readonly Column _plate = new() { Gap = 4, Pivot = new(0.5f, 1), Active = false };
    private TavroPlayer _player = null!;
    private TavroIslandObjectActionSelector _selector = null!;
    private TavroObjectFollowTarget _follower = null!;
    private TavroInteractableObject? _shown;

    protected override Widget Layout()
    {
        _plate.Children.Add(_hints);
        return new Screen { Order = UIKit.WorldOrder, Children = { _plate } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        _player = Get<TavroPlayer>();
        _selector = Get<TavroIslandObjectActionSelector>();
        _follower = Object.Add(new ReadableFollower(_plate));
    }

    protected override void OnUpdate()
    {
        if (_shown != _selector.Target)
        {
            _shown = _selector.Target;
            _follower.target = _shown?.Object;
            _follower.offset = new(0, _shown?.PromptHeight ?? 0, 0);
            if (_shown != null)
                PopUp();
        }
        ShowActions(_selector.Actions);
        MakeRoom();
    }

    private void PopUp()
    {
        _plate.Alpha = 0;
        _plate.Scale = new(0.8f);
        _plate.FadeTo(1, PopIn);
        _plate.ScaleTo(1, PopIn).With(Ease.BackOut);
    }

    private void ShowActions(IReadOnlyList<TavroIslandObjectUIKeyAction> actions)
    {
        _plate.Active = actions.Count > 0 && TavroMainController.core is { IsGameStaticUIShown: true };
        for (int i = 0; i < _hints.Length; i++)
            if (i >= actions.Count)
                _hints[i].Disable();
            else if (actions[i].IsFor(_player))
                _hints[i].Enable(_player, actions[i].Label, TavroIslandObjectActionSelector.KeyOf(actions[i]));
            else
                _hints[i].LeaveTo(actions[i].TakenBy ?? TavroPlayer.First!, actions[i].Label);
        // What a finger touches is a button already, and needs no plate around it.
        bool isTouched = Array.TrueForAll(_hints, static hint => !hint.Active || hint.Skin != null);
        _plate.Skin = isTouched ? null : Theme.Note;
        _plate.Pad = isTouched ? default : new(14, 6, 18, 8);
    }

    /// <summary>What two players can do with one thing, or with two that are close together, stands side by side.</summary>
    private void MakeRoom()
    {
        const float gap = 3, same = 40;
        float aside = 0.5f;
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player != _player && player.Find<TavroIslandObjectActionSelectorUIItem>()?._plate is { Active: true } other)
            {
                var way = other.Pos - _plate.Pos;
                if (MathF.Abs(way.X) >= (other.Rect.W + _plate.Rect.W) / 2 || way.Y <= -_plate.Rect.H || way.Y >= other.Rect.H)
                    continue;
                // They part in the middle between their places: faces may have sent them to different ones.
                bool isLeft = MathF.Abs(way.X) < same ? _player.PlayerIndex == 0 : way.X > 0;
                float width = MathF.Max(1, _plate.Rect.W);
                aside = isLeft ? 1 - (way.X / 2 - gap) / width : -(way.X / 2 + gap) / width;
            }
        _plate.Pivot = new(aside, 1);
    }
}
