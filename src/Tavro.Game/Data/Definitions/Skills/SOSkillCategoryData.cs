namespace Tavro.Game;

public sealed class SOSkillCategoryData
{
    public TGC.SkillCategory id;
    public string icon = "";
}
