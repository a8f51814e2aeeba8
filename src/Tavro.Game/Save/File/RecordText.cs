using System.Globalization;
using System.Numerics;
using System.Text;

namespace Tavro.Game;

/// <summary>Something a save keeps a list of. It names its fields once, for writing and for reading.</summary>
public abstract class SaveRecord
{
    /// <summary>Ids of definitions that this build does not know, by field: they are written back as they came.</summary>
    internal Dictionary<int, string>? Strangers { get; set; }

    internal abstract void Describe(RecordText text);
}

/// <summary>
/// A record as text, in the direction it is made for. Its fields stand between separators, so free texts escape what would be taken for
/// one: "%" and four digits, which plain text hardly ever holds. What cannot be read throws <see cref="SaveDamagedException"/>.
/// </summary>
internal sealed class RecordText
{
    private const string None = "null";
    private const string Separators = "=@~^#?";

    private readonly StringBuilder _written = new();
    private readonly char _separator;
    private string _text = "";
    private int _at, _end;
    private string? _now;
    private SaveRecord _record = null!;
    private int _next;

    private RecordText(char separator, bool isReading, float version) => (_separator, IsReading, Version) = (separator, isReading, version);

    public bool IsReading { get; }

    /// <summary>The form of the file that is read.</summary>
    public float Version { get; }

    /// <summary>Whether the file holds fields that came with a version. Written are all.</summary>
    public bool Has(float version) => !IsReading || Version >= version;

    public static string Write<T>(IEnumerable<T> records, char between, char within) where T : SaveRecord
    {
        var text = new StringBuilder();
        var writer = new RecordText(within, isReading: false, 0);
        foreach (var record in records)
        {
            if (text.Length > 0)
                text.Append(between);
            text.Append(writer.Fill(record));
        }
        return text.ToString();
    }

    public static IEnumerable<T> Read<T>(string text, char between, char within, float version) where T : SaveRecord, new()
    {
        var reader = new RecordText(within, isReading: true, version);
        for (int start = 0, end; start < text.Length; start = end + 1)
        {
            end = text.IndexOf(between, start);
            if (end < 0)
                end = text.Length;
            if (end > start)
                yield return reader.Read(text, start, end, new T());
        }
    }

    public void Text(ref string value)
    {
        if (IsReading)
            value = Unescape(Take());
        else
            Put(Escape(value, Separators));
    }

    /// <summary>An empty text is written as a word.</summary>
    public void TextOrNone(ref string value)
    {
        if (!IsReading)
            Put(value.Length == 0 ? None : value == None ? "%006Eull" : Escape(value, Separators));
        else
            value = Take() is var text && text.SequenceEqual(None) ? "" : Unescape(text);
    }

    /// <summary>A date stamp; where there is none, the time of writing is written.</summary>
    public void Stamp(ref string value)
    {
        if (IsReading)
            Text(ref value);
        else
            Put(value.Length > 0 ? Escape(value, Separators) : _now ??= TavroMath.GetEncodedCurrentTime());
    }

