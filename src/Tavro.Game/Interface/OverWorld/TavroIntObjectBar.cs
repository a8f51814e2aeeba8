using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>How much of a thing is left, over it, for a moment after each blow but the last one.</summary>
public sealed class TavroIntObjectBar : TavroUIBehaviour
{
    private readonly Bar _bar = new() { W = 110, H = 18, Radius = 9, Pivot = new(0.5f, 1), Active = false };
    private TavroObjectFollowWithShowDelay _follower = null!;

    protected override Widget Layout() => new Screen { Order = UIKit.WorldOrder, Children = { _bar } };

    protected override void OnWake()
    {
        base.OnWake();
        _follower = Object.Add(new TavroObjectFollowWithShowDelay(_bar) { target = Object, showDelay = 2 });
    }

    public void UpdateHP(int left, int most, float height)
    {
        _bar.Value = (float)left / most;
        _follower.offset = new(0, height, 0);
        _follower.SetActive(left > 0);
    }
}
