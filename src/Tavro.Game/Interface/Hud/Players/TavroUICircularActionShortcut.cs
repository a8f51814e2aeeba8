using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// A ring around an avatar, with what its player has at hand: his things, then his skills, then his gestures. It lies as the cross of a gamepad does, and only
/// shows; his input chooses.
/// </summary>
public sealed class TavroUICircularActionShortcut : TavroUIBehaviour
{
    private const float animationDelay = 0.15f, startRotation = 90, endRotation = -90, Small = 0.5f,
        Side = 92, Away = 124, Middle = 0.7f, KeyAway = 66, OverTray = 400, KeyRoom = 70;

    /// <summary>Its key, on every device.</summary>
    public const string Key = "ActionShortcut";

    /// <summary>What chooses each of the four, and where it stands.</summary>
    public static readonly (string Key, UIDirection Direction, Vector2 Place)[] Ways =
    [
        ("SelectUp", UIDirection.Up, new(0, -1)), ("SelectRight", UIDirection.Right, new(1, 0)),
        ("SelectDown", UIDirection.Down, new(0, 1)), ("SelectLeft", UIDirection.Left, new(-1, 0)),
    ];

    private static readonly Skin _ground = new(new Layer(Color.Hex(0x24140A, 110)) { Radius = 400, Soft = 60, Inset = 30 });
    private static readonly string[] _kinds = ["bag", "spark", "heart"];

    private readonly Widget _bg = new() { At = At.Fill, Skin = _ground }, _actions = new() { At = At.Fill };
    private readonly IconView _nextKind = new("", 34);
    private readonly TavroUIActionShortcutItem[] _actionItems = new TavroUIActionShortcutItem[4];
    private Widget _place = null!, _ring = null!, _next = null!;
    private TavroPlayer _player = null!;
    private int _clicked = -1;

    public TGC.ActionShortcutMode actionShortcutMode { get; private set; }

    /// <summary>The ring is seen, even if it is fading already.</summary>
    public bool IsActive
    {
        get => _place.Active;
        private set
        {
            _place.Active = value;
            _player.IsCircularActionShortcutActive = value;
        }
    }

    public bool IsFadingOut { get; private set; }

    protected override Widget Layout()
    {
        _player = Get<TavroCharacter>().player!;
        for (int i = 0; i < _actionItems.Length; i++)
        {
            int index = i;
            _actionItems[i] = new(_player, i, Side) { At = At.Center, Click = () => _clicked = index };
            _actionItems[i].Children.Add(new KeyCap { At = At.Center, Pos = Ways[i].Place * KeyAway }.Follow(_player, Ways[i].Key));
            _actions.Children.Add(_actionItems[i]);
        }
        _next = new Row { At = At.Bottom, Pos = new(0, 78), Gap = 6, Items = Place.Center, Children = { new KeyCap().Follow(_player, Key), _nextKind } };
        _ring = new() { Size = new(2 * Away + Side), Pivot = new(0.5f), Children = { _bg, _actions, _next } };
        _place = new() { Active = false, Children = { _ring } };
        return new Screen { Order = UIKit.HudOrder + 3, Children = { _place } };      // over what is said beside him
    }

    protected override void OnWake()
    {
        base.OnWake();
        Object.Add(new TavroObjectFollowTarget(_place) { target = Object, offset = new(0, Middle, 0) });
    }

    /// <summary>At the lower edge of the picture the tray would lie over it, and two rings make room for each other.</summary>
    protected override void OnUpdate()
    {
        if (!IsActive)
            return;
        float way = OtherRing is { } other ? _place.Pos.X - other._place.Pos.X : _ring.Size.X + KeyRoom;
        float missing = MathF.Max(0, _ring.Size.X + KeyRoom - MathF.Abs(way)) / 2;
        _ring.Pos = new(way < 0 || way == 0 && _player.PlayerIndex == 0 ? -missing : missing, MathF.Min(0, Root.Rect.H - OverTray - _place.Pos.Y));
    }

    private TavroUICircularActionShortcut? OtherRing =>
        TavroPlayerController.core?.players.Find(other => other != _player)?.actionCircularShortcut is { IsActive: true } ring ? ring : null;

    public void Activate(TGC.ActionShortcutMode mode)
    {
        actionShortcutMode = mode;
        IsActive = true;
        IsFadingOut = false;
        _clicked = -1;
        var next = After(mode);
        (_next.Active, _nextKind.Icon) = (next != null, next is { } kind ? _kinds[(int)kind] : "");
        for (int i = 0; i < _actionItems.Length; i++)
        {
            _actionItems[i].Show(mode);
            GameLoop.Current.Tweens.Stop(_actionItems[i]);
            _actionItems[i].Pos = Ways[i].Place * Away;
        }
        _bg.Alpha = 0;
        _bg.Scale = new(Small);
        _actions.Alpha = 0;
        _actions.Rotation = startRotation;
        Turn(1, 1, 0);
        GameLoop.Current.Sound.Play(TavroAudioResources.ui_openActionShortcutCue, Object);
    }

    /// <summary>Closes the ring. It counts as open until it has gone.</summary>
    public void Deactivate()
    {
        if (!IsActive || IsFadingOut)
            return;
        IsFadingOut = true;
        for (int i = 0; i < _actionItems.Length; i++)
            _actionItems[i].MoveTo(Ways[i].Place * Away / 2, animationDelay).InRealTime();
        Turn(0, Small, endRotation).Then(() =>
        {
            IsActive = false;
            IsFadingOut = false;
        });
    }

    private Tween Turn(float alpha, float size, float rotation)
    {
        _next.Alpha = alpha;
        // Also while a pause has stopped the time: it does not stay behind the menu.
        _bg.FadeTo(alpha, animationDelay).InRealTime();
        _bg.ScaleTo(size, animationDelay).InRealTime();
        _actions.FadeTo(alpha, animationDelay).InRealTime();
        return _actions.TurnTo(rotation, animationDelay).InRealTime();
    }

    /// <summary>Opens with the first kind of which its player has something, and goes on to the next; after the last it closes.</summary>
    public void GoOn()
    {
        if (After(IsActive && !IsFadingOut ? actionShortcutMode : (TGC.ActionShortcutMode)(-1)) is { } next)
            Activate(next);
        else
            Deactivate();
    }

    private TGC.ActionShortcutMode? After(TGC.ActionShortcutMode mode)
    {
        while (++mode <= TGC.ActionShortcutMode.Gesture)
            if (TavroUIActionShortcutItem.Has(_player, mode))
                return mode;
        return null;
    }

    public void PlayHighlight(int index) => _actionItems[index].PlayHighlight();

    /// <summary>What the mouse has chosen since it was asked last; -1 for nothing.</summary>
    public int TakeClicked()
    {
        int clicked = _clicked;
        _clicked = -1;
        return clicked;
    }

    protected override void OnDisable()
    {
        IsActive = false;
        IsFadingOut = false;
    }
}
