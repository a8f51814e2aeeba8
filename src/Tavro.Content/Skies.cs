using System.Numerics;
using Tavro.Engine.Rendering;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content;

/// <summary>The light of the game's days. The sun always comes from the left, so shadows fall to the right; at night it is the moon, from the right.</summary>
public static class Skies
{
    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    public static readonly Sky Day = new(V(-0.8f, 1, 0.22f), V(0.90f, 0.75f, 0.52f), V(0.29f, 0.35f, 0.46f), V(0.29f, 0.25f, 0.21f),
        Hex(0xCDEFF0), Hex(0x6FD6C6), Hex(0x2F8DB8), Lamps: 0, Wet: 0, V(0.010f, 0.006f, 0.028f), V(1.03f, 1.01f, 0.98f), 1.06f, 0.22f);

    public static readonly Sky Dusk = new(V(-1, 0.62f, 0.2f), V(1.08f, 0.50f, 0.24f), V(0.25f, 0.22f, 0.42f), V(0.24f, 0.15f, 0.19f),
        Hex(0xF0A98C), Hex(0xA9A6D6), Hex(0x5F62B4), Lamps: 0.55f, Wet: 0, V(0.035f, 0.010f, 0.055f), V(1.05f, 0.98f, 0.93f), 1.06f, 0.35f);

    public static readonly Sky Night = new(V(0.45f, 1, 0.35f), V(0.10f, 0.16f, 0.31f), V(0.065f, 0.095f, 0.21f), V(0.04f, 0.045f, 0.095f),
        Hex(0x1E2A55), Hex(0x4A86A8), Hex(0x27477F), Lamps: 1.3f, Wet: 0, V(0.012f, 0.016f, 0.05f), V(1.02f, 1, 1.04f), 1.05f, 0.6f);

    public static readonly Sky Rain = new(V(-0.3f, 1, 0.3f), V(0.26f, 0.29f, 0.32f), V(0.37f, 0.43f, 0.50f), V(0.20f, 0.21f, 0.23f),
        Hex(0x9DB4BE), Hex(0x79B5B3), Hex(0x4A7C97), Lamps: 0.35f, Wet: 1, V(0.015f, 0.025f, 0.045f), V(0.98f, 1, 1.02f), 0.93f, 0.25f);

    public static readonly Sky Dawn = Sky.Mix(Dusk, Day, 0.42f) with { SunFrom = V(-1, 0.5f, 0.35f), Fog = Hex(0xF2C9C0), Lamps = 0.3f };

    /// <summary>The sun stands higher, and the shadows are short.</summary>
    public static readonly Sky Noon = Day with { SunFrom = V(-0.45f, 1, 0.2f), Sun = V(0.96f, 0.82f, 0.60f), Bloom = 0.26f };
}
