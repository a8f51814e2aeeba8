/*
 * Plays out single exchanges of blows: what damage is left after armour, whom a swing or a shot
 * meets, how a target is chosen and kept, and what a blow does to movement, sound and the signs
 * over a unit. Some tests press buttons through the Player and let the game run until the blow
 * lands; others call GetDamage or GenerateDamage directly when only the result matters. Stray
 * builds opponents with attributes of their own, and Armed hands the avatar a sword. Strays are
 * placed relative to the avatar, so he must have begun, and be standing where he is wanted, before
 * they are made.
 */
using System.Numerics;
using Tavro.Content.Sounds;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;
using static Tavro.Game.TGC.UnitAttributes;

namespace Tavro.Content.Tests;

/// <summary>Blows given and taken, and whom they are meant for.</summary>
public class FightTests
{
    /// <summary>A stray that only stands there, made as the test wants it.</summary>
    private static TavroCharacter Stray(Vector3 away, params (TGC.UnitAttributes Attribute, float Value)[] attributes)
    {
        var data = SOGameDatabase.core.GetUnitData("monster_lyme")!;
        // A unit of its own, because the one in the database is shared and a changed attribute
        // would reach whoever reads it next.
        var unit = new SOUnitData { id = data.id, basicInfoData = data.basicInfoData, needWeaponToAttack = false };
        // The rows are copied one by one; a new list of the same rows would still write through to
        // the database.
        unit.baseBattleAttributes = [.. data.baseBattleAttributes.Select(row =>
            new TavroUnitBaseAttributeData { attribute = row.attribute, baseValue = row.baseValue, maxValue = row.maxValue })];
        // The attribute serves as the index, so the rows must stand in the order of the enum. With
        // (Health, 500), the row at (int)Health gets a base value of 500 and keeps its maximum.
        foreach (var (attribute, value) in attributes)
            unit.baseBattleAttributes[(int)attribute].baseValue = value;
        var stray = new TavroCharacter { unitSOData = unit };
        var body = stray.Embody(new(0.35f, 1), new(UnitAnimator.Controller), new());
        body.LocalPosition = Player.Avatar.Object.Position + away;
        body.Spawn();
        return stray;
    }

    /// <summary>
    /// The caller owns the Player that comes back and has to dispose of it.
    /// </summary>
    private static Player Armed()
    {
        var me = new Player().Begin();
        TavroMainController.core!.AddItem(First, Item("swordRusty"), 1);
        return me.Hold("swordRusty");
    }

    /// <summary>
    /// Penetration takes its share of the defence first: 50 % of 30 leaves 15, so 85 of 100 get
    /// through. True damage passes whole, and a defence of 150 still lets 1 through.
    /// </summary>
    [Theory]
    [InlineData(30, 50, TGC.DamageType.Physical, 85)]
    [InlineData(30, 50, TGC.DamageType.PhysicalTrueDamage, 100)]
    [InlineData(150, 0, TGC.DamageType.Physical, 1)]
    public void Armour_takes_its_part_and_a_sharp_blade_a_part_of_that(float defence, float penetration, TGC.DamageType type, float lost)
    {
        using var me = new Player().Begin();
        float extra = SOGameConfig.core.gameDifficulties[Player.Save.gameDifficulty].enemyAdditionalDefense;
        // The difficulty adds its own defence to the stray's, so that is subtracted beforehand and
        // the sum comes to the figure in the row. Health of 500 lets the target survive the loss.
        var (attacker, target) =
            (Stray(new(1, 0, 0), (PhysicalPenetration, penetration)), Stray(new(2, 0, 0), (Health, 500), (PhysicalDefense, defence - extra)));
        Assert.True(attacker.GenerateDamage(target, new(100, type)));
        Assert.Equal(500 - lost, target.combatData.currentHealth);
    }

    [Fact]
    public void A_blow_meets_everybody_before_it_and_nobody_behind()
    {
        using var me = Armed();
        // The one behind, at 1.8, is closer than the far one at about 2.1, so it is direction that
        // spares him. The last one stands straight ahead, and distance spares him.
        var (near, far, behind, away) = (Stray(new(-0.5f, 0, 1.6f)), Stray(new(0.7f, 0, 2)), Stray(new(0, 0, -1.8f)), Stray(new(0, 0, 4)));
        me.Game.Run(0.3);
        me.Strike();
        float Lost(TavroCharacter stray) => 1 - stray.combatData.HealthPart;
        Assert.True(Lost(near) > 0 && Lost(far) > 0);
        Assert.Equal((0, 0), (Lost(behind), Lost(away)));
        Assert.Same(near.Object, Player.Avatar.targeting.currentTargetAttack);
    }

