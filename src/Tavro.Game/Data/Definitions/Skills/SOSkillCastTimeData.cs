/*
 * Describes a cast-time class; skill levels test its id, not castTime, for Instant.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

public sealed class SOSkillCastTimeData
{
    public TGC.SkillCastTime id;
    [Names<Sprite>] public string icon = "";

    /// <summary>In seconds.</summary>
    public float castTime;
    public Template? skillCastEffect;
}
