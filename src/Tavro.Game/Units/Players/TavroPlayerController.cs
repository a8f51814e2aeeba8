using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The local players of the running game, one or two, and what is done with all of them at once.</summary>
public sealed class TavroPlayerController : TavroCore<TavroPlayerController>
{
    private const float SpawnPause = 0.25f, SpawnDelay = 0.5f, Nearby = 3, ElbowRoom = 0.8f, HighestStep = 1;

    /// <summary>Whoever falls has no eyes for it. At home he wonders where the hours have gone, and has five seconds of it left.</summary>
    private const float ToldUntilHome = 6.5f;

    private readonly Routine _spawning = new();
    private readonly TavroObjectFollowTransformsCenterPoint _center = new();

    public List<TavroPlayer> players { get; } = [];

    /// <summary>Makes the root object of a player, with everything that is his.</summary>
    public required Func<int, SceneObject> MakePlayer { get; init; }

    /// <summary>The middle between all avatars.</summary>
    public SceneObject charactersCenterPoint => _center.Object;

    public bool PlayerHasActiveMenu => players.Exists(player => player.HasActiveMenu);

    public bool IsEverybodyIdle => players.TrueForAll(player => player.character is { IsIdleForSomeTime: true });

    public IEnumerable<TavroCharacterPlayer> Characters => players.Select(player => player.character).OfType<TavroCharacterPlayer>();

    /// <summary>Somebody great whom a player sees and has to fight.</summary>
    public TavroCharacter? GreatFoe
    {
        get
        {
            foreach (var player in players)
                if (player.character is { } avatar && FindGreatFoe(avatar) is { } foe)
                    return foe;
            return null;
        }
    }

    /// <summary>The one whom he sees himself.</summary>
    public static TavroCharacter? FindGreatFoe(TavroCharacter avatar)
    {
        foreach (var foe in avatar.targeting.enemyFoundInSight)
            if (foe.IsGreat && foe.IsLive())
                return foe;
        return null;
    }

    protected override void OnWake()
    {
        base.OnWake();
        Object.Children.Add(new("center point") { Components = { _center } });
    }

    public TavroPlayer? GetPlayer(string saveID) => players.Find(player => player.SaveID == saveID);
    public TavroPlayer? GetPlayer(int playerIndex) => players.Find(player => player.PlayerIndex == playerIndex);

    /// <summary>Neither unset nor the place where players wait while scenes change.</summary>
    public static bool HasPlace(Vector3 position) => position != default && position != SOGameConfig.core.Vector3_SafeZone;

    /// <summary>Where a continued game puts everybody; without a place they come in where one comes in.</summary>
    internal static void KeepPlace(TavroSavePlayer save, Vector3 place)
    {
        foreach (var record in save.playerSaveData)
            record.currentPosition = place;
    }

    /// <summary>The figure that he plays. One that this build does not know is the usual one.</summary>
    public static SOUnitData UnitOf(TavroSavePlayer.PlayerSaveData record) =>
        SOGameDatabase.core.GetUnitData(record.unitSODataID) ?? TavroGameData.Choose(SOGameConfig.core.defaultPlayerUnitSOData, record.playerIndex);

    public TavroPlayer AddPlayer(TavroSavePlayer.PlayerSaveData record)
    {
        var unit = UnitOf(record);
        var root = MakePlayer(record.playerIndex);
        var player = root.Find<TavroPlayer>()!;
        player.playerSaveData = record;
        root.Spawn(Object);
        player.baseInput.Initialize(record.playerIndex);
        player.baseInput.CheckForMissingControllerButtons();

        var avatar = unit.unitObject!.Build();
        var character = avatar.Find<TavroCharacterPlayer>()!;
        character.player = player;
        character.unitSOData = unit;
        character.isMaster = record.playerIndex == 0;
        avatar.Name = $"Avatar_{record.playerIndex}";
        avatar.Yaw = record.currentEulerAngle.Y;
        avatar.Components.Add(new TavroTransparentObjectCaster { HasFallen = () => character.curState == TGC.UnitState.Death });
        if (TavroGameData.TOTAL_PLAYER == 1)
        {
            avatar.Components.Add(new FoliageBender());
            avatar.Components.Add(new TavroTransparentObjectCaster { Other = () => character.FightsWith?.Object });
        }
        player.AvatarMade.Raise(avatar);
        avatar.Spawn(Object);
        player.character = character;
        character.equipment.RefreshEquipedEquipment();
        character.LoadSaveDataParameters();
        character.Disable(hide: true);
        players.Add(player);
        _center.AddTransform(avatar);
        player.AvatarReady.Raise();
        return player;
    }

