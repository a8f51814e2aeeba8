namespace Tavro.Game;

/// <summary>Books about everything that can be learnt, and what of it the player knows.</summary>
public sealed class TavroMenuSkillAlbum : TavroMenuWithTab
{
    private readonly TavroPanelSkillAlbum _panel = new();

    protected override void Opened()
    {
        Show("General/Skills", _panel);
        base.Opened();
    }
}
