/*
 * Measures labels after a layout: their width, height and number of letters show how terms, tags
 * and line breaks were handled. Expected sizes come from other labels measured in the same test
 * rather than from fixed numbers, so they hold for whatever font is in use. A label has no valid
 * Rect before a Draw, which is why each change is followed by one.
 */
using Tavro.Engine.UI;

namespace Tavro.Engine.Tests.UI;

/// <summary>What labels make of their texts.</summary>
public sealed partial class InterfaceTests
{
    private Label Put(Label label)
    {
        label.At = At.TopLeft;
        _screen.Children.Add(label);
        Draw();
        return label;
    }

    [Fact]
    public void A_text_follows_the_language_and_what_that_lacks_comes_from_English()
    {
        var terms = _stage.Game.Terms;
        terms.Add("en", new Dictionary<string, string> { ["Yes"] = "Yes", ["Hi"] = "Hello" });
        terms.Add("de", new Dictionary<string, string> { ["Yes"] = "Jawohl" });
        var label = Put(new Label("Yes"));
        // Kept now, because the next Draw overwrites the Rect.
        float english = label.Rect.W;
        Assert.True(terms.Use("de"));
        Draw();
        Assert.Equal("Jawohl", label.Text);
        Assert.Equal(2, label.Rect.W / english, 0.1f);
        // German lacks this term. The text is right at once, without a Draw in between.
        label.Term = "Hi";
        Assert.Equal("Hello", label.Text);
    }

    [Fact]
    public void Tags_are_no_letters_and_a_bracket_alone_is_one()
    {
        var label = Put(new Label { Text = "<color=#FF0000FF><b>ab</color><size=-2>cd</size></nothing> <5" });
        // Six letters: the tags do not count, not even the unknown one, nor does the blank. The
        // bracket before the 5 opens no tag and stays.
        Assert.Equal("abcd<5".Length, label.Letters);
    }

    [Fact]
    public void An_entry_of_a_list_is_indented()
    {
        Label plain = Put(new Label { Text = "•a" }), indented = Put(new Label { Text = "•<indent=2em>a</indent>" });
        // The texts differ only in the tag, so the additional width comes from the indent.
        Assert.True(indented.Rect.W > plain.Rect.W + plain.Font / 2, $"{indented.Rect.W} after {plain.Rect.W}");
    }

    [Fact]
    public void A_text_goes_on_below_where_its_width_ends()
    {
        var label = Put(new Label { Text = "one two three four" });
        // The height of a single line, taken while the label does not wrap yet.
        float line = label.Rect.H;
        (label.Wrap, label.W) = (true, 100);
        Draw();
        Assert.True(label.Rect.H > 1.9f * line, $"{label.Rect.H} after {line}");
    }

    [Fact]
    public void A_word_that_is_too_long_is_written_smaller_rather_than_cut_in_two()
    {
        // Without MinFont the word is broken over several lines. With it the font may shrink down
        // to 6, which makes the label lower.
        var cut = Put(new Label { Text = "Kupferspitzhacken", Wrap = true, W = 100 });
        var smaller = Put(new Label { Text = "Kupferspitzhacken", Wrap = true, W = 100, MinFont = 6 });
        Assert.True(smaller.Rect.H < cut.Rect.H, $"{smaller.Rect.H} of {cut.Rect.H}");
    }

    [Fact]
    public void A_text_in_the_middle_leaves_no_word_alone_on_its_last_line()
    {
        Label Add(Align align) => new("Knock, if you are a person, twice now.") { Wrap = true, Align = align };
        Label left = Add(Align.Left), middle = Add(Align.Center);
        _screen.Children.Add(new Column { At = At.TopLeft, W = 440, Items = Place.Center, Children = { left, middle } });
        Draw();
        Assert.Equal(left.Rect.H, middle.Rect.H);
        // Both have the same number of lines, but the centred one spreads its words evenly, so its
        // widest line is clearly shorter than the left one's.
        Assert.InRange(middle.Rect.W / left.Rect.W, 0.4f, 0.8f);
        float width = middle.Rect.W;
        // A second layout must not take the narrowed width as its new room, or the text would
        // shrink with every picture.
        Draw();
        Assert.Equal(width, middle.Rect.W);
    }

