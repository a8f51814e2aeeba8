using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Ties a place of the interface and one of the world together.</summary>
public sealed class TavroObjectFollowUI(Widget widget) : TavroObjectFollower
{
    /// <summary>Then the widget is pinned over this; otherwise the object hangs before the widget.</summary>
    public SceneObject? target { get => field.Live(); set; }

    protected override Vector3? FindPlace()
    {
        var game = GameLoop.Current;
        if (game.Cameras.Live == null)
            return null;
        if (target is { } pinned)
        {
            game.Cameras.Main.Project(pinned.Position + offset, game.Cameras.Aspect, out var place);
            widget.Anchor = place;
            return null;
        }
        // Its own offset across the picture, and so many metres into it.
        var (view, aside) = (game.Cameras.Main, game.Cameras.AlongPicture(new(offset.X, 0, 0)));
        return view.PointAt(widget.CenterInPixels / TavroMath.Pixels, offset.Z, game.Cameras.Aspect) + aside + new Vector3(0, offset.Y, 0);
    }
}
