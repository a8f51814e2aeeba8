using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Sends an effect back to its pool when its time is up. Shown again before that, it begins anew.</summary>
public sealed class TavroEffectAutoDestroy : TavroBehaviour
{
    private readonly Routine _life = new();

    public float lifeTime { get; init; } = 1.5f;

    protected override void OnEnable() => _life.Start(IELive(), this);

    private IEnumerator<Wait> IELive()
    {
        yield return Wait.Seconds(lifeTime);
        Pools.Game.Despawn(Object);
    }
}
