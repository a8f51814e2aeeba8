namespace Tavro.Game;

/// <summary>The developers' menu of a player: commands, and the world as somebody wants to try something out in it.</summary>
public sealed class TavroMenuCheat : TavroMenuPages
{
    public void Fill() => Show(0, ("Developer", "gear", new TavroPanelCheat()), ("World", "time_day", TavroWorldSettingsController.MakePage()));
}
