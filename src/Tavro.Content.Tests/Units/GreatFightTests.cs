/*
 * Plays the story's great fights from beginning to end with simulated players, to keep them
 * winnable for the moderately careful and lost for the careless. A row of the table says which
 * foe, island, story switch and belongings go together; GoTo builds a game in that state and
 * travels there, and Play calls the foe if he is not there yet. Fight then alternates between
 * letting each Fighter press its buttons and running the game for one step, until somebody has won
 * or time is up. The outcome is a text that the tests compare: "won", "fell after" some seconds,
 * or the health still left. One seed feeds both the game and the fighters' chances.
 */
using System.Numerics;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>The fights of the story as they come, with what one has by then.</summary>
public class GreatFightTests
{
    /// <summary>
    /// In seconds of play. Longest also serves as a delay that cannot run out within a fight, and
    /// Step is how often a fighter makes up his mind.
    /// </summary>
    private const float Longest = 180, Step = 0.05f;

    /// <summary>It may take a second try.</summary>
    private const int Tries = 2;

    /// <param name="Place">Where the story begins the fight, or leads to it.</param>
    /// <param name="Gear">Weapon and clothes.</param>
    private sealed record Great(string Foe, string Island, string Place, TGC.EventSelfSwitch Story, string Quest, string Gear, string Skills, string Food);

    /// <summary>
    /// Fights are looked up by Foe and the first match counts, so a foe may have one row. Gear and
    /// skills are ids parted by spaces; food is an id and a number, as in "potionRed 3".
    /// </summary>
    private static readonly Great[] _fights =
    [
        new("boss_kingGooey", "westPawField", "bowl", Switch_K, "findRelic_1", "swordCopper armorCloth headStraw", "tripleThrust fireBall", "potionRed 3"),
        new("monster_chompy", "lostPropertyCellar", "trunk_uncollected", Switch_V, Chapter3.Ticket,
            "swordCopper armorLeather headBucket", "tripleThrust fireBall", "potionRed 3"),
        new("boss_crystalGuardian", "hatstandPeak", "attendant_summit", Switch_X, "defeatBoss_2",
            "swordIron armorIron headBucket", "tripleThrust chargeAttack", "potionRed 4"),
        new("monster_giantTurtleSoldier", "oddSockCove", "sock_nest", Switch_D1, Chapter3.Glass,
            "swordIron armorLeather headBucket", "tripleThrust chargeAttack", "potionRed 4"),
        new("boss_greed", "insidePocket", "pocket_way_in", Switch_T1, "defeatBoss_3",
            "swordIron armorIron headBucket", "tripleThrust chargeAttack whirlwindSwing", "tomatoToast 8"),
    ];

    private static SOGameDatabase Data => SOGameDatabase.core;

    /// <param name="players">Two of the same skill, and with the same things.</param>
    [Theory]
    [InlineData("boss_kingGooey")]
    [InlineData("monster_chompy")]
    [InlineData("boss_crystalGuardian")]
    [InlineData("monster_giantTurtleSoldier")]
    [InlineData("boss_greed")]
    [InlineData("monster_chompy", 2)]
    [InlineData("monster_giantTurtleSoldier", 2)]
    [InlineData("boss_crystalGuardian", 2)]
    [InlineData("boss_greed", 2)]
    public void Somebody_who_is_no_master_wins_in_three_minutes(string foe, int players = 1)
    {
        string outcome = "";
        // Seeds 1 and 2 are tried in turn, and the first win ends the loop. If both fail, the
        // assertion shows the outcome of the last try.
        for (int seed = 1; seed <= Tries && outcome != "won"; seed++)
            outcome = Play(Array.Find(_fights, fight => fight.Foe == foe)!, players, seed, looksOut: true);
        Assert.Equal("won", outcome);
    }

