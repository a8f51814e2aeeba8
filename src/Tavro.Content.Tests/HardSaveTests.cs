/*
 * Damages a live save in one named way, writes it to disk and proves that a second game can load
 * it and go on. A table pairs an action that spoils the save with a predicate that must hold after
 * loading. The theory looks both up by name, plays a first game as far as the damaged file,
 * carries the file's name and text over in local variables, and starts a second game upon them.
 * The predicates read the loaded save or the running game, so they are called only after that
 * second game has run.
 */
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>
/// Saves that no player should have, and some have all the same: of another build, of a broken clock, of a fault of ours. Each can be played on.
/// </summary>
public class HardSaveTests
{
    private const string Me = "P_0", Partner = "P_1", Farm = "thunderbunnFarm";

    /// <summary>What is wrong with the file, and what must hold when it is played again.</summary>
    private static readonly Dictionary<string, (Action<TavroSavePlayer> Spoil, Func<TavroSavePlayer, bool> IsSound)> _cases = new()
    {
        ["full bags"] = (static save =>
        {
            // Even numbers go to the first player and odd ones to the second, so each is given
            // forty swords. The check wants exactly 32 records in either bag after loading.
            for (int i = 0; i < 80; i++)
                save.Items.GetNewItemData(i % 2 == 0 ? Me : Partner, Item("swordCopper"), 1);
        }, static save => Records(save, Me).Count == 32 && Records(save, Partner).Count == 32),

        ["an island that is gone"] = (static save => save.currentIslandID = save.previousIslandID = "atlantis",
            static save => SOGameDatabase.core.GetIslandData(save.currentIslandID) != null),

        ["a look that is gone"] = (static save => (save.playerSaveData[0].skinID, save.playerSaveData[0].unitSODataID) = ("skin_gone", "player_gone"),
            static _ => Player.Avatar.unitSOData != null),

        ["a weapon that is gone"] = (static save => save.Items.InsertNewInventorySaveData(save.Items.GetInventoryData("P_0_eq"),
            new() { id = "x", itemSOData = new() { id = "swordGone" }, quantity = 1 }, 0),
            static save => save.Items.GetInventoryData("P_0_eq")!.IsSavDataExist("x")),

        ["a quest that is gone"] = (static save => save.objectiveProgressSaveData.Add(new() { objectiveSOData = new() { id = "questGone" } }),
            static save => save.objectiveProgressSaveData.Exists(static quest => quest.objectiveSOData == null)),

        ["a skill that is gone"] = (static save => save.playerSaveData[0].skillSlots[0] = "skillGone",
            static save => save.playerSaveData[0].skillSlots[0] == "skillGone"),

        ["a thing that is gone"] = (static save => save.Islands.islandInteractableObjectSaveData.Add(new()
            { saveId = "gone", islandID = Farm, interactableObjectSOData = new() { id = "kindGone" } }),
            static save => save.Islands.GetIslandInteractableObjectSaveData("gone", Farm) != null),

        ["a hive that grows without a further level"] = (static save => save.Islands.islandInteractableObjectSaveData.Add(new()
            {
                saveId = "hive", islandID = Farm,
                interactableObjectSOData = SOGameDatabase.core.GetInteractableObjectData("beeHive"),
                level = 1, IsUpgrading = true, interactablePosition = new(30, 0, 30),
            }),
            static save => save.Islands.GetIslandInteractableObjectSaveData("hive", Farm) is { IsUpgrading: false, level: 1 }),

        ["both dead"] = (static save => save.playerSaveData.ForEach(static player => player.currentHealth = 0),
            static _ => TavroPlayerController.core!.Characters.All(static unit => unit.combatData.currentHealth > 0)),

        ["a place in the sea"] = (static save => save.playerSaveData[0].currentPosition = new(4000, -50, 4000),
            static _ => Player.Avatar.Object.Position is { X: < 100, Y: > -1 }),

        ["no purse"] = (static save => save.Items.allInventorySaveData.RemoveAll(static store => store.inventoryID == SOGameConfig.core.INVENTORY_VC_ID),
            static save => save.Items.GetInventoryData(SOGameConfig.core.INVENTORY_VC_ID) != null),

        ["more than can be counted"] = (static save =>
        {
            // The second call would carry a plain int past its end: int.MaxValue + 5 wraps to
            // -2147483644. The check wants the total to stop at int.MaxValue.
            save.Items.GetNewItemData(Me, Item("log"), int.MaxValue);
            save.Items.GetNewItemData(Me, Item("log"), 5);
        }, static save => save.Items.GetSavedItemQuantity(Me, Item("log")) == int.MaxValue),

        ["one id twice"] = (static save =>
        {
            save.Items.GetNewItemData(Me, Item("log"), 2);
            save.Items.GetNewItemData(Me, Item("stone"), 3);
            // Logs and stones now share one id, so a search by id can find only one of the two
            // records. The check asks that each record is the one its own id leads to, which
            // cannot hold until the ids differ.
            save.Items.GetInventorySaveData(Me, Item("stone"))!.id = save.Items.GetInventorySaveData(Me, Item("log"))!.id;
        }, static save => Records(save, Me).TrueForAll(record => save.Items.GetInventorySaveData(Me, record.id) == record)),

        ["a claim of a day to come"] = (static save =>
        {
            // Any daily quest will do, hence the first one; First throws if the database has none.
            var daily = save.AcceptQuest(
                SOGameDatabase.core.allObjectiveData.First(static quest => quest.season == TGC.ObjectiveSeason.Daily), showNotification: false);
            // A claim dated far ahead could block the daily quest until that day. The check is
            // content with any daily quest that is in progress again, not just this one.
            daily.encryptedDate = "2099:1:1:0:0:0";
            daily.state = TGC.ObjectiveState.Completed;
        }, static save => save.objectiveProgressSaveData.Exists(static quest =>
            quest is { objectiveSOData.season: TGC.ObjectiveSeason.Daily, state: TGC.ObjectiveState.InProgress })),
    };

