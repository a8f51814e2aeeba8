using Tavro.Engine;
using Tavro.Engine.Input;

namespace Tavro.Game;

/// <summary>Decides who plays with what: the first player has keyboard and mouse, a pad goes to whoever has none, and a second player
/// without a pad shares the keyboard.</summary>
public sealed class TavroPlatformControllerMgr : TavroCore<TavroPlatformControllerMgr>
{
    private Action<int>? _whenPressed;
    private int _listensTo = -1;

    protected override bool FirstStays => true;

    public static string BindingsFile => DataFolder.File("controls.json");

    private static InputMapper Input => GameLoop.Current.Input;

    protected override void OnEnable()
    {
        Input.Connected += JoystickConnected;
        Input.Disconnected += JoystickDisconnected;
        Input.Disconnecting += JoystickPreDisconnected;
    }

    protected override void OnDisable()
    {
        Input.Connected -= JoystickConnected;
        Input.Disconnected -= JoystickDisconnected;
        Input.Disconnecting -= JoystickPreDisconnected;
    }

    /// <summary>Calls once, as soon as this player lets go of any key or button; -1 is whoever does.</summary>
    public void EventOnAnyKeyPress(int playerIndex, Action<int> inputCallback) => (_listensTo, _whenPressed) = (playerIndex, inputCallback);

    public void DisablePlayerInput() => _whenPressed = null;

    /// <summary>Lets a second player in: with a pad of his own if there is one to spare, else on the right half of the keyboard.</summary>
    public void GiveSecondPlayerDevices()
    {
        var (first, second) = (Input.Players[0], Input.Players[1]);
        if (second.Has(DeviceKind.Gamepad))
            return;
        var pads = Input.Devices.Where(device => device.Kind == DeviceKind.Gamepad).ToList();
        var pad = pads.Find(device => device.Owners == 0);
        // With one pad and a keyboard each gets one of them. Whoever holds the pad keeps it.
        if (pad == null && pads.Count == 1 && first.Has(DeviceKind.Keyboard) && first.LastDevice != pads[0])
        {
            pad = pads[0];
            first.Take(pad);
        }
        if (pad != null)
            second.Give(pad);
        else if (Input.Find(DeviceKind.Keyboard) is { } keyboard)
            second.Give(keyboard);
    }

    /// <summary>Alone again: the first player has all of the keyboard.</summary>
    public void TakeSecondPlayerDevices()
    {
        var second = Input.Players[1];
        second.LostPad = null;
        foreach (var device in second.Devices.ToList())
        {
            second.Take(device);
            if (device.Kind == DeviceKind.Gamepad && !Input.Players[0].Has(DeviceKind.Gamepad))
                Input.Players[0].Give(device);
        }
    }

    protected override void OnUpdate()
    {
        if (_whenPressed is not { } callback)
            return;
        for (int i = 0; i < Input.Players.Length; i++)
            if ((_listensTo < 0 || _listensTo == i) && Input.Players[i].AnyUp)
            {
                _whenPressed = null;
                callback(_listensTo);
                return;
            }
    }

    /// <summary>Nobody is left without a key: until his pad is back the second player has his half of the keyboard.</summary>
    private static void JoystickDisconnected(Device device)
    {
        var second = Input.Players[1];
        if (TavroGameData.TOTAL_PLAYER > 1 && second is { Devices.Count: 0, LostPad: not null } && Input.Find(DeviceKind.Keyboard) is { } keyboard)
            second.Give(keyboard);
    }

    private void JoystickConnected(Device device)
    {
        if (device.Kind != DeviceKind.Gamepad || Owner(device) is not { } player)
            return;
        var (first, second) = (Input.Players[0], Input.Players[1]);
        if (second.Devices.Contains(device) && first.First(DeviceKind.Keyboard) is { } keyboard)
            second.Take(keyboard);
        player.baseInput.remapPlayer!.Prefer(device);      // hints show it at once
        Tell("Connected", "98FF94", player, TavroGameplayResources.notif_settingSprite);
    }

    private void JoystickPreDisconnected(Device device)
    {
        if (device.Kind != DeviceKind.Gamepad || Owner(device) is not { } player)
            return;
        Tell("Disconnected", "E2604A", player, TavroGameplayResources.notif_exclamationYellowSprite);
        if (!player.baseInput.HasKeyboardMouse && player.gameGlobalInput.IsActionKeyEnabled)
            TavroMainController.core?.ShowGamePauseSelectionUI(player);
    }

    private static TavroPlayer? Owner(Device device) => TavroPlayerController.core?.players.Find(player => player.baseInput.remapPlayer?.Devices.Contains(device) == true);

    private static void Tell(string what, string colour, TavroPlayer player, string icon)
    {
        string who = TavroGameData.TOTAL_PLAYER > 1 ? $"Player{player.PlayerIndex + 1}" : "";
        TavroMainController.core?.RequestGlobalNotification(icon, $"<color=#{colour}>{GameLoop.Current.Terms.Translate($"Notification/{who}Controller{what}")}</color>");
    }
}
