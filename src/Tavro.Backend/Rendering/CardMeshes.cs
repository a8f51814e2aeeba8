using System.Numerics;
using Raylib_cs;
using Tavro.Engine.Rendering;
using CardMesh = Raylib_cs.Mesh;
using Mesh = Tavro.Engine.Rendering.Mesh;

namespace Tavro.Backend;

/// <summary>Brings meshes to the graphics card when they are first drawn.</summary>
internal static class CardMeshes
{
    public static CardMesh OnCard(this Mesh mesh) => (CardMesh)(mesh.Copy ??= Upload(mesh));

    public static void Unload(Mesh mesh)
    {
        if (mesh.Copy is CardMesh copy)
            Raylib.UnloadMesh(copy);
        mesh.Copy = null;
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
        return copy;
    }
}
