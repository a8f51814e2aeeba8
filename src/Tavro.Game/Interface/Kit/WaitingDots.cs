/*
 * Works out each dot's height from Interface.Time on every draw and keeps no state; each dot runs
 * 0.7 radians behind its left neighbour.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Three dots that hop one after the other.</summary>
public sealed class WaitingDots : Widget
{
    public WaitingDots() => H = 46;

    protected override void OnDraw(in Transform2D at)
    {
        for (int i = 0; i < 3; i++)
        {
            // Max cuts off the lower half of the sine, so a dot rests between hops.
            float hop = MathF.Max(0, MathF.Sin(Interface.Time * 5 - i * 0.7f)) * 14;
            Canvas.Box(at, new(Rect.Center.X - 40 + i * 32, Rect.Bottom - 22 - hop, 16, 16), 8, Theme.Honey, Theme.HoneyDeep, border: 2, edge: Theme.WoodDark);
        }
    }
}
