using System.Numerics;
using System.Runtime.InteropServices;
using Tavro.Engine.Rendering;

namespace Tavro.Backend;

/// <summary>Models of one mesh go to the graphics card together: a field of a hundred cabbages is one call.</summary>
internal sealed class Lookalikes
{
    private readonly Dictionary<Mesh, List<Matrix4x4>> _places = [];
    private readonly Stack<List<Matrix4x4>> _free = [];

    public void Add(Mesh mesh, Matrix4x4 place, Vector3 hue)
    {
        if (!_places.TryGetValue(mesh, out var places))
            _places[mesh] = places = _free.TryPop(out var free) ? free : [];
        // As in a grove.
        place.M14 = hue.X;
        place.M24 = hue.Y;
        place.M34 = hue.Z;
        places.Add(Matrix4x4.Transpose(place));
    }

    public void Draw(Surface surface)
    {
        foreach (var (mesh, places) in _places)
        {
            surface.DrawCopies(mesh, CollectionsMarshal.AsSpan(places));
            places.Clear();
            _free.Push(places);
        }
        _places.Clear();
    }
}
