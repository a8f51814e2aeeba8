namespace Tavro.Engine.Input;

/// <summary>Which keys and buttons do what for one player: the defaults of the table, and what he has changed.</summary>
public sealed class KeyMap
{
    internal const string UsualLayout = "Default", SharedLayout = "Shared";

    private readonly InputMapper _input;
    private readonly int _player;
    private readonly Dictionary<string, List<Binding>> _layouts = [];

    /// <summary>The bindings of each action, in the order of the table.</summary>
    private Binding[][] _bindings = [];

    /// <summary>The layout of keyboard and mouse.</summary>
    private string _keyLayout = UsualLayout;
    private bool _isShared;

    internal KeyMap(InputMapper input, int player)
    {
        (_input, _player) = (input, player);
        Sort();
    }

    /// <summary>That of gamepads: who swaps confirm and back keeps his keys.</summary>
    public string Layout { get; private set; } = UsualLayout;

    /// <summary>Grows with each change.</summary>
    internal int Version { get; private set; }

    internal Binding[] this[int action] => _bindings[action];

    internal bool Any(Predicate<Binding> isSo) => Array.Exists(_bindings, bindings => Array.Exists(bindings, isSo));

    internal void UseLayout(string layout)
    {
        Layout = layout;
        Sort();
    }

    /// <summary>
    /// Alone at the keyboard he may have taken keys that are the other one's. Beside him he then has those of the table, and can change them without losing
    /// his own.
    /// </summary>
    internal void Share(bool isShared)
    {
        if (isShared == _isShared)
            return;
        _isShared = isShared;
        _keyLayout = isShared && HasKeysOfOthers() ? SharedLayout : UsualLayout;
        Sort();
    }

    private bool HasKeysOfOthers()
    {
        return Array.Exists(_input.Players, other => other.Number != _player
            && other.Keys.Any(theirs => IsForBoth(theirs) && Any(own => IsForBoth(own) && own.Element.Meets(theirs.Element))));

        static bool IsForBoth(Binding binding) => binding is { Element.Kind: DeviceKind.Keyboard, IsForOneAlone: false };
    }

    private List<Binding> MapOf(DeviceKind kind) => MapOf(kind == DeviceKind.Gamepad ? Layout : _keyLayout);
    internal List<Binding> MapOf(string layout) => _layouts.TryGetValue(layout, out var map) ? map : _layouts[layout] = [.. Defaults(layout)];

    internal IEnumerable<Binding> Defaults(string layout) =>
        from row in _input.Table.Actions
        where row.SideOf == null
        let pad = _input.Table.Layouts.GetValueOrDefault(layout)?.FirstOrDefault(change => change.Action == row.Name).Pad ?? row.Pad
        let keys = layout is not (UsualLayout or SharedLayout) ? "" : _player == 0 ? row.Keys : row.SecondKeys
        from text in $"{keys} {pad}".Split(' ', StringSplitOptions.RemoveEmptyEntries)
        select Binding.Parse(row.Name, text) ?? throw new InvalidOperationException($"{row.Name} is bound to {text}, which no device has.");

    /// <summary>Lays the bindings out by action, after every change.</summary>
    internal void Sort()
    {
        var all = MapOf(_keyLayout)
            .Where(binding => binding.Element.Kind != DeviceKind.Gamepad)
            .Concat(MapOf(Layout).Where(binding => binding.Element.Kind == DeviceKind.Gamepad))
            .ToLookup(binding => binding.Action);
        _bindings = [.. _input.Table.Actions.Select(row => all[row.Name].ToArray())];
        Version++;
    }

    /// <summary>Makes an element the only one for this action, on a gamepad or on keyboard and mouse together. Whatever was on it and is wanted
    /// beside this action loses it; the answer says who, so that a menu can ask for another key.</summary>
    internal List<Binding> Bind(string action, Element element)
    {
        var (index, side) = _input.Names[action];
        var row = _input.Table.Actions[index];
        var map = MapOf(element.Kind);
        var losers = map.FindAll(Loses);
        map.RemoveAll(binding => IsReplaced(binding) || Loses(binding));
        map.Add(new(row.Name, side, element));
        Sort();
        return losers;

        static bool IsOnPad(Element element) => element.Kind == DeviceKind.Gamepad;
        bool IsReplaced(Binding binding) => binding.Action == row.Name && binding.Pushes(side) && IsOnPad(binding.Element) == IsOnPad(element);
        bool Loses(Binding binding) => binding.Element.Meets(element) && !IsReplaced(binding) && AreApart(binding, new(row.Name, side, element));
    }

    private bool AreApart(Binding one, Binding other)
    {
        string category = CategoryOf(one.Action, one.Side), others = CategoryOf(other.Action, other.Side);
        return category == others || Array.Exists(_input.Table.Apart, rule => (rule.AlsoOnPads || one.Element.Kind != DeviceKind.Gamepad)
            && (rule == (one.Action, others, rule.AlsoOnPads) || rule == (other.Action, category, rule.AlsoOnPads)));
    }

    /// <summary>The action that does not give an element away to this one, because both are needed in the same places; null when it is free.</summary>
    internal string? KeeperOf(Element element, string action)
    {
        string category = CategoryOf(action, _input.Names[action].Side);
        return _input.Table.Kept
            .Where(rule => rule.Categories.Contains(category))
            .SelectMany(static rule => rule.Actions)
            .FirstOrDefault(kept => Array.Exists(_bindings[_input.Names[kept].Index], binding => binding.Element.Meets(element)));
    }

    /// <summary>Where players find a binding listed: the sides of an axis under their own names.</summary>
    private string CategoryOf(string action, int side)
    {
        var rows = _input.Table.Actions;
        int index = _input.Names[action].Index;
        return (Array.Find(rows, row => row.SideOf != null && side != 0 && _input.Names[row.Name] == (index, side)) ?? rows[index]).Category;
    }

    /// <summary>In all layouts, also in those that are not in use now.</summary>
    public void ResetToDefaults(params DeviceKind[] kinds)
    {
        foreach (var (layout, map) in _layouts)
        {
            map.RemoveAll(binding => kinds.Contains(binding.Element.Kind));
            map.AddRange(Defaults(layout).Where(binding => kinds.Contains(binding.Element.Kind)));
        }
        Sort();
    }
}
