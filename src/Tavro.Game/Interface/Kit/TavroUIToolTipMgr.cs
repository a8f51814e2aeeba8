/*
 * Lays out name, kind, icon, text and price once, and each Show only rewrites them and turns the
 * card on or off. A saved record is reduced to its item data and passed to the item overload; the
 * overload for plain strings fills the same labels but hides the price row.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A card that tells about an item.</summary>
public sealed class TavroUIToolTipMgr : Column
{
    private readonly Label _name = new("", 27) { Weight = Weight.Title, Wrap = true }, _kind = new("", 18) { Color = Theme.InkSoft },
        _text = new("", 20) { Wrap = true }, _price = UIKit.Bold("", 21);
    private readonly IconView _icon = new() { Size = new(60) };
    private readonly Row _worth;

    public TavroUIToolTipMgr()
    {
        (W, Skin, Pad, Gap, Active) = (350, Theme.Note, new(26, 20, 24, 22), 11, false);
        _worth = new Row { Gap = 7, Children = { new Space(), new IconView(TavroGameplayResources.coinSprite, 26), _price } };
        Children.Add([new Row { Gap = 12, Children = { new Column { Grow = 1, Gap = -2, Children = { _name, _kind } }, _icon } }, UIKit.Separator(), _text, _worth]);
    }

    public void Show(TavroSavePlayer.InventorySaveData? record, TavroPlayer player) => Show(record?.itemSOData, player);

    /// <summary>Something that is no item.</summary>
    public void Show(string icon, string name, string text) => (Active, _worth.Active, _icon.Icon, _name.Term, _kind.Term, _text.Term) = (true, false, icon, name, "", text);

    /// <summary>
    /// The result holds markup and words already translated, so it goes into a label's Text, not
    /// its Term.
    /// </summary>
    private static string Tag(string term, string color) => $"<color={color}>[{GameLoop.Current.Terms.Translate(term)}]</color> ";

    /// <summary>
    /// Null, from an empty record or a missing item, hides the card and leaves its old contents in
    /// place.
    /// </summary>
    public void Show(SOItemData? item, TavroPlayer player)
    {
        Active = item != null;
        if (item == null)
            return;
        // One tag at most: an item that is both DLC and costume shows only the DLC tag.
        string tag = item.isDLC ? Tag("General/DLC", "#9B009F") : item.isCostume ? Tag("General/Costume", "#199AF8") : "";
        _name.Text = tag + GameLoop.Current.Terms.Translate(item.NameTerm);
        // The finer category names the item where there is one; with None the term falls back to
        // the broad category.
        _kind.Term = item.subCategory == TGC.ItemSubCategory.None ? $"ItemCategory/{item.category}" : $"ItemSubCategory/{item.subCategory}";
        _icon.Icon = item.icon;
        _text.Text = Sheet.Print(item.GetAutomatedDescription());
        (_worth.Active, _price.Text) = (item.canBeSold && item.SellValue > 0, $"{item.SellValue}");
    }
}
