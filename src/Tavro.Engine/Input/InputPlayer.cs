namespace Tavro.Engine.Input;

/// <summary>What the game asks for input. An unknown action is never pressed.</summary>
public sealed partial class InputPlayer
{
    private struct Now { public bool Held, Was, Spent; public float Axis, AxisWas, Seconds; public DeviceKind? By; }

    private readonly InputMapper _input;
    private readonly List<Device> _devices = [];
    private readonly Now[] _now;
    private readonly HashSet<string> _off = [];
    private Binding[][] _byAction = [];
    private float _step;
    private bool _prefersMouse;

    internal InputPlayer(InputMapper input, int number)
    {
        (_input, Number) = (input, number);
        _now = new Now[input.Table.Actions.Length];
        Sort();
    }

    public int Number { get; }
    internal ActionRow[] Actions => _input.Table.Actions;

    public bool Down(string action) => Find(action) is { Held: true, Was: false };
    public bool Held(string action) => Find(action).Held;
    public bool Up(string action) => Find(action) is { Held: false, Was: true };
    public float Axis(string action) => Find(action).Axis;

    /// <summary>True at the press, after <paramref name="first"/> seconds, and then again and again.</summary>
    public bool Repeats(string action, float first = .38f, float every = .08f)
    {
        var now = Find(action);
        if (!now.Held || !now.Was)
            return now.Held;
        const float Rounding = 1e-4f;
        float t = now.Seconds - first + Rounding;
        return t >= 0 && MathF.Floor(t / every) > MathF.Floor((t - _step) / every);
    }

    /// <summary>Uses up a press. Whoever changes the screen under it calls this: no other action on the same key sees the press any more.</summary>
    public void Spend(string action)
    {
        if (_input.Names.TryGetValue(action, out var at))
            foreach (var binding in _byAction[at.Action])
                Spend(binding.Element);
    }

    internal void Spend(Element element)
    {
        for (int i = 0; i < _now.Length; i++)
            foreach (var binding in _byAction[i])
                if (binding.Element.Meets(element))
                {
                    _now[i].Spent = true;
                    _now[i].Held = false;
                    _now[i].Was = false;
                    break;
                }
    }

    /// <summary>Some key or button was pressed, or let go, whatever it is bound to. A mouse that comes to rest is none.</summary>
    public bool AnyDown => Any(up: false);
    public bool AnyUp => Any(up: true);

    private bool Any(bool up)
    {
        foreach (var device in _devices)
        {
            if (device.Owners > 1)
            {
                if (Touches(device, up))
                    return true;
            }
            else
                for (int i = Elements.ButtonsOf(device.Kind) - 1; i >= 0; i--)
                    if (up ? device.WentUp(new(device.Kind, i, 0)) : device.WentDown(new(device.Kind, i, 0)))
                        return true;
        }
        return false;
    }

    /// <summary>On a shared keyboard only a player's own keys tell anything about him.</summary>
    private bool Touches(Device device, bool up)
    {
        foreach (var bindings in _byAction)
            foreach (var b in bindings)
                if (Fits(b, device) && (up ? device.WentUp(b.Element) : device.WentDown(b.Element)))
                    return true;
        return false;
    }

    private Now Find(string action)
    {
        if (!_input.Names.TryGetValue(action, out var at))
            return default;
        var now = _now[at.Action];
        return at.Side == 0 ? now : now with { Axis = MathF.Max(now.Axis * at.Side, 0), Held = now.Axis * at.Side >= .5f, Was = now.AxisWas * at.Side >= .5f };
    }

    internal void Step(float seconds)
    {
        _step = seconds;
        foreach (var device in _devices)
            if (device != LastDevice && (device.Owners > 1 ? Touches(device, up: false) : device.IsUsed))
                Use(device);
        Listening?.Step(seconds);

        for (int i = 0; i < _now.Length; i++)
        {
            ref var now = ref _now[i];
            bool held = false;
            float axis = 0;
            foreach (var binding in _byAction[i])
                foreach (var device in _devices)
                {
                    if (!Fits(binding, device))
                        continue;
                    held |= device.IsHeld(binding.Element);
                    if (device.WentDown(binding.Element) && IsOnMouseAndKeys(_byAction[i]))
                        Prefer(ref now, device.Kind);
                    axis += binding.Side == 0 ? device.Value(binding.Element) : device.Value(binding.Element) * binding.Side;
                }
            if (_input.Table.Actions[i].IsAxis)
                held = MathF.Abs(axis) >= .5f;
            bool off = _off.Contains(_input.Table.Actions[i].Category);
            now.Was = now.Held;
            now.Spent = held && (off || now.Spent);                 // a key kept down from a menu does not start to attack
            now.Held = held && !now.Spent;
            now.Seconds = now.Held && now.Was ? now.Seconds + seconds : 0;
            now.AxisWas = now.Axis;
            now.Axis = off ? 0 : Math.Clamp(axis, -1, 1);           // whereas walking goes on at once
        }
    }

    /// <summary>He does this with it, and so probably all that he has not done yet.</summary>
    private void Prefer(ref Now now, DeviceKind kind)
    {
        if (now.By == kind && _prefersMouse == (kind == DeviceKind.Mouse))
            return;
        now.By = kind;
        _prefersMouse = kind == DeviceKind.Mouse;
        HintVersion++;
    }

    /// <summary>Only with such an action a player shows which of the two he likes better: there is one way to walk.</summary>
    private static bool IsOnMouseAndKeys(Binding[] bindings) =>
        Array.Exists(bindings, static b => b.Element.Kind == DeviceKind.Mouse) && Array.Exists(bindings, static b => b.Element.Kind == DeviceKind.Keyboard);

    private static bool Fits(Binding binding, Device device) =>
        (binding.Element.Kind == device.Kind || binding.Element.Kind == DeviceKind.Gamepad && device.Kind == DeviceKind.Touch)
            && !(binding.Alone && device.Owners > 1);

    // ---- scripts: real actions through real bindings

    public void Press(string action) => Push(action, 1);
    public void Release(string action) => Push(action, 0);

    public void Tap(string action)
    {
        Push(action, 1);
        Push(action, 0);
    }

    /// <summary>Moves the first thing that drives the action; an axis from -1 to 1. 0 lets go of all of them.</summary>
    public void Push(string action, float value)
    {
        var (index, side) = _input.Names[action];
        if (side < 0)
            value = -value;
        bool found = false;
        foreach (var b in _byAction[index])
            foreach (var device in _devices)
            {
                bool isOtherWay = value != 0 && b.Side != 0 && b.Side != Math.Sign(value);
                if (!Fits(b, device) || value != 0 && found && !isOtherWay)
                    continue;
                if (isOtherWay)
                {
                    device.Set(b.Element.Index, 0);      // both keys at once lead nowhere
                    continue;
                }
                device.Set(b.Element.Index, (b.Side != 0 ? MathF.Abs(value) : value) * (b.Element.Half != 0 ? b.Element.Half : 1));
                found = true;
            }
        if (!found)
            throw new InvalidOperationException($"Player {Number} has no device that {action} is bound to.");
    }
}
