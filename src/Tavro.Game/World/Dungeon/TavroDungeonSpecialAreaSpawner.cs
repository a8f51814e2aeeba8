/*
 * Spawns a theme volume over each room that gets a theme and keeps it in a list. GenerateVolumes
 * only adds to that list; the two listener callbacks empty it, so the old volumes must be
 * destroyed before it runs again.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Gives the rooms of a level their looks: the first and the last one theirs, the others one of many.</summary>
public sealed class TavroDungeonSpecialAreaSpawner : TavroDungeonListener
{
    private const float VolumeHeight = 5;

    public DungeonTheme? spawnRoomTheme { get; init; }
    public DungeonTheme? bossRoomTheme { get; init; }
    public DungeonTheme[] roomThemes { get; init; } = [];

    public List<DungeonThemeVolume> managedVolumes { get; } = [];

    public void GenerateVolumes(DungeonGenerator dungeon, DungeonModel? model)
    {
        if (model == null)
            return;
        // Only a result of exactly two rooms counts as ends; else each room draws from roomThemes.
        // An end whose own theme is null stays bare.
        var ends = DungeonModel.FindFurthestRooms(model.Rooms);
        foreach (var room in model.Rooms)
            DecorateRoom(
                dungeon, room, ends.Count == 2 && room == ends[0] ? spawnRoomTheme : ends.Count == 2 && room == ends[1] ? bossRoomTheme : GetRandomTheme());
    }

    private DungeonTheme? GetRandomTheme() => roomThemes.Length > 0 ? Random.Pick(roomThemes) : null;

    private void DecorateRoom(DungeonGenerator dungeon, DungeonCell room, DungeonTheme? theme)
    {
        if (theme == null)
            return;
        var (min, max) = DungeonModel.Place(room);
        // The plan's Y becomes the world's Z: a room from (2, 4) to (8, 12) is placed at (5, 0, 8)
        // with scale (6, 5, 8).
        var (middle, size) = ((min + max) / 2, max - min);
        var volume = new DungeonThemeVolume(dungeon, theme);
        new SceneObject("theme volume") { LocalPosition = new(middle.X, 0, middle.Y), LocalScale = new(size.X, VolumeHeight, size.Y), Components = { volume } }
            .Spawn();
        managedVolumes.Add(volume);
    }

    /// <summary>Other rooms than before: the old looks belong to none of them.</summary>
    public override void OnPostDungeonLayoutBuild(DungeonGenerator dungeon, DungeonModel model) => DestroyManagedVolumes();

    public override void OnDungeonDestroyed(DungeonGenerator dungeon) => DestroyManagedVolumes();

    public void DestroyManagedVolumes()
    {
        // A volume that is already gone is skipped.
        foreach (var volume in managedVolumes)
            volume.Live()?.Object.Destroy();
        managedVolumes.Clear();
    }
}
