/*
 * Plays the game in stepped time and checks what the avatar's state, stamina, health, equipment
 * and position have become. Each test begins a Player of its own and disposes it, then acts
 * through pressed actions, raw keys or direct calls on the character. Game.Run moves the game on
 * by so many seconds, while Until waits for a condition, so an assertion right after an action
 * checks the immediate effect and one after a run checks the lasting one. The avatar, world and
 * save are reached through static members, so the game has to be begun before they are read.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What a player's avatar does when he is asked to.</summary>
public class AvatarTests
{
    /// <summary>
    /// The row has three blows and then starts over, so four timely presses give 1, 2, 3, 1. After
    /// the fourth the test lets the row lapse: a row that was still going on would answer the last
    /// press with 2, a new one with 1.
    /// </summary>
    [Fact]
    public void One_blow_leads_to_the_next_if_it_is_asked_for_in_time()
    {
        using var me = new Player().Begin();
        Give("swordRusty");
        me.Hold("swordRusty");
        List<int> blows = [];
        for (int i = 0; i < 4; i++)
        {
            // A press during a blow is only registered at first. Waiting until nothing is
            // registered any more means that the blow asked for has begun, so the number read next
            // belongs to it and not to the one before.
            me.Press("Attack").Until(() => Player.Avatar.curState == TGC.UnitState.Attack && !Player.Avatar.isNextAttackRegistered);
            blows.Add(Player.Avatar.currentAttackCombo);
        }
        Assert.Equal([1, 2, 3, 1], blows);
        me.Until(() => Player.Avatar.IsCanDoAction());
        me.Press("Attack");
        Assert.Equal(1, Player.Avatar.currentAttackCombo);
    }

    /// <summary>
    /// The length of a blow is counted in steps of the loop, first where he begins, then after
    /// coming back and after travelling. The tuple is evaluated from left to right, so the return
    /// comes before the journey to the village.
    /// </summary>
    [Theory]
    [InlineData("swordRusty")]
    [InlineData("hoeOld")]
    public void A_blow_struck_on_arrival_is_struck_to_its_end(string tool)
    {
        using var me = new Player().Begin();
        // He may own the tool from the beginning, and then he is given no second one.
        if (me.Count(tool) == 0)
            Give(tool);
        int usual = Steps(me.Hold(tool));
        Assert.Equal((usual, usual), (Steps(me.ComeBack()), Steps(me.TravelTo("pawVillage"))));

        static int Steps(Player me)
        {
            int steps = 0;
            // The press stands in the initializer and so happens once; after that each step of the
            // loop counts as one until the state leaves Attack.
            for (me.Press("Attack"); Player.Avatar.curState == TGC.UnitState.Attack; steps++)
                me.Game.Run(GameLoop.StepTime);
            return steps;
        }
    }

    [Fact]
    public void A_weapon_goes_away_by_itself_and_comes_out_for_the_next_blow()
    {
        using var me = new Player().Begin();
        Give("swordRusty");
        me.Hold("swordRusty").Strike();
        var arrow = Player.Avatar.Object.Get<TavroPlayerDirectionProjector>();      // at his feet, the way that he would strike
        // The two runs enclose the moment of putting away: after 3.5 seconds weapon and arrow are
        // still shown, after 5 seconds in all both are gone. A changed delay has to stay between
        // these two or the numbers here must follow it.
        me.Game.Run(3.5);
        Assert.Equal((true, true), (Player.Avatar.equipment.IsWeaponShowing, arrow.IsShown));
        me.Game.Run(1.5);
        Assert.Equal((false, false), (Player.Avatar.equipment.IsWeaponShowing, arrow.IsShown));
        me.Press("Attack");
        Assert.True(Player.Avatar.equipment.IsWeaponShowing);
        me.Until(() => Player.Avatar.IsCanDoAction());
        // SheathWeapon works as a switch: the first call hides the weapon that the blow brought
        // out, the second shows it again. It is called once he can act, so that the blow is over.
        First.characterActionNetwork!.SheathWeapon();
        Assert.False(Player.Avatar.equipment.IsWeaponShowing);
        First.characterActionNetwork.SheathWeapon();
        Assert.True(Player.Avatar.equipment.IsWeaponShowing);
    }

    [Theory]
    [InlineData("hoeOld")]
    [InlineData("carrotSeed")]
    public void What_hangs_on_no_back_is_out_of_sight_until_it_is_used(string tool)
    {
        using var me = new Player().Begin();
        if (me.Count(tool) == 0)
            Give(tool);
        me.Hold(tool);
        // The count is taken while the tool is in the hand and serves as the measure. One piece
        // fewer after sheathing means that the tool is hidden and not moved to the back, and the
        // same count after a blow means that it is out again.
        int seen = Player.Avatar.Figure.Held.Count;
        First.characterActionNetwork!.SheathWeapon();
        me.Game.Run(6);
        Assert.Equal(seen - 1, Player.Avatar.Figure.Held.Count);
        me.Press("Attack").Game.Run(0.1);
        Assert.Equal(seen, Player.Avatar.Figure.Held.Count);
    }

    [Fact]
    public void A_roll_costs_breath_gets_out_of_a_blow_and_cannot_be_hit()
    {
        using var me = new Player().Begin();
        Give("swordRusty");
        // A tenth of a second leaves him in the middle of the blow, so the roll has to break it
        // off to be the current state.
        me.Hold("swordRusty").Press("Attack").Game.Run(0.1);
        me.Press("Dodge");
        Assert.Equal((TGC.UnitState.Dodge, 80, false), (Player.Avatar.curState, Player.Avatar.combatData.currentStamina, Player.Avatar.IsCanGetDamage()));
        me.Until(() => Player.Avatar.IsCanDoAction()).Game.Run(1);
        // UpdateStamina sets the value and does not add to it. With 5 left the roll is refused,
        // while the first one left 80.
        Player.Avatar.UpdateStamina(5);
        me.Press("Dodge");
        Assert.NotEqual(TGC.UnitState.Dodge, Player.Avatar.curState);
    }

    /// <summary>
    /// Health is set to the first number and compared with the second after the meal. The bulb does
    /// harm, 50 to 45, the mushroom gives 6, and the two dishes fill him up to 100.
    /// </summary>
    [Theory]
    [InlineData("carrotSoup", 50, 100)]
    [InlineData("burgerSuper", 50, 100)]
    [InlineData("lightBulb", 50, 45)]
    [InlineData("mushroom", 50, 56)]
    public void Food_does_what_it_promises(string food, int before, int after)
    {
        using var me = new Player().Begin();
        Player.Avatar.UpdateHealth(before);
        Give(food);
        TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData(First.SaveID, Item(food))!);
        Assert.Equal(1, me.Count(food));      // not before it is swallowed
        // Use only starts the eating. The piece leaves the bag when it is swallowed, and the
        // health is read after that.
        me.Until(() => me.Count(food) == 0);
        Assert.Equal(after, Player.Avatar.combatData.currentHealth);
    }

    /// <summary>
    /// Health is full in each row, and mana too unless the row says otherwise. A row with a reason
    /// expects the message and the food still in the bag; a row without one expects it to be eaten,
    /// because it has some other effect.
    /// </summary>
    [Theory]
    [InlineData("apple", true, "Your health is full already")]
    [InlineData("potionBlue", true, "Your mana is full already")]
    [InlineData("macaron", false, "")]      // it brings mana too
    [InlineData("pumpkinPie", true, "")]      // and what it does lasts
    [InlineData("lightBulb", true, "")]
    public void What_would_do_nothing_is_kept(string food, bool hasAllMana, string reason)
    {
        using var me = new Player().Begin();
        if (!hasAllMana)
            Player.Avatar.UpdateMana(0);
        Give(food);
        TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData(First.SaveID, Item(food))!);
        // The message is read after 0.3 seconds, while it can still be seen. The 3 seconds that
        // follow give him time to finish eating, so that a count of 1 really means a refusal.
        me.Game.Run(0.3);
        me.MustRead(reason);
        me.Game.Run(3);
        Assert.Equal(reason.Length > 0 ? 1 : 0, me.Count(food));
    }

    /// <summary>
    /// Two games one after the other, the first disposed before the second begins. Alone, a death
    /// is counted and he wakes with 25 health; with two players the fallen one gets up in his place
    /// with 75, and no death is counted.
    /// </summary>
    [Fact]
    public void Alone_he_wakes_up_at_home_and_of_two_one_gets_up_again()
    {
        using (var me = new Player().Begin())
        {
            Player.Avatar.GetDamage(new(500));
            me.Game.Run(1);
            Assert.Equal((TGC.UnitState.Death, 1), (Player.Avatar.curState, First.playerSaveData!.deathCount));
            // The avatar is switched off when he is taken home, so the test waits for that first
            // and for the arrival afterwards.
            me.Until(() => !Player.Avatar.isEnabled).Arrive();
            Assert.Equal(25, Player.Avatar.combatData.currentHealth);
        }
        using (var we = new Player(players: 2).Begin())
        {
            var second = TavroPlayerController.core!.players[1].character!;
            second.GetDamage(new(500));
            // Getting up takes about 30 seconds: after 15 the progress is near 0.5, and after 31
            // in all he stands.
            we.Game.Run(15);
            Assert.InRange(second.Revival, 0.49f, 0.51f);
            we.Game.Run(16);
            Assert.Equal((TGC.UnitState.Idle, 75, 0), (second.curState, second.combatData.currentHealth, First.playerSaveData!.deathCount));

            // Beside the first one, who has gone on.
            second.Teleport(new(-12, 0, 14));
            second.GetDamage(new(500));
            // This puts about 31 metres between the two, the root of 14 squared plus 28 squared. A
            // distance under 5 afterwards can't be chance: he got up beside the other and not
            // where he fell.
            Player.Avatar.Teleport(new(2, 0, -14));
            we.Game.Run(31);
            Assert.InRange(Vector3.Distance(Player.Avatar.Object.Position, second.Object.Position), 0, 5);
        }
    }

    [Fact]
    public void A_story_moves_and_poses_whom_no_key_moves_and_nothing_hurts()
    {
        using var me = new Player(players: 2).Begin();
        var (avatar, second) = (Player.Avatar, TavroPlayerController.core!.players[1].character!);
        // The second player is felled before the story starts, because the story must also put a
        // dead one back on his feet.
        second.GetDamage(new(1000));
        me.Game.Run(0.2);
        TavroPlayerController.core.EventModeActivated();
        avatar.GetDamage(new(40));
        Assert.Equal((100, TGC.UnitState.Idle), (avatar.combatData.currentHealth, second.curState));

        var from = avatar.Object.Position;
        // The stick and the roll are both tried, and the position must be exactly the same
        // afterwards. The stick is let go again before the scripted walk, so that the walk alone
        // accounts for the way he goes.
        me.Game.Loop.Input.Players[0].Push("MoveX", 1);
        me.Press("Dodge").Game.Run(0.5);
        Assert.Equal(from, avatar.Object.Position);
        me.Game.Loop.Input.Players[0].Push("MoveX", 0);

        bool hasArrived = false;
        // The target is 2 away, and he may stop up to 0.2 short of it or 0.1 beyond. The callback
        // tells when the walk is over.
        avatar.walk.MoveToTargetPosition(from + new Vector3(0, 0, 2), () => hasArrived = true);
        me.Until(() => hasArrived);
        Assert.InRange(Vector3.Distance(from, avatar.Object.Position), 1.8f, 2.1f);
        Assert.True(avatar.OnSitting());
        TavroPlayerController.core.EventModeDeactivated();
    }

    /// <summary>
    /// Follows the weapon through three interruptions: a blow during the putting away, a run during
    /// the putting away, and a meal with the weapon drawn.
    /// </summary>
    [Fact]
    public void A_sword_is_where_it_belongs()
    {
        using var me = new Player().Begin();
        Give("swordRusty");
        Give("carrotSoup");
        me.Hold("swordRusty").Press("Attack").Until(() => Player.Avatar.IsCanDoAction());
        me.Until(() => Player.Avatar.animator.State == "Sheathe").Game.Run(0.1);
        me.Press("Attack").Game.Run(0.1);
        Assert.Equal((true, "Attack"), (Player.Avatar.equipment.IsWeaponShowing, Player.Avatar.animator.State));      // the blow cuts short the putting away

        me.Until(() => Player.Avatar.animator.State == "Sheathe");
        // Running cuts the movement short as the blow did, but here the weapon counts as put away,
        // although the animation was not finished.
        me.Game.Loop.Input.Players[0].Push("MoveX", 1);
        me.Game.Run(0.1);
        Assert.Equal((false, "Run"), (Player.Avatar.equipment.IsWeaponShowing, Player.Avatar.animator.State));
        me.Game.Loop.Input.Players[0].Push("MoveX", 0);
        me.Until(() => Player.Avatar.IsCanDoAction() && Player.Avatar.curState == TGC.UnitState.Idle);

        // The weapon is drawn again, since otherwise it would be out of sight before the meal and
        // the last check would prove nothing.
        First.character!.equipment.DrawWeapon();
        Player.Avatar.UpdateHealth(50);
        TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData(First.SaveID, Item("carrotSoup"))!);
        Assert.Equal((TGC.UnitState.Eat, false), (Player.Avatar.curState, Player.Avatar.equipment.IsWeaponShowing));
    }

    [Theory]
    [InlineData("carrotSoup")]
    [InlineData("mushroom")]
    public void Whatever_is_eaten_is_seen_in_the_hand(string food)
    {
        using var me = new Player().Begin();
        Give(food);
        // Health is lowered because food that would do nothing is refused. The hand is empty
        // before, so the single piece held afterwards can only be the food.
        Player.Avatar.UpdateHealth(50);
        Assert.Empty(Player.Avatar.Figure.Held);
        TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData(First.SaveID, Item(food))!);
        Assert.Single(Player.Avatar.Figure.Held);
    }

    /// <summary>
    /// The key stays down for 40 times 0.05, that is 2 seconds. Only changes of the number are
    /// noted, so 1, 1, 2, 2, 3, 1 becomes 1, 2, 3, 1, and whatever follows the fourth entry is
    /// ignored.
    /// </summary>
    [Fact]
    public void A_held_key_gives_the_whole_row_of_blows()
    {
        using var me = new Player().Begin();
        Give("swordRusty");
        me.Hold("swordRusty");
        me.Game.Loop.Input.Players[0].Push("Attack", 1);
        List<int> blows = [];
        for (int i = 0; i < 40; i++)
        {
            me.Game.Run(0.05);
            if (blows.Count == 0 || blows[^1] != Player.Avatar.currentAttackCombo)
                blows.Add(Player.Avatar.currentAttackCombo);
        }
        me.Game.Loop.Input.Players[0].Push("Attack", 0);
        Assert.Equal([1, 2, 3, 1], blows.Take(4));
    }

    [Theory]
    [InlineData("Tab")]
    [InlineData("M")]
    public void A_key_that_opens_a_menu_does_nothing_else(string key)
    {
        using var me = new Player().Begin();
        Give("swordRusty");
        me.Hold("swordRusty");
        // The page of keys lets nobody do so any more, but somebody may have done it before.
        File.WriteAllText(TavroPlatformMgr.BindingsFile, $$"""{ "0 Default Keyboard Attack": "{{key}}" }""");
        Assert.True(BindingStore.Load(me.Game.Loop.Input, TavroPlatformMgr.BindingsFile));
        // The raw key is tapped and not the action, so that the tap goes through the bindings just
        // loaded and means both the menu and the blow.
        me.Game.Keys.Tap(key);
        me.Game.Run(0.1);
        Assert.Equal((true, TGC.UnitState.Idle), (TavroGameState.HasAnyMenu, Player.Avatar.curState));
    }

    [Fact]
    public void A_key_that_is_still_held_from_a_menu_or_a_story_strikes_nobody()
    {
        using var me = new Player().Begin();
        Give("swordRusty");
        me.Hold("swordRusty").Press("OpenMenu").Game.Run(0.2);
        // The key goes down while the menu is open and is still down half a second after it was
        // closed. It is released before the second half, so that the story begins without a held
        // key.
        me.Game.Keys.Set("Space");
        me.Game.Run(0.5);
        me.Press("BackClose").Game.Run(0.5);
        Assert.Equal((false, TGC.UnitState.Idle), (First.HasActiveMenu, Player.Avatar.curState));
        me.Game.Keys.Set("Space", 0);

        TavroGameEventMgr.core!.ActivateEvent();
        me.Game.Run(0.1);
        me.Game.Keys.Set("Space");
        me.Game.Run(0.4);
        TavroGameEventMgr.core.DeactivateEvent();
        me.Game.Run(0.5);
        Assert.Equal(TGC.UnitState.Idle, Player.Avatar.curState);
    }

    [Fact]
    public void His_feet_go_on_until_he_stands()
    {
        using var me = new Player().Begin();
        me.Game.Loop.Input.Players[0].Push("MoveX", 1);
        me.Game.Run(0.8);
        me.Game.Loop.Input.Players[0].Push("MoveX", 0);
        // One step lets the loop take in the released stick, and the way to a stop is measured
        // from there.
        me.Game.Run(GameLoop.StepTime);
        var released = Player.Avatar.Object.Position;
        while (Player.Avatar.curState == TGC.UnitState.Run)
            me.Game.Run(GameLoop.StepTime);
        var stands = Player.Avatar.Object.Position;
        me.Game.Run(0.5);
        // Once the state has left Run he may slide 0.06 at most, and the whole way from the
        // release to rest may not exceed 0.25.
        Assert.InRange(Vector3.Distance(stands, Player.Avatar.Object.Position), 0, 0.06f);
        Assert.InRange(Vector3.Distance(released, Player.Avatar.Object.Position), 0, 0.25f);
    }

    [Fact]
    public void Who_left_the_game_dead_begins_as_one_who_got_up_again()
    {
        using var me = new Player().Begin();
        // The zero must be in the save before the parameters are loaded from it. He comes back
        // with 75, the same health as one who was revived by his companion.
        First.playerSaveData!.currentHealth = 0;
        Player.Avatar.Spawn();
        First.character!.LoadSaveDataParameters();
        Assert.Equal((75, TGC.UnitState.Idle), (Player.Avatar.combatData.currentHealth, Player.Avatar.curState));
    }

    [Fact]
    public void Whoever_falls_before_a_chest_puts_his_crate_back()
    {
        using var me = new Player().Begin();
        var crate = Player.World.Objects.First(item => item.Object.Name == "crate_farm");
        var place = crate.Object.Position;
        // A parent on the crate means that it is being carried. Its place was noted before,
        // because from now on it moves with him.
        me.StandAt(place - Vector3.UnitZ, Vector3.UnitZ).Use("crate_farm").Until(() => crate.Object.Parent != null).Game.Run(1);
        me.StandAt(Player.World.Objects.First(item => item.Object.Name == "chest_main").Object.Position + Vector3.UnitZ, -Vector3.UnitZ);
        // He dies facing the chest, where there is no room to put anything down, so the crate has
        // to go back to where it was taken from.
        Player.Avatar.GetDamage(new(500));
        Assert.InRange(Vector3.Distance(place, crate.Object.Position), 0, 0.1f);
    }

    [Fact]
    public void A_death_is_told_once_and_frees_whoever_was_held()
    {
        using var me = new Player().Begin();
        // An effect that does damage when it ends. Should his death end it, that damage meets one
        // who is already dead and must not count as a second death.
        var parting = new SOStatusEffectData { id = "parting", statusEffectType = TGC.StatusEffectType.Abnormal, lifeTime = 60, endDamage = new() };
        Player.Avatar.combatData.AddStatusEffect(parting, null);
        Player.Avatar.limbs.PauseAnimation();
        Player.Avatar.GetDamage(new(500));
        // The animation was paused before he died, so a speed of 1 shows that death lifted the
        // pause.
        Assert.Equal((1, 1f), (First.playerSaveData!.deathCount, Player.Avatar.animator.Speed));
    }

    [Fact]
    public void Nothing_is_put_down_where_something_stands()
    {
        using var me = new Player().Begin();
        var crate = Player.World.Objects.First(item => item.Object.Name == "crate_farm");
        me.StandAt(crate.Object.Position - Vector3.UnitZ, Vector3.UnitZ).Use("crate_farm").Until(() => crate.Object.Parent != null);
        var chest = Player.World.Objects.First(item => item.Object.Name == "chest_main").Object.Position;
        // Facing the chest the attempt is refused and he keeps the crate. Two metres further on,
        // turned away from it, the same key puts the crate down in front of him.
        me.StandAt(chest + Vector3.UnitZ, -Vector3.UnitZ).Press("Interact1").Game.Run(1);
        Assert.True(Player.Avatar.carrying.isCarryingItem);
        me.StandAt(chest + new Vector3(0, 0, 3), Vector3.UnitZ).Press("Interact1").Until(() => Player.Avatar.IsCanDoAction());
        Assert.Null(crate.Object.Parent);
        Assert.InRange(Vector3.Distance(crate.Object.Position, Player.Avatar.Object.Position), 0.5f, 2);
    }

    [Fact]
    public void What_he_carries_over_his_head_is_seen_whole()
    {
        using var me = new Player().Begin();
        var crate = Player.World.Objects.First(item => item.Object.Name == "crate_farm");
        me.StandAt(crate.Object.Position - Vector3.UnitZ, Vector3.UnitZ).Use("crate_farm").Until(() => crate.Object.Parent != null).Game.Run(1);
        // An openness of 0 means that nothing is made transparent for his sake, although the crate
        // is above his head.
        Assert.Equal(0, Player.Avatar.Object.Find<TavroTransparentObjectCaster>()!.Openness);
        Assert.True(crate.Object.Position.Y > Player.Avatar.Head.Y);
    }

    [Fact]
    public void He_sits_on_the_bench_and_not_before_it()
    {
        using var me = new Player().Begin();
        var bench = Player.World.Objects.OfType<TavroInteractableObjectSeat>().First(seat => seat.Object.Name == "bench_pond");
        me.Use("bench_pond").Game.Run(1);
        // Heights are left out, because only the spot on the ground is compared with the place of
        // the seat.
        Assert.InRange(Vector3.Distance(Player.Avatar.Object.Position with { Y = 0 }, bench.Object.ToWorld(bench.Place) with { Y = 0 }), 0, 0.05f);
        me.Game.Keys.Set("A");
        me.Game.Run(1.5);
        me.Game.Keys.Set("A", 0);
        Assert.True(Vector3.Distance(Player.Avatar.Object.Position, bench.Object.Position) > 1.5f);
    }

    [Fact]
    public void He_sits_down_gets_up_and_waves()
    {
        using var me = new Player().Begin();
        First.characterActionNetwork!.Sitting();
        me.Game.Run(1);
        Assert.Equal((TGC.UnitState.Sit, "Sit"), (Player.Avatar.curState, Player.Avatar.animator.State));
        First.characterActionNetwork.Sitting();
        me.Until(() => Player.Avatar.IsCanDoAction());
        // Called twice without a step in between, the second call takes back the first, and he
        // must end up able to act and not stuck halfway.
        First.characterActionNetwork.Sitting();
        First.characterActionNetwork.Sitting();      // before he has begun to sit down
        me.Until(() => Player.Avatar.IsCanDoAction());
        First.characterActionNetwork.Sitting();
        me.Game.Run(1);
        // A movement key gets him up from the seat as well, without another call of Sitting.
        me.Game.Keys.Set("D");
        me.Until(() => Player.Avatar.curState == TGC.UnitState.Run);
        me.Game.Keys.Set("D", 0);
        me.Until(() => Player.Avatar.curState == TGC.UnitState.Idle);
        First.characterActionNetwork.Gesture(1);
        me.Game.Run(0.2);
        Assert.Equal("Laugh", Player.Avatar.animator.State);
        me.Until(() => Player.Avatar.IsCanDoAction());
    }
}
