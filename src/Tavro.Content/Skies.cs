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

    public static readonly Sky Dusk = new(V(-1, 0.62f, 0.2f), V(1.04f, 0.58f, 0.27f), V(0.25f, 0.22f, 0.42f), V(0.24f, 0.15f, 0.19f),
        Hex(0xF0A98C), Hex(0xA9A6D6), Hex(0x5F62B4), Lamps: 0.55f, Wet: 0, V(0.035f, 0.010f, 0.055f), V(1.05f, 0.98f, 0.93f), 1.06f, 0.35f);

    public static readonly Sky Night = new(V(0.45f, 1, 0.35f), V(0.10f, 0.16f, 0.31f), V(0.065f, 0.095f, 0.21f), V(0.04f, 0.045f, 0.095f),
        Hex(0x1E2A55), Hex(0x4A86A8), Hex(0x27477F), Lamps: 1.3f, Wet: 0, V(0.012f, 0.016f, 0.05f), V(1.02f, 1, 1.04f), 1.05f, 0.6f);

    public static readonly Sky Rain = new(V(-0.3f, 1, 0.3f), V(0.26f, 0.29f, 0.32f), V(0.37f, 0.43f, 0.50f), V(0.20f, 0.21f, 0.23f),
        Hex(0x9DB4BE), Hex(0x79B5B3), Hex(0x4A7C97), Lamps: 0.35f, Wet: 1, V(0.015f, 0.025f, 0.045f), V(0.98f, 1, 1.02f), 0.93f, 0.25f);

    public static readonly Sky Dawn = Sky.Mix(Dusk, Day, 0.42f) with { SunFrom = V(-1, 0.5f, 0.35f), Fog = Hex(0xF2C9C0), Lamps = 0.3f };

    /// <summary>In a house there is no sun: a soft light from above, what comes in at the windows, and lamps that burn all day.</summary>
    public static readonly Sky RoomDay = Day with
    {
        SunFrom = V(-0.12f, 1, 0.2f), Sun = V(0.38f, 0.34f, 0.28f), Zenith = V(0.5f, 0.48f, 0.47f),
        Bounce = V(0.4f, 0.32f, 0.25f), Lamps = 0.34f, Fog = Hex(0x2A2436), Bloom = 0.25f,
    };

    public static readonly Sky RoomDusk = RoomDay with
    {
        Sun = V(0.26f, 0.16f, 0.11f), Zenith = V(0.31f, 0.24f, 0.28f), Bounce = V(0.27f, 0.17f, 0.15f), Lamps = 0.75f, Lift = Dusk.Lift, Gain = Dusk.Gain,
    };

    public static readonly Sky RoomNight = RoomDay with
    {
        Sun = V(0.07f, 0.07f, 0.11f), Zenith = V(0.12f, 0.11f, 0.17f), Bounce = V(0.11f, 0.08f, 0.09f),
        Lamps = 1.15f, Lift = V(0.02f, 0.012f, 0.04f), Bloom = 0.4f,
    };

    /// <summary>The sun stands higher, and the shadows are short.</summary>
    public static readonly Sky Noon = Day with { SunFrom = V(-0.45f, 1, 0.2f), Sun = V(0.96f, 0.82f, 0.60f), Bloom = 0.26f };

    /// <summary>Snow clouds: no puddles, and soft light from everywhere.</summary>
    public static readonly Sky Snow = Rain with
    {
        Sun = V(0.30f, 0.33f, 0.38f), Zenith = V(0.42f, 0.48f, 0.58f), Fog = Hex(0xB9C9DA), Lamps = 0.55f, Wet = 0.6f,
    };

    /// <summary>One sees as far as the next lamp, and that one is lit.</summary>
    public static readonly Sky Misty = Rain with
    {
        Sun = V(0.24f, 0.25f, 0.25f), Zenith = V(0.44f, 0.48f, 0.5f), Bounce = V(0.26f, 0.27f, 0.27f), Fog = Hex(0xCBD6D4),
        Lamps = 0.6f, Wet = 0, Lift = V(0.045f, 0.05f, 0.055f), Saturation = 0.78f, Bloom = 0.5f, Haze = 1,
    };

    /// <summary>The light of a red moon, which is embarrassed.</summary>
    public static Sky RedMoon(Sky hour) => hour.Lamps < 0.9f ? hour : hour with
    {
        Sun = V(0.34f, 0.12f, 0.10f), Zenith = hour.Zenith * V(1.7f, 0.75f, 0.8f), Fog = Mix(hour.Fog, Hex(0x5A2030), 0.6f),
        Shallow = Mix(hour.Shallow, Hex(0xA0505A), 0.4f), Deep = Mix(hour.Deep, Hex(0x5A2440), 0.5f),
    };

    /// <summary>The light of a full moon. One could read by it.</summary>
    public static Sky WhiteMoon(Sky hour) => hour.Lamps < 0.9f ? hour : hour with
    {
        Sun = V(0.34f, 0.44f, 0.66f), Zenith = hour.Zenith * 1.35f,
        Fog = Mix(hour.Fog, Hex(0x5F7FC0), 0.35f), Shallow = Mix(hour.Shallow, Hex(0x9CC8E8), 0.35f),
    };

    /// <summary>Deep winter at any hour: a white sun, blue shadows, and a haze that is nearly snow.</summary>
    public static Sky Winter(Sky hour) => hour with
    {
        Sun = hour.Sun * V(0.86f, 0.90f, 1.0f), Zenith = hour.Zenith * V(0.86f, 0.96f, 1.16f), Bounce = hour.Bounce * V(0.72f, 0.82f, 1.05f),
        Fog = Mix(hour.Fog, Hex(0xC4CFF2) * hour.Fog.Y * 1.1f, 0.5f), Shallow = hour.Shallow * V(1, 1.02f, 1.08f),
        Lamps = MathF.Max(hour.Lamps * 0.66f, 0.22f), Saturation = 1,
    };

    /// <summary>Grey and windy, as if somebody had forgotten to switch the day on.</summary>
    public static Sky Forgotten(Sky hour)
    {
        float grey = Math.Clamp(hour.Sun.Y * 2.5f - 0.3f, 0.1f, 1);      // the night is as blue as elsewhere
        return hour with
        {
            Sun = hour.Sun * V(0.56f, 0.60f, 0.66f), Zenith = hour.Zenith * V(1.02f, 1.08f, 1.12f),
            Fog = Mix(hour.Fog, Hex(0x9AA8B2) * (0.35f + hour.Sun.Y), 0.75f * grey),
            Shallow = Mix(hour.Shallow, Hex(0x7FA3A8) * (0.3f + hour.Sun.Y), 0.6f * grey),
            Deep = Mix(hour.Deep, Hex(0x3F5F74) * (0.4f + hour.Sun.Y * 0.8f), 0.6f * grey), Saturation = hour.Saturation * (1 - 0.2f * grey),
        };
    }

    /// <summary>Inside a coat there is no hour: warm, dim, and brighter where somebody left the pocket open.</summary>
    public static readonly Sky Pocket = new(V(-0.35f, 1, 0.45f), V(0.72f, 0.58f, 0.46f), V(0.28f, 0.25f, 0.33f), V(0.24f, 0.18f, 0.17f),
        Hex(0x5A2E38), Hex(0x8A4A4A), Hex(0x4A2430), Lamps: 0.4f, Wet: 0, V(0.030f, 0.012f, 0.020f), V(1.04f, 0.99f, 0.95f), 1.05f, 0.42f);

    /// <summary>Under the office: green lamps, and dust that nobody has signed for.</summary>
    public static readonly Sky Cellar = new(V(-0.4f, 1, 0.35f), V(0.42f, 0.40f, 0.34f), V(0.22f, 0.28f, 0.29f), V(0.18f, 0.17f, 0.14f),
        Hex(0x0F1214), Hex(0x2A3A3A), Hex(0x172222), Lamps: 1, Wet: 0, V(0.012f, 0.022f, 0.022f), V(1.02f, 1.02f, 0.97f), 1.02f, 0.45f);

    /// <summary>It never gets later than early: pale gold from low on the left, and cool shadows.</summary>
    public static Sky Early(Sky hour) => hour with
    {
        Sun = hour.Sun * V(0.98f, 0.98f, 1), Zenith = hour.Zenith * V(0.98f, 1.06f, 1.12f),
        Fog = Towards(hour.Fog, 0xE9EFE6), Shallow = Towards(hour.Shallow, 0x9ED9D2), Deep = Towards(hour.Deep, 0x4B90B0),
        SunFrom = hour.Lamps < 0.5f ? V(-1, 0.8f, 0.3f) : hour.SunFrom, Saturation = hour.Saturation * 0.97f,
    };

    /// <summary>Spring air: everything a little rosy.</summary>
    public static Sky Spring(Sky hour) => hour with
    {
        Zenith = hour.Zenith * V(1.08f, 1, 1.04f), Bounce = hour.Bounce * V(1.12f, 1, 1.02f), Fog = Towards(hour.Fog, 0xFBE3E6),
        Shallow = Towards(hour.Shallow, 0x8FDCD6), Lift = hour.Lift + V(0.012f, 0, 0.008f),
    };

    /// <summary>High noon all year.</summary>
    public static Sky Southern(Sky hour) => hour with
    {
        Sun = hour.Sun * V(0.98f, 0.98f, 0.95f), SunFrom = hour.Lamps < 0.5f ? V(-0.4f, 1, 0.2f) : hour.SunFrom,
        Shallow = Towards(hour.Shallow, 0x5FE3D0), Deep = Towards(hour.Deep, 0x1C86C4), Saturation = hour.Saturation * 1.05f,
    };

    /// <summary>Low gold light and long shadows: it is four o'clock, whatever the others say. Only dusk, rain and the night do not listen.</summary>
    public static Sky FourOClock(Sky hour) =>
        Sky.Mix(hour, _teaTime, 0.14f + 0.61f * Math.Clamp((hour.Sun.Y - 0.58f) * 8, 0, 1)) with { Wet = hour.Wet, Lamps = hour.Lamps };

    private static readonly Sky _teaTime = Sky.Mix(Day, Dusk, 0.2f) with
    {
        SunFrom = V(-1, 0.62f, 0.3f), Sun = V(1.22f, 0.84f, 0.36f), Fog = Hex(0xFBE3AE), Shallow = Day.Shallow, Deep = Day.Deep,
    };

    /// <summary>What comes through a wall of raspberry jelly.</summary>
    public static Sky Raspberry(Sky hour) => hour with
    {
        Sun = hour.Sun * V(1.05f, 0.86f, 0.9f), Zenith = hour.Zenith * V(1.28f, 0.88f, 1.04f),
        Bounce = hour.Bounce * V(1.35f, 0.8f, 0.95f), Fog = Towards(hour.Fog, 0xF28AA4), Lift = hour.Lift + V(0.02f, 0, 0.01f),
    };

    /// <summary>Somebody has dimmed the mountain and lit the lamps: a cloakroom is never quite bright.</summary>
    public static Sky LampLit(Sky hour) => hour with
    {
        Sun = hour.Sun * V(0.74f, 0.66f, 0.62f), Zenith = hour.Zenith * V(0.8f, 0.78f, 0.92f),
        Bounce = hour.Bounce * V(1.15f, 0.88f, 0.7f), Fog = Towards(hour.Fog, 0xB59BC8), Lamps = MathF.Max(hour.Lamps, 0.75f),
    };

    /// <summary>Nearly half the way to a colour, as bright as the hour is.</summary>
    private static Vector3 Towards(Vector3 hour, int own)
    {
        var colour = Hex(own);
        return Vector3.Lerp(hour, colour * (hour.Length() / colour.Length()), 0.45f);
    }
}
