/*
 * Brings a save to a chosen point of the story, and runs a few short codes beside that. CheatCode
 * looks a word up in _codes first and then among the GameCheat names; a part of the story goes on
 * to Finish, which runs its entry in _story or, without one, only Reach. Reach stores the distance
 * from FinishPrologue as the self switch of the main event, so the order of the enum is the order
 * of the story. A single part does not play the earlier ones; FinishStory does, one after another.
 * Quests, items and days change through the same methods that the other commands use.
 */
using Tavro.Engine;
using static Tavro.Game.TavroDebugGameEvent;
using static Tavro.Game.TavroDebugGameEvent.GameCheat;

namespace Tavro.Game;

/// <summary>Codes: words that stand for several commands. Most put a save into the state that it has after this part of the story.</summary>
public sealed partial class TavroDebugCheatConsole
{
    /// <summary>
    /// One id for two things in the save: a global switch, which FinishPrologue turns on, and the
    /// event whose self switch Reach counts up.
    /// </summary>
    private const string MainEvent = "MainEvent";

    /// <summary>
    /// Keys must match in upper and lower case, and must be one word, because Execute splits a line
    /// at its spaces. Each action gets the console, since AddItem, ChangeDay and others are
    /// instance methods.
    /// </summary>
    private static readonly Dictionary<string, Action<TavroDebugCheatConsole>> _codes = new()
    {
        ["MZRWLBD"] = static _ => DisplayLog("Cheat Code Activated!"),
        ["ShowWatermark"] = static _ => ShowOverWorld(TavroHUDCanvasDebug.CanvasType.Watermark, "All Watermarks"),
        ["ShowWatermarks"] = static _ => ShowOverWorld(TavroHUDCanvasDebug.CanvasType.Watermark, "All Watermarks"),
        ["HideWatermark"] = static _ => HideOverWorld(TavroHUDCanvasDebug.CanvasType.Watermark, "All Watermarks"),
        ["HideWatermarks"] = static _ => HideOverWorld(TavroHUDCanvasDebug.CanvasType.Watermark, "All Watermarks"),
        ["ShowHUD"] = static _ => ShowOverWorld(TavroHUDCanvasDebug.CanvasType.HUD, "All In Game HUD"),
        ["HideHUD"] = static _ => HideOverWorld(TavroHUDCanvasDebug.CanvasType.HUD, "All In Game HUD"),
        ["EnableAllPortal"] = static _ => Scenes.All<TavroIslandTeleporter>().ForEach(static portal => portal.EnablePortal()),
        ["GetFreeItems"] = static console => console.Give(("mucus", 10), ("vine", 15), ("honeyComb", 8), ("batWing", 15), ("mushroom", 13)),
        ["SetImmortal"] = static _ => TavroGameData.unlimitedHP = true,
        ["SetMortal"] = static _ => TavroGameData.unlimitedHP = false,
        ["FinishSetQuestBeforeBridge_1"] = static console =>
        {
            console.SetQuests(TGC.ObjectiveState.Done, "visitRiveroFortress", "worriedGrandfather", "packageMsApple", "favoriteDessert", "myDearNiece");
            // One day on from the saved one: day 5 becomes 6. ChangeDay refuses a day above
            // LastDay, and without a running clock it only logs that.
            console.ChangeDay(Save.currentDay + 1);
        },
        ["FillQuest"] = static console =>
        {
            // Leaves seven quests open and five completed, so that both kinds are there to look
            // at. They need not have been accepted before, because SetQuest does that itself.
            console.SetQuests(
                TGC.ObjectiveState.InProgress, "macaron_kill_lyme", "droppedBelonging", "packageAlby", "findRelic_1", "worriedGrandfather", "perfectGift",
                "pathToTheNorth_2");
            console.SetQuests(
                TGC.ObjectiveState.Completed, "whatSpellbook", "defeatBoss_1", "farmingTrial", "pathToTheNorth_1", "pathToTheNorth_3");
        },
        ["CheckQuestBasil"] = static console => console.AfterTheNorth("injuredPerson"),
        ["CheckQuestTimmy"] = static console =>
        {
            console.AfterTheNorth("runningErrand_1");
            // Comes after the errand is open. Each player with room gets five.
            console.AddItem("pineapple", 5);
        },
    };

