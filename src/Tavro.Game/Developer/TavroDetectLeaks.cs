using Tavro.Engine;

namespace Tavro.Game;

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
        Scenes.All<Component>(withInactive: true).CountBy(static component => component.GetType().FullName!).Append(new("objects", Scenes.Roots.Sum(CountTree)))
            .OrderByDescending(static kind => kind.Value).Select(static kind => (kind.Key, kind.Value));

    private static int CountTree(SceneObject item) => 1 + item.Children.Sum(CountTree);
}
