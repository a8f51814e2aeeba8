using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>
/// What the story waits for between two scenes. A value of an event is a place where players may stop, save and go on another day: whoever stands there when
/// they come back is put there again.
/// </summary>
internal static class Waiting
{
    private const float LooksEvery = 0.25f;

    /// <summary>Plays a scene as soon as the story has come to this value and its moment is there.</summary>
    /// <param name="scene">Its block.</param>
    public static TavroGameEvent For(string scene, string story, TGC.EventSelfSwitch value, Func<bool>? moment = null) => new()
    {
        eventID = scene, targetEventID = story, targetEventSelfSwitch = value, runtimeCheck = true, runtimeCheckDelay = LooksEvery,
        // Whoever is asked something answers first: the bed would send them to sleep in the middle of it. And the title of a chapter is read first.
        // Who has fallen and is being brought home would see no more than its beginning, and it comes only once.
        IsMoment = () => TavroGameEventMgr.core is { IsPlaying: false } && TavroDialogController.core is not { IsActive: true }
            && TavroUIChapterDisplay.core is not { IsShown: true } && !TavroGameData.IsGoingHome && !TavroInteractableObjectTeleporter.IsLifting
            && moment?.Invoke() != false,
    };

    /// <summary>Puts everybody where he belongs, on each arrival. Nobody sees it happen. It stands before the scenes: they bring their own people.</summary>
    public static TavroGameEvent Places(string block) => new() { eventID = block, isGameStateEvent = true, stateExecutionDelay = 0 };

    public static Command Set(string story, TGC.EventSelfSwitch value) => new TavroFlow_SetEventSelfSwitch { eventID = story, selfSwitch = value };

    /// <summary>Whether a player has come so near to a thing.</summary>
    public static bool IsNear(string thing, float metres) => GameLoop.Current.Scenes.Find(thing) is { } place
        && TavroPlayerController.core?.Characters.Any(character =>
            Vector3.DistanceSquared(character.Object.Position with { Y = 0 }, place.Position with { Y = 0 }) < metres * metres) == true;

    /// <summary>The main story plays a scene as soon as it has come to this value and its moment is there.</summary>
    public static TavroGameEvent Main(string scene, TGC.EventSelfSwitch value, Func<bool>? moment = null) =>
        For(scene, TavroSavePlayer.MainEvent, value, () => Now.Is(value) && moment?.Invoke() != false);
}
