/*
 * Lets the player choose a number from 1 to the quantity of a record and hands it to a callback.
 * Ask stores the limit and the callback, opens the panel and starts at 1. Buttons and direction
 * keys both change the number through Step and Set, and every ending goes through Answer, which
 * closes the panel. A count of 0 stands for stepping back: the callback is then not called.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Asks how many: left and right count, and the ends meet; up takes all, down begins again.</summary>
public sealed class TavroUIItemQuantityPicker : AdditionalPanel
{
    private readonly Label _number = UIKit.Title("", 44), _name = UIKit.Title("", 28);
    private readonly IconView _icon = new() { Size = new(56) };
    private readonly TavroGamePadUISelectionItem _item;
    /// <summary>
    /// Held from Ask until the first Answer, which empties it.
    /// </summary>
    private Action<int>? _answer;
    private int _most;

    public TavroUIItemQuantityPicker(TavroPlayer player) : base(player)
    {
        (_number.Align, _number.W) = (Align.Center, 190);
        var less = new IconView("next", 40) { Rotation = 180, CatchesPointer = true, Click = () => Step(-1) };
        var more = new IconView("next", 40) { CatchesPointer = true, Click = () => Step(1) };
        var one = new Button("1", font: 22) { W = 64, Click = () => Set(1) };
        var all = new Button("General/All", font: 22) { Click = () => Set(_most) };
        // Has no Click of its own; confirming comes through the selection item made from it below.
        var ok = new Button("General/Split", font: 26) { Self = Place.Center, W = 200, Skin = Theme.ButtonGood };
        Children.Add(new Column
        {
            At = At.Center, Skin = Theme.Window, Pad = new(50, 40, 50, 40), Gap = 22,
            Children =
            {
                new Row { Self = Place.Center, Gap = 12, Children = { _icon, _name } },
                new Row { Self = Place.Center, Gap = 12, Children = { one, less, _number, more, all } },
                ok,
            },
        });
        _item = new(ok)
        {
            player = player,
            OnMoveTriggered = direction =>
            {
                if (direction is UIDirection.Left or UIDirection.Right)
                    Step(direction == UIDirection.Right ? 1 : -1);
                else
                    Set(direction == UIDirection.Up ? _most : 1);
                // Each direction is used up for counting and leads to no neighbour, so the
                // handlers return false after doing their work.
                return false;
            },
            OnActionDownTriggered = _ =>
            {
                Answer(itemQuantity);
                return false;
            },
            OnActionRightTriggered = _ =>
            {
                Answer(0);
                return false;
            },
        };
    }

    public int itemQuantity { get; private set; }

    /// <summary>Answers once, unless the player steps back.</summary>
    public void Ask(TavroSavePlayer.InventorySaveData record, Action<int> answer)
    {
        // Has to be known before Set, which prints it, and before Step, which divides by it; a
        // quantity of at least 1 is expected.
        _most = record.quantity;
        _answer = answer;
        _icon.Icon = record.itemSOData!.icon;
        _name.Term = record.itemSOData.NameTerm;
        Open();
        Set(1);
        _item.Activate();
    }

    /// <summary>Takes none.</summary>
    public void Cancel() => Answer(0);

    /// <summary>
    /// Counts from 0 inside the remainder and adds _most so that it cannot turn negative. With 5 at
    /// most, a step up from 5 gives (5 - 1 + 1 + 5) % 5 + 1 = 1, and a step down from 1 gives (1 -
    /// 1 - 1 + 5) % 5 + 1 = 5.
    /// </summary>
    private void Step(int by) => Set((itemQuantity - 1 + by + _most) % _most + 1);

    private void Set(int quantity)
    {
        itemQuantity = quantity;
        _number.Set($"{quantity} / {_most}");
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    private void Answer(int count)
    {
        var answer = _answer;
        // Emptied before the callback runs: a second Answer then finds nothing to call, and a
        // callback that asks again keeps its new answer.
        _answer = null;
        Close();
        if (count > 0)
            answer?.Invoke(count);
        else
            TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
    }
}
