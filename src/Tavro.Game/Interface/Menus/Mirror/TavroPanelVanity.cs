/*
 * Draws the mirror and its rows of options, and tells its owner when something is kept. Chosen is
 * what the figure shows, Kept what stays; only the row that was reached last may have the two
 * differ, because Reach puts the former row back. Steps and arrows go through Choose, confirming
 * goes through Keep, and both end in Refresh, which calls dress and then updates all rows. Layout
 * must have run before the first Refresh, as it makes the figure and the row actions.
 */
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A thing about somebody's looks that can be chosen.</summary>
public sealed record LookOption(TavroMenuVanity.DataType Type, string Icon, string Term, string[] Names)
{
    /// <summary>What the mirror shows now.</summary>
    public int Chosen { get; set; }

    /// <summary>What stays when the mirror is left.</summary>
    public int Kept { get; set; }

    /// <summary>The costumes among which one chooses; nothing else has anything to tell.</summary>
    public IReadOnlyList<SOItemData?> Items { get; init; } = [];
}

/// <summary>A mirror: whoever stands before it turns, and changes while one looks.</summary>
/// <param name="dress">Makes the figure from what is chosen now.</param>
public sealed class TavroPanelVanity(IReadOnlyList<LookOption> options, Func<(Rig, IReadOnlyList<HeldThing>)> dress) : TavroMenuPanel
{
    private const float Drifts = 14, ByKeys = 0.4f;

    private static readonly Skin _frame = new(
        new Layer(Theme.Shadow(110)) { Radius = 220, Soft = 16, Drop = 8 },
        new Layer(Color.Hex(0xE0B25C), Color.Hex(0xB07F34)) { Radius = 220, Border = 3, Edge = Theme.WoodDeep },
        new Layer(Color.Clear) { Radius = 214, Inset = 5, Border = 2.5f, Edge = Color.Hex(0xFFE9A8, 190) },
        new Layer(Color.Hex(0xD6EEF4), Color.Hex(0xA9CFDA)) { Radius = 200, Inset = 20, Border = 3, Edge = Theme.WoodDark });

    private readonly List<Action> _refresh = [];
    private readonly Spin _spin = new(friction: 0.875f);
    private FigureView _figure = null!;
    private readonly Label _itemDescription = Sheet.Soft("", 21);
    /// <summary>
    /// Needs at least one option in the list when the panel is made.
    /// </summary>
    private LookOption _option = options[0];

    /// <summary>Something else stays from now on.</summary>
    public Action? Keeps { get; init; }

    protected override Widget Layout()
    {
        _figure = new(new Animator(player.character!.Get<Animated>().Animator.Controller)) { At = At.Fill, Margin = new(-70, 30, -70, 24) };
        var glass = new Widget
        {
            Grow = 1, H = 380, W = 430, Self = Place.Center, Skin = _frame,
            Children = { _figure, new Shine { At = At.Fill, Margin = 22 } },
        };
        // Dragging on the glass feeds the same spin that Update asks, so finger, stick and keys
        // turn one figure.
        _spin.DragBy(glass);
        var mirror = new Column
        {
            Grow = 1, Gap = 12,
            Children =
            {
                glass,
                new Row
                {
                    Self = Place.Center, Gap = 14,
                    Children = { Key("MoveToLeftPanel"), new Label("General/TurnRound", 21) { Weight = Weight.Bold }, Key("MoveToRightPanel") },
                },
            },
        };
        // Sideways input goes to the option in _option, not to a row, so Reach has to keep that
        // field in step with the row.
        Area.Sideways = Step;
        Area.Children.Add(new Sides
        {
            Grow = 1, SideWidth = 700,
            Children =
            {
                mirror,
                new Column
                {
                    Gap = 4,
                    Children = { new ScrollBox { Children = { new Column { Gap = 10, Children = { options.Select(MakeRow) } } } }, _itemDescription },
                },
            },
        });
        return Area;
    }

    /// <summary>A finger turns the glass itself.</summary>
    private KeyCap Key(string action) => new KeyCap { IsHiddenByTouch = true }.Follow(player, action);

    private Choice MakeRow(LookOption option)
    {
        var row = new Choice
        {
            Flow = Flow.Across, Items = Place.Center, Gap = 14, Pad = new(18, 20, 20, 21), Skin = Theme.Card,
            HotSkin = Theme.CardHot, Reached = () => Reach(option), Confirmed = () => Keep(option),
        };
        row.Children.Add([new IconView(option.Icon, 58), new Label(option.Term, 23) { W = 190, Weight = Weight.Bold, MinFont = 14 }]);
        var value = new Label("", 23) { Grow = 1, Weight = Weight.Bold, Align = Align.Center, MinFont = 14 };
        // Runs on each Refresh; green means that the shown value is also the one that stays.
        _refresh.Add(() =>
        {
            value.Term = option.Names[option.Chosen];
            value.Color = option.Chosen == option.Kept ? Theme.LeafDeep : Theme.Ink;
        });
        // The arrows hand over their row too, since the pointer can hit one while another row is
        // still the current one.
        row.Children.Add([
            new IconView("next", 28) { Rotation = 180, CatchesPointer = true, Click = () => Wear(row, option, -1) },
            value,
            new IconView("next", 28) { CatchesPointer = true, Click = () => Wear(row, option, 1) },
        ]);
        return row;
    }

