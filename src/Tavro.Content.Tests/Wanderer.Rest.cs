/*
 * Brings the wanderer to a state in which all players can walk, and checks the world and the save
 * from there. Rest gives one fitting answer per turn to whatever holds the players, until IsAtRest
 * finds nothing more to name. LookAbout builds on both: it tries the legs of each player with
 * CanWalk, rests again, then compares records, things and the written save. Walking can lead into
 * a way out at any moment, so several steps look at IsAway and give up the round without a
 * failure.
 */
using System.Numerics;
using System.Text;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.Physics;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>How he comes to rest, and what must always hold then.</summary>
internal sealed partial class Wanderer
{
    /// <summary>
    /// Counted in turns of 0.25 game seconds; time that a tap or a push takes by itself is not
    /// added.
    /// </summary>
    private const double Patience = 180;

    /// <summary>Answers and closes everything, until all can walk again.</summary>
    private void Rest()
    {
        // One player at least is let go of, even while TOTAL_PLAYER is still zero, and never more
        // than two.
        for (int who = 0; who < 2 && who < Math.Max(TavroGameData.TOTAL_PLAYER, 1); who++)
            StandStill(who);
        // The branches are asked in order and only the first that fits acts, so what lies on top
        // has to come before what it covers. A dialog is answered before a menu is closed, and a
        // scene goes on only when no menu is open.
        for (double time = 0; !IsAtRest(out string at); time += 0.25)
        {
            Assert.True(time < Patience, $"Nobody gets his hands back: {at}.");
            // Quarters add up exactly in a double, so the comparison with 60 is met, and once per
            // rest.
            if (time == 60)      // the page of keys stays open while something has none, and he does not find out what
                foreach (var input in _me.Game.Loop.Input.Players)
                    input.Keys.ResetToDefaults(DeviceKind.Keyboard, DeviceKind.Mouse);
            // Changes hands each second, as some pages listen to one player only. With one player,
            // or none yet, the clamp gives 0 both times.
            int who = time % 2 < 1 ? 0 : Math.Clamp(TavroGameData.TOTAL_PLAYER - 1, 0, 1);
            if (TavroDialogController.core is { IsActive: true })
                Tap(_chance.Chance(50) ? "Select" : "BackClose", who);
            else if (TavroMainController.core == null && TavroTitleScreenController.core != null
                && !TavroGameData.IsIslandGeneratingAndTransitioning() && !TavroMenu.IsExist)
            {
                Note("begin");
                // A count of 0 becomes 1 here. Number, slot and the devices of a second player
                // have to be settled before the loading starts.
                TavroGameData.TOTAL_PLAYER = Math.Clamp(TavroGameData.TOTAL_PLAYER, 1, 2);
                TavroGameData.CurrentSaveSlotID = Slot;
                if (TavroGameData.IsForTwo)
                    TavroPlatformControllerMgr.core!.GiveSecondPlayerDevices();
                TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
            }
            else if (TavroUINameInput.core is { IsActive: true } names)
            {
                names.Text = "Juno";
                if (Player.All(names.Root).OfType<Choice>().LastOrDefault() is { } confirm)      // whoever has a gamepad picks letters
                    _me.Game.Click(confirm);
                else
                    _me.Game.Keys.Tap("Enter");
            }
            else if (TavroFlow_MenuOptionsDialog.core is { IsActive: true })
            {
                // Select alone might never reach another answer, so chance also moves the choice
                // on.
                _me.Game.Draw();      // keys find only answers that have their place in a picture, and some questions come back until the last one is given
                Tap(_chance.Chance(50) ? "SelectDown" : "Select", who);
            }
            else if (TavroPlayerController.core == null)
                Tap(TavroMenu.IsExist ? "BackClose" : "Select", 0);
            else if (TavroMenu.IsExist || TavroPlayerController.core is { PlayerHasActiveMenu: true }
                || Players.Exists(static player => player.structurePlacementMgr.IsActive))
                Tap(
                    "BackClose",
                    Players.FindIndex(static player => player.HasActiveMenu || player.structurePlacementMgr.IsActive) is > 0 and var open && !TavroMenu.IsExist
                        ? open
                        : who);
            else if (TavroGameEventMgr.core is { IsPlaying: true })
                Tap("Continue", who);
            else if (Players.FindIndex(static player => player.character?.curState == TGC.UnitState.Sit) is >= 0 and var sitter)
                _me.Game.Push("MoveY", time % 4 < 2 ? 1 : -1, 0.3, sitter);
            _me.Game.Run(0.25);
        }
    }

