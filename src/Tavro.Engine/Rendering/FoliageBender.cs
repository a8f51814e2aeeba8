namespace Tavro.Engine.Rendering;

/// <summary>Presses grass and flowers aside where its object goes.</summary>
public sealed class FoliageBender : Component
{
    /// <summary>In metres.</summary>
    public float Reach { get; init; } = 0.85f;

    protected override void OnEnable() => GameLoop.Current.Scenery.Benders.Add(this);
    protected override void OnDisable() => GameLoop.Current.Scenery.Benders.Remove(this);
}
