namespace Tavro.Game;

/// <summary>Sends an effect back to its pool a while after it was switched on: what belonged to it has faded by then.</summary>
public sealed class TavroAutoDespawner : TavroBehaviour
{
    private float _left;

    public float destroyTime { get; init; } = 2;

    protected override void OnEnable() => _left = destroyTime;

    /// <summary>
    /// Whoever takes the effect out of the pool next is not done with it yet. What still fades on a unit that leaves goes back at once: the unit comes again.
    /// </summary>
    protected override void OnDisable()
    {
        Enabled = false;
        Pools.Game.Despawn(Object);
    }

    protected override void OnUpdate()
    {
        if ((_left -= Clock.Delta) <= 0)
            Pools.Game.Despawn(Object);
    }
}
