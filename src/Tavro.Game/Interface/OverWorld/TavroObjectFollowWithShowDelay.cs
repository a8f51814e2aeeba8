using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Keeps a widget over a thing of the world for a while. Then it goes by itself; whoever shows it again begins the time anew.</summary>
public sealed class TavroObjectFollowWithShowDelay(Widget widget) : TavroObjectFollowTarget(widget)
{
    private readonly Widget _widget = widget;
    private float _left;

    public float showDelay { get; init; } = 1;

    public void SetActive(bool active)
    {
        _widget.Active = active;
        _left = showDelay;
    }

    protected override void OnUpdate()
    {
        _left -= Clock.Delta;
        if (_left <= 0)
            _widget.Active = false;
    }
}
