namespace Tavro.Game;

/// <summary>An add-on, as the mailbox presents it.</summary>
public sealed class SOGameDLCData : IDefinition
{
    public string id = "";
    public string icon = "";
    public TGC.GameDLCType dlcType;
    public TavroMaterialData[] packageItems = [];

    string IDefinition.Id => id;
}
