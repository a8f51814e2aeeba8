using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The clouds of an effect, played as one.</summary>
public sealed class TavroBurstParticleSystems : TavroBehaviour
{
    private Emitter[] _particleSystems = [];

    protected override void OnWake() => _particleSystems = [.. Object.Components.OfType<Emitter>()];

    /// <summary>Begins, or goes on after a pause.</summary>
    public void PlayParticles() => Array.ForEach(_particleSystems, static system => system.Play());
    public void PauseParticles() => Array.ForEach(_particleSystems, static system => system.Pause());

    /// <summary>Nothing more comes; what flies comes to its end.</summary>
    public void StopParticles() => Array.ForEach(_particleSystems, static system => system.Stop());
    public void ClearParticles() => Array.ForEach(_particleSystems, static system => system.Clear());

    /// <summary>Begins their time anew; what is in the air flies on.</summary>
    public void ResetParticles() => Array.ForEach(_particleSystems, static system => system.Rewind());

    /// <summary>Lets them begin again when they are over, or not, until the object is switched off.</summary>
    public void SetLoop(bool loop)
    {
        foreach (var system in _particleSystems)
            system.Loops = loop;
    }

    /// <summary>1 is as they were made.</summary>
    public void SetPlaybackSpeed(float speed)
    {
        foreach (var system in _particleSystems)
            system.SpeedScale = speed;
    }

    /// <summary>As if so many seconds had passed.</summary>
    public void SimulateParticles(float time, bool reset)
    {
        foreach (var system in _particleSystems)
            system.Simulate(time, reset);
    }

    /// <summary>Something of it is still to be seen, or to come.</summary>
    public bool IsAlive() => Array.Exists(_particleSystems, static system => system.IsAlive);

    /// <param name="checkAll">Each of them, not only the first.</param>
    public bool IsPlaying(bool checkAll) =>
        _particleSystems.Length > 0 && (checkAll ? Array.TrueForAll(_particleSystems, static system => system.IsPlaying) : _particleSystems[0].IsPlaying);

    public int GetParticleCount() => _particleSystems.Sum(static system => system.Count);
}
