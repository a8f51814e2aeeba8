/*
 * Gives a skill category, which skills name by enum value, its icon and inks.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

public sealed class SOSkillCategoryData
{
    public TGC.SkillCategory id;
    [Names<Sprite>] public string icon = "";

    /// <summary>The colours of its magic.</summary>
    public Engine.Rendering.Inks inks;
}