    private static bool IsAtRest(out string at)
    {
        // The first reason that holds is named, and an empty text means rest. The order matters:
        // the later arms use TavroMainController.core, which the first has found to be there. A
        // player without a character counts as held.
        at = TavroMainController.core == null ? "no game"
            : IsAway ? "on the way"
            : TavroDialogController.core is { IsActive: true } ? "a question"
            : TavroGameState.activeMenus is [.., var menu] ? menu.GetType().Name
            : Players.Find(static player => player.HasActiveMenu) is { } reader ? $"{reader.activePlayerMenu!.GetType().Name} of {reader.SaveID}"
            : TavroGameEventMgr.core is { IsPlaying: true } story ? $"the scene {story.eventID}"
            : TavroMainController.core.IsPlayerSleeping ? "a bed"
            : Players.Find(static player => player.character is not { isEnabled: true } character || !character.IsCanMove()) is { } held
                ? $"{held.SaveID} is {held.character?.curState}, {(held.character is { isEnabled: true } ? "enabled" : "disabled")}, home: {TavroGameData.CurrentTeleportToHomeType}" : "";
        return at.Length == 0;
    }

    private void LookAbout()
    {
        var (save, clock) = (Player.Save, Player.Clock);
        // Kept from the start, because the checks below let time run and name the island in their
        // messages.
        string island = save.currentIslandID;
        // Whoever slipped out of the world is put back into it.
        _me.Until(static () => Players.TrueForAll(static player => player.character is { Object.Position.Y: > -0.5f }));
        if (IsAway)      // a way out that he stood in has just taken him
            return;
        foreach (var (who, player) in Players.Index())
        {
            var place = player.character!.Object.Position;
            // Adding X and Z is enough to find a NaN or an infinity in either.
            Assert.True(place.Y is > -0.5f and < 60 && float.IsFinite(place.X + place.Z), $"{player.SaveID} is at {place} on {island}.");
            Assert.True(CanWalk(who), $"{player.SaveID} cannot walk from {place} on {island}: {WhatHolds(player.character)}.");
            if (IsAway)
                return;
        }
        // Trying the legs may have opened something or set somebody down, so rest is made again
        // before the books are compared.
        Rest();

        var all = Records.ToList();
        Assert.DoesNotContain(all, static record => record.quantity <= 0 || record.itemSOData is null);
        Assert.Equal(all.Count, all.Select(static record => record.id).Distinct().Count());
        // Money is kept twice, as coins in the inventory and as a total, and both must agree.
        Assert.Equal(save.Items.GetSavedItemQuantity(SOGameConfig.core.INVENTORY_VC_ID, SOGameConfig.core.pawCoin), save.totalGold);
        Assert.Equal(1, GameLoop.Current.Clock.Scale);
        LookAtThings(save);

        // Writes the save, reads it into a fresh one for the same slot and writes that again. No
        // time may run in between, as Write stamps the current moment into both.
        string before = Write(save);
        var copy = new TavroSavePlayer();
        copy.Init(save.slotIndex, save.slotID);
        Assert.True(copy.LoadPlayerDataByteArray(save.GetSavePlayerDataByteArray()), "The save cannot be read.");
        string after = Write(copy);
        // Length of the common beginning, used to show 80 characters to either side of the first
        // difference. With 30 in common the cut runs from 0 to 110, or to the end if that comes
        // sooner.
        int same = before.Zip(after).TakeWhile(static pair => pair.First == pair.Second).Count();
        Assert.True(before == after, $"The save reads back otherwise: …{before[Math.Max(0, same - 80)..Math.Min(before.Length, same + 80)]}… is now …{after[Math.Max(0, same - 80)..Math.Min(after.Length, same + 80)]}…");

        float hour = clock.curTimeElapsed;
        _me.Game.Run(3);
        // The clock may stand where the controls hide the time or the island pauses it. A player
        // caught by something during the three seconds excuses it too.
        bool mayStand = !save.Controls.controlUITimeVisibility || SOGameDatabase.core.GetIslandData(island) is { pauseDayAndNightTime: true };
        Assert.True(mayStand || clock.curTimeElapsed != hour || !IsAtRest(out _), $"Time stands still on {island}.");
    }

