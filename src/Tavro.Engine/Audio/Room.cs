using System.Runtime.CompilerServices;

namespace Tavro.Engine.Audio;

/// <summary>A reverberant space: eight delays of unrelated lengths feeding each other, each losing its treble a little faster than its bass.</summary>
public sealed class Room(double seconds, double size = 1, double treble = 4500)
{
    private static readonly int[] Lengths = [887, 1051, 1279, 1433, 1637, 1871, 2053, 2281];
    private static readonly int[] Blurs = [113, 241, 337];

    /// <summary>Both ears of the room's answer. A loop warms up on its own end, so that the ringing runs over the seam.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public (float[] Left, float[] Right) Play(float[] input, double warmUp)
    {
        float[] left = new float[input.Length], right = new float[input.Length];
        var lines = Lengths.Select(length => new float[(int)(length * size)]).ToArray();
        var blurs = Blurs.Select(length => new float[(int)(length * size)]).ToArray();
        var keep = lines.Select(line => (float)Math.Pow(.001, line.Length / (seconds * Sound.Rate))).ToArray();
        Span<int> at = stackalloc int[8], blurAt = stackalloc int[3];
        Span<float> dull = stackalloc float[8];
        var smooth = (float)(1 - Math.Exp(-Math.Tau * treble / Sound.Rate));
        for (var i = -Math.Min((int)(warmUp * Sound.Rate), input.Length); i < input.Length; i++)
        {
            var x = input[i < 0 ? i + input.Length : i];
            for (var k = 0; k < 3; k++)
            {
                ref var cell = ref blurs[k][blurAt[k]];
                var delayed = cell;
                cell = x + .6f * delayed;
                x = delayed - .6f * cell;
                if (++blurAt[k] == blurs[k].Length)
                    blurAt[k] = 0;
            }
            var sum = 0f;
            for (var k = 0; k < 8; k++)
                sum += dull[k] += smooth * (lines[k][at[k]] * keep[k] - dull[k]);
            sum *= .25f;
            for (var k = 0; k < 8; k++)
            {
                lines[k][at[k]] = x + dull[k] - sum;
                if (++at[k] == lines[k].Length)
                    at[k] = 0;
            }
            if (i < 0)
                continue;
            left[i] = (dull[0] - dull[2] + dull[4] - dull[6]) * .5f;
            right[i] = (dull[1] - dull[3] + dull[5] - dull[7]) * .5f;
        }
        return (left, right);
    }
}
