using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;
using static Tavro.Game.TavroWorldNews;

namespace Tavro.Game;

/// <summary>Short messages that pile up, the newest first, and vanish by themselves. A new one comes every quarter of a second at most.</summary>
public sealed class TavroSmallPopupNotificationMgr : TavroUIBehaviour
{
    private const float Spacing = 0.25f, AppearAfter = 0.15f, FadeOut = 0.22f;

    /// <summary>Of the box in which people talk, above the place of the pile, and how quickly that makes room.</summary>
    private const float TalkHeight = 130, RiseSpeed = 900;

    /// <summary>When a ribbon with rewards hangs over the pile in the middle.</summary>
    private static readonly Vector2 _belowRewards = new(0, 66);

    /// <summary>Where there is room around a menu: beside its title, between those of two players, and below its edge.</summary>
    private static readonly Vector2 _besideTitle = new(-560, 8), _betweenMenus = new(0, 8);
    private const float BelowMenu = -8;

    /// <summary>Where a finger walks, nothing is to be read under the thumb.</summary>
    private const float BesideStick = 350;

    /// <summary>The menus of a finger reach down to the edge. Right of their tabs, in parts of the width, there is room for one.</summary>
    private const float BesideTabs = 0.7f, LineAtTop = 66;

    private readonly List<Notice> _requests = [];
    private readonly List<TavroSmallPopupListNotification> _shown = [];
    private readonly Stack<TavroSmallPopupListNotification> _idle = [];
    private readonly Routine _queue = new();
    private readonly Widget _pile = new() { At = At.Fill };
    private TavroPlayer? _player;

    /// <summary>Where the pile stands, and where to it grows.</summary>
    public At Corner { get; init; } = At.BottomLeft;
    public Vector2 Offset { get; init; } = new(40, -180);
    public Vector2 notifListOffset { get; init; } = new(0, -66);

    protected override Widget Layout() => new Screen { Order = UIKit.NewsOrder, Children = { _pile } };

    /// <summary>Nothing lies on what a menu shows, or behind the words of somebody who speaks.</summary>
    protected override void OnUpdate()
    {
        bool isInMenu = _player == null ? TavroGameState.HasAnyMenu : _player.HasActiveMenu || TavroGameState.HasMenu;
        if (Corner == At.Top)
            _pile.Pos = PlaceAtTop(isInMenu);
        else if (isInMenu && TavroPlayer.PlaysByTouch && Corner == At.BottomLeft)
            _pile.Pos = new(Root.Rect.W * BesideTabs, LineAtTop - Root.Rect.H - Offset.Y);
        else
            GlideAside(isInMenu);
    }

    private Vector2 PlaceAtTop(bool isInMenu)
    {
        if (!isInMenu)
            return TavroQuestNews.core is { ShowsRewards: true } ? _belowRewards : default;
        bool isOneMenu = !TavroGameData.IsForTwo || TavroGameState.HasMenu;
        return (isOneMenu ? _besideTitle : _betweenMenus) - Offset;
    }

    private void GlideAside(bool isInMenu)
    {
        bool isTalking = TavroUISayDialog.core is { Root.Active: true };
        float height = isInMenu ? BelowMenu - Offset.Y : isTalking ? -TalkHeight : 0;
        _pile.Pos.X = TavroPlayer.PlaysByTouch && !isInMenu && !isTalking ? BesideStick : 0;
        // A menu on a phone has just closed, where the pile lay at the very top: from there it is too far to glide.
        if (_pile.Pos.Y < -TalkHeight)
            _pile.Pos.Y = height;
        _pile.Pos.Y += Math.Clamp(height - _pile.Pos.Y, -RiseSpeed * Clock.RealDelta, RiseSpeed * Clock.RealDelta);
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
            popup.At = Corner;
            popup.Pos = Offset;
            popup.Alpha = 0;
            _pile.Children.Add(popup);
            TavroAudioResources.Play(request.Cue);

            _shown.Insert(0, popup);
            for (int i = 1; i < _shown.Count; i++)
                _shown[i].MoveTo(Offset + notifListOffset * i, Spacing).InRealTime();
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
        for (; popup.IsFresh; popup.Left -= Clock.RealDelta)
            yield return Wait.Frame;
        popup.FadeTo(0, FadeOut).InRealTime();
        yield return Wait.Seconds(FadeOut);
        _pile.Children.Remove(popup);
        _shown.Remove(popup);
        _idle.Push(popup);
    }

    private sealed class TavroSmallPopupListNotification : Row
    {
        private readonly IconView _icon = new() { Size = new(42) }, _additional = new() { Size = new(34) };
        private readonly Label _text = UIKit.Bold("");

        public TavroSmallPopupListNotification()
        {
            (Skin, Pad, Gap, H) = (Theme.Note, new(14, 4, 22, 5), 10, 58);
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
            Left = request.Seconds;
            string change = request.Change switch
            {
                > 0 => $" <color=green>+{request.Change}</color>",
                < 0 => $" <color=red>{request.Change}</color>",
                _ => "",
            };
            _icon.Icon = request.Icon;
            _additional.Icon = request.AdditionalIcon;
            _text.Text = request.Text + change;
            (_icon.Active, _additional.Active) = (request.Icon.Length > 0, request.AdditionalIcon.Length > 0);
        }

        public void SwellIcon()
        {
            _icon.Scale = new(2);
            _icon.ScaleTo(1, 0.25f).With(Ease.BackIn).InRealTime();
        }
    }
}
