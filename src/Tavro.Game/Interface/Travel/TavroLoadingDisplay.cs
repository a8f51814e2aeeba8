/*
 * Draws the loading picture: drifting clouds, three rows of waves with a bobbing thing between
 * them, a tip and a bar. MakeObject wraps the widget and the cloud scroller in a scene object. The
 * first Show after a Hide picks the thing and the tip, and further calls move just the bar.
 * ShowInfo can add place and day, and OnUpdate sways everything by the interface's time.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What one looks at meanwhile: the sea, something that was lost and is about to be washed up, a piece of advice, and a bar.</summary>
public sealed class TavroLoadingDisplay : Widget, ITavroLoadingDisplay
{
    /// <summary>
    /// The texts are numbered from Tips/1 to Tips/26, so this has to change along with them.
    /// </summary>
    private const int Tips = 26;

    /// <summary>The clouds repeat themselves after this.</summary>
    private const float CloudsLength = 1700;

    /// <summary>From one crest of a wave to the next.</summary>
    private const float Wave = 240;

    private const float UsualHeight = 1080, Nearest = 690;

    private static readonly Skin _cloud = new(new Layer(Color.Hex(0xDDEBE4)) { Radius = 100 });
    private static readonly Skin _ground = new(new Layer(Color.Hex(0x6FC3DA), Color.Hex(0xFFE9C4)) { Height = 640 });

    private readonly IconView _thing = new() { At = At.Center, Size = new(260) };
    private readonly Label _tip = new("", 27) { Align = Align.Center, Wrap = true, W = 900, Color = Theme.Cream, Weight = Weight.Bold };
    private readonly Label _place = UIKit.Title("", 46), _day = new("", 26) { Color = Theme.Cream, Weight = Weight.Bold, Align = Align.Center };
    private readonly Column _info;
    private readonly WaitingWords _waiting = new(22) { Alpha = 0.75f };
    /// <summary>
    /// The second colour of each row fills its depth. The rows start lower the nearer they are, so
    /// each leaves the crests behind it visible.
    /// </summary>
    private readonly Widget _far = MakeSea(490, 0x8FDCD2, 0x6FC9C8), _near = MakeSea(585, 0x5CC2C6, 0x3F9DBB), _nearest = MakeSea(Nearest, 0x3A93B6, 0x123F70);
    private readonly Column _words = new() { At = At.Bottom, Gap = 26, Items = Place.Center };
    private readonly Bar _bar = new() { W = 620, H = 30, Value = 0, Top = Theme.Honey, Bottom = Theme.HoneyDeep };

    public TavroLoadingDisplay()
    {
        (At, Skin, Active, CatchesPointer) = (At.Fill, _ground, false, true);
        (_place.Color, _day.Color) = (Theme.Ink, Theme.Ink);
        // It stays transparent until ShowInfo, as not every wait has a place and a day to tell.
        _info = new() { At = At.Top, Pos = new(0, 120), Gap = 4, Items = Place.Center, Alpha = 0, Children = { _place, _day } };
        // Three equal groups, 1700 apart, in a sky that begins 1700 left of the picture. Shifting
        // by one group's length puts clouds where equal ones were, so the jump back is not seen.
        for (int i = 0; i < 3; i++)
            Sky.Children.Add([
                MakeCloud(i * CloudsLength + 120, 210, 1.1f), MakeCloud(i * CloudsLength + 760, 90, 0.6f), MakeCloud(i * CloudsLength + 1240, 380, 0.8f),
            ]);
        _words.Children.Add([_tip, _bar, _waiting]);
        // Later children lie over earlier ones: the thing floats behind the near waves and in
        // front of the far ones, and the words stay on top.
        Children.Add([Sky, _far, _thing, _near, _nearest, _info, _words]);
    }

    /// <summary>Something drifts by behind it all.</summary>
    private Widget Sky { get; } = new() { At = At.TopLeft, Pos = new(-CloudsLength, 0) };

    public SceneObject MakeObject()
    {
        var clouds = new TavroObjectQuadUIAutoScroll(Sky) { Length = new(CloudsLength, 0) };
        clouds.SetSpeed(new(0.01f, 0));
        return new("loading display") { Components = { new WidgetView(new Screen { Order = UIKit.CoverOrder + 1, Children = { this } }), clouds } };
    }

    private static Widget MakeCloud(float x, float y, float size) => new()
    {
        At = At.TopLeft, Pos = new(x, y), Size = new(290, 120), Scale = new(size),
        Children =
        {
            new Widget { Pos = new(0, 52), Size = new(290, 62), Skin = _cloud },
            new Widget { Pos = new(52, 12), Size = new(112, 102), Skin = _cloud },
            new Widget { Pos = new(136, 30), Size = new(96, 84), Skin = _cloud },
        },
    };

    /// <summary>A row of waves with foam on their crests, and the water below them.</summary>
    private static Widget MakeSea(float y, uint crest, uint deep)
    {
        // It comes to 324 for a distance of 240, so neighbours overlap by 84.
        const float swell = 1.35f * Wave;      // circles that cut into each other
        var (foam, water, below) = (
            new Skin(new Layer(Color.Hex(0xFFF6E0)) { Radius = swell / 2 }),
            new Skin(new Layer(Color.Hex(crest)) { Radius = swell / 2 }), new Skin(new Layer(Color.Hex(crest), Color.Hex(deep))));
        var sea = new Widget { At = At.TopLeft, Pos = new(0, y) };
        // All the foam is laid first and the water 8 lower over it, which leaves a thin rim of
        // foam on each crest. Starting two waves to the left keeps the edge out of sight while the
        // row sways.
        foreach (var (skin, drop) in new[] { (foam, 0), (water, 8) })
            for (int i = -2; i < 14; i++)
                sea.Children.Add(new Widget { Pos = new(i * Wave, drop), Size = new(swell), Skin = skin });
        // The water circles meet about 61 below the top of the row, so a block that starts at 80
        // leaves no gap. It begins in the crest's colour to hide the seam.
        sea.Children.Add(new Widget { Pos = new(-2 * Wave, 80), Size = new(16 * Wave, 1200), Skin = below });
        return sea;
    }

    public float Progress { set => _bar.Value = value; }

    public void Show(float progress)
    {
        // Show is called again for each step of progress. Choosing only while hidden keeps the
        // thing and the tip the same during one wait.
        if (!Active)
        {
            // Not the game's own dice: a picture must not change its course.
            int choice = (int)(GameLoop.Current.Clock.Steps % 1000);
            string[] things = SOGameConfig.core.loadingThings;
            _thing.Icon = things.Length > 0 ? things[choice % things.Length] : "";
            // A choice of 999 gives 999 % 26 + 1 = 12, so Tips/12. The 1 is added because the
            // numbering does not start at 0.
            _tip.Term = $"Tips/{choice % Tips + 1}";
        }
        Active = true;
        Progress = progress;
    }

    public void ShowInfo(string place, int day)
    {
        (_place.Term, _day.Text) = (place, CalendarText.Day(day));
        _info.FadeTo(1, 0.75f).InRealTime();
    }

    public void Hide()
    {
        Active = false;
        // The next wait may have no place to tell, and must not show the last one.
        _info.Alpha = 0;
    }

    protected override void OnUpdate(float seconds)
    {
        _thing.Pos = new(0, -22 + 12 * MathF.Sin(Interface.Time * 1.7f));
        _thing.Rotation = 7 * MathF.Sin(Interface.Time * 1.1f);
        _far.Pos.X = 30 * MathF.Sin(Interface.Time * 0.5f);
        // Half a wave to the left sets these crests between those of the far row. The differing
        // speeds and phases keep the rows from swaying as one.
        _near.Pos.X = 45 * MathF.Sin(Interface.Time * 0.7f + 2) - Wave / 2;
        // Large letters leave less room: the words go down and the last waves up, or else their foam would run through the words.
        float missing = MathF.Max(0, UsualHeight - Rect.H);
        // At a height of 1000, 80 are missing: the waves rise by 28 to 662, and the words go from
        // -110 to -78.
        _nearest.Pos = new(60 * MathF.Sin(Interface.Time * 0.6f + 4) - Wave / 4, Nearest - 0.35f * missing);
        // The words stop at -50, reached when 150 are missing, to keep off the lower edge.
        _words.Pos.Y = MathF.Min(-50, -110 + 0.4f * missing);
    }
}
