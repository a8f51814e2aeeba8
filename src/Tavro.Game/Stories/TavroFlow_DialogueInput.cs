using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Turns the pages of a talk: whoever has begun it reads for both.</summary>
public sealed class TavroFlow_DialogueInput : TavroCore<TavroFlow_DialogueInput>
{
    /// <summary>Before the avatars: the press that ends a talk is no blow.</summary>
    protected override int Order => -10;

    public TavroPlayer? interactedPlayer { get => field.Live() ?? TavroPlayer.First; private set; }

    public void SetPlayer(TavroPlayer? player) => interactedPlayer = player ?? interactedPlayer;

    protected override void OnUpdate()
    {
        var dialogue = GameLoop.Current.Stories.Dialogue;
        if (!dialogue.IsActive || TavroFlow_MenuOptionsDialog.core is { IsActive: true } || TavroGameState.WasCovered
            || interactedPlayer is not { HasActiveMenu: false, HadActiveMenu: false } reader || !reader.baseInput.KeyDown("Continue"))
            return;
        reader.baseInput.Spend("Continue");
        dialogue.Next();
    }
}
