using System.Numerics;
using System.Runtime.InteropServices;

namespace Tavro.Engine.UI;

/// <summary>A picture on the graphics card.</summary>
public readonly record struct Texture(uint Id, int Width, int Height);

/// <summary>One quad on the screen: a glyph, a picture or a rounded shape. The graphics card reads it as it lies in memory.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Quad
{
    public const float Glyph = 0, Image = 1, Shape = 2, Inner = 3;

    /// <summary>In pixels; the axes are half the width and half the height.</summary>
    public Vector2 Center, AxisX, AxisY;
    public float Radius, Border;
    public Vector4 Uv;

    /// <summary>Left, top, right, bottom in pixels.</summary>
    public Vector4 Clip;
    public float Kind, Soft, Fill, Grain;
    public Color Top, Bottom, Edge;
#pragma warning disable IDE0051, CS0169      // fills up to a multiple of 16 bytes
    private readonly uint _unused;
#pragma warning restore IDE0051, CS0169
}

/// <summary>A run of quads that share one picture; 0 when they need none.</summary>
public record struct QuadRun(int First, int Count, uint Texture);

/// <summary>Puts quads on the screen. A game without a window has none.</summary>
public interface IQuadRenderer
{
    void Draw(ReadOnlySpan<Quad> quads, ReadOnlySpan<QuadRun> runs, Vector2 view);
}

/// <summary>Collects the quads of a picture and hands them over in as few runs as the textures allow, usually one to five.</summary>
public static class Canvas
{
    public const int MostQuads = 32768;
    private const float Anywhere = 1e6f, LeastHole = 80;

    private static readonly Quad[] _quads = GC.AllocateArray<Quad>(MostQuads, pinned: true);
    private static readonly QuadRun[] _runs = new QuadRun[1024];
    private static int _count, _runCount;
    private static Vector2 _view;

    public static IQuadRenderer? Renderer { get; set; }

    /// <summary>Left, top, right and bottom of what may be drawn on now, in pixels.</summary>
    public static Vector4 Clip { get; set; }

    /// <summary>Taken into every colour that is drawn.</summary>
    public static float Alpha { get; set; } = 1;

    /// <summary>How many quads the last picture had.</summary>
    public static int QuadCount { get; private set; }

    public static void Begin(int width, int height)
    {
        _view = new(width, height);
        Alpha = 1;
        QuadCount = 0;
        Clip = new(-Anywhere, -Anywhere, Anywhere, Anywhere);
    }

    /// <summary>Hands over what was collected so far.</summary>
    public static void End() => Flush();

    public static void ClipTo((Vector2 TopLeft, Vector2 BottomRight) box) => Clip = new(
        MathF.Max(Clip.X, box.TopLeft.X), MathF.Max(Clip.Y, box.TopLeft.Y), MathF.Min(Clip.Z, box.BottomRight.X), MathF.Min(Clip.W, box.BottomRight.Y));

    public static Color Fade(Color color) => Alpha >= 1 ? color : color with { A = (byte)(color.A * Alpha) };

    /// <summary>A free quad; glyphs and shapes go with any texture.</summary>
    public static ref Quad Next(uint texture = 0)
    {
        if (_count == MostQuads || _runCount == _runs.Length)
            Flush();
        if (_runCount == 0 || texture != 0 && _runs[_runCount - 1].Texture != 0 && _runs[_runCount - 1].Texture != texture)
            _runs[_runCount++] = new(_count, 0, texture);
        ref var run = ref _runs[_runCount - 1];
        if (texture != 0)
            run.Texture = texture;
        run.Count++;
        return ref _quads[_count++];
    }

