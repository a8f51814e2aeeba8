using Tavro.Engine.UI;
using static Tavro.Engine.UI.Color;

namespace Tavro.Game;

/// <summary>The pieces that menus and read-outs are made of.</summary>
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

    public static readonly Skin
        Shade = new(new Layer(Hex(0x24140A, 120), Hex(0x24140A, 165))),
        PageShade = new(new Layer(Hex(0x24140A, 130), Hex(0x24140A, 150)) { Radius = 22 }),
        Night = new(new Layer(Hex(0x24304E), Hex(0x141A2E))),
        Line = new(new Layer(Hex(0xDDBF88))),
        Tab = new(
            new Layer(Hex(0xA66C3B), Hex(0x8B5629)) { Radius = 20, Border = 3, Edge = Theme.WoodDeep, Grain = -0.35f },
            new Layer(Clear) { Radius = 17, Inset = 3, Border = 2, Edge = Hex(0xE0B07A, 110) }),
        TabOn = new(
            new Layer(Hex(0xFFF7E3), Hex(0xFBEDCB)) { Radius = 20, Border = 3, Edge = Theme.WoodDeep },
            new Layer(Clear) { Radius = 17, Inset = 3, Border = 2, Edge = Hex(0xFFFFFF, 160) }),
        CardHot = new(new Layer(Hex(0xFFF3CF), Hex(0xFBE4AE)) { Radius = 16, Border = 2, Edge = Hex(0xE0A94A) }),
        SlotShut = new(new Layer(Hex(0xE9D8B2, 150)) { Radius = 14, Border = 2.5f, Edge = Hex(0xD8C295, 150) }),
        TouchPad = new(new Layer(Hex(0xFFF7E3, 150), Hex(0xF0DCB0, 150)) { Radius = 200, Border = 4, Edge = Hex(0x6E4A2B, 190) }),
        TouchRing = new(new Layer(Hex(0x24140A, 60)) { Radius = 200, Border = 4, Edge = Hex(0xFFF7E3, 110) }),
        Stage = new(
            new Layer(Hex(0xBFE3EE), Hex(0xDDF0D0)) { Radius = 18, Border = 3, Edge = Hex(0xB58A55) },
            new Layer(Hex(0x4A7A88, 90)) { Radius = 16, Inset = 3, Soft = 14, Inner = true }),
        Cap = new(
            new Layer(Hex(0x8E6239)) { Radius = 9, Drop = 3 },
            new Layer(Hex(0xFFFBF0), Hex(0xF4E4C2)) { Radius = 9, Border = 2, Edge = Hex(0x6E4A2B) }),
        PadButton = new(
            new Layer(Hex(0x2E2438)) { Radius = 30, Drop = 3 },
            new Layer(Hex(0x6E6384), Hex(0x4C4360)) { Radius = 30, Border = 2, Edge = Hex(0x2E2438) });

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

    public static Widget Separator() => new() { H = 2, Skin = Line };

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
