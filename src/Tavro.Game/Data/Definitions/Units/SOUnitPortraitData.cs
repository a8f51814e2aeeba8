using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>How a unit looks when it talks.</summary>
public sealed class SOUnitPortraitData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string defaultExpressionSprite = "";

    /// <summary>What one hears while the letters come.</summary>
    [Names<Cue>] public string talkCue = "talk_middle";

    public ExpressionData[] expressionData = [];

    string IDefinition.Id => id;

    public ExpressionData? GetExpressionData(TGC.UnitExpression expression) => Array.Find(expressionData, data => data.type == expression);

    public sealed record ExpressionData(TGC.UnitExpression type, [property: Names<Sprite>] string sprite);
}
