namespace Tavro.Game;

/// <summary>Waits, changes once, and is done. Each time it is switched on it begins anew.</summary>
public abstract class TavroObjectOnce : TavroObject
{
    private float _elapsed;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds before it begins, and from there to its end.</summary>
    protected abstract float WaitTime { get; }
    protected abstract float PlayTime { get; }

    protected override void OnEnable() => Begin();

    protected void Begin()
    {
        _elapsed = 0;
        IsPlaying = true;
        Show(0);
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying)
            return;
        _elapsed += Delta;
        float since = _elapsed - WaitTime;
        if (since < 0)
            return;
        bool isOver = since >= PlayTime;
        Show(isOver ? 1 : since / PlayTime);
        if (!isOver)
            return;
        IsPlaying = false;
        Finish();
    }

    /// <param name="part">0 before it begins, 1 at its end.</param>
    protected virtual void Show(float part) { }
    protected virtual void Finish() { }
}
