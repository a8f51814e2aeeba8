/*
 * Interrupts one deed of a player with another and checks that nothing of the first is left
 * behind. A case is picked from _cases by its name and played in a game of two. The theory then
 * lets five seconds pass and looks at crates, soup and both characters, so a case holds just the
 * clash and at most a few checks on the way. Eat, Lift and Fall are the shared beginnings, and
 * work on the first player. The last test looks apart from that at players who fight each other.
 */
using System.Numerics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Two deeds that get into each other's way. Whatever happens, both players have their hands and feet back soon, and nothing is lost.</summary>
public class HardDeedTests
{
    /// <summary>
    /// Looked up at each use. The cases sit in a static dictionary that outlives a single game, so
    /// they must ask for the controller of the game that is running.
    /// </summary>
    private static TavroPlayerController Players => TavroPlayerController.core!;
    private static TavroCharacterPlayer Partner => Players.players[1].character!;

    /// <summary>
    /// The name is both the theory's data and the key. Entries are set through the indexer, so a
    /// second one with the same name would silently replace the first and drop its test.
    /// </summary>
    private static readonly Dictionary<string, Action<Player>> _cases = new()
    {
        ["struck while he eats"] = static me => { Eat(); me.Game.Run(0.3); Player.Avatar.GetDamage(new(5)); },
        ["falls while he eats"] = static me => { Eat(); me.Game.Run(0.3); Fall(me, Players.players[0].character!); },
        ["eats with a crate over his head"] = static me => { Lift(me); Eat(); me.Press("Interact1"); },
        ["falls while he lifts a crate"] = static me => { me.Use("crate_farm").Game.Run(0.2); Fall(me, Players.players[0].character!); },
        ["falls while he sits"] = static me => { me.Use("bench_pond").Game.Run(1); Fall(me, Players.players[0].character!); },
        ["walks away while he still hops onto the bench"] = static me => { me.Use("bench_pond").Game.Run(0.05); me.Game.Push("MoveX", -1, 0.4); },
        ["sits down with the key still held that brought him, and gets up with the next one"] = static me =>
        {
            // He stands 1.2 in front of the bench and faces it. The push to the side is given no
            // end, so it still lasts when he sits down.
            var bench = Player.World.Objects.First(static item => item.Object.Name == "bench_pond").Object;
            me.StandAt(bench.Position + bench.Forward * 1.2f, -bench.Forward).Game.Run(0.2);
            me.Game.Loop.Input.Players[0].Push("MoveX", -1);
            me.Press("Interact1").Game.Run(1.5);
            Assert.Equal("Sit", Player.Avatar.animator.State);
            // The old push did not lift him in 1.5 seconds. Only after a short rest at 0 does the
            // same direction count as a new wish.
            me.Game.Push("MoveX", 0, 0.1).Push("MoveX", -1, 0.5);
        },
        ["the second one faints while the first plays on"] = static me => { Partner.Faint(); me.Game.Run(SOGameConfig.core.RESURRECTION_TIME + 1); },
        ["a story begins while he sits down"] =
            static me => { me.Use("bench_pond").Game.Run(0.1); Players.EventModeActivated(); me.Game.Run(0.5); Players.EventModeDeactivated(); },
        ["strikes from the bench"] =
            static me => { me.Hold("hoeOld").Use("bench_pond").Game.Run(1); me.Press("Attack").Press("Dodge").Game.Push("MoveX", -1, 0.3); },
        ["both want the same bench"] = static me =>
        {
            me.Use("bench_pond").Game.Run(0.5);
            // While the first sits there, the bench offers the second nothing to do.
            Assert.Empty(Player.World.Objects.First(static item => item.Object.Name == "bench_pond").GetActions(Players.players[1]));
            me.Game.Push("MoveX", -1, 0.5);
        },
        ["another tool in the middle of a blow"] = static me => { me.Hold("hoeOld").Press("Attack").Game.Run(0.1); me.Hold("canTin").Press("Attack"); },
        ["rolls out of a meal"] = static me => { Eat(); me.Game.Run(0.1); me.Press("Dodge").Press("Attack"); },
        ["opens his bag as he is thrown back"] = static me =>
        {
            me.Press("OpenMenu");
            Player.Avatar.GetDamage(new(5) { From = Player.Avatar.Object.Position + Vector3.UnitX, KnockbackPower = 2 });
            me.Game.Run(0.5);
            me.Press("BackClose");
        },
        ["frozen with a crate over his head"] = static me =>
        {
            Lift(me);
            // The ice lasts one second and the run after it 1.5, so the first press of Interact1
            // falls into the frost and the second comes after it.
            Player.Avatar.combatData.AddStatusEffect(new()
            {
                id = "ice", statusEffectType = TGC.StatusEffectType.Abnormal, immobilizedTarget = true,
                manipulateTargetAnimatorSpeed = true, lifeTime = 1, endDamage = new(),
            }, null);
            me.Press("Interact1").Game.Run(1.5);
            me.Press("Interact1");
        },
        ["fishes until he walks"] = static me =>
        {
            Assert.True(Players.players[0].characterActionNetwork!.Fishing());
            me.Game.Run(3);
            Assert.Equal(TGC.UnitState.Fishing, Player.Avatar.curState);
            me.Game.Push("MoveX", -1, 0.3);
        },
        ["goes home with a crate and a partner on the bench"] = static me =>
        {
            Lift(me);
            // Two deeds at once: the first carries, the second sits, and the teleport with no
            // delay catches both.
            me.Use("bench_pond", player: 1).Game.Run(0.3);
            TavroMainController.core!.TeleportToHome(TGC.TeleportToHomeType.Event, delay: 0);
            me.Game.Run(1);
            me.Arrive();
        },
    };

