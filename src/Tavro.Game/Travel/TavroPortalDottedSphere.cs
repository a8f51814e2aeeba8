using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A line of lights from a way out over the sea, towards where it leads. Where nobody may leave yet they only float there.</summary>
public sealed class TavroPortalDottedSphere : Effect
{
    private const float dotDistance = 1, height = 0.35f, SeenFrom = 26, Size = 0.15f;

    private static readonly Vector3 _enabledColor = new(1, 0.66f, 0.2f), _disabledColor = new(0.62f, 0.66f, 0.72f);

    /// <summary>The first light and the last one, seen from the way on the ground.</summary>
    public required Vector2 Start { get; init; }
    public required Vector2 End { get; init; }

    public override void Draw(Brush brush)
    {
        if (Vector3.DistanceSquared(Object.Position, brush.View.Target) > SeenFrom * SeenFrom)
            return;
        bool isOpen = Find<TavroIslandTeleporter>() is { IsOpen: true };
        float length = Vector2.Distance(Start, End);
        for (float far = 0; far < length; far += dotDistance)
        {
            var at = Vector2.Lerp(Start, End, far / length) + new Vector2(Object.Position.X, Object.Position.Z);
            // Light runs along the line, away from the land.
            float wave = isOpen ? MathF.Pow(0.5f + 0.5f * MathF.Cos(brush.Time * 3 - far * 0.75f), 3) : 0, fades = 1 - 0.7f * far / length;
            var place = new Vector3(at.X, GameLoop.Current.Scenery.SurfaceAt(at.X, at.Y) + height + 0.06f * MathF.Sin(brush.Time * 1.7f + far * 1.3f), at.Y);
            float size = Size * (1 + 0.5f * wave);
            if (isOpen)
                brush.Glow(place, size * 2.6f, _enabledColor, (0.4f + 0.4f * wave) * fades);
            brush.Glow(place, size, isOpen ? Vector3.Lerp(_enabledColor, Vector3.One, 0.35f + 0.5f * wave) : _disabledColor, (isOpen ? 1 : 0.5f) * fades, 0.6f);
        }
    }
}
