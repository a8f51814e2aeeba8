using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Audio;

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
    [Names<Cue>] public string spawnCue = "";
    [Names<Cue>] public string footstepCue = "";
    [Names<Cue>] public string attackCue = "";
    [Names<Cue>] public string attackShootCue = "";
    [Names<Cue>] public string useSkillCue = "";
    [Names<Cue>] public string getHitCue = "";
    [Names<Cue>] public string dieCue = "";

    string IDefinition.Id => id;
}
