using Tavro.Engine;
using Tavro.Engine.Host;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>Runs a game in a real window: gives it time and input, shows and sounds what it holds.</summary>
public sealed class DesktopHost : IDisposable
{
    private const int FramesUntilJudged = 20, FramesJudged = 12;
    private const float SlowFrame = 0.045f;

    private readonly SkiaGlyphs _glyphs;
    private readonly RaylibSound? _sound;
    private readonly SceneRenderer _renderer;
    private readonly List<float> _firstFrames = [];
    private GameLoop? _game;
    private RaylibDevices? _devices;
    private bool _isMinimized;

    public DesktopHost(string title, Resolution size)
    {
        Window = new DesktopWindow(title, size);
        _glyphs = new SkiaGlyphs(Path.Combine(AppContext.BaseDirectory, "fonts"));
        _renderer = new SceneRenderer(Quality.High);
        _sound = RaylibSound.Open();
        Glyphs.Source = _glyphs;
        Canvas.Renderer = new QuadRenderer(_glyphs);
    }

    public DesktopWindow Window { get; }
    public IRenderer Renderer => _renderer;

    /// <summary>Set while the game may choose a lower quality by itself when the first pictures are slow.</summary>
    public bool JudgesSpeed { get; set; } = true;

    public bool IsOpen => !WindowShouldClose() && !Window.IsClosed;

    /// <summary>From now on it is this game's window.</summary>
    public void Show(GameLoop game)
    {
        _game = game;
        _devices = new RaylibDevices(game.Input);
        (game.Window, game.Renderer, game.Sound.Device) = (Window, _renderer, _sound);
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
        EndDrawing();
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
        EndDrawing();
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
            return;      // nobody is looking; the game goes on
        _game!.Interface.Icons.MakeSome(_renderer);
        _renderer.Draw(_game, width, height);
        _game.Interface.Draw(width, height);
    }

    /// <summary>The library says only in its log whether there is a graphics card; the first pictures tell as well.</summary>
    private void JudgeSpeed(float seconds)
    {
        if (!JudgesSpeed)
            return;
        _firstFrames.Add(seconds);
        if (_firstFrames.Count < FramesUntilJudged)
            return;
        JudgesSpeed = false;
        float typical = _firstFrames.TakeLast(FramesJudged).Order().ElementAt(FramesJudged / 2);
        if (typical <= SlowFrame)
            return;
        Log.Info($"A picture takes {typical * 1000:F0} ms: the quality is lowered.");
        _renderer.Quality = Quality.Software;
    }
}
