using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Shakes a camera that follows nobody and has no damping: in jolts that fade, by soft noise, or finely, and each time the same if need be.</summary>
public sealed class TavroShakeCamera : TavroBehaviour
{
    private Rng _random = null!;
    private Vector3 _rest, _axes;
    private float _elapsed, _untilNext;

    /// <summary>How long it shakes, and the seconds from one jolt to the next.</summary>
    public float shakeDelay { get; init; } = 0.4f;
    public float shakeInDelay { get; init; } = 0.03f;
    public float magnitude { get; init; } = 0.1f;

    /// <summary>In every step, with all its strength for the first half.</summary>
    public bool useDampingShake { get; init; }

    /// <summary>It does not grow weaker.</summary>
    public bool usePerlinShake { get; init; }
    public bool useSeed { get; init; }
    public int seed { get; init; } = 50;

    public bool IsShaking { get; private set; }

    public void Shake(bool verticalOnly = false, bool horizontalOnly = false)
    {
        Stop();
        _random = useSeed ? new(seed) : GameLoop.Current.Random;
        _rest = Object.LocalPosition;
        _axes = new(verticalOnly ? 0 : 1, horizontalOnly ? 0 : 1, 0);
        _elapsed = 0;
        _untilNext = 0;
        IsShaking = true;
    }

    protected override void OnLateUpdate()
    {
        if (!IsShaking || Clock.Delta == 0)
            return;      // while the game is paused its picture stands still
        _elapsed += Clock.Delta;
        _untilNext -= Clock.Delta;
        if (_elapsed >= shakeDelay)
            Stop();
        else if (useDampingShake)
            Move(new(_random.Range(-0.5f, 0.5f), _random.Range(-0.5f, 0.5f), 0), VirtualCamera.DampShake(shakeDelay - _elapsed, shakeDelay));
        else if (_untilNext <= 0)
        {
            _untilNext = shakeInDelay;
            Move(new(Side(0), Side(7), 0), usePerlinShake ? 1 : 1 - _elapsed / shakeDelay);
        }
    }

    private float Side(float which)
    {
        float speed = 2 - 2 * _elapsed / shakeDelay, part = usePerlinShake ? Noise.Smooth(_elapsed * speed * 10, which) : 1;
        return part * _random.Between(0, 100) > 50 ? 1 : -1;
    }

    /// <summary>As much as the players like.</summary>
    private void Move(Vector3 way, float part) => Object.LocalPosition = _rest + way * _axes * magnitude * part * VirtualCamera.ShakeScale;

    private void Stop()
    {
        if (IsShaking)
            Object.LocalPosition = _rest;
        IsShaking = false;
    }

    protected override void OnDisable() => Stop();
}
