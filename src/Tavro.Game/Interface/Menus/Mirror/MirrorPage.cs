/*
 * Shows a figure in a mirror beside a list of options, and lets a player try each before he keeps
 * it. An option carries two indices: Chosen is what the figure wears now, Kept is what it goes
 * back to. Stepping sideways moves Chosen, confirming copies it to Kept, and closing copies Kept
 * back. Each change ends in Refresh, which has the figure dressed anew and then every row redrawn.
 * Layout has to run before that, because it makes the figure and fills the list of row updates.
 */
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A thing about somebody's looks that can be chosen: by name, or by colour.</summary>
public sealed record LookOption(string Icon, string Term, string[] Names, Color[] Colors)
{
    /// <summary>What the mirror shows now.</summary>
    public int Chosen { get; set; }

    /// <summary>What stays when the mirror is left.</summary>
    public int Kept { get; set; }

    /// <summary>
    /// An option is filled by names or by colours, so the longer array gives the count: no names
    /// and six colours make 6. One of them must have an entry, as Choose divides by this.
    /// </summary>
    public int Count => Math.Max(Names.Length, Colors.Length);
}

/// <summary>A mirror: whoever stands before it turns, and changes while one looks.</summary>
/// <param name="dress">Makes the figure from what is chosen now.</param>
public sealed class MirrorPage(IReadOnlyList<LookOption> options, Func<(Rig, IReadOnlyList<HeldThing>)> dress) : MenuPage
{
    private const float TurnsPerSecond = 150, Drifts = 14;

    private static readonly Skin _frame = new(
        new Layer(Color.Hex(0x2E1A0C, 110)) { Radius = 220, Soft = 16, Drop = 8 }, new Layer(Color.Hex(0xE0B25C), Color.Hex(0xB07F34)) { Radius = 220, Border = 3, Edge = Theme.WoodDeep },
        new Layer(Color.Clear) { Radius = 214, Inset = 5, Border = 2.5f, Edge = Color.Hex(0xFFE9A8, 190) }, new Layer(Color.Hex(0xD6EEF4), Color.Hex(0xA9CFDA)) { Radius = 200, Inset = 20, Border = 3, Edge = Theme.WoodDark });

    /// <summary>
    /// One action for each row, added by MakeRow; it brings the state of the option into the row's
    /// widgets.
    /// </summary>
    private readonly List<Action> _refresh = [];
    private FigureView _figure = null!;
    /// <summary>
    /// Taken when the page is made, so the list of options must not be empty.
    /// </summary>
    private LookOption _option = options[0];

