using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Game;
using GlobalVariable = Tavro.Game.TGC_GlobalVariable.GlobalVariable;

namespace Tavro.Content.Stories;

/// <summary>Stage directions in one word. Each is one line of a scene; what has no word here is written as the command that it is.</summary>
internal static class Stage
{
    private const float TurnTime = 0.4f;

    /// <summary>What holds the marks of a scene.</summary>
    public const string MarksName = "marks";

    // ---- words

    /// <param name="gesture">What he does while he says it; without one he finds something himself.</param>
    public static Command Say(string who, TGC.UnitExpression face, string text, Gesture? gesture = null) =>
        new TavroFlow_Say { unitSOData = who, expression = face, storyText = text, Acting = Perform(who, gesture) };

    /// <summary>A thing speaks, or somebody whose name nobody knows yet.</summary>
    public static Command SayAs(string name, string text) => new TavroFlow_Say { unknownName = name, storyText = text };

    /// <summary>What is too small to be seen from above.</summary>
    public static Command See(string text) => new TavroFlow_Say { hideName = true, hidePortrait = true, storyText = text };

    /// <summary>Words on the dark picture.</summary>
    public static Command Voice(string text) => new TavroFlow_Say { isCutscene = true, storyText = text };

    /// <summary>The dark picture opens at once: from now on its words stand over what is seen.</summary>
    public static Command Clear(float seconds) => new TavroFlow_ActivateCutscene { isClear = true, fadeInTransition = false, waitDelay = seconds };

    /// <summary>Words over an open picture.</summary>
    public static Command Over(string text) => new TavroFlow_Say { isCutscene = true, useCutsceneBottomDialog = true, storyText = text };

    /// <summary>Over his head, while everybody goes on.</summary>
    public static Command Bubble(string who, string text) => new TavroFlow_CharacterShowBubbleChat { sceneItemName = who, text = text };

    /// <summary>The same in the midst of a fight, whenever it is time for it, but never twice.</summary>
    public static If Once(string who, string text, Func<bool> isTime)
    {
        bool isSaid = false;
        return new If(() => !isSaid && isTime() && (isSaid = true)) { Bubble(who, text) };
    }

    /// <summary>A small note on the screen: how something is done.</summary>
    public static Command Notice(string icon, string text) => new TavroFlow_GlobalNotification { icon = icon, text = text };

    /// <summary>Follows the line that it answers, which stays readable meanwhile.</summary>
    public static Command Ask(params string[] answers) => new TavroFlow_MenuOptions { options = answers };

    /// <summary>Its title stands over the picture for a while.</summary>
    public static Command Chapter(int number) =>
        new TavroFlow_ShowChapterUI { gameChapterData = new() { id = $"chapter_{number}", number = number, showCue = "jingle_tune" } };

    // ---- people

    /// <summary>Walks there, and the scene waits for him.</summary>
    public static Command Walk(string who, string mark) =>
        new TavroFlow_CharacterMoveTo { sceneItemName = who, transformPosition = mark, isWalking = true, waitUntilFinished = true };

    /// <summary>Sets off; the scene goes on.</summary>
    public static Command Leave(string who, string mark) =>
        new TavroFlow_CharacterMoveTo { sceneItemName = who, transformPosition = mark, isWalking = true, findsWay = true };

    /// <summary>Stands there at once.</summary>
    public static Command Put(string who, string mark) => new TavroFlow_CharacterMoveTo { sceneItemName = who, transformPosition = mark, snap = true };

    public static Command Look(string who, string thing) =>
        new TavroFlow_CharacterChangeDirection { sceneItemName = who, transformName = thing, turnTime = TurnTime };

    public static Command LookAtPlayers(string who) => new TavroFlow_CharacterChangeDirection { sceneItemName = who, lookAtPlayer = true, turnTime = TurnTime };
    public static Command Feel(string who, TGC.Emoticon sign) => new TavroFlow_CharacterShowEmoticon { sceneItemName = who, emot = sign };

    /// <summary>Does something, with the right thing in his hand. What has no end of its own goes on until he does something else.</summary>
    public static Command Move(string who, Gesture gesture, float seconds = 0) => new Act(() => Perform(who, gesture, seconds)?.Invoke());

