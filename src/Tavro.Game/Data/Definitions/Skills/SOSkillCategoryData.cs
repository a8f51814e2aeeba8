namespace Tavro.Game;

public sealed class SOSkillCategoryData
{
    public TGC.SkillCategory id;
    public string icon = "";

    /// <summary>The colours of its magic.</summary>
    public Engine.Rendering.Inks inks;
}