    /// <summary>Puts everybody on the island, side by side.</summary>
    public void SpawnAllPlayers(TavroArrival arrival)
    {
        InitializeAllPlayersPosition(arrival);
        foreach (var character in Characters)
            Spawn(character);
    }

    /// <summary>The same, but they appear one after the other, each in his own cloud.</summary>
    public void SpawnAllPlayers(TavroArrival arrival, Action spawnCompleteCallback)
    {
        InitializeAllPlayersPosition(arrival);
        _spawning.Start(IESpawnPlayers(spawnCompleteCallback), this);
    }

    private IEnumerator<Wait> IESpawnPlayers(Action spawnCompleteCallback)
    {
        yield return Wait.Seconds(SpawnPause);
        foreach (var player in players)
        {
            if (player.character is not { } character)
                continue;
            Spawn(character);
            TavroVFXResources.Play("appear", character.Object.Position, TavroAudioResources.spawnPlayerCue);
            yield return Wait.Seconds(SpawnDelay);
        }
        yield return Wait.Seconds(SpawnPause);
        spawnCompleteCallback();
    }

    private static void Spawn(TavroCharacter character)
    {
        character.Enable();
        character.StopCurrentEventAction();
    }

    /// <summary>Puts everybody where he will come out, whether or not he is seen yet.</summary>
    public void InitializeAllPlayersPosition(TavroArrival arrival)
    {
        for (int i = 0; i < players.Count; i++)
        {
            if (players[i].character is not { } character)
                continue;
            // The other one stands beside him, on his side of the wall.
            character.Teleport(arrival.Position is { } given && FindPlaceToGoOn(arrival.Island, given, out var place)
                ? i > 0 ? FindPlaceBeside(given, place) : place
                : TavroIslandPlayerSpawnPoints.core?.GetTransformPosition(arrival.Direction, i, arrival.TeleportIndex) ?? default);
            character.Walker.SlopeLimit = arrival.Island.slopeLimit;
            character.Walker.StepOffset = arrival.Island.stepOffset;
        }
    }

    /// <summary>Where somebody stood when he last played, or near it: there may be a wall or the sea by now.</summary>
    private static bool FindPlaceToGoOn(SOIslandData island, Vector3 given, out Vector3 place)
    {
        if (!GameLoop.Current.Navigation.Nearest(given, Nearby, out place))
            return false;
        // Above him it may be the top of a rock at whose foot he stood, and indoors he may have stood outside the walls: there a way must lead on.
        // Elsewhere on an island that cannot be asked: the story opens its gates later.
        bool mayBeOutside = !island.isInWorldMap || place.Y >= given.Y + HighestStep;
        return !mayBeOutside || !IsShutIn(place);
    }

