namespace Tavro.Game;

/// <summary>A player's own book: his things, his errands, himself, what he has learnt, where he is, how things are done, and his keys.</summary>
public sealed class TavroMenuGameCore : TavroMenuWithTab
{
    private readonly (Menu Tab, string Term, string Icon, TavroMenuPanel Page)[] _all =
    [
        (Menu.CoreInventory, "Menu/Inventory", "bag", new TavroPanelCoreInventory()),
        (Menu.Quest, "Menu/Quest", "quest", new PanelWithTabs(TavroMenuQuest.MakePages())),
        (Menu.Attribute, "Menu/Profile", "person", new TavroPanelPlayerProfile()),
        (Menu.Skill, "General/Skills", "spark", new TavroPanelSkillInfo()), (Menu.WorldMap, "Menu/Map", "map", new TavroPanelMiniWorldMap()),
        (Menu.Notes, "Menu/Notes", "loosePage", new NotesPage()), (Menu.Gamepad, "Options/Controls", "keyboard", new TavroPanelGamepad()),
    ];

    private Menu[] _tabs = [];

    public enum Menu { CoreInventory, Quest, Attribute, Skill, WorldMap, Gamepad, Notes, None = 9 }

    /// <summary>The tab that it opens with this time.</summary>
    public Menu startMenu { get; set; }

    public Menu GetActiveMenuEnum() => selectedTabIndex < 0 ? Menu.None : _tabs[selectedTabIndex];

    protected override void Opened()
    {
        // Whoever reads it has found the way, if only by a click.
        TavroUIInstructionDisplay.core?.HideInstruction(player, TGC.InstructionDisplayType.OpenMenu);
        if (startMenu == Menu.Quest)
            TavroUIInstructionDisplay.core?.HideInstruction(player, TGC.InstructionDisplayType.OpenQuest);
        // Fingers have no keys.
        var shown = _all.Where(tab => tab.Tab != Menu.Gamepad || TavroPanelGamepad.IsFor(player)).ToList();
        _tabs = [.. shown.Select(static tab => tab.Tab)];
        Show(Math.Max(0, Array.IndexOf(_tabs, startMenu)), [.. shown.Select(static tab => (tab.Term, tab.Icon, tab.Page))]);
        base.Opened();
    }

    protected override void Closed()
    {
        base.Closed();
        startMenu = Menu.CoreInventory;
    }

    protected override void ReadKeys()
    {
        base.ReadKeys();
        if (GetActiveMenuEnum() == Menu.Quest && player.baseInput.KeyDown("OpenQuest"))
            GoBack();
    }
}
