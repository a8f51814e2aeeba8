using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A craft that players get better at.</summary>
public sealed class SOProficiencyData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";

    string IDefinition.Id => id;
}