    /// <summary>Each thing has a record of its own, each record its thing, and each place in a bag shows something that is there.</summary>
    private static void LookAtThings(TavroSavePlayer save)
    {
        if (IsAway)
            return;
        var (island, things) = (TavroIslandManager.core!.currentIslandSOData!.id, Player.World.Objects);
        foreach (var thing in things)
        {
            string name = thing.interactableObjectSaveData!.saveId;
            Assert.True(thing.IsLive(), $"{name} is gone, and still in the list.");
            Assert.True(things.Count(other => other.interactableObjectSaveData == thing.interactableObjectSaveData) == 1, $"There are two {name}.");
        }
        // Records of other islands and premade things need nothing to be seen here; any other must
        // belong to a live thing.
        foreach (var record in save.Islands.islandInteractableObjectSaveData)
            Assert.True(
                record.islandID != island || record.mode == TGC.IslandObjectMode.Premade || things.Any(thing => thing.interactableObjectSaveData == record),
                $"Nobody sees {record.interactableObjectSOData?.id} any more.");
        // Empty places are left out on both sides, and sorting makes the arrangement indifferent.
        // An id shown twice, or not at all, still fails.
        foreach (var store in save.Items.allInventorySaveData)
            Assert.Equal(
                store.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>().Select(static record => record.id).Order(),
                store.inventoryDisplayId.Where(static id => id.Length > 0).Order());
        // Loot without a record appears as a question mark, which gives a mismatch instead of an
        // exception.
        Assert.Equal(
            save.Islands.allLootSaveData.Where(loot => loot.islandID == island).Select(static loot => loot.saveId).Order(),
            GameLoop.Current.Scenes.All<TavroItemObject>().Select(static loot => loot.lootSaveData?.saveId ?? "?").Order());
    }

    /// <summary>
    /// Sets loginTime on the save it is given, the live one included. Latin1 turns each byte into
    /// one character, so equal texts are equal bytes and a place in the text is a place in the
    /// data.
    /// </summary>
    private static string Write(TavroSavePlayer save)
    {
        save.loginTime = GameLoop.Current.Clock.Now;
        return Encoding.Latin1.GetString(save.GetSavePlayerDataByteArray());
    }

    private static string WhatHolds(TavroCharacter character)
    {
        var near = new List<Collider>();
        // The ball is centred one unit above his position, so that it takes in what stands about
        // his body.
        GameLoop.Current.Physics.OverlapSphere(character.Object.Position + Vector3.UnitY, 1.2f, near);
        return $"{character.curState} at {character.combatData.currentMovementSpeed} m/s, near {string.Join(", ", near.Select(static thing => $"{thing.Owner?.Name} {thing.Position}"))}";
    }

    /// <summary>
    /// Tries eight directions, an eighth of a turn apart, and is content with the first that moves
    /// him more than 0.5 in 0.6 seconds. If a way out or a menu takes him, the answer is true as
    /// well, since his legs cannot be judged then.
    /// </summary>
    private bool CanWalk(int who)
    {
        for (int way = 0; way < 8; way++)
        {
            if (IsAway || !IsAtRest(out _) || Players[who].character is not { } character)
                return true;
            var from = character.Object.Position;
            // SinCos gives the sine first, so way 0 is (0, 1) and way 2 is (1, 0). Rounding makes
            // a full diagonal of 0.71: way 1 pushes (1, 1).
            var (x, y) = MathF.SinCos(way * MathF.PI / 4);
            Push((int)MathF.Round(x), (int)MathF.Round(y), who);
            _me.Game.Run(0.6);
            StandStill(who);
            if (IsAway || Vector3.Distance(from, character.Object.Position) > 0.5f)
                return true;
        }
        return false;
    }
}
