using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Sends a flourish back to its pool when its time is up. Shown again before that, it begins anew.</summary>
public sealed class TavroEffectAutoDestroy : TavroBehaviour
{
    private Flourish _look = null!;
    private float _left;

    public float lifeTime { get; init; } = 1.5f;

    protected override void OnWake() => _look = Get<Flourish>();

    protected override void OnEnable() => _left = lifeTime;

    /// <summary>On a unit that leaves it is over at once: the unit comes again.</summary>
    protected override void OnDisable() => Pools.Game.Despawn(Object);

    protected override void OnUpdate()
    {
        // One that plays slowly, behind a heavy weapon, is there for longer.
        if ((_left -= Clock.Delta * _look.Speed) <= 0)
            Pools.Game.Despawn(Object);
    }
}
