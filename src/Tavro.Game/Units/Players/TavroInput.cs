using Tavro.Engine;
using Tavro.Engine.Input;

namespace Tavro.Game;

/// <summary>Where a stick or the focus of a menu goes.</summary>
public enum UIDirection { Up, Right, Down, Left }

/// <summary>What one player presses, by the names of the actions, and the kind of device he uses now.</summary>
public sealed class TavroInput : TavroBehaviour
{
    /// <summary>From here on a stick counts as pushed.</summary>
    public const float analogAxisPressedThreshold = 0.85f;

    /// <summary>The actions of the item shortcuts, by their places.</summary>
    public static readonly string[] ItemActions = ["Item1", "Item2", "Item3", "Item4"];

    /// <summary>Those of the skills.</summary>
    public static readonly string[] SkillActions = ["Skill1", "Skill2", "Skill3", "Skill4"];

    /// <summary>Whether the left stick is pushed each way, and was in the last step.</summary>
    private readonly (bool Now, bool Before)[] _stick = new (bool, bool)[4];

    /// <summary>Null until it belongs to a player: then nothing is pressed.</summary>
    public InputPlayer? remapPlayer { get; private set; }

    public int PlayerIndex => remapPlayer?.Number ?? -1;
    public TGC.HintInputMode currentHintInputMode { get; private set; } = TGC.HintInputMode.None;

    /// <summary>The player has the screen in his hands, and no keys: he touches what he means.</summary>
    public bool IsTouch => currentHintInputMode == TGC.HintInputMode.Custom;

    /// <summary>As long as it is the same, so are the pictures of all hints.</summary>
    public (TGC.HintInputMode, int?) HintState => (currentHintInputMode, remapPlayer?.HintVersion);

    /// <summary>The player took up another kind of device: hints show other keys.</summary>
    public Signal<TGC.HintInputMode> OnUpdateInputMode { get; } = new();

    /// <summary>Before everything that asks.</summary>
    protected override int Order => -40;

    /// <summary>Also while nobody asks: whoever opens a menu at a run has chosen nothing in it yet.</summary>
    protected override void OnUpdate()
    {
        for (int i = 0; i < _stick.Length; i++)
        {
            var direction = (UIDirection)i;
            string axis = direction is UIDirection.Up or UIDirection.Down ? "SelectY" : "SelectX";
            _stick[i] = (IsStickPressed(direction, axis), _stick[i].Now);
        }
    }

    public void Initialize(int playerId)
    {
        if (remapPlayer != null)
            remapPlayer.Devices.Switched -= FollowDevice;
        remapPlayer = GameLoop.Current.Input.Players[playerId];
        TavroGameOption.Apply(TavroGameData.swapEnterButtonMode);
        remapPlayer.Devices.Switched += FollowDevice;
        FollowDevice();
    }

    /// <summary>Gives all gamepad buttons their first actions back when some action has none, as after a change of the game.</summary>
    public void CheckForMissingControllerButtons()
    {
        if (remapPlayer == null || !SOGameDatabase.core.allRemapGamepadKeyData.Any(IsMissing))
            return;
        remapPlayer.Keys.ResetToDefaults(DeviceKind.Gamepad);
        BindingStore.Save(GameLoop.Current.Input, TavroPlatformMgr.BindingsFile);
    }

    private bool IsMissing(SORemapGamepadKeyData key) =>
        key.visibleOnJoystickList && (PlayerIndex == 0 ? key.visibleOnP1 : key.visibleOnP2) && remapPlayer!.Bound(key.BoundAction, DeviceKind.Gamepad) == null;

    public void SetCurrentHintInputMode(TGC.HintInputMode mode)
    {
        if (mode == currentHintInputMode)
            return;
        currentHintInputMode = mode;
        OnUpdateInputMode.Raise(mode);
    }

    /// <summary>Asked instead of the player's devices, as long as it is there and enabled.</summary>
    public TavroPlatformCustomInput? platformInput { get; set; }

    private TavroPlatformCustomInput? Own => platformInput.Live() is { Enabled: true } own ? own : null;

    public bool KeyDown(string action) => Own?.GetKeyDown(action) ?? remapPlayer?.Down(action) == true;
    public bool KeyPressed(string action) => Own?.GetKeyPressed(action) ?? remapPlayer?.Held(action) == true;
    public bool KeyReleased(string action) => Own?.GetKeyUp(action) ?? remapPlayer?.Up(action) == true;
    public float Axis(string action) => Own?.GetAxis(action) ?? remapPlayer?.Axis(action) ?? 0;

    /// <summary>Uses up a press: it has done its work, and nothing else sees it.</summary>
    public void Spend(string action)
    {
        Own?.Spend(action);
        remapPlayer?.Spend(action);
    }

    public bool HasKeyboardMouse => remapPlayer?.Devices.Has(DeviceKind.Keyboard) == true || remapPlayer?.Devices.Has(DeviceKind.Mouse) == true;

    public bool IsStickPressed(UIDirection direction, string axis) => direction switch
    {
        UIDirection.Up or UIDirection.Right => Axis(axis) >= analogAxisPressedThreshold,
        UIDirection.Down or UIDirection.Left => Axis(axis) <= -analogAxisPressedThreshold,
    };

    /// <summary>True once each time the stick is pushed that way.</summary>
    public bool LeftStick(UIDirection direction) => _stick[(int)direction] is { Now: true, Before: false };

    protected override void OnDestroy()
    {
        if (remapPlayer != null)
            remapPlayer.Devices.Switched -= FollowDevice;
    }

    private void FollowDevice() => SetCurrentHintInputMode(remapPlayer!.Devices.InUse?.Kind switch
    {
        DeviceKind.Gamepad => TGC.HintInputMode.Joystick,
        DeviceKind.Touch when !TavroGameData.IsForTwo => TGC.HintInputMode.Custom,
        DeviceKind.Touch => currentHintInputMode,      // two cannot play with one screen in their hands
        _ => TGC.HintInputMode.KeyboardAndMouse,
    });
}
