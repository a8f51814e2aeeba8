using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Keeps its object where something else says, after all have moved. Without that it stays where it is.</summary>
public abstract class TavroObjectFollower : TavroBehaviour
{
    public Vector3 offset { get; set; }

    /// <summary>It glides there, the quicker the farther it is.</summary>
    public bool interpolate { get; set; }
    public float interpolateSpeed { get; set; } = 6;

    protected float Step => Math.Clamp(interpolateSpeed * Clock.Delta, 0, 1);

    protected sealed override void OnLateUpdate()
    {
        if (FindPlace() is { } place)
            Object.Position = interpolate ? Vector3.Lerp(Object.Position, place, Step) : place;
    }

    protected abstract Vector3? FindPlace();
}
