/*
 * Builds saves in which the story could not go on and checks that coming back sets it moving
 * again. Each case gives the switch of the main event, an action that spoils the save and a
 * condition that shows progress. ComeBack writes them into a running game, goes to the title
 * screen, begins again and listens until the condition holds.
 */
using Tavro.Content.Stories;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>
/// Saves of players for whom the story had stopped: something that it waited for could not happen any more. They go on as soon as somebody comes back.
/// </summary>
public class StandstillTests
{
    /// <summary>
    /// Before changes the save after the main event has been set, so it can overrule it. GoesOn is
    /// asked repeatedly in the new game until it is true.
    /// </summary>
    private static readonly Dictionary<string, (TGC.EventSelfSwitch At, Action Before, Func<Player, bool> GoesOn)> _cases = new()
    {
        ["the first night was over, and no morning came"] = (Switch_A, static () =>
        {
            foreach (var (story, value) in ((string, TGC.EventSelfSwitch)[])[
                ("Prologue1", Switch_E), ("Prologue2", Switch_C), ("Prologue3", Switch_B), ("Prologue4", Switch_G),
            ])
                Player.Save.Story.SetEventSelfSwitch(story, (int)value);
            // ComeBack has just turned this switch on; the case needs it off, which works because
            // Before runs afterwards.
            Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, false);
        }, static _ => Now.Is(Switch_B)),
        ["all three prints were seen, and one was missing"] = (Switch_R1, static () =>
        {
            // The three prints are marked as seen while the main event still stands at R1; coming
            // back must carry it to S1.
            foreach (string print in (string[])["print_porch", "print_reeds", "print_counter"])
                Player.Save.Story.SetEventSelfSwitch(print, (int)Switch_B);
        }, static _ => Now.Is(Switch_S1)),
        ["the dynamite was left on the ground for a night"] = (Switch_Q, static () => { }, static me => me.Count("dynamite") == 1),
        ["the dynamite lies among bread and apples"] = (Switch_Q, static () => Player.Save.Items.InsertNewInventorySaveData(
            Player.Save.Items.GetInventoryData("P_0"), new() { id = "old", itemSOData = Item("dynamite"), quantity = 1 }, -1),
            static me => me.Count("dynamite") == 1 && Player.Save.Items.GetInventorySaveData("P_0", "old") == null),
        ["the mop was left on the ground for a night"] = (Switch_J, static () => { }, static me => me.Count("staffMop") == 1),
        ["a verse for the shelf was sold"] =
            (Switch_T, static () => Player.Save.Counts.AddOwnedItemCount("curioThirdVerse", 1), static me => me.Count("curioThirdVerse") == 1),
        ["all magic was learnt before somebody counted it"] = (Switch_B, static () =>
        {
            // Writes the skills straight into the save, so nothing that happens on learning one
            // takes place. The message has to come from the return itself.
            foreach (var skill in SOGameDatabase.core.allSkillData)
                Player.Save.ownedSkillSaveData.Add(new() { skillSODataID = skill.id });
        }, static me => me.Reads("Well Read")),
    };

    /// <summary>
    /// Only the names go to the theory, which looks up the rest.
    /// </summary>
    public static TheoryData<string> Cases => [.. _cases.Keys];

    [Theory, MemberData(nameof(Cases))]
    public void The_story_goes_on_although(string name) => ComeBack(_cases[name]);

    /// <summary>
    /// Needs two players, which the table can't express, so it calls ComeBack with its own case.
    /// </summary>
    [Fact]
    public void Each_of_two_has_his_mop_again() => ComeBack((Switch_J, static () => { }, static _ => HasMop("P_0") && HasMop("P_1")), players: 2);

    /// <summary>
    /// Exactly one: a second mop would be as wrong as none.
    /// </summary>
    private static bool HasMop(string player) => Player.Save.Items.GetSavedItemQuantity(player, Item("staffMop")) == 1;

    /// <summary>
    /// Order matters here: set the main event, spoil the save, allow events to start, leave, and
    /// return.
    /// </summary>
    private static void ComeBack((TGC.EventSelfSwitch At, Action Before, Func<Player, bool> GoesOn) save, int players = 1)
    {
        var (at, before, goesOn) = save;
        using var me = new Player(players).Begin();
        Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, true);
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)at);
        before();
        // Turned on only when the save is ready, so that no event starts from an unfinished one.
        TavroGameData.disableAutoRunEvent = false;
        TavroGameFlow.BackToTitleScreen();
        me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin().Game.Run(1);
        // Here the test succeeds or fails: listening has to reach the condition of the case.
        me.Listen(() => goesOn(me));
    }
}
