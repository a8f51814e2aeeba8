using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// The controls on a touch screen. They are a device like any other: what a finger does to them goes through the bindings of a gamepad.
/// In menus no control is needed, for there every button and every hint can be touched.
/// </summary>
public sealed class MobileUIController : TavroUIBehaviour
{
    /// <summary>Counted from when his avatar is there, which is while the journey still covers the picture.</summary>
    private const float defaultFadeInDelay = 2.5f;

    /// <summary>What stands on the screen as long as somebody plays.</summary>
    private static readonly (string Action, string Icon)[] _fixed = [("OpenMap", "map"), ("OpenMenu", "bag"), ("OpenPauseMenu", "gear")];

    private readonly Device _screen = new(DeviceKind.Touch, name: "Touch screen");
    private TavroUIActionShortcutHUD _shortcuts = null!;
    private IconView _inHand = null!;
    private Widget _anywhere = null!, _combat = null!, _blows = null!, _other = null!;
    private TavroObjectUIShowAndHide _combatVisibility = null!, _fixedVisibility = null!;
    private TavroCharacter? _avatar;
    private float _sinceArrival;

    /// <summary>What lies under the fingers.</summary>
    public enum LayoutKind { None, Combat, WholeScreenButton }

    /// <summary>Null where nobody can touch the screen.</summary>
    public static MobileUIController? core { get => field.Live(); private set; }

    /// <summary>The first player plays by touch.</summary>
    public static bool inMobileMode => core != null && TavroPlayer.PlaysByTouch;

    public LayoutKind currentLayout { get; private set; }

    /// <summary>Up to here the right side of the picture is free of controls.</summary>
    public static float FreeHeight =>
        inMobileMode && core is { currentLayout: LayoutKind.Combat, _shortcuts.Rect: { Y: > 0 } place } ? place.Y : float.MaxValue;

    /// <summary>A hint beside it would be a second one.</summary>
    public static bool HasButton(string action) => Array.Exists(_fixed, button => button.Action == action);

    private static InputPlayer First => GameLoop.Current.Input.Players[0];

