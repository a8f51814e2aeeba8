/*
 * Turns each value into numbers or a Base64 text and keeps it under its key in one Preferences
 * file. Lists begin with a byte for their ArrayType; single vectors, quaternions and colours are
 * stored as Float lists. Setters end in Put, which writes the file at once. List getters check Has
 * first and give the caller's default only for an absent key, then let Open test length and type;
 * a damaged list is logged and comes back empty.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>
/// Keeps what preferences have no form for: vectors, colours and lists, packed into one text each, in a file of their own. Whoever keeps something hears
/// whether it was written.
/// </summary>
public static class TavroObscurePlayerPrefsX
{
    /// <summary>
    /// The position of each name is the first byte of every stored list, so String is 3 and Color
    /// 7. Moving or inserting names would make lists already kept read as another kind; new ones
    /// belong at the end.
    /// </summary>
    public enum ArrayType { Float, Int32, Bool, String, Vector2, Vector3, Quaternion, Color }

    /// <summary>
    /// Kept between calls, and replaced as soon as its path differs from FilePath.
    /// </summary>
    private static Preferences? _store;

    /// <summary>Opened again when the folder of the player's data has changed.</summary>
    private static Preferences Store => _store is { } store && store.Path == FilePath ? store : _store = new Preferences(FilePath);
    private static string FilePath => DataFolder.File("lists.json");

    /// <summary>
    /// Kept as 1 or 0; any other stored number reads as false.
    /// </summary>
    public static bool SetBool(string name, bool value) => Put(name, value ? 1 : 0);
    public static bool GetBool(string name, bool defaultValue = false) => Store.Get(name, defaultValue ? 1 : 0) == 1;

    /// <summary>
    /// Takes two keys and two writes; when the first fails, the second is not tried.
    /// </summary>
    public static bool SetLong(string key, long value)
    {
        SplitLong(value, out int lowBits, out int highBits);
        return Put(key + "_lowBits", lowBits) && Put(key + "_highBits", highBits);
    }

    /// <summary>
    /// A missing half is filled from the same half of the default. The uint cast keeps a low half
    /// with its top bit set from spreading into the high one: 4294967295 is stored as -1 and 0, and
    /// without the cast would come back as -1.
    /// </summary>
    public static long GetLong(string key, long defaultValue = 0)
    {
        SplitLong(defaultValue, out int lowBits, out int highBits);
        return (uint)Store.Get(key + "_lowBits", lowBits) | (long)Store.Get(key + "_highBits", highBits) << 32;
    }

    public static void SplitLong(long input, out int lowBits, out int highBits)
    {
        lowBits = (int)input;
        highBits = (int)(input >> 32);
    }

    /// <summary>
    /// Stored as Float, so GetVector2Array refuses such a key as another kind.
    /// </summary>
    public static bool SetVector2(string key, Vector2 value) => SetFloatArray(key, [value.X, value.Y]);
    public static bool SetVector3(string key, Vector3 value) => SetFloatArray(key, [value.X, value.Y, value.Z]);
    public static bool SetQuaternion(string key, Quaternion value) => SetFloatArray(key, [value.X, value.Y, value.Z, value.W]);
    public static bool SetColor(string key, Color value) => SetQuaternion(key, ToParts(value));

    /// <summary>
    /// Three outcomes: the default for an absent key, zero for a list that is damaged or too short,
    /// otherwise the first two numbers, even of a longer list.
    /// </summary>
    public static Vector2 GetVector2(string key, Vector2 defaultValue = default) =>
        Has(key) ? GetFloatArray(key) is { Length: >= 2 } p ? new(p) : default : defaultValue;

    public static Vector3 GetVector3(string key, Vector3 defaultValue = default) =>
        Has(key) ? GetFloatArray(key) is { Length: >= 3 } p ? new(p) : default : defaultValue;

    /// <summary>
    /// Falls back to Identity, since a default Quaternion is all zeros and no rotation.
    /// </summary>
    public static Quaternion GetQuaternion(string key, Quaternion? defaultValue = null) =>
        Has(key) ? GetFloatArray(key) is { Length: >= 4 } p ? new(p[0], p[1], p[2], p[3]) : Quaternion.Identity : defaultValue ?? Quaternion.Identity;

    public static Color GetColor(string key, Color defaultValue = default) =>
        Has(key) ? GetFloatArray(key) is { Length: >= 4 } p ? ToColor(new(p[0], p[1], p[2], p[3])) : default : defaultValue;

    public static bool SetIntArray(string key, int[] values) => SetValue(key, ArrayType.Int32, values, BitConverter.GetBytes);
    public static bool SetFloatArray(string key, float[] values) => SetValue(key, ArrayType.Float, values, BitConverter.GetBytes);
    public static bool SetVector2Array(string key, Vector2[] values) => SetValue(key, ArrayType.Vector2, values, TavroByteSerializer.GetBytes);
    public static bool SetVector3Array(string key, Vector3[] values) => SetValue(key, ArrayType.Vector3, values, TavroByteSerializer.GetBytes);
    public static bool SetQuaternionArray(string key, Quaternion[] values) => SetValue(key, ArrayType.Quaternion, values, TavroByteSerializer.GetBytes);

    public static bool SetColorArray(string key, Color[] values) =>
        SetValue(key, ArrayType.Color, values, static value => TavroByteSerializer.GetBytes(ToParts(value)));

    /// <summary>
    /// Both defaults are needed to get anything for an absent key: 7 and 3 give [7, 7, 7], but 7
    /// alone gives an empty array, as the size is 0.
    /// </summary>
    public static int[] GetIntArray(string key, int defaultValue = 0, int defaultSize = 0) =>
        GetValue(key, ArrayType.Int32, 1, stream => stream.DeserializeInt(), defaultValue, defaultSize);

    public static float[] GetFloatArray(string key, float defaultValue = 0, int defaultSize = 0) =>
        GetValue(key, ArrayType.Float, 1, stream => stream.DeserializeFloat(), defaultValue, defaultSize);

    public static Vector2[] GetVector2Array(string key, Vector2 defaultValue = default, int defaultSize = 0) =>
        GetValue(key, ArrayType.Vector2, 2, stream => stream.DeserializeVector2(), defaultValue, defaultSize);

    public static Vector3[] GetVector3Array(string key, Vector3 defaultValue = default, int defaultSize = 0) =>
        GetValue(key, ArrayType.Vector3, 3, stream => stream.DeserializeVector3(), defaultValue, defaultSize);

    public static Quaternion[] GetQuaternionArray(string key, Quaternion defaultValue = default, int defaultSize = 0) =>
        GetValue(key, ArrayType.Quaternion, 4, stream => stream.DeserializeQuaternion(), defaultValue, defaultSize);

    public static Color[] GetColorArray(string key, Color defaultValue = default, int defaultSize = 0) =>
        GetValue(key, ArrayType.Color, 4, static stream => ToColor(stream.DeserializeQuaternion()), defaultValue, defaultSize);

    /// <summary>Eight to a byte, the first in the lowest bit, behind their number.</summary>
    public static bool SetBoolArray(string key, bool[] values)
    {
        // Rounded up to whole bytes: 9 values need (9 + 7) / 8 = 2.
        var bits = new byte[(values.Length + 7) / 8];
        for (int i = 0; i < values.Length; i++)
            if (values[i])
                bits[i / 8] |= (byte)(1 << i % 8);
        // The number of values is kept because the last byte may be partly unused, and its spare
        // bits would otherwise read as false values.
        return Pack(key, [(byte)ArrayType.Bool, .. BitConverter.GetBytes(values.Length), .. bits]);
    }

    public static bool[] GetBoolArray(string key, bool defaultValue = false, int defaultSize = 0)
    {
        if (!Has(key))
            return [.. Enumerable.Repeat(defaultValue, defaultSize)];
        // Five bytes are the least: one for the type, four for the number.
        if (Open(key, Store.Get(key, ""), ArrayType.Bool, static length => length >= 5) is not { } bytes)
            return [];
        // A damaged number can't lead past the end: two bytes of bits allow 16 values at most, and
        // a negative number gives none.
        int count = Math.Clamp(BitConverter.ToInt32(bytes, 1), 0, (bytes.Length - 5) * 8);
        return [.. Enumerable.Range(0, count).Select(i => (bytes[5 + i / 8] >> i % 8 & 1) == 1)];
    }

    /// <summary>False where a text is missing or has 256 letters or more: its length has to fit a byte.</summary>
    public static bool SetStringArray(string key, string?[] values)
    {
        // Has to come before the length test, which would fail on null.
        if (values.Contains(null))
        {
            Log.Error($"Can't save null entries in the string array when setting {key}");
            return false;
        }
        if (Array.Exists(values, value => value!.Length > byte.MaxValue))
        {
            Log.Error($"Strings cannot be longer than 255 characters when setting {key}");
            return false;
        }
        // The lengths stand in the header and the texts follow the bar unseparated: "Hi" and "Bun"
        // give the bytes 3, 2, 3 and the text "AwID|HiBun".
        byte[] header = [(byte)ArrayType.String, .. values.Select(value => (byte)value!.Length)];
        return Put(key, $"{Convert.ToBase64String(header)}|{string.Concat(values)}");
    }

    public static string[] GetStringArray(string key, string defaultValue = "", int defaultSize = 0)
    {
        if (!Has(key))
            return [.. Enumerable.Repeat(defaultValue, defaultSize)];
        string text = Store.Get(key, "");
        // Just behind the first bar, or 0 without one. Base64 has no bar, so the first is the
        // separator even when the texts contain others.
        int at = text.IndexOf('|') + 1;
        // The test looks at the bar, not the byte count: the shortest header takes four letters,
        // so the texts begin at 5 or later.
        if (Open(key, text[..Math.Max(at - 1, 0)], ArrayType.String, _ => at >= 5) is not { } header)
            return [];
        if (at + header.Skip(1).Sum(static length => length) > text.Length)
        {
            TellCorrupt(key);
            return [];
        }
        var values = new string[header.Length - 1];
        // The step raises i first and then skips the text just read. With lengths 2 and 3 from 5
        // on, it reads at 5, moves to 7 and reads there.
        for (int i = 0; i < values.Length; at += header[++i])
            values[i] = text.Substring(at, header[i + 1]);
        return values;
    }

    public static void ShowArrayType(string key)
    {
        // Cutting at the bar leaves the header of a string list and the whole text of any other
        // kind.
        if (Store.Get(key, "").Split('|')[0] is { Length: > 0 } text && TavroSavePlayer.TryDecode(text) is { } bytes)
            Log.Info($"{key} is a {(ArrayType)bytes[0]} array");
    }

    /// <summary>Red, green, blue and opacity, 0 to 1.</summary>
    private static Quaternion ToParts(Color value) => new(value.R / 255f, value.G / 255f, value.B / 255f, value.A / 255f);
    private static Color ToColor(Quaternion parts) => new(ToByte(parts.X), ToByte(parts.Y), ToByte(parts.Z), ToByte(parts.W));
    /// <summary>
    /// Clamped first, as 1.2 would give 306, which no byte holds; rounded so that a part just below
    /// its whole number doesn't lose one.
    /// </summary>
    private static byte ToByte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);

    private static bool Has(string key) => Store.Has(key);

    /// <summary>
    /// Every call flushes, and the result is that of the flush.
    /// </summary>
    private static bool Put<T>(string key, T value) where T : IParsable<T>
    {
        Store.Set(key, value);
        return Store.Flush();
    }

    private static bool Pack(string key, byte[] bytes) => Put(key, Convert.ToBase64String(bytes));

    /// <summary>
    /// An empty array still stores its type byte, so it reads back as empty and not as the default.
    /// </summary>
    private static bool SetValue<T>(string key, ArrayType type, T[] values, Func<T, byte[]> pack) => Pack(key, [(byte)type, .. values.SelectMany(pack)]);

    /// <summary>
    /// parts is the number of four-byte floats or ints in one value. Two Vector3 make 1 + 2 * 12 =
    /// 25 bytes, and 24 / 12 gives 2 again; a remainder means damage.
    /// </summary>
    private static T[] GetValue<T>(string key, ArrayType type, int parts, Func<TavroByteSerializer, T> unpack, T defaultValue, int defaultSize)
    {
        if (!Has(key))
            return [.. Enumerable.Repeat(defaultValue, defaultSize)];
        int size = parts * sizeof(float);
        if (Open(key, Store.Get(key, ""), type, length => (length - 1) % size == 0) is not { } bytes)
            return [];
        var stream = new TavroByteSerializer(bytes[1..]);
        // All calls share one stream, and each unpack moves it on, so values come out in the order
        // they were written.
        return [.. Enumerable.Range(0, (bytes.Length - 1) / size).Select(_ => unpack(stream))];
    }

    /// <summary>The bytes of a list. Null, and a line in the log, when it is damaged or of another kind.</summary>
    private static byte[]? Open(string key, string text, ArrayType type, Func<int, bool> isWhole)
    {
        var bytes = TavroSavePlayer.TryDecode(text);
        // Tested before the type, because bytes[0] needs at least one byte.
        if (bytes == null || !isWhole(bytes.Length))
            TellCorrupt(key);
        else if (bytes[0] != (byte)type)
            Log.Error($"{key} is not a {NameOf(type)} array");
        else
            return bytes;
        return null;
    }

    /// <summary>
    /// Names every kind without a fallback: a new ArrayType needs its arm here, or reporting a
    /// mismatch throws.
    /// </summary>
    private static string NameOf(ArrayType type) => type switch
    {
        ArrayType.Bool => "boolean",
        ArrayType.String => "string",
        ArrayType.Float or ArrayType.Int32 or ArrayType.Vector2 or ArrayType.Vector3 or ArrayType.Quaternion or ArrayType.Color => type.ToString(),
    };

    private static void TellCorrupt(string key) => Log.Error($"Corrupt preference file for {key}");
}
