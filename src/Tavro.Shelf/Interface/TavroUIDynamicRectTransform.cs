using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Shelf;

/// <summary>A widget with several places that were made for it, as one for each way to hold the screen.</summary>
public sealed class TavroUIDynamicRectTransform(Widget rectTransform, params IReadOnlyList<TavroUIDynamicRectTransform.RectTransformParameter> transforms)
{
    /// <param name="anchorPosition">From the anchors to its pivot.</param>
    public readonly record struct RectTransformParameter(Vector2 anchorMin, Vector2 anchorMax, Vector2 anchorPosition);

    public void SetTransformIndex(int index) =>
        (rectTransform.AnchorMin, rectTransform.AnchorMax, rectTransform.Pos) = transforms[index];
}
