using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Slides from where it was put to the place of its parent, each time it is switched on.</summary>
public sealed class TavroObjectMoveToZeroLocalPosition : TavroBehaviour
{
    private Tween? _way;

    public bool resetOnEnabled { get; init; } = true;
    public bool autoAssignStartLocalPosition { get; init; } = true;
    public float animDuration { get; init; } = 1;
    public float animDelay { get; init; }
    public Vector3 startLocalPosition { get; set; }

    protected override void OnWake()
    {
        if (autoAssignStartLocalPosition)
            startLocalPosition = Object.LocalPosition;
    }

    protected override void OnEnable()
    {
        if (resetOnEnabled)
            Object.LocalPosition = startLocalPosition;
        _way = Object.MoveLocalTo(default, animDuration).After(animDelay);
    }

    protected override void OnDisable() => _way?.Stop();
}
