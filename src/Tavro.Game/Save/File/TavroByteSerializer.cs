using System.Buffers.Binary;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Tavro.Game;

/// <summary>Values back to back as little-endian bytes, without tags: who reads them knows their order. A string keeps the low eight bits
/// of each letter. What asks for more than there is throws <see cref="SaveDamagedException"/>, before any memory is taken.</summary>
public sealed class TavroByteSerializer
{
    private byte[]? _byteArray;

    public TavroByteSerializer() => byteStream = [];
    public TavroByteSerializer(byte[] bytes) => (byteStream, _byteArray) = ([.. bytes], bytes);

    public List<byte> byteStream { get; }

    /// <summary>Where the next value is read.</summary>
    public int index { get; private set; }

    public byte[] ByteArray => _byteArray?.Length == byteStream.Count ? _byteArray : _byteArray = [.. byteStream];

    public void Serialize(int value) => BinaryPrimitives.WriteInt32LittleEndian(Grow(4), value);
    public void Serialize(float value) => BinaryPrimitives.WriteSingleLittleEndian(Grow(4), value);
    public void Serialize(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Grow(8), value);
    public void Serialize(bool value) => byteStream.Add(value ? (byte)1 : (byte)0);

    public void Serialize(string value)
    {
        Serialize(value.Length);
        var bytes = Grow(value.Length);
        for (int i = 0; i < value.Length; i++)
            bytes[i] = (byte)value[i];
    }

    public void Serialize(byte[] value)
    {
        Serialize(value.Length);
        byteStream.AddRange(value);
    }

    public void Serialize(Type value) => Serialize(value.FullName!);
    public void Serialize(Vector2 value) => byteStream.AddRange(GetBytes(value));
    public void Serialize(Vector3 value) => byteStream.AddRange(GetBytes(value));
    public void Serialize(Quaternion value) => byteStream.AddRange(GetBytes(value));

    public static byte[] GetBytes(Vector2 value) => Bytes(value.X, value.Y);
    public static byte[] GetBytes(Vector3 value) => Bytes(value.X, value.Y, value.Z);
    public static byte[] GetBytes(Quaternion value) => Bytes(value.X, value.Y, value.Z, value.W);

    public int DeserializeInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public float DeserializeFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));
    public double DeserializeDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Take(8));
    public bool DeserializeBool() => Take(1)[0] != 0;
    public string DeserializeString() => Encoding.Latin1.GetString(Take(Math.Max(DeserializeInt(), 0)));
    public byte[] DeserializeByteArray() => Take(DeserializeInt()).ToArray();
    public Vector2 DeserializeVector2() => new(DeserializeFloat(), DeserializeFloat());
    public Vector3 DeserializeVector3() => new(DeserializeFloat(), DeserializeFloat(), DeserializeFloat());
    public Quaternion DeserializeQuaternion() => new(DeserializeFloat(), DeserializeFloat(), DeserializeFloat(), DeserializeFloat());

    /// <summary>A type of the game itself, or null: a file cannot name any other.</summary>
    public Type? DeserializeType() => typeof(TavroByteSerializer).Assembly.GetType(DeserializeString());

    /// <summary>The last thing that is written: whoever changes a byte before it is found out.</summary>
    public void SerializeChecksum() => Serialize(Sum(CollectionsMarshal.AsSpan(byteStream)));

    /// <summary>Compares the sum with all that was read. Streams of old end without one, but nothing else may be left over.</summary>
    public void DeserializeChecksum()
    {
        if (index < byteStream.Count && (byteStream.Count != index + sizeof(int) || Sum(ByteArray.AsSpan(..index)) != DeserializeInt()))
            throw new SaveDamagedException("The bytes are not those that were written.");
    }

    private static int Sum(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        var words = MemoryMarshal.Cast<byte, ulong>(bytes);
        foreach (ulong word in words)
            sum = BitOperations.Crc32C(sum, BitConverter.IsLittleEndian ? word : BinaryPrimitives.ReverseEndianness(word));
        foreach (byte rest in bytes[(words.Length * sizeof(ulong))..])
            sum = BitOperations.Crc32C(sum, rest);
        return (int)~sum;
    }

    private static byte[] Bytes(params ReadOnlySpan<float> parts)
    {
        var bytes = new byte[parts.Length * sizeof(float)];
        for (int i = 0; i < parts.Length; i++)
            BinaryPrimitives.WriteSingleLittleEndian(bytes.AsSpan(i * sizeof(float)), parts[i]);
        return bytes;
    }

    private Span<byte> Grow(int count)
    {
        int start = byteStream.Count;
        CollectionsMarshal.SetCount(byteStream, start + count);
        return CollectionsMarshal.AsSpan(byteStream)[start..];
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        var rest = ByteArray.AsSpan(index);
        if (count < 0 || count > rest.Length)
            throw new SaveDamagedException($"{count} bytes are asked for where {rest.Length} are left.");
        index += count;
        return rest[..count];
    }
}
