/*
 * Runs a whole interface without a window: layout, pointer, scrolling, focus, typing, scene views
 * and memory. Every test gets its own stage, with a mouse, a keyboard and one screen to put
 * widgets on, since xUnit makes a new instance for each. Input is set on the devices or the
 * Interface and takes effect in Step, which also draws, so that the rectangles read afterwards are
 * up to date.
 */
using System.Numerics;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Engine.Tests.UI;

public sealed partial class InterfaceTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Device _mouse, _keys;
    private readonly Screen _screen;

    public InterfaceTests()
    {
        _mouse = _stage.Game.Input.Connect(new Device(DeviceKind.Mouse));
        _keys = _stage.Game.Input.Connect(new Device(DeviceKind.Keyboard));
        _screen = new Screen();
    }

    private Interface Interface => _stage.Game.Interface;

    public void Dispose() => _stage.Dispose();

    /// <summary>A picture at half the reference size: one unit is half a pixel.</summary>
    private void Draw() => Interface.Draw(960, 540);

    /// <summary>
    /// Draws once at the end, not after each step: tests look only at the last state.
    /// </summary>
    private void Step(int steps = 1)
    {
        for (int i = 0; i < steps; i++)
            _stage.Game.Step();
        Draw();
    }

    [Fact]
    public void Columns_rows_and_anchors_share_the_room()
    {
        Widget fixedOne = new() { Size = new(100, 50) };
        Widget growing = new() { Grow = 1 };
        Widget half = new() { Grow = 1 };
        Widget corner = new() { At = At.BottomRight, Size = new(10, 20), Pos = new(-5, -5) };
        // Of 1920 units the padding leaves 1900. The fixed widget takes 100 and two gaps 40, and
        // the two growing ones share the other 1760, 880 each.
        _screen.Children.Add(new Row { At = At.FillTop, H = 80, Pad = 10, Gap = 20, Children = { fixedOne, growing, half } });
        _screen.Children.Add(corner);
        Draw();
        Assert.Equal(new Rect(10, 15, 100, 50), fixedOne.Rect);
        Assert.Equal(new Rect(130, 10, 880, 60), growing.Rect with { H = 60, Y = 10 });
        Assert.Equal(growing.Rect.W, half.Rect.W);
        Assert.Equal(new Rect(1905, 1055, 10, 20), corner.Rect);

        // What is switched off takes no room and no gap either: 1900 - 100 - 20 = 1780.
        growing.Active = false;
        Draw();
        Assert.Equal(1780, half.Rect.W);
    }

    [Fact]
    public void A_window_stands_upright_when_its_picture_does()
    {
        Widget list = new() { H = 300 }, card = new() { H = 300 };
        var window = new Column { Children = { new Sides { Grow = 1, Children = { list, card } } } };
        _screen.Children.Add(new FitBox { At = At.Fill, Most = new(1500, 900), Children = { window } });
        Interface.Draw(1280, 800);
        Assert.Equal((1500, 900), (window.Rect.W, window.Rect.H));
        Assert.True(card.Rect.X > list.Rect.Right);
        // In an upright picture the window gets narrower and higher, and Sides puts the card below
        // the list instead of beside it.
        Interface.Draw(700, 1000);
        Assert.Equal(900, window.Rect.W);
        Assert.True(window.Rect.H > 1200 && card.Rect.Y >= list.Rect.Bottom);
        // It fills the picture, and does not stick out.
        var box = window.Parent!;
        // The window's Rect is in units inside the box, so only the box's scale tells how large it
        // appears.
        Assert.InRange(window.Rect.W * box.Scale.X, 1100, 1240.01f);
        Assert.InRange(window.Rect.H * box.Scale.Y, 1500, 1771.5f);
    }

    [Fact]
    public void A_press_belongs_to_the_widget_it_began_on()
    {
        int clicks = 0;
        var button = new Button("Buy", () => clicks++) { At = At.Center, Size = new(200, 60) };
        var slider = new Slider { At = At.Bottom, W = 400, Max = 20, Step = 1 };
        _screen.Children.Add(button);
        _screen.Children.Add(slider);
        Draw();

        Point(button.CenterInPixels);
        _mouse.Set("MouseLeft");
        Step(2);
        // Pressed on the button and released over the slider: neither may react, or dragging off a
        // button could not take a click back.
        Point(slider.CenterInPixels);
        _mouse.Set("MouseLeft", 0);
        Step(2);
        Assert.Equal((0, 0), (clicks, slider.Value));

        Point(button.CenterInPixels);
        _mouse.Tap("MouseLeft");
        Step(3);
        Assert.Equal(1, clicks);

        Point(slider.CenterInPixels);
        _mouse.Set("MouseLeft");
        Step(2);
        // The middle of a range from 0 to 20.
        Assert.Equal(10, slider.Value);
        // The pointer has left the slider in height too, but the press still belongs to it, and
        // the value stops at Max.
        Point(new(959, 0));      // dragged far beyond its end
        Step(2);
        Assert.Equal(20, slider.Value);

        button.Interactable = false;
        // The slider has to be let go first, or it would still own the press when the button is
        // tapped.
        _mouse.Set("MouseLeft", 0);
        Step(2);
        Point(button.CenterInPixels);
        _mouse.Tap("MouseLeft");
        Step(3);
        Assert.Equal(1, clicks);
    }

    private void Point(Vector2 pixel) => Interface.PointerAt = pixel;

    [Fact]
    public void A_long_list_has_few_widgets_and_tells_which_rows_are_shown()
    {
        // Bind adds a row and Release removes it, so a row that is let go without Release would
        // remain here and spoil the counts.
        var shown = new SortedSet<int>();
        var list = new ScrollList
        {
            At = At.TopLeft, Size = new(300, 400), RowHeight = 80, Count = 1000,
            Make = () => new Label(), Bind = (_, row) => shown.Add(row), Release = (_, row) => shown.Remove(row),
        };
        _screen.Children.Add(list);
        Draw();
        Step(2);
        // Five rows of 80 fill the height of 400, and two more are held ready.
        Assert.Equal(Enumerable.Range(0, 7), shown);
        list.ScrollTo(500);
        Step(120);
        Assert.Contains(500, shown);
        Assert.Equal(7, shown.Count);
        // Still seven widgets after going to row 500: they are bound to other rows instead of new
        // ones being made.
        Assert.Equal(7, list.Children.Count);
        // The rows it stands at no longer exist, so it has to come back to the start.
        list.Count = 2;
        Step(120);
        Assert.Equal([0, 1], shown);
        Assert.Equal(0, list.Position);
    }

    [Fact]
    public void The_focus_goes_to_the_nearest_in_a_direction()
    {
        var grid = new Grid { At = At.Center, Columns = 3, Gap = 10 };
        for (int i = 0; i < 9; i++)
            grid.Children.Add(new Button { Click = () => { }, Size = new(100, 50), Interactable = i != 4 });
        _screen.Children.Add(grid);
        Draw();
        var focus = Interface.Focus[0];
        string path = "";
        // The empty direction finds the first one. Then right leads to 1, down over the middle to
        // 7, left to 6, and up to 3 and 0.
        foreach (var way in (Vector2[])[default, new(1, 0), new(0, 1), new(-1, 0), new(0, -1), new(0, -1)])
        {
            focus.Current = focus.Next(grid, way);
            path += grid.Children.ToList().IndexOf(focus.Current!);
        }
        Assert.Equal("017630", path);      // the middle one is switched off and passed over
        Assert.Null(Interface.Focus[1].Current);
    }

    [Fact]
    public void Typing_goes_into_the_field_that_is_edited()
    {
        string? done = null;
        var field = new TextInput { At = At.Center, W = 200, MaxLength = 4, Allow = letter => letter != '@', Done = text => done = text };
        _screen.Children.Add(field);
        Draw();
        Type("x");
        // Letters typed while nothing is edited are dropped, not saved up: the x does not appear
        // later either.
        Assert.Equal("", field.Text);
        field.IsEditing = true;
        Type("Mo@餅!!");
        // The @ is refused by Allow and takes none of the four places; the second exclamation mark
        // finds no place left.
        Assert.Equal("Mo餅!", field.Text);
        _keys.Tap("Backspace");
        Step(3);
        _keys.Tap("Enter");
        Step(3);
        Assert.Equal("Mo餅", done);
    }

    private void Type(string text)
    {
        // Whole code points rather than chars, so a letter made of two chars arrives as one.
        foreach (var rune in text.EnumerateRunes())
            Interface.Typed.Add(rune.Value);
        Step();
    }

    [Fact]
    public void A_view_follows_its_object_and_its_tweens_end_with_it()
    {
        var (window, row) = (new Widget(), new Widget());
        _screen.Children.Add(window);
        var menu = new SceneObject("menu")
        {
            Components = { new WidgetView(window) },
            Children = { new SceneObject("row") { Components = { new WidgetView(row) } } },
        }.Spawn();
        // The row's object is a child of the menu's, and the views carry that over to their
        // widgets.
        Assert.Equal(window, row.Parent);
        // The fade is still under way when the menu is destroyed. Its end must not be told to a
        // row that is gone.
        row.FadeTo(0, 1).Then(() => Assert.Fail("The row is gone."));
        menu.Active = false;
        Assert.False(window.Active);
        menu.Active = true;
        Step(10);
        Assert.InRange(row.Alpha, 0.1f, 0.9f);
        menu.Destroy();
        // Longer than the fade would have taken, so a tween left behind would have ended by now
        // and failed the test.
        Step(90);
        Assert.Empty(_screen.Children);
    }

    [Fact]
    public void A_steady_picture_makes_no_garbage()
    {
        var labels = new List<Label>();
        for (int i = 0; i < 100; i++)
        {
            var label = new Label();
            labels.Add(label);
            _screen.Children.Add(new Row { Skin = Theme.Card, Children = { label, new Bar { Size = new(100, 20) } } });
        }
        // A first round lets buffers and caches grow to their size. The second repeats the same
        // texts, so whatever it allocates would come with every picture.
        Run(60);
        // Counts this thread alone, so tests that run beside it do not disturb the result.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run(int frames)
        {
            for (int frame = 0; frame < frames; frame++)
            {
                // Each text differs from the last picture's, so every label is laid out anew.
                // Building an ordinary string for it would already count as garbage.
                foreach (var label in labels)
                    label.Set($"{frame}/{100}");
                Interface.Step();
                Draw();
            }
        }
    }
}
