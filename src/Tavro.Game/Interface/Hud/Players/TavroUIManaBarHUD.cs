/*
 * Turns an amount of mana into the bar's filled part, its pips, and a punch when the number of
 * whole points rises.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Mana, a pip for each point. One that is full again says so.</summary>
public sealed class TavroUIManaBarHUD : Bar
{
    private const float RefillPunch = 0.08f;

    private int _lastReplenishedBar = -1;

    public void UpdateValue(float amount, float maxAmount)
    {
        Value = maxAmount > 0 ? Math.Clamp(amount / maxAmount, 0, 1) : 0;
        Pips = (int)maxAmount;
        int full = (int)Math.Clamp(amount, 0, MathF.Max(0, maxAmount));
        if (full == _lastReplenishedBar)
            return;
        // From 2.9 to 3.1 the whole points go from 2 to 3 and it punches; the first call, coming
        // from -1, does not.
        if (full > _lastReplenishedBar && _lastReplenishedBar >= 0)
            this.Punch(RefillPunch, 0.3f);
        _lastReplenishedBar = full;
    }
}
