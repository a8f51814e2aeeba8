using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The hub of the running game: it brings the players in, gives and takes items, follows them with the camera, and sends them to bed.</summary>
public sealed partial class TavroMainController : TavroCore<TavroMainController>
{
    private const float CheckDelay = 0.25f, BehindPartner = 3.5f, Alone = 12, InOnePicture = 16, KeepEvery = 60;

    private readonly Routine _following = new(), _keeping = new();

    public required TavroCameraOrbitImproved gameCamera { get; init; }

    /// <summary>The kind of portal the players last went through: a door closes behind them.</summary>
    public TGC.PortalType lastPortalType { get; set; }

    private static TavroPlayerController Players => TavroPlayerController.core!;
    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;
    private static string Translate(string term) => GameLoop.Current.Terms.Translate(term);

    /// <summary>Brings in the players with their avatars, their records and a camera; called once, when a game begins.</summary>
    public void Initialize()
    {
        int count = TavroGameData.TOTAL_PLAYER = Math.Clamp(TavroGameData.TOTAL_PLAYER, 1, 2);
        GameLoop.Current.Terms.AreForTwo = count > 1;
        if (count > 1)
            TavroPlatformControllerMgr.ShareKeyboard();      // not before: a pad may go while the game is being loaded
        var config = SOGameConfig.core;
        TavroGameData.PVP_MODE_ACTIVE = config.PVPMode;
        for (int i = 0; i < count; i++)
        {
            var known = Save.GetPlayerSaveData($"P_{i}");
            var record = known ?? Save.AddNewPlayer($"P_{i}", i, $"P{i + 1}", config.defaultPlayerUnitSOData[i].id, config.defaultPlayerSkinData[i]);
            Save.InitializePlayerSkillBasedOnAuthority(record);      // who comes later knows what the others have learnt
            var player = Players.AddPlayer(record);
            if (known == null && Save is { currentTimeElapsed: >= 0, Controls.controlAttackUsage: true } && config.firstWeapon is { } weapon)
            {
                Save.Items.GetNewItemData(record.id, weapon, 1);
                Save.Items.PutAtHand(record, weapon);
                TavroItemUse.Use(player, Save.Items.GetInventorySaveData(record.id, weapon)!);
            }
        }
        Save.RecountOwnedItems();      // another one may play along than last time
        gameCamera.Follow([.. Players.Characters.Select(character => character.Object)]);
        UpdateGoldDisplay();
        _following.Start(IEFollowPlayers(), this, Phase.Slow);
        _keeping.Start(IEKeepGame(), this, Phase.RealTime);
    }

    /// <summary>
    /// If the machine fails, no more than the last minute is lost. An open bag is no reason to wait: what is moved about in it stays in the save where it was.
    /// </summary>
    private IEnumerator<Wait> IEKeepGame()
    {
        while (true)
        {
            // By the computer's clock, since a slow one drops steps. It may be set back.
            var last = Clock.Now;
            yield return Wait.Until(() => (Clock.Now - last).Duration().TotalSeconds >= KeepEvery);
            yield return Wait.Until(static () => TavroWorldMgr.core is { IsActivated: true } && !TavroGameData.IsIslandGeneratingAndTransitioning()
                && !TavroGameData.IsGoingHome && !TavroGameState.HasMenu);
            TavroGameFlow.WriteGame();
        }
    }

    // ---- camera

    public void InitializeSceneCamera(SOIslandData island)
    {
        gameCamera.SetCameraMode(island.cameraMode, 0);
        gameCamera.SetBound(TavroIslandBoundingVolume.core?.Bounds);
        gameCamera.SnapToTarget();
    }

    public void ShakeCamera(float shakeDuration = 0.5f) => TavroCameraOrbitImproved.Shake(shakeDuration);

