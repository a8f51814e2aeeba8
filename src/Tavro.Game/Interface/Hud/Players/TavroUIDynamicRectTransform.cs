using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Gives a piece of the interface one of several places: another one for two players, or in a narrow window.</summary>
public sealed class TavroUIDynamicRectTransform(Widget widget, params TavroUIDynamicRectTransform.RectTransformParameter[] transforms)
{
    /// <summary>The corner or edge that it keeps to, and how far from there it stands.</summary>
    public readonly record struct RectTransformParameter(At Anchor, Vector2 AnchorPosition);

    public void SetTransformIndex(int index) => (widget.At, widget.Pos) = (transforms[index].Anchor, transforms[index].AnchorPosition);
}
