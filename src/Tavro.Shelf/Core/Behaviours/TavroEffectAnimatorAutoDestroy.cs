using Tavro.Engine.Animation;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>An effect that looks one way or another, by chance, and is gone after a while.</summary>
public sealed class TavroEffectAnimatorAutoDestroy : TavroObjectPassing
{
    private enum Parameter { Animate }

    /// <summary>Its animator tells them apart by the number "Animate", from 0.</summary>
    public int totalRandomAnimation { get; init; } = 1;

    protected override float PlayTime => 0;

    protected override void OnEnable()
    {
        base.OnEnable();
        Get<Animated>().Animator.Set(Parameter.Animate, Random.Range(0, totalRandomAnimation));
    }
}
