using System.Numerics;
using static System.MathF;

namespace Tavro.Engine.Rendering;

public readonly record struct EffectCorner(Vector3 Point, Rgba Colour);

/// <summary>
/// Draws effects as coloured triangles over the scene, without textures: trails, bursts, smoke, rings, beams, rain. What is drawn while
/// <see cref="Shine"/> is on adds light instead of covering.
/// </summary>
public sealed partial class Brush
{
    private readonly List<EffectCorner> _covering = [], _shining = [];
    private List<EffectCorner> _target;

    public Brush() => _target = _covering;

    public List<EffectCorner> Covering => _covering;
    public List<EffectCorner> Shining => _shining;

    public View View { get; private set; }
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }

    /// <summary>Seconds of game time, between the steps too.</summary>
    public float Time { get; private set; }

    public void Begin(in View view, float time, Landscape? land = null)
    {
        View = view;
        Time = time;
        _target = _covering;
        _land = land;
        Right = Vector3.Normalize(Vector3.Cross(view.Direction, Vector3.UnitY));
        Up = Vector3.Cross(Right, view.Direction);
        _covering.Clear();
        _shining.Clear();
    }

    public bool Shine
    {
        set => _target = value ? _shining : _covering;
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Rgba colourA, Rgba colourB, Rgba colourC)
    {
        _target.Add(new(a, colourA));
        _target.Add(new(b, colourB));
        _target.Add(new(c, colourC));
    }

    /// <summary>Two alphas: one for the side from a to b, one for that from c to d.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 colour, float alphaAB, float alphaCD)
    {
        Rgba first = Rgba.From(colour, alphaAB), second = Rgba.From(colour, alphaCD);
        Triangle(a, b, c, first, first, second);
        Triangle(a, c, d, first, second, second);
    }

    /// <summary>A round soft puff that faces the camera; <paramref name="core"/> is how much of it is solid.</summary>
    public void Glow(Vector3 centre, float radius, Vector3 colour, float alpha, float core = 0)
    {
        int sides = radius < 0.1f ? 6 : 12;      // a flake or a firefly is a few pixels wide, and there are hundreds
        Rgba inner = Rgba.From(colour, alpha), outer = Rgba.From(colour, 0);
        var before = Right;
        for (int i = 1; i <= sides; i++)
        {
            var (sin, cos) = SinCos(i * Tau / sides);
            var way = Right * cos + Up * sin;
            Vector3 a = centre + before * radius * core, b = centre + way * radius * core, c = centre + way * radius, d = centre + before * radius;
            Triangle(a, c, d, inner, outer, outer);
            if (core > 0)
            {
                Triangle(centre, a, b, inner, inner, inner);
                Triangle(a, b, c, inner, inner, outer);
            }
            before = way;
        }
    }

    /// <summary>The soft dark under something that stands on the ground.</summary>
    public void Shade(Vector3 feet, float radius)
    {
        const int sides = 12;
        var dark = new Vector3(0.1f, 0.07f, 0.12f);
        var centre = feet + new Vector3(0, 0.03f, 0);
        for (int i = 0; i < sides; i++)
        {
            var (sinA, cosA) = SinCos(i * Tau / sides);
            var (sinB, cosB) = SinCos((i + 1) * Tau / sides);
            Triangle(
                centre, centre + new Vector3(sinA, 0, cosA) * radius, centre + new Vector3(sinB, 0, cosB) * radius,
                Rgba.From(dark, 0.34f), Rgba.From(dark, 0), Rgba.From(dark, 0));
        }
    }

    /// <summary>A flat ring on the ground, bright outside and fading inwards.</summary>
    public void Ring(Vector3 centre, float radius, Vector3 colour, float alpha, float width = 0.035f)
    {
        int sides = radius > 0.5f ? 36 : 12;
        for (int i = 0; i < sides; i++)
        {
            var (sinA, cosA) = SinCos(i * Tau / sides);
            var (sinB, cosB) = SinCos((i + 1) * Tau / sides);
            Vector3 a = new(sinA, 0, cosA), b = new(sinB, 0, cosB);
            Quad(centre + a * (radius - width), centre + b * (radius - width), centre + b * radius, centre + a * radius, colour, 0, alpha);
        }
    }

    /// <summary>A flat slice of a disc on the ground; 360 degrees make it whole.</summary>
    public void Disc(Vector3 centre, float radius, float facing, float degrees, Vector3 colour, float alpha)
    {
        int sides = Math.Max(3, (int)(degrees / 10));
        for (int i = 0; i < sides; i++)
        {
            Vector3 At(int k)
            {
                var (sin, cos) = SinCos((facing + degrees * ((float)k / sides - 0.5f)) * PI / 180);
                return centre + new Vector3(sin, 0, cos) * radius;
            }
            Triangle(centre, At(i), At(i + 1), Rgba.From(colour, alpha * 0.5f), Rgba.From(colour, alpha), Rgba.From(colour, alpha));
        }
    }

    /// <summary>A band of light between two points that faces the camera.</summary>
    public void Beam(Vector3 from, Vector3 to, float width, Vector3 colour, float alpha)
    {
        var side = Vector3.Normalize(Vector3.Cross(to - from, View.Direction)) * width / 2;
        Quad(from - side, to - side, to, from, colour, 0, alpha);
        Quad(from + side, to + side, to, from, colour, 0, alpha);
        Quad(from - side * 0.3f, to - side * 0.3f, to + side * 0.3f, from + side * 0.3f, Vector3.One, alpha, alpha);
    }

    /// <summary>A piece of the band behind a blade: clear at the root, bright at the tip.</summary>
    public void Band(Vector3 root, Vector3 tip, Vector3 olderRoot, Vector3 olderTip, Vector3 colour, float alpha, float olderAlpha)
    {
        Rgba clear = Rgba.From(colour, 0), bright = Rgba.From(Vector3.Lerp(colour, Vector3.One, 0.5f), alpha), faded = Rgba.From(colour, olderAlpha);
        Triangle(root, tip, olderTip, clear, bright, faded);
        Triangle(root, olderTip, olderRoot, clear, faded, clear);
    }

    /// <summary>A small leaf or petal that tumbles.</summary>
    public void Leaf(Vector3 centre, float size, float turn, Vector3 colour, float alpha)
    {
        var (sin, cos) = SinCos(turn);
        Vector3 along = new Vector3(cos, 0.4f * sin, sin) * size, across = new Vector3(-sin, 0.6f * cos, cos) * size * 0.45f;
        Quad(centre - along, centre + across, centre + along, centre - across, colour, alpha, alpha);
    }
}
