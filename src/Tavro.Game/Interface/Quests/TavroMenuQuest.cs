namespace Tavro.Game;

/// <summary>The journal alone, as a story lays it before a player. In his book it is one page among others.</summary>
public sealed class TavroMenuQuest : TavroMenuWithTab
{
    /// <summary>Its pages, new ones for every place where they stand.</summary>
    public static (string Term, string Icon, TavroMenuPanel Page)[] MakePages() =>
    [
        ("Menu/ToDo", "quest", new TavroPanelQuestList()), ("General/PinnedItem", "pin", new TavroPanelPinnedItem()),
        ("Menu/QuestItems", "bag", new TavroPanelQuestItems()), ("Menu/DoneQuests", "questDone", new TavroPanelCompletedQuestDisplay()),
    ];

    private readonly (string, string, TavroMenuPanel)[] _pages = MakePages();

    protected override void Opened()
    {
        TavroUIInstructionDisplay.core?.HideInstruction(player, TGC.InstructionDisplayType.OpenQuest);
        Show(0, _pages);
        base.Opened();
    }

    protected override void ReadKeys()
    {
        base.ReadKeys();
        if (player.baseInput.KeyDown("OpenQuest"))
            GoBack();
    }
}
