using System.Numerics;
using System.Text;

namespace Tavro.Engine.UI;

public enum Align : byte { Left, Center, Right }

/// <summary>Text laid out at a size in pixels: tags read, lines broken, glyphs placed. Its buffers are used again, so a new text makes no garbage.</summary>
internal sealed class TextLayout
{
    public const float LineHeight = 1.36f;
    private const float Ascent = 1.04f;
    private const int NoBreakSpace = 0xA0, WideSpace = 0x3000, FirstWide = 0x2E80;

    /// <summary>So many letters earlier a line ends for the sake of a pause. With half as many, one Japanese line in fourteen ended inside a word.</summary>
    private const float LettersForPause = 10;

    /// <summary>In a writing of wide letters, a last line shorter than this looks forgotten.</summary>
    private const float LettersLeftOver = 3.2f;

    private struct Letter
    {
        public Glyph Glyph;
        public float X, Y, Size, Advance, Fraction;
        public int Character, Line;
        public Color? Color;
        public Weight Weight;
    }

    private static readonly RichText _tags = new();

    private Letter[] _letters = new Letter[32];
    private readonly List<float> _lineWidths = [];
    private int _count, _generation;
    private float _wrap;

    // The line that is being written.
    private float _x, _breakX, _pauseX, _widest;
    private int _lineFirst, _breakAt, _pauseAt, _previous;
    private bool _isGoingOn, _leavesLetters;

    /// <summary>In pixels.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Letters that can be seen, for text that types itself.</summary>
    public int Letters => _count;

    /// <summary>One word is wider than the line: it goes on in the next, wherever that cuts it.</summary>
    public bool CutsWord { get; private set; }

    /// <summary>The glyph texture was emptied since.</summary>
    public bool IsStale => _generation != Glyphs.Generation;

    /// <summary>Whether the text would break the same way in this width.</summary>
    public bool Fits(float width) => width >= Size.X - 0.01f && width <= _wrap;

    /// <param name="unit">Pixels per layout unit.</param>
    /// <param name="spacing">Between letters: outlines need room.</param>
    /// <param name="isEven">No line is left with a single word if the others can spare some.</param>
    public void Set(ReadOnlySpan<char> text, float size, float unit, float wrap, Weight weight, float lineHeight, float spacing, bool isEven = false)
    {
        // Twice when the glyph texture was emptied on the way.
        for (int tries = 0; tries < 2; tries++)
        {
            _generation = Glyphs.Generation;
            _tags.Begin(weight, size, unit);
            Write(text, wrap, spacing);
            if ((isEven || _leavesLetters) && _lineWidths.Count > 1 && !CutsWord)
            {
                float narrowest = FindNarrowest(text, size, unit, weight, spacing);
                _tags.Begin(weight, size, unit);
                Write(text, narrowest, spacing);
                _wrap = wrap;      // it breaks the same way in every width between the two
            }
            PlaceGlyphs(size, lineHeight);
            if (!IsStale)
                return;
        }
    }

    /// <summary>The width in which the text that was just written still needs no more lines.</summary>
    private float FindNarrowest(ReadOnlySpan<char> text, float size, float unit, Weight weight, float spacing)
    {
        int lines = _lineWidths.Count;
        float tooNarrow = 0, wide = _widest;
        while (wide - tooNarrow > size / 2)
        {
            float tried = (wide + tooNarrow) / 2;
            _tags.Begin(weight, size, unit);
            Write(text, tried, spacing);
            if (_lineWidths.Count > lines || CutsWord)
                tooNarrow = tried;
            else
                wide = tried;
        }
        return wide + 0.01f;
    }

