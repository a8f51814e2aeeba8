/*
 * Builds the whole banner in its constructor: a red ribbon for news of something begun, a green
 * one for something done, with two tails, a face on a disc and two lines of text. If there are
 * rewards, the widget is made taller and a row of slots stands at its lower edge.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A ribbon across the picture: something has begun, or is done.</summary>
public sealed class QuestBanner : Widget
{
    private static readonly Skin _ribbon = new(
        new Layer(Theme.Shadow(110)) { Soft = 14, Drop = 8, Radius = 8 },
        new Layer(Color.Hex(0xE2604A), Color.Hex(0xB53E33)) { Radius = 6, Border = 3, Edge = Color.Hex(0x6E2018) },
        new Layer(Color.Clear) { Radius = 4, Inset = 8, Border = 2, Edge = Color.Hex(0xFBD9A0, 170) });
    private static readonly Skin _ribbonDone = new(
        new Layer(Theme.Shadow(110)) { Soft = 14, Drop = 8, Radius = 8 },
        new Layer(Color.Hex(0x8DBF52), Color.Hex(0x57902F)) { Radius = 6, Border = 3, Edge = Color.Hex(0x2F5219) },
        new Layer(Color.Clear) { Radius = 4, Inset = 8, Border = 2, Edge = Color.Hex(0xF4F3B4, 170) });
    private static readonly Skin _tail = new(new Layer(Color.Hex(0xA2372C), Color.Hex(0x7E241B)) { Radius = 4, Border = 3, Edge = Color.Hex(0x5A1710) });
    private static readonly Skin _tailDone = new(new Layer(Color.Hex(0x4C7F2A), Color.Hex(0x38631D)) { Radius = 4, Border = 3, Edge = Color.Hex(0x264714) });

    /// <summary>
    /// Tail is how far a tail sticks out at either side, so Reach is 780 + 2 * 62 = 904. Gifts is
    /// the height added for rewards: 124 + 62 = 186 in all.
    /// </summary>
    private const float Width = 780, Height = 124, Tail = 62, Gifts = 62;

    /// <summary>From tail to tail.</summary>
    public const float Reach = Width + 2 * Tail;

    /// <summary>
    /// The size is set from the number of rewards before anything is added. The ribbon keeps its
    /// own 780 by 124 at the top, so rewards lengthen the banner only downwards.
    /// </summary>
    public QuestBanner(string face, string news, string title, bool isDone, params ReadOnlySpan<(string Icon, int Count)> rewards)
    {
        (W, H) = (Reach, rewards.Length > 0 ? Height + Gifts : Height);
        var tail = isDone ? _tailDone : _tail;
        var ribbon = new Widget { At = At.Top, Size = new(Width, Height) };
        Children.Add(ribbon);
        // Each tail is 120 wide and moved out by 62, which leaves 58 overlapping the ribbon. The
        // tails come first in the list, ahead of the ribbon's skin, the disc and the text.
        ribbon.Children.Add([
            new Widget { At = At.Left, Pos = new(-Tail, 20), Size = new(120, 88), Skin = tail },
            new Widget { At = At.Right, Pos = new(Tail, 20), Size = new(120, 88), Skin = tail },
            new Widget { At = At.Fill, Skin = isDone ? _ribbonDone : _ribbon },
            new Widget { At = At.Left, Pos = new(-34, -4), Size = new(152), Skin = Theme.Disc, Children = { new IconView(face, 128) { At = At.Center } } },
            new Column
            {
                At = At.Fill, Margin = new(128, 14, 34, 16), Gap = -2,
                Children =
                {
                    new Label(news, 22) { Weight = Weight.Bold, Color = Theme.Sun, Outline = 2, Align = Align.Center },
                    new Label(title, 42) { Weight = Weight.Title, Color = Theme.Cream, Outline = 3, Align = Align.Center, MinFont = 24 },
                },
            }]);
        if (rewards.Length == 0)
            return;
        var gifts = new Row { At = At.Bottom, Pos = new(30, 0), Gap = 10 };
        foreach (var (icon, count) in rewards)
            gifts.Children.Add(new TavroGameSlot(icon, count, 76));
        Children.Add(gifts);
    }
}
