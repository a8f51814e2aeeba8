using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;

namespace Tavro.Engine.UI;

/// <summary>A whole figure that stands, moves and turns in a menu: for mirrors and wardrobes.</summary>
public sealed class FigureView(Animator animator) : Picture
{
    public Rig? Rig { get; set; }
    public IReadOnlyList<HeldThing> Held { get; set; } = [];

    /// <summary>In degrees; 0 looks at the player.</summary>
    public float Turn { get; set; }

    /// <summary>Seconds that it has been seen.</summary>
    public float Shown { get; private set; }

    internal Pose Pose { get; private set; }

    protected override void OnUpdate(float seconds)
    {
        if (Rig == null)
            return;
        Shown += seconds;
        animator.Update(seconds);
        Pose = animator.Sample();
        Interface.Icons.Film(this);
    }
}