    /// <summary>
    /// The theory is given the names only. The delegates stay in the table, and a failure is
    /// reported under a readable name.
    /// </summary>
    public static TheoryData<string> Cases => [.. _cases.Keys];

    [Theory]
    [MemberData(nameof(Cases))]
    public void A_spoilt_save_can_be_played_on(string name)
    {
        var (spoil, isSound) = _cases[name];
        string file, text;
        using (new Player(players: 2).Begin())
        {
            // The running game is kept before the damage and SaveNow is called after it, so that
            // what reaches the disk is the spoilt state.
            TavroGameFlow.KeepGame();
            spoil(Player.Save);
            Player.Save.SaveNow();
            // Exactly one save may lie there. Its name is remembered, because the second game must
            // find the text under the same one.
            file = Path.GetFileName(Assert.Single(Directory.GetFiles(DataFolder.File("saves"), "*.dat")));
            text = File.ReadAllText(DataFolder.File("saves/" + file));
        }
        using var again = new Player(players: 2);
        // The file must be in place before Begin, or there would be nothing spoilt to load.
        // CreateDirectory does no harm if the folder exists.
        Directory.CreateDirectory(DataFolder.File("saves"));
        File.WriteAllText(DataFolder.File("saves/" + file), text + "\r\n");      // as some editors leave it
        again.Begin().Game.Run(1);
        Assert.True(isSound(Player.Save));
        // Loading is not enough: a menu must open over the repaired state, and the game must let
        // itself be kept once more.
        First.SetActivePlayerMenu<TavroMenuGameCore>();
        again.Game.Run(0.5);
        Assert.True(TavroGameFlow.KeepGame());
    }

    /// <summary>
    /// OfType passes over null entries, so Count tells how many records there are and not how many
    /// places the bag has. An inventory that does not exist throws here.
    /// </summary>
    private static List<TavroSavePlayer.InventorySaveData> Records(TavroSavePlayer save, string inventory) =>
        [.. save.Items.GetInventoryData(inventory)!.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>()];
}
