using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Turns the pages of a talk: whoever has begun it reads for both.</summary>
public sealed class TavroFlow_DialogueInput : TavroBehaviour
{
    /// <summary>Whoever was striking strikes on for so long when a scene begins, with the same key, and has not seen yet that somebody speaks.</summary>
    private const float StrikesOn = 0.5f;

    private float _strikesOn;

    /// <summary>Before the avatars: the press that ends a talk is no blow.</summary>
    protected override int Order => -10;

    protected override void OnUpdate()
    {
        var dialogue = GameLoop.Current.Stories.Dialogue;
        var answers = TavroFlow_MenuOptionsDialog.core is { IsActive: true } shown ? shown : null;
        if (dialogue.IsActive)
            _strikesOn -= Clock.RealDelta;
        else if (!TavroGameData.IsEventPlaying())
            _strikesOn = StrikesOn;
        if (!(answers?.HasOneAnswer ?? dialogue.IsActive) || TavroGameState.WasCovered
            || (TavroGameEventMgr.core?.InteractedPlayer ?? TavroPlayer.First) is not { HasActiveMenu: false, HadActiveMenu: false } reader)
            return;
        // Whoever is about to leave the scene has no patience for single letters either.
        if (answers == null && dialogue.IsWriting && reader.baseInput.KeyDown("Skip"))
            dialogue.Next();
        if (!reader.baseInput.KeyDown("Continue"))
            return;
        reader.baseInput.Spend("Continue");
        if (answers != null)
            answers.GiveOnlyAnswer(reader);
        else if (_strikesOn <= 0 || TavroGameEventMgr.core is { IsTalking: true })      // who has asked for a talk was not striking
            dialogue.Next();
    }
}
