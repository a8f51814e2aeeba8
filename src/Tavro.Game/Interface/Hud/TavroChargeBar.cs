using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Fills over somebody or something, and then it happens: skills that are cast, blows that are wound up, those who get up again.</summary>
public sealed class TavroChargeBar : TavroUIBehaviour
{
    private const float Gap = 0.25f, blinkDelay = 0.04f;

    private static readonly Template _template = new("charge bar", static () => new SceneObject("charge bar") { Components = { new TavroChargeBar() } });

    private readonly Bar _bar = new() { Size = new(96, 16), Radius = 8, Top = Theme.Honey, Bottom = Theme.HoneyDeep, Pivot = new(0.5f, 1) };
    private SceneObject? _target;
    private TavroObjectFollowTarget _follower = null!;
    private Action? _callback;
    private int _use;
    private float _chargeTime, _elapsed;
    private bool _blinks;

    public bool IsCharging => _target != null && _elapsed < _chargeTime;

    /// <summary>0 to 1.</summary>
    public float Charged => _target == null ? 0 : _chargeTime > 0 ? MathF.Min(1, _elapsed / _chargeTime) : 1;

    /// <summary>Begins to fill over a unit or a thing. If that goes before it is full, nothing happens.</summary>
    /// <param name="callback">Called once, when it is full.</param>
    /// <param name="blinkWhileMax">It stays and blinks until it is taken away.</param>
    public static TavroChargeBar Charge(SceneObject target, float chargeTime, Action callback, bool blinkWhileMax = false, bool isVisible = true)
    {
        var bar = GameLoop.Current.Pools.Game.Spawn(_template).Get<TavroChargeBar>();
        float height = target.Find<TavroCharacter>() is { } unit ? unit.Head.Y - target.Position.Y : 1;
        (bar._target, bar._use, bar._chargeTime, bar._callback, bar._blinks, bar._elapsed) = (target, target.Use, chargeTime, callback, blinkWhileMax, 0);
        (bar._follower.target, bar._follower.offset) = (target, new Vector3(0, height + Gap, 0));
        (bar._bar.Value, bar._bar.Alpha) = (0, 1);
        bar.EnableVisual(isVisible);
        return bar;
    }

    /// <summary>Some only count.</summary>
    public void EnableVisual(bool cond) => _bar.Active = cond;

    /// <summary>Takes it away; what it was filled for does not happen.</summary>
    public void Disabled()
    {
        if (_target == null)
            return;
        (_target, _callback) = (null, null);
        GameLoop.Current.Pools.Game.Despawn(Object);
    }

    protected override Widget Layout() => new Screen { Order = UIKit.WorldOrder, Children = { _bar } };

    protected override void OnWake()
    {
        base.OnWake();
        _follower = Object.Add(new TavroObjectFollowTarget(_bar));
    }

    protected override void OnUpdate()
    {
        if (!_target.IsLive() || _target.Use != _use || !_target.IsActive)
        {
            Disabled();
            return;
        }
        bool wasCharging = IsCharging;
        _elapsed += Clock.Delta;
        _bar.Value = Charged;
        if (IsCharging)
            return;
        if (_blinks)
            _bar.Alpha = (int)((_elapsed - _chargeTime) / blinkDelay) % 2 == 0 ? 1 : 0.4f;
        if (!wasCharging && _chargeTime > 0)
            return;
        var callback = _callback;
        _callback = null;
        if (!_blinks)
            Disabled();
        callback?.Invoke();
    }
}
