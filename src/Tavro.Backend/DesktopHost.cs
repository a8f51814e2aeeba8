using Tavro.Engine;
using Tavro.Engine.Host;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>Runs a game in a real window: gives it time and input, shows and sounds what it holds.</summary>
public sealed class DesktopHost : IDisposable
{

    private readonly SkiaGlyphs _glyphs;
    private readonly RaylibSound? _sound;
    private readonly SceneRenderer _renderer;
    private readonly SpeedJudge _judge = new();
    private GameLoop? _game;
    private RaylibDevices? _devices;
    private bool _isMinimized;

    public DesktopHost(string title, Resolution size)
    {
        Window = new DesktopWindow(title, size);
        _glyphs = new SkiaGlyphs(Path.Combine(AppContext.BaseDirectory, "fonts"));
        _renderer = new SceneRenderer(GraphicsCard.IsMissing ? Quality.Software : Quality.High);
        _sound = RaylibSound.Open();
        Glyphs.Source = _glyphs;
        Canvas.Renderer = new QuadRenderer(_glyphs);
    }

    public DesktopWindow Window { get; }
    public IRenderer Renderer => _renderer;

    /// <summary>Set while the game may choose a lower quality by itself when its pictures are slow.</summary>
    public bool JudgesSpeed { get; set; } = true;

    public bool IsOpen => !Window.IsClosed;

    /// <summary>Somebody has just clicked on its cross. The game decides.</summary>
    public static bool IsToldToClose => WindowShouldClose();

    /// <summary>From now on it is this game's window.</summary>
    public void Show(GameLoop game)
    {
        _game = game;
        _devices = new RaylibDevices(game.Input);
        game.Window = Window;
        game.Renderer = _renderer;
        game.Sound.Device = _sound;
        game.Terms.LanguageChanged.Add(null, () => _glyphs.Language = game.Terms.Language);
        _glyphs.Language = game.Terms.Language;
    }

    /// <summary>One picture, with the steps that are due.</summary>
    public void RunFrame()
    {
        float seconds = GetFrameTime();
        JudgeSpeed(seconds);
        Advance(seconds);
        Draw();
        Present();
    }

    /// <summary>One picture after exactly this time, kept as a file if one is named.</summary>
    public void RunFrame(float seconds, string? picture)
    {
        Advance(seconds);
        Draw();
        if (picture != null)
        {
            var image = LoadImageFromScreen();
            ExportImage(image, picture);
            UnloadImage(image);
        }
        Present();
    }

    public void Dispose()
    {
        _sound?.Dispose();
        Canvas.Renderer = null;
        Window.Dispose();
    }

    private void Advance(float seconds)
    {
        var game = _game ?? throw new InvalidOperationException("Show a game first.");
        NoticeMinimizing(game);
        _devices!.Read();
        if (!_devices.ReadFingers(game.Interface))
            game.Interface.PointerAt = IsCursorOnScreen() ? GetMousePosition() * GetWindowScaleDPI() : new(-1);
        for (int character; (character = GetCharPressed()) != 0;)
            game.Interface.Typed.Add(character);
        game.Advance(seconds);
    }

    private void NoticeMinimizing(GameLoop game)
    {
        if (IsWindowMinimized() == _isMinimized)
            return;
        _isMinimized = !_isMinimized;
        game.Suspended.Raise(_isMinimized);
    }

    private void Draw()
    {
        var (width, height) = Window.Size;
        BeginDrawing();
        if (width == 0 || height == 0)
            return;      // nobody is looking
        _game!.Interface.Icons.MakeSome(_renderer);
        _renderer.Draw(_game, width, height);
        _game.Interface.Draw(width, height);
        Fences.Hold();
    }

    private static void Present()
    {
        EndDrawing();
        Fences.Release();
    }

    /// <summary>Only pictures of a world count: menus and the first pictures of the game are cheap everywhere.</summary>
    private void JudgeSpeed(float seconds)
    {
        var quality = _renderer.Quality;
        if (!JudgesSpeed || quality.IsSimple || _isMinimized || _game?.Scenery.Landscape is not { } landscape || !_judge.IsTooSlow(seconds, landscape))
            return;
        Log.Info($"A picture takes {_judge.Typical * 1000:F0} ms: the quality is lowered.");
        _renderer.Quality = quality.Scale > 1
            ? quality with { Scale = 1, Shadows = ShadowQuality.Low }
            : Quality.Software with { MostLines = quality.MostLines };
    }
}

/// <summary>Finds out whether the pictures of an island come too slowly, for as long as the game runs. Two bad seconds are enough; one hitch is not.</summary>
internal sealed class SpeedJudge
{
    private const float Slow = 0.045f, Patience = 2;
    private const int Settling = 10;

    private readonly List<float> _frames = [];
    private object? _scene;
    private float _passed;
    private int _ignored;

    /// <summary>Seconds for a picture, the last time that it was asked.</summary>
    public float Typical { get; private set; }

    /// <param name="scene">What is in the picture: the first ones of a new island are always slow.</param>
    public bool IsTooSlow(float seconds, object scene)
    {
        if (scene != _scene)
        {
            _scene = scene;
            _ignored = 0;
        }
        if (_ignored < Settling)
        {
            _ignored++;
            return false;
        }
        _frames.Add(seconds);
        _passed += seconds;
        if (_passed < Patience)
            return false;
        _frames.Sort();
        Typical = _frames[_frames.Count / 2];
        _frames.Clear();
        _passed = 0;
        if (Typical <= Slow)
            return false;
        _ignored = 0;
        return true;
    }
}
