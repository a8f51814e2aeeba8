using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The clouds of an effect, played as one.</summary>
public sealed class TavroBurstParticleSystems : TavroBehaviour
{
    private Emitter[] _particleSystems = [];

    protected override void OnWake() => _particleSystems = [.. Object.Components.OfType<Emitter>()];

    /// <summary>1 is as they were made.</summary>
    public void SetPlaybackSpeed(float speed)
    {
        foreach (var system in _particleSystems)
            system.SpeedScale = speed;
    }
}
