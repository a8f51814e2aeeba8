using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// How heavy a blow feels: for how long both stand still and the struck one is white, how far he slides, how much the picture shakes, how large the sparks
/// are.
/// </summary>
/// <param name="Squash">How flat the struck one is pressed, 0 to 1.</param>
public readonly record struct TavroFeel(float Stop, float Flash, float Push, float Shake, float ShakeTime, float Sparks, float Squash)
{
    /// <summary>By the class of the blow. What comes from many at once, or every moment, stops and shakes nothing.</summary>
    private static readonly TavroFeel[] _rows =
    [
        new(0, 0.06f, 0, 0, 0, 0.6f, 0.06f),
        new(0.075f, 0.09f, 0.35f, 0, 0, 1, 0.14f),
        new(0.12f, 0.12f, 0.8f, 0.07f, 0.16f, 1.2f, 0.22f),
        new(0.2f, 0.16f, 1.6f, 0.2f, 0.3f, 1.45f, 0.32f),
    ];

    public static TavroFeel Of(TGC.HitStunDelay weight) => _rows[(int)weight];

    /// <summary>Sparks of what was struck, flying on in the way of the blow, and the jolt. Whoever wants neither still hears it.</summary>
    public void Show(string material, Vector3 place, float yaw)
    {
        if (!TavroGameData.HitEffect)
        {
            TavroVFXResources.Play("heard_" + material, place);
            return;
        }
        TavroVFXResources.Play("hit_" + material, place, yaw, Sparks);
        if (Shake > 0)
            GameLoop.Current.Cameras.Shake(Shake, ShakeTime);
    }
}
