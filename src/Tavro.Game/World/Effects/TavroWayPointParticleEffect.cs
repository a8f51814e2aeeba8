using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Carries its particles from place to place, and begins again.</summary>
public sealed class TavroWayPointParticleEffect : TavroBehaviour
{
    private int _curWayPointIndex;
    private float _travelElapsed;

    /// <summary>Beside what it belongs to; two at least.</summary>
    public required Vector3[] wayPoints { get; init; }

    /// <summary>Seconds from one to the next.</summary>
    public float travelDuration { get; init; } = 1;

    protected override void OnUpdate()
    {
        _travelElapsed += Clock.Delta;
        if (_travelElapsed >= travelDuration)
        {
            _travelElapsed = 0;
            _curWayPointIndex = (_curWayPointIndex + 1) % wayPoints.Length;
        }
        Object.LocalPosition = Vector3.Lerp(
            wayPoints[_curWayPointIndex], wayPoints[(_curWayPointIndex + 1) % wayPoints.Length], Ease.QuadInOut.At(_travelElapsed / travelDuration));
    }
}
