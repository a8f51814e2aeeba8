using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The clouds of an effect, played as one.</summary>
public sealed class TavroBurstParticleSystems : TavroBehaviour
{
    private Emitter[] _particleSystems = [];

    protected override void OnWake() => _particleSystems = [.. Object.Components.OfType<Emitter>()];

    public void PlayParticles() => Array.ForEach(_particleSystems, static system => system.Play());
    public void PauseParticles() => Array.ForEach(_particleSystems, static system => system.Pause());
    public void StopParticles() => Array.ForEach(_particleSystems, static system => system.Stop());
    public void ClearParticles() => Array.ForEach(_particleSystems, static system => system.Clear());

    /// <summary>1 is as they were made.</summary>
    public void SetPlaybackSpeed(float speed)
    {
        foreach (var system in _particleSystems)
            system.SpeedScale = speed;
    }

    /// <summary>Something of it is still to be seen, or to come.</summary>
    public bool IsAlive() => Array.Exists(_particleSystems, static system => system.IsAlive);

    /// <param name="checkAll">Each of them, not only the first.</param>
    public bool IsPlaying(bool checkAll) => _particleSystems.Length > 0 && (checkAll ? Array.TrueForAll(_particleSystems, static system => system.IsPlaying) : _particleSystems[0].IsPlaying);

    public int GetParticleCount() => _particleSystems.Sum(static system => system.Count);
}
