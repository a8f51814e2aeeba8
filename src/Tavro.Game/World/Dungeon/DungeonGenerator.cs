using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Makes the levels of an island: first the plan of the rooms, then, when they have their themes, everything that stands in them.</summary>
public sealed class DungeonGenerator : TavroBehaviour
{
    private SceneObject? _level;

    /// <summary>Builds what can be seen and touched, from the rooms and the theme of each.</summary>
    public required Func<DungeonGenerator, IReadOnlyDictionary<DungeonCell, DungeonTheme>, IEnumerable<SceneObject>> Furnish { get; init; }

    public int Seed { get; set; }

    /// <summary>1 for the first level under the stairs.</summary>
    public int Depth { get; set; } = 1;

    public DungeonModel? Model { get; private set; }

    public void Build()
    {
        Model = DungeonPlanner.Plan(Seed, Depth);
        foreach (var listener in Object.Components.OfType<TavroDungeonListener>())
            listener.OnPostDungeonLayoutBuild(this, Model);
    }

    /// <param name="volumes">A room without one keeps the look of its island.</param>
    public void PutUp(IReadOnlyList<DungeonThemeVolume> volumes)
    {
        var themes = new Dictionary<DungeonCell, DungeonTheme>();
        foreach (var room in Model?.Rooms ?? throw new InvalidOperationException("There are no rooms yet: call Build first."))
        {
            var (min, max) = DungeonModel.Place(room);
            foreach (var volume in volumes)
                if (volume.Dungeon == this && volume.Object.Position is var at && new Vector2(at.X, at.Z) == (min + max) / 2)
                    themes[room] = volume.Theme;
        }
        _level = new SceneObject("level").Spawn();
        foreach (var item in Furnish(this, themes))
            item.Spawn(_level);
    }

    public void DestroyDungeon()
    {
        if (Model == null)
            return;
        _level?.Live()?.Destroy();
        _level = null;
        Model = null;
        foreach (var listener in Object.Components.OfType<TavroDungeonListener>())
            listener.OnDungeonDestroyed(this);
    }
}
