/*
 * Plays the prologue through to the second day and checks what the player then owns, has learnt
 * and may enter. Play goes through a fixed list of stations: it waits until the story has reached
 * the value of a station, and Do then performs what is asked for there, which moves the story on
 * to the next. Pop and Leave are the two longer deeds, a fight and a journey.
 */
using System.Numerics;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>From the trunk to the first morning, by doing what the journal says.</summary>
public class FirstNightTests
{
    /// <summary>
    /// The order is that of the story, as Play waits for each in turn. A new station needs a case
    /// in Do as well: without one nothing is done, and the next wait is in vain.
    /// </summary>
    private static readonly (string Story, int Value)[] _stations =
    [
        ("Prologue1", 1), ("Prologue1", 2), ("Prologue1", 3), ("Prologue1", 4), ("Prologue2", 1), ("Prologue2", 2),
        ("Prologue3", 1), ("Prologue4", 1), ("Prologue4", 2), ("Prologue4", 3), ("Prologue4", 4),
    ];

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void From_the_trunk_to_the_first_morning(int players, bool goesHomeEachTime)
    {
        using var me = new Player(players, isTold: true);
        me.Begin();
        Play(me, goesHomeEachTime);
        Assert.Equal(
            (2, TGC.TimeEvent.Day, "thunderbunnFarm", false),
            (Player.Save.currentDay, Player.Clock.GetTimeEvent(), Player.Save.currentIslandID, Player.Avatar.IsHidden));
        Assert.True(Player.Save is { Controls.controlAttackUsage: true, Controls.controlDodgeUsage: true,
            Controls.controlItemUsage: true, Controls.controlMenuUsage: true });
        Assert.Equal(
            "droppedBelonging",
            Assert.Single(Player.Save.objectiveProgressSaveData, static record => record.objectiveSOData!.type == TGC.ObjectiveType.Quest).objectiveSOData!.id);
        // The sword may be in the bag or in his hand, so both places are added up: one in all,
        // neither lost nor doubled.
        Assert.True(me.Count("macaron") == 2 && me.Count("swordRusty") + Player.Save.Items.GetSavedItemQuantity("P_0_eq", Item("swordRusty")) == 1);
        Assert.Equal(1, me.Count("carrot"));
        Assert.True(HasRoomInCottage);
        // Whoever sits beside him has something to eat, too.
        if (players == 2)
            Assert.Equal([3, 5], ((string[])["macaron", "bread"]).Select(food => Player.Save.Items.GetSavedItemQuantity("P_1", Item(food))));
    }

    private static bool HasRoomInCottage => GameLoop.Current.Scenes.Find("door_cottage")!.Find<TavroIslandTeleporter>()!.IsOpen;

    internal static void Play(Player me, bool goesHomeEachTime)
    {
        foreach (var (story, value) in _stations)
        {
            // At least, not exactly: a story that has already gone further does not block the
            // wait.
            me.Listen(() => ValueOf(story) >= value);
            if (story == "Prologue3")      // before he leaves: they come along
                Assert.Equal(
                    [TGC.InstructionDisplayType.OpenMenu, TGC.InstructionDisplayType.OpenQuest, TGC.InstructionDisplayType.WorldMap],
                    TavroUIInstructionDisplay.core!.Shown(TavroPlayer.First!));
            // Comes before the deed, so the station has to survive the coming back while it is
            // still open.
            if (goesHomeEachTime)
                me.ComeBack();
            Do(me, story, value);
        }
        me.Listen(static () => Now.Is(TGC.EventSelfSwitch.Switch_B));      // with breakfast
        // The first carrot is eaten with him: there were two.
        TavroMainController.core!.AddItem(TavroPlayer.First!, Item("carrot"), 2);
        me.Listen(static () => Now.IsQuest(Prologue.Carrot, TGC.ObjectiveState.Done));
    }

    /// <summary>
    /// Gives 0 while there is no save or no record of the story, which is below every station.
    /// </summary>
    private static int ValueOf(string story) => Player.Save?.Story.GetEventSaveData(story)?.selfSwitch ?? 0;

    /// <summary>What the journal asks for at this value.</summary>
    private static void Do(Player me, string story, int value)
    {
        switch (story, value)
        {
            case ("Prologue1", 1): me.StandAt(Place("sword"), Vector3.UnitZ); break;
            case ("Prologue1", 2): Pop(me); break;
            case ("Prologue1", 3):
                // There is room for one card: those about a fight that is over would hide how one rolls.
                Assert.Empty(TavroUIInstructionDisplay.core!.Shown(TavroPlayer.First!));
                me.StandAt(Place("crossing"), Vector3.UnitZ);
                break;
            case ("Prologue1", 4): Leave(me, "portal_thumb"); break;
            case ("Prologue2", 1): Pop(me); break;
            case ("Prologue2", 2): Leave(me, "portal_village"); break;
            case ("Prologue3", 1): Leave(me, "portal_farm"); break;
            // Hoe, seed and water have to meet on the same spot, so the place is the same in all
            // three.
            case ("Prologue4", 1): me.StandAt(57, 30, Vector3.UnitZ).Hold("hoeOld").Strike(); break;
            case ("Prologue4", 2): me.StandAt(57, 30, Vector3.UnitZ).Hold("carrotSeed").Strike(); break;
            case ("Prologue4", 3): me.StandAt(57, 30, Vector3.UnitZ).Hold("canTin").Strike(); break;
            case ("Prologue4", 4):
                Assert.False(HasRoomInCottage);      // or one would sleep there, and lose the first night
                me.StandAt(Place("guest"), Vector3.UnitZ).Use("bed_porch");
                break;
        }
    }

    private static Vector3 Place(string name) => GameLoop.Current.Scenes.Find(name)!.Position;

    private static void Leave(Player me, string portal)
    {
        foreach (var character in TavroPlayerController.core!.Characters)
            character.Teleport(Place(portal));
        // Two waits are needed: right after the step into the portal the old world is still
        // activated and no journey has begun, so the second condition alone would hold at once.
        me.Until(TavroGameData.IsIslandGeneratingAndTransitioning);
        me.Until(() => TavroWorldMgr.core is { IsActivated: true } && !TavroGameData.IsIslandGeneratingAndTransitioning());
    }

    /// <summary>With the sword, one after the other.</summary>
    private static void Pop(Player me)
    {
        me.Hold("swordRusty");
        TavroGameData.unlimitedHP = true;      // he neither rolls nor looks after his partner
        // Ends as well when a scene begins, since blows would then go to the scene. The limit of
        // 150 blows at 0.8 s is two minutes of game time.
        for (int blows = 0; SceneStray.IsAnyUp && TavroGameEventMgr.core is { IsPlaying: false }; blows++)      // others that are about count as well
        {
            Assert.True(blows < 150);
            var stray = GameLoop.Current.Scenes.All<SceneStray>().Find(item => item.IsUp)!;
            // The stray is sought anew for each blow, as it may have moved or gone down. He stands
            // one unit from it on the +Z side and looks towards -Z, straight at it.
            me.StandAt(stray.Object.Position + new Vector3(0, 0, 1), -Vector3.UnitZ).Press("Attack").Game.Run(0.8);
        }
    }
}
