using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A marker on the minimap.</summary>
public sealed class SOMinimapIndicatorData
{
    public TGC.MinimapIndicator id;
    [Names<Sprite>] public string icon = "";
    public float iconScale = 1;

    /// <summary>Of its icon, or of the dot that it is without one.</summary>
    public Color tintColor = Color.White;

    /// <summary>Shown only within this distance of the map's centre. What has none given is never shown.</summary>
    public float hideIconDistance = -1;
}
