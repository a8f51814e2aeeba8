namespace Tavro.Engine.Input;

/// <summary>Keeps what players changed, and only that: the rest follows the game's defaults, also those of a later version.
/// One line for each action: <c>"0 Default Keyboard Attack": "J Space"</c>; an empty one was left without a key.</summary>
public static class BindingStore
{
    public static bool Save(InputMapper input, string path)
    {
        var changed = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var player in input.Players)
            foreach (string layout in input.Table.Layouts.Keys.Prepend("Default"))
            {
                var defaults = Lines(player, layout, player.Defaults(layout));
                foreach (var (name, keys) in Lines(player, layout, player.MapOf(layout)))
                    if (defaults[name] != keys)
                        changed[name] = keys;
            }
        return TableFile.Write(path, changed);
    }

    /// <summary>Missing or broken: false, and the bindings stay. Lines that mean nothing to this version are passed over.</summary>
    public static bool Load(InputMapper input, string path)
    {
        if (TableFile.Read(path) is not { } lines)
            return false;
        foreach (var (name, keys) in lines)
        {
            if (keys == null || name.Split(' ') is not [var number, var layout, var kindName, var action]
                || !int.TryParse(number, out int n) || n < 0 || n >= input.Players.Length
                || !Enum.TryParse(kindName, out DeviceKind kind) || !input.Names.TryGetValue(action, out var at) || input.Table.Actions[at.Action].Of != null)
                continue;
            var read = keys.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => Binding.Parse(action, text)).ToArray();
            if (read.Any(b => b == null || b.Element.Kind != kind))
                continue;
            var map = input.Players[n].MapOf(layout);
            map.RemoveAll(b => b.Action == action && b.Element.Kind == kind);
            map.AddRange(read!);
        }
        foreach (var player in input.Players)
            player.Sort();
        return true;
    }

    private static Dictionary<string, string> Lines(InputPlayer player, string layout, IEnumerable<Binding> map)
    {
        var all = map.ToLookup(b => (b.Element.Kind, b.Action));
        return (from kind in (DeviceKind[])[DeviceKind.Keyboard, DeviceKind.Mouse, DeviceKind.Gamepad]
                from row in player.Actions
                where row.Of == null
                select ($"{player.Number} {layout} {kind} {row.Name}", string.Join(' ', all[(kind, row.Name)]))).ToDictionary();
    }
}
