/*
 * Plays with the things on the islands as a player would: a test travels to an island, steps up to
 * a thing, presses keys, and then looks at the save, the scene or the screen. On and Use do the
 * going and the pressing, while Thing, Held and Offers ask how matters stand. They reach the game
 * through statics such as GameLoop.Current, so a Player has to be made before any of them is
 * called. Many tests leave the island and come back, which tells what the save has kept from what
 * only the scene knew.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests.Islands;

/// <summary>What stands on the islands does what it looks like, by the keys that its prompt shows.</summary>
public class ThingsToUseTests
{
    /// <summary>
    /// Searches anew at each call, so after a journey it finds the thing in the scene of the
    /// moment. For a thing that is gone it gives null in spite of its type, which is why tests for
    /// absence call Find themselves.
    /// </summary>
    private static SceneObject Thing(string name) => GameLoop.Current.Scenes.Find(name)!;
    /// <summary>
    /// Counts only what the first player has; for the second one, tests ask with his own SaveID.
    /// </summary>
    private static int Held(string id) => Item(id).GetSavedQuantity("P_0");

    /// <summary>
    /// Reading and checking do not count, so a thing that has only a text offers nothing. The same
    /// goes for one that is switched off or not in the world. It can depend on where the first
    /// player stands, but not on whether the thing is his target.
    /// </summary>
    private static bool Offers(string thing) => Player.World.Objects.Any(item => item.Object.Name == thing
        && item.Object.IsActive && item.GetActions(First).Any(static action => action.Label is not ("Read" or "Check")));

    private static Player On(string island, int players = 1) => new Player(players).Begin().TravelInPeace(island);

    /// <summary>Steps up to it, and does what its prompt says.</summary>
    private static Player Use(Player me, string thing, Vector3 from)
    {
        // He stands off by the given offset and looks back along it. The game has to run before
        // the key is pressed, because a target is chosen only while it runs.
        me.StandAt(Thing(thing).Position + from, -from).Game.Run(1.2);
        return me.Press("Interact1");
    }

    /// <summary>
    /// An ordinary foe takes away the spoon but leaves the ring; a boss takes away both.
    /// </summary>
    [Theory]
    [InlineData("", true, true)]
    [InlineData("monster_wickedShroom", false, true)]
    [InlineData("boss_kingGooey", false, false)]
    public void Whoever_is_at_blows_is_not_asked_to_pick_things_up_but_may_get_away(string foe, bool mayPickUp, bool mayLeave)
    {
        using var me = On("upriverField");
        Assert.Equal((mayPickUp, mayLeave), (IsAsked("spoon_2"), IsAsked("ring_reach")));

        bool IsAsked(string thing)
        {
            me.StandAt(Thing(thing).Position + Vector3.UnitZ * 1.5f, -Vector3.UnitZ);
            // The foe gets its target by hand, so the fight does not depend on whether it notices
            // him within the second that follows. Each question spawns another one, three units
            // from where he then stands.
            if (foe.Length > 0)
                SOGameDatabase.core.GetUnitData(foe)!.unitObject!.Spawn(Player.Avatar.Object.Position + new Vector3(3, 0, 0))
                    .Get<TavroCharacter>().targeting.currentTargetAttack = Player.Avatar.Object;
            me.Game.Run(1);
            // What counts is the thing that the selector has picked, not whether the thing would
            // have something to offer.
            return First.Get<TavroIslandObjectActionSelector>().Target?.Object == Thing(thing);
        }
    }

    [Fact]
    public void Nobody_queues_at_the_cloakroom_before_its_attendant_serves()
    {
        using var me = On("hatstandPeak");
        Assert.Null(GameLoop.Current.Scenes.Find("rope_2"));
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_Y);
        // The rope is looked for only after leaving and coming back, so nothing is promised about
        // its showing up at once.
        me.TravelInPeace("pawVillage").TravelInPeace("hatstandPeak");
        Assert.NotNull(GameLoop.Current.Scenes.Find("rope_2"));
    }

    [Fact]
    public void Whoever_is_far_from_a_great_one_that_the_other_sees_may_pick_things_up()
    {
        using var me = On("upriverField", players: 2);
        var spoon = Thing("spoon_2");
        me.StandAt(spoon.Position + Vector3.UnitZ * 1.5f, -Vector3.UnitZ);
        var other = TavroPlayerController.core!.players[1].character!;
        // The height is taken out before normalising, so 20 and 32 are distances along the ground.
        // The great one thus stands 12 from the other player and 32 from the spoon, where the
        // first player is.
        var away = Vector3.Normalize((Thing("ring_reach").Position - spoon.Position) with { Y = 0 });
        other.Teleport(spoon.Position + away * 20);
        SOGameDatabase.core.GetUnitData("boss_kingGooey")!.unitObject!.Spawn(spoon.Position + away * 32);
        me.Game.Run(1);
        // Without this, the next check would also pass if nobody had noticed the great one at all.
        Assert.NotNull(TavroPlayerController.core.GreatFoe);
        Assert.Equal(spoon, First.Get<TavroIslandObjectActionSelector>().Target?.Object);
    }

    [Fact]
    public void A_ring_brings_both_players_to_the_last_stone_and_refuses_the_island_they_are_on()
    {
        using var me = On("westPawField", players: 2);
        me.TravelInPeace("upriverField").Use("checkpoint_reach").Press("Select");
        me.TravelInPeace("pawVillage");
        me.TravelInPeace("westPawField").Use("checkpoint_thumb").Press("Select");
        // The island they are on is in the list as well; it is refused only when somebody chooses
        // it. The stone touched before that comes next.
        Assert.Equal(
            ["westPawField", "upriverField", "thunderbunnFarm", "pawVillage"],
            TavroInteractableObjectTeleporter.GetDestinations().Select(place => place.Island.id));
        Player.Save.Islands.SetCheckPoint(SOGameDatabase.core.GetIslandData("upriverField")!);
        Assert.False(Offers("checkpoint_thumb"));      // it remembers them whatever they touch after it

        var ring = Thing("ring_thumb").Find<TavroInteractableObjectTeleporter>()!;
        Use(me, "ring_thumb", Vector3.UnitZ * 1.6f).Game.Run(0.5);
        // While one player has the ring open it belongs to him, and the other one is offered
        // nothing.
        Assert.Equal(First, ring.interactedPlayer);
        Assert.Empty(ring.GetActions(TavroPlayerController.core!.players[1]));
        // The first row is the island they are on, so this ends in a message and no question is
        // asked.
        me.Press("Select").Game.Run(0.3);
        Assert.False(TavroDialogController.core!.IsActive);      // here they are already
        me.MustRead("You are here");
        me.Game.Draw();
        // One row down is upriverField. The first Select chooses it, and the one after the pause
        // confirms.
        me.Press("SelectDown").Press("Select").Game.Run(1);
        me.Press("Select").Game.Run(3.6);
        Assert.Equal("westPawField", TavroIslandManager.core!.currentIslandSOData!.id);
        // The journey has begun although the island is still the old one: both are held until it
        // changes.
        Assert.All(TavroPlayerController.core.Characters, character => Assert.False(character.isEnabled));
        me.Until(() => TavroIslandManager.core.currentIslandSOData!.id == "upriverField").Arrive();
        // Both have to arrive near the ring, not only the one who chose.
        Assert.All(
            TavroPlayerController.core.Characters,
            character => Assert.InRange(Vector3.Distance(character.Object.Position, Thing("ring_reach").Position), 0, 5));
    }

    [Theory]
    [InlineData("westPawField", "ring_thumb", true)]
    [InlineData("thunderbunnFarm", "ring_farm", false)]
    public void A_ring_says_when_there_is_no_way_back_to_it(string island, string ring, bool isTold)
    {
        using var me = On(island);
        Use(me, ring, Vector3.UnitZ * 1.6f).Game.Run(0.5);
        // In this new game nobody has touched the stone of westPawField, so its ring gives the
        // warning; the one on the farm does not.
        Assert.Equal(isTold, me.Reads("until you have touched this island's stone"));
    }

    [Fact]
    public void A_ring_whose_journey_is_refused_gives_everybody_back_his_hands()
    {
        using var me = On("westPawField");
        var ring = Thing("ring_thumb").Find<TavroInteractableObjectTeleporter>()!;
        ring.SetOpen(false);
        Assert.DoesNotContain(ring.GetActions(First), static action => action.Label == "Teleport");
        ring.SetOpen(true);
        // This island is made up on the spot, so the journey starts but cannot be made. After one
        // second he is still held; after four he has to be free, and the ring usable again.
        ring.Teleport(new SOIslandData { id = "nowhere", scene = "nowhere", IsInn = true }, default);
        me.Game.Run(1);
        Assert.False(Player.Avatar.isEnabled);
        me.Game.Run(3);
        Assert.True(Player.Avatar.isEnabled);
        Assert.NotEmpty(ring.GetActions(First));
    }

    [Fact]
    public void Whoever_chooses_where_to_go_while_the_other_one_falls_hears_that_he_has_to_wait()
    {
        using var me = On("westPawField", players: 2);
        var ring = Thing("ring_thumb").Find<TavroInteractableObjectTeleporter>()!;
        // Far more than the health of 100 that other tests reckon with, so he is sure to fall.
        TavroPlayerController.core!.players[1].character!.GetDamage(new(100_000));
        ring.Teleport(SOGameDatabase.core.GetIslandData("upriverField")!, default);
        me.Game.Run(0.5);
        me.MustRead("Waiting for the other one");
        // The refusal comes before anybody is held, unlike that of a journey which has already
        // begun.
        Assert.True(Player.Avatar.isEnabled);
    }

    [Fact]
    public void A_shop_has_a_sign_and_serves_while_it_is_open()
    {
        using var me = On("pawVillage");
        var counter = Thing("hats_counter").Find<TavroInteractableObjectShop>()!;
        Player.Clock.JumpTime(TGC.TimeEvent.Noon);
        // A closed shop shows no icon and offers nothing. Here the hour has closed it, at the end
        // SetOpen does, and both have to look the same.
        Assert.Equal((false, ""), (Offers("hats_counter"), counter.IndicatorIcon));
        Player.Clock.JumpTime(TGC.TimeEvent.Night);
        Assert.NotEqual("", counter.IndicatorIcon);
        me.Use("hats_counter").Game.Run(0.5);
        Assert.IsType<TavroMenuShop>(First.activePlayerMenu);
        counter.SetOpen(false);
        Assert.Equal((false, ""), (Offers("hats_counter"), counter.IndicatorIcon));
    }

    [Fact]
    public void The_boulder_goes_for_one_stick_of_dynamite_and_stays_away()
    {
        using var me = On("upriverField");
        me.Use("boulder");
        me.MustRead("It does not work");
        // Two sticks, so that it would show if more than one were spent.
        Give("dynamite", 2);
        me.Use("boulder");
        Thing("boulder").Find<TavroInteractableObjectDestroyable>()!.Activate(Player.Avatar);      // the second one is not wasted
        me.Game.Run(2);
        Assert.Equal((1, true), (Held("dynamite"), Thing("boulder").Active));
        // The boulder is still there after 2 seconds and gone after 2.6, so the wait has to be cut
        // in two to see both.
        me.Game.Run(0.6);
        Assert.Null(GameLoop.Current.Scenes.Find("boulder"));
        // The new visit shows that the save remembers it and not just the scene.
        me.TravelInPeace("pawVillage").TravelInPeace("upriverField");
        Assert.Null(GameLoop.Current.Scenes.Find("boulder"));
    }

    [Fact]
    public void The_jelly_melts_only_before_somebody_who_knows_how()
    {
        using var me = On("westPawField");
        // Both tries take the same key and the same time, so only the skill can make the
        // difference.
        me.Use("gate_jelly").Game.Run(3);
        Assert.True(Thing("gate_jelly").IsActive);
        Player.Save.UnlockAndAddPlayerSkill("fireBall", playNotification: false);
        me.Use("gate_jelly").Game.Run(3);
        Assert.Null(GameLoop.Current.Scenes.Find("gate_jelly"));
    }

    [Fact]
    public void The_hive_of_the_island_is_full_when_somebody_first_comes()
    {
        using var me = On("westPawField");
        // No day has passed in this game, so the honey must have been there from the start.
        Use(me, "beehives", Vector3.UnitZ * 1.2f).Until(() => Held("honeyComb") > 0);
    }

    [Fact]
    public void A_marble_is_found_once_and_spoons_every_day()
    {
        using var me = On("upriverField");
        Use(me, "marble_3", Vector3.UnitZ * 0.9f).Until(() => Held("marble") == 1);
        Use(me, "spoon_1", Vector3.UnitZ * 0.9f).Until(() => Held("teaspoon") == 1);
        me.TravelInPeace("thunderbunnFarm").TravelInPeace("upriverField");
        // Both things that were taken are still gone on the same day. The spoon that nobody
        // touched shows that the field has not simply stopped offering them.
        Assert.Equal((false, false, true), (Offers("marble_3"), Offers("spoon_1"), Offers("spoon_2")));
        // The night makes the difference: after it spoon_1 is back, and the marble is not.
        me.TravelInPeace("thunderbunnFarm").Sleep();
        me.TravelInPeace("upriverField");
        Assert.Equal((false, true), (Offers("marble_3"), Offers("spoon_1")));
    }

    [Fact]
    public void Whoever_is_disturbed_while_he_gathers_gets_nothing()
    {
        using var me = new Player().Begin();
        // Built by hand, so that the time, the amount and the reach are known to the checks below.
        var root = new TavroInteractableObjectPickup { Kind = "pickup", pickupItemData = "vine", quantity = 3, timeToPickup = 2, Reach = 2 };
        new SceneObject("root") { LocalPosition = Player.Avatar.Object.Position + Vector3.UnitX, Components = { root } }.Spawn();
        // The thing was spawned after the island was built, so the world has to be told of it
        // before anybody can use it.
        Player.World.RegisterPremade();
        me.Use("root").Game.Run(1);
        // One of the two seconds has passed. Two more run after the stop, so a timer that went on
        // regardless would give the vines away.
        Player.Avatar.StopCurrentEventAction();
        me.Game.Run(2);
        // Being disturbed costs nothing: Param stays at "1" and moves on to "2" only with the
        // gathering that succeeds.
        Assert.Equal((0, "1"), (Held("vine"), root.Param));
        // At 2.3 units he is outside the reach of 2 and has to walk up first, and Dodge breaks off
        // that walk. The thing must not stay taken by him, or nobody could use it afterwards.
        me.StandAt(root.Object.Position - Vector3.UnitX * 2.3f, Vector3.UnitX).Use("root").Press("Dodge").Game.Run(1);      // he never came to it
        Assert.Null(root.interactedPlayer);
        me.Use("root").Game.Run(2.5);
        Assert.Equal((3, "2", TGC.UnitState.Idle), (Held("vine"), root.Param, Player.Avatar.curState));
    }

    [Fact]
    public void A_pillar_gives_its_relic_once_and_glows_ever_after()
    {
        using var me = On("westPawField");
        Assert.False(Offers("relic_pillar_1"));      // not yet
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_M);
        // Seven seconds are too short for the relic to be handed over, and 9.5 are enough. Whoever
        // leaves in between must be able to begin again.
        me.Use("relic_pillar_1").Game.Run(7);
        Assert.Equal(0, Held("relicWick"));
        me.TravelInPeace("pawVillage").TravelInPeace("westPawField");      // left too early: nothing is lost
        me.Use("relic_pillar_1").Game.Run(9.5);
        Assert.Equal(1, Held("relicWick"));
        me.TravelInPeace("pawVillage").TravelInPeace("westPawField");
        Assert.False(Offers("relic_pillar_1"));
        // This pillar is looked up after a journey, so its glow has to come from what was saved.
        Assert.NotEqual(default, Thing("relic_pillar_1").Find<Engine.Rendering.Model>()!.Tint.Flash);
        Assert.Equal(1, Held("relicWick"));
    }

    [Fact]
    public void A_crate_that_is_pushed_onto_its_plate_opens_the_way_to_the_chest()
    {
        using var me = On("oddSockCove");
        var crate = Thing("pushable_crate");
        Assert.False(Thing("bridge_chest").Find<TavroInteractableObjectBridge>()!.IsActive);
        me.StandAt(crate.Position + Vector3.UnitX, -Vector3.UnitX);
        Assert.False(Offers("pushable_crate"));      // from the right it does not move
        // Use takes hold of the crate from its left side, one second of pushing moves it, and the
        // next press of the same key lets go.
        Use(me, "pushable_crate", -Vector3.UnitX * 0.8f).Game.Push("MoveX", 1, 1);
        me.Press("Interact1");
        Assert.True(Player.Avatar.IsCanDoAction());      // he has let go
        // The position is copied before the journey, so it can be compared with the crate that is
        // found afterwards.
        var halfway = crate.Position;
        me.TravelInPeace("pawVillage").TravelInPeace("oddSockCove");
        Assert.InRange(Vector3.Distance(halfway, Thing("pushable_crate").Position), 0, 0.1f);
        // Six seconds are more than the way needs, so the crate has to stop on the plate by
        // itself, within 0.2 of its middle. Nobody presses the key again, so he must also be let
        // go there.
        Use(me, "pushable_crate", -Vector3.UnitX * 0.8f).Game.Push("MoveX", 1, 6);
        Assert.True(Thing("bridge_chest").Find<TavroInteractableObjectBridge>()!.IsActive);
        Assert.InRange(Thing("crate_plate").Position.X - Thing("pushable_crate").Position.X, -0.2f, 0.2f);
        Assert.True(Player.Avatar.IsCanDoAction());
        me.TravelInPeace("pawVillage").TravelInPeace("oddSockCove");
        // The bridge stays open on the next visit, and a crate that has reached its plate can no
        // longer be pushed.
        Assert.Equal((true, false), (Thing("bridge_chest").Find<TavroInteractableObjectBridge>()!.IsActive, Offers("pushable_crate")));
    }

    [Fact]
    public void The_lever_holds_the_pins_down_for_twenty_seconds()
    {
        using var me = On("hatstandPeak");
        TavroIslandSpawnerMgr.core?.Deactivate();      // only the pins may hurt
        var pins = Thing("spikes_peak");
        // The resting height, to which the pins have to return at the end.
        float up = pins.Position.Y;
        me.StandAt(pins.Position, Vector3.UnitZ).Game.Run(0.8);
        float hurt = Player.Avatar.combatData.currentHealth;
        Assert.True(hurt < 100);
        Use(me, "switch_peak", Vector3.UnitZ).Game.Run(1);
        Assert.True(pins.Position.Y < up - 0.5f);
        // Read again, because his health may have changed since he first stood on the pins.
        hurt = Player.Avatar.combatData.currentHealth;
        me.StandAt(pins.Position, Vector3.UnitZ).Game.Run(1);
        // He may have recovered a little meanwhile, so anything but a loss will do.
        Assert.True(Player.Avatar.combatData.currentHealth >= hurt);
        // With the two seconds that ran before, this makes at least 21 since the lever was pulled,
        // just past its time.
        me.Game.Run(19);
        Assert.Equal(up, pins.Position.Y, 0.01f);
    }

    [Fact]
    public void A_bandstand_that_is_paid_for_stands_in_a_second_and_for_good()
    {
        using var me = On("pawVillage");
        Give("log", 30);
        Give("glassPane", 4);
        Give("pawCoin", 349);
        var site = Thing("site_bandstand").Find<TavroInteractableObjectBuilder>()!;
        // The price is 30 logs, 4 panes and 350 coins. The refusal must not take any of them, or
        // the next try would fail although only one coin is added.
        Assert.False(site.Build(First));      // a penny short
        Give("pawCoin", 1);
        me.Use("site_bandstand").Game.Run(0.5);
        // The first Select brings up the question, and the second one says yes to it.
        me.Press("Select").Game.Run(0.3);
        me.MustRead(">a bandstand for the square</color>?");
        me.Press("Select").Game.Run(0.5);
        // The price is paid at once, but after half a second the building is not there yet; 0.6
        // seconds later it is.
        Assert.Equal((false, 0, 0), (site.Finished.Active, Held("log"), Held("pawCoin")));
        me.Game.Run(0.6);
        Assert.True(site.Finished.Active);
        me.TravelInPeace("thunderbunnFarm").TravelInPeace("pawVillage");
        Assert.Equal((true, false), (Thing("site_bandstand").Find<TavroInteractableObjectBuilder>()!.Finished.Active, Offers("site_bandstand")));
    }

    [Fact]
    public void The_sign_of_a_mailbox_goes_when_somebody_has_looked_and_comes_back_with_the_next_letter()
    {
        using var me = new Player().Begin();
        // Letters that the game begins with would keep the sign up and spoil the first check.
        Player.Save.Mail.allMailSaveData.Clear();
        var box = Thing("mailbox_farm").Find<TavroInteractableObjectMail>()!;
        // Two rounds, because the sign has to come back after it has once gone.
        foreach (string note in (string[])["thanks", "more thanks"])
        {
            Assert.Equal("", box.IndicatorIcon);
            Player.Save.Mail.AddMailItem(note, "Signs/trunk", "", "npc_wren", TGC.MailType.Message, day: 1);
            Assert.NotEqual("", box.IndicatorIcon);
            Use(me, "mailbox_farm", Vector3.UnitZ).Game.Run(0.5);
            me.Press("BackClose").Game.Run(0.5);
        }
        // This letter carries a gift, so looking at it is not enough to take the sign down.
        Player.Save.Mail.AddMailItem("gift", "Signs/trunk", "", "npc_wren", TGC.MailType.Message, day: 1);
        Player.Save.Mail.AddMailItemData("gift", Item("tomatoSeed"), 6);
        Use(me, "mailbox_farm", Vector3.UnitZ).Game.Run(0.5);
        Assert.NotEqual("", box.IndicatorIcon);      // something is still in it
    }

    [Fact]
    public void Whoever_of_two_opens_a_letter_each_gets_what_is_to_be_worn()
    {
        using var me = new Player(players: 2).Begin();
        var mail = Player.Save.Mail.AddMailItem("gift", "Signs/trunk", "", "npc_wren", TGC.MailType.Message, day: 1);
        Player.Save.Mail.AddMailItemData("gift", Item("accScarf"), 1);
        Player.Save.Mail.AddMailItemData("gift", Item("tomatoSeed"), 6);
        var players = TavroPlayerController.core!.players;
        // The second player claims it, so that it shows who gets what.
        Assert.True(Thing("mailbox_farm").Find<TavroInteractableObjectMail>()!.Claim(players[1], mail));
        // What is worn goes to each of them, one scarf apiece, while the six seeds go only to the
        // one who claimed.
        Assert.Equal([1, 1], players.Select(static player => Item("accScarf").GetSavedQuantity(player.SaveID)));
        Assert.Equal([0, 6], players.Select(static player => Item("tomatoSeed").GetSavedQuantity(player.SaveID)));
    }

    [Fact]
    public void A_letter_with_more_gifts_than_room_stays_in_the_box()
    {
        using var me = new Player().Begin();
        Player.Save.Mail.allMailSaveData.Clear();
        // An empty box has nothing to offer.
        Assert.False(Offers("mailbox_farm"));
        Player.Save.Mail.AddMailItem("mail_old", "Signs/trunk", "", "npc_wren", TGC.MailType.Message, day: 1);
        var mail = Player.Save.Mail.AddMailItem("mail_new", "Signs/the_bun", "", "npc_nana", TGC.MailType.Message, day: 1);
        Player.Save.Mail.AddMailItemData("mail_new", Item("tomatoSeed"), 6);
        mail.items.Add(new() { quantity = 1 });      // this build does not know what it is
        Use(me, "mailbox_farm", Vector3.UnitZ).Game.Run(0.5);
        me.MustRead("dropped from 300 metres");      // the newest is read first

        var box = Thing("mailbox_farm").Find<TavroInteractableObjectMail>()!;
        string[] fillers =
        [
            "log", "stone", "coal", "vine", "button", "teaspoon", "oddSock", "wool", "copperOre", "ironOre", "crystalShard", "mucus",
            "honeyComb", "apple", "coconut", "carrot", "turnip", "cabbage", "tomato", "wheat", "strawberry", "pumpkin", "pineapple",
            "mushroom", "lightBulb", "copperBar", "ironBar", "umbrellaRib", "shellPlate", "bread", "macaron", "potionRed",
        ];
        // The room is asked for before each filler, so the list may be longer than the inventory
        // and nothing is put in beyond its end.
        foreach (string filler in fillers)
            if (!Player.Save.Items.IsInventoryFull("P_0", Item(filler), 1))
                Player.Save.Items.GetNewItemData("P_0", Item(filler), 1);
        box.Claim(First, mail);
        // With no room, the claim changes nothing: no seeds arrive, and both letters stay.
        Assert.Equal((0, 2), (Held("tomatoSeed"), Player.Save.Mail.allMailSaveData.Count));
        // The log was the first filler and is certainly there; using it up makes room for the
        // seeds.
        Player.Save.Items.UseItemData("P_0", Item("log"), 1);
        me.Press("Select").Game.Run(0.3);
        Assert.Equal(2, Player.Save.Mail.allMailSaveData.Count);      // asked first
        me.Press("Select").Game.Run(0.3);
        // The seeds have come out, while the unknown item stays in the letter. It does not count
        // as a gift, so HasGifts is false although one item is left.
        Assert.Equal((6, 1, false), (Held("tomatoSeed"), mail.items.Count, mail.HasGifts));
        // Once the item is known it can be claimed like any other: 6 and 1 make 7, and the letter,
        // now empty, leaves the box.
        mail.items[0].item = Item("tomatoSeed");
        Player.Save.Items.UseItemData("P_0", Item("stone"), 1);
        box.Claim(First, mail);
        Assert.Equal((7, 1), (Held("tomatoSeed"), Player.Save.Mail.allMailSaveData.Count));
        me.Press("BackClose").Game.Run(0.1);
        // Closing the menu gives the box free for the next one.
        Assert.Null(box.interactedPlayer);
    }

    [Fact]
    public void Whoever_has_emptied_a_letter_reads_the_one_below_it_and_sees_it_in_the_pile()
    {
        using var me = new Player().Begin();
        Player.Save.Mail.allMailSaveData.Clear();
        // One letter for each day from 0 to 15, each with a gift, more than the pile can show
        // without scrolling if the last check is to mean anything.
        for (int i = 0; i < 16; i++)
        {
            Player.Save.Mail.AddMailItem($"letter {i}", "Signs/trunk", "", "npc_wren", TGC.MailType.Message, day: i);
            Player.Save.Mail.AddMailItemData($"letter {i}", Item("tomatoSeed"), 1);
        }
        Use(me, "mailbox_farm", Vector3.UnitZ).Game.Run(0.5).Draw();
        // The newest is on top, so ten steps down from day 15 lead to day 5.
        for (int i = 0; i < 10; i++)
            me.Keys("SelectDown");
        // Emptying day 5 takes it away and moves the choice to day 4, and emptying that one moves
        // it to day 3.
        foreach (int next in (int[])[4, 3])
        {
            me.Keys("Select", "Select").Game.Run(1).Draw();
            // Single fails when no letter is chosen, and also when more than one is.
            var row = me.Widgets.OfType<ChoiceArea>().Select(static area => area.Current).OfType<TavroMailItem>().Single();
            Assert.Equal($"Day {next}", Player.All(row).OfType<Label>().Last().Text);
            // The part of the row that can be seen is as high as the row itself, so the pile has
            // scrolled far enough.
            Assert.Equal(row.Rect.H, row.SeenIn(row).H, 1f);
        }
    }

    [Fact]
    public void Both_read_what_was_in_a_letter_and_what_a_building_has_cost()
    {
        using var me = new Player(players: 2).Begin();
        Give("log", 15);
        Give("stone", 8);
        List<(string, int)> told = [];
        // A notice without a player is meant for both; those for one of them are passed over.
        TavroWorldNews.Told.Add(Player.Avatar, notice =>
        {
            if (notice.Player == null)
                told.Add((notice.Icon, notice.Change));
        });
        var mail = Player.Save.Mail.AddMailItem("mail_new", "Signs/the_bun", "", "npc_nana", TGC.MailType.Message, day: 1);
        Player.Save.Mail.AddMailItemData("mail_new", Item("tomatoSeed"), 6);
        Assert.True(Thing("mailbox_farm").Find<TavroInteractableObjectMail>()!.Claim(TavroPlayerController.core!.players[1], mail));
        Assert.True(Thing("site_greenhouse").Find<TavroInteractableObjectBuilder>()!.Build(First));
        // Gifts count up and costs count down, in the order in which they happened. The letter is
        // told to both although only the second player claimed it.
        Assert.Equal([("tomatoSeed", 6), ("log", -15), ("stone", -8)], told);
    }

    [Fact]
    public void The_mirror_keeps_what_is_confirmed_and_takes_off_what_was_only_tried()
    {
        using var me = new Player().Begin();
        Give("sakuraOutfit", 1);
        me.TravelInPeace("umbrellaCottage");
        Use(me, "vanity_mirror", Vector3.UnitZ).Game.Run(0.3).Draw();
        var record = First.playerSaveData!;
        // One row down are the outfits, and a step to the right tries one on without confirming
        // it.
        me.Press("SelectDown").Press("SelectRight");
        Assert.Equal("sakuraOutfit", Player.Avatar.characterSkin.TriedOn?.Armor?.id);
        Assert.Null(record.costumeArmorItemData);          // whatever happens now, the save knows nothing of it
        me.Press("BackClose").Game.Run(0.5);
        // One check for two things: the result is null only if nothing is being tried on and the
        // save has no costume either.
        Assert.Null(Player.Avatar.characterSkin.TriedOn ?? (object?)record.costumeArmorItemData);

        Use(me, "vanity_mirror", Vector3.UnitZ).Game.Run(0.3).Draw();
        me.Press("SelectDown").Press("SelectRight").Press("Select").Press("SelectRight");
        // TriedOn has a value here, but one without armour: he is trying how he looks without the
        // outfit, which is not the same as trying nothing.
        Assert.Null(Player.Avatar.characterSkin.TriedOn!.Value.Armor);
        // Somebody else's skin, for a look.
        me.Press("SelectDown").Press("SelectDown").Press("SelectRight");
        Assert.Equal(("skin_pip", "skin_juno"), (Player.Avatar.characterSkin.TriedOn!.Value.SkinID, record.skinID));
        // The step to no outfit was not confirmed, so on leaving that row the look goes back to
        // the one chosen with Select.
        Assert.Equal("sakuraOutfit", Player.Avatar.characterSkin.TriedOn!.Value.Armor?.id);      // what he sees is what he keeps
        // New hair, which stays.
        var body = Player.Avatar.Figure.Rig;
        // Both choices of hair are confirmed before closing. The skin was not, so the save still
        // has skin_juno.
        me.Press("SelectDown").Press("SelectRight").Press("Select").Press("SelectDown").Press("SelectRight").Press("Select").Press("BackClose");
        Assert.Equal(("sakuraOutfit", "skin_juno", "curls", "chestnut"), (record.costumeArmorItemData?.id, record.skinID, record.hairID, record.hairColor));
        // New hair takes another rig, so nobody may hold on to the old one.
        Assert.NotEqual(body, Player.Avatar.Figure.Rig);
    }

    [Fact]
    public void The_notice_board_lists_who_wants_what()
    {
        using var me = On("pawVillage");
        var board = Thing("notice_board").Find<TavroInteractableObjectQuestBoard>()!;
        // Before the story has come far enough the board is empty; the two switches below fill it.
        Assert.Empty(board.GetHunts());
        Player.Save.Story.GetGlobalSwitchSaveData(TavroSavePlayer.MainEvent).isON = true;
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_A2);
        Player.Save.Counts.KillMonster("monster_bee");
        // The one bee killed above has to be counted in its row.
        Assert.Contains(board.GetHunts(), row => row is { Hunt.targetData.id: "monster_bee", Caught: 1, Notice.Length: > 0 });
        // A hunt for something that lives nowhere could not be finished.
        Assert.All(board.GetHunts(), row => Assert.NotEmpty(board.GetHomes(row.Hunt.targetData!.id)));
        Assert.Equal(["oddSockCove"], board.GetHomes("monster_kingCobra"));
        Assert.Equal(["Menu/OutByDay", "Menu/OutAfterDark", "", "Menu/OutByDayAndRested"],
            [.. ((string[])["monster_bee", "monster_dracuffy", "monster_lyme", "monster_kingCobra"]).Select(board.GetHours)]);
        // Once the reward is claimed, the hunt leaves the board.
        Player.Save.Counts.QuestHunterClaimReward("hunt_fort", "monster_bee");
        Assert.DoesNotContain(board.GetHunts(), static row => row.Hunt.targetData!.id == "monster_bee");

        var (giver, quest) = TavroInteractableObjectQuestBoard.GetErrands().First();
        Use(me, "notice_board", Vector3.UnitZ * 1.2f).Game.Run(0.5);
        me.MustRead(GameLoop.Current.Terms.Translate("QuestName/" + quest.id));
        Player.Save.AcceptQuest(quest, showNotification: false);
        // Accepting takes the errand itself off the board, and with it any main quest of the same
        // giver. His other errands may stay.
        Assert.DoesNotContain(
            TavroInteractableObjectQuestBoard.GetErrands(), errand => errand.Quest == quest || errand.Giver == giver && errand.Quest.isMainQuest);
    }

    [Theory]
    [InlineData("upriverField", "tea_puddle", 0)]
    [InlineData("hatstandPeak", "snowman_2", 3.5f)]
    public void What_looks_as_if_it_hurts_hurts_until_one_walks_off(string island, string thing, float from)
    {
        using var me = On(island);
        float Health() => Player.Avatar.combatData.currentHealth;
        var place = Thing(thing).Position;
        // Waits for the first harm, however long that takes. The puddle hurts whoever stands in
        // it, the snowman from 3.5 units away.
        me.StandAt(place + Vector3.UnitZ * from, -Vector3.UnitZ).Until(() => Health() < 100);
        // Two seconds at 12 units let whatever still clings to him wear off before his health is
        // noted.
        me.StandAt(place + Vector3.UnitZ * 12, -Vector3.UnitZ).Game.Run(2);
        float left = Health();
        me.Game.Run(4);
        // The harm has to be felt but must stay small: between 1 and 20 of his 100.
        Assert.InRange(left, 80, 99);
        Assert.True(Health() >= left);
    }

    [Fact]
    public void Villagers_see_who_is_hurt()
    {
        using var me = On("pawVillage");
        // Looks for the bubble at each call, because there may be none yet; null then counts as
        // not speaking.
        TavroBubbleDialog? Said() => Thing("npc_barge").Find<TavroBubbleDialog>();
        me.StandAt(Thing("npc_barge").Position + Vector3.UnitZ * 1.5f, -Vector3.UnitZ).Game.Run(1);
        Assert.False(Said() is { IsSpeaking: true });
        // He steps away before he is hurt, so that he comes up to the villager anew. The first
        // visit, in good health, went by in silence.
        me.StandAt(Thing("npc_barge").Position + Vector3.UnitZ * 9, -Vector3.UnitZ).Game.Run(1);
        Player.Avatar.UpdateHealth(20);
        me.StandAt(Thing("npc_barge").Position + Vector3.UnitZ * 1.5f, -Vector3.UnitZ).Game.Run(1);
        Assert.True(Said() is { IsSpeaking: true });
    }

    [Fact]
    public void The_ground_is_known_by_the_metre()
    {
        using var me = new Player().Begin();
        var ground = TavroMapGridAreaMgr.core!;
        TGC.AreaType? At(float x, float z)
        {
            // Moves the player and reads the ground at his position, so the numbers mean whatever
            // StandAt takes them for.
            me.StandAt(x, z, Vector3.UnitZ);
            return ground.GetMapDataValue(Player.Avatar.Object.Position);
        }
        Assert.Equal([TGC.AreaType.Soil, TGC.AreaType.Rocky, TGC.AreaType.Grass], [At(57, 30), At(49, 46), At(35, 46)]);
        // The map reaches halfWidth to either side of its middle. One metre inside the edge there
        // is water; one metre beyond it there is no ground at all, and the answer is null.
        Assert.Equal(TGC.AreaType.Water, ground.GetMapDataValue(new Vector3(ground.halfWidth - 1, 0, 0)));
        Assert.Null(ground.GetMapDataValue(new Vector3(ground.halfWidth + 1, 0, 0)));
    }
}