    [Fact]
    public void A_remedy_wanted_in_the_middle_of_a_row_of_blows_comes_before_the_next_one()
    {
        using var me = Armed();
        TavroMainController.core!.AddItem(First, Item("potionRed"), 2);
        Player.Avatar.GetDamage(new(50));
        // Time for the blow to pass, so that the first press really starts an attack.
        me.Game.Run(2);
        me.Press("Attack").Game.Run(0.1);
        Assert.Equal(TGC.UnitState.Attack, Player.Avatar.curState);
        // Asked for while he is still striking, so the potion has to wait its turn.
        TavroItemUse.Use(First, Player.Save.Items.GetInventorySaveData("P_0", Item("potionRed"))!);
        // Two seconds of pressing on without a pause. If the next blow came before the remedy,
        // both potions would still be there.
        for (int i = 0; i < 20; i++)
            me.Press("Attack").Game.Run(0.1);
        Assert.Equal(1, me.Count("potionRed"));
    }

    [Fact]
    public void Of_a_row_of_blows_that_a_scene_breaks_off_nothing_stays()
    {
        using var me = Armed();
        var avatar = Player.Avatar;
        // Waits for the second blow with its trail in the air, since breaking off earlier would
        // leave nothing to clean up.
        me.Press("Attack").Press("Attack").Until(() => avatar.currentAttackCombo == 2 && avatar.Find<Trail>()!.IsEmitting);
        avatar.StopCurrentEventAction();
        me.Game.Run(1);
        // 1 is where a row of blows starts, so the next press begins from the first blow again.
        Assert.Equal((1, false), (avatar.currentAttackCombo, avatar.Find<Trail>()!.IsEmitting));
    }

    /// <summary>Neither in one who is great by birth nor in one who has outgrown his kind, and whose blows must reach out from under him.</summary>
    [Theory]
    [InlineData("boss_kingGooey", 1)]
    [InlineData("monster_giantTurtleSoldier", 1.4f)]
    public void Nobody_stands_in_a_great_stray(string unit, float grown)
    {
        using var me = new Player().Begin();
        // Spawned almost on top of the avatar, so that the two have to be pushed apart.
        var great = SOGameDatabase.core.GetUnitData(unit)!.unitObject!.Spawn(Player.Avatar.Object.Position + new Vector3(0.3f, 0, 0)).Get<TavroCharacterNPC>();
        great.Outgrow(new(grown, 1));
        me.Game.Run(1.5);
        float apart = Vector3.Distance(great.Object.Position, Player.Avatar.Object.Position);
        // The lower bound keeps the avatar out of its body. The upper one keeps him within its
        // reach with 1 to spare, or it could not hit whoever stands against it.
        Assert.InRange(apart, 1.5f, great.combatData.hitRange - 1);
    }

    [Fact]
    public void Of_a_stray_greater_than_its_kind_one_sees_what_each_blow_takes_and_that_it_burns()
    {
        using var me = Armed();
        var captain = SOGameDatabase.core.GetUnitData("monster_giantTurtleSoldier")!.unitObject!.Spawn(Player.Avatar.Object.Position + new Vector3(3, 0, 0));
        me.Game.Run(0.5);
        Assert.False(HasBar());
        // Growth is what brings the bar: the same unit had none half a second ago.
        captain.Get<TavroCharacterNPC>().Outgrow(new(1.4f, 10));
        captain.Get<TavroCharacter>().combatData.AddStatusEffect(SOGameDatabase.core.GetStatusEffectData("burn")!, Player.Avatar);
        me.Game.Run(0.5);
        Assert.True(HasBar());
        Assert.Contains(Bars().SelectMany(Player.All).OfType<IconView>(), static sign => sign.Icon == "burn");

        bool HasBar() => Bars().Any();
        IEnumerable<BossBar> Bars() => me.Widgets.OfType<BossBar>().Where(static bar => bar.IsActive);
    }

    [Fact]
    public void Whoever_was_thrown_back_by_a_great_stray_strikes_at_him_and_not_the_air()
    {
        using var me = Armed();
        var king = SOGameDatabase.core.GetUnitData("boss_kingGooey")!.unitObject!.Spawn(Player.Avatar.Object.Position + new Vector3(3.2f, 0, 0));
        // He turns his back on the king, so the target cannot come from merely looking straight
        // ahead.
        Player.Avatar.Object.TurnTowards(-Vector3.UnitX);
        me.Game.Run(0.3);
        me.Press("Attack").Game.Run(0.1);
        Assert.Equal(king, Player.Avatar.targeting.currentTargetAttack);
    }

