namespace Tavro.Engine.Input;

/// <summary>An action and its bindings from the start. "W ~Up": either key, the second only while nobody shares the keyboard.
/// Axes name the side: "-A +D", or a whole stick axis: "LeftX".</summary>
/// <param name="SideOf">"-MoveX" makes the row another name for one side of that axis; it has no bindings of its own.</param>
public sealed record ActionRow(string Name, string Category, string Keys, string SecondKeys, string Pad, bool IsAxis = false, string? SideOf = null);

public sealed class ControlTable
{
    public required ActionRow[] Actions { get; init; }

    /// <summary>By layout: actions whose gamepad binding differs from the "Default" one.</summary>
    public Dictionary<string, (string Action, string Pad)[]> Layouts { get; init; } = [];

    /// <summary>Never given to another action; pressing one ends the listening.</summary>
    public string[] Reserved { get; init; } = [];

    /// <summary>These actions keep their keys against everything of these categories. Whoever moved about a menu with the key that confirms could never choose
    /// anything again, and so not even change that back.</summary>
    public (string[] Actions, string[] Categories)[] Kept { get; init; } = [];

    /// <summary>No element does both: this action, and one of this category, though it is not its own. They are wanted in the same moments.</summary>
    public (string Action, string Category, bool AlsoOnPads)[] Apart { get; init; } = [];
}

/// <summary>Turns devices into named actions of numbered players. The backend reports devices and writes their values each frame;
/// the game loop calls <see cref="Step"/> before each fixed step, also while the game is paused.</summary>
public sealed class InputMapper
{
    internal readonly ControlTable Table;

    /// <summary>The row of the table that an action is driven by, and the side of it that it means; 0 is all of it.</summary>
    internal readonly Dictionary<string, (int Index, int Side)> Names = [];
    private readonly List<Device> _devices = [];

    public InputMapper(ControlTable table, int players = 2)
    {
        Table = table;
        for (int i = 0; i < table.Actions.Length; i++)
            if (table.Actions[i].SideOf == null)
                Names.Add(table.Actions[i].Name, (i, 0));
        foreach (var row in table.Actions)
            if (row.SideOf is { } axis)
                Names.Add(row.Name, (Names[axis[1..]].Index, axis[0] == '-' ? -1 : 1));
        Players = [.. Enumerable.Range(0, players).Select(i => new InputPlayer(this, i))];
    }

    public InputPlayer[] Players { get; }
    public IReadOnlyList<Device> Devices => _devices;

    /// <summary>The first device of a kind.</summary>
    public Device? Find(DeviceKind kind)
    {
        foreach (var device in _devices)
            if (device.Kind == kind)
                return device;
        return null;
    }

    /// <summary>A new gamepad goes to the player who has lost it, else to the first one without. Keyboard and mouse always go to the first player.</summary>
    public bool GivesPadsAway { get; set; } = true;

    public event Action<Device>? Connected;

    /// <summary>Its player still has it.</summary>
    public event Action<Device>? Disconnecting;
    public event Action<Device>? Disconnected;

    public Device Connect(Device device)
    {
        _devices.Add(device);
        if (device.Kind != DeviceKind.Gamepad)
            Players[0].Devices.Give(device);
        else if (GivesPadsAway)
            FindOwner(device)?.Devices.Give(device);
        Connected?.Invoke(device);
        return device;
    }

    private InputPlayer? FindOwner(Device pad) =>
        Array.Find(Players, player => player.Devices.LostPad is { } lost && (lost.Id, lost.Name) == (pad.Id, pad.Name))
            ?? Array.Find(Players, player => player.Devices.LostPad != null)
            ?? Array.Find(Players, player => !player.Devices.Has(DeviceKind.Gamepad));

    public void Disconnect(Device device)
    {
        if (!_devices.Contains(device))
            return;
        Disconnecting?.Invoke(device);
        foreach (var player in Players)
        {
            if (device.Kind == DeviceKind.Gamepad && player.Devices.Contains(device))
                player.Devices.LostPad = device;
            player.Devices.Take(device);
        }
        _devices.Remove(device);
        Disconnected?.Invoke(device);
    }

    /// <summary>From now on hints name the keys of a keyboard by what is written on them.</summary>
    public void Label(Device keyboard, IReadOnlyDictionary<string, string> letters)
    {
        keyboard.Letters = letters;
        foreach (var player in Players)
            player.Devices.Renew();
    }

    /// <summary>Takes in what happened since the last step. Each press and each release is seen by exactly one step.</summary>
    public void Step(float seconds)
    {
        for (int i = 0; i < _devices.Count; i++)
            _devices[i].Step();
        foreach (var player in Players)
            player.Step(seconds);
    }

    /// <summary>A device without a player on which something was pressed: somebody wants to join.</summary>
    public Device? Knocking()
    {
        for (int i = 0; i < _devices.Count; i++)
            if (_devices[i].Owners == 0 && _devices[i].IsUsed)
                return _devices[i];
        return null;
    }
}
