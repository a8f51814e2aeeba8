using Tavro.Game;
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Shelf;

/// <summary>The save: what was counted, and what players have earned or bought with it.</summary>
public static class TavroSavePlayerCounts
{
    extension(TavroSavePlayer save)
    {
        /// <summary>By the id of the item.</summary>
        public CountSaveData? GetBoughtItemSaveData(string id) => save.Counts.allItemBoughtSaveData.Find(record => record.id == id);

        /// <summary>By the id of the crop.</summary>
        public CountSaveData? GetFarmHarvestSaveData(string id) => save.Counts.allfarmHarvestSaveData.Find(record => record.id == id);

        /// <summary>The first reward of a hunt that was earned and not taken.</summary>
        public TavroMaterialData? QuestHunterGetUnClaimedReward(string questHunterID) =>
            Array.Find(SOGameDatabase.core.GetQuestHunterData(questHunterID)?.questHunterItems ?? [], entry => entry.targetData is { } target
                && !save.Counts.QuestHunterHasClaimReward(questHunterID, target.id)
                && save.Counts.GetMonsterKillSaveData(target.id)?.count >= entry.count)?.reward;

        public void AddMagicExp(int exp)
        {
            save.magicExp += exp;
            while (save.magicExp >= CostAfter(save.magicLevel))
                save.magicExp -= CostAfter(save.magicLevel++);
        }

        /// <summary>The levels since the last five were full.</summary>
        public int GetTotalMagicGoldCrystal() => save.magicLevel % 5;

        public DLCSaveData? GetDLCSaveData(string dlcId) => dlcId == "null" ? null : save.allDLCSaveData.Find(record => record.dlcId == dlcId);
    }

    /// <summary>The first level is cheap.</summary>
    private static int CostAfter(int level) => level == 0 ? 1 : 2;
}
