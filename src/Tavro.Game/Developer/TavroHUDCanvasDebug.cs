using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Takes what lies over the world out of the picture, for films and photographs, whatever the game wants to show.</summary>
public static class TavroHUDCanvasDebug
{
    private static readonly HashSet<CanvasType> _hidden = [];

    /// <summary>The read-outs of the game, those for developers, or both.</summary>
    public enum CanvasType { HUD, Watermark, All }

    public static void Show(CanvasType canvasType) => Set(canvasType, _hidden.Remove);
    public static void Hide(CanvasType canvasType) => Set(canvasType, _hidden.Add);

    private static void Set(CanvasType canvasType, Func<CanvasType, bool> set)
    {
        if (GameLoop.Current.Interface.Shows == null)
            _hidden.Clear();      // by the game before this one
        foreach (var type in canvasType == CanvasType.All ? [CanvasType.HUD, CanvasType.Watermark] : (CanvasType[])[canvasType])
            set(type);
        GameLoop.Current.Interface.Shows = _hidden.Count == 0 ? null : static screen => TypeOf(screen) is not { } type || !_hidden.Contains(type);
    }

    private static CanvasType? TypeOf(Screen screen) => screen.Order switch
    {
        < UIKit.PlayerMenuOrder => CanvasType.HUD,
        > UIKit.CoverOrder => CanvasType.Watermark,
        _ => null,
    };
}
