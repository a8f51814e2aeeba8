namespace Tavro.Engine.Input;

/// <summary>Keeps what players changed, and only that: the rest follows the game's defaults, also those of a later version.
/// One line for each action: <c>"0 Default Keyboard Attack": "J Space"</c>; an empty one was left without a key.</summary>
public static class BindingStore
{
    public static bool Save(InputMapper input, string path)
    {
        var changed = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var player in input.Players)
            foreach (string layout in input.Table.Layouts.Keys.Prepend(KeyMap.SharedLayout).Prepend(KeyMap.UsualLayout))
            {
                var defaults = Lines(input, player, layout, player.Keys.Defaults(layout));
                foreach (var (name, keys) in Lines(input, player, layout, player.Keys.MapOf(layout)))
                    if (defaults[name] != keys)
                        changed[name] = keys;
            }
        return TableFile.Write(path, changed);
    }

    /// <summary>Missing or broken: false, and the bindings stay. Lines that mean nothing to this version are passed over.</summary>
    /// <param name="only">Whose keys are read; null is everybody.</param>
    public static bool Load(InputMapper input, string path, InputPlayer? only = null)
    {
        if (TableFile.Read(path) is not { } lines)
            return false;
        foreach (var (name, keys) in lines)
            if (only == null || name.StartsWith($"{only.Number} ", StringComparison.Ordinal))
                Take(input, name, keys);
        foreach (var player in input.Players)
            player.Keys.Sort();
        return true;
    }

    private static void Take(InputMapper input, string name, string? keys)
    {
        if (keys == null || name.Split(' ') is not [var number, var layout, var kindName, var action])
            return;
        if (!int.TryParse(number, out int player) || player < 0 || player >= input.Players.Length || !Enum.TryParse(kindName, out DeviceKind kind))
            return;
        if (!input.Names.TryGetValue(action, out var named) || input.Table.Actions[named.Index].SideOf != null)
            return;
        var read = keys.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => Binding.Parse(action, text)).ToArray();
        if (read.Any(binding => binding == null || binding.Element.Kind != kind))
            return;
        var map = input.Players[player].Keys.MapOf(layout);
        map.RemoveAll(binding => binding.Action == action && binding.Element.Kind == kind);
        map.AddRange(read!);
    }

    private static Dictionary<string, string> Lines(InputMapper input, InputPlayer player, string layout, IEnumerable<Binding> map)
    {
        var all = map.ToLookup(b => (b.Element.Kind, b.Action));
        return (from kind in (DeviceKind[])[DeviceKind.Keyboard, DeviceKind.Mouse, DeviceKind.Gamepad]
                from row in input.Table.Actions
                where row.SideOf == null
                select ($"{player.Number} {layout} {kind} {row.Name}", string.Join(' ', all[(kind, row.Name)]))).ToDictionary();
    }
}
