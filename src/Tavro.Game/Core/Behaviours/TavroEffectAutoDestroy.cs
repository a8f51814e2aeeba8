using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Sends an effect back to its pool when its time is up and nothing of it is in the air. Shown again before that, it begins anew.</summary>
public sealed class TavroEffectAutoDestroy : TavroBehaviour
{
    private Flourish? _look;
    private float _left;

    public float lifeTime { get; init; } = 1.5f;

    protected override void OnWake() => _look = Find<Flourish>();

    protected override void OnEnable() => _left = lifeTime;

    protected override void OnUpdate()
    {
        // One that plays slowly, behind a heavy weapon, is there for longer.
        if ((_left -= Clock.Delta * (_look?.Speed ?? 1)) <= 0 && Find<TavroBurstParticleSystems>()?.IsAlive() != true)
            Pools.Game.Despawn(Object);
    }
}
