using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A marker on the minimap.</summary>
public sealed class SOMinimapIndicatorData
{
    public TGC.MinimapIndicator id;
    [Names<Sprite>] public string icon = "";
    public Color tintColor = Color.White;
    public Vector3 iconScale = Vector3.One;

    /// <summary>Shown only within this distance of the map's centre; -1 always.</summary>
    public float hideIconDistance = -1;
}
