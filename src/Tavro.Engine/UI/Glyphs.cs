namespace Tavro.Engine.UI;

public enum Weight : byte { Body, Bold, Title }

/// <summary>A glyph picture in the glyph texture; the offset is from the pen on the baseline, in pixels.</summary>
public struct Glyph { public float U0, V0, U1, V1; public short X, Y, W, H; }

public interface IGlyphSource
{
    /// <summary>Changes when glyph positions or fonts are no longer valid: text must be laid out again.</summary>
    int Generation { get; }
    /// <summary>Width of a character in em.</summary>
    float Advance(Weight weight, int character);
    /// <summary>
    /// The glyph at a size in pixels. <paramref name="fraction"/> (0..1) is the pen position within its pixel,
    /// so that letter spacing stays even; <paramref name="outline"/> widens the glyph by so many pixels.
    /// </summary>
    Glyph Get(Weight weight, int character, float pixels, float fraction, float outline = 0);

    /// <summary>
    /// A line as squares, row after row from the top, for whoever writes it on a thing: its letters are about so many squares high. Null without fonts.
    /// </summary>
    bool[,]? Stamp(string line, int height);
}

/// <summary>The fonts in use. Without a window every character has a fixed width, so layouts can be tested.</summary>
public static class Glyphs
{
    public static IGlyphSource Source { get; set; } = new FixedWidths();
    public static int Generation => Source.Generation;
    public static float Advance(Weight weight, int character) => Source.Advance(weight, character);

    public static Glyph Get(Weight weight, int character, float pixels, float fraction, float outline = 0) =>
        Source.Get(weight, character, pixels, fraction, outline);

    private sealed class FixedWidths : IGlyphSource
    {
        public int Generation => 1;
        public float Advance(Weight weight, int character) => character >= 0x1100 ? 1 : 0.55f;
        public Glyph Get(Weight weight, int character, float pixels, float fraction, float outline) => default;
        public bool[,]? Stamp(string line, int height) => null;
    }
}
