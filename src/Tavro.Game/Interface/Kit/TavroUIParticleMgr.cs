using System.Numerics;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Small signs that fly up and fade around something on the screen. They are made once, and used again.</summary>
/// <param name="icon">What they look like.</param>
public sealed class TavroUIParticleMgr(string icon) : Widget
{
    private float _spawnElapsed;
    private int _spawned;

    public bool IsPlaying { get; set; }
    public (float Least, float Most) lifeTime { get; init; } = (0.5f, 1);
    public (float Least, float Most) size { get; init; } = (14, 26);
    public (float Least, float Most) speed { get; init; } = (20, 60);

    /// <summary>They begin so far around its middle at most.</summary>
    public Vector2 randomSpawnRange { get; init; } = new(40);
    public float spawnDelay { get; init; } = 0.1f;

    protected override void OnUpdate(float seconds)
    {
        if (!IsPlaying || (_spawnElapsed -= seconds) > 0)
            return;
        _spawnElapsed = spawnDelay;
        Spawn();
    }

    private void Spawn()
    {
        int number = ++_spawned;
        TavroUIParticle? particle = null;
        for (int i = 0; i < Children.Count && particle == null; i++)
            particle = Children[i] is TavroUIParticle { Active: false } idle ? idle : null;
        if (particle == null)
            Children.Add(particle = new(icon) { At = At.Center });
        Vector2 way = new(Chance(1) * 2 - 1, Chance(2) * 2 - 1);
        particle.Begin(way * randomSpawnRange, new(way.X * speed.Least, -Between(speed, 3)), Between(size, 4), Between(lifeTime, 5));

        // Not the game's own dice: a picture must not change its course.
        float Chance(int which) => Noise.Hash(number, which);
        float Between((float Least, float Most) range, int which) => float.Lerp(range.Least, range.Most, Chance(which));
    }
}
