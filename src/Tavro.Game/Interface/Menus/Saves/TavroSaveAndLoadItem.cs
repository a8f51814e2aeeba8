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
    private readonly Label _names = new("", 21) { Color = Theme.InkSoft, Weight = Weight.Bold };
    private readonly IconView _island = new() { Size = new(38) }, _season = new() { Size = new(30) }, _timeEvent = new() { Size = new(30) }, _weather = new() { Size = new(30) };
    private readonly Row _faces = new() { Gap = -8 };
    private readonly Row _details;

    public TavroSaveAndLoadItem()
    {
        (Skin, HotSkin, Pad, Gap, Margin) = (Theme.Card, Theme.SlotHot, new(18, 6, 26, 6), 18, new(6, 5));
        _details = new Row
        {
            Grow = 1, Gap = 18,
            Children =
            {
                _faces, new Column { Grow = 1, Gap = 2, Children = { new Row { Gap = 12, Children = { _island, _place, _names } }, new Row { Gap = 10, Children = { _season, _timeEvent, _weather, _day, _clock } } } },
                new Column
                {
                    Gap = 2, Items = Place.End,
                    Children = { new Row { Gap = 6, Children = { new IconView(TavroGameplayResources.coinSprite, 30), _gold } }, _time },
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
        _number.Text = data.IsEmpty ? "" : $"{row + 1}.";
        Skin = data.IsCurrent && type == TGC.MenuSaveAndLoadType.SaveMode ? _own : Theme.Card;
        if (save == null)
            return;

        var (terms, island) = (GameLoop.Current.Terms, SOGameDatabase.core.GetIslandData(save.currentIslandID));
        _names.Text = string.Join(" & ", save.playerSaveData.Select(player => player._name.Length > 0 && player._name != $"P{player.playerIndex + 1}" ? player._name : terms.Translate("Units/" + player.unitSODataID)));
        _faces.Children.Clear();
        foreach (var player in save.playerSaveData)
            _faces.Children.Add(new IconView(HasIcon(player.skinID) ? player.skinID : player.unitSODataID, 70));
        Put(_island, island?.icon);
        Put(_season, island?.GetSeasonData(save.currentSeason)?.seasonIcon);
        _place.Term = data.IsFreshSaveData ? "-" : "Island/" + save.currentIslandID;
        _day.Text = data.IsFreshSaveData ? terms.Translate("General/Prologue") : CalendarText.Day(save.currentDay);
        _clock.Text = data.IsFreshSaveData ? "" : CalendarText.Clock(save.currentTimeElapsed);
        _timeEvent.Icon = CalendarText.Icon(save.currentTimeEvent);
        Put(_weather, CalendarText.Icon(save.currentWeather));
        _gold.Text = TavroMath.PrettifyNumbers($"{save.totalGold}");
        _time.Text = TavroMath.GetSmartElapsedWithTimeFormat(save.totalPlayTime, true);
        _updated.Text = $"{data.Updated:yyyy-MM-dd}\n{data.Updated:HH:mm}";
    }

    /// <summary>What has no sign takes no room.</summary>
    private static void Put(IconView view, string? icon) => (view.Icon, view.Active) = (HasIcon(icon) ? icon! : "", HasIcon(icon));

    private static bool HasIcon(string? icon) => icon is { Length: > 0 } && GameLoop.Current.Interface.Icons.Has(icon);
}
