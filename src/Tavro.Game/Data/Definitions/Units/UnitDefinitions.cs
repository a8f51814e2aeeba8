using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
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
    public string icon = "";
    public Color color = Color.White;
    public float maxValue;
}

/// <summary>Who a unit is.</summary>
public sealed class SOUnitBasicInfoData : IDefinition
{
    public string id = "";
    public string icon = "";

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

/// <summary>How a unit moves and sounds.</summary>
public sealed class SOUnitAnimationData : IDefinition
{
    public string id = "";

    /// <summary>By slot; what is missing is taken from what everybody does.</summary>
    public ClipSet clips = [];
    public TavroAttackAnimationEffectData[] attackAnimationData = [];
    public TavroAttackAnimationEffectData? skillEndAnimationData;
    public string spawnCue = "";
    public string footstepCue = "";
    public string attackCue = "";
    public string attackShootCue = "";
    public string useSkillCue = "";
    public string getHitCue = "";
    public string dieCue = "";

    string IDefinition.Id => id;
}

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

/// <summary>How a unit looks when it talks.</summary>
public sealed class SOUnitPortraitData : IDefinition
{
    public string id = "";
    public Vector3 expressionScale = Vector3.One;
    public Vector2 anchorOffset;
    public string defaultExpressionSprite = "";
    public ExpressionData[] expressionData = [];

    string IDefinition.Id => id;

    public ExpressionData? GetExpressionData(TGC.UnitExpression expression) => Array.Find(expressionData, data => data.type == expression);

    public sealed record ExpressionData(TGC.UnitExpression type, string sprite);
}

/// <summary>The chance is in percent.</summary>
public sealed record TavroEmoticonData(TGC.Emoticon emoticon, float chance);

/// <summary>What a unit lets on about its feelings.</summary>
public sealed class SOUnitEmoticonData : IDefinition
{
    public string id = "";
    public TavroEmoticonData[] idleEmoticons = [];
    public TavroEmoticonData[] agroEmoticons = [];
    public TavroEmoticonData[] usingSkillEmoticons = [];

    string IDefinition.Id => id;

    public TGC.Emoticon GetIdleEmoticon() => Draw(idleEmoticons);
    public TGC.Emoticon GetAgroEmoticon() => Draw(agroEmoticons);
    public TGC.Emoticon GetUsingSkillEmoticon() => Draw(usingSkillEmoticons);

    private static TGC.Emoticon Draw(TavroEmoticonData[] list)
    {
        if (list.Length == 0)
            return TGC.Emoticon.None;
        var random = GameLoop.Current.Random;
        var drawn = random.Pick(list);
        return drawn.chance >= random.Between(0, 100) ? drawn.emoticon : TGC.Emoticon.None;
    }
}

public sealed class SOUnitAIPatternData : IDefinition
{
    public string id = "";
    public TavroUnitAIPatternData[] patterns = [];

    string IDefinition.Id => id;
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

/// <summary>A craft that players get better at.</summary>
public sealed class SOProficiencyData : IDefinition
{
    public string id = "";
    public string icon = "";
    public int totalLevel = 10;
    public int[] expToLevel = [];

    string IDefinition.Id => id;
}

/// <summary>Which quests a villager offers.</summary>
public sealed class SONPCQuestAvailabilityData
{
    public SOUnitData? npcData;
    public TavroNPCQuestAvailabilityData[] availabilityData = [];
}

/// <summary>One offer. Its conditions come with the villagers' behaviour.</summary>
public sealed class TavroNPCQuestAvailabilityData
{
    public SOObjectiveData? questData;

    /// <summary>The highest of the valid offers wins; below 0 it is never chosen.</summary>
    public int priority;
    public bool showPendingIndicator;
    public bool showInProgressIndicator;
    public bool showCompleteIndicator;
}

/// <summary>An objective in a certain state, for so many days.</summary>
public sealed class TavroObjectiveStateData
{
    public SOObjectiveData? objectiveData;
    public TGC.ObjectiveState state;
    public int dayOffset;
}
