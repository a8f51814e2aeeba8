/*
 * Keeps the clock plate and the purse on the screen in step with the day clock and the selected
 * save. OnWake finishes the widgets that Layout has placed and starts out hidden; from then on
 * OnUpdate does the work. It asks IsWanted whether to fade in or out, blinks the pause bars, and
 * rewrites texts and icons when a remembered value differs from the present one. IsWanted is
 * static because the minimap comes and goes by the same rule.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The day, the hour, the weather and the purse.</summary>
public sealed class TavroUIClockHUD : TavroUIBehaviour
{
    private const float BlinkTime = 0.25f;

    private readonly Label _day = new("", 22) { Weight = Weight.Bold, Color = Theme.Cream };
    private readonly Label _time = new("", 34) { Weight = Weight.Title, Color = Theme.Cream };
    private readonly Label _gold = new("", 25) { Weight = Weight.Bold, Color = Theme.Cream };
    private readonly HourRing _ring = new() { Size = new(88) };
    private readonly IconView _hour = new() { Size = new(52), At = At.Center }, _weather = new() { Size = new(40) };
    private readonly Row _pauseIndicator = new() { Name = "pause", Gap = 5, Children = { MakeBar(), MakeBar() } };
    /// <summary>
    /// Real time of the last update in which the clock still ran, so the blinking counts from the
    /// moment of the pause.
    /// </summary>
    private double _pausedAt;
    /// <summary>
    /// At -1 they differ even from a day, hour or purse of zero, so the first update with a clock
    /// and a save fills in the texts.
    /// </summary>
    private int _shownDay = -1, _shownTime = -1, _shownGold = -1, _shownTexts = -1;
    private TavroObjectUIShowAndHide _visibility = null!;

    /// <summary>Two bars blink while time stands still.</summary>
    public bool showPauseIndicator { get; init; }

    protected override void OnWake()
    {
        base.OnWake();
        // Decided once: a plate without the indicator keeps it inactive, and OnUpdate may go on
        // setting its Alpha without anything being seen.
        _pauseIndicator.Active = showPauseIndicator;
        _ring.Children.Add(_hour);
        _visibility = new(Root) { animateAlpha = true, showDuration = 0.25f, hideDuration = 0.6f };
        _visibility.SnapToHide();
    }

    protected override Widget Layout() => new Screen
    {
        Order = UIKit.HudOrder,
        Children =
        {
            new AtEdge(EdgePiece.ClockAndPurse)
            {
                Children =
                {
                    new Column
                    {
                        Gap = 10, Items = Place.End,
                        Children =
                        {
                            new Row
                            {
                                Skin = Theme.Plate, Pad = new(10, 6, 24, 6), Gap = 12,
                                Children = { _ring, new Column { Gap = -4, Children = { _time, _day } }, _weather, _pauseIndicator },
                            },
                            new Row
                            {
                                Skin = Theme.Plate, Pad = new(14, 4, 20, 5), Gap = 8,
                                Children = { new IconView(TavroGameplayResources.coinSprite, 34), _gold },
                            },
                        },
                    },
                },
            },
        },
    };

    /// <summary>The clock belongs into the picture now. When nobody touches a key for a while, the island is seen without it.</summary>
    internal static bool IsWanted => TavroUIDayAndNightTime.core is { IsInitialized: true }
        && TavroUserData.GetSelectedPlayerData() is { Controls.controlUITimeVisibility: true }
        && TavroMainController.core is { IsGameStaticUIShown: true }
        && !TavroGameState.HasAnyMenu && TavroPlayerController.core is { IsEverybodyIdle: false };

    protected override void OnUpdate()
    {
        var (clock, save) = (TavroUIDayAndNightTime.core, TavroUserData.GetSelectedPlayerData());
        // Comes before the return below: without a clock or a save IsWanted is false, and the
        // plate must still be told to go. It then fades out with its last texts.
        _visibility.Set(IsWanted);
        if (clock == null || save == null)
            return;
        if (!clock.IsPaused)
            _pausedAt = Clock.RealTime;
        // Shown for the first quarter of a second and hidden for the next, in real time because
        // the game's own stands still. At 0.3 s after the pause the bars are hidden; at 0.6 s the
        // remainder is 0.1, and they show again.
        _pauseIndicator.Alpha = clock.IsPaused && (Clock.RealTime - _pausedAt) % (2 * BlinkTime) < BlinkTime ? 1 : 0;
        int texts = GameLoop.Current.Terms.Version, minutes = (int)(clock.curTimeElapsed / 60) / 10 * 10;      // whole tens: a hurrying clock makes nervous
        // The hour icon is not compared here, so it changes along with one of the others, at the
        // latest with the next step of ten minutes.
        if (clock.curDay != _shownDay || minutes != _shownTime || texts != _shownTexts || clock.WeatherIcon != _weather.Icon)
        {
            _shownDay = clock.curDay;
            _shownTime = minutes;
            _shownTexts = texts;
            // Back to seconds from the rounded minutes, so that text and ring agree: 5000 s are 83
            // minutes, rounded down to 80, and shown as 4800 s.
            _time.Text = CalendarText.Clock(minutes * 60);
            _ring.Now = minutes * 60 / TavroUIDayAndNightTime.fullDayElapsed;
            _day.Text = CalendarText.Day(clock.curDay);
            _hour.Icon = clock.HourIcon;
            _weather.Icon = clock.WeatherIcon;
            _weather.Active = _weather.Icon.Length > 0;
        }
        // The new amount is stored inside the string itself, so comparing and remembering cannot
        // drift apart.
        if (save.totalGold != _shownGold)
            _gold.Text = TavroMath.PrettifyNumbers($"{_shownGold = save.totalGold}");
    }

    private static Widget MakeBar() => new() { Size = new(8, 26), Skin = new(new Layer(Theme.Cream) { Radius = 3 }) };
}
