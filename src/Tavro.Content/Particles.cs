using Tavro.Content.Models;
using Tavro.Engine.Rendering;

namespace Tavro.Content;

/// <summary>The looks of the game's particles.</summary>
public static class Particles
{
    public static readonly ParticleLook Petals = new()
    {
        Shape = ParticleShape.Leaf, PerSecond = 2.5f, Loops = true, Life = (3.5f, 5), Speed = (0.2f, 0.5f), Direction = new(0.8f, -0.5f, 0.4f), Spread = 30,
        Gravity = new(0.05f, -0.12f, 0.02f), Room = new(2.4f, 0.8f, 2.4f), Size = 0.09f, SizeAtEnd = 0.09f, Colour = Ink.BlossomSun, Alpha = 0.95f,
    };

    public static readonly ParticleLook Dust = new()
    {
        AtOnce = 6, Duration = 0.1f, Life = (0.3f, 0.5f), Speed = (0.5f, 1.2f), Spread = 80, Size = 0.1f, SizeAtEnd = 0.26f, Colour = Ink.Sand, Alpha = 0.5f,
    };
}
