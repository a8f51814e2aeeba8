using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>A building goes where the mouse points, until its player walks on: then it is before his feet again.</summary>
public sealed class TavroStructureFollowMousePosition(TavroPlayer player)
{
    private const float resetDistance = 0.5f;

    /// <summary>Where he stood when he last pointed.</summary>
    private Vector3? _pointedFrom;

    public bool IsFollowing => _pointedFrom != null;

    /// <summary>There is one mouse: only whoever has it can point. A finger on the screen steers him.</summary>
    public void Update(bool isPlacing)
    {
        var pointer = GameLoop.Current.Interface;
        if (!isPlacing || pointer.PointerAt.X < 0 || TavroPlayer.PlaysByTouch
            || player.character is not { } character || player.baseInput.remapPlayer?.Devices.Has(DeviceKind.Mouse) != true)
            _pointedFrom = null;
        else if (pointer is { HasPointerMoved: true, TakesPointer: false })
            _pointedFrom = character.Object.Position;
        else if (_pointedFrom is { } from && Vector3.DistanceSquared(from, character.Object.Position) > resetDistance * resetDistance)
            _pointedFrom = null;
    }

    /// <summary>The cell under the pointer; null where there is no ground.</summary>
    public static Vector3? FindCell() => WorldPointer.Find(out var hit, Layers.Terrain.Mask) ? TavroWorldMgr.MiddleOf(hit.Point) : null;
}
