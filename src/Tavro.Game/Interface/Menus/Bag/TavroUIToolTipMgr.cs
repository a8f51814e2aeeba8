/*
 * Fills one card with the name, picture, text and price of an item, or with those of something
 * that is no item. The three forms of Show share the same labels, so each sets or hides whatever
 * an earlier call may have left behind. The form for a record goes through the one for its item
 * and then adds the bonuses of that single piece.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A card that tells about an item.</summary>
public sealed class TavroUIToolTipMgr : Column
{
    private readonly Label _name = new("", 27) { Weight = Weight.Title, Wrap = true, MinFont = 18 }, _kind = UIKit.Bold("", 18),
        _text = new("", 20) { Wrap = true }, _price = UIKit.Bold("", 21);
    private readonly IconView _icon = new() { Size = new(60) };
    /// <summary>
    /// The whole price row, kept so that it can be hidden together with its coin.
    /// </summary>
    private readonly Row _worth;

    public TavroUIToolTipMgr()
    {
        (Skin, Pad, Gap, Active) = (Theme.Note, new(26, 20, 24, 22), 11, false);
        _worth = new Row { Gap = 7, Children = { new Space(), new IconView(TavroGameplayResources.coinSprite, 26), _price } };
        Children.Add([
            new Row { Gap = 12, Children = { new Column { Grow = 1, Gap = -2, Children = { _name, _kind } }, _icon } },
            UIKit.Separator(), _text, _worth,
        ]);
    }

    /// <summary>What this one has beyond others of its kind stands below what they all have.</summary>
    public void Show(TavroSavePlayer.InventorySaveData? record)
    {
        // Comes first because it replaces the whole text, to which the bonuses are then appended.
        // Without a record or item it hides the card.
        Show(record?.itemSOData);
        // Matches only when there is at least one bonus, so an ordinary item gets no blank lines
        // at its end.
        if (record is { bonusData: { Count: > 0 } bonuses })
            _text.Text += "\n\n" + string.Join('\n', bonuses.Select(static bonus => $"•<indent=1em>{SOItemData.Bonus(bonus)}</indent>"));
    }

    /// <summary>Tells about something that is no item.</summary>
    public void Show(string icon, string name, string text)
    {
        // The card may have been hidden by an empty slot, or still carry the price and kind of an
        // item, so all three are set here.
        Active = true;
        _worth.Active = false;
        _kind.Active = false;
        _icon.Icon = icon;
        _name.Term = name;
        _text.Term = text;
    }

    public void Show(SOItemData? item)
    {
        // Without an item the card is only hidden; its old contents stay until the next Show.
        Active = item != null;
        if (item == null)
            return;
        _name.Term = item.NameTerm;
        _icon.Icon = item.icon;
        (_kind.Term, _kind.Color) = item.isDLC ? ("General/DLC", Color.Hex(0x9B009F)) : ("General/Costume", Color.Hex(0x1478C0));
        // A thing that is both counts as DLC, since the line above asks for that first.
        _kind.Active = item.isDLC || item.isCostume;      // of everything else the text says what it is
        // The price is left out of the text because it has its own row below, shown only for what
        // can be sold.
        _text.Text = Sheet.Print(item.DescribeWithoutPrice());
        _worth.Active = item.IsSellable;
        _price.Text = $"{item.SellValue}";
    }
}
