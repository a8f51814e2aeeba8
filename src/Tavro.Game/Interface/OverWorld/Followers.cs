using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// Keeps what is to be read over a thing: it is not cut off at the edge, steps aside from what always lies there, and leaves the players' faces free. While the
/// thing is not in the picture, the widget is not either. Its pivot has to be the middle of its lower edge.
/// </summary>
public sealed class ReadableFollower(Widget widget) : TavroObjectFollowTarget(widget)
{
    private readonly FreePlace _free = new(widget);

    /// <summary>While the thing is not in the picture, the widget waits at the edge on that side.</summary>
    public bool WaitsAtEdge { get; set; }

    /// <summary>It glides out from under news. What can be done with a thing is looked for beside it, and stays there.</summary>
    public bool LeavesNews { get; init; }

    /// <summary>Where it waits; null while its place is in the picture.</summary>
    public At? Edge => _free.Edge;

    protected override void Settle(SceneObject followed) => _free.KeepInPicture(followed, WaitsAtEdge, LeavesNews);
}

/// <summary>Keeps a sign over a thing, and lets it fade where it would stick out from under what always lies at the edge.</summary>
public sealed class FadingFollower(Widget widget) : TavroObjectFollowTarget(widget)
{
    private readonly FreePlace _free = new(widget);

    protected override void Settle(SceneObject followed) => _free.FadeUnderPanels();
}
