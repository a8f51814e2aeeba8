/*
 * Holds two widgets about items: a card that describes one, and a question for a number. Show
 * fills the card, or hides it when there is no item. Ask opens the picker, Change counts, and
 * Close hands back the focus and passes the number to the caller's callback.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A card that tells about an item.</summary>
public sealed class TavroUIToolTip : Column
{
    private readonly Label _name = new("", 27) { Weight = Weight.Title, Wrap = true }, _kind = new("", 18) { Color = Theme.InkSoft },
        _text = new("", 20) { Wrap = true }, _price = UIKit.Bold("", 21);
    private readonly IconView _icon = new() { Size = new(60) };
    private readonly Row _worth;

    public TavroUIToolTip()
    {
        (W, Skin, Pad, Gap, Active) = (350, Theme.Note, new(26, 20, 24, 22), 11, false);
        _worth = new Row { Gap = 7, Children = { new Space(), new IconView("pawCoin", 26), _price } };
        Children.Add([new Row { Gap = 12, Children = { new Column { Grow = 1, Gap = -2, Children = { _name, _kind } }, _icon } }, UIKit.Separator(), _text, _worth]);
    }

    public void Show(TavroSavePlayer.InventorySaveData? record, TavroPlayer player) => Show(record?.itemSOData, player);

    /// <summary>
    /// With null only Active changes, and the old texts stay in the hidden card. The price row
    /// needs both canBeSold and a value above 0.
    /// </summary>
    public void Show(SOItemData? item, TavroPlayer player)
    {
        Active = item != null;
        if (item == null)
            return;
        _name.Term = item.NameTerm;
        _kind.Term = item.subCategory == TGC.ItemSubCategory.None ? $"ItemCategory/{item.category}" : $"ItemSubCategory/{item.subCategory}";
        _icon.Icon = item.icon;
        _text.Text = item.GetAutomatedDescription(player);
        (_worth.Active, _price.Text) = (item.canBeSold && item.SellValue > 0, $"{item.SellValue}");
    }
}

/// <summary>Asks how many: left and right count, and the ends meet.</summary>
public sealed class TavroQuantityPicker : Widget
{
    private readonly Label _number = UIKit.Title("", 44);
    private readonly TavroGamePadUISelectionItem _item;
    private Action<int>? _answer;
    private TavroGamePadUISelectionItem? _before;
    /// <summary>
    /// The value runs from 1 to _most, so _most has to be at least 1: a remainder by 0 throws.
    /// </summary>
    private int _value, _most;

    public TavroQuantityPicker(TavroPlayer player)
    {
        (At, Skin, Active, CatchesPointer) = (At.Fill, UIKit.Shade, false, true);
        _number.Align = Align.Center;
        var less = new IconView("next", 40) { Rotation = 180, CatchesPointer = true, Click = () => Change(-1) };
        var more = new IconView("next", 40) { CatchesPointer = true, Click = () => Change(1) };
        var ok = new Button("General/OK", font: 26) { Self = Place.Center, W = 200, Skin = Theme.ButtonGood };
        _number.W = 140;
        Children.Add(new Column
        {
            At = At.Center, Skin = Theme.Window, Pad = new(50, 40, 50, 40), Gap = 22,
            Children = { new Label("General/Quantity", 26) { Weight = Weight.Bold, Align = Align.Center }, new Row { Self = Place.Center, Gap = 12, Children = { less, _number, more } }, ok },
        });
        _item = new(ok)
        {
            player = player,
            OnMoveTriggered = direction =>
            {
                Change(direction is UIDirection.Right or UIDirection.Up ? 1 : -1);
                return false;
            },
            OnActionDownTriggered = _ =>
            {
                Close(_value);
                return false;
            },
            OnActionRightTriggered = _ =>
            {
                // 0 means stepping back: Close then leaves the callback uncalled.
                Close(0);
                return false;
            },
        };
    }

    /// <summary>Answers once, unless the player steps back.</summary>
    public void Ask(int most, TavroGamePadUISelectionItem? before, Action<int> answer)
    {
        (_most, _value, _before, _answer, Active) = (most, (most + 1) / 2, before, answer, true);
        // Writes the starting number without a sound. It is half of most, rounded up: 4 for 7, 1
        // for 1.
        Change(0);
        _item.Activate();
    }

    private void Change(int by)
    {
        // With _most 5, up from 5 gives (4 + 1 + 5) % 5 + 1 = 1, and down from 1 gives (0 - 1 + 5)
        // % 5 + 1 = 5. The added _most keeps the remainder from going negative.
        _value = (_value - 1 + by + _most) % _most + 1;
        _number.Set($"{_value}");
        if (by != 0)
            TavroAudioResources.Play(TavroAudioResources.ui_hoverItemCue);
    }

    private void Close(int count)
    {
        // The field is emptied before the callback runs, so that one may call Ask again without
        // its new question being wiped.
        var answer = _answer;
        (Active, _answer) = (false, null);
        _before?.Activate(_before.parentItem);
        if (count > 0)
            answer?.Invoke(count);
    }
}
