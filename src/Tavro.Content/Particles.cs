/*
 * Describes how the game's particles look and gives its short effects their names. The public
 * looks can be used directly; the private ones, and the small methods that make a look from a
 * colour, count or speed, serve only Define. Define hands TavroVFXResources one or more layers for
 * each name, so it has to run before an effect is asked for by name. Variants are made using with,
 * which copies a look and leaves the shared one as it was.
 */
using System.Numerics;
using Tavro.Content.Fighting;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content;

/// <summary>The looks of the game's particles.</summary>
public static class Particles
{
    /// <summary>
    /// With 2.5 a second and a life of about 4.25 seconds, some ten petals are in the air at once.
    /// The weak pull of .12 lets them drift rather than drop.
    /// </summary>
    public static readonly ParticleLook Petals = new()
    {
        Shape = ParticleShape.Leaf, PerSecond = 2.5f, Loops = true, Life = (3.5f, 5), Speed = (0.2f, 0.5f), Direction = new(0.8f, -0.5f, 0.4f), Spread = 30,
        Gravity = new(0.05f, -0.12f, 0.02f), Room = new(2.4f, 0.8f, 2.4f), Size = 0.09f, SizeAtEnd = 0.09f, Colour = Ink.BlossomSun, Alpha = 0.95f,
    };

    /// <summary>Over what is ripe.</summary>
    public static readonly ParticleLook Glints = new()
    {
        PerSecond = 0.7f, Duration = 60, Loops = true, Life = (0.7f, 1.1f), Speed = (0.05f, 0.2f), Room = new(0.7f, 0.5f, 0.7f),
        Size = 0.02f, SizeAtEnd = 0.11f, Colour = new(1, 0.93f, 0.6f), Alpha = 0.9f, Shines = true,
    };

    /// <summary>
    /// Lives of half a second or less on average, at seven a second, keep about three in sight.
    /// They hardly change size, so they seem to dart about and not to fade away like dust.
    /// </summary>
    public static readonly ParticleLook Bees = new()
    {
        PerSecond = 7, Duration = 60, Loops = true, Life = (0.3f, 0.6f), Speed = (0.2f, 0.7f), Spread = 85,
        Room = new(0.3f, 0.25f, 0.3f), Size = 0.06f, SizeAtEnd = 0.05f, Colour = Ink.Hex(0xD98A10), Alpha = 1,
    };

    /// <summary>From what has wilted.</summary>
    public static readonly ParticleLook Withers = new()
    {
        Shape = ParticleShape.Leaf, PerSecond = 0.25f, Duration = 60, Loops = true, Life = (0.9f, 1.4f), Speed = (0.1f, 0.3f),
        Gravity = new(0, -0.7f, 0), Room = new(0.5f, 0.2f, 0.5f), Size = 0.07f, SizeAtEnd = 0.06f, Colour = new(0.6f, 0.45f, 0.25f), Alpha = 0.9f,
    };

    /// <summary>
    /// One burst of six that swells to more than twice its size. Many effects in Define use it as
    /// it is or copy it, so a change here shows in all of them, from planting to the arrival of a
    /// boss.
    /// </summary>
    public static readonly ParticleLook Dust = new()
    {
        AtOnce = 6, Duration = 0.1f, Life = (0.3f, 0.5f), Speed = (0.5f, 1.2f), Spread = 80, Size = 0.1f, SizeAtEnd = 0.26f, Colour = Ink.Sand, Alpha = 0.5f,
    };

    /// <summary>
    /// speed is the fastest a drop may be and half of it the slowest: 1.7 gives .85 to 1.7.
    /// </summary>
    private static ParticleLook Drops(int count, float speed) => new()
    {
        AtOnce = count, Duration = 0.1f, Life = (0.25f, 0.5f), Speed = (speed * 0.5f, speed), Spread = 55,
        Gravity = new(0, -9, 0), Size = 0.07f, SizeAtEnd = 0.04f, Colour = new(0.55f, 0.85f, 1), Alpha = 0.9f,
    };

