using System.Numerics;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Lets some time pass at a place, under a bar that fills, and then does what was waited for.</summary>
public sealed class TavroCastManager : TavroBehaviour
{
    private Countdown? _countdown;
    private Action? _callback;

    public void Init(float delay, Vector3 pos, Action callback)
    {
        Disable();
        Object.Position = pos;
        (_countdown, _callback) = (new(delay), callback);
        TavroChargeBar.Show(_countdown, Object);
    }

    protected override void OnUpdate()
    {
        if (_countdown?.Tick(Clock.Delta) == true)
            Finish();
    }

    /// <summary>Waits no longer: it is done now.</summary>
    public void Finish()
    {
        var callback = _callback;
        Disable();
        callback?.Invoke();
    }

    /// <summary>Waits no longer: it is not done at all.</summary>
    public void Disable()
    {
        _countdown?.Stop();
        (_countdown, _callback) = (null, null);
    }
}
