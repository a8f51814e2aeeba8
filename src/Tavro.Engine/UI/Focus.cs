using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>What one player has chosen without a pointer, and the frame that glides there.</summary>
public sealed class Focus(Color color)
{
    /// <summary>What stands as high as the present one lies neither above it nor below, even if it is drawn a little askew.</summary>
    private const float SameLine = 4;

    /// <summary>Straight ahead is worth a longer way: this much for what lies aside.</summary>
    private const float CostAside = 2.5f;

    public Widget? Current { get; set; }
    public Color Color => color;

    /// <summary>The nearest clickable widget in a direction, inside a panel; the present one when there is none.</summary>
    public Widget? Next(Widget panel, Vector2 direction)
    {
        if (Current is not { IsActive: true } from)
            return First(panel);
        Widget? best = null;
        float bestCost = float.MaxValue;
        Search(panel, from, direction, ref best, ref bestCost);
        return best ?? from;
    }

    private static void Search(Widget widget, Widget from, Vector2 direction, ref Widget? best, ref float bestCost)
    {
        if (!widget.Active || !widget.Interactable)
            return;
        if (widget.Click != null && widget != from)
        {
            var way = widget.Rect.Center - from.Rect.Center;
            float along = Vector2.Dot(way, direction), aside = MathF.Abs(way.X * direction.Y - way.Y * direction.X);
            float cost = along + aside * CostAside;
            if (along > SameLine && cost < bestCost)
                (best, bestCost) = (widget, cost);
        }
        foreach (var child in widget.Children)
            Search(child, from, direction, ref best, ref bestCost);
    }

    private static Widget? First(Widget widget)
    {
        if (!widget.Active || !widget.Interactable)
            return null;
        if (widget.Click != null)
            return widget;
        foreach (var child in widget.Children)
            if (First(child) is { } found)
                return found;
        return null;
    }
}

/// <summary>Put last on a screen: the frame around what a player has chosen.</summary>
public sealed class FocusFrame(int player = 0) : Widget
{
    /// <summary>Of something that has been scrolled away no more than this can be seen: it has no frame.</summary>
    private const float Sliver = 8;

    private Rect _frame, _goal;
    private bool _glides;
    private float _size = 1;

    private static Focus[] All => Interface.Focus;

    protected override void OnUpdate(float seconds)
    {
        var before = _goal;
        if (All[player].Current is { } chosen && chosen.SeenIn(this) is { W: > Sliver, H: > Sliver } goal && float.IsFinite(goal.X))
        {
            _goal = goal;
            if (before.W == 0)
                return;      // it has only just opened, and may not stand in its place yet
            _frame = _glides ? Rect.Lerp(_frame, goal, 1 - MathF.Exp(-seconds * 22)) : goal;
            _glides |= goal == before;
            // In a menu that is drawn smaller it is finer too, or it would lie over what stands beside.
            _size = Math.Clamp(chosen.RectIn(this).H / MathF.Max(1, chosen.Rect.H), 0.5f, 1);
        }
        else
        {
            _frame = default;
            _goal = default;
            _glides = false;
        }
    }

    protected override void OnDraw(in Transform2D at)
    {
        if (All[player].Current is not { IsActive: true } || _frame.W == 0)
            return;
        float distance = (5 + 1.5f * MathF.Sin(Interface.Time * 5)) * _size;
        Canvas.Box(at, _frame.Grow(distance + 2 * _size), 22 * _size, default, default, border: 9 * _size, edge: Color.Hex(0x7A4410));
        Canvas.Box(at, _frame.Grow(distance), 20 * _size, default, default, border: 5 * _size, edge: All[player].Color);
    }
}
