using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Where the pointer meets the world, and how squares are drawn there.</summary>
internal static class WorldPointer
{
    private const float Gap = 0.09f;

    /// <summary>A little smaller than it is, so that one can count them.</summary>
    public static void DrawSquare(Brush brush, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 colour, float alpha)
    {
        var middle = (a + b + c + d) / 4;
        brush.Quad(
            Vector3.Lerp(a, middle, Gap), Vector3.Lerp(b, middle, Gap), Vector3.Lerp(c, middle, Gap), Vector3.Lerp(d, middle, Gap), colour, alpha, alpha);
    }

    public static bool Find(out RayHit hit, uint layers = PhysicsWorld.AllLayers)
    {
        var (game, size) = (GameLoop.Current, GameLoop.Current.Interface.PictureSize);
        hit = default;
        if (size.X <= 0 || game.Interface.PointerAt.X < 0 || game.Cameras.Live == null)
            return false;
        var (from, way) = game.Cameras.Main.RayThrough(game.Interface.PointerAt / size, game.Cameras.Aspect);
        return game.Physics.Raycast(from, way, out hit, layers: layers);
    }
}
