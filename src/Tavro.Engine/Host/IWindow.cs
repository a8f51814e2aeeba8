namespace Tavro.Engine.Host;

public readonly record struct Resolution(int Width, int Height)
{
    public override string ToString() => $"{Width} x {Height}";
}

/// <summary>What the pointer looks like.</summary>
public enum PointerShape { Arrow, Hand, Cross }

/// <summary>
/// How a window stands on the display: in a frame; over all of it, without one; as large as the desktop lets it; or with the display for itself alone.
/// </summary>
public enum WindowMode { Framed, Borderless, Maximized, Exclusive }

/// <summary>The game's window. What a display refuses is said in the log and leaves the window as it was.</summary>
public interface IWindow
{
    /// <summary>In pixels; both 0 while the window is minimised.</summary>
    Resolution Size { get; }

    /// <summary>What the display offers, smallest first; the last one is its own.</summary>
    IReadOnlyList<Resolution> Resolutions { get; }

    WindowMode Mode { get; }

    /// <param name="size">Of a framed window; in the other modes the display decides.</param>
    void Show(Resolution size, WindowMode mode = WindowMode.Framed);

    /// <summary>The most pictures a second; 0 leaves it to the display.</summary>
    int FrameCap { get; set; }

    /// <summary>Each picture waits for so many of the display; 0 waits for none.</summary>
    int VSync { get; set; }
    bool IsPointerVisible { get; set; }
    PointerShape Pointer { get; set; }

    /// <summary>Ends the game after this frame.</summary>
    void Close();
}
