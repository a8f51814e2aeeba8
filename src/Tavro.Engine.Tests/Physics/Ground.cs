/*
 * Builds the ground, worlds and walkers that the physics tests share. World makes a physics world
 * with a terrain from Make, Walker puts a character into it, and Walk moves that character for a
 * time. Walk moves only the character and does not step the world.
 */
using System.Numerics;
using Tavro.Engine.Physics;

namespace Tavro.Engine.Tests.Physics;

internal static class Ground
{
    /// <summary>A square of ground around the origin, its height by a formula.</summary>
    public static HeightField Make(Func<float, float, float>? height = null, float size = 64)
    {
        int cells = (int)size;
        var heights = new float[(cells + 1) * (cells + 1)];
        // A square of 64 cells has 65 points per side, stored row by row along x. Index 0 lies at
        // -32, -32, and without a formula each height is 0.
        for (int z = 0; z <= cells; z++)
            for (int x = 0; x <= cells; x++)
                heights[x + z * (cells + 1)] = height?.Invoke(x - size / 2, z - size / 2) ?? 0;
        return new HeightField(heights, cells, cells, 1, new(-size / 2));
    }

    public static PhysicsWorld World(Func<float, float, float>? height = null)
    {
        var world = new PhysicsWorld(64);
        var ground = Collider.Terrain(Make(height));
        ground.Layer = Layers.Terrain;
        world.Add(ground);
        return world;
    }

    public static CharacterMover Walker(this PhysicsWorld world, Vector3 feet)
    {
        var mover = new CharacterMover(world, feet);
        mover.Join();
        return mover;
    }

    public static void Walk(this CharacterMover mover, Vector3 velocity, float seconds)
    {
        // Sixty moves make one second, so 0.5 s gives 30.
        for (int i = (int)MathF.Round(seconds * 60); i > 0; i--)
            mover.SimpleMove(velocity);
    }
}
