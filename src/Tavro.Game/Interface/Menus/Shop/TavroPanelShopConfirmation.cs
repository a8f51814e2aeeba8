using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// Asks before something is had, and sees to it when the answer is yes. It is paid for then, and not when it was asked: the other player may have spent the
/// coins.
/// </summary>
/// <param name="answer">Lets whoever serves say something: "sold", "poor", "full", "once".</param>
/// <param name="done">Told whether it was had.</param>
public sealed class TavroPanelShopConfirmation(TavroPlayer player, SOShopData shop, TavroShopping shopping, Action<string> answer, Action<bool> done)
{
    public void Ask(TavroShopItemData entry, int quantity)
    {
        var item = entry.item!;
        if (!shopping.IsAvailable(entry, quantity))
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            if (!TavroShopping.IsLocked(entry))
                answer(shopping.IsOwned(item) ? "once" : "poor");
            return;
        }
        var terms = GameLoop.Current.Terms;
        string count = quantity == 1 ? "" : $"{quantity} × ";
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        string verb = terms.Translate("General/" + shopping.VerbFor(item)), what = $"<color=#AB4E52>{count}{terms.Translate(item.NameTerm)}</color>";
        // Some say last what is to be done.
        string question = terms.Language is "de" or "ja" or "ko" ? $"{what} {verb.ToLowerInvariant()}?" : $"{verb} {what}?";
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, question, player,
            new("General/Confirm", () => Process(entry, quantity)),
            new("General/Cancel", static () => TavroAudioResources.Play(TavroAudioResources.ui_cancelCue)));
    }

    private void Process(TavroShopItemData entry, int quantity)
    {
        bool isHad = shopping.Buy(entry, quantity);
        TavroAudioResources.Play(isHad ? shop.transactionCompleteCue : TavroAudioResources.ui_invalidCue);
        answer(isHad ? "sold" : shopping.IsAvailable(entry, quantity) ? "full" : "poor");
        done(isHad);
    }
}