    /// <summary>What else happens in a part of the story, beside the count of its main events; that one goes up where <see cref="Reach"/> stands.</summary>
    private static readonly Dictionary<GameCheat, Action<TavroDebugCheatConsole>> _story = new()
    {
        [FinishPrologue] = static console =>
        {
            // Whoever has begun it has one of them open.
            foreach (var record in Save.objectiveProgressSaveData.FindAll(
                static record => record.objectiveSOData?.id.StartsWith("prologue_", StringComparison.Ordinal) == true))
                Finish(record.objectiveSOData!.id);
            Save.Story.SetGlobalSwitch("Portal_Prologue1", true);
            Save.Story.SetEventSelfSwitch("Prologue1", 4);
            console.AddItem("swordRusty");
            // Accepted here and finished three steps below, with the switches of the second
            // prologue event set in between.
            Accept("macaron_kill_lyme");
            Save.Story.SetGlobalSwitch("Portal_Prologue2", true);
            Save.Story.SetEventSelfSwitch("Prologue2", 2);
            Finish("macaron_kill_lyme");
            Save.Story.SetEventSelfSwitch("Prologue3", 1);
            Save.Story.SetEventSelfSwitch("Prologue4", (int)TGC.EventSelfSwitch.Switch_G);
            // Sets the day to 2 outright, whatever it was before.
            console.ChangeDay(2);
            Save.playerSaveData[0].sleepCount = 1;
            Save.Controls.controlAttackUsage = true;
            Save.Controls.controlDodgeUsage = true;
            Save.Controls.controlItemUsage = true;
            Save.Controls.controlMenuUsage = true;
            // Only where this controller exists; elsewhere the step is passed over.
            MobileUIController.core?.ShowAttackButtons();
            foreach (string island in (ReadOnlySpan<string>)["pawVillage", "thunderbunnFarm", "upriverField", "westPawField"])
            {
                // A record that is already there is kept, and only a missing one is added, so
                // playing this part again makes no second one.
                var record = Save.Islands.GetIslandSaveData(island) ?? Save.Islands.AddIslandSaveData(island);
                record.IsDiscovered = true;
                // The village gets its check point in any case. The other three keep what they
                // have: one that was active stays so, and one that was not is not made active
                // here.
                record.IsCheckPointActive = record.IsCheckPointActive || island == "pawVillage";
            }
            console.Give(("pawCoin", 99_999), ("swordGreat", 1), ("bowComposite", 1), ("backBananaLeaves", 1), ("carrotSeed", 30));
            Save.Story.SetGlobalSwitch(MainEvent, true);
            // FinishPrologue minus itself is 0, so the main event starts its count here.
            Reach(FinishPrologue);
        },
        [FinishMainEventA] = static console =>
        {
            console.AddItem("bread", 5);
            // The bread is looked up after it was given, because a full inventory may have refused
            // it. Then no shortcut is set, and the story still goes on.
            if (Players[0].playerSaveData is { } first && Save.Items.GetInventorySaveData(first.id, SOGameDatabase.core.GetItemData("bread")) is { } bread)
                Save.Items.SetShortcut(first, 0, bread);
            Accept("droppedBelonging");
            Reach(FinishMainEventA);
        },
        [FinishMainEventB] = static console =>
        {
            console.AddItem("albyPackage");
            GoOn("droppedBelonging", "packageAlby", FinishMainEventB);
        },
        [FinishMainEventC] = static console =>
        {
            Finish("packageAlby");
            // The package is taken from the inventory with the quest id, not from one with a
            // player's id.
            Save.Items.UseItemData(SOGameConfig.core.INVENTORY_QUEST_ID, SOGameDatabase.core.GetItemData("albyPackage"), 1);
            console.AddItem("unknownBook");
            Save.Story.SetGlobalSwitch("Portal_Cove", true);
            Reach(FinishMainEventC);
        },
        [FinishMainEventD] = static _ =>
        {
            Reach(FinishMainEventD);
            Accept("whatSpellbook_1");
        },
        [FinishMainEventE] = static _ =>
        {
            Finish("whatSpellbook_1");
            // Both books must be in the database, or nothing is switched. Only the first player's
            // inventory is asked, and the quest below is accepted either way.
            if ((SOGameDatabase.core.GetItemData("unknownBook"), SOGameDatabase.core.GetItemData("spellbook")) is ({ } unread, { } read))
                Save.Items.SwitchItem(Players[0].SaveID, unread, read);
            Accept("whatSpellbook_2");
            Reach(FinishMainEventE);
        },
        [FinishMainEventF] = static _ =>
        {
            Reach(FinishMainEventF);
            Finish("whatSpellbook_2");
        },
        [FinishMainEventG] = static _ =>
        {
            // Without a notification, unlike the UnlockSkill command. The skill is there before
            // the quest about using it is accepted.
            Save.UnlockAndAddPlayerSkill("fireBall", playNotification: false);
            GoOn("", "useFirstMagicSkill", FinishMainEventG);
        },
        [FinishMainEventH] = static _ => GoOn("useFirstMagicSkill", "askAlbySpellbook", FinishMainEventH),
        [FinishMainEventI] = static _ => GoOn("askAlbySpellbook", "findRelic_1", FinishMainEventI),
        [FinishMainEventK] = static _ => GoOn("", "defeatBoss_1", FinishMainEventK),
        [FinishMainEventL] = static _ => GoOn("defeatBoss_1", "", FinishMainEventL),
        [FinishMainEventM] = static _ =>
        {
            Reach(FinishMainEventM);
            // Only marks the quest as complete. It is finished one step later, when
            // FinishMainEventN passes it to GoOn.
            Save.SetQuestComplete("findRelic_1", showNotification: false);
        },
        [FinishMainEventN] = static _ => GoOn("findRelic_1", "bridge_tomorrow", FinishMainEventN),
        [FinishMainEventO] = static _ => GoOn("bridge_tomorrow", "pathToTheNorth_1", FinishMainEventO),
        [FinishMainEventP] = static console =>
        {
            // These quests go through SetQuests, which accepts before it finishes, so they may be
            // new to the save. A bare Finish does not accept first.
            console.SetQuests(TGC.ObjectiveState.Done, "worriedGrandfather");
            Reach(FinishMainEventP);
            console.SetQuests(TGC.ObjectiveState.Done, "pathToTheNorth_1", "pathToTheNorth_2", "pathToTheNorth_3", "pathToTheNorth_4", "pathToTheNorth_5");
            // The five before it are done by now, which leaves the sixth as the open one.
            Accept("pathToTheNorth_6");
            console.AddItem("dynamite");
        },
        [FinishMainEventR] = static _ =>
        {
            GoOn("pathToTheNorth_6", "pathToTheNorth_7", FinishMainEventR);
            // GoOn has just accepted this quest, so it can be marked complete at once.
            // FinishMainEventS finishes it.
            Save.SetQuestComplete("pathToTheNorth_7", showNotification: false);
        },
        [FinishMainEventS] = static _ => GoOn("pathToTheNorth_7", "pathToTheNorth_8", FinishMainEventS),
        [FinishMainEventW] = static _ => GoOn("pathToTheNorth_8", "defeatBoss_2", FinishMainEventW),
        [FinishMainEventX] = static _ => GoOn("defeatBoss_2", "", FinishMainEventX),
        [FinishMainEventY] = static _ => GoOn("", "findRelic_2", FinishMainEventY),
        [FinishMainEventE1] = static console =>
        {
            // SetQuest accepts the quest if need be and writes the day of completion.
            // FinishMainEventF1 then finishes it.
            console.SetQuest("findRelic_2", TGC.ObjectiveState.Completed);
            Reach(FinishMainEventE1);
        },
        [FinishMainEventF1] = static _ => GoOn("findRelic_2", "lightTheLamp", FinishMainEventF1),
        [FinishMainEventI1] = static _ => GoOn("lightTheLamp", "", FinishMainEventI1),
        [FinishMainEventQ1] = static _ => GoOn("", "whoIsThat", FinishMainEventQ1),
        [FinishMainEventT1] = static _ => GoOn("whoIsThat", "defeatBoss_3", FinishMainEventT1),
        [FinishMainEventU1] = static _ => GoOn("defeatBoss_3", "", FinishMainEventU1),
        [FinishMainEventV1] = static _ => GoOn("", "theOtherMitten", FinishMainEventV1),
        [FinishMainEventX1] = static _ => GoOn("theOtherMitten", "", FinishMainEventX1),
    };