    [Theory]
    [InlineData("boss_kingGooey")]
    [InlineData("monster_chompy")]
    [InlineData("boss_crystalGuardian")]
    [InlineData("monster_giantTurtleSoldier")]
    [InlineData("boss_greed")]
    [InlineData("monster_chompy", 2)]
    [InlineData("monster_giantTurtleSoldier", 2)]
    [InlineData("boss_crystalGuardian", 2)]
    [InlineData("boss_greed", 2)]
    public void Whoever_only_stands_there_and_strikes_falls(string foe, int players = 1) =>
        Assert.StartsWith("fell", Play(Array.Find(_fights, fight => fight.Foe == foe)!, players, seed: 1, looksOut: false));

    /// <summary>He stood outside the rope then, and the way out was shut.</summary>
    [Fact]
    public void Nobody_begins_the_fight_on_the_summit_from_the_rock_above_it()
    {
        var fight = Array.Find(_fights, static fight => fight.Foe == "boss_crystalGuardian")!;
        using var me = new Player(isTold: true);
        GoTo(me, fight);
        // Beyond the place where the fight is meant to begin; a second there must not call the
        // foe.
        me.StandAt(new Vector3(0.5f, 0, -14), -Vector3.UnitZ).Game.Run(1);
        Assert.Null(Find(fight.Foe));
    }

    /// <summary>He was put where one comes onto the island: outside the rope, and the fight went on without him.</summary>
    [Fact]
    public void Whoever_is_let_out_of_a_fold_behind_the_summit_is_still_in_the_fight()
    {
        var fight = Array.Find(_fights, static fight => fight.Foe == "boss_crystalGuardian")!;
        using var me = new Player(isTold: true);
        GoTo(me, fight);
        me.StandAt(GameLoop.Current.Scenes.Find(fight.Place)!.Position + new Vector3(0, 0, 1.8f), -Vector3.UnitZ).Listen(() => Find(fight.Foe) != null);
        // He has to outlast the fight, because here it matters where he ends up and not how he
        // fares.
        TavroGameData.unlimitedHP = true;
        me.StandAt(new Vector3(1.12f, 0, -28.41f), Vector3.UnitZ);      // as somebody whom his partner has called to the edge
        me.Game.Push("MoveX", 1, 2);
        // Measured from the middle of the region that holds the fight: within 8 he is still part
        // of it.
        Assert.InRange(Vector3.Distance(TavroIslandSpecialRegion.Current!.Object.Position, Avatar.Object.Position), 0, 8);
    }

    private static string Play(Great fight, int players, int seed, bool looksOut)
    {
        using var me = new Player(players, seed, isTold: true);
        GoTo(me, fight);
        // In some fights the foe is there on arrival. Otherwise one steps up to the place that
        // starts the talk. Find passes over a unit of the same kind that merely lives on the
        // island.
        if (Find(fight.Foe) == null)
            me.StandAt(GameLoop.Current.Scenes.Find(fight.Place)!.Position + new Vector3(0, 0, 1.8f), -Vector3.UnitZ);
        me.Listen(() => Find(fight.Foe) != null);
        return Fight(me, Find(fight.Foe)!, seed, looksOut);
    }

