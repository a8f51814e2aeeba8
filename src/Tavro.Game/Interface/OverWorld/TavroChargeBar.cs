/*
 * Shows the progress of a countdown as a bar over a target. Show takes a bar from the pool and
 * sets everything that the last use may have left in it; OnUpdate then copies the progress each
 * frame. The bar gives itself back to the pool when the countdown stops or the target is lost, so
 * a caller should not count on still owning it.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Fills over somebody or something while a countdown of the rules runs, and goes with it.</summary>
public sealed class TavroChargeBar : TavroUIBehaviour
{
    private const float Gap = 0.25f, BlinkDelay = 0.04f, Pale = 0.4f;

    private static readonly Template _template = new("charge bar", static () => new SceneObject("charge bar") { Components = { new TavroChargeBar() } });

    private readonly Bar _bar = new() { Size = new(96, 16), Radius = 8, Top = Theme.Honey, Bottom = Theme.HoneyDeep, Pivot = new(0.5f, 1) };
    private SceneObject _target = null!;
    private TavroObjectFollowTarget _follower = null!;
    private Countdown _countdown = null!;
    private int _use;
    private bool _blinksWhenFull;

    /// <param name="blinkWhileMax">Full it stays and blinks, until whoever asked for it gives it back to its pool.</param>
    public static TavroChargeBar Show(Countdown countdown, SceneObject target, bool blinkWhileMax = false)
    {
        var bar = GameLoop.Current.Pools.Game.Spawn(_template).Get<TavroChargeBar>();
        float height = target.Find<TavroCharacter>() is { } unit ? unit.Head.Y - target.Position.Y : 1;
        bar._countdown = countdown;
        bar._target = target;
        // Remembered so that a target which is live again under another use is not taken for the
        // same one.
        bar._use = target.Use;
        bar._follower.Init(target, new(0, height + Gap, 0));
        bar._bar.Value = 0;
        // A bar that was given back while blinking may still be pale.
        bar._bar.Alpha = 1;
        bar._blinksWhenFull = blinkWhileMax;
        return bar;
    }

    protected override Widget Layout() => new Screen { Order = UIKit.WorldOrder, Children = { _bar } };

    protected override void OnWake()
    {
        base.OnWake();
        _follower = Object.Add(new TavroObjectFollowTarget(_bar));
    }

    protected override void OnUpdate()
    {
        _bar.Value = _countdown.Passed;
        // Full means exactly 1. A countdown that stops earlier takes its bar with it, even if
        // blinking was asked for.
        bool blinks = _blinksWhenFull && _bar.Value == 1;
        // One turn lasts 0.08 seconds: the first half at full strength, the second at 0.4.
        if (blinks)
            _bar.Alpha = Clock.Time % (2 * BlinkDelay) < BlinkDelay ? 1 : Pale;
        // Blinking only outweighs the end of the countdown; a target that is gone, reused or
        // inactive ends the bar in any case.
        if (!_countdown.IsRunning && !blinks || !_target.IsLive() || _target.Use != _use || !_target.IsActive)
            GameLoop.Current.Pools.Game.Despawn(Object);
    }
}
