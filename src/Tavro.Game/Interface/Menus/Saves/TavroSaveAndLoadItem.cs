using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Shows one save: who, where, when, how long and how rich.</summary>
public sealed class TavroSaveAndLoadItem : Row
{

    private static readonly Skin _own = new(new Layer(Color.Hex(0xE3EDC0), Color.Hex(0xD8E6AC)) { Radius = 16, Border = 2.5f, Edge = Theme.Leaf });

    private readonly Label _number = new("", 30) { Weight = Weight.Title, W = 46, Align = Align.Right, Color = Theme.InkSoft },
        _place = new("", 27) { Weight = Weight.Bold }, _day = new("", 21) { Color = Theme.InkSoft }, _clock = UIKit.Bold("", 21),
        _gold = new("", 23) { Weight = Weight.Bold }, _time = new("", 20) { Color = Theme.InkSoft }, _updated = new("", 18) { Color = Theme.InkSoft, Align = Align.Right },
        _empty = new("", 26) { Weight = Weight.Bold, Color = Theme.InkSoft, Grow = 1, Align = Align.Center };
    private readonly IconView _timeEvent = new() { Size = new(30) }, _weather = new() { Size = new(30) };
    private readonly Row _details;

    public TavroSaveAndLoadItem()
    {
        (Skin, HotSkin, Pad, Gap, Margin) = (Theme.Card, Theme.SlotHot, new(18, 6, 26, 6), 18, new(6, 5));
        _details = new Row
        {
            Grow = 1, Gap = 18,
            Children =
            {
                new Column { Grow = 1, Gap = 2, Children = { _place, new Row { Gap = 10, Children = { _timeEvent, _weather, _day, _clock } } } },
                new Column
                {
                    Gap = 2, Items = Place.End,
                    Children = { new Row { Gap = 6, Children = { new IconView("pawCoin", 30), _gold } }, _time },
                },
                new Column { W = 150, Children = { _updated } },
            },
        };
        Children.Add([_number, _details, _empty]);
    }

    public void Show(TavroSaveAndLoadData data, int row, TGC.MenuSaveAndLoadType type)
    {
        var save = data.Save;
        (_details.Active, _empty.Active) = (save != null, save == null);
        _empty.Term = data.IsDamaged ? "Menu/Unreadable" : type == TGC.MenuSaveAndLoadType.SaveMode ? "Menu/NewSlot" : "Title/NewGame";
        _number.Text = $"{row + 1}.";
        Skin = data.IsCurrent && type == TGC.MenuSaveAndLoadType.SaveMode ? _own : Theme.Card;
        if (save == null)
            return;

        var terms = GameLoop.Current.Terms;
        _place.Term = data.IsFreshSaveData ? "-" : "Island/" + save.currentIslandID;
        _day.Text = data.IsFreshSaveData ? terms.Translate("General/Prologue") : CalendarText.Day(save.currentDay);
        _clock.Text = data.IsFreshSaveData ? "" : CalendarText.Clock(save.currentTimeElapsed);
        _timeEvent.Icon = CalendarText.Icon(save.currentTimeEvent);
        _weather.Icon = CalendarText.Icon(save.currentWeather);
        _weather.Active = _weather.Icon.Length > 0;
        _gold.Text = TavroMath.PrettifyNumbers($"{save.totalGold}");
        _time.Text = TavroMath.GetSmartElapsedWithTimeFormat(save.totalPlayTime, true);
        _updated.Text = $"{data.Updated:yyyy-MM-dd}\n{data.Updated:HH:mm}";
    }
}
