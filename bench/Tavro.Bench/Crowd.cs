/*
 * Sets up the fight that the farm and places benches measure. The caller must have travelled to
 * the island and waited for it to be active, since the spawner, the players and the current game
 * loop are taken from static state. The island's own spawner is switched off before the strays are
 * spawned and each is given a player to attack.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Bench;

/// <summary>More strays at once than any island has, all after the players, whom nothing can fell.</summary>
internal static class Crowd
{
    public const string Island = "westPawField";
    private const int Count = 40, InRow = 8;

    private static readonly string[] _kinds = ["monster_lyme", "monster_wickedShroom", "monster_snowmonster", "monster_dracuffy"];

    public static void Wake()
    {
        TavroIslandSpawnerMgr.core!.Deactivate();
        var characters = TavroPlayerController.core!.Characters.ToArray();
        foreach (var character in characters)
            character.isImmortal = true;
        for (int i = 0; i < Count; i++)
        {
            // Five rows of eight beside the first player: stray 0 stands at +3, -3 in x and z and
            // stray 39 at +10, +3. The division is one of whole numbers, so a row shares its z;
            // the height is then snapped to the ground.
            var place = characters[0].Object.Position + new Vector3(3 + i % InRow, 2, i / InRow * 1.5f - 3);
            var stray = GameLoop.Current.Pools.Game.Spawn(
                SOGameDatabase.core.GetUnitData(_kinds[i % _kinds.Length])!.unitObject!, GameLoop.Current.Physics.SnapToGround(place)).Get<TavroCharacterNPC>();
            stray.StartAI(playSpawnAnimation: false);
            stray.targeting.currentTargetAttack = characters[i % characters.Length].Object;
        }
    }
}
