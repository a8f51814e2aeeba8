using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Looks at what lies on the screens, as a player sees it.</summary>
internal static class OnScreen
{
    /// <summary>A widget and everything on it that is not switched off.</summary>
    public static IEnumerable<Widget> Shown(this Widget widget) => widget.Children.Where(static child => child.Active).SelectMany(Shown).Prepend(widget);

    /// <summary>The same without what nobody can use.</summary>
    public static IEnumerable<Widget> Usable(this Widget widget) =>
        widget.Children.Where(static child => child.Active && child.Interactable).SelectMany(Usable).Prepend(widget);

    /// <summary>All that can be used in the menus that are open.</summary>
    public static IEnumerable<Widget> Menus => GameLoop.Current.Interface.Screens
        .Where(static screen => screen.Active && screen.Order >= UIKit.PlayerMenuOrder)
        .SelectMany(Usable);

    public static bool Overlaps(this Rect one, Rect other) => one.X < other.Right && other.X < one.Right && one.Y < other.Bottom && other.Y < one.Bottom;
}