    [Fact]
    public void A_shot_hurts_enemies_and_passes_everybody_else()
    {
        // The second player is needed as the friend whom the shot has to pass.
        using var me = new Player(players: 2).Begin();
        var (avatar, stray) = (Player.Avatar, Stray(new(5, 0, 0)));
        var bow = Item("bowTwig");
        // Mana is emptied so that the 0.2 gained by the hit can be read off directly.
        avatar.UpdateMana(0);
        Assert.True(avatar.ProjectileHitCallback(bow, stray.Object));
        Assert.True(stray.combatData.HealthPart < 1);
        Assert.Equal(0.2f, avatar.combatData.currentMana);
        // The callback answers whether the shot counts as a hit; for a partner and for a thing of
        // the world it says no.
        Assert.False(avatar.ProjectileHitCallback(bow, TavroPlayerController.core!.players[1].character!.Object));
        Assert.False(avatar.ProjectileHitCallback(bow, Player.World.Objects[0].Object));
    }

    [Theory]
    [InlineData(null, "transaction")]
    [InlineData("pop", "pop")]
    public void A_weapon_is_heard_where_it_meets_somebody_and_its_own_sound_comes_before_that_of_its_kind(string? own, string heard)
    {
        using var me = new Player().Begin();
        // Each cue keeps its name but is made of 64 silent samples, so nothing has to be rendered.
        // What TryGet finds afterwards tells which cue was used.
        var sounds = me.Game.Loop.Sound.Bank = new(CueList.All.Select(static cue => cue with { Make = static _ => new(new short[64], 1) }));
        var weapon = new SOItemData { id = "bell", weaponBaseData = new() { hitCue = "transaction" }, weaponHitVfx = own == null ? null : new() { cue = own } };
        Assert.True(Player.Avatar.ProjectileHitCallback(weapon, Stray(new(5, 0, 0)).Object));
        // Both cues are looked for, so the list also shows that the other one stayed silent: with
        // "pop" as its own sound, "transaction" must be missing.
        Assert.Equal([heard], new[] { "transaction", "pop" }.Where(cue => sounds.TryGet(cue) != null));
    }

    [Fact]
    public void Who_wants_to_see_no_hit_effects_hears_his_blows_all_the_same()
    {
        using var me = new Player().Begin();
        var sounds = me.Game.Loop.Sound.Bank = new(CueList.All.Select(static cue => cue with { Make = static _ => new(new short[64], 1), Variants = 1 }));
        TavroGameData.HitEffect.Value = false;
        Stray(new(5, 0, 0)).GetDamage(new(1) { Attacker = Player.Avatar });
        me.Game.Run(0.1);
        Assert.NotNull(sounds.TryGet("hit_cloth"));
    }

    [Fact]
    public void Of_two_trees_only_the_nearer_is_struck()
    {
        using var me = new Player().Begin();
        TavroMainController.core!.AddItem(First, Item("copperAxe"), 1);
        var place = new Vector3(-4.5f, 1, 8.5f);
        // Two oaks of the same day, 1 apart, so that both come within reach of one swing and start
        // with equal health.
        foreach (float x in (ReadOnlySpan<float>)[0, 1])
            Player.World.GrowNew(SOGameDatabase.core.GetVegetationData("veg_oak")!, place + new Vector3(x, 0, 0), day: 1);
        // The new trees are the last two of the world's objects, in the order they were grown. The
        // list is fixed here, before the blow can change anything.
        var trees = Player.World.Objects.OfType<TavroInteractableObjectVegetation>().TakeLast(2).Select(tree => tree.interactableObjectSaveData!).ToList();
        int whole = trees[0].currentHP;
        // He stands 1.2 in front of the first tree and looks straight at it; the second is about
        // 1.6 away.
        me.Hold("copperAxe").StandAt(trees[0].interactablePosition + new Vector3(0, 0, 1.2f), -Vector3.UnitZ).Strike();
        Assert.Equal((true, whole), (trees[0].currentHP < whole, trees[1].currentHP));
    }

