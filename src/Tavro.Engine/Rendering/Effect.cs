namespace Tavro.Engine.Rendering;

/// <summary>Something light and brief that is drawn anew each picture. It only looks: what it shows is decided in steps.</summary>
public abstract class Effect : Component
{
    public abstract void Draw(Brush brush);

    protected override void OnEnable() => GameLoop.Current.Scenery.Effects.Add(this);
    protected override void OnDisable() => GameLoop.Current.Scenery.Effects.Remove(this);
}
