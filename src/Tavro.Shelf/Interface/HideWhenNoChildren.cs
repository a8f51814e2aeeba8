using Tavro.Engine.UI;

namespace Tavro.Shelf;

/// <summary>A frame that keeps its place, and is only seen while something is in it.</summary>
public sealed class HideWhenNoChildren : Widget
{
    protected override void OnUpdate(float seconds)
    {
        Alpha = 0;
        foreach (var child in Children)
            if (child.Active)
                Alpha = 1;
    }
}