    /// <summary>Puts the players there at once, each on a mark of his own.</summary>
    public static Command PlayersAt(params SceneItem[] marks) => new Act(() =>
    {
        foreach (var (i, character) in (TavroPlayerController.core?.Characters ?? []).Index())
            if (marks[Math.Min(i, marks.Length - 1)].Find() is { } mark)
                character.Teleport(mark.Position);
    });

    /// <summary>
    /// Whoever of the two has come upon something keeps his place, and the other one is fetched. It stands before the scene takes over, which would fetch the
    /// second one away from there; a scene with marks of its own has no need of it.
    /// </summary>
    public static Command GatherAt(SceneItem thing) => new Act(() =>
    {
        if (thing.Find() is { Position: var place }
            && TavroPlayerController.core?.players is [{ character.Object.Position: var first }, { character.Object.Position: var second }]
            && Vector3.DistanceSquared(second, place) < Vector3.DistanceSquared(first, place))
            TavroMainController.Fetch1stPlayer();
    });

    /// <summary>Looks at the talk again, after something elsewhere.</summary>
    public static Command[] BackToTalk(string speaker) =>
    [
        new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
        ComeNear(speaker),
    ];

    /// <summary>Shows whom or what the players have met from as near as a talk. Some ways have a view of their own, with the players at its edge.</summary>
    public static Command ComeNear(string met) => new Act(() =>
    {
        if (GameLoop.Current.Scenes.Find(met) is { } found && TavroPlayerController.core?.Characters is { } players)
            TavroCameraOrbitImproved.core?.SwitchToTalk(found, [.. players.Select(static player => player.Object)]);
    });

    public static Command PlayersLookAt(string thing) => new TavroFlow_CharacterChangeDirection { IsPlayer = true, transformName = thing };

    public static Command PlayersMove(Gesture gesture, float seconds = 0) => new Act(() =>
    {
        foreach (var character in TavroPlayerController.core?.Characters ?? [])
            character.Find<Performer>()?.Do(gesture, seconds);
    });

    /// <summary>They are sent a step back.</summary>
    public static Command PlayersStepBack() => new Act(() =>
    {
        foreach (var character in TavroPlayerController.core?.Characters ?? [])
            character.SetImpact(-character.Object.Forward);
    });

    /// <summary>Whoever was sent away comes close again: the second behind the first, as in every talk.</summary>
    public static Command PlayersComeTo(string who) => new Act(() =>
    {
        const float close = 1.5f, apart = 1.3f;
        if (GameLoop.Current.Scenes.Find(who) is not { Position: var place })
            return;
        foreach (var (i, character) in (TavroPlayerController.core?.Characters ?? []).Index())
            if (close + i * apart is var from && TavroMath.FlatDistance(character.Object.Position, place) > from)
                character.walk.MoveToTargetPosition(place + Vector3.Normalize((character.Object.Position - place) with { Y = 0 }) * from);
    });

    // ---- the rest

    /// <summary>Looks through a camera of the scene: a cut, or a way of so many seconds that is not waited for.</summary>
    public static Command Watch(string camera, float seconds = 0) => new TavroFlow_CameraSwitchVirtualCamera { virtualCamera = camera, switchDelay = seconds };

    public static Command Sound(string cue) => new TavroFlow_PlayCueSound { cue = cue };
    public static Command Remember(GlobalVariable slot, int value) => new TavroFlow_SetGlobalVariable { variable = slot, intValue = value };

    /// <summary>He likes the players a little more: whoever is being talked to, or somebody else.</summary>
    public static Command Heart(string who = "") => new TavroFlow_AddNPCFriendshipPoint { unitSOData = who };

    /// <summary>An errand has come to its next station.</summary>
    public static Command Step(string quest, TGC.EventSelfSwitch step) => new TavroFlow_SetEventSelfSubSwitch { eventID = quest, selfSubSwitch = step };

    public static Command MainEvent(TGC.EventSelfSwitch value) => new TavroFlow_SetEventSelfSwitch { eventID = TavroSavePlayer.MainEvent, selfSwitch = value };
    public static Command Show(string thing) => new Act(() => TavroGameEventMgr.SetActiveSceneItemByName(thing, true));
    public static Command Hide(string thing) => new Act(() => TavroGameEventMgr.SetActiveSceneItemByName(thing, false));

