using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>How a unit looks when it talks.</summary>
public sealed class SOUnitPortraitData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string defaultExpressionSprite = "";

    /// <summary>How large the face is in the box in which people talk, against the usual one, and how far from the usual place.</summary>
    public Vector2 expressionScale = Vector2.One;
    public Vector2 anchorOffset;

    /// <summary>What one hears while the letters come.</summary>
    [Names<Cue>] public string talkCue = "talk_middle";

    public ExpressionData[] expressionData = [];

    string IDefinition.Id => id;

    public ExpressionData? GetExpressionData(TGC.UnitExpression expression) => Array.Find(expressionData, data => data.type == expression);

    public sealed record ExpressionData(TGC.UnitExpression type, [property: Names<Sprite>] string sprite);
}
