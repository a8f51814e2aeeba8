using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

public sealed class SOSkillCategoryData
{
    public TGC.SkillCategory id;
    [Names<Sprite>] public string icon = "";
}
