using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Draws a line around its object and all that belongs to it now.</summary>
public sealed class SpriteOutline : TavroBehaviour
{
    public readonly record struct Directions(bool top, bool bottom, bool left, bool right);

    private readonly List<Model> _models = [];
    private readonly List<Figure> _figures = [];

    public Color OutlineColor { get; set; } = Color.White;

    /// <summary>The sides that have one.</summary>
    public Directions directions { get; set; } = new(true, true, true, true);

    protected override void OnLateUpdate()
    {
        // A crop grows, a lid is put on: who left since the last step loses its line.
        Set(null);
        _models.Clear();
        _figures.Clear();
        Object.FindAllBelow(_models);
        Object.FindAllBelow(_figures);
        Set(new(OutlineColor.Rgb, directions.top, directions.bottom, directions.left, directions.right));
    }

    protected override void OnDisable() => Set(null);

    private void Set(Outline? outline)
    {
        foreach (var model in _models)
            model.Outline = outline;
        foreach (var figure in _figures)
            figure.Outline = outline;
    }
}
