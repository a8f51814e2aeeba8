using System.Globalization;

namespace Tavro.Engine.UI;

/// <summary>How the next letters look.</summary>
internal record struct TextStyle(Weight Weight, float Size, float Indent = 0, Color? Color = null, char Tag = '\0');

/// <summary>
/// The tags of a text: <c>color</c>, <c>b</c>, <c>size</c>, <c>indent</c> and <c>br</c>. Authors often leave them open, so they end with
/// the text; a closing tag without an opening one is passed over; what is no tag is shown as it stands.
/// </summary>
internal sealed class RichText
{
    private const int LongestTag = 40;
    private readonly TextStyle[] _open = new TextStyle[16];
    private int _depth;
    private float _unit;

    public ref readonly TextStyle Style => ref _open[_depth];

    /// <param name="unit">Pixels per layout unit, in which tags give sizes.</param>
    public void Begin(Weight weight, float size, float unit)
    {
        _depth = 0;
        _open[0] = new(weight, size);
        _unit = unit;
    }

    /// <summary>Reads the tag that the text begins with. False when it is none.</summary>
    public bool Read(ReadOnlySpan<char> text, out int length, out bool isLineBreak)
    {
        isLineBreak = false;
        length = text[0] == '<' ? text.IndexOf('>') + 1 : 0;
        if (length < 3 || length > LongestTag)
            return false;
        var tag = text[1..(length - 1)];
        if (tag is "br")
            return isLineBreak = true;
        if (tag[0] == '/')
        {
            Close(tag[1..]);
            return true;
        }
        int equals = tag.IndexOf('=');
        return equals < 0 ? Open(tag, "") : Open(tag[..equals], tag[(equals + 1)..].Trim('"'));
    }

    private bool Open(ReadOnlySpan<char> name, ReadOnlySpan<char> value)
    {
        if (name is not ("b" or "color" or "size" or "indent"))
            return false;
        if (_depth == _open.Length - 1)
            return true;
        var style = _open[_depth];
        style.Tag = name[0];
        switch (name)
        {
            case "b" when style.Weight == Weight.Body: style.Weight = Weight.Bold; break;
            case "color" when UI.Color.TryParse(value, out var color): style.Color = color; break;
            case "size": style.Size = MathF.Max(6, Length(value, style.Size, style.Size)); break;
            case "indent": style.Indent = Length(value, style.Size, 0); break;
        }
        _open[++_depth] = style;
        return true;
    }

    /// <summary>"24" is that many units, "+2" so many more, "80%" a part of the present size, "1em" one size.</summary>
    private float Length(ReadOnlySpan<char> value, float size, float from)
    {
        var number = value.TrimEnd("%em");
        if (number.Length == 0 || !float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float amount))
            return from;
        return value switch
        {
            [.., '%'] => size * amount / 100,
            [.., 'm'] => size * amount,
            ['+' or '-', ..] => from + amount * _unit,
            _ => amount * _unit,
        };
    }

    /// <summary>Takes the innermost tag of this name away; those inside it stay open.</summary>
    private void Close(ReadOnlySpan<char> name)
    {
        for (int i = _depth; i > 0 && name.Length > 0; i--)
        {
            if (_open[i].Tag != name[0])
                continue;
            for (int k = i; k < _depth; k++)
                _open[k] = _open[k + 1];
            _depth--;
            return;
        }
    }
}
