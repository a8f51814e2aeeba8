using Tavro.Engine;
using Tavro.Engine.UI;
using static Tavro.Game.TavroWorldNews;

namespace Tavro.Game;

/// <summary>Short messages that pile up, the newest first, and vanish by themselves. A new one comes every quarter of a second at most.</summary>
/// <param name="reader">The player they are for, 0 or 1; without one, they are for all.</param>
public sealed class TavroSmallPopupNotificationMgr(int? reader = null) : TavroUIBehaviour
{
    private const float Spacing = 0.25f, AppearAfter = 0.15f, FadeOut = 0.22f, Height = 58;

    /// <summary>How much of a line is read in a second, by somebody who is busy with something else. Its width says it in every script.</summary>
    private const float ReadPerSecond = 160;

    private readonly List<Notice> _requests = [];
    private readonly List<TavroSmallPopupListNotification> _shown = [];
    private readonly Stack<TavroSmallPopupListNotification> _idle = [];
    private readonly Routine _queue = new();
    private readonly Widget _pile = new();
    private TavroPlayer? _player;

    /// <summary>What all are told hangs from above and grows down. Each has his own in his corner, where it grows up.</summary>
    private readonly (At Corner, float Line) _growth = reader switch { null => (At.Top, 64), 0 => (At.BottomLeft, -66), _ => (At.BottomRight, -66) };

    protected override Widget Layout()
    {
        var place = reader is { } player ? new AtEdge(EdgePiece.News, player) : new AtEdge(EdgePiece.NewsForAll);
        place.Children.Add(_pile);
        return new Screen { Order = UIKit.NewsOrder, Children = { place } };
    }

    /// <summary>It hears what is meant for its player; without one, what is for all.</summary>
    protected override void OnWake()
    {
        base.OnWake();
        _player = Find<TavroPlayer>();
        TavroWorldNews.Told.Add(this, notice =>
        {
            if (notice.Player == _player)
                Show(notice);
        });
    }

    /// <summary>More of the same, or less of it again and again.</summary>
    private static bool Continues(in Notice one, in Notice other) =>
        one.Change != 0 && Math.Sign(one.Change) == Math.Sign(other.Change)
            && (one.Icon, one.Text, one.AdditionalIcon) == (other.Icon, other.Text, other.AdditionalIcon);

    private void Show(Notice notice)
    {
        if (_shown.Find(popup => popup.IsFresh && Continues(notice, popup.Told)) is { } shown)
        {
            shown.Show(notice with { Change = shown.Told.Change + notice.Change });
            TavroAudioResources.Play(notice.Cue);
            return;
        }
        int waiting = _requests.FindIndex(other => Continues(notice, other));
        if (waiting >= 0)
        {
            _requests[waiting] = notice with { Change = _requests[waiting].Change + notice.Change };
            return;
        }
        _requests.Add(notice);
        _queue.StartIfIdle(IEShowNext(), this, Phase.RealTime);
    }

    private IEnumerator<Wait> IEShowNext()
    {
        while (_requests.Count > 0)
        {
            // A scene gives everything at its beginning, in case it is broken off. Players hear of it when it is over, and not under the words.
            yield return Wait.Until(TavroGameData.IsTimeForNews);
            var request = _requests[0];
            _requests.RemoveAt(0);
            var popup = _idle.TryPop(out var idle) ? idle : new TavroSmallPopupListNotification();
            popup.Show(request);
            popup.At = _growth.Corner;
            popup.Pos = default;
            popup.Alpha = 0;
            _pile.Children.Add(popup);
            TavroAudioResources.Play(request.Cue);

            _shown.Insert(0, popup);
            for (int i = 1; i < _shown.Count; i++)
                _shown[i].MoveTo(new(0, _growth.Line * i), Spacing).InRealTime();
            Routine.Run(IELive(popup, request.AnimatesIcon), this, Phase.RealTime);
            yield return Wait.Seconds(Spacing);
        }
    }

    private IEnumerator<Wait> IELive(TavroSmallPopupListNotification popup, bool animateIcon)
    {
        yield return Wait.Seconds(AppearAfter);
        popup.Alpha = 1;
        if (animateIcon)
            popup.SwellIcon();
        while (popup.IsFresh)
        {
            yield return Wait.Frame;
            if (TavroGameData.IsTimeForNews())
                popup.Left -= Clock.RealDelta;
        }
        popup.FadeTo(0, FadeOut).InRealTime();
        yield return Wait.Seconds(FadeOut);
        _pile.Children.Remove(popup);
        _shown.Remove(popup);
        _idle.Push(popup);
    }

    /// <summary>What a scene interrupts is read to its end when that is over: in between it would lie on the faces.</summary>
    protected override void OnUpdate()
    {
        // The newest for all hangs still. A pile that grows finds no room below what an errand pays, and would go back under it.
        _pile.H = reader == null ? Height : Height + MathF.Abs(_growth.Line) * Math.Max(0, _shown.Count - 1);
        _pile.Alpha = TavroGameData.IsTimeForNews() ? 1 : 0;
    }

    private sealed class TavroSmallPopupListNotification : Row
    {
        private readonly IconView _icon = new() { Size = new(42) }, _additional = new() { Size = new(34) };
        private readonly Label _text = UIKit.Bold("");

        public TavroSmallPopupListNotification()
        {
            (Skin, Pad, Gap, H) = (Theme.Note, new(14, 4, 22, 5), 10, Height);
            Children.Add(_icon);
            Children.Add(_text);
            Children.Add(_additional);
        }

        public Notice Told { get; private set; }

        /// <summary>Seconds until it fades.</summary>
        public float Left { get; set; }
        public bool IsFresh => Left > 0;

        public void Show(in Notice request)
        {
            Told = request;
            string change = request.Change switch
            {
                > 0 => $" <color=green>+{request.Change}</color>",
                < 0 => $" <color=red>{request.Change}</color>",
                _ => "",
            };
            _icon.Icon = request.Icon;
            _additional.Icon = request.AdditionalIcon;
            _text.Text = request.Text + change;
            Left = MathF.Max(request.Seconds, _text.Measure(float.MaxValue).X / ReadPerSecond);
            (_icon.Active, _additional.Active) = (request.Icon.Length > 0, request.AdditionalIcon.Length > 0);
        }

        public void SwellIcon()
        {
            _icon.Scale = new(2);
            _icon.ScaleTo(1, 0.25f).With(Ease.BackIn).InRealTime();
        }
    }
}