    protected override Widget Layout()
    {
        _anywhere = new TouchButton(this, "Select") { At = At.Fill };
        _shortcuts = new(Hold) { At = At.BottomRight, Pos = new(-250, -205) };
        var blow = Round("Attack", TavroGameplayResources.attackSprite, 176, new(-70, -70));
        _inHand = (IconView)blow.Children[0];
        _blows = new Widget
        {
            At = At.Fill,
            Children =
            {
                blow, Round("Dodge", "roll", 124, new(-270, -60)),
                _shortcuts,
            },
        };
        _other = Round("Interact2", "next", 104, new(-80, -410), prompt: 1);
        _combat = new Widget
        {
            At = At.Fill,
            Children =
            {
                new TouchStick(_screen) { At = At.BottomLeft, Pos = new(70, -70), Size = new(300) },
                _blows, Round("Interact1", "check", 124, new(-90, -270), prompt: 0), _other,
            },
        };
        var always = new Row { Gap = 14 };
        foreach (var (action, icon) in _fixed)
            always.Children.Add(Round(action, icon, 92));
        (_combatVisibility, _fixedVisibility) = (new(_combat) { animateAlpha = true }, new(always) { animateAlpha = true });
        _combatVisibility.SnapToHide();
        _fixedVisibility.SnapToHide();
        var buttons = new AtEdge(EdgePiece.TouchButtons) { Children = { always } };
        return new Screen { Order = UIKit.HudOrder + 1, Children = { _anywhere, new MobileSafeArea { Children = { _combat } }, buttons } };

        TouchButton Round(string action, string icon, float side, Vector2 place = default, int prompt = int.MaxValue) => new(this, action, prompt)
        {
            At = At.BottomRight, Pos = place, Size = new(side), Skin = Theme.TouchPad, Children = { new IconView(icon, side * 0.58f) { At = At.Center } },
        };
    }

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        // The pointer is a finger now: it touches what is on the screen, and does not strike.
        if (GameLoop.Current.Input.Find(DeviceKind.Mouse) is { } mouse)
            First.Devices.Take(mouse);
        GameLoop.Current.Input.Connect(_screen);
        First.Devices.Use(_screen);
    }

    protected override void OnDestroy() => GameLoop.Current.Input.Disconnect(_screen);

    /// <summary>Takes away the buttons for blows, which a story has not explained yet.</summary>
    public void HideAttackButtons() => _blows.Active = false;
    public void ShowAttackButtons() => _blows.Active = true;

    /// <summary>Holds what an action is bound to, or lets go of it.</summary>
    public void Hold(string action, bool isHeld)
    {
        if (First.Bound(action, DeviceKind.Gamepad) is { } binding)
            _screen.Set(binding.Element.Index, isHeld ? binding.Element.Half == 0 ? 1 : binding.Element.Half : 0);
    }

    public void Tap(string action)
    {
        Hold(action, true);
        Hold(action, false);
    }

    protected override void OnUpdate()
    {
        ComeBackWhenTouched();
        var avatar = TavroPlayer.First?.character;
        _sinceArrival = avatar == null || avatar != _avatar ? 0 : _sinceArrival + Clock.Delta;
        _avatar = avatar;
        currentLayout = Choose();
        ShowControls(avatar);
    }

    /// <summary>The controls are hidden from whoever plays with something else, and while nobody does anything: any touch brings them back.</summary>
    private void ComeBackWhenTouched()
    {
        if (GameLoop.Current.Input.Find(DeviceKind.Mouse) is { } finger && Elements.TryParse("MouseLeft", out var tip) && finger.WentDown(tip))
        {
            if (!inMobileMode)
                First.Devices.Use(_screen);
            (TavroPlayer.First?.character as TavroCharacterPlayer)?.ResetIdleElapsed();
        }
    }

    private void ShowControls(TavroCharacter? avatar)
    {
        // A story may have hidden them, and the next game is past that.
        if (TavroPlayerController.core == null)
            ShowAttackButtons();
        _anywhere.Active = currentLayout == LayoutKind.WholeScreenButton;
        _other.Active = KeyOfPrompt(1) != null;
        // Whoever waters or sows touches what he does it with.
        _inHand.Icon = avatar?.equipment.currentUsedWeaponItemData is { subCategory: TGC.ItemSubCategory.Tool or TGC.ItemSubCategory.Seed } tool
            ? tool.icon
            : TavroGameplayResources.attackSprite;
        bool isWanted = currentLayout == LayoutKind.Combat && TavroPlayerController.core is { IsEverybodyIdle: false };
        // Whoever sits or carries something wants to get up again, or to put it down. A blow or a roll takes the stick from nobody's thumb.
        _combatVisibility.Set(isWanted && avatar != null
            && (avatar.IsFreeToStop || avatar.IsActive() && (!avatar.isOnRelaxedState || avatar.isOnDoingState)));
        _fixedVisibility.Set(isWanted);
    }

    private LayoutKind Choose()
    {
        if (!inMobileMode || TavroGameState.HasAnyMenu || TavroGameState.IsAsking)
            return LayoutKind.None;
        // In a scene a finger reads on wherever it touches; answers want to be met.
        if (TavroGameData.IsEventPlaying())
        {
            bool isReadOn = TavroFlow_MenuOptionsDialog.core is { IsActive: true } answers ? answers.HasOneAnswer : GameLoop.Current.Stories.Dialogue.IsActive;
            return isReadOn ? LayoutKind.WholeScreenButton : LayoutKind.None;
        }
        if (TavroPlayerController.core != null)
            return _sinceArrival > defaultFadeInDelay ? LayoutKind.Combat : LayoutKind.None;
        return TavroTitleScreenController.core is { TakesAnyKey: true } ? LayoutKind.WholeScreenButton : LayoutKind.None;
    }

    private static string? KeyOfPrompt(int place) => TavroPlayer.First?.Find<TavroIslandObjectActionSelector>()?.KeyAt(place);

    /// <summary>Held as long as a finger is on it.</summary>
    private sealed class TouchButton : Widget
    {
        private string _held = "";

        /// <param name="prompt">While there are so many prompts, it is the key of that one: they do not always follow each other.</param>
        public TouchButton(MobileUIController controls, string action, int prompt = int.MaxValue)
        {
            PointerDown = _ => controls.Hold(_held = KeyOfPrompt(prompt) ?? action, true);
            PointerUp = _ => controls.Hold(_held, false);
        }
    }

    /// <summary>A stick that follows the finger.</summary>
    private sealed class TouchStick : Widget
    {
        private static readonly Skin _ring = new(new Layer(Color.Hex(0x24140A, 60)) { Radius = 200, Border = 4, Edge = Color.Hex(0xFFF7E3, 110) });

        private readonly Device _screen;
        private readonly Widget _knob = new() { At = At.Center, Size = new(130), Skin = Theme.TouchPad };

        public TouchStick(Device screen)
        {
            (_screen, Skin, CatchesPointer) = (screen, _ring, true);
            Children.Add(_knob);
        }

        /// <summary>A finger that only comes across it is another one's, or on its way to something else.</summary>
        protected override void OnPointer(in PointerState pointer)
        {
            if (pointer.Held != this)
                return;
            float radius = Rect.W / 2;
            var way = pointer.IsHeld ? (pointer.At - Rect.Center) / radius : default;
            if (way.Length() > 1)
                way = Vector2.Normalize(way);
            _knob.Pos = way * (radius - 50);
            _screen.Set("LeftX", way.X);
            _screen.Set("LeftY", -way.Y);
        }
    }
}
