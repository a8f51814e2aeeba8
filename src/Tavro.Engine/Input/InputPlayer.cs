namespace Tavro.Engine.Input;

/// <summary>What the game asks for input. An unknown action is never pressed.</summary>
public sealed class InputPlayer
{
    private struct Now { public bool Held, Was, Spent; public float Axis, AxisWas, Seconds; public DeviceKind? By; }

    private readonly InputMapper _input;
    private readonly List<Device> _devices = [];
    private readonly Now[] _now;
    private readonly HashSet<string> _off = [];
    private readonly Dictionary<string, List<Binding>> _layouts = [];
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

    // ---- asking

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

    // ---- devices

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

    // ---- bindings

    public void Enable(string category, bool on = true) { if (on) _off.Remove(category); else _off.Add(category); }

    /// <summary>Layouts differ on gamepads only: who swaps confirm and back keeps his keys.</summary>
    public string Layout { get; private set; } = "Default";

    public void UseLayout(string layout)
    {
        Layout = layout;
        Sort();
        // The button that was just pressed may mean the opposite now.
        for (int i = 0; i < _now.Length; i++)
        {
            _now[i].Spent = true;
            _now[i].Held = false;
            _now[i].Was = false;
        }
    }

    private List<Binding> MapOf(DeviceKind kind) => MapOf(kind == DeviceKind.Gamepad ? Layout : "Default");
    internal List<Binding> MapOf(string layout) => _layouts.TryGetValue(layout, out var map) ? map : _layouts[layout] = [.. Defaults(layout)];

    internal IEnumerable<Binding> Defaults(string layout) =>
        from row in _input.Table.Actions
        where row.Of == null
        let pad = _input.Table.Layouts.GetValueOrDefault(layout)?.FirstOrDefault(change => change.Action == row.Name).Pad ?? row.Pad
        let keys = layout != "Default" ? "" : Number == 0 ? row.Keys : row.SecondKeys
        from text in $"{keys} {pad}".Split(' ', StringSplitOptions.RemoveEmptyEntries)
        select Binding.Parse(row.Name, text) ?? throw new InvalidOperationException($"{row.Name} is bound to {text}, which no device has.");

    /// <summary>Lays the bindings out by action, after every change.</summary>
    internal void Sort()
    {
        var all = MapOf("Default")
            .Where(b => b.Element.Kind != DeviceKind.Gamepad)
            .Concat(MapOf(Layout).Where(b => b.Element.Kind == DeviceKind.Gamepad))
            .ToLookup(b => b.Action);
        _byAction = [.. _input.Table.Actions.Select(row => all[row.Name].ToArray())];
        HintVersion++;
    }

    /// <summary>The first binding on one kind of device; null is an unbound action.</summary>
    public Binding? Bound(string action, DeviceKind kind)
    {
        if (!_input.Names.TryGetValue(action, out var at))
            return null;
        bool shared = First(kind)?.Owners > 1;
        return Array.Find(_byAction[at.Action], b => b.Element.Kind == kind && (at.Side == 0 || b.Side == at.Side || b.Side == 0) && !(shared && b.Alone));
    }

    /// <summary>The picture for a hint, on the device in use. Null: nothing is bound there. Of a key and a mouse button it is the one he has taken
    /// for this before, and else what he has taken last where there was a choice.</summary>
    public Glyph? Hint(string action)
    {
        var pad = LastDevice?.Kind is DeviceKind.Gamepad or DeviceKind.Touch ? LastDevice : null;
        var binding = pad != null ? Bound(action, DeviceKind.Gamepad)
            : TakesMouse(action) ? Bound(action, DeviceKind.Mouse) ?? Bound(action, DeviceKind.Keyboard)
            : Bound(action, DeviceKind.Keyboard) ?? Bound(action, DeviceKind.Mouse);
        return binding == null ? null : Glyph.Of(binding.Element, pad ?? First(binding.Element.Kind));
    }

    private bool TakesMouse(string action) => Has(DeviceKind.Mouse) && _input.Names.TryGetValue(action, out var at)
        && _now[at.Action].By switch { DeviceKind.Mouse => true, DeviceKind.Keyboard => false, _ => _prefersMouse };

    /// <summary>Makes an element the only one for this action, on a gamepad or on keyboard and mouse together. Whatever else of the same
    /// category was on it loses it; the answer says who, so that a menu can ask for another key.</summary>
    public List<Binding> Bind(string action, Element element)
    {
        var (index, side) = _input.Names[action];
        var row = _input.Table.Actions[index];
        bool IsPad(Binding b) => b.Element.Kind == DeviceKind.Gamepad;
        bool Old(Binding b) => b.Action == row.Name && (side == 0 || b.Side == side || b.Side == 0) && IsPad(b) == (element.Kind == DeviceKind.Gamepad);
        bool Loses(Binding b) => b.Element.Meets(element) && !Old(b) && CategoryOf(b.Action, b.Side) == CategoryOf(row.Name, side);
        var map = MapOf(element.Kind);
        var losers = map.FindAll(Loses);
        map.RemoveAll(b => Old(b) || Loses(b));
        map.Add(new(row.Name, side, element));
        Sort();
        Spend(element);                                             // or the new key would act at once
        return losers;
    }

    /// <summary>Another player does something with it on the same keyboard: he may just be walking on.</summary>
    internal bool IsOthers(Element element, Device device) => Array.Exists(_input.Players, player => player != this && player._devices.Contains(device)
        && Array.Exists(player._byAction, bindings => Array.Exists(bindings, binding => binding.Element.Meets(element) && Fits(binding, device))));

    /// <summary>Whether this action may not have an element, because something else needs it in the same places.</summary>
    internal bool Keeps(Element element, string action)
    {
        var (actions, categories) = _input.Table.Kept;
        return categories.Contains(CategoryOf(action, _input.Names[action].Side))
            && actions.Any(kept => Array.Exists(_byAction[_input.Names[kept].Action], b => b.Element.Meets(element)));
    }

    /// <summary>Where players find a binding listed: the sides of an axis under their own names.</summary>
    private string CategoryOf(string action, int side)
    {
        var rows = _input.Table.Actions;
        return (Array.Find(rows, row => row.Of != null && side != 0 && _input.Names[row.Name] == (_input.Names[action].Action, side))
            ?? rows[_input.Names[action].Action]).Category;
    }

    public void ResetToDefaults(params DeviceKind[] kinds)
    {
        foreach (var kind in kinds)
        {
            var map = MapOf(kind);
            map.RemoveAll(b => b.Element.Kind == kind);
            map.AddRange(Defaults(kind == DeviceKind.Gamepad ? Layout : "Default").Where(b => b.Element.Kind == kind));
        }
        Sort();
    }

    /// <summary>Waits for the next press on these kinds of devices and binds it. One at a time; a new one stops the old one.</summary>
    public Listener Listen(string action, DeviceKind[] kinds, float seconds = 5)
    {
        Listening?.Stop();
        return Listening = new(this, action, kinds, _input.Table, seconds);
    }

    public Listener? Listening { get; internal set; }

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
