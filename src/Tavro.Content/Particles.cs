using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content;

/// <summary>The looks of the game's particles.</summary>
public static class Particles
{
    public static readonly ParticleLook Petals = new()
    {
        Shape = ParticleShape.Leaf, PerSecond = 2.5f, Loops = true, Life = (3.5f, 5), Speed = (0.2f, 0.5f), Direction = new(0.8f, -0.5f, 0.4f), Spread = 30,
        Gravity = new(0.05f, -0.12f, 0.02f), Room = new(2.4f, 0.8f, 2.4f), Size = 0.09f, SizeAtEnd = 0.09f, Colour = Ink.BlossomSun, Alpha = 0.95f,
    };

    /// <summary>Over what is ripe.</summary>
    public static readonly ParticleLook Glints = new()
    {
        PerSecond = 0.7f, Duration = 60, Loops = true, Life = (0.7f, 1.1f), Speed = (0.05f, 0.2f), Room = new(0.7f, 0.5f, 0.7f), Size = 0.02f, SizeAtEnd = 0.11f, Colour = new(1, 0.93f, 0.6f), Alpha = 0.9f, Shines = true,
    };

    /// <summary>From what has wilted.</summary>
    public static readonly ParticleLook Withers = new()
    {
        Shape = ParticleShape.Leaf, PerSecond = 0.25f, Duration = 60, Loops = true, Life = (0.9f, 1.4f), Speed = (0.1f, 0.3f), Gravity = new(0, -0.7f, 0), Room = new(0.5f, 0.2f, 0.5f), Size = 0.07f, SizeAtEnd = 0.06f, Colour = new(0.6f, 0.45f, 0.25f), Alpha = 0.9f,
    };

    public static readonly ParticleLook Dust = new()
    {
        AtOnce = 6, Duration = 0.1f, Life = (0.3f, 0.5f), Speed = (0.5f, 1.2f), Spread = 80, Size = 0.1f, SizeAtEnd = 0.26f, Colour = Ink.Sand, Alpha = 0.5f,
    };

    private static ParticleLook Drops(int count, float speed) => new()
    {
        AtOnce = count, Duration = 0.1f, Life = (0.25f, 0.5f), Speed = (speed * 0.5f, speed), Spread = 55, Gravity = new(0, -9, 0), Size = 0.07f, SizeAtEnd = 0.04f, Colour = new(0.55f, 0.85f, 1), Alpha = 0.9f,
    };

    private static ParticleLook Sparks(Vector3 colour, int count) => new()
    {
        Shape = ParticleShape.Spark, AtOnce = count, Duration = 0.1f, Life = (0.4f, 0.9f), Speed = (0.8f, 2.4f), Spread = 180, Gravity = new(0, 0.6f, 0), Size = 0.12f, SizeAtEnd = 0.02f, Colour = colour, Shines = true,
    };

    private static ParticleLook Leaves(Vector3 colour, int count) => new()
    {
        Shape = ParticleShape.Leaf, AtOnce = count, Duration = 0.1f, Life = (0.5f, 0.9f), Speed = (1.2f, 2.6f), Spread = 60, Gravity = new(0, -5, 0), Size = 0.1f, SizeAtEnd = 0.08f, Colour = colour, Alpha = 1,
    };

    /// <summary>The game's short effects, by the names under which it plays them.</summary>
    public static void Define()
    {
        TavroVFX.Define("dust", Dust);
        TavroVFX.Define("plant", Leaves(Ink.LeafSun, 5), Dust);
        TavroVFX.Define("harvest", Leaves(Ink.LeafSun, 9), Sparks(Ink.Gold, 5));
        TavroVFX.Define("splash", Drops(9, 2.2f));
        TavroVFX.Define("pour", Drops(14, 1.4f) with { Duration = 0.45f, AtOnce = 4, PerSecond = 34, Direction = new(0, 0.3f, 0), Spread = 30 });
        TavroVFX.Define("drip", Drops(1, 0.3f));
        TavroVFX.Define("appear", Sparks(new(0.6f, 0.95f, 1), 22), Dust);
        TavroVFX.Define("poison", Sparks(new(0.55f, 0.85f, 0.3f), 6));
        TavroVFX.Define("burn", Sparks(new(1, 0.55f, 0.2f), 8));
        TavroVFX.Define("frozen", Sparks(new(0.75f, 0.92f, 1), 14));
        TavroVFX.Define("chips", Leaves(Ink.WoodPale, 8), Leaves(Ink.LeafSun, 4));
        TavroVFX.Define("stones", Leaves(Ink.Rock, 7) with { Shape = ParticleShape.Spark }, Dust);
        TavroVFX.Define("straw", Leaves(Ink.Gold, 7));
        TavroVFX.Define("sparkle", Sparks(Ink.Gold, 20));
    }
}