    [Fact]
    public void He_steps_from_the_nearest_enemy_to_the_next_and_loses_whom_he_cannot_see()
    {
        using var me = new Player().Begin();
        // Pressed while nobody is there. It must leave nothing behind, or the first stray locked
        // below would not be the nearest.
        me.Press("Lockon");
        TavroCharacter?[] strays = [Stray(new(5, 0, 0)), Stray(new(-2, 0, 0)), Stray(new(0, 0, 3))];
        me.Game.Run(0.3);
        bool IsMarked() => GameLoop.Current.Scenery.Effects.Exists(item => item.Object.Name == "lockOn");
        List<TavroCharacter?> locked = [];
        for (int i = 0; i < 5; i++)
        {
            // The pattern makes one expression of two steps: press first, then read whom he has
            // locked.
            locked.Add(me.Press("Lockon") is { } ? Player.Avatar.targeting.currentLockedTarget : null);
            me.Game.Run(0.4);
            Assert.Equal(locked[^1] != null, IsMarked());
        }
        // The distances are 5, 2 and 3, so the order is second, third, first. Then the lock is let
        // go, and the round starts again.
        Assert.Equal([strays[1], strays[2], strays[0], null, strays[1]], locked);      // the nearest first

        strays[1]!.Object.Position += new Vector3(60, 0, 0);
        me.Game.Run(0.5);
        Assert.Equal((null, false), (Player.Avatar.targeting.currentLockedTarget, IsMarked()));
    }

    [Fact]
    public void Whom_he_fights_is_seen_behind_a_house()
    {
        using var me = new Player().Begin();
        var behind = GameLoop.Current.Scenes.All<Model>().First(model => model.Object.Name == "house_cottage").Object.Position - new Vector3(0, 0, 4);
        // He is moved before the stray is made. The stray then stands 3 to his other side, exactly
        // at the spot behind the house.
        Player.Avatar.Teleport(behind + new Vector3(3, 0, 0));
        var stray = Stray(new(-3, 0, 0));
        me.Game.Run(0.3);
        // The avatar's last caster is the one that opens for his opponent, so the order of these
        // components matters here.
        var hole = Player.Avatar.Object.Components.OfType<TavroTransparentObjectCaster>().Last();
        Assert.Equal(0, hole.Openness);
        Player.Avatar.targeting.SetLockOnTarget(stray);
        me.Game.Run(1);
        Assert.Equal((stray.Object, 1), (hole.Shown, hole.Openness));
    }

    [Fact]
    public void Who_wants_to_aim_himself_does_so_with_every_weapon()
    {
        using var me = Armed();
        var behind = Stray(new(0, 0, 1.6f));
        First.character!.SetAutoTarget(false, showNotification: true);
        TavroMainController.core!.AddItem(First, Item("swordIron"), 1);
        // Taking up another weapon must not bring automatic aiming back.
        me.Hold("swordIron").Game.Run(0.3);
        // The blow goes to -Z while the stray stands at +Z. With automatic aiming he would have
        // been picked as the target.
        Player.Avatar.OnAttack(-Vector3.UnitZ);
        me.Game.Run(0.5);
        bool isAimed = First.playerSaveData!.autoTarget;
        Assert.Equal((null, 1, false), (Player.Avatar.targeting.currentTargetAttack, behind.combatData.HealthPart, isAimed));
    }

    [Fact]
    public void He_walks_up_to_whom_he_keeps_an_eye_on_and_strikes()
    {
        using var me = Armed();
        // The near one is within reach at once, so an attack that ignored the lock would hit him
        // instead of the one 6 away.
        var (near, meant) = (Stray(new(1.6f, 0, 0)), Stray(new(0, 0, 6)));
        me.Game.Run(0.3);
        Player.Avatar.targeting.SetLockOnTarget(meant);
        me.Press("Attack").Until(() => meant.combatData.HealthPart < 1);
        Assert.Equal(1, near.combatData.HealthPart);
    }

    /// <summary>Somebody hovers over a hedge, where no way leads.</summary>
    [Fact]
    public void He_goes_as_near_as_his_blow_needs_to_whom_he_cannot_walk_up_to()
    {
        using var me = Armed();
        new SceneObject("hedge")
        {
            LocalPosition = Player.Avatar.Object.Position + new Vector3(0, 0, 5.3f),
            Components = { new Hull(Collider.Box(default, new(6, 3, 1.2f))) },
        }.Spawn();
        var stray = Stray(new(0, 0, 5));
        // He is kept from moving so that he stays inside the hedge, which surrounds his place.
        stray.Walker.CanMove = false;
        me.Game.Run(0.3);
        Player.Avatar.targeting.SetLockOnTarget(stray);
        me.Press("Attack").Until(() => stray.combatData.HealthPart < 1);
    }

