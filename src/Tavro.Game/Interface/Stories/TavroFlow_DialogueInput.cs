using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Turns the pages of a talk: whoever has begun it reads for both.</summary>
public sealed class TavroFlow_DialogueInput : TavroBehaviour
{
    /// <summary>Before the avatars: the press that ends a talk is no blow.</summary>
    protected override int Order => -10;

    protected override void OnUpdate()
    {
        var dialogue = GameLoop.Current.Stories.Dialogue;
        var answers = TavroFlow_MenuOptionsDialog.core is { IsActive: true } shown ? shown : null;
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
        else
            dialogue.Next();
    }
}
