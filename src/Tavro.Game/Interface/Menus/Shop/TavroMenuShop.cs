/*
 * Opens a shop as one panel or as tabs, with a note below in which the keeper speaks. Body has to
 * run before Opened, since Say writes into the note that Body makes. The panels share one
 * TavroShopping and get Say as their Answer, so what happens in a panel comes back here as an
 * occasion, which TermFor turns into words.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A counter, a bench, a stove, a library: a page for each kind of things. Whoever stands behind it has a word for everything.</summary>
public sealed class TavroMenuShop : TavroMenuWithTab
{
    private readonly IconView _face = new() { Size = new(86) };
    private readonly Label _words = new("", 25) { Wrap = true, Grow = 1 };
    private Widget _keeper = null!;

    /// <summary>
    /// Must be set before the menu opens: Opened and TermFor read it without a check.
    /// </summary>
    public SOShopData shopSOData { get; set; } = null!;

    protected override Widget Body()
    {
        var body = base.Body();
        _keeper = new Row
        {
            Self = Place.Center, Skin = Theme.Note, Pad = new(20, 6, 30, 8), Gap = 16, W = 940, Margin = new(0, 24, 0, 0), Children = { _face, _words },
        };
        body.Children.Add(_keeper);
        return body;
    }

    protected override void Opened()
    {
        Say(GameLoop.Current.Random.Between(0, 1) == 0 ? "hello" : "hello_2");
        var shopping = new TavroShopping(player, shopSOData);
        var tabs = shopSOData.shopItemData;
        // With a single category the shop's name goes to the menu and the category's to the panel;
        // with several it is the other way round. The first tab with an errand is opened, and
        // Math.Max turns the -1 of a failed search into the first tab.
        if (tabs is [var only])
            Show(shopSOData.shopLocalizeName, new TavroPanelShop(shopSOData, shopping, only, only.category!.localizeName) { Answer = Say });
        else
            Show(
                Math.Max(0, Array.FindIndex(tabs, static tab => tab.shopItems.Any(static entry => TavroShopping.ErrandFor(entry) != null))),
                [.. tabs.Select(tab => (
                    tab.category!.localizeName, tab.category.icon,
                    (TavroMenuPanel)new TavroPanelShop(shopSOData, shopping, tab, shopSOData.shopLocalizeName) { Answer = Say }))]);
        base.Opened();
    }

    protected override void Closed()
    {
        base.Closed();
        // Over his head, for whoever leaves.
        if (TermFor("bye") is { } term && shopSOData.owner is { } owner)
            GameLoop.Current.Scenes.Find(owner.id)?.Find<TavroCharacter>()?.expressions.DoChat(term);
    }

    /// <summary>Nobody serves at a bench or a stove, and some have no word for it.</summary>
    private void Say(string occasion)
    {
        // Without words for a greeting the note is hidden; without words for a later occasion it
        // stays as it was.
        if (TermFor(occasion) is { } term)
        {
            _keeper.Active = true;
            _face.Icon = shopSOData.owner?.portraitData?.defaultExpressionSprite ?? "";
            _words.Term = term;
        }
        else if (occasion.StartsWith("hello", StringComparison.Ordinal))
            _keeper.Active = false;
    }

    private string? TermFor(string occasion)
    {
        // Words for the owner's mood come before the plain ones: "sold" looks for the term ending
        // in "_sold_" and the mood, then for the one ending in "_sold", and gives null if neither
        // exists.
        string term = $"Counter/{shopSOData.id}_{occasion}", mood = $"{term}_{TavroGameEventMgr.core?.GetMood(shopSOData.owner?.id ?? "")}";
        return GameLoop.Current.Terms.Find(mood) != null ? mood : GameLoop.Current.Terms.Find(term) != null ? term : null;
    }
}
