using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tavro.Engine.UI;

/// <summary>A text: literal, or a term that follows the language by itself.</summary>
public class Label : Widget
{
    /// <summary>A text that does not fit is tried in this part of its size, and again.</summary>
    private const float Shrink = 0.94f;

    /// <summary>How far an outline moves the letters apart, as a part of its width.</summary>
    private const float OutlineSpacing = 0.4f;

    private readonly TextLayout _layout = new();
    private char[] _text = [];
    private int _length, _version, _laidVersion = -1, _language;
    private float _raster, _lastScale, _laidSize;
    private string? _term;

    public Label() { }

    /// <summary>By term; what is no term is shown as it stands.</summary>
    public Label(string term, float font = 24) => (Term, Font) = (term, font);

    public float Font = 24;

    /// <summary>When given, the text shrinks down to this until it fits: German and Russian have long words.</summary>
    public float MinFont;
    public float LineHeight = TextLayout.LineHeight;
    public Weight Weight;
    public Align Align;
    public Color Color = Theme.Ink;
    public bool Wrap;

    /// <summary>For texts over the world.</summary>
    public float Outline, Drop;
    public Color OutlineColor = Color.Hex(0x3A2110, 235);

    /// <summary>How many letters are shown, for text that types itself.</summary>
    public int Visible = int.MaxValue;

    /// <summary>How many there are to show; known once it was drawn.</summary>
    public int Letters => _layout.Letters;

    public string Text
    {
        get => new(_text, 0, _length);
        set => SetText(value);
    }

    public string? Term
    {
        get => _term;
        set
        {
            var terms = GameLoop.Current.Terms;
            _term = value;
            _language = terms.Version;
            Put(value == null ? "" : terms.Read(value));
        }
    }

    public void SetText(ReadOnlySpan<char> text)
    {
        _term = null;
        Put(text);
    }

    /// <summary>Text with numbers in it, without garbage: <c>health.Set($"{now}/{max}")</c>.</summary>
    public void Set([InterpolatedStringHandlerArgument("")] ref Writer text) => SetText(text.Written);

    private void Put(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(_text.AsSpan(0, _length)))
            return;
        if (text.Length > _text.Length)
            _text = new char[Math.Max(16, text.Length * 3 / 2)];
        text.CopyTo(_text);
        _length = text.Length;
        _version++;
    }

    protected override System.Numerics.Vector2 MeasureContent(float freeWidth)
    {
        Lay(freeWidth, _raster > 0 && _lastScale != Interface.Factor ? _raster : Interface.Factor);
        return _layout.Size / _raster;
    }

    protected override void OnDraw(in Transform2D at)
    {
        // Letters are made for the size they rest at; while a scale is moving, the old ones are stretched.
        float scale = at.Scale;
        bool isResting = scale == _lastScale;
        _lastScale = scale;
        Lay(Rect.W, isResting || _raster == 0 ? (scale > 0.01f ? scale : 1) : _raster);
        float top = Rect.Y + MathF.Max(0, (Rect.H - _layout.Size.Y / _raster) / 2);
        _layout.Draw(at, new(Rect.X, top), _raster, new(Color, Rect.W, Align, Outline, OutlineColor, Drop, Visible));
    }

    private void Lay(float width, float raster)
    {
        if (_term != null && _language != GameLoop.Current.Terms.Version)
            Term = _term;
        float size = Font * raster, wrap = Wrap && width < 1e5f ? width * raster : float.MaxValue;
        if (_laidVersion == _version && _laidSize == size && !_layout.IsStale && (!Wrap || _layout.Fits(wrap)))
            return;
        SetLayout(size, raster, wrap);
        for (float smaller = size * Shrink; MinFont > 0 && smaller > MinFont * raster && IsTooLarge(width * raster, Size.Y * raster); smaller *= Shrink)
            SetLayout(smaller, raster, wrap);
        _laidVersion = _version;
        _laidSize = size;
        _raster = raster;
    }

    private void SetLayout(float size, float raster, float wrap) =>
        _layout.Set(_text.AsSpan(0, _length), size, raster, wrap, Weight, LineHeight, Outline * raster * OutlineSpacing, isEven: Wrap && Align == Align.Center);

    /// <summary>A height that is not given is "not a number", and nothing is larger than that.</summary>
    private bool IsTooLarge(float width, float height) => _layout.Size.X > width + 1 || _layout.Size.Y > height + 1 || _layout.CutsWord;

    /// <summary>Takes the pieces of an interpolated text as the compiler hands them over.</summary>
    [InterpolatedStringHandler]
    public ref struct Writer
    {
        private static readonly char[] _buffer = new char[1024];
        private int _length;

#pragma warning disable IDE0060      // the compiler wants to pass them
        public Writer(int literalLength, int holes, Label label) { }
#pragma warning restore IDE0060

        internal readonly ReadOnlySpan<char> Written => _buffer.AsSpan(0, _length);

        public void AppendLiteral(string text) => AppendFormatted(text.AsSpan());

        public void AppendFormatted(string? text) => AppendFormatted(text.AsSpan());

        public void AppendFormatted(ReadOnlySpan<char> text)
        {
            text = text[..Math.Min(text.Length, _buffer.Length - _length)];
            text.CopyTo(_buffer.AsSpan(_length));
            _length += text.Length;
        }

        public void AppendFormatted<T>(T value, string? format = null) where T : ISpanFormattable
        {
            value.TryFormat(_buffer.AsSpan(_length), out int written, format, CultureInfo.InvariantCulture);
            _length += written;
        }
    }
}
