/*
 * Reports the progress in the selected save as lines of text, made one by one while the caller
 * enumerates. With no save selected, only the version line comes out.
 */
namespace Tavro.Game;

/// <summary>How far the players have come, for our own eyes.</summary>
public static class PlayerProgressCollector
{
    public static IEnumerable<string> Lines()
    {
        yield return $"Game Version: {TavroGameData.GAME_VERSION}, Loaded Save Version: {TavroGameData.GAME_SAVEDATA_VERSION}";
        if (TavroUserData.GetSelectedPlayerData() is not { } save)
            yield break;
        // Comes before totalPlayTime is read for the next line. Enumerating the report therefore
        // also calls into the save and does not merely read from it.
        save.SaveTotalPlayTime();
        yield return $"Play Time: {TavroMath.GetSmartElapsedWithTimeFormat(save.totalPlayTime, true)}";
        yield return $"Current Location: {save.currentIslandID}";
        yield return $"Current Day: {save.currentDay}";
        yield return $"Unlocked Skill -> Physical: {save.GetTotalPhysicalSkill()}, Magical: {save.GetTotalMagicSkill()}";
        yield return $"Total Paw Pennies -> Owned: {save.Items.totalGoldObtained}, Spent: {save.Items.totalGoldSpent}";
        yield return $"Total Quest Complete -> Main: {save.GetTotalCompletedMainQuest()}, Side: {save.GetTotalCompletedSideQuest()}";
        yield return $"Total Monster Kill Count -> All: {save.Counts.GetTotalMonsterKillCount()}, Bosses: {save.Counts.GetTotalBossKillCount()}";
    }
}
