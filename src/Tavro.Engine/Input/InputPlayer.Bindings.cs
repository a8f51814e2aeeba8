namespace Tavro.Engine.Input;

/// <summary>Which key does what for a player, as he has changed it, and which of them a hint shows.</summary>
public sealed partial class InputPlayer
{
    private readonly Dictionary<string, List<Binding>> _layouts = [];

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
}