    /// <summary>A rounded box of which only the rim can be seen: its middle is left out, for large windows consist of many of them.</summary>
    /// <param name="rim">How far in from the edge there is something to see.</param>
    public static void Rim(in Transform2D at, Rect rect, in Layer look, float rim)
    {
        var whole = Clip;
        Vector2 min = at.Apply(rect.X + rim, rect.Y + rim), max = at.Apply(rect.Right - rim, rect.Bottom - rim);
        var (left, upper, right, lower) = (MathF.Ceiling(min.X), MathF.Ceiling(min.Y), MathF.Floor(max.X), MathF.Floor(max.Y));
        if (!at.IsUpright || right - left < LeastHole || lower - upper < LeastHole)
        {
            Box(at, rect, look);
            return;
        }
        foreach (var strip in (ReadOnlySpan<Vector4>)[
            new(-Anywhere, -Anywhere, Anywhere, upper), new(-Anywhere, lower, Anywhere, Anywhere),
            new(-Anywhere, upper, left, lower), new(right, upper, Anywhere, lower),
        ])
        {
            ClipTo((new(strip.X, strip.Y), new(strip.Z, strip.W)));
            Box(at, rect, look);
            Clip = whole;
        }
    }

    /// <summary>A rounded box. The border lies inside it; a soft one is a shadow.</summary>
    /// <param name="look">Only its look: where it lies the rectangle says.</param>
    /// <param name="fill">Below 1, only that part of a turn, clockwise from the top.</param>
    public static void Box(in Transform2D at, Rect rect, in Layer look, float fill = 1)
    {
        float scale = at.Scale;
        ref var quad = ref Next();
        Put(ref quad, at, rect, snaps: look.Soft == 0);
        quad.Radius = look.Radius * scale;
        quad.Border = look.Border == 0 ? 0 : MathF.Max(1, MathF.Round(look.Border * scale));
        quad.Soft = look.Soft * scale;
        quad.Kind = look.Inner ? Quad.Inner : Quad.Shape;
        quad.Fill = fill;
        quad.Grain = look.Grain;
        quad.Uv = new(rect.X, rect.Y, scale, 0);
        quad.Clip = Clip;
        quad.Top = Fade(look.Top);
        quad.Bottom = Fade(look.Bottom);
        quad.Edge = Fade(look.Edge);
    }

    public static void Box(
        in Transform2D at, Rect rect, float radius, Color top, Color bottom, float border = 0, Color edge = default, float soft = 0, float fill = 1) =>
        Box(at, rect, new Layer(top, bottom) { Radius = radius, Border = border, Edge = edge, Soft = soft }, fill);

    public static void Box(in Transform2D at, Rect rect, float radius, Color color) => Box(at, rect, radius, color, color);

    public static void Image(in Transform2D at, Rect rect, Texture texture, Vector4 uv, Color tint, float radius = 0)
    {
        ref var quad = ref Next(texture.Id);
        Put(ref quad, at, rect, snaps: false);
        quad.Radius = radius * at.Scale;
        quad.Border = 0;
        quad.Soft = 0;
        quad.Grain = 0;
        quad.Kind = Quad.Image;
        quad.Fill = 1;
        quad.Uv = uv;
        quad.Clip = Clip;
        quad.Top = quad.Bottom = Fade(tint);
    }

    private static void Put(ref Quad quad, in Transform2D at, Rect rect, bool snaps)
    {
        if (!snaps || !at.IsUpright)
        {
            quad.Center = at.Apply(rect.X + rect.W / 2, rect.Y + rect.H / 2);
            quad.AxisX = new(at.A * rect.W / 2, at.B * rect.W / 2);
            quad.AxisY = new(at.C * rect.H / 2, at.D * rect.H / 2);
            return;
        }
        // Whole pixels keep edges sharp.
        Vector2 min = at.Apply(rect.X, rect.Y), max = at.Apply(rect.Right, rect.Bottom);
        min = new(MathF.Round(min.X), MathF.Round(min.Y));
        max = new(MathF.Round(max.X), MathF.Round(max.Y));
        quad.Center = (min + max) / 2;
        quad.AxisX = new((max.X - min.X) / 2, 0);
        quad.AxisY = new(0, (max.Y - min.Y) / 2);
    }

    public static void Flush()
    {
        if (_count > 0)
            Renderer?.Draw(_quads.AsSpan(0, _count), _runs.AsSpan(0, _runCount), _view);
        QuadCount += _count;
        _count = _runCount = 0;
    }
}
