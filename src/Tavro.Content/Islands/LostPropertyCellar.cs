using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions.TeleportDirection;
using static Tavro.Game.TGC.DungeonSpecialArea;

namespace Tavro.Content.Islands;

/// <summary>The Cellar under the office. It rearranges itself every night; this is one such night.</summary>
internal static class LostPropertyCellar
{
    private static readonly CellarRoom[] _rooms =
    [
        new(Start, Filed.Boxes, new(-36, 0), new(12, 12)), new(Monster, Filed.Wheels, new(-36, -20), new(12, 12)), new(Resources, Filed.Boxes, new(-36, 20), new(12, 8)),
        new(Monster, Filed.Umbrellas, new(-14, 0), new(12, 12)), new(Event, Filed.Boxes, new(-14, 20), new(12, 8)), new(Chest, Filed.Umbrellas, new(10, -20), new(12, 8)),
        new(MonsterLockedRoom, Filed.Instruments, new(10, 0), new(16, 12)), new(Monster, Filed.Teeth, new(10, 20), new(16, 8)), new(Boss, Filed.Boxes, new(36, 0), new(16, 16)),
    ];

    private static readonly CellarHall[] _corridors =
    [
        Hall(-38, -14, -34, -6), Hall(-30, -2, -20, 2), Hall(-30, -22, 4, -18), Hall(8, -16, 12, -6), Hall(-8, -2, 2, 2), Hall(18, -2, 28, 2),
        Hall(-16, 6, -12, 16), Hall(-30, 18, -20, 22), Hall(-8, 18, 2, 22), Hall(8, 6, 12, 16), Hall(18, 18, 38, 22), Hall(34, 8, 38, 18),
    ];

    private static CellarHall Hall(float west, float north, float east, float south) => new(new(west, north), new(east, south));

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var cellar = new CellarRooms(_rooms, _corridors, seed: 91);
        yield return 0.8f;
        var foot = cellar.At(cellar.Entrance);
        cellar.Roots.Add(DrawnIsland.MakeDoor("door_out", "pawVillage", SouthEast, foot + new Vector3(0, 0, 0.45f), new(1.6f, 2, 0.6f)));
        Vector3[] arrival = [foot + new Vector3(0, 0, 2.6f), foot + new Vector3(1.2f, 0, 2.6f)];
        cellar.Roots.Add(new("island")
        {
            Components = { new TavroIslandSceneHookMgr(), new TavroIslandPlayerSpawnPoints { Places = new() { [None] = arrival, [SouthEast] = arrival } }, new WeatherAndNight { IsIndoor = true } },
        });
        roots.AddRange(cellar.Roots);
    }
}
