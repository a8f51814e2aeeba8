/*
 * Draws dashed lines along the four edges of each open area that allows building, while the player
 * is placing something. Draw picks the areas and hands each edge to DrawEdge, which lays the
 * dashes, skips those too far from the character and sets both ends on the terrain through
 * OnGround.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>While a player looks for a place for a building, a dashed line on the ground shows how far the ground goes on which he may build.</summary>
public sealed class TavroStructureBoundaryProjector : Effect
{
    private const float Lift = 0.07f, Dash = 0.55f, Farthest = 14, FadesFrom = 9;

    private TavroPlayer _player = null!;

    /// <summary>How broad the line is, in metres.</summary>
    public float Scale { get; set; } = 0.09f;
    public Vector3 Color { get; set; } = new(1, 0.97f, 0.86f);

    protected override void OnWake() => _player = Get<TavroPlayer>();

    public override void Draw(Brush brush)
    {
        if (!_player.gridAreaSelector.IsPlacing || _player.character is not { } character || TavroWorldMgr.core is not { } world)
            return;
        for (int i = 0; i < world.Areas.Count; i++)
            if (world.Areas[i] is { IsOpen: true, Data.canPlaceInteractableObject: true } area)
            {
                // Areas are flat rectangles: their Y is the world's Z.
                Vector2 min = area.Min, max = area.Max;
                DrawEdge(brush, character.Object.Position, new(min.X, 0, min.Y), Vector3.UnitX, max.X - min.X);
                DrawEdge(brush, character.Object.Position, new(min.X, 0, max.Y), Vector3.UnitX, max.X - min.X);
                DrawEdge(brush, character.Object.Position, new(min.X, 0, min.Y), Vector3.UnitZ, max.Y - min.Y);
                DrawEdge(brush, character.Object.Position, new(max.X, 0, min.Y), Vector3.UnitZ, max.Y - min.Y);
            }
    }

    /// <summary>A dash for each metre; far from him it fades.</summary>
    private void DrawEdge(Brush brush, Vector3 eye, Vector3 from, Vector3 way, float length)
    {
        // Swapping X and Z gives a sideways step of half the breadth; this is square to the edge
        // only because edges run along X or Z.
        var across = new Vector3(way.Z, 0, way.X) * (Scale / 2);
        // Starts at 0.225, so a dash covers 0.225 to 0.775 of its metre, with equal gaps before
        // and after.
        for (float at = (1 - Dash) / 2; at < length; at++)
        {
            Vector3 start = from + way * at, end = start + way * Dash;
            float away = Vector2.Distance(new(start.X, start.Z), new(eye.X, eye.Z));
            if (away > Farthest)
                continue;
            (start, end) = (OnGround(start), OnGround(end));
            // Alpha is 0.6 up to 9 metres away, 0.3 at 11.5 and 0 at 14, so dashes don't vanish
            // abruptly at the limit.
            float alpha = 0.6f * Math.Clamp((Farthest - away) / (Farthest - FadesFrom), 0, 1);
            brush.Quad(start - across, start + across, end + across, end - across, Color, alpha, alpha);
        }
    }

    private static Vector3 OnGround(Vector3 place) => place with { Y = GameLoop.Current.Scenery.SurfaceAt(place.X, place.Z) + Lift };
}
