namespace Tavro.Game;

/// <summary>A player's own book: his things, his errands, himself, what he has learnt, where he is, how things are done, and his keys.</summary>
public sealed class TavroMenuGameCore : TavroMenuPages
{
    private readonly (string Term, string Icon, MenuPage Page)[] _tabs =
    [
        ("Menu/Inventory", "bag", new TavroPanelCoreInventory()), ("Menu/Quest", "quest", new TavroPanelQuestList()), ("Menu/Profile", "person", new TavroPanelPlayerProfile()),
        ("Menu/Skill", "spark", new TavroPanelSkillInfo()), ("Menu/Map", "map", new TavroPanelMiniWorldMap()), ("Menu/Notes", "loosePage", new NotesPage()), ("Options/Controls", "keyboard", new TavroPanelGamepad()),
    ];

    /// <summary>The tabs, in their order.</summary>
    public enum Menu { CoreInventory, Quest, Attribute, Skill, WorldMap, Notes, Gamepad, None = 9 }

    /// <summary>The tab that it opens with this time.</summary>
    public Menu startMenu { get; set; }

    public Menu GetActiveMenuEnum() => selectedTabIndex < 0 ? Menu.None : (Menu)selectedTabIndex;

    protected override void Opened()
    {
        Show((int)startMenu, _tabs.AsSpan(0, TavroPanelGamepad.IsFor(player) ? _tabs.Length : (int)Menu.Gamepad));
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
