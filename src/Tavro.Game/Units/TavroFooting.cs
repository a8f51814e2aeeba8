using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>How far the land bears whoever walks: it ends where the water is deep, and where a mountain falls away.</summary>
internal static class TavroFooting
{
    private const float WadingReach = 0.45f, WadingDepth = -0.1f, High = 4;

    /// <summary>Sine and cosine of the turns by which he tries to pass the sea, the smaller ones first.</summary>
    private static readonly (float Sin, float Cos)[] _glides =
        [.. ((float[])[25, -25, 50, -50, 75, -75]).Select(static turn => MathF.SinCos(turn * MathF.PI / 180))];

    /// <summary>What is left of a velocity where the land ends: nobody walks into the sea or off a mountain, along the edge he glides.</summary>
    public static Vector3 KeepAshore(Vector3 place, Vector3 velocity)
    {
        if (!IsBrink(place, velocity))
            return velocity;
        foreach (var (sin, cos) in _glides)
        {
            // Only the part of the speed that leads along the edge.
            var along = new Vector3(velocity.X * cos - velocity.Z * sin, 0, velocity.X * sin + velocity.Z * cos) * cos;
            if (!IsBrink(place, along))
                return along;
        }
        return default;
    }

    /// <summary>
    /// The rim of a mountain pushes off whoever touches it, wherever he wants to go: before he slides down behind it he is back where the ground last bore him.
    /// </summary>
    /// <param name="foothold">Where that was. Farther away than a few steps he has been put somewhere else.</param>
    public static Vector3 HoldAtRim(Vector3 place, ref Vector3 foothold)
    {
        const float climbable = 0.71f, reach = 3, step = 0.7f;
        if (MathF.Max(place.Y, foothold.Y) < High || !GameLoop.Current.Physics.Ground(place + Vector3.UnitY, out var below) || below.Normal.Y > climbable)
            return foothold = place;
        return Vector3.Distance(place, foothold) < reach && LeadsAway(below) && !IsFoot(below) ? foothold : place;

        // Whoever only leans on a slope has ground that bears him a step farther down.
        static bool IsFoot(in RayHit slope) =>
            GameLoop.Current.Physics.Ground(slope.Point + DownFrom(slope) * step + Vector3.UnitY, out var next) && next.Normal.Y > climbable;
    }

    private static bool IsBrink(Vector3 place, Vector3 velocity) => velocity != default
        && GameLoop.Current.Physics.Ground(place + Vector3.Normalize(velocity) * WadingReach + Vector3.UnitY, out var ahead)
        && (IsSea(place, ahead) || IsAbyss(place, ahead));

    /// <summary>Deep water. What is shallower than where he stands leads home: on a steep beach he may have slid down.</summary>
    private static bool IsSea(Vector3 place, in RayHit ahead) => ahead.Point.Y < MathF.Min(WadingDepth, place.Y);

    /// <summary>High up, and it goes down too steeply to come back.</summary>
    private static bool IsAbyss(Vector3 place, in RayHit ahead)
    {
        const float steep = 0.8f;
        return place.Y >= High && ahead.Normal.Y <= steep && ahead.Point.Y <= place.Y && LeadsAway(ahead);
    }

    /// <summary>A slope behind the mountain, where nobody would see him any more, or into the sea.</summary>
    private static bool LeadsAway(in RayHit slope)
    {
        const float foot = 3, beach = 1;
        var down = DownFrom(slope);
        return down.Z < 0 || GameLoop.Current.Physics.Ground(slope.Point + down * foot, out var end) && end.Point.Y < beach;
    }

    private static Vector3 DownFrom(in RayHit slope) => Vector3.Normalize(slope.Normal with { Y = 0 });
}
