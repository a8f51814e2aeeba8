using Tavro.Engine;
using Tavro.Engine.Host;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Testing;

/// <summary>
/// The real game without a window: time goes on only when told, chance has a fixed seed, and keys and clicks take the same way as real ones.
/// Whatever a callback throws fails the test. It keeps its files in a folder of its own, which goes with it.
/// </summary>
public sealed class TestGame : IDisposable
{
    private const int Width = 1280, Height = 720;
    private readonly string _folder = DataFolder.Path = Directory.CreateTempSubdirectory("tavro").FullName;

    public TestGame(ControlTable controls, int seed = 1)
    {
        Loop = new GameLoop(seed, controls) { Strict = true };
        Loop.Clock.Now = new DateTime(2024, 3, 7, 9, 5, 0);
        Keys = Loop.Input.Connect(new Device(DeviceKind.Keyboard));
        Mouse = Loop.Input.Connect(new Device(DeviceKind.Mouse));
    }

    public GameLoop Loop { get; }
    public Device Keys { get; }
    public Device Mouse { get; }
    public HeadlessRenderer Renderer { get; } = new();

    public TestGame Run(double seconds)
    {
        for (int steps = (int)Math.Round(seconds / GameLoop.StepTime); steps > 0; steps--)
            Loop.Step();
        return this;
    }

    /// <summary>Loads a scene and waits until it has taken over.</summary>
    public TestGame GoTo(string scene)
    {
        var load = Loop.Scenes.Load(scene);
        for (int steps = 0; !load.IsDone; steps++)
        {
            if (steps > 600 || load.State is SceneLoadState.Failed or SceneLoadState.Superseded)
                throw new InvalidOperationException($"{load} did not load: {load.State}.");
            Loop.Step();
        }
        return this;
    }

    /// <summary>Presses and releases an action of a player by whatever it is bound to.</summary>
    public TestGame Press(string action, int player = 0)
    {
        Loop.Input.Players[player].Tap(action);
        return Run(2 * GameLoop.StepTime);
    }

    /// <summary>Pushes an axis for so long.</summary>
    public TestGame Push(string axis, float value, double seconds, int player = 0)
    {
        Loop.Input.Players[player].Push(axis, value);
        Run(seconds);
        Loop.Input.Players[player].Push(axis, 0);
        return this;
    }

    /// <summary>One picture, so that everything has its place and can be clicked.</summary>
    public TestGame Draw()
    {
        Renderer.Draw(Loop, Width, Height);
        Loop.Interface.Draw(Width, Height);
        return this;
    }

    public TestGame Click(Widget widget)
    {
        Draw();
        Loop.Interface.PointerAt = widget.CenterInPixels;
        Mouse.Tap("MouseLeft");
        return Run(3 * GameLoop.StepTime).Draw();
    }

    public void Dispose()
    {
        Loop.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
