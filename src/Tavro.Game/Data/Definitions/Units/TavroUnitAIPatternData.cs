using System.Numerics;
using Tavro.Engine.Animation;

namespace Tavro.Game;

/// <summary>One step of how a unit behaves.</summary>
public sealed class TavroUnitAIPatternData
{
    public TGC.UnitAIPattern patternType;
    public int attackIndex;
    public int attackChance;
    public float attackDelay;
    public int launcherIndex;
    public int launcherAttackIndex;
    public int launcherChance;
    public float launcherDelay;
    public SOSkillLevelData? skillLevelData;
    public int skillChance;
    public float skillDelay;
    public Vector3 moveToPosition;
    public int moveToChance;
    public float moveToDelay;
    public Vector3 rotationEuler;
    public int rotateChance;
    public float rotateDelay;
    public float idleTime;
    public int idleChance;
    public float idleDelay;
    public Clip? animationClip;
    public bool isLoopAnimation;
    public int doAnimationChance;
    public float doAnimationDelay;
    public float moveAwayChance;
    public float moveAwayDelay;
    public float dodgeChance;
    public float dodgeDelay;
}

public sealed class SOUnitAIPatternData : IDefinition
{
    public string id = "";
    public TavroUnitAIPatternData[] patterns = [];

    string IDefinition.Id => id;
}
