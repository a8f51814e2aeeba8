using System.Collections;

namespace Tavro.Engine.Input;

/// <summary>What one player has in his hands.</summary>
public sealed class HeldDevices : IReadOnlyList<Device>
{
    private readonly List<Device> _all = [];

    public int Count => _all.Count;
    public Device this[int index] => _all[index];

    /// <summary>What he has used last. Hints show it until he uses another one.</summary>
    public Device? InUse { get; private set; }

    /// <summary>The gamepad that was unplugged under his hands. The next one is his.</summary>
    public Device? LostPad { get; set; }

    /// <summary>He changed from keys and mouse to a gamepad or back: hints need other pictures.</summary>
    public event Action? Switched;

    /// <summary>Grows whenever a hint may have another picture.</summary>
    internal int Version { get; private set; }

    /// <summary>Something else is written on one of them.</summary>
    internal void Renew() => Version++;

    public bool Has(DeviceKind kind) => First(kind) != null;

    public Device? First(DeviceKind kind)
    {
        foreach (var device in _all)
            if (device.Kind == kind)
                return device;
        return null;
    }

    /// <summary>Several players may hold one keyboard: the second one then has keys of its own on it.</summary>
    public void Give(Device device)
    {
        if (_all.Contains(device))
            return;
        _all.Add(device);
        device.Owners++;
        Version++;
        if (device.Kind == DeviceKind.Gamepad)
            LostPad = null;
        if (InUse == null)
            Use(device);
    }

    public void Take(Device device)
    {
        if (!_all.Remove(device))
            return;
        device.Owners--;
        Version++;
        if (InUse == device)
            Use(_all.FirstOrDefault());
    }

    /// <summary>He uses this one now.</summary>
    public void Use(Device? device)
    {
        static DeviceKind? Family(Device? d) => d?.Kind == DeviceKind.Mouse ? DeviceKind.Keyboard : d?.Kind;
        bool other = Family(device) != Family(InUse);
        if (other || device?.Style != InUse?.Style)
            Version++;
        InUse = device;
        if (other)
            Switched?.Invoke();
    }

    public List<Device>.Enumerator GetEnumerator() => _all.GetEnumerator();
    IEnumerator<Device> IEnumerable<Device>.GetEnumerator() => _all.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => _all.GetEnumerator();
}
