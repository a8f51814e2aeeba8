using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Health over a head: green, yellow from two fifths down, red from one fifth.</summary>
public sealed class TavroHPBar : Bar
{
    /// <summary>Up to this part of full health it has these colours.</summary>
    private static readonly (float UpTo, Color Top, Color Bottom)[] _bands =
        [
            (0.2f, Color.Hex(0xE8445A), Color.Hex(0xA82440)), (0.4f, Color.Hex(0xF5B04A), Color.Hex(0xCC7A28)),
            (float.MaxValue, Color.Hex(0x9BD85A), Color.Hex(0x5E9A35)),
        ];

    private float _left;
    private bool _isKnown;

    public TavroHPBar(float width) => (Size, Radius) = (new(width, 17), 8);

    /// <summary>Above 0 it is seen only for so many seconds after health was lost.</summary>
    public float showDelay { get; init; }

    /// <summary>Shows so much health. Who has none left has no bar.</summary>
    public void UpdateHP(float curHP, float maxHP)
    {
        float part = maxHP > 0 ? curHP / maxHP : 0;
        _left = _isKnown && part < Value ? showDelay : _left - GameLoop.Current.Clock.Delta;
        Value = part;
        _isKnown = true;
        Active = part > 0 && (showDelay <= 0 || _left > 0);
        Dye(this, _bands);
    }

    /// <summary>Gives a bar the colours of the first band that has room for what it shows.</summary>
    internal static void Dye(Bar bar, (float UpTo, Color Top, Color Bottom)[] bands)
    {
        int band = 0;
        while (bar.Value > bands[band].UpTo)
            band++;
        (_, bar.Top, bar.Bottom) = bands[band];
    }
}
