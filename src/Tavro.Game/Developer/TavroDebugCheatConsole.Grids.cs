using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Squares on the ground, for whoever builds an island.</summary>
public sealed partial class TavroDebugCheatConsole
{
    /// <summary>Where one could build around the first player, where one could walk, and how the land lies under the pointer.</summary>
    public enum GroundGrid { None, Building, Walking, Pointer }

    private const float WalkingGrid = 24;

    private SceneObject? _grid;

    /// <summary>Shows a grid on the ground, one at a time. It goes with the island.</summary>
    public void ShowGrid(GroundGrid grid)
    {
        _grid.Live()?.Destroy();
        var feet = Players[0].character!.Object;
        _grid = grid switch
        {
            GroundGrid.None => null,
            GroundGrid.Building => new("building grid")
            {
                Components =
                {
                    new TavroTerrainGrid { targetTransform = feet, yGroundPosition = feet.Position.Y, yOffset = 0.12f, unwalkableHeightDistance = 0.3f },
                },
            },
            GroundGrid.Walking => new("walking grid")
            {
                LocalPosition = TavroWorldMgr.MiddleOf(feet.Position),
                Components = { new TavroMapGrid { gridWorldSize = new Vector2(WalkingGrid), player = feet, drawGizmos = true } },
            },
            GroundGrid.Pointer => new("pointer grid") { Components = { new TavroCursorGrid { indicatorOffsetY = 0.12f } } },
        };
        _grid?.Spawn();
        DisplayLog($"Ground Grid: {grid}");
    }
}
