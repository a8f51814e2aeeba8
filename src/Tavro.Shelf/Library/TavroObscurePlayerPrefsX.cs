/*
 * Packs vectors, colours and arrays into one Base64 text per key, with a first byte that tells the
 * type. Setters build the bytes and save them through Put; getters ask Has first, then Take and
 * Decode check the type byte before anything is unpacked. Single vectors, quaternions and colours
 * travel as float arrays, while a bool is saved directly and a long under two keys. A missing key
 * gives the caller's default, but a stored array that cannot be read gives an empty one.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Keeps in the preferences what they have no form for: vectors, colours and lists, packed into one text each.</summary>
public static class TavroObscurePlayerPrefsX
{
    /// <summary>
    /// The number of each name is written as the first byte of saved data, so a new order or a name
    /// put in between would make existing saves fail the type check. Add new ones at the end.
    /// </summary>
    public enum ArrayType { Float, Int32, Bool, String, Vector2, Vector3, Quaternion, Color }

    private const int Slot = 0;

    public static void SetBool(string name, bool value) => TavroSavePref.Save(name, value, Slot);
    public static bool GetBool(string name, bool defaultValue = false) => TavroSavePref.Load(name, Slot, defaultValue);

    /// <summary>
    /// An int holds only half of a long, so two keys are written. 4294967298 is saved as 2 in the
    /// low half and 1 in the high half.
    /// </summary>
    public static void SetLong(string key, long value)
    {
        TavroSavePref.Save(key + "_lowBits", (int)value, Slot);
        TavroSavePref.Save(key + "_highBits", (int)(value >> 32), Slot);
    }

    /// <summary>
    /// The low half goes through uint so that its sign does not spread: a stored -1 must become
    /// 4294967295, or it would fill the high half with ones. Each half falls back on its own half
    /// of the default.
    /// </summary>
    public static long GetLong(string key, long defaultValue = 0) =>
        (uint)TavroSavePref.Load(key + "_lowBits", Slot, (int)defaultValue)
            | (long)TavroSavePref.Load(key + "_highBits", Slot, (int)(defaultValue >> 32)) << 32;

    public static void SetVector2(string key, Vector2 value) => SetFloatArray(key, [value.X, value.Y]);
    public static void SetVector3(string key, Vector3 value) => SetFloatArray(key, [value.X, value.Y, value.Z]);
    public static void SetQuaternion(string key, Quaternion value) => SetFloatArray(key, [value.X, value.Y, value.Z, value.W]);
    public static void SetColor(string key, Color value) => SetQuaternion(key, ToParts(value));

    /// <summary>
    /// The default serves only a missing key; a stored array that is refused or too short gives
    /// zero. A longer one is accepted and its first two numbers are used.
    /// </summary>
    public static Vector2 GetVector2(string key, Vector2 defaultValue = default) =>
        Has(key) ? GetFloatArray(key) is { Length: >= 2 } p ? new(p) : default : defaultValue;

    public static Vector3 GetVector3(string key, Vector3 defaultValue = default) =>
        Has(key) ? GetFloatArray(key) is { Length: >= 3 } p ? new(p) : default : defaultValue;

    /// <summary>
    /// Falls back on the identity, since a quaternion of zeros is no rotation.
    /// </summary>
    public static Quaternion GetQuaternion(string key, Quaternion? defaultValue = null) =>
        Has(key) ? GetFloatArray(key) is { Length: >= 4 } p ? new(p[0], p[1], p[2], p[3]) : Quaternion.Identity : defaultValue ?? Quaternion.Identity;

    public static Color GetColor(string key, Color defaultValue = default) =>
        Has(key) ? GetFloatArray(key) is { Length: >= 4 } p ? ToColor(new(p[0], p[1], p[2], p[3])) : default : defaultValue;

    public static void SetIntArray(string key, int[] values) => SetNumbers(key, ArrayType.Int32, values, BitConverter.GetBytes);
    public static void SetFloatArray(string key, float[] values) => SetNumbers(key, ArrayType.Float, values, BitConverter.GetBytes);
    public static void SetVector2Array(string key, Vector2[] values) => SetNumbers(key, ArrayType.Vector2, values, TavroByteSerializer.GetBytes);
    public static void SetVector3Array(string key, Vector3[] values) => SetNumbers(key, ArrayType.Vector3, values, TavroByteSerializer.GetBytes);
    public static void SetQuaternionArray(string key, Quaternion[] values) => SetNumbers(key, ArrayType.Quaternion, values, TavroByteSerializer.GetBytes);

    public static void SetColorArray(string key, Color[] values) =>
        SetNumbers(key, ArrayType.Color, values, static value => TavroByteSerializer.GetBytes(ToParts(value)));

    /// <summary>
    /// The third argument is how many four-byte numbers make one element; it must agree with what
    /// the reader takes from the stream.
    /// </summary>
    public static int[] GetIntArray(string key, int defaultValue = 0, int defaultSize = 0) =>
        GetNumbers(key, ArrayType.Int32, 1, stream => stream.DeserializeInt(), defaultValue, defaultSize);

    public static float[] GetFloatArray(string key, float defaultValue = 0, int defaultSize = 0) =>
        GetNumbers(key, ArrayType.Float, 1, stream => stream.DeserializeFloat(), defaultValue, defaultSize);

    public static Vector2[] GetVector2Array(string key, Vector2 defaultValue = default, int defaultSize = 0) =>
        GetNumbers(key, ArrayType.Vector2, 2, stream => stream.DeserializeVector2(), defaultValue, defaultSize);

    public static Vector3[] GetVector3Array(string key, Vector3 defaultValue = default, int defaultSize = 0) =>
        GetNumbers(key, ArrayType.Vector3, 3, stream => stream.DeserializeVector3(), defaultValue, defaultSize);

    public static Quaternion[] GetQuaternionArray(string key, Quaternion defaultValue = default, int defaultSize = 0) =>
        GetNumbers(key, ArrayType.Quaternion, 4, stream => stream.DeserializeQuaternion(), defaultValue, defaultSize);

    public static Color[] GetColorArray(string key, Color defaultValue = default, int defaultSize = 0) =>
        GetNumbers(key, ArrayType.Color, 4, static stream => ToColor(stream.DeserializeQuaternion()), defaultValue, defaultSize);

    /// <summary>Eight to a byte, the first in the lowest bit, behind their number.</summary>
    public static void SetBoolArray(string key, bool[] values)
    {
        // Rounds up, so that 9 values take 2 bytes.
        var bits = new byte[(values.Length + 7) / 8];
        for (int i = 0; i < values.Length; i++)
            if (values[i])
                bits[i / 8] |= (byte)(1 << i % 8);
        // Type in byte 0, count in bytes 1 to 4, bits from byte 5. The count is needed because the
        // last byte may be only partly used.
        Put(key, [(byte)ArrayType.Bool, .. BitConverter.GetBytes(values.Length), .. bits]);
    }

    public static bool[] GetBoolArray(string key, bool defaultValue = false, int defaultSize = 0)
    {
        if (!Has(key))
            return [.. Enumerable.Repeat(defaultValue, defaultSize)];
        if (Take(key, ArrayType.Bool) is not { Length: >= 5 } bytes)
            return [];
        // A damaged count can ask for no more than the bits that are there: 100 with one byte of
        // bits becomes 8, and a negative one becomes 0.
        int count = Math.Clamp(BitConverter.ToInt32(bytes, 1), 0, (bytes.Length - 5) * 8);
        return [.. Enumerable.Range(0, count).Select(i => (bytes[5 + i / 8] >> i % 8 & 1) == 1)];
    }

    /// <summary>False for a text of 256 letters or more: its length has to fit a byte.</summary>
    public static bool SetStringArray(string key, string[] values)
    {
        // Checked before anything is saved, so a refused call leaves the earlier value in place.
        // No entry may be null.
        if (Array.Exists(values, value => value.Length > byte.MaxValue))
        {
            Log.Error($"Strings cannot be longer than 255 characters when setting {key}");
            return false;
        }
        // One length byte for each string follows the type. Base64 has no bar, so the first bar
        // ends the header even when the strings contain bars: "ab" and "c|d" become "AwID|abc|d".
        byte[] header = [(byte)ArrayType.String, .. values.Select(value => (byte)value.Length)];
        TavroSavePref.Save(key, $"{Convert.ToBase64String(header)}|{string.Concat(values)}", Slot);
        return true;
    }

    public static string[] GetStringArray(string key, string defaultValue = "", int defaultSize = 0)
    {
        if (!Has(key))
            return [.. Enumerable.Repeat(defaultValue, defaultSize)];
        string text = TavroSavePref.Load(key, Slot, "");
        // Where the strings begin, or 0 without a bar. The shortest Base64 header has four
        // letters, so a sound text gives at least 5.
        int at = text.IndexOf('|') + 1;
        if (at < 5 || Decode(key, text[..(at - 1)], ArrayType.String) is not { } header || at + header.Skip(1).Sum(length => length) > text.Length)
            return Refuse<string>(key);
        var values = new string[header.Length - 1];
        // The step raises i first and then adds the length of the string just read. With lengths 2
        // and 3, it reads 2 letters at 5, moves to 7 and reads 3.
        for (int i = 0; i < values.Length; at += header[++i])
            values[i] = text.Substring(at, header[i + 1]);
        return values;
    }

    /// <summary>
    /// Taking what stands before the first bar works for string arrays and for the others, which
    /// have no bar.
    /// </summary>
    public static void ShowArrayType(string key)
    {
        if (TavroSavePref.Load(key, Slot, "").Split('|')[0] is { Length: > 0 } text && TavroSavePlayer.TryDecode(text) is { } bytes)
            Log.Info($"{key} is a {(ArrayType)bytes[0]} array");
    }

    /// <summary>Red, green, blue and opacity, 0 to 1.</summary>
    private static Quaternion ToParts(Color value) => new(value.R / 255f, value.G / 255f, value.B / 255f, value.A / 255f);
    private static Color ToColor(Quaternion parts) => new(ToByte(parts.X), ToByte(parts.Y), ToByte(parts.Z), ToByte(parts.W));
    /// <summary>
    /// Clamped first, so that 1.2 gives 255 and does not wrap round. Rounding brings back the byte
    /// that was divided by 255, where cutting off could lose one.
    /// </summary>
    private static byte ToByte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);

    private static bool Has(string key) => TavroSavePref.HasKey(key, Slot);

    private static void Put(string key, byte[] bytes) => TavroSavePref.Save(key, Convert.ToBase64String(bytes), Slot);

    private static byte[]? Take(string key, ArrayType type) => Decode(key, TavroSavePref.Load(key, Slot, ""), type);

    /// <summary>
    /// Null both for text that does not decode and for another type; only the second is logged
    /// here.
    /// </summary>
    private static byte[]? Decode(string key, string text, ArrayType type)
    {
        var bytes = TavroSavePlayer.TryDecode(text);
        if (bytes != null && bytes[0] != (byte)type)
            Log.Error($"{key} is not a {type} array");
        return bytes?[0] == (byte)type ? bytes : null;
    }

    private static void SetNumbers<T>(string key, ArrayType type, T[] values, Func<T, byte[]> pack) => Put(key, [(byte)type, .. values.SelectMany(pack)]);

    private static T[] GetNumbers<T>(string key, ArrayType type, int parts, Func<TavroByteSerializer, T> unpack, T defaultValue, int defaultSize)
    {
        if (!Has(key))
            return [.. Enumerable.Repeat(defaultValue, defaultSize)];
        // What follows the type byte must be whole elements. For a Vector3 of 12 bytes, 25 bytes
        // give two, while 26 are refused; the type byte alone is a valid empty array.
        if (Take(key, type) is not { } bytes || (bytes.Length - 1) % (parts * sizeof(float)) != 0)
            return Refuse<T>(key);
        // All elements are read from this one stream, in order, each where the last one ended.
        var stream = new TavroByteSerializer(bytes[1..]);
        return [.. Enumerable.Range(0, (bytes.Length - 1) / (parts * sizeof(float))).Select(_ => unpack(stream))];
    }

    private static T[] Refuse<T>(string key)
    {
        Log.Error($"Corrupt preference file for {key}");
        return [];
    }
}
