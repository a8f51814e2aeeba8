/*
 * Lets a player enter a name, with a keyboard or by picking letters. The constructor makes the
 * text input, lays it into a drawn luggage tag, and adds the tray of letters only where there is
 * no keyboard. Both ways write to the one _input, which Text exposes, and both are given the same
 * callback: the input holds it as Done, and the OK tile calls it with Text. After an answer was
 * turned down, Write sets the input editing again, though only with a keyboard.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// A name is written on a luggage tag. Below it the tag says "If found, please return to", and then it stops: the story begins with that. Who has no
/// keyboard picks letters from a tray.
/// </summary>
public sealed class NameTag : Column
{
    private static readonly Skin _tag = new(
        new Layer(Theme.Shadow(130)) { Radius = 60, Soft = 20, Drop = 14 },
        new Layer(Color.Hex(0xE9C389), Color.Hex(0xD3A365)) { Radius = 56, Border = 4, Edge = Theme.WoodDeep, Grain = 0.18f },
        new Layer(Color.Clear) { Radius = 46, Inset = 13, Border = 3, Edge = Color.Hex(0x8E5C34, 150) });
    private static readonly Skin _hole = new(
        new Layer(Color.Hex(0xC8452F), Color.Hex(0x9E2F20)) { Radius = 60, Border = 3, Edge = Theme.WoodDeep },
        new Layer(Color.Hex(0x2A1A10)) { Radius = 60, Inset = 17 });
    private static readonly Skin _line = new(new Layer(Color.Hex(0x6E4A2B)) { Radius = 2 });
    private static readonly Skin _postmark = new(
        new Layer(Color.Clear) { Radius = 200, Border = 4, Edge = Color.Hex(0x8A3A2C, 140) },
        new Layer(Color.Clear) { Radius = 200, Inset = 13, Border = 2, Edge = Color.Hex(0x8A3A2C, 140) });

    private const float TileEdge = 9;

    private readonly TextInput _input;
    private readonly bool _hasKeyboard;

    public NameTag(TavroPlayer player, bool hasKeyboard, Action<string> done)
    {
        (At, Items, Gap) = (At.Center, Place.Center, 44);
        // This comes before MakeTag, because MakeConfirm reads both _input and _hasKeyboard, and
        // the second is set in the middle of this initializer. Allow looks at the text typed so
        // far, so a space is refused until something stands before it.
        _input = new()
        {
            MaxLength = StoryNames.Longest,
            Allow = letter => StoryNames.IsLetter(letter) && (letter != ' ' || Text.Length > 0),
            Done = done, IsEditing = _hasKeyboard = hasKeyboard, H = 104, Font = 66, Skin = null,
        };
        Children.Add(MakeTag(player));
        if (!hasKeyboard)
            Children.Add(MakeTray(player, done));
    }

    public string Text { get => _input.Text; set => _input.Text = value; }

    /// <summary>Goes on after an answer that was not taken.</summary>
    public void Write() => _input.IsEditing = _hasKeyboard;

    /// <summary>
    /// The numbers hang together: the hole reaches from 44 to 136, so a left margin of 170 keeps
    /// the text clear of it. The cord ends at -430 + 520 = 90, which is the middle of the hole.
    /// </summary>
    private Widget MakeTag(TavroPlayer player) => new()
    {
        Size = new(1020, 420), Skin = _tag, Rotation = -2.5f,
        Children =
        {
            new Widget { At = At.Left, Pos = new(44, 0), Size = new(92), Skin = _hole },
            new Cord { At = At.Left, Pos = new(-430, -64), Size = new(520, 130) },
            MakePostmark(),
            // Two write one after the other, and have to know whose turn it is.
            new IconView(player.portrait, 124) { At = At.TopRight, Pos = new(-50, 22), Active = TavroGameData.IsForTwo },
            new Column { At = At.Fill, Margin = new(170, 36, 70, 26), Gap = 4, Children =
            {
                new Label("Story/name_question", 30) { Weight = Weight.Bold, MinFont = 18 },
                _input,
                new Widget { H = 5, Skin = _line },
                new Widget { H = 18 },
                new Row { Gap = 14, Items = Place.End, Children =
                    { new Label("Story/name_return", 30) { Weight = Weight.Bold, MinFont = 18 }, new Widget { Grow = 1, H = 4, Skin = _line } } },
                new Space(),
                MakeConfirm(),
            } },
        },
    };

    private static Widget MakePostmark() => new()
    {
        At = At.BottomRight, Pos = new(-44, -36), Size = new(150), Rotation = -14, Skin = _postmark,
        Children =
        {
            new Label("HouseSigns/office", 16)
            {
                At = At.Center, W = 118, Wrap = true, Align = Align.Center, MinFont = 10, Weight = Weight.Title, Color = Color.Hex(0x8A3A2C, 170),
            },
        },
    };

    /// <summary>For a keyboard: the tray of letters has a tile for it.</summary>
    private Row MakeConfirm()
    {
        // The row is built in either case and only switched off without a keyboard. If "Enter"
        // cannot be parsed it has no key or word in it.
        var confirm = new Row { Gap = 8, Self = Place.Center, Pad = new(14, 3), HotSkin = Theme.CardHot, Active = _hasKeyboard, Click = _input.Finish };
        if (Elements.TryParse("Enter", out var enter))
        {
            var key = new KeyCap();
            key.Show(Engine.Input.Glyph.Of(enter));
            confirm.Children.Add([key, UIKit.Bold("General/Confirm")]);
        }
        return confirm;
    }

    /// <summary>
    /// Each character of the translated text becomes a tile. Text is read when a tile is pressed,
    /// not when it is made: A and then N give "An". OK hands over Text as it stands, even when it
    /// is empty.
    /// </summary>
    private ChoiceArea MakeTray(TavroPlayer player, Action<string> done)
    {
        // The first letter is a capital, and those after it are not.
        var letters = GameLoop.Current.Terms.Translate("Story/name_letters")
            .Select(letter => MakeLetter($"{letter}", 68, () => Change(Text + (Text.Length == 0 ? letter : char.ToLowerInvariant(letter)))));
        // At a width of 1080, 14 letters fit on a line (14 × 68 + 13 × 8 = 1056); a fifteenth
        // would need 1132 and wraps.
        var tray = new ChoiceArea { FollowsPointer = true, Skin = Theme.Window, Pad = new(40, 36, 40, 36) };
        tray.Children.Add(new WrapRow
        {
            W = 1080, Gap = 8, LineGap = 10, Lines = Place.Center,
            Children = { letters, MakeLetter("←", 110, () => Change(Text.Length > 0 ? Text[..^1] : "")), MakeLetter("General/OK", 150, () => done(Text)) },
        });
        tray.Open(player);
        return tray;
    }

    private void Change(string text)
    {
        // A letter beyond the longest name is dropped and the text stays as it was. Taking one
        // away passes, as it only makes the text shorter.
        if (text.Length <= _input.MaxLength)
            _input.Text = text;
    }

    private static Choice MakeLetter(string letter, float width, Action write)
    {
        var tile = new Choice { Size = new(width, 68), Skin = Theme.Key, HotSkin = Theme.SlotHot, Confirmed = write };
        tile.Children.Add(new Label(letter, 30) { At = At.Center, W = width - 2 * TileEdge, Align = Align.Center, MinFont = 16, Weight = Weight.Title });
        return tile;
    }

    /// <summary>The string that once held it to something.</summary>
    private sealed class Cord : Widget
    {
        /// <summary>
        /// Has to be more than 1, since the drawing divides by one less to let t run from exactly 0
        /// to 1.
        /// </summary>
        private const int Twists = 58;

        /// <summary>It hangs through, and ends in the hole.</summary>
        protected override void OnDraw(in Transform2D at)
        {
            for (int i = 0; i < Twists; i++)
            {
                // Both ends lie on the lower edge, as the sine is 0 at the start and 1 - t is 0 at
                // the end. Between them the cord first rises, by about a third of the height near
                // t = 0.29, and from t = 0.71 on, where the sine turns negative, it sags a little
                // below that edge. Over a width of 520 the twists are 520 / 57 = 9.1 apart, less
                // than their own width of 10.
                float t = i / (Twists - 1f), x = Rect.X + Rect.W * t, y = Rect.Y + Rect.H * (1 - 0.5f * MathF.Sin(t * 4.4f) * (1 - t));
                Canvas.Box(
                    at.About(new(x, y), Vector2.One, 38), new(x - 5, y - 10, 10, 20), 5,
                    Color.Hex(0xF6E8CB), Color.Hex(0xD2B688), border: 1.5f, edge: Color.Hex(0x8A6B4E));
            }
        }
    }
}
