using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Backend;

internal static class Placements
{
    /// <summary>The ball around a mesh that stands in this place.</summary>
    public static (Vector3 Middle, float Radius) BallIn(this Mesh mesh, in Matrix4x4 place)
    {
        float scale = new Vector3(place.M11, place.M12, place.M13).Length();
        return (Vector3.Transform(mesh.Middle, place), mesh.Radius * scale);
    }
}