    private void Write(ReadOnlySpan<char> text, float wrap, float spacing)
    {
        _count = 0;
        _wrap = wrap;
        _x = 0;
        _widest = 0;
        _lineFirst = 0;
        _breakAt = -1;
        _pauseAt = -1;
        _previous = 0;
        CutsWord = false;
        _isGoingOn = false;
        _leavesLetters = false;
        _lineWidths.Clear();
        while (text.Length > 0)
        {
            if (text[0] == '<' && _tags.Read(text, out int length, out bool isLineBreak))
            {
                text = text[length..];
                if (isLineBreak)
                    NewLine();
                else
                    _x = _count == _lineFirst ? _tags.Style.Indent : MathF.Max(_x, _tags.Style.Indent);      // behind the dot of a list
                continue;
            }
            Rune.DecodeFromUtf16(text, out var rune, out int used);
            text = text[used..];
            if (rune.Value == '\n')
                NewLine();
            else if (rune.Value != '\r')
                Add(rune.Value, spacing);
        }
        EndParagraph();
    }

    private void Add(int character, float spacing)
    {
        ref readonly var style = ref _tags.Style;
        float advance = Glyphs.Advance(style.Weight, character == NoBreakSpace ? ' ' : character) * style.Size + spacing;
        bool isInLine = _count > _lineFirst && character != ' ';
        if (isInLine && LineBreaks.Between(_previous, character) && (_breakAt <= _lineFirst || !LineBreaks.IsInName(_previous, character)))
        {
            (_breakAt, _breakX) = (_count, _x);
            if (LineBreaks.IsPause(_count - 2 >= _lineFirst ? _letters[_count - 2].Character : 0, _previous, character))
                (_pauseAt, _pauseX) = (_count, _x);
        }
        if (isInLine && _x + advance > _wrap)
            Break();

        if (_count == _letters.Length)
            Array.Resize(ref _letters, _count * 2);
        _letters[_count++] = new()
        {
            X = _x, Size = style.Size, Advance = advance, Character = character, Color = style.Color, Weight = style.Weight, Line = _lineWidths.Count,
        };
        _x += advance;
        _previous = character;
    }

    /// <summary>Moves what stands behind the last good place to the next line; better behind a pause, if that is near.</summary>
    private void Break()
    {
        if (_breakAt <= _lineFirst)
        {
            // A name that its blanks hold together parts at one of them before a word is cut.
            int word = 1 + Array.FindLastIndex(_letters, _count - 1, _count - _lineFirst, static letter => letter.Character == NoBreakSpace);
            (_breakAt, _breakX) = word > _lineFirst && word < _count ? (word, _letters[word].X) : (_count, _x);
            CutsWord = true;
        }
        bool isAtPause = _pauseAt > _lineFirst && _pauseX > _breakX / 2 && _breakX - _pauseX < LettersForPause * _tags.Style.Size;
        var (end, width) = isAtPause ? (_pauseAt, _pauseX) : (_breakAt, _breakX);
        float shift = width - _tags.Style.Indent;
        EndLine(end, width);
        _lineFirst = end;
        _isGoingOn = true;
        _breakX -= shift;
        for (int i = _lineFirst; i < _count; i++)
        {
            _letters[i].X -= shift;
            _letters[i].Line = _lineWidths.Count;
        }
        _x -= shift;
    }

    private void EndParagraph()
    {
        EndLine(_count, _x);
        _leavesLetters |= _isGoingOn && _letters[_lineFirst].Character >= FirstWide && _lineWidths[^1] < LettersLeftOver * _tags.Style.Size;
    }

    private void NewLine()
    {
        EndParagraph();
        _lineFirst = _count;
        _isGoingOn = false;
        _breakAt = -1;
        _previous = 0;
        _x = _tags.Style.Indent;
    }

    private void EndLine(int end, float width)
    {
        for (; end > _lineFirst && _letters[end - 1].Character == ' '; end--)
            width = _letters[end - 1].X;
        _lineWidths.Add(width);
        _widest = MathF.Max(_widest, width);
    }

    /// <summary>Fetches the pictures of the letters and drops blanks.</summary>
    private void PlaceGlyphs(float size, float lineHeight)
    {
        float pitch = MathF.Round(size * lineHeight), baseline = MathF.Round(size * (Ascent + (lineHeight - LineHeight) / 2));
        int kept = 0;
        for (int i = 0; i < _count; i++)
        {
            var letter = _letters[i];
            if (letter.Character is ' ' or NoBreakSpace or WideSpace)
                continue;
            // Chinese and its like stand on whole pixels; others keep their even spacing by glyphs for parts of one.
            float whole = letter.Character >= FirstWide ? MathF.Round(letter.X) : MathF.Floor(letter.X);
            letter.Fraction = MathF.Max(0, letter.X - whole);
            letter.Glyph = Glyphs.Get(letter.Weight, letter.Character, letter.Size, letter.Fraction);
            (letter.X, letter.Y) = (whole, baseline + letter.Line * pitch);
            _letters[kept++] = letter;
        }
        _count = kept;
        Size = new(MathF.Ceiling(_widest), _lineWidths.Count * pitch);
    }

