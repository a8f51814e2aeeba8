using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A room whose strays wake up when a player comes in, wave after wave.</summary>
public class TavroDungeonSpecialArea_Monster(TGC.DungeonSpecialArea type) : TavroDungeonSpecialArea(type)
{
    private const float Together = 0.15f, BetweenWaves = 1.5f, Roams = 8;

    private readonly List<TavroCharacter> _awake = [];

    /// <summary>They sleep on: the story has something else in mind.</summary>
    public bool IsQuiet { get; init; }

    protected override void OnStart()
    {
        var places = Places.ToLookup(static place => place.Wave);
        if (places.Count > 0 && !IsQuiet)
            Routine.Run(IEFight(places), this);
    }

    private IEnumerator<Wait> IEFight(ILookup<int, TavroDungeonMonsterSpawner> places)
    {
        yield return Wait.Until(() => FindGuest() != null);
        var guest = FindGuest()!;
        OnAreaTriggered(guest);
        foreach (var wave in places.OrderBy(static wave => wave.Key))
        {
            foreach (var place in wave)
            {
                Wake(place, guest);
                yield return Wait.Seconds(Together);
            }
            yield return Wait.Until(AreAllGone);
            yield return Wait.Seconds(BetweenWaves);
        }
        Deactivate();
    }

    /// <summary>Somebody is in: the fight begins.</summary>
    protected virtual void OnAreaTriggered(TavroPlayer guest) { }

    /// <summary>The last of them has gone pop.</summary>
    protected virtual void Deactivate() { }

    /// <summary>One of them stands there.</summary>
    protected virtual void Woken(TavroCharacterNPC stray) { }

    private void Wake(TavroDungeonMonsterSpawner place, TavroPlayer guest)
    {
        if (SOGameDatabase.core.GetUnitData(place.Unit) is not { unitObject: { } body })
            return;
        var stray = Pools.Game.Spawn(body, place.Object.LocalPosition, Object).Get<TavroCharacterNPC>();
        stray.SetPatrolOriginAndMaxDistance(place.Object.Position, Roams);
        stray.StartAI(playSpawnAnimation: true);
        stray.targeting.currentTargetAttack = guest.character?.Object;
        TavroVFXResources.Play(
            TavroVFXResources.GetSpawnVFX(stray), place.Object.Position,
            stray.isBossEnemy ? TavroAudioResources.spawnBossCue : TavroAudioResources.spawnMonsterCue);
        _awake.Add(stray);
        Woken(stray);
    }

    private bool AreAllGone() => !_awake.Exists(static stray => stray.IsLive() && stray.Object.IsActive && stray.curState != TGC.UnitState.Death);
}

/// <summary>It is shut until all of them have gone pop, and nobody is left outside.</summary>
public sealed class TavroDungeonSpecialArea_MonsterLockedRoom() : TavroDungeonSpecialArea_Monster(TGC.DungeonSpecialArea.MonsterLockedRoom)
{
    private const float BehindPlayer = 1.2f;

    /// <summary>Whoever is inside is shut in by them while the fight lasts.</summary>
    public required IReadOnlyList<SceneObject> Barriers { get; init; }

    protected override void OnAreaTriggered(TavroPlayer guest)
    {
        if (guest.PlayerIndex > 0)
            TavroMainController.Teleport1stPlayerTo2ndPlayer(BehindPlayer);
        else
            TavroMainController.Teleport2ndPlayerTo1stPlayer(BehindPlayer);
        SetBarriers(true);
    }

    protected override void Deactivate() => SetBarriers(false);

    private void SetBarriers(bool on)
    {
        foreach (var barrier in Barriers)
            barrier.Active = on;
    }
}

/// <summary>The last room: who waits there is greater than others of his kind, and has music of his own, and his name over the picture.</summary>
public sealed class TavroDungeonSpecialArea_Boss() : TavroDungeonSpecialArea_Monster(TGC.DungeonSpecialArea.Boss)
{
    /// <summary>What stands there until then, by its name: it wakes up, so to speak.</summary>
    [NamesNothing] public string Sleeper { get; init; } = "";

    /// <summary>The way down, by its name. It is shut while he fights, or whoever steps back from a blow would be a level deeper.</summary>
    [NamesNothing] public string WayDown { get; init; } = "";

    public Growth Growth { get; init; } = new(1, 1);

    protected override void OnAreaTriggered(TavroPlayer guest)
    {
        Scenes.Find(WayDown)?.Get<TavroIslandTeleporter>().DisablePortal();
        Scenes.Find(Sleeper)?.Active = false;
        if (TavroDungeonMgr.core?.dungeonSOData is { bossBGMCue: { Length: > 0 } cue })
            TavroUIDayAndNightTime.core?.UseMusic(cue);
    }

    protected override void Woken(TavroCharacterNPC stray)
    {
        stray.Outgrow(Growth);
        TavroDungeonMgr.core?.MeetBoss(stray);
    }

    protected override void Deactivate()
    {
        Scenes.Find(WayDown)?.Get<TavroIslandTeleporter>().EnablePortal();
        TavroUIDayAndNightTime.core?.UseMusic(null);
        TavroDungeonMgr.core?.TellEnd();
    }
}