    protected override Widget Layout()
    {
        // The figure gets an Animator of its own over the controller of the player's character,
        // who must therefore exist by now.
        _figure = new(new Animator(player.character!.Get<Animated>().Animator.Controller)) { At = At.Fill, Margin = new(-70, 30, -70, 24) };
        var mirror = new Column
        {
            Grow = 1, Gap = 12, Children = { new Widget { Grow = 1, H = 380, W = 430, Self = Place.Center, Skin = _frame, Children = { _figure, new Shine { At = At.Fill, Margin = 22 } } }, new Row { Self = Place.Center, Gap = 14, Children = { Key("MoveToLeftPanel"), new Label("General/TurnRound", 21) { Weight = Weight.Bold }, Key("MoveToRightPanel") } } },
        };
        Area.Sideways = Step;
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 700, Children = { mirror, new Column { Children = { new ScrollBox { Children = { new Column { Gap = 10, Children = { options.Select(MakeRow) } } } } } } } });
        return Area;
    }

    private KeyCap Key(string action)
    {
        var key = new KeyCap();
        key.Show(player.baseInput.remapPlayer?.Hint(action));
        return key;
    }

    private Choice MakeRow(LookOption option)
    {
        // Reaching a row only makes it the one that Step works on; the look stays as it is until a
        // step or a confirm.
        var row = new Choice { Flow = Flow.Across, Items = Place.Center, Gap = 14, Pad = new(18, 20, 20, 21), Skin = Theme.Card, HotSkin = UIKit.CardHot, Reached = () => _option = option, Confirmed = () => Keep(option) };
        row.Children.Add([new IconView(option.Icon, 58), new Label(option.Term, 23) { W = 150, Weight = Weight.Bold, MinFont = 14 }]);
        // Options with colours get a swatch for each and return early; the others show one name
        // between two arrows.
        if (option.Colors.Length > 0)
        {
            Swatch[] swatches = [.. option.Colors.Select((color, index) => new Swatch(color) { Click = () => Wear(option, index) })];
            _refresh.Add(() => { foreach (var (index, swatch) in swatches.Index()) swatch.IsChosen = index == option.Chosen; });
            row.Children.Add(new WrapRow { Grow = 1, Gap = 8, Children = { swatches } });
            return row;
        }
        var value = new Label("", 23) { Grow = 1, Weight = Weight.Bold, Align = Align.Center, MinFont = 14 };
        // The name turns green while the shown value is also the kept one, so a mere trial can be
        // told from a choice.
        _refresh.Add(() => (value.Term, value.Color) = (option.Names[option.Chosen], option.Chosen == option.Kept ? Theme.LeafDeep : Theme.Ink));
        // The arrows may ask for an index one below the first or one past the last, as Choose
        // wraps it round.
        row.Children.Add([new IconView("next", 28) { Rotation = 180, CatchesPointer = true, Click = () => Wear(option, option.Chosen - 1) }, value, new IconView("next", 28) { CatchesPointer = true, Click = () => Wear(option, option.Chosen + 1) }]);
        return row;
    }

    private bool Step(int by)
    {
        Choose(_option, _option.Chosen + by);
        return true;
    }

    private void Choose(LookOption option, int index)
    {
        // Count is added first because % keeps the sign of a negative number. With five values, a
        // step back from 0 gives (-1 + 5) % 5 = 4, and a step on from 4 gives (5 + 5) % 5 = 0.
        option.Chosen = (index + option.Count) % option.Count;
        Refresh();
    }

    /// <summary>The pointer shows and takes in one.</summary>
    private void Wear(LookOption option, int index)
    {
        // Chosen has to be set first, since Keep copies whatever it holds.
        Choose(option, index);
        Keep(option);
    }

    private void Keep(LookOption option)
    {
        // Comes before Refresh, which compares Kept with Chosen to colour the name.
        option.Kept = option.Chosen;
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        Refresh();
    }

    /// <summary>
    /// Chosen must be up to date before this is called: both dress and the row actions read it.
    /// </summary>
    private void Refresh()
    {
        (_figure.Rig, _figure.Held) = dress();
        foreach (var refresh in _refresh)
            refresh();
    }

    public override void Opened()
    {
        base.Opened();
        // What is chosen on opening counts as kept, so leaving without a confirm leads back to it.
        foreach (var option in options)
            option.Kept = option.Chosen;
        Refresh();
    }

    /// <summary>What was only looked at is taken off again.</summary>
    public override void Closed()
    {
        foreach (var option in options)
            option.Chosen = option.Kept;
        // Called for its effect alone, and its result is dropped: it runs once more with the
        // indices just put back, so that the last trial does not stay on.
        dress();
    }

    /// <summary>Left alone, it sways a little.</summary>
    public override void Update()
    {
        float by = player.baseInput.KeyPressed("MoveToRightPanel") ? 1 : player.baseInput.KeyPressed("MoveToLeftPanel") ? -1 : 0;
        // Both ways are scaled by the time of the frame, so the speed does not hang on the frame
        // rate: a held key adds 150 * 0.02 = 3 in a frame of 0.02. Without a key the cosine
        // changes its sign again and again, which makes the figure swing back instead of turning
        // round.
        _figure.Turn += by == 0 ? Drifts * MathF.Cos(_figure.Shown * 0.8f) * Engine.Clock.RealDelta : by * TurnsPerSecond * Engine.Clock.RealDelta;
    }

    public override (string, string)[]? Hints => [("Change", "SelectRight"), ("Equip", "Select")];

    /// <summary>Two streaks of light, so that one sees the glass.</summary>
    private sealed class Shine : Widget
    {
        protected override void OnDraw(in Transform2D at)
        {
            // Place and length are shares of the glass, but the width is fixed; a radius of half
            // the width (13 of 26, 5 of 10) rounds the ends.
            Canvas.Box(at.About(Rect.Center, System.Numerics.Vector2.One, 24), new(Rect.X + Rect.W * 0.16f, Rect.Y + Rect.H * 0.16f, 26, Rect.H * 0.4f), 13, Color.White with { A = 70 });
            Canvas.Box(at.About(Rect.Center, System.Numerics.Vector2.One, 24), new(Rect.X + Rect.W * 0.28f, Rect.Y + Rect.H * 0.12f, 10, Rect.H * 0.3f), 5, Color.White with { A = 70 });
        }
    }
}

/// <summary>A drop of colour; the chosen one has a ring.</summary>
public sealed class Swatch : Widget
{
    private readonly Color _color;

    public Swatch(Color color) => (_color, Size, CatchesPointer) = (color, new(50), true);

    public bool IsChosen { get; set; }

    protected override void OnDraw(in Transform2D at)
    {
        // The ring goes first and over the full area; the drop is then painted on top, drawn in by
        // 7, so that only the rim of the ring still shows.
        if (IsChosen)
            Canvas.Box(at, Rect, 23, Color.White, Color.White, border: 4, edge: Theme.HoneyDeep);
        Canvas.Box(at, Rect.Grow(-7), 16, Color.Lerp(_color, Color.White, 0.15f), _color, border: 2.5f, edge: Color.Lerp(_color, Theme.Ink, 0.55f));
    }
}
