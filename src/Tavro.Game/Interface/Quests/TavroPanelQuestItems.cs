using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What the players carry for somebody, and what is only taken at one counter. It can only be looked at.</summary>
public sealed class TavroPanelQuestItems : PanelWithList
{
    protected override IEnumerable<Widget> MakeLines()
    {
        var carried = Save.Items.GetInventoryData(SOGameConfig.core.INVENTORY_QUEST_ID)?.inventorySaveData ?? [];
        List<Widget> things =
        [
            .. from record in carried where record?.itemSOData != null select MakeThing(record.itemSOData!, record.quantity),
            .. from money in Purse.Others(Save) select MakeThing(money.Item, money.Quantity),
        ];
        return things.Count == 0 ? [] : [Sheet.Wrapped(things)];
    }

    private SlotChoice MakeThing(SOItemData item, int quantity) => new(item.icon, 96, quantity > 1 ? $"{quantity}" : "")
    {
        Reached = () => Sheet.Fill(Card, Sheet.Head(item.icon, item.NameTerm, "", 112), Sheet.About(item.GetAutomatedDescription(), 23)),
    };
}
