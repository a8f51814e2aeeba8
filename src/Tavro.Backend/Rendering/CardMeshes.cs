using System.Numerics;
using Raylib_cs;
using Tavro.Engine.Rendering;
using CardMesh = Raylib_cs.Mesh;
using Mesh = Tavro.Engine.Rendering.Mesh;

namespace Tavro.Backend;

/// <summary>Brings meshes to the graphics card when they are first drawn, and takes those away again that nobody has any more.</summary>
internal static class CardMeshes
{
    private static readonly List<(WeakReference<Mesh> Mesh, CardMesh Copy)> _copies = [];

    public static CardMesh OnCard(this Mesh mesh) => (CardMesh)(mesh.Copy ??= Upload(mesh));

    /// <summary>Most models are built once and stay. Others belonged to one island, as the walls of a level of the Cellar, and are gone with it.</summary>
    public static void UnloadForgotten()
    {
        for (int i = _copies.Count - 1; i >= 0; i--)
            if (!_copies[i].Mesh.TryGetTarget(out _))
            {
                Raylib.UnloadMesh(_copies[i].Copy);
                _copies.RemoveAt(i);
            }
    }

    public static void Unload(Mesh mesh)
    {
        if (mesh.Copy is not CardMesh copy)
            return;
        Raylib.UnloadMesh(copy);
        mesh.Copy = null;
        _copies.RemoveAll(known => known.Mesh.TryGetTarget(out var other) && other == mesh);
    }

    private static CardMesh Upload(Mesh mesh)
    {
        var copy = new CardMesh(mesh.Points.Length, mesh.Triangles.Length / 3);
        copy.AllocVertices();
        copy.AllocNormals();
        copy.AllocTexCoords();
        copy.AllocColors();
        copy.AllocIndices();
        mesh.Points.CopyTo(copy.VerticesAs<Vector3>());
        mesh.Normals.CopyTo(copy.NormalsAs<Vector3>());
        mesh.Effects.CopyTo(copy.TexCoordsAs<Vector2>());
        mesh.Colours.CopyTo(copy.ColorsAs<Rgba>());
        mesh.Triangles.CopyTo(copy.IndicesAs<ushort>());
        Raylib.UploadMesh(ref copy, false);
        _copies.Add((new(mesh), copy));
        return copy;
    }
}
