using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>Ways through the present scene. Without a <see cref="WalkableArea"/> nobody finds any.</summary>
public sealed class Navigation
{
    private NavGrid? _grid;

    /// <summary>The walkable point nearest to a place within a radius.</summary>
    public bool Nearest(Vector3 place, float radius, out Vector3 point)
    {
        point = place;
        return _grid?.Nearest(place, radius, out point) ?? false;
    }

    /// <param name="limit">How many cells are looked at: monsters take 6,000, scripted walks may search the whole island.</param>
    public PathStatus FindPath(Vector3 from, Vector3 to, NavPath path, int limit = 100_000)
    {
        path.Clear();
        return _grid?.FindPath(from, to, path, limit) ?? PathStatus.None;
    }

    internal void Use(NavGrid grid)
    {
        _grid?.Leave();
        _grid = grid;
    }

    internal void Leave(NavGrid grid)
    {
        grid.Leave();
        if (_grid == grid)
            _grid = null;
    }
}

/// <summary>The part of a scene where units look for their ways.</summary>
public sealed class WalkableArea(Vector2 min, Vector2 max) : Component
{
    private NavGrid _grid = null!;

    /// <summary>Ground below this is under water.</summary>
    public float WaterLevel { get; init; } = float.NegativeInfinity;

    protected override void OnEnable()
    {
        var game = GameLoop.Current;
        game.Navigation.Use(_grid = new NavGrid(game.Physics, min, max) { WaterLevel = WaterLevel });
    }

    protected override void OnDisable() => GameLoop.Current.Navigation.Leave(_grid);
}
