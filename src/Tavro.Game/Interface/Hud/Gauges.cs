using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A skill under a key: it darkens when it is used and comes back like the hand of a clock.</summary>
public sealed class SkillSlot : Widget
{
    private static readonly Skin _ring = new(
        new Layer(Color.Hex(0x2E1A0C, 90)) { Radius = 200, Soft = 8, Drop = 4 }, new Layer(Color.Hex(0xFFF3D4), Color.Hex(0xEFD39A)) { Radius = 200, Border = 4, Edge = Theme.WoodDark });

    private readonly IconView _icon;
    private readonly Turn _shade = new() { At = At.Fill, Margin = 4, Color = Color.Hex(0x2E1A0C, 165) };
    private readonly Label _seconds;

    public SkillSlot(float side)
    {
        (Size, Skin) = (new(side), _ring);
        _icon = new() { At = At.Center, Size = new(side * 0.66f) };
        _seconds = new("", side * 0.4f) { At = At.Center, Weight = Weight.Title, Color = Theme.Cream, Outline = 4 };
        Children.Add([_icon, _shade, _seconds]);
    }

    public string Skill { get => _icon.Icon; set => _icon.Icon = value; }

    /// <summary>There is not enough mana.</summary>
    public bool IsShort { get; set; }

    /// <param name="left">Seconds until it can be used again, of so many in all.</param>
    public void Wait(float left, float all)
    {
        (_shade.Part, _seconds.Active) = (Math.Clamp(left / all, 0, 1), left > 0);
        _seconds.Set($"{MathF.Ceiling(left):F0}");
    }

    protected override void OnUpdate(float seconds) => _icon.Tint = IsShort ? Color.Hex(0x7F93A8) : Color.White;
}

/// <summary>A part of a disc that runs out like an hour.</summary>
public sealed class Turn : Widget
{
    public float Part { get; set; }
    public Color Color { get; set; }

    /// <summary>Above 0 it is a ring of this width.</summary>
    public float Width { get; init; }

    protected override void OnDraw(in Transform2D at)
    {
        // The other way round, so that what is free again grows clockwise. A full turn is no turn to the graphics card.
        if (Part > 0)
            Canvas.Box(at.About(Rect.Center, new(-1, 1), 0), Rect, Rect.W / 2, Width > 0 ? default : Color, Width > 0 ? default : Color, Width, Color, fill: MathF.Min(Part, 0.9999f));
    }
}

/// <summary>Breath around a boot: a piece of the ring for each roll.</summary>
public sealed class DodgeGauge : Widget
{
    private static readonly Skin _disc = new(
        new Layer(Color.Hex(0x2E1A0C, 90)) { Radius = 200, Soft = 8, Drop = 4 }, new Layer(Color.Hex(0x54341F, 240)) { Radius = 200, Border = 3, Edge = Color.Hex(0x2F1A0C) }, new Layer(Color.Hex(0xF6E3B4)) { Radius = 200, Inset = 15 });

    private readonly Turn _ring = new() { At = At.Fill, Margin = 4, Width = 9 };

    public DodgeGauge(float side)
    {
        (Size, Skin) = (new(side), _disc);
        Children.Add([_ring, new IconView("roll", side * 0.5f) { At = At.Center }]);
    }

    /// <summary>0 to 1, and what a roll takes of it.</summary>
    public void Set(float breath, float roll) => (_ring.Part, _ring.Color) = (breath, breath < roll ? Theme.Berry : Theme.Honey);
}

/// <summary>Who stands in the way, and how much of him is left.</summary>
public sealed class BossBar : Column
{
    private const float Widest = 760, LeftOfIt = 580, RightOfIt = 300;

    private readonly Bar _health = new() { Size = new(Widest, 34), Radius = 17, Top = Color.Hex(0xF27A5E), Bottom = Color.Hex(0xB53E33) };
    private readonly IconView _face = new() { At = At.Center };
    private readonly Label _name = UIKit.OverWorld("", 30), _was = UIKit.OverWorld("", 19);

    public BossBar()
    {
        (At, Pos, Items, Gap) = (At.Top, new(0, 24), Place.Center, -2);
        var disc = new Widget { At = At.Left, Pos = new(-52, 0), Size = new(92), Skin = Sheet.Disc, Children = { _face } };
        _face.Size = new(70);
        _health.Children.Add([disc, Notch(0.5f)]);
        Children.Add([new Row { Gap = 14, Margin = new(44, 0, 0, 0), Children = { _name, _was } }, _health]);
    }

    /// <summary>Between the players' own bars and the clock.</summary>
    protected override void OnUpdate(float seconds)
    {
        float room = Parent!.Rect.W;
        bool isWide = room >= Widest + 2 * LeftOfIt;
        _was.Active = isWide;
        (_health.W, Pos.X) = (isWide ? Widest : MathF.Min(Widest, room - LeftOfIt - RightOfIt), isWide ? 0 : (LeftOfIt - RightOfIt) / 2);
    }

    /// <summary>A boss changes his ways there.</summary>
    private static Widget Notch(float at) => new() { AnchorMin = new(at, 0), AnchorMax = new(at, 1), Pivot = new(0.5f), W = 4, Margin = new(0, 5), Skin = new(new Layer(Color.Hex(0x2F1A0C, 170))) };

    public void Show(string icon, string name, string was, float health) => (_face.Icon, _name.Term, _was.Term, _health.Value) = (icon, name, was, health);
}