    /// <summary>Where nobody stands yet, if there is such a side.</summary>
    private static Vector3 FindPlaceBeside(Vector3 given, Vector3 place)
    {
        const float apart = 1.2f, room = 0.9f;
        Vector3? any = null;
        foreach (var side in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            if (FindPlaceWithin(given + side * apart, place, out var beside))
            {
                if (!GameLoop.Current.Scenes.All<TavroCharacterNPC>().Exists(other => TavroMath.FlatDistance(other.Object.Position, beside) < room))
                    return beside;
                any ??= beside;
            }
        return any ?? place;
    }

    /// <summary>A place near this one to which somebody can walk from where he is: neither in a thing nor behind a wall.</summary>
    public static bool FindPlaceWithin(Vector3 wanted, Vector3 from, out Vector3 place)
    {
        var path = new NavPath();
        return GameLoop.Current.Navigation.Nearest(wanted, Nearby, out place)
            && GameLoop.Current.Navigation.FindPath(from, place, path) == PathStatus.Complete
            // For whoever is wedged in at the foot of a cliff, the way may begin above him.
            && path.Corners[0].Y - from.Y < HighestStep;
    }

    /// <summary>Whether no way leads from this place to where players come onto the island. Who is wedged in between things has none either.</summary>
    public static bool IsShutIn(Vector3 place) => !GameLoop.Current.Navigation.Nearest(place, ElbowRoom, out var free)
        || !FindPlaceWithin(TavroIslandPlayerSpawnPoints.core?.GetTransformPosition(default, 0) ?? default, free, out _);

    public void MoveAllPlayersToSafeZone()
    {
        foreach (var character in Characters)
        {
            character.Disable(hide: true);
            character.Object.Position = SOGameConfig.core.Vector3_SafeZone;
        }
    }

    public void EnableAllPlayerCharacter()
    {
        foreach (var character in Characters)
            character.Enable();
    }

    public void DisableAllPlayerCharacter(bool hide)
    {
        foreach (var character in Characters)
            character.Disable(hide);
    }

    /// <summary>
    /// Ends everything that is half done, before an island is left: open questions are answered with "no", menus close, and what players carry stays.
    /// </summary>
    public void LetGoOfEverything()
    {
        TavroGameState.CloseAll();
        foreach (var player in players)
        {
            player.CloseMenu();
            player.character?.carrying.LeaveCarriedItem();
        }
    }

    /// <summary>In the morning everybody stands beside the bed, nobody in front of another, and looks out of the picture.</summary>
    public void GetUp()
    {
        const float apart = 0.9f;
        var bed = Scenes.All<TavroInteractableSpawnedObjectBed>().Find(static _ => true);
        foreach (var (i, character) in Characters.Index())
        {
            if (bed != null)
                character.Teleport(bed.Object.ToWorld(bed.sleepEdge + new Vector3(i * apart, 0, 0)));
            character.Object.TurnTowards(GameLoop.Current.Cameras.AlongPicture(Vector3.UnitZ));
        }
    }

    /// <summary>A story begins: everybody stands still, and nothing hurts. Whoever lies there waiting gets up for it.</summary>
    public void EventModeActivated()
    {
        foreach (var character in Characters)
        {
            character.StopCurrentEventAction();
            if (character.curState == TGC.UnitState.Death && TavroGameData.IsForTwo)
                character.AutoResurrectionComplete();
            character.isImmortal = true;
            character.equipment.HasHandsFree = true;
            character.Disable(hide: false);
            // The story needs him on his feet, and no state runs out in it.
            character.combatData.RemoveStatusEffects(static data => data.immobilizedTarget);
        }
    }

    public void EventModeDeactivated()
    {
        foreach (var character in Characters)
        {
            character.isImmortal = false;
            character.equipment.HasHandsFree = false;
            character.expressions.ConversationAnimationEnded();      // some gestures go on until somebody ends them
            character.Enable();
        }
    }

    /// <summary>With nobody left on his feet, everybody is found and brought home; else the one who lies there gets up again after a while.</summary>
    internal void PlayerDied(TavroCharacterPlayer dead)
    {
        bool isOver = Characters.All(static character => character.curState == TGC.UnitState.Death);
        string term = isOver ? "Notification/YouHaveDied" : $"Notification/Player{dead.player!.PlayerIndex + 1}Died";
        var news = new TavroWorldNews.Notice(
            null, TavroGameplayResources.notif_characterSkullSprite, $"<color=red>{GameLoop.Current.Terms.Translate(term)}</color>")
        {
            AdditionalIcon = isOver && TavroGameData.IsForTwo ? "" : dead.player!.portrait,      // beside one face it would be told of him alone
        };
        TavroWorldNews.Told.Raise(isOver ? news with { Seconds = ToldUntilHome } : news);
        if (!isOver)
        {
            dead.AutoResurectionFromDeath();
            return;
        }
        foreach (var character in Characters)
            character.CancelAutoResurectionFromDeath();
        if (players[0].playerSaveData is { } record)
            record.deathCount++;
        TavroMainController.core?.TeleportToHome(TGC.TeleportToHomeType.Died);
    }
}