    /// <summary>What was only tried on comes off with the next row: so nobody leaves in less than he sees.</summary>
    private void Reach(LookOption option)
    {
        // Records compare by value, but each option has its own Type, so two rows are never taken
        // for the same.
        if (_option != option)
        {
            // If a hat has Kept 0 and Chosen 2 and the player goes on to hair, the hat falls back
            // to 0; Refresh then takes it off the figure.
            _option.Chosen = _option.Kept;
            _option = option;
            Refresh();
        }
        // Set even when the row is the same, because Choose comes here after each step. No
        // costume, or an option without Items, leaves the text empty.
        _itemDescription.Term = option.Items.ElementAtOrDefault(option.Chosen) is { } costume ? "ItemDescription/" + costume.id : "";
    }

    private bool Step(int by)
    {
        Choose(_option, _option.Chosen + by);
        return true;
    }

    private void Choose(LookOption option, int index)
    {
        // The length is added so that a step back from 0 stays in range: with three names (-1 + 3)
        // % 3 = 2.
        option.Chosen = (index + option.Names.Length) % option.Names.Length;
        // Must follow the new index, as the description is looked up with it. Refresh is still
        // needed afterwards, since Reach refreshes only when the row changes.
        Reach(option);
        Refresh();
    }

    /// <summary>The pointer shows and takes in one.</summary>
    private void Wear(Choice row, LookOption option, int by)
    {
        // The area moves to the row of the arrow first, so that what is lit is also what changes.
        Area.Go(row);
        Choose(option, option.Chosen + by);
        Keep(option);
    }

    private void Keep(LookOption option)
    {
        // Kept is set before Keeps is called, for the owner builds the look that it saves from
        // Kept. Refresh comes last and turns the name green.
        option.Kept = option.Chosen;
        Keeps?.Invoke();
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        Refresh();
    }

    private void Refresh()
    {
        (_figure.Rig, _figure.Held) = dress();
        foreach (var refresh in _refresh)
            refresh();
    }

    public override void Opened()
    {
        base.Opened();
        // Takes the look he came with as the kept one, so that every row starts without an open
        // trial.
        foreach (var option in options)
            option.Kept = option.Chosen;
        Refresh();
    }

    /// <summary>What was only looked at is taken off again.</summary>
    public override void Closed()
    {
        // Only the indices go back here; the figure is not dressed again. TavroMenuVanity takes
        // the trial off the character by clearing TriedOn.
        foreach (var option in options)
            option.Chosen = option.Kept;
    }

    /// <summary>Left alone, it sways a little.</summary>
    public override void Update()
    {
        var input = player.baseInput;
        // The stick gives a speed by degrees, but only while it is the current input. When it
        // gives 0, the keys count with a fixed 0.4 to either side, and right wins if both are
        // held.
        float way = input.currentHintInputMode == TGC.HintInputMode.Joystick ? input.Axis("TargetX") : 0;
        if (way == 0)
            way = input.KeyPressed("MoveToRightPanel") ? ByKeys : input.KeyPressed("MoveToLeftPanel") ? -ByKeys : 0;
        // The spin is moved first and asked afterwards whether it rests, so the sway stops in the
        // very frame in which a turn begins and does not work against it.
        _figure.Turn += _spin.Turn(way) + (_spin.IsResting ? Drifts * MathF.Cos(_figure.Shown * 0.8f) * Engine.Clock.RealDelta : 0);
    }

    public override (string, string)[]? Hints => [("Change", "SelectRight"), ("Equip", "Select")];

    /// <summary>Two streaks of light, so that one sees the glass.</summary>
    private sealed class Shine : Widget
    {
        protected override void OnDraw(in Transform2D at)
        {
            // On a glass 400 high this streak begins 64 down and is 160 long; its width stays 26
            // whatever the size.
            Canvas.Box(
                at.About(Rect.Center, System.Numerics.Vector2.One, 24),
                new(Rect.X + Rect.W * 0.16f, Rect.Y + Rect.H * 0.16f, 26, Rect.H * 0.4f), 13, Color.White with { A = 70 });
            Canvas.Box(
                at.About(Rect.Center, System.Numerics.Vector2.One, 24),
                new(Rect.X + Rect.W * 0.28f, Rect.Y + Rect.H * 0.12f, 10, Rect.H * 0.3f), 5, Color.White with { A = 70 });
        }
    }
}
