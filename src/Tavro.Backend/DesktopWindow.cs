using System.Numerics;
using Raylib_cs;
using Tavro.Engine;
using Tavro.Engine.Host;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>
/// The real window. A borderless one survives every switch to another program, so that is what full screen means unless a player wants it otherwise.
/// </summary>
public sealed class DesktopWindow : IWindow, IDisposable
{
    private static readonly Resolution[] _common =
        [new(1024, 576), new(1280, 720), new(1366, 768), new(1600, 900), new(1920, 1080), new(2560, 1440), new(3840, 2160)];

    /// <summary>Lines that the frame takes above a window, and the bar of many desktops below.</summary>
    private const float Bar = 40;

    private int _frameCap, _vSync;
    private bool _isPointerVisible = true;

    public DesktopWindow(string title, Resolution size)
    {
        FreedMemory.KeepSomeAtHand();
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
    public WindowMode Mode { get; private set; }
    public bool IsClosed { get; private set; }

    public int FrameCap
    {
        get => _frameCap;
        set
        {
            _frameCap = value;
            Pace();
        }
    }

    public int VSync
    {
        get => _vSync;
        set
        {
            _vSync = value;
            if (value > 0)
                SetWindowState(ConfigFlags.VSyncHint);
            else
                ClearWindowState(ConfigFlags.VSyncHint);
            Pace();
        }
    }

    /// <summary>The library waits for every picture of the display or for none: for every second one the pictures are held back as well.</summary>
    private void Pace()
    {
        int shared = _vSync > 1 ? GetMonitorRefreshRate(GetCurrentMonitor()) / _vSync : 0;
        SetTargetFPS(shared == 0 || _frameCap > 0 && _frameCap < shared ? _frameCap : shared);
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

    public void Show(Resolution size, WindowMode mode = WindowMode.Framed)
    {
        // The display may have been changed or unplugged since the game began.
        Resolutions = FindResolutions();
        var display = Resolutions[^1];
        if (mode != Mode)
        {
            Toggle(Mode);
            Toggle(Mode = mode);
        }
        if (mode != WindowMode.Framed)
            return;
        var fitting = new Resolution(Math.Min(size.Width, display.Width), Math.Min(size.Height, display.Height));
        if (fitting != size)
            Log.Warn($"The display has only {display}: the window is {fitting} instead of {size}.");
        SetWindowSize(fitting.Width, fitting.Height);
        // One that has grown must not hang over the edge, nor lie behind the bar of the desktop: its lowest line says what the keys do.
        Vector2 corner = GetMonitorPosition(GetCurrentMonitor()), place = GetWindowPosition();
        var room = new Vector2(display.Width - fitting.Width, display.Height - fitting.Height);
        var margin = new Vector2(0, MathF.Min(Bar, room.Y / 2));
        var inside = Vector2.Clamp(place, corner + margin, corner + room - margin);
        if (inside != place)
            SetWindowPosition((int)inside.X, (int)inside.Y);
    }

    /// <summary>Into a mode from a framed window, or back.</summary>
    private static void Toggle(WindowMode mode)
    {
        if (mode == WindowMode.Borderless)
            ToggleBorderlessWindowed();
        else if (mode == WindowMode.Exclusive)
            ToggleFullscreen();
        else if (mode == WindowMode.Maximized && IsWindowState(ConfigFlags.MaximizedWindow))
            RestoreWindow();
        else if (mode == WindowMode.Maximized)
            MaximizeWindow();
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
