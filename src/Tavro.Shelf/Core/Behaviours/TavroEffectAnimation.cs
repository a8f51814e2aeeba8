using Tavro.Engine.Animation;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>An effect whose clip says when its moment has come, and when it is over: by events that are called as what they do here.</summary>
public sealed class TavroEffectAnimation : TavroBehaviour
{
    private Action? _callback;

    protected override void OnWake() => Find<Animated>()?.Animator.Said = (name, _) =>
    {
        if (name == nameof(ExecuteCallback))
            ExecuteCallback();
        else if (name == nameof(DespawnThis))
            DespawnThis();
    };

    /// <summary>Whoever waits for its moment; the last one who asks.</summary>
    public void AddCallback(Action callback) => _callback = callback;

    /// <summary>He hears it once.</summary>
    public void ExecuteCallback()
    {
        var callback = _callback;
        _callback = null;
        callback?.Invoke();
    }

    public void DespawnThis() => Pools.Game.Despawn(Object);
}
