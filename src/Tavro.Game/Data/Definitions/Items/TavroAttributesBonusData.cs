using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A change of one attribute.</summary>
public sealed class TavroAttributesBonusData
{
    public float value;
    public TGC.UnitAttributes attribute;
    public TGC.AdditionalType addType;

    /// <summary>Whose percentage is added, for <c>PercentageFrom</c>.</summary>
    public TGC.UnitAttributes fromAttribute;
}

/// <summary>What random bonuses equipment of a sub-category may be made with.</summary>
public sealed class SOEquipmentPotentialAttributesData
{
    public TGC.ItemSubCategory id;
    public Color color = Color.White;

    /// <summary>By grade.</summary>
    public Grade[] grades = [];

    public sealed class Grade
    {
        public TGC.GradeTier grade;
        public TavroAttributesBonusData[] randAttributeData = [];
    }
}
