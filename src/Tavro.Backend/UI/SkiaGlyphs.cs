using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;
using Tavro.Engine.UI;

namespace Tavro.Backend;

/// <summary>Draws each glyph once, at its exact size in pixels, into one texture.</summary>
public sealed unsafe class SkiaGlyphs : IGlyphSource
{
    private const int Side = 2048;
    private const int PartsOfSize = 8, PartsOfPixel = 4;
    private const float LargestWithParts = 48;
    private const int FirstWide = 0x2E80;

    /// <summary>In pixels. In a smaller bold character of many strokes these run together.</summary>
    private const float SmallestWideBold = 12;

    /// <summary>Smaller letters keep their exact shape: the dot of an i would run into its stem.</summary>
    private const float SmallestSoft = 15;

    private static readonly SKPaint _fill = new() { IsAntialias = true, Color = SKColors.White };
    private static readonly SKPaint _stroke = new()
    {
        IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>What makes one drawing of a letter differ from another; sizes in eighths, the rest in quarters of a pixel.</summary>
    private readonly record struct Key(ushort Face, ushort Glyph, ushort Size, byte Fraction, byte Outline, bool IsTitle);

    private readonly Fonts _fonts;
    private readonly Dictionary<Key, Glyph> _glyphs = [];
    private readonly Dictionary<(ushort Face, ushort Size), SKFont> _sized = [];
    private readonly byte* _pixels;
    private readonly SKSurface _surface;
    private int _x, _y, _rowHeight, _changedTop = Side, _changedBottom;

    /// <param name="folder">Where the game's own fonts lie.</param>
    public SkiaGlyphs(string folder)
    {
        _fonts = new Fonts(folder);
        _pixels = (byte*)NativeMemory.AllocZeroed(Side * Side);
        _surface = SKSurface.Create(new SKImageInfo(Side, Side, SKColorType.Alpha8, SKAlphaType.Premul), (nint)_pixels, Side);
        Texture = Rlgl.LoadTexture(_pixels, Side, Side, PixelFormat.UncompressedGrayscale, 1);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
    }

    public int Generation { get; private set; } = 1;

    public string Language
    {
        get => _fonts.Language;
        set
        {
            if (_fonts.Language == value)
                return;
            _fonts.Language = value;
            Generation++;
        }
    }

    internal uint Texture { get; }

    public float Advance(Weight weight, int character) => _fonts.Find(weight, character).Advance;

    public Glyph Get(Weight weight, int character, float pixels, float fraction, float outline = 0)
    {
        if (character >= FirstWide && pixels < SmallestWideBold)
            weight = Weight.Body;      // they are all equally wide
        var pick = _fonts.Find(weight, character);
        bool hasParts = pixels <= LargestWithParts && character < FirstWide;
        var key = new Key(pick.Face, pick.Glyph, (ushort)(pixels * PartsOfSize + 0.5f), (byte)(hasParts ? (int)(fraction * PartsOfPixel) % PartsOfPixel : 0),
            (byte)(outline * PartsOfPixel + 0.5f), weight == Weight.Title);
        if (!_glyphs.TryGetValue(key, out var glyph))
            _glyphs[key] = glyph = Draw(key, weight);
        return glyph;
    }

    public bool[,]? Stamp(string line, int height)
    {
        const byte covered = 110;
        // A capital is less high than its font, a character almost as high.
        float size = height / (line.Any(static letter => letter >= FirstWide) ? 0.9f : 0.72f), pen = 0;
        using var bitmap = new SKBitmap(new SKImageInfo((int)(line.Length * size * 1.1f) + 1, (int)(size * 1.6f), SKColorType.Alpha8, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        foreach (char letter in line)
        {
            var pick = _fonts.Find(letter >= FirstWide ? Weight.Body : Weight.Bold, letter);      // many strokes run together
            using var font = new SKFont(_fonts[pick.Face], size);
            ReadOnlySpan<ushort> glyph = [pick.Glyph];
            using (var blob = SKTextBlob.Create(MemoryMarshal.AsBytes(glyph), SKTextEncoding.GlyphId, font, default))
                canvas.DrawText(blob, pen, size * 1.2f, _fill);
            pen += MathF.Round(pick.Advance * size);
        }
        // Only the rows and columns on which there is something.
        var pixels = bitmap.GetPixelSpan();
        int left = bitmap.Width, right = -1, top = bitmap.Height, bottom = -1;
        for (int i = 0; i < pixels.Length; i++)
            if (pixels[i] >= covered)
            {
                left = Math.Min(left, i % bitmap.RowBytes);
                right = Math.Max(right, i % bitmap.RowBytes);
                top = Math.Min(top, i / bitmap.RowBytes);
                bottom = Math.Max(bottom, i / bitmap.RowBytes);
            }
        if (right < 0)
            return null;
        var squares = new bool[bottom - top + 1, right - left + 1];
        for (int row = top; row <= bottom; row++)
            for (int column = left; column <= right; column++)
                squares[row - top, column - left] = pixels[row * bitmap.RowBytes + column] >= covered;
        return squares;
    }

    private Glyph Draw(Key key, Weight weight)
    {
        if (!_sized.TryGetValue((key.Face, key.Size), out var font))
            _sized[(key.Face, key.Size)] = font = new SKFont(_fonts[key.Face], key.Size / (float)PartsOfSize)
            {
                Subpixel = true, LinearMetrics = true,
                Hinting = key.Size < SmallestSoft * PartsOfSize ? SKFontHinting.None : SKFontHinting.Slight, Edging = SKFontEdging.Antialias,
            };

        SKRect bounds = default;
        float advance = 0;
        ReadOnlySpan<ushort> glyph = [key.Glyph];
        font.GetGlyphWidths(glyph, new Span<float>(ref advance), new Span<SKRect>(ref bounds), null);
        if (bounds.Width <= 0)
            return default;

        // Titles get round corners; the letters of the system come lighter than ours and are thickened to match.
        float soften =
            font.Size * (weight == Weight.Title && font.Size >= SmallestSoft ? 0.035f : weight == Weight.Body && !_fonts.IsOwn(key.Face) ? 0.012f : 0);
        float grow = key.Outline / (float)PartsOfPixel + soften / 2;
        int left = (int)MathF.Floor(bounds.Left - grow) - 1, top = (int)MathF.Floor(bounds.Top - grow) - 1;
        int width = (int)MathF.Ceiling(bounds.Right + grow + 1) + 1 - left, height = (int)MathF.Ceiling(bounds.Bottom + grow) + 1 - top;
        var (x, y) = Reserve(width, height);

        if (grow > 0)
            _stroke.StrokeWidth = grow * 2;
        using (var blob = SKTextBlob.Create(MemoryMarshal.AsBytes(glyph), SKTextEncoding.GlyphId, font, default))
            _surface.Canvas.DrawText(blob, x - left + key.Fraction / (float)PartsOfPixel, y - top, grow > 0 ? _stroke : _fill);
        const float unit = 1f / Side;
        return new()
        {
            U0 = x * unit, V0 = y * unit, U1 = (x + width) * unit, V1 = (y + height) * unit,
            X = (short)left, Y = (short)top, W = (short)width, H = (short)height,
        };
    }

    /// <summary>Free room in the texture, row after row.</summary>
    private (int X, int Y) Reserve(int width, int height)
    {
        if (_x + width + 1 > Side)
        {
            _x = 0;
            _y += _rowHeight;
            _rowHeight = 0;
        }
        if (_y + height + 1 > Side)
            Empty();
        var place = (_x, _y);
        _x += width + 1;
        _rowHeight = Math.Max(_rowHeight, height + 1);
        _changedTop = Math.Min(_changedTop, place._y);
        _changedBottom = Math.Max(_changedBottom, place._y + height);
        return place;
    }

    /// <summary>The texture is full: what is queued is drawn with the old one, then all texts lay themselves out again.</summary>
    private void Empty()
    {
        Canvas.Flush();
        _glyphs.Clear();
        _x = 0;
        _y = 0;
        _rowHeight = 0;
        Generation++;
        new Span<byte>(_pixels, Side * Side).Clear();
        (_changedTop, _changedBottom) = (0, Side);
    }

    /// <summary>Sends new glyphs to the graphics card.</summary>
    internal void Upload()
    {
        if (_changedBottom <= _changedTop)
            return;
        _surface.Canvas.Flush();
        Rlgl.UpdateTexture(Texture, 0, _changedTop, Side, _changedBottom - _changedTop, PixelFormat.UncompressedGrayscale, _pixels + _changedTop * Side);
        (_changedTop, _changedBottom) = (Side, 0);
        Fences.Hold();      // a pass that still read the old letters was ended for it
    }
}
