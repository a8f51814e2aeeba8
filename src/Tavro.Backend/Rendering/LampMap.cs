using System.Numerics;
using Raylib_cs;
using Tavro.Engine.Rendering;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>Every lamp as a soft disc in a map seen from above: a hundred cost no more than one.</summary>
internal sealed class LampMap
{
    private const int Side = 256, DiscSide = 128;

    /// <summary>Leaves room for a second lamp in the same place; the shader knows.</summary>
    private const float Strength = 0.5f;
    public const float Reach = 26;

    private readonly RenderTexture2D _map = Targets.Color(Side, Side);
    private readonly Texture2D _disc;

    public LampMap()
    {
        var disc = GenImageGradientRadial(DiscSide, DiscSide, 0, Color.White, Color.Black);
        _disc = LoadTextureFromImage(disc);
        UnloadImage(disc);
    }

    public Texture2D Texture => _map.Texture;

    /// <summary>How light the lamps make one place, 0 to 1.</summary>
    public static float LightAt(Scenery scenery, Vector3 place, float night)
    {
        float light = 0;
        foreach (var lamp in scenery.Lamps)
        {
            var at = lamp.Object.Position;
            float power = lamp.Power * (lamp.IsOnByDay ? 1 : MathF.Min(1, night));
            light += power * MathF.Max(0, 1 - Vector2.Distance(new(at.X, at.Z), new(place.X, place.Z)) / lamp.Reach);
        }
        return MathF.Min(1, light);
    }

    /// <param name="night">How strong the lamps are that go out by day.</param>
    public void Draw(Scenery scenery, Vector3 focus, float night)
    {
        BeginTextureMode(_map);
        ClearBackground(Color.Black);
        BeginBlendMode(BlendMode.Additive);
        const float scale = Side / 2 / Reach;
        foreach (var lamp in scenery.Lamps)
        {
            // The shader multiplies all by the night, but at least by a half.
            float power = lamp.Power * (lamp.IsOnByDay && night < 1 ? 1 / MathF.Max(night, 0.5f) : MathF.Min(1, night * 2));
            if (power <= 0)
                continue;
            var at = lamp.Object.Position;
            var centre = new Vector2(Side / 2 + (at.X - focus.X) * scale, Side / 2 - (at.Z - focus.Z) * scale);
            var colour = Rgba.From(lamp.Colour * (MathF.Min(power, 1) * Strength));
            DrawTexturePro(
                _disc, new(0, 0, DiscSide, DiscSide), new(centre, new Vector2(lamp.Reach * 2 * scale)),
                new(lamp.Reach * scale), 0, new(colour.R, colour.G, colour.B, (byte)255));
        }
        EndBlendMode();
        Targets.End();
    }
}
