/*
 * Holds two kinds of plain data, each handing out its id through IDefinition: the face textures of
 * a unit, looked up by expression, and the looks of a player.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The faces of a unit.</summary>
public sealed class SOUnitSkinData : IDefinition
{
    public string id = "";
    [NamesNothing] public string defaultExpressionTex2D = "";
    [NamesNothing] public string blinkExpressionTex2D = "";
    public ExpressionData[] expressionData = [];

    string IDefinition.Id => id;

    /// <summary>
    /// Goes through the array in order, so of two entries with the same type the first wins.
    /// Without a match it gives null, not the default texture, and the caller must handle that.
    /// </summary>
    public ExpressionData? GetExpressionData(TGC.UnitExpression expression) => Array.Find(expressionData, data => data.type == expression);

    public sealed record ExpressionData(TGC.UnitExpression type, [property: NamesNothing] string tex2D);
}

/// <summary>A look that a player can wear.</summary>
public sealed class SOPlayerSkinData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";
    public SOItemData? itemData;
    [NamesNothing] public string headTexture = "";
    [NamesNothing] public string bodyTexture = "";
    [NamesNothing] public string tailTexture = "";
    public Template? auraVFX;

    /// <summary>Left out of the vanity list.</summary>
    public bool hideSkin;

    string IDefinition.Id => id;
}
