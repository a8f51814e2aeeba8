using Tavro.Engine.Animation;

namespace Tavro.Game;

/// <summary>How a unit moves and sounds.</summary>
public sealed class SOUnitAnimationData : IDefinition
{
    public string id = "";

    /// <summary>By slot; what is missing is taken from what everybody does.</summary>
    public ClipSet clips = [];
    public TavroAttackAnimationEffectData[] attackAnimationData = [];
    public TavroAttackAnimationEffectData? skillEndAnimationData;

    /// <summary>Gestures of its own, by the skill.</summary>
    public Dictionary<string, ClipSet> skillClips = [];
    public string spawnCue = "";
    public string footstepCue = "";
    public string attackCue = "";
    public string attackShootCue = "";
    public string useSkillCue = "";
    public string getHitCue = "";
    public string dieCue = "";

    string IDefinition.Id => id;
}
