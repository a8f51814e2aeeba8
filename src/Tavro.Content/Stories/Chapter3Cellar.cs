/*
 * Runs the story of the Cellar: a voice from the speaking tubes, a trunk that rises to fight, and
 * the chest it leaves behind. Make builds one scene object holding the flowchart and the
 * conditions that start its blocks, tied together by equal names. The fight goes from Uncollected
 * to Collecting, which asks twice a second whether a stray is still up, and then to Beaten. The
 * record TrunkBeaten and the ticket decide which of the trunk's blocks may start. Lines from
 * upstairs go through SpeakingTube.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.DungeonSpecialArea;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>The Cellar: Wren comes along, as far as the speaking tubes go. In the last room waits a trunk that was never collected.</summary>
internal static class Chapter3Cellar
{
    /// <summary>
    /// The constant Chest hides the imported enum member of the same name, so the table of remarks
    /// has to write TGC.DungeonSpecialArea.Chest in full.
    /// </summary>
    private const string Trunk = "trunk_uncollected", Biter = "monster_chompy", Chest = "ticket_chest", Ticket = "cloakTicket";

    /// <summary>What she says when they first come into such a room.</summary>
    private static readonly (TGC.DungeonSpecialArea Kind, string Text)[] _remarks =
    [
        (Monster, "What was that? Did you sign for it?"), (MonsterLockedRoom, "If the doors shut, that's a meeting. It ends when you win."),
        (TGC.DungeonSpecialArea.Chest, "If a chest is pleased to see you, it isn't a chest."), (Event, "The clerk's on strike. You'd have liked him, he only knows three questions."),
    ];

    /// <summary>
    /// The trunk's three conditions exclude one another: without the ticket, TrunkBeaten chooses
    /// between Uncollected and LeftBehind, and holding the ticket leaves only Collected. The
    /// condition for Tube remembers nothing; its block picks another line once Tube has happened.
    /// </summary>
    public static SceneObject Make()
    {
        var story = Scenes();
        var all = new SceneObject("Chapter3_Cellar")
        {
            Components =
            {
                story,
                Waiting.Main("Tube", Switch_V, static () => IsIn(Start)),
                Waiting.Main("Uncollected", Switch_V, static () => !IsTrunkBeaten && Now.Holds(Ticket) == 0 && Waiting.IsNear(Trunk, 5)),
                Waiting.Main("LeftBehind", Switch_V, static () => IsTrunkBeaten && Now.Holds(Ticket) == 0 && GameLoop.Current.Scenes.Find(Trunk) != null),
                Waiting.Main("Collected", Switch_V, static () => Now.Holds(Ticket) > 0),
            },
        };
        // Monster gives Tube_Monster, which is at once the block, the condition and the record of
        // having been heard.
        foreach (var (kind, text) in _remarks)
            Remark($"Tube_{kind}", () => IsIn(kind), text);
        // IsAmongTeeth doubles the distance from a room's centre before comparing it with the
        // room's scale. With a scale of 20 along X, 9 away gives 18 and is inside, while 10 away
        // gives 20 and is outside. Height is not compared, and before the dungeon has loaded the
        // answer is no.
        Remark("Tube_Teeth", IsAmongTeeth, "Is it Teeth? Just walk on, I only did the label.");
        return all;

        // Writes to both story and all, so it can be called only once they exist. The block sets
        // its own name before it speaks, and the condition refuses a name that has happened, so
        // standing in the room does not start the remark again.
        void Remark(string name, Func<bool> isThere, string text)
        {
            story[name] = [Waiting.Set(name, Switch_B), new SpeakingTube(text)];
            // Whoever runs has come there before she has said hello.
            all.Components.Add(Waiting.Main(name, Switch_V, () => Now.HasHappened("Tube") && !Now.HasHappened(name) && isThere()));
        }
    }

    /// <summary>He stays so for whoever fell together with him, or has left the ticket where it was.</summary>
    public static bool IsTrunkBeaten => Now.HasHappened("TrunkBeaten");

    /// <summary>Whatever else there is in the room: that is what is filed there.</summary>
    private static bool IsAmongTeeth() => TavroDungeonMgr.core is { IsDungeonLoadComplete: true } && TavroPlayerController.core is { } all
        && GameLoop.Current.Scenes.All<DungeonThemeVolume>().Exists(room => room.Theme is CellarTheme { What: Filed.Teeth }
            && all.Characters.Any(character => Vector3.Abs(character.Object.Position - room.Object.Position) * 2 is var away
                && away.X < room.Object.Scale.X && away.Z < room.Object.Scale.Z));

    private static bool IsIn(TGC.DungeonSpecialArea kind) =>
        GameLoop.Current.Scenes.All<TavroDungeonSpecialArea>().Exists(area => area.type == kind && area.FindGuest() != null);

    /// <summary>
    /// Beaten records TrunkBeaten before its first pause. If it is broken off after that and the
    /// trunk is found standing again, LeftBehind hides the trunk and puts the chest there without
    /// the scene. Collecting calls itself without waiting, so a round need not stay open for the
    /// next one.
    /// </summary>
    private static Flowchart Scenes() => new("Chapter3_Cellar")
    {
        ["Tube"] =
        [
            new Pause(6.5f),      // the name of the Cellar is read first
            new If(static () => Now.HasHappened("Tube")) { new SpeakingTube("I didn't move it. It does that by itself, it's a filing system.") },
            new Else { Waiting.Set("Tube", Switch_B), new SpeakingTube("Hello? This is upstairs, are you still all of you?") },
        ],

        ["Uncollected"] =
        [
            new TavroFlow_ActivateEvent(),
            PlayersAt("beside_trunk", "beside_trunk_too"),
            PlayersLookAt(Trunk),
            Watch("cam_trunk", 1),
            new Pause(1),
            See("On the lid it says: COLLECT BY SPRING. It doesn't say which."),
            Say(Wren, Sad, "Oh, that one. Nobody ever came for it."),
            Sound("story_drawers"),
            new TavroFlow_CameraShake { shakeDuration = 0.5f },
            new Pause(1),
            Say(Wren, Scared, "It isn't waiting any more. It's collecting."),
            new Act(static () => LastRoom?.Shut(TavroPlayer.First)),
            .. SceneStray.Rouse(Biter, Trunk, CellarRooms.TrunkGrowth),
            new Act(ShowItsHealth),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            new Call("Collecting", waits: false),
        ],

        ["Collecting"] =
        [
            new Pause(0.5f),
            new If(static () => SceneStray.IsAnyUp) { new Call("Collecting", waits: false) },
            new Else { new Call("Beaten") },
        ],

        ["Beaten"] =
        [
            Waiting.Set("TrunkBeaten", Switch_B),      // not a step of the errand: in older games a mere word with Wren was the same step
            new Pause(2),
            new TavroFlow_ActivateEvent(),
            new Act(static () => LastRoom?.Open()),
            new Act(PutChest),
            PlayersLookAt(Chest),
            Watch("cam_hooks", 1),
            new Pause(1),
            See("4,111 is an umbrella. 4,112 is an umbrella."),
            new If(Two) { See("4,113 is free. Somebody has put two cushions under it.") },
            new Else { See("4,113 is free. Somebody has put a cushion under it.") },
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["LeftBehind"] = [Hide(Trunk), new Act(PutChest)],

        ["Collected"] =
        [
            MainEvent(Milestone.TicketIsFound),
            new Pause(2),
            new TavroFlow_ActivateEvent(),
            Sound("story_drawersClap"),
            new Pause(2),
            See("It takes a moment to hear what it is: applause."),
            new TavroFlow_DeactivateEvent(),
            new SpeakingTube("Got it? Then come up, Grandpa has been worrying down the tube."),
            new Pause(6),
            new SpeakingTube("Hello? Is that the tube?"),
        ],
    };

    /// <summary>
    /// Null when there is no boss area; the callers then neither shut nor open anything.
    /// </summary>
    private static Enclosure? LastRoom => GameLoop.Current.Scenes.All<TavroDungeonSpecialArea_Boss>() is [var room, ..] ? room.Enclosure : null;

    /// <summary>
    /// Has to come after SceneStray.Rouse, since it looks for the risen creature by kind and place
    /// joined with a space. If none is found, no boss is announced.
    /// </summary>
    private static void ShowItsHealth()
    {
        if (new SceneItem($"{Biter} {Trunk}").Find<TavroCharacter>() is { } trunk)
            TavroDungeonMgr.core?.MeetBoss(trunk);
    }

    /// <summary>Where the trunk stood, stands what it has kept. Behind it hang the numbers of the year.</summary>
    private static void PutChest()
    {
        // LeftBehind has just hidden the trunk, so a search that also finds hidden things is
        // needed here.
        if (SceneItem.FindHidden(Trunk) is not { } trunk)
            return;
        var place = GameLoop.Current.Physics.SnapToGround(trunk.Position + Vector3.UnitY);
        // The same lid is the chest's child and the leaf of its hinge, so it must stay one object.
        var lid = IslandBuilder.ChestLid();
        var chest = StoryThings.Plain("Chest box", Props.ChestBox);
        chest.Name = Chest;
        chest.LocalPosition = place;
        chest.Components.Add(new TavroInteractableObjectChest { Kind = "treasureChest", loots = [(Ticket, 1)], Leaf = IslandBuilder.Hinged(lid) });
        chest.Children.Add(lid);
        chest.Spawn();
        // The number of players is part of the name because the shape is built from it too.
        var hooks = StoryThings.Plain($"Hooks {TavroGameData.TOTAL_PLAYER}", static () => Keepsakes.Hooks(4111, 4, 4112, TavroGameData.TOTAL_PLAYER));
        hooks.LocalPosition = place - new Vector3(0, 0, 1.8f);
        hooks.Spawn();
        TavroWorldMgr.core?.RegisterPremade();
        TavroVFXResources.Play("appear", place);
    }

    /// <summary>
    /// Somebody upstairs speaks. It comes out of the nearest tube, and is heard from there when that is not in the picture. One thing is said at a time.
    /// </summary>
    private sealed class SpeakingTube(string text) : StoryCommand
    {
        public override IEnumerable<Reference> References => Names(("text", text));

        /// <summary>
        /// Without a level the list is empty, so the wait below ends at once and nothing is said.
        /// </summary>
        private static IEnumerable<SceneObject> Tubes =>
            GameLoop.Current.Scenes.Find("level")?.Children.Where(static thing => thing.Name == "speaking_tube") ?? [];

        protected override IEnumerator<Wait> IEDo()
        {
            // The nearest tube is chosen after the wait, from where the first player's character
            // stands by then. The command ends once the bubble has begun, so the next command does
            // not wait for the line to be finished.
            yield return Wait.Until(static () => !Tubes.Any(static tube => tube.Find<TavroBubbleDialog>() is { IsSpeaking: true }));
            if (TavroPlayer.First?.character?.Object is { } listener
                && Tubes.MinBy(tube => Vector3.DistanceSquared(tube.Position, listener.Position)) is { } tube)
                tube.GetOrAdd<TavroBubbleDialog>().Say(Engine.Flow.Stories.Translate("", text), isForPlayers: true);
        }
    }
}
