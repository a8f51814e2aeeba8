/*
 * Drives the running game with random deeds and finds the states in which it breaks. Play hands
 * over to PlayOn, whose loop draws an entry of _all by weight, notes it in _deeds and calls it
 * with the index of the acting player. Deeds let time pass through _me.Game.Run, and the loop ends
 * by that same clock. Once a minute of game time it rests and looks about; SortBag and ComeBack
 * also compare counts of things before and after. The choices come from the one seeded _chance, so
 * a draw added or taken away changes all that follows for the same seed.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>
/// Plays as people do who don't know what to do: a little of everything, in any order. Once a minute he takes a rest and looks whether the game is still
/// whole.
/// </summary>
internal sealed partial class Wanderer
{
    /// <summary>
    /// ComeBack counts things only while the save in play has this slot id.
    /// </summary>
    private const string Slot = "test";

    /// <summary>
    /// Repeats are weights: "Select" has 3 of the 23 places, so it comes up three times as often as
    /// any other key.
    /// </summary>
    private static readonly string[] _menuKeys =
    [
        "Select", "Select", "Select", "SelectUp", "SelectDown", "SelectLeft", "SelectRight",
        "MoveToLeftPanel", "MoveToRightPanel", "MoveToLeftSubPanel", "MoveToRightSubPanel",
        "QuickSelect", "SetShortcuts", "DropItem", "SortItem", "SplitItem", "PinItem",
        "AddQuantity", "LessQuantity", "ZoomInOut", "BackClose", "ResetToDefault", "DeleteSaveData",
    ];

    /// <summary>
    /// Find takes one of these on Chance(50) and otherwise one of _items, so these few ids turn up
    /// far more often than their share of the whole list.
    /// </summary>
    private static readonly string[] _things =
    [
        "log", "bread", "chestOak", "fenceWood", "copperAxe", "hammerOld", "hamperDulcie", "swordIron",
        "headStraw", "hoeOld", "canTin", "sickleOld", "carrotSeed", "stone", "bowComposite", "dynamite",
    ];

    /// <summary>Whatever fits into a bag, and what players learn, not strays.</summary>
    private readonly SOItemData[] _items =
        [.. SOGameDatabase.core.allItemData.Where(static item => item is { itemType: TGC.ItemType.Default, id: not "farmPlot" })];
    private readonly SOSkillData[] _skills = [.. SOGameDatabase.core.allSkillData.Where(static skill => skill.icon.Length > 0)];

    private readonly Player _me;
    private readonly Rng _chance;
    /// <summary>
    /// Holds the last 25 notes at most, oldest first; Play puts them into the message when
    /// something fails.
    /// </summary>
    private readonly Queue<string> _deeds = [];
    /// <summary>
    /// Null while no pad is plugged in; PlugPad switches between the two states.
    /// </summary>
    private Device? _pad;
    /// <summary>
    /// Weights are shares of their sum, not percentages. The number handed to a deed is an index
    /// into the players, 0 or 1.
    /// </summary>
    private readonly (string Name, int Weight, Action<int> Do)[] _all;

    public Wanderer(Player me, int seed)
    {
        (_me, _chance) = (me, new(seed));
        // The weights add up to 75, so "use" is drawn 14 times in 75 and "die" once. A new entry
        // makes the others rarer without a change to their own numbers.
        _all =
        [
            ("walk", 10, Walk), ("use", 14, UseSomething), ("fight", 8, Fight), ("hold", 5, HoldSomething),
            ("press", 5, Mash), ("menu", 5, ReadMenu), ("bag", 2, SortBag), ("place", 2, PlaceSomething),
            ("meet", 4, MeetSomebody), ("leave", 3, Leave), ("travel", 1, Travel), ("sleep", 1, Sleep), ("die", 1, Die),
            ("pause", 1, Pause), ("look", 2, Look), ("come back", 1, ComeBack), ("find", 2, Find), ("hour", 1, ChangeHour),
            ("build", 2, Build), ("point", 3, Point), ("learn", 1, Learn), ("pad", 1, PlugPad),
        ];
    }

    private static List<TavroPlayer> Players => TavroPlayerController.core!.players;

    /// <summary>
    /// Goes through the stores of the whole save, not one bag, so a thing moved from a bag into a
    /// chest still counts. Empty places are null, and OfType drops them.
    /// </summary>
    private static IEnumerable<TavroSavePlayer.InventorySaveData> Records =>
        Player.Save.Items.allInventorySaveData.SelectMany(static store => store.inventorySaveData).OfType<TavroSavePlayer.InventorySaveData>();

    /// <summary>
    /// True without a main controller, without an activated world, or while an island is being made
    /// or left. Deeds that touch players or the world ask this first, and again after a rest, since
    /// the answer may have changed.
    /// </summary>
    private static bool IsAway =>
        TavroMainController.core == null || TavroWorldMgr.core is not { IsActivated: true } || TavroGameData.IsIslandGeneratingAndTransitioning();

    /// <summary>Plays for so many minutes of the game. What goes wrong is told with what he did before.</summary>
    public void Play(double minutes)
    {
        // A failed assertion is an exception too and passes through here, so it is told with the
        // deeds that led to it. The first error stays inside as the cause, with its stack.
        try
        {
            PlayOn(minutes);
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"{error.Message}\nBefore, by the second: {string.Join("; ", _deeds)}", error);
        }
    }

    private void PlayOn(double minutes)
    {
        // RealTime is in seconds, therefore minutes * 60. Play for 2 minutes from 100 ends at the
        // first look at the clock from 220 on, after the deed then under way.
        double rests = _me.Game.Loop.Clock.RealTime + 60, end = _me.Game.Loop.Clock.RealTime + minutes * 60;
        while (_me.Game.Loop.Clock.RealTime < end)
        {
            // The second player acts in about half the rounds, but only if there is one. Alone,
            // the draw is not made at all.
            int who = TavroPlayerController.core is { players.Count: > 1 } && _chance.Chance(50) ? 1 : 0;
            if (IsAway)
                Rest();
            // Each step of First takes a weight off the number drawn, and the entry that brings it
            // to zero or below wins. With 12, walk leaves 2 and use leaves -12, so it is use; 10
            // is still walk. The lambda changes at, so the list must be gone through once and in
            // order.
            int at = _chance.Between(1, _all.Sum(static deed => deed.Weight));
            var deed = _all.First(deed => (at -= deed.Weight) <= 0);
            Note($"{deed.Name}{(who > 0 ? " (2)" : "")}");
            deed.Do(who);
            if (_me.Game.Loop.Clock.RealTime < rests)
                continue;
            // The next minute is measured from the end of the rest, so the time spent resting does
            // not count towards it.
            Note("rest");
            Rest();
            LookAbout();
            rests = _me.Game.Loop.Clock.RealTime + 60;
        }
    }

    private void Note(string deed)
    {
        _deeds.Enqueue($"{_me.Game.Loop.Clock.RealTime:0} {deed}");
        if (_deeds.Count > 25)
            _deeds.Dequeue();
    }

    // ---- what he does

    /// <summary>He may have taken the key away from it a moment ago, in the book.</summary>
    private void Tap(string action, int who)
    {
        if (HasKey(action, who))
            _me.Game.Loop.Input.Players[who].Tap(action);
    }

    /// <summary>
    /// One connected device with a key for the action is enough. Bindings are asked by kind of
    /// device, so a pad that was pulled out no longer counts.
    /// </summary>
    private bool HasKey(string action, int who) =>
        _me.Game.Loop.Input.Players[who] is var input && input.Devices.Any(device => input.Bound(action, device.Kind) != null);

    /// <summary>
    /// The axes are judged apart: with MoveLeft unbound, a push of -1, 1 sets MoveY alone. Zero is
    /// asked for under MoveRight and MoveUp.
    /// </summary>
    private void Push(int x, int y, int who)
    {
        var input = _me.Game.Loop.Input.Players[who];
        if (HasKey(x < 0 ? "MoveLeft" : "MoveRight", who))
            input.Push("MoveX", x);
        if (HasKey(y < 0 ? "MoveDown" : "MoveUp", who))
            input.Push("MoveY", y);
    }

    private void Walk(int who)
    {
        for (int turn = _chance.Between(1, 4); turn > 0; turn--)
        {
            Push(_chance.Between(-1, 1), _chance.Between(-1, 1), who);
            _me.Game.Run(_chance.Range(0.2f, 2));
            if (_chance.Chance(25))
                Tap("Dodge", who);
        }
        // The last direction must not go on into the next deed.
        StandStill(who);
    }

    private void StandStill(int who) => Push(0, 0, who);

    /// <summary>Goes somewhere that interests him, without the way there.</summary>
    private bool GoTo(Vector3 place, int who)
    {
        // Callers give up their deed on false. While an event plays, or the character is absent,
        // disabled or unable to move, he is not put anywhere else.
        if (IsAway || TavroGameEventMgr.core is { IsPlaying: true } || Players[who].character is not { isEnabled: true } character || !character.IsCanMove())
            return false;
        // A point on a circle of 1.1 around the place, from which he looks back at it. With turn =
        // 0, side is (1.1, 0, 0): he asks for a spot at X + 1.1 and turns towards -X. The goal is
        // whatever FindPlaceWithin gives for that spot.
        float turn = _chance.Range(0, MathF.Tau);
        var side = new Vector3(MathF.Cos(turn), 0, MathF.Sin(turn)) * 1.1f;
        if (!TavroPlayerController.FindPlaceWithin(place + side, character.Object.Position, out var goal))
            return false;
        Note($"at {goal.X:0.0} {goal.Z:0.0}");
        character.Teleport(goal);
        character.Object.TurnTowards(-side);
        _me.Game.Run(0.2);
        return true;
    }

    private void UseSomething(int who)
    {
        // An empty world is ruled out before Pick draws from it. An inactive thing ends the deed
        // instead of being drawn again.
        if (IsAway || Player.World.Objects.Count == 0 || _chance.Pick(Player.World.Objects.ToArray()) is not { Object.IsActive: true } thing)
            return;
        Note(thing.Object.Name);
        if (!GoTo(thing.Object.Position, who))
            return;
        for (int pages = _chance.Between(1, 3); pages > 0; pages--)
        {
            // Half of the six places are Interact1; the rest try the other choices a thing may
            // offer.
            Tap(_chance.Pick(["Interact1", "Interact1", "Interact1", "Interact2", "Interact3", "Interact4"]), who);
            _me.Game.Run(_chance.Range(0.3f, 2));
        }
        Browse(who, _chance.Between(0, 10));
    }

    private void MeetSomebody(int who)
    {
        // Covers both no list and an empty one, so Pick has somebody to choose from.
        if (IsAway || GameLoop.Current.Scenes.All<TavroCharacterNPC>() is not { Count: > 0 } people)
            return;
        var person = _chance.Pick(people.ToArray());
        Note(person.Object.Name);
        if (!GoTo(person.Object.Position, who))
            return;
        Tap(_chance.Chance(60) ? "Interact1" : "Attack", who);
        _me.Game.Run(0.5);
        Browse(who, _chance.Between(0, 15));
    }

    private void Browse(int who, int keys)
    {
        for (; keys > 0; keys--)
        {
            if (TavroUIGamePauseSelection.core is { IsActive: true })
                TavroUIGamePauseSelection.core.Deactivate();      // the way out has a deed of its own
            Tap(_chance.Pick(_menuKeys), who);
            _me.Game.Run(_chance.Range(0.02f, 0.4f));
            // Look is drawn for only when Point was not, so of 100 keys about 20 are followed by
            // Point and 8 by Look.
            if (_chance.Chance(20))
                Point(who);
            else if (_chance.Chance(10))
                Look(who);
        }
    }

    private void Fight(int who)
    {
        for (int blow = _chance.Between(1, 8); blow > 0; blow--)
        {
            Tap(_chance.Pick(["Attack", "Attack", "Attack", "Dodge", "Lockon", "Skill1", "Skill2", "Skill3", "Skill4"]), who);
            _me.Game.Run(_chance.Range(0.05f, 0.8f));
        }
    }

    private void Mash(int who)
    {
        for (int press = _chance.Between(1, 10); press > 0; press--)
        {
            // Now and then the key goes to the first player whoever's turn it is, so both may be
            // at work in one deed.
            Tap(_chance.Pick([
                "Item1", "Item2", "Item3", "Item4", "Interact1", "Interact2", "Interact3", "Interact4",
                "Attack", "Select", "Continue", "Skip", "Dodge", "OpenMenu", "OpenQuest", "OpenMap",
            ]), _chance.Chance(80) ? who : 0);
            _me.Game.Run(_chance.Range(0.02f, 0.3f));
        }
    }

    private void HoldSomething(int who)
    {
        // A missing inventory, and one with nothing but empty places, both end the deed here.
        if (IsAway
            || Player.Save.Items.GetInventoryData(Players[who].SaveID)?.inventorySaveData.OfType<TavroSavePlayer.InventorySaveData>()
                .ToArray() is not { Length: > 0 } bag)
            return;
        var item = _chance.Pick(bag);
        Note(item.itemSOData?.id ?? "?");
        // The item is used only with no menu open and the character enabled, but the blows below
        // follow in either case.
        if (!Players[who].HasActiveMenu && Players[who].character is { isEnabled: true })
            Players[who].UseItem(item.id);
        _me.Game.Run(0.3);
        Fight(who);
    }

    private void PlaceSomething(int who)
    {
        // HoldSomething does not say whether it found anything. The walk and the Select come all
        // the same, with empty hands too.
        HoldSomething(who);
        Walk(who);
        Tap("Select", who);
        _me.Game.Run(0.3);
    }

    /// <summary>On ground that is there for it.</summary>
    private void Build(int who)
    {
        // GoTo stands last because it moves him: that happens only once open ground that takes
        // objects has been found.
        if (IsAway
            || Player.World.Areas.Where(static area => area is { IsOpen: true, Data.canPlaceInteractableObject: true }).ToArray() is not { Length: > 0 } lawns
            || !GoTo(_chance.Pick(lawns).Object.Position, who))
            return;
        var item = Item(_chance.Pick(["benchGarden", "fenceWood", "chestOak", "beeHive", "lampPost", "campfireKit", "scarecrow"]));
        // Use wants the record in the bag, not the definition of the item, so the item is added
        // first and its record looked up afterwards. Without a record, or if Use refuses, there is
        // nothing to place.
        TavroMainController.core!.AddItem(Players[who], item, 2);
        if (Player.Save.Items.GetInventorySaveData(Players[who].SaveID, item) is not { } record || !TavroItemUse.Use(Players[who], record))
            return;
        Note(item.id);
        for (int keys = _chance.Between(2, 10); keys > 0; keys--)
        {
            Tap(_chance.Pick(["Interact1", "Select", "MoveToLeftPanel", "MoveToRightPanel", "Attack"]), who);
            Push(_chance.Between(-1, 1), _chance.Between(-1, 1), who);
            _me.Game.Run(_chance.Range(0.1f, 0.6f));
        }
        StandStill(who);
    }

    /// <summary>The first click chooses, and the next one means it.</summary>
    private void Point(int who)
    {
        _me.Game.Draw();
        // Only active widgets with something to do on a click are candidates; with none the deed
        // ends before the pointer is moved.
        if (_me.Widgets.Where(static widget => widget is { IsActive: true, Click: not null }).ToArray() is not { Length: > 0 } buttons)
            return;
        var button = _chance.Pick(buttons);
        Note(button.GetType().Name);
        // Set once for one to three clicks, so the later ones go to the same spot even if the
        // first has opened something else there.
        _me.Game.Loop.Interface.PointerAt = button.CenterInPixels;
        for (int clicks = _chance.Between(1, 3); clicks > 0; clicks--)
        {
            _me.Game.Mouse.Tap(_chance.Chance(80) ? "MouseLeft" : "MouseRight");
            _me.Game.Run(_chance.Range(0.05f, 0.4f));
        }
    }

    private void Learn(int who)
    {
        if (!IsAway)
            Player.Save.UnlockAndAddPlayerSkill(_chance.Pick(_skills).id, playNotification: true);
        _me.Game.Run(0.1);
    }

    /// <summary>A gamepad comes, or its battery is empty.</summary>
    private void PlugPad(int who)
    {
        var input = _me.Game.Loop.Input;
        // The old pad is disconnected while _pad still holds it; only then is the field cleared.
        // Every second call connects a new one.
        if (_pad != null)
            input.Disconnect(_pad);
        _pad = _pad == null ? input.Connect(new(DeviceKind.Gamepad, 3, "Pad")) : null;
        _me.Game.Run(0.5);
    }

    private void ReadMenu(int who)
    {
        Tap(_chance.Pick(["OpenMenu", "OpenQuest", "OpenMap"]), who);
        _me.Game.Run(0.4);
        // Nothing asks whether the menu did open: the keys then go to whatever is there.
        Browse(who, _chance.Between(1, 30));
    }

    /// <summary>Whatever he does in his own bag, everything is still somewhere.</summary>
    private void SortBag(int who)
    {
        Rest();
        // The count only means something where these conditions hold. They are asked after the
        // rest, which may end on another island than it began.
        if (IsAway || Player.Save.currentIslandID is not ("thunderbunnFarm" or "umbrellaCottage") || !Player.Save.Controls.controlMenuUsage)
            return;
        _me.Game.Run(8);      // what lies about is picked up before
        var before = CountThings();
        Tap("OpenMenu", who);
        _me.Game.Run(0.4);
        if (!Players[who].HasActiveMenu)
            return;
        // Forty keys at most, and none after the menu has closed, since the same keys would then
        // act on the world.
        for (int keys = 40; keys > 0 && Players[who].HasActiveMenu; keys--)
        {
            string key = _chance.Pick([
                "SelectUp", "SelectDown", "SelectLeft", "SelectRight", "Select", "DropItem", "SortItem",
                "SplitItem", "SetShortcuts", "AddQuantity", "LessQuantity", "QuickSelect",
            ]);
            Note(key);
            Tap(key, who);
            _me.Game.Run(_chance.Range(0.05f, 0.3f));
        }
        // What was dropped or is still on its way must have come to rest before it is counted
        // again.
        Rest();
        if (IsAway)
            return;
        // Five stones that became three in the bag and two on the ground still make five, and an
        // item that is gone counts as 0. Packages, items with an effect, consumables, blueprints
        // and bags are passed over, as their number may rightly change when they are used. Items
        // that only turn up afterwards are not compared.
        var after = CountThings();
        foreach (var (item, count) in before)
            if (Item(item) is { packageItems.Length: 0, itemEffect.Length: 0,
                category: not (TGC.ItemCategory.Consumable or TGC.ItemCategory.Building_Blueprint or TGC.ItemCategory.Bag) })
                Assert.True(after.GetValueOrDefault(item) == count, $"There were {count} {item}, and now there are {after.GetValueOrDefault(item)}.");
    }

    private static Dictionary<string, int> CountThings()
    {
        // The sum for each item id over all stores and all loot in the scenes. Records or loot
        // without item data are added up under the empty id.
        var counts = new Dictionary<string, int>();
        foreach (var record in Records)
            Add(record.itemSOData, record.quantity);
        foreach (var loot in GameLoop.Current.Scenes.All<TavroItemObject>())
            if (loot.embededSaveId.Length == 0)      // one of its kind has a record, and was counted
                Add(loot.itemData, loot.quantity);
        return counts;

        void Add(SOItemData? item, int quantity) => counts[item?.id ?? ""] = counts.GetValueOrDefault(item?.id ?? "") + quantity;
    }

    private void Leave(int who)
    {
        if (IsAway || GameLoop.Current.Scenes.All<TavroIslandTeleporter>().FindAll(static gate => gate.IsOpen) is not { Count: > 0 } gates)
            return;
        var gate = _chance.Pick(gates.ToArray());
        Note(gate.Island);
        // Each player who can move is put at the gate, not only the one whose deed it is.
        foreach (var player in Players)
            if (player.character is { isEnabled: true } character && character.IsCanMove() && TavroGameEventMgr.core is not { IsPlaying: true })
                character.Teleport(gate.Object.Position);
        _me.Game.Run(_chance.Range(0.1f, 3));
    }

    private void Travel(int who)
    {
        if (IsAway || TavroGameEventMgr.core is { IsPlaying: true })
            return;
        var island = _chance.Pick(SOGameDatabase.core.allIslandData.ToArray());
        Note(island.id);
        // Goes to any island of the list without a gate. The wait after it may be as short as 0.1,
        // so the next round can begin in the middle of the journey; PlayOn then rests first.
        TavroIslandTeleporter.Travel(new(island));
        _me.Game.Run(_chance.Range(0.1f, 4));
    }

    private void Sleep(int who)
    {
        if (IsAway || Player.World.Objects.OfType<TavroInteractableSpawnedObjectBed>().FirstOrDefault() is not { } bed || !GoTo(bed.Object.Position, who))
            return;
        // The first key goes to the bed, and the Select 0.6 later to what it may have opened.
        Tap("Interact1", who);
        _me.Game.Run(0.6);
        Tap("Select", who);
        _me.Game.Run(_chance.Range(0.1f, 5));
    }

    private void Die(int who)
    {
        // Not during an event or with a menu open. The wait varies, so the next deed may meet him
        // at any stage of what follows.
        if (!IsAway && TavroGameEventMgr.core is not { IsPlaying: true } && !TavroMenu.IsExist)
            Players[who].character?.GetDamage(new(99999));
        _me.Game.Run(_chance.Range(0.1f, 5));
    }

    private void Pause(int who)
    {
        Tap("OpenPauseMenu", who);
        _me.Game.Run(0.6);
        // Browse would close the pause selection before each key; here it stays open, so its
        // entries are within reach.
        for (int keys = _chance.Between(1, 20); keys > 0; keys--)
        {
            Tap(_chance.Pick(_menuKeys), who);
            _me.Game.Run(_chance.Range(0.05f, 0.5f));
        }
    }

    /// <summary>A picture, in a window of any size, and the mouse somewhere on it.</summary>
    private void Look(int who)
    {
        // World and interface are drawn in the same size, and the pointer is then placed within
        // it.
        int width = _chance.Between(320, 2560), height = _chance.Between(200, 1440);
        _me.Game.Renderer.Draw(_me.Game.Loop, width, height);
        _me.Game.Loop.Interface.Draw(width, height);
        _me.Game.Loop.Interface.PointerAt = new(_chance.Between(0, width), _chance.Between(0, height));
        if (_chance.Chance(60))
            _me.Game.Mouse.Tap("MouseLeft");
        _me.Game.Run(0.1);
    }

    /// <summary>Something new to play with.</summary>
    private void Find(int who)
    {
        if (!IsAway && Players[who].character is { isEnabled: true })
            TavroMainController.core!.AddItem(Players[who], _chance.Chance(50) ? Item(_chance.Pick(_things)) : _chance.Pick(_items), _chance.Between(1, 5));
        _me.Game.Run(0.1);
    }

    private void ChangeHour(int who)
    {
        // Left alone while an event plays or a player sleeps.
        if (!IsAway && TavroGameEventMgr.core is not { IsPlaying: true } && TavroMainController.core is { IsPlayerSleeping: false })
            Player.Clock.JumpTime(_chance.Range(0, 86_000));
        _me.Game.Run(1);
    }

    /// <summary>Where no scene takes or gives anything, all is there again.</summary>
    private void ComeBack(int who)
    {
        // Decided before leaving, as the world is gone afterwards. If any condition fails he still
        // goes back to the title, only without the comparison.
        bool isCounted = !IsAway && IsAtRest(out _) && TavroGameData.disableAutoRunEvent && Player.Save.slotID == Slot;
        var before = isCounted ? CountThings() : [];
        var island = TavroIslandManager.core?.currentIslandSOData;
        if (!IsAway)
            TavroGameFlow.BackToTitleScreen();
        _me.Game.Run(_chance.Range(0.1f, 3));
        // Counting needs a world at rest again. The two differences can have no pair in common, so
        // they are equal only when both are empty. Five stones that became four give (stone, 5) on
        // one side and (stone, 4) on the other, and the failure shows both.
        Rest();
        // Whoever quits in the wild begins in the village, and what lay on the ground waits for him where it was.
        if (isCounted && TavroIslandManager.core?.currentIslandSOData == island)
            Assert.Equal(before.Except(CountThings()), CountThings().Except(before));
    }
}
