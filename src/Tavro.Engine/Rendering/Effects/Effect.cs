namespace Tavro.Engine.Rendering;

/// <summary>Something light and brief that is drawn anew each picture. It only looks: what it shows is decided in steps.</summary>
public abstract class Effect : Component
{
    /// <summary>Lower ones lie under higher ones, whatever is nearer; equal ones in the order they came.</summary>
    public int SortingOrder { get; set; }

    public abstract void Draw(Brush brush);

    protected override void OnEnable() => GameLoop.Current.Scenery.Effects.Add(this);
    protected override void OnDisable() => GameLoop.Current.Scenery.Effects.Remove(this);
}
