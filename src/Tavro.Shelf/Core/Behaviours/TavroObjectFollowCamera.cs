/*
 * In OnLateUpdate, copies from a target camera to the one on its own object whichever of place,
 * angles and field of view are switched on.
 */
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Makes the camera of its object look as another does.</summary>
public sealed class TavroObjectFollowCamera : TavroBehaviour
{
    private VirtualCamera _cam = null!;

    public required VirtualCamera target { get; init; }

    /// <summary>It moves with the other one anyway.</summary>
    public bool isChild { get; init; }
    public bool followRotation { get; init; }
    public bool followPosition { get; init; }
    public bool followFOV { get; init; }

    protected override void OnWake() => _cam = Get<VirtualCamera>();

    protected override void OnLateUpdate()
    {
        if (!target.IsLive())
            return;
        if (followPosition && !isChild)
            (Object.Position, _cam.Distance) = (target.View.Target, target.View.Distance);
        if (followRotation && !isChild)
            (_cam.Pitch, _cam.Yaw) = (target.Pitch, target.Yaw);
        // isChild holds back place and angles only, so a child camera still takes the field of
        // view.
        if (followFOV)
            _cam.FieldOfView = target.FieldOfView;
    }
}
