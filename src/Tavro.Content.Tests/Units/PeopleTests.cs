using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Game;

namespace Tavro.Content.Tests;

public class PeopleTests
{
    public static TheoryData<string> Everyone => [.. People.All.Keys];

    [Theory]
    [MemberData(nameof(Everyone))]
    public void Everybody_has_a_face_for_every_feeling(string id)
    {
        foreach (var feeling in Enum.GetValues<TGC.UnitExpression>())
        {
            var mesh = People.Make(People.All[id], feeling).Mesh;
            Assert.DoesNotContain(mesh.Points, point => !float.IsFinite(point.LengthSquared()));
            Assert.DoesNotContain(mesh.Normals, normal => !float.IsFinite(normal.LengthSquared()));
            Assert.InRange(mesh.Triangles.Length / 3, 2000, 9000);
        }
    }

    [Fact]
    public void Every_gesture_can_be_played_with_what_belongs_in_the_hand()
    {
        Assert.Empty(Enum.GetValues<Gesture>().Except(Gestures.All.Keys));
        Assert.Empty(Enum.GetValues<Gait>().Except(Gestures.Gaits.Keys));
        var things = Gestures.All.Values.SelectMany(gesture => new[] { gesture.Left, gesture.Right }).Concat(Gestures.Gaits.Values.Select(gait => gait.Right));
        Assert.Empty(things.Where(thing => thing.Length > 0).Except(HandThings.Names).Except(Things.Names));
    }

    [Fact]
    public void Habits_fit_the_animator() =>
        Assert.Empty(Habits.All.Values.Concat(Gestures.Gaits.Values.Select(gait => gait.Clips)).SelectMany(clips => AnimatorCheck.Clips(UnitAnimator.Controller, clips, TavroCharacterAnimationEvent.Known)));

    [Fact]
    public void Whoever_has_drunk_puts_the_cup_away()
    {
        using var me = new Player().Begin();
        var performer = Player.Avatar.Get<Performer>();
        int held = Player.Avatar.Figure.Held.Count;
        performer.Do(Gesture.Drink);
        me.Game.Run(0.5);
        Assert.Equal(held + 1, Player.Avatar.Figure.Held.Count);
        me.Game.Run(2.5);
        Assert.Equal((held, TGC.UnitState.Idle), (Player.Avatar.Figure.Held.Count, Player.Avatar.curState));

        // A lantern stays, standing and walking, until he is himself again.
        performer.Go(Gait.CarryLantern);
        me.Game.Run(2);
        Assert.Equal(held + 1, Player.Avatar.Figure.Held.Count);
        performer.Rest();
        Assert.Equal(held, Player.Avatar.Figure.Held.Count);
    }

    [Fact]
    public void What_is_put_into_a_hand_goes_along()
    {
        using var me = new Player().Begin();
        var thing = new SceneObject("teaspoon");
        Player.Avatar.Object.FindChild("hand")!.Children.Add(thing);
        Player.Avatar.Get<Performer>().Do(Gesture.HoldOut);
        me.Game.Run(1);
        var reach = thing.Position - Player.Avatar.Object.Position;
        Assert.InRange(reach.Y, 0.5f, 1.2f);
        Assert.InRange(new Vector2(reach.X, reach.Z).Length(), 0.25f, 0.8f);
    }
}
