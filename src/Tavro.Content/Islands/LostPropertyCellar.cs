/*
 * Builds the scene of the cellar from two objects, one for the island and one for the dungeon
 * generator, which calls Furnish to turn its plan into rooms, halls and two doors. Build and
 * Furnish share one dictionary of arrivals, empty at first and filled once the stairs have their
 * place. One door leads out to the village, the other to this same island one level deeper.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions;

namespace Tavro.Content.Islands;

/// <summary>A room of the Cellar by what is on its shelves.</summary>
internal sealed record CellarTheme(Filed What) : DungeonTheme;

/// <summary>The Cellar under the office. It rearranges itself for every visit, and nobody has seen the bottom of it.</summary>
internal static class LostPropertyCellar
{
    private const string Island = "lostPropertyCellar";

    public static SceneObject[] Build()
    {
        // The spawn points hold this dictionary while it is still empty, and Furnish fills it
        // later, so both must be given the same instance.
        var arrivals = new Dictionary<TavroTeleportPositions, Vector3[]>();
        return
        [
            new("island")
            {
                Components = { new TavroIslandSceneHookMgr(), new TavroIslandPlayerSpawnPoints { Places = arrivals }, new WeatherAndNight { IsIndoor = true } },
            },
            new("dungeon")
            {
                Components =
                {
                    new DungeonGenerator { Furnish = (dungeon, themes) => Furnish(dungeon, themes, arrivals) },
                    new TavroDungeonSpecialAreaSpawner
                    {
                        spawnRoomTheme = new CellarTheme(Filed.Boxes), bossRoomTheme = new CellarTheme(Filed.Boxes),
                        roomThemes = [.. Enum.GetValues<Filed>().Select(what => new CellarTheme(what))],
                    },
                    new TavroDungeonMgr(), new TavroDungeonCoreUI(), new TavroDungeonOverlay(),
                },
            },
        ];
    }

    private static List<SceneObject> Furnish(
        DungeonGenerator dungeon, IReadOnlyDictionary<DungeonCell, DungeonTheme> themes, Dictionary<TavroTeleportPositions, Vector3[]> arrivals)
    {
        // The plan must exist by now: Model is used without a check for null.
        var plan = dungeon.Model!.Rooms;
        List<CellarRoom> rooms = [];
        foreach (var (number, cell) in plan.Index())
        {
            var (min, max) = DungeonModel.Place(cell);
            // A cell without a cellar theme counts as Boxes. Half the sum of the corners is the
            // middle and their difference the size: 2 and 8 give 5 and 6.
            rooms.Add(new(cell.Kind, (themes.GetValueOrDefault(cell) as CellarTheme)?.What ?? Filed.Boxes, (min + max) / 2, max - min)
            {
                // Number and Opens both count by Index over the same plan, so each entry of Opens
                // is the Number of another room in this list.
                Number = number,
                Opens = [.. plan.Index().Where(other => other.Item.OpenedFrom == cell).Select(other => other.Index)],
            });
        }
        var cellar = new CellarRooms(
            rooms, [.. dungeon.Model.Corridors.Select(cell => DungeonModel.Place(cell) is var (min, max) ? new CellarHall(min, max) : default)],
            dungeon.Seed, dungeon.Depth);

        Vector3 stairs = cellar.At(cellar.Entrance), lift = cellar.At(cellar.Exit), doorway = new(1.6f, 2, 0.6f);
        // From every level the stairs lead all the way up. Whoever has come far is asked first: the next visit begins with the first level.
        cellar.Roots.Add(FurnishedPlace.MakeDoor(
            "door_out", Door("pawVillage", TeleportDirection.SouthEast, asks: dungeon.Depth > 1), stairs + new Vector3(0, 0, 0.45f), doorway));
        cellar.Roots.Add(FurnishedPlace.MakeDoor(
            "door_down", Door(Island, TeleportDirection.None, dungeon.Depth + 1), lift + new Vector3(0, 0, 0.25f), doorway));
        // Every side leads down the same stairs.
        arrivals[TeleportDirection.None] = [stairs + new Vector3(0, 0, 2.6f), stairs + new Vector3(1.2f * cellar.Inwards, 0, 2.6f)];
        return cellar.Roots;
    }

    /// <summary>
    /// A door that names no depth leads to level 1, as door_out does from every level.
    /// </summary>
    private static TavroIslandTeleporter Door(string island, TeleportDirection side, int depth = 1, bool asks = false) => new()
    {
        Island = island, teleportDirection = side, portalType = TGC.PortalType.Door_Default, Depth = depth, showConfirmationDialog = asks,
    };
}
