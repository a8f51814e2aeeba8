using Tavro.Engine;
using Tavro.Engine.Audio;

namespace Tavro.Game;

/// <summary>A room whose strays wake up when a player comes in, wave after wave.</summary>
public class TavroDungeonSpecialArea_Monster(TGC.DungeonSpecialArea type) : TavroDungeonSpecialArea(type)
{
    private const float Together = 0.15f, BetweenWaves = 1.5f, Roams = 8;

    private readonly List<TavroCharacter> _awake = [];

    /// <summary>Its strays sleep on: the story has something else in mind.</summary>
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

/// <summary>A room with strays that is shut until all of them have gone pop, and no player is left outside.</summary>
public sealed class TavroDungeonSpecialArea_MonsterLockedRoom(IReadOnlyList<SceneObject> barriers)
    : TavroDungeonSpecialArea_Monster(TGC.DungeonSpecialArea.MonsterLockedRoom)
{
    public Enclosure Enclosure { get; } = new(barriers);

    /// <summary>For as long as it is shut.</summary>
    [Names<Cue>] public required string musicWhenTriggered { get; init; }

    protected override void OnAreaTriggered(TavroPlayer guest)
    {
        Enclosure.Shut(guest);
        IslandMood.core?.UseMusic(musicWhenTriggered);
    }

    protected override void Deactivate()
    {
        Enclosure.Open();
        IslandMood.core?.UseMusic(null);
    }
}

/// <summary>The last room: who waits there is greater than others of his kind, and has music of his own, and his name over the picture.</summary>
/// <param name="wayDown">By its name. It is shut while he fights.</param>
public sealed class TavroDungeonSpecialArea_Boss(string wayDown) : TavroDungeonSpecialArea_Monster(TGC.DungeonSpecialArea.Boss)
{
    /// <summary>A story that calls him in its own way shuts it as well.</summary>
    public Enclosure Enclosure { get; } = new([], wayDown);

    /// <summary>What stands there until then, by its name: it wakes up, so to speak.</summary>
    [NamesNothing] public string Sleeper { get; init; } = "";

    public Growth Growth { get; init; } = new(1, 1);

    protected override void OnAreaTriggered(TavroPlayer guest)
    {
        Enclosure.Shut(guest);
        Scenes.Find(Sleeper)?.Active = false;
        if (TavroDungeonMgr.core?.dungeonSOData is { bossBGMCue: { Length: > 0 } cue })
            IslandMood.core?.UseMusic(cue);
    }

    protected override void Woken(TavroCharacterNPC stray)
    {
        stray.Outgrow(Growth);
        TavroDungeonMgr.core?.MeetBoss(stray);
    }

    protected override void Deactivate()
    {
        Enclosure.Open();
        IslandMood.core?.UseMusic(null);
        TavroDungeonMgr.core?.TellEnd();
    }
}
