/*
 * Stages fights in the running game and takes pictures at fixed steps of game time. Run loads the
 * world, then for each wanted stray lets Meet set up the ground and the opponent, and Fight play
 * it out while Lead steers the player through the same inputs a person would use. Skills are shown
 * separately by Show, on a group of three strays. The base class supplies the hero, the passing of
 * time and the pictures; strays left standing are despawned, so each round starts without the last
 * one's.
 */
using System.Numerics;
using Tavro.Backend;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>Lets a player who fights by his keys meet each stray alone, on real ground, and keeps pictures of the whole fight.</summary>
internal sealed class Duels(DesktopHost host, GameLoop game, string folder) : PictureRun(host, game, folder, Quality.Low, Frame)
{
    /// <summary>
    /// A picture each 0.15 s and 60 of them cover the first 9 s of a fight. Strays may go on
    /// without pictures for up to 60 s, while bosses stop at those 9 s.
    /// </summary>
    private const float Frame = 1 / 60f, Every = 0.15f, SwordReach = 1.9f, Longest = 60;
    private const int Pictures = 60, SkillPictures = 24;

    private static readonly Dictionary<string, (string Island, string Fight, string Quest)> _grounds = new()
    {
        ["boss_kingGooey"] = ("westPawField", "fight_jelly", "defeatBoss_1"),
        ["boss_crystalGuardian"] = ("hatstandPeak", "fight_cloak", "defeatBoss_2"), ["boss_greed"] = ("insidePocket", "fight_lefty", "defeatBoss_3"),
    };

    public int Run(string[] only)
    {
        Log.Level = LogLevel.Info;
        TavroGameData.CurrentSaveSlotID = "duel";
        TavroGameData.disableAutoRunEvent = true;
        Game.Scenes.Load(TavroGameFlow.Splash);
        Play(4);      // it leads on by itself, and two scenes cannot load at once
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        Wait();
        GoTo("westPawField");
        // With no names given, all strays whose id starts with "monster" or "boss" are fought;
        // other kinds in the table are passed over.
        foreach (string id in Strays.All.Keys.Where(id => id.StartsWith("monster", StringComparison.Ordinal)
            || id.StartsWith("boss", StringComparison.Ordinal)))
            if (only.Length == 0 || only.Contains(id))
                Fight(id, Meet(id));
        // && binds first: the word "skills" shows those that have an item, and an id shows that
        // skill in any case. An empty list shows none, unlike with the strays above.
        foreach (var skill in SOGameDatabase.core.allSkillData)
            if (skill.itemData != null && only.Contains("skills") || only.Contains(skill.id))
                Show(skill);
        return 0;
    }

    /// <summary>Three strays stand there, and he uses a skill on them by its key.</summary>
    private void Show(SOSkillData skill)
    {
        var place = new Vector3(5, 0, 8.5f);
        // Only a skill tied to the bow alone or the sword alone gets that weapon; one with several
        // weapons or none gets the staff.
        Equip(skill.executedWeapons is [TGC.WeaponBase.Bow] ? "bowTwig" : skill.executedWeapons is [TGC.WeaponBase.Sword] ? "swordRusty" : "staffMop");
        TavroUserData.GetSelectedPlayerData()!.UnlockAndAddPlayerSkill(skill.id, playNotification: false);
        // Slot 0 is the one that the "Skill1" key sets off below.
        First.playerSaveData!.skillSlots[0] = skill.id;
        Hero.Resurrection(1, 1, 1, showVfx: false);
        Hero.UpdateHealth(70);
        Hero.Teleport(place with { X = place.X - 3 });
        List<TavroCharacterNPC> strays = [];
        // One stray stands 3 ahead of the hero along x, the others a little behind it on either
        // side. They are placed 3 above the spot and then snapped down to the ground.
        foreach (var (x, z) in ((float, float)[])[(0, 0), (1.4f, 1.3f), (1.2f, -1.4f)])
            strays.Add(Game.Pools.Game.Spawn(
                SOGameDatabase.core.GetUnitData("monster_wickedShroom")!.unitObject!,
                Game.Physics.SnapToGround(place + new Vector3(x, 3, z))).Find<TavroCharacterNPC>()!);
        Hero.Object.TurnTowards(Vector3.UnitX);
        Play(0.5f);
        Game.Input.Players[0].Tap("Skill1");
        for (int i = 0; i < SkillPictures; i++)
        {
            TakeMoment($"{skill.id}-{i:00}");
            Play(0.12f);
        }
        Play(3);
        // Those that the skill has already removed are no longer active and must not be despawned
        // again.
        foreach (var stray in strays)
            if (stray.Object.IsActive)
                stray.Despawn();
        Play(0.3f);
    }

