using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a unit starts an attribute with, and how far it may go.</summary>
public sealed class TavroUnitBaseAttributeData
{
    public TGC.UnitAttributes attribute;
    public float baseValue;
    public float maxValue = 99_999;
}

/// <summary>How an attribute is shown.</summary>
public sealed class SOAttributesData
{
    public TGC.UnitAttributes id;

    /// <summary>Its flat values are percents.</summary>
    public bool flatWithPercentageDisplay;
    [Names<Sprite>] public string icon = "";
    public Color color = Color.White;
    public float maxValue;
}
