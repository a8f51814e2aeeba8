/*
 * Plays small scenes, built on the spot, into a running game and checks that players get back
 * their control, their clock and their health display, whatever happens around the scene. The
 * table of cases feeds one theory: its key names the case, and its two actions run before the
 * scene starts and about a second into it. The other tests follow instruction cards, hints and the
 * display step by step through game time. The last theory sets the save to a turning point of the
 * story, hears the first words, quits to the title and expects to hear them again.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.UI;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Tests;

/// <summary>A scene begins while players are busy with something else, or something else happens while it is played.</summary>
public class InterruptionTests
{
    /// <summary>
    /// Looked up at each use instead of being kept, so a test gets the controller that exists at
    /// that moment. There must be one, so it is for use after Begin.
    /// </summary>
    private static TavroPlayerController Players => TavroPlayerController.core!;

    /// <summary>
    /// Before runs ahead of the scene and Meanwhile about one second into it; an empty action
    /// leaves that moment undisturbed. The actions run inside the test, when the game has begun, so
    /// they may use its static objects and may assert, as the case of the far bench does: there the
    /// second player must have been brought within 4 of the first.
    /// </summary>
    private static readonly Dictionary<string, (int Players, Action<Player> Before, Action<Player> Meanwhile)> _cases = new()
    {
        ["the second player looks into his bag"] = (2, static _ => Players.players[1].SetActivePlayerMenu<TavroMenuGameCore>(), static _ => { }),
        ["the second player opens his bag in the scene"] = (2, static _ => { }, static me => me.Press("OpenMenu", 1)),
        ["they pause in the scene"] = (1, static _ => { }, static me => { me.Press("OpenPauseMenu").Game.Run(1); me.Press("BackClose"); }),
        ["somebody sits on a bench"] = (1, static me => me.Use("bench_pond").Game.Run(1), static _ => { }),
        ["the second player sits on a bench far away"] = (2, static me => me.Use("bench_pond", player: 1).Game.Run(1),
            static _ => Assert.InRange(Vector3.Distance(Player.Avatar.Object.Position, Players.players[1].character!.Object.Position), 0, 4)),
        ["somebody is frozen"] = (1, static _ => Player.Avatar.combatData.AddStatusEffect(new() { id = "ice", immobilizedTarget = true, lifeTime = 3 }, null),
            static _ => Assert.True(Player.Avatar.IsCanMove())),
        ["somebody rolls"] = (1, static me => me.Press("Dodge"), static _ => { }),
        ["somebody strikes"] = (1, static me => me.Press("Attack"), static _ => { }),
        ["the night ends while they talk"] = (1, static _ => Player.Clock.JumpTime(86_399), static _ => { }),
        ["one of them has fainted"] = (2, static me => { Players.players[1].character!.UpdateHealth(0); me.Game.Run(0.5); }, static _ => { }),
        ["the language changes"] = (1, static _ => { }, static me => me.Game.Loop.Terms.Use("ja")),
        ["another scene begins in it"] = (1, static _ => { }, static _ => Play("Other")),
        ["it begins again"] = (1, static _ => { }, static _ => Play("Scene")),
        ["a card explains something"] =
            (2, static _ => TavroUIInstructionDisplay.core!.DisplayInstruction(Players.players[1], TGC.InstructionDisplayType.Dodge, 3), static _ => { }),
    };

    /// <summary>
    /// Hands on the names alone; the test looks the actions up again by name, so a new entry in the
    /// table is a new case.
    /// </summary>
    public static TheoryData<string> Cases => [.. _cases.Keys];

    /// <summary>
    /// Finds the chart through the spawned object, so Spawn has to come first. The result of
    /// ExecuteEvent is dropped on purpose of the cases that start a scene within a scene: they hold
    /// whether the second start is accepted or refused.
    /// </summary>
    private static void Play(string scene) => Events.ExecuteEvent(
        Players.players[0], GameLoop.Current.Scenes.Find("interruption")!.Find<Flowchart>(), scene, isGameStateEvent: false, hideGameStaticUI: true);

    private static TavroFlow_Say Say(string text) => new() { storyText = text };

    /// <summary>
    /// Runs one case from the table: disturb, play, disturb again, finish, then compare what is
    /// left with a game in which nothing is going on.
    /// </summary>
    [Theory]
    [MemberData(nameof(Cases))]
    public void Afterwards_everybody_has_his_hands_free(string name)
    {
        var (count, before, meanwhile) = _cases[name];
        using var me = new Player(count).Begin();
        new SceneObject("interruption")
        {
            Components =
            {
                new Flowchart("interruption")
                {
                    // Has a line on each side of a question, so an interruption can fall on words
                    // or on a menu. "Other" is played only by the case that begins another scene.
                    ["Scene"] = [new TavroFlow_ActivateEvent(), Say("One"),
                        new TavroFlow_MenuOptions { options = ["Yes", "No"] }, Say("Two"), new TavroFlow_DeactivateEvent()],
                    ["Other"] = [new TavroFlow_ActivateEvent(), Say("Three"), new TavroFlow_DeactivateEvent()],
                },
            },
        }.Spawn();
        // Has to come before Play, since these cases are about a state that the scene finds when
        // it starts.
        before(me);
        Play("Scene");
        // The scene must be running by now, or the next action would interrupt nothing and the
        // case would pass without testing it.
        me.Game.Run(1);
        Assert.True(Events.IsPlaying);
        meanwhile(me);
        me.Game.Run(0.5);
        // The condition holds from the start, so it asks for nothing beyond the talk itself.
        me.Listen(static () => true);
        // Leaves time for whatever began before or during the scene to run out, so the comparison
        // sees a settled state and not a transition.
        me.Game.Run(12);
        // In order: no scene plays, the clock runs, time has its normal scale and the health
        // display is back. One tuple shows all four values when it fails.
        Assert.Equal(
            (false, false, 1f, true), (Events.IsPlaying, Player.Clock.IsPaused, GameLoop.Current.Clock.Scale, TavroMainController.core!.IsGameStaticUIShown));
        // Covers the second player too, who may have sat far away, had his bag open or fainted.
        Assert.All(Players.players, static player =>
            Assert.Equal((true, true, false), (player.character!.isEnabled, player.gameGlobalInput.IsPlayerControlActive, player.character.isImmortal)));
        // The flags could be right while the avatar is still stuck, so it has to move when the
        // stick is pushed for 0.6 seconds.
        var from = Player.Avatar.Object.Position;
        me.Game.Push("MoveX", 1, 0.6);
        Assert.NotEqual(from, Player.Avatar.Object.Position);
    }

    /// <summary>
    /// First the cards are refused altogether, then they are allowed again and each is sent away by
    /// using its own key.
    /// </summary>
    [Fact]
    public void Whoever_knows_the_keys_can_send_the_cards_away()
    {
        using var me = new Player().Begin();
        var (cards, first) = (TavroUIInstructionDisplay.core!, Players.players[0]);
        cards.DisplayInstruction(first, TGC.InstructionDisplayType.Dodge, 0);
        Events.OnConfirmHideTutorial(first);
        me.Game.Run(0.3);
        // Select answers what the call above has asked; from then on a new card must not appear.
        me.Press("Select").Game.Run(0.5);
        cards.DisplayInstruction(first, TGC.InstructionDisplayType.Attack, 0);
        // ToList takes the answer now. The check comes only after the tutorial setting is reset
        // and kept, so a failure can't leave cards switched off for tests that run later.
        var shown = cards.Shown(first).ToList();
        TavroGameData.gameTutorial.Reset();
        TavroGameData.gameTutorial.Keep();
        Assert.Empty(shown);
        cards.DisplayInstruction(first, TGC.InstructionDisplayType.Attack, 0);
        cards.DisplayInstruction(first, TGC.InstructionDisplayType.Dodge, 0);
        // Two cards are open. Rolling removes the card about rolling and leaves the one about
        // striking.
        me.Press("Dodge").Game.Run(1);
        Assert.Equal([TGC.InstructionDisplayType.Attack], cards.Shown(first));
        me.Press("Attack");
        Assert.Empty(cards.Shown(first));
    }

    /// <summary>
    /// The hint is seen before the scene, gone during it and back after it.
    /// </summary>
    [Fact]
    public void A_hint_waits_until_the_scene_is_over()
    {
        using var me = new Player().Begin();
        TavroUIInstructionDisplay.core!.DisplayInstruction(Players.players[0], TGC.InstructionDisplayType.Dodge, 3);
        me.Game.Run(1);
        // Proves that the hint was there, so that its absence later is due to the scene.
        Assert.True(IsRead());
        var story = new Flowchart("scene") { ["Scene"] = [new TavroFlow_ActivateEvent(), new Pause(4), new TavroFlow_DeactivateEvent()] };
        new SceneObject("scene") { Components = { story } }.Spawn();
        Events.ExecuteEvent(null, story, "Scene", isGameStateEvent: false, hideGameStaticUI: true);
        // The scene lasts 4 seconds: at 3.5 it still hides the hint, and at 4.5, after the next
        // run, it is over.
        me.Game.Run(3.5);
        Assert.False(IsRead());
        me.Game.Run(1);
        Assert.True(IsRead());

        // Looks for the words in labels that are active, so a label that is kept but hidden does
        // not count.
        bool IsRead() => me.Widgets.OfType<Label>().Any(static label => label.IsActive && label.Text.StartsWith("Roll out", StringComparison.Ordinal));
    }

    /// <summary>
    /// A chart may run for a while before it takes control. The display must stay until
    /// ActivateEvent and not vanish as soon as the chart starts.
    /// </summary>
    [Fact]
    public void Players_see_their_health_while_somebody_only_calls_to_them()
    {
        using var me = new Player().Begin();
        // The call lasts from 0 to 2 seconds and the scene from 2 to 3. The checks at 1, 2.5 and
        // 4.5 seconds fall before, within and after it. The scene has no DeactivateEvent, so the
        // display also has to return when the chart simply ends.
        var story = new Flowchart("tube") { ["Tube"] = [new Pause(2), new Call("Scene")], ["Scene"] = [new TavroFlow_ActivateEvent(), new Pause(1)] };
        new SceneObject("tube") { Components = { story } }.Spawn();
        Events.ExecuteEvent(null, story, "Tube", isGameStateEvent: false, hideGameStaticUI: true);
        me.Game.Run(1);
        Assert.True(TavroMainController.core!.IsGameStaticUIShown);
        me.Game.Run(1.5);
        Assert.False(TavroMainController.core.IsGameStaticUIShown);
        me.Game.Run(2);
        Assert.True(TavroMainController.core.IsGameStaticUIShown);
    }

    /// <summary>Breakfast, the bridge, the shoes, the night of the lamp, the mitten, the last morning, and the one after it.</summary>
    [Theory]
    [InlineData(Switch_A, "thunderbunnFarm")]
    [InlineData(Switch_O, "pawVillage")]
    [InlineData(Switch_B1, "pawVillage")]
    [InlineData(Switch_K1, "thunderbunnFarm")]
    [InlineData(Switch_V1, "insidePocket")]
    [InlineData(Switch_Y1, "pawVillage")]
    [InlineData(Switch_A2, "thunderbunnFarm")]
    public void Where_the_story_turns_whoever_has_left_sees_it_again(TGC.EventSelfSwitch at, string island)
    {
        using var me = new Player().Begin();
        Player.Save.Story.SetGlobalSwitch(TavroSavePlayer.MainEvent, true);
        // The story is put straight to the switch under test instead of being played up to it.
        Player.Save.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)at);
        Player.Finish("findRelic_1");
        Player.Save.currentDay++;      // the bridge is lost on the morning after it
        // Events may start by themselves only once the save is complete, or one could begin from a
        // half-made state.
        TavroGameData.disableAutoRunEvent = false;
        Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(island)!)));
        // Lets the journey get under way; otherwise the first wait in HearFirstWords could find no
        // transition yet and look at the old island.
        me.Game.Run(0.1);
        string words = HearFirstWords();
        TavroGameFlow.BackToTitleScreen();
        // The old game has to be gone before Begin, or the words could be read from the scene that
        // was just left.
        me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin();
        Assert.Equal(words, HearFirstWords());

        // Waits for the island, steps up to the fountain if there is one and nothing plays yet,
        // and returns the first line of whatever scene begins.
        string HearFirstWords()
        {
            me.Until(static () => !TavroGameData.IsIslandGeneratingAndTransitioning());
            if (GameLoop.Current.Scenes.Find("fountain") is { } fountain && !Events.IsPlaying)
                me.StandAt(fountain.Position + new Vector3(0, 0, 3), -Vector3.UnitZ);
            // A scene counts as playing before it says anything, so the dialogue must be active as
            // well.
            me.Until(() => Events.IsPlaying && me.Game.Loop.Stories.Dialogue.IsActive);
            return me.Game.Loop.Stories.Dialogue.Text;
        }
    }
}
