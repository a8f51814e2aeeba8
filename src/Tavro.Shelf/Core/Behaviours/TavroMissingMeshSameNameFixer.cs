using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Gives the model of its object the shape that is called as the object is: of several the first, and without one it keeps its own.</summary>
public sealed class TavroMissingMeshSameNameFixer : TavroBehaviour
{
    public required (string Name, Mesh Mesh)[] meshes { get; init; }

    public void FixIt()
    {
        if (Find<Model>() is { } model && Array.Find(meshes, shape => shape.Name == Object.Name) is { Mesh: { } mesh })
            model.Mesh = mesh;
    }
}
