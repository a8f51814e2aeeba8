namespace Tavro.Game;

/// <summary>What a building site takes.</summary>
public sealed class TavroMenuBuilder : TavroMenuWithTab
{
    public void Show(TavroInteractableObjectBuilder site) => Show("Menu/Builder", new TavroPanelBuilder(site));
}
