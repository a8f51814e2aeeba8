using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Shows all models below its object as one: a fence of forty posts is then drawn as quickly as one post.</summary>
public sealed class MeshCombiner : TavroBehaviour
{
    private readonly List<Model> _parts = [];
    private Model? _whole;

    /// <summary>At once, as soon as all that is below it is there.</summary>
    public bool buildOnStart { get; init; }

    protected override void OnStart()
    {
        if (buildOnStart)
            Build();
    }

    /// <summary>Joins the models now. What else the parts do goes on: only their models are switched off.</summary>
    public void Build()
    {
        ResetMesh();
        Object.FindAllBelow(_parts);
        Matrix4x4.Invert(Object.Place, out var back);
        var mesh = Mesh.Join([.. _parts.Select(part => (part.Mesh, part.Offset * part.Object.Place * back))]);
        foreach (var part in _parts)
            part.Enabled = false;
        _whole = Object.Add(new Model(mesh));
    }

    public void ResetMesh()
    {
        if (_whole != null)
            Object.Remove(_whole);
        foreach (var part in _parts)
            part.Enabled = true;
        _parts.Clear();
        _whole = null;
    }
}
