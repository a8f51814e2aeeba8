/*
 * Checks what people look like and how they move: meshes and faces, gestures and gaits, clothes on
 * the body, and villagers who look, talk and come into a scene. Some tests only read tables and
 * meshes, or place a rig by hand and compute where its points lie. Others start a game with
 * Player, let it run for a while and look at the figure or its state. Worn gives the points of a
 * garment on a resting body, and Place puts an event near the players that brings a character. In
 * the measurements +Z is ahead, +Y up and X to the side.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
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
            // The squared length is not finite as soon as one of the three coordinates is not, so
            // one number checks all three.
            Assert.DoesNotContain(mesh.Points, point => !float.IsFinite(point.LengthSquared()));
            Assert.DoesNotContain(mesh.Normals, normal => !float.IsFinite(normal.LengthSquared()));
            // Triangles lists corners, three for each triangle, so the bounds are 1900 to 9000
            // triangles.
            Assert.InRange(mesh.Triangles.Length / 3, 1900, 9000);
        }
    }

    [Fact]
    public void Every_gesture_can_be_played_with_what_belongs_in_the_hand()
    {
        // Whatever is left after Except has no entry in the table, and a failure prints it by
        // name.
        Assert.Empty(Enum.GetValues<Gesture>().Except(Gestures.All.Keys));
        Assert.Empty(Enum.GetValues<Gait>().Except(Gestures.Gaits.Keys));
        var things = Gestures.All.Values.SelectMany(gesture => new[] { gesture.Left, gesture.Right }).Concat(Gestures.Gaits.Values.Select(gait => gait.Right));
        // An empty name stands for an empty hand and is left out. Each of the others must be known
        // to HandThings or to Things.
        Assert.Empty(things.Where(thing => thing.Length > 0).Except(HandThings.Names).Except(Things.Names));
    }

    /// <summary>
    /// Clips gives back its complaints about the clips of people and gaits, so an empty list means
    /// that the controller and the known events cover them.
    /// </summary>
    [Fact]
    public void Habits_fit_the_animator() =>
        Assert.Empty(Habits.All.Values.Concat(Gestures.Gaits.Values.Select(gait => gait.Clips))
            .SelectMany(clips => AnimatorCheck.Clips(UnitAnimator.Controller, clips, TavroCharacterAnimationEvent.Known)));

    /// <summary>The rest of the way he is in the air.</summary>
    [Fact]
    public void The_feet_of_a_player_go_as_fast_as_he_does()
    {
        using var me = new Player().Begin();
        var run = UnitClips.All["Run"];
        // In half a run the left foot goes from the front to the back, and the right one does the
        // same in the other half, hence the 2. That is divided by the way he covers in one run.
        // With a speed of 4, a length of 0.6 and a foot that goes 0.96, it is 1.92 / 2.4 = 0.8.
        Assert.InRange(2 * (Foot(0) - Foot(run.Length / 2)) / (Player.Avatar.combatData.currentMovementSpeed * run.Length), 0.7f, 1);

        float Foot(float time)
        {
            var bones = new Matrix4x4[Rig.BoneCount];
            // Placed at the identity, so Z is measured from the body and not in the world.
            Player.Avatar.Figure.Rig.Place(run.Sample(time), 1, Matrix4x4.Identity, bones);
            return Vector3.Transform(Vector3.Zero, bones[(int)Bone.LegL]).Z;
        }
    }

    [Fact]
    public void Boots_stay_under_a_gown_at_every_step()
    {
        var (rig, bones) = (People.Rig("npc_quill"), new Matrix4x4[Rig.BoneCount]);
        rig.Place(Habits.All["npc_quill"]["Walk"].Sample(0), 1, Matrix4x4.Identity, bones);
        float cloth = 0, boots = 0;
        // X of an effect packs three things: second bone times 16, plus first bone, plus the share
        // of the second as a fraction. 83.25 is 5 * 16 + 3 and .25, so bone 3 has three quarters
        // and bone 5 one quarter.
        foreach (var (point, effect) in rig.Mesh.Points.Zip(rig.Mesh.Effects))
        {
            // As the card does it: two bones and the share of the second one in a single number.
            var ((second, first), share) = (Math.DivRem((int)effect.X, 16), effect.X % 1);
            float ahead = Vector3.Transform(point, bones[first] * (1 - share) + bones[second] * share).Z;
            // Height is taken at rest, before the step. Down there a second bone marks the cloth,
            // which hangs between two bones; points with none are taken for boots.
            if (point.Y < 0.2f && second > 0)
                cloth = MathF.Max(cloth, ahead);
            else if (point.Y < 0.2f)
                boots = MathF.Max(boots, ahead);
        }
        // The lower bound makes sure that a boot is really put forward at this moment, or the test
        // would prove nothing. The boot may reach 0.02 beyond the cloth.
        Assert.InRange(boots, 0.1f, cloth + 0.02f);
    }

    [Fact]
    public void Whoever_has_drunk_puts_the_cup_away()
    {
        using var me = new Player().Begin();
        var performer = Player.Avatar.Get<Performer>();
        // Counted beforehand, since he may already hold something; only the difference is the cup
        // or the lantern.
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
        // No time passes after Rest: the lantern must be gone at once.
        Assert.Equal(held, Player.Avatar.Figure.Held.Count);
    }

    [Fact]
    public void A_sword_does_not_stick_out_of_a_coat()
    {
        using var me = new Player().Begin();
        Give("swordRusty");
        me.Hold("swordRusty");
        var (figure, equipment) = (Player.Avatar.Figure, Player.Avatar.equipment);
        equipment.SheathWeapon();
        // A sheathed sword is still among the things held, but hangs on the body and not on a
        // hand.
        Assert.Contains(figure.Held, static thing => thing.Bone == Bone.Body);
        equipment.IsInCoat = true;
        me.Game.Push("MoveX", 1, 0.5);      // each change of state dresses him anew
        Assert.Empty(figure.Held);
        equipment.IsInCoat = false;
        // Taking the coat off brings the sword back by itself, without a step of the game.
        Assert.Single(figure.Held);
    }

    [Theory]
    [InlineData("player_juno", "headStraw")]
    [InlineData("player_pip", "headStraw")]
    [InlineData("player_juno", "headGnomeCap")]
    [InlineData("player_pip", "headGnomeCap")]
    public void Neither_hair_nor_a_button_sticks_out_of_a_hat(string player, string headgear)
    {
        using var me = new Player();
        var (rig, hat) = (People.Rig(player), Worn(player, headgear));
        var middle = hat.Aggregate(Vector3.Add) / hat.Length;
        // The brim is the highest point among those farther out than nine tenths of the widest:
        // with a widest of 0.3, those beyond 0.27. What lies above it is the crown, and its width
        // is the limit for hair and button.
        float widest = hat.Max(Aside), brim = hat.Where(point => Aside(point) > widest * 0.9f).Max(static point => point.Y);
        float crown = hat.Where(point => point.Y > brim).Max(Aside);
        // Below the brim hair may go where it likes. Only points above it and outside the crown
        // would be seen through the hat.
        Assert.DoesNotContain(rig.Mesh.Points.Concat(Worn(player, "accButton")), point => point.Y > brim && Aside(point) > crown);

        float Aside(Vector3 point) => TavroMath.FlatDistance(point, middle);
    }

    [Fact]
    public void A_scarf_is_worn_round_the_neck()
    {
        using var me = new Player();
        var (scarf, neck) = (Worn("player_pip", "accScarf"), People.Rig("player_pip").Joints[Bone.Head]);
        // One point in front of the neck and one behind it, both at its height, so it cannot just
        // hang down on one side.
        Assert.Contains(scarf, point => point.Z > neck.Z + 0.1f && MathF.Abs(point.Y - neck.Y) < 0.1f);
        Assert.Contains(scarf, point => point.Z < neck.Z - 0.1f && MathF.Abs(point.Y - neck.Y) < 0.1f);
    }

    [Fact]
    public void The_Very_Small_Hat_is_very_small()
    {
        using var me = new Player();
        var hat = Worn("player_juno", "headNothing");
        Assert.InRange(hat.Max(static point => point.X) - hat.Min(static point => point.X), 0, 0.5f);
    }

    [Fact]
    public void Wings_are_seen_from_behind()
    {
        using var me = new Player();
        foreach (var wings in SOGameDatabase.core.allItemData.Where(static item => item.equipmentSubCategory == TGC.EquipmentSubCategory.Wings))
        {
            var mesh = TavroCharacterSkin.GripOf(wings, false, false)!.Mesh;
            var corners = mesh.Triangles.Select(corner => mesh.Points[corner]).Chunk(3);
            // A negative Z of the cross product means that the triangle faces backwards. Its third
            // corner must also lie in the outer half, so a small piece near the back is not
            // enough.
            Assert.Contains(corners, at => Vector3.Cross(at[1] - at[0], at[2] - at[0]).Z < 0 && at[2].X > mesh.Max.X / 2);
        }
    }

    /// <summary>Where the corners of something are when somebody stands still and has it on.</summary>
    private static Vector3[] Worn(string player, string item)
    {
        var thing = TavroCharacterSkin.GripOf(Item(item), false, false)!;
        // Identity for each bone leaves the body in its resting pose, the same in which the points
        // of a rig's mesh are given, so both can be compared directly.
        var place = thing.PlaceOn(People.Rig(player), Enumerable.Repeat(Matrix4x4.Identity, Rig.BoneCount).ToArray());
        return Array.ConvertAll(thing.Mesh.Points, point => Vector3.Transform(point, place));
    }

    /// <summary>A place of a scene a few steps from the players, with somebody who looks towards them.</summary>
    private static TavroCharacterEvent Place(TavroCharacterEvent place)
    {
        // The component is attached before Spawn, so it starts with the object. The place is
        // reckoned from the avatar, who has to stand where he belongs by then.
        new SceneObject("place") { LocalPosition = Player.Avatar.Object.Position + new Vector3(0, 0, -3), Components = { place } }.Spawn();
        return place;
    }

    [Fact]
    public void A_head_follows_who_came_last_and_then_who_is_still_there()
    {
        using var me = new Player(players: 2).Begin();
        var (one, two) = (Player.Avatar, TavroPlayerController.core!.players[1].character!);
        // The villager stands 3 behind the first player, so far is about 15 away from her and near
        // about 3.
        var (near, far) = (one.Object.Position, one.Object.Position + new Vector3(0, 0, 12));
        two.Teleport(far);
        Place(new() { unitSOData = "npc_wren", activateLookAnimator = true });
        me.Game.Run(0.5);
        var neck = GameLoop.Current.Scenes.All<TavroCharacterNPC>().Single(npc => npc.Object.Name == "npc_wren").Get<Neck>();
        Assert.Same(one, Seen());
        two.Teleport(near + Vector3.UnitX);
        me.Game.Run(0.2);
        Assert.Same(two, Seen());
        two.Teleport(far);
        me.Game.Run(0.2);
        // Nobody has come anew. She returns to the one who never left.
        Assert.Same(one, Seen());
        one.Teleport(far);
        me.Game.Run(0.2);
        Assert.Null(neck.Target);
        // Set by hand, the target holds though he is out of her reach, and the next steps do not
        // take it away again.
        neck.Object.Get<TavroCharacterNPC>().lookAnimator!.SetTarget(two);      // a scene may want it all the same
        me.Game.Run(0.2);
        Assert.Same(two, Seen());

        // Target is a point and not a person, so the one whose head is nearest to it is meant. It
        // needs a target, which is why the empty case above asks for Target itself.
        TavroCharacter? Seen() => TavroPlayerController.core!.Characters.MinBy(character => Vector3.Distance(neck.Target!.Value, character.Head));
    }

    [Fact]
    public void Who_comes_to_a_scene_is_there_once_with_what_belongs_to_him_and_stops_for_a_talk()
    {
        using var me = new Player().Begin();
        var place = Place(new()
        {
            unitSOData = "npc_wren", spawnOnStart = false, weaponData = Item("swordIron"), headgearData = Item("headStraw"),
            customIdleAnimation = Gestures.All[Gesture.Clap].Stay!, isLoopAnimation = true,
        });
        place.SpawnCharacter("clapper");
        var first = place.spawnedCharacter!;
        int held = first.Figure.Held.Count;
        // While somebody is there a second call changes nothing: the same character stays, and he
        // keeps his first name.
        place.SpawnCharacter("another");
        Assert.Same(first, place.spawnedCharacter);
        me.Game.Run(1.5);
        // Two things more than right after he came, one for weaponData and one for headgearData.
        // They need some time to arrive, so the count is taken before and after the run.
        Assert.Equal(("clapper", held + 2, TGC.UnitState.HavingConversation), (first.Object.Name, first.Figure.Held.Count, first.curState));

        Assert.True(((TavroCharacterPlayer)Player.Avatar).OnTalkToNPC(first));
        me.Game.Run(0.1);
        // The talk interrupts his clapping. TalkIsOver lets him take it up again, which the last
        // state shows.
        Assert.Equal(TGC.UnitState.Idle, first.curState);
        first.TalkIsOver();
        me.Game.Run(1.5);
        Assert.Equal(TGC.UnitState.HavingConversation, first.curState);

        place.DespawnCharacter();
        // With an empty name he is called after his unit data, which the check on npc_wren relies
        // on.
        place.SpawnCharacter("");
        Assert.NotSame(first, place.spawnedCharacter);
        Assert.Equal("npc_wren", place.spawnedCharacter!.Object.Name);
        me.Game.Run(0.1);
        // He came twice and left once, and the map must show one mark and not a second one for the
        // character who is gone.
        Assert.Single(Atlas.SheetsFor(First)[0].Places, static spot => spot.Icon == "npc_wren");
    }

    [Fact]
    public void Whoever_asks_again_hears_a_villager_out()
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        // The search itself talks to one villager after another and stops at the first whose
        // bubble speaks, so his line is still running when he is asked again.
        var speaker = Player.World.Objects.OfType<TavroInteractableObjectDialogTrigger>().First(villager =>
        {
            me.Use(villager.Object.Name);
            return villager.Find<TavroBubbleDialog>() is { IsSpeaking: true };
        });
        me.Use(speaker.Object.Name);
        // False means that there was nothing left to complete: the second Use had already shown
        // the whole line.
        Assert.False(speaker.Get<TavroBubbleDialog>().ShowWholeLine());
    }

    [Fact]
    public void What_is_put_into_a_hand_goes_along()
    {
        using var me = new Player().Begin();
        var thing = new SceneObject("teaspoon");
        // Hung under the hand, the spoon has no movement of its own, so its place in the world
        // shows where the gesture brings the hand.
        Player.Avatar.Object.FindChild("hand")!.Children.Add(thing);
        Player.Avatar.Get<Performer>().Do(Gesture.HoldOut);
        me.Game.Run(1);
        var reach = thing.Position - Player.Avatar.Object.Position;
        Assert.InRange(reach.Y, 0.5f, 1.2f);
        // Only the distance on the ground counts, so it does not matter which way he faces. Less
        // than 0.25 would be a hand that is not held out.
        Assert.InRange(new Vector2(reach.X, reach.Z).Length(), 0.25f, 0.8f);
    }
}
