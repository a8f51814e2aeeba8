using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Takes the size once that goes with how far it stands behind what the camera looks at.</summary>
public sealed class TavroPerspectiveIndependentSize : TavroBehaviour
{
    protected override void OnStart()
    {
        var view = GameLoop.Current.Cameras.Main;
        float height = 2 * MathF.Tan(view.FieldOfView * MathF.PI / 360), behind = MathF.Max(0, view.DepthOf(Object.Position) - view.Distance);
        Object.LocalScale = new(height / (height + behind));
        Enabled = false;
    }
}