    [Fact]
    public void The_last_breath_is_enough_for_a_roll_and_a_little_less_is_not()
    {
        using var me = new Player().Begin();
        var avatar = Player.Avatar;
        var stray = Stray(new(1, 0, 0));
        // Exactly the price of one roll, which must be enough and leave 0.
        avatar.UpdateStamina(avatar.combatData.dodgeStamina);
        me.Press("Dodge");
        // A blow that meets him in the roll reports false and takes no health.
        Assert.False(stray.GenerateDamage(avatar, new(50)));
        Assert.Equal((TGC.UnitState.Dodge, 0, 100), (avatar.curState, avatar.combatData.currentStamina, avatar.combatData.currentHealth));
        me.Until(avatar.IsCanDoAction).Game.Run(1);
        // Set right before the press, so that nothing regained in the meantime can make up the
        // missing 1.
        avatar.UpdateStamina(avatar.combatData.dodgeStamina - 1);
        me.Press("Dodge");
        Assert.Equal(TGC.UnitState.Idle, avatar.curState);
    }

    [Fact]
    public void Who_is_hit_stands_still_and_then_flies_and_a_second_blow_adds_nothing_to_that()
    {
        using var me = new Player().Begin();
        var (from, stray) = (Stray(new(1, 0, 0)), Stray(new(3, 0, 0), (Health, 500)));
        TavroHit blow = new(10) { Attacker = from, HitStun = TGC.HitStunDelay.Long, KnockbackPower = 1 };
        float x = stray.Object.Position.X;
        stray.GetDamage(blow);
        me.Game.Run(0.1);
        // The second blow falls during the stun of the first. Its 10 damage counts, which makes
        // 480, but its push of 5 must not.
        stray.GetDamage(blow with { KnockbackPower = 5 });
        Assert.Equal((x, 0f, 480), (stray.Object.Position.X, stray.animator.Speed, stray.combatData.currentHealth));
        me.Game.Run(1);
        // About 1, the push of the first blow alone, and away from the attacker, who stands at
        // smaller X.
        Assert.InRange(stray.Object.Position.X - x, 0.6f, 1.4f);
        Assert.Equal(1, stray.animator.Speed);
    }

    [Fact]
    public void Two_who_throw_every_blow_back_come_to_an_end()
    {
        using var me = new Player().Begin();
        var (one, other) =
            (Stray(new(1, 0, 0), (Health, 5000), (ReflectPhysicalDamage, 100)), Stray(new(3, 0, 0), (Health, 5000), (ReflectPhysicalDamage, 100)));
        one.GetDamage(new(10, TGC.DamageType.Physical) { Attacker = other });
        // Each throws back the full 10. One loses it five times and the other four, so the
        // exchange stops after the eighth return instead of going on until somebody dies.
        Assert.Equal((4950, 4960), (one.combatData.currentHealth, other.combatData.currentHealth));
    }

    [Fact]
    public void Names_and_bars_stand_over_those_nearby_and_go_a_second_after_them()
    {
        using var me = new Player().Begin();
        var (stray, below) = (Stray(new(5, 0, 0)), Stray(new(6, 0, 2)));
        (below.Walker.CanMove, below.Object.Position) = (false, below.Object.Position - new Vector3(0, 4, 0));
        // A unit without a display counts as having no plate, the same as one whose plate is
        // hidden.
        bool HasPlate(TavroCharacter unit) => unit.Find<TavroIslandObjectUIDisplayItem_CharacterHUD>()?.Root.Children[0].Active == true;
        me.Game.Run(0.5);
        // The second one is near enough on the map but 4 lower down, and therefore gets no plate.
        Assert.Equal((true, false), (HasPlate(stray), HasPlate(below)));
        stray.expressions.DoEmoticon(TGC.Emoticon.ZZZ);
        me.Game.Draw();
        me.Game.Run(0.5);
        me.Game.Draw();
        var (name, feeling) = (stray.Find<TavroIslandObjectUIDisplayItem_CharacterHUD>()!.Root, stray.Find<TavroEmoticon>()!.Root);
        Assert.InRange(name.Children[0].RectIn(name).Y - feeling.Children[0].RectIn(name).Bottom, 0, 20);      // what it feels does not hide its name
        stray.Object.Position += new Vector3(0, 0, 30);
        // The plate outlasts the distance for a while: still there after 0.8 s, gone after 1.3 s.
        me.Game.Run(0.8);
        Assert.True(HasPlate(stray));
        me.Game.Run(0.5);
        Assert.False(HasPlate(stray));
    }
}
