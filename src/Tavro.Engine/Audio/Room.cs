using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Tavro.Engine.Audio;

/// <summary>A reverberant space: eight delays of unrelated lengths feeding each other, each losing its treble a little faster than its bass.</summary>
public sealed class Room(double seconds, double size = 1, double treble = 4500)
{
    private static readonly int[] _lengths = [443, 526, 640, 717, 819, 936, 1027, 1141], _blurs = [57, 121, 169];

    /// <summary>A fresh answer of this room, still silent.</summary>
    public Echoes Enter() => new(seconds, size, treble);

    /// <summary>Both ears of the room's answer. A loop warms up on its own end, so that the ringing runs over the seam.</summary>
    public (float[] Left, float[] Right) Play(float[] input, double warmUp)
    {
        float[] left = new float[input.Length], right = new float[input.Length];
        var echoes = Enter();
        int before = Math.Min((int)(warmUp * Sound.Rate), input.Length) & ~1;
        if (before > 0)
            echoes.Add(input.AsSpan(input.Length - before), new float[before], new float[before]);
        echoes.Add(input, left, right);
        return (left, right);
    }

    /// <summary>
    /// What rings in a room while something plays. It works at half the sample rate, for a room swallows the treble anyway:
    /// one row of memory holds the eight delays of one moment.
    /// </summary>
    public sealed class Echoes
    {
        private const int Rows = 2048;

        private readonly Vector256<float>[] _memory = new Vector256<float>[Rows];
        private readonly float[][] _blurs;
        private readonly int[] _blurAt = new int[Room._blurs.Length], _lengths;
        private readonly Vector256<float> _keep, _smooth;
        private Vector256<float> _dull;
        private float _left, _right;
        private int _row;

        internal Echoes(double seconds, double size, double treble)
        {
            _blurs = [.. Room._blurs.Select(length => new float[(int)(length * size)])];
            _lengths = [.. Room._lengths.Select(length => (int)(length * size))];
            _keep = Vector256.Create([.. _lengths.Select(length => (float)Math.Pow(0.001, length / (seconds * Sound.Rate / 2)))]);
            _smooth = Vector256.Create((float)(1 - Math.Exp(-Math.Tau * treble / (Sound.Rate / 2))));
        }

        /// <summary>Goes on from where it was and adds the answer to both ears.</summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public void Add(ReadOnlySpan<float> input, Span<float> left, Span<float> right)
        {
            var memory = _memory;
            int l0 = _lengths[0];
            int l1 = _lengths[1];
            int l2 = _lengths[2];
            int l3 = _lengths[3];
            int l4 = _lengths[4];
            int l5 = _lengths[5];
            int l6 = _lengths[6];
            int l7 = _lengths[7];
            int row = _row;
            Vector256<float> dull = _dull;
            Vector256<float> toLeft = Vector256.Create(0.5f, 0, -0.5f, 0, 0.5f, 0, -0.5f, 0);
            Vector256<float> toRight = Vector256.Create(0, 0.5f, 0, -0.5f, 0, 0.5f, 0, -0.5f);
            for (int i = 0; i + 1 < input.Length; i += 2)
            {
                float x = Blur((input[i] + input[i + 1]) * 0.5f);
                var heard = Vector256.Create(
                    memory[row - l0 & Rows - 1][0], memory[row - l1 & Rows - 1][1], memory[row - l2 & Rows - 1][2], memory[row - l3 & Rows - 1][3],
                    memory[row - l4 & Rows - 1][4], memory[row - l5 & Rows - 1][5], memory[row - l6 & Rows - 1][6], memory[row - l7 & Rows - 1][7]);
                dull += _smooth * (heard * _keep - dull);
                memory[row] = dull + Vector256.Create(x - Vector256.Sum(dull) * 0.25f);
                row = row + 1 & Rows - 1;
                float nowLeft = Vector256.Dot(dull, toLeft), nowRight = Vector256.Dot(dull, toRight);
                left[i] += (_left + nowLeft) * 0.5f;
                right[i] += (_right + nowRight) * 0.5f;
                left[i + 1] += _left = nowLeft;
                right[i + 1] += _right = nowRight;
            }
            _dull = dull;
            _row = row;
        }

        private float Blur(float x)
        {
            for (int k = 0; k < _blurs.Length; k++)
            {
                ref float cell = ref _blurs[k][_blurAt[k]];
                float delayed = cell;
                cell = x + 0.6f * delayed;
                x = delayed - 0.6f * cell;
                if (++_blurAt[k] == _blurs[k].Length)
                    _blurAt[k] = 0;
            }
            return x;
        }
    }
}
