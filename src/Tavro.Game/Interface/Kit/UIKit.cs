using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// What every screen needs: which lies above which, letters in one line, and the windows that stand by themselves. What is written on the pages of menus stands
/// in <see cref="Sheet"/>, colours and surfaces in <see cref="Theme"/>.
/// </summary>
public static class UIKit
{
    /// <summary>Which screens lie above which.</summary>
    public const int WorldOrder = -20;
    public const int HudOrder = 0;
    public const int PlayerMenuOrder = 5;
    public const int GlobalMenuOrder = 10;
    public const int DialogOrder = 100;
    public const int FocusOrder = 110;
    public const int NewsOrder = 120;
    public const int CoverOrder = 200;

    public static Label Title(string term, float font = 34) => new(term, font) { Weight = Weight.Title };
    public static Label Bold(string term, float font = 22) => new(term, font) { Weight = Weight.Bold };

    /// <summary>Cream letters with a dark rim, for texts over the world.</summary>
    public static Label OverWorld(string term, float font = 24) => new(term, font) { Weight = Weight.Bold, Color = Theme.Cream, Outline = 3, Drop = 1 };

    /// <summary>How every menu comes: from the left, out of nothing.</summary>
    public static void SlideIn(this Widget menu)
    {
        const float Time = 0.2f, From = -100;
        menu.Alpha = 0;
        menu.Pos.X = From;
        menu.FadeTo(1, Time).InRealTime();
        menu.MoveToX(0, Time).InRealTime();
    }

    public static Widget Separator() => new() { H = 2, Skin = Theme.Line };

    /// <summary>The name of a window, on the wood of its upper edge.</summary>
    public static Row Sign(Label title, float above)
    {
        title.Color = Theme.Cream;
        return new() { Self = Place.Center, Skin = Theme.Sign, Pad = new(38, 6, 38, 8), Margin = new(0, -above, 0, 0), Children = { title } };
    }

    /// <summary>A sheet of paper in a wooden frame, with its title on a sign.</summary>
    public static Column Window(Label title, float width, params ReadOnlySpan<Widget> content)
    {
        var window = new Column { W = width, Skin = Theme.Window, Pad = new(46, 26, 46, 36), Gap = 18, CatchesPointer = true, Children = { Sign(title, 56) } };
        foreach (var widget in content)
            window.Children.Add(widget);
        return window;
    }
}
