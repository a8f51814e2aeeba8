namespace Tavro.Engine.Audio;

/// <summary>
/// Holds back what would clip, and sees it coming: every 4 ms block has the gain it can bear, each takes the least gain of its surroundings,
/// and a running mean over as many blocks smooths the way there. On a loop the surroundings wrap around.
/// </summary>
internal sealed class Limiter
{
    public const int Block = 128, Ahead = 2 * Reach;
    private const int Reach = 12;
    private const float Ceiling = 0.84f;                                // -1.5 dB

    private readonly float _gain;
    private readonly bool _loops;
    private readonly float[] _bearable;
    private int _lastHeldBack = int.MinValue / 2;

    public Limiter(float gain, int blocks, bool loops)
    {
        (_gain, _loops, _bearable) = (gain, loops, new float[blocks]);
        Array.Fill(_bearable, gain);
    }

    public void Hear(int block, ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        float peak = 1e-9f;
        foreach (float sample in left)
            peak = Math.Max(peak, Math.Abs(sample));
        foreach (float sample in right)
            peak = Math.Max(peak, Math.Abs(sample));
        ref float bearable = ref _bearable[Near(block)];
        bearable = Math.Min(_gain, Ceiling / peak);
        if (bearable < _gain)
            _lastHeldBack = Math.Max(_lastHeldBack, block);
    }

    /// <summary>The gain where a block begins. The <see cref="Ahead"/> blocks after it must have been heard.</summary>
    public float At(int block)
    {
        if (block - _lastHeldBack > Ahead && block >= Ahead && block + Ahead < _bearable.Length)
            return _gain;
        float sum = 0;
        for (int k = 1 - Reach; k < Reach; k++)
            sum += Least(block + k);
        return sum / (2 * Reach - 1);
    }

    private float Least(int block)
    {
        float least = _gain;
        for (int k = -Reach; k <= Reach; k++)
            least = Math.Min(least, _bearable[Near(block + k)]);
        return least;
    }

    private int Near(int block) => _loops ? (block % _bearable.Length + _bearable.Length) % _bearable.Length : Math.Clamp(block, 0, _bearable.Length - 1);
}
