/*
 * Maps the part that the base swing hands to Show onto a scale between minScale and maxScale.
 */
namespace Tavro.Game;

/// <summary>Grows and shrinks: look here.</summary>
public sealed class TavroObjectBounce : TavroObjectSwing
{
    public float bounceUpDelay { get; init; } = 0.5f;
    public float stayDelay { get; init; }
    public float bounceDownDelay { get; init; } = 0.15f;
    public float minScale { get; init; } = 1;
    /// <summary>
    /// Equal to minScale by default, so the size stays at 1 until one is set.
    /// </summary>
    public float maxScale { get; init; } = 1;

    protected override Swing MakeSwing() => new(bounceUpDelay, stayDelay, bounceDownDelay);
    protected override void Show(float part) => Scale = float.Lerp(minScale, maxScale, part);
}
