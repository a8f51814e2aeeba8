/*
 * Tests how exposure follows the light of the sky over time. Look feeds one EyeAdaptation a steady
 * light in steps of a sixtieth of a second and returns the exposure it ends with. The eyes keep
 * their state between calls, so each value depends on the looks before it.
 */
using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Engine.Tests;

public class EyeAdaptationTests
{
    private static Sky Sky(float light) => new(Vector3.UnitY, new(light), default, default, default, default, default, 0, 0, default, Vector3.One, 1, 0);

    private static float Look(EyeAdaptation eyes, float light, float seconds, float lamps = 0)
    {
        for (float time = 0; time < seconds; time += 1 / 60f)
            eyes.Look(Sky(light), lamps, 1 / 60f);
        return eyes.Exposure;
    }

    [Fact]
    public void Daylight_dazzles_whoever_comes_out_of_the_dark_until_he_is_used_to_it()
    {
        var eyes = new EyeAdaptation();
        // The order is the test: 5 s of dark, a moment of daylight, 8 s to get used to it, a
        // moment of dark again. Exposure first overshoots 1, settles at 1, then falls below it.
        float dark = Look(eyes, 0.3f, 5), dazzled = Look(eyes, 1.2f, 0.4f), used = Look(eyes, 1.2f, 8), blind = Look(eyes, 0.3f, 0.4f);
        Assert.InRange(dark, 1.05f, 1.25f);
        Assert.InRange(dazzled, 1.15f, 1.6f);
        Assert.Equal(1, used, 0.02f);
        Assert.InRange(blind, 0.6f, 0.9f);
        Assert.Equal(dark, Look(eyes, 0.3f, 15), 0.01f);
        eyes.Close();
        Assert.Equal(1, eyes.Exposure);
    }

    [Fact]
    public void Neither_lightning_nor_a_lamp_makes_the_picture_jump()
    {
        var eyes = new EyeAdaptation();
        float before = Look(eyes, 0.3f, 2);
        for (int i = 0; i < 120; i++)
        {
            // 0.01 s is shorter than a step, so each call looks exactly once. The flash lasts 5
            // looks, 21 to 25, and the lamp is on from 61; no single look may shift exposure by
            // more than 0.05.
            float now = Look(eyes, i is > 20 and < 26 ? 1.5f : 0.3f, 0.01f, lamps: i > 60 ? 0.8f : 0);
            Assert.InRange(now - before, -0.05f, 0.05f);
            before = now;
        }
    }
}
