namespace Tavro.Engine.Input;

/// <summary>What a player holds in his hands, and what of it he has used last.</summary>
public sealed partial class InputPlayer
{
    public IReadOnlyList<Device> Devices => _devices;
    public bool Has(DeviceKind kind) => First(kind) != null;

    public Device? First(DeviceKind kind)
    {
        foreach (var device in _devices)
            if (device.Kind == kind)
                return device;
        return null;
    }

    /// <summary>Several players may hold one keyboard: the second one then has keys of its own on it.</summary>
    public void Give(Device device)
    {
        if (_devices.Contains(device))
            return;
        _devices.Add(device);
        device.Owners++;
        HintVersion++;
        if (device.Kind == DeviceKind.Gamepad)
            LostPad = null;
        if (LastDevice == null)
            Use(device);
    }

    public void Take(Device device)
    {
        if (!_devices.Remove(device))
            return;
        device.Owners--;
        HintVersion++;
        if (LastDevice == device)
            Use(_devices.FirstOrDefault());
    }

    public Device? LastDevice { get; private set; }

    /// <summary>The gamepad that was unplugged under his hands. The next one is his.</summary>
    public Device? LostPad { get; set; }

    /// <summary>The player changed from keys and mouse to a gamepad or back: hints need other pictures.</summary>
    public event Action? Switched;

    /// <summary>
    /// Another number than before: a key was bound anew, the devices are others, or he has changed from the mouse to keys. A hint may have another
    /// picture.
    /// </summary>
    public int HintVersion { get; internal set; }

    /// <summary>Hints show this device until another one is used.</summary>
    public void Prefer(Device device) => Use(device);

    private void Use(Device? device)
    {
        static DeviceKind? Family(Device? d) => d?.Kind == DeviceKind.Mouse ? DeviceKind.Keyboard : d?.Kind;
        bool other = Family(device) != Family(LastDevice);
        if (other || device?.Style != LastDevice?.Style)
            HintVersion++;
        LastDevice = device;
        if (other)
            Switched?.Invoke();
    }
}
