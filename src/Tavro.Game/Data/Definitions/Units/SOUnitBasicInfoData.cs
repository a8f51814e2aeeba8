using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Who a unit is.</summary>
public sealed class SOUnitBasicInfoData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";

    /// <summary>It can become a friend.</summary>
    public bool hasRelationWithPlayer;
    public SOUnitCategoryData? unitCategoryData;
    public TGC.UnitSubCategory unitSubCategory;

    /// <summary>Which tools can work it.</summary>
    public SOIslandObjectData? islandObjectData;
    public TGC.GradeTier startingGrade;
    public SOElementalData? elementalData;
    public SOUnitEmoticonData? emoticonData;

    string IDefinition.Id => id;
}
