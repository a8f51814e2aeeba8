namespace Tavro.Engine.Input;

/// <summary>What the game asks for input: what one player does now, by the names of actions. An unknown action is never pressed.</summary>
public sealed class InputPlayer
{
    /// <summary>From here on a stick counts as a key that is held.</summary>
    private const float Pushed = 0.5f;

    /// <summary>How it stands with an action in this step, and how it stood in the last one.</summary>
    private struct ActionState
    {
        public bool IsHeld, WasHeld;

        /// <summary>Held, but it does nothing until it is pressed anew.</summary>
        public bool IsSpent;
        public float HeldFor, Axis, AxisBefore;

        /// <summary>On mouse or keyboard, where the player can do it with both: what he took last.</summary>
        public DeviceKind? DoneWith;
    }

    private readonly InputMapper _input;
    private readonly ActionState[] _states;
    private readonly HashSet<string> _categoriesOff = [];

    private float _step;
    private bool _prefersMouse;
    private int _choices;

    internal InputPlayer(InputMapper input, int number)
    {
        (_input, Number) = (input, number);
        _states = new ActionState[input.Table.Actions.Length];
        Keys = new(input, number);
    }

    public int Number { get; }
    public HeldDevices Devices { get; } = new();
    public KeyMap Keys { get; }

    public bool Down(string action) => Find(action) is { IsHeld: true, WasHeld: false };
    public bool Held(string action) => Find(action).IsHeld;
    public bool Up(string action) => Find(action) is { IsHeld: false, WasHeld: true };
    public float Axis(string action) => Find(action).Axis;

    /// <summary>True at the press, after <paramref name="first"/> seconds, and then again and again.</summary>
    public bool Repeats(string action, float first = .38f, float every = .08f)
    {
        var state = Find(action);
        if (!state.IsHeld || !state.WasHeld)
            return state.IsHeld;
        const float rounding = 1e-4f;
        float time = state.HeldFor - first + rounding;
        return time >= 0 && MathF.Floor(time / every) > MathF.Floor((time - _step) / every);
    }

    /// <summary>Uses up a press. Whoever changes the screen under it calls this: no other action on the same key sees the press any more.</summary>
    public void Spend(string action)
    {
        if (_input.Names.TryGetValue(action, out var named))
            foreach (var binding in Keys[named.Index])
                Spend(binding.Element);
    }

    internal void Spend(Element element)
    {
        for (int i = 0; i < _states.Length; i++)
            if (IsAmong(Keys[i], element))
                Spend(ref _states[i]);
    }

    private static bool IsAmong(Binding[] bindings, Element element)
    {
        foreach (var binding in bindings)
            if (binding.Element.Meets(element))
                return true;
        return false;
    }

    private static void Spend(ref ActionState state)
    {
        state.IsSpent = true;
        state.IsHeld = false;
        state.WasHeld = false;
    }

    /// <summary>Some key or button was pressed, or let go, whatever it is bound to. A mouse that comes to rest is none.</summary>
    public bool AnyDown => Any(static (device, element) => device.WentDown(element));
    public bool AnyUp => Any(static (device, element) => device.WentUp(element));

    private bool Any(Func<Device, Element, bool> happened)
    {
        foreach (var device in Devices)
            if (device.Owners > 1 ? AnyOfHis(device, happened) : AnyOn(device, happened))
                return true;
        return false;
    }

    private static bool AnyOn(Device device, Func<Device, Element, bool> happened)
    {
        for (int i = Elements.ButtonsOf(device.Kind) - 1; i >= 0; i--)
            if (happened(device, new(device.Kind, i, 0)))
                return true;
        return false;
    }

    /// <summary>On a shared keyboard only a player's own keys tell anything about him.</summary>
    private bool AnyOfHis(Device shared, Func<Device, Element, bool> happened)
    {
        for (int i = 0; i < _states.Length; i++)
            foreach (var binding in Keys[i])
                if (binding.IsOn(shared) && happened(shared, binding.Element))
                    return true;
        return false;
    }

    private ActionState Find(string action)
    {
        if (!_input.Names.TryGetValue(action, out var named))
            return default;
        var state = _states[named.Index];
        if (named.Side == 0)
            return state;
        state.IsHeld = state.Axis * named.Side >= Pushed;
        state.WasHeld = state.AxisBefore * named.Side >= Pushed;
        state.Axis = MathF.Max(state.Axis * named.Side, 0);
        return state;
    }

    internal void Step(float seconds)
    {
        _step = seconds;
        Keys.Share(Devices.First(DeviceKind.Keyboard)?.Owners > 1);
        foreach (var device in Devices)
            if (device != Devices.InUse && (device.Owners > 1 ? AnyOfHis(device, static (keys, key) => keys.WentDown(key)) : device.IsUsed))
                Devices.Use(device);
        Listening?.Step(seconds);
        for (int i = 0; i < _states.Length; i++)
            Step(ref _states[i], _input.Table.Actions[i], Keys[i], seconds);
    }

