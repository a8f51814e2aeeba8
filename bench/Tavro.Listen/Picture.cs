/*
 * Draws filled rectangles into an array of RGB bytes and turns it into a PNG. Fill changes only
 * memory; Save writes the signature and then passes the header, the compressed rows and an empty
 * end to Chunk, in the order the format demands. Chunk frames each with its length and checksum.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Tavro.Listen;

/// <summary>A small canvas that becomes a PNG file.</summary>
public sealed class Picture(int width, int height)
{
    private readonly byte[] _pixels = new byte[width * height * 3];

    public int Width => width;
    public int Height => height;

    public void Fill(int x, int y, int w, int h, (byte R, byte G, byte B) color)
    {
        // Clipping to the canvas keeps the index in range: x = -3 with w = 5 fills columns 0 and
        // 1.
        for (var row = Math.Max(0, y); row < Math.Min(height, y + h); row++)
            for (var column = Math.Max(0, x); column < Math.Min(width, x + w); column++)
                (_pixels[(row * width + column) * 3], _pixels[(row * width + column) * 3 + 1], _pixels[(row * width + column) * 3 + 2]) = color;
    }

    public void Save(string path)
    {
        using var file = File.Create(path);
        file.Write([0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A]);
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), height);
        (header[8], header[9]) = (8, 2);
        Chunk(file, "IHDR"u8, header);
        var packed = new MemoryStream();
        // Closing the zip writes its last bytes, so it must end before packed is read.
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal, true))
            for (var row = 0; row < height; row++)
            {
                // Each row begins with its filter type; 0 means unfiltered bytes.
                zip.WriteByte(0);
                zip.Write(_pixels, row * width * 3, width * 3);
            }
        Chunk(file, "IDAT"u8, packed.ToArray());
        Chunk(file, "IEND"u8, []);
    }

    private static void Chunk(Stream file, ReadOnlySpan<byte> kind, byte[] data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(data);
        var crc = uint.MaxValue;
        // The checksum covers kind and data, but not the length.
        foreach (var b in (byte[])[.. kind, .. data])
        {
            crc ^= b;
            for (var k = 0; k < 8; k++)
                crc = (crc & 1) != 0 ? crc >> 1 ^ 0xEDB88320 : crc >> 1;
        }
        BinaryPrimitives.WriteUInt32BigEndian(number, ~crc);
        file.Write(number);
    }
}
