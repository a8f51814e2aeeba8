using Tavro.Engine;
using Tavro.Engine.Input;

namespace Tavro.Game;

/// <summary>Decides who plays with what: the first player has keyboard and mouse, a pad goes to whoever has none, and a second player
/// without a pad shares the keyboard.</summary>
public sealed class TavroPlatformControllerMgr : TavroCore<TavroPlatformControllerMgr>
{
    protected override bool FirstStays => true;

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

    /// <summary>Who plays alone plays with whichever pad he takes up. The one he had is there for the next to come.</summary>
    protected override void OnUpdate()
    {
        if ((TavroPlayerController.core?.players.Count ?? TavroGameData.TOTAL_PLAYER) > 1)
        {
            TakeUpSparePad();
            return;
        }
        var (first, second) = (Input.Players[0], Input.Players[1]);
        for (int i = 0; i < Input.Devices.Count; i++)
            if (Input.Devices[i] is { Kind: DeviceKind.Gamepad, IsUsed: true } pad && !first.Devices.Contains(pad))
            {
                second.Devices.Take(pad);
                if (first.Devices.First(DeviceKind.Gamepad) is { } other)
                {
                    first.Devices.Take(other);
                    second.Devices.Give(other);
                }
                first.Devices.Give(pad);
                first.Devices.Use(pad);
                return;
            }
    }

    /// <summary>A pad that lies beside two players is for whoever has lost his own.</summary>
    private void TakeUpSparePad()
    {
        if (TavroPlayerController.core == null || Input.Knocking() is not { Kind: DeviceKind.Gamepad } spare
            || Array.FindLast(Input.Players, static player => !player.Devices.Has(DeviceKind.Gamepad)) is not { } player)
            return;
        player.Devices.Give(spare);
        JoystickConnected(spare);
    }

    /// <summary>Lets a second player in: with a pad of his own if there is one to spare, else on the right half of the keyboard.</summary>
    public void GiveSecondPlayerDevices()
    {
        var (first, second) = (Input.Players[0], Input.Players[1]);
        if (second.Devices.Has(DeviceKind.Gamepad))
            return;
        var pads = Input.Devices.Where(device => device.Kind == DeviceKind.Gamepad).ToList();
        var pad = pads.Find(device => device.Owners == 0);
        // With one pad and a keyboard each gets one of them. Whoever holds the pad keeps it.
        if (pad == null && pads.Count == 1 && first.Devices.Has(DeviceKind.Keyboard) && first.Devices.InUse != pads[0])
        {
            pad = pads[0];
            first.Devices.Take(pad);
        }
        if (pad != null)
            second.Devices.Give(pad);
        else if (Input.Find(DeviceKind.Keyboard) is { } keyboard)
            second.Devices.Give(keyboard);
    }

    /// <summary>Alone again: the first player has all of the keyboard.</summary>
    public void TakeSecondPlayerDevices()
    {
        var second = Input.Players[1];
        second.Devices.LostPad = null;
        foreach (var device in second.Devices.ToList())
        {
            second.Devices.Take(device);
            if (device.Kind == DeviceKind.Gamepad && !Input.Players[0].Devices.Has(DeviceKind.Gamepad))
                Input.Players[0].Devices.Give(device);
        }
    }

    /// <summary>The keyboard is shared in the game only: whoever still chooses one has all of its keys.</summary>
    public static void KeepKeyboardWhole()
    {
        if (Input.Players[1].Devices.First(DeviceKind.Keyboard) is { } keyboard)
            Input.Players[1].Devices.Take(keyboard);
    }

    /// <summary>Gives the second player his half of the keyboard when he has no pad, or has lost it: nobody plays without a key.</summary>
    public static void ShareKeyboard()
    {
        if (Input.Players[1] is { Devices.Count: 0 } second && Input.Find(DeviceKind.Keyboard) is { } keyboard)
            second.Devices.Give(keyboard);
    }

    private static void JoystickDisconnected(Device device)
    {
        if (TavroPlayerController.core is { players.Count: > 1 })
            ShareKeyboard();
    }

    private void JoystickConnected(Device device)
    {
        if (device.Kind != DeviceKind.Gamepad || Owner(device) is not { } player)
            return;
        var (first, second) = (Input.Players[0], Input.Players[1]);
        if (second.Devices.Contains(device) && first.Devices.First(DeviceKind.Keyboard) is { } keyboard)
            second.Devices.Take(keyboard);
        player.baseInput.remapPlayer!.Devices.Use(device);      // hints show it at once
        Tell("Connected", "green", player, TavroGameplayResources.notif_settingSprite);
    }

    private void JoystickPreDisconnected(Device device)
    {
        var hands = Input.Players[0].Devices;
        if (hands.InUse == device && !TavroGameData.IsForTwo && hands.First(DeviceKind.Touch) is { } screen)
            hands.Use(screen);      // or hints would name the keys of a keyboard, which every phone seems to have
        if (device.Kind != DeviceKind.Gamepad || Owner(device) is not { } player)
            return;
        Tell("Disconnected", "red", player, TavroGameplayResources.notif_exclamationYellowSprite);
        if (!player.baseInput.HasKeyboardMouse)
            player.HandsEmptied.Raise();
    }

    private static TavroPlayer? Owner(Device device) =>
        TavroPlayerController.core?.players.Find(player => player.baseInput.remapPlayer?.Devices.Contains(device) == true);

    private static void Tell(string what, string colour, TavroPlayer player, string icon)
    {
        string who = TavroGameData.IsForTwo ? $"Player{player.PlayerIndex + 1}" : "";
        TavroWorldNews.Told.Raise(new(null, icon, $"<color={colour}>{GameLoop.Current.Terms.Translate($"Notification/{who}Controller{what}")}</color>")
        {
            AdditionalIcon = player.portrait,
        });
    }
}
