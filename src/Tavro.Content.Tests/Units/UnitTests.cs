/*
 * Plays short scenes with units in a running game and checks what they leave behind: pooling,
 * walking, fighting, equipment, looks and the signs shown over a unit. Each test begins a Player
 * first, because Lend takes its unit from the pools of GameLoop.Current and places it beside
 * Player.Avatar. Time passes when a test asks for it, through Game.Run for a fixed span or Until
 * for a condition, so the spans chosen decide what has happened by the time of an assertion.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What all units have in common, whoever leads them.</summary>
public class UnitTests
{
    private static SOUnitData Data(string id) => SOGameDatabase.core.GetUnitData(id)!;

    /// <summary>
    /// The unit lands the given distance along X from the avatar, so a Player must have begun. It
    /// may be one that an earlier call lent and that has gone back since, which several tests rely
    /// on.
    /// </summary>
    private static TavroCharacter Lend(string id, float ahead = 2) =>
        GameLoop.Current.Pools.Game.Spawn(Data(id).unitObject!, Player.Avatar.Object.Position + new Vector3(ahead, 0, 0)).Find<TavroCharacter>()!;

    [Fact]
    public void Out_of_the_pool_comes_a_living_one_and_what_was_built_is_gone_for_good()
    {
        using var me = new Player().Begin();
        var first = Lend("monster_lyme");
        Assert.Equal(
            ("Enemies", Layers.Enemy.Number, true, true),
            (first.Object.Tag, first.Walker.Body.Layer, first.IsFoe(Player.Avatar.Object), Player.Avatar.IsFoe(first.Object)));
        first.GetDamage(new(500));
        me.Game.Run(3.5);
        // A lent unit is only switched off when beaten, and waits in the pool; the built one
        // further down must no longer be live at all.
        Assert.False(first.Object.IsActive);
        var again = Lend("monster_lyme");
        me.Game.Run(0.2);
        Assert.Same(first, again);
        Assert.Equal((TGC.UnitState.Idle, 1, "Idle"), (again.curState, again.combatData.HealthPart, again.animator.State));
        // Four seconds are longer than the 3.5 in which the first life ended, so a leftover of
        // that ending would take the unit away again and show here.
        me.Game.Run(4);
        Assert.True(again.Object.IsActive);

        var built = Data("monster_lyme").unitObject!.Build();
        built.Spawn();
        built.Find<TavroCharacter>()!.GetDamage(new(500));
        me.Game.Run(3.5);
        Assert.False(built.IsLive());
    }

    [Fact]
    public void Who_comes_back_after_he_was_greater_than_his_kind_is_called_as_all_of_them()
    {
        using var me = new Player().Begin();
        var stray = Lend("monster_chompy");
        ((TavroCharacterNPC)stray).Outgrow(new(1.7f, 1) { NameTerm = "Units/greatTrunk" });
        me.Game.Run(0.5);
        stray.GetDamage(new(9999));
        me.Game.Run(3.5);
        // The same instance must come back, or the label below would prove nothing: a fresh unit
        // never had the NameTerm that Outgrow gave this one.
        Assert.Same(stray, Lend("monster_chompy"));
        me.Game.Run(0.5);
        Assert.Contains(All(stray.Find<TavroIslandObjectUIDisplayItem_CharacterHUD>()!.Root), static widget => widget is Label { Text: "Suitcase" });
    }

    [Fact]
    public void Whatever_he_was_in_the_middle_of_whoever_comes_back_has_nothing_on_him()
    {
        using var me = new Player().Begin();
        var stray = Lend("monster_lyme");
        stray.combatData.AddStatusEffect(SOGameDatabase.core.GetStatusEffectData("burn")!, Player.Avatar);
        stray.expressions.DoChat("Ouch.");
        TavroVFXResources.Begin("m_spores", stray.Object);
        me.Game.Run(0.3);
        Player.Avatar.targeting.SearchTargetToLock();
        // The widget is kept from the first life, so that the last line can ask whether this very
        // bubble was closed.
        var bubble = Assert.Single(stray.Find<TavroBubbleDialog>()!.Root.Children);
        Assert.True(bubble.Active);
        // Lock, spores and burn hang on the unit as child objects. The bubble is a widget in a
        // Root of its own, which is why it is checked apart from them.
        Assert.Equal(["lockOn", "m_spores", "state_burn"], stray.Object.Children.Select(static sign => sign.Name).Order());
        stray.Despawn();
        me.Game.Run(0.3);      // the player looks for him, and lets go
        Assert.Same(stray, Lend("monster_lyme"));
        Assert.Empty(stray.Object.Children);
        Assert.False(bubble.Active);
    }

    [Fact]
    public void Who_is_woken_in_time_stays()
    {
        using var me = new Player().Begin();
        var stray = Lend("monster_lyme");
        stray.GetDamage(new(500));
        // One second is early enough, since a beaten lyme needs up to 3.5 to vanish. The four
        // seconds after the waking go past that moment, so an ending that was not called off would
        // show.
        me.Game.Run(1);
        stray.Resurrection(1, 1, 1, showVfx: false);
        me.Game.Run(4);
        Assert.Equal((true, TGC.UnitState.Idle), (stray.Object.IsActive, stray.curState));
    }

    [Fact]
    public void A_blow_and_the_state_that_it_brings_both_hurt()
    {
        using var me = new Player().Begin();
        var sting = new SOStatusEffectData
        {
            id = "sting", statusEffectType = TGC.StatusEffectType.Abnormal, lifeTime = 5,
            startDamage = new() { damageType = TGC.DamageType.PhysicalTrueDamage },
        };
        var stray = Lend("monster_lyme");
        float before = stray.combatData.currentHealth;
        stray.GetDamage(new(10) { StatusEffect = (sting, 100) });
        // The blow takes its 10 and the startDamage of the sting one more, though that names only
        // a type of damage and no amount.
        Assert.Equal(before - 10 - 1, stray.combatData.currentHealth);
    }

    [Fact]
    public void Every_walk_ends_once_and_says_why()
    {
        using var me = new Player().Begin();
        var avatar = Player.Avatar;
        var from = avatar.Object.Position;
        // Collects the end of each walk in the order of the calls. Eight walks are asked for and
        // eight ends are expected, so a walk that reported twice, or not at all, would shift or
        // lengthen the list.
        List<TavroWalkEnd> ends = [];
        avatar.walk.MoveAlong([from + Vector3.UnitX, from + new Vector3(1, 0, 1)], ends.Add);
        me.Until(() => ends.Count == 1);
        Assert.InRange(Vector3.Distance(from + new Vector3(1, 0, 1), avatar.Object.Position), 0, 0.3f);

        avatar.walk.MoveAlong([from + new Vector3(500, 0, 0)], ends.Add, timeLimit: 0.3f);
        me.Game.Run(0.5);
        // The second call replaces the first walk, and sitting down breaks off the second: two
        // times Stopped.
        avatar.walk.MoveAlong([from], ends.Add);
        avatar.walk.MoveAlong([from], ends.Add);
        avatar.ChangeState(TGC.UnitState.Sit);
        avatar.ChangeState(TGC.UnitState.Idle);
        // Three walks that never start: one without a point, one to a place far off, and one asked
        // of a disabled avatar. Each still has to report, as Refused.
        avatar.walk.MoveAlong([], ends.Add);
        avatar.walk.MoveToDestination(new(9000, 0, 9000), ends.Add);
        avatar.Disable(hide: true);
        avatar.walk.MoveAlong([from], ends.Add);
        avatar.Enable();
        // The walk that timed out has carried him off, and the wall is measured from the old
        // place: it stands 1.5 along a walk of 4.
        avatar.Object.Position = from;
        new SceneObject("wall") { LocalPosition = from + new Vector3(1.5f, 0, 0), Components = { new Hull(Collider.Box(default, new(0.5f, 4, 6))) } }.Spawn();
        avatar.walk.MoveAlong([from + new Vector3(4, 0, 0)], ends.Add);
        me.Game.Run(4);
        Assert.Equal([
            TavroWalkEnd.Arrived, TavroWalkEnd.TimedOut, TavroWalkEnd.Stopped, TavroWalkEnd.Stopped,
            TavroWalkEnd.Refused, TavroWalkEnd.Refused, TavroWalkEnd.Refused, TavroWalkEnd.Blocked,
        ], ends);
    }

    /// <summary>Round the end of a fence, and round the lighthouse on wings.</summary>
    [Theory]
    [InlineData("thunderbunnFarm", "npc_wren", 12.9f, -21, 12.6f, -11.7f)]
    [InlineData("homingLight", "monster_dracuffy", -0.1f, -4, 2.5f, 3.2f)]
    [InlineData("homingLight", "monster_dracuffy", -24.1f, -4, -18.6f, -11.5f)]
    public void Whoever_is_sent_round_something_arrives(string island, string id, float x, float z, float toX, float toZ)
    {
        using var me = new Player().Begin();
        if (TavroIslandManager.core!.currentIslandSOData!.id != island)
        {
            me.TravelTo(island);
        }
        var physics = GameLoop.Current.Physics;
        var walker = Lend(id);
        // Lend puts the unit beside the avatar, so it has to be moved to the start of the row's
        // route. The goal is given without a height and is snapped to the ground for the same
        // island.
        walker.Teleport(new(x, 0, z));
        TavroWalkEnd? end = null;
        walker.walk.MoveToDestination(physics.SnapToGround(new(toX, 0, toZ)), ended => end = ended);
        me.Until(() => end != null);
        Assert.Equal(TavroWalkEnd.Arrived, end);
    }

    [Fact]
    public void People_walk_round_whoever_stands_in_their_way()
    {
        using var me = new Player().Begin();
        var wren = Lend("npc_wren");
        var place = Player.Avatar.Object.Position;
        // The straight way to the goal would pass the avatar at a distance of 0.1, so arriving
        // without a detour is only possible by walking into him.
        wren.Teleport(place + new Vector3(4, 0, 0.1f));
        TavroWalkEnd? end = null;
        wren.walk.MoveToDestination(place - new Vector3(4, 0, 0), ended => end = ended);
        float nearest = 4;
        // The condition also measures: it notes the smallest distance while the walk goes on.
        // Below 0.7 she would have brushed him, above 1.2 gone too far round, and he himself must
        // not have been moved.
        me.Until(() =>
        {
            nearest = MathF.Min(nearest, Vector3.Distance(wren.Object.Position, place));
            return end != null;
        });
        Assert.Equal(TavroWalkEnd.Arrived, end);
        Assert.InRange(nearest, 0.7f, 1.2f);
        Assert.InRange(Vector3.Distance(Player.Avatar.Object.Position, place), 0, 0.05f);
    }

    [Theory]
    [InlineData("npc_wren")]
    [InlineData("figure_hats")]
    [InlineData("boss_kingGooey")]
    public void Nobody_shoves_away_who_belongs_to_his_place(string id)
    {
        using var me = new Player().Begin();
        var unit = Lend(id);
        var place = Player.Avatar.Object.Position + new Vector3(3, 0, 0);
        unit.Teleport(place);
        me.Game.Push("MoveX", 1, 3);
        // Height is left out, so that settling on the ground does not count as being shoved.
        Assert.InRange(((unit.Object.Position - place) with { Y = 0 }).Length(), 0, 0.1f);
    }

    [Fact]
    public void Who_flies_crosses_the_water()
    {
        using var me = new Player().Begin();
        var land = GameLoop.Current.Scenery.Landscape!;
        float x = 0;
        // Feels its way along X in steps of 0.5 until the ground is half a unit below zero; x is
        // then the first place in the water.
        while (land.HeightAt(x, 0) > -0.5f)
            x += 0.5f;
        foreach (var (id, crosses) in new[] { ("monster_bee", true), ("monster_lyme", false) })
        {
            var stray = Lend(id);
            // Starts 6 before the water's edge and aims 2 beyond it, so a position past x means
            // that the unit went over water. Neither of them may sink, whether it crosses or
            // stops.
            stray.Teleport(new(x - 6, 0, 0));
            stray.walk.MoveAlong([new(x + 2, 0, 0)], static _ => { });
            me.Game.Run(6);
            Assert.Equal(crosses, stray.Object.Position.X > x);
            Assert.True(stray.Object.Position.Y > -0.3f);
        }
    }

    [Fact]
    public void Hands_and_blades_have_a_place_without_a_picture()
    {
        using var me = new Player().Begin();
        TavroMainController.core!.AddItem(First, Item("swordIron"), 1);
        me.Hold("swordIron").Press("Attack").Game.Run(0.1);
        var avatar = Player.Avatar;
        // Nothing is drawn in this test, so hand and blade must get their places from the running
        // game alone.
        Vector3 hand = avatar.modelRefs.rightHandTransform.Translation, tip = avatar.equipment.currentWeaponObject_Right!.spawnPoint;
        Assert.InRange(Vector3.Distance(hand, avatar.Center), 0.1f, 1);
        Assert.InRange(Vector3.Distance(hand, tip), 0.1f, 1.5f);
        me.Game.Run(0.12);
        Assert.True(Vector3.Distance(tip, avatar.equipment.currentWeaponObject_Right.spawnPoint) > 0.3f);      // the blade has gone round
        Assert.True(Lend("boss_greed").Head.Y > avatar.Head.Y + 1);
    }

    [Fact]
    public void A_stray_strikes_with_bare_hands_or_with_what_it_was_given()
    {
        using var me = new Player().Begin();
        var stray = Lend("monster_dracuffy", ahead: 1.5f);
        stray.targeting.currentTargetAttack = Player.Avatar.Object;
        stray.OnAttack(Vector3.UnitX);
        me.Game.Run(0.05);
        Assert.Equal(("Attack", TGC.WeaponBase.All), (stray.animator.State, stray.equipment.GetCurrentUsedWeaponBase()));
        // The clip has to be the very one named by the attack data, not just some clip in a state
        // called Attack.
        Assert.Same(stray.GetCurrentAttackAnimationEffectData()!.attackAnimation, stray.animator.Clip);

        // Put together by hand to get a unit with a weapon in its data. Embody gives it an object,
        // an animator and a rig, and has to come before the spawn and the attack.
        var guard = new TavroCharacterNPC
        {
            unitSOData = new() { id = "monster_orcWarrior", weaponItemData = Item("swordIron"), basicInfoData = Data("monster_lyme").basicInfoData },
        };
        var body = guard.Embody(new(), new(UnitAnimator.Controller), Models.Strays.Rig("monster_orcWarrior"));
        body.LocalPosition = Player.Avatar.Object.Position - Vector3.UnitX * 2;
        body.Spawn();
        guard.targeting.currentTargetAttack = Player.Avatar.Object;
        guard.OnAttack(Vector3.UnitX);
        me.Game.Run(0.05);
        var held = guard.equipment;
        Assert.Equal(("Attack", TGC.WeaponBase.Sword, true), (guard.animator.State, held.GetCurrentUsedWeaponBase(), held.IsWeaponShowing));
    }

    [Fact]
    public void What_somebody_is_given_is_seen_on_him_and_helps_him()
    {
        using var me = new Player().Begin();
        var villager = Lend("npc_wren");
        var (body, held) = (villager.combatData, villager.Figure.Held);
        // Reads the value anew at each call, while strength keeps what it was at the start. In the
        // same way held is the live list and seen its first count.
        float Strength() => body.GetAttributeValue(TGC.UnitAttributes.AttackPower);
        var (strength, seen) = (Strength(), held.Count);
        // The id stays the same for everything made here; kind and place decide where it goes.
        // Each piece adds 5, and a pair adds it once although two things are seen.
        SOItemData Make(TGC.EquipmentCategory kind, TGC.EquipmentPlacement place, bool isPair = false) => new()
        {
            id = "swordIron", category = TGC.ItemCategory.Equipment, equipmentCategory = kind, equipmentPlacement = place,
            attributes = [new() { attribute = TGC.UnitAttributes.AttackPower, value = 5 }],
            weaponBaseData = isPair ? new() { id = TGC.WeaponBase.Dagger, rightHand = true, leftHand = true } : null,
        };
        villager.equipment.PutOn(Make(TGC.EquipmentCategory.Weapon, TGC.EquipmentPlacement.BothHand, isPair: true));
        Assert.Equal((strength + 5, seen + 2), (Strength(), held.Count));
        villager.equipment.DrawWeapon();
        // The pair was put on last, so the last two entries are its blades, right before left.
        Assert.Equal([Bone.ArmR, Bone.ArmL], held.TakeLast(2).Select(static thing => thing.Bone));
        villager.equipment.PutOn(Make(TGC.EquipmentCategory.Rune, TGC.EquipmentPlacement.Headgear));
        // The rune adds its own 5 and one more thing: 5 + 5 = 10, and 2 + 1 = 3.
        Assert.Equal((strength + 10, seen + 3), (Strength(), held.Count));
        villager.equipment.OnEquipWeapon(null);
        villager.equipment.TakeOff(TGC.EquipmentCategory.Rune, isCostume: false);
        Assert.Equal((strength, seen), (Strength(), held.Count));
    }

    [Fact]
    public void In_a_crowd_nobody_has_the_hair_of_another()
    {
        using var me = new Player().Begin();
        HashSet<Rig> seen = [Lend("npc_wren").Figure.Rig];
        for (int i = 0; i < 3; i++)
        {
            // Built and not lent, because the skin has to be told to vary before the person is
            // spawned.
            var person = Data("npc_wren").unitObject!.Build();
            person.Get<TavroCharacterSkin>().randomizeSkin = true;
            person.Spawn();
            me.Game.Run(0.1);
            // Add returns false for a rig that is already in the set, so each newcomer is held
            // against all before.
            Assert.True(seen.Add(person.Get<Figure>().Rig));
        }
    }

    [Theory]
    [InlineData("boss_kingGooey", 1)]
    [InlineData("monster_giantTurtleSoldier", 1.4f)]      // he has only outgrown his kind
    public void A_great_one_goes_out_of_sight_with_all_that_shines_about_it_and_ends_with_a_great_pop(string id, float size)
    {
        using var me = new Player().Begin();
        var great = (TavroCharacterNPC)Lend(id);
        great.Outgrow(new(size, 1));
        // Asks for an aura that is switched on; one that is still a child but inactive does not
        // count.
        bool Shines() => great.Object.Children.Any(static child => child is { Name: "boss_aura", IsActive: true });
        Assert.True(Shines());
        great.Disable(hide: true);
        Assert.False(Shines());
        great.Enable();
        Assert.True(Shines());
        great.GetDamage(new(99_999));
        // Waits for the pop before the vanishing, as an effect may be over by the time the unit is
        // gone.
        me.Until(static () => GameLoop.Current.Scenery.Effects.Exists(static effect => effect.Object.Name == "pop_boss"));
        me.Until(() => !great.Object.IsActive);
        Assert.False(Shines());
    }

    [Fact]
    public void Blows_that_follow_each_other_are_counted_until_the_next_takes_too_long()
    {
        using var me = new Player().Begin();
        var (stray, combo) = (Lend("boss_kingGooey"), TavroComboMgr.core!);
        // Waits first and strikes then, so the argument is the gap since the blow before.
        void Hit(double after)
        {
            me.Game.Run(after);
            stray.GetDamage(new(1) { Attacker = Player.Avatar });
        }
        Hit(0.2);
        Hit(4.5);
        // The second blow did count, since the next one reads 3×; a count of two is just not
        // shown. It also proves that a gap of 4.5 seconds does not end the row.
        Assert.False(me.Reads("2×"));
        Hit(1);
        me.MustRead("3×");
        Player.Avatar.GetDamage(new(1) { Attacker = stray });      // whoever is struck has a second less
        me.Game.Run(3.8);
        // With the second taken off, the count outlasts 3.8 seconds and is gone after 4.2. From
        // then on lastCombo is -1, and the next blow starts again at 1.
        Assert.Equal(3, combo.lastCombo);
        me.Game.Run(0.4);
        Assert.Equal(-1, combo.lastCombo);
        Hit(0.1);
        Assert.Equal(1, combo.lastCombo);
    }

    [Fact]
    public void A_bar_goes_with_its_countdown_or_with_what_it_stands_over()
    {
        using var me = new Player().Begin();
        var stray = Lend("monster_lyme");
        var (runs, stopped, left) = (new Countdown(0.5f), new Countdown(0.5f), new Countdown(0.5f));
        TavroChargeBar[] bars =
        [
            TavroChargeBar.Show(runs, Player.Avatar.Object),
            TavroChargeBar.Show(stopped, Player.Avatar.Object),
            TavroChargeBar.Show(left, stray.Object),
            TavroChargeBar.Show(runs, Player.Avatar.Object, blinkWhileMax: true),
            TavroChargeBar.Show(stopped, Player.Avatar.Object, blinkWhileMax: true),
        ];
        // Lets the game run a moment, so that the bars can notice what was done, and then compares
        // them in the order of the array.
        void Expect(params bool[] shown)
        {
            me.Game.Run(0.05);
            Assert.Equal(shown, bars.Select(bar => bar.Object.IsActive));
        }
        Expect(true, true, true, true, true);
        stopped.Stop();
        stray.Despawn();
        // The third bar goes because its stray has gone, though its countdown was not touched. The
        // blinking bar of the stopped countdown goes like the plain one.
        Expect(true, false, false, true, false);
        // Tick is true only at the step that ends the countdown: 0.4 is short of 0.5, 0.8 is past
        // it, and after that there is nothing left to end. The plain bar then goes, and the one
        // that blinks at its full length stays.
        Assert.Equal((false, true, false), (runs.Tick(0.4f), runs.Tick(0.4f), runs.Tick(0.4f)));
        Expect(false, false, false, true, false);
    }
}
