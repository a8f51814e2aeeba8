/*
 * Draws the standing displays over the game: health, stamina, mana and items of one player, and
 * the clock, weather and gold. Both classes build their widgets in Layout and refresh them in
 * OnUpdate. Bars are written at each update with a character, while items, key hints, time and
 * gold are rewritten only when they differ from what was last shown. Visibility is set before the
 * early returns, so a display can hide even when its data is missing.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>How a player is, and what his shortcut keys hold.</summary>
public sealed class TavroUIPlayerHUD : TavroUIBehaviour
{
    /// <summary>
    /// Share of full health under which the number changes colour. The comparison is strict: 25 of
    /// 100 stays cream, 24 does not.
    /// </summary>
    private const float LowPart = 0.25f;

    private static readonly Skin _frame = new(
        new Layer(Color.Hex(0x2E1A0C, 90)) { Radius = 60, Soft = 9, Drop = 4 },
        new Layer(Color.Hex(0xBFE3EE), Color.Hex(0xDDF0D0)) { Radius = 58, Border = 5, Edge = Theme.WoodDark });

    private readonly Bar _health = new() { Size = new(286, 34), Top = Theme.Berry, Bottom = Theme.BerryDeep }, _stamina = new() { Size = new(226, 26), Top = Theme.Honey, Bottom = Theme.HoneyDeep },
        _mana = new() { Size = new(166, 26), Top = Theme.Sky, Bottom = Theme.SkyDeep };
    private readonly Label _healthText = new("", 19) { At = At.Center, Weight = Weight.Bold, Color = Theme.Cream, Outline = 2.5f };
    private readonly TavroInventorySlot[] _shortcuts = [new(78), new(78), new(78), new(78)];
    private readonly TavroInventorySlot _hand = new(92);
    private readonly KeyCap[] _keys = [new(), new(), new(), new()];
    private TavroObjectUIShowAndHide _visibility = null!;
    private int _shownItems = -1;
    private TGC.HintInputMode _shownMode = TGC.HintInputMode.None;

    public required TavroPlayer player { get; init; }

    protected override void OnWake()
    {
        base.OnWake();
        _visibility = new(Root);
    }

    protected override Widget Layout()
    {
        // Two players have a side each.
        bool isSecond = player.PlayerIndex > 0, isAlone = TavroGameData.TOTAL_PLAYER < 2;
        _health.Children.Add(_healthText);
        var person = new Row
        {
            At = At.TopLeft, Pos = new(30, isSecond ? 172 : 26), Gap = -10,
            Children =
            {
                new Widget { Size = new(118), Skin = _frame, Children = { new IconView(player.character!.unitSOData!.id, 104) { At = At.Center } } },
                new Column { Gap = 2, Items = Place.Start, Children = { _health, _stamina, _mana } },
            },
        };
        // A lone player has the bar in the middle; of two, the first has it 40 in from the left,
        // the second 40 in from the right, hence the minus.
        var bar = new Row { At = isAlone ? At.Bottom : isSecond ? At.BottomRight : At.BottomLeft, Pos = new(isAlone ? 0 : isSecond ? -40 : 40, -26), Gap = 10, Items = Place.End };
        bar.Children.Add(_hand);
        for (int i = 0; i < _shortcuts.Length; i++)
        {
            (_keys[i].Self, _keys[i].Margin) = (Place.Center, new(0, 0, 0, -8));
            bar.Children.Add(new Column { Items = Place.Center, Children = { _keys[i], _shortcuts[i] } });
        }
        // Has to come before the next loop, which makes the four shortcuts clickable again, but
        // not the hand.
        foreach (var slot in _shortcuts.Append(_hand))
            (slot.HotSkin, slot.Interactable) = (null, false);
        for (int i = 0; MobileUIController.core != null && i < _shortcuts.Length; i++)
        {
            // All lambdas of a for loop share its one i, so each tap would ask for item 4, past
            // the last. The copy gives each slot its own number.
            int index = i;
            (_shortcuts[i].Interactable, _shortcuts[i].Click) = (true, () => player.UseItem(index));
        }
        return new Screen { Order = UIKit.HudOrder, Children = { person, bar } };
    }

    protected override void OnUpdate()
    {
        // A missing character fails the pattern too, so the display is told to hide before the
        // return below.
        bool isShown = !player.HasActiveMenu && !TavroMenu.IsExist && player.character is { IsHidden: false };
        _visibility.Set(isShown);
        if (player.character is not { } character)
            return;
        var data = character.combatData;
        float most = data.GetAttributeValue(TGC.UnitAttributes.Health);
        _health.Value = Part(data.currentHealth, most);
        _stamina.Value = Part(data.currentStamina, data.GetAttributeValue(TGC.UnitAttributes.Stamina));
        _mana.Value = Part(data.currentMana, data.GetAttributeValue(TGC.UnitAttributes.Mana));
        _healthText.Set($"{data.currentHealth:F0}/{most:F0}");
        _healthText.Color = _health.Value < LowPart ? Theme.Sun : Theme.Cream;
        ShowItems();
        ShowKeys();
    }

    public void FlashShortcut(int slot) => _shortcuts[slot].Punch(0.18f, 0.3f).InRealTime();

    /// <summary>
    /// Gives 0 where the maximum is zero or less, which keeps the division sound. Nothing is
    /// clamped: 120 of 100 gives 1.2.
    /// </summary>
    private static float Part(float value, float most) => most > 0 ? value / most : 0;

    /// <summary>
    /// Needs a selected save, and the character that OnUpdate has checked. Nothing is redrawn while
    /// ItemsVersion stands still, so whatever changes a shortcut or the equipped item must change
    /// that number too.
    /// </summary>
    private void ShowItems()
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        if (_shownItems == save.ItemsVersion)
            return;
        _shownItems = save.ItemsVersion;
        _hand.Show(player.character!.GetEquipped(SOGameConfig.core.WEAPON_INVENTORY_SLOTINDEX));
        for (int i = 0; i < _shortcuts.Length; i++)
        {
            // A record is shown as it is, an item without a record as used up, and with neither
            // Show gets null, which clears nothing by itself here.
            var (record, item) = save.GetShortcut(player.playerSaveData!, i);
            if (record == null && item != null)
                _shortcuts[i].ShowUsedUp(item);
            else
                _shortcuts[i].Show(record);
        }
    }

    private void ShowKeys()
    {
        if (_shownMode == player.baseInput.currentHintInputMode)
            return;
        _shownMode = player.baseInput.currentHintInputMode;
        for (int i = 0; i < _keys.Length; i++)
        {
            _keys[i].Alpha = _shownMode == TGC.HintInputMode.Custom ? 0 : 1;
            // Actions count from 1, the array from 0: the first cap shows the hint for Item1, the
            // last for Item4.
            _keys[i].Show(player.baseInput.remapPlayer?.Hint($"Item{i + 1}"));
        }
    }
}

/// <summary>The day, the hour, the weather and the purse.</summary>
public sealed class TavroUIClockHUD : TavroUIBehaviour
{
    private readonly Label _day = new("", 22) { Weight = Weight.Bold, Color = Theme.Cream }, _time = new("", 34) { Weight = Weight.Title, Color = Theme.Cream }, _gold = new("", 25) { Weight = Weight.Bold, Color = Theme.Cream };
    private readonly IconView _hour = new() { Size = new(60) }, _weather = new() { Size = new(40) };
    private int _shownTime = -1, _shownGold = -1, _shownTexts = -1;
    private TavroObjectUIShowAndHide _visibility = null!;

    protected override void OnWake()
    {
        base.OnWake();
        _visibility = new(Root) { showDuration = 0.25f, hideDuration = 0.6f };
        _visibility.SnapToHide();
    }

    protected override Widget Layout() => new Screen
    {
        Order = UIKit.HudOrder,
        Children =
        {
            new Column
            {
                At = At.TopRight, Pos = new(-30, 26), Gap = 10, Items = Place.End,
                Children =
                {
                    new Row { Skin = Theme.Plate, Pad = new(18, 8, 24, 10), Gap = 14, Children = { _hour, new Column { Gap = -4, Children = { _time, _day } }, _weather } },
                    new Row { Skin = Theme.Plate, Pad = new(14, 4, 20, 5), Gap = 8, Children = { new IconView("pawCoin", 34), _gold } },
                },
            },
        },
    };

    protected override void OnUpdate()
    {
        var (clock, save) = (TavroUIDayAndNightTime.core, TavroUserData.GetSelectedPlayerData());
        // It also leaves the picture to itself when nobody does anything.
        _visibility.Set(clock is { IsInitialized: true } && !TavroMenu.IsExist && TavroPlayerController.core is { PlayerHasActiveMenu: false, IsEverybodyIdle: false });
        if (clock == null || save == null)
            return;
        // Integer division drops the rest: 50000 seconds are 833 minutes, become 830, and Clock
        // gets 49800 seconds. The version of the terms counts as well, since new texts must
        // rewrite the day even if the time stands.
        int texts = GameLoop.Current.Terms.Version, minutes = (int)(clock.curTimeElapsed / 60) / 10 * 10;      // whole tens: a hurrying clock makes nervous
        if (minutes != _shownTime || texts != _shownTexts)
        {
            (_shownTime, _shownTexts) = (minutes, texts);
            _time.Text = CalendarText.Clock(minutes * 60);
            // Day and icons follow the ten-minute step, so new weather can appear up to ten game
            // minutes late.
            _day.Text = CalendarText.Day(clock.curDay);
            _hour.Icon = CalendarText.Icon(clock.GetTimeEvent());
            _weather.Icon = CalendarText.Icon(clock.GetWeather());
            _weather.Active = _weather.Icon.Length > 0;
        }
        // The assignment inside the string remembers the new sum; without it the text would be
        // rebuilt at each update.
        if (save.totalGold != _shownGold)
            _gold.Text = TavroMath.PrettifyNumbers($"{_shownGold = save.totalGold}");
    }
}
