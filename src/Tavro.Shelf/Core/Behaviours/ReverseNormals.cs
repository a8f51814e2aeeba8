using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Turns the model of its object inside out: a room is seen from within. Others with the same mesh keep theirs.</summary>
public sealed class ReverseNormals : TavroBehaviour
{
    public void FlipNormal()
    {
        if (Find<Model>() is { } model)
            model.Mesh = model.Mesh.InsideOut();
    }
}
