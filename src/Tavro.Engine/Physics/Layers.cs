namespace Tavro.Engine.Physics;

/// <summary>A named kind of thing in the world; a question names those it means by their masks.</summary>
public readonly record struct Layer(int Number)
{
    public uint Mask => 1u << Number;

    public static implicit operator int(Layer layer) => layer.Number;
}

/// <summary>The layers by name. The first ones are the engine's own; definitions bring others.</summary>
public static class Layers
{
    private static readonly List<string> _names = ["Default", "Terrain", "Buildings", "Enemy", "Player", "Trigger"];

    /// <summary>What a ray from above calls ground: the island, bridges, docks, dungeon floors. No roof, no tree crown.</summary>
    public static readonly Layer Terrain = new(1);

    /// <summary>What blocks a farm cell.</summary>
    public static readonly Layer Buildings = new(2);

    public static readonly Layer Enemy = new(3);
    public static readonly Layer Player = new(4);

    /// <summary>Volumes that only tell who is inside.</summary>
    public static readonly Layer Trigger = new(5);

    /// <summary>The layer of this name; a new name takes the next free number.</summary>
    public static Layer Named(string name)
    {
        int number = _names.IndexOf(name);
        if (number >= 0)
            return new(number);
        if (_names.Count == 32)
            throw new InvalidOperationException($"There is no room for the layer '{name}': 32 are in use.");
        _names.Add(name);
        return new(_names.Count - 1);
    }
}