    public void Number(ref int value)
    {
        if (!IsReading)
            PutNumber(value);
        else if (!int.TryParse(Take(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value))
            throw Damaged("number");
    }

    public void Number(ref float value)
    {
        if (IsReading)
            value = ParseFloat(Take());
        else
            PutNumber(value);
    }

    /// <summary>Written as a whole number, halves to the even one.</summary>
    public void Rounded(ref float value)
    {
        if (IsReading)
            value = ParseFloat(Take());
        else
            PutNumber((long)MathF.Round(value, MidpointRounding.ToEven));
    }

    public void Flag(ref bool value)
    {
        int number = value ? 2 : 1;
        Number(ref number);
        value = number == 2;
    }

    public void Member<T>(ref T value) where T : struct, Enum
    {
        if (IsReading)
            value = ParseMember<T>(Take());
        else
            Put(value.ToString());
    }

    public void Place(ref Vector3 value)
    {
        Number(ref value.X);
        Number(ref value.Y);
        Number(ref value.Z);
    }

    /// <summary>A definition, by its id. Null when there is none or this build does not know it.</summary>
    public void Definition<T>(ref T? value, Func<string, T?> find) where T : class, IDefinition
    {
        int field = _next;
        if (!IsReading)
        {
            Put(Escape(value?.Id ?? _record.Strangers?.GetValueOrDefault(field) ?? "", Separators));
            return;
        }
        string id = Unescape(Take());
        value = id.Length == 0 || id == None ? null : find(id);
        if (value == null && id.Length > 0)
            (_record.Strangers ??= [])[field] = id;
    }

    /// <summary>Entries of a fixed number of places, such as a shortcut bar.</summary>
    public void Slots(ref string[] value, int count)
    {
        if (!IsReading)
        {
            Put(string.Join('~', value.Select(slot => slot.Length == 0 ? None : Escape(slot, Separators))));
            return;
        }
        var slots = Take().ToString().Split('~').Select(slot => slot == None ? "" : Unescape(slot)).ToArray();
        Array.Resize(ref slots, Math.Max(slots.Length, count));
        value = Array.ConvertAll(slots, slot => slot ?? "");
    }

    /// <summary>Records inside this one.</summary>
    public void List<T>(ref List<T> value, char between, char within) where T : SaveRecord, new()
    {
        if (IsReading)
            value = Take().ToString() is var text && text == None ? [] : [.. Read<T>(text, between, within, Version)];
        else
            Put(value.Count == 0 ? None : Write(value, between, within));
    }

    /// <summary>Records inside this one, in places that may be empty.</summary>
    public void Places<T>(ref T?[] value, char between, char within) where T : SaveRecord, new()
    {
        if (IsReading)
        {
            var reader = new RecordText(within, isReading: true, Version);
            value = Array.ConvertAll(
                Take().ToString().Split(between), part => part.Length == 0 || part == None ? null : reader.Read(part, 0, part.Length, new T()));
            return;
        }
        var writer = new RecordText(within, isReading: false, 0);
        Put(value.Length == 0 ? None : string.Join(between, value.Select(record => record == null ? None : writer.Write(record))));
    }

    /// <summary>Items with their quantities.</summary>
    public void Materials(ref List<TavroMaterialData> value, char between, char within)
    {
        var records = value.ConvertAll(MaterialRecord.Of);
        List(ref records, between, within);
        if (IsReading)
            value = records.ConvertAll(record => record.ToMaterial());
    }

    /// <summary>Takes from a text the characters that a file cannot hold or would split it on, and leaves plain text as it is.</summary>
    public static string Escape(string? text, string separators = "")
    {
        if (text == null)
            return "";
        if (!text.Contains('%') && text.AsSpan().IndexOfAny(separators) < 0 && !text.AsSpan().ContainsAnyExceptInRange('\0', '\u00ff'))
            return text;
        StringBuilder? escaped = null;
        for (int i = 0; i < text.Length; i++)
        {
            char letter = text[i];
            bool isSafe = letter < 0x100 && !separators.Contains(letter) && !(letter == '%' && IsEscape(text, i));
            if (!isSafe)
                (escaped ??= new StringBuilder(text, 0, i, text.Length + 16)).Append('%').Append(((int)letter).ToString("X4", CultureInfo.InvariantCulture));
            else
                escaped?.Append(letter);
        }
        return escaped?.ToString() ?? text;
    }

    public static string Unescape(ReadOnlySpan<char> text)
    {
        if (!text.Contains('%'))
            return text.ToString();
        var plain = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] != '%' || !IsEscape(text, i))
            {
                plain.Append(text[i]);
                continue;
            }
            plain.Append((char)int.Parse(text.Slice(i + 1, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture));
            i += 4;
        }
        return plain.ToString();
    }

    /// <summary>Exactly a name; numbers and lists of names are none.</summary>
    public static T ParseMember<T>(ReadOnlySpan<char> name) where T : struct, Enum =>
        Enum.TryParse<T>(name, out var value) && name.SequenceEqual(Enum.GetName(value)) ? value : throw Damaged(typeof(T).Name);

    private static SaveDamagedException Damaged(string what) => new($"A record has no valid {what}.");

    private static bool IsEscape(ReadOnlySpan<char> text, int at) =>
        at + 4 < text.Length && char.IsAsciiHexDigitUpper(text[at + 1]) && char.IsAsciiHexDigitUpper(text[at + 2])
        && char.IsAsciiHexDigitUpper(text[at + 3]) && char.IsAsciiHexDigitUpper(text[at + 4]);

    /// <summary>Old files have commas in them where the computer wrote numbers so.</summary>
    private static float ParseFloat(ReadOnlySpan<char> text) =>
        float.TryParse(text.Contains(',') ? text.ToString().Replace(',', '.') : text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value)
            ? Finite(value)
            : throw Damaged("decimal number");

    /// <summary>No rule can go on with what is no number.</summary>
    public static float Finite(float value) => float.IsFinite(value) ? value : 0;

    private string Write(SaveRecord record) => Fill(record).ToString();

    private StringBuilder Fill(SaveRecord record)
    {
        _written.Clear();
        _record = record;
        _next = 0;
        record.Describe(this);
        return _written;
    }

    private T Read<T>(string text, int start, int end, T record) where T : SaveRecord
    {
        _record = record;
        _next = 0;
        _text = text;
        _at = start;
        _end = end;
        record.Describe(this);
        return record;
    }

    private void Put(string field) => Next().Append(field);

    private void PutNumber<T>(T value) where T : ISpanFormattable
    {
        Span<char> digits = stackalloc char[32];
        value.TryFormat(digits, out int length, default, CultureInfo.InvariantCulture);
        Next().Append(digits[..length]);
    }

    private StringBuilder Next() => _next++ > 0 ? _written.Append(_separator) : _written;

    /// <summary>The next field.</summary>
    private ReadOnlySpan<char> Take()
    {
        if (_at > _end)
            throw new SaveDamagedException("A record ends early.");
        var rest = _text.AsSpan(_at.._end);
        int length = rest.IndexOf(_separator);
        if (length < 0)
            length = rest.Length;
        _at += length + 1;
        _next++;
        return rest[..length];
    }

    /// <summary>An item with its quantity, as a record.</summary>
    private sealed class MaterialRecord : SaveRecord
    {
        private SOItemData? _item;
        private int _quantity;

        public static MaterialRecord Of(TavroMaterialData material)
        {
            var record = new MaterialRecord { _item = material.item, _quantity = material.quantity };
            if (material is Stranger stranger)
                record.Strangers = new() { [0] = stranger.Id };
            return record;
        }

        public TavroMaterialData ToMaterial() =>
            _item == null && Strangers != null
                ? new Stranger(Strangers[0]) { quantity = _quantity }
                : new TavroMaterialData { item = _item, quantity = _quantity };

        internal override void Describe(RecordText text)
        {
            text.Definition(ref _item, SOGameDatabase.core.GetItemData);
            text.Number(ref _quantity);
        }

        private sealed class Stranger(string id) : TavroMaterialData
        {
            public string Id => id;
        }
    }
}

/// <summary>A save file that cannot be read. It is left as it is, and so is the game.</summary>
public sealed class SaveDamagedException(string message, Exception? inner = null) : Exception(message, inner);
