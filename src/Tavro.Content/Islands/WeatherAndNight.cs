/*
 * Draws rain or snow around the view, halos around lamps, and fireflies, and adds mist and moon
 * dust on waking. OnWake looks at IsIndoor alone; Draw then decides by the sky's wetness, its lamp
 * strength and any roof over the view. No drop, flake or firefly is stored: each place is worked
 * out anew from its number, by hash, and from the brush's time.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>Rain by the weather, halos around lamps at dusk, fireflies at night.</summary>
public sealed class WeatherAndNight : Effect
{
    private const int Drops = 700, Fireflies = 60, Flakes = 620;

    /// <summary>Only lamps: it neither rains nor swarms in here.</summary>
    public bool IsIndoor { get; set; }

    /// <summary>What falls is snow, and a little of it falls always.</summary>
    public bool IsWinter { get; set; }

    protected override void OnWake()
    {
        // IsIndoor must be set before waking; set later, it would still stop the rain but leave
        // these four in place.
        if (IsIndoor)
            return;
        Object.Add(new TavroIslandWeatherMgr());
        Object.Add(new Mist { Weather = TGC.Weather.Foggy });
        Object.Add(new MoonDust(Ink.Hex(0xBFD8FF)) { Weather = TGC.Weather.FullMoon });
        Object.Add(new MoonDust(Ink.Hex(0xFF8A94)) { Weather = TGC.Weather.BloodMoon });
    }

    public override void Draw(Brush brush)
    {
        var scenery = GameLoop.Current.Scenery;
        bool isUnderRoof = IsIndoor || Roof.IsOver(brush.View.Target);
        // Snow comes first and asks for no wetness, so a dry winter still has 620 * 0.22, about
        // 137 flakes.
        if (IsWinter && !isUnderRoof)
            DrawSnow(brush, scenery.Sky.Wet);
        else if (scenery.Sky.Wet > 0.05f && !isUnderRoof)
            DrawRain(brush, scenery.Sky.Wet);
        // Without lamplight there are neither halos nor fireflies, so rain and snow have to be
        // drawn before this.
        if (scenery.Sky.Lamps <= 0)
            return;
        brush.Shine = true;
        foreach (var lamp in scenery.Lamps)
        {
            if (!lamp.HasHalo)
                continue;
            brush.Glow(lamp.Object.Position, lamp.Reach * 0.24f, lamp.Colour, 0.24f * scenery.Sky.Lamps);
            brush.Glow(lamp.Object.Position, lamp.Reach * 0.09f, lamp.Colour, 0.3f * scenery.Sky.Lamps);
        }
        if (scenery.Sky.Lamps > 0.9f && !isUnderRoof && !IsWinter)
            DrawFireflies(brush);
    }

    private static void DrawRain(Brush brush, float wet)
    {
        var target = brush.View.Target;
        // At wet 0.5 that is 350 drops. They are numbered from 0, so more rain adds drops without
        // moving the others.
        for (int i = 0; i < Drops * wet; i++)
        {
            float x = target.X + (Noise.Hash(i, 1) - 0.5f) * 34, z = target.Z + (Noise.Hash(i, 2) - 0.5f) * 26;
            float fall = (Noise.Hash(i, 3) + brush.Time * 1.9f) % 1, height = 11 * (1 - fall);
            Vector3 tip = new(x + height * 0.16f, target.Y + height, z), side = brush.Right * 0.012f, tail = tip + new Vector3(0.13f, 0.85f, 0);
            brush.Quad(tip + side, tip - side, tail - side, tail + side, Ink.Hex(0xE4F2FA), 0.62f, 0.05f);
            // The slant is 0 at height 0, so the drop lands at x, in the middle of its ring.
            if (i % 2 == 0)
                brush.Ring(new(x, GameLoop.Current.Scenery.SurfaceAt(x, z) + 0.04f, z), 0.05f + 0.24f * fall, Ink.Hex(0xEAF6FA), 0.55f * (1 - fall));
        }
    }

    /// <summary>Flakes sway down through a box around the view; the harder it snows, the more of them and the more aslant.</summary>
    private static void DrawSnow(Brush brush, float wet)
    {
        const float width = 36, depth = 30, top = 12;
        var target = brush.View.Target;
        for (int i = 0; i < Flakes * (0.22f + wet); i++)
        {
            float fall = (Noise.Hash(i, 3) + brush.Time * (0.07f + 0.04f * Noise.Hash(i, 4))) % 1, wind = brush.Time * (0.5f + 2.2f * wet);
            float x = Noise.Around(target.X, Noise.Hash(i, 1) * width + wind + Sin(brush.Time * 0.9f + i) * 0.5f, width);
            float z = Noise.Around(target.Z, Noise.Hash(i, 2) * depth + wind * 0.3f, depth);
            // Fades in over the first sixth of the fall, so that flakes don't pop up at the top.
            brush.Glow(new(x, target.Y + top * (1 - fall) - 1, z), 0.045f + 0.06f * Noise.Hash(i, 6), Vector3.One, 0.85f * Min(1, fall * 6), 0.4f);
        }
    }

    private static void DrawFireflies(Brush brush)
    {
        var target = brush.View.Target;
        float time = brush.Time;
        for (int i = 0; i < Fireflies; i++)
        {
            // Apart from its sway, x stays put in the world while the view moves, and jumps by 34
            // once it is 17 away. With hash 0.25 it is 8.5 until the target reaches 25.5, then
            // 42.5.
            float x = MathF.Floor(target.X / 34 + Noise.Hash(i, 1)) * 34 - (Noise.Hash(i, 1) - 0.5f) * 34 + Sin(time + i);
            float z = target.Z - 4 + (Noise.Hash(i, 5) - 0.5f) * 22 + Cos(time * 0.8f + i * 2);
            float ground = GameLoop.Current.Scenery.SurfaceAt(x, z);
            if (ground < 0.5f)
                continue;
            var place = new Vector3(x, ground + 0.7f + 0.5f * Sin(i + time), z);
            brush.Glow(place, 0.2f, Ink.Hex(0xC8F06A), 0.5f);
            brush.Glow(place, 0.05f, Ink.Hex(0xF4FFC0), 1, 0.5f);
        }
    }
}
