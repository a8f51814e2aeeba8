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
