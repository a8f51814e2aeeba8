namespace Tavro.Game;

/// <summary>Swings between two looks for as long as it plays.</summary>
public abstract class TavroObjectSwing : TavroObject
{
    private Swing _swing;

    public bool activeOnEnable { get; init; } = true;
    public bool IsPlaying { get; private set; }

    protected override void OnEnable()
    {
        if (activeOnEnable)
            Play();
    }

    /// <summary>Shows it, and begins. Whoever plays goes on.</summary>
    public void Play()
    {
        if (IsPlaying)
            return;
        _swing = MakeSwing();
        IsPlaying = true;
        SetActive(true);
        Show(0);
    }

    /// <summary>Back to how it looks at rest; with <paramref name="deactivate"/> it is not seen any more either.</summary>
    public void Stop(bool deactivate = false)
    {
        if (IsPlaying)
            Show(0);
        IsPlaying = false;
        if (deactivate)
            SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (IsPlaying)
            Show(_swing.Advance(Delta, this));
    }

    protected abstract Swing MakeSwing();

    /// <summary>Whether it rests at its farthest this time.</summary>
    protected internal virtual bool Rests() => true;

    /// <param name="part">0 at rest, 1 at its farthest.</param>
    protected abstract void Show(float part);
}

/// <summary>There, a rest, and back, over and over. When one part is through, the next begins in the same step.</summary>
public struct Swing(float there, float rest, float back)
{
    private int _part;
    private float _elapsed;

    /// <summary>How far out it is after this time, 0 to 1.</summary>
    public float Advance(float seconds, TavroObjectSwing owner)
    {
        while (true)
        {
            float length = _part == 0 ? there : _part == 1 ? rest : back;
            _elapsed += seconds;
            if (_elapsed < length)
                return _part == 0 ? _elapsed / length : _part == 1 ? 1 : 1 - _elapsed / length;
            _part++;
            _elapsed = 0;
            if (_part == 1 && !owner.Rests())
                _part = 2;
            if (_part < 3)
                continue;
            _part = 0;
            return 0;
        }
    }
}
