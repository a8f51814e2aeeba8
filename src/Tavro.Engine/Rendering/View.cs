using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>From where and how the world is seen.</summary>
public readonly record struct View(Vector3 Position, Vector3 Target, float FieldOfView = 32)
{
    private const float Near = 0.5f, Far = 200;

    /// <summary>Above 0 the picture shows so many metres from top to bottom, without perspective.</summary>
    public float OrthographicHeight { get; init; }

    public Vector3 Direction => Vector3.Normalize(Target - Position);
    public float Distance => Vector3.Distance(Position, Target);

    /// <summary>The game's own view: from the south, so many degrees down.</summary>
    public static View Above(Vector3 target, float distance, float pitch = 52, float yaw = 0)
    {
        var (sin, cos) = MathF.SinCos(pitch * MathF.PI / 180);
        var (sinYaw, cosYaw) = MathF.SinCos(yaw * MathF.PI / 180);
        return new(target + new Vector3(sinYaw * cos, sin, cosYaw * cos) * distance, target);
    }

    public View Moved(Vector3 way) => this with { Position = Position + way, Target = Target + way };

    public static View Mix(in View a, in View b, float t) =>
        new(Vector3.Lerp(a.Position, b.Position, t), Vector3.Lerp(a.Target, b.Target, t), float.Lerp(a.FieldOfView, b.FieldOfView, t))
        {
            OrthographicHeight = float.Lerp(a.OrthographicHeight, b.OrthographicHeight, t),
        };

    public Matrix4x4 Matrix(float aspect)
    {
        var projection = OrthographicHeight > 0
            ? Matrix4x4.CreateOrthographic(OrthographicHeight * aspect, OrthographicHeight, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfView(FieldOfView * MathF.PI / 180, aspect, Near, Far);
        return Matrix4x4.CreateLookAt(Position, Target, Vector3.UnitY) * projection;
    }

    /// <summary>Where a point is in the picture: 0, 0 at the top left, 1, 1 at the bottom right. False behind the camera.</summary>
    public bool Project(Vector3 point, float aspect, out Vector2 place) => Project(point, Matrix(aspect), out place);

    /// <summary>The same for whoever asks for many places: the matrix takes longer than all the rest.</summary>
    public static bool Project(Vector3 point, in Matrix4x4 matrix, out Vector2 place)
    {
        var p = Vector4.Transform(new Vector4(point, 1), matrix);
        place = new(p.X / p.W * 0.5f + 0.5f, 0.5f - p.Y / p.W * 0.5f);
        return p.W > 0;
    }

    /// <summary>The point behind a place of the picture that is so many metres before the camera.</summary>
    public Vector3 PointAt(Vector2 place, float depth, float aspect)
    {
        var (from, direction) = RayThrough(place, aspect);
        return from + direction * ((depth - Vector3.Dot(from - Position, Direction)) / Vector3.Dot(direction, Direction));
    }

    /// <summary>How many metres before the camera a point is.</summary>
    public float DepthOf(Vector3 point) => Vector3.Dot(point - Position, Direction);

    /// <summary>The direction of the ray through a place of the picture, and where it starts.</summary>
    public (Vector3 From, Vector3 Direction) RayThrough(Vector2 place, float aspect)
    {
        Matrix4x4.Invert(Matrix(aspect), out var back);
        Vector3 near = Unproject(0), far = Unproject(1);
        return (near, Vector3.Normalize(far - near));

        Vector3 Unproject(float depth)
        {
            var p = Vector4.Transform(new Vector4(place.X * 2 - 1, 1 - place.Y * 2, depth, 1), back);
            return new Vector3(p.X, p.Y, p.Z) / p.W;
        }
    }
}
