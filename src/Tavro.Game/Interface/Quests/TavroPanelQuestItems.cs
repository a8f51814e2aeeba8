using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What the players carry for somebody. It can only be looked at.</summary>
public sealed class TavroPanelQuestItems : PanelWithList
{
    protected override IEnumerable<Widget> MakeLines()
    {
        var things = Save.Items.GetInventoryData(SOGameConfig.core.INVENTORY_QUEST_ID)?.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>()
            .Where(static record => record.itemSOData != null)
            .Select(MakeThing)
            .ToList() ?? [];
        return things.Count == 0 ? [] : [Sheet.Wrapped(things)];
    }

    private SlotChoice MakeThing(TavroSavePlayer.InventorySaveData record)
    {
        var item = record.itemSOData!;
        return new(item.icon, 96, record.quantity > 1 ? $"{record.quantity}" : "")
        {
            Reached = () => Sheet.Fill(Card, Sheet.Head(item.icon, item.NameTerm, "", 112), Sheet.About(item.GetAutomatedDescription(), 23)),
        };
    }
}
