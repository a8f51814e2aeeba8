namespace Tavro.Engine.Input;

/// <summary>Which key does what for a player, as he has changed it, and which of them a hint shows.</summary>
public sealed partial class InputPlayer
{
    internal const string UsualLayout = "Default";

    private readonly Dictionary<string, List<Binding>> _layouts = [];

    /// <summary>Switches all actions of a category on or off.</summary>
    public void Enable(string category, bool on = true)
    {
        if (on)
            _categoriesOff.Remove(category);
        else
            _categoriesOff.Add(category);
    }

    /// <summary>Layouts differ on gamepads only: who swaps confirm and back keeps his keys.</summary>
    public string Layout { get; private set; } = UsualLayout;

    public void UseLayout(string layout)
    {
        Layout = layout;
        SortBindings();
        // The button that was just pressed may mean the opposite now.
        foreach (ref var state in _states.AsSpan())
            Spend(ref state);
    }

    private List<Binding> MapOf(DeviceKind kind) => MapOf(kind == DeviceKind.Gamepad ? Layout : UsualLayout);
    internal List<Binding> MapOf(string layout) => _layouts.TryGetValue(layout, out var map) ? map : _layouts[layout] = [.. Defaults(layout)];

    internal IEnumerable<Binding> Defaults(string layout) =>
        from row in _input.Table.Actions
        where row.SideOf == null
        let pad = _input.Table.Layouts.GetValueOrDefault(layout)?.FirstOrDefault(change => change.Action == row.Name).Pad ?? row.Pad
        let keys = layout != UsualLayout ? "" : Number == 0 ? row.Keys : row.SecondKeys
        from text in $"{keys} {pad}".Split(' ', StringSplitOptions.RemoveEmptyEntries)
        select Binding.Parse(row.Name, text) ?? throw new InvalidOperationException($"{row.Name} is bound to {text}, which no device has.");

    /// <summary>Lays the bindings out by action, after every change.</summary>
    internal void SortBindings()
    {
        var all = MapOf(UsualLayout)
            .Where(binding => binding.Element.Kind != DeviceKind.Gamepad)
            .Concat(MapOf(Layout).Where(binding => binding.Element.Kind == DeviceKind.Gamepad))
            .ToLookup(binding => binding.Action);
        _bindings = [.. _input.Table.Actions.Select(row => all[row.Name].ToArray())];
        HintVersion++;
    }

    /// <summary>The first binding on one kind of device; null is an unbound action.</summary>
    public Binding? Bound(string action, DeviceKind kind)
    {
        if (!_input.Names.TryGetValue(action, out var named))
            return null;
        bool isShared = First(kind)?.Owners > 1;
        return Array.Find(_bindings[named.Index], binding =>
            binding.Element.Kind == kind && binding.Pushes(named.Side) && !(isShared && binding.IsForOneAlone));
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

    private bool TakesMouse(string action) => Has(DeviceKind.Mouse) && _input.Names.TryGetValue(action, out var named)
        && _states[named.Index].DoneWith switch { DeviceKind.Mouse => true, DeviceKind.Keyboard => false, _ => _prefersMouse };

    /// <summary>Makes an element the only one for this action, on a gamepad or on keyboard and mouse together. Whatever else of the same
    /// category was on it loses it; the answer says who, so that a menu can ask for another key.</summary>
    public List<Binding> Bind(string action, Element element)
    {
        var (index, side) = _input.Names[action];
        var row = _input.Table.Actions[index];
        var map = MapOf(element.Kind);
        var losers = map.FindAll(Loses);
        map.RemoveAll(binding => IsReplaced(binding) || Loses(binding));
        map.Add(new(row.Name, side, element));
        SortBindings();
        Spend(element);      // or the new key would act at once
        return losers;

        static bool IsOnPad(Element element) => element.Kind == DeviceKind.Gamepad;
        bool IsReplaced(Binding binding) => binding.Action == row.Name && binding.Pushes(side) && IsOnPad(binding.Element) == IsOnPad(element);
        bool Loses(Binding binding) =>
            binding.Element.Meets(element) && !IsReplaced(binding) && CategoryOf(binding.Action, binding.Side) == CategoryOf(row.Name, side);
    }

    /// <summary>Another player has something on this key of a keyboard that both share: he may just be walking on.</summary>
    internal bool IsOthers(Element element, Device device) => Array.Exists(_input.Players, player => player != this && player._devices.Contains(device)
        && Array.Exists(player._bindings, bindings => Array.Exists(bindings, binding => binding.Element.Meets(element) && IsOn(binding, device))));

    /// <summary>Whether this action may not have an element, because something else needs it in the same places.</summary>
    internal bool Keeps(Element element, string action)
    {
        var (actions, categories) = _input.Table.Kept;
        return categories.Contains(CategoryOf(action, _input.Names[action].Side))
            && actions.Any(kept => IsAmong(_bindings[_input.Names[kept].Index], element));
    }

    /// <summary>Where players find a binding listed: the sides of an axis under their own names.</summary>
    private string CategoryOf(string action, int side)
    {
        var rows = _input.Table.Actions;
        int index = _input.Names[action].Index;
        return (Array.Find(rows, row => row.SideOf != null && side != 0 && _input.Names[row.Name] == (index, side)) ?? rows[index]).Category;
    }

    public void ResetToDefaults(params DeviceKind[] kinds)
    {
        foreach (var kind in kinds)
        {
            var map = MapOf(kind);
            map.RemoveAll(binding => binding.Element.Kind == kind);
            map.AddRange(Defaults(kind == DeviceKind.Gamepad ? Layout : UsualLayout).Where(binding => binding.Element.Kind == kind));
        }
        SortBindings();
    }

    /// <summary>Waits for the next press on these kinds of devices and binds it. One at a time; a new one stops the old one.</summary>
    public Listener Listen(string action, DeviceKind[] kinds, float seconds = 5)
    {
        Listening?.Stop();
        return Listening = new(this, action, kinds, _input.Table, seconds);
    }

    public Listener? Listening { get; internal set; }
}
