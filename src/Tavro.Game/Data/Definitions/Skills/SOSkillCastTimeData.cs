using Tavro.Engine;

namespace Tavro.Game;

public sealed class SOSkillCastTimeData
{
    public TGC.SkillCastTime id;
    public string icon = "";

    /// <summary>In seconds.</summary>
    public float castTime;
    public Template? skillCastEffect;
}