    /// <summary>Something lies at a mark from now on, or in a hand.</summary>
    public static Command Lay(string name, string place, Func<SceneObject> make) =>
        new TavroFlow_ShowSceneItem { sceneItemName = name, parentContainer = place, mouldSceneItem = make };

    /// <summary>He has it in his hand until it is taken away.</summary>
    public static Command Hold(string who, string name, float size, Func<SceneObject> make) => Lay(name, $"{who}/hand", () =>
    {
        var thing = make();
        thing.LocalScale = new(size);
        return thing;
    });

    /// <summary>It hovers so high over the place where it is laid.</summary>
    public static SceneObject Raised(float height, SceneObject thing)
    {
        thing.LocalPosition = new(0, height, 0);
        return new(thing.Name) { Children = { thing } };
    }

    public static Command TakeAway(string name) => new TavroFlow_HideSceneItem { sceneItemName = name };

    /// <summary>Everybody writes his name, one after the other.</summary>
    public static Command Names() => new NameInput();

    /// <summary>There are two players.</summary>
    public static bool Two() => TavroGameData.IsForTwo;

    // ---- places

    /// <summary>Places by the drawing of an island: where one stands, and where somebody waits for his entrance.</summary>
    public static SceneObject Marks(string island, params ReadOnlySpan<(string Name, float X, float Z)> marks)
    {
        var (plan, all) = (DrawnPlan.Of(island), new SceneObject(MarksName));
        foreach (var (name, x, z) in marks)
            all.Children.Add(new(name) { LocalPosition = Place(plan, x, z) });
        return all;
    }

    public static SceneObject Entrance(string name, string who, string island, float x, float z, float yaw = 0) =>
        new(name)
        {
            LocalPosition = Place(DrawnPlan.Of(island), x, z), Yaw = yaw,
            Components = { new TavroCharacterEvent { unitSOData = who, spawnOnStart = false, activateLookAnimator = true } },
        };

    /// <summary>A camera of the scene, over a place that it keeps in the middle of the picture.</summary>
    /// <param name="height">Of what it looks at, over the ground.</param>
    public static SceneObject Camera(string name, string island, float x, float z, float distance, float pitch = 42, float yaw = 0, float height = 0) =>
        new(name)
        {
            LocalPosition = Place(DrawnPlan.Of(island), x, z) + new Vector3(0, height, 0),
            Components = { new VirtualCamera { Distance = distance, Pitch = pitch, Yaw = yaw, Enabled = false } },
        };

    private static Vector3 Place(DrawnPlan plan, float x, float z)
    {
        var place = plan.World(x, z);
        return plan.At(place.X, place.Y);
    }

    private static Action? Perform(string who, Gesture? gesture, float seconds = 0) =>
        gesture is { } found ? () => GameLoop.Current.Scenes.Find(who)?.Find<Performer>()?.Do(found, seconds) : null;

    /// <summary>What the scene has opened for a player stays until he closes it, or has had time to look at it.</summary>
    internal sealed class UntilClosed(float most) : Command
    {
        protected override IEnumerator<Wait> IEDo()
        {
            double end = GameLoop.Current.Clock.RealTime + most;
            yield return Wait.Until(() => !TavroGameState.HasAnyMenu || GameLoop.Current.Clock.RealTime >= end);
        }
    }

    private sealed class NameInput : Command
    {
        public override void Enter(Entry entry) => Ask(0, entry);

        private static void Ask(int index, Entry entry)
        {
            if (TavroUINameInput.core is { } tag && TavroPlayerController.core?.GetPlayer(index) is { } player)
                tag.AskForName(player, () => Ask(index + 1, entry));
            else
                entry.Continue();
        }

        public override void Stop() => TavroUINameInput.core?.Close();
    }
}

/// <summary>The lines after an answer; the first one is 0.</summary>
internal sealed class Chose(int answer) : TavroFlow_If_MenuOptionSelectionIndex(answer);

/// <summary>Another answer to the same question.</summary>
internal sealed class OrChose(int answer) : TavroFlow_If_MenuOptionSelectionIndex(answer), IElse;
