using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Breath around a boot: a piece of the ring for each roll. The boot is pale until it is ready for the next.</summary>
public sealed class TavroUIDodgeHUD : Widget
{
    private static readonly Skin _disc = new(
        new Layer(Theme.Shadow(90)) { Radius = 200, Soft = 8, Drop = 4 },
        new Layer(Color.Hex(0x54341F, 240)) { Radius = 200, Border = 3, Edge = Color.Hex(0x2F1A0C) },
        new Layer(Color.Hex(0xF6E3B4)) { Radius = 200, Inset = 15 });

    private const float Pale = 0.35f;

    private readonly IconView _boot;
    private readonly Turn _ring = new() { At = At.Fill, Margin = 4, Width = 9 };

    public TavroUIDodgeHUD(float side)
    {
        (Size, Skin) = (new(side), _disc);
        Children.Add([_ring, _boot = new IconView("roll", side * 0.5f) { At = At.Center }]);
    }

    /// <summary>0 to 1, and what a roll takes of it.</summary>
    /// <param name="recovery">How much of the wait after the last roll is over.</param>
    public void Set(float breath, float roll, float recovery = 1)
    {
        _ring.Part = breath;
        _ring.Color = breath < roll ? Theme.Berry : Theme.Honey;
        _boot.Alpha = float.Lerp(Pale, 1, recovery * recovery * recovery);
    }
}
