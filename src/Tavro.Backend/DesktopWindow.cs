using Raylib_cs;
using Tavro.Engine;
using Tavro.Engine.Host;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>The real window. Full screen means a borderless window over the whole display: it survives every switch to another program.</summary>
public sealed class DesktopWindow : IWindow, IDisposable
{
    private static readonly Resolution[] _common =
        [new(1024, 576), new(1280, 720), new(1366, 768), new(1600, 900), new(1920, 1080), new(2560, 1440), new(3840, 2160)];

    private int _frameCap;
    private bool _vSync, _isPointerVisible = true;

    public DesktopWindow(string title, Resolution size)
    {
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetConfigFlags(ConfigFlags.ResizableWindow);
        InitWindow(size.Width, size.Height, title);
        if (!IsWindowReady())
            throw new InvalidOperationException("No window could be opened: the game needs a display with OpenGL 3.3.");
        SetWindowMinSize(640, 360);
        // Escape belongs to the game: it goes back one step.
        SetExitKey(KeyboardKey.Null);
        Resolutions = FindResolutions();
        Log.Info($"Window {Size} on a display of {Resolutions[^1]}");
    }

    public Resolution Size => IsWindowMinimized() ? default : new(GetRenderWidth(), GetRenderHeight());
    public IReadOnlyList<Resolution> Resolutions { get; private set; }
    public bool IsFullScreen { get; private set; }
    public bool IsClosed { get; private set; }

    public int FrameCap
    {
        get => _frameCap;
        set => SetTargetFPS(_frameCap = value);
    }

    public bool VSync
    {
        get => _vSync;
        set
        {
            _vSync = value;
            if (value)
                SetWindowState(ConfigFlags.VSyncHint);
            else
                ClearWindowState(ConfigFlags.VSyncHint);
        }
    }

    public bool IsPointerVisible
    {
        get => _isPointerVisible;
        set
        {
            _isPointerVisible = value;
            if (value)
                ShowCursor();
            else
                HideCursor();
        }
    }

    public PointerShape Pointer
    {
        get;
        set
        {
            field = value;
            SetMouseCursor(value switch { PointerShape.Hand => MouseCursor.PointingHand, PointerShape.Cross => MouseCursor.Crosshair, _ => MouseCursor.Arrow });
        }
    }

    public void Show(Resolution size, bool fullScreen)
    {
        // The display may have been changed or unplugged since the game began.
        Resolutions = FindResolutions();
        var display = Resolutions[^1];
        if (fullScreen != IsFullScreen)
        {
            ToggleBorderlessWindowed();
            IsFullScreen = fullScreen;
        }
        if (fullScreen)
            return;
        var fitting = new Resolution(Math.Min(size.Width, display.Width), Math.Min(size.Height, display.Height));
        if (fitting != size)
            Log.Warn($"The display has only {display}: the window is {fitting} instead of {size}.");
        SetWindowSize(fitting.Width, fitting.Height);
    }

    public void Close() => IsClosed = true;

    public void Dispose() => CloseWindow();

    private static Resolution[] FindResolutions()
    {
        int monitor = GetCurrentMonitor();
        var display = new Resolution(GetMonitorWidth(monitor), GetMonitorHeight(monitor));
        if (display.Width <= 0 || display.Height <= 0)
        {
            Log.Warn("The display does not say how large it is: 1280 x 720 is taken.");
            display = new(1280, 720);
        }
        return [.. _common.Where(mode => mode.Width < display.Width && mode.Height <= display.Height), display];
    }
}
