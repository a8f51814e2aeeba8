/*
 * Plays one bed of carrots from the hoe to the harvest and checks the plot, the seeds and the
 * clock on the way. The order matters: a plot has to exist before it is sown, and it is watered
 * before each of the two nights.
 */
using System.Numerics;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>The road of a first day: hoe, sow, water, sleep, harvest.</summary>
public class FirstDayTests
{
    private static readonly Vector3 _south = Vector3.UnitZ;

    [Fact]
    public void Carrots_that_are_watered_are_ripe_after_two_nights()
    {
        using var me = new Player().Begin();
        me.StandAt(57, 30, _south).Hold("hoeOld").Strike();
        var plot = Assert.Single(Player.World.Plots);
        Assert.Equal(":1:0:1:0", plot.interactableObjectSaveData!.param);

        me.Hold("carrotSeed").Strike();
        Assert.Equal("carrot_orange", plot.seedData?.id);
        Assert.Equal(5, Player.Save.Items.GetSavedItemQuantity("P_0_eq", Item("carrotSeed")));

        for (int night = 0; night < 2; night++)
        {
            me.Hold("canTin").StandAt(57, 30, _south).Strike();
            Assert.True(Player.World.Plots.Single().IsWatered);
            me.Sleep();
            // Day 1 is the start, so the first night (0) ends on day 2 and the second on day 3.
            Assert.Equal((night + 2, TGC.TimeEvent.Day), (Player.Clock.curDay, Player.Clock.GetTimeEvent()));
        }
        Assert.True(Player.World.Plots.Single().IsPayoutReady);
        // One use of the can per night, two in all, leaves 10.
        Assert.Equal(10, Player.Avatar.equipment.currentUsedWeaponSaveData!.curAmmunition);      // of 12

        me.StandAt(57, 30, _south).Hold("sickleOld").Strike();
        Assert.Equal((2, null), (me.Count("carrot"), Player.World.Plots.Single().seedData));
    }
}
