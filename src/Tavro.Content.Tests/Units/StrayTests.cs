/*
 * Tries each stray of Strays.All on its own data first: its mesh, its animation clips, and how its
 * wind-up joins its attack. Two facts then run a game and read the outcome after fixed spans of
 * game time, one for a beaten stray and its pop, one for the sway of a Wobble. The theories take
 * their ids from Everyone, so an entry added to Strays.All is tried without a change here.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Content.Tests;

public class StrayTests
{
    private const int MostTriangles = 9000;

    public static TheoryData<string> Everyone => [.. Strays.All.Keys];

    [Theory]
    [MemberData(nameof(Everyone))]
    public void A_stray_can_be_drawn(string id)
    {
        var mesh = Strays.Rig(id).Mesh;
        // One squared length speaks for three numbers: a NaN or an infinity in X, Y or Z makes it
        // non-finite.
        Assert.DoesNotContain(mesh.Points, point => !float.IsFinite(point.LengthSquared()));
        Assert.DoesNotContain(mesh.Normals, normal => !float.IsFinite(normal.LengthSquared()));
        Assert.InRange(mesh.Triangles.Length / 3, 200, MostTriangles);
    }

    [Theory]
    [MemberData(nameof(Everyone))]
    public void A_stray_knows_all_its_moves(string id) =>
        Assert.Empty(AnimatorCheck.Clips(UnitAnimator.Controller, Strays.All[id].Acts.Slots, TavroCharacterAnimationEvent.Known));

    [Theory]
    [MemberData(nameof(Everyone))]
    public void A_blow_begins_where_the_wind_up_has_led(string id)
    {
        var acts = Strays.All[id].Acts;
        Pose ready = acts.WindUp.Sample(acts.WindUp.Length), begins = acts.Attack.Sample(0);
        Assert.True(Vector3.Distance(ready.Body, begins.Body) < 3, $"The body jumps from {ready.Body} to {begins.Body}.");
        Assert.True(Vector3.Distance(ready.Move, begins.Move) < 0.05f, $"It jumps from {ready.Move} to {begins.Move}.");
    }

    [Fact]
    public void A_beaten_stray_makes_its_last_gesture_and_goes_pop()
    {
        using var me = new Player().Begin();
        var lyme = SOGameDatabase.core.GetUnitData("monster_lyme")!.unitObject!.Build();
        lyme.Position = Player.Avatar.Object.Position + new Vector3(2, 0, 0);
        lyme.Spawn();
        me.Game.Run(0.3);
        lyme.Find<TavroCharacter>()!.GetDamage(new(9999));
        me.Game.Run(0.1);
        // The pop has to wait for the last gesture: not there 0.1 seconds after the blow, but
        // there by 0.9.
        Assert.False(HasPopped());
        me.Game.Run(0.8);
        Assert.True(HasPopped());

        static bool HasPopped() => GameLoop.Current.Scenery.Effects.Exists(effect => effect.Object.Name == "pop");
    }

    [Fact]
    public void Jelly_swings_on_when_it_stops_and_comes_to_rest()
    {
        using var game = new TestGame(Controls.Table);
        var wobble = new Wobble(softness: 1);
        var jelly = new SceneObject("jelly") { Components = { wobble } };
        jelly.Spawn();
        for (int i = 0; i < 120; i++)
        {
            jelly.Position += new Vector3(0, 0, 0.06f);
            game.Run(GameLoop.StepTime);
        }
        game.Run(0.1);
        // The pushing ended 0.1 seconds ago, so a bend of 3 or more is swing of its own; two
        // seconds later it must be within half of zero.
        Assert.InRange(wobble.Bend(default, 1).Head.X, 3, 40);
        game.Run(2);
        Assert.InRange(wobble.Bend(default, 1).Head.X, -0.5f, 0.5f);
    }
}
