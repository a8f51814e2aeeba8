using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// A ring at the feet of one unit that a player means: the one he keeps an eye on, or the one that his spell is for. It is as wide as that unit.
/// </summary>
public abstract class TavroTargetRing(string look)
{
    /// <summary>The rings are drawn for somebody of this width, and so wide around him.</summary>
    private const float UsualWidth = 0.5f, Margin = 0.45f;

    private SceneObject? _ring;

    public SceneObject? target { get => field.Live(); private set; }

    protected void Follow(SceneObject followed)
    {
        Leave();
        target = followed;
        _ring = TavroVFXResources.Begin(look, followed);
        float width = followed.Find<TavroCharacter>()?.Walker.Girth ?? UsualWidth;
        _ring?.LocalScale = new Vector3(MathF.Max(1, (width + Margin) / (UsualWidth + Margin))) / followed.Scale;
    }

    protected void Leave()
    {
        TavroVFXResources.End(_ring);
        _ring = null;
        target = null;
    }
}

/// <summary>Marks the one that a player keeps an eye on.</summary>
public sealed class TavroLockOnTargetIndicator() : TavroTargetRing("lockOn")
{
    public void Activate(TavroCharacter target) => Follow(target.Object);
    public void Deactivate() => Leave();
}
