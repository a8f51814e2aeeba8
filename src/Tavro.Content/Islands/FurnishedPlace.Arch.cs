using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

internal partial class FurnishedPlace
{
    /// <summary>A string of small lamps between the two that stand at a way out.</summary>
    public void AddArchLights(LegendLine line)
    {
        SceneObject left = Roots[^2], right = Roots[^1];
        var cord = new TavroLineRendererQuadraticBerzier { from = TopOf(left), to = TopOf(right), yMaxBendThreshold = -0.9f, colour = Ink.Hex(0x5A4030) };
        Roots.Add(new("arch lights") { LocalPosition = left.LocalPosition, Components = { cord, new ArchLights(cord, this[line.Id].Find<TavroIslandTeleporter>()!) } });
    }

    private static Vector3 TopOf(SceneObject lamp) => lamp.LocalPosition + new Vector3(0, lamp.Find<Model>()!.Mesh.Max.Y * lamp.LocalScale.Y * 0.96f, 0);
}

/// <summary>They burn while one can leave there.</summary>
internal sealed class ArchLights(TavroLineRendererQuadraticBerzier cord, TavroIslandTeleporter way) : Effect
{
    private const float Size = 0.085f, Halo = 0.34f;
    private const int Count = 9;

    private static readonly Vector3 _dark = Ink.Hex(0x6E6A70);

    public override void Draw(Brush brush)
    {
        // By day one sees that they burn; by night one sees by them.
        float night = Math.Clamp(GameLoop.Current.Scenery.Sky.Lamps, 0.25f, 1);
        for (int i = 0; i < Count; i++)
        {
            var place = cord.At((i + 0.5f) / Count) - new Vector3(0, Size, 0);
            brush.Shine = false;
            brush.Glow(place, Size, way.IsOpen ? FurnitureParts.Lamplight : _dark, 1, 0.75f);
            brush.Shine = true;
            if (way.IsOpen)
                brush.Glow(place, Halo, FurnitureParts.Lamplight, 0.4f * night);
        }
    }
}
