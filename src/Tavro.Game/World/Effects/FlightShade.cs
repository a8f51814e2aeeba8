using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The soft dark on the ground below something that flies: one sees where it is.</summary>
public sealed class FlightShade : Effect
{
    private const float Lift = 0.02f;

    public required float Radius { get; init; }

    /// <summary>For whatever flies there; it goes with it along the ground.</summary>
    public static SceneObject Below(SceneObject flying, float radius) => new("shade")
    {
        Components =
        {
            new FlightShade { Radius = radius }, new TavroSpriteLayer { sortingLayer = TavroSpriteLayer.SortingLayer.Ground },
            new TavroObjectFollowTargetSimpleWithBaseRaycast { target = flying, offset = new(0, Lift, 0) },
        },
    };

    public override void Draw(Brush brush)
    {
        brush.Shine = false;
        brush.Shade(Object.Position, Radius);
    }
}
