namespace Tavro.Engine.Input;

/// <summary>A running "press any key". Ends by a binding, by time or by a reserved key.</summary>
public sealed class Listener
{
    private readonly InputPlayer _player;
    private readonly string _action;
    private readonly DeviceKind[] _kinds;
    private readonly ControlTable _table;
    private readonly bool _wantsAxis;

    internal Listener(InputPlayer player, string action, DeviceKind[] kinds, ControlTable table, float seconds)
    {
        (_player, _action, _kinds, _table, SecondsLeft) = (player, action, kinds, table, seconds);
        _wantsAxis = Array.Find(table.Actions, row => row.Name == action) is { IsAxis: true };
    }

    public float SecondsLeft { get; private set; }

    /// <summary>The new element, and the bindings that lost it.</summary>
    public Action<Element, List<Binding>>? Mapped { get; set; }

    /// <summary>Always comes, after a binding too.</summary>
    public Action? Stopped { get; set; }

    /// <summary>The action that keeps the element for itself. The listening is over by then.</summary>
    public Action<string>? Refused { get; set; }

    public void Stop()
    {
        if (_player.Listening != this)
            return;
        _player.Listening = null;
        Stopped?.Invoke();
    }

    internal void Step(float seconds)
    {
        foreach (var device in _player.Devices)
            if (_kinds.Contains(device.Kind) && Pressed(device) is { } element)
            {
                bool isGivenUp = _table.Reserved.Contains(element.Name);
                string? keeper = isGivenUp ? null : _player.Keys.KeeperOf(element, _action);
                if (isGivenUp || keeper != null)
                    _player.Spend(element);
                else
                {
                    var losers = _player.Bind(_action, element);
                    Mapped?.Invoke(element, losers);
                }
                Stop();
                if (keeper != null)
                    Refused?.Invoke(keeper);
                return;
            }
        if ((SecondsLeft -= seconds) <= 0)
            Stop();
    }

    private Element? Pressed(Device device)
    {
        var names = Elements.Of(device.Kind);
        for (int i = 0; i < names.Count; i++)
        {
            if (names[i] is "MouseX" or "MouseY")
                continue;
            bool axis = names[i] == "Wheel" || device.Kind == DeviceKind.Gamepad && i >= Elements.Sticks;
            if (_wantsAxis && !axis)      // a whole axis needs a stick; its sides have names of their own
                continue;
            foreach (int half in axis ? (int[])[1, -1] : [0])
                if (new Element(device.Kind, i, half) is var element && device.WentDown(element) && !_player.IsOthers(element, device))
                    return element with { Half = _wantsAxis ? 0 : half };
        }
        return null;
    }
}
