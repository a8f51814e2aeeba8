using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A marker on the minimap.</summary>
public sealed class SOMinimapIndicatorData
{
    public TGC.MinimapIndicator id;
    [Names<Sprite>] public string icon = "";
    public float iconScale = 1;

    /// <summary>Shown only within this distance of the map's centre; -1 always.</summary>
    public float hideIconDistance = -1;
}