    /// <summary>
    /// Plays one code or one part of the story. Names must match in case. Enum.TryParse also takes
    /// plain numbers, so IsDefined turns away those that belong to no part, and None is refused by
    /// name. An unknown word is logged and changes nothing.
    /// </summary>
    public void CheatCode(string cheatText)
    {
        if (_codes.TryGetValue(cheatText, out var code))
            code(this);
        else if (Enum.TryParse(cheatText, out GameCheat part) && part != None && Enum.IsDefined(part))
            Finish(part);
        else
        {
            DisplayLog($"There is no code '{cheatText}'.");
            return;
        }
        DisplayLog("Game Cheat Succeeded!");
    }

    private static void ShowOverWorld(TavroHUDCanvasDebug.CanvasType type, string name)
    {
        TavroHUDCanvasDebug.Show(type);
        DisplayLog($"Showing {name}!");
    }

    private static void HideOverWorld(TavroHUDCanvasDebug.CanvasType type, string name)
    {
        TavroHUDCanvasDebug.Hide(type);
        DisplayLog($"Hiding {name}!");
    }

    /// <summary>Everything from the beginning up to and with this part.</summary>
    public void FinishStory(GameCheat eventCheat)
    {
        // Counts up through the enum values, so a part placed out of order would be played at the
        // wrong time. A value below FinishPrologue plays nothing. If a part throws, the loop ends
        // there and the parts before it stay in the save.
        for (var part = FinishPrologue; part <= eventCheat; part++)
            CheatCode(part.ToString());
    }

