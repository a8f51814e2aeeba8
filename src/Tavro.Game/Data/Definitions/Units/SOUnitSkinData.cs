using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The faces of a unit.</summary>
public sealed class SOUnitSkinData : IDefinition
{
    public string id = "";
    public string defaultExpressionTex2D = "";
    public string blinkExpressionTex2D = "";
    public ExpressionData[] expressionData = [];

    string IDefinition.Id => id;

    public ExpressionData? GetExpressionData(TGC.UnitExpression expression) => Array.Find(expressionData, data => data.type == expression);

    public sealed record ExpressionData(TGC.UnitExpression type, string tex2D);
}

/// <summary>A look that a player can wear.</summary>
public sealed class SOPlayerSkinData : IDefinition
{
    public string id = "";
    public string icon = "";
    public SOItemData? itemData;
    public string headTexture = "";
    public string bodyTexture = "";
    public string tailTexture = "";
    public Template? auraVFX;

    /// <summary>Left out of the vanity list.</summary>
    public bool hideSkin;

    string IDefinition.Id => id;
}
