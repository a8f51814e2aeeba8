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

    /// <summary>Which of the unit's launchers it shoots with, and the blow that goes with it.</summary>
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

    /// <summary>Whether the roll, 0 to 100, lets it happen. Nobody strolls by a pattern: that comes by itself when there is nothing to do.</summary>
    public bool IsPatternRandNumberValid(int randNumber) => randNumber <= patternType switch
    {
        TGC.UnitAIPattern.AttackTarget => attackChance, TGC.UnitAIPattern.LauncherPattern => launcherChance, TGC.UnitAIPattern.Skill => skillChance,
        TGC.UnitAIPattern.MoveTo => moveToChance, TGC.UnitAIPattern.RotateTo => rotateChance, TGC.UnitAIPattern.Idle => idleChance,
        TGC.UnitAIPattern.DoAnimation => doAnimationChance, TGC.UnitAIPattern.MoveAway => moveAwayChance, TGC.UnitAIPattern.Dodge => dodgeChance,
        TGC.UnitAIPattern.Patrol => -1,
    };

    /// <summary>Seconds from the end of the deed to the next thought.</summary>
    public float GetPatternDelay() => patternType switch
    {
        TGC.UnitAIPattern.AttackTarget => attackDelay, TGC.UnitAIPattern.LauncherPattern => launcherDelay, TGC.UnitAIPattern.Skill => skillDelay,
        TGC.UnitAIPattern.MoveTo => moveToDelay, TGC.UnitAIPattern.RotateTo => rotateDelay, TGC.UnitAIPattern.Idle => idleDelay,
        TGC.UnitAIPattern.DoAnimation => doAnimationDelay, TGC.UnitAIPattern.MoveAway => moveAwayDelay, TGC.UnitAIPattern.Dodge => dodgeDelay,
        TGC.UnitAIPattern.Patrol => 0,
    };
}

public sealed class SOUnitAIPatternData : IDefinition
{
    public string id = "";
    public TavroUnitAIPatternData[] patterns = [];

    string IDefinition.Id => id;
}
