using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A room whose strays wake up when a player comes in. One with barriers is shut until all of them have gone pop.</summary>
public sealed class TavroDungeonSpecialArea(TGC.DungeonSpecialArea type) : TavroBehaviour
{
    /// <summary>So far inside nobody stands in the door when it shuts.</summary>
    private const float Doorstep = 1.5f;
    private const float BehindPlayer = 1.2f, Together = 0.15f, BetweenWaves = 1.5f, Roams = 8;

    private readonly List<TavroCharacter> _awake = [];

    public TGC.DungeonSpecialArea type { get; } = type;

    /// <summary>Its floor.</summary>
    public required (Vector2 Min, Vector2 Max) Bounds { get; init; }

    /// <summary>Whoever is inside is shut in by them while the fight lasts.</summary>
    public IReadOnlyList<SceneObject> Barriers { get; init; } = [];

    /// <summary>They sleep on: the story has something else in mind.</summary>
    public bool IsQuiet { get; init; }

    /// <summary>What stands there until then, by its name: it wakes up, so to speak.</summary>
    [NamesNothing] public string Sleeper { get; init; } = "";

    /// <summary>Where its strays wait.</summary>
    public IEnumerable<TavroDungeonMonsterSpawner> Places => Object.Children.Select(static child => child.Find<TavroDungeonMonsterSpawner>()).OfType<TavroDungeonMonsterSpawner>();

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
        if (Barriers.Count > 0 && guest.PlayerIndex > 0)
            TavroMainController.Teleport1stPlayerTo2ndPlayer(BehindPlayer);
        else if (Barriers.Count > 0)
            TavroMainController.Teleport2ndPlayerTo1stPlayer(BehindPlayer);
        SetBarriers(true);
        Scenes.Find(Sleeper)?.Active = false;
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
        SetBarriers(false);
    }

    private TavroPlayer? FindGuest()
    {
        if (TavroDungeonMgr.core is not { IsDungeonLoadComplete: true } || TavroPlayerController.core is not { } controller)
            return null;
        foreach (var player in controller.players)
            if (player.character is { curState: not TGC.UnitState.Death, Object.Position: var place }
                && place.X > Bounds.Min.X + Doorstep && place.X < Bounds.Max.X - Doorstep && place.Z > Bounds.Min.Y + Doorstep && place.Z < Bounds.Max.Y - Doorstep)
                return player;
        return null;
    }

    private void Wake(TavroDungeonMonsterSpawner place, TavroPlayer guest)
    {
        if (SOGameDatabase.core.GetUnitData(place.Unit) is not { unitObject: { } body })
            return;
        var stray = Pools.Game.Spawn(body, place.Object.LocalPosition, Object).Get<TavroCharacterNPC>();
        stray.SetPatrolOriginAndMaxDistance(place.Object.Position, Roams);
        stray.StartAI(playSpawnAnimation: true);
        stray.currentTargetAttack = guest.character?.Object;
        TavroVFXResources.Play(TavroVFXResources.GetSpawnVFX(stray), place.Object.Position, stray.isBossEnemy ? TavroAudioResources.spawnBossCue : TavroAudioResources.spawnMonsterCue);
        _awake.Add(stray);
    }

    private bool AreAllGone() => !_awake.Exists(static stray => stray.IsLive() && stray.Object.IsActive && stray.curState != TGC.UnitState.Death);

    private void SetBarriers(bool on)
    {
        foreach (var barrier in Barriers)
            barrier.Active = on;
    }
}
