/*
 * Packs bytes by replacing repeats with references to earlier ones, and unpacks them again. The
 * methods for arrays, strings and files all come down to Compress and Decompress, which return the
 * number of bytes written or a negative code; their callers turn that code into a bigger buffer,
 * an exception or 0. Compress works on one shared table, so its calls must come one after another,
 * while Decompress keeps no state between calls. The unpacked length is not stored with the data.
 */
using System.Text;
using Tavro.Engine;

namespace Tavro.Shelf;

/// <summary>The LZF format: runs of bytes as they are, and references to what came before. Quick rather than small.</summary>
public static class TavroLZFCompression
{
    private const int HLOG = 14, HSIZE = 1 << HLOG, MAX_LIT = 32, MAX_OFF = 8192, MAX_REF = 264;
    private const int TooShort = -1, Damaged = -2;

    private static readonly int[] _lastSeen = new int[HSIZE];

    public static byte[] CompressBytes(byte[] input)
    {
        // Enough for the worst case, where nothing repeats: each run of up to 32 literals costs
        // one control byte, so 64 bytes need 66 and get 67.
        var output = new byte[input.Length + input.Length / MAX_LIT + 1];
        return output[..Compress(input, output)];
    }

    /// <summary>Throws <see cref="InvalidDataException"/> for what was not made by such a coder.</summary>
    public static byte[] DecompressBytes(byte[] input)
    {
        var output = new byte[Math.Max(input.Length * 2, 16)];
        int length;
        // Each try decodes from the beginning, as the length is known only at the end.
        while ((length = Decompress(input, output)) == TooShort)
            output = new byte[output.Length * 2];
        return length == Damaged ? throw new InvalidDataException("This is no LZF data.") : output[..length];
    }

    /// <summary>0 when it does not fit.</summary>
    public static int LZFCompress(byte[] input, byte[] buffer) => Math.Max(Compress(input, buffer), 0);

    /// <summary>0 when it does not fit or is damaged.</summary>
    public static int LZFDecompress(byte[] input, byte[] buffer) => Math.Max(Decompress(input, buffer), 0);

    /// <summary>The bytes come as the letters U+0000 to U+00FF, so that an odd number of them stays whole.</summary>
    public static string CompressString(string input) => Encoding.Latin1.GetString(CompressBytes(Encoding.Unicode.GetBytes(input)));

    public static string DecompressString(string input) => Encoding.Unicode.GetString(DecompressBytes(Encoding.Latin1.GetBytes(input)));

    /// <summary>False when the file could not be read or written; then it is as it was.</summary>
    public static bool CompressFile(string path) => Replace(path, CompressBytes);

    public static bool DecompressFile(string path) => Replace(path, DecompressBytes);

    private static bool Replace(string path, Func<byte[], byte[]> change)
    {
        try
        {
            string unfinished = path + "~";
            // The change is done before anything is written, and the old file is replaced only
            // once the new one is whole. A file that already has the name with "~" is overwritten.
            File.WriteAllBytes(unfinished, change(File.ReadAllBytes(path)));
            File.Move(unfinished, path, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Error($"'{path}' stays as it is: {error.Message}");
            return false;
        }
    }

    private static int Compress(ReadOnlySpan<byte> input, Span<byte> output)
    {
        // Places left from an earlier input could lie ahead of read and make the distance
        // negative.
        Array.Clear(_lastSeen);
        int read = 0, written = 0, literals = 0;
        while (read < input.Length)
        {
            int length = 0, distance = 0;
            if (read + 2 < input.Length)
            {
                // Places are kept one higher, so that an empty entry is no place.
                uint hash = (uint)(input[read] << 16 | input[read + 1] << 8 | input[read + 2]) * 0x9E3779B1u >> 32 - HLOG;
                ref int seen = ref _lastSeen[hash];
                distance = read + 1 - seen;
                // Different triples can share an entry, so the bytes themselves are compared. A
                // match may run on past read: of five equal bytes, the second finds distance 1 and
                // length 4.
                if (seen > 0 && distance <= MAX_OFF)
                    length = input[(read - distance)..].Slice(0, input.Length - read).CommonPrefixLength(input[read..]);
                seen = read + 1;
            }
            if (length < 3)
            {
                literals++;
                read++;
                if (literals < MAX_LIT && read < input.Length)
                    continue;
            }
            // Waiting literals go out before the reference, since the decoder rebuilds the bytes
            // in the order it reads.
            if (literals > 0)
            {
                if (written + 1 + literals > output.Length)
                    return TooShort;
                output[written++] = (byte)(literals - 1);
                input.Slice(read - literals, literals).CopyTo(output[written..]);
                written += literals;
                literals = 0;
            }
            if (length < 3)
                continue;
            if (written + 3 > output.Length)
                return TooShort;
            length = Math.Min(length, MAX_REF);
            // Code is at least 1, which keeps the first byte at 32 or more and so apart from a
            // literal run. Length 20 at distance 300 gives code 18 and back 299, written as 225,
            // 11, 43.
            int code = length - 2, back = distance - 1;
            output[written++] = (byte)(Math.Min(code, 7) << 5 | back >> 8);
            if (code >= 7)
                output[written++] = (byte)(code - 7);
            output[written++] = (byte)back;
            read += length;
        }
        return written;
    }

    private static int Decompress(ReadOnlySpan<byte> input, Span<byte> output)
    {
        int read = 0, written = 0;
        while (read < input.Length)
        {
            int control = input[read++];
            if (control < MAX_LIT)
            {
                if (read + control + 1 > input.Length)
                    return Damaged;
                if (written + control + 1 > output.Length)
                    return TooShort;
                input.Slice(read, control + 1).CopyTo(output[written..]);
                (read, written) = (read + control + 1, written + control + 1);
                continue;
            }
            int length = control >> 5;
            // If the extra byte is missing, the next check reports the damage.
            if (length == 7)
                length += read < input.Length ? input[read++] : 0;
            if (read >= input.Length)
                return Damaged;
            // For 225, 11, 43 the length is 18 here, two short of the real 20, and copying starts
            // 300 bytes before written.
            int from = written - ((control & 31) << 8) - input[read++] - 1;
            if (from < 0)
                return Damaged;
            if (written + length + 2 > output.Length)
                return TooShort;
            // What is copied may begin inside what is being written.
            for (int i = 0; i < length + 2; i++)
                output[written++] = output[from++];
        }
        return written;
    }
}
