using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Sends an effect back to its pool when its time is up. Shown again before that, it begins anew.</summary>
public sealed class TavroEffectAutoDestroy : TavroBehaviour
{
    private float _left;

    public float lifeTime { get; init; } = 1.5f;

    protected override void OnEnable() => _left = lifeTime;

    protected override void OnUpdate()
    {
        if ((_left -= Clock.Delta) <= 0)
            Pools.Game.Despawn(Object);
    }
}
