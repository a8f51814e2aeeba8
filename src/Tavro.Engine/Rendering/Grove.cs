using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>Many copies of one mesh that stand still, each with a hue of its own: trees, flowers, grass. Hundreds cost one draw call.</summary>
public sealed class Grove(Mesh mesh) : Component
{
    private Matrix4x4[] _seen = [];

    public Mesh Mesh => mesh;
    public bool CastsShadow { get; init; }

    /// <summary>Thinned out when the players want less of it.</summary>
    public bool IsGrass { get; init; }

    /// <summary>Whoever stands behind one of them is seen through it.</summary>
    public bool MayHide { get; init; } = mesh.IsTall;

    public List<Matrix4x4> Places { get; } = [];

    public void Add(Vector3 position, float yaw, float scale, Vector3 hue)
    {
        var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(yaw * MathF.PI / 180) * Matrix4x4.CreateTranslation(position);
        // Always 0 in a placement: free room for a colour.
        place.M14 = hue.X;
        place.M24 = hue.Y;
        place.M34 = hue.Z;
        Places.Add(place);
    }

    /// <summary>Takes away what stands within a radius: something is built there.</summary>
    public void Clear(Vector3 place, float radius)
    {
        if (Places.RemoveAll(one => Vector3.DistanceSquared(one.Translation with { Y = place.Y }, place) < radius * radius) > 0 && CastsShadow)
            GameLoop.Current.Scenery.ChangeStill();
    }

    /// <summary>The copies that can be seen, ready for the graphics card.</summary>
    /// <param name="share">The part of them that is wanted, 0 to 1. Who belongs to it depends on his place alone: when one is dug up, the others stay.</param>
    public ReadOnlySpan<Matrix4x4> Seen(in Sight sight, float share)
    {
        if (_seen.Length < Places.Count)
            _seen = new Matrix4x4[Places.Count];
        var middle = mesh.Middle with { X = 0, Z = 0 };
        float radius = mesh.Radius * 1.1f;
        int count = 0;
        foreach (ref readonly var place in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Places))
            if ((share >= 1 || Noise.Hash((int)(place.M41 * 1000), (int)(place.M43 * 1000)) < share) && sight.Sees(place.Translation + middle, radius))
                _seen[count++] = Matrix4x4.Transpose(place);
        return _seen.AsSpan(0, count);
    }

    /// <summary>Whether one of them stands in the way from one point to another.</summary>
    public bool IsBetween(Vector3 from, Vector3 to)
    {
        // Who is hidden stands close behind: the others need not be asked.
        float near = mesh.Radius * 4;
        foreach (var one in Places)
            if (MathF.Abs(one.M41 - from.X) < near && MathF.Abs(one.M43 - from.Z) < near && mesh.IsBetween(from, to, one with { M14 = 0, M24 = 0, M34 = 0 }))
                return true;
        return false;
    }

    protected override void OnEnable()
    {
        GameLoop.Current.Scenery.Groves.Add(this);
        GameLoop.Current.Scenery.ChangeStill();
    }

    protected override void OnDisable()
    {
        GameLoop.Current.Scenery.Groves.Remove(this);
        GameLoop.Current.Scenery.ChangeStill();
    }
}

/// <summary>What a camera or the sun can see, tested with balls.</summary>
public readonly struct Sight(Matrix4x4 viewProjection)
{
    // How far a ball of one metre reaches over the sides and over the upper and lower edge, which lean as the view widens. In a tall window the sides are the
    // nearer ones.
    private readonly float _across = Reach(viewProjection, viewProjection.M11, viewProjection.M21, viewProjection.M31);
    private readonly float _up = Reach(viewProjection, viewProjection.M12, viewProjection.M22, viewProjection.M32);

    private static float Reach(in Matrix4x4 view, float x, float y, float z) =>
        MathF.Sqrt(x * x + y * y + z * z + view.M14 * view.M14 + view.M24 * view.M24 + view.M34 * view.M34);

    public bool Sees(Vector3 centre, float radius)
    {
        var p = Vector4.Transform(centre, viewProjection);
        return MathF.Abs(p.X) < p.W + radius * _across && MathF.Abs(p.Y) < p.W + radius * _up;
    }
}