    private void Step(ref ActionState state, ActionRow action, Binding[] bindings, float seconds)
    {
        bool isHeld = false;
        float axis = 0;
        foreach (var binding in bindings)
            foreach (var device in Devices)
            {
                if (!binding.IsOn(device))
                    continue;
                isHeld |= device.IsHeld(binding.Element);
                if (device.WentDown(binding.Element) && IsOnMouseAndKeys(bindings))
                    NoteChoice(ref state, device.Kind);
                axis += binding.Side == 0 ? device.Value(binding.Element) : device.Value(binding.Element) * binding.Side;
            }
        if (action.IsAxis)
            isHeld = MathF.Abs(axis) >= Pushed;
        bool isOff = _categoriesOff.Contains(action.Category);
        state.WasHeld = state.IsHeld;
        state.IsSpent = isHeld && (isOff || state.IsSpent);      // a key kept down from a menu does not start to attack
        state.IsHeld = isHeld && !state.IsSpent;
        state.HeldFor = state.IsHeld && state.WasHeld ? state.HeldFor + seconds : 0;
        state.AxisBefore = state.Axis;
        state.Axis = isOff ? 0 : Math.Clamp(axis, -1, 1);      // whereas walking goes on at once
    }

    /// <summary>Whoever does one thing with the mouse, or with a key, is shown the same for all that he has not done yet.</summary>
    private void NoteChoice(ref ActionState state, DeviceKind kind)
    {
        if (state.DoneWith == kind && _prefersMouse == (kind == DeviceKind.Mouse))
            return;
        state.DoneWith = kind;
        _prefersMouse = kind == DeviceKind.Mouse;
        _choices++;
    }

    /// <summary>Only with such an action a player shows which of the two he likes better: there is one way to walk.</summary>
    private static bool IsOnMouseAndKeys(Binding[] bindings) =>
        Array.Exists(bindings, static binding => binding.Element.Kind == DeviceKind.Mouse)
            && Array.Exists(bindings, static binding => binding.Element.Kind == DeviceKind.Keyboard);

    // ---- hints

    /// <summary>
    /// Another number than before: a key was bound anew, the devices are others, or he has changed from the mouse to keys. A hint may have another
    /// picture.
    /// </summary>
    public int HintVersion => Keys.Version + Devices.Version + _choices;

    /// <summary>The first binding on one kind of device; null is an unbound action.</summary>
    public Binding? Bound(string action, DeviceKind kind)
    {
        if (!_input.Names.TryGetValue(action, out var named))
            return null;
        bool isShared = Devices.First(kind)?.Owners > 1;
        return Array.Find(Keys[named.Index], binding =>
            binding.Element.Kind == kind && binding.Pushes(named.Side) && !(isShared && binding.IsForOneAlone));
    }

    /// <summary>The picture for a hint, on the device in use. Null: nothing is bound there. Of a key and a mouse button it is the one he has taken
    /// for this before, and else what he has taken last where there was a choice.</summary>
    public Glyph? Hint(string action)
    {
        var pad = Devices.InUse?.Kind is DeviceKind.Gamepad or DeviceKind.Touch ? Devices.InUse : null;
        var binding = pad != null ? Bound(action, DeviceKind.Gamepad)
            : TakesMouse(action) ? Bound(action, DeviceKind.Mouse) ?? Bound(action, DeviceKind.Keyboard)
            : Bound(action, DeviceKind.Keyboard) ?? Bound(action, DeviceKind.Mouse);
        return binding == null ? null : Glyph.Of(binding.Element, pad ?? Devices.First(binding.Element.Kind));
    }

    private bool TakesMouse(string action) => Devices.Has(DeviceKind.Mouse) && _input.Names.TryGetValue(action, out var named)
        && _states[named.Index].DoneWith switch { DeviceKind.Mouse => true, DeviceKind.Keyboard => false, _ => _prefersMouse };

    // ---- other keys

    /// <summary>Switches all actions of a category on or off.</summary>
    public void Enable(string category, bool on = true)
    {
        if (on)
            _categoriesOff.Remove(category);
        else
            _categoriesOff.Add(category);
    }

    public void UseLayout(string layout)
    {
        Keys.UseLayout(layout);
        // The button that was just pressed may mean the opposite now.
        foreach (ref var state in _states.AsSpan())
            Spend(ref state);
    }

    /// <inheritdoc cref="KeyMap.Bind"/>
    public List<Binding> Bind(string action, Element element)
    {
        var losers = Keys.Bind(action, element);
        Spend(element);      // or the new key would act at once
        return losers;
    }

    /// <summary>Another player has something on this key of a keyboard that both share: he may just be walking on.</summary>
    internal bool IsOthers(Element element, Device device) => Array.Exists(_input.Players, player => player != this && player.Devices.Contains(device)
        && player.Keys.Any(binding => binding.Element.Meets(element) && binding.IsOn(device)));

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
        bool isFound = false;
        foreach (var binding in Keys[index])
            foreach (var device in Devices)
            {
                bool isOtherWay = value != 0 && binding.Side != 0 && binding.Side != Math.Sign(value);
                if (!binding.IsOn(device) || value != 0 && isFound && !isOtherWay)
                    continue;
                if (isOtherWay)
                {
                    device.Set(binding.Element.Index, 0);      // both keys at once lead nowhere
                    continue;
                }
                device.Set(binding.Element.Index, (binding.Side != 0 ? MathF.Abs(value) : value) * (binding.Element.Half != 0 ? binding.Element.Half : 1));
                isFound = true;
            }
        if (!isFound)
            throw new InvalidOperationException($"Player {Number} has no device that {action} is bound to.");
    }
}
