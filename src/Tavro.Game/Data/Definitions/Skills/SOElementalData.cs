namespace Tavro.Game;

public sealed class SOElementalData
{
    public TGC.ElementalType id;
    public string icon = "";
}
