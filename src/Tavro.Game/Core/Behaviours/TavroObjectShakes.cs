using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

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
        (_rest, _elapsed, _untilNext, IsShaking) = (Place, 0, shakeDelay, true);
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

/// <summary>Shakes a thing as the camera shakes: with all its strength for the first half, then less and less, and as much as the players like.</summary>
public sealed class TavroObjectShakeAdvance : TavroBehaviour
{
    private readonly Routine _shaking = new();

    /// <summary>What is shaken; its own object if there is none.</summary>
    public SceneObject? target { get => field.Live(); init; }
    public float shakeDuration { get; set; } = 0.8f;
    public float magnitude { get; init; } = 0.1f;
    public bool isShaking => _shaking.IsRunning;

    public void Shake() => Shake(shakeDuration);

    /// <summary>Along all axes, or along the only one that is named.</summary>
    public void Shake(float shakeDuration, bool verticalOnly = false, bool horizontalOnly = false, bool forwardOnly = false)
    {
        this.shakeDuration = shakeDuration;
        float strength = magnitude * VirtualCamera.ShakeScale;
        var axes = verticalOnly ? Vector3.UnitY : horizontalOnly ? Vector3.UnitX : forwardOnly ? Vector3.UnitZ : Vector3.One;
        if (strength > 0)
            _shaking.Start(IEShake(target ?? Object, shakeDuration, axes * strength), this);
    }

    private static IEnumerator<Wait> IEShake(SceneObject shaken, float lasts, Vector3 reach)
    {
        var rest = shaken.LocalPosition;
        try
        {
            for (float left = lasts - Clock.Delta; left > 0; left -= Clock.Delta)
            {
                var way = new Vector3(Random.Range(-0.5f, 0.5f), Random.Range(-0.5f, 0.5f), Random.Range(-0.5f, 0.5f));
                shaken.LocalPosition = rest + way * reach * VirtualCamera.DampShake(left, lasts);
                yield return Wait.Frame;
            }
        }
        finally
        {
            shaken.LocalPosition = rest;      // also when a second one takes its place
        }
    }
}

/// <summary>Leaves copies behind where something was.</summary>
public sealed class TavroObjectSpriteGhosting : TavroBehaviour
{
    private float _elapsed;

    public required Template ghostObject { get; init; }
    public SceneObject? target { get => field.Live(); init; }
    public float animDelay { get; init; } = 0.2f;

    /// <summary>Makes a ghost look as its target does now.</summary>
    public Action<SceneObject>? Dress { get; init; }

    protected override void OnLateUpdate()
    {
        _elapsed += Clock.Delta;
        if (_elapsed < animDelay || target is not { } original)
            return;
        _elapsed = 0;
        var ghost = Pools.Game.SpawnLike(ghostObject, original);
        Dress?.Invoke(ghost);
    }
}