    /// <summary>From the rose of a can, in an arc onto the bed before it.</summary>
    private static readonly ParticleLook Shower = new()
    {
        Shape = ParticleShape.Spark, PerSecond = 110, Duration = 0.55f, Life = (0.34f, 0.46f), Speed = (1.5f, 3.1f),
        Direction = new(0, 0.45f, 1), Spread = 15, Gravity = new(0, -9, 0), Room = new(0.14f, 0.04f, 0.05f),
        Size = 0.045f, SizeAtEnd = 0.05f, Colour = new(0.55f, 0.83f, 0.98f), Alpha = 0.85f,
    };

    /// <summary>
    /// They have no speed and their room has no height, so they stay flat where they appear and
    /// only widen. Two come at once and 16 a second for .35 seconds add five or six more.
    /// </summary>
    private static readonly ParticleLook Rings = new()
    {
        Shape = ParticleShape.Ring, PerSecond = 16, AtOnce = 2, Duration = 0.35f, Life = (0.3f, 0.55f), Speed = (0, 0),
        Room = new(0.75f, 0, 0.75f), Size = 0.03f, SizeAtEnd = 0.2f, Colour = new(0.8f, 0.94f, 1), Alpha = 0.8f,
    };

    /// <summary>Lumps of earth that the hoe throws up.</summary>
    private static readonly ParticleLook Clods = new()
    {
        Shape = ParticleShape.Leaf, AtOnce = 11, Duration = 0.1f, Life = (0.35f, 0.6f), Speed = (1.3f, 2.9f), Spread = 48,
        Gravity = new(0, -9, 0), Room = new(0.4f, 0, 0.4f), Size = 0.075f, SizeAtEnd = 0.055f, Colour = Ink.Soil * 0.75f, Alpha = 1,
    };

    /// <summary>
    /// A spread of 180 sends them to all sides. Gravity points upwards here, so they rise a little
    /// while they shrink.
    /// </summary>
    private static ParticleLook Sparks(Vector3 colour, int count) => new()
    {
        Shape = ParticleShape.Spark, AtOnce = count, Duration = 0.1f, Life = (0.4f, 0.9f), Speed = (0.8f, 2.4f),
        Spread = 180, Gravity = new(0, 0.6f, 0), Size = 0.12f, SizeAtEnd = 0.02f, Colour = colour, Shines = true,
    };

    /// <summary>
    /// Pulled down by 5 where drops and clods have 9, so they come down more slowly.
    /// </summary>
    private static ParticleLook Leaves(Vector3 colour, int count) => new()
    {
        Shape = ParticleShape.Leaf, AtOnce = count, Duration = 0.1f, Life = (0.5f, 0.9f), Speed = (1.2f, 2.6f),
        Spread = 60, Gravity = new(0, -5, 0), Size = 0.1f, SizeAtEnd = 0.08f, Colour = colour, Alpha = 1,
    };

