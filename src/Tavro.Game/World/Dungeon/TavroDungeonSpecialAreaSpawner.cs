using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Gives the rooms of a level their looks: the first and the last one theirs, the others one of many.</summary>
public sealed class TavroDungeonSpecialAreaSpawner : TavroBehaviour
{
    private const float VolumeHeight = 5;

    public DungeonTheme? spawnRoomTheme { get; init; }
    public DungeonTheme? bossRoomTheme { get; init; }
    public DungeonTheme[] roomThemes { get; init; } = [];

    public List<DungeonThemeVolume> managedVolumes { get; } = [];

    public void GenerateVolumes(DungeonGenerator dungeon, DungeonModel? model)
    {
        DestroyManagedVolumes();
        if (model == null)
            return;
        var ends = DungeonModel.FindFurthestRooms(model.Rooms);
        foreach (var room in model.Rooms)
            DecorateRoom(dungeon, room, ends.Count == 2 && room == ends[0] ? spawnRoomTheme : ends.Count == 2 && room == ends[1] ? bossRoomTheme : GetRandomTheme());
    }

    private DungeonTheme? GetRandomTheme() => roomThemes.Length > 0 ? Random.Pick(roomThemes) : null;

    private void DecorateRoom(DungeonGenerator dungeon, DungeonCell room, DungeonTheme? theme)
    {
        if (theme == null)
            return;
        var (min, max) = DungeonModel.Place(room);
        var (middle, size) = ((min + max) / 2, max - min);
        var volume = new DungeonThemeVolume(dungeon, theme);
        new SceneObject("theme volume") { LocalPosition = new(middle.X, 0, middle.Y), LocalScale = new(size.X, VolumeHeight, size.Y), Components = { volume } }.Spawn();
        managedVolumes.Add(volume);
    }

    public void DestroyManagedVolumes()
    {
        foreach (var volume in managedVolumes)
            volume.Live()?.Object.Destroy();
        managedVolumes.Clear();
    }
}
