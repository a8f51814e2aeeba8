using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A read-out for us, in development builds only: F3 shows and hides it.</summary>
public abstract class TavroReadOut(float top) : TavroUIBehaviour
{
    private const string Key = "F3";

    // Two parts of a hundred of the height of the picture.
    private readonly Label _text = new("", 21.6f) { Color = new(0, 0, 128), Active = false, Pos = new(8, top) };

    protected bool IsShown => _text.Active;

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder + 10, Children = { _text } };

    protected override void OnUpdate()
    {
        if (GameLoop.Current.Input.Find(DeviceKind.Keyboard) is { } keys && Elements.TryParse(Key, out var key) && keys.WentDown(key))
            _text.Active = !_text.Active;
        if (Measure() is { } news)
            _text.Text = news;
    }

    /// <summary>Null when there is nothing new to say.</summary>
    protected abstract string? Measure();
}

/// <summary>How long a picture takes, on average.</summary>
public sealed class TavroFPSDisplay() : TavroReadOut(4)
{
    private float _deltaTime;

    protected override string? Measure()
    {
        _deltaTime += (GameLoop.Current.FrameTime - _deltaTime) * 0.1f;
        return IsShown ? Describe(_deltaTime) : null;
    }

    public static string Describe(float seconds) => $"{seconds * 1000:0.0} ms ({1 / seconds:0} fps)";
}

/// <summary>How many there are of each component, the most first: what grows from day to day is a leak.</summary>
public sealed class TavroDetectLeaks() : TavroReadOut(32)
{
    private const int Lines = 36;

    private float _untilNextCount;

    protected override string? Measure()
    {
        _untilNextCount -= Clock.RealDelta;
        if (_untilNextCount > 0 || !IsShown)
            return null;
        _untilNextCount = 1;
        return string.Join('\n', Count().Take(Lines).Select(static kind => $"{kind.Name}: {kind.Count}"));
    }

    public static IEnumerable<(string Name, int Count)> Count() =>
        Scenes.All<Component>(inactive: true).CountBy(static component => component.GetType().FullName!).Append(new("objects", Scenes.Roots.Sum(CountTree)))
            .OrderByDescending(static kind => kind.Value).Select(static kind => (kind.Key, kind.Value));

    private static int CountTree(SceneObject item) => 1 + item.Children.Sum(CountTree);
}
