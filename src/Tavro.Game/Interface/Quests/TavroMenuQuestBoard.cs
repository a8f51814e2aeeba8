namespace Tavro.Game;

/// <summary>The notices of a board.</summary>
public sealed class TavroMenuQuestBoard : TavroMenuWithTab
{
    public void Show(TavroInteractableObjectQuestBoard board) => Show("General/QuestShop", new TavroPanelQuestBoard(board));
}
