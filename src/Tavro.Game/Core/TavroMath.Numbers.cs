using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Lines, angles and the picture.</summary>
public static partial class TavroMath
{
    /// <summary>A place on the bow from one point to another that is drawn towards a third.</summary>
    public static Vector3 Bow(Vector3 from, Vector3 bend, Vector3 to, float way) =>
        Vector3.Lerp(Vector3.Lerp(from, bend, way), Vector3.Lerp(bend, to, way), way);

    /// <summary>How far apart two places are on the map, however high each of them lies.</summary>
    public static float FlatDistance(Vector3 a, Vector3 b) => ((a - b) with { Y = 0 }).Length();

    /// <summary>The degrees by which one direction leads away from another, 0 to 180; both have a length.</summary>
    public static float AngleBetween(Vector3 a, Vector3 b) =>
        MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(a), Vector3.Normalize(b)), -1, 1)) * 180 / MathF.PI;

    /// <summary>Between -180 and 180 degrees.</summary>
    public static float WrapAngle(float angle)
    {
        while (angle > 180)
            angle -= 360;
        while (angle < -180)
            angle += 360;
        return angle;
    }

    public static float Wrap01(float val) => val - MathF.Floor(val);

    /// <summary>A line from a place within these corners to one side crosses the border an odd number of times.</summary>
    public static bool IsInside(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        bool isInside = false;
        for (int i = 0, j = corners.Length - 1; i < corners.Length; j = i++)
        {
            Vector2 to = corners[i], from = corners[j];
            if (to.Y > point.Y != from.Y > point.Y && point.X < to.X + (point.Y - to.Y) * (from.X - to.X) / (from.Y - to.Y))
                isInside = !isInside;
        }
        return isInside;
    }

    /// <summary>The size of the window, at least 1.</summary>
    public static Vector2 Pixels => new(Math.Max(1, GameLoop.Current.Window.Size.Width), Math.Max(1, GameLoop.Current.Window.Size.Height));
}
