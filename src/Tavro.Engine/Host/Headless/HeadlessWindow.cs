/*
 * Stands in for a window by storing plain values, with no display to refuse or change them;
 * closing only raises a flag that stays up.
 */
namespace Tavro.Engine.Host;

/// <summary>A window that nobody sees: it remembers what it was asked for.</summary>
public sealed class HeadlessWindow : IWindow
{
    public Resolution Size { get; set; } = new(1280, 720);
    public IReadOnlyList<Resolution> Resolutions { get; set; } = [new(1280, 720), new(1600, 900), new(1920, 1080)];
    public WindowMode Mode { get; private set; }
    public int FrameCap { get; set; }
    public int VSync { get; set; }
    public bool IsPointerVisible { get; set; } = true;
    public PointerShape Pointer { get; set; }
    public bool IsClosed { get; private set; }

    /// <summary>
    /// Keeps the size in every mode, also where a display would decide it.
    /// </summary>
    public void Show(Resolution size, WindowMode mode = WindowMode.Framed)
    {
        Size = size;
        Mode = mode;
    }

    public void Close() => IsClosed = true;
}