    /// <summary>The game's short effects, by the names under which it plays them.</summary>
    public static void Define()
    {
        // The names are the keys by which effects are found, so renaming one means renaming it
        // wherever it is played.
        TavroVFXResources.Define("dust", Dust);
        TavroVFXResources.Define("plant", Leaves(Ink.LeafSun, 5), Dust);
        TavroVFXResources.Define("harvest", Leaves(Ink.LeafSun, 9), Sparks(Ink.Gold, 5));
        // The clods fly and fall; the dust is a copy in the colour of earth, larger, longer lived
        // and fainter than the shared one, and stays behind them as a haze.
        TavroVFXResources.Define(
            "till", Clods,
            Dust with { Colour = Ink.Mix(Ink.Soil, Ink.Path, 0.5f), AtOnce = 8, Size = 0.14f, SizeAtEnd = 0.42f, Life = (0.4f, 0.8f), Alpha = 0.42f });
        // The drops jump up while the rings spread flat beneath them.
        TavroVFXResources.Define("splash", Drops(7, 1.7f), Rings);
        // Two layers of one stream. 110 sparks a second for .55 seconds make about 60, and the
        // copy adds some 22 white puffs. The copy keeps direction, gravity and duration, so both
        // follow the same arc; change those in Shower and both move.
        TavroVFXResources.Define(
            "pour", Shower,
            Shower with { Shape = ParticleShape.Puff, PerSecond = 40, Size = 0.042f, SizeAtEnd = 0.03f, Colour = Vector3.One, Speed = (1.7f, 3.3f) });
        // The same drops as in the splash, but a single one, at .3 at most, so it just falls.
        TavroVFXResources.Define("drip", Drops(1, 0.3f));
        TavroVFXResources.Define("appear", Sparks(new(0.6f, 0.95f, 1), 22), Dust);
        TavroVFXResources.Define("appear_dummy", Leaves(Ink.Gold, 9), Dust);
        TavroVFXResources.Define("appear_monster", Sparks(new(0.86f, 0.6f, 1), 16), Dust with { Colour = new(0.62f, 0.5f, 0.74f) });
        // Two colours of sparks make 60 in all, against 16 for a common monster, and the dust
        // grows to 1.4 instead of .26.
        TavroVFXResources.Define(
            "appear_boss", Sparks(new(1, 0.62f, 0.5f), 36), Sparks(new(0.86f, 0.6f, 1), 24),
            Dust with { Colour = new(0.5f, 0.4f, 0.6f), AtOnce = 22, Size = 0.4f, SizeAtEnd = 1.4f });
        // The draught wakes up in its ring, and then it is with everybody.
        TavroVFXResources.Define(
            "teleporterStart", new Stain(1.1f) { Inks = Tones.Wind, Life = 1.7f, Alpha = 0.5f, Shines = true },
            new Ring(0.3f, 2.6f, 0.7f) { Inks = Tones.Wind, Life = 0.6f, Times = 4, Every = 0.35f },
            new Swirl(5, 1, 2.2f) { Inks = Tones.Wind, At = 0.2f, Life = 1.6f, Top = 1.5f, Spin = 1.4f, Width = 0.26f },
            new Bits(5, Symbol.Leaf, 0.17f)
            {
                Inks = Tones.Health, Life = 0.9f, Times = 6, Every = 0.22f, From = 0.7f, Out = 0.8f, Up = 2.4f, Gravity = 1, Orbit = 260,
            });
        // The times fit together. The fifth ring starts at 1.6 and is gone at 2.1, just when the
        // flash begins; flash and swirl then both end at 2.4. The last leaves start at 1.8 and
        // stay until 2.7. Whoever changes one length must move the others too.
        TavroVFXResources.Define(
            "teleporterWarp", new Swirl(6, 0.62f, 2.6f) { Inks = Tones.Wind, Life = 2.4f, Top = 1.9f, Spin = 2.3f, Reach = 240, Width = 0.3f },
            new Ring(0.4f, 1.7f, 0.5f) { Inks = Tones.Wind, Life = 0.5f, Times = 5, Every = 0.4f },
            new Bits(4, Symbol.Leaf, 0.16f)
            {
                Inks = Tones.Health, Life = 0.9f, Times = 10, Every = 0.2f, From = 0.5f, Out = 0.7f, Up = 3, Gravity = 1, Orbit = 320,
            },
            new Flash(0.9f, 10) { Inks = Tones.Wind, At = 2.1f, Life = 0.3f, Place = new(0, 2.4f, 0) });
        // This and the four that follow are one burst of sparks each, told apart by colour and
        // number alone.
        TavroVFXResources.Define("poison", Sparks(new(0.55f, 0.85f, 0.3f), 6));
        TavroVFXResources.Define("burn", Sparks(new(1, 0.55f, 0.2f), 8));
        TavroVFXResources.Define("stun", Sparks(new(1, 0.88f, 0.35f), 8));
        TavroVFXResources.Define("slow", Sparks(new(0.6f, 0.66f, 0.8f), 6));
        TavroVFXResources.Define("frozen", Sparks(new(0.75f, 0.92f, 1), 14));
        TavroVFXResources.Define("chips", Leaves(Ink.WoodPale, 8), Leaves(Ink.LeafSun, 4));
        // Must come before "stones", which looks it up by name.
        TavroVFXResources.Define("pebble", Dust with { AtOnce = 3, Size = 0.06f, SizeAtEnd = 0.2f });
        // Find runs right here, while the names are being defined, and not when the effect is
        // played. The second layer borrows the fall and spread of leaves, but its shape is changed
        // to sparks in the colour of rock.
        TavroVFXResources.Define(
            "stones", new TavroVFXData { vfx = TavroVFXResources.Find("pebble") }, Leaves(Ink.Rock, 7) with { Shape = ParticleShape.Spark }, Dust);
        TavroVFXResources.Define("sparkle", Sparks(Ink.Gold, 20));
    }
}
