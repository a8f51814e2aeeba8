using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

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
