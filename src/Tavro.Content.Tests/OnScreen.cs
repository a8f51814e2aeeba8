using Tavro.Engine.UI;

namespace Tavro.Content.Tests;

/// <summary>Looks at what lies on the screens, as a player sees it.</summary>
internal static class OnScreen
{
    /// <summary>A widget and everything on it that is not switched off.</summary>
    public static IEnumerable<Widget> Shown(this Widget widget) => widget.Children.Where(static child => child.Active).SelectMany(Shown).Prepend(widget);

    public static bool Overlaps(this Rect one, Rect other) => one.X < other.Right && other.X < one.Right && one.Y < other.Bottom && other.Y < one.Bottom;
}