    [Fact]
    public void A_name_with_a_hyphen_stays_together_while_the_line_can_end_elsewhere()
    {
        var label = new Label("Port-Patte") { At = At.TopLeft };
        _screen.Children.Add(label);
        Draw();
        // The name is measured before wrapping is switched on, and the widths below are multiples
        // of this.
        float line = label.Rect.H, name = label.Rect.W;
        label.Wrap = true;
        // At 1.05 the name fits only by itself, which gives three lines: au, Port-Patte, ou. At
        // 0.8 it does not fit even alone and must part at its hyphen.
        foreach (var (text, width, lines) in ((string, float, int)[])[("au Port-Patte ou", 1.05f, 3), ("au dit-elle ou", 1.05f, 2), ("Port-Patte", 0.8f, 2)])
        {
            label.Text = text;
            label.W = name * width;
            Draw();
            Assert.Equal((text, lines), (text, (int)MathF.Round(label.Rect.H / line)));
        }
    }

    [Fact]
    public void A_name_that_is_too_long_for_its_line_parts_at_a_blank_before_a_word_is_cut()
    {
        Label name = new("Odd\u00A0Sock\u00A0Cove"), begun = new("Odd\u00A0Sock\u00A0"), parted = new(name.Text) { Wrap = true };
        _screen.Children.Add(new Column { At = At.TopLeft, Items = Place.Start, Children = { name, begun } });
        Draw();
        // A little too narrow for the whole name, so its first line has to end at the second
        // blank. This needs the name's width, hence the Draw before.
        _screen.Children.Add(new Column { At = At.TopLeft, W = name.Rect.W * 0.95f, Items = Place.Start, Children = { parted } });
        Draw();
        // The widest line is the first one, and the blank at its end counts: it is as wide as the
        // begun name.
        Assert.Equal(begun.Rect.W, parted.Rect.W);
    }

    /// <summary>
    /// Each case gives the letters that fit on a line and those expected on the widest one. The
    /// first text has 12 letters and room for 11, but ends its line after 8, where a phrase ends.
    /// The last has 12 as well and no such place, so it parts into six and six.
    /// </summary>
    [Theory]
    [InlineData("なくした物は海に流れ着く", 11, 8)]
    [InlineData("たたきます。もう一度押すと次の手", 12, 8)]      // and not "when" on the next line
    [InlineData("返事はありません。そのまま残しておきます", 15, 11)]      // and not inside "to keep"
    [InlineData("赤いリボンの木に。マグダがなでてから渡してくれました。", 17, 14)]      // behind her name
    [InlineData("返事はありません。そのまま残してあります。\nお元気で。", 19, 12)]      // nor in the middle of a text
    [InlineData("什么都不会真的丢，它只是在别处", 12, 9)]
    [InlineData("あいうえおかきくけこさしすせそたち", 11, 11)]
    [InlineData("あいうえおかきくけこさし", 11, 6)]      // and not eleven and one
    public void Lines_without_blanks_end_where_one_pauses_and_leave_no_letter_alone(string text, int room, int letters)
    {
        // One letter as a measure: these letters are equally wide, so dividing by its width counts
        // them.
        var one = new Label("海") { At = At.TopLeft };
        var label = new Label(text) { Wrap = true };
        _screen.Children.Add(one);
        Draw();
        // Half a letter more than the room, so that rounding does not decide whether the last one
        // fits.
        _screen.Children.Add(new Column { At = At.TopLeft, W = one.Rect.W * (room + 0.5f), Items = Place.Start, Children = { label } });
        Draw();
        Assert.Equal(letters, (int)MathF.Round(label.Rect.W / one.Rect.W));
    }
}
