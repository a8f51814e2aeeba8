using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Names the object that a part of it belongs to, for whoever finds only the part.</summary>
public sealed class TavroParentReference : TavroBehaviour
{
    public required SceneObject parentTransform { get; init; }
}
