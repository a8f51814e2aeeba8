/*
 * Tests the plans of the islands in three ways. A small made-up plan goes through PlanCheck as
 * text, once sound and once with a slip in it. The real islands are entered one by one to measure
 * how far their posts stand from the drawn paths. Last, a player is put beside a thing and the
 * world is asked whether it is highlighted.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests.Islands;

/// <summary>Drawings and their legends: a slip of the pen is named by its line, and whatever stands there lets people pass.</summary>
public class PlanTests
{
    private const string Sound = "~~~~~~~\n~,:W:,~\n~,:::C~\n\nW water_well well @12\nC chest_x chest loot=loosePage:2 -0.5,+1\n- lamp lamp 12,12 13,12@90";

    [Theory]
    [InlineData("well @12", "wel @12", "line 5, W water_well: there is no kind 'wel'; is it 'well'?")]
    [InlineData("W water_well", "X water_well", "line 5, X water_well: its letter is not in the drawing.", "the legend does not say what W is.")]
    [InlineData("C chest_x", "C water_well", "line 6, C water_well: another line has this id.")]
    [InlineData("loot=", "lot=", "a chest needs loot=.", "a chest has no 'lot'; is it 'loot'?")]
    [InlineData("loosePage:2", "losePage:2", "loot=losePage:2 means nothing.")]
    [InlineData("-0.5,+1", "14,12", "it is drawn: its places are counted from the letter, as in +0.5,-1.")]
    [InlineData("lamp 12,12", "lamp reads 12,12", "the save knows it by its name: each needs a line of its own.", "the text 'Signs/lamp_x' is missing.")]
    [InlineData("lamp 12,12 13,12@90", "portal side=North to=hatstandPeak 12,12", "'hatstandPeak' has no way back: its legend needs a portal with to=test.",
        "people would come out in the sea; does it stand at the side North of the island?")]
    public void A_slip_in_a_legend_is_named_by_its_line(string right, string wrong, params string[] mistakes)
    {
        using var me = new Player();
        string sound = Sound.Replace("- lamp lamp", "- lamp_x lamp");
        // The unspoilt plan has to be free of mistakes, or those found below could not be put down
        // to the slip.
        Assert.Empty(PlanCheck.Find(new PlanFile("test", sound), GameLoop.Current.Terms));
        var found = PlanCheck.Find(new PlanFile("test", sound.Replace(right, wrong)), GameLoop.Current.Terms);
        Assert.All(mistakes, mistake =>
            Assert.Contains(found, line => line.StartsWith("test.txt", StringComparison.Ordinal) && line.EndsWith(mistake, StringComparison.Ordinal)));
        // With the counts equal, a slip may bring no further complaints. X in place of W gives
        // exactly two: X is not drawn, and W is not explained.
        Assert.Equal(mistakes.Length, found.Count);
    }

    [Fact]
    public void Lamps_and_signs_stand_beside_the_paths()
    {
        const float edge = 0.7f;
        using var me = new Player();
        List<string> inTheWay = [];
        foreach (string island in PlanFile.Islands.Except(["umbrellaCottage"]))
        {
            me.Game.GoTo(island);
            var plan = DrawnPlan.Of(island);
            // Posts are picked by the start of their names, so one that is called otherwise is not
            // measured.
            foreach (var post in GameLoop.Current.Scenes.Roots.Where(thing => thing.Name.StartsWith("lamp", StringComparison.Ordinal)
                || thing.Name.StartsWith("sign_", StringComparison.Ordinal)))
                if (plan.PathDistance(post.Position.X, post.Position.Z) < edge)
                    inTheWay.Add($"{island}: {post.Name} at {post.Position}");
        }
        // The posts are gathered first, so that a failure names them all and not just the first.
        Assert.Empty(inTheWay);
    }

    [Theory]
    [InlineData("umbrellaCottage", "vanity_mirror", 1.1f)]
    [InlineData("pawVillage", "cellar_hatch", 1.6f)]
    [InlineData("pawVillage", "cellar_hatch", -1.6f)]
    [InlineData("thunderbunnFarm", "ring_farm", 0)]
    public void Who_stands_beside_a_thing_can_use_it(string island, string thing, float aside)
    {
        using var me = new Player().Begin();
        if (TavroIslandManager.core!.currentIslandSOData!.id != island)
        {
            me.TravelTo(island);
        }
        var item = Player.World.Objects.First(item => item.Object.Name == thing);
        // He looks along -Z and not at the thing: with 1.6 aside and 0.2 back it lies about 83
        // degrees off his line of sight.
        me.StandAt(item.Object.Position + new Vector3(aside, 0, 0.2f), -Vector3.UnitZ).Game.Run(0.3);
        Assert.True(item.IsHighlighted);
    }
}
