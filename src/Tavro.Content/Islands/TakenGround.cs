using System.Numerics;

namespace Tavro.Content.Islands;

/// <summary>
/// Circles on the ground in which nothing may grow. Thousands of blades ask whether they are in one, so each asks only the circles of its square.
/// </summary>
/// <param name="size">The length of an island's sides in metres, around the origin. What lies beyond belongs to the squares at the edge.</param>
internal sealed class TakenGround(float size)
{
    private const float Square = 3;

    private readonly int _side = (int)(size / Square) + 1;
    private readonly Dictionary<int, List<(Vector2 Place, float Radius)>> _squares = [];

    public void Add(Vector2 place, float radius)
    {
        // Circles that just touch must have a square in common, however their edges are rounded.
        float reach = radius + 0.01f;
        for (int row = Index(place.Y - reach); row <= Index(place.Y + reach); row++)
            for (int column = Index(place.X - reach); column <= Index(place.X + reach); column++)
            {
                if (!_squares.TryGetValue(row * _side + column, out var circles))
                    _squares[row * _side + column] = circles = [];
                circles.Add((place, radius));
            }
    }

    public bool Meets(Vector2 place, float radius)
    {
        for (int row = Index(place.Y - radius); row <= Index(place.Y + radius); row++)
            for (int column = Index(place.X - radius); column <= Index(place.X + radius); column++)
                if (_squares.TryGetValue(row * _side + column, out var circles))
                    foreach (var (other, room) in circles)
                        if (Vector2.DistanceSquared(other, place) < (room + radius) * (room + radius))
                            return true;
        return false;
    }

    private int Index(float place) => Math.Clamp((int)((place + size / 2) / Square), 0, _side - 1);
}
