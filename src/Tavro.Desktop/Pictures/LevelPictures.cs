/*
 * Starts the game, travels to the first level of a dungeon and goes down on foot to the ones
 * below, taking the same set of pictures on each. Run drives it all: it waits for a level to
 * appear and then to finish loading, calls LookFromAbove once and LookFrom for each place of
 * interest, and leaves through WalkDown. The static game settings are set before loading starts.
 * Both waiting loops are bounded, so a level that never comes does not hang the run.
 */
using System.Numerics;
using Tavro.Backend;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>Goes down through the levels of the Cellar: each from above, and the rooms of each kind as a player sees them.</summary>
internal sealed class LevelPictures(DesktopHost host, GameLoop game, string folder) : PictureRun(host, game, folder, Quality.High)
{
    private const float Settling = 1.5f;
    /// <summary>
    /// MostWaiting bounds the number of Advance calls in one wait or on one stretch of the way; it
    /// is not a time in seconds.
    /// </summary>
    private const int Levels = 3, MostWaiting = 2000;

    public int Run()
    {
        TavroGameData.disableAutoRunEvent = true;
        TavroGameData.TOTAL_PLAYER = 1;
        TavroGameData.CurrentSaveSlotID = "descent";
        Play(0.5f);
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        Wait(static () => TavroWorldMgr.core is { IsActivated: true });
        for (int depth = 1; depth <= Levels; depth++)
        {
            // The first level is reached by teleporter, each later one by walking through the
            // level above, whose number goes to WalkDown for the picture names, such as
            // "1-walk-0".
            if (depth == 1)
                TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData("lostPropertyCellar")!));
            else
                WalkDown(depth - 1);
            // The depth is compared because the level just left may still be there: after the walk
            // from level 1, a dungeon of depth 1 must not pass for level 2.
            Wait(() => TavroDungeonMgr.core is { dungeon: { Model: not null } dungeon } && dungeon.Depth == depth);
            Play(1);
            TakePicture($"{depth}-making");
            Wait(static () => TavroDungeonMgr.core is { IsDungeonLoadComplete: true });
            Play(Settling);
            LookFromAbove(depth);
            // One picture for each type of area, of the first area found of that type.
            foreach (var area in Game.Scenes.All<TavroDungeonSpecialArea>().DistinctBy(area => area.type))
                LookFrom(area.Object.Position + new Vector3(-1.5f, 0, 2.6f), $"{depth}-{area.type}");
            LookFrom(Game.Scenes.Find("door_out")!.Position + new Vector3(0, 0, 2.6f), $"{depth}-stairs");
            LookFrom(Game.Scenes.Find("door_down")!.Position + new Vector3(0.5f, 0, 2.6f), $"{depth}-lift");
            LookFrom(Game.Scenes.All<TavroInteractableObjectBell>()[0].Object.Position + new Vector3(-1, 0, 0.6f), $"{depth}-bell");
        }
        return 0;
    }

    /// <summary>On foot, from the stairs through all that lies between to the lift.</summary>
    private void WalkDown(int depth)
    {
        foreach (var bell in Game.Scenes.All<TavroInteractableObjectBell>())
            bell.Activate(Hero);
        Hero.Teleport(Game.Scenes.Find("door_out")!.Position + new Vector3(0, 0, 2.6f));
        Play(0.3f);
        var (goal, path) = (Game.Scenes.Find("door_down")!.Position, new NavPath());
        Game.Navigation.FindPath(Hero.Object.Position, goal, path);
        // The goal is added after the corners, so even an empty path yields one stretch, straight
        // to the lift.
        foreach (var (i, corner) in path.Corners.Append(goal).Index())
        {
            // Declared inside the loop, so a late call from an earlier stretch can't end this one.
            bool isThere = false;
            Hero.walk.MoveToTargetPosition(corner, () => isThere = true);
            // Ends on arrival, after 2000 steps, or as soon as loading starts. In that last case
            // the remaining corners bring neither steps nor pictures.
            for (int step = 0; step < MostWaiting && !isThere && !TavroLoadingScreenController.core!.IsLoading; step++)
                Advance();
            if (!TavroLoadingScreenController.core!.IsLoading)
                TakePicture($"{depth}-walk-{i}");
        }
    }

    private void LookFrom(Vector3 place, string picture)
    {
        // Moves the hero, not a camera, and lets 1.5 seconds pass before the picture.
        Hero.Teleport(place);
        Hero.Object.Yaw = 150;
        Play(Settling);
        TakePicture(picture);
    }

    private void LookFromAbove(int depth)
    {
        var camera = new VirtualCamera { Distance = 165, Pitch = 78, Priority = 1000, BlendTime = 0 };
        var tripod = new SceneObject("tripod") { Components = { camera } }.Spawn();
        // The interface is hidden for this picture and shown again before the tripod goes, so that
        // neither change carries over into the next ones.
        foreach (var screen in Game.Interface.Screens)
            screen.Alpha = 0;
        Play(0.3f);
        TakePicture($"{depth}-above");
        foreach (var screen in Game.Interface.Screens)
            screen.Alpha = 1;
        tripod.Destroy();
        Play(0.3f);
    }

    private void Wait(Func<bool> condition)
    {
        // Goes on while the condition fails or the loading screen is still in transition. After
        // 2000 steps it returns without a sign, so callers can't tell success from giving up.
        for (int i = 0; i < MostWaiting && (!condition() || TavroLoadingScreenController.core!.IsTransitioning); i++)
            Advance();
    }
}
