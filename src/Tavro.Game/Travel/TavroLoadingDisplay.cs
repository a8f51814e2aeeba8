/*
 * Covers the screen during a scene change: Show picks a picture and a tip and makes the widget
 * active, Progress then moves the bar, and Hide makes it inactive, so that the next Show picks
 * anew.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What one looks at meanwhile: something that was lost, bobbing up and down, a piece of advice, and a bar.</summary>
public sealed class TavroLoadingDisplay : Widget
{
    private const int Tips = 24;

    private static readonly Skin _ground = new(new Layer(Color.Hex(0x24344A), Color.Hex(0x121A2C)));

    private readonly IconView _thing = new() { At = At.Center, Size = new(230) };
    private readonly Label _tip = new("", 27) { Align = Align.Center, Wrap = true, W = 900, Color = Theme.Cream, Weight = Weight.Bold };
    private readonly WaitingWords _waiting = new(22) { Alpha = 0.75f };
    private readonly Bar _bar = new() { W = 620, H = 30, Value = 0, Top = Theme.Honey, Bottom = Theme.HoneyDeep };

    public TavroLoadingDisplay()
    {
        (At, Skin, Active, CatchesPointer) = (At.Fill, _ground, false, true);
        Children.Add([_thing, new Column { At = At.Bottom, Pos = new(0, -110), Gap = 26, Items = Place.Center, Children = { _tip, _bar, _waiting } }]);
    }

    public float Progress { set => _bar.Value = value; }

    public void Show(float progress)
    {
        // A call while it is already showing only moves the bar; picture and tip stay.
        if (!Active)
        {
            // Not the game's own dice: a picture must not change its course.
            int choice = (int)(GameLoop.Current.Clock.Steps % 1000);
            string[] things = SOGameConfig.core.loadingThings;
            // Without the length check, an empty list would mean a remainder by zero, which
            // throws.
            _thing.Icon = things.Length > 0 ? things[choice % things.Length] : "";
            // Tips are numbered from 1: a choice of 50 gives 50 % 24 + 1 = 3, hence Tips/3.
            _tip.Term = $"Tips/{choice % Tips + 1}";
        }
        (Active, Progress) = (true, progress);
    }

    public void Hide() => Active = false;

    protected override void OnUpdate(float seconds)
    {
        // Swings 16 either way, from -106 to -74; the tilt below runs at a slower rate, so the two
        // drift apart.
        _thing.Pos = new(0, -90 + 16 * MathF.Sin(Interface.Time * 1.7f));
        _thing.Rotation = 7 * MathF.Sin(Interface.Time * 1.1f);
    }
}
