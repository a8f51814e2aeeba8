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
    private const string Thing = "%_THING";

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
        if (!shopping.FindsRoom(item, quantity))
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            answer("full");
            return;
        }
        var terms = GameLoop.Current.Terms;
        string count = quantity == 1 ? "" : $"{quantity} × ";
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        string question = Whether(shopping.VerbFor(item), count + terms.Translate(item.NameTerm), "AB4E52");
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, question, player,
            new("General/Confirm", () => Process(entry, quantity)),
            TavroDialog.Answer.No());
    }

    /// <summary>"Buy a bag?" Each language has its own order and marks for it.</summary>
    /// <param name="deed">The term of the button below "General".</param>
    /// <param name="isNamed">Only a name keeps its capital within the question; "a glass house" does not.</param>
    internal static string Whether(string deed, string thing, string color, bool isNamed = true)
    {
        var terms = GameLoop.Current.Terms;
        string question = terms.Translate("General/Whether"), verb = terms.Translate("General/" + deed);
        if (question.StartsWith(Thing, StringComparison.Ordinal))
            verb = verb.ToLowerInvariant();
        else if (!isNamed)
            thing = char.ToLowerInvariant(thing[0]) + thing[1..];
        return question.Replace("%_VERB", verb, StringComparison.Ordinal).Replace(Thing, $"<color=#{color}>{thing}</color>", StringComparison.Ordinal);
    }

    private void Process(TavroShopItemData entry, int quantity)
    {
        bool isHad = shopping.Buy(entry, quantity);
        TavroAudioResources.Play(isHad ? shop.transactionCompleteCue : TavroAudioResources.ui_invalidCue);
        answer(isHad ? "sold" : shopping.IsAvailable(entry, quantity) ? "full" : "poor");
        done(isHad);
    }
}
