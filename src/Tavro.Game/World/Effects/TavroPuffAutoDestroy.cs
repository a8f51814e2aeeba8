namespace Tavro.Game;

/// <summary>Sends an effect back to its pool when the last of its particles is gone, however fast it plays.</summary>
public sealed class TavroPuffAutoDestroy : TavroBehaviour
{
    private const float LooksEvery = 0.5f;

    private float _untilLook;

    protected override void OnEnable() => _untilLook = LooksEvery;

    protected override void OnUpdate()
    {
        if ((_untilLook -= Clock.Delta) > 0)
            return;
        _untilLook = LooksEvery;
        if (Find<TavroBurstParticleSystems>()?.IsAlive() == false)
            Pools.Game.Despawn(Object);
    }
}
