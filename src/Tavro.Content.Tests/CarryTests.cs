/*
 * Checks what players have in their hands after a return to the game and after a change of island.
 * ComeBack and TravelTo bring the change about, and players and objects are looked up again
 * afterwards instead of using those found before.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What one carries about belongs to its island.</summary>
public class CarryTests
{
    [Fact]
    public void Who_joins_a_game_that_has_begun_can_fight()
    {
        using var me = new Player().Begin();
        me.Game.Run(5);
        TavroGameData.TOTAL_PLAYER = 2;
        me.ComeBack().Game.Run(0.5);
        // The first player has empty hands and the one who joined holds the sword. Changing to
        // other shortcuts and back must bring it out again.
        Assert.Equal([null, "swordRusty"],
            TavroPlayerController.core!.players.Select(static player => player.character!.equipment.currentUsedWeaponItemData?.id));
        // And he finds it again after a day in the field.
        var second = TavroPlayerController.core!.players[1];
        second.UseItem(2);
        me.Game.Run(0.5);
        second.UseItem(3);
        me.Game.Run(0.5);
        Assert.Equal("swordRusty", second.character!.equipment.currentUsedWeaponItemData?.id);
    }

    [Fact]
    public void Whoever_carries_a_crate_into_the_cottage_leaves_it_outside()
    {
        using var me = new Player().Begin();
        var crate = Player.World.Objects.First(item => item.Object.Name == "crate_farm");
        // Stands 1.2 to the +Z side of the crate and looks towards -Z, so that it is in front of
        // him.
        me.StandAt(crate.Object.Position + new Vector3(0, 0, 1.2f), -Vector3.UnitZ).Use("crate_farm");
        me.Until(() => Player.Avatar.carrying.isCarryingItem).Game.Run(1);
        me.StandAt(60, 40, Vector3.UnitZ);
        int records = Player.Save.Islands.islandInteractableObjectSaveData.Count;

        me.TravelTo("umbrellaCottage");
        Assert.False(Player.Avatar.carrying.isCarryingItem);
        // The crate must neither be recorded for the cottage nor stand in it.
        Assert.DoesNotContain(
            Player.Save.Islands.islandInteractableObjectSaveData, record => record.islandID == "umbrellaCottage" && record.saveId == "crate_farm");
        Assert.DoesNotContain(Player.World.Objects, item => item.Object.Name == "crate_farm");

        me.TravelTo("thunderbunnFarm");
        var place = DrawnPlan.Of("thunderbunnFarm").World(60, 40);
        var stands = Player.World.Objects.Single(item => item.Object.Name == "crate_farm").Object.Position;
        // World turns the same plan point, 60 and 40, into the place where he last stood outside.
        // Only X and Z are compared, and the crate may lie up to 2 away.
        Assert.InRange(Vector2.Distance(place, new(stands.X, stands.Z)), 0, 2);
    }
}
