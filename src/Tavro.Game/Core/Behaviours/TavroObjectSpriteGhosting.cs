using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Leaves copies behind where something was.</summary>
public sealed class TavroObjectSpriteGhosting : TavroBehaviour
{
    private float _elapsed;

    public required Template ghostObject { get; init; }
    public SceneObject? target { get => field.Live(); init; }
    public float animDelay { get; init; } = 0.2f;

    /// <summary>Makes a ghost look as its target does now.</summary>
    public Action<SceneObject>? Dress { get; init; }

    protected override void OnLateUpdate()
    {
        _elapsed += Clock.Delta;
        if (_elapsed < animDelay || target is not { } original)
            return;
        _elapsed = 0;
        var ghost = Pools.Game.SpawnLike(ghostObject, original);
        Dress?.Invoke(ghost);
    }
}
