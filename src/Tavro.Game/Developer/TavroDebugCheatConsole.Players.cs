/*
 * Holds the commands for skills, kill and sale counts, items, damage, looks and travel. A typed
 * line reaches the public methods by name through Execute, which calls KeepCopy first unless the
 * command is listed as one that only looks. They work on the selected save through Save and on the
 * list in Players; both throw InvalidOperationException when no game is running, and Execute turns
 * that into a warning. Answers go out through DisplayLog.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Skills, things and counts.</summary>
public sealed partial class TavroDebugCheatConsole
{
    public void UnlockSkill(string skillId)
    {
        // Only an id that the database knows is unlocked. The same lookup picks the answer below,
        // so a wrong id is reported and leaves the save alone.
        if (SOGameDatabase.core.GetSkillData(skillId) != null)
            Save.UnlockAndAddPlayerSkill(skillId, playNotification: true);
        DisplayLog(SOGameDatabase.core.GetSkillData(skillId) == null ? $"Skill {skillId} not found!" : $"Unlock Skill: {skillId}");
    }

    /// <summary>
    /// Shows -1 when nobody stands at this index or he has no record, which keeps that apart from a
    /// true 0.
    /// </summary>
    public void CheckSkillEXP(int playerIndex, string skillId) => DisplayLog($"Skill {skillId} EXP: {RecordOf(playerIndex)?.GetSkillEXP(skillId) ?? -1}");
    public void CheckSkillLevel(int playerIndex, string skillId) => DisplayLog($"Skill {skillId} Level: {RecordOf(playerIndex)?.GetSkillLevel(skillId) ?? -1}");

    /// <summary>
    /// Players count from 0. An index outside the list, negative ones too, gives null instead of an
    /// exception.
    /// </summary>
    private static TavroSavePlayer.PlayerSaveData? RecordOf(int playerIndex) => Players.ElementAtOrDefault(playerIndex)?.playerSaveData;

    public void MonsterKillCount(string monsterID) => ShowCount("Monster Kill", monsterID, Save.Counts.GetMonsterKillSaveData(monsterID));
    public void SoldItemCount(string itemID) => ShowCount("Sold Item Count", itemID, Save.Counts.GetSoldItemSaveData(itemID));

    /// <summary>
    /// A missing record gets its own answer, so it is not taken for a count of 0.
    /// </summary>
    private static void ShowCount(string name, string id, TavroSavePlayer.CountSaveData? record) =>
        DisplayLog(record == null ? $"No Record of {id} found yet!" : $"Total {name} {id}: {record.count}");

    /// <summary>So many strays have been beaten, all in all. It is never made less.</summary>
    public void SetMonsterKillCount(int killCount)
    {
        // The difference goes onto the first record, so there has to be one. An empty list gets it
        // from one beaten bee, which must come before the total is read.
        if (Save.Counts.allMonsterKillSaveData.Count == 0)
            Save.Counts.KillMonster("monster_bee");
        // With a total of 12 and a wish for 50, 38 are missing and go onto the first record,
        // whichever monster that is. At 50 or more already, nothing is added and the achievements
        // are not touched.
        int missing = killCount - Save.Counts.GetTotalMonsterKillCount();
        if (missing <= 0)
            return;
        Save.Counts.allMonsterKillSaveData[0].count += missing;
        // The count was written straight into the record, so both achievements are told the new
        // total here.
        foreach (var achievement in (ReadOnlySpan<TGC.GameAchievements>)[TGC.GameAchievements.ACV_SkillfulSoldier, TGC.GameAchievements.ACV_ExemplarySoldier])
            Save.ProgressObjective(achievement.ToString(), Save.Counts.GetTotalMonsterKillCount(), 0);
    }

    public void ShowProgressInfo()
    {
        DisplayLog("-- Progress Info --");
        foreach (string line in PlayerProgressCollector.Lines())
            DisplayLog(line);
        DisplayLog("-- End --");
    }

    public void PinCraftItem(string itemID)
    {
        if (SOGameDatabase.core.GetItemData(itemID) == null)
        {
            DisplayLog($"Craft Item ID {itemID} not found!");
            return;
        }
        Save.Pins.PinCraftItem(itemID, "", "");
        DisplayLog($"Craft Item {itemID} Pinned!");
    }

    public void IsCraftItemPinned(string itemID) => DisplayLog($"Craft Item {itemID} Pinned: {Save.Pins.IsCraftItemPinned(itemID)}");

    /// <summary>
    /// Two methods share this name, and Execute picks by the number of words: "PlayerGetDamage 5"
    /// hurts everybody, "PlayerGetDamage 1 5" only the second player.
    /// </summary>
    public void PlayerGetDamage(float damage)
    {
        for (int i = 0; i < Players.Count; i++)
            PlayerGetDamage(i, damage);
    }

    public void PlayerGetDamage(int index, float damage) => Players.ElementAtOrDefault(index)?.character?.GetDamage(new(damage));

    /// <summary>
    /// Only 1 turns it on; any other number turns it off.
    /// </summary>
    public void SetAutoTarget(int _isON)
    {
        foreach (var player in Players)
            player.character?.SetAutoTarget(_isON == 1, showNotification: true);
    }

    /// <summary>Gives an item to each player, so many to everybody.</summary>
    public void AddItem(string itemID, int quantity = 1)
    {
        if (SOGameDatabase.core.GetItemData(itemID) is not { } item)
        {
            Log.Warn($"Item ID : {itemID} Not Found!");
            return;
        }
        // Execute catches this and logs its text as a warning.
        if (quantity < 1)
            throw new InvalidOperationException("Nobody can have less than nothing.");
        foreach (var player in Players)
        {
            // Room is checked for each player apart, so one may get the full quantity while
            // another gets nothing.
            bool isFull = Save.Items.CheckIfInventoryFullAndShowNotification(player.SaveID, item, quantity);
            if (!isFull)
                TavroMainController.core!.AddItem(player, item, quantity, showNotification: false);
            DisplayLog($"{player.SaveID}: {(isFull ? "Inventory FULL!" : "Item Added!")}");
        }
    }

    /// <summary>Gives everybody other hair, in another colour.</summary>
    public void RandomizeSkin()
    {
        foreach (var player in Players)
            player.character!.characterSkin.RandomizeSkin();
        Save.Items.ItemsChanged();
    }

    public void GetRandomWeapon(int amount = 1) => AddRandom(TGC.ItemSubCategory.Weapon, amount);
    public void GetRandomArmor(int amount = 1) => AddRandom(TGC.ItemSubCategory.Armor, amount);
    public void GetRandomHeadgear(int amount = 1) => AddRandom(TGC.ItemSubCategory.Headgear, amount);
    public void GetRandomAcc(int amount = 1) => AddRandom(TGC.ItemSubCategory.Accessory, amount);

    /// <summary>
    /// An amount of 0 or less still gives one draw. Each draw is an AddItem of one piece for each
    /// player, and the same item may come up twice. When no equipment of this kind exists, the loop
    /// ends before it picks from an empty list.
    /// </summary>
    private void AddRandom(TGC.ItemSubCategory kind, int amount)
    {
        var choice = SOGameDatabase.core.allItemData.Where(item => item.category == TGC.ItemCategory.Equipment && item.subCategory == kind).ToList();
        for (int i = 0; i < Math.Max(1, amount) && choice.Count > 0; i++)
            AddItem(choice[Random.Range(0, choice.Count)].id);
    }

    public void Teleport(string islandId, TavroTeleportPositions.TeleportDirection direction = TavroTeleportPositions.TeleportDirection.None)
    {
        // The order matters: Travel is tried only for a known island and only while no event
        // plays. When Travel itself refuses, the answer is the same as during an event.
        if (SOGameDatabase.core.GetIslandData(islandId) is not { } island)
            DisplayLog($"Island {islandId} is not exist!");
        else if (TavroGameData.IsEventPlaying() || !TavroIslandTeleporter.Travel(new(island, direction)))
            DisplayLog("Nobody can travel while a scene is played: read it to its end.");
    }
}
