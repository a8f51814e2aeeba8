using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>
/// Fits the measures of a screen to the shape of the window, between a tall one and a square one: when it starts, and whenever somebody sends
/// <see cref="Message"/>.
/// </summary>
public sealed class TavroDynamicCanvasScaler(Screen screen) : TavroBehaviour
{
    public const string Message = "UpdateDynamicCanvas";

    /// <summary>It goes from following the width to following the height. Otherwise its own width or height changes.</summary>
    public bool matchWidthOrHeight { get; init; }
    public bool updateWidthSize { get; init; }

    /// <summary>Width by height: what is narrower or wider than this changes nothing more.</summary>
    public float minAspect { get; init; } = 0.5625f;
    public float maxAspect { get; init; } = 0.75f;
    public float minSize { get; init; } = 640;
    public float maxSize { get; init; } = 800;

    protected override void OnWake() => Messages.On(Message).Add(this, () =>
    {
        if (Enabled && Object.IsActive)
            UpdateCanvas();
    });

    protected override void OnStart() => UpdateCanvas();

    private void UpdateCanvas()
    {
        var (width, height) = GameLoop.Current.Window.Size;
        float part = MathF.Round((Math.Clamp(width / (float)height, minAspect, maxAspect) - minAspect) / (maxAspect - minAspect), 3);
        if (matchWidthOrHeight)
            screen.Match = part;
        else if (updateWidthSize)
            screen.Reference = screen.Reference with { X = float.Lerp(minSize, maxSize, part) };
        else
            screen.Reference = screen.Reference with { Y = float.Lerp(maxSize, minSize, part) };
    }
}
