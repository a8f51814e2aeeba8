/*
 * Points out a target with a hopping arrow. Waking makes the follower that Show aims at the
 * target, so Show has to come after it. From then on each update moves the arrow inside its panel,
 * and hides the panel once the follower has no target left.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>An arrow that hops over somebody or something: this one is meant.</summary>
public sealed class TavroArrowHUD : TavroUIBehaviour
{
    private const float Hop = 12, HopsPerSecond = 5;

    private readonly IconView _arrow = new("arrow", 56) { Rotation = 180 };
    private readonly Widget _panel;
    private TavroObjectFollowTarget _follower = null!;

    public TavroArrowHUD() => _panel = new() { Size = new(56), Pivot = new(0.5f, 1), Active = false, Children = { _arrow } };

    protected override Widget Layout() => new Screen { Order = UIKit.WorldOrder + 2, Children = { _panel } };

    protected override void OnWake()
    {
        base.OnWake();
        _follower = Object.Add(new TavroObjectFollowTarget(_panel));
    }

    /// <param name="panelOffset">How high above it.</param>
    public void Show(SceneObject target, float panelOffset = 2)
    {
        _follower.Init(target, new(0, panelOffset, 0));
        _panel.Active = true;
    }

    public void Hide() => _panel.Active = false;

    protected override void OnUpdate()
    {
        // The sine never gets positive here, so the arrow moves between 0 and 12 above its place.
        // The factor 5 counts as radians per second: it touches down every pi / 5, about 0.63
        // seconds.
        _arrow.Pos.Y = -Hop * MathF.Abs(MathF.Sin((float)Clock.Time * HopsPerSecond));
        if (_follower.target == null)
            Hide();
    }
}
