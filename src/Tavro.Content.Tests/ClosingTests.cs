/*
 * Ends a game at a random moment after some deed, starts another from the saved file and compares
 * what the two hold. The deeds are looked up by name in a table, and their keys are the cases of
 * the first test. Between the two games that test carries over nothing but the file's name, its
 * text and the number of coins, so whatever the second game knows of the first has come through
 * the save. Two smaller tests ask whether an open menu holds up the timed save, and whether
 * options changed at the title reach the disk.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>The window can be closed in any moment, and whoever continues finds everything there, once.</summary>
public class ClosingTests
{
    /// <summary>
    /// With 9 in the bag and 3 on the ground, a wrong sum tells what went wrong: 9 means the heap
    /// was lost, 15 that it was doubled, 21 that the bag was.
    /// </summary>
    private const int Logs = 9, Dropped = 3;

    /// <summary>What the players are about when the window closes. Each is tried at five moments, by one player and by two.</summary>
    private static readonly Dictionary<string, Action<Player>> _deeds = new()
    {
        ["portal"] = static _ => Go("pawVillage"),
        ["door"] = static _ => Go("umbrellaCottage"),
        ["bed"] = static me => me.Use("bed_porch").Press("Select"),
        ["question"] = static me => me.Use("bed_porch"),
        ["death"] = static _ =>
        {
            // With two players both are struck down, so nobody is left standing to carry on the
            // day.
            foreach (var character in TavroPlayerController.core!.Characters)
                character.UpdateHealth(0);
        },
        ["crate"] = static me =>
        {
            // The crate is used from 1.2 in front of it, looking back along the Z axis, so the
            // deed doesn't depend on where the player begins.
            var crate = Player.World.Objects.First(item => item.Object.Name == "crate_farm");
            me.StandAt(crate.Object.Position + new Vector3(0, 0, 1.2f), -Vector3.UnitZ).Use("crate_farm");
        },
        ["bag"] = static _ => TavroPlayerController.core!.players[^1].SetActivePlayerMenu<TavroMenuGameCore>(),
        ["title"] = static _ => TavroGameFlow.BackToTitleScreen(),
    };

    /// <summary>
    /// Just the names go to the test runner; the test finds the action by its name again. A new
    /// entry in the table is therefore tried without further work.
    /// </summary>
    public static TheoryData<string> Deeds => [.. _deeds.Keys];

    [Theory]
    [MemberData(nameof(Deeds))]
    public void Nothing_is_lost_or_doubled_when_the_window_closes(string deed)
    {
        // The seed is the length of the name, so a failure comes back at the same moments on the
        // next run. Names of equal length, such as "bed" and "bag", share their moments.
        var random = new System.Random(deed.Length);
        for (int round = 0; round < 5; round++)
        {
            // The five rounds have 1, 2, 1, 2 and 1 players.
            int players = 1 + round % 2;
            double moment = random.NextDouble() * 5;
            string at = $"{deed} after {moment:F2} s, {players} players";
            string file, text;
            int coins;
            // The first game is disposed at the end of this block, before the second one is made,
            // so the two never run side by side.
            using (var me = new Player(players).Begin())
            {
                TavroMainController.core!.AddItem(TavroPlayer.First!, Item("log"), Logs);
                TavroItemObjectLootSpawner.Drop(Player.Avatar.Object.Position + new Vector3(9, 1, 0), [(Item("log"), Dropped)]);
                // The coins are read before the deed, so a deed that cost or earned any would fail
                // as well.
                coins = Player.Save.Items.GetSavedItemQuantity(SOGameConfig.core.INVENTORY_VC_ID, SOGameConfig.core.pawCoin);
                Player.Clock.JumpTime(70_000);
                _deeds[deed](me);
                me.Game.Run(moment);
                TavroGameFlow.KeepGame();
                file = Path.GetFileName(Assert.Single(Directory.GetFiles(DataFolder.File("saves"), "*.dat")));
                text = File.ReadAllText(DataFolder.File("saves/" + file));
            }
            using var again = new Player(players);
            // The file must be in its place before Begin, or the second game would start without
            // it.
            Directory.CreateDirectory(DataFolder.File("saves"));
            File.WriteAllText(DataFolder.File("saves/" + file), text);
            again.Begin();
            TavroGameFlow.KeepGame();
            var (save, log) = (Player.Save, Item("log"));
            bool isTomorrow = deed is "bed" or "death";      // what lay about overnight is gone
            // Both bags and the ground are added up, so it makes no difference whether somebody
            // picked up the heap before the end: 9 + 3 and 12 + 0 both pass.
            int logs = save.Items.GetSavedItemQuantity("P_0", log) + save.Items.GetSavedItemQuantity("P_1", log)
                + save.Islands.allLootSaveData.Where(loot => loot.itemData?.id == "log").Sum(loot => loot.quantity);
            Assert.True(logs == Logs + (isTomorrow ? 0 : Dropped), $"{at}: {logs} logs.");
            Assert.True(coins == save.Items.GetSavedItemQuantity(SOGameConfig.core.INVENTORY_VC_ID, SOGameConfig.core.pawCoin), $"{at}: other coins.");
            Assert.True(save.Islands.islandInteractableObjectSaveData.Count(record => record.saveId == "crate_farm") == 1, $"{at}: no crate, or two.");
            Assert.True(save.currentDay == (isTomorrow ? 2 : 1), $"{at}: day {save.currentDay}.");
            // Whoever died must wake alive but below 50; after the other deeds any health above
            // zero will do.
            Assert.True(Player.Avatar.combatData.currentHealth > 0 && (deed != "death" || Player.Avatar.combatData.currentHealth < 50), $"{at}: health {Player.Avatar.combatData.currentHealth}.");
        }
    }

    /// <summary>The machine fails while one player works and the other has left his bag open.</summary>
    [Fact]
    public void An_open_bag_keeps_nobody_from_being_saved()
    {
        using var me = new Player(players: 2).Begin();
        string file = Assert.Single(Directory.GetFiles(DataFolder.File("saves"), "*.dat")), before = File.ReadAllText(file);
        TavroPlayerController.core!.players[1].SetActivePlayerMenu<TavroMenuGameCore>();
        me.Game.Run(61);
        // The game isn't run while waiting, so the write has to finish by itself. The loop ends as
        // soon as the text differs from what was there at the start.
        Assert.True(SpinWait.SpinUntil(() => File.ReadAllText(file) != before, TimeSpan.FromMinutes(5)));
    }

    [Fact]
    public void Whoever_closes_the_window_over_his_options_has_them_all_the_same()
    {
        // Begin isn't called: the title is loaded directly, and the options are changed with no
        // game under way.
        using var me = new Player();
        GameLoop.Current.Scenes.Load(TavroGameFlow.Title);
        me.Until(static () => TavroTitleScreenController.core != null);
        TavroMenuGameOptions.core!.Activate(TavroPlayer.First!);
        TavroGameData.MusicVolume.Value = 30;
        TavroGameFlow.KeepGame();
        // The preferences are read afresh from the disk, so a value held in memory can't pass for
        // a saved one. A missing key gives 0 and fails.
        Assert.Equal(30, new Preferences(DataFolder.File("preferences.json")).Get("0_" + TavroGameData.MusicVolume.Save, 0f));
    }

    private static void Go(string island) => Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(island)!)));
}
