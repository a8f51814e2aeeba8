namespace Tavro.Game;

/// <summary>The menu of a building site: what it takes, and how much of that is there.</summary>
public sealed class TavroMenuBuilder : TavroMenuWithTab
{
    public void Show(TavroInteractableObjectBuilder site) => Show("Menu/Builder", new TavroPanelBuilder(site));
}
