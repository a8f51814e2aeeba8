using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Tavro.Engine.Audio;

/// <summary>
/// 16-bit samples, channels interleaved. A long piece is heard from its first seconds while its end is still being made, much faster than it plays.
/// </summary>
public sealed class Pcm(short[] samples, int channels, Action<Pcm>? rest = null)
{
    private readonly Lock _making = new();
    private Action<Pcm>? _rest = rest;
    private int _made = rest == null ? samples.Length / channels : 0;

    public short[] Samples => samples;
    public int Channels => channels;

    /// <summary>How many moments (samples of each channel) can be heard already.</summary>
    public int Made { get => Volatile.Read(ref _made); internal set => Volatile.Write(ref _made, value); }

    /// <summary>Makes what is missing, or waits for whoever does.</summary>
    public void Complete()
    {
        lock (_making)
        {
            _rest?.Invoke(this);
            _rest = null;
        }
    }

    public double Seconds => (double)Samples.Length / Channels / Sound.Rate;

    /// <summary>A whole .wav file, for listening outside the game.</summary>
    public byte[] ToWav()
    {
        var file = new byte[44 + Samples.Length * 2];
        "RIFF    WAVEfmt "u8.CopyTo(file);
        "data"u8.CopyTo(file.AsSpan(36));
        void Write(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(at), value);
        Write(4, file.Length - 8);
        Write(16, 16);
        Write(20, 1 | Channels << 16);
        Write(24, Sound.Rate);
        Write(28, Sound.Rate * Channels * 2);
        Write(32, Channels * 2 | 16 << 16);
        Write(40, Samples.Length * 2);
        MemoryMarshal.AsBytes(Samples.AsSpan()).CopyTo(file.AsSpan(44));
        return file;
    }
}
