using System.Numerics;

namespace Tavro.Game;

/// <summary>Takes a size once, when it begins.</summary>
public sealed class TavroObjectScale : TavroBehaviour
{
    public Vector3 scale { get; init; } = Vector3.One;
    public Vector3 offset { get; init; }

    protected override void OnStart() => Object.LocalScale = scale + offset;
}