    /// <summary>
    /// A part without an entry of its own only moves the count of the main event.
    /// </summary>
    private void Finish(GameCheat part)
    {
        if (_story.TryGetValue(part, out var act))
            act(this);
        else
            Reach(part);
    }

    /// <summary>The main event counts from 0, which is the end of the prologue.</summary>
    private static void Reach(GameCheat part) => Save.Story.SetEventSelfSwitch(MainEvent, part - FinishPrologue);

    private static void Accept(string quest) => With(quest, static data => Save.AcceptQuest(data, showNotification: false));
    private static void Finish(string quest) => With(quest, static data => Save.FinishQuest(data, showCompleteNotification: false));

    /// <summary>
    /// A quest id that the database does not know is passed over without a word, so a part of the
    /// story runs on to its end.
    /// </summary>
    private static void With(string quest, Action<SOObjectiveData> act)
    {
        if (SOGameDatabase.core.GetObjectiveData(quest) is { } data)
            act(data);
    }

    /// <summary>One errand leads to the next; either may be missing.</summary>
    private static void GoOn(string finished, string accepted, GameCheat part)
    {
        // The old quest is closed before the next one opens, and the main event moves last, when
        // both are settled in the save.
        Finish(finished);
        Accept(accepted);
        Reach(part);
    }

    /// <summary>
    /// For errands that come up the day after the eighth quest of the north: that quest is done
    /// first, then the day changes, and only then is the errand opened. Being private, it can be
    /// reached by a code but not typed as a command.
    /// </summary>
    private void AfterTheNorth(string errand)
    {
        SetQuest("pathToTheNorth_8", TGC.ObjectiveState.Done);
        ChangeDay(Save.currentDay + 1);
        SetQuest(errand, TGC.ObjectiveState.InProgress);
    }

    /// <summary>
    /// Goes through SetQuest one by one, so each quest gets its own line in the log, and an unknown
    /// id does not stop the rest.
    /// </summary>
    private void SetQuests(TGC.ObjectiveState state, params ReadOnlySpan<string> quests)
    {
        foreach (string quest in quests)
            SetQuest(quest, state);
    }

    /// <summary>
    /// The quantity is for each player, as in AddItem: 15 vines for two players with room make 30.
    /// An unknown item is logged and the next gift still comes, but a quantity below 1 throws and
    /// ends the list.
    /// </summary>
    private void Give(params ReadOnlySpan<(string Item, int Quantity)> gifts)
    {
        foreach (var (item, quantity) in gifts)
            AddItem(item, quantity);
    }
}