    /// <summary>How a text is painted. The field is the width in which it is aligned; all measures are in layout units.</summary>
    public readonly record struct Paint(Color Color, float Field, Align Align, float Outline, Color OutlineColor, float Drop, int Visible);

    /// <param name="at">From layout units to pixels.</param>
    /// <param name="corner">In layout units.</param>
    /// <param name="raster">Pixels per unit that the text was laid out for.</param>
    public void Draw(in Transform2D at, Vector2 corner, float raster, in Paint paint)
    {
        var origin = at.Apply(corner.X, corner.Y);
        var turn = new Transform2D(at.A / raster, at.B / raster, at.C / raster, at.D / raster, origin.X, origin.Y);
        if (at.IsUpright && MathF.Abs(turn.A - 1) < 0.002f && MathF.Abs(turn.D - 1) < 0.002f)      // at rest: glyphs fall on whole pixels
            turn = new(1, 0, 0, 1, MathF.Round(origin.X), MathF.Round(origin.Y));

        if (paint.Outline > 0 || paint.Drop > 0)
            DrawOutlines(turn, raster, paint);
        if (IsStale)      // emptied by the outlines: the next picture has it all
            return;
        var plain = Canvas.Fade(paint.Color);
        for (int i = 0; i < Math.Min(_count, paint.Visible); i++)
        {
            ref readonly var letter = ref _letters[i];
            var color = letter.Color is { } own ? Canvas.Fade(own with { A = (byte)(own.A * paint.Color.A / 255) }) : plain;
            Put(letter.Glyph, letter.X + Indent(letter, raster, paint), letter.Y, turn, color);
        }
    }

    private void DrawOutlines(in Transform2D turn, float raster, in Paint paint)
    {
        var color = Canvas.Fade(paint.OutlineColor);
        float drop = MathF.Max(1, MathF.Round(paint.Drop * raster));
        for (int i = 0; i < Math.Min(_count, paint.Visible); i++)
        {
            ref readonly var letter = ref _letters[i];
            var glyph = paint.Outline > 0 ? Glyphs.Get(letter.Weight, letter.Character, letter.Size, letter.Fraction, paint.Outline * raster) : letter.Glyph;
            float x = letter.X + Indent(letter, raster, paint);
            Put(glyph, x, letter.Y, turn, color);
            if (paint.Drop > 0)
                Put(glyph, x, letter.Y + drop, turn, color);
        }
    }

    private float Indent(in Letter letter, float raster, in Paint paint) => paint.Align switch
    {
        Align.Left => 0,
        Align.Center => MathF.Round((paint.Field * raster - _lineWidths[letter.Line]) / 2),
        Align.Right => MathF.Round(paint.Field * raster - _lineWidths[letter.Line]),
    };

    private static void Put(in Glyph glyph, float x, float y, in Transform2D turn, Color color)
    {
        if (glyph.W == 0)
            return;
        float halfWidth = glyph.W * 0.5f, halfHeight = glyph.H * 0.5f;
        ref var quad = ref Canvas.Next();
        quad.Center = turn.Apply(x + glyph.X + halfWidth, y + glyph.Y + halfHeight);
        quad.AxisX = new(turn.A * halfWidth, turn.B * halfWidth);
        quad.AxisY = new(turn.C * halfHeight, turn.D * halfHeight);
        quad.Uv = new(glyph.U0, glyph.V0, glyph.U1, glyph.V1);
        quad.Clip = Canvas.Clip;
        quad.Kind = Quad.Glyph;
        quad.Fill = 1;
        quad.Top = quad.Bottom = color;
    }
}
