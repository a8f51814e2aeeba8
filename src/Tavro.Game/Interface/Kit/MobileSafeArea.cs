using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The part of the picture that no rounded corner, camera or bar of the device covers: what is to be read or touched stands in it.</summary>
public class MobileSafeArea : Widget
{
    public MobileSafeArea()
    {
        var covered = PlatformDefinitionSO.Current.coveredEdges;
        (AnchorMin, AnchorMax, Pivot) = (new(covered.Left, covered.Top), new(1 - covered.Right, 1 - covered.Bottom), new(0.5f));
    }
}
