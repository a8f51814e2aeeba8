namespace Tavro.Game;

/// <summary>The developers' menu of a player: commands, the world as somebody wants to try something out in it, and a line to write in.</summary>
public sealed class TavroMenuCheat : TavroMenuWithTab
{
    private readonly TavroChatInput _chat = new();

    public void Fill() =>
        Show(0, ("Developer", "gear", new TavroPanelCheat()), ("World", "time_day", TavroWorldSettingsController.MakePage()), ("Say", "mail", _chat));
}
