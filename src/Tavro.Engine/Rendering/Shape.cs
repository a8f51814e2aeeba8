using System.Numerics;
using static System.MathF;

namespace Tavro.Engine.Rendering;

/// <summary>
/// Composes one vertex-coloured mesh from rounded primitives. Every model of the game shares one material:
/// colour lives in the vertices, texture coordinate x is wind sway and y is glow.
/// </summary>
public sealed partial class Shape(int seed = 1)
{
    private static readonly Vector3[] _axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];
    private readonly List<Vector3> _points = [], _normals = [], _colours = [];
    private readonly List<Vector2> _effects = [];
    private readonly List<int> _triangles = [];
    private readonly Rng _random = new(seed);
    private Matrix4x4 _at = Matrix4x4.Identity;

    /// <summary>Named attachment points in model space: "hand.R", "flame", "sign"...</summary>
    public Dictionary<string, Vector3> Sockets { get; } = [];
    public float Sway, Glow;

    /// <summary>A <see cref="Glow"/> for windows: by day they mirror the sky, in the evening somebody lights the lamps behind them.</summary>
    public const float LitInTheEvening = 2;

    /// <summary>Places the primitives that follow: turned (degrees) and then moved.</summary>
    public Shape At(float x, float y, float z, float yaw = 0, float pitch = 0, float roll = 0, float scale = 1)
    {
        _at = Matrix4x4.CreateScale(scale) * Turn(yaw, pitch, roll) * Matrix4x4.CreateTranslation(x, y, z);
        return this;
    }

    public Shape Socket(string name, float x, float y, float z)
    {
        Sockets[name] = Vector3.Transform(new(x, y, z), _at);
        return this;
    }

    public static Matrix4x4 Turn(float yaw, float pitch, float roll) =>
        Matrix4x4.CreateFromYawPitchRoll(yaw * PI / 180, pitch * PI / 180, roll * PI / 180);

    public float Rnd(float min, float max) => _random.Range(min, max);

    /// <summary>The colour a little lighter, darker, warmer or cooler: no two planks are alike.</summary>
    public Vector3 Vary(Vector3 colour, float amount = .06f)
    {
        float light = 1 + Rnd(-amount, amount), warm = Rnd(-amount, amount) * .5f;
        return colour * new Vector3(light + warm, light, light - warm);
    }

    /// <summary>A surface of closed rings, smooth all over; the base of every round primitive.</summary>
    public Shape Skin(int rings, int sides, Func<int, float, Vector3> point, Func<int, Vector3> colour) => Skin(rings, sides, point, (r, _) => colour(r));

    /// <summary>The same with a colour for each corner: knitting, checks, scales.</summary>
    public Shape Skin(int rings, int sides, Func<int, float, Vector3> point, Func<int, int, Vector3> colour)
    {
        int first = _points.Count, firstTriangle = _triangles.Count;
        for (int r = 0; r < rings; r++)
            for (int s = 0; s < sides; s++)
                Vertex(point(r, s * Tau / sides), default, colour(r, s));
        for (int r = 0; r + 1 < rings; r++)
            for (int s = 0; s < sides; s++)
            {
                int a = first + r * sides + s, b = first + r * sides + (s + 1) % sides;
                // Neighbours are cut the other way, which keeps both sides of a face alike.
                Face(a, b, s % 2 == 0 ? a + sides : b + sides);
                Face(s % 2 == 0 ? b : a, b + sides, a + sides);
            }
        Smooth(first, firstTriangle);
        return this;
    }

    /// <summary>Where a skin closes to a point every other face is a mere line. It would not be seen, but the card would work on it.</summary>
    private void Face(int a, int b, int c)
    {
        if (AreApart(a, b) && AreApart(b, c) && AreApart(c, a))
            _triangles.AddRange([a, b, c]);
    }

    private bool AreApart(int a, int b) => Vector3.DistanceSquared(_points[a], _points[b]) > 1e-12f;

    /// <summary>An open cloth that faces up: ground, sails, pages. Rows go towards +z.</summary>
    public Shape Sheet(int columns, int rows, Func<int, int, Vector3> point, Func<int, int, Vector3> colour)
    {
        int first = _points.Count, firstTriangle = _triangles.Count;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                Vertex(point(column, row), default, colour(column, row));
        for (int row = 0; row + 1 < rows; row++)
            for (int column = 0; column + 1 < columns; column++)
            {
                int a = first + row * columns + column, below = a + columns;
                _triangles.AddRange([a, below, a + 1, a + 1, below, below + 1]);
            }
        Smooth(first, firstTriangle);
        return this;
    }

    /// <summary>Turns a profile of (radius, height) pairs around the y axis: pots, trunks, roofs, hats, bodies.</summary>
    public Shape Lathe(Vector3 bottom, Vector3 top, int sides, float depth, params (float R, float Y)[] profile)
    {
        float low = profile.Min(p => p.Y), high = profile.Max(p => p.Y);
        return Skin(profile.Length, sides,
            (r, a) => new(profile[r].R * Sin(a), profile[r].Y, profile[r].R * Cos(a) * depth),
            r => Vector3.Lerp(bottom, top, (profile[r].Y - low) / (high - low)));
    }

    /// <summary>An ellipsoid; <paramref name="bend"/> may push its unit-sphere points about.</summary>
    public Shape Ball(float x, float y, float z, float rx, float ry, float rz, Vector3 bottom, Vector3? top = null,
        int sides = 12, Func<Vector3, Vector3>? bend = null)
    {
        int rings = sides * 2 / 3 + 1;
        return Skin(rings, sides, (r, a) =>
        {
            float lift = PI * r / (rings - 1);
            var unit = new Vector3(Sin(lift) * Sin(a), -Cos(lift), Sin(lift) * Cos(a));
            return new Vector3(x, y, z) + (bend?.Invoke(unit) ?? unit) * new Vector3(rx, ry, rz);
        }, r => Vector3.Lerp(bottom, top ?? bottom, .5f - .5f * Cos(PI * r / (rings - 1))));
    }

    /// <summary>A round tube along points, with a radius for each: limbs, branches, handles, horns, locks of hair.</summary>
    public Shape Tube(Vector3 colour, Vector3 end, int sides, params (Vector3 P, float R)[] path) =>
        Tube(r => Vector3.Lerp(colour, end, r / (path.Length - 1f)), sides, path);

    /// <summary>The same with a colour for each ring. Two rings at one place make a flat end or a sharp edge between colours.</summary>
    public Shape Tube(Func<int, Vector3> colour, int sides, params (Vector3 P, float R)[] path)
    {
        var frames = new (Vector3 Side, Vector3 Up)[path.Length];
        for (int r = 0; r < path.Length; r++)
        {
            int before = Math.Max(r - 1, 0), after = Math.Min(r + 1, path.Length - 1);
            while (before > 0 && path[before].P == path[r].P)
                before--;
            while (after < path.Length - 1 && path[after].P == path[r].P)
                after++;
            var along = Vector3.Normalize(path[after].P - path[before].P);
            // The ring turns as little as it can against the one before, or the skin would be wrung.
            var up = r > 0 ? frames[r - 1].Up : Abs(along.Y) > .9f ? Vector3.UnitZ : Vector3.UnitY;
            var side = Vector3.Normalize(Vector3.Cross(along, up));
            frames[r] = (side, Vector3.Cross(side, along));
        }
        return Skin(path.Length, sides, (r, a) => path[r].P + (frames[r].Side * Sin(a) + frames[r].Up * Cos(a)) * path[r].R, colour);
    }

    /// <summary>A box with bevelled edges that shade as if round (24 vertices); sizes are full sizes.</summary>
    public Shape Box(float x, float y, float z, float w, float h, float d, Vector3 colour, float bevel = .03f, float taper = 1)
    {
        int first = _points.Count;
        var half = new Vector3(w, h, d) / 2;
        for (int corner = 0; corner < 8; corner++)
        {
            var sign = new Vector3(corner % 2 * 2 - 1, corner / 2 % 2 * 2 - 1, corner / 4 * 2 - 1);
            foreach (var axis in _axes)
            {
                // Each corner three times: once on every face it belongs to, drawn in along the two others.
                var point = (half - (Vector3.One - axis) * bevel) * sign * (sign.Y > 0 ? new Vector3(taper, 1, taper) : Vector3.One);
                Vertex(new Vector3(x, y, z) + point, axis * sign, colour * (sign.Y > 0 ? 1.04f : .92f));
            }
        }
        int V(int corner, int axis) => first + corner * 3 + axis;
        for (int axis = 0; axis < 3; axis++)
        {
            int bit = 1 << axis, i = 1 << (axis + 1) % 3, j = 1 << (axis + 2) % 3, ai = (axis + 1) % 3, aj = (axis + 2) % 3;
            foreach (int side in (int[])[0, bit])
                Quad(V(side, axis), V(side | i, axis), V(side | i | j, axis), V(side | j, axis));
            foreach (int edge in (int[])[0, i, j, i | j])
                Quad(V(edge, ai), V(edge | bit, ai), V(edge | bit, aj), V(edge, aj));
        }
        for (int corner = 0; corner < 8; corner++)
            Triangle(V(corner, 0), V(corner, 1), V(corner, 2));
        return this;
    }

    /// <summary>A flat figure of the xy plane with a thickness: blades, keys, hearts. Its corners go round; it may be hollowed in, as long as
    /// its middle sees them all.</summary>
    public Shape Plate(float thickness, Vector3 face, Vector3 rim, params Vector2[] corners)
    {
        var middle = corners.Aggregate(Vector2.Add) / corners.Length;
        for (int side = -1; side <= 1; side += 2)
        {
            int first = _points.Count;
            var normal = new Vector3(0, 0, side);
            Vertex(new(middle, side * thickness / 2), normal, face);
            foreach (var corner in corners)
                Vertex(new(corner, side * thickness / 2 * 0.8f), normal + new Vector3(corner - middle, 0) * 0.35f, face);
            for (int i = 0; i < corners.Length; i++)
                Triangle(first, first + 1 + i, first + 1 + (i + 1) % corners.Length);
        }
        for (int i = 0; i < corners.Length; i++)
        {
            Vector2 a = corners[i], b = corners[(i + 1) % corners.Length], along = b - a;
            int first = _points.Count;
            var normal = new Vector3(along.Y, -along.X, 0);
            if (Vector2.Dot(new(normal.X, normal.Y), (a + b) / 2 - middle) < 0)
                normal = -normal;
            foreach (var (corner, z) in ((Vector2, float)[])[(a, -1), (b, -1), (b, 1), (a, 1)])
                Vertex(new(corner, z * thickness / 2 * 0.8f), normal, rim);
            Quad(first, first + 1, first + 2, first + 3);
        }
        return this;
    }

    /// <summary>The cheap cousin of the box for things seen from above by the hundred: no underside, 8 vertices, pillow shading.</summary>
    public Shape Tile(float w, float h, float d, Vector3 colour, float inset = .04f)
    {
        int first = _points.Count;
        for (int i = 0; i < 8; i++)
        {
            bool top = i < 4;
            float sx = i % 2 * 2 - 1, sz = i / 2 % 2 * 2 - 1, cut = top ? inset : 0;
            Vertex(new(sx * (w / 2 - cut), top ? h / 2 : -h / 2, sz * (d / 2 - cut)), top ? new(sx * .22f, 1, sz * .22f) : new(sx, .2f, sz),
                colour * (top ? 1.04f : .8f));
        }
        Quad(first, first + 1, first + 3, first + 2);
        foreach (var (a, b) in ((int, int)[])[(0, 1), (1, 3), (3, 2), (2, 0)])
            Quad(first + a, first + b, first + 4 + b, first + 4 + a);
        return this;
    }

    /// <summary>A flat pointed leaf or petal from root to tip, lit by the given normal.</summary>
    public Shape Leaf(Vector3 root, Vector3 tip, float width, Vector3 normal, Vector3 colour, Vector3 tipColour, float fat = .45f)
    {
        int first = _points.Count;
        var side = Vector3.Normalize(Vector3.Cross(tip - root, normal)) * width / 2;
        var belly = Vector3.Lerp(root, tip, fat);
        float sway = Sway;
        Vertex(root, normal, colour);
        Vertex(belly + side, normal, Vector3.Lerp(colour, tipColour, fat));
        Vertex(belly - side, normal, Vector3.Lerp(colour, tipColour, fat));
        Sway = sway * 1.6f;
        Vertex(tip, normal, tipColour);
        Sway = sway;
        Triangle(first, first + 1, first + 2);
        Triangle(first + 2, first + 1, first + 3);
        return this;
    }

    /// <summary>A fluffy clump of leaves: a dented ball with leaf tips standing out of it.</summary>
    public Shape Foliage(Vector3 c, float r, Vector3 shade, Vector3 light, int leaves, float leafSize = .3f)
    {
        Ball(c.X, c.Y, c.Z, r * .93f, r * .8f, r * .93f, shade, Vector3.Lerp(shade, light, .75f), 7);
        for (int i = 0; i < leaves; i++)
        {
            // A golden-angle spiral spreads the leaves evenly; the underside, never seen from above, gets none.
            float y = 1 - 1.35f * (i + .5f) / leaves, a = i * 2.39996f, flat = Sqrt(Math.Max(0, 1 - y * y));
            var n = new Vector3(flat * Sin(a), y, flat * Cos(a));
            var p = c + n * new Vector3(r, r * .84f, r) * Rnd(.88f, 1f);
            var droop = Vector3.Normalize(new Vector3(n.X, n.Y - 1.1f, n.Z) + new Vector3(Rnd(-.5f, .5f), 0, Rnd(-.5f, .5f)));
            var outward = Vector3.Normalize(n * .5f + droop);
            var colour = Vary(Vector3.Lerp(shade, light, Math.Clamp(.62f + n.Y * .45f + Rnd(-.14f, .14f), 0, 1)), .05f);
            Leaf(p, p + outward * leafSize * Rnd(.8f, 1.2f), leafSize * .62f, Vector3.Normalize(n + Vector3.UnitY * .25f), colour * .96f, colour * 1.1f);
        }
        return this;
    }

    /// <summary>In a figure's part: all corners so far go along with a second bone, not at all at the first point and wholly at the other.</summary>
    public Shape Follow(Vector3 from, Vector3 to)
    {
        var way = to - from;
        for (int i = 0; i < _points.Count; i++)
        {
            float t = Math.Clamp(Vector3.Dot(_points[i] - from, way) / way.LengthSquared(), 0, 1);
            _effects[i] = _effects[i] with { X = t * t * (3 - 2 * t) };
        }
        return this;
    }

    /// <summary>Takes in another shape.</summary>
    /// <param name="bones">For a figure's part: what stands in place of the sway, from where a corner is and the share of its second bone.</param>
    public Shape Add(Shape other, Matrix4x4 at, Func<Vector3, float, float>? bones = null)
    {
        int first = _points.Count;
        for (int i = 0; i < other._points.Count; i++)
        {
            _points.Add(Vector3.Transform(other._points[i], at));
            _normals.Add(Vector3.Normalize(Vector3.TransformNormal(other._normals[i], at)));
            _colours.Add(other._colours[i]);
            _effects.Add(bones == null ? other._effects[i] : new(bones(other._points[i], other._effects[i].X), other._effects[i].Y));
        }
        foreach (int i in other._triangles)
            _triangles.Add(first + i);
        return this;
    }

    /// <summary>The ellipsoid within a shape: on slow machines it casts the shadow.</summary>
    public Shape Hull()
    {
        Vector3 low = _points.Aggregate(Vector3.Min), high = _points.Aggregate(Vector3.Max), middle = (low + high) / 2, half = (high - low) * .42f;
        return new Shape { Sway = _effects.Average(e => e.X) }.Ball(middle.X, middle.Y, middle.Z, half.X, half.Y, half.Z, Vector3.One, null, 7);
    }

    /// <summary>Baked occlusion: darkens towards the ground, where things stand on it.</summary>
    public Shape Grounded(float height = .5f, float depth = .35f)
    {
        for (int i = 0; i < _points.Count; i++)
            _colours[i] *= 1 - depth * Pow(1 - Math.Clamp(_points[i].Y / height, 0, 1), 2);
        return this;
    }

    /// <summary>
    /// Lets light fall on all corners so far as if they lay on a ball around this point: cheeks and curls are soft, whatever they are made of.
    /// </summary>
    public Shape Soften(Vector3 middle, float share)
    {
        for (int i = 0; i < _points.Count; i++)
            _normals[i] = Vector3.Normalize(Vector3.Lerp(_normals[i], Vector3.Normalize(_points[i] - middle), share));
        return this;
    }

    /// <summary>Gives every triangle its own vertices, so that stone and crystal show facets; 0 keeps them round, 1 is flat.</summary>
    public Shape Chisel(float hardness = .6f)
    {
        var (points, normals, colours, effects) = (_points.ToArray(), _normals.ToArray(), _colours.ToArray(), _effects.ToArray());
        _points.Clear();
        _normals.Clear();
        _colours.Clear();
        _effects.Clear();
        for (int t = 0; t < _triangles.Count; t += 3)
        {
            int[] corners = [_triangles[t], _triangles[t + 1], _triangles[t + 2]];
            var face = Vector3.Cross(points[corners[1]] - points[corners[0]], points[corners[2]] - points[corners[0]]);
            face = face.LengthSquared() > 0 ? Vector3.Normalize(face) : normals[corners[0]];
            for (int k = 0; k < 3; k++)
            {
                _triangles[t + k] = _points.Count;
                _points.Add(points[corners[k]]);
                _normals.Add(Vector3.Normalize(Vector3.Lerp(normals[corners[k]], face, hardness)));
                _colours.Add(colours[corners[k]]);
                _effects.Add(effects[corners[k]]);
            }
        }
        return this;
    }

    /// <summary>The finished model.</summary>
    public Mesh Build() => new([.. _points], [.. _normals], [.. _effects], [.. _colours.Select(c => Rgba.From(c))], [.. _triangles], Sockets);

    private void Vertex(Vector3 p, Vector3 normal, Vector3 colour)
    {
        _points.Add(Vector3.Transform(p, _at));
        _normals.Add(normal == default ? default : Vector3.Normalize(Vector3.TransformNormal(normal, _at)));
        _colours.Add(colour);
        _effects.Add(new(Sway, Glow));
    }

    private void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>Adds a triangle, wound so that it faces along its vertex normals.</summary>
    private void Triangle(int a, int b, int c)
    {
        var face = Vector3.Cross(_points[b] - _points[a], _points[c] - _points[a]);
        bool flip = Vector3.Dot(face, _normals[a] + _normals[b] + _normals[c]) < 0;
        _triangles.AddRange(flip ? [a, c, b] : [a, b, c]);
    }

    /// <summary>Area-weighted normals, shared by vertices at the same place (poles, seams).</summary>
    private void Smooth(int firstPoint, int firstTriangle)
    {
        static (int, int, int) Key(Vector3 p) => ((int)Round(p.X * 2048), (int)Round(p.Y * 2048), (int)Round(p.Z * 2048));
        var sums = new Dictionary<(int, int, int), Vector3>();
        for (int t = firstTriangle; t < _triangles.Count; t += 3)
        {
            Vector3 a = _points[_triangles[t]], b = _points[_triangles[t + 1]], c = _points[_triangles[t + 2]];
            var face = Vector3.Cross(b - a, c - a);
            foreach (var p in (Vector3[])[a, b, c])
                sums[Key(p)] = sums.GetValueOrDefault(Key(p)) + face;
        }
        for (int i = firstPoint; i < _points.Count; i++)
        {
            var n = sums.GetValueOrDefault(Key(_points[i]));
            _normals[i] = n.LengthSquared() > 0 ? Vector3.Normalize(n) : Vector3.UnitY;
        }
    }
}
