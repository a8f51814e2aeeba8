/*
 * Fights the three bosses in their own arenas and checks the length of the fight, the camera, the
 * barrier and the return of the boss. The tests take the quest first, travel to the island, find
 * the arena by name and, where they need the boss himself, wait until its spawner has put him
 * there. The timed fight is played by Lead, which is called before each short run of the game and
 * steers through the same inputs as a player. The tests of camera and barrier stop the boss's AI
 * instead, so that only the player moves.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using Xunit.Abstractions;

namespace Tavro.Content.Tests;

/// <summary>The great ones against a player who fights by his keys, with what he can be expected to have by then.</summary>
public class BossTests(ITestOutputHelper output)
{
    /// <summary>Nobody strikes all the time: whoever stands near looks, rolls and breathes as well.</summary>
    private const float Step = 0.05f, AtWork = 0.55f;

    /// <summary>What is free of a picture, from above.</summary>
    private const float BelowItsBar = 0.07f, AboveTools = 0.87f;

    /// <summary>
    /// For each boss the island to travel to, the name of his arena in that scene and the quest to
    /// accept beforehand. An id that is missing here makes the lookup throw.
    /// </summary>
    private static readonly Dictionary<string, (string Island, string Fight, string Quest)> _grounds = new()
    {
        ["boss_kingGooey"] = ("westPawField", "fight_jelly", "defeatBoss_1"),
        ["boss_crystalGuardian"] = ("hatstandPeak", "fight_cloak", "defeatBoss_2"), ["boss_greed"] = ("insidePocket", "fight_lefty", "defeatBoss_3"),
    };

    /// <summary>
    /// The time aimed at is seconds divided by share, and a third more or less is allowed. The twig
    /// bow has 56 / 0.45, about 124 seconds, so 83 to 166 pass. A share of 1 also marks the swords,
    /// which strike for part of the time and from close by.
    /// </summary>
    [Theory]
    [InlineData("boss_kingGooey", 56, 1, "tripleThrust", "swordCopper", "armorCloth", "headStraw")]
    [InlineData("boss_kingGooey", 56, 0.45f, "tripleStrafe", "bowTwig", "armorCloth", "headStraw")]
    [InlineData("boss_kingGooey", 56, 0.8f, "fireBall", "staffMop", "armorCloth", "headStraw")]
    [InlineData("boss_crystalGuardian", 92, 1, "tripleThrust", "swordIron", "armorIron", "headBucket")]
    [InlineData("boss_crystalGuardian", 92, 0.75f, "tripleStrafe", "bowComposite", "armorIron", "headBucket")]
    [InlineData("boss_crystalGuardian", 92, 0.84f, "fireBall", "staffCoral", "armorIron", "headBucket")]
    [InlineData("boss_greed", 115, 1, "tripleThrust", "swordIron", "armorIron", "headBucket")]
    [InlineData("boss_greed", 77, 0.71f, "tripleStrafe", "bowLamplight", "armorLamplight", "headKeeper")]
    [InlineData("boss_greed", 77, 0.87f, "fireBall", "staffLamplight", "armorLamplight", "headKeeper")]
    public void A_great_one_falls_in_the_time_that_it_should(string id, float seconds, float share, string skill, params string[] gear)
    {
        using var me = new Player(seed: 2).Begin();      // with the first one he runs for a minute against what stands between them
        foreach (string item in gear)
        {
            TavroMainController.core!.AddItem(First, Item(item), 1, showNotification: false);
            var record = Player.Save.Items.GetInventorySaveData("P_0", Item(item))!;
            record.bonusData.Clear();      // what luck adds to a piece is not what the times are made for
            TavroItemUse.Use(First, record);
            me.Game.Run(0.2);
        }
        Player.Save.UnlockAndAddPlayerSkill(skill, playNotification: false);
        // He still loses health, which the count of hits needs, but no death can end the fight
        // early.
        Player.Avatar.isImmortal = true;
        var (island, fight, quest) = _grounds[id];
        Accept(quest);
        me.TravelInPeace(island);
        var ground = GameLoop.Current.Scenes.Find(fight)!;
        me.StandAt(ground.Position + new Vector3(2.5f, 0, 1.5f), -Vector3.UnitX);
        var spawner = ground.FindBelow<TavroIslandSpawner>()!;
        me.Until(() => spawner.spawnedObjects.Count > 0);
        var boss = spawner.spawnedObjects[0].Get<TavroCharacterNPC>();
        float time = 0, hits = 0, health = Player.Avatar.combatData.currentHealth;
        // The limit of 400 seconds lies far above the longest time allowed, so a boss who cannot
        // be beaten fails the check below and does not keep the loop running.
        for (; boss.curState != TGC.UnitState.Death && time < 400; time += Step)
        {
            // With a sword he strikes during the first 1.65 seconds of every 3, which is the share
            // AtWork. The others strike whenever Lead lets them, from up to 6 away.
            Lead(me, boss, skill, isAtWork: share < 1 || time % 3 < 3 * AtWork, reach: share == 1 ? 2.3f : 6);
            me.Game.Run(Step);
            // What is counted are the steps in which health fell, so two hits within 0.05 seconds
            // count as one. The number is only printed and decides nothing.
            hits += Player.Avatar.combatData.currentHealth < health ? 1 : 0;
            health = Player.Avatar.combatData.currentHealth;
        }
        output.WriteLine($"{id} {string.Join(' ', gear)}: {time:F0} s for {seconds / share:F0}, AP {Player.Avatar.combatData.currentAttackPower}, hit {hits} times");
        Assert.InRange(time, seconds / share * 2 / 3, seconds / share * 4 / 3);
    }

    [Theory]
    [InlineData("m_grab")]
    [InlineData("m_spray")]
    public void Whoever_only_watches_a_great_fight_is_not_pulled_into_it(string skill)
    {
        using var me = new Player().Begin();
        Player.Avatar.isImmortal = true;
        Accept("defeatBoss_3");
        me.TravelTo("insidePocket");
        var ground = GameLoop.Current.Scenes.Find("fight_lefty")!;
        // He first goes near enough for the boss to appear, and joins the watcher afterwards.
        me.StandAt(ground.Position - Vector3.UnitZ * 4, Vector3.UnitZ);
        var spawner = ground.FindBelow<TavroIslandSpawner>()!;
        me.Until(() => spawner.spawnedObjects.Count > 0);
        var watcher = SOGameDatabase.core.GetUnitData("npc_wren")!.unitObject!.Build();
        watcher.LocalPosition = ground.Position - Vector3.UnitZ * 7;
        watcher.Spawn();
        // The player stands a little over a metre from the watcher, so a skill that reaches him
        // would easily take in his neighbour.
        me.StandAt(watcher.Position + new Vector3(0.8f, 0, 1), Vector3.UnitZ).Game.Run(0.5);
        var place = watcher.Position;
        var boss = spawner.spawnedObjects[0].Get<TavroCharacterNPC>();
        // Both stand on this side of the boss, and he has to face them before the skill is used.
        boss.Object.TurnTowards(-Vector3.UnitZ);
        Assert.True(boss.skills.OnUseSkill(SOGameDatabase.core.GetSkillData(skill)!.skillLevels[0], default, Player.Avatar.Object));
        float health = Player.Avatar.combatData.currentHealth;
        // The skill must have hit the player before the watcher is judged, as otherwise an unhurt
        // watcher would prove nothing. The second after it leaves time for a pull to show.
        me.Until(() => Player.Avatar.combatData.currentHealth < health);
        me.Game.Run(1);
        Assert.InRange(Vector3.Distance(place, watcher.Position), 0, 0.5f);
        Assert.Equal(1, watcher.Get<TavroCharacter>().combatData.HealthPart);
    }

    [Theory]
    [InlineData("boss_kingGooey")]
    [InlineData("boss_crystalGuardian")]
    [InlineData("boss_greed")]
    public void A_great_one_is_there_again_for_whoever_left_in_the_middle_of_the_fight(string id)
    {
        using var me = new Player().Begin();
        var (island, fight, quest) = _grounds[id];
        Accept(quest);
        me.TravelTo(island).StandAt(GameLoop.Current.Scenes.Find(fight)!.Position + new Vector3(2.5f, 0, 1.5f), -Vector3.UnitX);
        me.Until(IsThere).ComeBack().Until(IsThere);

        // The scene is searched anew on each call, because coming back must not be judged by an
        // arena found before. A missing arena or spawner gives null, which does not match the
        // pattern and counts as not there.
        bool IsThere() => GameLoop.Current.Scenes.Find(fight)?.FindBelow<TavroIslandSpawner>() is { spawnedObjects.Count: > 0 };
    }

    [Theory]
    [InlineData("boss_kingGooey", 1)]
    [InlineData("boss_kingGooey", 2)]
    [InlineData("boss_crystalGuardian", 1)]
    [InlineData("boss_crystalGuardian", 2)]
    [InlineData("boss_greed", 1)]
    [InlineData("boss_greed", 2)]
    public void A_great_one_is_seen_from_head_to_foot_by_whoever_fights_him(string id, int players)
    {
        using var me = new Player(players).Begin();
        var (island, fight, quest) = _grounds[id];
        Accept(quest);
        me.TravelTo(island);
        var ground = GameLoop.Current.Scenes.Find(fight)!;
        me.StandAt(ground.Position, Vector3.UnitZ);
        var spawner = ground.FindBelow<TavroIslandSpawner>()!;
        me.Until(() => spawner.spawnedObjects.Count > 0).Game.Run(1);
        var boss = spawner.spawnedObjects[0].Get<TavroCharacterNPC>();
        // The boss is stopped and put in the middle, so that the distances below are true ones.
        boss.StopAI();
        boss.Teleport(ground.Position);
        TavroCameraOrbitImproved.core!.SwitchCamRigDefaultCamera(0);      // as a scene does when it gives the picture back
        var cameras = GameLoop.Current.Cameras;
        foreach (float away in (float[])[2.3f, 3.5f, 5, -3, -6])
        {
            // The first player stands 1.5 to one side and the second 1.5 to the other, at the same
            // depth.
            for (int i = 0; i < players; i++)
                TavroPlayerController.core!.players[i].character!.Teleport(ground.Position + new Vector3(i * 3 - 1.5f, 0, away));
            // The camera gets 4 seconds to settle on the new places before the picture is judged.
            me.Game.Run(4);
            var feet = TavroPlayerController.core!.Characters.Select(static one => one.Object.Position);
            // Head and foot of the boss and the feet of each player must lie in the part of the
            // picture between the bar at the top and the tools at the bottom.
            foreach (var place in (Vector3[])[boss.Head, boss.Object.Position, .. feet])
                Assert.True(cameras.Main.Project(place, cameras.Aspect, out var seen) && seen.Y > BelowItsBar && seen.Y < AboveTools, $"{away} m away: {seen}");
        }
        Player.Avatar.Teleport(ground.Position - new Vector3(0, 0, 2.3f));
        me.Game.Run(2);
        // One looks over a jelly, and through the others.
        Assert.True(id == "boss_kingGooey" || Player.Avatar.Object.Find<TavroTransparentObjectCaster>()!.Openness == 1);
    }

    /// <summary>From its middle he runs and rolls to every side, and along the wall.</summary>
    [Theory]
    [InlineData("boss_kingGooey")]
    [InlineData("boss_crystalGuardian")]
    [InlineData("boss_greed")]
    public void Nobody_leaves_the_ring_of_a_great_one_and_nobody_is_out_of_his_reach_in_it(string id)
    {
        using var me = new Player().Begin();
        var (island, fight, quest) = _grounds[id];
        Accept(quest);
        me.TravelTo(island);
        var ground = GameLoop.Current.Scenes.Find(fight)!;
        me.StandAt(ground.Position + new Vector3(0, 0, 2), Vector3.UnitZ);
        var spawner = ground.FindBelow<TavroIslandSpawner>()!;
        me.Until(() => spawner.spawnedObjects.Count > 0).Game.Run(1);
        var boss = spawner.spawnedObjects[0].Get<TavroCharacterNPC>();
        // Without his body the boss can't stand in the way of someone running through the middle.
        boss.StopAI();
        (boss.Walker.Body.Enabled, boss.Object.Position) = (false, ground.Position);
        // The radius is taken from the barrier itself, as the greatest distance of one of its
        // sides from the centre on the ground, so a resized arena needs no change here.
        float wall = ground.Get<TavroIslandSpecialRegion>().barriers[0].Children.Max(static side => (side.LocalPosition with { Y = 0 }).Length());
        // 48 turns of 7.5 degrees make the full circle, and each begins again from the same place.
        for (int turn = 0; turn < 48; turn++)
        {
            Player.Avatar.Teleport(ground.Position + new Vector3(0, 0, 2));
            // Two legs go straight to the wall, and two more lead about 40 degrees to either side,
            // which presses him along it.
            foreach (float aside in (float[])[0, 0, 0.7f, -0.7f])
            {
                var (sin, cos) = MathF.SinCos(turn * MathF.PI / 24 + aside);
                var input = me.Game.Loop.Input.Players[0];
                input.Push("MoveX", sin);
                input.Push("MoveY", -cos);
                me.Game.Run(wall / 9);
                input.Tap("Dodge");
                me.Game.Run(wall / 9);
                // Breath is refilled after each leg, or the later rolls would be refused and the
                // wall would be tried by running alone.
                Player.Avatar.UpdateStamina(100);
                var place = (Player.Avatar.Object.Position - ground.Position) with { Y = 0 };
                Assert.True(place.Length() < wall && boss.IsTargetValid(Player.Avatar.Object), $"{place:F1} of {wall:F1}");
            }
        }
    }

    /// <summary>He strikes when he can, uses his skill when it is ready, and steps out of what is marked.</summary>
    private static void Lead(Player me, TavroCharacterNPC boss, string skill, bool isAtWork, float reach)
    {
        var (input, way) = (me.Game.Loop.Input.Players[0], (boss.Object.Position - Player.Avatar.Object.Position) with { Y = 0 });
        // The lower bound keeps the division below from failing when both stand on the same spot.
        float distance = MathF.Max(way.Length(), 0.01f);
        // Swords stay near, and roll when the blow comes; all others have the time to leave.
        bool isNear = reach < 3;
        // Only fighters with a long reach draw back, while the boss is attacking and they are
        // within 0.6 of his range.
        bool isWarned = !isNear && boss.curState == TGC.UnitState.Attack && distance < boss.combatData.hitRange + 0.6f;
        bool strikes = !isWarned && distance < reach;
        // He stands still to strike, backs off when warned and walks up otherwise. With a reach of
        // 6 he approaches from 8 away and stops at 4. The zero vector matters too, since pushing
        // it lets go of the stick from the step before.
        way = strikes ? default : way / distance * (isWarned ? -1 : 1);
        input.Push("MoveX", way.X);
        input.Push("MoveY", -way.Z);
        // A roll comes before a blow, and there is never more than one tap in a step. It needs a
        // finished recovery and 20 stamina; failing that he strikes on, with the skill if mana and
        // cooldown allow it and otherwise with a plain attack.
        if (isNear && boss.animator.Is(UnitFlag.IsAttacking) && Player.Avatar.dodge.DodgeRecovery == 1 && Player.Avatar.combatData.currentStamina >= 20)
            input.Tap("Dodge");
        else if (strikes && isAtWork)
            input.Tap(Player.Avatar.combatData.currentMana >= 2 && Player.Avatar.skills.CooldownOf(skill).Left == 0 ? "Skill1" : "Attack");
    }
}
