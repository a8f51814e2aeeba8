using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>
/// A fight that nobody walks away from: whoever enters is shut in with what comes, until the last of it has gone pop. Who is brought home is let out too.
/// </summary>
public sealed class TavroIslandSpecialRegion : TavroBehaviour
{
    /// <summary>It does not wait until somebody enters.</summary>
    public bool activateOnStart { get; init; }

    /// <summary>Once a visit.</summary>
    public bool activateOnlyOnce { get; init; } = true;

    /// <summary>They stand only while the fight lasts.</summary>
    public SceneObject[] barriers { get; init; } = [];
    public TavroIslandSpawner[] islandSpawners { get; init; } = [];

    /// <summary>The way out, by its name, which is shut meanwhile.</summary>
    [NamesNothing] public string teleporter { get; init; } = "";

    /// <summary>What stands there while there is no fight, by its name: it wakes up, so to speak.</summary>
    [NamesNothing] public string sleeper { get; init; } = "";
    [Names<Cue>] public string triggerMusicCue { get; init; } = "";

    /// <summary>Plays from when somebody here begins to fight in another way.</summary>
    [Names<Cue>] public string changedMusicCue { get; init; } = "";

    /// <summary>What players should remember now, and the seconds until they are no longer reminded; -1 is until the end.</summary>
    public TGC.InstructionDisplayType? instructionType { get; init; }
    public float autoCloseTime { get; init; } = -1;

    /// <summary>The one in which the players are shut in now.</summary>
    public static TavroIslandSpecialRegion? Current { get => field.Live(); private set; }

    public bool IsActive { get; private set; }
    public int totalUnitSpawned { get; private set; }
    public int totalUnitDeath { get; private set; }

    /// <summary>It has begun once, whether or not anybody came.</summary>
    private bool _wasActivated;

    /// <summary>Somebody came then.</summary>
    private bool _hasFought;
    private Enclosure _enclosure = null!;

    protected override void OnStart()
    {
        _enclosure = new(barriers, teleporter);
        _enclosure.Open();
    }

    /// <summary>Those that begin by themselves wait until the island is there and the players can move.</summary>
    protected override void OnUpdate()
    {
        if (activateOnStart && !_wasActivated && TavroWorldMgr.core is { IsActivated: true } && !TavroGameData.IsIslandGeneratingAndTransitioning())
            Activate(TavroPlayerController.core?.players.FirstOrDefault());
        if (IsActive && totalUnitDeath >= totalUnitSpawned && !Array.Exists(islandSpawners, static spawner => spawner.IsFilling))
            Deactivate();
        else if (IsActive && changedMusicCue.Length > 0 && HasSomebodyChanged())
            IslandMood.core?.UseMusic(changedMusicCue);
    }

    private bool HasSomebodyChanged()
    {
        foreach (var spawner in islandSpawners)
            foreach (var sent in spawner.spawnedObjects)
                if (sent.Find<TavroCharacterNPC>() is { HasChanged: true })
                    return true;
        return false;
    }

    /// <summary>Begins the fight.</summary>
    public void Activate(TavroPlayer? player)
    {
        if (IsActive || _hasFought && activateOnlyOnce)
            return;
        _wasActivated = true;
        IsActive = true;
        totalUnitSpawned = 0;
        totalUnitDeath = 0;
        bool isAnybodyComing = false;
        foreach (var spawner in islandSpawners)
        {
            spawner.islandSpecialRegion = this;
            spawner.DespawnAllObject();      // entered again, it begins afresh
            spawner.Initialize();
            isAnybodyComing |= spawner.Activate();
        }
        if (!isAnybodyComing)
        {
            // Whoever was here before a story calls the great one shall still meet him.
            IsActive = false;
            return;
        }
        _hasFought = true;
        Current = this;
        _enclosure.Shut(player);
        Scenes.Find(sleeper)?.Active = false;
        if (triggerMusicCue.Length > 0)
            IslandMood.core?.UseMusic(triggerMusicCue);
        if (instructionType is { } card)
            foreach (var reader in TavroPlayerController.core?.players ?? [])
                TavroWorldNews.Explained.Raise((reader, card, autoCloseTime));
    }

    /// <summary>Ends the fight, in whatever way.</summary>
    public void Deactivate()
    {
        if (!IsActive)
            return;
        IsActive = false;
        totalUnitSpawned = 0;
        totalUnitDeath = 0;
        Current = null;
        foreach (var spawner in islandSpawners)
            spawner.Deactivate();
        _enclosure.Open();
        IslandMood.core?.UseMusic(null);
        if (instructionType != null)
            TavroWorldNews.Understood.Raise((null, null));
    }

    public void TriggerUnitSpawn() => totalUnitSpawned += IsActive ? 1 : 0;
    public void TriggerUnitDeath() => totalUnitDeath += IsActive ? 1 : 0;
}

/// <summary>The ground on which a fight begins.</summary>
public sealed class TavroIslandSpecialRegionTrigger(TavroIslandSpecialRegion specialRegion) : TavroBehaviour, IContactListener
{
    /// <summary>Who stands there and cannot move yet: he has come back to where he left, or a scene has put him there.</summary>
    private readonly List<TavroCharacter> _waiting = [];

    void IContactListener.OnEntered(Collider own, Collider other)
    {
        if (other.Owner?.Find<TavroCharacter>() is { player: not null } guest)
            _waiting.Add(guest);
    }

    void IContactListener.OnLeft(Collider own, Collider other)
    {
        if (other.Owner?.Find<TavroCharacter>() is { } guest)
            _waiting.Remove(guest);
    }

    protected override void OnUpdate()
    {
        for (int i = _waiting.Count - 1; i >= 0; i--)
            if (_waiting[i] is { isEnabled: true } guest)
            {
                _waiting.RemoveAt(i);
                specialRegion.Activate(guest.player);
            }
    }
}
