/*
 * Puts strays near a player on a cleared lawn and checks what they do of their own accord: whom
 * they pick, how they warn and strike, when they hold back, and how they go home or fall.
 * OnTheLawn comes first, because Wake, Beside and Sign read the running game it starts. Tests
 * often wait for Sign, the moment a strike is announced but hasn't landed, and then change
 * something. An avatar health of 100 means unhurt, and a last wait for less than 100 shows that a
 * stray which held back still fights.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Strays that act by themselves, against a player who stands or walks.</summary>
public class StrayMindTests
{
    /// <summary>
    /// The place becomes the origin of its patrol before the AI starts, so the stray has a home
    /// from its first thought. The spawn animation is skipped so that waiting times in the tests
    /// aren't spent on it.
    /// </summary>
    private static TavroCharacterNPC Wake(string id, Vector3 place, float leash = -1)
    {
        var stray = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData(id)!.unitObject!, place).Get<TavroCharacterNPC>();
        stray.SetPatrolOriginAndMaxDistance(place, leash);
        stray.StartAI(playSpawnAnimation: false);
        return stray;
    }

    /// <summary>
    /// Measured from where the avatar is now: after he moves, the same numbers give another place.
    /// The point starts 2 above him and is then put on the ground.
    /// </summary>
    private static Vector3 Beside(float x, float z = 0) => GameLoop.Current.Physics.SnapToGround(Player.Avatar.Object.Position + new Vector3(x, 2, z));

    /// <summary>
    /// Null while no strike is announced. With several attackers this is the first sign found,
    /// which doesn't tell whose it is.
    /// </summary>
    private static GroundSign? Sign => GameLoop.Current.Scenery.Effects.OfType<GroundSign>().FirstOrDefault();

    /// <summary>An open lawn without anybody on it.</summary>
    private static Player OnTheLawn(int players = 1)
    {
        var me = new Player(players).Begin();
        // Without the island's spawners, the strays a test wakes are the ones that matter, and no
        // others wander into its measurements.
        TavroIslandSpawnerMgr.core?.Deactivate();
        return me;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_angry_stray_comes_shows_where_it_will_strike_and_strikes(bool leaves)
    {
        using var me = OnTheLawn();
        var stray = Wake("monster_wickedShroom", Beside(6));
        me.Until(() => Sign != null);
        // The sign has to be up before any harm is done, and from a distance at which the blow can
        // reach.
        Assert.Equal((TGC.UnitState.Attack, 100f), (stray.curState, Player.Avatar.combatData.currentHealth));
        Assert.InRange(Vector3.Distance(stray.Object.Position, Player.Avatar.Object.Position), 0, stray.combatData.hitRange);
        if (leaves)
            Player.Avatar.Teleport(Beside(-5));
        me.Game.Run(1.2);
        // One line covers both cases: who left must still have 100, who stayed must have less.
        Assert.Equal(leaves, Player.Avatar.combatData.currentHealth == 100);
    }

    [Fact]
    public void Nobody_shoots_from_behind_a_wall()
    {
        using var me = OnTheLawn();
        // The shelf stands at 3, between the avatar and the archer at 5, and is 5 wide, so the
        // archer has to walk round it for a clear shot.
        new SceneObject("shelf") { LocalPosition = Beside(3), Layer = Layers.Buildings, Components = { Hull.StandingBox(new(0.6f, 3, 5)) } }.Spawn();
        me.Game.Run(0.5);
        var archer = Wake("monster_orcWarrior", Beside(5));
        me.Until(() => archer.curState == TGC.UnitState.Attack || archer.IsUsingSkill());
        // The ray starts 1.4 above the archer's feet and runs level, because the height is taken
        // out of the direction. Its length is the flat distance to the avatar, so a building
        // behind him doesn't count.
        Vector3 eye = archer.Center with { Y = archer.Object.Position.Y + 1.4f }, way = (Player.Avatar.Object.Position - archer.Object.Position) with { Y = 0 };
        Assert.False(GameLoop.Current.Physics.Raycast(eye, way, out _, way.Length(), Layers.Buildings.Mask));
    }

    /// <summary>Whoever stood against a rock with all of them before him never got away.</summary>
    [Fact]
    public void Three_strays_are_after_a_player_and_a_roll_leads_out_between_them()
    {
        using var me = OnTheLawn();
        // Two rows of three, at x = 4.5, 5.3 and 6.1 and at z = 0 and 1.2.
        List<TavroCharacterNPC> strays =
            [.. Enumerable.Range(0, 6).Select(static i => Wake("monster_wickedShroom", Beside(4.5f + i % 3 * 0.8f, i / 3 * 1.2f)))];
        me.Game.Run(5);
        Assert.Equal(3, strays.Count(IsAfterMe));
        // With one of the three gone, a waiting stray has to take its place. The count leaves out
        // the dead, since a beaten one may still hold its target.
        strays.Find(IsAfterMe)!.GetDamage(new(9999));
        me.Until(() => strays.Count(stray => stray.curState != TGC.UnitState.Death && IsAfterMe(stray)) == 3);

        foreach (var (i, stray) in strays.Where(static stray => stray.IsActive()).Index())
        {
            // The five that are left form a row 0.9 before the avatar, at z = -1.6, -0.8, 0, 0.8
            // and 1.6. Their AI is stopped first so that they keep their places.
            stray.StopAI();
            stray.Teleport(Beside(0.9f, (i - 2) * 0.8f));
        }
        float start = Player.Avatar.Object.Position.X;
        Player.Avatar.dodge.OnDodge(Vector3.UnitX);
        me.Game.Run(0.45);
        // The row stands at 0.9, so at least 2 along X means that the roll went through it and
        // didn't end against it.
        Assert.InRange(Player.Avatar.Object.Position.X - start, 2, 4);

        static bool IsAfterMe(TavroCharacterNPC stray) => stray.targeting.currentTargetAttack == Player.Avatar.Object;
    }

    [Fact]
    public void The_warning_goes_with_a_stray_that_is_pushed()
    {
        using var me = OnTheLawn();
        var stray = Wake("monster_wickedShroom", Beside(4));
        me.Until(() => Sign != null);
        var before = stray.Object.Position;
        stray.KnockBack(1.5f, Player.Avatar.Object.Position);
        me.Game.Run(0.2);
        // The push has to have really moved the stray, or a sign that stayed behind would pass the
        // next check as well.
        Assert.True(Vector3.Distance(before, stray.Object.Position) > 0.5f);
        Assert.InRange(Vector3.Distance(Sign!.Object.Position, stray.Object.Position), 0, 0.1f);
    }

    [Fact]
    public void No_stray_strikes_in_a_scene_or_before_players_have_looked_round()
    {
        using var me = OnTheLawn();
        var stray = Wake("monster_wickedShroom", Beside(6));
        me.Until(() => Sign != null);
        // One stands almost at the avatar's side and is hidden during the scene; the other, 4 away
        // on the far side, stays visible.
        TavroCharacterNPC inFront = Wake("monster_lyme", Beside(0.3f, 1)), aside = Wake("monster_lyme", Beside(-4, 1));
        stray.expressions.DoEmoticon(TGC.Emoticon.OMG);
        var story = new Flowchart("scene") { ["Scene"] = [new TavroFlow_ActivateEvent(), new Pause(2), new TavroFlow_DeactivateEvent()] };
        new SceneObject("scene") { Components = { story } }.Spawn();
        Assert.True(TavroGameEventMgr.core!.ExecuteEvent(null, story, "Scene", isGameStateEvent: false, hideGameStaticUI: true));
        me.Game.Run(0.3);
        var place = stray.Object.Position;
        Assert.Equal((true, true, false, false), (stray.IsHidden, inFront.IsHidden, aside.IsHidden, stray.expressions.HasEmoticon));
        // Now 4.8 seconds have passed and the scene with its pause of 2 is over. Still there is no
        // sign, no harm and no step: the strays leave a while for looking round, and the last wait
        // shows that it ends.
        me.Game.Run(4.5);
        Assert.Equal(
            (false, false, null, 100f), (TavroGameEventMgr.core.IsPlaying, stray.IsHidden || inFront.IsHidden, Sign, Player.Avatar.combatData.currentHealth));
        Assert.InRange(Vector3.Distance(place, stray.Object.Position), 0, 0.1f);
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
    }

    [Fact]
    public void Whoever_has_just_come_can_look_round_first()
    {
        using var me = OnTheLawn();
        me.TravelTo("westPawField");
        // The new island brings its own spawners, so they have to be stopped once more after the
        // journey.
        TavroIslandSpawnerMgr.core!.Deactivate();
        var stray = Wake("monster_wickedShroom", Beside(2));
        me.Game.Run(2.5);
        // At 2 away the stray would have an easy target, so its having none after 2.5 seconds
        // comes from the time of grace after arrival.
        Assert.Null(stray.targeting.currentTargetAttack);
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
    }

    [Fact]
    public void No_stray_stands_in_the_middle_of_what_a_scene_shows()
    {
        using var me = OnTheLawn();
        var stray = Wake("monster_lyme", Beside(9));
        // The camera is placed on the stray itself, 9 from the avatar, so what hides the stray is
        // its place in the picture and not being near the player. It starts disabled, and the flow
        // switches to it.
        new SceneObject("cam") { LocalPosition = stray.Object.Position, Components = { new VirtualCamera { Enabled = false } } }.Spawn();
        var story = new Flowchart("scene")
        {
            ["Scene"] =
            [
                new TavroFlow_ActivateEvent(), new TavroFlow_CameraSwitchVirtualCamera { virtualCamera = "cam", switchDelay = 0 },
                new Pause(2), new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 }, new TavroFlow_DeactivateEvent(),
            ],
        };
        new SceneObject("scene") { Components = { story } }.Spawn();
        Assert.True(TavroGameEventMgr.core!.ExecuteEvent(null, story, "Scene", isGameStateEvent: false, hideGameStaticUI: true));
        me.Game.Run(0.6);
        Assert.True(stray.IsHidden);
        // 2.6 seconds after the start the pause of 2 is over and the base camera is back, so the
        // stray has to be visible again.
        me.Game.Run(2);
        Assert.False(stray.IsHidden);
    }

    /// <summary>The players had left the island while it was after them, and on the next one it came out of the pool.</summary>
    [Fact]
    public void Whoever_comes_anew_has_forgotten_where_he_went_and_starts_at_players_again()
    {
        using var me = OnTheLawn();
        var stray = Wake("monster_wickedShroom", Beside(6));
        me.Until(() => stray.walk.IsAutoMoving);
        // Taken away in the middle of its walk, so that there is something left over to forget.
        stray.Despawn();
        var again = Wake("monster_wickedShroom", Beside(6));
        // The pool has to hand out the very same stray, or the checks below would say nothing
        // about what it remembers.
        Assert.Same(stray, again);
        Assert.False(again.walk.IsAutoMoving);
        me.Until(() => again.targeting.currentTargetAttack != null);
        Assert.True(again.expressions.HasEmoticon);
    }

    [Fact]
    public void A_gentle_stray_minds_its_own_business_until_it_is_hit()
    {
        using var me = OnTheLawn();
        var stray = Wake("monster_lyme", Beside(2));
        me.Game.Run(12);
        Assert.Null(stray.targeting.currentTargetAttack);
        Assert.Equal(100, Player.Avatar.combatData.currentHealth);
        // The blow names its attacker, which gives the stray somebody to turn on.
        stray.GetDamage(new(5) { Attacker = Player.Avatar });
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
    }

    /// <summary>The Captain of Odd Sock Cove stood there until he was struck again, when somebody had walked off to eat.</summary>
    [Fact]
    public void A_great_one_takes_on_whoever_comes_back()
    {
        using var me = OnTheLawn();
        var stray = Wake("monster_giantTurtleSoldier", Beside(4));
        stray.Outgrow(new(1.4f, 10));
        // It is neither struck nor given a target here, so it has to begin the fight by itself.
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
    }

    [Fact]
    public void Who_has_strayed_too_far_walks_home()
    {
        using var me = OnTheLawn();
        var home = Beside(3);
        var stray = Wake("monster_lyme", home, leash: 4);
        // Moved 5 along Z from its home with a leash of 4, so it is just beyond the limit. Home
        // was worked out once at the start and stays fixed.
        stray.Teleport(Beside(3, 5));
        me.Until(() => Vector3.Distance(stray.Object.Position, home) < 0.5f);
    }

    [Fact]
    public void A_beaten_stray_counts_pays_and_goes_once()
    {
        using var me = OnTheLawn();
        var sting = new SOStatusEffectData
        {
            id = "sting", statusEffectType = TGC.StatusEffectType.Abnormal, lifeTime = 5,
            startDamage = new() { damageType = TGC.DamageType.PhysicalTrueDamage },
            endDamage = new() { damageType = TGC.DamageType.PhysicalTrueDamage },
        };
        var lyme = SOGameDatabase.core.GetUnitData("monster_lyme")!;
        Accept("macaron_kill_lyme");
        var stray = Wake("monster_lyme", Beside(2));
        // Several sources of harm meet on one stray: an effect already on it, a deadly blow that
        // brings the same effect, and another blow after it has fallen. The kill and the quest
        // step must still be counted once.
        stray.combatData.AddStatusEffect(sting, Player.Avatar);
        stray.GetDamage(new(500) { Attacker = Player.Avatar, StatusEffect = (sting, 100) });
        stray.GetDamage(new(500) { Attacker = Player.Avatar });
        Assert.Equal(
            (1, 1), (Player.Save.Counts.GetMonsterKillSaveData(lyme.id)!.count, Player.Save.GetObjectiveProgressSaveData("macaron_kill_lyme")!.progress));
        // After 2.8 seconds the beaten stray is still there, after 3.2 it is gone, so it leaves
        // between the two.
        me.Game.Run(2.8);
        Assert.True(stray.Object.IsActive);
        me.Game.Run(0.4);
        Assert.False(stray.Object.IsActive);
    }

    /// <summary>
    /// Built from the keys of the models, so a new one whose id starts with monster or boss is
    /// tested without being listed. Ids with another beginning, such as npc or shooter, stay out.
    /// </summary>
    public static TheoryData<string> Everybody =>
        [.. Models.Strays.All.Keys.Where(id => id.StartsWith("monster", StringComparison.Ordinal) || id.StartsWith("boss", StringComparison.Ordinal))];

    [Theory]
    [MemberData(nameof(Everybody))]
    public void Each_of_them_can_hurt_who_stands_still(string id)
    {
        using var me = OnTheLawn();
        var stray = Wake(id, Beside(4));
        // A single point of damage provokes the gentle ones too, so one test can serve for all
        // kinds.
        stray.GetDamage(new(1) { Attacker = Player.Avatar });
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
    }

    /// <summary>Nobody has struck it yet.</summary>
    [Theory]
    [InlineData("monster_orcWarrior")]
    [InlineData("monster_freddyLantern")]
    [InlineData("monster_wickedShroom")]
    public void Whoever_sees_him_from_afar_comes_and_strikes(string id)
    {
        using var me = OnTheLawn();
        var stray = Wake(id, Beside(9));
        // A loop of its own in place of Until, so that a failure can tell how far away the stray
        // is and in which state. It gives up after 8 seconds.
        for (float time = 0; time < 8 && Player.Avatar.combatData.currentHealth == 100; time += 0.1f)
            me.Game.Run(0.1);
        Assert.True(Player.Avatar.combatData.currentHealth < 100, $"It is {Vector3.Distance(stray.Object.Position, Player.Avatar.Object.Position):F1} m away, in the state {stray.curState}.");
    }

    [Fact]
    public void A_stray_that_a_story_stops_as_it_draws_back_fights_on_later()
    {
        using var me = OnTheLawn();
        var stray = Wake("monster_wickedShroom", Beside(2));
        // Stopped after the wind-up has begun and before the blow falls. The started strike must
        // not land later, and the stray must not be stuck in its attack when the AI starts again.
        me.Until(() => stray.animator.Is(UnitFlag.IsWindingUp));
        stray.StopAI();
        me.Game.Run(1.5);
        Assert.Equal((TGC.UnitState.Idle, 100f), (stray.curState, Player.Avatar.combatData.currentHealth));
        stray.StartAI(playSpawnAnimation: false);
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
    }

    /// <summary>He stands before it, and strikes as fast as his sword lets him.</summary>
    [Theory]
    [InlineData("monster_lyme", "swordRusty")]
    [InlineData("monster_snowmonster", "swordIron")]
    [InlineData("monster_chompy", "swordIron")]
    [InlineData("monster_kingCobra", "swordIron")]
    public void Who_only_ever_strikes_is_struck_as_well(string id, string sword)
    {
        using var me = OnTheLawn();
        TavroMainController.core!.AddItem(First, Item(sword), 1);
        me.Hold(sword);
        var stray = Wake(id, Beside(1.6f));
        // Attack is pressed every 0.05 seconds until the avatar is hurt. If the stray falls before
        // it has landed a blow, the check inside fails.
        while (Player.Avatar.combatData.currentHealth == 100)
        {
            me.Press("Attack").Game.Run(0.05);
            Assert.NotEqual(TGC.UnitState.Death, stray.curState);
        }
    }

    [Fact]
    public void When_one_has_fallen_it_turns_to_the_other()
    {
        using var me = OnTheLawn(players: 2);
        var other = TavroPlayerController.core!.players[1].character!;
        other.Teleport(Beside(5, 1));
        var stray = Wake("monster_wickedShroom", Beside(2));
        // The target has to be settled on the avatar first, or the stray might have chosen the
        // partner from the start and never turned.
        me.Until(() => stray.targeting.currentTargetAttack == Player.Avatar.Object);
        Player.Avatar.GetDamage(new(9999));
        me.Until(() => other.combatData.currentHealth < 100);
    }

    /// <summary>His keys answer, and so do not strike back.</summary>
    [Fact]
    public void While_somebody_is_asked_a_fight_stands_still_for_both()
    {
        using var me = OnTheLawn(players: 2);
        Wake("monster_wickedShroom", Beside(2));
        me.Until(() => Sign != null);
        TavroDialogController.core!.AddDialog(TavroDialog.DialogType.Confirm, "Notification/TeleportToEntrance", TavroPlayerController.core!.players[1],
            new("General/Teleport"), new("General/Cancel"));
        // Five seconds are far more than the announced strike needs. The sign must still be there,
        // so the strike is held and not called off; once the second player has answered, it lands.
        me.Game.Run(5);
        Assert.Equal((true, 100f), (Sign != null, Player.Avatar.combatData.currentHealth));
        me.Press("Select", player: 1).Game.Run(1.5);
        Assert.True(Player.Avatar.combatData.currentHealth < 100);
    }

    [Fact]
    public void Whoever_reads_where_a_ring_leads_is_let_alone_and_the_other_one_is_not()
    {
        using var me = OnTheLawn(players: 2);
        var other = TavroPlayerController.core!.players[1].character!;
        other.Teleport(Beside(5, 1));
        var stray = Wake("monster_wickedShroom", Beside(2));
        me.Until(() => Sign != null);
        var ring = GameLoop.Current.Scenes.All<TavroInteractableObjectTeleporter>()[0];
        // The menu opens when a strike has already been announced. The stray has to let that
        // target go and turn to the partner, although he stands farther away.
        First.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_teleporter, ring);
        me.Until(() => other.combatData.currentHealth < 100);
        Assert.Equal(100, Player.Avatar.combatData.currentHealth);
        First.CloseMenu();
        // With the menu closed and the partner down, the avatar must be a target again.
        other.GetDamage(new(9999));
        me.Until(() => stray.targeting.currentTargetAttack == Player.Avatar.Object);
    }

    [Fact]
    public void A_fight_waits_for_the_end_of_a_story()
    {
        using var me = OnTheLawn();
        Wake("monster_wickedShroom", Beside(2));
        me.Until(() => Sign != null);
        var scene = new Flowchart("scene") { ["Scene"] = [new TavroFlow_ActivateEvent(), new Pause(6), new TavroFlow_DeactivateEvent()] };
        new SceneObject("scene") { Components = { scene } }.Spawn();
        Assert.True(TavroGameEventMgr.core!.ExecuteEvent(null, scene, "Scene", isGameStateEvent: false, hideGameStaticUI: false));
        me.Game.Run(2);
        // A story removes the sign, whereas a question to a player keeps it. Afterwards the stray
        // has to announce a new strike.
        Assert.Null(Sign);
        me.Game.Run(3);
        Assert.Equal((null, 100f), (Sign, Player.Avatar.combatData.currentHealth));
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
    }

    [Fact]
    public void Three_who_wander_take_turns_on_two_places()
    {
        using var me = OnTheLawn();
        SceneObject Place(float x) => new("place") { LocalPosition = Beside(x), Components = { new TavroTargetTransformNode() } };
        new SceneObject("places") { Components = { new TavroTargetTransforms() }, Children = { Place(3), Place(6) } }.Spawn();
        // Three geese for two places, so one has to wait. The patrol is added between Build and
        // Spawn, so each goose enters the scene with it.
        for (int i = 0; i < 3; i++)
        {
            var goose = SOGameDatabase.core.GetUnitData("npc_goose")!.unitObject!.Build();
            goose.LocalPosition = Beside(2 + i, 3);
            goose.Components.Add(new TavroNPCPatrol());
            goose.Spawn();
        }
        HashSet<SceneObject> seen = [];
        // Until asks this again and again, so the check for doubles holds along the way and not
        // just at the end. OfType drops free places, and the wait ends when all three geese have
        // had one.
        me.Until(() =>
        {
            var walkers = TavroTargetTransforms.core!.targets.Select(static place => place.target).OfType<SceneObject>().ToList();
            Assert.Distinct(walkers);
            seen.UnionWith(walkers);
            return seen.Count == 3;
        });
    }

    [Fact]
    public void What_throws_snowballs_hits_who_stands_still_and_no_armour_helps()
    {
        using var me = OnTheLawn();
        GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("shooter_snowball")!.unitObject!, Beside(7));
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
        Assert.Equal(88, Player.Avatar.combatData.currentHealth);
        me.Game.Run(11);
        // 100 - 88 makes 12 a hit. In 11 seconds about 11 / 2.2 = 5 more land, leaving 28; one hit
        // more or less is allowed, so 16 to 40.
        Assert.InRange(Player.Avatar.combatData.currentHealth, 88 - 6 * 12, 88 - 4 * 12);      // one each 2.2 s
    }

    /// <summary>It flew level over his head, and the mark lay at his feet.</summary>
    [Fact]
    public void A_snowball_comes_down_to_whoever_stands_lower()
    {
        using var me = OnTheLawn();
        new SceneObject("terrace") { LocalPosition = Beside(7), Layer = Layers.Terrain, Components = { Hull.StandingBox(new(5, 1.4f, 5)) } }.Spawn();
        me.Game.Run(0.1);
        // The same call as for the terrace, but now it finds the top, 1.4 higher, because the
        // terrace has had a moment to become part of the world. The probe starts 2 above the
        // avatar and so still above that top.
        GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("shooter_snowball")!.unitObject!, Beside(7));
        me.Until(() => Player.Avatar.combatData.currentHealth < 100);
    }

    /// <summary>The mark was a ring around the thrower, who hurts nobody there.</summary>
    [Fact]
    public void One_sees_where_a_snowball_will_go_also_when_its_thrower_turns()
    {
        using var me = OnTheLawn();
        var shooter = GameLoop.Current.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData("shooter_snowball")!.unitObject!, Beside(7));
        me.Until(() => Sign != null);
        Assert.Equal((SignShape.Line, true), (Sign!.Shape, Sign.Reach > 7));
        float before = shooter.Yaw;
        Player.Avatar.Teleport(Beside(5, 4));
        me.Game.Run(0.5);
        // Seen from the thrower at 7, the avatar moves from straight ahead to about 63 degrees
        // aside, so a turn of more than 20 is expected within half a second. The sign has to turn
        // with it.
        Assert.True(MathF.Abs(shooter.Yaw - before) > 20);
        Assert.Equal(shooter.Yaw, Sign.Object.Yaw, 0.1f);
    }

    [Fact]
    public void The_scarecrow_of_the_farm_goes_back_to_his_place_and_is_as_good_as_new()
    {
        using var me = OnTheLawn();
        var dummy = GameLoop.Current.Scenes.Find("dummy_farm")!.Get<TavroCharacterNPC>();
        var home = dummy.Object.Position;
        me.StandAt(home - new Vector3(0, 0, 12), Vector3.UnitZ).Game.Run(1);
        Assert.Empty(Player.Avatar.targeting.enemyFoundInSight);      // or a sign would point at him wherever one works
        me.StandAt(home - new Vector3(0, 0, 3), Vector3.UnitZ).Game.Run(1);
        Assert.Equal([dummy], Player.Avatar.targeting.enemyFoundInSight);
        Assert.Contains(me.Widgets.OfType<TavroMinimapIndicator>(), sign => sign.targetTransform == dummy.Object);
        // Struck from one step on the -X side, so he is pushed towards +X. Three seconds later he
        // must still be off his place: he doesn't return at once.
        dummy.GetDamage(new(100) { Attacker = Player.Avatar, From = home - Vector3.UnitX, KnockbackPower = 2, HitStun = TGC.HitStunDelay.Normal });
        me.Game.Run(3);
        Assert.True(Vector3.Distance(dummy.Object.Position, home) > 0.5f);
        dummy.GetDamage(new(9999) { Attacker = Player.Avatar });
        me.Game.Run(3);
        // A blow far above his health leaves him at 1 and doesn't fell him. Between 3 and 6
        // seconds after it he is back at 500 and in his place.
        Assert.Equal(1, dummy.combatData.currentHealth);
        me.Game.Run(3);
        Assert.Equal((500, true), (dummy.combatData.currentHealth, Vector3.Distance(dummy.Object.Position, home) < 0.1f));
    }
}
