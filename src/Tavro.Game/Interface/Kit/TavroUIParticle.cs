/*
 * Flies straight at a steady speed, then turns itself inactive, which is how TavroUIParticleMgr
 * finds it for its next Begin.
 */
using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>One of many that a <see cref="TavroUIParticleMgr"/> sends out.</summary>
public sealed class TavroUIParticle(string icon) : IconView(icon, 0)
{
    private Vector2 _direction;
    private float _lifeTime, _lifeElapsed;

    internal void Begin(Vector2 place, Vector2 direction, float size, float lifeTime)
    {
        Pos = place;
        _direction = direction;
        Size = new(size);
        _lifeTime = lifeTime;
        _lifeElapsed = 0;
        Active = true;
    }

    protected override void OnUpdate(float seconds)
    {
        _lifeElapsed += seconds;
        Pos += _direction * seconds;
        // Half a sine wave: with a life of 0.8, alpha is 0 at the start, 1 at 0.4 and 0 at 0.8.
        // The cap keeps a late step from going negative.
        Alpha = MathF.Sin(MathF.Min(1, _lifeElapsed / _lifeTime) * MathF.PI);
        Active = _lifeElapsed < _lifeTime;
    }
}
