using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Makes a new level for every visit, behind a picture that says how far it is, and lets the players in when everything stands.</summary>
public sealed class TavroDungeonMgr : TavroCore<TavroDungeonMgr>
{
    /// <summary>How often it says what it does.</summary>
    private const int Steps = 8;

    private const float StepDelay = 0.25f, TextDelay = 0.15f, ReadyDelay = 1;

    private readonly Routine buildDungeonCoroutine = new();
    private TavroArrival _arrival = null!;
    private int _step;

    public DungeonGenerator? dungeon { get; private set; }
    public DungeonModel? model => dungeon?.Model;
    public TavroDungeonSpecialAreaSpawner? specialAreaSpawner { get; private set; }
    public SOIslandData? islandSOData => _arrival?.Island;
    public SODungeonData? dungeonSOData => islandSOData?.dungeonData;

    /// <summary>The players are in. Until then the island counts as being made, and its time stands still.</summary>
    public bool IsDungeonLoadComplete { get; private set; }

    /// <summary>What it does at the moment, as a term; empty when the picture is open.</summary>
    public string LoadingText { get; private set; } = "Dungeon/InitializingLevel";

    /// <summary>How far it is, 0 to 1.</summary>
    public float LoadingPart => _step / (float)Steps;

    /// <summary>Everything stands, and the players are about to come in.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Who waits in the last room, as soon as he is awake.</summary>
    public TavroCharacter? Boss { get => field.Live(); private set; }

    protected override void OnWake()
    {
        base.OnWake();
        dungeon = Find<DungeonGenerator>();
        specialAreaSpawner = Find<TavroDungeonSpecialAreaSpawner>();
    }

    public void InitializeDungeon(TavroArrival arrival)
    {
        _arrival = arrival;
        buildDungeonCoroutine.Start(IEBuildDungeon(), this);
    }

    private IEnumerator<Wait> IEBuildDungeon()
    {
        yield return Wait.Seconds(StepDelay);
        if (dungeon == null)
        {
            // An empty island is a pity; a picture that never opens is the end of the game.
            Log.Error($"{_arrival.Island.id} has no DungeonGenerator beside its TavroDungeonMgr: there is no level.");
            GenerateLevelComplete();
            yield break;
        }
        CleanDungeon();
        yield return Wait.Seconds(2 * StepDelay);

        yield return Say("GatheringLevelInfo");
        dungeon.Seed = Random.Range(0, int.MaxValue);
        dungeon.Depth = _arrival.Depth;
        yield return Wait.Seconds(StepDelay);
        yield return Say("GeneratingLevel");
        dungeon.Build();
        yield return Wait.Seconds(StepDelay);
        yield return Say("GeneratingFavourites");
        specialAreaSpawner?.GenerateVolumes(dungeon, model);
        dungeon.PutUp(specialAreaSpawner?.managedVolumes ?? []);
        yield return Wait.Seconds(StepDelay);
        yield return Say("GeneratingPath");
        TavroPlayerController.core?.InitializeAllPlayersPosition(_arrival);
        BringLoot();
        TavroMainController.core?.InitializeSceneCamera(_arrival.Island);
        yield return Wait.Seconds(StepDelay);
        yield return Say("GeneratingProps");
        foreach (var place in Scenes.All<TavroDungeonInteractableObjectSpawner>())
            place.Spawn();
        TavroWorldMgr.core?.RegisterPremade();
        yield return Wait.Seconds(StepDelay);
        yield return Say("SpawningMonster");
        yield return Wait.Seconds(StepDelay);
        yield return Say("CalculateWeather");
        yield return Wait.Seconds(StepDelay);
        yield return Say("FinalizingLevel");
        yield return Wait.Seconds(StepDelay);
        IsReady = true;
        LoadingText = "Dungeon/GetReady";
        yield return Wait.Seconds(TextDelay + ReadyDelay);
        GenerateLevelComplete();
    }

    /// <summary>What lay in the level in which the game was left lies at the feet of its players.</summary>
    private static void BringLoot()
    {
        if (TavroPlayerController.core?.Characters.FirstOrDefault() is { } first)
            foreach (var loot in Scenes.All<TavroItemObject>())
                loot.PutDown(first.Object.Position);
    }

    private Wait Say(string term)
    {
        LoadingText = $"Dungeon/{term}";
        _step++;
        return Wait.Seconds(TextDelay);
    }

    private void GenerateLevelComplete()
    {
        LoadingText = "";
        TavroMainController.core?.DisplayIslandName(_arrival.Island, _arrival.Depth);
        if (TavroPlayerController.core is { } players)
            players.SpawnAllPlayers(_arrival, () => IsDungeonLoadComplete = true);
        else
            IsDungeonLoadComplete = true;
    }

    /// <summary>Shows the name of a boss from now on, and what is left of him.</summary>
    public void MeetBoss(TavroCharacter boss) => Boss = boss;

    /// <summary>Tells the players that there is nothing left to do in this level.</summary>
    internal void TellEnd()
    {
        Boss = null;
        TavroWorldNews.PlaceNamed.Raise(GameLoop.Current.Terms.Translate("Dungeon/NothingLeft"));
        GameLoop.Current.Sound.Play("jingle_victory");
    }

    public void CleanDungeon() => dungeon?.DestroyDungeon();
}