    /// <summary>Nobody else lives there today.</summary>
    private void GoTo(string island)
    {
        if (TavroIslandManager.core!.currentIslandSOData!.id == island)
            return;
        TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(island)!));
        Play(0.5f);
        Wait();
        Play(1);
        TavroIslandSpawnerMgr.core?.Deactivate();
    }

    /// <summary>
    /// The great ones wait on their own ground; all others come to a meadow. He has the sword of his first day, and if he fell he would be brought home.
    /// </summary>
    private TavroCharacterNPC Meet(string id)
    {
        // An id without an entry gets the meadow and an empty fight name, which leads past the
        // boss part below.
        var (island, fight, quest) = _grounds.GetValueOrDefault(id, ("westPawField", "", ""));
        GoTo(island);
        Equip();
        Hero.Resurrection(1, 1, 1, showVfx: false);
        Hero.isImmortal = true;
        if (fight.Length > 0)
        {
            // The quest is taken on before the hero comes to the ground. The boss isn't spawned
            // here: the spawner under that ground does it, and time runs on until it has.
            TavroUserData.GetSelectedPlayerData()!.AcceptQuest(SOGameDatabase.core.GetObjectiveData(quest)!, showNotification: false);
            var ground = Game.Scenes.Find(fight)!;
            Hero.Teleport(ground.Position + new Vector3(3, 0, 2));
            var spawner = ground.FindBelow<TavroIslandSpawner>()!;
            while (spawner.spawnedObjects.Count == 0)
                Play(0.1f);
            return spawner.spawnedObjects[0].Get<TavroCharacterNPC>();
        }
        var place = new Vector3(5, 0, 8.5f);
        // The hero stands at x = 2 and the stray at x = 8, so he has 6 to walk before the first
        // blow.
        Hero.Teleport(place with { X = place.X - 3 });
        var stray = Game.Pools.Game.Spawn(SOGameDatabase.core.GetUnitData(id)!.unitObject!, Game.Physics.SnapToGround(place + new Vector3(3, 3, 0)))
            .Get<TavroCharacterNPC>();
        stray.StartAI(playSpawnAnimation: false);
        return stray;
    }

    private void Fight(string id, TavroCharacterNPC stray)
    {
        Play(0.5f);
        float health = stray.combatData.currentHealth, seconds = 0;
        int taken = 0;
        for (; seconds < (stray.isBossEnemy ? Pictures * Every : Longest) && stray.Object.IsActive; seconds += Every)
        {
            if (taken < Pictures)
                TakeMoment($"{id}-{taken++:00}");
            // Steering is renewed every three frames, 0.05 s, so he can react to a warning between
            // two pictures.
            for (float time = 0; time < Every; time += 3 * Frame)
            {
                Lead(stray, isReady: seconds > 2);
                Play(3 * Frame);
            }
        }
        Log.Info($"{id}: {health} health, {seconds:F1} s, {Hero.combatData.currentHealth} of 100 left to the player");
        if (stray.Object.IsActive)
            stray.Despawn();
        Play(1);
    }

    /// <summary>He goes up to it and strikes; when it shows where it will strike itself, he steps out of that.</summary>
    private void Lead(TavroCharacterNPC stray, bool isReady)
    {
        var input = Game.Input.Players[0];
        var way = (stray.Object.Position - Hero.Object.Position) with { Y = 0 };
        float distance = way.Length();
        // Warned means that the stray is attacking or using a skill while he is within its range
        // plus 0.6. Then he backs off instead of striking, even if his sword would reach.
        bool isWarned = (stray.curState == TGC.UnitState.Attack || stray.IsUsingSkill()) && distance < stray.combatData.hitRange + 0.6f;
        bool strikes = !isWarned && distance < SwordReach || !isReady;
        // Standing still serves both for striking and for the first two seconds, when he isn't
        // ready. Otherwise the way is cut to length 1, towards the stray or away from it; a
        // distance of zero is caught, as dividing by it would give NaN.
        way = strikes || distance == 0 ? default : way / distance * (isWarned ? -1 : 1);
        input.Push("MoveX", way.X);
        // Pushing the stick up moves towards negative z, hence the minus.
        input.Push("MoveY", -way.Z);
        if (strikes && isReady)
            input.Tap("Attack");
    }

    private static void Equip(string weapon = "swordRusty")
    {
        if (Hero.equipment.currentUsedWeaponItemData?.id != weapon)
            Dress(weapon);
    }

    private void Wait()
    {
        // Time passes before the first check, because right after a journey is ordered the old
        // world may still count as ready.
        do
            Play(0.2f);
        while (TavroWorldMgr.core is not { IsActivated: true } || TavroGameData.IsIslandGeneratingAndTransitioning() || !Hero.isEnabled);
        Play(0.5f);
    }
}
