namespace Tavro.Engine.Host;

public readonly record struct Resolution(int Width, int Height)
{
    public override string ToString() => $"{Width} x {Height}";
}

/// <summary>What the pointer looks like.</summary>
public enum PointerShape { Arrow, Hand, Cross }

/// <summary>The game's window. What a display refuses is said in the log and leaves the window as it was.</summary>
public interface IWindow
{
    /// <summary>In pixels; both 0 while the window is minimised.</summary>
    Resolution Size { get; }

    /// <summary>What the display offers, smallest first; the last one is its own.</summary>
    IReadOnlyList<Resolution> Resolutions { get; }

    bool IsFullScreen { get; }

    void Show(Resolution size, bool fullScreen);

    /// <summary>The most pictures a second; 0 leaves it to the display.</summary>
    int FrameCap { get; set; }

    bool VSync { get; set; }
    bool IsPointerVisible { get; set; }
    PointerShape Pointer { get; set; }

    /// <summary>Ends the game after this frame.</summary>
    void Close();
}
