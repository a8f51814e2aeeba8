/*
 * Sets a count and a reward for each target unit; entries are looked up by the unit's id.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A board that rewards the popping of strays.</summary>
public sealed class SOQuestHunterData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";
    public TavroQuestHunterItemData[] questHunterItems = [];

    string IDefinition.Id => id;

    /// <summary>
    /// Entries without targetData are passed over; of duplicates the first wins, and no match gives
    /// null.
    /// </summary>
    public TavroQuestHunterItemData? GetQuestHunterItemData(string id) => Array.Find(questHunterItems, item => item.targetData?.id == id);
}

public sealed class TavroQuestHunterItemData
{
    public SOUnitData? targetData;
    public int count;
    public TavroMaterialData? reward;
}
