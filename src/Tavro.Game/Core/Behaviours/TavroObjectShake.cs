using System.Numerics;

namespace Tavro.Game;

/// <summary>Trembles about its place: a lid that does not open, a kettle that boils.</summary>
public sealed class TavroObjectShake : TavroObject
{
    public enum ShakeDirection { SHAKE_XY, SHAKE_X, SHAKE_Y }

    private Vector3 _rest;
    private float _elapsed, _untilNext;

    public ShakeDirection shakeDirection { get; init; }

    /// <summary>How far it goes at most, in metres or in the units of its screen.</summary>
    public float shakePower { get; init; } = 0.03f;
    public float shakeDuration { get; init; } = 1;
    public float shakeDelay { get; init; } = 0.04f;
    public bool playOnAwake { get; init; }
    public bool repeatLoop { get; init; }

    public bool IsShaking { get; private set; }

    protected override void OnStart()
    {
        if (playOnAwake)
            Play();
    }

    /// <summary>Begins where it stands now; one that trembles already begins anew.</summary>
    public void Play()
    {
        Stop();
        _rest = Place;
        _elapsed = 0;
        _untilNext = shakeDelay;
        IsShaking = true;
    }

    public void Stop()
    {
        if (IsShaking)
            Place = _rest;
        IsShaking = false;
    }

    protected override void OnUpdate()
    {
        if (!IsShaking)
            return;
        _elapsed += Delta;
        _untilNext -= Delta;
        if (_elapsed >= shakeDuration)
        {
            Stop();
            if (repeatLoop)
                Play();
        }
        else if (_untilNext <= 0)
        {
            _untilNext = shakeDelay;
            Place = _rest + new Vector3(shakeDirection == ShakeDirection.SHAKE_Y ? 0 : Throw(), shakeDirection == ShakeDirection.SHAKE_X ? 0 : Throw(), 0);
        }
    }

    protected override void OnDisable() => Stop();

    private float Throw() => Random.Range(-shakePower, shakePower);
}
