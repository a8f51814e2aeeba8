/*
 * Puts the conditions of the story to the test, both those a scene asks in a chain of branches and
 * those an event waits for. Each row pairs a condition with an action that makes it true; the test
 * asks, acts and asks again, so a condition that always or never holds is caught. The rows of a
 * table share one game and its save, and later rows build on what earlier ones have done, so their
 * order counts. Holds wraps a branch in a small flowchart and tells whether its body was reached.
 */
using Tavro.Content.Stories;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC_GlobalVariable.GlobalVariable;

namespace Tavro.Content.Tests;

/// <summary>What a scene can ask.</summary>
public sealed partial class CommandTests
{
    /// <summary>What can be asked, and what makes it so. They follow each other in one game, in the order of the table.</summary>
    private static readonly (Branch Asked, Action<Player> MakeSo)[] _questions =
    [
        (new TavroFlow_If_CharacterUsesWeapon(), static me => me.Hold("swordCopper")),
        (new TavroFlow_If_CharacterDeath(), static _ => Player.Avatar.ChangeState(TGC.UnitState.Death)),
        (new TavroFlow_If_CharacterAlive(), static _ => Player.Avatar.ChangeState(TGC.UnitState.Idle)),
        (new TavroFlow_If_CharacterDeathCount(3), static _ => First.playerSaveData!.deathCount = 3),
        (new TavroFlow_If_CharacterSleepCount(2), static _ => First.playerSaveData!.sleepCount = 2),
        (new TavroFlow_If_HasItem("marble", 2), static _ => Give("marble", 2)),
        (new TavroFlow_If_HasItem("marble", 3, checkOnAllPlayer: false), static _ => Give("marble")),
        (new TavroFlow_if_HasSkill("fireBall"), static _ => Player.Save.UnlockAndAddPlayerSkill("fireBall", playNotification: false)),
        (new TavroFlow_If_DayAndNight_Season(TGC.Season.Winter), static _ => Player.Clock.ChangeSeason(TGC.Season.Winter)),
        (new TavroFlow_If_DayAndNight_TimeEvent(TGC.TimeEvent.Night), static _ => Player.Clock.JumpTime(70_000)),
        (new TavroFlow_If_DayAndNight_Weather(TGC.Weather.Rainy), static _ => Player.Clock.ChangeWeather(TGC.Weather.Rainy)),
        (new TavroFlow_If_IsShopOpen("shop_bakery"), static _ => Player.Clock.JumpTime(30_000)),
        (new TavroFlow_If_DayInterval(5), static _ => Player.Save.currentDay = 10),
        (new TavroFlow_If_GameDay(VariableComparator.GreaterAndEqual, 12), static _ => Player.Save.currentDay = 12),
        (new TavroFlow_If_EventSelfSwitch("", VariableComparator.Greater, Switch_B),
            static _ => Player.Save.Story.SetEventSelfSwitch(Cast.Tilly, (int)Switch_C)),
        (new TavroFlow_If_EventSelfSubSwitch("Elsewhere", VariableComparator.Equal, Switch_B),
            static _ => Player.Save.Story.SetEventSelfSubSwitch("Elsewhere", (int)Switch_B)),
        (new TavroFlow_If_GlobalSwitch("MOON"), static _ => Player.Save.Story.SetGlobalSwitch("MOON", true)),
        (new TavroFlow_If_GlobalVariable(SLOT_98, 3, "x"), static _ => Player.Save.Story.SetGlobalVariable("98", 3, "x", false, 0)),
        (new TavroFlow_If_NPCQuestAvailability(Cast.Quill, "whatSpellbook", TGC.ObjectiveState.NotExist),
            static _ =>
            {
                // Asked is whether Quill could offer the errand, which is not in the journal yet.
                // Reaching P and finishing Stones together open it; the errand itself is not
                // touched.
                Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)Switch_P);
                Finish(Chapter2.Stones);
            }),
        (new TavroFlow_If_ObjectiveState("worriedGrandfather", TGC.ObjectiveState.InProgress), static _ => Accept("worriedGrandfather")),
        (new TavroFlow_If_ObjectiveStateDayOffset("worriedGrandfather", TGC.ObjectiveState.InProgress, 2), static _ => Player.Save.currentDay += 2),
        (new TavroFlow_If_NPCFriendshipPoint(4), static _ => Player.Save.AddNPCFriendshipPoint(Cast.Tilly, 4)),
        (new TavroFlow_If_GameBuildType(TGC.GameBuildType.Demo), static _ => PlatformDefinitionSO.Current.buildType = TGC.GameBuildType.Demo),
        (new TavroFlow_If_InteractableObjectTrigger("bridge_north"), static _ => Find<TavroInteractableObjectBridge>("bridge_north").Activate()),
        (new TavroFlow_If_MenuOptionSelectionIndex(2), static _ => Events.menuOptionIndex = 2),
    ];

    /// <summary>What never holds, although it may look so.</summary>
    private static readonly Branch[] _never =
    [
        new TavroFlow_If_EventSelfSwitch("WRITTEN_BY_NOBODY", VariableComparator.NotEqual, Switch_B), new TavroFlow_If_GlobalVariable(SLOT_97),
        new TavroFlow_If_GlobalVariable(SLOT_98, 3), new TavroFlow_If_DayInterval(0), new TavroFlow_If_HasItem("no such thing", 0),
        new TavroFlow_if_HasSkill("no such skill"), new TavroFlow_If_ObjectiveState("no such errand", TGC.ObjectiveState.NotExist),
    ];

    /// <summary>
    /// The order of the table carries the numbers along: 2 marbles and 1 more make 3, death comes
    /// before being alive again, and day 10 is a multiple of 5 but still below the 12 that the next
    /// row asks for. A row put in between can make a later one true too early.
    /// </summary>
    [Fact]
    public void A_scene_can_ask_for_everything_at_the_beginning_of_a_chain_and_later()
    {
        using var me = Begin("upriverField");
        Give("swordCopper");
        // The sword is in the bag but out of the hand, or the first question might hold before
        // anything was done.
        Player.Avatar.equipment.OnEquipWeapon(null);
        foreach (var (asked, makeSo) in _questions)
        {
            Assert.False(Holds(asked), $"{asked.GetType().Name} holds already.");
            makeSo(me);
            Assert.True(Holds(asked), $"{asked.GetType().Name} does not hold.");
            // The condition still holds, but the branch before it has been taken, so the body must
            // stay unreached.
            Assert.False(Holds(asked, isOtherTaken: true));
        }
        // Asked last, when the save is at its fullest. Slot 98 by then holds 3 with the text x,
        // and asking for 3 without that text is still refused.
        Assert.All(_never, static asked => Assert.False(Holds(asked)));
    }

    /// <summary>What an event can wait for without code, and what makes it so.</summary>
    private static readonly (TavroGameEvent Event, Action MakeSo)[] _conditions =
    [
        (new() { chapter = 2, subChapter = 1 }, static () => (Player.Save.currentChapter, Player.Save.currentSubChapter) = (2, 1)),
        (new() { previousIslandID = "pawVillage" }, static () => Player.Save.previousIslandID = "pawVillage"),
        (new() { previousSleepIslandID = "umbrellaCottage" }, static () => Player.Save.previousSleepIslandID = "umbrellaCottage"),
        (new() { day = 12, dayVariableComparator = VariableComparator.GreaterAndEqual }, static () => Player.Save.currentDay = 13),
        (new() { timeEvents = [TGC.TimeEvent.Dusk, TGC.TimeEvent.Night] }, static () => Player.Clock.JumpTime(70_000)),
        (new() { weathers = [TGC.Weather.Rainy] }, static () => Player.Clock.ChangeWeather(TGC.Weather.Rainy)),
        (new() { seasons = [TGC.Season.Winter] }, static () => Player.Clock.ChangeSeason(TGC.Season.Winter)),
        (new() { globalSwitch = ("MOON", true) }, static () => Player.Save.Story.SetGlobalSwitch("MOON", true)),
        (new() { targetEventID = "Elsewhere", targetEventSelfSwitch = Switch_B, targetEventSelfSubSwitch = Switch_C }, static () =>
        {
            // The event names a switch and a sub switch, so both are written.
            Player.Save.Story.SetEventSelfSwitch("Elsewhere", (int)Switch_B);
            Player.Save.Story.SetEventSelfSubSwitch("Elsewhere", (int)Switch_C);
        }),
        (new() { objectiveData = "worriedGrandfather", objectiveState = TGC.ObjectiveState.InProgress, objectiveDayOffset = 2 }, static () =>
        {
            // Accepting comes first, as the two days are counted from it.
            Accept("worriedGrandfather");
            Player.Save.currentDay += 2;
        }),
        (new() { itemData = ("marble", 2), checkOnAllPlayer = true }, static () => Give("marble", 2)),
        (new() { deathCount = 3 }, static () => First.playerSaveData!.deathCount = 3),
        (new() { sleepCount = 1, sleepVariableComparator = VariableComparator.Greater }, static () => First.playerSaveData!.sleepCount = 2),
    ];

    /// <summary>
    /// A row can lean on those before it here too: day 13 already satisfies "12 or later", and the
    /// errand's two days are added on top of it.
    /// </summary>
    [Fact]
    public void An_event_waits_for_what_its_values_say()
    {
        using var me = Begin("upriverField");
        // An event has no telling type name as a branch has, so the message gives the number of
        // its row, counted from 0.
        foreach (var (row, (waiting, makeSo)) in _conditions.Index())
        {
            Assert.False(waiting.IsConditionValid(), $"Condition {row} holds already.");
            makeSo();
            Assert.True(waiting.IsConditionValid(), $"Condition {row} does not hold.");
        }
    }

    /// <summary>
    /// The chain is an If that is true only with isOtherTaken, then the question as an ElseIf. So
    /// false lets the question decide, and true must shut it out.
    /// </summary>
    private static bool Holds(Branch asked, bool isOtherTaken = false)
    {
        bool holds = false;
        // The block bears Tilly's name because some rows leave out whom they mean: the switch with
        // an empty id and the friendship points are both written for her. The result is read right
        // after Execute, so no game time may be needed to reach the body.
        new Flowchart("talk") { [Cast.Tilly] = [new If(() => isOtherTaken), new ElseIf(asked) { new Act(() => holds = true) }] }.Execute(Cast.Tilly);
        return holds;
    }
}
