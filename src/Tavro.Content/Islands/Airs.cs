/*
 * Draws the small things in the air: mist, moon dust, glints, petals and bubbles. The effects keep
 * no list of particles: each Draw works out places, sizes and opacity anew from brush.Time and
 * from Noise.Hash of an index or a grid cell. Mist and Glitter walk a grid fixed to the world
 * around the view's target, MoonDust and Drifting spread a set number around it, and Bubbles rise
 * from their own object. Roof remembers the room enabled last, and MoonDust and Drifting draw
 * nothing while the target is near it.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>Mist over the water. It is thickest when the sun is low.</summary>
public sealed class Mist : TavroWeatherEffect
{
    private const float Cell = 3.4f, Wide = 17, Deep = 12;

    /// <summary>On foggy days it lies on the land as well.</summary>
    private bool IsWeather => Weather != null;

    public override void Draw(Brush brush)
    {
        if (Strength <= 0)
            return;
        // Without a landscape there are no heights to lay mist on. IsLevel relies on this check
        // when it takes the landscape as given.
        if (GameLoop.Current.Scenery is not { Landscape: { } land, Sky: var sky })
            return;
        var target = brush.View.Target;
        var colour = Ink.Mix(sky.Fog, Vector3.One, 0.35f * Math.Clamp(sky.Sun.X, 0, 1));
        // Lamps at 0 give 0.4; from 0.375 upwards the strength is full.
        float strength = 0.4f + Math.Min(0.6f, sky.Lamps * 1.6f);      // lamps burn when the sun is low
        if (IsWeather)      // over grass it has no colour of its own
            (colour, strength) = (new Vector3(0.88f, 0.85f, 0.86f) * ((colour.X + colour.Y + colour.Z) / 3), strength * 0.4f);
        // Floor keeps the cells even across zero. Rows and columns are counted from the world's
        // origin, so a puff keeps its place while the view moves. With the target at Z 0 the rows
        // run from -4 to 2, fewer on the side of larger Z.
        for (int row = (int)Floor((target.Z - Deep) / Cell); row * Cell < target.Z + Deep * 0.7f; row++)
            for (int column = (int)Floor((target.X - Wide) / Cell); column * Cell < target.X + Wide; column++)
            {
                float drift = brush.Time * 0.16f + Noise.Hash(column, row) * 6;
                float x = (column + 0.5f + 0.8f * Sin(drift)) * Cell;
                float z = (row + Noise.Hash(column + 9, row)) * Cell;
                // The subtraction leaves gaps: where the noise is below 0.22 there is no puff. A
                // thickness of 0.3 gives a radius of 3.62 and an opacity of 0.51 before the
                // strengths; the opacity stops at 0.7.
                float thick = Noise.Smooth(x * 0.13f - brush.Time * 0.05f + 40, z * 0.2f + 40) - 0.22f;
                float ground = land.HeightAt(x, z);
                // As weather it needs level ground; otherwise it lies only where the ground is
                // between -9 and 0.1, which leaves out the land and the deepest sea.
                if (thick > 0 && (IsWeather ? IsLevel(x, z, ground) : ground is > -9 and < 0.1f))
                    Lay(
                        brush, new(x, (IsWeather ? Math.Max(0, ground) + 0.6f : 0.45f) + 0.5f * Noise.Hash(row, column), z),
                        2.9f + thick * 2.4f, colour, Math.Min(0.7f, thick * 1.7f) * strength * Strength);
            }
    }

    /// <summary>On a slope one would see where it ends in the ground.</summary>
    private static bool IsLevel(float x, float z, float ground)
    {
        const float reach = 2.4f, most = 0.7f;
        var land = GameLoop.Current.Scenery.Landscape!;
        float across = Math.Max(land.HeightAt(x - reach, z), land.HeightAt(x + reach, z));
        float along = Math.Max(land.HeightAt(x, z - reach), land.HeightAt(x, z + reach));
        // Only a rise counts, and ground below the water counts as 0. From 0.5, a highest
        // neighbour of 1.3 is 0.8 up and refused, one of 1.1 passes; a drop passes too.
        return Math.Max(0, Math.Max(across, along)) - Math.Max(0, ground) < most;
    }

    /// <summary>Flat, or it would be cut off where it meets the water.</summary>
    private static void Lay(Brush brush, Vector3 middle, float radius, Vector3 colour, float alpha)
    {
        const int sides = 12;
        // Reach 0 is the middle for each i, so the inner quads close to triangles. The ring is an
        // ellipse, 0.62 as deep as it is wide.
        Vector3 At(int i, float reach) => middle + new Vector3(Sin(i * Tau / sides) * radius, 0, Cos(i * Tau / sides) * radius * 0.62f) * reach;
        for (int i = 0; i < sides; i++)
        {
            // Opacity falls from full to 0.55 at half the radius and to nothing at the rim. Both
            // quads must use the same 0.55, or a ring would show between them.
            brush.Quad(At(i, 0), At(i + 1, 0), At(i + 1, 0.5f), At(i, 0.5f), colour, alpha, alpha * 0.55f);
            brush.Quad(At(i, 0.5f), At(i + 1, 0.5f), At(i + 1, 1), At(i, 1), colour, alpha * 0.55f, 0);
        }
    }
}

/// <summary>What a moon that is not as on other nights sheds on the meadows. It hangs there until morning.</summary>
public sealed class MoonDust(Vector3 colour) : TavroWeatherEffect
{
    private const int Count = 70;
    private const float Wide = 32, Deep = 22, High = 3.2f;

    public override void Draw(Brush brush)
    {
        // Nothing up to lamps of 0.9, all of it from 1.15.
        float dark = Math.Clamp((GameLoop.Current.Scenery.Sky.Lamps - 0.9f) * 4, 0, 1) * Strength;
        if (dark <= 0 || Roof.IsOver(brush.View.Target))
            return;
        brush.Shine = true;
        for (int i = 0; i < Count; i++)
        {
            // The remainder lets each grain start again at the bottom when it reaches the top.
            float rise = (Noise.Hash(i, 3) + brush.Time * (0.03f + 0.03f * Noise.Hash(i, 4))) % 1, sway = Sin(brush.Time * 0.5f + i * 1.7f) * 0.5f;
            float x = Noise.Around(brush.View.Target.X, Noise.Hash(i, 1) * Wide + sway, Wide);
            float z = Noise.Around(brush.View.Target.Z, Noise.Hash(i, 2) * Deep, Deep);
            var place = new Vector3(x, GameLoop.Current.Scenery.SurfaceAt(x, z) + 0.15f + High * rise, z);
            // Fades in over the first sixth of the rise and out over the last, so the jump back to
            // the ground is unseen; the sine makes it twinkle between 0.2 and 1.
            float alpha = dark * Min(1, Min(rise, 1 - rise) * 6) * (0.6f + 0.4f * Sin(brush.Time * 2 + i));
            brush.Glow(place, 0.17f, colour, 0.4f * alpha);
            brush.Glow(place, 0.045f, Ink.Mix(colour, Vector3.One, 0.7f), alpha, 0.5f);
        }
    }
}

/// <summary>On a room that a scene has built out at sea: what falls or drifts over the island does not come in.</summary>
public sealed class Roof : Component
{
    private const float Reach = 14;

    /// <summary>
    /// Shared by all roofs: of several, only the one enabled last counts.
    /// </summary>
    private static Roof? _latest;

    /// <summary>
    /// The distance includes height, so a target far above or below the room is not under its roof.
    /// </summary>
    public static bool IsOver(Vector3 place) => _latest.Live() is { } roof && Vector3.Distance(roof.Object.Position, place) < Reach;

    protected override void OnEnable() => _latest = this;
}

/// <summary>Metal in the gravel flashes as the light finds it.</summary>
public sealed class Glitter(GroundPlan plan) : Effect
{
    private const float Cell = 0.85f, Wide = 14, Deep = 9;

    public override void Draw(Brush brush)
    {
        var scenery = GameLoop.Current.Scenery;
        float bright = Math.Clamp(scenery.Sky.Sun.X * 1.3f, 0.25f, 1) * (1 - scenery.Sky.Wet * 0.7f);
        var target = brush.View.Target;
        brush.Shine = true;
        for (int row = (int)((target.Z - Deep) / Cell); row * Cell < target.Z + Deep * 0.7f; row++)
            for (int column = (int)((target.X - Wide) / Cell); column * Cell < target.X + Wide; column++)
            {
                // The high power makes flashes short: a sine of 0.95 gives 0.26, one of 0.92 falls
                // below the limit of 0.12. Max is needed because an even power would turn the
                // negative half of the wave into a second flash.
                float flash = Pow(Max(0, Sin(brush.Time * (0.9f + Noise.Hash(column, row)) + Noise.Hash(row, column) * 40)), 26);
                if (flash < 0.12f)
                    continue;
                float x = (column + Noise.Hash(column + 3, row)) * Cell, z = (row + Noise.Hash(column, row + 5)) * Cell;
                // Keeps the glints to a strip of the plan. It is asked after the flash, so dark
                // cells cost no lookup.
                if (plan.Inland(x, z) is < 0.1f or > 2.3f)
                    continue;
                var at = plan.At(x, z) + new Vector3(0, 0.12f, 0);
                brush.Glow(at, 0.2f * flash, Ink.Hex(0xDDF1FF), 0.8f * bright * flash);
                // Two crossed beams make a star that grows and shrinks with the flash.
                foreach (var way in (ReadOnlySpan<Vector3>)[brush.Right * 0.34f, brush.Up * 0.42f])
                    brush.Beam(at - way * flash, at + way * flash, 0.04f, Vector3.One, bright * flash);
            }
    }
}

/// <summary>Petals, seeds or leaves on the wind, everywhere on the island.</summary>
public sealed class Drifting(params Vector3[] colours) : Effect
{
    /// <summary>
    /// The colours are dealt out by index, so at least one must be given while Count is above 0:
    /// the remainder by zero would throw.
    /// </summary>
    private const float Wide = 32, Deep = 22, High = 6;

    public int Count { get; init; } = 90;
    public float Size { get; init; } = 0.085f;

    public override void Draw(Brush brush)
    {
        var target = brush.View.Target;
        if (Roof.IsOver(target))
            return;
        // They have no light of their own: seen from the side, a white one would be a bright sliver at night.
        var sky = GameLoop.Current.Scenery.Sky;
        // The root lifts dim light more than bright: 0.25 becomes 0.5, while 1 stays 1.
        var light = Vector3.SquareRoot(Vector3.Min(Vector3.One, sky.Sun * 0.75f + sky.Zenith * 1.25f));
        for (int i = 0; i < Count; i++)
        {
            // One speed drives fall, wind and spin, so a quick petal is quick in all three. At
            // fall 0 it is 6.05 above the surface, at 1 only 0.05.
            float speed = 0.7f + Noise.Hash(i, 4) * 0.6f, fall = (Noise.Hash(i, 3) + brush.Time * 0.085f * speed) % 1;
            float x = Noise.Around(target.X, Noise.Hash(i, 1) * Wide + brush.Time * 0.9f * speed + Sin(brush.Time + i) * 0.4f, Wide);
            float z = Noise.Around(target.Z, Noise.Hash(i, 2) * Deep + brush.Time * 0.25f, Deep);
            var place = new Vector3(x, GameLoop.Current.Scenery.SurfaceAt(x, z) + 0.05f + High * (1 - fall), z);
            brush.Leaf(place, Size, brush.Time * 2.4f * speed + i, colours[i % colours.Length] * light, Min(1, Min(fall, 1 - fall) * 9));
        }
    }
}

/// <summary>Soap bubbles that have not given up.</summary>
public sealed class Bubbles : Effect
{
    private const int Count = 16;

    public override void Draw(Brush brush)
    {
        for (int i = 0; i < Count; i++)
        {
            // The sixteen ages are spread evenly over one life, which lasts 1 / 0.07, about 14
            // units of brush.Time.
            float age = ((float)i / Count + brush.Time * 0.07f) % 1, size = 0.09f + 0.14f * Noise.Hash(i, 3);
            var place = Object.Position
                + new Vector3(age * 4 * (Noise.Hash(i, 1) + 0.2f) + Sin(age * 11 + i) * 0.3f, age * 4.2f, age * 3 * (Noise.Hash(i, 2) - 0.2f));
            // Appears within the first eighth of its life and goes in the last twelfth: at age
            // 0.95 the opacity is 0.6.
            float alpha = Min(1, Min(age * 8, (1 - age) * 12));
            brush.Glow(place, size, Ink.Hex(0xCFF3F7), 0.26f * alpha, 0.82f);
            for (int rim = 0; rim < 10; rim++)
            {
                var ((sin, cos), (nextSin, nextCos)) = (SinCos(rim * Tau / 10), SinCos((rim + 1) * Tau / 10));
                Vector3 a = brush.Right * cos + brush.Up * sin, b = brush.Right * nextCos + brush.Up * nextSin;
                // Of the ten pieces of the rim, 0, 1, 5 and 6 are pink: two arcs opposite each
                // other. The rim is fainter on its inner edge.
                brush.Quad(
                    place + a * size * 0.86f, place + b * size * 0.86f, place + b * size, place + a * size,
                    rim % 5 < 2 ? Ink.Hex(0xF9C6DC) : Vector3.One, 0.3f * alpha, 0.75f * alpha);
            }
            brush.Glow(place + (brush.Up - brush.Right) * size * 0.42f, size * 0.22f, Vector3.One, 0.95f * alpha, 0.5f);
        }
    }
}