    private static void GoTo(Player me, Great fight)
    {
        NewGame.SkipPrologue();
        // The configuration is changed before Begin, because the new game starts from it.
        SOGameConfig.core.initialSwitches = [.. SOGameConfig.core.initialSwitches, TavroSavePlayer.MainEvent];
        SOGameConfig.core.startingIslandData = Data.GetIslandData("upriverField")!;
        me.Begin();
        // The story is set forward before the journey, so that the island is entered at the stage
        // where the fight is due.
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)fight.Story);
        Accept(fight.Quest);
        TakeAlong(me, fight);
        TavroIslandTeleporter.Travel(new(Data.GetIslandData(fight.Island)!));
        // Both are needed: the right island has to be current and its world has to be running. The
        // next line also waits until the transition is over.
        me.Until(() => TavroIslandManager.core?.currentIslandSOData?.id == fight.Island && TavroWorldMgr.core is { IsActivated: true });
        me.Until(static () => !TavroGameData.IsIslandGeneratingAndTransitioning()).Listen(static () => true);
    }

    private static void TakeAlong(Player me, Great fight)
    {
        // Skills go into the save once for everybody, while gear and food are handed to each
        // player.
        foreach (string skill in fight.Skills.Split(' '))
            Player.Save.UnlockAndAddPlayerSkill(skill, playNotification: false);
        foreach (var player in TavroPlayerController.core!.players)
        {
            foreach (string item in fight.Gear.Split(' '))
            {
                Assert.True(TavroItemUse.Use(player, Give(player, item, 1)), $"Nobody can put on {item}.");
                // A short run after each piece, so that one is put on before the next is used.
                me.Game.Run(0.1);
            }
            string[] food = fight.Food.Split(' ');
            // The first shortcut, which the fighter reaches for with "Item1".
            Player.Save.Items.SetShortcut(player.playerSaveData!, 0, Give(player, food[0], int.Parse(food[1])));
            player.character!.Resurrection(1, 1, 1, showVfx: false);
        }
    }

    private static TavroSavePlayer.InventorySaveData Give(TavroPlayer player, string item, int quantity)
    {
        TavroMainController.core!.AddItem(player, Data.GetItemData(item)!, quantity, showNotification: false);
        return Player.Save.Items.GetInventorySaveData(player.SaveID, Data.GetItemData(item)!)!;
    }

    private static string Fight(Player me, TavroCharacterNPC foe, int seed, bool looksOut)
    {
        // Each fighter gets a seed of his own, or two partners would hesitate and strike at the
        // same moments.
        Fighter[] fighters = [.. TavroPlayerController.core!.players.Select((player, i) => new Fighter(me.Game.Loop, player, foe, new(seed + i), looksOut))];
        for (float time = 0; time < Longest; time += Step)
        {
            // Asked before the players' fall, so if both sides go down in the same step it counts
            // as won.
            if (foe.curState == TGC.UnitState.Death)
                return "won";
            // With two players the fight goes on as long as one is standing.
            if (Array.TrueForAll(fighters, static fighter => fighter.HasFallen))
                return $"fell after {time:F0} s";
            foreach (var fighter in fighters)
                if (!fighter.HasFallen)
                    fighter.Act(time);
            me.Game.Run(Step);
        }
        // Time is up. This text is neither "won" nor "fell", so both kinds of test fail on it.
        return $"{foe.combatData.HealthPart:P0} are left";
    }

    /// <summary>Sees a sign on the ground after a moment, and one in seven not at all, and rolls out of it. Else he strikes, and eats when he has to.</summary>
    /// <param name="looksOut">Or he does nothing but strike.</param>
    private sealed class Fighter(GameLoop game, TavroPlayer player, TavroCharacterNPC foe, Random chance, bool looksOut)
    {
        private readonly TavroCharacter _avatar = player.character!;
        private readonly InputPlayer _input = game.Input.Players[player.PlayerIndex];
        /// <summary>
        /// When each sign will be noticed. A sign object can be used again, so its count of uses
        /// belongs to the key and a new use is judged afresh.
        /// </summary>
        private readonly Dictionary<(GroundSign, int), float> _noticed = [];
        private float _nextMeal, _nextSkill, _nextBlow;

        public bool HasFallen => _avatar.curState == TGC.UnitState.Death;

        public void Act(float time)
        {
            var place = _avatar.Object.Position;
            // The nearest enemy that is awake, with 2 taken off for the great foe: at 4.5 he
            // counts as 2.5 and is preferred to a helper at 3. If nobody qualifies, the foe
            // himself is the goal.
            var target = game.Scenes.All<TavroCharacterNPC>()
                .Where(static unit => unit is { isEnemy: true, IsAIPlaying: true, curState: not TGC.UnitState.Death })
                .MinBy(unit => Vector3.Distance(unit.Object.Position, place) - (unit == foe ? 2 : 0)) ?? foe;
            var walk = (target.Object.Position - place) with { Y = 0 };
            var signs = game.Scenes.All<GroundSign>();
            // IsNoticed has to come last: it draws from chance and starts the delay, which should
            // happen just for signs he is standing in.
            if (looksOut && signs.Find(sign => sign.Inks == GroundSign.Danger && Covers(sign, place) && IsNoticed(sign, time)) is { } danger)
            {
                // WayOut tries twelve directions 30 degrees apart in steps of 0.5. The one that
                // leaves the sign soonest wins, and one still covered after 9 counts as 18 steps.
                walk = WayOut(danger, place);
                // The stick is pushed before the tap, so that the roll goes out of the sign and
                // not towards the foe.
                Push(walk);
                if (_avatar.dodge.DodgeRecovery == 1)
                    _input.Tap("Dodge");
            }
            else if (looksOut && _avatar.combatData.HealthPart < 0.4f && time > _nextMeal)
            {
                (walk, _nextMeal) = (default, time + 2);
                // He stands still to eat, and waits 2 s before reaching for more, so that one low
                // moment does not use up the whole supply.
                _input.Tap("Item1");
            }
            else if (walk.Length() < 2.2f)
            {
                // Near enough to strike, so he stops. A skill goes before a plain blow whenever
                // its pause is over.
                walk = default;
                if (time > _nextSkill)
                {
                    _nextSkill = time + 1.5f + chance.NextSingle() * 2;
                    // The upper bound is exclusive, so this is Skill1, Skill2 or Skill3.
                    _input.Tap($"Skill{chance.Next(1, 4)}");
                }
                else if (time > _nextBlow)
                {
                    _nextBlow = time + 0.25f + chance.NextSingle() * 0.3f;
                    _input.Tap("Attack");
                }
            }
            // Sent in each step even when it is zero, because that is what lets go of the stick.
            Push(walk);
        }

        private bool IsNoticed(GroundSign sign, float time)
        {
            // Decided once per use of a sign and then kept. One in seven gets a delay of 180 s,
            // longer than what is left of the fight; the others are seen after 0.25 to 0.4 s.
            if (!_noticed.TryGetValue((sign, sign.Object.Use), out float from))
                _noticed[(sign, sign.Object.Use)] = from = time + (chance.Next(7) == 0 ? Longest : 0.25f + chance.NextSingle() * 0.15f);
            return time >= from;
        }

        private void Push(Vector3 way)
        {
            // Zero is left as it is, since normalizing it would give NaN.
            way = way == default ? way : Vector3.Normalize(way);
            _input.Push("MoveX", way.X);
            // The stick's upward direction is -Z in the world, hence the sign.
            _input.Push("MoveY", -way.Z);
        }
    }

    private static bool Covers(GroundSign sign, Vector3 place)
    {
        // Added around the shape, because a sign already reaches him when his edge is in it.
        const float body = 0.3f;
        var way = (place - sign.Object.Position) with { Y = 0 };
        var (sin, cos) = MathF.SinCos(sign.Object.Yaw * MathF.PI / 180);
        // Turns the way into the sign's own frame. At a yaw of 0, ahead is Z and aside is X; at 90
        // degrees ahead is X.
        float ahead = way.X * sin + way.Z * cos, aside = MathF.Abs(way.X * cos - way.Z * sin);
        // A line is measured by length and width, the others by radius. What is neither line nor
        // circle covers its core all round and beyond that a sector with 5 degrees to spare: an
        // angle of 90 reaches 50 degrees to either side.
        return sign.Shape == SignShape.Line ? ahead > -body && ahead < sign.Reach + body && aside < sign.Width / 2 + body
            : way.Length() < sign.Reach + body
                && (sign.Shape == SignShape.Circle || way.Length() < sign.Core || MathF.Atan2(aside, ahead) * 180 / MathF.PI < sign.Angle / 2 + 5);
    }

    /// <summary>The shortest of twelve.</summary>
    private static Vector3 WayOut(GroundSign sign, Vector3 place) =>
        Enumerable.Range(0, 12).Select(static i => new Vector3(MathF.Sin(i * MathF.Tau / 12), 0, MathF.Cos(i * MathF.Tau / 12)))
            .MinBy(way => Enumerable.Range(1, 18).FirstOrDefault(steps => !Covers(sign, place + way * steps / 2), 18));

    /// <summary>The one whom the story has called, and none who lives there.</summary>
    private static TavroCharacterNPC? Find(string unit) => GameLoop.Current.Scenes.All<TavroCharacterNPC>()
        .Find(found => found.unitSOData?.id == unit && (found.islandSpecialRegion != null || found.Object.Name != unit));
}
