/*
 * Plays the story's own scenes with the keys and checks what is said, what is saved and where
 * everybody stands afterwards. Progress is read from the switch that each event keeps in the save:
 * tests wait until it reaches a letter, then quit, change something or look around. Quitting goes
 * to the title screen, and a new game may begin only when the old controller is gone and no island
 * is in the making. Tests without isTold start the event they need by hand on its island.
 */
using System.Numerics;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>The scenes of the story, played by the keys from the first word to the last.</summary>
public class PrologueTests
{
    /// <summary>
    /// Needs no game in progress, only its loop, so Begin is left out. The faults go into the
    /// message, one to a line, because a bare count would not tell which scene to mend.
    /// </summary>
    [Fact]
    public void Nothing_in_the_stories_leaves_players_stuck_or_without_words()
    {
        using var me = new Player();
        var faults = StoryBook.Check(me.Game.Loop);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>In the dark, before anything is kept; and while the name is asked for.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_quits_in_the_first_scene_hears_it_again(bool hasComeToTheName)
    {
        using var me = new Player(isTold: true).Begin();
        // True while the opening line is on the screen. It serves twice, before quitting and after
        // coming back, so both times the same beginning is meant.
        bool BeginsAgain() => TavroGameEventMgr.core is { IsPlaying: true }
            && me.Game.Loop.Stories.Dialogue.Text.StartsWith("Everything that was ever lost", StringComparison.Ordinal);
        me.Until(BeginsAgain);
        if (hasComeToTheName)
            for (; !TavroUINameInput.core!.IsActive; me.Game.Run(0.25))
            {
                bool isAsked = TavroFlow_MenuOptionsDialog.core!.IsActive;
                // While a question is open, the key that answers it must be visible on the screen.
                Assert.True(!isAsked || ShowsKey("Select"), "Nothing says which key answers.");
                me.Press(isAsked ? "Select" : "Continue");
            }
        bool ShowsKey(string action) => me.Widgets.OfType<TavroGamePadUIHintItem>().Any(hint => hint.CurrentAction == action && IsOpen(hint));
        // A widget can be active inside a closed panel, so its parents are asked as well, up to
        // the one without a parent.
        static bool IsOpen(Widget widget) => widget.Active && (widget.Parent == null || IsOpen(widget.Parent));
        TavroGameFlow.BackToTitleScreen();
        // Begin must not run into the game that is still being taken down.
        me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin();
        me.Until(BeginsAgain);
        // Hearing the first line again is not enough: the scene must also play through to its
        // switch and give back control.
        me.Listen(static () => Player.Save.Story.GetEventSaveData("Prologue1")?.selfSwitch == (int)TGC.EventSelfSwitch.Switch_B);
        Assert.True(Player.Avatar.isEnabled && !TavroUICutscene.core!.IsActive);
    }

    /// <summary>
    /// Comes back straight into a scene and checks that its first line is not spoken behind the
    /// loading screen.
    /// </summary>
    [Fact]
    public void Whoever_comes_back_into_a_scene_sees_who_speaks()
    {
        using var me = new Player(isTold: true).Begin();
        me.Listen(static () => Now.IsAt("Prologue1", TGC.EventSelfSwitch.Switch_B));
        // Puts the event further along by hand and moves the avatar to its place, so the save
        // holds a moment just before the scene at the crossing.
        Player.Save.Story.SetEventSelfSwitch("Prologue1", (int)TGC.EventSelfSwitch.Switch_D);
        Player.Avatar.Teleport(GameLoop.Current.Scenes.Find("crossing")!.Position);
        TavroGameFlow.BackToTitleScreen();
        me.Until(static () => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning());
        // Starts the loading itself instead of calling Begin, so the test can watch for the line
        // from the first moment on.
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
        me.Until(() => me.Game.Loop.Stories.Dialogue is { IsActive: true, Text: "It went round, too." });
        // Checked at the very step at which the line appears; a later check would miss words
        // spoken during the transition.
        Assert.False(TavroGameData.IsIslandGeneratingAndTransitioning());
    }

    /// <summary>
    /// With toItsEnd false, listening stops as soon as the switch is reached, so the player quits
    /// there and not after the rest of the scene.
    /// </summary>
    [Fact]
    public void Whoever_quits_once_he_is_named_goes_on_beside_the_trunk()
    {
        using var me = new Player(isTold: true).Begin();
        me.Listen(static () => Player.Save.Story.GetEventSaveData("Prologue1")?.selfSwitch == (int)TGC.EventSelfSwitch.Switch_B, toItsEnd: false).ComeBack();
        Assert.InRange(Vector3.Distance(GameLoop.Current.Scenes.Find("trunk_front")!.Position, Player.Avatar.Object.Position), 0, 2);
    }

    /// <summary>
    /// The sword must be in the hands of both players after the return, not only in those of the
    /// one who found it.
    /// </summary>
    [Fact]
    public void Whoever_quits_when_the_sword_is_found_comes_back_with_it_in_his_hand()
    {
        using var me = new Player(players: 2, isTold: true).Begin();
        me.Listen(static () => Now.IsAt("Prologue1", TGC.EventSelfSwitch.Switch_B));
        // Standing at the sword is enough to go on; no key is pressed until the switch turns to C.
        me.StandAt(GameLoop.Current.Scenes.Find("sword")!.Position, Vector3.UnitZ);
        me.Until(static () => Now.IsAt("Prologue1", TGC.EventSelfSwitch.Switch_C)).ComeBack();
        Assert.All(TavroPlayerController.core!.Characters, static character => Assert.Equal("swordRusty", character.equipment.currentUsedWeaponItemData?.id));
    }

    /// <summary>
    /// The second player misses the find and still has to own the sword and hold it when he
    /// returns.
    /// </summary>
    [Fact]
    public void A_second_player_who_was_away_when_the_sword_was_found_has_his_at_hand()
    {
        using var me = new Player(players: 2, isTold: true).Begin();
        me.Listen(static () => Now.IsAt("Prologue1", TGC.EventSelfSwitch.Switch_B));
        // The number of players counts from the next return on, so each change is followed by
        // ComeBack.
        TavroGameData.TOTAL_PLAYER = 1;
        me.ComeBack().StandAt(GameLoop.Current.Scenes.Find("sword")!.Position, Vector3.UnitZ);
        me.Until(static () => Now.IsAt("Prologue1", TGC.EventSelfSwitch.Switch_C));
        TavroGameData.TOTAL_PLAYER = 2;
        me.ComeBack();
        // Slots can be empty, hence the question mark. The save and the hand are checked apart,
        // because an item may be owned without being held.
        Assert.Contains(Player.Save.GetPlayerSaveData("P_1")!.itemSlotIDs, static item => item?.id == "swordRusty");
        Assert.Equal("swordRusty", TavroPlayerController.core!.players[1].character!.equipment.currentUsedWeaponItemData?.id);
    }

    /// <summary>
    /// Watches the strays at each step of the scene, then again once they move by themselves.
    /// </summary>
    [Fact]
    public void Strays_of_a_scene_stay_where_they_are_until_it_is_over()
    {
        using var me = new Player().Begin();
        me.TravelTo("westPawField");
        TavroIslandGameEvents.GetGameEvent("Prologue2")!.ExecuteEvent();
        me.Until(static () => TavroGameEventMgr.core!.IsPlaying);
        Dictionary<SceneObject, Vector3> places = [];
        // Each step is half a second, and 150 seconds are the limit for a scene that hangs.
        // Continue is pressed only at 0, 3, 6 seconds and so on; the steps between press SelectUp,
        // so the lines stay open for long.
        for (double time = 0; TavroGameEventMgr.core!.IsPlaying; time += 0.5)
        {
            Assert.True(time < 150);
            // TryAdd notes where a stray is first seen, even if it appears in mid-scene. When it
            // is known already, TryAdd returns false and its place is compared, with 0.3 allowed.
            foreach (var stray in GameLoop.Current.Scenes.All<SceneStray>())
                if (!places.TryAdd(stray.Object, stray.Object.Position))
                    Assert.Equal(0, Vector3.Distance(places[stray.Object], stray.Object.Position), 0.3f);
            // Players read slowly.
            me.Press(TavroFlow_MenuOptionsDialog.core!.IsActive ? "Select" : time % 3 == 0 ? "Continue" : "SelectUp").Game.Run(0.5);
        }
        // Without this count the test would also pass if no stray had ever been there.
        Assert.Equal(5, places.Count);
        // Their own movement has to be on before the 12 seconds start, or standing still would
        // prove nothing.
        me.Until(() => places.Keys.All(static stray => stray.Get<TavroCharacterNPC>().IsAIPlaying)).Game.Run(12);
        Assert.All(places, static place => Assert.InRange(Vector3.Distance(place.Key.Position, place.Value), 0, 1));      // nobody has to look for them
    }

    /// <summary>
    /// The same scene is played by day and by night, and one line may be heard only by day.
    /// </summary>
    [Theory]
    [InlineData(TGC.TimeEvent.Day, true)]
    [InlineData(TGC.TimeEvent.Night, false)]
    public void Wren_says_that_it_is_day_while_it_is(TGC.TimeEvent hour, bool isSaid)
    {
        using var me = new Player().Begin();
        me.TravelTo("pawVillage");
        // The hour is set after the journey and before the scene, which has to find it when it
        // starts.
        Player.Clock.JumpTime(hour);
        TavroIslandGameEvents.GetGameEvent("Prologue3")!.ExecuteEvent();
        HashSet<string> said = [];
        // Each look adds the current line to the set. Add returns true only for a new line, so
        // listening stops at the moment when "All three." is first heard.
        me.Listen(() => said.Add(me.Game.Loop.Stories.Dialogue.Text) && said.Contains("All three."), toItsEnd: false);
        Assert.Equal(isSaid, said.Contains("It's day, Grandpa."));
    }

    /// <summary>
    /// Plays the whole first scene for one and for two players, including a refused name, and then
    /// checks names, control, cards and key hints.
    /// </summary>
    [Theory]
    [InlineData(1, "Juno")]
    [InlineData(2, "Juno and Pip")]
    public void Out_of_the_trunk_and_on_ones_own_feet(int players, string name)
    {
        using var me = new Player(players).Begin();
        me.TravelTo("upriverField");
        TavroIslandGameEvents.GetGameEvent("Prologue1")!.ExecuteEvent();
        me.Game.Run(0.1);
        Assert.True(TavroGameEventMgr.core!.IsPlaying && TavroUICutscene.core!.IsActive && Player.Clock.IsPaused);

        var said = new HashSet<string>();
        // The first time he leaves the tag empty, which nobody takes for an answer.
        string[] names = ["", "Juno", "Pip"];
        // Counts the names typed so far and is also the index of the next one.
        int written = 0;
        for (double time = 0; TavroGameEventMgr.core.IsPlaying; time += 0.25)
        {
            // Ends a scene that hangs and names a line that was heard, which helps to find the
            // place.
            Assert.True(time < 120, $"The scene stands still after: {said.LastOrDefault()}");
            said.Add(me.Game.Loop.Stories.Dialogue.Text);
            // Has to be asked first: after the empty name the message lies over the input, which
            // is still open and empty, and the next branch would type into it.
            if (TavroDialogController.core!.IsActive)
                me.Press("Select");
            else if (TavroUINameInput.core!.IsActive && TavroUINameInput.core.Text.Length == 0)
            {
                TavroUINameInput.core.Text = names[written++];
                me.Game.Keys.Tap("Enter");
                me.Game.Run(0.1);
                // Only the first, empty name brings up the message. After it written is 1; after
                // "Juno" it is 2 and no message may appear.
                Assert.Equal(written == 1, TavroDialogController.core.IsActive);
            }
            else if (TavroFlow_MenuOptionsDialog.core!.IsActive)
            {
                me.Game.Draw();
                me.Press("SelectDown").Press("SelectDown").Press("Select");
            }
            else
                me.Press("Continue");
            me.Game.Run(0.25);
        }
        // The label on the trunk differs for one and for two, so this shows that the wording
        // follows the number of players.
        Assert.Contains(players == 1 ? "\"One sandwich, slightly damp.\"" : "\"One sandwich, two halves, slightly damp.\"", said);
        Assert.Contains("Keep the ticket. Without it we can't give you back.", said);
        Assert.Equal(name, string.Join(" and ", Player.Save.playerSaveData.Select(player => player._name)));

        // Everything is as it was, and the keys lead again. Who looks round first still learns which.
        me.Game.Run(15);
        // After 15 seconds without a movement the card about moving must be there, and it alone.
        var (first, cards) = (First, TavroUIInstructionDisplay.core!);
        Assert.Equal([TGC.InstructionDisplayType.Movement], cards.Shown(first));
        var from = Player.Avatar.Object.Position;
        // One push both sends the card away and moves the avatar, which shows that the keys work
        // and not merely that the flags say so.
        me.Game.Push("MoveX", 1, 1);
        Assert.Empty(cards.Shown(first));
        Assert.True(System.Numerics.Vector3.Distance(from, Player.Avatar.Object.Position) > 2);
        Assert.Equal(
            (false, false, false, true),
            (Player.Clock.IsPaused, TavroUICutscene.core.IsActive, Player.Avatar.isImmortal, TavroMainController.core!.IsGameStaticUIShown));
        Assert.Equal((int)TGC.EventSelfSwitch.Switch_B, Player.Save.Story.GetEventSaveData("Prologue1")!.selfSwitch);

        // The bag is explained later: until then nothing promises that a key opens it.
        var hints = Player.All(Player.All(first.uiPlayerHUD!.Root).OfType<TavroUIMenuHintDisplay>().Single()).OfType<TavroGamePadUIHintGroup>().Single();
        Assert.Equal((false, false), (Player.Save.Controls.controlMenuUsage, hints.Has("OpenMenu")));
        // Stands for the later explanation of the bag. The display follows the setting within a
        // tenth of a second, without a reload.
        Player.Save.Controls.controlMenuUsage = true;
        me.Game.Run(0.1);
        Assert.True(hints.Has("OpenMenu"));
    }
}
