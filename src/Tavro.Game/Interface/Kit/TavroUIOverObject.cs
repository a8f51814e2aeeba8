using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A plate that stands over the thing that it belongs to, and goes with it.</summary>
public abstract class TavroUIOverObject : TavroUIBehaviour
{
    protected Widget Plate { get; private set; } = null!;
    protected TavroObjectFollowTarget Follower { get; private set; } = null!;

    /// <summary>Of its lower edge, in metres.</summary>
    protected abstract float Height { get; }
    protected virtual int ScreenOrder => UIKit.WorldOrder;
    protected virtual bool StaysInPicture => false;
    protected virtual bool FadesUnderPanels => false;

    protected abstract Widget MakePlate();

    protected sealed override Widget Layout()
    {
        Plate = MakePlate();
        Plate.Pivot = new(0.5f, 1);
        return new Screen { Order = ScreenOrder, Children = { Plate } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        Follower = Object.Add(new TavroObjectFollowTarget(Plate)
        {
            target = Object, offset = new(0, Height, 0), StaysInPicture = StaysInPicture, FadesUnderPanels = FadesUnderPanels,
        });
    }
}
