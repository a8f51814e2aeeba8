namespace Tavro.Game;

/// <summary>Comes out of nothing after a while.</summary>
public sealed class TavroObjectFadeIn : TavroObjectOnce
{
    public float preDelay { get; init; } = 3;
    public float fadeInDelay { get; init; } = 1;

    /// <summary>What becomes of the object then: it is destroyed, or goes back to its pool. The first comes before the second.</summary>
    public bool destroyAfterFinish { get; init; }
    public bool deactivateAfterFinish { get; init; }

    protected override float WaitTime => preDelay;
    protected override float PlayTime => fadeInDelay;
    protected override void Show(float part) => Alpha = part;

    protected override void Finish()
    {
        if (destroyAfterFinish)
            Object.Destroy();
        else if (deactivateAfterFinish)
            Pools.Game.Despawn(Object);
    }
}

/// <summary>What is shown for a while and then taken back to its pool, or destroyed.</summary>
public abstract class TavroObjectPassing : TavroObjectOnce
{
    public bool onlyDeactivate { get; init; } = true;
    public float showDelay { get; init; } = 3;

    protected sealed override float WaitTime => showDelay;

    protected sealed override void Finish()
    {
        if (onlyDeactivate)
            Pools.Game.Despawn(Object);
        else
            Object.Destroy();
    }
}

/// <summary>Fades into nothing after a while, and is gone. It goes on while everything holds its breath for a blow, but not in a pause.</summary>
public sealed class TavroObjectFadeOut : TavroObjectPassing
{
    public float fadeOutDelay { get; init; } = 1;

    /// <summary>What it begins with.</summary>
    public float maxAlpha { get; init; } = 1;

    protected override bool InRealTime => true;
    protected override float PlayTime => fadeOutDelay;
    protected override void Show(float part) => Alpha = (1 - part) * maxAlpha;

    protected override void OnUpdate()
    {
        if (!TavroGameState.gamePaused)
            base.OnUpdate();
    }
}