    public static TheoryData<string> Cases => [.. _cases.Keys];

    [Theory]
    [MemberData(nameof(Cases))]
    public void He_has_his_hands_and_feet_back(string name)
    {
        using var me = new Player(players: 2).Begin();
        // Must come before the case, since Eat takes the soup from this inventory. Of two bowls at
        // most one may be gone at the end.
        TavroMainController.core!.AddItem(Players.players[0], Item("carrotSoup"), 2);
        int crates = Count("crate_farm");
        _cases[name](me);
        me.Game.Run(5);
        // A crate may be neither lost nor doubled. With the soup 2 means the meal did not count
        // and 1 that it did; 0 would mean it was paid for twice.
        Assert.Equal((crates, true), (Count("crate_farm"), me.Count("carrotSoup") is 1 or 2));
        foreach (var (i, character) in Players.Characters.Index())
        {
            var figure = character.Object.Find<Figure>()!;
            // Lift is rounded to three places, so a remainder below 0.0005 counts as standing on
            // the ground. A speed other than 1 would be a frost that never thawed.
            Assert.Equal((true, true, 0f, 1f), (character.IsCanDoAction(), character.Walker.CanMove, MathF.Round(figure.Lift, 3), character.animator.Speed));
            // Anything beyond the weapon in use would be left over from the deed.
            Assert.Equal(character.equipment.currentUsedWeaponItemData == null ? 0 : 1, figure.Held.Count);
            var place = character.Object.Position;
            me.Game.Push("MoveY", -1, 0.5, player: i);
            // At least 0.5 proves that his own input moves him; more than 4 in half a second would
            // be a leap and not a walk.
            Assert.InRange(Vector3.Distance(place, character.Object.Position), 0.5f, 4);
        }
    }

    [Fact]
    public void In_the_fighting_mode_players_strike_each_other_and_rolls_cost_more()
    {
        using var me = new Player(players: 2);
        // Switched on before Begin, so that the characters start under this mode.
        SOGameConfig.core.PVPMode = true;
        me.Begin();
        TavroMainController.core!.AddItem(Players.players[0], Item("swordRusty"), 1);
        var unit = Player.Avatar.unitSOData!;
        Assert.Equal((unit.pvp_dodgeStamina, unit.pvp_dodgeCooldown), (Partner.combatData.dodgeStamina, Partner.combatData.dodgeCooldown));
        // 1.4 to the left of the partner on X and turned along +X, which is towards him.
        me.Hold("swordRusty").StandAt(Partner.Object.Position - Vector3.UnitX * 1.4f, Vector3.UnitX).Game.Run(0.3);
        me.Strike();
        Assert.True(Partner.combatData.currentHealth < 100);
    }

    private static int Count(string thing) => Player.World.Objects.Count(item => item.Object.Name == thing);

    private static void Eat()
    {
        var player = Players.players[0];
        player.character!.UpdateHealth(50);
        TavroItemUse.Use(player, Player.Save.Items.GetInventorySaveData(player.SaveID, Item("carrotSoup"))!);
    }

    /// <summary>
    /// Waits until the crate hangs on a parent, and not for a fixed time, then gives the movement
    /// half a second to end. It watches the first crate of that name.
    /// </summary>
    private static void Lift(Player me) => me.Use("crate_farm")
        .Until(static () => Player.World.Objects.First(static item => item.Object.Name == "crate_farm").Object.Parent != null).Game.Run(0.5);

    /// <summary>
    /// Calls the resurrection itself after one second, where the case of the fainting partner waits
    /// out RESURRECTION_TIME.
    /// </summary>
    private static void Fall(Player me, TavroCharacterPlayer who)
    {
        who.UpdateHealth(0);
        me.Game.Run(1);
        who.AutoResurrectionComplete();
    }
}
