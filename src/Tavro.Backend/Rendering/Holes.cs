using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Backend;

/// <summary>
/// The holes of this picture through which players are seen behind houses and trees. There are two: for two players, or for one and whom he fights.
/// </summary>
internal sealed class Holes
{
    /// <summary>What is nearer to the camera than the player by less than this, in metres, does not hide him.</summary>
    private const float Beside = 0.55f;

    /// <summary>So many times narrower is a hole in a figure, or little would be left of him.</summary>
    private const float InFigures = 1.7f;

    private static readonly Vector4 _shut = new(0, 0, float.MaxValue, 1);

    private readonly Vector4[] _holes = [_shut, _shut];
    private readonly (SceneObject Shown, Vector3 Middle, float Reach)[] _places = new (SceneObject, Vector3, float)[2];
    private Vector3 _eye;
    private float _lean;
    private int _count;

    public bool AreOpen => _count > 0;

    /// <returns>Whether any is open.</returns>
    public bool Find(GameLoop game, in View view, Vector2 size)
    {
        _count = 0;
        _eye = view.Position;
        float metre = size.Y / (2 * MathF.Tan(view.FieldOfView * MathF.PI / 360));      // in pixels, a metre away from the camera
        // Seen from above, feet are farther away than the middle: what stands before them is a trunk, and opens like the leaves over it.
        _lean = -view.Direction.Y / (MathF.Max(0.1f, new Vector2(view.Direction.X, view.Direction.Z).Length()) * metre);
        foreach (var seen in game.Scenery.SeenThrough)
        {
            if (seen.Openness <= 0 || _count == _holes.Length || seen.Shown is not { } shown)
                continue;
            var middle = shown.Drawn(game).Translation + new Vector3(0, seen.Height, 0);
            float distance = Vector3.Dot(middle - view.Position, view.Direction), reach = seen.Reach * seen.Openness;
            if (!view.Project(middle, size.X / size.Y, out var place))
                continue;
            _places[_count] = (shown, middle, reach);
            _holes[_count++] = new(place.X * size.X, (1 - place.Y) * size.Y, 1 / (distance - Beside), distance / (metre * reach));
        }
        for (int i = _count; i < _holes.Length; i++)
            _holes[i] = _shut;
        return _count > 0;
    }

    /// <param name="owner">The figure that is drawn with it. He has none where he is to be seen himself.</param>
    public void Give(Surface surface, SceneObject? owner = null)
    {
        surface.Set("hole0", At(0));
        surface.Set("hole1", At(1));
        surface.Set("lean", _lean);

        Vector4 At(int i) => owner == null || i >= _count ? _holes[i]
            : _places[i].Shown == owner ? _shut
            : _holes[i] with { W = _holes[i].W * InFigures };
    }

    /// <summary>Whether a ball in the world comes between the camera and a hole.</summary>
    public bool Touch(Vector3 centre, float radius)
    {
        for (int i = 0; i < _count; i++)
        {
            var (_, middle, reach) = _places[i];
            var way = _eye - middle;
            float along = Math.Clamp(Vector3.Dot(centre - middle, way) / way.LengthSquared(), 0, 1);
            if (Vector3.Distance(middle + way * along, centre) < radius + reach)
                return true;
        }
        return false;
    }
}