    /// <summary>
    /// Looks at whoever is on his feet, and at a partner who lies near him; lets nobody fall behind. A story is the first player's.
    /// </summary>
    private IEnumerator<Wait> IEFollowPlayers()
    {
        while (true)
        {
            yield return Wait.Seconds(CheckDelay);
            bool isStory = TavroGameData.IsEventPlaying();
            if (Players.players is not [{ character: { } first }, { character: { } second }])
            {
                gameCamera.SetCameraPlayer(isStory ? CameraPlayer.FirstPlayer : CameraPlayer.Base, 1);
                continue;
            }
            bool isFirstUp = IsUp(first), isSecondUp = IsUp(second);
            var way = (first.Object.Position - second.Object.Position) with { Y = 0 };
            bool areTogether = isFirstUp == isSecondUp || !first.IsHidden && !second.IsHidden && way.Length() < InOnePicture;
            gameCamera.SetCameraPlayer(isStory ? CameraPlayer.FirstPlayer
                : areTogether ? CameraPlayer.Base
                : isFirstUp ? CameraPlayer.FirstPlayer
                : CameraPlayer.SecondPlayer, 1);
            if (isFirstUp && isSecondUp && way.LengthSquared() > SOGameConfig.core.MAX_2NDPLAYER_DISTANCE)
                Teleport2ndPlayerTo1stPlayer();
        }
    }

    private static bool IsUp(TavroCharacter character) => character.curState != TGC.UnitState.Death && !character.IsHidden;

    public static void Teleport1stPlayerTo2ndPlayer(float behind = BehindPartner) => Bring(0, behind);
    public static void Teleport2ndPlayerTo1stPlayer(float behind = BehindPartner) => Bring(1, behind);

    /// <summary>Whoever gets up far from the other one comes to him: the strays that felled him may still stand around him.</summary>
    public static void Reunite(TavroCharacterPlayer risen)
    {
        if (TavroPlayerController.core?.players is not [{ character: { } first }, { character: { } second }])
            return;
        int index = risen == first ? 0 : 1;
        if (Vector3.DistanceSquared(first.Object.Position, second.Object.Position) > Alone * Alone)
            Bring(index, BehindPartner);
    }

    /// <summary>Brings the second player into a scene of the first. Who is there already keeps his place.</summary>
    public static void Fetch2ndPlayer()
    {
        if (AreApart)
            Teleport2ndPlayerTo1stPlayer();
    }

    /// <summary>Brings the first player to what the second has found: near enough for neither to be fetched once more.</summary>
    public static void Fetch1stPlayer()
    {
        if (AreApart)
            Teleport1stPlayerTo2ndPlayer(BehindPartner / 2);
    }

    private static bool AreApart =>
        TavroPlayerController.core?.players is [{ character.Object.Position: var first }, { character.Object.Position: var second }]
            && Vector3.DistanceSquared(first, second) > BehindPartner * BehindPartner;

    /// <summary>Brings the second player into a talk of the first: he stands behind him as the speaker sees it, wherever the first one still looks.</summary>
    public static void Bring2ndPlayerIntoTalk(Vector3 speaker, float behind) => Bring(1, behind, speaker);

    /// <summary>To the other one, if there is one.</summary>
    private static void Bring(int index, float behind, Vector3? before = null)
    {
        if (TavroPlayerController.core?.players is not [_, _] pair || pair[index].character is not { } moved || pair[1 - index].character is not { } other)
            return;
        if (!moved.carrying.isCarryingItem)
            moved.StopCurrentEventAction();      // a bench would take him back
        var forward = before is { } looked && looked != other.Object.Position ? Vector3.Normalize(looked - other.Object.Position) : other.Object.Forward;
        moved.Teleport(PlaceBeside(other.Object.Position, forward, behind), preEffect: true, postEffect: true);
    }

    /// <summary>Behind him, unless he cannot walk there: it may be the sea, a rock, or the next room.</summary>
    private static Vector3 PlaceBeside(Vector3 partner, Vector3 forward, float behind)
    {
        var aside = Vector3.Cross(forward, Vector3.UnitY);
        foreach (var way in (ReadOnlySpan<Vector3>)[-forward, aside, -aside, forward])
            if (TavroPlayerController.FindPlaceWithin(partner + way * behind, partner, out var place))
                return place;
        return partner;
    }

    // ---- arriving

    /// <param name="depth">The first level is simply the island; those below it are counted.</param>
    public void DisplayIslandName(SOIslandData island, int depth = 1) =>
        TavroWorldNews.PlaceNamed.Raise(Translate("Island/" + island.id) + (depth > 1 ? $" {depth}" : ""));

    public void ExecuteLastPortalTypeAction()
    {
        if (lastPortalType == TGC.PortalType.Door_Default)
            TavroAudioResources.Play(TavroAudioResources.closeDoorCue);
        lastPortalType = TGC.PortalType.None;
    }
}
