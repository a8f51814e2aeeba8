using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>An add-on, as the mailbox presents it.</summary>
public sealed class SOGameDLCData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";
    public TGC.GameDLCType dlcType;
    public TavroMaterialData[] packageItems = [];

    string IDefinition.Id => id;
}
